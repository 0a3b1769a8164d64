// Draws soldiers as pictures that face the camera, and their shadows on the ground. The alpha of a vertex is the opacity. Its green value
// makes the figure flash white after a hit: the lower it is, the whiter the figure.
#include "light.glsl"

uniform sampler2D _Sprite;
uniform sampler2D _ColorMapTex;
uniform vec4 _Color = vec4(1);
passed vec2 at;
flat passed vec3 veil; // color that the mist or a hit adds
flat passed vec4 own; // alpha: opacity

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    float haze = thickness(length(point.xyz - eye.xyz));
    at = uv.xy;
    veil = mix(vec3(1.0, 0.96, 0.86) * (1.0 - color.g), mist.rgb, haze);
    own = vec4(_Color.rgb * color.g * (1.0 - haze), color.a * _Color.a);
#ifdef SHADOW
    gl_Position = laidOn(point);
#else
    gl_Position = viewProjection * point;
#endif
}
#else
#ifdef ENEMY
// Looks up a color in a 3D color table: 16 squares side by side, one for each blue level, each with red and green as its axes.
vec3 mapped(vec3 own) {
    float slice = own.b * 15.0;
    vec2 place = vec2(own.r * 15.0 + 0.5, 15.5 - own.g * 15.0) / vec2(256, 16);
    vec3 low = textureLod(_ColorMapTex, place + vec2(floor(slice) / 16.0, 0), 0.0).rgb;
    vec3 high = textureLod(_ColorMapTex, place + vec2(min(floor(slice) + 1.0, 15.0) / 16.0, 0), 0.0).rgb;
    return mix(low, high, fract(slice));
}
#endif

void main() {
    vec4 texel = texture(_Sprite, at);
#ifdef SHADOW
    // Cuts off the faintest pixels: from a low angle, the edges of neighboring pictures in the sprite sheet would appear as lines.
    float shade = max(texel.a - 0.3, 0.0) * own.a * 0.46;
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
    float cover = texel.a * own.a;
    result = vec4((shade * own.rgb + veil) * cover, cover);
#endif
}
#endif
