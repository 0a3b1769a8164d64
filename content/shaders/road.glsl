// Ways on the roads. Colors carry their state: red land (1) or water (0), green the avatar's way, blue a team's way, alpha the soft
// edge. The texture values count across and along in units of the world; the third tells in which direction the way leads.
// The avatar's is a band of gold with arrows, a team's a string of pearls; over water only arrows and pearls are left.
#include "light.glsl"

passed vec4 state;
passed vec2 at; // along the way it moves on
passed vec4 veil; // the mist before it; alpha: what it leaves of the way

const float pitch = 9.0;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position + vec3(0, 0.7, 0), 1);
    state = color;
    at = vec2(uv.x, uv.y * sign(uv.z) - mod(eye.w * 6.0, pitch));
    veil = mistBefore(point.xyz - eye.xyz);
    gl_Position = laidOn(point);
}
#else
const vec3 gold = vec3(1.0, 0.80, 0.30);
const vec3 ivory = vec3(1.0, 0.97, 0.86);
const vec3 cinnabar = vec3(0.79, 0.25, 0.16);
const vec3 azurite = vec3(0.12, 0.38, 0.68);

float within(float value, float limit, float soft) {
    return 1.0 - smoothstep(limit - soft, limit + soft, value);
}

void main() {
    float soft = fwidth(at.x) * 0.7;
    float along = mod(at.y, pitch) - pitch / 2.0;
    float arrow = within(abs(along + abs(at.x) - 1.0), 1.3, soft * 1.5);
    vec3 band = mix(mix(cinnabar, gold, within(abs(at.x), 2.2, soft)), cinnabar, arrow * state.r);
    float lit = state.g * smoothstep(0.0, 0.12, state.a) * max(state.r, arrow);
    float away = length(vec2(at.x, along));
    float pearl = state.b * within(away, 2.7, soft);
    vec3 shade = mix(band, mix(ivory, azurite, within(away, 1.9, soft)), step(0.5, state.b));
    float cover = max(lit, pearl);
    result = vec4((shade * veil.a + veil.rgb) * cover, cover);
}
#endif
