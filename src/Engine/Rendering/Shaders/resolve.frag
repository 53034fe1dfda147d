// One colour from a pixel's samples, averaged in steps that the eye sees alike: between a white wall and a dark roof the
// plain average is nearly white, and the edge would look as stepped as without samples.
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2DMS _Samples;

void main()
{
    int count = textureSamples(_Samples);
    vec4 sum = vec4(0);
    for (int i = 0; i < count; i++)
    {
        vec4 c = texelFetch(_Samples, ivec2(gl_FragCoord.xy), i);
        sum += vec4(sqrt(max(c.rgb, 0.0)), c.a);
    }
    sum /= float(count);
    colour = vec4(sum.rgb * sum.rgb, sum.a);
}
