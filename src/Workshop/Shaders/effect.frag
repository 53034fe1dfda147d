// Light and air that have a shape but no body: lamps' halos, beams, drops, flakes, marks.
#include "blocks.glsl"
#include "cut.glsl"
#include "light.glsl"
layout(binding = 0) uniform sampler2D _MainTex;

out vec4 colour;

void main()
{
    Draw draw = Draws[vDraw];
    vec4 c = draw.colour * (_Vertex > 0.0 ? vColour : vec4(1));
    vec2 at = vUv * 2.0 - 1.0;
    float far = length(at), shown = draw.fadeAnim.x;
    int mode = int(_Mode);
    if (mode == 0) c.a *= pow(clamp(1.0 - far, 0.0, 1.0), 2.0);
    else if (mode == 1)
    {
        float line = abs(at.x + 0.3 * (texture(_Brush, vec2(0.1, vUv.y * 0.5 + _Time.y * 3.7)).x - 0.5));
        c.a *= exp(-line * line * 40.0) + 0.4 * exp(-line * line * 5.0);
    }
    else if (mode == 2) c.a *= (1.0 - vUv.y) * (1.0 - vUv.y) * pow(abs(dot(normalize(vNormal), normalize(_Eye.xyz - vWorld))), 1.5);
    else if (mode == 3)
    {
        vec2 drift = vec2(vUv.x * 2.0 + _Seed - _Time.y * 0.03, vUv.y - _Time.y * 0.01);
        float wall = texture(_Brush, drift).x * 0.6 + texture(_Brush, drift * 3.1 + _Time.y * 0.02).z * 0.4;
        c.a *= smoothstep(vUv.y * 0.8, 0.35 + vUv.y * 0.7, wall) * smoothstep(0.0, 0.1, vUv.x) * smoothstep(1.0, 0.9, vUv.x);
    }
    else if (mode == 5)
    {
        float heart = smoothstep(0.10, 0.04, abs(at.y)), tube = smoothstep(0.30, 0.10, abs(at.y)), halo = exp(-at.y * at.y * 3.0);
        c = vec4(_Color.rgb * heart + _Color2.rgb * tube + _Color3.rgb * halo * 0.4, max(heart, halo * 0.5)) * (0.92 + 0.08 * sin(_Time.y * 61.0 + _Seed));
    }
    else if (mode == 6) c *= texture(_MainTex, vUv);
    else if (mode == 7)
    {
        // Rings on the water lie in the vertices; the surface thins them unevenly and the hour tints them.
        float uneven = texture(_Brush, vWorld.xz * 0.7 + _Time.y * 0.02).x;
        c.a *= vColour.a * clamp(0.75 + 1.1 * uneven, 0.25, 1.25);
        if (_WorldTint.a > 0.0) c.rgb *= _WorldTint.rgb;
    }
    else if (mode == 8)
    {
        // A spark: a bright head that draws a thin tail. Light beyond what the picture can hold would lose its hue.
        c.a *= vUv.y * vUv.y * smoothstep(1.0, 0.72, vUv.y) * exp(-mix(30.0, 4.5, vUv.y) * at.x * at.x);
        c.rgb *= 1.25 / max(max(max(c.r, c.g), c.b), 1.25);
    }
    else if (mode == 10)
    {
        int flake = int(_Flake);
        if (flake == 0) c.a *= (1.0 - abs(at.x)) * smoothstep(0.0, 0.25, vUv.y) * smoothstep(1.0, 0.6, vUv.y) * 0.55;
        else if (flake == 1) c.a *= smoothstep(1.0, 0.15, far);
        else if (flake == 2) c.a *= smoothstep(0.02, 0.0, abs(at.x) - 0.62 * sqrt(max(1.0 - at.y * at.y, 0.0)) * (1.0 - 0.3 * at.y));
        else c.a *= exp(-at.x * at.x * 14.0);
        vec4 tint = flake == 2 ? _LeafTint : _WorldTint;
        if (flake < 3 && tint.a > 0.0) c.rgb *= tint.rgb;
    }
    if (InHouse(vWorld) && mode == 10) discard;
    float clear = exp(-_FogColour.w * distance(vWorld, _Eye.xyz));
#ifdef ADDED
    // The air takes light away and adds none.
    colour = vec4(c.rgb * clear, c.a * shown);
#else
    colour = vec4(mix(_FogColour.rgb, c.rgb, clear), c.a * shown);
#endif
    if (colour.a < 0.002) discard;
}
