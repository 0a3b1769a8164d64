// Draws a colored outline: the solid again, a few pixels larger and slightly behind itself.
#include "light.glsl"

uniform float _OutlineWidth = 1.5;
uniform vec4 _OutlineColor = vec4(0.102, 0.11, 0.118, 1);
passed float far;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    vec4 seen = viewProjection * point;
    vec2 way = (viewProjection * vec4(mat3(itemTransform) * normal, 0)).xy / pixel.xy;
    float size = length(way);
    float width = size > 0.0001 ? _OutlineWidth * 2.0 : 0.0;
    seen.xy += way / max(size, 0.0001) * pixel.xy * width * seen.w;
    vec3 line = normalize(point.xyz - eye.xyz) * _OutlineWidth * pixel.w * seen.w * 6.0;
    vec4 behind = viewProjection * vec4(point.xyz + line, 1);
    seen.z = behind.z / behind.w * seen.w;
    far = length(point.xyz - eye.xyz);
    gl_Position = seen;
}
#else
void main() {
    result = vec4(misted(_OutlineColor.rgb, far), 1);
}
#endif
