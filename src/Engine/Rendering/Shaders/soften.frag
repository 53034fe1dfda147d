// Evens out the grain of the occlusion, but not across edges.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Shade;
layout(binding = 1) uniform sampler2D _Depth;

void main()
{
    vec2 texel = 1.0 / vec2(textureSize(_Shade, 0));
    float here = textureLod(_Depth, vUv, 0.0).r, sum = 0.0, weight = 0.0;
    for (int y = -1; y <= 2; y++)
        for (int x = -1; x <= 2; x++)
        {
            vec2 uv = vUv + (vec2(x, y) - 0.5) * texel;
            float d = textureLod(_Depth, uv, 0.0).r;
            // Reversed depth is one over the distance, so its ratio compares distances.
            float w = max(1.0 - abs(d / max(here, 1e-7) - 1.0) * 40.0, 1e-4);
            sum += textureLod(_Shade, uv, 0.0).r * w;
            weight += w;
        }
    colour = vec4(vec3(sum / weight), 1);
}
