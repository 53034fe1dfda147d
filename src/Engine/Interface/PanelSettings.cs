namespace Reedhaven.Engine;

/// <summary>How an interface is fitted to the window. Each document may have a copy of its own.</summary>
public sealed class PanelSettings
{
    /// <summary>Pixels per unit, whatever the size of the window.</summary>
    public float Scale { get; set; } = 1;

    public PanelSettings Copy() => new() { Scale = Scale };
}
