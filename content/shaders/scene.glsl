// The values that every shader can use: the camera, the light and the values of the drawn item.
layout(std140) uniform Scene {
    mat4 viewProjection;
    mat4 toShadow;
    vec4 eye;       // position of the camera; w: time in seconds
    vec4 pixel;     // half the size of a pixel in clip space; w: size of a pixel in the world at distance 1
    vec4 toSun;
    vec4 sun;
    vec4 sky;
    vec4 ground;
    vec4 mist;
    vec4 mistRange; // start, 1 / depth, 1 / height
    vec4 shadowSize; // x: size of one texel of the shadow map
};

uniform mat4 itemTransform;
uniform vec4 itemClip;     // center (xy) and half the size (zw)
uniform vec2 itemSoftness;
uniform float itemAlpha;

#ifdef VERTEX
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 uv;
layout(location = 2) in vec4 color;
layout(location = 3) in vec3 normal;
layout(location = 4) in vec4 tangent;

// Projects a point that lies on the land. Its depth is moved slightly towards the camera, so that the point doesn't flicker against the land.
vec4 laidOn(vec4 point) {
    vec4 seen = viewProjection * point;
    vec3 way = eye.xyz - point.xyz;
    float lift = max(0.15, length(way) * 0.002);
    vec4 before = viewProjection * vec4(point.xyz + normalize(way) * lift, 1);
    seen.z = before.z / before.w * seen.w;
    return seen;
}
#else
out vec4 result;
#endif
