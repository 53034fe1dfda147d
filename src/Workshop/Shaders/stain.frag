// What has been spilt, burnt or blown onto the ground. vColour: kind, seed, variant, fold.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
#include "surface.glsl"

const int Mud = 0, Oil = 1, Blood = 2, Scorch = 3, Toxic = 4, Paper = 5, Embers = 6, Foot = 7;

out vec4 colour;

void main()
{
    Cut();
    int kind = int(vColour.x + 0.5);
    float seed = vColour.y, variant = vColour.z;
    vec2 at = vUv * 2.0 - 1.0, own = vec2(seed * 7.3, seed * 13.1);
    vec4 rough = Brush(at * 0.16 + own), fine = Brush(at * 0.6 + own.yx);
    float inside = 1.0 - length(at) - 0.25 + rough.x * 1.1 + fine.x * 0.35, cover = smoothstep(0.0, 0.10, inside);
    Surface s = Surface(vec3(0), vec3(0, 1, 0), 1.0, 0.0, vec3(0));
    if (kind == Mud)
    {
        s.colour = mix(vec3(0.150, 0.105, 0.065), vec3(0.085, 0.060, 0.040), variant) * (1.0 + fine.y * 0.5);
        s.shine = 0.25;
        cover = smoothstep(0.0, 0.35, inside) * 0.85;
    }
    else if (kind == Oil)
    {
        // Dry in the sun for years: it mirrors little of the blue above it
        s.colour = vec3(0.016, 0.014, 0.012) + vec3(0.022, 0.016, 0.012) * smoothstep(0.0, 0.2, abs(rough.z));
        s.shine = 0.12;
        cover *= 0.9;
    }
    else if (kind == Blood)
    {
        // A pool, or a splash of single drops
        vec2 cell = floor(at * 6.0 + own);
        float luck = Chance(cell), size = 0.22 * luck * luck;
        vec2 in_ = fract(at * 6.0 + own) - 0.5 - 0.5 * (fract(luck * vec2(57.3, 91.7)) - 0.5);
        float drops = smoothstep(size, 0.7 * size, length(in_)) * step(length(at), 0.9);
        // Old: dried brown, and pale where the sun has been at it longest
        s.colour = vec3(0.066, 0.036, 0.022) * (1.5 - 0.7 * smoothstep(0.0, 0.3, inside) + fine.y);
        s.shine = 0.05;
        cover = max(smoothstep(0.0, 0.06, inside - 0.25 * variant), drops * step(length(at), 0.95)) * 0.78;
    }
    else if (kind == Scorch)
    {
        s.colour = vec3(0.020, 0.018, 0.017) * (1.0 + fine.y);
        s.glow = vec3(2.4, 0.55, 0.08) * (variant * smoothstep(0.20, 0.34, fine.w) * smoothstep(0.1, 0.5, inside) * (0.7 + 0.3 * sin(_Time.y * 2.0 + seed * 40.0)));
        cover = smoothstep(-0.1, 0.55, inside) * 0.9;
    }
    else if (kind == Toxic)
    {
        s.colour = vec3(0.085, 0.110, 0.030);
        s.glow = vec3(0.07, 0.16, 0.03) * (0.3 + 0.7 * _NightGlow) * smoothstep(0.0, 0.4, inside);
        s.shine = 0.6;
    }
    else if (kind == Paper)
    {
        // Lines of print, yellowed at the rim, with a crease where it is folded
        float line = step(0.45, fract(vUv.y * 13.0)) * step(abs(at.x), 0.78) * step(abs(at.y), 0.84) * step(0.12, fract(vUv.x * 5.0 + floor(vUv.y * 13.0) * 0.37));
        s.colour = mix(vec3(0.72, 0.68, 0.58), vec3(0.46, 0.38, 0.26), variant * smoothstep(0.3, 1.0, length(at) + rough.x)) * (1.0 - 0.45 * line);
        s.colour *= vColour.w > 0.0 ? 0.75 + 0.25 * smoothstep(0.0, 0.06, abs(vUv.x - 0.5)) : 1.0;
        cover = 1.0;
    }
    else if (kind == Embers)
    {
        float warm = pow(max(1.0 - length(at), 0.0), 2.0) * (0.85 + 0.15 * sin(_Time.y * 9.0 + seed * 40.0) * sin(_Time.y * 5.3));
        colour = vec4(vec3(1.3, 0.45, 0.10) * (warm * variant * (0.15 + 0.5 * _NightGlow)), 0);
        return;
    }
    else cover = pow(max(1.0 - length(at), 0.0), 1.5) * 0.6;
    if (cover < 0.003) discard;
    colour = vec4(Air(Lit(s, vWorld, 0.1), vWorld) * cover, cover);
}
