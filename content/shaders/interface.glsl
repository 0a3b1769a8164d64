// Draws widgets and particles: a texture multiplied by a color, with soft edges at the clip area.
#include "clip.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
#ifdef MASK
uniform sampler2D _Mask;
#endif
passed vec2 at;
passed vec4 tint;

#ifdef VERTEX
void main() {
    placeClip();
    at = uv.xy;
    vec4 own = color * _Color;
    tint = vec4(own.rgb, 1) * own.a * itemAlpha;
    gl_Position = viewProjection * itemTransform * vec4(position, 1);
}
#else
void main() {
    vec4 texel = texture(_MainTex, at) * tint;
#ifdef GRAY
    texel.rgb = vec3(dot(texel.rgb, vec3(0.299, 0.587, 0.114)));
#endif
#ifdef MASK
    texel *= texture(_Mask, at).a;
#endif
    result = texel * clipped();
}
#endif
