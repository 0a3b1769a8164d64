// Ribbons on the land. The first texture value counts across, the second along, in units of the world.
// A border glows into the land of its side; a way is a string of pearls that moves on (PEARLS).
#include "light.glsl"

uniform vec4 _Color = vec4(1);
passed vec2 at;
passed float haze;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    at = uv.xy;
    haze = thickness(length(point.xyz - eye.xyz));
    gl_Position = laidOn(point);
}
#else
void main() {
    vec3 shade = _Color.rgb;
#ifdef PEARLS
    const float step = 9.0;
    float away = length(vec2(at.x, mod(at.y - eye.w * 5.0, step) - step / 2.0));
    float soft = fwidth(at.x);
    float cover = 1.0 - smoothstep(2.4 - soft, 2.4 + soft, away);
    shade = mix(shade, vec3(0.25, 0.17, 0.10), smoothstep(1.6 - soft, 1.6 + soft, away));
#else
    float inwards = clamp(at.x, 0.0, 1.0);
    float line = 1.0 - smoothstep(0.10, 0.16, inwards);
    float cover = max(0.85 * line, 0.42 * (1.0 - inwards) * (1.0 - inwards)) * _Color.a;
#endif
    result = vec4(mix(shade, mist.rgb, haze) * cover, cover);
}
#endif
