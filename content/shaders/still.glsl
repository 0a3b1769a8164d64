// Land and houses that never move. Their facets bring normals, so light and mist are worked out for corners, not for pixels:
// that matters where the processor draws. The last corner of a facet speaks for all of it.
#include "light.glsl"

flat passed vec3 shaded;
flat passed vec3 sunlit;
flat passed float part;
passed vec3 inShadow;
passed float haze;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    vec3 fromEye = point.xyz - eye.xyz;
    vec3 side = normalize(mat3(itemTransform) * normal);
    side = dot(side, fromEye) > 0.0 ? -side : side;
    vec3 base = color.rgb * color.rgb;
    shaded = base * mix(ground.rgb, sky.rgb, side.y * 0.5 + 0.5);
    sunlit = base * sun.rgb * max(0.0, dot(side, toSun.xyz));
    part = color.a;
    inShadow = placeInShadow(point.xyz, side);
    haze = thickness(length(fromEye), point.y);
    gl_Position = viewProjection * point;
}
#else
void main() {
    vec3 shade = sqrt(shaded + sunlit * sunAt(inShadow));
    result = vec4(mix(shade, mist.rgb, haze), part);
}
#endif
