namespace Reedhaven.Engine;

/// <summary>How much the picture may cost; read by the renderer in each frame.</summary>
public static class Quality
{
    public static float RenderScale { get; set; } = 1;
    public static int Msaa { get; set; } = 4;
    public static float ShadowDistance { get; set; } = 40;
    public static int ShadowMapSize { get; set; } = 2048;
    public static bool AmbientOcclusion { get; set; } = true;
    public static bool Bloom { get; set; } = true;

    /// <summary>Treat the graphics as weak: less grass, no compute.</summary>
    public static bool Mobile { get; set; }
}
