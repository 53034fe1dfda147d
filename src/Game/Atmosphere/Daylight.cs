namespace Reedhaven;

/// <summary>Sun, sky and air of an hour.</summary>
public static class Daylight
{
    /// <summary>Between these hours the sun shines, else the moon.</summary>
    const float Dawn = 5.6f, Dusk = 18.9f;

    /// <summary>Hours that sun and moon take to change places, at the day's end of the night.</summary>
    const float Twilight = 0.2f;

    /// <summary>0 by day, 1 by night, as lamps are lit.</summary>
    static float evening;

    /// <summary>Lights the scene for an hour in the weather that rules now.</summary>
    /// <param name="distance">From the eye to what it looks at; the air is as clear for a far view as for a near one.</param>
    public static void Set(Light? sun, Camera? camera, float hour, float distance)
    {
        float cloud = Weather.Cloud, flash = Weather.Lightning;
        var keys = Island.Kind.Sky;
        var i = 0;
        while (i < keys.Length - 2 && keys[i + 1].Hour <= hour) i++;
        SkyHour a = keys[i], b = keys[i + 1];
        var t = Maths.Clamp01((hour - a.Hour) / (b.Hour - a.Hour));
        t = t * t * (3 - 2 * t);

        // 0 by night, 1 by day
        var day = Maths.Clamp01(MathF.Min(hour - Dawn, Dusk - hour) / Twilight);
        var s = Maths.Clamp01((hour - Dawn) / (Dusk - Dawn));
        float height = 6 + 58 * MathF.Sin(MathF.PI * s), yaw = 180 * s - 110;
        if (sun is not null)
        {
            // Shadows go, the light moves over, and shadows come again.
            var over = Maths.SmoothStep(0.3f, 0.7f, day);
            sun.Object.LocalRotation = Rotation.Euler(Maths.Lerp(42, height, over), -150 + Maths.DeltaAngle(-150, yaw) * over, 0);
            sun.Colour = Vector4.Lerp(Grey(Mix(a.Sun, b.Sun), 1), new Color(0.85f, 0.9f, 1, 1), Maths.Clamp01(flash));
            sun.Intensity = 3.5f * flash + Maths.Lerp(a.Intensity, b.Intensity, t) * (1 - 0.88f * Maths.Clamp01(cloud));
            sun.ShadowStrength = MathF.Max(0.6f * Maths.InverseLerp(0.3f, 0, day), Maths.InverseLerp(0.7f, 1, day)) * (1 - 0.7f * Maths.Clamp01(cloud));
        }

        var gold = Lighting.GoldenSun = Island.Kind.HasGoldenSun ? Maths.SmoothStep(38, 20, height) * day * (1 - Maths.Clamp01(cloud)) : 0;
        Lighting.Sky = Grey(Mix(a.Sky, b.Sky), 0.66f) + flash * new Color(0.5f, 0.55f, 0.65f, 1);
        Lighting.Equator = Grey(Mix(a.Equator, b.Equator), 0.7f) + flash * new Color(0.4f, 0.45f, 0.55f, 1);
        Lighting.Ground = Grey(Mix(a.Ground, b.Ground), 0.8f);
        Lighting.ClearProbe();
        Lighting.AddToProbe(Lighting.Equator);
        // Snow throws light back at the sky: what faces up in its shade is never darker than the walls around it.
        if (Island.Snowland) Lighting.AddToProbe((Lighting.Sky - Lighting.Equator) * 0.4f, Vector3.UnitY, 0.5f);
        else Lighting.AddToProbe(Lighting.Sky - Lighting.Equator, Vector3.UnitY, 0.9f);
        // and it lights undersides as well.
        Lighting.AddToProbe((Lighting.Ground - Lighting.Equator) * (Island.Snowland ? 0.35f : 1), -Vector3.UnitY, Island.Snowland ? 0.5f : 0.9f);

        var fog = Lighting.FogColour = Grey(Mix(a.Fog, b.Fog), 0.92f) + flash * new Color(0.05f, 0.05f, 0.06f, 1);
        Lighting.FogDensity = Island.Kind.FogDensity * Maths.Clamp(25 / MathF.Max(distance, 1), 0.3f, 1) * (1 + Weather.FogAmount);
        if (camera is not null) camera.Background = fog;

        evening = Maths.Lerp(a.Glow, b.Glow, t);
        Lighting.Gloom = Island.Desert ? 0 : evening * Maths.Clamp01(cloud);
        var glow = MathF.Max(evening, Maths.Clamp01((cloud - 0.75f) * 2.4f));
        var golden = MathF.Max(1 - MathF.Abs(hour - DayNight.DawnPeak) / 1.05f, 1 - MathF.Abs(hour - DayNight.DuskPeak) / 1.15f);
        var zenith = Grey(Mix(a.Water, b.Water), 0.8f) + flash * new Color(0.35f, 0.38f, 0.45f, 1);
        ShaderGlobals.Set("_LowHaze", Colours.ToLinear(fog).WithAlpha(Island.Kind.LowHaze * (1 - 0.5f * cloud)));
        ShaderGlobals.Set("_NightGlow", glow);
        ShaderGlobals.Set("_GoldenSun", gold);
        ShaderGlobals.Set("_Alpenglow", Island.Kind.Alpenglow * (1 - 0.85f * cloud) * Maths.Clamp01(golden));
        ShaderGlobals.Set("_SkyHorizon", Colours.ToLinear(fog));
        ShaderGlobals.Set("_SkyTop", Colours.ToLinear(zenith));

        // The sun sets before it is gone.
        var low = day * Maths.Clamp01(1 - height / 30);
        ShaderGlobals.Set("_SunDir", Towards(Maths.Lerp(-10, height, day), day > 0 ? yaw : -150));
        ShaderGlobals.Set("_MoonDir", Towards(52, 25));
        ShaderGlobals.Set("_SunGlow", Colours.ToLinear(Mix(a.Sun, b.Sun) * (0.5f * low * (1 - cloud))));

        var tint = Colours.ToLinear(Grey(Mix(a.Tint, b.Tint), 0.68f) + new Color(0.6f, 0.6f, 0.6f, 0) * flash).WithAlpha(1);
        ShaderGlobals.Set("_LeafTint", tint);
        ShaderGlobals.Set("_WorldTint", new Vector4(MathF.Sqrt(tint.X), MathF.Sqrt(tint.Y), MathF.Sqrt(tint.Z), 1));
        Scene.First<Island>()?.waterMaterial?.Set("_Sky", Grey(Mix(a.Water, b.Water), 0.85f));
        Island.Kind.Bend(sun, camera);
        SetAir(MathF.Max(distance, 4));

        Color Mix(string x, string y) => Vector4.Lerp(Colours.Parse(x), Colours.Parse(y), t);

        // Under clouds a colour turns into the grey of its own brightness.
        Color Grey(Color c, float dim)
        {
            float y = (0.299f * c.X + 0.587f * c.Y + 0.114f * c.Z) * dim, k = Maths.Clamp01(0.7f * cloud);
            return Vector4.Lerp(c, new Vector4(y, y, 1.04f * y, dim), k);
        }
    }

    /// <summary>How thick banks of fog lie on water and streets. Rain leaves wisps between the roofs, a downpour washes them away.</summary>
    static float Banks() => MathF.Max(Weather.FogAmount * Weather.FogAmount + 0.16f * Weather.Rain * (1 - 0.5f * Weather.Rain) - 0.02f, 0);

    /// <summary>
    /// Air as the eye sees it. A golden sun makes it peach instead of pink. Fog takes the colour out of it, and it is as white as
    /// the paper under the town; rain leaves it a cool grey, and clouds make it blue in the evening.
    /// </summary>
    static Vector4 Seen(Vector4 air)
    {
        if (Island.Desert) return air;
        air *= Vector4.Lerp(Vector4.One, new Vector4(1, 1.12f, 0.92f, 1), Lighting.GoldenSun);
        // On a clear day the land ends in a haze that is nearly as pale as paper.
        if (!Island.Snowland) air = Vector4.Lerp(air, Colours.Brightness(air) * new Vector4(1.28f, 1.1f, 1.02f, 1), 0.7f * (1 - evening) * (1 - Lighting.GoldenSun));
        var rain = MathF.Max(Weather.Rain, Weather.Snowfall);
        var white = Vector4.Lerp(new Vector4(1.10f, 1.06f, 0.98f, 1), new Vector4(1, 1.04f, 1.06f, 1), Island.Snowland ? 1 : rain);
        var grey = Vector4.Lerp(white, new Vector4(0.82f, 1, 1.32f, 1), evening);
        var foggy = 0.85f * Maths.SmoothStep(0.2f, 0.9f, Weather.FogAmount);
        return Vector4.Lerp(air, Colours.Brightness(air) * grey, MathF.Max(foggy, 0.8f * MathF.Max(MathF.Sqrt(rain), Lighting.Gloom)));
    }

    /// <summary>The air before a camera that looks this far; what lies behind begins to be veiled.</summary>
    public static void SetAir(float far)
    {
        ShaderGlobals.Set("_FarHaze", new Vector4(0.9f * far, 1 / far, Island.Kind.FarHaze, 0));
        ShaderGlobals.Set("_Air", Seen(Colours.ToLinear(Lighting.FogColour)).WithAlpha(1.3f * Weather.Rain + Weather.Snowfall));
        ShaderGlobals.Set("_Banks", Banks());
    }

    static Vector4 Towards(float pitch, float yaw) => new(-Vector3.Transform(Vector3.UnitZ, Rotation.Euler(pitch, yaw, 0)), 0);
}
