// Calculates how visible a point is within the clip area of its panel.
#include "scene.glsl"

#ifdef PANEL
// An additional clip area in world coordinates, which code must set on the material.
uniform vec4 _ClipRange0 = vec4(0, 0, 0, 0);
uniform vec4 _ClipArgs0 = vec4(1000, 1000, 0, 1);
passed vec4 insidePanel;
#endif

// Distance of the point from each of the four edges. 1 is the width of the soft edge.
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
