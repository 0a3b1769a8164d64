// Draws land and houses that never move. Their facets have normals, so light and mist are calculated per vertex instead of per pixel, which
// saves time with software rendering. The whole facet uses the values of its last vertex.
#include "light.glsl"

flat passed vec4 shaded; // alpha: number of the part
flat passed vec3 sunlit;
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
    shaded = vec4(mix(color.rgb * sqrt(around), mist.rgb, haze), color.a);
    sunlit = mix(color.rgb * sqrt(around + direct), mist.rgb, haze);
    // Facets share vertices, so each vertex must be moved in the same direction and not along its own normal.
    inShadow = placeInShadow(point.xyz, normalize(toSun.xyz + vec3(0, 1, 0)));
    gl_Position = viewProjection * point;
}
#else
void main() {
    result = vec4(mix(shaded.rgb, sunlit, sunAt(inShadow)), shaded.a);
}
#endif
