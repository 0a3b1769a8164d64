// Draws routes on the roads. Vertex colors contain their state: red is 1 on land and 0 on water, green marks the avatar's route, blue marks
// a team's route, and alpha is the soft edge. The texture coordinates run across (x) and along (y) the route in world units, and z is its direction.
// The avatar's route is a golden band with arrows, a team's route a row of dots. On water only the arrows and dots are drawn.
#include "light.glsl"

passed vec4 state;
passed vec2 at; // y moves with time, so that the pattern runs along the route
passed vec4 veil; // color that the mist adds; alpha: visible part of the route's own color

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
