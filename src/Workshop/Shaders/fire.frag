// Tongues of flame, or puffs of smoke. vUv.x runs from -0.5 to 0.5; vExtra: how far a puff has climbed, its seed.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"

out vec4 colour;

void main()
{
    Cut();
    float seed = vExtra.y * 7.0;
    if (_Smoke > 0.0)
    {
        float shape = texture(_Brush, vUv * 0.22 + vec2(seed, vColour.w * 3.7)).x + 0.5 * texture(_Brush, vUv * 0.7 + seed).z;
        float cover = smoothstep(0.5, 0.12, length(vUv) + 0.5 * (0.75 - shape)) * smoothstep(0.5, 0.38, length(vUv)) * smoothstep(0.0, 0.08, vExtra.x) * (1.0 - vExtra.x);
        vec3 c = mix(vec3(0.045, 0.042, 0.040), vec3(0.24, 0.23, 0.22), vExtra.x) * LightOn(vWorld, normalize(vec3(vUv.x, 0.6 + vUv.y, 0)), 1.0, 0.6);
        c += mix(vec3(0.9, 0.28, 0.05), vec3(1.0, 0.08, 0.06), _Flare) * (_NightGlow * max(0.12 - vExtra.x, 0.0) * 4.0);
        colour = vec4(Air(c, vWorld), cover * 0.62);
        return;
    }
    float t = _Time.y * 1.6 + seed;
    float lick = texture(_Brush, vec2(vUv.x * 0.5 + seed, vUv.y * 0.28 - t * 0.33)).x - 0.5, fine = texture(_Brush, vec2(vUv.x + seed, vUv.y * 0.6 - t * 0.6)).z - 0.5;
    float wide = 0.46 * (1.0 - vUv.y) * smoothstep(-0.12, 0.18, vUv.y) + 0.02;
    float inside = wide - abs(vUv.x + lick * 0.5 * vUv.y) + (lick * 0.35 + fine * 0.18) * vUv.y;
    float hot = smoothstep(0.0, 0.26, inside) * (1.0 - 0.75 * vUv.y);
    vec3 rim = mix(vec3(1.6, 0.22, 0.03), vec3(1.5, 0.045, 0.035), _Flare), heart = mix(vec3(3.2, 1.9, 0.55), vec3(2.9, 0.5, 0.32), _Flare);
    colour = vec4(mix(rim, heart, hot), smoothstep(0.0, 0.07, inside));
    if (colour.a < 0.003) discard;
}
