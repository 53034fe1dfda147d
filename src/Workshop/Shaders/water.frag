#include "blocks.glsl"
#include "cut.glsl"
#include "sky.glsl"
#include "light.glsl"
#include "surface.glsl"
layout(binding = 1) uniform sampler2D _ReflectionTex;
layout(binding = 29) uniform sampler2D _SceneDepth;

out vec4 colour;

// Ripples drift against each other; y is the height, x and z how it slopes.
vec3 Ripples(vec2 p, float near)
{
    float t = _Time.y;
    vec2 wind = _Wind.z > 0.0 ? _Wind.xy : vec2(0.8, 0.6);
    vec4 a = Brush(p * 0.11 + wind * t * 0.010), b = Brush(p.yx * vec2(0.27, -0.27) - wind * t * 0.017 + 0.3), c = Brush(p * 0.83 + wind.yx * t * 0.035);
    vec2 slope = a.xz * 0.8 + b.zx * 0.9 + c.xz * 0.55 * near;
    return vec3(slope.x, a.x + b.x * 0.6, slope.y);
}

vec2 Ring(vec2 way, float radius, float width, float height)
{
    float d = length(way), wave = (d - radius) / width;
    return way / max(d, 1e-3) * height * sin(wave * 3.0) * exp(-wave * wave);
}

// Drops fall into the squares of a grid, each at its own time. x and z as the water slopes, y how its rings stand out.
vec3 Drops(vec2 p)
{
    vec3 sum = vec3(0);
    for (int i = 0; i < 2; i++)
    {
        vec2 q = p * (1.9 + 1.3 * float(i)) + float(i) * 0.37, cell = floor(q);
        float a = fract(sin(dot(cell, vec2(127.1, 311.7))) * 43758.547), turn = _Time.y * 0.9 + a, age = fract(turn);
        float b = fract(sin(a * 91.7 + floor(turn) * 17.3) * 4373.5);
        vec2 way = fract(q) - 0.35 - 0.3 * vec2(b, fract(b * 37.0));
        float size = 0.03 + age * 0.32, rim = length(way) - size, fresh = (1.0 - age) * (1.0 - age);
        sum.xz += Ring(way, size, 0.05, fresh * 1.6);
        sum.y += fresh * (exp(-rim * rim * 1600.0) - 0.5 * exp(-(rim + 0.06) * (rim + 0.06) * 900.0));
    }
    return sum;
}

// Height of the ground and distance to land.
vec2 Ground(vec2 xz) { return textureLod(_IslandHeight, VertexMap(xz), 0.0).xy; }

#ifdef SNOWLAND
// Clear, and greened by the flour into which ice grinds its bed: turquoise over the gravel, dark where no light comes back.
vec3 Meltwater(float deep, float out_, inout float hidden)
{
    const vec3 Flour = vec3(2.8, 1.9, 0.78);
    float sunk = smoothstep(0.2, 3.2, out_) * smoothstep(0.05, 0.5, deep);
    hidden = max(hidden, 0.85 * sunk);
    return Flour * mix(ToLinear(_Shallow.rgb), ToLinear(_Deep.rgb), sunk);
}

// Ice grows out from a cold shore: first a sheet under snow, then floes that drift apart, and a skin through which one sees
// the water. How much of it is covered.
float ShelfIce(vec2 p, float land, out vec3 ice)
{
    vec4 wide = Brush(p * 0.045 + 0.6), rough = Brush(p * 0.4);
    // Around hot springs it melts.
    float warm = max(-textureLod(_IslandFlora, VertexMap(p + 0.8 * rough.xz), 0.0).g, 0.0);
    float reach = 0.25 + 3.2 * max(wide.x + 0.3 * rough.x, 0.0), out_ = (land + 16.0 * warm) / reach;
    vec2 floe = Cobbles(p * 2.6 + rough.xz * 0.5);
    float gap = mix(-0.05, 0.30, out_ * out_), edge = floe.x - gap, pixel = 2.6 * length(fwidth(p));
    ice = mix(vec3(0.42, 0.62, 0.70), vec3(0.80, 0.84, 0.87) * (0.93 + 0.1 * floe.y + 0.2 * rough.y), smoothstep(0.0, 0.10, edge));
    float sheet = smoothstep(0.0, 0.03 + pixel, edge) * smoothstep(1.0, 0.8, out_ + 0.6 * (floe.y - 0.5));
    float skin = smoothstep(1.9, 1.2, out_ + 1.1 * rough.z) * (0.30 + 0.35 * smoothstep(0.05, 0.0, floe.x));
    ice = mix(vec3(0.50, 0.66, 0.72), ice, sheet);
    return max(sheet, skin);
}
#endif

void main()
{
    Cut();
    if (InHouse(vWorld)) discard;
    vec3 p = vWorld, way = _Eye.xyz - p;
    float away = length(way), near = 1.0 - smoothstep(10.0, 45.0, away);
    way /= away;

    vec2 shore = Ground(p.xz);
    if (shore.y < 0.5)
    {
        // Beside a quay the bed is drawn closer to the wall than the map of heights has it.
        vec2 rise = vec2(Ground(p.xz + vec2(0.25, 0)).x - Ground(p.xz - vec2(0.25, 0)).x, Ground(p.xz + vec2(0, 0.25)).x - Ground(p.xz - vec2(0, 0.25)).x);
        float drop = length(rise), off = clamp(0.22 - 0.44 * shore.y, 0.0, 0.19);
        if (drop > 0.38) shore.x = mix(shore.x, Ground(p.xz - rise / drop * off).x, smoothstep(0.38, 0.46, drop));
    }
    // The map repeats its rim outside; there the sea floor sinks away.
    vec2 past = PastArea(p.xz);
    float outside = max(past.x, past.y);
    // Land that reaches the rim ends in a cliff.
    if (_Paper.a > 0.0) shore.x = mix(shore.x, min(shore.x, -1.0), clamp(outside * 4.0 + 1.0, 0.0, 1.0));
    float deep = mix(max(p.y - shore.x, 0.0), 0.75, smoothstep(0.0, 1.0, outside));
    float land = shore.y + smoothstep(0.0, 2.0, outside) * 4.0;

    vec3 ripple = Ripples(p.xz, near);
    vec2 slope = ripple.xz * (0.10 + 0.05 * min(_Wind.z, 3.0));
    float rain = _IslandWeather.z, rings = 0.0;
    if (rain > 0.0 && near > 0.0)
    {
        vec3 drops = Drops(p.xz) * (min(rain * 1.4, 1.0) * near);
        slope += drops.xz * 0.16 + 0.10 * rain * Brush(p.xz * 2.3 + _Time.y * vec2(0.31, -0.23)).xz;
        rings = drops.y;
    }
    if (_FeedRipple.w > 0.0)
    {
        float age = _Time.y - _FeedRipple.z;
        if (age > 0.0 && age < 6.0) slope += Ring(p.xz - _FeedRipple.xy, age * 0.35, 0.07, 0.35 * exp(-age * 0.6));
    }
    vec3 n = normalize(vec3(-slope.x, 1.0, -slope.y) * vec3(1, 1.4 + away * 0.03, 1));

    // Body: clear over the sand, jade, then deep teal
    float path = deep / max(way.y, 0.35);
    // Fish, piles and hulls lie nearer below the surface than the bed.
    float through = away * max(gl_FragCoord.z / max(texelFetch(_SceneDepth, ivec2(gl_FragCoord.xy), 0).r, 1e-7) - 1.0, 0.0);
    path = min(path, through);
    float murk = max(Brightness(_Absorb.rgb), 0.01), hidden = 1.0 - exp(-murk * 2.9 * path);
    // Each colour goes down as far as the water lets it.
    vec3 body = mix(_Shallow.rgb, _Deep.rgb, clamp(smoothstep(0.05, 0.85, Depth(p.xz, deep) + ripple.y * 0.10) * _Absorb.rgb / murk, 0.0, 1.0));
    // Washes many metres wide, as wet paint dries
    vec4 wide = Brush(p.xz * 0.021), patch_ = Brush(p.xz * 0.067 + 0.2), dabs = Brush(p.xz * 0.55 + _Time.y * 0.006);
    float wash = wide.x + 0.5 * patch_.z;
    // Gusts ruffle some of the open water; their waves run across the wind, the rest lies smooth.
    vec2 blow = _Wind.z > 0.0 ? _Wind.xy : vec2(0.8, 0.6);
    vec2 run = vec2(dot(p.xz, vec2(-blow.y, blow.x)), dot(p.xz, blow) - 0.22 * _Time.y);
    float gust = smoothstep(-0.12, 0.25, wide.z + 0.6 * patch_.x) * smoothstep(0.4, 3.0, land);
    vec2 bent = run + 0.8 * patch_.xz + 0.05 * dabs.zx;
    float swell = Brush(bent * vec2(0.16, 0.47)).x + 0.7 * Brush(mat2(0.33, 0.30, -0.09, 1.03) * bent + 0.6).x, wave = gust * swell;
#ifdef SNOWLAND
    body = Meltwater(deep, land + 1.6 * wash, hidden);
#endif
    body *= (1.0 + ripple.y * 0.16) * mix(vec3(0.88, 0.93, 0.98), vec3(1.18, 1.12, 1.02), smoothstep(-0.22, 0.25, wash));
    body = mix(vec3(Brightness(body)), body, 0.94);
    float sun;
    // The mist around the highland lies as high as its rim, which casts no shadow on it.
#ifdef SNOWLAND
    vec3 light = LightOn(p + vec3(0, 0.4, 0), vec3(0, 1, 0), 1.0, 0.0, sun);
#else
    vec3 light = LightOn(p, vec3(0, 1, 0), 1.0, 0.0, sun);
#endif
    // Jade in golden light would be mud: in the evening clean water keeps the colour of shade, and takes hardly any shadows.
    float evening = Evening() * (1.0 - _Scum);
    body *= 1.0 - 0.5 * _NightGlow * smoothstep(0.0, -0.15, _SunDir.y);
    body *= mix(light, mix(Brightness(light), 0.45, 0.7) * vec3(0.32, 0.68, 1.12), evening);

    // Mirror: the town where the picture has it, else the sky
    float edge = 0.03 + 0.97 * pow(1.0 - max(dot(way, n), 0.0), 4.0);
    vec3 back = reflect(-way, n);
    vec3 sky = ClearSky(back, ToLinear(_Sky.rgb));
    vec2 seen = gl_FragCoord.xy * _ScreenSize.zw + slope * vec2(0.14, 0.22) / (1.0 + 0.06 * away);
    // Ripples draw the picture out towards the eye; a sharp one would lie on the water like cut paper.
    vec4 town = vec4(0);
    float drawn = 0.0055 * (1.0 + 1.3 * _NightGlow);
    for (int i = 0; i < 5; i++) town += texture(_ReflectionTex, seen + vec2(0.0015 * slope.x, drawn) * (float(i) - 2.0)) * 0.2;
    // Lit windows are brighter than the picture can hold.
    town.rgb *= 1.0 + 1.2 * smoothstep(0.5, 1.0, _NightGlow) * smoothstep(0.2, 0.6, town.r - town.b);
    sky = mix(sky, town.rgb, town.a * (1.0 - 0.35 * rain * (1.0 - _NightGlow))) * (1.0 + 0.9 * rings);
    // By daylight the water's own colour is stronger; at dusk the sky lies on it, and at night the lamps.
#ifdef SNOWLAND
    // Under high peaks it lies still all day, and mirrors sky and land.
    const vec2 calm = vec2(1);
#else
    vec2 calm = _NightGlow * vec2(1.0 - _IslandWeather.w, 1);
#endif
    float mirror = clamp(edge * 0.95 + 0.10 * town.a + dot(calm, vec2(0.30 * (1.0 - way.y), 0.15 * town.a)), 0.0, 1.0) * _ReflectionStrength;
    // The evening sky lies on all water, most of all on the far one.
    mirror = mix(mirror, 1.0, evening * mix(0.25, 0.9, pow(1.0 - way.y, 2.0)) * (1.0 - town.a));
    mirror = clamp(mirror * (1.0 + mix(0.7, 0.45, evening) * wave) + mix(0.16, 0.03, evening) * wave, 0.0, 1.0);

    // Foam runs along the shore in broken lines
    float beat = land * 9.0 - _Time.y * 0.55 + ripple.y * 5.0;
    float broken = dabs.x + Brush(p.xz * 1.6).z * 0.7;
    // Before a steep bank the map of heights is too shallow, and there would be whole triangles of foam.
    float bed = max(deep, through * way.y), foam = smoothstep(0.075, 0.012, bed + broken * 0.06) * smoothstep(0.55, 0.25, land) * 0.55;
    foam = max(foam, smoothstep(0.62, 0.96, sin(beat)) * smoothstep(0.42, 0.10, land) * smoothstep(0.30, 0.12, bed - 1.4 * land) * smoothstep(-0.05, 0.22, broken) * 0.6);
    foam *= smoothstep(0.0, 0.006, deep + 0.003);
    // In a storm the crests of open water break.
    float crest = sin(dot(p.xz, _Wind.xy) * 2.6 - _Time.y * 1.9 + 5.0 * ripple.y + 3.0 * wide.x);
    foam = max(foam, smoothstep(1.8, 2.6, _Wind.z) * smoothstep(0.80, 0.98, crest) * smoothstep(0.02, 0.30, broken) * smoothstep(0.5, 2.0, land) * 0.55);
    if (_BenchNoContact != 0.0) foam = 0.0;
    foam = max(foam, smoothstep(0.30, 0.42, broken) * _Scum * 0.6);

    // Sun and moon glitter; the lower they stand, the wider. From afar one sees whole waves shine.
    float moon = _NightGlow * smoothstep(0.0, -0.15, _SunDir.y);
    vec4 lights = Brush(p.xz * 1.7 + slope * 1.5 + _Time.y * 0.013);
    float sparkle = mix(smoothstep(0.02, 0.45, swell), smoothstep(0.05, 0.30, lights.x * 0.8 + dabs.x * 0.6 + ripple.y * 0.4), near * near);
    // The moon is a soft gleam, most of all on sheltered water, for scraps of light would look like litter.
    sparkle = mix(sparkle, 0.25, moon * mix(0.6, 1.0, smoothstep(4.0, 1.0, land)));
    vec3 shines = moon > 0.0 ? _MoonDir.xyz : _SunTowards.xyz;
    float glint = pow(max(dot(n, normalize(way + shines)), 0.0), mix(mix(160.0, 520.0, smoothstep(0.2, 0.6, _SunTowards.y)), mix(90.0, 160.0, near), moon));
    glint *= (0.12 + 0.88 * sparkle) * _SunGlint * (1.0 - _IslandWeather.w) * (moon > 0.0 ? moon * mix(0.7, 0.3, near) : sun * smoothstep(0.0, 0.1, _SunDir.y));
    // Close by it dances in small drops of light, and is nowhere as white as paper.
    vec4 drops = Brush(p.xz * vec2(4.3, 5.9) + slope * 2.5 - _Time.y * 0.021);
    glint = mix(glint, 0.62 * (1.0 - exp(-2.0 * glint)) * smoothstep(-0.02, 0.26, drops.x + 0.5 * drops.z), near * near * (1.0 - moon));
    glint += smoothstep(0.30, 0.44, lights.y) * _Flecks * 0.25 * clamp(3.0 * wave, 0.0, 1.0);

    // What is added, and how much of the ground below it covers
    float cover = 1.0 - (1.0 - hidden) * (1.0 - mirror);
    vec3 c = mix(body * hidden, sky, mirror);
    c = mix(c, _Foam.rgb * light, foam);
    cover = mix(cover, 1.0, foam);
#ifdef SNOWLAND
    vec3 ice;
    float shelf = ShelfIce(p.xz, land, ice);
    c = mix(c, ice * light, shelf);
    cover = mix(cover, 1.0, shelf);
    glint *= 1.0 - shelf;
#endif
    c += _Sunlit.rgb * glint * 1.2 + sky * max(rings, 0.0) * 0.25;

    // Far out the sea is only a wash on the paper the town stands on, darkest where the brush stopped.
    if (_Paper.a > 0.0)
    {
        float edge_ = outside + 7.0 * Brush(p.xz * 0.011).x + 3.0 * patch_.x + 0.8 * Brush(p.xz * 0.21).z;
        float dry = smoothstep(-1.5, 4.6, edge_) * 0.5 + smoothstep(4.3, 5.0, edge_) * 0.5;
        c *= 1.0 - 0.14 * smoothstep(2.6, 4.5, edge_) * (1.0 - smoothstep(4.5, 4.8, edge_));
        vec2 bedPast = PastArea(p.xz - way.xz * (max(deep, 1.0) / max(way.y, 0.05)));
        if (max(outside, max(bedPast.x, bedPast.y)) > 0.0)
        {
            // No ground is drawn where the eye would meet it; what shows of it is the colour of the deep bed.
            c += _GroundPal[3].rgb * light * 0.5 * (1.0 - cover);
            cover = 1.0;
        }
#ifdef SNOWLAND
        // The highland stands in mist instead of a sea, and from the side one sees some of it under the rim.
        float mist = max(smoothstep(-0.6, -0.1, outside), step(0.1, shore.x) * smoothstep(-4.0, -3.0, outside));
        c = mix(c, HighMist * light, mist);
        cover = max(cover, mist);
        c = mix(Air(c / max(cover, 1e-3), p), _Air.rgb, max(smoothstep(10.0, 70.0, outside), mist * MistIsSky(way.y)));
        colour = vec4(c * cover, cover);
        return;
#endif
        c = Air(c / max(cover, 1e-3), p);
        // Paper has no air over it but at the very horizon. Lightning does not bleach it, and the evening colours it like the sky.
        light = mix(light / max(Brightness(light) / 0.97, 1.0), _Air.rgb + 0.25, 0.6 * evening);
        // At night it lies in the dark, or it would outshine the town.
        vec3 paper = _Paper.rgb * light * (0.93 + 0.10 * Brush(p.xz * 0.5).y + 0.06 * patch_.x) * mix(vec3(1), vec3(0.32, 0.41, 0.50), moon);
        // Fog lies on it as on the sea.
        paper = mix(paper, _Air.rgb, _Banks);
        // Who stands in the town sees no sheet of paper but water up to the sky.
        float above = smoothstep(0.02, 0.14, way.y), far = smoothstep(mix(30.0, 60.0, above), mix(110.0, 240.0, above), away);
        colour = vec4(mix(mix(c, paper, dry * above), _Air.rgb, far) * cover, cover);
        return;
    }
    colour = vec4(Air(c / max(cover, 1e-3), p) * cover, cover);
}
