// Stretches a picture to four thirds of its size. Mixing all neighbours of a place would cost a processor twice as much. But four pixels are
// worked on together: of three places on a line four pixels are made, and the two that lie between places belong to the same four as their
// neighbour. The outer two stay as they are, so edges are sharper too.
#include "screen.glsl"

uniform sampler2D _MainTex;

#ifndef VERTEX
void main() {
    // From -0.5 to 0.5 from one edge of the place to the other: here an eighth on the outer pixels, three eighths on the inner ones.
    vec2 aside = fract(at * vec2(textureSize(_MainTex, 0))) - 0.5;

    // Next to nothing for an eighth, and itself for three.
    vec2 share = aside * aside * aside * 7.11;
    vec3 shade = texture(_MainTex, at).rgb;
    shade += dFdx(shade) * share.x;
    shade += dFdy(shade) * share.y;
    result = vec4(shade, 1);
}
#endif
