namespace Reedhaven.Engine;

/// <summary>One tint for the dark parts and one for the light parts; plain grey tints nothing.</summary>
public sealed record SplitToning
{
    public bool Active { get; set; } = true;
    public Color Shadows { get; set; } = new(0.5f, 0.5f, 0.5f, 1);
    public Color Highlights { get; set; } = new(0.5f, 0.5f, 0.5f, 1);

    /// <summary>−100 to 100: which of the two takes more of the picture.</summary>
    public float Balance { get; set; }
}
