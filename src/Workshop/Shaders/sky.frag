#include "blocks.glsl"
#include "sky.glsl"
#ifdef WASTELAND
#include "sand.glsl"
#endif

in vec3 vWay;
out vec4 colour;

float Speck(vec2 p)
{
    vec2 cell = floor(p), at = fract(p) - 0.5;
    float a = Chance(cell), b = fract(a * 57.31), c = fract(a * 191.7);
    return a > 0.93 ? smoothstep(0.09 + 0.09 * c, 0.0, length(at - 0.7 * (vec2(b, c) - 0.5))) * (0.3 + 0.7 * b) : 0.0;
}

float Billow(vec2 at) { return texture(_Brush, at).x * 0.62 + texture(_Brush, at * 2.3 + 0.37).z * 0.38; }

void main()
{
    vec3 way = normalize(vWay);
    float up = max(way.y, 0.0), near = max(dot(way, _SunDir.xyz), 0.0);
    vec3 c = ClearSky(way, _SkyTop.rgb);

#ifdef WASTELAND
    // Dust swallows the horizon, behind which far towns still burn by night.
    c = mix(c, _SkyHorizon.rgb * vec3(1.02, 0.98, 0.92), clamp(_WlDust * 1.2, 0.0, 1.0) * exp(-1.5 * up));
    float far = smoothstep(0.35, 0.75, texture(_Brush, vec2(0.16 * atan(way.x, way.z), 0.3)).x + 0.1);
    c += vec3(0.085, 0.030, 0.014) * (_WlBlood * far * exp(-14.0 * up));
#endif
    // Windows are lit before the sun is down and the sky dark enough for stars.
    float cover = _IslandWeather.w, dark = (1.0 - smoothstep(0.06, 0.25, Brightness(_SkyTop.rgb))) * (1.0 - smoothstep(0.0, 0.1, _SunDir.y));
    float night = _NightGlow * (1.0 - cover) * (1.0 - _Mist.x) * dark;
    if (way.y > 0.0)
    {
        if (night > 0.0)
        {
            // Stars sit on a cube around the eye, so none is drawn out at the zenith.
            vec3 a = abs(way);
            vec2 star = a.y > max(a.x, a.z) ? way.xz / a.y : a.x > a.z ? way.zy / a.x + 7.0 : way.xy / a.z + 13.0;
            c += vec3(0.75, 0.85, 1.0) * Speck(star * 42.0) * night * smoothstep(0.03, 0.25, way.y) * 0.9;
            float moon = dot(way, _MoonDir.xyz);
            vec4 seas = texture(_Brush, way.xz * 1.7);
            c = mix(c, mix(vec3(0.95, 0.92, 0.80), vec3(0.90, 0.28, 0.16), _WlBlood) * (0.82 + 0.3 * seas.x), smoothstep(0.99955, 0.99968, moon) * night);
            c += vec3(0.10, 0.12, 0.16) * pow(max(moon, 0.0), 60.0) * night;
        }
        // A soft-edged disc in its own haze, which the evening colours
        float disc = 1.6 * smoothstep(0.99960, 0.99990, near) + 0.45 * pow(near, 900.0) + 0.16 * pow(near, 120.0);
        c += mix(vec3(1.0, 0.93, 0.78), vec3(1.0, 0.66, 0.36), 0.8 - 0.8 * smoothstep(0.34, 0.62, _SunDir.y)) * (disc * (1.0 - cover) * smoothstep(-0.05, 0.03, _SunDir.y));

        // Washes of cloud on a high ceiling: white as paper towards the sun, blue-grey where they are thick, torn at the rim.
        vec2 at = way.xz / (way.y + 0.16) * 0.09 + _Wind.xy * _Time.y * 0.0006;
        float shape = Billow(at), side = shape - Billow(at + 0.035 * _SunDir.xz);
        shape += 0.10 * (texture(_Brush, at * 7.3).x - 0.5);
        float full = smoothstep(0.54 - 0.36 * cover, 0.73 - 0.17 * cover, shape) * smoothstep(0.02, 0.22, way.y);
        vec3 white = _Air.rgb * (1.0 - 0.3 * cover * smoothstep(0.5, 0.8, shape)) * mix(1.25, 1.0, cover);
#ifdef WASTELAND
        // The air is full of sand, but they stand above it, until it hides them.
        full *= 1.0 - clamp(_WlDust * 1.2, 0.0, 1.0);
        white = mix(white, vec3(1.08, 1.02, 0.96) * Brightness(white), 0.75);
#endif
        white *= mix(vec3(1), mix(vec3(0.80, 0.86, 0.94), vec3(1.16), smoothstep(-0.10, 0.10, side)), (1.0 - cover) * (1.0 - _NightGlow));
        c = mix(c, white + _SunGlow.rgb * pow(near, 3.0) * 0.6, full * (mix(0.78, 0.5, clamp(_NightGlow + _GoldenSun, 0.0, 1.0)) + 0.4 * cover * (1.0 - 0.5 * full)));
        // A storm hangs low in slate blue, with torn rags flying before it.
        float storm = smoothstep(0.7, 1.0, _IslandWeather.z);
        if (storm > 0.0)
        {
            vec2 fly = way.xz / (way.y + 0.12) * 0.07 - _Wind.xy * _Time.y * 0.006;
            float rag = texture(_Brush, fly).x * 0.5 + texture(_Brush, fly * 3.1).z * 0.35 + texture(_Brush, fly * 8.3).x * 0.15;
            c *= mix(vec3(1), mix(vec3(0.60, 0.68, 0.82), vec3(0.34, 0.40, 0.50), smoothstep(0.46, 0.60, rag)), storm * smoothstep(-0.05, 0.25, way.y));
        }
    }
#ifdef WASTELAND
    if (_WlDust > 0.02) c *= mix(1.0, mix(0.5, 1.3, Billows(way, 1e3).x), _WlDust);
#endif
    colour = vec4(c, 0);
}
