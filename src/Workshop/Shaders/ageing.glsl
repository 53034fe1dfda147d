// What the years after do to things that were made in factories. Every measure belongs to the single piece.
// The vertex says what a surface is and how open it lies: whole part and fraction of vColour.a.

#define OWN(name) Arrays[draw.extra.x + uint(AT##name)]

const int Paint = 0, Iron = 1, Concrete = 2, Plaster = 3, Brick = 4, Wood = 5, Boards = 6, Sheet = 7, Glass = 8, Soft = 9, Felt = 10, Lamp = 11;

// Stones or boards in rows: x how deep in a joint, y a number for each. Far away only the mean is left.
vec2 Rows(vec2 at, vec2 size, float joint, float shift)
{
    vec2 q = at / size;
    float row = floor(q.y);
    q.x += shift * row;
    vec2 cell = floor(q), in_ = abs(fract(q) - 0.5);
    vec2 wide = fwidth(at) / size, edge = joint / size;
    float near = clamp(1.4 - 1.6 * max(wide.x, wide.y), 0.0, 1.0);
    vec2 j = smoothstep(0.5 - edge - wide * 0.5, 0.5 - edge * 0.3, in_);
    float each = fract(sin(dot(cell, vec2(12.9898, 78.233))) * 43758.547);
    return vec2(max(j.x, j.y) * near, (each - 0.5) * near);
}

void Ruin(inout Surface s, Draw draw, vec3 p, float mark)
{
    int kind = int(mark);
    float open = clamp(fract(mark) / 0.98, 0.0, 1.0), up = smoothstep(0.5, 0.8, s.normal.y);
    // The face in the part's own space: a piece may stand turned.
    vec3 f = normalize(cross(dFdx(p), dFdy(p)));
    vec2 at = Flat(p, f);
    bool wall = abs(f.y) < 0.7, metal = kind == Paint || kind == Iron || kind == Sheet;
    vec4 cloud = Brush(at * 0.083 + 0.37), mid = Brush(at * 0.37), fine = Brush(at * 1.7);
    // Rain runs down walls in streaks, some long, some short.
    float runs = wall ? Brush(vec2(at.y * 0.045, at.x * 0.55)).z + 0.6 * cloud.x : 0.5 * mid.x;
    // Edges are where the surface turns within a few centimetres.
    float bend = length(fwidth(s.normal)) / max(length(fwidth(p)), 1e-4), edge = smoothstep(12.0, 60.0, bend) * smoothstep(0.12, 0.02, length(fwidth(p)));

    float age = max(OWN(_Age).x, _ApocAgeMin);
    if (OWN(_Holes).x > 0.0 && metal && cloud.x + mid.x * 0.6 + 0.46 < OWN(_Holes).x * 0.42) discard;

    vec3 own = s.colour;
    float depth = 0.0; // of joints and grooves, as shade
    if (kind == Brick)
    {
        vec2 b = Rows(at, vec2(0.46, 0.17), 0.022, 0.5);
        own *= 1.0 + 0.55 * b.y + 0.25 * fine.y;
        own = mix(own, vec3(0.34, 0.31, 0.27), b.x * 0.75);
    }
    else if (kind == Boards)
    {
        vec2 b = Rows(at, vec2(3.1, 0.24), 0.02, 0.37);
        own *= 1.0 + 0.22 * b.y;
        depth = b.x;
    }
    else if (kind == Sheet)
    {
        float wide = fwidth(at.x) / 0.22, wave = cos(at.x / 0.22 * 6.2832) * clamp(1.3 - 1.6 * wide, 0.0, 1.0);
        own *= 1.0 + 0.20 * wave;
        vec2 b = Rows(at, vec2(1.1, 2.4), 0.012, 0.0);
        own *= 1.0 + 0.28 * b.y;
        depth = b.x * 0.5;
    }
    else if (kind == Concrete)
    {
        own *= 1.0 + 0.16 * fine.y + 0.22 * cloud.x;
        if (wall) { vec2 b = Rows(at, vec2(3.2, 3.0), 0.02, 0.0); depth = b.x * 0.6; own *= 1.0 + 0.12 * b.y; }
        own *= 1.0 - 0.45 * age * smoothstep(0.012, 0.002, abs(mid.x + 0.4 * cloud.z)) * smoothstep(0.0, 0.12, cloud.x);
    }

    if (OWN(_Paint).a > 0.0 && kind == Paint) own = mix(ToLinear(OWN(_Paint2).rgb), ToLinear(OWN(_Paint).rgb), smoothstep(-0.05, 0.05, cloud.z)) * (0.75 + 0.6 * Brightness(own));
    own *= mix(OWN(_WallGain).x, 1.0, up);
    if (OWN(_RoofTone).a > 0.0 && up > 0.0 && (kind == Felt || kind == Sheet)) own *= ToLinear(OWN(_RoofTone).rgb) * 2.0;
    // Sun bleaches what it reaches
    float wear = clamp(OWN(_Wear).x + OWN(_EdgeWear).x + age, 0.0, 1.0);
    own = mix(own, mix(vec3(Brightness(own)), own, 0.45) * vec3(1.12, 1.06, 0.96) + 0.02, wear * (0.35 + 0.5 * smoothstep(-0.1, 0.2, mid.x + cloud.x)));

    if (kind == Plaster)
    {
        // It falls off from below and in patches; bricks show, with a dark rim above the break.
        float hold = cloud.x + 0.45 * mid.x + 0.12 * fine.x + 0.10 * smoothstep(0.0, 2.5, p.y) - 0.34 * wear - 0.22 * (1.0 - open);
        vec2 b = Rows(at, vec2(0.46, 0.17), 0.022, 0.5);
        vec3 brick = vec3(0.19, 0.095, 0.062) * (1.0 + 0.7 * b.y);
        brick = mix(brick, vec3(0.26, 0.235, 0.20), b.x * 0.75);
        float gone = smoothstep(-0.245, -0.262, hold);
        own = mix(own * (1.0 + 0.12 * fine.y), brick * (1.0 - 0.5 * smoothstep(-0.30, -0.262, hold)), gone);
    }
    else if (metal)
    {
        float rust = clamp(OWN(_Rust).x + OWN(_RustAmount).x + 0.55 * age + (kind == Paint ? 0.10 : 0.28), 0.0, 1.0);
        // Paint lets go at edges, in corners that stay wet, and where it has run down from there.
        // It begins where water stays: low down, in corners, along edges. Noise only frays the border.
        float fray = 0.40 * mid.x + 0.35 * Brush(at * 0.93).x + 0.30 * fine.x + 0.22 * Brush(at * 4.1).x;
        float wet = 0.30 * smoothstep(0.9, 0.1, p.y) + 0.55 * (0.92 - open) + 0.35 * edge + 0.30 * max(runs, 0.0);
        float eaten = 0.95 * rust - 0.42 + wet * (0.35 + rust) + fray * 0.75;
        vec3 old = mix(vec3(0.075, 0.042, 0.030), vec3(0.180, 0.088, 0.045), smoothstep(-0.35, 0.35, fine.x + mid.x + fine.y * 0.6)) * (1.0 + 0.4 * fine.w);
        own = mix(own, own * vec3(0.74, 0.55, 0.43), smoothstep(-0.22, 0.16, eaten));
        own = mix(own, old, smoothstep(0.02, 0.30, eaten) * 0.93);
        s.shine = kind == Paint ? 0.25 * smoothstep(0.2, -0.1, eaten) * (1.0 - 0.7 * wear) : 0.05;
    }
    else if (kind == Wood || kind == Boards)
        own = mix(own, vec3(0.20, 0.185, 0.16) * (1.0 + 0.6 * fine.z), clamp(0.25 + wear, 0.0, 1.0) * smoothstep(-0.16, 0.14, mid.x + cloud.x + 0.2 * edge));
    else if (kind == Glass)
    {
        s.shine = 0.8 * smoothstep(0.3, -0.1, mid.x);
        own = mix(own, vec3(0.16, 0.145, 0.12), 0.12 + 0.25 * smoothstep(-0.1, 0.3, cloud.x + runs * 0.4));
    }

    own *= 1.0 - 0.55 * depth;
    // Edges are rubbed pale
    if (!metal && kind != Glass) own = mix(own, own * 1.5 + 0.03, edge * 0.35);
    float dirt = clamp(max(OWN(_Dirt).x, 1.0 - OWN(_GrimeMin).x) * 0.7 + _ApocGrit + 0.35 * age, 0.0, 1.0);
    float grime = smoothstep(-0.06, 0.30, runs + 0.55 * (0.8 - open) + 0.18 * smoothstep(1.1, 0.0, p.y));
    own *= mix(vec3(1), vec3(0.42, 0.365, 0.30), dirt * grime);
    float burnt = max(OWN(_Fire).x, OWN(_Burn).x);
    own = mix(own, vec3(0.020, 0.018, 0.017) * (1.0 + fine.y + mid.y), step(0.01, burnt) * smoothstep(0.40 - burnt, 0.62 - burnt, cloud.x + mid.x * 0.5 + 0.15 + (wall ? 0.06 * p.y : 0.0)) * 0.93);

    // Sand lies on top and gathers at the foot.
    vec4 yard = OWN(_Apron);
    vec2 rim = yard.z > 0.0 ? smoothstep(0.7, 1.0, abs(p.xz - yard.xy) / yard.zw) : vec2(0);
    float dust = max(max(OWN(_Dust).x, _ApocDustMin), max(rim.x, rim.y) * step(p.y, 0.06));
    float lies = up * (0.30 + 0.55 * (1.0 - open) + 0.45 * mid.x + 0.25 * fine.x) + smoothstep(0.5, 0.0, p.y + mid.x * 0.4) * 0.35 + dust * (0.3 + up + fine.x);
    own = mix(own, vec3(0.40, 0.295, 0.185) * (1.0 + 0.25 * fine.y), clamp(lies, 0.0, 0.92) * (kind == Lamp ? 0.2 : kind == Felt || kind == Sheet ? 0.45 : 1.0));
    s.colour = own;
    s.open = mix(0.30, 1.0, open);
}

// The wasteland's pieces have a rig of lights of their own.
vec3 RigLight(vec3 world, vec3 n)
{
    float sun = max(dot(n, _SunTowards.xyz), 0.0);
    if (sun > 0.0) sun *= Shadow(world, n);
    vec3 sky = mix(_ApocGround.rgb, _ApocSky.rgb, 0.5 + 0.5 * n.y) + _ApocEnv.rgb * 0.25;
    return (_ApocKey.rgb * sun + sky) * _ApocExposure;
}
