#include "blocks.glsl"
#include "light.glsl"

in vec3 vWorld;
centroid in vec3 vPaint;
out vec4 colour;

void main() { colour = vec4(Air(vPaint, vWorld), 1); }
