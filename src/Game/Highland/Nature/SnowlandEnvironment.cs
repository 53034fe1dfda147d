namespace Reedhaven;

/// <summary>The highland's look, and the map with which it begins.</summary>
public static partial class SnowlandEnvironment
{
    /// <summary>Gives ground, air and water the look of the highland. The water plane must not be built yet.</summary>
    public static void ConfigureLook(Island island)
    {
        if (island.Object.Get<SnowlandMotion>() is null) island.Object.Add<SnowlandMotion>();
        if (App.IsPlaying && island.Object.Get<HighlandFauna>() is null) island.Object.Add<HighlandFauna>();
        if (App.IsPlaying && island.Object.Get<HighlandFestivals>() is null) island.Object.Add<HighlandFestivals>();
        ShaderGlobals.Set("_Snowland", 1);
        ShaderGlobals.Set("_DesertGrass", 0);
        ShaderGlobals.Set("_WlGroundOn", 0);
        if (island.waterMaterial is null) return;

        // Melted ice: clear, blue and cold
        var water = island.waterMaterial = new Material(island.waterMaterial) { Name = "SnowlandGlacierWater" };
        water.Set("_Shallow", new Vector4(0.135f, 0.435f, 0.595f, 1));
        water.Set("_Deep", new Vector4(0.052f, 0.195f, 0.395f, 1));
        water.Set("_Foam", new Vector4(0.93f, 0.96f, 0.98f, 1));
        water.Set("_Sky", new Vector4(0.54f, 0.74f, 0.92f, 1));
        water.Set("_Absorb", new Vector4(1.15f, 0.28f, 0.1f, 0));
        water.Set("_SunGlint", 1.45f);
        water.Set("_Flecks", 1);
        water.Set("_Scum", 0);
        water.Set("_ReflectionStrength", 0.82f);
    }

    public static void ClearLook()
    {
        ShaderGlobals.Set("_Snowland", 0);
        ShaderGlobals.Set("_Alpenglow", 0);
        SnowlandMotion.Still();
    }
}
