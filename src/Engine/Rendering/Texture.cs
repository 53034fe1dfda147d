/*
 * Keeps a picture's pixels as plain bytes, one array for each mip level. Callers write through
 * Pixels, which hands out the memory itself, and then call Apply, since writing alone leaves no
 * trace. Apply widens one dirty rectangle and raises Version.
 */
using System.Runtime.InteropServices;

namespace Reedhaven.Engine;

public enum TextureFormat { R8, Rgba8, Rgba8Srgb, Rg32F, Rgba16F, R32F }
public enum TextureKind { Flat, Array, Volume, Cube }
public enum TextureFilter { Point, Bilinear, Trilinear }
public enum TextureWrap { Clamp, Repeat }

/// <summary>Pixels in main memory that shaders read after <see cref="Apply()"/>. Row 0 is v = 0, the lowest z of a map.</summary>
public class Texture : EngineObject
{
    readonly byte[][] levels;

    public Texture(string name, int width, int height, TextureFormat format, TextureKind kind = TextureKind.Flat, int layers = 1, int mips = 1)
    {
        (Name, Width, Height, Format, Kind, Layers, Mips) = (name, width, height, format, kind, layers, mips);
        levels = new byte[mips][];
        // Each level halves width and height but never below 1, while the layers stay as many. An
        // 8 by 2 Rgba8 texture with one layer and three mips takes 64, 16 and 8 bytes.
        for (var m = 0; m < mips; m++)
            levels[m] = new byte[Math.Max(1, width >> m) * Math.Max(1, height >> m) * layers * PixelBytes];
        LiveObjects.Add(this);
    }

    public int Width { get; }
    public int Height { get; }
    public int Layers { get; }
    public int Mips { get; }
    public TextureFormat Format { get; }
    public TextureKind Kind { get; }
    public TextureFilter Filter { get; set; } = TextureFilter.Bilinear;
    public TextureWrap Wrap { get; set; } = TextureWrap.Clamp;
    public int Anisotropy { get; set; } = 1;

    /// <summary>The renderer fills the smaller levels itself.</summary>
    public bool GenerateMips { get; set; }

    /// <summary>
    /// The last case covers both Rgba8 formats and R32F.
    /// </summary>
    public int PixelBytes => Format switch
    {
        TextureFormat.R8 => 1,
        TextureFormat.Rg32F or TextureFormat.Rgba16F => 8,
        _ => 4,
    };

    /// <summary>All pixels of one level, layer after layer.</summary>
    public Span<T> Pixels<T>(int level = 0) where T : unmanaged => MemoryMarshal.Cast<byte, T>(levels[level].AsSpan());

    /// <summary>Says that all pixels may have changed.</summary>
    public void Apply() => Apply(0, 0, Width, Height);

    /// <summary>Says that a rectangle of the first level changed.</summary>
    public void Apply(int x, int y, int width, int height)
    {
        // An empty rectangle changes neither dirty nor Version.
        if (width <= 0 || height <= 0) return;
        if (dirty is { } d)
        {
            // The far edges must be worked out before x and y are overwritten. With (0, 0, 2, 2)
            // dirty, adding (4, 4, 2, 2) gives (0, 0, 6, 6), including pixels between them that
            // did not change.
            int x1 = Math.Max(d.X + d.Width, x + width), y1 = Math.Max(d.Y + d.Height, y + height);
            x = Math.Min(d.X, x);
            y = Math.Min(d.Y, y);
            (width, height) = (x1 - x, y1 - y);
        }
        dirty = (x, y, width, height);
        Version++;
    }

    public int Version { get; private set; }
    /// <summary>
    /// Null until the first Apply; a single rectangle around all changes told since it was last
    /// null.
    /// </summary>
    internal (int X, int Y, int Width, int Height)? dirty;
    internal object? Gpu { get; set; }

    static Texture Plain(string name, byte v)
    {
        var t = new Texture(name, 1, 1, TextureFormat.Rgba8);
        t.Pixels<byte>().Fill(v);
        // The fourth byte is alpha, so Black is opaque too.
        t.Pixels<byte>()[3] = 255;
        t.Apply();
        return t;
    }

    /// <summary>
    /// Shared by all who use it, so writing to its pixels would change it everywhere.
    /// </summary>
    public static readonly Texture Black = Plain("Black", 0);
    public static readonly Texture White = Plain("White", 255);
}
