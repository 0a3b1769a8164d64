// Works on a whole picture at once, or on patches of it.
#include "scene.glsl"

passed vec2 at;

#ifdef VERTEX
void main() {
#ifdef PATCHES
    at = position.xy * 0.5 + 0.5;
#else
    at = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
#endif
    gl_Position = vec4(at * 2.0 - 1.0, 0, 1);
}
#endif
