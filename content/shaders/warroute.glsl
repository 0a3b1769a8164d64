// Draws the route that an army has taken, with glowing stripes that run along it. The texture coordinates run across the route (x, from 0 to 1)
// and along it (y, in world units). Nothing is drawn beyond _Range.
#include "light.glsl"

uniform float _Range;
passed vec2 at;
passed float haze;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position + vec3(0, 1.2, 0), 1);
    at = uv.xy;
    haze = thickness(length(point.xyz - eye.xyz));
    gl_Position = laidOn(point);
}
#else
const vec3 cinnabar = vec3(0.79, 0.20, 0.12);
const vec3 flame = vec3(1.0, 0.82, 0.36);
const float pitch = 12.0;

void main() {
    float across = abs(at.x - 0.5) * 2.0;
    float glow = fract((at.y + across * 2.0 - eye.w * 9.0) / pitch);
    float cover = (1.0 - smoothstep(0.8, 1.0, across)) * (1.0 - smoothstep(_Range - 6.0, _Range, at.y));
    result = vec4(mix(mix(cinnabar, flame, glow * glow * glow), mist.rgb, haze) * cover, cover);
}
#endif
