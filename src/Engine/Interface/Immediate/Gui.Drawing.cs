/*
 * Turns the drawing calls of controls into overlay quads measured in pixels. Fill, Picture and
 * Text add to the list that DrawInto has set before it runs the drawers; outside the Draw pass
 * they do nothing, so controls may call them in every pass. Texts come from a shared atlas,
 * pictures from a converted copy that is kept until the texture's version changes.
 */
using System.Runtime.CompilerServices;

namespace Reedhaven.Engine;

public static partial class Gui
{
    sealed record Shown(int Version, Texture Picture);

    /// <summary>
    /// Keys are held weakly, so a kept copy does not keep its source texture alive.
    /// </summary>
    static readonly ConditionalWeakTable<Texture, Shown> pictures = [];
    static readonly TextAtlas texts = new();
    static List<OverlayQuad> quads = [];

    /// <summary>Fills a rectangle with one colour.</summary>
    public static void Fill(Rect place, Color color, float radius = 0)
    {
        if (pass != GuiPass.Draw) return;
        var r = Snap(place);
        quads.Add(new OverlayQuad(null, r) { Tint = color, Opacity = Strength, Clip = radius > 0 ? r : default, ClipRadius = radius * Scale });
    }

    /// <summary>Shows a picture, multiplied by a colour.</summary>
    public static void Picture(Rect place, Texture texture, Color tint)
    {
        if (pass != GuiPass.Draw || !texture.Alive()) return;
        var at = ToPixels(new Vector2(place.X, place.Y));
        quads.Add(new OverlayQuad(Prepared(texture), new Vector4(at, place.Width * Scale, place.Height * Scale)) { Tint = tint, Opacity = Strength });
    }

    /// <summary>Writes into a rectangle: in its middle, or from its top left.</summary>
    public static void Text(Rect place, string text, GuiStyle style)
    {
        if (pass != GuiPass.Draw || text.Length == 0) return;
        var r = Snap(place);
        var size = Math.Max(1, (int)MathF.Round(style.Size * Scale));
        var (area, width, height) = texts.Find(text, size, style, style.Wraps ? (int)r.Z : 0);
        var (x, y) = style.Centered ? (r.X + MathF.Floor((r.Z - width) / 2), r.Y + MathF.Floor((r.W - height) / 2)) : (r.X, r.Y);
        // The area starts a rim to the left of the text, so the quad moves left by as much.
        quads.Add(new OverlayQuad(texts.Texture, new Vector4(x - TextAtlas.Rim, y, area.Width, area.Height)) { Uv = texts.Part(area), Opacity = Strength });
    }

    static float Strength => Enabled ? 1 : 0.45f;

    static Vector4 Snap(Rect r)
    {
        // Rounds the edges and not the size, so that neighbours meet without a gap: 10.4 to 15.6
        // becomes 10 to 16, and the next one starts at 16.
        Vector2 a = ToPixels(new Vector2(r.X, r.Y)), b = ToPixels(new Vector2(r.Right, r.Bottom));
        float left = MathF.Round(a.X), top = MathF.Round(a.Y);
        return new Vector4(left, top, MathF.Round(b.X) - left, MathF.Round(b.Y) - top);
    }

    /// <summary>The texture as the overlay wants it: from the top down, colours multiplied by their alpha.</summary>
    static Texture Prepared(Texture texture)
    {
        if (pictures.TryGetValue(texture, out var known) && known.Version == texture.Version) return known.Picture;
        known?.Picture.Destroy();
        var copy = new Texture(texture.Name, texture.Width, texture.Height, TextureFormat.Rgba8);
        Span<byte> from = texture.Pixels<byte>(), to = copy.Pixels<byte>();
        var row = texture.Width * 4;
        for (var y = 0; y < texture.Height; y++)
            for (var x = 0; x < row; x++)
            {
                var source = (texture.Height - 1 - y) * row + x;
                // Rows are multiples of four bytes, so setting the two lowest bits leads from any
                // channel to the alpha of its pixel.
                var alpha = from[source | 3];
                // Adding 127 rounds to the nearest: 150 at alpha 200 gives 118, where plain
                // division would give 117.
                to[y * row + x] = (x & 3) == 3 ? alpha : (byte)((from[source] * alpha + 127) / 255);
            }
        copy.Apply();
        pictures.AddOrUpdate(texture, new Shown(texture.Version, copy));
        return copy;
    }
}
