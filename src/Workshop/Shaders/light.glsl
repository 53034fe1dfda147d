// Light and air of every thing in the scene.

// Within half a percent, and much cheaper than the real curve.
vec3 ToLinear(vec3 c) { return c * (c * (c * 0.305306011 + 0.682171111) + 0.012522878); }

#ifdef FEW_SHADOW_READS
float Sunlit(sampler2DShadow map, vec3 p, float texel) { return texture(map, p); }
#else
// Four soft reads side by side weigh almost like a tent.
float Sunlit(sampler2DShadow map, vec3 p, float texel)
{
    vec2 step_ = vec2(0.9, -0.9) * texel;
    return 0.25 * (texture(map, vec3(p.xy + step_.xx, p.z)) + texture(map, vec3(p.xy + step_.xy, p.z))
        + texture(map, vec3(p.xy + step_.yx, p.z)) + texture(map, vec3(p.xy + step_.yy, p.z)));
}
#endif

float Shadow(vec3 world, vec3 normal)
{
#ifdef PASS_MIRROR
    // No single shadows are seen in it, but the long ones of a golden sun lie nearly everywhere.
    return 1.0 - 0.5 * _GoldenSun;
#else
    if (_SunTowards.w == 0.0 || _BenchNoShadowSample != 0.0) return 1.0;
    float away = distance(world, _Eye.xyz);
    float rim = clamp((_ShadowRange.z - away) * _ShadowRange.w, 0.0, 1.0);
    if (rim == 0.0) return 1.0;
#ifdef FEW_SHADOW_READS
    if (_BenchNoMeadowShadow != 0.0) return 1.0;
#endif
    vec3 p = (_ShadowMatrix * vec4(world + normal * (_ShadowRange.y * 2.4), 1)).xyz;
    float lit = any(lessThan(p, vec3(0))) || any(greaterThan(p, vec3(1))) ? 1.0 : Sunlit(_ShadowMap, p, _ShadowRange.x);
    // Small things lie in a map of their own.
    float near = clamp((_FineShadowRange.z - away) * _FineShadowRange.w, 0.0, 1.0);
    if (near * lit > 0.0)
    {
        p = (_FineShadowMatrix * vec4(world + normal * (_FineShadowRange.y * 2.4), 1)).xyz;
        lit = min(lit, mix(1.0, Sunlit(_FineShadowMap, p, _FineShadowRange.x), near));
    }
    return mix(1.0, lit, rim * _SunTowards.w);
#endif
}

// The probe is summed up in gamma-coded colours and converted once.
vec3 SkyLight(vec3 n)
{
    if (_Probe[0].w == 0.0)
        return n.y > 0.0 ? mix(_AmbientEquator.rgb, _AmbientSky.rgb, n.y) : mix(_AmbientEquator.rgb, _AmbientGround.rgb, -n.y);
    vec3 c = _Probe[0].rgb + _Probe[1].rgb * n.y + _Probe[2].rgb * n.z + _Probe[3].rgb * n.x
        + _Probe[4].rgb * (n.x * n.y) + _Probe[5].rgb * (n.y * n.z) + _Probe[6].rgb * (3.0 * n.z * n.z - 1.0)
        + _Probe[7].rgb * (n.x * n.z) + _Probe[8].rgb * (n.x * n.x - n.y * n.y);
    return ToLinear(max(c, 0.0)) * _White.rgb;
}

// The town's lamps lie in a map: how strong, and from where.
vec3 LampLight(vec3 world, vec3 n)
{
    vec4 lamp = textureLod(_LampLight, (world.xz + 48.0) / 96.0, 0.0);
    if (lamp.x <= 0.0) return vec3(0);
    float above = lamp.y / lamp.x - world.y;
    vec3 way = vec3(lamp.z, above * lamp.x, lamp.w);
    // What turns away from them still has some light from the street: boards that hang before lit windows can be read.
    float facing = max(0.45 + 0.55 * dot(n, way) / max(length(way), 0.05), 0.2);
    return vec3(1.0, 0.56, 0.22) * (lamp.x * facing * exp(-above * above * 1.6));
}

vec3 NearLights(vec3 world, vec3 n)
{
    vec3 sum = vec3(0);
    for (int i = 0; i < int(_LightCount); i++)
    {
        vec3 way = _LightPlace[i].xyz - world;
        float d = length(way), part = d * _LightPlace[i].w, reach = clamp(1.0 - part * part * part * part, 0.0, 1.0);
        way /= max(d, 1e-4);
        float cone = _LightColour[i].w < 0.0 ? 1.0 : clamp((dot(-way, _LightAim[i].xyz) - _LightColour[i].w) * _LightAim[i].w, 0.0, 1.0);
        sum += _LightColour[i].rgb * (reach * reach * cone * (0.25 + 0.75 * max(dot(n, way), 0.0)) / (1.0 + 4.0 * d * d));
    }
    return sum;
}

// Light that falls on a point, and how much of it is sun. Where the sun arrives it takes over, so that lit walls and lit
// ground are alike bright.
vec3 LightOn(vec3 world, vec3 n, float open, float wrap, out float sun)
{
    float towards = dot(n, _SunTowards.xyz), side = 1.0 - max(n.y, 0.0);
    sun = 1.0 - exp(-3.4 * max((towards + wrap) / (1.0 + wrap), 0.0));
    if (sun > 0.0) sun *= Shadow(world, n);
#ifdef WASTELAND
    // Shadows of clouds drift over the land.
    sun *= 1.0 - _WlCloud * smoothstep(0.45, 0.62, textureLod(_Brush, world.xz * 0.011 + _Time.y * 0.002, 0.0).x);
#endif
#ifdef SNOWLAND
    // Low sun leaves the valleys first, while the peaks still glow.
    float left = min(2.0 * _Alpenglow, 1.0) * smoothstep(1.5, -1.5, world.y - 8.8 * (0.54 - _SunDir.y));
    sun *= 1.0 - left;
#endif
    // The sky is brighter around the sun, or corners in the shade would have no edge.
    vec3 shade = (SkyLight(n) * (0.90 + 0.10 * side) + _Bounce.rgb * side) * (0.92 + 0.22 * towards);
    shade = mix(shade, Brightness(shade) * _Shade.rgb, _Shade.w) * _Sunlit.w + 0.3 * _ApocFill;
#ifdef SNOWLAND
    shade *= mix(vec3(1), vec3(1.15, 1.45, 1.75), left);
#endif
    vec3 full = _Sunlit.rgb;
#ifdef WASTELAND
    // A rig of lights of its own, the same for pieces, ground and people. The moon is far weaker than it looks.
    if (_ApocRig > 0.5)
    {
        float strength = 0.60 * _ApocExposure * mix(1.0, 0.31, _WlBlood);
        // Sand throws so much light back that the shade is never brown: it has the colour of the sky.
        shade = (mix(_ApocGround.rgb, _ApocSky.rgb, 0.65 + 0.35 * n.y) + 0.25 * _ApocEnv.rgb) * mix(vec3(1.36, 1.52, 1.80), vec3(1), _WlBlood);
        shade = shade * (strength * (0.92 + 0.22 * towards)) + 0.3 * _ApocFill;
        // A low sun is seen as copper, a high one nearly as white.
        float copper = mix(1.0, 0.36, smoothstep(0.15, 0.45, _SunTowards.y));
        full = shade + mix(vec3(Brightness(_ApocKey.rgb)), _ApocKey.rgb, copper) * strength;
    }
#endif
    vec3 light = mix(shade * open, full * mix(1.0, open, 0.35), sun);
#ifdef SNOWLAND
    // Snow lights the land by night.
    light *= 1.0 + 0.8 * _NightGlow;
#endif
    return light + LampLight(world, n) * (1.8 * _NightGlow * open) + NearLights(world, n);
}

vec3 LightOn(vec3 world, vec3 n, float open, float wrap)
{
    float sun;
    return LightOn(world, n, open, wrap, sun);
}

// In the dark there is little colour, and by moonlight nearly none, but where a lamp shines. It does not bring out green,
// for there is hardly any in its light.
vec3 LitBy(vec3 light, vec3 colour)
{
    float lamp = _NightGlow * smoothstep(0.0, -0.15, _SunDir.y) * smoothstep(2.2, 1.2, light.b / max(light.r, 1e-3));
    colour.g -= 0.9 * lamp * max(colour.g - max(colour.r, colour.b), 0.0);
    float dark = _NightGlow * (1.0 - smoothstep(0.08, 0.4, light.r)) * mix(0.4, 1.0, smoothstep(0.0, -0.15, _SunDir.y));
    return mix(colour, vec3(Brightness(colour)), 0.7 * dark) * light;
}

// Banks of fog lie on the water and in the streets, and form and dissolve; roofs and crowns stand out of them. How much of a
// point one still sees. Among houses, where one stands in it, it is thin.
float ThroughBanks(vec3 world, float d)
{
    const float Thin = 1.5;     // how soon it thins out upwards
    float from = max(_Eye.y, 0.0), to = max(world.y, 0.0), rise = to - from;
    float over = abs(rise) < 0.01 ? exp(-Thin * to) : (exp(-Thin * from) - exp(-Thin * to)) / (Thin * rise);
    vec3 at = vec3(world.xz * 0.19 + _Wind.xy * _Time.y * 0.02, _Time.y * 0.03) / 64.0;
    float bank = textureLod(_Noise3D, at, 0.0).r * 0.65 + textureLod(_Noise3D, at * 2.7 + 0.3, 0.0).r * 0.35;
    float thick = mix(0.09, 1.5 * smoothstep(0.25, 0.75, bank) + 0.12, smoothstep(0.8, 5.0, _Eye.y));
    return exp(-_Banks * thick * over * d);
}

#ifdef WASTELAND
#include "sand.glsl"
#endif

// Air between the eye and a point: clear up to what the eye looks at, thicker near the ground, a veil on the far shore.
vec3 Air(vec3 colour, vec3 world)
{
    float d = distance(world, _Eye.xyz), beyond = max(d - _FarHaze.x, 0.0);
    float clear = exp(-_FogColour.w * (max(beyond, 0.15 * d) + 12.0 * _Mist.x * beyond) - _Air.w * beyond / (0.5 * beyond + 1.0 / _FarHaze.y));
    clear *= 1.0 - _LowHaze.w * exp(-1.1 * max(world.y, 0.0)) * (1.0 - exp(-0.08 * max(beyond, 0.15 * d)));
    clear *= 1.0 - _FarHaze.z * smoothstep(0.0, 2.2, beyond * _FarHaze.y);
    vec3 air = _Air.rgb;
    if (_Banks > 0.0)
    {
        clear *= ThroughBanks(world, d);
        // Lamps shine in it.
        vec3 lamps = LampLight(world, vec3(0)) * (1.2 * _NightGlow);
        air += lamps / (1.0 + 3.0 * lamps.r);
    }
#ifdef WASTELAND
    if (_WlDust > 0.02)
    {
        vec2 billow = Billows((world - _Eye.xyz) / max(d, 1e-3), d);
        air *= mix(1.0, mix(0.5, 1.3, billow.x), _WlDust);
        clear = pow(clear, mix(1.0, mix(0.55, 1.5, billow.y), _WlDust));
    }
#endif
    // Laid over as a thin wash is, in steps that the eye sees alike: dark roofs stay dark.
    vec3 c = mix(sqrt(air), sqrt(max(colour, 0.0)), clear);
    return c * c;
}
