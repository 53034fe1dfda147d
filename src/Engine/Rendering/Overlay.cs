namespace Reedhaven.Engine;

/// <summary>What lies over the picture: filled anew in each frame by the interface, drawn last.</summary>
public static class Overlay
{
    public static List<OverlayQuad> Quads { get; } = [];
}
