struct Quad { vec4 rectangle, uv, tint, clip, turn, more; };
layout(std430, binding = 2) readonly buffer QuadList { Quad Quads[]; };
layout(binding = 0) uniform sampler2D _Texture;

layout(location = 0) in vec2 vUv;
layout(location = 1) in vec2 vPixel;
layout(location = 2) flat in int vQuad;
layout(location = 0) out vec4 colour;

vec3 ToGamma(vec3 c)
{
    return mix(c * 12.92, 1.055 * pow(max(c, 0.0031308), vec3(1.0 / 2.4)) - 0.055, step(0.0031308, c));
}

void main()
{
    Quad q = Quads[vQuad];
    colour = q.tint;
    if (q.more.w > 0.5)
    {
        vec4 c = texture(_Texture, vUv);
        // Pictures of the scene are decoded on reading; the interface blends what the eye sees.
        if (q.more.w > 1.5) c = vec4(ToGamma(c.rgb) * c.a, c.a);
        colour *= c;
    }
    if (q.clip.z > 0.0)
    {
        vec2 halfSize = q.clip.zw * 0.5, d = abs(vPixel - q.clip.xy - halfSize) - halfSize + q.more.z;
        float outside = length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - q.more.z;
        colour *= clamp(0.5 - outside, 0.0, 1.0);
    }
}
