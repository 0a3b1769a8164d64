// Brings the samples of the world's picture together and draws the ink lines around people, houses and their parts.
// Solids write the number of their part as alpha: 1 has no line, 0 is empty, the steps between are the parts.
#include "screen.glsl"

#ifdef SINGLE
uniform sampler2D _MainTex;
#define last (textureSize(_MainTex, 0) - 1)
#define sampleAt(place, i) texelFetch(_MainTex, place, 0)
#else
uniform sampler2DMS colors;
#define last (textureSize(colors) - 1)
#define sampleAt(place, i) texelFetch(colors, place, i)
#endif
#ifdef PATCHES
const float _Samples = 1.0;
const float _IsInked = 0.0;
#else
uniform float _Samples = 1;
uniform float _IsInked = 0; // the lines are there already
#endif
uniform vec4 _InkColor = vec4(0.102, 0.11, 0.118, 1);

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
        // The line lies on the side with the higher number, or outside when nothing is there.
        around = mix(around, vec4(1), lessThan(around, vec4(0.1)));
        float self = shade.a < 0.1 ? 1.0 : shade.a;
        float step = self - min(min(around.x, around.y), min(around.z, around.w));
        float ink = smoothstep(0.03, 0.07, step);
        float cover = max(clamp(shade.a * 8.0, 0.0, 1.0), ink);
        sum += vec4(mix(shade.rgb, _InkColor.rgb, ink), cover);
    }
    result = sum / _Samples;
}
#endif
