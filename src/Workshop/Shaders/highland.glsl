// What the ground of the highland is made of: snow as the wind left it, the earth below, rock, ice and gravel.

// The uneven tones of a place, from washes many metres wide to single strokes; ragged is for borders.
struct Washes { vec4 cloud, mid, fine, dabs, blades; float ragged; };

// Stones of which so many lie in a metre: how far inside one a point is, the stone's own number, and how well it is seen from here.
vec3 Stones(vec2 at, float many, vec2 aside) { return vec3(Cobbles(at * many + aside), 1.0 - smoothstep(0.2, 0.8, many * length(fwidth(at)))); }

// The way in which the wind blows, and across it.
const vec2 Along = vec2(0.8, -0.6), Across = vec2(0.6, 0.8);

// How much a layer of the snow rises towards the sun.
float Rise(vec2 q, vec2 sun, vec2 scale, float reach) { return (Brush((q + sun * reach) * scale).x - Brush(q * scale).x) / reach; }

// How far a slope turns towards a high sun, against level ground, -1 to 1. It lights all of them nearly alike, and mountains would
// have no form.
float Turned(vec3 n)
{
    float high = _SunTowards.y;
    return (smoothstep(high - 0.45, high + 0.15, dot(n, _SunTowards.xyz)) * 2.0 - 1.0) * smoothstep(0.15, 0.5, high) * (1.0 - _NightGlow);
}

// Snow in long swells and ridges, blue where it turns away from the sun, rippled near the eye. Where the wind has blown it
// thin, withered grass and stones come through.
vec3 Drifts(vec3 p, inout vec3 n, Washes w)
{
    vec2 sun = normalize(_SunTowards.xz + vec2(1e-4, 0)), q = vec2(dot(p.xz, Along), dot(p.xz, Across)) + 1.6 * Brush(p.xz * 0.009).xz, s = vec2(dot(sun, Along), dot(sun, Across));
    float near = 1.0 - smoothstep(4.0, 14.0, distance(p, _Eye.xyz));
    float rise = 0.85 * Rise(q, s, vec2(0.030, 0.060), 0.6) + 0.11 * Rise(q, s, vec2(0.11, 0.32), 0.2);
    if (near > 0.0) rise += near * (0.022 * Rise(q, s, vec2(0.55, 1.7), 0.04) + 0.006 * Rise(q, s, vec2(1.7, 4.1), 0.012));
    float level = smoothstep(0.75, 0.95, n.y), shaded = -0.5 * Turned(n) * (1.0 - level);
    n = normalize(n - vec3(sun.x, 0, sun.y) * (rise * mix(0.4, 1.0, level) * mix(0.3, 1.0, smoothstep(0.15, 0.6, _SunTowards.y))));
    vec3 snow = mix(vec3(0.77, 0.775, 0.785), mix(vec3(0.54, 0.62, 0.75), vec3(0.46, 0.56, 0.73), near), smoothstep(-0.38, 0.46, rise + shaded + 0.45 * w.cloud.x)) * (1.0 + w.fine.y * 0.03 + w.blades.y * 0.05);

    // Grass knows where the snow is thin. Tufts stand out of it first, and among them drifts are left in their lee; from afar
    // one sees only how many there are.
    float grass = textureLod(_IslandField, VertexMap(p.xz), 0.0).r;
    float blown = grass + 1.1 * Brush(p.xz * 0.017).x + 0.75 * Brush(q * vec2(0.045, 0.13)).x - 0.35 * rise;
    float tufts = 0.30 * w.mid.x + 0.45 * w.dabs.x + 0.35 * w.fine.x + 0.45 * w.blades.x, soft = mix(0.30, 0.10, near);
    float thin = smoothstep(-soft, soft, blown - 0.45 + 0.8 * tufts) * level;
    if (thin > 0.0)
    {
        vec3 stone = Stones(p.xz, 7.0, w.mid.xz);
        vec3 turf = mix(vec3(0.34, 0.26, 0.165), vec3(0.20, 0.155, 0.115), smoothstep(-0.2, 0.2, w.cloud.z + w.mid.x + w.dabs.z)) * (1.0 + w.fine.x * 0.7 + w.blades.x * 0.9 + w.blades.y * 0.4);
        turf = mix(turf, vec3(0.27, 0.255, 0.235) * (0.7 + 0.6 * stone.y), stone.z * step(0.78, stone.y) * smoothstep(0.05, 0.16, stone.x));
        snow = mix(snow, turf, thin * mix(0.55, 0.8, near));
    }
    return snow;
}

// How bright the ground is where single stones lie in it, each of its own size and tone, with a shadow at its foot; bare is the
// share of the ground without any.
float Lying(vec2 at, float many, vec2 aside, float bare)
{
    vec2 stone = Cobbles(at * many + aside);
    float size = fract(stone.y * 17.0), inside = stone.x - 0.22 * size, tone = 0.72 + 0.75 * fract(stone.y * 37.0);
    float c = mix(mix(1.0, 0.6, smoothstep(-0.10, 0.0, inside)), tone * (0.86 + 0.3 * smoothstep(0.02, 0.25, inside)), smoothstep(0.0, 0.05, inside));
    return mix(1.0, c, step(bare, stone.y) * (1.0 - smoothstep(0.15, 0.7, many * length(fwidth(at)))));
}

// Moraines and fans: grit and small stones, bare where the snow has blown away, and darker in their hollows.
vec3 Gravel(vec3 snow, vec2 at, vec2 deposit, float hollow, Washes w)
{
    float most = min(max(deposit.x, deposit.y), 1.0);
    if (most == 0.0) return snow;
    vec3 till = mix(vec3(0.150, 0.148, 0.150), vec3(0.255, 0.225, 0.180), min(deposit.y * 2.0, 1.0)) * (1.0 + w.fine.x * 0.5 + w.mid.x * 0.4);
    till *= 1.0 + 0.5 * w.blades.x + 0.4 * w.dabs.x;
    // Small stones, larger ones and blocks lie in the grit.
    till *= Lying(at, 57.0, w.mid.xz, 0.62) * Lying(at, 23.0, w.mid.zx * 2.0, 0.75) * Lying(at, 11.0, w.fine.xz, 0.84);
    till *= 1.0 - 0.25 * hollow * min(most * 4.0, 1.0);
    return mix(snow, till, smoothstep(0.12, 0.62, most + w.ragged * 0.9) * (0.86 + 0.14 * smoothstep(0.3, -0.1, w.fine.y + w.mid.y)));
}

// Feet press the snow down to the earth: grey slush where it is thin, grit where it is gone.
vec3 Trodden(vec2 at, Washes w)
{
    float worn = w.mid.x + 0.7 * w.fine.x + 0.5 * w.dabs.x + 0.6 * w.blades.x;
    vec3 snow = vec3(0.60, 0.62, 0.65) * (1.0 + w.fine.y * 0.1 + w.dabs.x * 0.12);
    vec3 slush = vec3(0.415, 0.395, 0.370) * (1.0 + w.fine.x * 0.5 + w.blades.x * 0.6);
    vec3 earth = vec3(0.225, 0.190, 0.150) * (1.0 + w.fine.x * 0.7 + w.dabs.x * 0.5 + w.blades.x * 0.5);
    earth *= Lying(at, 53.0, w.mid.xz, 0.45) * Lying(at, 25.0, w.mid.zx * 2.0, 0.80);
    return mix(mix(snow, slush, smoothstep(-0.16, 0.14, worn)), earth, 0.9 * smoothstep(0.08, 0.36, worn));
}

// Small round stones at a lake, dark where the water reaches them, with snow between those that lie dry.
vec3 Shingle(vec3 snow, vec2 at, float wet, Washes w)
{
    vec3 stone = Stones(at, 19.0, w.mid.xz);
    vec3 c = mix(vec3(0.215, 0.200, 0.185), vec3(0.38, 0.365, 0.345), stone.y) * mix(1.0, 0.70 + 0.38 * smoothstep(0.0, 0.22, stone.x), stone.z) * (1.0 + w.fine.x * 0.4);
    c = mix(c, snow, (1.0 - wet) * smoothstep(0.25, -0.05, mix(0.1, 0.07 + 0.4 * stone.x, stone.z) + 0.6 * w.fine.x));
    return c * mix(1.0, 0.55, wet);
}

// How far rock stands out of the snow: on ribs and steep faces, but not on their ledges, and not in clefts. The peaks are white.
float BareRock(vec3 p, vec3 n, vec2 side, Washes w)
{
    if (n.y > 0.93) return 0.0;
    const float Wide = 0.8;
    float around = GroundHeight(p.xz + vec2(Wide, 0)) + GroundHeight(p.xz - vec2(Wide, 0)) + GroundHeight(p.xz + vec2(0, Wide)) + GroundHeight(p.xz - vec2(0, Wide));
    float cleft = clamp(around * 0.25 - GroundHeight(p.xz), -0.3, 0.3);
    float ledge = Brush(vec2(p.x + p.z, p.y * 7.0) * 0.11 + w.mid.xz * 0.05).x;
    // Seen from the side, for on a slope a pattern that lies flat is drawn out and torn
    vec4 torn = Brush(p.zy * vec2(0.8, 0.5)) * side.x + Brush(p.xy * vec2(0.8, 0.5) + 0.4) * side.y;
    float bare = 0.74 - n.y + 0.12 * ledge + 0.26 * torn.x + 0.12 * torn.y - 1.4 * cleft - 0.16 * smoothstep(2.0, 6.0, p.y);
    // Here it ends in a firm edge, there it thins out.
    float soft = mix(0.03, 0.16, smoothstep(-0.15, 0.15, w.mid.z + 0.6 * w.cloud.x));
    // Hills have none.
    return smoothstep(-soft, soft, bare - 0.35 * smoothstep(0.70, 0.90, n.y));
}

// The palette's slate under a low warm sun; by night the snow around it lights it. Snow lights its clefts, too: as dark as those of
// other mountains they would look like smoke.
vec3 WarmRock(vec3 c, vec3 n, float open)
{
    float turned = Turned(n), tone = Brightness(c);
    vec3 form = mix(vec3(1), turned > 0.0 ? vec3(1.25, 1.17, 1.07) : vec3(0.68, 0.74, 0.86), abs(turned));
    c = mix(c, tone * vec3(1.16, 1.0, 0.86), 0.75) * pow(0.15 / max(tone, 0.01), 0.32);
    // Slopes without ledges are wide open to the sky, and would be paler than the crags beside them.
    return form * c * (mix(1.25, 0.95, smoothstep(0.80, 1.0, open)) + 2.2 * _NightGlow);
}

// Crevasses lie in rows across the flow, each a slit that runs out at both ends. How far inside one a point is, in units,
// and on which of its sides, -1 to 1.
vec2 Crevasse(vec2 q, float wide)
{
    const float Apart = 0.34, Long = 1.5;
    q.x += 0.6 * Brush(vec2(q.y * 0.045, q.x * 0.02)).x + 0.16 * Brush(q * 0.31).x;
    float row = floor(q.x / Apart), own = Chance(vec2(row, 3.0));
    float y = q.y / Long + own * 17.0, n = floor(y), size = Chance(vec2(row, n));
    y = 2.0 * fract(y) - 1.0;
    float x = (fract(q.x / Apart) - 0.5) * Apart + 0.09 * Brush(q * vec2(0.9, 0.5)).x, reach = 0.3 + 0.7 * size;
    float half_ = wide * max(size - 0.12, 0.0) * max(1.0 - y * y / (reach * reach), 0.0) - 0.012;
    return vec2(half_ - abs(x), x / max(half_, 0.001));
}

// A glacier: snow on blue ice that flows downhill, torn open where it steepens, with gravel along its sides.
vec3 Glacier(vec3 below, vec3 snow, vec3 p, vec2 at, float cover, Washes w, out float ice)
{
    const float Far = 1.25;
    vec2 fall = vec2(GroundHeight(p.xz - vec2(Far, 0)) - GroundHeight(p.xz + vec2(Far, 0)), GroundHeight(p.xz - vec2(0, Far)) - GroundHeight(p.xz + vec2(0, Far)));
    float grade = length(fall) / (2.0 * Far), steep = smoothstep(0.15, 0.9, grade);

    // Only a few directions are drawn, and blended: a pattern that turned with the slope would be torn to pieces.
    float turn = atan(fall.y, fall.x + 1e-6) / 0.7853982, first = floor(turn), next = smoothstep(0.35, 0.65, turn - first);
    vec2 gap = vec2(-1, 0);
    float pixel = length(fwidth(p)), open = 0.0, side = 0.0, streak = 0.0;
    for (int i = 0; i < 2; i++)
    {
        float a = (first + float(i)) * 0.7853982, weight = i == 0 ? 1.0 - next : next;
        if (weight <= 0.0) continue;
        vec2 down = vec2(cos(a), sin(a)), q = vec2(dot(p.xz, down) - p.y * 0.6, dot(p.xz, vec2(-down.y, down.x)));
        gap = Crevasse(q, mix(0.048, 0.12, steep));
        float in_ = smoothstep(-0.6 * pixel, 0.6 * pixel, gap.x) * weight;
        open += in_;
        side += in_ * gap.y * sign(dot(down, _SunTowards.xz));
        streak += weight * Brush(vec2(q.x * 0.03, q.y * 0.21)).x;
    }
    side /= max(open, 0.001);

    ice = smoothstep(0.30, 0.42, cover + w.ragged * 0.22);
    float blue = smoothstep(-0.10, 0.30, streak + 0.5 * w.mid.x + 0.35 * steep - 0.12);
    vec3 c = mix(vec3(0.78, 0.81, 0.84), vec3(0.34, 0.56, 0.68), blue * 0.7) * (1.0 + w.fine.x * 0.16 + w.dabs.x * 0.14 + w.dabs.y * 0.08);
    // Snow bridges many of them.
    float bridge = smoothstep(0.02, 0.16, w.mid.z + 0.5 * w.fine.x - 0.10 * steep);
    c = mix(c, snow, 0.8 * bridge);
    open *= 1.0 - bridge;
    // One wall of a crevasse has the sun, the other goes down into the dark.
    c = mix(c, mix(vec3(0.035, 0.150, 0.255), vec3(0.22, 0.52, 0.66), smoothstep(-0.3, 1.0, side)), open * 0.92);

    // What the ice has scraped off its valley lies where it ends.
    float margin = smoothstep(0.06, 0.24, cover + w.ragged * 0.2) * (1.0 - smoothstep(0.34, 0.62, cover + w.ragged * 0.25));
    vec3 stone = Stones(at, 8.0, w.mid.xz);
    vec3 till = vec3(0.215, 0.195, 0.175) * (1.0 + w.fine.x * 0.8 + w.mid.x * 0.5) * mix(1.0, (0.65 + 0.6 * stone.y) * (0.6 + 0.5 * smoothstep(0.0, 0.2, stone.x)), stone.z);
    c = mix(mix(below, c, ice), till, margin * smoothstep(-0.25, 0.1, w.fine.x + w.mid.z + 0.15));
    ice *= 1.0 - margin;
    return c;
}

// Crystals that happen to face the eye
float Sparkle(vec3 p, vec3 eye)
{
    vec2 at = p.xz * 210.0, cell = floor(at);
    float own = Chance(cell), faces = fract(own * 57.0 + dot(eye, vec3(9.0, 5.0, 7.0)));
    return step(0.94, own) * smoothstep(0.10, 0.0, abs(faces - 0.5)) * smoothstep(0.5, 0.1, length(at - cell - 0.5)) * (1.0 - smoothstep(1.0, 4.0, distance(p, _Eye.xyz)));
}
