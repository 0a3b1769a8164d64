// Draws low-poly solids (land, houses, figures) with one flat color per facet. The alpha of a vertex is the number of its part for the
// ink lines (see finish.glsl), or 1 for objects without ink lines.
//
// As much of the light as possible is calculated per vertex: with software rendering, each value that is interpolated per pixel costs time.
#include "light.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1);
uniform float _Intensity = 1;
uniform float _Alpha = 1;
passed vec3 fromEye;

// The squared light that a facet reflects: the average ambient light, the difference between light from above and below, and the sunlight.
flat passed vec4 around; // alpha: number of the part
flat passed vec3 above;
flat passed vec3 direct;
flat passed vec3 sunward;
#ifdef PLAIN
flat passed vec3 veil; // color that the mist adds
#else
passed vec4 veil; // color that the mist adds; alpha: visible part of the object's own color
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
    // Facets share vertices, so each vertex must be moved in the same direction and not along its own normal.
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
// For small people in crowds. Without textures, fading and shadows, this takes half the time with software rendering.
void main() {
    vec3 side = facing(fromEye);
    result = vec4(sqrt(around.rgb + above * side.y + direct * max(0.0, dot(side, sunward))) + veil, around.a);
}
#else
// Objects fade out by skipping more and more pixels in a fine pattern, so that depth testing still works.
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
