// Merges the samples of the world's picture and draws the ink lines around people, houses and their parts.
// Solids write the number of their part as alpha: 1 has no ink lines, 0 is an empty pixel, and the values between them are the parts.
#include "screen.glsl"
#include "lines.glsl"

#ifdef SINGLE
uniform sampler2D _MainTex;
#define last (textureSize(_MainTex, 0) - 1)
#define sampleAt(place, i) texelFetch(_MainTex, place, 0)
#else
uniform sampler2DMS colors;
#define last (textureSize(colors) - 1)
#define sampleAt(place, i) texelFetch(colors, place, i)
#endif
uniform float _Samples = 1;
uniform float _IsInked = 0; // 1 if the picture already contains the ink lines

#ifndef VERTEX
void main() {
    ivec2 here = ivec2(gl_FragCoord.xy);
    int reach = max(1, (last.y + 540) / 1080);
    ivec2 low = max(here - reach, ivec2(0));
    ivec2 high = min(here + reach, last);
    vec4 sum = vec4(0);
    int count = int(_Samples);
    for (int i = 0; i < count; i++) {
        vec4 shade = sampleAt(here, i);
        if (_IsInked > 0.0) {
            sum += shade;
            continue;
        }
        vec4 around = vec4(
            sampleAt(ivec2(low.x, here.y), i).a,
            sampleAt(ivec2(high.x, here.y), i).a,
            sampleAt(ivec2(here.x, low.y), i).a,
            sampleAt(ivec2(here.x, high.y), i).a);
        sum += inked(shade, around);
    }
    result = sum / _Samples;
}
#endif
