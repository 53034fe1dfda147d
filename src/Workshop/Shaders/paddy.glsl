// Terraced fields. Low banks divide each terrace into plots, and on every plot the year's work has come to another point.

const float RowsApart = 0.085;

struct Plot
{
    float inside;   // distance to the bank around it
    vec2 across;    // from one of its rows to the next
    float water;    // how much of it stands under water
    float grown;    // 0 bare mud .. 1 dense rice
    float ripe;
    float own;      // its number
};

// Where rice can grow: on what lies level above the foot of the lowest wall.
float Tread(float height, vec3 up) { return smoothstep(0.50, 0.58, height) * smoothstep(0.90, 0.955, up.y); }

Plot PlotAt(vec3 p)
{
    const float Wide = 2.1;
    vec2 at = p.xz / Wide, cell = floor(at), first = vec2(8), second = vec2(8);
    float own = 0.0;
    for (int i = 0; i < 9; i++)
    {
        vec2 there = cell + vec2(i % 3 - 1, i / 3 - 1);
        vec2 chance = fract(sin(vec2(dot(there, vec2(12.9898, 78.233)), dot(there, vec2(39.346, 11.135)))) * 43758.547);
        vec2 way = there + 0.5 + 0.7 * (chance - 0.5) - at;
        if (dot(way, way) < dot(first, first))
        {
            second = first;
            first = way;
            own = chance.x;
        }
        else if (dot(way, way) < dot(second, second)) second = way;
    }
    // Spring floods, autumn ripens, and after the harvest the mud lies bare.
    float work = fract(own * 5.3) * dot(_Season, vec4(0.62, 1.0, 0.55, 0.42)) + 0.45 * _Season.z;
    // Rows run along the slope, as the terraces do.
    vec2 middle = (at + first) * Wide, side = vec2(0.9, 0);
    vec2 down = vec2(GroundHeight(middle - side) - GroundHeight(middle + side), GroundHeight(middle - side.yx) - GroundHeight(middle + side.yx));
    Plot plot = Plot(dot(0.5 * (first + second), normalize(second - first)) * Wide, normalize(down + vec2(0.01, 0.003)), 0.0, 0.0, 0.0, own);
    if (work < 0.32) { plot.water = 1.0; plot.grown = 0.22; }
    else if (work < 0.44) plot.water = 1.0;
    else if (work < 0.74) { plot.water = 0.5; plot.grown = 0.55 + 1.1 * (work - 0.44); }
    else { plot.grown = 1.0; plot.ripe = 1.0; }
    return plot;
}

#ifndef KERNEL
void Paddy(inout Surface s, vec3 p, float there)
{
    there *= Tread(p.y, s.normal);
    if (there <= 0.0) return;
    Plot plot = PlotAt(p);
    vec4 soft = Brush(p.xz * 0.47), fine = Brush(p.xz * 1.9);
    float across = dot(p.xz, plot.across) / RowsApart, near = 1.0 - smoothstep(0.35, 1.0, fwidth(across));
    // Water lies smooth between the seedlings.
    float row = mix(0.45, smoothstep(0.22, 0.40, abs(fract(across) - 0.5) + 0.25 * fine.x), near * (1.0 - plot.water));

    vec3 mud = vec3(0.165, 0.130, 0.085) * (1.0 + 0.5 * soft.x + 0.4 * fine.y) * mix(1.0, 0.80 + 0.40 * row, 1.0 - plot.grown);
    vec3 green = mix(vec3(0.290, 0.395, 0.115), vec3(0.150, 0.265, 0.075), plot.grown * (0.6 + 0.4 * plot.own));
    vec3 crop = mix(green, vec3(0.56, 0.43, 0.15), plot.ripe) * (1.0 + 0.5 * soft.x + 0.3 * fine.x);
    float leaves = clamp(plot.grown * (0.70 + 0.42 * row), 0.0, 1.0), level = smoothstep(0.950, 0.980, s.normal.y + 0.03 * fine.z);
    // Water stands only where it is level. Around it and between the plots there is turf, and who walks to the fields wears it down.
    float bank = smoothstep(0.075, 0.045, plot.inside + 0.05 * fine.x), open = plot.water * (1.0 - leaves) * (1.0 - bank) * level;
    vec3 turf = mix(s.colour, vec3(0.215, 0.180, 0.105), 0.7 * smoothstep(0.045, 0.02, plot.inside + 0.05 * fine.z) * smoothstep(0.15, -0.05, soft.z + 0.3 * fine.x));
    vec3 c = mix(mix(mud * (1.0 - 0.45 * open), crop, leaves), turf, max(bank, plot.water * (1.0 - level)));
    if (_Snowland > 0.0)
    {
        // In the highland it is barley, long cut: stubble in rows, and snow between them and on all that slopes.
        bank = max(bank, 1.0 - level);
        float stubble = mix(0.5, smoothstep(0.12, 0.34, abs(fract(across) - 0.5) + 0.2 * fine.x), near) * (1.0 - bank);
        c = mix(vec3(0.235, 0.180, 0.135), vec3(0.450, 0.365, 0.250), stubble) * (1.0 + 0.4 * soft.y);
        float snow = smoothstep(0.1, 0.9, 0.82 + 0.7 * soft.x + 0.3 * fine.y - 0.4 * stubble - 0.35 * plot.own + 0.3 * bank);
        c = mix(c, vec3(0.80, 0.85, 0.91), snow);
        open = 0.0;
    }
    s.colour = mix(s.colour, c, there);

    open *= there * (1.0 - _IslandWeather.y);
    vec3 eye = normalize(_Eye.xyz - p), back = reflect(-eye, normalize(vec3(0.05 * fine.x, 1, 0.05 * fine.z)));
    vec3 sky = mix(_SkyHorizon.rgb, _SkyTop.rgb, smoothstep(0.0, 0.7, back.y)) * (1.0 + 0.35 * soft.x);
    // An evening sky alone would look like clay; as on the sea, blue from above lies in it.
    sky = mix(sky, Brightness(sky) * vec3(0.62, 0.86, 1.30), 0.8 * Evening());
    float mirror = open * mix(0.20 + 0.75 * (1.0 - eye.y) * (1.0 - eye.y), 0.8, 0.7 * Evening());
    s.colour *= 1.0 - mirror;
    s.glow += sky * mirror;
    s.shine = max(s.shine, 0.8 * open);
}
#endif
