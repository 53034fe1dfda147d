// Bent by its bones: up to four for a vertex, three rows each, from the mesh straight to the world.

layout(location = 10) in vec4 inBoneWeights;
layout(location = 11) in uvec4 inBones;

mat4 ModelOf(Draw draw)
{
    uint count = draw.extra.z;
    if (count == 0u) return draw.model;
    vec4 x = vec4(0), y = vec4(0), z = vec4(0);
    for (int i = 0; i < 4; i++)
    {
        float w = inBoneWeights[i];
        if (w == 0.0) continue;
        uint at = draw.extra.y + min(inBones[i], count - 1u) * 3u;
        x += Arrays[at] * w;
        y += Arrays[at + 1u] * w;
        z += Arrays[at + 2u] * w;
    }
    return transpose(mat4(x, y, z, vec4(0, 0, 0, 1)));
}
