// Lays the occlusion over the lit scene. It is half as fine, so each pixel takes it from neighbours of its own depth.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Shade;
layout(binding = 1) uniform sampler2D _Depth;

void main()
{
    vec2 size = vec2(textureSize(_Shade, 0)), at = vUv * size - 0.5, first = floor(at), part = at - first;
    float here = textureLod(_Depth, vUv, 0.0).r, sum = 0.0, weight = 0.0;
    for (int i = 0; i < 4; i++)
    {
        vec2 corner = vec2(i & 1, i >> 1), uv = (first + corner + 0.5) / size, share = mix(1.0 - part, part, corner);
        float shade = textureLod(_Shade, uv, 0.0).r, alike = max(1.0 - abs(textureLod(_Depth, uv, 0.0).r / max(here, 1e-7) - 1.0) * 40.0, 0.0);
        // Where none is alike the darkest will do: a light rim would be seen.
        float w = share.x * share.y * alike + 1e-3 * (1.01 - shade);
        sum += shade * w;
        weight += w;
    }
    colour = vec4(vec3(sum / weight), 1);
}
