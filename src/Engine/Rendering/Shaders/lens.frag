// Blurs what lies before and behind the sharp distance.
#include "view.glsl"

layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Picture;
layout(binding = 1) uniform sampler2D _Depth;

layout(std140, binding = 3) uniform Lens
{
    float _Focus;       // distance
    float _Opening;     // radius of the blur at infinity, in heights of the picture
    float _Near;        // distance at depth 1
};

const float Most = 0.03;

// Below 0 in front of the sharp distance
float Blur(vec2 uv)
{
    // Reversed depth: near / distance, all but exactly.
    float away = _Near / max(textureLod(_Depth, uv, 0.0).r, 1e-6);
    return clamp(_Opening * (1.0 - _Focus / away), -Most, Most);
}

vec2 Beside(int i, float r)
{
    float a = float(i) * 2.3999632;
    return vUv + vec2(cos(a) * _ScreenSize.y / _ScreenSize.x, sin(a)) * r;
}

void main()
{
    vec4 sum = textureLod(_Picture, vUv, 0.0);
    // How far off anything lies that reaches this pixel: what is blurred in front spreads over its surroundings.
    float here = abs(Blur(vUv)), widest = here;
    for (int i = 0; i < 12; i++) widest = max(widest, -Blur(Beside(i, Most * (i % 3 + 1) / 3.0)));
    float weight = 1.0, soft = 0.15 * widest;
    // So many that nobody can count the edges in a soft one.
    const int Taps = 96;
    for (int i = 1; i <= Taps && widest * _ScreenSize.y > 0.5; i++)
    {
        float r = widest * sqrt(float(i) / float(Taps));
        vec2 uv = Beside(i, r);
        float there = Blur(uv);
        // Something sharp behind does not smear over its surroundings; something blurred in front does.
        float reach = there > 0.0 ? min(there, here) : -there;
        float w = smoothstep(r - soft, r + soft, reach);
        sum += textureLod(_Picture, uv, 0.0) * w;
        weight += w;
    }
    colour = sum / weight;
}
