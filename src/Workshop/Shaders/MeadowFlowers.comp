#define KERNEL
#include "blocks.glsl"
#include "meadow.glsl"

layout(local_size_x = 64) in;

layout(std140, binding = 3) uniform Values
{
    vec4 _CamPos;
    float _Count;
    float _PerCellU;
};

layout(std430, binding = 3) readonly buffer _Cells { uint cells[]; };
#ifdef BY_DISTANCE
layout(std430, binding = 4) writeonly buffer _Ids { uint near[]; };
layout(std430, binding = 5) buffer _IdsCount { uint nearCount; };
layout(std430, binding = 6) writeonly buffer _IdsFar { uint far[]; };
layout(std430, binding = 7) buffer _IdsFarCount { uint farCount; };
#else
layout(std430, binding = 4) writeonly buffer _All { uint all_[]; };
#endif

bool Blooms(uint cell, uint slot, vec2 xz)
{
    vec2 at = VertexMap(xz);
    float many = textureLod(_IslandFlora, at, 0.0).r * (1.0 - 0.9 * _Season.w) * (1.0 - _IslandWeather.y);
    return Chance(cell, slot, 13u) < many * 0.55 && textureLod(_IslandField, at, 0.0).r > 0.2 && Built(xz) < 0.4 && !Bare(xz);
}

void main()
{
    uint i = gl_GlobalInvocationID.x;
    if (i >= uint(_Count)) return;
    uint per = uint(_PerCellU), cell = cells[i / per], slot = i % per, id = cell * per + slot;
    vec2 xz = Spot(cell, slot + 977u);
    bool blooms = Blooms(cell, slot, xz);
#ifdef BY_DISTANCE
    if (!blooms) return;
    vec3 way = vec3(xz.x, GroundHeight(xz), xz.y) - _CamPos.xyz;
    float d = dot(way, way);
    if (d < _CamPos.w) near[atomicAdd(nearCount, 1u)] = id;
    else if (d < 900.0) far[atomicAdd(farCount, 1u)] = id;
#else
    all_[i] = blooms ? id : 0xffffffffu;
#endif
}
