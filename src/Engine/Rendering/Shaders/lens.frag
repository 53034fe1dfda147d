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

float Blur(vec2 uv)
{
    // Reversed depth: near / distance, all but exactly.
    float away = _Near / max(textureLod(_Depth, uv, 0.0).r, 1e-6);
    return clamp(_Opening * (1.0 - _Focus / away), -0.03, 0.03);
}

void main()
{
    float here = abs(Blur(vUv)), aspect = _ScreenSize.y / _ScreenSize.x;
    vec4 sum = textureLod(_Picture, vUv, 0.0);
    float weight = 1.0;
    const int Taps = 40;
    for (int i = 1; i <= Taps; i++)
    {
        float r = 0.03 * sqrt(float(i) / float(Taps)), a = float(i) * 2.3999632;
        vec2 uv = vUv + vec2(cos(a) * aspect, sin(a)) * r;
        float there = Blur(uv);
        // Something sharp behind does not smear over its surroundings; something blurred in front does.
        float reach = there > 0.0 ? min(there, here) : -there;
        float w = smoothstep(r - 0.002, r + 0.002, reach);
        sum += textureLod(_Picture, uv, 0.0) * w;
        weight += w;
    }
    colour = sum / weight;
}
