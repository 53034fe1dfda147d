// A sea of clouds around the land: none over it, thicker farther out, soft where anything stands in it.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
#include "rim.glsl"
layout(binding = 29) uniform sampler2D _SceneDepth;

out vec4 colour;

// How high the clouds stand at a place, 0 to about 1: broad swells of round tops with creases between them
float Billow(vec2 p)
{
    vec2 drift = _Time.y * vec2(0.0021, 0.0013);
    float swell = texture(_Brush, p * 0.009 + drift).x;
    float tops = abs(texture(_Brush, p * 0.021 - drift * 1.7 + 0.3).x - 0.5), small = abs(texture(_Brush, p * 0.057 + drift * 3.1).x - 0.5);
    return smoothstep(0.2, 0.8, swell) * 0.6 + tops * (0.7 + 0.6 * swell) + small * 0.22;
}

void main()
{
    vec3 way = normalize(_Eye.xyz - vWorld);
    // It ends over the ground that one sees behind it, or the far side of the land would lie bare.
    float outside = PastRim(vWorld.xz - way.xz / max(way.y, 0.2) * 1.5);
    if (outside <= 0.0) discard;

    // The sheet is flat, but looked at as if its tops stood out of it.
    vec2 at = vWorld.xz, lean = way.xz / max(way.y, 0.35) * 3.0;
    at += lean * (Billow(at) - 0.3);
    float high = Billow(at), before = Billow(at + _SunTowards.xz * 1.3), rim = smoothstep(0.0, 4.5, outside);
    float cover = smoothstep(0.62 - 0.9 * rim, 0.80 - 0.8 * rim, high * 0.7 + 0.2) * rim * _Density;
    // Reversed depth is one over the distance: how far what lies behind is from here, measured along the view.
    float behind = distance(vWorld, _Eye.xyz) * (gl_FragCoord.z / max(texelFetch(_SceneDepth, ivec2(gl_FragCoord.xy), 0).r, 1e-7) - 1.0);
    cover *= clamp(behind * max(way.y, 0.15) / 0.7, 0.0, 1.0);
    // Over the land they lie low, and what stands there rises out of them.
    vec3 there = vWorld - way * behind;
    vec2 past = max(PastArea(vWorld.xz), PastArea(there.xz));
    float stands = smoothstep(0.1, 0.9, there.y - max(GroundHeight(there.xz), 0.0));
    cover *= 1.0 - stands * smoothstep(2.0, 0.0, max(past.x, past.y));
    // From the side a flat sheet is a line in the sky.
    cover *= smoothstep(0.02, 0.16, way.y);
    if (cover < 0.003) discard;

    // Each billow has a bright side towards the sun, and blue hollows.
    float side = clamp((high - before) * 2.4, -1.0, 1.0);
    vec3 n = normalize(vec3(_SunTowards.x * side, 1.0, _SunTowards.z * side));
    // In the evening only their tops still have the sun.
    vec3 c = mix(vec3(0.50, 0.58, 0.70), vec3(0.84, 0.83, 0.80), smoothstep(0.0, 0.95, high + 0.55 * side)) * LightOn(vWorld + vec3(0, 1.6 * high + 1.2 * side - 0.6, 0), n, 1.0, 0.5);
    if (_Eye.y < _BaseY) c *= 0.72;
    // The sheet ends where sky and clouds are one.
    c = mix(Air(c, vWorld), _FogColour.rgb, smoothstep(55.0, 92.0, max(abs(vWorld.x), abs(vWorld.z))));
    colour = vec4(c, clamp(cover * 1.25, 0.0, 1.0));
}
