namespace Reedhaven;

/// <summary>The highland's own light and first map: plain ones yet.</summary>
public static partial class SnowlandEnvironment
{
    public static void ConfigureLook(Island island) => ShaderGlobals.Set("_Snowland", 1);
    public static void ClearLook() => ShaderGlobals.Set("_Snowland", 0);

    /// <summary>Until the highland is seeded, flat land to build on.</summary>
    public static Vector3 SeedHighland(World w)
    {
        Island.FlatLand(w);
        return new Vector3(0, Grid.LandH, 0);
    }
}
