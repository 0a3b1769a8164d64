// Where the numbers of parts differ lies a line of ink.
#ifndef VERTEX
const vec3 inkColor = vec3(0.102, 0.11, 0.118);

// How much ink covers a pixel whose number is so much higher than the lowest one beside it.
float inkAt(float step) {
    return smoothstep(0.03, 0.07, step);
}

// A pixel with the line that it may have, from the numbers of the pixels around it.
vec4 inked(vec4 shade, vec4 around) {
    // The line lies on the side with the higher number, or outside when nothing is there.
    around = mix(around, vec4(1), lessThan(around, vec4(0.1)));
    float self = shade.a < 0.1 ? 1.0 : shade.a;
    float ink = inkAt(self - min(min(around.x, around.y), min(around.z, around.w)));
    float cover = max(clamp(shade.a * 8.0, 0.0, 1.0), ink);
    return vec4(mix(shade.rgb, inkColor, ink), cover);
}
#endif
