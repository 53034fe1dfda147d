#define KERNEL
#include "blocks.glsl"
#include "meadow.glsl"
#include "paddy.glsl"

layout(local_size_x = 64) in;

layout(std140, binding = 3) uniform Values
{
    vec4 _CamPos;       // w the square of how far near grass reaches
    float _Count;
    float _PerCellU;
    float _Height;
    float _Spread;
};

layout(std430, binding = 3) readonly buffer _Cells { uint cells[]; };
#ifdef BY_DISTANCE
layout(std430, binding = 4) writeonly buffer _Tufts { Tuft near[]; };
layout(std430, binding = 5) buffer _TuftsCount { uint nearCount; };
layout(std430, binding = 6) writeonly buffer _TuftsFar { Tuft far[]; };
layout(std430, binding = 7) buffer _TuftsFarCount { uint farCount; };
#else
layout(std430, binding = 4) writeonly buffer _All { Tuft all_[]; };
#endif

const vec3 Up = vec3(0, 1, 0);

bool Grow(uint cell, uint slot, out Tuft t)
{
    t = Tuft(vec4(0), vec4(Up, 1), vec4(0), vec4(0), vec4(0));
    vec2 xz = Spot(cell, slot);
    vec2 at = VertexMap(xz);
    float height = textureLod(_IslandHeight, at, 0.0).r, luck = Chance(cell, slot, 3u), size = Chance(cell, slot, 4u);
    vec4 field = textureLod(_IslandField, at, 0.0), flora = textureLod(_IslandFlora, at, 0.0);
    bool weed = height < -0.01;
    float many = weed ? flora.g : field.r * (1.0 - 0.82 * _IslandWeather.y);
    if (_Snowland > 0.0 && !weed)
        // Thick where the wind has blown the snow away, and a few stalks elsewhere
        many *= mix(0.25, 1.8, smoothstep(0.45, 0.85, many + 1.1 * (textureLod(_Brush, xz * 0.017, 0.0).x - 0.5) + 0.5 * (textureLod(_Brush, xz * 0.19, 0.0).x - 0.5)));
    if (luck >= many * 1.15 || Bare(xz)) return false;

    // Rice stands in rows.
    bool rice = flora.a < -0.5;
    Plot plot;
    if (rice)
    {
        // Towards its rim the ground falls away under the field.
        vec3 up = Slope(xz);
        float field_ = textureLod(_IslandHeight, VertexMap(xz - 0.3 * normalize(up.xz + 1e-5)), 0.0).r;
        if (field_ - height < 0.12) height = max(height, field_);
        rice = Tread(height, up) > 0.2;
    }
    if (rice)
    {
        plot = PlotAt(vec3(xz.x, height, xz.y));
        rice = plot.inside > 0.07;
        if (rice && plot.grown == 0.0) return false;
        if (rice) xz += plot.across * RowsApart * (0.5 - fract(dot(xz, plot.across) / RowsApart + 0.5));
    }

    // Far away single tufts would only flicker; the painted ground stands for them.
    float away = distance(vec3(xz.x, height, xz.y), _CamPos.xyz);
#ifdef BY_DISTANCE
    float there = 1.0 - smoothstep(12.0, 30.0, away);
    if (there <= Chance(cell, slot, 5u) * 0.9) return false;
    size *= 0.5 + 0.5 * there;
#endif

    vec4 wash = textureLod(_Brush, xz * 0.085, 0.0) - 0.5, patch_ = textureLod(_Brush, xz * 0.31 + 0.17, 0.0) - 0.5;
    float lush = clamp(0.5 + 0.5 * field.a + patch_.x * 0.5, 0.0, 1.0), tall = _Height * max(field.b, 0.3) * (0.62 + 0.55 * size) * (1.0 + patch_.z * 0.7);
    float wide = _Spread * (0.8 + 0.5 * size);
    vec3 root = mix(vec3(0.165, 0.195, 0.078), vec3(0.110, 0.168, 0.074), lush), tip = mix(vec3(0.400, 0.400, 0.180), vec3(0.235, 0.325, 0.140), lush);
    // Where it thins out towards the sand, it is short and pale.
    float thin = 1.0 - smoothstep(0.10, 0.60, many);
    tall *= 1.0 - 0.35 * thin;
    wide *= 1.0 - 0.45 * thin;
    root = mix(root, vec3(0.30, 0.29, 0.14), 0.7 * thin);
    tip = mix(tip, vec3(0.47, 0.46, 0.23), 0.7 * thin);
    // The ground of the hills is darker, and their grass with it.
    float hill = smoothstep(1.05, 1.65, height);
    root = mix(root, vec3(0.055, 0.095, 0.035), hill);
    tip = mix(tip, vec3(0.135, 0.205, 0.070), 0.85 * hill);
    if (!weed)
    {
        float mown = smoothstep(0.25, 0.6, Built(xz));
        tall *= 1.0 - 0.62 * mown;
        wide *= 1.0 - 0.35 * mown;
    }
    if (weed)
    {
        tall = _Height * 1.1 + min(-height, 0.2) * 0.8;
        root = vec3(0.055, 0.095, 0.055);
        tip = vec3(0.18, 0.28, 0.13);
    }
    if (rice)
    {
        tall = _Height * mix(0.75, 1.7, plot.grown) * (0.8 + 0.4 * size);
        wide *= mix(0.35, 0.8, plot.grown);
        root = mix(vec3(0.120, 0.190, 0.060), vec3(0.260, 0.220, 0.075), plot.ripe);
        tip = mix(mix(vec3(0.330, 0.460, 0.130), vec3(0.215, 0.350, 0.095), plot.grown), vec3(0.600, 0.480, 0.165), plot.ripe);
    }
    if (_Snowland > 0.0 && !weed)
    {
        // Withered stalks that the snow has not covered
        tall *= 1.7;
        wide *= 0.5;
        root = vec3(0.33, 0.29, 0.24);
        tip = mix(vec3(0.47, 0.37, 0.22), vec3(0.31, 0.255, 0.17), lush);
    }
    if (_DesertGrass > 0.0)
    {
        root = vec3(0.20, 0.135, 0.065);
        tip = mix(vec3(0.50, 0.38, 0.19), vec3(0.30, 0.31, 0.14), clamp(field.a, 0.0, 1.0));
    }
    tip *= (1.0 + wash.z * 0.45 + patch_.z * 0.3) * (0.86 + 0.28 * luck / max(many * 1.15, 0.01));
    root *= 1.0 + wash.z * 0.3;
    tip = mix(tip, tip * vec3(1.02, 1.10, 0.86), _Season.x);
    tip = mix(tip, tip * vec3(1.55, 1.10, 0.66), _Season.z * 0.7);
    tip = mix(tip, vec3(dot(tip, vec3(0.3, 0.6, 0.1))) * vec3(1.45, 1.18, 0.78), _Season.w * 0.8);
    tip = mix(tip, vec3(0.86, 0.89, 0.92), _IslandWeather.y * 0.55);
    root = mix(root, vec3(0.70, 0.75, 0.80), _IslandWeather.y * 0.5);
    tall *= 1.0 - 0.45 * _IslandWeather.y;

    float turn = 6.2831853 * Chance(cell, slot, 6u);
    t.place = vec4(xz.x, height - 0.004, xz.y, tall);
    t.ground = vec4(Slope(xz), wide);
    t.root = vec4(root, cos(turn));
    t.tip = vec4(tip, sin(turn));
    t.air = vec4(weed ? 0.25 : 1.0, 0, 0, 0);
    return true;
}

void main()
{
    uint i = gl_GlobalInvocationID.x;
    if (i >= uint(_Count)) return;
    uint per = uint(_PerCellU);
    Tuft t;
    bool grows = Grow(cells[i / per], i % per, t);
#ifdef BY_DISTANCE
    if (!grows) return;
    vec3 way = t.place.xyz - _CamPos.xyz;
    if (dot(way, way) < _CamPos.w) near[atomicAdd(nearCount, 1u)] = t;
    else far[atomicAdd(farCount, 1u)] = t;
#else
    all_[i] = t;
#endif
}
