#include "blocks.glsl"
#include "cut.glsl"
#ifdef PASS_SHADOW
void main() { Cut(); }
#else
#include "light.glsl"
#define GROUND
// How the triangle itself lies, which may be steeper than it is lit.
vec3 face;
#include "surface.glsl"
#ifdef SNOWLAND
#include "highland.glsl"
#include "rim.glsl"
#endif
#include "paddy.glsl"

out vec4 colour;

// Vertices stand a quarter apart; a noisy threshold makes brushed borders of their soft weights.
float Border(float weight, float at, float soft, float noise) { return smoothstep(at - soft, at + soft, weight + noise); }

// The painted rock on an upright face, seen along x and along z.
vec3 RockFace(vec3 p, vec2 side, float scale)
{
    return texture(_MountainRock, p.zy * scale).rgb * side.x + texture(_MountainRock, p.xy * scale + 0.37).rgb * side.y;
}

void main()
{
    Cut();
    vec3 p = vWorld, n = normalize(vNormal);
    face = normalize(cross(dFdx(p), dFdy(p)));
    // Laid over slopes without stretching
    vec2 at = p.xz - n.xz * (p.y / (1.0 + max(n.y, 0.0)));
    vec4 cloud = Brush(p.xz * 0.085), mid = Brush(p.xz * 0.31 + 0.17), fine = Brush(at * 0.9), dabs = Brush(vec2(at.x * 2.3, at.y * 1.1) + mid.xz * 0.1);
    vec4 blades = Brush(vec2(at.x * 6.3 + mid.x * 0.2, at.y * 3.4 + mid.z * 0.2));
    float ragged = mid.x * 0.55 + fine.x * 0.35;
#ifdef SNOWLAND
    const bool snowland = true;
#else
    const bool snowland = false;
#endif
#ifdef WASTELAND
    const bool desert = true;
#else
    const bool desert = false;
#endif

    // How far this is a field. The rim of a terrace says it itself, all other ground has it from the map.
    float field = desert ? 0.0 : vUv.y < 0.0 ? 0.6 * smoothstep(0.05, 0.2, -vUv.x - 0.5 * max(fine.x, 0.0)) : -textureLod(_IslandFlora, VertexMap(p.xz), 0.0).a;

    // Meadow: washes of several metres, then short strokes of the brush.
    vec3 c = vColour.rgb;
    if (!snowland)
    {
        // Slopes between fields are as green as banks.
        c = mix(c, mix(vec3(0.098, 0.212, 0.045), vec3(0.254, 0.181, 0.093), 0.5 * smoothstep(0.05, 0.35, ragged)), smoothstep(0.0, 0.3, field));
        float grey = Brightness(c);
        if (!desert) c = mix(vec3(grey), c, 0.58) * mix(vec3(1.16, 1.22, 1.12), vec3(1.44, 1.34, 1.02), smoothstep(-0.2, 0.25, cloud.x));
        c *= 1.0 + cloud.z * 0.30 + mid.z * 0.16 + dabs.x * 0.26 + dabs.y * 0.12 + blades.x * 0.30 + blades.y * 0.22;
        c = mix(c, c * vec3(1.32, 1.05, 0.72), _Season.z * 0.55);
        c = mix(c, vec3(Brightness(c)) * vec3(1.16, 1.04, 0.84), _Season.w * 0.5);
    }
#ifdef SNOWLAND
    Washes w = Washes(cloud, mid, fine, dabs, blades, ragged);
    vec3 lie = n, snow = Drifts(p, n, w);
    c = Gravel(snow, at, max(-vAux, 0.0), c.r, w);
#endif
    float shine = 0.0, open = clamp(vColour.a, 0.0, 1.0);
    float wetLine = smoothstep(0.13, 0.03, p.y + ragged * 0.05);

    // Sand, wet near the water
    float sand = Border(vUv.x, 0.5, 0.10, ragged);
    vec3 sandy = mix(_GroundPal[0].rgb, _GroundPal[1].rgb, wetLine) * (1.0 + fine.y * 0.12 + mid.x * 0.14 + cloud.x * 0.12);
    sandy *= 1.0 - 0.25 * smoothstep(0.22, 0.38, fine.w);
#ifdef SNOWLAND
    // As each triangle lies, for at the top of a bank level ground is lit as if it leaned. No two sides weigh the same, or it would waver.
    sandy = Shingle(snow, Flat(p, face * vec3(1, 1.03, 0.97)), wetLine, w);
#endif
    c = mix(c, sandy, sand);
    shine = sand * wetLine * 0.35;

    // Trodden path with small stones. The wasteland's own grounds lie over it, and over yards.
    float path = Border(max(vAux.x, 0.0), 0.74, 0.09, ragged * 0.5);
#ifdef SNOWLAND
    path *= smoothstep(0.55, 0.75, lie.y);
#endif
    if (path > 0.0 && !desert)
    {
        vec2 stone = Cobbles(p.xz * 26.0 + mid.xz * 1.6);
        float near = 1.0 - smoothstep(0.25, 0.9, 26.0 * max(fwidth(p.x), fwidth(p.z)));
        vec3 trodden = _GroundPal[4].rgb * (1.0 + mid.x * 0.24 + fine.y * 0.10);
        // Feet have pressed them into the earth, and only the largest still show.
        float bare = smoothstep(0.30, 0.42, stone.x + 0.5 * fine.x + 0.6 * mid.z - 0.12 * stone.y);
        trodden *= 1.0 + near * (bare * (0.10 + 0.35 * stone.y) - 0.16 * smoothstep(0.16, 0.30, stone.x + 0.5 * fine.x + 0.6 * mid.z) * (1.0 - bare));
#ifdef SNOWLAND
        trodden = Trodden(p.xz, w);
#endif
        c = mix(c, trodden, path);
    }

    // Yard: beaten earth and worn slabs
    float yard = Border(max(vAux.y, 0.0), 0.6, 0.10, ragged * 0.4);
    if (yard > 0.0 && !desert)
    {
        vec2 slab = p.xz / vec2(0.26, 0.17);
        float near = 1.0 - smoothstep(0.3, 1.0, fwidth(slab.x) + fwidth(slab.y));
        slab.x += 0.5 * mod(floor(slab.y), 2.0);
        vec2 edge = 0.5 - abs(fract(slab) - 0.5);
        float own = Chance(floor(slab)) - 0.5;
        float joint = 1.0 - smoothstep(0.0, 0.045, min(edge.x, edge.y * 0.66) + fine.y * 0.02);
        vec3 laid = _GroundPal[5].rgb * (1.0 + mid.x * 0.20 + fine.y * 0.10) * mix(1.0, (1.0 + own * 0.16) * (1.0 - 0.34 * joint), near);
#ifdef SNOWLAND
        // Between houses feet press the snow down; nobody has laid slabs there.
        laid = Trodden(p.xz, w);
#endif
        c = mix(c, laid, yard);
    }

    // Where built ground ends steeply it is faced with rough stones, dark as the joints of the quay that mostly hides them.
    float facet = abs(face.y), steep = smoothstep(0.62, 0.40, facet), pixel = length(fwidth(p));
    float quay = smoothstep(0.02, 0.2, max(vAux.x, vAux.y));
    if (!desert && !snowland && steep * quay > 0.0)
    {
        // Along the face, be it straight or across a corner
        vec2 along = abs(face.x) > 2.0 * abs(face.z) ? vec2(0, 1) : abs(face.z) > 2.0 * abs(face.x) ? vec2(1, 0) : vec2(0.71, face.x * face.z > 0.0 ? -0.71 : 0.71);
        vec2 course = vec2(dot(p.xz, along), p.y) / vec2(0.27, 0.105);
        course.x += 0.5 * mod(floor(course.y), 2.0) + 0.3 * Chance(vec2(floor(course.y), 3.0));
        vec2 rim = (0.5 - abs(fract(course) - 0.5)) * vec2(0.27, 0.105);
        float joint = smoothstep(0.002, 0.008 + pixel, min(rim.x, rim.y) + 0.006 * fine.x), each = Chance(floor(course));
        c = mix(c, vec3(0.250, 0.255, 0.240) * mix(0.36, 0.75 + 0.5 * each, joint) * (1.0 + fine.x * 0.5 + mid.x * 0.3), steep * quay);
    }

    // A wall of rock goes down to its foot, where the vertices already count as meadow, or into the sea.
    float shore = (1.0 - quay) * smoothstep(0.78, 0.62, n.y + ragged * 0.2);
    if (shore > 0.0)
    {
        // Banks of earth and sand are as steep here and there, but never as high.
        vec2 down = 0.25 * n.xz / max(length(n.xz), 0.001);
        shore *= smoothstep(0.84, 0.96, GroundHeight(p.xz - 0.8 * down) - GroundHeight(p.xz + down));
    }
    // Its border follows the slope as it is lit: whole triangles of rock would show how the ground is made.
    float crag = smoothstep(0.78, 0.50, n.y + ragged * 0.35) * smoothstep(0.97, 0.80, facet);
    float wall = snowland ? 0.0 : step(-0.001, vUv.y) * mix(shore, crag, smoothstep(0.3, 0.5, p.y));
    float stony = max(vUv.y, wall), torn = 0.0;
    // Where green ledges end the brush was nearly dry.
    if (stony > 0.02 && stony < 0.98) torn = dot(Brush(p.xz * 1.7 + p.y * vec2(0.7, 0.4)).xy, vec2(0.7, 0.4));
    float rock = Border(stony, 0.45, 0.12, ragged * 0.8 + torn);
    // Which of its two sides a slope shows, both at its corners
    vec2 side = n.xz * n.xz;
    side *= side * side * side;
    side = (side + 1e-5) / (side.x + side.y + 2e-5);
#ifdef SNOWLAND
    rock = BareRock(p, lie, side, w) * (1.0 - smoothstep(0.1, 0.4, -min(vUv.y, min(vAux.x, vAux.y)))) * (1.0 - max(path, yard)) * smoothstep(0.25, 0.6, p.y + ragged * 0.2);
#endif
    if (rock > 0.0)
    {
        // Painted from two sides, which go over into each other at the corners: broad washes, hewn blocks, and the cuts of a
        // dry brush
        vec4 wash = Brush(p.zy * vec2(0.11, 0.07)) * side.x + Brush(p.xy * vec2(0.11, 0.07) + 0.4) * side.y;
        vec3 middle = max(textureLod(_MountainRock, vec2(0.5), 16.0).rgb, 0.001);
        vec3 beds = RockFace(p, side, 0.16) / middle, cuts = RockFace(p, side, 0.57) / middle;
        float band = Brush(vec2(p.y * 0.21 + cloud.x * 0.3, dot(p.xz, vec2(0.013, 0.017)))).x;
        vec3 cliff = mix(_GroundPal[7].rgb, _GroundPal[6].rgb, clamp(3.0 * open - 1.5 + band * 0.7 + wash.x * 0.7, 0.0, 1.0));
        cliff *= beds * mix(vec3(1), cuts, 0.75);
        // Ink gathers in the clefts, but by moonlight they are dark enough.
        cliff *= clamp(2.2 * open - 0.45, 0.35 + 0.4 * _NightGlow, 1.45);
        // Moss and grass hold on where it is less steep.
        if (!snowland && !desert) cliff = mix(cliff, c * 0.9, smoothstep(0.55, 0.85, n.y + mid.x * 0.5) * 0.7);
        // The sea keeps its foot dark, and weed grows as high as it splashes.
        if (!snowland && !desert) cliff *= mix(vec3(0.46, 0.52, 0.42), vec3(1), smoothstep(0.02, 0.20, p.y + ragged * 0.18));
#ifdef SNOWLAND
        cliff = WarmRock(cliff, lie, open);
#endif
        c = mix(c, cliff, rock);
        n = normalize(n + vec3(wash.x, beds.g - cuts.g, wash.z) * rock * 0.35);
    }
#ifdef WASTELAND
    if (_WlGroundOn > 0.0 && p.y > 0.0)
    {
        // Four grounds by weight, each with its own relief, laid twice so that no pattern repeats. Towards the plain beyond
        // the map they go over into its sand.
        vec4 share = texture(_WlGroundMap, (p.xz + 48.0 + 0.5 * mid.xz) / 96.0);
        vec2 past = PastArea(p.xz), other = mat2(0.36, 0.21, -0.21, 0.36) * p.xz;
        float there = clamp(2.0 * dot(share, vec4(1)), 0.0, 1.0) * (1.0 - rock) * smoothstep(0.0, 4.0, -max(past.x, past.y));
        share = share * share / max(dot(share, share), 0.001);
        float twice = smoothstep(-0.12, 0.12, cloud.z + 0.3 * mid.x);
        vec3 earth = vec3(0), relief = vec3(0);
        // Software drivers run through every branch, but leave a loop early.
        float left = 1.0;
        for (int i = 0; i < 4 && left > 0.02; i++)
        {
            left -= share[i];
            earth += share[i] * mix(texture(_WlGround, vec3(p.xz * 0.31, i)).rgb, texture(_WlGround, vec3(other, i)).rgb, twice);
            relief += share[i] * (texture(_WlGroundN, vec3(p.xz * 0.31, i)).xyz * 2.0 - 1.0);
        }
        c = mix(c, earth * (1.0 + 0.34 * cloud.x + 0.16 * mid.x), there);
        n = normalize(n + vec3(relief.x, 0, relief.y) * (0.5 * there));
    }
    // Soot lies around the town.
    if (_WlTown.z > 0.0) c *= 1.0 - 0.18 * smoothstep(_WlTown.z, _WlTown.z * 0.5, distance(p.xz, _WlTown.xy) + 4.0 * mid.x);
#endif
#ifdef SNOWLAND
    if (vUv.y < 0.0)
    {
        float ice;
        c = Glacier(c, snow, p, at, -vUv.y, w, ice);
        shine = max(shine, 0.4 * ice);
    }
#endif

    // The bed under the water
    if (p.y < 0.0)
    {
        float deep = Depth(p.xz, -p.y) + ragged * 0.12;
        vec3 bed = mix(_GroundPal[2].rgb, _GroundPal[3].rgb, smoothstep(0.04, 0.75, deep));
        bed = mix(_GroundPal[1].rgb, bed, smoothstep(0.0, 0.12, deep));
        c = mix(c, bed * (1.0 + mid.x * 0.4 + fine.x * 0.25), smoothstep(0.0, 0.05, -p.y));
        // Sun drawn together by the ripples above
        vec2 drift = _Time.y * vec2(0.012, 0.009);
        float net = min(abs(Brush(p.xz * 0.42 + drift).z), abs(Brush(p.xz * 0.37 - drift.yx + 0.5).x));
        c *= 1.0 + 0.55 * smoothstep(0.07, 0.0, net) * smoothstep(0.55, 0.08, -p.y) * smoothstep(0.0, 0.05, -p.y);
        shine = 0.0;
    }

    // By moonlight rock would be black in its clefts.
    Surface s = Surface(c, n, mix(open, 1.0, 0.5 * rock * _NightGlow), shine, vec3(0));
    if (field > 0.3) Paddy(s, p, smoothstep(0.3, 0.6, field));
    if (p.y > 0.0) Weather(s, p, mid, max(path, yard));
    // Grass and earth drink what falls on them.
    s.shine *= mix(0.3, 1.0, max(path, yard));
    if (_Alpenglow > 0.0) s.colour *= mix(vec3(1), vec3(1.75, 0.98, 0.84), _Alpenglow * smoothstep(1.5, 5.0, p.y) * max(dot(n, _SunTowards.xyz), 0.0));
#ifndef SNOWLAND
    vec3 lit = Lit(s, p, 0.1);
#else
    float sun;
    vec3 lit = Lit(s, p, 0.1, sun);
    lit += _SunColour.rgb * (Sparkle(p, normalize(_Eye.xyz - p)) * sun * smoothstep(0.5, 0.7, Brightness(s.colour)));
    // The plateau has no edge: it goes over into the mist below the clouds around it. Peaks stand out of both, up to where the land ends.
    vec2 area = PastArea(p.xz);
    float past = mix(PastRim(p.xz), max(area.x, area.y) + 3.0, smoothstep(1.0, 2.2, p.y)), mist = smoothstep(0.3, 2.8, past);
    if (mist > 0.0) lit = mix(lit, HighMist * LightOn(p, vec3(0, 1, 0), 1.0, 0.0, sun), mist);
#endif
    lit = Air(lit, p);
#ifdef SNOWLAND
    lit = mix(lit, _Air.rgb, smoothstep(-3.0, 3.0, past) * MistIsSky(normalize(_Eye.xyz - p).y));
#endif
    colour = vec4(lit, 1);
}
#endif
