// Low-poly solids: land, houses, figures. One flat shade a facet. The alpha of a corner is the number of its part for the
// ink lines (see finish.glsl), 1 for things without a line.
#include "light.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform float _Intensity = 1;
uniform float _Alpha = 1;
passed vec3 fromEye;
passed vec2 at;
flat passed vec4 tint;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    fromEye = point.xyz - eye.xyz;
    at = uv.xy;
    tint = vec4(color.rgb * _Color.rgb, color.a);
    gl_Position = viewProjection * point;
}
#elif defined(PLAIN)
// For small people in crowds: no picture, no fading and no shadows on them, which is half the work for a processor.
void main() {
    result = vec4(misted(lit(tint.rgb, facing(fromEye), 1.0), length(fromEye)), tint.a);
}
#else
// Things fade as a fine grain, so that they hide and are hidden as before.
const float grain[16] = float[](0.5, 8.5, 2.5, 10.5, 12.5, 4.5, 14.5, 6.5, 3.5, 11.5, 1.5, 9.5, 15.5, 7.5, 13.5, 5.5);

void main() {
    ivec2 dot4 = ivec2(gl_FragCoord.xy) & 3;
    if (_Alpha * _Color.a * itemAlpha * 16.0 <= grain[dot4.y * 4 + dot4.x])
        discard;
    vec3 point = fromEye + eye.xyz;
    vec3 side = facing(fromEye);
#ifdef WATER
    vec2 wave = point.xz * 0.35 + eye.w * vec2(0.5, 0.37);
    side = normalize(side + 0.06 * vec3(sin(wave.x + sin(wave.y)), 0, cos(wave.y * 1.3 + sin(wave.x * 0.7))));
#endif
    vec3 shade = lit(texture(_MainTex, at).rgb * tint.rgb * _Intensity, point, side);
#ifdef WATER
    vec3 middle = normalize(toSun.xyz - normalize(fromEye));
    shade += vec3(0.35) * pow(max(0.0, dot(side, middle)), 90.0);
#endif
    result = vec4(misted(shade, length(fromEye)), tint.a);
}
#endif
