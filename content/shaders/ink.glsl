// Draws the ink lines onto patches of a picture. Processors look up places much faster than numbered pixels, so it asks for those.
#include "screen.glsl"
#include "lines.glsl"

uniform sampler2D _MainTex;

#ifndef VERTEX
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
