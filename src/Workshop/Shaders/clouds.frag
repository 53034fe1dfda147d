// A sea of clouds around the land: none over it, thicker farther out, soft where anything stands in it.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
layout(binding = 29) uniform sampler2D _SceneDepth;

out vec4 colour;

float Billow(vec2 p)
{
    vec2 drift = _Time.y * vec2(0.0021, 0.0013);
    // Round tops with creases between them
    return texture(_Brush, p * 0.011 + drift).x * 0.55 + abs(texture(_Brush, p * 0.019 - drift * 1.7 + 0.3).x - 0.5) * 0.9 + abs(texture(_Brush, p * 0.053 + drift * 3.1).x - 0.5) * 0.4;
}

void main()
{
    // Tongues of it reach in over the rim.
    float outside = length(max(PastArea(vWorld.xz) + 2.5, 0.0)) + 6.0 * (texture(_Brush, vWorld.xz * 0.023).x - 0.5) - 1.0;
    if (outside <= 0.0) discard;

    vec3 way = normalize(_Eye.xyz - vWorld);
    float high = Billow(vWorld.xz), before = Billow(vWorld.xz - _SunTowards.xz * 1.6), rim = smoothstep(0.0, 8.0, outside);
    float cover = smoothstep(0.62 - 0.9 * rim, 0.80 - 0.8 * rim, high + 0.1) * rim * _Density;
    // Reversed depth is one over the distance: how far what lies behind is from here, measured along the view.
    float behind = gl_FragCoord.z / max(texelFetch(_SceneDepth, ivec2(gl_FragCoord.xy), 0).r, 1e-7) - 1.0;
    cover *= clamp(behind * distance(vWorld, _Eye.xyz) * max(way.y, 0.15) / 0.7, 0.0, 1.0);
    // From the side a flat sheet is a line in the sky.
    cover *= smoothstep(0.02, 0.16, way.y);
    if (cover < 0.003) discard;

    // Each billow has a bright side, and blue hollows.
    vec3 n = normalize(vec3((before - high) * 3.0 * _SunTowards.x, 1.0, (before - high) * 3.0 * _SunTowards.z));
    vec3 c = mix(vec3(0.57, 0.66, 0.79), vec3(0.89, 0.88, 0.86), smoothstep(0.20, 0.58, high + 2.2 * (high - before))) * LightOn(vWorld, n, 1.0, 0.5);
    if (_Eye.y < _BaseY) c *= 0.72;
    c *= mix(vec3(1), vec3(1.25, 0.90, 0.82), _Alpenglow * 0.7);
    // The sheet ends where sky and clouds are one.
    c = mix(Air(c, vWorld), _FogColour.rgb, smoothstep(55.0, 92.0, max(abs(vWorld.x), abs(vWorld.z))));
    colour = vec4(c, clamp(cover * 1.25, 0.0, 1.0));
}
