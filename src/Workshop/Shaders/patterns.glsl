// How each material is painted: one large soft variation, one fine grain, wear where rain and feet leave it.

void Plaster(inout Surface s, vec3 p, vec2 uv, float age, vec4 cloud)
{
    vec4 wash = Brush(uv * 0.43 + 0.2), grain = Brush(uv * 1.7), runs = Brush(vec2(uv.x * 1.7, uv.y * 0.16));
    float foot = p.y - max(GroundHeight(p.xz), 0.0);
    // Lime is laid on in coats, and each ends somewhere.
    float coat = smoothstep(-0.03, 0.03, wash.z + grain.x * 0.3) - 0.5;
    s.colour *= 1.0 + cloud.x * 0.10 + wash.x * 0.16 + grain.y * 0.07 + coat * 0.05;
    // It thins out to the warm clay under it.
    float worn = smoothstep(0.08, 0.28, wash.x * 0.8 + grain.x * 0.6 + age * 0.30 - 0.10);
    s.colour = mix(s.colour, s.colour * vec3(0.84, 0.78, 0.69), worn * age * 0.75);
    // Rain runs down from the eaves, damp rises from the foot.
    float run = smoothstep(0.02, 0.36, runs.z + wash.x * 0.7) * age;
    s.colour *= mix(vec3(1), vec3(0.66, 0.69, 0.68), run * 0.6);
    float damp = smoothstep(0.20 + 0.12 * age, 0.0, foot + grain.x * 0.14 + wash.x * 0.12) * (0.25 + 0.75 * age);
    s.colour *= mix(vec3(1), vec3(0.56, 0.60, 0.52), damp * 0.7);
}

// Snow on roofs and walls: soft swells, blue where they turn away from the sun.
void Settled(inout Surface s, vec3 p, vec4 cloud)
{
    vec2 sun = normalize(_SunTowards.xz + vec2(1e-4, 0));
    float rise = 1.3 * (Brush((p.xz + 0.15 * sun) * 0.25).x - Brush(p.xz * 0.25).x) + 0.9 * (Brush((p.xz + 0.03 * sun) * 1.1).x - Brush(p.xz * 1.1).x);
    s.normal = normalize(s.normal - vec3(sun.x, 0, sun.y) * rise);
    s.colour = mix(vec3(0.71, 0.72, 0.735), vec3(0.51, 0.59, 0.72), smoothstep(-0.30, 0.45, rise + 0.5 * cloud.x));
}

void Grain(inout Surface s, vec2 uv, float depth)
{
    // The fibres follow the long side: beams lie, all else stands.
    vec2 along = abs(uv.y) < 0.035 && abs(uv.x) > 0.04 ? uv.yx : uv;
    vec4 fibre = Brush(vec2(along.x * 3.1, along.y * 0.32)), board = Brush(vec2(along.x * 0.7, along.y * 0.05));
    s.colour *= 1.0 + depth * (fibre.z * 0.55 + board.x * 0.45);
}

// Trunks have no coordinates; their bark stands in ridges up and down.
void Bark(inout Surface s, vec3 p, float rough)
{
    // Seen from two sides, for no other number runs around a trunk that may stand anywhere.
    vec2 side = s.normal.xz * s.normal.xz;
    side /= max(side.x + side.y, 0.001);
    vec4 ridge = Brush(vec2(p.z * 3.4, p.y * 0.42)) * side.x + Brush(vec2(p.x * 3.4, p.y * 0.42)) * side.y;
    vec4 scale = Brush(vec2(p.z * 1.1, p.y * 0.9)) * side.x + Brush(vec2(p.x * 1.1, p.y * 0.9)) * side.y;
    float cane;
    QuietGreen(s.colour, cane);
    cane *= step(0.6, rough);
    s.colour *= 1.0 + rough * (1.0 - 0.8 * cane) * (ridge.z * 0.9 + scale.x * 0.6 + 0.10);
    // Old bark is cracked, and has moss at its foot.
    float old = smoothstep(0.5, 0.7, rough) * (1.0 - cane), foot = p.y - max(GroundHeight(p.xz), 0.0);
    s.colour *= 1.0 - 0.35 * old * smoothstep(0.02, -0.10, ridge.z + 0.5 * ridge.y);
    s.colour = mix(s.colour, vec3(0.105, 0.125, 0.050) * (1.0 + ridge.y + scale.x), old * 0.6 * smoothstep(0.0, 0.3, scale.x + 0.5 * ridge.x + 0.16 - 0.8 * foot));
    // Green wood is bamboo: smooth, with a dark joint and a pale ring below it.
    float joint = fract(p.y * 3.1 + 0.6 * sin(p.x * 1.7 + p.z * 1.3));
    s.colour *= 1.0 + cane * (0.35 * smoothstep(0.80, 0.93, joint) - 0.75 * smoothstep(0.94, 0.96, joint) * smoothstep(1.0, 0.985, joint) + 0.12 * joint - 0.1);
}

void Stone(inout Surface s, vec3 p, vec2 uv, vec4 cloud)
{
    vec4 fine = Brush(uv * 1.3), rough = Brush(uv * 0.37 + 0.31);
    s.colour *= 1.0 + cloud.x * 0.16 + rough.x * 0.20 + fine.y * 0.12 - smoothstep(0.2, 0.4, fine.w) * 0.12;
    s.colour = mix(s.colour, s.colour * vec3(0.84, 0.93, 0.76), smoothstep(0.05, 0.35, cloud.z + rough.x * 0.5) * 0.4);

    // The walls of terraces are of field stones without mortar.
    float green, wall = 1.0 - smoothstep(0.01, 0.03, abs(vColour.a - 0.25));
    float blades = 1.0 + fine.x * 0.45 + Brush(vec2(uv.x * 6.3, uv.y * 3.4)).x * 0.5 + rough.x * 0.4;
    vec3 turf = QuietGreen(s.colour, green) * vec3(0.80, 0.78, 0.78) * blades;
    wall *= 1.0 - green;
    if (wall > 0.0)
    {
        vec2 laid = Cobbles((uv + rough.xz * 0.08) * vec2(6.5, 11.0));
        float near = 1.0 - smoothstep(0.3, 0.9, 11.0 * length(fwidth(uv)));
        vec3 stone = mix(s.colour, vec3(Brightness(s.colour)) * vec3(1.12, 1.06, 0.96), 0.6) * (1.0 + rough.x * 0.5 + fine.x * 0.4);
        stone *= mix(0.95, (0.75 + 0.85 * laid.y) * (0.30 + 0.70 * smoothstep(0.02, 0.16, laid.x)), near);
        s.colour = mix(s.colour, stone, wall);
    }
    s.colour = mix(s.colour, turf, green);
}

// The bed between flagstones: river pebbles, set upright and swept full of sand.
void Pebbles(inout Surface s, vec3 p)
{
    vec4 swept = Brush(p.xz * 0.7);
    vec2 stone = Cobbles(p.xz * 34.0 + swept.xz * 0.6);
    float near = 1.0 - smoothstep(0.25, 0.8, 34.0 * max(fwidth(p.x), fwidth(p.z))), sand = smoothstep(0.02, 0.20, swept.x);
    vec3 own = mix(vec3(0.90, 0.96, 1.04), vec3(1.12, 1.03, 0.90), fract(stone.y * 7.0)) * (0.72 + 0.5 * stone.y);
    s.colour *= mix(vec3(0.86), mix(vec3(0.50, 0.46, 0.40), own, smoothstep(mix(0.04, 0.22, sand), 0.34, stone.x)), near);
}

void Slabs(inout Surface s, vec3 p, vec2 centre, vec2 half_, vec2 at)
{
    if (half_.x < 0.0) Pebbles(s, p);
    if (half_.x <= 0.0 || half_.y <= 0.0 || s.normal.y < 0.5) return;
    vec2 edge = half_ - abs(at);
    float joint = 1.0 - smoothstep(0.0, 0.007, min(edge.x, edge.y) + Brush(p.xz * 1.1).y * 0.006);
    // Many slabs have their middle on a whole 64th, where the tone would flip within one.
    float tone = Chance(floor(centre * 64.0 + 0.37)) - 0.5;
    s.colour *= mix(vec3(1), vec3(1.04, 1.0, 0.93), fract(tone * 37.0)) * (1.0 + tone * 0.22) * (1.0 - 0.38 * joint);
}

// Pan tiles in rows that run downhill. The fields have no coordinates of their own, so place and slope give them.
void Tiles(inout Surface s, vec3 p, float age, vec4 cloud)
{
    vec2 down = s.normal.xz;
    // Covered walks are almost flat.
    if (dot(down, down) < 0.00002) return;
    float turn = round(atan(down.y, down.x) / 0.1309) * 0.1309;
    down = vec2(cos(turn), sin(turn));
    float across = dot(p.xz, vec2(-down.y, down.x)) / 0.0735, along = (dot(p.xz, down) * 0.8 - p.y * 0.62) / 0.052;
    vec2 seen = fwidth(vec2(across, along));
    float near = 1.0 - smoothstep(0.35, 1.1, max(seen.x, seen.y));
    float row = fract(across) - 0.5, column = floor(across);
    // A round cover tile over every joint between two hollow rows.
    float cover = 1.0 - smoothstep(0.17, 0.25, abs(row));
    float lap = fract(along + cover * 0.5 + fract(column * 0.377) * 0.15);
    float tone = Chance(vec2(column, floor(along + cover * 0.5))) - 0.5;
    float shade = mix(0.66 + 0.30 * smoothstep(0.0, 0.35, 0.5 - abs(row)) - 0.20 * smoothstep(0.36, 0.24, abs(row)), 1.24 - 1.3 * row * row * 4.0, cover);
    shade *= 1.0 - 0.34 * (1.0 - smoothstep(0.0, 0.16, lap)) + 0.10 * smoothstep(0.7, 1.0, lap);
    s.colour *= mix(1.0, shade * (1.0 + tone * 0.30), near);
    vec2 side = vec2(-down.y, down.x) * row * mix(-1.6, 4.0, cover);
    s.normal = normalize(s.normal + vec3(side.x, 0, side.y) * near * 0.55);
    s.open *= mix(1.0, mix(0.8, 1.0, cover), near);
}

void Moss(inout Surface s, vec3 p, float age, vec4 cloud)
{
    vec4 fine = Brush(p.xz * 0.8 + p.y * 0.3);
    s.colour *= 1.0 + cloud.x * 0.26 + fine.x * 0.12;
    float moss = smoothstep(0.16, 0.42, cloud.z * 0.7 + fine.x * 0.6 + age * 0.42 - 0.14) * age;
    s.colour = mix(s.colour, vec3(0.115, 0.125, 0.062), moss * 0.5);
}

// Short strokes side by side, each with its own tone and none beginning where its neighbour does
float Strokes(vec2 at, float size)
{
    vec2 q = vec2(at.y, at.x + 0.7 * at.y) * vec2(130.0, 420.0) / size + vec2(0, 9.0 * Brush(at * 1.1).x);
    float row = floor(q.y);
    q.x += fract(row * 0.618);
    vec2 within = fract(q), off = 2.0 * within - 1.0;
    float tone = Chance(vec2(floor(q.x), row)) - 0.5;
    return tone * (1.0 - off.y * off.y) * smoothstep(0.0, 0.3, within.x) * smoothstep(1.0, 0.6, within.x);
}

// Hair hangs down an animal's flanks; a sheep's wool stands in small curls. The place is that on its coat, along the body and up.
void Coat(inout Surface s, vec3 p, vec2 at, bool wool)
{
    float seen = length(fwidth(at)), near = 1.0 - smoothstep(0.0015, 0.006, seen);
    if (wool)
    {
        vec2 q = at * 150.0 + 3.0 * Brush(at * 4.0).xy;
        float curl = sin(q.x + 1.9 * sin(q.y * 0.8)) * sin(q.y + 1.9 * sin(q.x * 0.7));
        s.colour *= 1.0 + near * 0.22 * curl;
    }
    else
    {
        // Strokes grow with the distance, so that one always sees about as many.
        float level = clamp(log2(seen / 0.0014), 0.0, 2.99), from = exp2(floor(level));
        float light = mix(Strokes(at, from), Strokes(at, 2.0 * from), fract(level)) * smoothstep(2.99, 2.0, level) + 0.5 * Brush(at * 1.9).x;
        s.colour = s.colour * (1.0 + 0.65 * light) + 0.010 * max(light, 0.0);
    }
    // Far away, an animal is a dark mark on the snow rather than one more pale spot.
    s.colour *= 1.0 - 0.6 * smoothstep(0.006, 0.014, seen) * smoothstep(0.6, 0.3, Brightness(s.colour));
    // Light comes through the tips of the hair along the outline.
    float rim = 1.0 - abs(dot(s.normal, normalize(_Eye.xyz - p)));
    s.colour += (0.35 * s.colour + 0.025 * near) * rim * rim * rim;
#ifdef SNOWLAND
    // The snow lights it from below, the more the less the sky does.
    s.glow += (s.colour + 0.01) * SkyLight(vec3(0, 1, 0)) * (0.45 * smoothstep(0.9, -0.6, s.normal.y));
#endif
}

// Gilding and copper show what is around them in their own colour: snow below, the dark foot of the land, the bright rim of
// the sky. The smith's hammer has left dents.
void Metal(inout Surface s, vec3 p, vec2 uv)
{
    // Without an edge where a drum's skin turns from one axis to the other
    vec4 cloud = Brush((p.xz + p.y * vec2(0.4, 0.55)) * 0.13);
    vec3 back = reflect(normalize(p - _Eye.xyz), normalize(s.normal + 0.12 * cloud.xyz + 0.05 * Brush(uv * 2.3).xyz));
    vec3 snow = (SkyLight(vec3(0, 1, 0)) * _Sunlit.w + _Sunlit.rgb * sqrt(max(_SunTowards.y, 0.0))) * (0.42 + 0.5 * _NightGlow);
    vec3 sky = mix(_SkyHorizon.rgb * 1.5, _SkyTop.rgb * 0.8, smoothstep(0.1, 0.8, back.y));
    float foot = (back.y + 0.10) / 0.16, spot = pow(max(dot(back, _SunTowards.xyz), 0.0), 9.0);
    vec3 around = mix(snow, sky, smoothstep(-0.1, 0.1, back.y)) * (1.0 - 0.55 * exp(-foot * foot));
    s.glow = mix(s.colour, vec3(Brightness(s.colour)), 0.5 * _NightGlow) * (around * 1.25 + _Sunlit.rgb * spot * 0.9);
    s.colour *= 0.35;
}
