// Light and air that have a shape but no body: lamps' halos, beams, drops, flakes, marks.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
layout(binding = 0) uniform sampler2D _MainTex;

// What _Mode and _Flake say
const int Halo = 0, Arc = 1, Beam = 2, Sand = 3, Neon = 5, Picture = 6, Ripple = 7, Spark = 8, Weather = 10, Puff = 11, Blast = 12;
const int Rain = 0, Snow = 1, Leaves = 2, Blown = 4, Ash = 6;

out vec4 colour;

// By night what falls is nearly unseen but where lamps and windows light it.
vec4 Falling(float nearest)
{
    float away = distance(vWorld, _Eye.xyz);
    vec3 lamp = LampLight(vWorld, vec3(0)) * (3.0 * _NightGlow);
    float dim = mix(1.0, 0.45, _NightGlow * (1.0 - min(lamp.r * 2.0, 1.0)));
    // Nothing falls through the ground, which the water leaves to be seen.
    return vec4(_WorldTint.rgb + lamp, dim * smoothstep(0.3 * nearest, nearest, away) * step(0.0, vWorld.y));
}

// A thin stroke of a dry brush
vec4 Drop(vec2 at)
{
    float dry = 0.7 + 1.2 * texture(_Brush, vec2(vWorld.x * 3.1 + vWorld.z * 2.3, vUv.y * 0.4)).z - 0.6;
    return Falling(1.5) * vec4(1, 1, 1, (1.0 - abs(at.x)) * smoothstep(0.0, 0.3, vUv.y) * smoothstep(1.0, 0.5, vUv.y) * dry * 0.6);
}

vec4 Flake(float far) { return Falling(0.5) * vec4(1, 1, 1, smoothstep(1.0, 0.2, far)); }

// A cloud of dust is torn. Its pattern lies on the ground and leans away from the eye, or it would be stripes from some sides.
vec4 Dust(float far)
{
    vec2 right = normalize(dFdx(vWorld).xz), own = (vWorld.xz + vWorld.y * vec2(-right.y, right.x)) * 0.1;
    float torn = texture(_Brush, own).x * 0.6 + texture(_Brush, own * 3.1 + 0.3).x * 0.4;
    // It ends softly where it touches the ground.
    float whole = smoothstep(1.0, 0.1, far) * smoothstep(0.0, 0.25, vWorld.y - GroundHeight(vWorld.xz));
    return Falling(2.0) * vec4(vec3(mix(0.62, 1.15, torn)), whole * smoothstep(0.3, 0.65, torn));
}

// Petals and leaves turn over as they sink, each in its own time.
vec2 Turned(vec2 at)
{
    float own = dot(vColour.rgb, vec3(91.0, 57.0, 31.0)), face = cos(_Time.y * (0.9 + 0.5 * fract(own)) + own * 6.0);
    return vec2(at.x / max(abs(face), 0.18), at.y);
}

// Burnt paper: a thin torn scrap
vec4 Scrap(vec2 at) { return Falling(0.5) * vec4(1, 1, 1, smoothstep(0.0, 0.35, 0.9 - 1.5 * abs(at.x) - 0.8 * abs(at.y + 0.5 * at.x))); }

// A shell with a notch at its rim and one half that catches the light
vec4 Petal(vec2 at)
{
    float wide = 0.72 * sqrt(max(1.0 - at.y * at.y, 0.0)) * (1.0 + 0.35 * at.y), notch = 0.16 * smoothstep(0.3, 0.0, abs(at.x)) * step(0.0, at.y);
    float inside = min(wide - abs(at.x), 0.95 - notch - at.y), soft = fwidth(at.y);
    return vec4((_LeafTint.rgb + LampLight(vWorld, vec3(0)) * _NightGlow) * (at.x > 0.05 * sin(at.y * 3.0) ? 1.06 : 0.82), smoothstep(0.0, 2.0 * soft, inside));
}

// Pointed at both ends, with a rib
vec4 Leaf(vec2 at)
{
    float wide = 0.5 * (1.0 - at.y * at.y) * (1.0 - 0.3 * at.y), soft = fwidth(at.y);
    float rib = smoothstep(0.09, 0.03, abs(at.x)) + 0.4 * smoothstep(0.2, 0.05, abs(fract(at.y * 3.5 - abs(at.x) * 2.0) - 0.5));
    float stem = smoothstep(0.07, 0.03, abs(at.x)) * step(at.y, -0.8);
    return vec4((_LeafTint.rgb + LampLight(vWorld, vec3(0)) * _NightGlow) * (at.x > 0.0 ? 1.0 : 0.84) * (1.0 - 0.25 * rib), max(smoothstep(0.0, 2.0 * soft, wide - abs(at.x)), stem));
}

// White at heart with a soft rim, and brighter than the picture
vec4 Bolt(float across)
{
    float heart = smoothstep(0.16, 0.05, abs(across)), rim = exp(-across * across * 9.0) * (1.0 - abs(across));
    return vec4(mix(vec3(0.75, 0.85, 1.15), vec3(2.6), heart), max(heart, 0.4 * rim));
}

// Thin smoke is blue before what is dark and brown before the sky. Fires light it from below.
vec4 Smoke()
{
    vec4 wisp = texture(_Brush, vec2(vWorld.x + vWorld.z, vWorld.y) * 2.0 - vec2(0, _Time.y * 0.2));
    float sky = smoothstep(-0.02, 0.10, normalize(vWorld - _Eye.xyz).y);
    vec3 tone = mix(vec3(0.80, 0.90, 1.02), vec3(0.62, 0.52, 0.44), sky) * _WorldTint.rgb + LampLight(vWorld, vec3(0)) * (0.8 * _NightGlow);
    // Each puff ends softly, and right before the eye it is only air.
    float full = texture(_MainTex, vUv).a, near = smoothstep(0.3, 2.0, distance(vWorld, _Eye.xyz));
    return vec4(tone, 1.7 * sqrt(full) * smoothstep(0.0, 0.12, full) * near * mix(0.5, 1.3, wisp.x));
}

// Billows upon billows, each round like a head of cauliflower
float Heads(vec2 at) { return sqrt(texture(_Cobbles, at / 110.0).x) + 0.5 * sqrt(texture(_Cobbles, at / 37.0 + 0.4).x); }

// A wall of sand rolls as it comes: heads that catch the light above and hang dark below, a crest that leaves the next strip
// to be seen behind it, and a foot that runs out on the ground.
vec4 SandWall()
{
    vec2 at = vec2(vUv.x * 130.0 + 37.0 * _Seed, vUv.y * 13.0 - 0.25 * _Time.y);
    vec4 slow = texture(_Brush, at * 0.012);
    at += 3.0 * slow.xz + 0.8 * texture(_Brush, at * 0.07).xz;
    float heads = Heads(at), lit = heads - Heads(at + vec2(0.2, 0.8));
    float crest = _Color2.r * (0.75 + 0.5 * texture(_Brush, vec2(vUv.x * 1.3, 0.1 * _Seed)).x) + 0.09 * heads - 0.07;
    float cover = smoothstep(0.0, 0.05, crest - vUv.y) * smoothstep(0.0, 0.12 + 0.2 * slow.x, vUv.y) * smoothstep(0.0, 0.1, vUv.x) * smoothstep(1.0, 0.9, vUv.x);
    return vec4(_WorldTint.rgb * (0.92 + 0.7 * clamp(lit, -0.4, 0.4)) * mix(0.7, 1.15, vUv.y / crest) * (0.55 + 0.9 * slow.x), cover);
}

// What a blast throws up, as a ball or flat along the ground: lit from above, and from within while it burns.
vec4 Burst(Draw draw, vec2 at)
{
    bool flat_ = _Vertex > 0.0;
    float size = length(draw.model[0].xyz), above = (vWorld.y - draw.model[3].y) / size;
    vec2 own = flat_ ? vWorld.xz * 0.3 : at * (0.09 + 0.05 * size);
    float curl = texture(_Brush, own).x * 0.6 + texture(_Brush, own * 2.9 + 0.3).x * 0.4 - 0.5;
    float inside = (flat_ ? 0.8 * vColour.a - 0.2 : 0.9 - length(at)) + 1.3 * curl;
    vec3 smoke = vec3(mix(0.55, 1.3, clamp(0.5 + above + 1.6 * curl, 0.0, 1.0))), fire = mix(vec3(0.55, 0.17, 0.06), vec3(1), smoothstep(0.1, 0.55, inside));
    // It ends softly where it stands on the ground.
    float whole = flat_ ? 1.0 : smoothstep(1.0, 0.75, length(at)) * smoothstep(0.0, 0.15 * size, vWorld.y - GroundHeight(vWorld.xz));
    return vec4(mix(smoke, fire, smoothstep(0.9, 1.5, draw.colour.r)), smoothstep(0.0, 0.3, inside) * whole);
}

void main()
{
    Draw draw = Draws[vDraw];
    vec4 c = draw.colour * (_Vertex > 0.0 ? vColour : vec4(1));
    vec2 at = vUv * 2.0 - 1.0;
    float far = length(at), shown = draw.fadeAnim.x;
    int mode = int(_Mode);
    if (mode == Halo) c.a *= pow(clamp(1.0 - far, 0.0, 1.0), 2.0);
    else if (mode == Arc)
    {
        float line = abs(at.x + 0.3 * (texture(_Brush, vec2(0.1, vUv.y * 0.5 + _Time.y * 3.7)).x - 0.5));
        c.a *= exp(-line * line * 40.0) + 0.4 * exp(-line * line * 5.0);
    }
    else if (mode == Beam) c.a *= (1.0 - vUv.y) * (1.0 - vUv.y) * pow(abs(dot(normalize(vNormal), normalize(_Eye.xyz - vWorld))), 1.5);
    else if (mode == Sand) c *= SandWall();
    else if (mode == Neon)
    {
        // A neon sign: each channel holds the tubes of one gas, and below one half their glow.
        vec3 gas = texture(_MainTex, vUv).rgb, tube = smoothstep(0.5, 0.8, gas), glow = min(gas * 2.0, 1.0) * (1.0 - tube);
        vec3 lit = _Color.rgb * tube.r + _Color2.rgb * tube.g + _Color3.rgb * tube.b;
        vec3 spill = _Color.rgb * glow.r + _Color2.rgb * glow.g + _Color3.rgb * glow.b;
        float solid = max(tube.r, max(tube.g, tube.b)), shine = 0.5 * min(Brightness(spill), 1.0);
        c = vec4(mix(spill * 0.55, lit + 0.12 * Brightness(lit), solid), max(solid, shine));
    }
    else if (mode == Picture) c *= texture(_MainTex, vUv);
    else if (mode == Ripple)
    {
        // A wave on the water: its crest lies in the vertices, catches the light on one side and breaks up here and there.
        float lit = 0.5 + 0.5 * dot(normalize(vNormal.xz + 1e-4), normalize(_SunTowards.xz + 1e-4));
        float whole = smoothstep(0.30, 0.62, texture(_Brush, vWorld.xz * 1.3 + _Time.y * 0.03).x);
        c.a *= vColour.a * vColour.a * mix(0.25, 1.0, lit) * mix(0.35, 1.15, whole);
        if (_WorldTint.a > 0.0) c.rgb *= _WorldTint.rgb;
    }
    else if (mode == Spark)
    {
        // A spark: a bright head that draws a thin tail. Light beyond what the picture can hold would lose its hue.
        // Quads seen from their edge reach beyond their own corners.
        float along = clamp(vUv.y, 0.0, 1.0);
        c.a *= along * along * (1.0 - smoothstep(0.72, 1.0, along)) * exp(-mix(30.0, 4.5, along) * at.x * at.x);
        c.rgb *= 1.25 / max(max(max(c.r, c.g), c.b), 1.25);
    }
    else if (mode == Weather)
    {
        int kind = int(_Flake);
        if (kind == Rain) c *= Drop(at);
        else if (kind == Snow) c *= Flake(far);
        else if (kind == Leaves) c *= _Season.z > 0.5 ? Leaf(Turned(at)) : Petal(Turned(at));
        else if (kind == Ash) c *= Scrap(Turned(at));
        else if (kind == Blown) c *= Dust(far);
        else c *= Bolt(at.y);
    }
    else if (mode == Puff) c *= Smoke();
    else if (mode == Blast) c = draw.colour * Burst(draw, at);
    if (InHouse(vWorld) && mode == Weather) discard;
    float clear = exp(-_FogColour.w * distance(vWorld, _Eye.xyz) * (mode == Sand ? 0.3 : 1.0));
#ifdef ADDED
    // The air takes light away and adds none.
    colour = vec4(c.rgb * clear, c.a * shown);
#ifdef PASS_MIRROR
    // The empty mirror holds the colour of the air, which would wash the light out. Sparks lie over each other, so each takes half.
    colour.rgb -= 0.5 * _FogColour.rgb;
#endif
#else
    colour = vec4(mix(_FogColour.rgb, c.rgb, clear), c.a * shown);
#endif
    if (colour.a < 0.002) discard;
}
