#include "blocks.glsl"
#include "cut.glsl"
#ifdef SLICES
layout(binding = 0) uniform sampler2DArray _MainTex;
vec4 Picture() { return texture(_MainTex, vec3(vUv, round(vAux.x))); }
#else
layout(binding = 0) uniform sampler2D _MainTex;
#ifdef FIGURE
layout(binding = 2) uniform sampler2D _BaseMap;
vec4 Picture() { return texture(_MainTex, vUv) * texture(_BaseMap, vUv); }
#else
vec4 Picture() { return texture(_MainTex, vUv); }
#endif
#endif
#include "coverage.glsl"

#ifdef ART
// A sprig is drawn on its card, beyond the end of the picture: every second number across is its middle, and it hangs down
// from 0. Gives how far inside a leaf this is, how light it is there, and a number for each leaf.
bool IsSprig() { return vUv.x > 1.0; }

vec3 Sprig()
{
    const vec2 Way = vec2(0.77, 0.64);
    const float Apart = 0.52, Length = 1.25, Last = 0.9;
    vec2 at = vec2(vUv.x - 2.0 * round(vUv.x * 0.5), -vUv.y);
    // The last leaf goes on where the twig ends, all others stand aside by turns.
    vec2 end = vec2(abs(at.x), 1.0 - at.y / Last);
    float start = Last + (at.x > 0.0 ? 0.5 * Apart : 0.0), leaf = max(round((at.y + abs(at.x) * Way.y / Way.x - start) / Apart), 0.0);
    vec2 from = vec2(abs(at.x), leaf * Apart + start - at.y);
    // Across the leaf from its rib, and along it
    vec2 side = vec2(from.x * Way.y - from.y * Way.x, dot(from, Way) / Length);
    vec2 l = side.y > 0.0 && side.y < 1.0 ? side : end;
    float inside = l.y < 0.0 ? 0.03 - end.x : 0.85 * l.y * (1.0 - l.y) * (1.4 - l.y) - abs(l.x);
    return vec3(inside, mix(0.72, 1.12, clamp(l.y, 0.0, 1.0)) * (l.x > 0.0 ? 1.08 : 0.9), leaf + 7.0 * step(0.0, at.x) + vUv.x - at.x);
}
#endif

#ifdef PASS_SHADOW
void main()
{
    Cut();
    if (_Cutoff > 0.0 && Picture().a < _Cutoff) discard;
#ifdef ART
#ifdef PASS_DEPTH
    // Where rust has eaten through and where leaves end, only the colours know.
    if (IsSprig() || Arrays[Draws[vDraw].extra.x + uint(AT_Holes)].x > 0.0) discard;
#else
    if (IsSprig() && Sprig().x < 0.0) discard;
#endif
#endif
}
#else
#include "light.glsl"
#include "surface.glsl"
#ifdef ART
#include "ageing.glsl"
#endif
#ifndef SLICES
layout(binding = 1) uniform sampler2D _BumpMap;

// The picture's own axes follow from how place and coordinates change between pixels.
vec3 Bumped(vec3 n)
{
    vec3 dx = dFdx(vWorld), dy = dFdy(vWorld);
    vec2 u = dFdx(vUv), v = dFdy(vUv);
    vec3 a = cross(dy, n), b = cross(n, dx);
    vec3 t = a * u.x + b * v.x, s = a * u.y + b * v.y;
    float size = inversesqrt(max(max(dot(t, t), dot(s, s)), 1e-12));
    vec3 m = texture(_BumpMap, vUv).xyz * 2.0 - 1.0;
    return normalize(t * size * m.x + s * size * m.y + n * m.z);
}
#endif

// In winter flowers are dry heads on brown stalks, and half of the leaves have turned.
vec3 Withered(vec3 c)
{
    float green, light = Brightness(c);
    QuietGreen(c, green);
    return mix(c, (0.03 + 0.32 * light) * vec3(1.28, 0.98, 0.62), _Season.w * mix(1.0, 0.62, green));
}

out vec4 colour;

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
    vec4 c = Picture();
    float covered = _Cutoff > 0.0 ? Covered(c.a, _Cutoff) : 1.0;
    vec3 n = normalize(vNormal);
    Surface s = Surface(c.rgb * draw.colour.rgb, n, 1.0, 0.08, vec3(0));
    if (_VertexTint > 0.0) s.colour *= vColour.rgb;
    s.colour = mix(s.colour, draw.recolour.rgb * (0.4 + 0.6 * Brightness(s.colour)), draw.recolour.w);
    s.colour = mix(s.colour, vec3(Brightness(s.colour)), _Muted);
    if (_Withers > 0.0) s.colour = Withered(s.colour);
#ifndef SLICES
    if (_HasBump > 0.0) s.normal = Bumped(n);
#endif
#ifdef FIGURE
    // Skin, cloth, hair, eyes, mouth
    float part = Arrays[draw.extra.x + uint(AT_Part)].x, seed = Arrays[draw.extra.x + uint(AT_Seed)].x, age = Arrays[draw.extra.x + uint(AT_Age)].x;
    vec4 stain = Brush(vUv * 1.3 + seed * 0.37);
    s.colour *= _BaseColor.rgb * Arrays[draw.extra.x + uint(AT_Col)].rgb * (1.0 + (part == 1.0 ? 0.35 : 0.12) * stain.x);
    s.colour *= 1.0 - 0.45 * max(age, 0.0) * smoothstep(-0.1, 0.3, stain.z);
    s.shine = part > 2.5 ? 0.7 : part == 2.0 ? 0.25 : 0.05;
#endif
#ifdef ART
    if (IsSprig())
    {
        vec3 leaf = Sprig();
        covered = Filled(leaf.x / max(length(fwidth(vUv)), 0.0001)) * step(Dither(gl_FragCoord.xy), BeyondTheEye(vWorld));
        s.colour *= leaf.y * (0.85 + 0.3 * Chance(leaf.zz));
    }
    Ruin(s, draw, vExtra, vColour.a, vAux.x);
#endif
    vec4 cloud = Brush(Flat(vWorld, n) * 0.13);
    s.colour *= 1.0 + cloud.x * 0.08;
    Weather(s, vWorld, cloud);
    // A flame shines yellow through red silk.
    s.glow = mix(s.colour, max(s.colour.r, s.colour.g) * vec3(0.60, 0.32, 0.03), 0.7) * (_Emissive * mix(0.1, 1.0, _NightGlow));
#ifdef FIGURE
    s.glow += _Emission.rgb;
#endif
    vec3 lit = Lit(s, vWorld, 0.1);
    colour = vec4(Air(lit, vWorld), covered);
}
#endif
