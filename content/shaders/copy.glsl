// Copies a picture unchanged, or blurs it in one direction.
#include "screen.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Reach = vec4(0);

#ifndef VERTEX
void main() {
#ifdef BLUR
    vec4 sum = vec4(0);
    float weights = 0.0;
    for (int i = -12; i <= 12; i++) {
        float away = float(i) / 6.0;
        float weight = exp(-away * away);
        sum += texture(_MainTex, at + _Reach.xy * away) * weight;
        weights += weight;
    }
    result = sum / weights;
#else
    result = texture(_MainTex, at);
#endif
}
#endif
