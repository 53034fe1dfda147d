#include "blocks.glsl"
#include "cut.glsl"
#ifdef PASS_SHADOW
void main() { Cut(); }
#else
#include "light.glsl"
#include "surface.glsl"
#include "patterns.glsl"

out vec4 colour;

#ifdef PALETTE
// The dye of a piece of clothing and the pattern woven into it, on cloth of a person a quarter high.
vec3 Cloth(Draw draw)
{
    vec4 dye = Arrays[draw.extra.x + AT_Palette + uint(vExtra.x + 0.5)];
    int pattern = int(dye.w + 0.5) - 1;
    vec2 at = vExtra.yz;
    float near = 1.0 - smoothstep(0.002, 0.006, fwidth(at.x) + fwidth(at.y)), mark = 0.0;
    if (pattern == 1) mark = step(0.5, fract(at.x * 90.0)) * 0.22;
    else if (pattern == 2) mark = smoothstep(0.34, 0.22, length(fract(at * 55.0 + vec2(0.5 * mod(floor(at.y * 55.0), 2.0), 0)) - 0.5)) * 0.5;
    else if (pattern == 3) mark = (0.5 + 0.5 * sin(at.y * 900.0) * sin(at.x * 500.0)) * -0.3;
    else if (pattern >= 5) mark = smoothstep(0.25, 0.4, abs(fract(at.y * (14.0 + 4.0 * float(pattern))) - 0.5)) * (mod(float(pattern), 2.0) * 0.9 - 0.4);
    return dye.rgb * (1.0 + mark * near);
}
#endif

void main()
{
    Cut();
    Draw draw = Draws[vDraw];
    // Exactly 1 says "not aged"; all else is how long the weather has been at it.
    float age = vColour.a > 0.9997 ? 0.1 : clamp(vColour.a, 0.0, 1.0);
    vec3 n = normalize(vNormal);
    Surface s = Surface(vColour.rgb * draw.colour.rgb, n, 1.0, 0.0, vec3(0));
#ifdef PALETTE
    s.colour = Cloth(draw);
#endif
    s.colour = mix(s.colour, draw.recolour.rgb, draw.recolour.w);

    vec2 flat_ = Flat(vWorld, n), uv = vUv == vec2(0) ? flat_ : vUv;
    vec4 cloud = Brush(flat_ * 0.13 + vWorld.yz * 0.031);
    float wrap = 0.0;
#if defined(PLASTER)
    Plaster(s, vWorld, flat_, age, cloud);
#elif defined(TIMBER)
    Grain(s, uv, 0.62);
    s.colour *= 1.0 + cloud.x * 0.12;
    s.shine = 0.06;
#elif defined(PAINT)
    Grain(s, uv, 0.2);
    s.shine = 0.16 * (1.0 - age * 0.7);
#elif defined(STONE) || defined(PAVING)
    Stone(s, flat_, cloud);
#ifdef PAVING
    Slabs(s, vWorld, vUv, vAux, vExtra.xy);
#endif
#elif defined(WOOD)
    float green;
    if (vUv != vec2(0)) Grain(s, uv, mix(0.42, 0.75, _Bark));
    else if (vAux.y > -90.0) Bark(s, vWorld, mix(0.35, 0.7, _Bark));
    s.colour *= 1.0 + cloud.x * 0.14;
    s.colour = QuietGreen(s.colour, green);
#elif defined(ROOF) || defined(ROOF_FIELD)
    // Gilding and copper lie in the same meshes as the tiles.
    float metal = smoothstep(0.25, 0.5, (max(max(s.colour.r, s.colour.g), s.colour.b) - s.colour.b) / max(s.colour.r, 0.02)) * step(0.12, s.colour.r);
#ifdef ROOF_FIELD
    Tiles(s, vWorld, age, cloud);
#endif
    Moss(s, vWorld, age * (1.0 - metal), cloud);
    s.shine = mix(0.22, 0.65, metal);
#else
    wrap = 0.25;
#endif
#ifdef PAVING
    Weather(s, vWorld, cloud, 1.0);
#elif defined(BUILT)
    Weather(s, vWorld, cloud);
#endif
    colour = vec4(Air(Lit(s, vWorld, wrap), vWorld), 1);
}
#endif
