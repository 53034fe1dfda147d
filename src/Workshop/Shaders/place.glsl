// Where a vertex stands: the same in the picture, the shadow map and the mirror.

layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec3 inNormal;
layout(location = 2) in vec4 inColour;
layout(location = 3) in vec2 inUv;
layout(location = 4) in vec2 inAux;
layout(location = 5) in vec3 inExtra;
layout(location = 6) in vec3 inCrown;
layout(location = 15) in uint inDraw;

invariant gl_Position;

#include "sway.glsl"

struct Placed { vec3 position, normal; };

const float Turn = 6.2831853;

// The shared clock jumps back after 256 s, so every wave has to fit into them a whole number of times.
float Wave(float speed) { return round(speed * 256.0 / Turn) * Turn / 256.0 * _SnowCraftSeconds; }

vec3 NormalTo(mat4 m, vec3 n)
{
    mat3 a = mat3(m);
    vec3 r = mat3(cross(a[1], a[2]), cross(a[2], a[0]), cross(a[0], a[1])) * n;
    return r * (dot(a[0], cross(a[1], a[2])) < 0.0 ? -1.0 : 1.0);
}

void Spin(inout Placed v, vec3 pivot, float speed)
{
    float angle = Wave(speed);
    for (int i = 0; i < int(_SnowDrumCount); i++)
        if (distance(pivot, _SnowDrumPush[i].xyz) < 0.0075) angle += _SnowDrumPush[i].w;
    float c = cos(angle), s = sin(angle);
    mat2 turn = mat2(c, -s, s, c);
    v.position.xz = pivot.xz + turn * (v.position.xz - pivot.xz);
    v.normal.xz = turn * v.normal.xz;
}

// Codes in the second spare number say what a vertex does by itself.
void Animate(inout Placed v, mat4 model)
{
    if (inAux.y > -90.0) return;
    int code = int(round(-inAux.y));
    float weight = inAux.x, snow = _IslandWeather.y;
    vec3 along = mat3(model) * inExtra;
    float place = dot(v.position, vec3(7.1, 3.3, 5.7)), gust = 0.35 + 0.65 * min(_Wind.z, 2.5);
    if (code == 91) Spin(v, (model * vec4(inExtra, 1)).xyz, weight);
    else if (code == 92) v.position += along * weight * gust * (0.24 * sin(place * 2.0 - Wave(5.3)) + 0.10 * sin(place * 4.3 - Wave(8.9)));
    else if (code == 93) v.position += along * weight * sin(Wave(1.7) + place);
    else if (code == 94) v.position.y -= (1.0 - smoothstep(0.0, 0.8, max(snow, _HighlandSnowpack.x))) * weight / 1.25;
    else if (code == 95) v.position.y += weight * smoothstep(0.05, 0.9, max(snow, _HighlandSnowpack.y));
    else if (code == 96)
    {
        float wave = weight - Wave(4.2);
        v.position.y += inExtra.y * sin(wave);
        v.normal = normalize(v.normal - vec3(along.x, 0, along.z) * (84.0 * inExtra.y * cos(wave)));
    }
    else if (code == 97 || code == 98)
        v.position += vec3(_Wind.x, 0.25, _Wind.y) * (weight * weight * 0.05 * gust * sin(place * 3.0 + Wave(code == 97 ? 6.1 : 3.4)));
}

// Wings beat about the body's length, tails swing; how much of either a vertex does lies in its spare numbers.
void Move(inout vec3 at, inout vec3 n, float phase, float width)
{
    float beat = width * abs(inAux.y) * sin(phase) * sign(at.x), c = cos(beat), s = sin(beat);
    at.xy = mat2(c, s, -s, c) * at.xy;
    n.xy = mat2(c, s, -s, c) * n.xy;
    at.x += width * 0.30 * inAux.x * sin(phase - 2.4 * inAux.x);
}

// New buildings rise from their ground. What hangs over the next cell follows the slower of both.
void Grow(inout vec3 p)
{
    if (_GrowOn == 0.0) return;
    const vec2 near[5] = vec2[](vec2(0), vec2(0.3, 0), vec2(-0.3, 0), vec2(0, 0.3), vec2(0, -0.3));
    vec2 grown = vec2(1, 0);
    for (int i = 0; i < 5; i++)
    {
        vec2 cell = texelFetch(_GrowMap, clamp(ivec2(floor(p.xz + near[i] + 48.0)), 0, 95), 0).xy;
        if (cell.x != 1.0 && cell.x != 0.0 && (grown.x == 1.0 || cell.x < grown.x)) grown = cell;
    }
    if (grown.x != 1.0) p.y = grown.y + (p.y - grown.y) * grown.x;
}

// A leaf card is four vertices at one point that unfold towards the eye.
vec3 Unfold(vec3 at, vec3 size)
{
    vec2 c = (inUv - 0.5) * size.xy;
    float s = sin(size.z), k = cos(size.z);
    c = vec2(c.x * k - c.y * s, c.x * s + c.y * k);
    vec3 right = vec3(_View[0][0], _View[1][0], _View[2][0]), up = vec3(_View[0][1], _View[1][1], _View[2][1]);
    return at + right * c.x + up * c.y;
}

// Twigs hang from something: their upper ends reach in towards it. Sprays of bamboo, whose normals rise half-way,
// spread towards the eye as well; true for those. Small plants tell their size.
bool Hang(inout vec3 at, vec3 n)
{
    float size = inAux.y > 0.0 ? inAux.y : 1.0, moves = max(inAux.x - 0.02 * size, 0.0);
    at += inUv.y * 3.0 * moves * vec3(-1.2 * n.x, 0.8 * length(n.xz), -1.2 * n.z);
    bool spray = moves > 0.0 && n.y > 0.45 && n.y < 0.56;
    if (spray) at += vec3(_View[0][0], _View[1][0], _View[2][0]) * (0.34 * size * (inUv.x - 0.5));
    return spray;
}
