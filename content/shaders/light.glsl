// The one light of the world: a warm sun, a blue sky, a warm ground, one shadow and mist.
#include "scene.glsl"

// How much of a thing the mist hides at a distance; it lies in the valleys, and summits stand above it.
float thickness(float distance, float height) {
    float share = clamp((distance - mistRange.x) * mistRange.y, 0.0, 1.0);
    return share * share * (3.0 - 2.0 * share) * (1.0 - 0.5 * clamp(height * mistRange.z, 0.0, 1.0));
}

float thickness(float distance) {
    return thickness(distance, 0.0);
}

// What the mist lays over a thing; alpha: how much of the thing it leaves.
vec4 mistBefore(vec3 fromEye) {
    float haze = thickness(length(fromEye));
    return vec4(mist.rgb * haze, 1.0 - haze);
}

// Where a point lies in the shadow picture; a little before its facet, which would throw a shadow on itself otherwise.
vec3 placeInShadow(vec3 point, vec3 side) {
    vec4 lifted = toShadow * vec4(point + side * shadowSize.x * 1.5 / length(toShadow[0].xyz), 1);
    return lifted.xyz - vec3(0, 0, 0.0004);
}

#ifndef VERTEX
uniform sampler2DShadow shadowPicture;

// The facet's own normal, turned towards the eye: no mesh has to bring one.
vec3 facing(vec3 fromEye) {
    vec3 side = normalize(cross(dFdx(fromEye), dFdy(fromEye)));
    return dot(side, fromEye) > 0.0 ? -side : side;
}

// How much of the sun reaches a place of the shadow picture: the mean of four looks, or a single one where the processor draws.
float sunAt(vec3 at) {
#ifdef QUICK
    return texture(shadowPicture, at);
#else
    float seen = 0.0;
    for (int i = 0; i < 4; i++)
        seen += texture(shadowPicture, vec3(at.xy + (vec2(i & 1, i >> 1) - 0.5) * shadowSize.x, at.z));
    return seen / 4.0;
#endif
}

vec3 misted(vec3 shade, float distance) {
    return mix(shade, mist.rgb, thickness(distance));
}
#endif
