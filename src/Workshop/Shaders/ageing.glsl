// What the years after do to things that were made in factories. Every measure belongs to the single piece, in metres.
// The vertex says what a surface is and how open it lies: whole part and fraction of vColour.a.

#define OWN(name) Arrays[draw.extra.x + uint(AT##name)]

const int Paint = 0, Iron = 1, Concrete = 2, Plaster = 3, Brick = 4, Wood = 5, Boards = 6, Sheet = 7, Glass = 8, Soft = 9, Felt = 10, Lamp = 11;

// A point on a piece, and how it is seen
struct Spot
{
    vec2 at;        // across the face, the second number upwards on walls
    float high;     // above the foot of the piece
    float open;     // 1 under the free sky, less in corners
    float up;       // 1 on what looks at the sky, 0 on walls
    float metre;    // what one pixel covers
    bool poured;    // an upright face along one of the piece's own axes: natural stone has none
    float edge;     // 1 where the surface turns within a few centimetres
    vec4 cloud, mid, fine;
};

// Stones or boards in rows: how much of a joint, and a number for each around 0. From afar only the mean of both is left.
vec2 Rows(vec2 at, vec2 size, float joint, float shift)
{
    vec2 q = at / size, wide = fwidth(at) / size, half_ = joint / size * 0.5;
    q.x += shift * floor(q.y);
    vec2 cell = floor(q), rim = 0.5 - abs(fract(q) - 0.5);
    vec2 seen = clamp(1.5 - 2.0 * wide, 0.0, 1.0);
    vec2 j = mix(2.0 * half_, 1.0 - smoothstep(half_ - wide * 0.5, half_ + wide * 0.5 + 0.004, rim), seen);
    float each = Chance(cell) - 0.5;
    return vec2(max(j.x, j.y), each * min(seen.x, seen.y));
}

// Turns a normal as a slope would that rises with one of the numbers across the face.
vec3 Tilt(vec3 n, float way, float slope)
{
    vec3 t = cross(dFdy(vWorld), n) * dFdx(way) + cross(n, dFdx(vWorld)) * dFdy(way);
    return normalize(n - t * (slope * inversesqrt(max(dot(t, t), 1e-20))));
}

vec3 Bricks(Spot p, vec3 own, float lime)
{
    // Courses of different firings still tell a brick wall when its bricks have melted into each other.
    vec2 b = Rows(p.at, vec2(0.25, 0.077), 0.012, 0.5);
    float course = Rows(p.at, vec2(3.1, 0.385), 0.0, 0.37).y;
    own *= 1.0 + 0.75 * b.y + 0.30 * course + 0.30 * p.fine.y;
    return mix(own, vec3(0.38, 0.345, 0.29), b.x * lime);
}

vec3 Rust(Spot p, float deep)
{
    vec3 dark = vec3(0.070, 0.032, 0.020), orange = vec3(0.235, 0.100, 0.038);
    return mix(orange, dark, clamp(deep + p.fine.x * 0.9 + p.mid.z, 0.0, 1.0)) * (1.0 + 0.5 * p.fine.y);
}

// What a surface is by itself, before the years
vec3 Stuff(int kind, Spot p, vec3 own, float age, inout Surface s)
{
    if (kind == Brick) return Bricks(p, own, 0.8);
    if (kind == Boards && p.up < 0.5)
    {
        // Each board laps over the next lower one and throws a thin shade on it.
        float board = fract(p.at.y / 0.19), seen = clamp(1.6 - 2.0 * p.metre / 0.19, 0.0, 1.0);
        s.normal = Tilt(s.normal, p.at.y, -0.22 * seen);
        own *= 1.0 + 0.25 * Rows(p.at, vec2(3.7, 0.19), 0.0, 0.37).y;
        return own * (1.0 - 0.62 * mix(0.12, smoothstep(0.86 - p.metre * 2.0, 0.95, board), seen));
    }
    if (kind == Boards) return own * (1.0 - 0.6 * Rows(p.at, vec2(2.6, 0.16), 0.014, 0.37).x);
    if (kind == Sheet)
    {
        // Waves run down the slope; sheets of one house were bought in different years.
        float wave = 6.2832 * p.at.x / 0.17, seen = clamp(1.5 - 2.2 * p.metre / 0.17, 0.0, 1.0);
        s.normal = Tilt(s.normal, p.at.x, -0.75 * cos(wave) * seen);
        vec2 sheet = Rows(p.at, vec2(0.85, 2.4), 0.02, 0.0);
        return own * (1.0 + 0.14 * sin(wave) * seen + 0.50 * sheet.y - 0.35 * sheet.x);
    }
    if (kind == Concrete && p.poured)
    {
        // Slabs with sealed joints, and the holes that the forms have left
        vec2 slab = Rows(p.at + vec2(1.55, 0), vec2(3.1, 2.8), 0.035, 0.0), hole = abs(fract(p.at / vec2(1.03, 0.7)) - 0.5) * vec2(1.03, 0.7);
        own *= 1.0 + 0.22 * slab.y + 0.20 * p.fine.y + 0.14 * p.mid.x;
        own *= 1.0 - 0.5 * smoothstep(0.030, 0.020, length(hole)) * smoothstep(0.03, 0.01, p.metre);
        return own * (1.0 - 0.6 * slab.x);
    }
    if (kind == Plaster && p.up < 0.5)
        // A band of another colour protects the foot of the wall from boots and brooms.
        return own * (1.0 + 0.08 * p.fine.y) * mix(vec3(0.66, 0.74, 0.74), vec3(1), smoothstep(1.19, 1.22, p.high + 0.03 * p.fine.z));
    if (kind == Felt && p.up > 0.9)
    {
        // Strips with tarred seams, and patches that somebody has laid over leaks
        vec2 strip = Rows(p.at, vec2(7.3, 1.0), 0.06, 0.41), patch_ = Rows(p.at + 0.7, vec2(2.3, 1.7), 0.0, 0.3);
        return own * (1.0 + 0.22 * strip.y - 0.38 * strip.x) * (1.0 - 0.40 * smoothstep(0.41, 0.42, patch_.y));
    }
    return own * (1.0 + 0.14 * p.fine.y);
}

void Ruin(inout Surface s, Draw draw, vec3 place, float mark, float each)
{
    int kind = int(mark);
    Spot p;
    // The face in the piece's own space, since pieces stand turned
    vec3 face = normalize(cross(dFdx(place), dFdy(place)));
    p.at = Flat(place, face);
    if (abs(face.y) > 0.57 && abs(face.x) > abs(face.z) + 0.05) p.at = p.at.yx;
    p.poured = max(abs(face.x), abs(face.z)) > 0.9995;
    p.high = place.y;
    p.open = clamp(fract(mark) / 0.98, 0.0, 1.0);
    p.up = smoothstep(0.5, 0.8, s.normal.y);
    p.metre = 0.7 * length(fwidth(place));
    p.edge = smoothstep(12.0, 60.0, length(fwidth(s.normal)) / max(p.metre, 1e-4)) * smoothstep(0.08, 0.015, p.metre);
    // Joined pieces of one kind have marks of their own each, and so have houses with other roofs.
    vec2 other = vec2(7.31, 3.17) * each;
    p.cloud = Brush(p.at * 0.083 + other);
    p.mid = Brush(p.at * 0.37 + other.yx);
    p.fine = Brush(p.at * 1.7 + other);
    // Rain runs down from edges and sills, here and there and not everywhere alike.
    float runs = p.up > 0.5 ? 0.0 : smoothstep(0.02, 0.45, Brush(vec2(p.at.x * 0.9, p.at.y * 0.06) + other).z + 0.8 * p.cloud.x);

    bool metal = kind == Paint || kind == Iron || kind == Sheet;
    float age = max(OWN(_Age).x, _ApocAgeMin);

    vec3 own = s.colour;
    if (OWN(_Paint).a > 0.0 && kind == Paint) own = mix(ToLinear(OWN(_Paint2).rgb), ToLinear(OWN(_Paint).rgb), smoothstep(-0.05, 0.05, p.cloud.z)) * (0.75 + 0.6 * Brightness(own));
    if (OWN(_RoofTone).a > 0.0 && (kind == Felt || kind == Sheet)) own *= mix(vec3(1), ToLinear(OWN(_RoofTone).rgb) * 1.7, 0.65 * p.up);
    // Walls of all houses come nearer to one brightness, and keep their colour.
    own *= mix(sqrt(OWN(_WallGain).x), 1.0, p.up);
    own = Stuff(kind, p, own, age, s);

    // The sun bleaches what it reaches.
    float wear = clamp(OWN(_Wear).x + OWN(_EdgeWear).x + age, 0.0, 1.0);
    if (kind != Glass && kind != Lamp) own = mix(own, mix(vec3(Brightness(own)), own, 0.55) * 1.12 + 0.012, clamp((0.35 + 0.65 * wear) * p.open * (0.85 + 1.1 * p.mid.x), 0.0, 1.0));

    if (kind == Plaster)
    {
        // It falls off from below and from wet corners. Above each break stands its thickness as a shade.
        float hold = p.cloud.x + 0.42 * p.mid.x + 0.10 * p.fine.x + 0.30 * smoothstep(0.0, 2.8, p.high) - 0.25 * wear - 0.55 * (0.88 - p.open);
        float gone = smoothstep(-0.115, -0.130, hold), shade = smoothstep(-0.20, -0.128, hold);
        own *= 1.0 - 0.25 * smoothstep(0.02, 0.0, hold + 0.115) * (1.0 - gone);
        own = mix(own, Bricks(p, vec3(0.215, 0.100, 0.062), 0.6) * (1.0 - 0.55 * shade), gone);
    }
    else if (metal)
    {
        float rust = clamp(OWN(_Rust).x + OWN(_RustAmount).x + 0.50 * age + (kind == Paint ? 0.0 : 0.22), 0.0, 1.0);
        // It begins where water stays: low down, in corners, at the lower ends of sheets. Noise only frays its border.
        float wet = 0.42 * smoothstep(0.75, 0.0, p.high) + 0.95 * (0.80 - p.open) + 0.30 * p.edge - 0.10 * p.up;
        if (kind == Sheet) wet += 0.30 * smoothstep(0.30, 0.0, fract(p.at.y / 2.4)) + 0.05;
        float eaten = 1.05 * rust - 0.72 + wet * (0.3 + rust) + 0.50 * p.cloud.x + 0.45 * p.mid.x + 0.36 * p.fine.x + 0.20 * runs * rust;
        // Around it the paint has taken on its colour, below it rain has drawn it down.
        own = mix(own, own * vec3(0.95, 0.66, 0.46), smoothstep(-0.30, 0.0, eaten) * (0.35 + 0.4 * runs));
        float gone = smoothstep(0.0, 0.05 + 0.1 * p.fine.y, eaten);
        own = mix(own, Rust(p, eaten * 1.5), gone * 0.96);
        s.shine = (kind == Paint ? 0.35 : 0.12) * (1.0 - gone) * (1.0 - 0.7 * wear);
    }
    else if (kind == Wood || kind == Boards)
    {
        // Paint flakes off along the boards, and bare wood turns silver.
        float bare = kind == Wood ? 0.35 + wear : smoothstep(0.02, 0.07, 0.75 * wear - 0.56 + Brush(vec2(p.at.x * 0.16, p.at.y * 1.05) + other).x + 0.5 * p.cloud.x + 0.3 * (0.8 - p.open));
        own = mix(own, (kind == Wood ? vec3(0.225, 0.210, 0.190) : vec3(0.275, 0.255, 0.230)) * (1.0 + 0.5 * p.mid.x), clamp(bare, 0.0, 0.85));
        // Years open the grain, which runs along the picture's first axis.
        float crack = Brush(vec2(vUv.x * 1.7, vUv.y * 34.0) + other).z;
        if (kind == Wood) own *= 1.0 + 0.6 * crack - 0.25 * wear * smoothstep(-0.12, -0.20, crack);
    }
    else if (kind == Glass)
    {
        // Nearly black, with a streak of sky
        float streak = smoothstep(0.06, 0.0, abs(fract(0.41 * p.at.x + 0.29 * p.at.y + each) - 0.5) - 0.05);
        own = own * 0.45 + vec3(0.035, 0.045, 0.052) * streak;
        s.shine = 0.85;
    }

    // Soot and dirt are grey, not brown: in corners, down the walls, and at the foot.
    float dirt = clamp(max(OWN(_Dirt).x, 1.0 - OWN(_GrimeMin).x) * 0.8 + _ApocGrit + 0.35 * age, 0.0, 1.0);
    float grime = smoothstep(0.05, 0.75, 0.75 * runs + 1.3 * (0.82 - p.open) + 0.25 * smoothstep(0.9, 0.0, p.high) + 0.6 * p.mid.x) * (kind == Glass ? 0.3 : 1.0);
    own *= mix(vec3(1), vec3(0.40, 0.385, 0.365), dirt * grime);

    // Fire climbs. It leaves soot on stone and turns bare iron to scale, with ash along its border.
    float burnt = max(OWN(_Fire).x, OWN(_Burn).x);
    if (burnt > 0.0)
    {
        float charred = 1.3 * burnt - 0.62 + 0.7 * p.cloud.x + 0.2 * p.mid.x + 0.07 * min(p.high, 5.0) + 0.5 * (0.8 - p.open) + 0.15 * runs;
        vec3 black = metal ? mix(vec3(0.105, 0.070, 0.055), vec3(0.16, 0.145, 0.135), smoothstep(-0.3, 0.4, p.fine.x + p.cloud.z)) : vec3(0.026, 0.025, 0.024);
        own = mix(own, black * (1.0 + p.fine.y + 0.6 * p.mid.x), smoothstep(-0.25, 0.30, charred) * 0.94);
        s.shine *= smoothstep(0.0, -0.1, charred);
    }

    // Sand is pale. It lies in the lee and in the corners of roofs, fills a yard up to its rim, and drifts against the foot.
    vec4 yard = OWN(_Apron);
    vec2 rim = yard.z > 0.0 ? smoothstep(0.7, 1.0, abs(place.xz - yard.xy) / yard.zw) : vec2(0);
    float dust = max(max(OWN(_Dust).x, _ApocDustMin), max(rim.x, rim.y) * step(place.y, 0.06));
    float lies = p.up * smoothstep(0.10, 0.36, 0.55 * (0.72 - p.open) + 0.75 * p.cloud.x + 0.35 * p.mid.x + 0.15 * p.fine.x + 0.9 * dust)
        + 0.8 * smoothstep(0.30, 0.0, p.high + 0.35 * p.mid.x + 0.08) + 0.5 * dust * (1.0 + p.fine.x);
    own = mix(own, vec3(0.46, 0.335, 0.200) * (1.0 + 0.35 * p.fine.y), clamp(lies, 0.0, 0.85) * (kind == Lamp ? 0.3 : 1.0));
    s.shine *= 1.0 - clamp(lies, 0.0, 1.0);
    // Pale roofs are dull from years of dust, or they would be blank in the sun.
    own *= 1.0 - 0.5 * p.up * smoothstep(0.25, 0.70, Brightness(own));
    s.colour = own;
    s.open = mix(0.25, 1.0, p.open);
    if (OWN(_Holes).x > 0.0 && metal && p.cloud.x + p.mid.x * 0.6 + 0.46 < OWN(_Holes).x * 0.42) discard;
}
