// What weather and paint do to a surface.

struct Surface
{
    vec3 colour;    // linear
    vec3 normal;
    float open;     // 1 under the free sky, less in corners
    float shine;    // 0 chalk .. 1 glaze
    vec3 glow;
};

// Soft clouds, fine grain, fibres along u, specks: each around 0.
vec4 Brush(vec2 uv) { return texture(_Brush, uv) - 0.5; }

// Two numbers across a surface, from whichever side it is seen best.
vec2 Flat(vec3 p, vec3 n)
{
    vec3 a = abs(n);
    return a.y > max(a.x, a.z) ? p.xz : a.x > a.z ? p.zy : p.xy;
}

// Greens are quiet, so that blossoms and lanterns can be loud.
vec3 QuietGreen(vec3 c, out float green)
{
    green = smoothstep(0.02, 0.20, 1.0 - max(c.r, c.b) / max(c.g, 0.004));
    return mix(c, mix(vec3(Brightness(c)), c, 0.70) * vec3(1.05, 1.0, 0.97), green);
}

void Weather(inout Surface s, vec3 world, vec4 cloud)
{
    float wet = _IslandWeather.x * mix(0.22, 1.0, smoothstep(0.1, 0.7, s.normal.y));
    s.colour *= 1.0 - wet * 0.34 * (1.0 - s.shine * 0.6);
    s.shine = max(s.shine, wet * wet * (0.55 + cloud.x * 0.5));

#ifdef WASTELAND
    s.colour = mix(s.colour, vec3(0.36, 0.27, 0.17), _WlDust * 0.35 * smoothstep(0.2, 0.8, s.normal.y + cloud.x));
#endif

    float snow = _IslandWeather.y;
    if (snow > 0.0)
    {
        float lies = smoothstep(0.35, 0.62, s.normal.y + cloud.x * 0.35 + cloud.y * 0.12 + (snow - 1.0) * 0.55);
        s.colour = mix(s.colour, vec3(0.90, 0.915, 0.94), lies * smoothstep(0.0, 0.25, snow));
        s.shine = mix(s.shine, 0.05, lies);
    }
}

vec3 Lit(Surface s, vec3 world, float wrap, out float sun)
{
    vec3 eye = normalize(_Eye.xyz - world), n = normalize(s.normal);
    vec3 light = LightOn(world, n, s.open, wrap, sun);
    // In the dark there is little colour, but where a lamp shines.
    float dark = _NightGlow * (1.0 - smoothstep(0.08, 0.4, light.r));
    vec3 c = mix(s.colour, vec3(Brightness(s.colour)), dark * 0.4) * light;
    if (s.shine > 0.0)
    {
        // Sky on a smooth surface, brighter at a flat angle, and a soft spot of sun.
        vec3 back = reflect(-eye, n);
        float edge = pow(1.0 - max(dot(eye, n), 0.0), 4.0);
        vec3 sky = mix(_SkyHorizon.rgb, _SkyTop.rgb, clamp(back.y, 0.0, 1.0)) * smoothstep(-0.2, 0.3, back.y);
#ifdef WASTELAND
        if (_SkyCubeStrength > 0.0) sky = textureLod(_SkyCube, back, 4.0 * (1.0 - s.shine)).rgb * _SkyCubeStrength;
#endif
        c += sky * (s.shine * s.open * (0.05 + 0.45 * edge));
        float spot = pow(max(dot(back, _SunTowards.xyz), 0.0), mix(8.0, 60.0, s.shine));
        c += _SunColour.rgb * (spot * s.shine * 0.22 * sun);
    }
    return c + s.glow;
}

vec3 Lit(Surface s, vec3 world, float wrap)
{
    float sun;
    return Lit(s, world, wrap, sun);
}
