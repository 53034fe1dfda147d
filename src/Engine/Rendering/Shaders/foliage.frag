#include "blocks.glsl"
#include "cut.glsl"
#include "coverage.glsl"
layout(binding = 0) uniform sampler2D _MainTex;

// Long leaf cards are sprigs: slim leaves down both sides of hanging twigs, or a few longer ones on a single twig.
// Gives how many pixels inside a leaf this is, and where along the leaf.
bool Sprig(out float inside, out float along)
{
    vec3 ax = dFdx(vWorld), ay = dFdy(vWorld);
    vec2 bx = dFdx(vUv), by = dFdy(vUv);
    float turned = max(abs(bx.x * by.y - by.x * bx.y), 1e-12);
    vec2 size = vec2(length(ax * by.y - ay * bx.y), length(ay * bx.x - ax * by.x)) / turned;
    inside = -9.0;
    along = 0.0;
    if (size.y < 1.7 * size.x) return false;

    float twigs = clamp(round(size.x / 0.075), 1.0, 3.0);
    if (size.y * twigs < 6.0 * size.x) twigs = 1.0;
    bool single = twigs == 1.0;
    float high = size.y / size.x * twigs, pixel = length(fwidth(vUv) * vec2(twigs, high)) * 0.7;
    float column = vUv.x * twigs, n = floor(column), own = fract(n * 0.618 + dot(vColour.rgb, vec3(913.0, 577.0, 311.0)));
    // Twigs begin and end at different heights and wave a little.
    float hang = single ? 0.0 : 1.0, y = vUv.y * high - hang * 0.45 * high * own * own;
    float x = column - n - 0.5 + hang * 0.2 * sin(y * 0.7 + own * 40.0);
    float top = high * (1.0 - hang * 0.3 * fract(own * 13.0));
    vec2 way = single ? vec2(0.35, 0.937) : vec2(0.29, 0.957);
    float apart = single ? 0.85 : 0.62, start = own + (x > 0.0 ? 0.5 * apart : 0.0);
    float leaf = round((y + abs(x) * way.y / way.x - start) / apart), foot = leaf * apart + start, down = foot - y;
    // The last leaves are short, so that none is cut off.
    float reach = min(0.75 + 0.5 * fract(leaf * 0.37 + own * 7.0 + (x > 0.0 ? 0.5 : 0.0)), foot / way.y);
    x = abs(x);
    if (y < 0.0 || y > top) return true;
    inside = 0.02 - x;
    if (reach > 0.05 && foot < top)
    {
        along = (x * way.x + down * way.y) / reach;
        if (along == clamp(along, 0.0, 1.0))
            inside = max(inside, 0.46 * reach * along * (1.0 - along) * (1.5 - along) - abs(x * way.y - down * way.x));
    }
    inside /= pixel;
    return true;
}

#ifdef PASS_SHADOW
void main()
{
    Cut();
    float inside, along;
#ifndef SHELL
    if (vExtra.x == 0.0 && Sprig(inside, along)) { if (inside < -0.5) discard; }
    else
#endif
    if (texture(_MainTex, vUv).a < _Cutoff) discard;
}
#else
#include "light.glsl"
#include "surface.glsl"
#include "patterns.glsl"

out vec4 colour;

vec3 InSeason(vec3 c, vec3 at)
{
    float tree = Brush(at.xz * 0.043).x * 1.3 + 0.5;
    float green;
    c = QuietGreen(c, green);
    c = mix(c, c * vec3(1.05, 1.10, 0.92), _Season.x * green);
    c = mix(c, mix(c * vec3(1.75, 1.05, 0.55), c * vec3(2.1, 0.72, 0.42), smoothstep(0.55, 0.7, tree)), _Season.z * green * smoothstep(0.35, 0.6, tree) * 0.8);
    return mix(c, mix(vec3(Brightness(c)), c, 0.6) * vec3(1.02, 0.96, 0.92), _Season.w * green);
}

void main()
{
    Cut();
    vec4 leaf = texture(_MainTex, vUv);
    float covered, deep;
    vec3 paint, n = normalize(vNormal);
#ifdef SHELL
    // vAux: trunk or leaves, palette. vExtra: the middle of the crown.
    int p = 3 * int(vAux.y + 0.5);
    vec3 out_ = normalize(vWorld - vExtra + vec3(0, 0.02, 0));
    bool trunk = vAux.x > 0.5;
    // A card seen from its edge would be a stroke in the air.
    vec3 face = normalize(cross(dFdx(vWorld), dFdy(vWorld)));
    float open_ = smoothstep(0.10, 0.34, abs(dot(face, normalize(_Eye.xyz - vWorld))));
    covered = trunk ? 1.0 : Covered(leaf.a * open_, _Cutoff);
    deep = smoothstep(-0.9, 0.7, out_.y);
    paint = mix(_ShellPalette[p].rgb, _ShellPalette[p + 1].rgb, deep);
    paint = mix(paint, _ShellPalette[p + 2].rgb, smoothstep(0.12, 0.3, Brush(vWorld.xz * 0.5 + vWorld.y * 0.3).x) * 0.5);
    if (trunk)
    {
        vec4 ridge = Brush(vec2((vWorld.x + vWorld.z) * 2.4, vWorld.y * 0.42));
        paint = vec3(0.150, 0.105, 0.075) * (1.0 + 0.7 * (ridge.z * 0.9 + ridge.x * 0.6));
        leaf.r = 0.6333;
    }
    deep = trunk ? 1.0 : 0.45 + 0.55 * deep;
    n = trunk ? n : normalize(n + out_);
    vec3 stem = vExtra;
#else
    paint = vColour.rgb;
    vec3 stem = vWorld;
    deep = vColour.a > 0.9997 ? 1.0 : clamp(vColour.a / 0.5, 0.0, 1.0);
    float inside, along;
    if (vExtra.x == 0.0 && Sprig(inside, along))
    {
        covered = Filled(inside);
        leaf.r = 0.45 + 0.35 * clamp(along, 0.0, 1.0);
        deep = 1.0 - 0.45 * vUv.y;
    }
    else covered = Covered(leaf.a, _Cutoff);
#endif
#ifdef PASS_COLOUR
    // Crowns right before an eye that looks down give way to what it looks at.
    float away = distance(vWorld, _Eye.xyz), gone = 0.32 * _FarHaze.x * smoothstep(1.2, 3.0, _Eye.y);
    float thin = smoothstep(gone * 0.85, gone, away);
    if (_SeeFocus.w > 0.0)
    {
        // So does all that hangs between the eye and a building site.
        vec3 way = _SeeFocus.xyz - _Eye.xyz, to = vWorld - _Eye.xyz;
        float along = dot(to, way) / dot(way, way);
        if (along < 1.0) thin = min(thin, smoothstep(0.5 * _SeeFocus.w, _SeeFocus.w, distance(to, way * along)) + 0.12);
    }
    if (thin < 1.0 && thin <= Dither(gl_FragCoord.xy)) discard;
#endif
    vec4 cloud = Brush(vWorld.xz * 0.09 + 0.4);
#ifdef WASTELAND
    // Little is green, and crowns have gaps.
    if (_ApocFoliageThin > 0.0 && Brush(vWorld.xz * 0.9 + vWorld.y * 0.7).x + 0.5 < 0.62 * _ApocFoliageThin) discard;
    paint = mix(paint, Brightness(paint) * vec3(1.75, 1.20, 0.62), _ApocFoliageDry);
#endif
    Surface s = Surface(InSeason(paint, stem) * mix(0.62, 1.22, leaf.r) * (1.0 + cloud.x * 0.22), n, deep, 0.0, vec3(0));
    Weather(s, vWorld, cloud);
    s.shine *= 0.3;
    // A card turns to the sun as to the eye and would cut itself in two: only what stands before it throws shadow on it,
    // and not on all leaves of a card alike.
#ifdef SHELL
    float before = 0.08;
#else
    float before = max(0.6 * vExtra.x, 0.04);
#endif
    vec3 at = vWorld + _SunTowards.xyz * (before * (1.0 + 2.2 * (leaf.r - 0.75)));
    float sun;
    vec3 lit = Lit(s, at, 0.45, sun);
    // Against the sun a thin leaf is yellow light.
    float against = pow(max(dot(normalize(vWorld - _Eye.xyz), _SunTowards.xyz), 0.0), 3.0);
    lit += s.colour * vec3(1.25, 1.15, 0.5) * _SunColour.rgb * (against * 0.5 * deep * sun);
    colour = vec4(Air(lit, vWorld), covered);
}
#endif
