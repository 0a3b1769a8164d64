// Draws the ink lines onto parts of a picture. It reads the picture with texture(), which is much faster than texelFetch() with software rendering.
#include "screen.glsl"
#include "lines.glsl"

uniform sampler2D _MainTex;

#ifndef VERTEX
#ifdef WHOLE
// For pictures without empty pixels and with lines that are one pixel wide. Pixels are processed in blocks of 2 x 2, so each one already knows
// one neighbor on each axis through the derivatives. Only the other two neighbors must be read.
void main() {
    vec2 away = 2.0 * mod(floor(gl_FragCoord.xy), 2.0) - 1.0;
    vec2 next = away * vec2(dFdx(at.x), dFdy(at.y));
    vec4 shade = texture(_MainTex, at);
    float low = min(
        min(shade.a - away.x * dFdx(shade.a), texture(_MainTex, at + vec2(next.x, 0)).a),
        min(shade.a - away.y * dFdy(shade.a), texture(_MainTex, at + vec2(0, next.y)).a));
    result = vec4(mix(shade.rgb, inkColor, inkAt(shade.a - low)), 1);
}
#else
void main() {
    vec2 pixelSize = vec2(dFdx(at.x), dFdy(at.y));
    vec2 reach = pixelSize * max(1.0, floor((1.0 / pixelSize.y + 539.5) / 1080.0));
    result = inked(texture(_MainTex, at), vec4(
        texture(_MainTex, at - vec2(reach.x, 0)).a,
        texture(_MainTex, at + vec2(reach.x, 0)).a,
        texture(_MainTex, at - vec2(0, reach.y)).a,
        texture(_MainTex, at + vec2(0, reach.y)).a));
}
#endif
#endif
