// Low-poly solids: land, houses, figures. One flat shade a facet. The alpha of a corner is the number of its part for the
// ink lines (see finish.glsl), 1 for things without a line.
//
// Light is worked out as far as it can be for corners: where the processor draws, each value that a pixel has to look up counts.
#include "light.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform float _Intensity = 1;
uniform float _Alpha = 1;
passed vec3 fromEye;

// What a facet gives back, squared: from everywhere, more from above than from below, and from the sun.
flat passed vec4 around; // alpha: the number of the part
flat passed vec3 above;
flat passed vec3 direct;
flat passed vec3 sunward;
#ifdef PLAIN
flat passed vec3 veil; // the mist before it
#else
passed vec4 veil; // alpha: what it leaves of the thing
passed vec2 at;
passed vec3 inShadow;
flat passed float cover;
#endif

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    fromEye = point.xyz - eye.xyz;
    vec4 before = mistBefore(fromEye);
    vec3 shade = color.rgb * _Color.rgb;
#ifdef PLAIN
    shade *= before.a;
    veil = before.rgb;
#else
    shade *= _Intensity;
    veil = before;
    at = uv.xy;
    // Facets share corners, so the corners' own sides would lift them in different ways.
    inShadow = placeInShadow(point.xyz, normalize(toSun.xyz + vec3(0, 1, 0)));
    cover = _Alpha * _Color.a * itemAlpha * 16.0;
#endif
    shade *= shade;
    around = vec4(shade * (sky.rgb + ground.rgb) * 0.5, color.a);
    above = shade * (sky.rgb - ground.rgb) * 0.5;
    direct = shade * sun.rgb;
    sunward = toSun.xyz;
    gl_Position = viewProjection * point;
}
#elif defined(PLAIN)
// For small people in crowds: no picture, no fading and no shadows on them, which is half the work for a processor.
void main() {
    vec3 side = facing(fromEye);
    result = vec4(sqrt(around.rgb + above * side.y + direct * max(0.0, dot(side, sunward))) + veil, around.a);
}
#else
// Things fade as a fine grain, so that they hide and are hidden as before.
const float grain[16] = float[](0.5, 8.5, 2.5, 10.5, 12.5, 4.5, 14.5, 6.5, 3.5, 11.5, 1.5, 9.5, 15.5, 7.5, 13.5, 5.5);

void main() {
    ivec2 dot4 = ivec2(gl_FragCoord.xy) & 3;
    if (cover <= grain[dot4.y * 4 + dot4.x])
        discard;
    vec3 side = facing(fromEye);
#ifdef WATER
    vec3 point = fromEye + eye.xyz;
    vec2 wave = point.xz * 0.35 + eye.w * vec2(0.5, 0.37);
    side = normalize(side + 0.06 * vec3(sin(wave.x + sin(wave.y)), 0, cos(wave.y * 1.3 + sin(wave.x * 0.7))));
#endif
    vec3 light = around.rgb + above * side.y + direct * max(0.0, dot(side, sunward)) * sunAt(inShadow);
    vec3 shade = texture(_MainTex, at).rgb * sqrt(light);
#ifdef WATER
    vec3 middle = normalize(sunward - normalize(fromEye));
    shade += vec3(0.35) * pow(max(0.0, dot(side, middle)), 90.0);
#endif
    result = vec4(shade * veil.a + veil.rgb, around.a);
}
#endif
