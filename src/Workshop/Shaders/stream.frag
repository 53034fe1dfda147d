// Running water: vColour.r is how steeply it falls, vColour.g how far down its course, vUv.y four times the length.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
#include "surface.glsl"

out vec4 colour;

void main()
{
    Cut();
    float steep = vColour.r, side = abs(vUv.x - 0.5) * 2.0, t = _Time.y;
    // Strokes of the brush lie along the current.
    vec4 slow = Brush(vec2(vUv.y * 0.030 - t * 0.03, vUv.x * 0.12)), fast = Brush(vec2(vUv.y * 0.055 - t * mix(0.06, 0.22, steep), vUv.x * 0.30));
    vec3 n = normalize(normalize(vNormal) + vec3(slow.x, 0, slow.z) * 0.7);
    vec3 way = normalize(_Eye.xyz - vWorld), light = LightOn(vWorld, n, 1.0, 0.1);
    float white = smoothstep(0.26 - 0.40 * steep, 0.52 - 0.26 * steep, fast.z + fast.x * 0.5 + 0.12 * side * side);
    vec3 c = mix(vec3(0.20, 0.36, 0.36), vec3(0.10, 0.24, 0.26), 1.0 - side) * light;
    float edge = 0.04 + 0.9 * pow(1.0 - max(dot(way, n), 0.0), 4.0);
    c = mix(c, mix(_SkyHorizon.rgb, _SkyTop.rgb, 0.5), edge);
    c = mix(c, vec3(0.90, 0.94, 0.93) * light, white);
    // The banks are brushed, and the mouth is lost in the sea.
    float cover = mix(0.62, 0.95, max(white, edge)) * smoothstep(0.98, 0.72, side + 0.45 * slow.z + 0.2 * fast.x) * smoothstep(-0.01, 0.05, vWorld.y);
    colour = vec4(Air(c, vWorld), cover);
}
