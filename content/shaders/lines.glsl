// Draws ink lines (dark outlines) between pixels with different part numbers.
#ifndef VERTEX
const vec3 inkColor = vec3(0.102, 0.11, 0.118);

// Returns how much ink covers a pixel, given the difference between its part number and the lowest one next to it.
float inkAt(float step) {
    return smoothstep(0.03, 0.07, step);
}

// Returns the color of a pixel including its ink line, given the part numbers of the pixels around it.
vec4 inked(vec4 shade, vec4 around) {
    // The line is drawn on the side with the higher number. Next to an empty area it is drawn in that area.
    around = mix(around, vec4(1), lessThan(around, vec4(0.1)));
    float self = shade.a < 0.1 ? 1.0 : shade.a;
    float ink = inkAt(self - min(min(around.x, around.y), min(around.z, around.w)));
    float cover = max(clamp(shade.a * 8.0, 0.0, 1.0), ink);
    return vec4(mix(shade.rgb, inkColor, ink), cover);
}
#endif
