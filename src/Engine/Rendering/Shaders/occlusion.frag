// How much of the sky a point does not see because of what stands near it.
#include "blocks.glsl"

layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Depth;

layout(std140, binding = 3) uniform Occlusion
{
    float _Intensity;
    float _Radius;
    float _DirectStrength;
};

vec3 At(vec2 uv, float depth)
{
    vec4 p = _InverseViewProjection * vec4(uv * 2.0 - 1.0, depth, 1);
    return p.xyz / p.w;
}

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
    float turn = 6.2831853 * fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715))));
    float shade = 0.0;
    const int Taps = 10;
    for (int i = 0; i < Taps; i++)
    {
        float r = sqrt((float(i) + 0.5) / float(Taps)), a = turn + float(i) * 2.3999632;
        vec2 uv = vUv + vec2(cos(a), sin(a)) * r * reach;
        float d = textureLod(_Depth, uv, 0.0).r;
        if (d <= 0.0) continue;
        vec3 way = At(uv, d) - here;
        float length2 = dot(way, way);
        float near = clamp(1.0 - length2 / (_Radius * _Radius * 2.0), 0.0, 1.0);
        shade += max(dot(way, n) - 0.004 * away * 0.25, 0.0) * inversesqrt(length2 + 1e-6) * near;
    }
    float open = clamp(1.0 - shade * 1.7 / float(Taps) * _Intensity, 0.0, 1.0);

    vec3 p = (_ShadowMatrix * vec4(here + n * _ShadowRange.y * 1.6, 1)).xyz;
    float sun = dot(n, _SunTowards.xyz) > 0.0 ? texture(_ShadowMap, p) : 0.0;
    colour = vec4(mix(1.0, open, mix(1.0, _DirectStrength, sun * step(0.0, away))));
}
