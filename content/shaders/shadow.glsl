// Only depth, seen from the sun.
#include "scene.glsl"

#ifdef VERTEX
void main() {
    gl_Position = viewProjection * itemTransform * vec4(position, 1);
}
#else
void main() {
    result = vec4(0);
}
#endif
