// A picture times a color, without light.
#include "light.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform vec4 _TintColor = vec4(1);
uniform float _Amount = 0; // how much of it has dissolved
passed vec2 at;
#ifdef FACETS
flat passed vec4 tint; // the last corner of a facet speaks for all of it
#else
passed vec4 tint;
#endif
passed float far;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    at = uv.xy;
    tint = color * _Color * _TintColor;
    far = length(point.xyz - eye.xyz);
    gl_Position = viewProjection * point;
}
#elif defined(PLAIN)
void main() {
    result = vec4(misted(tint.rgb, far), 1) * tint.a * itemAlpha;
}
#else
void main() {
    vec4 texel = texture(_MainTex, at) * vec4(tint.rgb, 1) * tint.a * itemAlpha;
    float grain = fract(sin(dot(floor(at * 64.0), vec2(12.9898, 78.233))) * 43758.5453);
    if (grain < _Amount)
        discard;
    result = vec4(misted(texel.rgb / max(texel.a, 0.0001), far) * texel.a, texel.a);
}
#endif
