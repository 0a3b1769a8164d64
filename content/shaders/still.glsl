// Land and houses that never move. Their facets bring normals, so light and mist are worked out for corners, not for pixels:
// that matters where the processor draws. The last corner of a facet speaks for all of it.
#include "light.glsl"

flat passed vec3 shaded;
flat passed vec3 sunlit;
flat passed float part;
passed vec3 inShadow;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    vec3 fromEye = point.xyz - eye.xyz;
    vec3 side = normalize(mat3(itemTransform) * normal);
    side = dot(side, fromEye) > 0.0 ? -side : side;
    vec3 around = mix(ground.rgb, sky.rgb, side.y * 0.5 + 0.5);
    vec3 direct = sun.rgb * max(0.0, dot(side, toSun.xyz));
    float haze = thickness(length(fromEye), point.y);
    shaded = mix(color.rgb * sqrt(around), mist.rgb, haze);
    sunlit = mix(color.rgb * sqrt(around + direct), mist.rgb, haze);
    part = color.a;
    inShadow = placeInShadow(point.xyz, side);
    gl_Position = viewProjection * point;
}
#else
void main() {
    result = vec4(mix(shaded, sunlit, sunAt(inShadow)), part);
}
#endif
