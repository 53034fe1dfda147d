namespace Reedhaven.Engine;

/// <summary>
/// A rectangle of the interface, laid over the finished picture in the order of the list. Pixels from the top left;
/// the texture's row 0 is the top and its colours are premultiplied by alpha.
/// </summary>
public record struct OverlayQuad(EngineObject? Texture, Vector4 Rectangle)
{
    /// <summary>Left, top, width and height; <see cref="Uv"/> holds the part of the texture the same way, 0 to 1.</summary>
    public Vector4 Rectangle = Rectangle;
    public Vector4 Uv = new(0, 0, 1, 1);

    /// <summary>Multiplies the texture as it stands; white leaves it alone. Without a texture it is the colour.</summary>
    public Color Tint = Colours.White;
    public float Opacity = 1;

    /// <summary>Left, top, width and height outside of which nothing shows, with rounded corners; no clip when 0 wide.</summary>
    public Vector4 Clip;
    public float ClipRadius;

    /// <summary>Placement of the corners before the clip: (x, y) becomes origin + x · right + y · down.</summary>
    public Vector2 Right = Vector2.UnitX, Down = Vector2.UnitY, Origin;
}
