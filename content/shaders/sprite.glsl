// Soldiers as pictures that face the camera, and their shadows on the ground. The third texture value is the opacity.
#include "light.glsl"

uniform sampler2D _Sprite;
uniform sampler2D _ColorMapTex;
uniform vec4 _Color = vec4(1);
passed vec3 at;
passed float far;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    at = uv;
    far = length(point.xyz - eye.xyz);
#ifdef SHADOW
    gl_Position = laidOn(point);
#else
    gl_Position = viewProjection * point;
#endif
}
#else
#ifdef ENEMY
// The map holds a square of red and green for each of 16 steps of blue.
vec3 mapped(vec3 own) {
    float slice = own.b * 15.0;
    vec2 place = vec2(own.r * 15.0 + 0.5, 15.5 - own.g * 15.0) / vec2(256, 16);
    vec3 low = texture(_ColorMapTex, place + vec2(floor(slice) / 16.0, 0)).rgb;
    vec3 high = texture(_ColorMapTex, place + vec2(min(floor(slice) + 1.0, 15.0) / 16.0, 0)).rgb;
    return mix(low, high, fract(slice));
}
#endif

void main() {
    vec4 texel = texture(_Sprite, at.xy);
#ifdef SHADOW
    float shade = texel.a * at.z * 0.32;
    if (shade < 0.01)
        discard;
    result = vec4(vec3(0.063, 0.07, 0.11) * shade, shade);
#else
    if (texel.a < 0.4)
        discard;
    vec3 shade = texel.rgb / texel.a;
#ifdef ENEMY
    shade = mapped(shade);
#endif
#ifdef DEAD
    shade *= 0.72;
#endif
    float cover = texel.a * at.z * _Color.a;
    result = vec4(misted(shade * _Color.rgb, far) * cover, cover);
#endif
}
#endif
