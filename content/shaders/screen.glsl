// Works on a whole picture at once.
#include "scene.glsl"

passed vec2 at;

#ifdef VERTEX
void main() {
    at = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
    gl_Position = vec4(at * 2.0 - 1.0, 0, 1);
}
#endif
