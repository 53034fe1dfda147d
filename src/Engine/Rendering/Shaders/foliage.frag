#include "blocks.glsl"
#include "cut.glsl"
#include "coverage.glsl"
layout(binding = 0) uniform sampler2D _MainTex;

#ifdef PASS_SHADOW
void main()
{
    Cut();
    if (texture(_MainTex, vUv).a < _Cutoff) discard;
}
#else
#include "light.glsl"
#include "surface.glsl"
#include "patterns.glsl"

out vec4 colour;

vec3 InSeason(vec3 c, vec3 at)
{
    float tree = Brush(at.xz * 0.043).x * 1.3 + 0.5;
    float green;
    c = QuietGreen(c, green);
    c = mix(c, c * vec3(1.05, 1.10, 0.92), _Season.x * green);
    c = mix(c, mix(c * vec3(1.75, 1.05, 0.55), c * vec3(2.1, 0.72, 0.42), smoothstep(0.55, 0.7, tree)), _Season.z * green * smoothstep(0.35, 0.6, tree) * 0.8);
    return mix(c, mix(vec3(Brightness(c)), c, 0.6) * vec3(1.02, 0.96, 0.92), _Season.w * green);
}

void main()
{
    Cut();
    vec4 leaf = texture(_MainTex, vUv);
    float covered, deep;
    vec3 paint, n = normalize(vNormal);
#ifdef SHELL
    // vAux: trunk or leaves, palette. vExtra: the middle of the crown.
    int p = 3 * int(vAux.y + 0.5);
    vec3 out_ = normalize(vWorld - vExtra + vec3(0, 0.02, 0));
    bool trunk = vAux.x > 0.5;
    covered = trunk ? 1.0 : Covered(leaf.a, _Cutoff);
    deep = smoothstep(-0.9, 0.7, out_.y);
    paint = mix(_ShellPalette[p].rgb, _ShellPalette[p + 1].rgb, deep);
    paint = mix(paint, _ShellPalette[p + 2].rgb, smoothstep(0.12, 0.3, Brush(vWorld.xz * 0.5 + vWorld.y * 0.3).x) * 0.5);
    if (trunk)
    {
        Surface bark = Surface(vec3(0.150, 0.105, 0.075), n, 1.0, 0.0, vec3(0));
        Bark(bark, vWorld, 0.7);
        Weather(bark, vWorld, Brush(vWorld.xz * 0.09 + 0.4));
        colour = vec4(Air(Lit(bark, vWorld, 0.2), vWorld), 1);
        return;
    }
    deep = 0.45 + 0.55 * deep;
    n = normalize(n + out_);
    vec3 stem = vExtra;
#else
    covered = Covered(leaf.a, _Cutoff);
    paint = vColour.rgb;
    vec3 stem = vWorld;
    deep = vColour.a > 0.9997 ? 1.0 : clamp(vColour.a / 0.5, 0.0, 1.0);
#endif
#ifdef PASS_COLOUR
    // Crowns right before an eye that looks down give way to what it looks at.
    float away = distance(vWorld, _Eye.xyz), gone = 0.32 * _FarHaze.x * smoothstep(1.2, 3.0, _Eye.y);
    float thin = smoothstep(gone * 0.85, gone, away);
    if (thin < 1.0 && thin <= Dither(gl_FragCoord.xy)) discard;
#endif
    vec4 cloud = Brush(vWorld.xz * 0.09 + 0.4);
    Surface s = Surface(InSeason(paint, stem) * mix(0.62, 1.22, leaf.r) * (1.0 + cloud.x * 0.22), n, deep, 0.0, vec3(0));
    Weather(s, vWorld, cloud);
    s.shine *= 0.3;
    // A card turns to the sun as to the eye and would cut itself in two: only what stands before it throws shadow on it.
#ifdef SHELL
    vec3 at = vWorld + 0.08 * _SunTowards.xyz;
#else
    vec3 at = vWorld + 0.6 * max(vExtra.x, 0.0) * _SunTowards.xyz;
#endif
    vec3 lit = Lit(s, at, 0.45);
    // Against the sun a thin leaf is yellow light.
    float against = pow(max(dot(normalize(vWorld - _Eye.xyz), _SunTowards.xyz), 0.0), 3.0);
    lit += s.colour * vec3(1.25, 1.15, 0.5) * _SunColour.rgb / NoonLight * (against * 0.5 * deep * Shadow(at, n));
    colour = vec4(Air(lit, vWorld), covered);
}
#endif
