// Works on a whole picture at once, or on patches of it.
#include "scene.glsl"

passed vec2 at;

#ifdef VERTEX
uniform vec2 _Size = vec2(1); // the share of the picture's width and height that is shown, from its lower left corner

void main() {
#ifdef PATCHES
    vec2 place = position.xy * 0.5 + 0.5;
#else
    // Two triangles make a rectangle: bits say which of their six corners lie on the right and above.
    vec2 place = vec2(0x16 >> gl_VertexID & 1, 0x34 >> gl_VertexID & 1);
#endif
    at = place * _Size;
    gl_Position = vec4(place * 2.0 - 1.0, 0, 1);
}
#endif
