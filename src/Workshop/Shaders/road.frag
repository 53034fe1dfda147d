// Worn asphalt between kerbs. Each cell's texel: class, direction with its crossings, place of the middle line, chance.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
#include "surface.glsl"
layout(binding = 1) uniform sampler2D _RoadMap;

out vec4 colour;

ivec4 CellAt(ivec2 cell) { return ivec4(texelFetch(_RoadMap, clamp(cell, 0, 95), 0) * 255.0 + 0.5); }

// Slabs of a pavement: their joints, and a number for each
vec2 Slabs(vec2 p, float size)
{
    vec2 q = p / size, rim = 0.5 - abs(fract(q) - 0.5);
    float wide = max(fwidth(q.x), fwidth(q.y)), seen = clamp(1.5 - 2.5 * wide, 0.0, 1.0);
    return vec2(smoothstep(0.05 + wide, 0.02, min(rim.x, rim.y)), Chance(floor(q)) - 0.5) * seen;
}

void main()
{
    // How far it is to the edge of the road; the corners of slanted ones are cut.
    float edge = vUv.x;
    if (edge < 0.0) discard;
    Cut();
    vec2 p = vWorld.xz, at = fract(p);
    ivec2 here = ivec2(floor(p + 48.0));
    ivec4 cell = CellAt(here);
    // In the corner of a cell beside a slanted road
    if (cell.r == 0)
        cell.r = max(max(CellAt(here - ivec2(1, 0)).r, CellAt(here + ivec2(1, 0)).r), max(CellAt(here - ivec2(0, 1)).r, CellAt(here + ivec2(0, 1)).r));
    vec4 cloud = Brush(p * 0.071), mid = Brush(p * 0.43), fine = Brush(p * 2.3), grain = Brush(p * 9.0);
    float near = clamp(1.3 - 30.0 * fwidth(p.x), 0.0, 1.0);
    bool lane = cell.r < 128, alongX = (cell.g & 32) == 0;
    float along = alongX ? at.x : at.y, across = alongX ? at.y : at.x;
    vec3 sand = _GroundPal[0].rgb * (0.92 + 0.25 * fine.y);

    // Asphalt that the sun has bleached, darker where wheels ran
    vec3 c = mix(vec3(0.118, 0.115, 0.110), vec3(0.185, 0.176, 0.160), clamp(0.5 + 1.1 * cloud.x + 0.5 * mid.x, 0.0, 1.0));
    c *= 1.0 + 0.16 * fine.y + near * 0.35 * grain.y;
    if (!lane && (cell.g & 48) != 0) c *= 1.0 - 0.14 * smoothstep(0.10, 0.02, abs(abs(across - 0.5) - 0.17) + 0.1 * mid.z);

    // Somebody has mended it, in rectangles that lie along the road
    vec2 patch_ = (alongX ? p : p.yx) / vec2(0.83, 0.37), inPatch = 0.5 - abs(fract(patch_) - 0.5);
    float chance = fract(sin(dot(floor(patch_), vec2(39.3461, 11.135))) * 24634.635);
    if (!lane && chance < 0.11)
    {
        float body = smoothstep(0.05, 0.07, inPatch.x + 0.03 * fine.x) * smoothstep(0.08, 0.12, inPatch.y + 0.05 * fine.z);
        c = mix(c, vec3(0.082, 0.080, 0.078) * (1.0 + 0.2 * fine.y + 2.0 * chance), body * 0.8);
    }

    // Cracks: long ones, and nets where the ground has given way
    float wide = 0.6 * fwidth(p.x);
    float longOnes = abs(Brush(p * 0.31 + 0.4).x + 0.05 * fine.x), net = abs(Brush(p * 1.15 + 0.2).z + 0.06 * fine.x);
    float cracked = smoothstep(0.014 + wide, 0.003, longOnes) * 0.75;
    cracked = max(cracked, smoothstep(0.020 + wide, 0.004, net) * smoothstep(0.02, 0.16, mid.x + cloud.z) * near);
    c *= 1.0 - 0.6 * cracked;

    if (lane)
    {
        // Nobody ever paved it: beaten earth with two ruts, and what is left of the gravel
        vec3 earth = mix(_GroundPal[4].rgb, _GroundPal[5].rgb, 0.5 + cloud.x) * (0.86 + 0.30 * mid.x + 0.16 * fine.y + near * 0.3 * grain.y);
        float rut = smoothstep(0.11, 0.03, abs(abs(across - 0.5) - 0.19) + 0.12 * mid.z);
        vec2 stone = Cobbles(p * 22.0 + mid.xz);
        earth *= 1.0 - 0.20 * rut + near * 0.22 * smoothstep(0.28, 0.4, stone.x) * (stone.y - 0.35);
        c = mix(earth, c, 0.75 * smoothstep(0.12, 0.20, cloud.z + 0.6 * mid.x - 0.08 * rut) * smoothstep(0.05, 0.22, edge + 0.3 * mid.x));
        c = mix(c, sand, smoothstep(0.20, 0.0, edge + 0.35 * mid.x + 0.1 * fine.x) * 0.85);
    }
    else
    {
        // Paint: the line in the middle, and stripes where the road meets a crossing. Half of it is gone.
        float paint = 0.0;
        if (cell.b > 0 && (cell.g & 48) != 0)
            paint = smoothstep(0.016 + wide, 0.010, abs(across - float(cell.b - 1) / 254.0)) * step(abs(fract(along * 2.0) - 0.5), 0.3);
        // Bits for -x, +x, -z, +z
        float low = (cell.g & (alongX ? 1 : 4)) != 0 ? along : 1.0, high = (cell.g & (alongX ? 2 : 8)) != 0 ? 1.0 - along : 1.0;
        paint = max(paint, step(abs(min(low, high) - 0.2), 0.12) * smoothstep(0.26, 0.22, abs(fract(across * 6.0) - 0.5)) * step(0.27, edge));
        float worn = smoothstep(-0.10, 0.12, mid.x + fine.x * 0.8 + 0.25 * grain.x * near + 0.4 * cloud.z);
        c = mix(c, vec3(0.48, 0.45, 0.37), paint * worn * (1.0 - cracked) * 0.75);

        // The pavement, with a kerb stone towards the road
        const float Side = 0.24, Stone = 0.035;
        if (edge < Side + 0.02)
        {
            vec2 slab = Slabs(p, 0.12);
            vec3 paved = vec3(0.235, 0.222, 0.198) * (1.0 + 0.22 * slab.y + 0.25 * mid.x + 0.14 * fine.y) * (1.0 - 0.45 * slab.x);
            vec3 stone = vec3(0.300, 0.288, 0.262) * (1.0 + 0.2 * fine.y + 0.25 * mid.z);
            paved = mix(paved, stone, smoothstep(Side - Stone - wide, Side - Stone + wide, edge));
            c = mix(paved, c * 0.7, smoothstep(Side - 0.004 - wide, Side + 0.004 + wide, edge));
        }

        // Sand lies in the lee of the kerb and against the houses; a few tongues reach over the road.
        float gutter = smoothstep(0.17, 0.0, edge - Side + 0.28 * mid.x + 0.06 * fine.x) * step(Side, edge), wall = smoothstep(0.10, 0.0, edge + 0.22 * mid.z + 0.05 * fine.x);
        float tongue = smoothstep(0.23, 0.30, cloud.x + 0.35 * mid.x + 0.10 * fine.x + 0.22 * _WlDust);
        float lies = max(max(gutter * smoothstep(-0.10, 0.12, cloud.z + 0.5 * mid.z), wall), tongue * 0.8);
        c = mix(c, sand, lies * 0.85);
        c = mix(c, sand, 0.07 + 0.10 * smoothstep(0.0, 0.3, cloud.z));
    }

    Surface s = Surface(c, normalize(vNormal), 1.0, 0.05, vec3(0));
    Weather(s, vWorld, cloud, 1.0);
    colour = vec4(Air(Lit(s, vWorld, 0.1), vWorld), 1);
}
