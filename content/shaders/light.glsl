// The lighting of the world: sun, sky, light from the ground, one shadow map and mist.
#include "scene.glsl"

// Returns how much the mist hides at a distance, from 0 to 1. The mist gets thinner with height, down to half its density.
float thickness(float distance, float height) {
    float share = clamp((distance - mistRange.x) * mistRange.y, 0.0, 1.0);
    return share * share * (3.0 - 2.0 * share) * (1.0 - 0.5 * clamp(height * mistRange.z, 0.0, 1.0));
}

float thickness(float distance) {
    return thickness(distance, 0.0);
}

// Returns the color that the mist adds to an object. Alpha is the part of the object's own color that stays visible.
vec4 mistBefore(vec3 fromEye) {
    float haze = thickness(length(fromEye));
    return vec4(mist.rgb * haze, 1.0 - haze);
}

// Returns the coordinates of a point in the shadow map. The point is moved slightly off its facet, which would otherwise cast a shadow on itself.
vec3 placeInShadow(vec3 point, vec3 side) {
    vec4 lifted = toShadow * vec4(point + side * shadowSize.x * 1.5 / length(toShadow[0].xyz), 1);
    return lifted.xyz - vec3(0, 0, 0.0004);
}

#ifndef VERTEX
uniform sampler2DShadow shadowPicture;

// Calculates the normal of the facet, facing the camera, so that meshes needn't contain normals.
vec3 facing(vec3 fromEye) {
    vec3 side = normalize(cross(dFdx(fromEye), dFdy(fromEye)));
    return dot(side, fromEye) > 0.0 ? -side : side;
}

// Returns how much sunlight reaches a position in the shadow map: the average of four samples, or a single sample with software rendering.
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
