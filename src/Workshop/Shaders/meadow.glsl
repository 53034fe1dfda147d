// Where the plants of a cell stand and what the ground's maps say there. A plant is known by its cell and its number in
// it, so it stays the same whichever camera looks.

const float Golden = 0.7548776662, Silver = 0.5698402909;

float Chance(uint cell, uint slot, uint what)
{
    uint h = cell * 374761393u + slot * 668265263u + what * 1274126177u;
    h = (h ^ (h >> 13)) * 1274126177u;
    return float((h ^ (h >> 16)) >> 8) / 16777216.0;
}

vec2 Spot(uint cell, uint slot)
{
    vec2 first = vec2(Chance(cell, 0u, 1u), Chance(cell, 0u, 2u));
    vec2 in_ = fract(first + float(slot) * vec2(Golden, Silver));
    return vec2(float(cell % 96u), float(cell / 96u)) - 48.0 + in_;
}

// What stands on the ground or beside it: from 0.25 on the grass is lower, above 0.85 nothing grows.
float Built(vec2 xz) { return textureLod(_BuiltMask, (xz + 48.0) / 96.0, 0.0).r; }

// Under houses, and on the cliff where the island ends, nothing grows.
bool Bare(vec2 xz)
{
    vec2 past = PastArea(xz);
    bool rim = max(past.x, past.y) > -0.27 && _Snowland + _DesertGrass == 0.0;
    return rim || Built(xz) > 0.85;
}

vec3 Slope(vec2 xz)
{
    vec2 at = VertexMap(xz);
    const float step_ = 1.0 / 385.0;
    float x = textureLod(_IslandHeight, at + vec2(step_, 0), 0.0).r - textureLod(_IslandHeight, at - vec2(step_, 0), 0.0).r;
    float z = textureLod(_IslandHeight, at + vec2(0, step_), 0.0).r - textureLod(_IslandHeight, at - vec2(0, step_), 0.0).r;
    return normalize(vec3(-x, 0.5, -z));
}

struct Tuft
{
    vec4 place;     // root; w height
    vec4 ground;    // which way is up there; w how wide it spreads
    vec4 root;      // colours; w cosine of its turn
    vec4 tip;       // w sine of its turn
    vec4 air;       // x how much it sways
};
