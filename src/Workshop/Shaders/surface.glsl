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

// Cobbles of about the given size: how far inside its stone a point lies, and the stone's own number.
vec2 Cobbles(vec2 p) { return texture(_Cobbles, p / 32.0).xy; }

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

// 1 where nothing stands over a point, 0 under a roof.
float UnderSky(vec3 world)
{
    if (_HeightsArea.z == 0.0) return 1.0;
    vec3 at = vec3((world.xz - _HeightsArea.xy) * _HeightsArea.zw, (world.y + 2.0) / 64.0);
    return any(lessThan(at.xy, vec2(0))) || any(greaterThan(at.xy, vec2(1))) ? 1.0 : texture(_Heights, at);
}

void Rain(inout Surface s, vec3 world, float up, float walked)
{
    // Level ground is wet where rain falls on it; walls where it splashes up, and in streaks where no eaves keep it off.
    float sky = UnderSky(world + s.normal * 0.05 + vec3(0, 0.06, 0));
    vec4 mottled = Brush(world.xz * 0.23 + world.y * 0.1), run = Brush(vec2((world.x + world.z) * 1.3, world.y * 0.13));
    float foot = smoothstep(0.22, 0.0, world.y - max(GroundHeight(world.xz), 0.0) + 0.25 * mottled.x);
    float wet = _IslandWeather.x * mix(max(foot * 0.9, sky * smoothstep(-0.05, 0.25, run.z) * 0.6), sky, up);
    float level = smoothstep(0.93, 0.99, s.normal.y);
    s.colour *= 1.0 - mix(0.42, 0.62, level * walked) * wet * (1.0 - s.shine * 0.6);
    // Water stands in hollows and lies as a film over all else.
    float puddle = smoothstep(0.02, 0.16, mottled.x + 0.4 * mottled.z) * level * wet;
    s.normal = normalize(mix(s.normal, vec3(0, 1, 0), puddle * 0.9));
    s.shine = max(s.shine, wet * up * mix(0.72, 1.0, puddle));
}

// Snow lies thick: round at its edges, hanging a little over them, and blue in its hollows.
void Snow(inout Surface s, vec3 world, vec4 cloud, float walked)
{
    const float Thick = 0.035, Wide = 0.05;
    float snow = _IslandWeather.y, rough = cloud.x * 0.35 + cloud.y * 0.12;
    vec3 n = normalize(vNormal);
    if (n.y < 0.12)
    {
#if defined(CREATURE) || defined(PALETTE) || defined(FIGURE)
        return;
#endif
        if (n.y < -0.5) return;
        // The rim of what lies on top of a wall, a beam or a step; kerbs are too low for one
        vec3 inside = world - vec3(n.x, 0, n.z) * Wide;
        vec3 along = vec3(-n.z, 0, n.x) * 0.025;
        float above = world.y - max(GroundHeight(world.xz), 0.0);
        float free = UnderSky(inside - vec3(0, clamp(above - 0.02, 0.0, 0.06), 0)), lip = -free;
        // From near, its lower edge would show the single steps.
        float steps = distance(world, _Eye.xyz) < 8.0 ? 4.0 : 1.0;
        for (float i = -steps; i <= steps; i++)
            lip += UnderSky(inside + i / steps * along + vec3(0, Thick * (0.8 + rough + 0.5 * i / steps), 0)) / (2.0 * steps + 1.0);
        lip = max(lip, 0.0) * smoothstep(0.05, 0.10, above);
        s.colour = mix(s.colour, vec3(0.90, 0.915, 0.94), lip * snow);
        s.glow *= 1.0 - lip * snow;
        // Trunks and posts, which stand free, have light from all the snow around them.
        s.normal = normalize(mix(s.normal, n + vec3(0, 1, 0), max(lip, free)));
        return;
    }
    // The wind carries some of it in under the eaves.
    vec4 drift = Brush(world.xz * 0.37 + 0.4), blown = Brush(world.xz * 1.7);
    vec2 aside = blown.xz * 0.1;
    float lift = 0.0;
#ifdef GROUND
    // The map of heights goes up a mountainside in steps, which would lie on it like scales, so the sky is sought from above them.
    float steep = max(length(n.xz) / n.y, length(face.xz) / max(abs(face.y), 0.01));
    lift = min(0.12 * max(steep - 0.4, 0.0), 0.4);
#endif
    float sky = UnderSky(world + vec3(aside.x, 0.07 + lift - dot(n.xz, aside) / n.y, aside.y));
    float lies = sky * smoothstep(0.12, 0.35, n.y + 0.4 * rough + (snow - 1.0) * 0.3) * smoothstep(0.0, 0.25, snow);
    if (lies <= 0.0) return;

    // Feet wear it down to the stones.
    if (walked > 0.0)
    {
        vec4 steps = Brush(world.xz * 1.9);
        lies *= 1.0 - walked * smoothstep(-0.1, 0.35, cloud.x + steps.x * 0.9 + steps.w * 0.4) * 0.7;
    }
    // Where the surface ends a step farther on, seen along its own slope
    vec3 low = world - vec3(0, Wide, 0), x = vec3(Wide, -Wide * n.x / n.y, 0), z = vec3(0, -Wide * n.z / n.y, Wide);
    vec2 fall = vec2(UnderSky(low + x) - UnderSky(low - x), UnderSky(low + z) - UnderSky(low - z));
    // Steep ground has no edge, only the steps of the map, which would light it in stripes.
    fall *= max(1.0 - 9.0 * lift, 0.0);
    vec3 round_ = normalize(n + vec3(fall.x, 0, fall.y) * 0.9 + vec3(drift.x, 0, drift.z) * 0.5);
    s.normal = normalize(mix(s.normal, round_, lies * 0.85));
    // Under a grey sky it is the brightest there is, for it lights itself.
    vec3 white = mix(vec3(0.90, 0.915, 0.94), vec3(0.72, 0.79, 0.90), smoothstep(0.05, -0.25, drift.x + cloud.x));
    s.colour = mix(s.colour, white * (1.0 + 0.5 * _IslandWeather.w * smoothstep(0.0, 0.5, _SunDir.y)), lies);
    s.shine = mix(s.shine, 0.05, lies);
    s.glow *= 1.0 - lies;
}

void Weather(inout Surface s, vec3 world, vec4 cloud, float walked)
{
    if (_IslandWeather.x > 0.0) Rain(s, world, smoothstep(0.3, 0.7, s.normal.y), walked);
#ifdef WASTELAND
    s.colour = mix(s.colour, vec3(0.36, 0.27, 0.17), _WlDust * 0.35 * smoothstep(0.2, 0.8, s.normal.y + cloud.x));
#else
    if (_IslandWeather.y > 0.0) Snow(s, world, cloud, walked);
#endif
}

void Weather(inout Surface s, vec3 world, vec4 cloud) { Weather(s, world, cloud, 0.0); }

// The picture shows what a plane at one height mirrors. From other heights the town is seen where it would stand at an
// ordinary distance.
vec3 StreetMirror(vec3 world, vec3 back, vec3 n)
{
    vec3 there = world + 1.2 * back;
    there.y = 2.0 * _StreetPlane.x - there.y;
    vec4 at = _ViewProjection * vec4(there, 1);
    return textureLod(_StreetMirror, at.xy / at.w * 0.5 + 0.5 + n.xz * 0.05 + Brush(world.xz * 1.3).xz * vec2(0.012, 0.03), 0.0).rgb;
}

vec3 Lit(Surface s, vec3 world, float wrap, out float sun)
{
    vec3 eye = normalize(_Eye.xyz - world), n = normalize(s.normal);
    vec3 light = LightOn(world, n, s.open, wrap, sun);
    vec3 c = LitBy(light, s.colour);
    if (s.shine > 0.0)
    {
        // Sky on a smooth surface, brighter at a flat angle, and a soft spot of sun.
        vec3 back = reflect(-eye, n);
        float edge = pow(1.0 - max(dot(eye, n), 0.0), 4.0);
        vec3 sky = mix(_SkyHorizon.rgb, _SkyTop.rgb, clamp(back.y, 0.0, 1.0)) * smoothstep(-0.2, 0.3, back.y);
#ifdef WASTELAND
        if (_SkyCubeStrength > 0.0) sky = textureLod(_SkyCube, back, 4.0 * (1.0 - s.shine)).rgb * (_SkyCubeStrength * (1.0 - 0.9 * _WlBlood));
#endif
#ifndef PASS_MIRROR
        float film = _StreetPlane.y * smoothstep(0.3, 0.9, s.shine) * smoothstep(0.9, 0.99, n.y);
        if (film > 0.0)
        {
            sky = mix(sky, StreetMirror(world, back, n), film);
            edge = mix(edge, mix(0.15, 0.6, smoothstep(0.75, 1.0, s.shine)) + 1.5 * pow(1.0 - max(eye.y, 0.0), 2.5), film);
        }
#endif
        c += sky * (s.shine * s.open * (0.05 + 0.07 * _IslandWeather.z + 0.45 * edge));
        float spot = pow(max(dot(back, _SunTowards.xyz), 0.0), mix(8.0, 60.0, s.shine));
        c += _Sunlit.rgb * (spot * s.shine * 0.22 * sun);
    }
    return c + s.glow;
}

vec3 Lit(Surface s, vec3 world, float wrap)
{
    float sun;
    return Lit(s, world, wrap, sun);
}
