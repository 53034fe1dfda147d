// Stands in for a program that does not build: shape and colour, nothing else.
#include "view.glsl"

layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec3 inNormal;
layout(location = 2) in vec4 inColour;
layout(location = 15) in uint inDraw;
layout(location = 0) out vec3 vShade;

void main()
{
    vec4 world = Draws[inDraw].model * vec4(inPosition, 1);
    vec3 n = normalize(mat3(Draws[inDraw].model) * inNormal + vec3(0, 1e-6, 0));
    vec3 light = _SunColour.rgb * max(dot(n, _SunTowards.xyz), 0.0) + _AmbientSky.rgb * (0.75 + 0.25 * n.y);
    vShade = inColour.rgb * Draws[inDraw].colour.rgb * light * 0.4;
    gl_Position = _ViewProjection * world;
}
