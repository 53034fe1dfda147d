// From light to the screen: what a colour picker shows stays as it is, only what is brighter than paper is bent below white.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;

layout(binding = 0) uniform sampler2D _Picture;

layout(std140, binding = 3) uniform Grade
{
    float _Exposure;
};

vec3 Shoulder(vec3 c)
{
    const float straight = 0.86;
    return mix(c, 1.0 - (1.0 - straight) * exp(-(c - straight) / (1.0 - straight)), step(straight, c));
}

vec3 ToGamma(vec3 c)
{
    return mix(c * 12.92, 1.055 * pow(max(c, 0.0031308), vec3(1.0 / 2.4)) - 0.055, step(0.0031308, c));
}

void main()
{
    vec4 light = texture(_Picture, vUv);
    vec3 c = max(light.rgb, 0.0) * _Exposure;
    // Very bright colours lose some of their colour instead of turning to a pure hue.
    float top = max(c.r, max(c.g, c.b));
    c = mix(c, vec3(top), smoothstep(1.0, 6.0, top) * 0.5);
    colour = vec4(ToGamma(clamp(Shoulder(c), 0.0, 1.0)), light.a);
    // Half a step of noise keeps skies and fog free of bands.
    colour.rgb += (fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5) / 255.0;
}
