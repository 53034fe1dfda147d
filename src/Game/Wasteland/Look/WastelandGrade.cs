namespace Reedhaven;

/// <summary>The colours of the wasteland's picture: hard light, blue in the shadows and sand in the lights.</summary>
public static class WastelandGrade
{
    static readonly PictureProfile look = new()
    {
        Colours = new ColourAdjustments { Exposure = 0.18f, Contrast = 10 },
        Bloom = new Bloom { Intensity = 0.12f, Threshold = 1.05f, Scatter = 0.65f },
        Vignette = new Vignette { Intensity = 0.2f, Smoothness = 0.45f },
        SplitToning = new SplitToning { Shadows = new Color(0.42f, 0.5f, 0.62f, 1), Highlights = new Color(0.72f, 0.58f, 0.42f, 1), Balance = -18 },
    };

    /// <summary>Gives the scene this look; the player's own brightness, contrast and saturation come on top.</summary>
    public static void Apply()
    {
        if (Scene.First<Volume>() is not { IsGlobal: true } volume) return;
        (volume.SharedProfile, volume.Profile) = (look, null);
        PictureSettings.Apply();
    }
}
