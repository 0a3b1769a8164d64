// Draws a border as a dashed line with a glow on its own side. The texture coordinates run across the line (x, from 0 to 1) and along it (y).
#include "light.glsl"

uniform vec4 _Color = vec4(1);
passed vec2 at;
passed vec4 veil; // color that the mist adds; alpha: visible part of the line's own color
flat passed vec4 own;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    at = uv.xy;
    veil = mistBefore(point.xyz - eye.xyz);
    own = _Color;
    // Moves the line towards the camera, because the facets of hills can be higher than the heights that it follows.
    point.xyz += normalize(eye.xyz - point.xyz) * 4.0;
    gl_Position = laidOn(point);
}
#else
void main() {
    float inwards = clamp(at.x, 0.0, 1.0);
    float soft = fwidth(at.x);
    float dash = 1.0 - smoothstep(0.3, 0.36, abs(fract(at.y / 14.0) - 0.5));
    float core = (1.0 - smoothstep(0.02, 0.02 + soft, inwards)) * dash;
    float line = (1.0 - smoothstep(0.06 + soft, 0.06 + soft * 2.0, inwards)) * dash;
    float cover = max(0.92 * line, 0.4 * pow(1.0 - inwards, 3.0)) * own.a;
    vec3 shade = mix(own.rgb, vec3(0.98, 0.95, 0.85), core * 0.6);
    result = vec4((shade * veil.a + veil.rgb) * cover, cover);
}
#endif
