#include "blocks.glsl"

layout(location = 0) in vec3 inPosition;
layout(location = 15) in uint inDraw;

out vec3 vWay;

void main()
{
    vec3 at = (Draws[inDraw].model * vec4(inPosition, 1)).xyz;
    vWay = at - _Eye.xyz;
    gl_Position = _ViewProjection * vec4(at, 1);
    // Behind everything, however far.
    gl_Position.z = gl_Position.w * 1e-9;
}
