// Billows of a sandstorm, which the wind drives past: dark with earth or pale, and thicker or thinner. From 0 to 1.
vec2 Billows(vec3 way, float away)
{
    // What is farther than this stands before the same sand as the sky.
    vec3 at = _Eye.xyz + way * min(away, 26.0);
    at.xz -= vec2(0.85, 0.52) * (1.6 * _Time.y);
    at = at.xzy * vec3(0.2, 0.2, 0.34) / 64.0;
    float large = textureLod(_Noise3D, at, 0.0).r, small = textureLod(_Noise3D, at * 3.3 + 0.37, 0.0).r;
    return smoothstep(0.33, 0.67, vec2(0.68 * large + 0.32 * small, 0.5 * large + 0.5 * textureLod(_Noise3D, at * 1.7 + 0.71, 0.0).r));
}
