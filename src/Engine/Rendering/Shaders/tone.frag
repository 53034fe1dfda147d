// From light to the screen: what a colour picker shows stays as it is, only what is brighter than paper is bent below white.
layout(location = 0) in vec2 vUv;
layout(location = 0) out vec4 colour;
layout(binding = 0) uniform sampler2D _Picture;
layout(binding = 1) uniform sampler2D _Glow;

layout(std140, binding = 3) uniform Grade
{
    float _Exposure;
    float _Contrast;        // 1 changes nothing
    float _Saturation;
    float _GlowStrength;
    vec4 _Vignette;         // strength, softness, width over height
    vec4 _ToneShadows;
    vec4 _ToneHighlights;   // w: balance
    float _Sharpen;
    float _Opaque;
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

vec3 SoftLight(vec3 a, vec3 b)
{
    return mix(2.0 * a * b + a * a * (1.0 - 2.0 * b), sqrt(a) * (2.0 * b - 1.0) + 2.0 * a * (1.0 - b), step(0.5, b));
}

#ifdef SMOOTH
// Where a pixel has one sample only, stairs are evened out along the edge they belong to.
float Seen(vec2 uv) { return sqrt(min(dot(textureLod(_Picture, uv, 0.0).rgb, vec3(0.2126, 0.7152, 0.0722)), 1.5)); }

vec3 Smoothed(vec3 here)
{
    vec2 t = 1.0 / vec2(textureSize(_Picture, 0));
    float middle = Seen(vUv), right = Seen(vUv + vec2(t.x, 0)), left = Seen(vUv - vec2(t.x, 0)), up = Seen(vUv + vec2(0, t.y)), down = Seen(vUv - vec2(0, t.y));
    // Lines as thin as a pixel have no slope in their middle, only a bend.
    vec2 slope = vec2(right - left, up - down), bend = abs(vec2(right + left, up + down) - 2.0 * middle);
    float thin = max(bend.x, bend.y) * 0.7, steep = length(slope);
    if (thin > steep) { slope = step(bend.yx, bend); steep = thin; }
    vec2 along = normalize(vec2(-slope.y, slope.x) + 1e-5) * t;
    vec3 near = textureLod(_Picture, vUv + along * 0.7, 0.0).rgb + textureLod(_Picture, vUv - along * 0.7, 0.0).rgb;
    vec3 far = textureLod(_Picture, vUv + along * 1.8, 0.0).rgb + textureLod(_Picture, vUv - along * 1.8, 0.0).rgb;
    return mix(here, near * 0.3 + far * 0.2, smoothstep(0.06, 0.22, steep));
}
#endif

void main()
{
    vec4 light = textureLod(_Picture, vUv, 0.0);
#ifdef SMOOTH
    light.rgb = Smoothed(light.rgb);
#endif
    if (_Sharpen > 0.0)
    {
        vec2 t = 1.0 / vec2(textureSize(_Picture, 0));
        vec3 around = textureLod(_Picture, vUv + vec2(t.x, 0), 0.0).rgb + textureLod(_Picture, vUv - vec2(t.x, 0), 0.0).rgb
            + textureLod(_Picture, vUv + vec2(0, t.y), 0.0).rgb + textureLod(_Picture, vUv - vec2(0, t.y), 0.0).rgb;
        vec3 edge = light.rgb - around * 0.25, most = light.rgb * 0.25;
        light.rgb += clamp(edge * _Sharpen, -most, most);
    }
    vec3 c = max(light.rgb, 0.0) + textureLod(_Glow, vUv, 0.0).rgb * _GlowStrength;
    c *= _Exposure;

    vec2 corner = abs(vUv - 0.5) * _Vignette.x;
    corner.x *= mix(1.0, _Vignette.z, 0.5);
    c *= pow(clamp(1.0 - dot(corner, corner), 0.0, 1.0), _Vignette.y);

    // Very bright colours lose some of their colour instead of turning to a pure hue.
    float top = max(c.r, max(c.g, c.b));
    c = mix(c, vec3(top), smoothstep(1.0, 6.0, top) * 0.5);
    c = ToGamma(clamp(Shoulder(c), 0.0, 1.0));

    c = clamp((c - 0.5) * _Contrast + 0.5, 0.0, 1.0);
    float grey = dot(c, vec3(0.2126, 0.7152, 0.0722));
    c = clamp(mix(vec3(grey), c, _Saturation), 0.0, 1.0);
    if (_ToneHighlights.w > -10.0)
    {
        float share = clamp(grey + _ToneHighlights.w, 0.0, 1.0);
        c = SoftLight(c, mix(vec3(0.5), _ToneShadows.rgb, 1.0 - share));
        c = SoftLight(c, mix(vec3(0.5), _ToneHighlights.rgb, share));
    }
    // Half a step of noise keeps skies and fog free of bands.
    c += (fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5) / 255.0;
    colour = vec4(c, max(light.a, _Opaque));
}
