// How much of the sky a point does not see because of what stands near it.
#include "view.glsl"

layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Depth;

layout(std140, binding = 3) uniform Occlusion
{
    mat4 _IntoRooms;
    vec4 _FirstRoom;        // half width, back, front, height
    vec4 _SecondRoom;
    float _Intensity;
    float _Radius;
    float _DirectStrength;
};

vec3 At(vec2 uv, float depth)
{
    vec4 p = _InverseViewProjection * vec4(uv * 2.0 - 1.0, depth, 1);
    return p.xyz / p.w;
}

// What lies beyond the picture is unknown; the depth at its rim would stand for it and throw a dark band.
bool Beyond(vec2 uv) { return uv != clamp(uv, 0.0, 1.0); }

bool Within(vec3 p, vec4 room) { return p.y > 0.0 && p.y < room.w && abs(p.x) < room.x && p.z > room.y && p.z < room.z; }

void main()
{
    float depth = textureLod(_Depth, vUv, 0.0).r;
    colour = vec4(1);
    if (depth <= 0.0) return;
    vec3 here = At(vUv, depth);
    vec2 texel = 1.0 / vec2(textureSize(_Depth, 0));

    // The flatter of both neighbours on each axis, or edges would bend the normal.
    vec3 right = At(vUv + vec2(texel.x, 0), textureLod(_Depth, vUv + vec2(texel.x, 0), 0.0).r) - here;
    vec3 left = here - At(vUv - vec2(texel.x, 0), textureLod(_Depth, vUv - vec2(texel.x, 0), 0.0).r);
    vec3 up = At(vUv + vec2(0, texel.y), textureLod(_Depth, vUv + vec2(0, texel.y), 0.0).r) - here;
    vec3 down = here - At(vUv - vec2(0, texel.y), textureLod(_Depth, vUv - vec2(0, texel.y), 0.0).r);
    vec3 n = normalize(cross(dot(up, up) < dot(down, down) ? up : down, dot(right, right) < dot(left, left) ? right : left));
    if (dot(n, _Eye.xyz - here) < 0.0) n = -n;

    float away = distance(here, _Eye.xyz);
    // Never less than a few pixels wide, never more than a tenth of the picture.
    vec2 reach = clamp(_Radius * vec2(_Projection[0][0], _Projection[1][1]) * 0.5 / away, texel * 3.0, vec2(0.1));
    float grain = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))), shade = 0.0;
    const int Taps = 8, Steps = 12;
    for (int i = 0; i < Taps; i++)
    {
        // Denser towards the middle, where feet and legs of tables meet the ground
        float r = pow((float(i) + 0.5) / float(Taps), 1.6), a = 6.2831853 * grain + float(i) * 2.3999632;
        vec2 uv = vUv + vec2(cos(a), sin(a)) * r * reach;
        float d = textureLod(_Depth, uv, 0.0).r;
        if (d <= 0.0 || Beyond(uv)) continue;
        vec3 way = At(uv, d) - here;
        float length2 = dot(way, way);
        float near = clamp(1.0 - length2 / (_Radius * _Radius * 2.0), 0.0, 1.0);
        shade += max(dot(way, n) - 0.001 * away, 0.0) * inversesqrt(length2 + 1e-6) * near;
    }
    float open = clamp(1.0 - shade * 3.0 / float(Taps) * _Intensity, 0.0, 1.0);

    // A room has light from many sides and no sun: things there only touch.
    if (_FirstRoom.w > 0.0)
    {
        vec3 inside = (_IntoRooms * vec4(here, 1)).xyz;
        if (Within(inside, _FirstRoom) || Within(inside, _SecondRoom))
        {
            colour = vec4(mix(1.0, open, 0.5));
            return;
        }
    }

    float sun = 0.0;
    if (dot(n, _SunTowards.xyz) > 0.0)
    {
        sun = texture(_ShadowMap, (_ShadowMatrix * vec4(here + n * _ShadowRange.y * 1.6, 1)).xyz);
        if (away < _FineShadowRange.z) sun *= texture(_FineShadowMap, (_FineShadowMatrix * vec4(here + n * _FineShadowRange.y * 1.6, 1)).xyz);
    }

    // Posts and jars are too thin for the shadow map. What they throw close by ties them to their ground, in the sun and,
    // softer, away from the bright side of the sky.
    vec3 bright = sun > 0.5 ? _SunTowards.xyz : normalize(vec3(_SunTowards.x, 1.1, _SunTowards.z));
    float facing = smoothstep(0.0, 0.3, dot(bright, n)), hidden = 0.0, reach_ = _Radius * (1.0 + sun);
    if (facing > 0.0)
        for (int i = 0; i < Steps; i++)
        {
            float far = (float(i) + grain) / float(Steps);
            vec4 q = _ViewProjection * vec4(here + n * (0.0015 * away) + bright * (far * far * reach_), 1);
            vec2 uv = q.xy / q.w * 0.5 + 0.5;
            if (Beyond(uv)) break;
            // Reversed depth is one over the distance.
            float behind = q.w * (1.0 - q.z / (q.w * max(textureLod(_Depth, uv, 0.0).r, 1e-7)));
            if (behind > 0.002 * away && behind < 0.2 + 0.01 * away) hidden = max(hidden, 1.0 - far * far * far);
        }
    hidden *= facing * _Intensity;
    // Some light always finds its way, or thin legs would stand in pools of ink.
    colour = vec4(max(mix(open * (1.0 - hidden), mix(1.0, open, _DirectStrength) * (1.0 - 0.75 * hidden), sun), 0.35));
}
