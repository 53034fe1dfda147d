// Stains that lie on the ground, and flames and smoke that stand towards the eye from one point.
#include "blocks.glsl"
#include "sway.glsl"

layout(location = 0) in vec3 inPosition;
layout(location = 3) in vec2 inUv;
layout(location = 4) in vec4 inData;
layout(location = 15) in uint inDraw;

out vec3 vWorld;
out vec3 vNormal;
out vec4 vColour;
out vec2 vUv;
out vec2 vAux;
out vec3 vExtra;
flat out uint vDraw;

void main()
{
    vec3 at = (Draws[inDraw].model * vec4(inPosition, 1)).xyz;
    vUv = inUv;
    vColour = inData;
    vExtra = vec3(0);
#ifdef STANDING
    // Width, height, seed; a puff also has its place in the column, through which it climbs.
    vec3 right = vec3(_View[0][0], _View[1][0], _View[2][0]), up = vec3(0, 1, 0);
    vec2 size = inData.xy;
    float grown = 1.0;
    if (_Smoke > 0.0)
    {
        float climbed = fract(inData.w + _Time.y * (0.035 + 0.02 * inData.z));
        vec2 wind = _Wind.z > 0.0 ? _Wind.xy * _Wind.z : vec2(0.8, 0.6);
        at += vec3(wind.x, 0, wind.y) * (climbed * climbed * inData.y * 0.35) + up * (climbed * inData.y);
        size = vec2(inData.x * (0.45 + 1.1 * climbed));
        up = vec3(_View[0][1], _View[1][1], _View[2][1]);
        grown = climbed;
        vUv.y -= 0.5;
    }
    else at += Sway(at, 0.05 * inUv.y * inData.y);
    vExtra = vec3(grown, inData.z, 0);
    at += right * (vUv.x * size.x) + up * (vUv.y * size.y);
#endif
    vWorld = at;
    vNormal = vec3(0, 1, 0);
    vAux = vec2(0);
    vDraw = inDraw;
    gl_Position = _ViewProjection * vec4(at, 1);
}
