// Light inside an opened house, in its own space: each room has only its own windows and lamps.

// Reveals, joints and the edges of a stair well lie between the rooms: the nearest one lights them.
int RoomAt(vec3 p)
{
    int nearest = -1;
    float least = 0.035;
    for (int i = 0; i < int(_InRoomN); i++)
    {
        vec3 out_ = max(_InRoomLo[i].xyz - p, p - _InRoomHi[i].xyz);
        float away = max(out_.x, max(out_.y, out_.z));
        if (away < 0.0) return i;
        if (away < least) { least = away; nearest = i; }
    }
    return nearest;
}

// Bars that stand in a window's sunlight: how much passes at a point given in parts of the window.
float Through(vec2 at, float lattice)
{
    if (lattice > 2.5) return 1.0;
    vec2 bar = abs(fract(at * (lattice > 1.5 ? vec2(3, 3) : vec2(5, 6))) - 0.5);
    return 0.18 + 0.72 * smoothstep(0.47, 0.40, max(bar.x, bar.y));
}

vec3 Daylight(vec3 p, vec3 n, int room, vec3 sun)
{
    vec3 sky = mix(_AmbientSky.rgb, _AmbientEquator.rgb, 0.5), sum = vec3(0);
    float inner = 0.0;
    for (int i = 0; i < int(_InWinN); i++)
    {
        vec4 a = _InWinA[i], b = _InWinB[i];
        if (int(b.z) != room) continue;
        vec3 out_ = a.w < 0.5 ? vec3(0, 0, 1) : a.w < 1.5 ? vec3(0, 0, -1) : a.w < 2.5 ? vec3(-1, 0, 0) : a.w < 3.5 ? vec3(1, 0, 0) : vec3(0, 1, 0), way = a.xyz - p;
        float d2 = dot(way, way), area = 4.0 * b.x * b.y;
        way *= inversesqrt(max(d2, 1e-6));
        float pane = b.w > 2.5 ? 1.0 : 0.7;
        inner += pane * area * max(dot(way, out_), 0.0) * (0.35 + 0.65 * max(dot(n, way), 0.0)) / (3.1416 * d2 + area);

        // The patch that the sun paints on floor and walls
        float towards = dot(sun, out_), t = dot(a.xyz - p, out_) / max(towards, 1e-3);
        if (towards > 0.02 && t > 0.0 && dot(n, sun) > 0.0)
        {
            vec3 hit = p + sun * t - a.xyz;
            vec2 at = (a.w < 1.5 ? hit.xy : a.w < 3.5 ? hit.zy : hit.xz) / b.xy;
            vec2 edge = smoothstep(vec2(1.04), vec2(0.96), abs(at));
            sum += _SunColour.rgb * (edge.x * edge.y * Through(at * 0.5 + 0.5, b.w) * (1.0 - exp(-3.4 * dot(n, sun))) * 0.9);
        }
    }
    float bounce = room >= 0 ? _InBounce[room] : 0.0;
    // White walls hand the light on until it is soft and warm.
    return sum + mix(sky, vec3(Brightness(sky)), 0.75) * vec3(1.14, 1.0, 0.84) * (inner * 6.0 + _InLight.y * 2.1) + _SunColour.rgb * vec3(1.0, 0.93, 0.82) * (bounce * (0.6 - 0.4 * n.y));
}

vec3 Lamplight(vec3 p, vec3 n, int room)
{
    vec3 sum = vec3(0);
    for (int i = 0; i < 24; i++)
    {
        if (_InLamp[i].w <= 0.0 || int(_InLampRoom[i]) != room) continue;
        vec3 way = _InLamp[i].xyz - p;
        float d2 = dot(way, way), flicker = 0.95 + 0.05 * sin(_InLight.w * 8.3 + float(i) * 5.1) * sin(_InLight.w * 3.7 + float(i));
        sum += vec3(1.0, 0.53, 0.20) * (_InLamp[i].w * flicker * (0.35 + 0.65 * max(dot(n, way) * inversesqrt(max(d2, 1e-6)), 0.0)) / (1.0 + 15.0 * d2));
    }
    // Where several burn together, white walls still show their texture.
    return sum * 2.5 / (1.0 + 0.6 * sum.r);
}

// Furniture darkens what it stands on and what it covers; a piece does not darken itself.
float Furnished(vec3 p, vec3 n, int room, int own)
{
    float open = 1.0;
    if (room < 0) return open;
    for (int i = int(_InRoomLo[room].w); i < int(_InRoomHi[room].w); i++)
    {
        if (int(_InBoxH[i].w) == own) continue;
        vec3 away = abs(p - _InBoxC[i].xyz) - _InBoxH[i].xyz, gap = max(away, 0.0);
        float near = exp(-length(gap) * 34.0) * 0.42;
        // A table top shades all below it.
        if (int(_InBoxC[i].w) % 4 == 1 && p.y < _InBoxC[i].y) near = max(near, 0.5 * exp(-length(gap.xz) * 26.0) * exp(-gap.y * 3.0) * max(n.y + 0.3, 0.0));
        open *= 1.0 - near;
    }
    return open;
}
