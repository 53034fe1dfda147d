// The inside of an opened house: vAux.x is the kind of surface, vAux.y the piece of furniture it belongs to.
#include "blocks.glsl"
#include "cut.glsl"
#include "coverage.glsl"
layout(binding = 0) uniform sampler2D _MainTex;

const int WoodX = 1, WoodY = 2, WoodZ = 3, Plaster = 4, Tiles = 5, Bricks = 6, Picture = 7, LatticeSquares = 8, Flame = 9,
    LatticeIce = 10, LatticeBars = 11, TwoSided = 12, Silk = 13, Void = 14, Paper = 15;

vec2 Scattered(vec2 cell) { return 0.12 + 0.76 * fract(sin(vec2(dot(cell, vec2(127.1, 311.7)), dot(cell, vec2(269.5, 183.3)))) * 43758.547); }

// How far a point lies from the next crack in a sheet of ice: straight lines, no two of them parallel.
float ToCrack(vec2 at)
{
    vec2 home = floor(at), own = vec2(0);
    float nearest = 9.0, crack = 9.0;
    for (int i = 0; i < 9; i++)
    {
        vec2 cell = home + vec2(i % 3 - 1, i / 3 - 1), way = cell + Scattered(cell) - at;
        float d = dot(way, way);
        if (d < nearest) { nearest = d; own = way; }
    }
    for (int i = 0; i < 25; i++)
    {
        vec2 cell = home + vec2(i % 5 - 2, i / 5 - 2), way = cell + Scattered(cell) - at, across = way - own;
        if (dot(across, across) > 1e-5) crack = min(crack, dot(0.5 * (own + way), normalize(across)));
    }
    return crack;
}

// Above 0 where a lattice has wood; the panel's coordinates run in the size of the world.
float Lattice(int kind, vec2 cell)
{
    if (kind == LatticeBars) return abs(fract(cell.x) - 0.5) - 0.34;
    if (kind == LatticeIce) return 0.095 - ToCrack(cell * 0.85);
    vec2 bar = abs(fract(cell) - 0.5);
    return max(bar.x, bar.y) - 0.39;
}

// From afar its bars would shimmer: there it is an even veil.
float LatticeCover(int kind, vec2 at)
{
    vec2 cell = at * (kind == LatticeBars ? 62.0 : 78.0);
    float fine = smoothstep(0.30, 0.55, max(fwidth(cell.x), fwidth(cell.y))), veil = kind == LatticeBars ? 0.34 : 0.42;
    float wood = Lattice(kind, cell), sharp = clamp(wood / max(fwidth(wood), 0.0001) + 0.5, 0.0, 1.0), covered = mix(sharp, veil, fine);
    if (covered < (gl_NumSamples > 1 ? 0.05 : mix(0.5, Dither(gl_FragCoord.xy), fine))) discard;
    return covered;
}

#ifdef PASS_SHADOW
void main() { discard; }
#else
#include "light.glsl"
#include "surface.glsl"
#include "rooms.glsl"

out vec4 colour;

void main()
{
    int kind = int(vAux.x + 0.5);
    bool lattice = kind == LatticeSquares || kind == LatticeIce || kind == LatticeBars;
    bool thin = lattice || kind == TwoSided || kind == Silk || kind == Paper || kind == Picture;
    vec3 p = (_CutW2L * vec4(vWorld, 1)).xyz;
    // Furniture stays whole before the wall that is cut low.
    if (_CutBox.w > 0.0 && (vAux.y > 0.5 ? p.y > _CutBox.y : Lifted(p))) discard;
    if (!gl_FrontFacing && !thin)
    {
        if (_CutBox.w == 0.0) discard;
        colour = vec4(Section(), 1);
        return;
    }
    if (kind == Void)
    {
        colour = vec4(vColour.rgb, 1);
        return;
    }

    mat3 turn = mat3(_CutW2L);
    vec3 n = normalize(turn * vNormal), sun = normalize(turn * _SunTowards.xyz), paint = vColour.rgb;
    if (!gl_FrontFacing) n = -n;
    // Metals and glazes say in alpha how they shine; wood is waxed, all of it alike.
    float shine = clamp((1.0 - clamp(vColour.a, 0.0, 1.0)) * 1.4, 0.0, 0.8), covered = 1.0;
    vec2 flat_ = Flat(p, n);
    vec4 cloud = Brush(flat_ * 0.45), fine = Brush(flat_ * 2.6);
    if (kind >= WoodX && kind <= WoodZ)
    {
        vec3 a = kind == WoodX ? p.xyz : kind == WoodY ? p.yzx : p.zxy;
        // The boards of a roof rise along their grain: only their width lies across it.
        vec3 facing = abs(kind == WoodX ? n.xyz : kind == WoodY ? n.yzx : n.zxy);
        bool slopes = vAux.y < 0.5 && facing.x > 0.1 && facing.x < 0.95;
        float across = !slopes ? a.y + a.z : facing.y > facing.z ? a.z : a.y;
        vec4 fibre = Brush(vec2(a.x * 0.7, across * 6.0)), board = Brush(vec2(a.x * 0.12, across * 1.3));
        paint *= 1.0 + fibre.z * 0.42 + board.x * 0.30;
        shine = 0.10;
    }
    else if (kind == Plaster)
    {
        paint *= 1.0 + cloud.x * 0.10 + fine.y * 0.05;
        float soot = _InSoot.w > 0.0 ? smoothstep(1.5, 0.4, distance(p, _InSoot.xyz) / _InSoot.w) : 0.0;
        paint *= 1.0 - 0.8 * soot * (1.0 + 0.35 * cloud.x);
    }
    else if (kind == Tiles || kind == Bricks)
    {
        vec2 size = kind == Tiles ? vec2(0.085) : vec2(0.075, 0.026), at = flat_ / size;
        at.x += kind == Bricks ? 0.5 * mod(floor(at.y), 2.0) : 0.0;
        vec2 edge = (0.5 - abs(fract(at) - 0.5)) * size;
        float own = Chance(floor(at)) - 0.5;
        paint *= (1.0 + own * 0.16 + fine.x * 0.16) * (1.0 - 0.4 * smoothstep(0.0032, 0.0012, min(edge.x, edge.y)));
    }
    else if (kind == Picture)
    {
        vec4 shown = texture(_MainTex, vUv);
        covered = Covered(shown.a, 0.4);
        paint *= shown.rgb;
    }
    else if (lattice)
    {
        covered = LatticeCover(kind, vUv == vec2(0) ? flat_ : vUv);
        shine = 0.0;
    }
    else paint *= 1.0 + cloud.x * 0.06 + fine.y * 0.03;

    int room = RoomAt(p + n * 0.01);
    float open = Furnished(p, n, room, int(vAux.y + 0.5));
    vec3 light = (Daylight(p, n, room, sun) + Lamplight(p, n, room)) * _InLight.x;
    // When all lamps are out, the eye gets used to the night.
    light += vec3(0.08, 0.11, 0.17) * max(1.0 - 6.0 * Brightness(light), 0.0);
    // However bright the day, white walls keep their texture.
    float strong = Brightness(light);
    light *= min(strong, 0.55 + 0.55 * (1.0 - exp(min(0.55 - strong, 0.0) / 0.55))) / strong;
    // Thin stuff lets light through from behind.
    if (kind == Silk || kind == Paper) light += (Daylight(p, -n, room, sun) + Lamplight(p, -n, room)) * 0.6;
    // What shines mirrors the bright upper half of the room, metals in their own colour and with little else.
    float deep = shine * (1.0 - smoothstep(0.25, 0.6, min(paint.r, min(paint.g, paint.b)))), high = max(paint.r, max(paint.g, paint.b));
    vec3 c = paint * light * (open * (1.0 - 0.5 * deep));
    vec3 back = reflect(normalize(vWorld - _Eye.xyz), normalize(vNormal)), mirrored = mix(vec3(1), paint / max(high, 0.01), deep);
    c += mirrored * light * (shine * open * (pow(clamp(0.5 + 0.5 * back.y, 0.0, 1.0), 6.0) * 0.35 + deep * high * 0.25 * smoothstep(-0.6, 0.3, back.y + fine.x * 0.5)));
    if (kind == Flame) c = vColour.rgb * (2.2 + 0.4 * sin(_InLight.w * 11.0 + p.x * 90.0));
    colour = vec4(c, covered);
}
#endif
