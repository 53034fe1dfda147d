namespace Reedhaven.Engine;

/// <summary>A picture that cameras draw into; other materials and the interface can show it.</summary>
public sealed class RenderTexture : EngineObject
{
    public RenderTexture(string name, int width, int height, TextureFormat format = TextureFormat.Rgba8Srgb, bool depth = true)
    {
        (Name, Width, Height, Format, Depth) = (name, width, height, format, depth);
        LiveObjects.Add(this);
    }

    public int Width { get; }
    public int Height { get; }
    public TextureFormat Format { get; }
    public bool Depth { get; }
    internal object? Gpu { get; set; }
}
