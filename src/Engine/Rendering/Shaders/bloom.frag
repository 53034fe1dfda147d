// One step of the glow: down to the half size, or up again and onto the larger picture.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Picture;

layout(std140, binding = 3) uniform Glow
{
    float _Threshold;   // 0 for all steps but the first
    float _Scatter;
};

vec3 Part(vec2 offset)
{
    vec3 c = textureLod(_Picture, vUv + offset / vec2(textureSize(_Picture, 0)), 0.0).rgb;
#ifdef FIRST
    float top = max(c.r, max(c.g, c.b));
    // A soft knee; single very bright pixels must not flicker as large spots.
    c *= smoothstep(_Threshold * 0.85, _Threshold * 1.5, top) / (1.0 + top * 0.15);
#endif
    return c;
}

void main()
{
#ifdef UP
    vec3 c = Part(vec2(-1, -1)) + Part(vec2(1, -1)) + Part(vec2(-1, 1)) + Part(vec2(1, 1)) + 2.0 * (Part(vec2(0, -1)) + Part(vec2(0, 1)) + Part(vec2(-1, 0)) + Part(vec2(1, 0))) + 4.0 * Part(vec2(0));
    colour = vec4(c / 16.0, _Scatter);
#else
    colour = vec4((Part(vec2(-1, -1)) + Part(vec2(1, -1)) + Part(vec2(-1, 1)) + Part(vec2(1, 1))) * 0.25, 1);
#endif
}
