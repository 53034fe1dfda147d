// Grows a flower from the numbers of its mesh: place along a part, side and angle; the part and how far along it.
#include "blocks.glsl"
#include "meadow.glsl"
#define FEW_SHADOW_READS
#include "light.glsl"
#include "sway.glsl"

layout(location = 0) in vec3 inPosition;
layout(location = 3) in vec2 inPart;
layout(location = 4) in vec2 inAttach;

layout(std430, binding = 3) readonly buffer _Ids { uint ids[]; };

out vec3 vWorld;
centroid out vec3 vPaint;

// Meadow, wood, wet shore and border each have their own bouquet.
const vec3 bouquet[12] = vec3[](
    vec3(0.86, 0.84, 0.78), vec3(0.84, 0.62, 0.14), vec3(0.40, 0.30, 0.66),
    vec3(0.78, 0.80, 0.88), vec3(0.52, 0.36, 0.72), vec3(0.86, 0.70, 0.72),
    vec3(0.30, 0.34, 0.72), vec3(0.86, 0.78, 0.30), vec3(0.84, 0.82, 0.84),
    vec3(0.78, 0.24, 0.28), vec3(0.86, 0.52, 0.60), vec3(0.86, 0.80, 0.66));

void main()
{
    uint id = ids[gl_InstanceID], per = uint(_PerCell), cell = id / per, slot = id % per;
    vec2 xz = Spot(cell, slot + 977u);
    float ground = GroundHeight(xz);
    int kind = clamp(int(textureLod(_IslandFlora, VertexMap(xz), 0.0).a * 3.0 + 0.5), 0, 3);
    // Flowers of one kind stand together.
    float taste = textureLod(_Brush, xz * 0.19, 0.0).x * 2.4 - 0.7 + 0.25 * (Chance(cell, slot, 21u) - 0.5);
    vec3 dye = bouquet[3 * kind + clamp(int(taste * 3.0), 0, 2)] * (0.88 + 0.24 * Chance(cell, slot, 22u));

    float size = 0.75 + 0.5 * Chance(cell, slot, 23u), tall = (kind == 2 ? 0.135 : 0.095) * size, bloom = (kind == 1 ? 0.013 : 0.018) * size;
    float turn = 6.2831853 * Chance(cell, slot, 24u);
    vec3 root = vec3(xz.x, ground, xz.y), head = vec3(0, tall, 0) + vec3(cos(turn), 0, sin(turn)) * tall * 0.18;
    float part = inPart.x, along = inPart.y, angle = inPosition.z + turn;
    vec3 at, paint;
    float up = 1.0;
    if (part < 0.5)
    {
        vec2 side = inPosition.z < 0.5 ? vec2(1, 0) : vec2(0, 1);
        at = head * along + vec3(side.x, 0, side.y) * (inPosition.x * 0.0016 * (1.2 - 0.5 * along));
        paint = vec3(0.13, 0.21, 0.075);
        up = along;
    }
    else if (part < 2.5 && part > 1.5)
    {
        at = head + vec3(cos(angle), 0, sin(angle)) * (inPosition.x * bloom * 0.34) + vec3(0, bloom * (0.30 - 0.12 * inPosition.x), 0);
        paint = vec3(0.80, 0.55, 0.10);
    }
    else
    {
        bool leaf = part > 2.5 && part < 3.5, inner = part > 3.5;
        vec2 out_ = vec2(cos(angle), sin(angle)), side = vec2(-out_.y, out_.x);
        float reach = leaf ? tall * 0.42 : bloom * (inner ? 0.72 : 1.0), width = reach * (leaf ? 0.14 : 0.30) * sin(3.1415927 * clamp(along * 0.86 + 0.10, 0.0, 1.0));
        vec2 flat_ = out_ * (reach * along) + side * (inPosition.y * width);
        float rise = leaf ? reach * (0.7 * along - 0.6 * along * along) : reach * (inner ? 0.55 : 0.28) * along * along;
        at = (leaf ? head * inAttach.x : head) + vec3(flat_.x, rise, flat_.y);
        paint = leaf ? vec3(0.15, 0.24, 0.085) : dye * (0.72 + 0.34 * along);
        up = leaf ? inAttach.x : 1.0;
    }
    at += root + Sway(root, tall * 0.22 * up * up);
    vWorld = at;
    vPaint = LitBy(LightOn(root + vec3(0, tall, 0), vec3(0, 1, 0), 0.6 + 0.4 * up, 0.3), paint);
    gl_Position = id == 0xffffffffu ? vec4(0, 0, 0, 1) : _ViewProjection * vec4(at, 1);
}
