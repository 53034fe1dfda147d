namespace Reedhaven.Shots;

/// <summary>The player's settings of the picture: as authored, brighter, with more contrast, without colour, and the quick preset.</summary>
public sealed class PictureChoices : IslandShot
{
    public override IReadOnlyList<Look> Looks { get; } = [.. Enumerable.Range(0, 5).Select(n => From(new Vector3(-3, 0.3f, -1), 14 + n * 1e-3f) with { Width = 960, Height = 540 })];

    public override void Before(Look look)
    {
        var n = Looks.ToList().IndexOf(look);
        PictureSettings.Reset();
        if (n == 1) PictureSettings.Brightness = 0.8f;
        if (n == 2) PictureSettings.Contrast = 0.9f;
        if (n == 3) PictureSettings.Saturation = 0;
        FramePacer.Preset = n == 4 ? 0 : 1;
    }
}
