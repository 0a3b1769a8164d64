// Draws a texture multiplied by a color, without light. Mist and everything that is the same for a whole item are calculated per vertex: with
// software rendering, each additional value per pixel costs time.
#include "light.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform vec4 _TintColor = vec4(1);
uniform float _Amount = 0; // dissolved part of the object, from 0 to 1
passed vec2 at;
#ifdef FACETS
flat passed vec4 tint; // the whole facet uses the value of its last vertex
flat passed vec3 veil;
#else
passed vec4 tint;
passed vec3 veil; // color that the mist adds
#endif

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    vec4 before = mistBefore(point.xyz - eye.xyz);
    vec4 own = color * _Color * _TintColor;
    at = uv.xy;
    tint = vec4(own.rgb * before.a, 1) * own.a * itemAlpha;
    veil = before.rgb * tint.a;
    gl_Position = viewProjection * point;
}
#elif defined(PLAIN)
void main() {
    result = vec4(tint.rgb + veil, tint.a);
}
#else
void main() {
    vec4 texel = texture(_MainTex, at);
#ifdef DISSOLVES
    float grain = fract(sin(dot(floor(at * 64.0), vec2(12.9898, 78.233))) * 43758.5453);
    if (grain < _Amount)
        discard;
#endif
    result = texel * tint + vec4(veil * texel.a, 0);
}
#endif
