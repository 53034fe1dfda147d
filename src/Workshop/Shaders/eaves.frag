#include "blocks.glsl"
#include "cut.glsl"
#include "coverage.glsl"

// Round tile ends with drip lips between them, on one flat band: u counts tiles, v is the height in the world.
float Outline(out float disc)
{
    float pitch = max(vAux.x, 0.01);
    float size = vAux.y < 0.5 ? 0.018 : vAux.y < 1.5 ? 0.026 : 0.015;
    float x = (fract(vUv.x) - 0.5) * pitch, y = vUv.y;
    disc = length(vec2(x, y - 0.006)) / size;
    // The lip hangs between two ends, deepest in the middle.
    float side = (0.5 - abs(fract(vUv.x) - 0.5)) * 2.0;
    float lip = 0.004 - 0.020 * sqrt(max(1.0 - side * side, 0.0)) * step(0.0, 1.0 - side);
    float body = min(y - lip, 0.020 - y) / size;
    return max(1.0 - disc, body);
}

#ifdef PASS_SHADOW
void main()
{
    float disc;
    Cut();
    if (Outline(disc) < 0.0) discard;
}
#else
#include "light.glsl"
#include "surface.glsl"

out vec4 colour;

void main()
{
    Cut();
    float disc, edge = Outline(disc);
    float covered = Covered(edge, 0.0);
    vec3 n = normalize(vNormal);
    Surface s = Surface(vColour.rgb, n, 0.9, 0.08, vec3(0));
    // A raised rim and a knob on each end; the lips lie back in the shade.
    float rim = smoothstep(0.62, 0.78, disc) * step(disc, 1.0), knob = 1.0 - smoothstep(0.2, 0.4, disc);
    s.colour *= disc < 1.0 ? 1.15 + 0.45 * rim + 0.35 * knob : 0.72;
    vec4 cloud = Brush(Flat(vWorld, n) * 0.13);
    Weather(s, vWorld, cloud);
    colour = vec4(Air(Lit(s, vWorld, 0.1), vWorld), covered);
}
#endif
