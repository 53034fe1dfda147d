// What parts of a thing are left out: fading things, and the walls and roofs of a house that is open to the eye.

in vec3 vWorld;
in vec3 vNormal;
in vec4 vColour;
in vec2 vUv;
in vec2 vAux;
in vec3 vExtra;
flat in uint vDraw;

bool InRoom(vec3 p, vec4 room)
{
    return room.w > 0.0 && abs(p.x) < room.x && p.z > room.y && p.z < room.z && p.y > _CutRoomFloor && p.y < room.w;
}

bool Opened(vec3 world)
{
    if (_CutBox.w + _CutRoomA.w + _CutRoomB.w + _CutHoleN == 0.0) return false;
    vec3 p = (_CutW2L * vec4(world, 1)).xyz;
    if (_CutBox.w > 0.0 && p.x > -_CutLeft && p.x < _CutBox.x && p.z > -_CutBack && p.z < _CutBox.z)
    {
        float side = _CutLow.x * p.z;
        if (p.y > _CutBox.y || side > _CutLow.y && side < _CutLow.z && p.y > _CutLow.w) return true;
    }
    if (InRoom(p, _CutRoomA) || InRoom(p, _CutRoomB)) return true;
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

float Dither(vec2 pixel) { return fract(52.9829189 * fract(dot(pixel, vec2(0.06711056, 0.00583715)))); }

void Cut()
{
    float shown = Draws[vDraw].fadeAnim.x;
    if (shown < 1.0 && shown <= Dither(gl_FragCoord.xy)) discard;
    if (Opened(vWorld)) discard;
}
