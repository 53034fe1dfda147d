// What the years after do to things that were made in factories. Every measure belongs to the single piece.

#define OWN(name) Arrays[draw.extra.x + uint(AT##name)]

void Ruin(inout Surface s, Draw draw, vec3 p)
{
    vec3 n = s.normal;
    vec4 cloud = Brush(Flat(p, n) * 0.37), fine = Brush(Flat(p, n) * 1.9);
    float age = max(OWN(_Age).x, _ApocAgeMin), patches = cloud.x + fine.x * 0.5;
    if (OWN(_Holes).x > 0.0 && patches + 0.46 < OWN(_Holes).x * 0.42) discard;

    // Paint first, then what has eaten it
    vec4 paint = mix(OWN(_Paint2), OWN(_Paint), smoothstep(-0.05, 0.05, cloud.z));
    if (paint.a > 0.0) s.colour = mix(s.colour, ToLinear(paint.rgb) * (0.35 + 1.3 * Brightness(s.colour)), 0.85);
    float up = smoothstep(0.5, 0.8, n.y);
    s.colour *= mix(OWN(_WallGain).x, 1.0, up);
    if (OWN(_RoofTone).a > 0.0) s.colour = mix(s.colour, s.colour * ToLinear(OWN(_RoofTone).rgb) * 2.0, up);

    float worn = clamp(OWN(_Wear).x + OWN(_EdgeWear).x + 0.5 * age, 0.0, 1.0);
    s.colour = mix(s.colour, vec3(Brightness(s.colour)) * vec3(1.15, 1.08, 0.96), worn * smoothstep(0.0, 0.3, fine.z + 0.5 * cloud.x + 0.3 * worn));
    float rust = clamp(OWN(_Rust).x + OWN(_RustAmount).x + 0.4 * age, 0.0, 1.0);
    s.colour = mix(s.colour, vec3(0.205, 0.078, 0.030) * (1.0 + fine.y), smoothstep(0.42 - 0.6 * rust, 0.55 - 0.6 * rust, patches) * step(0.01, rust));
    float dirt = clamp(max(OWN(_Dirt).x, 1.0 - OWN(_GrimeMin).x) + _ApocGrit * 0.5 + 0.4 * age, 0.0, 1.0);
    s.colour *= mix(vec3(1), vec3(0.50, 0.44, 0.36), dirt * smoothstep(-0.25, 0.35, cloud.z + fine.x * 0.4));
    float burnt = max(OWN(_Fire).x, OWN(_Burn).x);
    s.colour = mix(s.colour, vec3(0.022, 0.020, 0.019), smoothstep(0.5 - burnt, 0.62 - burnt, patches + 0.1) * step(0.01, burnt));

    // Dust lies on top, and fills a yard up to its rim.
    vec4 yard = OWN(_Apron);
    vec2 rim = yard.z > 0.0 ? smoothstep(0.7, 1.0, abs(p.xz - yard.xy) / yard.zw) : vec2(0);
    float dust = max(max(OWN(_Dust).x, _ApocDustMin), max(rim.x, rim.y) * step(p.y, 0.06));
    s.colour = mix(s.colour, vec3(0.36, 0.27, 0.17), clamp(dust * (0.35 + up) + dust * fine.x, 0.0, 1.0));
}

// The wasteland's pieces have a rig of lights of their own.
vec3 RigLight(vec3 world, vec3 n)
{
    float sun = max(dot(n, _SunTowards.xyz), 0.0);
    if (sun > 0.0) sun *= Shadow(world, n);
    vec3 sky = mix(_ApocGround.rgb, _ApocSky.rgb, 0.5 + 0.5 * n.y) + _ApocEnv.rgb * 0.25;
    return (_ApocKey.rgb * sun + sky) * _ApocExposure;
}
