#include "blocks.glsl"
#include "cut.glsl"
#include "coverage.glsl"
layout(binding = 0) uniform sampler2D _MainTex;

// Bamboo has slim leaves that hang in fans from the nodes of a twig, as ink painters set them down. Measured in widths of
// the card from its upper end; how far inside a leaf this is, and where along it.
float Fans(vec2 at, float own, out float along)
{
    const float Apart = 0.30, Length = 0.46;
    float inside = 0.012 - abs(at.x), below = floor(at.y / Apart);
    along = 0.0;
    for (float n = max(below - 1.0, 0.0); n <= below; n++)
    {
        float chance = fract(n * 0.618 + own), side = fract(n * 0.5) > 0.2 ? 1.0 : -1.0;
        vec2 way = at - vec2(side * (0.03 + 0.12 * chance), n * Apart);
        // An angle without a sine: −1 to the left, 0 downwards, 1 to the right
        float round_ = abs(way.x) + way.y, angle = way.x / max(round_, 1e-4);
        float leaf = clamp(round(angle * 3.2 - chance), -2.0, 1.0), reach = Length * (0.7 + 0.3 * fract(leaf * 0.37 + chance * 7.0)), t = length(way) / reach;
        if (t > 1.0) continue;
        float here = 0.20 * reach * t * (1.0 - t) * (2.2 - t) - abs(angle - (leaf + chance) / 3.2) * round_ * round_ / max(length(way), 1e-4);
        if (here > inside) { inside = here; along = t; }
    }
    return inside;
}

// Long leaf cards are sprigs: slim leaves down both sides of hanging twigs, or a few longer ones on a single twig.
// Gives how many pixels inside a leaf this is, and where along the leaf.
bool Sprig(out float inside, out float along)
{
    // How wide and high the card is, in the world
    vec3 ax = dFdx(vWorld), ay = dFdy(vWorld);
    vec2 bx = dFdx(vUv), by = dFdy(vUv);
    vec2 size = vec2(length(ax * by.y - ay * bx.y), length(ay * bx.x - ax * by.x)) / max(abs(bx.x * by.y - by.x * bx.y), 1e-12);
    bool spray = vExtra.y != 0.0;
    inside = -9.0;
    along = 0.0;
    if (!spray && size.y < 1.7 * size.x) return false;

    float own = dot(vColour.rgb, vec3(913.0, 577.0, 311.0)), pixel;
    if (spray)
    {
        pixel = length(fwidth(vUv) * vec2(1.0, 1.9)) * 0.7;
        // Far ones have fewer and larger leaves, like strokes of a brush.
        float larger = clamp(pixel * 40.0, 1.0, 1.8);
        inside = Fans(vec2(vUv.x - 0.5, 1.9 * (1.0 - vUv.y)) / larger, fract(own), along) * larger;
    }
    else
    {
        float twigs = size.y < 2.5 * size.x ? 1.0 : 3.0, high = size.y / size.x * twigs;
        bool hangs = twigs == 3.0;
        pixel = length(fwidth(vUv) * vec2(twigs, high)) * 0.7;
        float column = vUv.x * twigs, n = floor(column);
        own = fract(n * 0.618 + own);
        // Twigs begin and end at different heights and wave a little.
        float y = vUv.y * high, top = high, x = column - n - 0.5;
        if (hangs)
        {
            y -= 0.45 * high * own * own;
            top *= 1.0 - 0.3 * fract(own * 13.0);
            x += 0.2 * sin(y * 0.7 + own * 40.0);
        }
        // Which way the leaves point, how far apart and how long they are
        vec2 way = hangs ? vec2(0.22, 0.975) : vec2(0.35, 0.937);
        float apart = hangs ? 0.8 : 0.85, reach = hangs ? 1.1 : 0.75;
        float start = own + (x > 0.0 ? 0.5 * apart : 0.0);
        float leaf = round((y + abs(x) * way.y / way.x - start) / apart), foot = leaf * apart + start, down = foot - y;
        // The last leaves are short, so that none is cut off.
        reach = min(reach + 0.4 * fract(leaf * 0.37 + own * 7.0 + (x > 0.0 ? 0.5 : 0.0)), foot / way.y);
        x = abs(x);
        if (y < 0.0 || y > top) return true;
        inside = 0.02 - x;
        if (reach > 0.05 && foot < top)
        {
            along = (x * way.x + down * way.y) / reach;
            if (along == clamp(along, 0.0, 1.0))
                inside = max(inside, 0.46 * reach * along * (1.0 - along) * (1.5 - along) - abs(x * way.y - down * way.x));
        }
    }
    inside /= pixel;
#ifndef PASS_SHADOW
    // A twig seen from its edge would be a stroke in the air.
    vec3 face = normalize(cross(dFdx(vWorld), dFdy(vWorld)));
    inside = min(inside, 8.0 * abs(dot(face, normalize(_Eye.xyz - vWorld))) - 2.0);
#endif
    return true;
}

// One look at the picture of leaves; where a card shows many, its full middle is mirrored again and again.
vec4 Leaf(vec2 scale, float own, bool many)
{
    const float Full = 0.6;
    vec2 at = (vUv - 0.5) * scale;
    if (many)
    {
        at = at / Full + own * vec2(17.0, 31.0);
        at += 0.22 * sin(at.yx * vec2(2.9, 2.3) + own * 40.0);
        at = Full * (abs(fract(at * 0.5) * 2.0 - 1.0) - 0.5);
    }
    return textureGrad(_MainTex, 0.5 + at, scale * dFdx(vUv), scale * dFdy(vUv));
}

// How bare the tree is: in winter only a few leaves are left on its twigs.
float bare = 0.0;

// How many pixels inside a twig this is. They spread from the middle of a card, and each forks once.
float Twig(float own)
{
    const float Boughs = 6.0;
    vec2 at = 2.0 * vUv - 1.0;
    float out_ = length(at), round_ = Boughs * (atan(at.y, at.x) / 6.2831853 + own) + 0.16 * sin(7.0 * out_ + 40.0 * own);
    float fork = 0.27 * smoothstep(0.25, 1.0, out_), reach = 0.72 + 0.28 * fract(7.7 * floor(round_) + 31.0 * own);
    float side = abs(abs(fract(round_) - 0.5) - fork) * 6.2831853 * out_ / Boughs;
    return min(0.028 * (1.35 - out_) - side, reach - out_) / (2.0 * length(fwidth(vUv)));
}

// The leaves on a card that turns to the eye, as large on big cards as on small ones; x their grey, y how many pixels
// inside one this is.
vec2 Leaves(vec2 size, float own)
{
    const float Tile = 0.36, Full = 0.6;
    bool many = max(size.x, size.y) > 1.2 * Tile;
    vec2 scale = many ? Full / Tile * size : vec2(1), pixel = fwidth(vUv);
    vec4 leaf = Leaf(scale, own, many);
    // Leaves smaller than a pixel would be grain: from afar the same picture is laid on three times as large, like dabs of a brush.
    float dabs = smoothstep(3.5, 7.5, 180.0 * length(scale * pixel)) * smoothstep(0.09, 0.18, max(size.x, size.y));
    if (dabs > 0.0) leaf = mix(leaf, Leaf(scale / 3.2, own, true), dabs);
    float inside = (leaf.a - mix(_Cutoff, 0.7, bare)) / max(fwidth(leaf.a), 0.0001);
    // Towards the rim only the foremost leaves are left, and those are the light ones.
    float out_ = 2.0 * length(vUv - 0.5), over = leaf.r - mix(0.5 + 0.47 * bare, 1.0, smoothstep(mix(0.35, 0.46, dabs), 0.94, out_)) - 9.0 * max(out_ - 0.92, 0.0);
    if (many || dabs > 0.0 || bare > 0.0) inside = min(inside, over / max(fwidth(over), 0.0001));
    return vec2(leaf.r, bare > 0.0 ? max(inside, Twig(own) - 9.0 * (1.0 - bare)) : inside);
}

// A number of each card's own
#ifdef SHELL
float Own() { return fract(vAux.x * 91.0); }
vec2 Leaves() { return Leaves(vAux.xx, Own()); }
#else
float Own() { return fract(dot(vColour.rgb, vec3(91.3, 57.7, 31.1))); }
vec2 Leaves() { return Leaves(vExtra.xy * step(0.001, vExtra.x), Own()); }
#endif

#ifdef PASS_SHADOW
vec4 Brush(vec2 uv) { return texture(_Brush, uv) - 0.5; }

void main()
{
    Cut();
    // Sun falls through gaps that all leaves on its way leave open, and lies in spots on trunks and ground.
    vec2 across = (_View * vec4(vWorld, 1)).xy;
    if (Brush(across * 0.5).x + 0.8 * Brush(across * 0.13).z > 0.07) discard;
    float inside, along;
#ifndef SHELL
    if (vExtra.x == 0.0 && Sprig(inside, along)) { if (inside < -0.5) discard; }
    else
#endif
    if (Leaves().y < 0.0) discard;
}
#else
#define FEW_SHADOW_READS
#include "light.glsl"
#include "surface.glsl"

out vec4 colour;
#if defined(PASS_COLOUR) && !defined(RH_LITE)
    #define DOMES
layout(depth_less) out float gl_FragDepth;
#endif

// The clump is a number of each card, below zero for what does not belong to a crown.
vec3 InSeason(vec3 c, vec3 at, bool evergreen, float clump)
{
    float tree = Brush(at.xz * 0.022).x * 1.3 + 0.5;
    float green;
    c = QuietGreen(c, green);
    if (clump >= 0.0)
    {
        // Each kind of tree has its own weeks: maples and ginkgos turn in autumn, cherries and magnolias are green after spring.
        // In summer some clumps still bloom, on some trees more than on others. The birches of the highland are golden all year.
        float own = Brightness(c), blooms = smoothstep(0.25, 0.45, c.b / max(c.r, 0.02)), pink = smoothstep(0.9, 0.6, c.g / max(c.r, 0.02));
        float again = smoothstep(0.0, 0.25, clump - mix(0.85, 0.62, pink) + 1.6 * Brush(at.xz * 0.05).x) * mix(0.5, 0.8, pink);
        float leaves = (1.0 - _Snowland) * (1.0 - green) * mix(_Season.x + _Season.y, (1.0 - again) * _Season.y, blooms);
        c = mix(c, mix(0.17, own, 0.12) * mix(vec3(1.02, 1.10, 0.40), vec3(0.74, 1.14, 0.46), tree), leaves);
        c *= 1.0 - 0.35 * _Season.z * blooms;
        // Young leaves are light, but not brighter than blossoms and walls.
        c *= 1.0 - 0.35 * green * smoothstep(0.22, 0.6, own);
        green = max(green, leaves);
    }
    c = mix(c, c * vec3(1.05, 1.10, 0.92), _Season.x * green);
    c = mix(c, mix(c * vec3(1.75, 1.05, 0.55), c * vec3(2.1, 0.72, 0.42), smoothstep(0.55, 0.7, tree)), _Season.z * (evergreen ? 0.0 : 0.8) * green * smoothstep(0.25, 0.7, tree));
    // Where blossoms were in spring there are leaves by now, and they turn with the others.
    float blossoms = (1.0 - green) * smoothstep(0.25, 0.45, c.b / max(c.r, 0.02));
    c = mix(c, Brightness(c) * mix(vec3(1.05, 0.72, 0.22), vec3(1.15, 0.50, 0.22), smoothstep(0.35, 0.7, tree)), 0.9 * _Season.z * blossoms);
    c = mix(c, mix(vec3(Brightness(c)), c, 0.7) * vec3(0.74, 0.72, 0.66), _Season.w * green);
    // In winter the blossoms and coloured leaves have fallen, and a crown is a cloud of twigs.
    return mix(c, (0.075 + 0.12 * Brightness(c)) * vec3(1.20, 0.98, 0.76), _Season.w * (evergreen ? 0.0 : 0.92) * (1.0 - green));
}

#ifdef SNOWLAND
// Needles stand out from the middle of a card like the hairs of a brush; x and y as for leaves.
vec2 Needles()
{
    vec2 at = 2.0 * vUv - 1.0;
    float out_ = length(at), own = Own(), level = log2(380.0 * length(fwidth(vUv)));
    vec4 hair = textureLod(_Brush, vec2(atan(at.y, at.x) * (4.0 / 6.2831853), 0.08 * out_ + own), level) - 0.5;
    float over = 0.74 + 1.5 * hair.z + 0.3 * hair.x - out_;
    return vec2(0.62 + 0.36 * out_ + 1.0 * hair.z, over / max(fwidth(over), 0.0001));
}
#endif

void main()
{
    Cut();
    vec2 leaf;
    vec3 paint, stem, n = normalize(vNormal);
    float deep;
    vec4 cloud = Brush(vWorld.xz * 0.09 + 0.4);
#ifdef SHELL
    // vAux: how wide the card is, 0 for the trunk, and the palette. vExtra: the middle of the crown.
    bool trunk = vAux.x == 0.0;
    vec4 ridge = Brush(vec2((vWorld.x + vWorld.z) * 2.4, vWorld.y * 0.42));
    Surface bark = Surface(vec3(0.150, 0.105, 0.075) * (1.07 + 0.63 * ridge.z + 0.42 * ridge.x), n, 1.0, 0.0, vec3(0));

    int p = 3 * int(vAux.y + 0.5);
    vec3 out_ = normalize(vWorld - vExtra + vec3(0, 0.02, 0));
    deep = smoothstep(-0.9, 0.7, out_.y);
    paint = mix(_ShellPalette[p].rgb, _ShellPalette[p + 1].rgb, 0.9 * deep);
    paint = mix(paint, _ShellPalette[p + 2].rgb, smoothstep(0.12, 0.3, Brush(vWorld.xz * 0.5 + vWorld.y * 0.3).x) * 0.5);
    deep = 0.45 + 0.55 * deep;
    stem = vExtra;
    const bool evergreen = false;
    // Camphors and osmanthus keep their leaves.
    bare = p < 6 ? 0.0 : _Season.w;
    leaf = Leaves();
    if (trunk) leaf.y = 1.0;
    float wide = vAux.x;
#else
    const bool trunk = false;
    paint = vColour.rgb;
    stem = vWorld;
    // Needles and bamboo
    bool evergreen = vAux.y > 0.5 || vExtra.x == 0.0 && vExtra.y != 0.0;
#ifdef SNOWLAND
    // Spruces stay green, and birches keep their gold: no two alike, from straw to copper, and quieter than flags.
    evergreen = true;
    float gold = smoothstep(1.1, 0.7, paint.g / max(paint.r, 0.02)) * step(paint.b, 0.5 * paint.r);
    float turned = Brush(vWorld.xz * 0.11).x + 0.5 * cloud.z;
    paint = mix(paint, mix(Brightness(paint) * vec3(1.25, 0.98, 0.50), paint, 0.55) * mix(vec3(0.90, 0.96, 0.9), vec3(0.98, 0.74, 0.6), smoothstep(-0.2, 0.25, turned)), gold);
#endif
    deep = vColour.a > 0.9997 ? 1.0 : clamp(vColour.a / 0.5, 0.0, 1.0);
    QuietGreen(paint, bare);
    bare = evergreen ? 0.0 : _Season.w * (1.0 - bare);
    float inside, along;
    if (vExtra.x == 0.0 && Sprig(inside, along))
    {
        leaf = vec2(0.70 + 0.25 * clamp(along, 0.0, 1.0), inside);
        deep = 1.0 - 0.45 * vUv.y;
    }
#ifdef SNOWLAND
    else if (paint.g > paint.r) leaf = Needles();
#endif
    else leaf = Leaves();
    float wide = vExtra.x;
#endif
    float covered = Filled(leaf.y);
#ifdef DOMES
    // Flat cards would jump before one another when the eye moves; round ones grow into each other.
    vec2 side = 2.0 * vUv - 1.0;
    float back = 1.0 / gl_FragCoord.w + 0.5 * wide * (0.8 * (1.0 - sqrt(max(1.0 - dot(side, side), 0.0))) + 0.5 * (1.0 - leaf.x));
    gl_FragDepth = gl_FragCoord.z + _Projection[3][2] * (1.0 / back - gl_FragCoord.w);
#endif
#ifdef PASS_COLOUR
    float shown = BeyondTheEye(vWorld);
    if (!trunk && _SeeFocus.w > 0.0)
    {
        // So does all that hangs between the eye and a building site.
        vec3 way = _SeeFocus.xyz - _Eye.xyz, to = vWorld - _Eye.xyz;
        float along = dot(to, way) / dot(way, way);
        if (along < 1.0) shown = min(shown, smoothstep(0.5 * _SeeFocus.w, _SeeFocus.w, distance(to, way * along)) + 0.12);
    }
    if (shown < 1.0)
    {
        // With several samples a tree thins out evenly; the pattern only fills in between their steps.
        float steps = float(gl_NumSamples);
        covered *= steps > 1.0 ? clamp(floor(shown * steps + Dither(gl_FragCoord.xy)) / steps, 0.0, 1.0) : step(Dither(gl_FragCoord.xy), shown);
        if (covered <= 0.0) discard;
    }
#endif
#ifdef WASTELAND
    // Little is green, and crowns have gaps.
    if (!trunk && _ApocFoliageThin > 0.0 && Brush(vWorld.xz * 0.9 + vWorld.y * 0.7).x + 0.5 < 0.62 * _ApocFoliageThin) discard;
    paint = mix(paint, Brightness(paint) * vec3(1.75, 1.20, 0.62), _ApocFoliageDry);
#endif
    paint = InSeason(paint, stem, evergreen, wide > 0.08 ? Own() : -1.0);
    // Between white blossoms one sees young leaves; all white, a crown would look like crumpled paper.
    float white = _Season.w < 0.5 && _Snowland == 0.0 ? smoothstep(0.42, 0.62, min(paint.r, min(paint.g, paint.b))) : 0.0;
    paint *= mix(vec3(1), vec3(0.70, 0.82, 0.46), white * smoothstep(0.86, 0.66, leaf.x + 0.35 * cloud.z));
    // The sky lies on dark crowns, most of all between day and night, or they would be black holes in the picture.
    // This weighs the crown's own colour, not its shade, so that its clumps can still be told apart.
    float dusk = Evening(), own = max(Brightness(paint), 0.01);
    paint *= sqrt(1.0 + mix(0.006 * (1.0 - _NightGlow), 0.045, dusk) / (own * own));
    // A crown is a soft body: round towards the sun, dark within, each leaf a little for itself.
    float round_ = smoothstep(-0.6, 1.0, dot(n, _SunTowards.xyz));
    paint *= mix(0.66, 1.08, smoothstep(0.6, 1.0, leaf.x)) * mix(0.84, 1.10, round_) * mix(0.80, 1.06, deep) * (1.0 + cloud.x * 0.22);
    // Without sun no light shines through petals and leaves, which gives them their colour. Rain hardly darkens them.
    paint = mix(paint, vec3(Brightness(paint)), 0.25 * _IslandWeather.w) * (1.0 + 0.45 * _IslandWeather.x);
    // White blossoms stay below paper white, and do not outshine the windows at night.
    paint *= 1.0 - mix(0.5, 0.62, smoothstep(0.0, -0.15, _SunDir.y)) * _NightGlow * smoothstep(0.08, 0.5, Brightness(paint));
    paint *= 0.8 / max(max(paint.r, max(paint.g, paint.b)), 0.8);
#ifdef SNOWLAND
    // Snow lies on the boughs, not on every leaf, and not on flowers.
    paint = mix(paint, vec3(0.74, 0.77, 0.82), 0.9 * step(0.001, wide) * smoothstep(0.80, 1.15, n.y + 1.1 * Brush(vWorld.xz * 0.5 + vWorld.y * 0.3).x + 0.8 * (leaf.x - 0.8)) * deep);
#endif
    Surface s = Surface(paint, n, mix(1.25 * deep, 1.0, 0.5), 0.0, vec3(0));
#ifdef SHELL
    if (trunk) s = bark;
#endif
    Weather(s, vWorld, cloud);
    s.shine *= 0.3;
    // A card turns to the sun as to the eye and would cut itself in two: only what stands before it throws shadow on it,
    // and not on all leaves of a card alike.
    vec3 at = trunk ? vWorld : vWorld + _SunTowards.xyz * (max(0.6 * wide, 0.04) * (1.0 + 2.2 * (leaf.x - 0.75)));
    float sun;
    vec3 lit = Lit(s, at, trunk ? 0.2 : 0.45, sun);
    // Light comes through where a crown is thin: at its edge, from below, and most of all against the sun.
    vec3 way = normalize(vWorld - _Eye.xyz);
    float through = 0.3 * pow(1.0 - abs(dot(n, way)), 2.0) + 0.5 * pow(max(dot(way, _SunTowards.xyz), 0.0), 3.0);
    through = through * deep * sun + 0.40 * smoothstep(0.0, 0.5, way.y);
    if (!trunk) lit += s.colour * vec3(1.15, 1.1, 0.7) * _Sunlit.rgb * through;
    colour = vec4(Air(lit, vWorld), covered);
}
#endif
