// How much of a point is seen inside the clip area of its panel.
#include "scene.glsl"

#ifdef PANEL
// The panel's place in the world: what code writes into materials by hand.
uniform vec4 _ClipRange0 = vec4(0, 0, 0, 0);
uniform vec4 _ClipArgs0 = vec4(1000, 1000, 0, 1);
passed vec4 insidePanel;
#endif

// How far inside of all four edges a point lies, in widths of the soft rim.
passed vec4 insideClip;

#ifdef VERTEX
void placeClip() {
    vec2 aside = position.xy - itemClip.xy;
    insideClip = vec4(itemClip.zw - aside, itemClip.zw + aside) / itemSoftness.xyxy;
#ifdef PANEL
    vec2 panel = (itemTransform * vec4(position, 1)).xy * _ClipRange0.zw + _ClipRange0.xy;
    insidePanel = vec4(1.0 - panel, 1.0 + panel) * _ClipArgs0.xyxy;
#endif
}
#else
float clipped() {
    vec2 nearest = min(insideClip.xy, insideClip.zw);
    float seen = clamp(min(nearest.x, nearest.y), 0.0, 1.0);
#ifdef PANEL
    nearest = min(insidePanel.xy, insidePanel.zw);
    seen *= clamp(min(nearest.x, nearest.y), 0.0, 1.0);
#endif
    return seen;
}
#endif
