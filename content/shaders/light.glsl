// The one light of the world: a warm sun, a blue sky, a warm ground, one shadow and mist.
#include "scene.glsl"

#ifndef VERTEX
uniform sampler2DShadow shadowPicture;

// The facet's own normal, turned towards the eye: no mesh has to bring one.
vec3 facing(vec3 fromEye) {
    vec3 side = normalize(cross(dFdx(fromEye), dFdy(fromEye)));
    return dot(side, fromEye) > 0.0 ? -side : side;
}

float sunSeen(vec3 point, vec3 side) {
    if (pixel.z == 0.0)
        return 1.0;
    vec2 texel = 1.0 / vec2(textureSize(shadowPicture, 0));
    vec4 lifted = toShadow * vec4(point + side * texel.x * 1.5 / length(toShadow[0].xyz), 1);
    vec3 at = lifted.xyz;
    if (any(lessThan(at, vec3(0))) || any(greaterThan(at, vec3(1))))
        return 1.0;
    at.z -= 0.0004;
    float seen = 0.0;
    for (int y = -1; y <= 1; y += 2)
        for (int x = -1; x <= 1; x += 2)
            seen += texture(shadowPicture, vec3(at.xy + vec2(x, y) * 0.5 * texel, at.z));
    return seen * 0.25;
}

// Light adds up on squared values, which is close enough to the eye's curve.
vec3 lit(vec3 base, vec3 point, vec3 side) {
    vec3 around = mix(ground.rgb, sky.rgb, side.y * 0.5 + 0.5);
    float slope = max(0.0, dot(side, toSun.xyz));
    vec3 direct = slope > 0.0 ? sun.rgb * slope * sunSeen(point, side) : vec3(0);
    return sqrt(base * base * (around + direct));
}

vec3 misted(vec3 shade, float distance) {
    float thickness = clamp((distance - mistRange.x) * mistRange.y, 0.0, 1.0);
    return mix(shade, mist.rgb, thickness * thickness * (3.0 - 2.0 * thickness));
}
#endif
