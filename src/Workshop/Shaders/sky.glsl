// The clear sky, for the eye and for all that mirrors it.

vec3 ClearSky(vec3 way)
{
    float up = max(way.y, 0.0), near = max(dot(way, _SunDir.xyz), 0.0);
    vec3 horizon = Foggy(_SkyHorizon.rgb), top = mix(_SkyTop.rgb, horizon, 0.8 * _Mist.x);
    // Towards the zenith the sky is a deeper blue, also above the glow of the evening.
    vec3 blue = mix(top * vec3(0.50, 0.74, 0.92), Brightness(top) * vec3(0.42, 0.74, 1.45), _NightGlow);
    top = mix(top, blue, (1.0 - _IslandWeather.w) * (1.0 - _Snowland) * smoothstep(0.02, mix(0.6, 0.42, _GoldenSun), up));
    vec3 c = mix(horizon, top, 1.0 - exp(-3.2 * up));
    return c + _SunGlow.rgb * mix(vec3(3.4, 3.8, 2.6), vec3(1), _Snowland) * (pow(near, 5.0) * 0.7 + pow(near, 40.0) * 0.8) * exp(-2.5 * up);
}
