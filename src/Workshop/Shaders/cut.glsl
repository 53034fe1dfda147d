// What parts of a thing are left out: fading things, and the walls and roofs of a house that is open to the eye.

in vec3 vWorld;
in vec3 vNormal;
in vec4 vColour;
in vec2 vUv;
in vec2 vAux;
in vec3 vExtra;
flat in uint vDraw;

// What is seen from its edge holds much depth within one pixel, and would show through the plaster before it.
bool InRoom(vec3 p, vec3 pixel, vec4 room, float floor_)
{
    return room.w > 0.0 && abs(p.x) < room.x + pixel.x && p.z > room.y - pixel.z && p.z < room.z + pixel.z && p.y > floor_ && p.y < room.w;
}

// Above the cut, or above the lower one through the wall that stands before the eye
bool Lifted(vec3 p)
{
    float side = _CutLow.x * p.z;
    return p.y > _CutBox.y || side > _CutLow.y && side < _CutLow.z && p.y > _CutLow.w;
}

bool Opened(vec3 world)
{
    if (_CutBox.w + _CutRoomA.w + _CutRoomB.w + _CutHoleN == 0.0) return false;
    vec3 p = (_CutW2L * vec4(world, 1)).xyz, pixel = fwidth(p);
#if defined(CREATURE) || defined(PALETTE) || defined(FIGURE)
    // Birds go with the roof; who walks by before the house keeps his head.
    if (_CutBox.w > 0.0 && abs(p.x) < _InHouse.x && abs(p.z) < _InHouse.z && p.y > _CutBox.y) return true;
#else
    if (_CutBox.w > 0.0)
    {
        // On the lines that it shares with its neighbours, what looks away from the opened house is its own and what looks
        // at it is theirs.
        vec3 n = mat3(_CutW2L) * vNormal;
        float right = _CutBox.x + (n.x < -0.3 ? 0.0 : 0.016), left = _CutLeft + (n.x > 0.3 ? 0.0 : 0.016), back = _CutBack + (n.z > 0.3 ? -0.12 : 0.1);
        if (p.x > -left && p.x < right && p.z > -back && p.z < _CutBox.z && Lifted(p)) return true;
    }
#endif
    if (InRoom(p, pixel, _CutRoomA, _CutRoomFloor) || InRoom(p - vec3(_CutAside, 0, 0), pixel, _CutRoomB, _CutFloorB)
        || InRoom(p - vec3(_CutWingAt, 0, 0), pixel, _CutWing, _CutRoomFloor)) return true;
    for (int i = 0; i < int(_CutHoleN); i++)
        if (all(greaterThan(p, _CutHoleLo[i].xyz)) && all(lessThan(p, _CutHoleHi[i].xyz))) return true;
    return false;
}

// Where rain, fog, grass and water do not show.
bool InHouse(vec3 world)
{
    if (_InHouse.w == 0.0) return false;
    vec3 p = (_CutW2L * vec4(world, 1)).xyz;
    return abs(p.x) < _InHouse.x && abs(p.z) < _InHouse.z && p.y < _InHouse.y && p.y > -0.1;
}

// What is solid has no inside. Where the opened house is cut through, the backs of its walls stand for the cut, all in one
// dark tone, and so does what its neighbours have within them. Nobody sees either elsewhere.
vec3 Section() { return vec3(0.12, 0.09, 0.074) * (0.07 + Brightness(_AmbientSky.rgb)); }

bool InWalls(vec3 p, vec4 room, float front)
{
    return room.w > 0.0 && abs(p.x) < room.x + 0.051 && p.z > room.y - 0.051 && p.z < front;
}

bool InSection(vec3 world)
{
    vec3 p = (_CutW2L * vec4(world, 1)).xyz;
    bool within = InWalls(p, _CutRoomA, _InHouse.z + 0.01) || InWalls(p - vec3(_CutAside, 0, 0), _CutRoomB, _CutRoomB.z + 0.033)
        || InWalls(p - vec3(_CutWingAt, 0, 0), _CutWing, _CutWing.z + 0.033);
    if (p.y > _CutBox.y + 0.01 || !within) return false;
    if (!gl_FrontFacing || Lifted(p)) return !gl_FrontFacing;
    vec3 n = mat3(_CutW2L) * vNormal;
    // Between a front of boards and the wall behind it one would see a white line, and the tops of beams within a wall.
    if (Lifted(p + vec3(0, n.y < 0.5 ? 0.014 : 0.05, 0))) return true;
    return abs(p.x) > _InHouse.x - 0.02 && n.x * p.x < -0.3 * abs(p.x) || p.z < 0.018 - _InHouse.z && n.z > 0.3;
}

float Dither(vec2 pixel) { return fract(52.9829189 * fract(dot(pixel, vec2(0.06711056, 0.00583715)))); }

// How much is shown of a tree: right before an eye that looks down it gives way to what that looks at, and a walker finds
// neither leaves nor bark on his lens.
float BeyondTheEye(vec3 world)
{
    float gone = max(0.32 * _FarHaze.x * smoothstep(1.2, 3.0, _Eye.y), 0.12);
    return smoothstep(gone * 0.85, gone, distance(world, _Eye.xyz));
}

void Cut()
{
    float shown = Draws[vDraw].fadeAnim.x;
    if (shown < 1.0 && shown <= Dither(gl_FragCoord.xy)) discard;
    if (Opened(vWorld)) discard;
}
