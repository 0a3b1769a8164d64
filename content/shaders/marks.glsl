// Draws effects, markers and numbers in battles. Colors are premultiplied. An alpha that is too low for its color makes it glow.
#include "scene.glsl"

uniform sampler2D _MainTex;
passed vec2 at;
flat passed vec4 tint;

#ifdef VERTEX
void main() {
    at = uv.xy;
    tint = color;
#ifdef LAID
    gl_Position = laidOn(vec4(position, 1));
#else
    gl_Position = viewProjection * vec4(position, 1);
#endif
}
#else
void main() {
    result = texture(_MainTex, at) * tint;
}
#endif
