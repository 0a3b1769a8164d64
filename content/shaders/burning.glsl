// Draws a picture that burns away from the lower right to the upper left.
#include "clip.glsl"

uniform sampler2D _MainTex;
uniform float _Amount; // 0: complete, 1: burned
passed vec2 at;
passed vec4 tint;

#ifdef VERTEX
void main() {
    placeClip();
    at = uv.xy;
    tint = color;
    gl_Position = viewProjection * itemTransform * vec4(position, 1);
}
#else
float grain(vec2 cell) {
    return fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.5453);
}

float paper(vec2 p) {
    vec2 cell = floor(p);
    vec2 way = smoothstep(0.0, 1.0, fract(p));
    return mix(mix(grain(cell), grain(cell + vec2(1, 0)), way.x), mix(grain(cell + vec2(0, 1)), grain(cell + vec2(1, 1)), way.x), way.y);
}

void main() {
    vec2 fibre = at * vec2(16, 9);
    float rough = paper(fibre) * 0.5 + paper(fibre * 2.7) * 0.3 + paper(fibre * 7.0) * 0.2;
    float way = dot(at - 0.5, vec2(-0.62, 0.5)) + 0.5 + (rough - 0.5) * 0.3;
    float left = way - (_Amount * 1.5 - 0.25);

    vec3 seen = texture(_MainTex, at).rgb * tint.rgb;
    seen *= smoothstep(0.015, 0.12, left);
    vec3 ember = mix(vec3(1.0, 0.93, 0.62), vec3(0.93, 0.28, 0.1), smoothstep(0.0, 0.025, left));
    seen += ember * (1.0 - smoothstep(0.0, 0.045, left));
    float kept = smoothstep(0.0, 0.004, left) * tint.a;
    result = vec4(min(seen, 1.0) * kept, kept) * itemAlpha * clipped();
}
#endif
