namespace Reedhaven.Engine;

/// <summary>Exposure in stops; contrast and saturation from −100 to 100.</summary>
public sealed record ColourAdjustments
{
    public bool Active { get; set; } = true;
    public float Exposure { get; set; }
    public float Contrast { get; set; }
    public float Saturation { get; set; }
}
