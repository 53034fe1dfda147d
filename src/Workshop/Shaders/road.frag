// Worn asphalt. Each cell's texel: class, direction with its crossings, place of the middle line, chance.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
#include "surface.glsl"
layout(binding = 1) uniform sampler2D _RoadMap;

out vec4 colour;

void main()
{
    Cut();
    vec2 at = fract(vWorld.xz), p = vWorld.xz;
    ivec4 cell = ivec4(texelFetch(_RoadMap, clamp(ivec2(floor(p + 48.0)), 0, 95), 0) * 255.0 + 0.5);
    vec4 cloud = Brush(p * 0.085), mid = Brush(p * 0.43), fine = Brush(p * 2.3);
    bool lane = cell.r < 128, alongX = (cell.g & 16) != 0;
    vec3 c = mix(vec3(0.092, 0.088, 0.084), vec3(0.165, 0.130, 0.095), lane ? 0.8 : 0.25 + cloud.x) * (1.0 + fine.y * 0.35 + mid.x * 0.25);
    // Patches of newer tar, and cracks
    c *= 1.0 - 0.25 * step(cell.a, 70) * step(0.02, mid.z + cloud.z);
    c *= 1.0 - 0.55 * smoothstep(0.018, 0.004, abs(Brush(p * 0.33 + 0.4).x) + 0.02 * fine.x);

    float along = alongX ? at.x : at.y, across = alongX ? at.y : at.x, paint = 0.0;
    if (cell.b > 0 && (cell.g & 48) != 0)
        paint = smoothstep(0.022, 0.014, abs(across - float(cell.b - 1) / 254.0)) * step(abs(fract(along * 2.0) - 0.5), 0.3);
    // Stripes to walk on where the road meets a crossing: bits for -x, +x, -z, +z
    float low = (cell.g & (alongX ? 1 : 4)) != 0 ? along : 1.0, high = (cell.g & (alongX ? 2 : 8)) != 0 ? 1.0 - along : 1.0;
    paint = max(paint, step(abs(min(low, high) - 0.2), 0.12) * smoothstep(0.26, 0.22, abs(fract(across * 6.0) - 0.5)));
    c = mix(c, vec3(0.50, 0.46, 0.36), paint * smoothstep(-0.18, 0.10, mid.x + fine.x * 0.7) * 0.8);
    // Sand drifts in from the sides
    c = mix(c, _GroundPal[0].rgb * 0.8, smoothstep(0.10, 0.32, cloud.z + mid.x * 0.8 + 0.25 * _WlDust) * 0.7);

    Surface s = Surface(c, normalize(vNormal), 1.0, 0.05, vec3(0));
    Weather(s, vWorld, cloud);
    colour = vec4(Air(Lit(s, vWorld, 0.1), vWorld), 1);
}
