// Runs a shader over a whole picture, or over parts of it.
#include "scene.glsl"

passed vec2 at;

#ifdef VERTEX
uniform vec2 _Size = vec2(1); // the part of the picture that is read, as a fraction of its width and height from the lower left corner

void main() {
#ifdef PATCHES
    vec2 place = position.xy * 0.5 + 0.5;
#else
    // Two triangles form a rectangle. The bits of these numbers tell which of the six vertices are on the right and at the top.
    vec2 place = vec2(0x16 >> gl_VertexID & 1, 0x34 >> gl_VertexID & 1);
#endif
    at = place * _Size;
    gl_Position = vec4(place * 2.0 - 1.0, 0, 1);
}
#endif
