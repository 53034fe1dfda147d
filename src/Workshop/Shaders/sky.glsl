// The clear sky, for the eye and for all that mirrors it; the colour above is the zenith's.
vec3 ClearSky(vec3 way, vec3 above)
{
    float up = max(way.y, 0.0), near = max(dot(way, _SunDir.xyz), 0.0);
    vec3 horizon = _Air.rgb, glow = _SunGlow.rgb;
    above = mix(above, horizon, 0.8 * max(_Mist.x, _IslandWeather.z));
#if !defined(WASTELAND) && !defined(SNOWLAND)
    // Over the town it is a deeper blue, which is left above the glow of the evening.
    vec3 blue = mix(above * vec3(0.62, 0.72, 0.98), Brightness(above) * vec3(0.42, 0.74, 1.45), _NightGlow);
    above = mix(above, blue, (1.0 - _IslandWeather.w) * smoothstep(0.02, mix(0.6, 0.42, _GoldenSun), up));
    glow *= vec3(3.4, 3.8, 2.6);
#endif
#ifdef WASTELAND
    // Bleached by the dust: pale blue, and never violet over the sand
    above *= mix(vec3(2.1, 1.6, 0.95), vec3(1), _WlBlood);
#endif
    vec3 c = mix(horizon, above, 1.0 - exp(-3.2 * up));
    return c + glow * (pow(near, 5.0) * 0.7 + pow(near, 40.0) * 0.8) * exp(-2.5 * up);
}
