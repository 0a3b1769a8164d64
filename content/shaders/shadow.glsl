// Draws only the depth as seen from the sun, for the shadow map.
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
