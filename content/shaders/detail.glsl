// Draws trees and grass near the camera as pictures that face it. They sway in the wind and shrink to nothing with increasing distance.
#include "light.glsl"

uniform sampler2D _MainTex;
uniform vec4 _CameraPosition;  // w: 1 / distance at which the plants disappear
uniform vec4 _CameraRight = vec4(1, 0, 0, 0);
uniform vec4 _CameraUp = vec4(0, 1, 0, 0);
uniform vec4 _WaveAndDistance; // x: strength of the wind
passed vec2 at;
passed vec3 inShadow;
passed vec4 veil; // color that the mist adds; alpha: visible part of the plant's own color
flat passed vec3 shaded;
flat passed vec3 sunlit;

#ifdef VERTEX
void main() {
    float sway = sin(eye.w * 1.7 + position.x * 0.07 + position.z * 0.04) * _WaveAndDistance.x * 0.012 * tangent.y;
    float grown = clamp((1.0 - length(position - _CameraPosition.xyz) * _CameraPosition.w) * 4.0, 0.0, 1.0);
    vec3 corner = position + (_CameraRight.xyz * (tangent.x + sway) + _CameraUp.xyz * tangent.y) * grown;
    vec4 point = itemTransform * vec4(corner, 1);
    at = uv.xy;
    veil = mistBefore(point.xyz - eye.xyz);
    shaded = sqrt(sky.rgb);
    sunlit = sqrt(sky.rgb + sun.rgb * toSun.y);
    inShadow = placeInShadow(point.xyz, toSun.xyz);
    gl_Position = viewProjection * point;
}
#else
void main() {
    vec4 texel = texture(_MainTex, at);
    if (texel.a < 0.4)
        discard;
    vec3 light = mix(shaded, sunlit, sunAt(inShadow));
    result = vec4(texel.rgb * light * veil.a + veil.rgb * texel.a, texel.a);
}
#endif
