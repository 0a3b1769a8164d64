// What every shader knows: the camera, and what belongs to the drawn item.
layout(std140) uniform Scene {
    mat4 viewProjection;
    vec4 eye; // w: seconds
};

uniform mat4 itemTransform;
uniform vec4 itemClip;     // centre, half size
uniform vec2 itemSoftness;
uniform float itemAlpha;

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec3 normal;
layout(location = 4) in vec4 tangent;
#else
out vec4 result;

// How much of a point is seen inside the clip area.
float clipped(vec2 point) {
    vec2 inside = (itemClip.zw - abs(point - itemClip.xy)) / itemSoftness;
    return clamp(min(inside.x, inside.y), 0.0, 1.0);
}
#endif
