namespace Reedhaven.Engine;

/// <summary>How a picture that was drawn smaller fills the screen.</summary>
public enum Upscaling { Automatic, Linear, Sharp }

/// <summary>How much the picture may cost; read by the renderer in each frame.</summary>
public static class Quality
{
    /// <summary>Part of the screen's width and height that the scene is drawn with, from 0.33.</summary>
    public static float RenderScale { get; set => field = Maths.Clamp(value, 0.33f, 2); } = 1;
    public static Upscaling Upscaling { get; set; }

    /// <summary>Samples for each pixel: 1, 2 or 4. The device may have fewer or take more.</summary>
    public static int Msaa { get; set; } = 4;

    /// <summary>Software drivers can do it, but then take more than twice as long for a picture.</summary>
    public static bool SupportsMsaa(int samples) => samples <= 1 || Graphics.Available && !Gpu.InSoftware && samples <= Gpu.MaxSamples;

    public static float ShadowDistance { get; set; } = 40;
    public static int ShadowMapSize { get; set; } = 2048;
    public static bool Shadows { get; set; } = true;

    /// <summary>Small things throw shadows too, where the eye is close.</summary>
    public static bool FineShadows { get; set; } = true;
    public static bool AmbientOcclusion { get; set; } = true;
    public static bool Bloom { get; set; } = true;

    /// <summary>Treat the graphics as weak: less grass.</summary>
    public static bool Mobile { get; set; }
}
