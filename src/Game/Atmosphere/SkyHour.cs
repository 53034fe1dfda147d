namespace Reedhaven;

/// <summary>The light and the air of one hour of a clear day; between two of them everything passes over.</summary>
/// <param name="Intensity">Strength of the sun or the moon.</param>
/// <param name="Glow">How far lamps and windows shine, 0 to 1.</param>
public readonly record struct SkyHour(float Hour, string Sun, string Sky, string Equator, string Ground, string Fog, string Water, string Tint, float Intensity, float Glow)
{
    /// <summary>A day over the water town.</summary>
    public static readonly SkyHour[] TownDay =
    [
        //  hour  sun        sky        equator    ground     fog        water      tint       strength, night lights
        new(0,    "#8fa6d8", "#22304e", "#1c283c", "#10151e", "#1d2a40", "#2a3c5c", "#38405e", 0.35f, 1),
        new(4.8f, "#8fa6d8", "#26345a", "#202c42", "#161e28", "#24324c", "#2e4060", "#3e4766", 0.3f, 1),
        new(6.2f, "#ffb98a", "#c9b9c4", "#c8a99a", "#55505a", "#e2c4b8", "#d8c6c8", "#e8d2c4", 1.1f, 0.35f),
        new(8.5f, "#fff0dc", "#cfe4ea", "#a4c0c0", "#55786f", "#a8d2d6", "#b4dcea", "#fbf8f2", 2, 0),
        new(13,   "#ffeccb", "#cfe6ea", "#9abcc0", "#4f7a74", "#b4d8d8", "#aedcea", "#fff6e6", 2.15f, 0),
        new(16.5f,"#ffd59a", "#d4e0e0", "#a6b2b6", "#566a62", "#d6dcd0", "#c0dce4", "#fff0da", 2, 0),
        new(18.2f,"#ff9a5c", "#d8a8a0", "#c88a70", "#4a3f48", "#e0a890", "#e0b0a0", "#f2c8b0", 1.2f, 0.6f),
        new(19.4f,"#a08ad0", "#5a5884", "#4a4664", "#1c1e2c", "#4a4a70", "#50527a", "#6a6890", 0.45f, 1),
        new(24,   "#8fa6d8", "#22304e", "#1c283c", "#10151e", "#1d2a40", "#2a3c5c", "#38405e", 0.35f, 1),
    ];
}
