// Draws a picture out to both sides along one direction: what is bright stays visible for long.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Picture;

layout(std140, binding = 3) uniform Smear
{
    vec2 _Reach;    // to the farthest sample, as a share of the picture
};

void main()
{
    vec4 sum = vec4(0);
    float all = 0.0;
    for (int i = -12; i <= 12; i++)
    {
        float far = float(i) / 12.0, weight = exp(-16.0 * abs(far)) + 0.12 * exp(-2.5 * abs(far));
        vec4 c = textureLod(_Picture, vUv + far * _Reach, 0.0);
        // Lights are far brighter than the picture can show them.
        c.rgb *= 1.0 + 1.4 * smoothstep(1.0, 1.8, max(c.r, max(c.g, c.b)));
        sum += weight * c;
        all += weight;
    }
    colour = sum / all;
}
