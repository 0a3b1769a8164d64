// How much of a point is seen inside the clip area of its panel.
#include "scene.glsl"

#ifdef PANEL
// The panel's place in the world: what code writes into materials by hand.
uniform vec4 _ClipRange0 = vec4(0, 0, 0, 0);
uniform vec4 _ClipArgs0 = vec4(1000, 1000, 0, 1);
#endif

passed vec2 clipPlace;
passed vec2 clipWorld;

#ifdef VERTEX
void placeClip() {
    clipPlace = position.xy;
#ifdef PANEL
    clipWorld = (itemTransform * vec4(position, 1)).xy * _ClipRange0.zw + _ClipRange0.xy;
#else
    clipWorld = vec2(0);
#endif
}
#else
float clipped() {
    vec2 inside = (itemClip.zw - abs(clipPlace - itemClip.xy)) / itemSoftness;
    float seen = clamp(min(inside.x, inside.y), 0.0, 1.0);
#ifdef PANEL
    vec2 kept = (vec2(1) - abs(clipWorld)) * _ClipArgs0.xy;
    seen *= clamp(min(kept.x, kept.y), 0.0, 1.0);
#endif
    return seen;
}
#endif
