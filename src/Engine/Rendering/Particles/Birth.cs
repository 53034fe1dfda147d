namespace Reedhaven.Engine;

/// <summary>A particle emitted by hand; what is left out comes from its system.</summary>
public record struct Birth(Vector3 Position)
{
    public Vector3? Velocity { get; set; }
    public float? Size { get; set; }
    public float? Lifetime { get; set; }
    public Color? Colour { get; set; }
    public int? Seed { get; set; }
}
