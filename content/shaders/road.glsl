// Ribbons on the land. Colors carry their state: red land (1) or water (0), green the avatar's way, blue a team's way,
// alpha the soft edge.
#include "light.glsl"

uniform vec4 _Color = vec4(0.878, 0.769, 0.573, 0.85);
uniform float _Range = 1e9; // how much of the way is revealed, by the first texture value
passed vec4 state;
passed vec2 at;
passed float far;

#ifdef VERTEX
void main() {
    vec4 point = itemTransform * vec4(position, 1);
    state = color;
    at = uv.xy;
    far = length(point.xyz - eye.xyz);
    gl_Position = laidOn(point);
}
#else
void main() {
    vec3 shade = mix(vec3(0.455, 0.745, 0.737), _Color.rgb, state.r);
    shade = mix(shade, vec3(1.0, 0.824, 0.416), state.g);
    shade = mix(shade, vec3(0.933, 0.439, 0.298), state.b);
    float cover = _Color.a * state.a * step(at.y, _Range);
    result = vec4(misted(shade, far) * cover, cover);
}
#endif
