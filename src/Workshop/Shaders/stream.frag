// Running water between its banks: vColour says how steep it is, how far down its course, how much it foams, and how much
// of it there is; vUv how far from the middle in half widths of the water, and four times the length.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
#include "surface.glsl"

out vec4 colour;

void main()
{
    Cut();
    vec3 p = vWorld, n = normalize(vNormal), way = normalize(_Eye.xyz - p);
    float steep = vColour.r, t = _Time.y, side = abs(vUv.x), falls = smoothstep(0.7, 0.35, n.y);
    vec4 soft = Brush(p.xz * 0.83), fine = Brush(p.xz * 2.3);
    // Its edge is no line, and less so where it has nothing but sand to run in.
    float ragged = side + (0.5 * soft.x + 0.25 * fine.x) * (1.0 - falls);
    float water = smoothstep(1.04, 0.94, ragged), bank = smoothstep(1.75, 1.05, ragged) * (1.0 - falls);

    // A bed of pebbles, dark where it is wet
    vec2 pebble = Cobbles(p.xz * 17.0 + soft.xz), stone = Cobbles(p.xz * 7.0 + soft.zx);
    float near = 1.0 - smoothstep(0.3, 0.9, 17.0 * length(fwidth(p.xz)));
    vec3 bed = mix(vec3(0.150, 0.132, 0.100), vec3(0.300, 0.285, 0.250), mix(0.5, pebble.y, near)) * mix(0.85, 0.45 + 0.65 * smoothstep(0.0, 0.25, pebble.x), near);
    bed = mix(bed, vec3(0.26, 0.26, 0.24) * (0.7 + 0.5 * stone.y), step(0.72, stone.y) * smoothstep(0.10, 0.22, stone.x));
    vec3 light = LightOn(p, n, 1.0, 0.1);

    // Strokes of the brush lie along the current. Each layer has one speed, or they would be torn where the stream turns steep.
    vec4 slow = Brush(vec2(vUv.y * 0.045 - t * 0.06, vUv.x * 0.17)), fast = Brush(vec2(vUv.y * 0.050 - t * 0.24, vUv.x * 0.24));
    vec3 ripple = normalize(n + vec3(slow.x, 0, slow.z) * 0.7);
    float deep = clamp(1.0 - side * side, 0.0, 1.0) * (0.55 + 0.45 * vColour.b);
    vec3 c = mix(bed * vec3(0.72, 0.88, 0.82), vec3(0.095, 0.215, 0.215), 0.25 + 0.6 * deep) * light;
    vec3 back = reflect(-way, ripple);
    float edge = 0.10 + 0.85 * pow(1.0 - max(dot(way, ripple), 0.0), 3.0);
    c = mix(c, mix(_SkyHorizon.rgb, _SkyTop.rgb, smoothstep(0.0, 0.7, back.y)), edge * (1.0 - 0.6 * steep));

    // White where it falls and where the fall strikes, and in a few threads over the stones
    float threads = mix(slow.z + 0.5 * slow.x, fast.z + 0.5 * fast.x, steep), churned = Brush(p.xz * 1.5 + vec2(t * 0.05, -t * 0.04)).x + 0.6 * Brush(p.xz * 3.1 - t * 0.07).z;
    float white = smoothstep(0.34 - 0.44 * steep, 0.62 - 0.24 * steep, threads) * mix(0.65, 1.0, steep);
    white = max(white, smoothstep(0.70, 1.05, vColour.b + churned * 1.3));
    white = max(white, 0.6 * smoothstep(0.10, 0.0, abs(ragged - 0.93)) * smoothstep(0.0, 0.2, churned + 0.4 * vColour.b));
    c = mix(c, vec3(0.88, 0.93, 0.92) * light, white * mix(0.85, 1.0, steep));

    vec3 soil = mix(bed, vec3(0.120, 0.105, 0.070), 0.45) * light;
    float cover = mix(bank * 0.8, mix(0.90, 0.97, white), water) * vColour.a;
    // A fall frays into drops at its sides.
    cover *= mix(1.0, smoothstep(1.05, 0.55, side + 0.9 * abs(threads)), falls);
    // Of what runs out into the sea only the foam is seen, and a fall strikes it in no line.
    float sea = smoothstep(0.0, -0.15, GroundHeight(p.xz)) * smoothstep(0.12, 0.0, p.y);
    cover *= mix(1.0, mix(water * white, smoothstep(-0.02, 0.08, p.y + 0.10 * churned), falls), sea);
    colour = vec4(Air(mix(soil, c, water), p), cover);
}
