#include "blocks.glsl"
#include "cut.glsl"
#ifdef PASS_SHADOW
void main() { Cut(); }
#else
#include "light.glsl"
#include "surface.glsl"
#include "patterns.glsl"

out vec4 colour;

#if defined(PALETTE) || defined(CREATURE)
// What is printed on a piece of clothing or woven into it. The place is that on the cloth, across and along it, for a
// person 1.7 high. Patterns are gone before they would shimmer.
vec3 Cloth(vec3 dye, int pattern, vec2 at, float seen)
{
    if (pattern == 0) return dye;
    if (pattern == 1)
    {
        // White blossoms on indigo, each row between those of the next
        vec2 grid = at * 19.0;
        vec2 q = fract(grid + vec2(0.5 * mod(floor(grid.y), 2.0), 0)) - 0.5;
        float petals = 0.26 + 0.07 * cos(5.0 * atan(q.y, q.x)), near = 1.0 - smoothstep(0.012, 0.035, seen);
        float flower = smoothstep(petals + 0.05, petals - 0.05, length(q)) * smoothstep(0.05, 0.10, length(q));
        return mix(dye, vec3(0.80, 0.79, 0.72), mix(0.10, flower * 0.85, near));
    }
    if (pattern == 2)
    {
        float near = 1.0 - smoothstep(0.006, 0.016, seen), line = smoothstep(0.20, 0.12, abs(fract(at.x * 50.0) - 0.5));
        return dye * mix(0.90, 1.0 - 0.42 * line, near);
    }
    if (pattern == 3)
    {
        // Over one strand and under the next, around the thing
        float near = 1.0 - smoothstep(0.006, 0.018, seen), row = at.y * 42.0;
        float strand = fract(at.x * 70.0 + 0.5 * mod(floor(row), 2.0)) - 0.5;
        return dye * mix(0.90, 1.06 - 0.9 * strand * strand - 0.42 * smoothstep(0.30, 0.48, abs(fract(row) - 0.5)), near);
    }
    if (pattern == 4)
    {
        float near = 1.0 - smoothstep(0.02, 0.05, seen), fold = fract(at.x * 27.0);
        return dye * mix(0.92, 0.74 + 0.34 * smoothstep(0.0, 0.75, fold) - 0.20 * smoothstep(0.85, 1.0, fold), near);
    }
    // From the looms of the highland
    float near = 1.0 - smoothstep(0.006, 0.02, seen);
    if (pattern == 6 || pattern == 7)
    {
        // Bands of madder, ochre, white and green, broad ones on aprons
        float band = at.y * (pattern == 6 ? 34.0 : 120.0), which = mod(floor(band), 5.0);
        vec3 wool = which < 1.0 ? vec3(0.30, 0.05, 0.04) : which < 2.0 ? dye : which < 3.0 ? vec3(0.46, 0.27, 0.07) : which < 4.0 ? dye : vec3(0.55, 0.50, 0.40);
        return mix(dye, wool, mix(0.25, 0.8, near) * smoothstep(0.5, 0.36, abs(fract(band) - 0.5)));
    }
    // Homespun, heavy cloth in broad breadths, and the fine wool of monks
    float thread = sin(at.y * (pattern == 5 ? 620.0 : 900.0)) * sin(at.x * 700.0), breadth = smoothstep(0.06, 0.02, abs(fract(at.x * 6.0) - 0.5));
    return dye * (1.0 + near * ((1.0 - smoothstep(0.001, 0.003, seen)) * 0.12 * thread - (pattern == 8 ? 0.28 : 0.0) * breadth));
}

// Things that were not cut from cloth have their patterns around their upright axis.
vec2 Around(vec3 at, int pattern)
{
    // Sleeves and trouser legs have room for fewer threads.
    float wide = length(at.xz), threads = wide < 0.08 ? 1.0 : 3.0;
    return vec2(atan(at.x, at.z) / 6.2831853 * threads * 0.316, pattern == 3 ? wide - at.y : at.y);
}

float Seen(vec3 at) { return max(length(dFdx(at)), length(dFdy(at))); }
#endif

#ifdef PALETTE
// On the map of patterns what is no cloth lies far to the left of it.
const float SkinUntil = -50.0, HairUntil = -150.0;

// One piece of what a person wears, or of the person
void Dress(inout Surface s, vec4 dye, vec3 skin, vec3 at)
{
    s.colour = dye.rgb;
    int pattern = max(int(dye.w + 0.5) - 1, 0);
    // Eyes that burn, by night
    if (pattern == 10) s.glow = _Emission.rgb;
    if (at.x < HairUntil)
    {
        // Combed from its edge to the crown
        vec4 strands = Brush(vec2((at.x + 200.0) * 6.0, at.y * 0.35));
        s.colour *= 1.0 + 0.9 * strands.z + 0.5 * strands.x;
        s.shine = 0.16 + 0.2 * strands.z;
    }
    else if (at.x < SkinUntil)
    {
        // Blood shines through cheeks and nose, the more the further their colour is from that of the skin, and through lips.
        float red = min(6.0 * distance(dye.rgb, skin), 1.0) * smoothstep(1.0, 0.2, at.x + 98.0);
        if (pattern == 9) s.colour = at.x > -99.0 ? mix(skin, dye.rgb, smoothstep(0.95, 0.25, at.x + 98.0)) : dye.rgb;
        else if (at.x > -96.5) s.colour = mix(dye.rgb, vec3(0.62, 0.14, 0.11), 0.55);
        else if (at.x > -99.0) s.colour = mix(skin, vec3(0.80, 0.27, 0.20), 0.55 * red);
    }
    else
    {
        // Dyed by hand, washed often, and woven with threads of their own thickness
        vec4 wash = Brush(at.xy * 0.55 + dye.xy), thread = Brush(at.xy * vec2(7.0, 5.0));
        s.colour = Cloth(s.colour, pattern == 9 ? 0 : pattern, at.xy, Seen(at)) * (1.0 + wash.x * 0.16 + wash.z * 0.05 + thread.y * 0.06);
        if (pattern == 9)
        {
            // Rags: bleached, with old brown stains, and worn through to the skin here and there
            vec4 old = Brush(at.xy * 0.8 + dye.yz * 7.0), fray = Brush(at.xy * 2.1);
            s.colour = mix(s.colour, vec3(Brightness(s.colour)) * vec3(1.12, 1.03, 0.88), 0.45 + 0.5 * wash.x);
            s.colour = mix(s.colour, vec3(0.070, 0.052, 0.036), 0.62 * smoothstep(-0.06, 0.34, old.z + 0.3 * fray.x));
            float hole = old.x + 0.16 * fray.z;
            s.colour *= 1.0 - 0.45 * smoothstep(0.05, 0.0, abs(hole - 0.31));
            s.colour = mix(s.colour, skin * 0.6, smoothstep(0.31, 0.33, hole));
        }
    }
}
#endif

#if defined(PALETTE) && defined(WASTELAND)
// By night the moon always stands behind whoever one looks at, or nobody would be seen in a dark street. From afar the edge
// is most of him.
vec3 MoonEdge(Surface s)
{
    vec3 way = _Eye.xyz - vWorld;
    float away = length(way), edge = 1.0 - abs(dot(s.normal, way)) / away, far = smoothstep(1.0, 9.0, away);
    vec3 moon = vec3(0.30, 0.36, 0.56) * (_WlBlood * (0.3 + 0.7 * max(s.normal.y, 0.0)));
    return moon * (0.3 + 2.8 * s.colour) * pow(edge, mix(3.0, 0.9, far));
}
#endif

void main()
{
    Cut();
#ifdef BUILT
    if (_CutBox.w > 0.0)
    {
        if (InSection(vWorld))
        {
            colour = vec4(Section(), 1);
            return;
        }
        if (!gl_FrontFacing) discard;
    }
#endif
    Draw draw = Draws[vDraw];
#if defined(WOOD) && defined(PASS_COLOUR)
    if (_Bark > 0.0 && BeyondTheEye(vWorld) <= Dither(gl_FragCoord.xy)) discard;
#endif
#if defined(PALETTE) && defined(PASS_COLOUR)
    // Who comes right up to the eye fades as a whole, sample by sample, before the near plane would cut him open.
    vec3 apart = _Eye.xyz - draw.model[3].xyz;
    float shown = apart.y > -0.05 && apart.y < 0.4 ? smoothstep(0.085, 0.115, length(apart.xz)) : 1.0;
    // Whoever wades through the murky ponds of the wasteland has no legs below.
    if (_DesertGrass > 0.0) shown *= smoothstep(-0.10, -0.015, vWorld.y);
    int samples = int(round(shown * float(gl_NumSamples)));
    if (samples == 0) discard;
    gl_SampleMask[0] = (1 << samples) - 1;
#endif
    // Exactly 1 says "not aged"; all else is how long the weather has been at it.
    float age = vColour.a > 0.9997 ? 0.1 : clamp(vColour.a, 0.0, 1.0);
    vec3 n = normalize(vNormal);
#ifdef CREATURE
    // Fins and wings are two faces at one place, of which only the one towards the eye counts.
    if (!gl_FrontFacing && dot(n, _Eye.xyz - vWorld) < 0.0) discard;
#endif
    Surface s = Surface(vColour.rgb * draw.colour.rgb, n, 1.0, 0.0, vec3(0));
#ifdef PALETTE
    // The dye of the piece that the vertex belongs to, and the number of its pattern
    uint palette = draw.extra.x + AT_Palette;
    Dress(s, Arrays[palette + uint(vUv.x + 0.5)], Arrays[palette].rgb, vExtra);
    // The models' meshes lie mirrored to their bones, so what counts as their front is the inside of sleeves and hems.
    if (gl_FrontFacing)
    {
        s.normal = -n;
        s.open = 0.55;
        s.colour *= 0.8;
    }
#endif
#ifdef CREATURE
    int pattern = int(vUv.x + 0.5);
    s.colour = Cloth(s.colour, pattern, Around(vExtra, pattern), Seen(vExtra));
    // Paper with a flame behind it
    float flame = abs(vColour.a - 0.15) < 0.02 ? _NightGlow : 0.0;
    s.glow = vColour.rgb * vec3(2.6, 2.1, 1.7) * (flame * (0.92 + 0.08 * sin(_Time.y * 9.0 + vWorld.x * 5.0)));
#endif
    s.colour = mix(s.colour, draw.recolour.rgb, draw.recolour.w);
#ifdef CREATURE
    if (vAux.y < -98.5) Coat(s, vWorld, vec2(vExtra.z + 4.4 * vExtra.x * vExtra.x, vExtra.y + 0.43 * abs(vExtra.x)), vAux.x < 0.5);
#endif

    vec2 flat_ = Flat(vWorld, n), uv = vUv == vec2(0) ? flat_ : vUv;
    vec4 cloud = Brush(flat_ * 0.13 + vWorld.yz * 0.031);
    float wrap = 0.0;
#if defined(PLASTER)
#ifdef SNOWLAND
    // Of all that is white only snow has a cold tone.
    if (vColour.b > 1.04 * vColour.r && vColour.r > 0.5) Settled(s, vWorld, cloud);
    else
#endif
    Plaster(s, vWorld, flat_, age, cloud);
#elif defined(TIMBER)
    Grain(s, uv, 0.62);
    s.colour *= 1.0 + cloud.x * 0.12;
    s.shine = 0.06;
#elif defined(PAINT)
    Grain(s, uv, 0.2);
    s.shine = 0.16 * (1.0 - age * 0.7);
#elif defined(STONE) || defined(PAVING)
    Stone(s, vWorld, flat_, cloud);
#ifdef PAVING
    Slabs(s, vWorld, vUv, vAux, vExtra.xy);
#endif
#ifdef SNOWLAND
    // Blown over slabs and stones, and worn off where people walk
    vec4 blown = Brush(vWorld.xz * 0.9);
    float snow = Brush(vWorld.xz * 0.14 + 0.3).x + 0.45 * blown.x + 0.4 * Brush(vWorld.xz * 2.1).x;
#ifdef PAVING
    if (vExtra.z > 0.0)
    {
        // It stays along the edges of slabs and fills the joints between them.
        vec2 rim = vAux - abs(vExtra.xy);
        snow += 0.38 * smoothstep(0.05, 0.0, min(rim.x, rim.y)) - 0.10;
        if (n.y < 0.5)
        {
            snow = 1.0;
            s.normal = n = vec3(0, 1, 0);
        }
    }
#else
    snow += 0.19;
    // Hewn from the rock behind it, with the same beds and cuts
    vec3 middle = max(textureLod(_MountainRock, vec2(0.5), 16.0).rgb, 0.001);
    s.colour *= mix(vec3(1), texture(_MountainRock, flat_ * 0.57).rgb * texture(_MountainRock, flat_ * 1.7).rgb / (middle * middle), 0.35);
#endif
    // Blue in its hollows, as it is on the ground
    vec3 white = mix(vec3(0.73, 0.74, 0.76), vec3(0.55, 0.62, 0.74), smoothstep(-0.20, 0.35, cloud.x + 0.9 * blown.z));
    s.colour = mix(s.colour, white, 0.85 * smoothstep(0.08, 0.34, snow) * smoothstep(0.7, 0.95, n.y));
#endif
#elif defined(WOOD)
    float green;
    if (vAux.y < -98.5) Coat(s, vWorld, vUv, vAux.x < 0.5);
    else if (vUv != vec2(0)) Grain(s, uv, mix(0.42, 0.75, _Bark));
    else if (vAux.y > -90.0) Bark(s, vWorld, mix(0.35, 0.7, _Bark));
    s.colour *= 1.0 + cloud.x * 0.14;
    s.colour = QuietGreen(s.colour, green);
#ifdef SNOWLAND
    // Needles and frost are shaded like the tufts around them. The white of cloth is warmer than frost.
    float frost = smoothstep(0.62, 0.72, min(s.colour.r, s.colour.b)) * smoothstep(1.04, 1.0, s.colour.r / s.colour.g);
    s.colour = mix(s.colour, vec3(0.42, 0.48, 0.56), frost) * (1.0 - 0.45 * green);
    // Snow lies on pale boughs and cairns, but not on flags, flowers and ropes.
    float grey = smoothstep(0.45, 0.20, 1.0 - min(s.colour.g, min(s.colour.r, s.colour.b)) / max(max(s.colour.r, s.colour.g), s.colour.b));
    // What ripples is water.
    if (abs(vAux.y + 96.0) < 0.5) s.shine = 0.7;
    else s.colour = mix(s.colour, vec3(0.72, 0.74, 0.78), grey * smoothstep(0.05, 0.10, s.colour.g) * smoothstep(0.78, 0.94, n.y + 0.5 * cloud.x));
#endif
#elif defined(ROOF) || defined(ROOF_FIELD)
    // Gilding and copper lie in the same meshes as the tiles.
    float metal = smoothstep(0.25, 0.5, (max(max(s.colour.r, s.colour.g), s.colour.b) - s.colour.b) / max(s.colour.r, 0.02)) * step(0.12, s.colour.r);
#ifdef SNOWLAND
    bool gilt = metal > 0.5 && s.colour.g > 0.23 * s.colour.r;  // else it is red paint
#else
    const bool gilt = false;
#endif
#ifdef ROOF_FIELD
    if (!gilt) Tiles(s, vWorld, age, cloud);
#endif
    if (gilt) Metal(s, vWorld, flat_);
    else Moss(s, vWorld, age * (1.0 - metal), cloud);
    s.shine = mix(0.22, 0.65, metal);
#elif defined(PALETTE)
    wrap = 0.45;
#ifdef WASTELAND
    if (_WlBlood > 0.0) s.glow += MoonEdge(s);
#endif
#else
    wrap = 0.25;
#endif
#ifdef PAVING
    Weather(s, vWorld, cloud, 1.0);
#elif defined(BUILT)
    Weather(s, vWorld, cloud);
#ifdef STONE
    // Fields drink what falls on them.
    if (vColour.a < 0.17) s.shine *= 0.3;
#endif
#endif
#if defined(PALETTE) && !defined(WASTELAND)
    float sun;
    vec3 lit = Lit(s, vWorld, wrap, sun);
    // Clothes and street throw light up into faces, or hats would make masks of them.
    if (vExtra.x > HairUntil && vExtra.x < SkinUntil) lit += s.colour * _Sunlit.rgb * (0.3 * (1.0 - sun) * (1.0 - _NightGlow));
    colour = vec4(Air(lit, vWorld), 1);
#else
    colour = vec4(Air(Lit(s, vWorld, wrap), vWorld), 1);
#endif
}
#endif
