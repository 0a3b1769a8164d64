// What every shader knows: the camera, the light, and what belongs to the drawn item.
layout(std140) uniform Scene {
    mat4 viewProjection;
    mat4 toShadow;
    vec4 eye;       // w: seconds
    vec4 pixel;     // half a pixel in clip space; w: world size of a pixel at distance 1
    vec4 toSun;
    vec4 sun;
    vec4 sky;
    vec4 ground;
    vec4 mist;
    vec4 mistRange; // start, 1 / depth, 1 / height
    vec4 shadowSize; // one dot of the shadow picture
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

// Places a point that lies on the land a little before it, so that both don't fight for the same depth.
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
