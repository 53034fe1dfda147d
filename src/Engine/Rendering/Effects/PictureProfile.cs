namespace Reedhaven.Engine;

/// <summary>Which effects a picture has, and how strong. An effect may be missing, or be there and switched off.</summary>
public sealed class PictureProfile
{
    public PictureProfile() { }

    public PictureProfile(PictureProfile other)
    {
        Colours = other.Colours is { } c ? c with { } : null;
        Bloom = other.Bloom is { } b ? b with { } : null;
        Vignette = other.Vignette is { } v ? v with { } : null;
        SplitToning = other.SplitToning is { } s ? s with { } : null;
        DepthOfField = other.DepthOfField is { } d ? d with { } : null;
    }

    public ColourAdjustments? Colours { get; set; }
    public Bloom? Bloom { get; set; }
    public Vignette? Vignette { get; set; }
    public SplitToning? SplitToning { get; set; }
    public DepthOfField? DepthOfField { get; set; }
}
