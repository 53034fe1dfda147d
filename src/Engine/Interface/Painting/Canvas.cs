/*
 * Draws interface shapes, texts and pictures through Skia onto Target, which the caller must set
 * first. Units become pixels by Scale, while boxes arrive in pixels already. The methods share one
 * paint, two rounded rectangles and one corner array, and overwrite them on each call, so an
 * instance can serve only one drawing at a time. Colour drawing goes through SetColor, which also
 * undoes the style an earlier call left behind. Decoded textures are shared by all instances.
 */
using System.Buffers;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>Draws boxes, texts and pictures of the interface in whole pixels.</summary>
sealed class Canvas
{
    /// <summary>
    /// Version is that of the texture when it was decoded; a different one means that its pixels
    /// must be read again.
    /// </summary>
    sealed record Decoded(int Version, SKImage Image);

    /// <summary>
    /// The weak keys let a texture be collected together with its decoded image, so this cache
    /// keeps no texture alive.
    /// </summary>
    static readonly ConditionalWeakTable<Texture, Decoded> decoded = [];

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKRoundRect outer = new(), inner = new();

    public SKCanvas Target { get; set; } = null!;

    /// <summary>Pixels per unit.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>
    /// Saves the state before it narrows the clip, so each call needs one Unclip, and nested clips
    /// must end in reverse order.
    /// </summary>
    public void Clip(PixelRect box)
    {
        Target.Save();
        Target.ClipRect(Skia(box));
    }

    public void Unclip() => Target.Restore();

    /// <summary>
    /// Saves nothing itself: the clip lasts until the caller restores the target, as Image does.
    /// </summary>
    public void ClipRounded(PixelRect box, Corners radius)
    {
        if (radius == default) Target.ClipRect(Skia(box));
        else
        {
            SetRound(outer, Skia(box), radius, default);
            Target.ClipRoundRect(outer, SKClipOperation.Intersect, true);
        }
    }

    public void Box(PixelRect box, Corners radius, Color color)
    {
        if (color.W <= 0) return;
        SetColor(color);
        if (radius == default)
        {
            Target.DrawRect(Skia(box), paint);
            return;
        }
        SetRound(outer, Skia(box), radius, default);
        Target.DrawRoundRect(outer, paint);
    }

    /// <summary>Fills what lies between the rounded box and the smaller one inside its border.</summary>
    public void Border(PixelRect box, Corners radius, Sides width, in SideColors color)
    {
        var w = new Sides(Line(width.Left), Line(width.Top), Line(width.Right), Line(width.Bottom));
        SetRound(outer, Skia(box), radius, default);
        // The far edges never pass the near ones, so borders wider than the box leave an empty
        // middle instead of a reversed rectangle.
        SetRound(inner, new SKRect(box.Left + w.Left, box.Top + w.Top, MathF.Max(box.Left + w.Left, box.Right - w.Right), MathF.Max(box.Top + w.Top, box.Bottom - w.Bottom)), radius, w);
        if (OneColor(w, color) is { } single)
        {
            // This also catches a border without any side, for which OneColor gives an empty
            // colour. The division by the thickest side below therefore never meets zero.
            if (single.W <= 0) return;
            SetColor(single);
            Target.DrawRoundRectDifference(outer, inner, paint);
            return;
        }
        // The sides meet on lines that run from the corners towards the middle.
        var reach = MathF.Min(box.Width, box.Height) / 2f / MathF.Max(MathF.Max(w.Left, w.Right), MathF.Max(w.Top, w.Bottom));
        // In a box of 100 by 40 with sides 4 wide and 2 high, reach is 40 / 2 / 4 = 5. The left
        // piece then runs from the two left corners to points 20 further in and 10 up or down, on
        // lines that pass through the corners of the inner box.
        Side(w.Left, color.Left, new(box.Left, box.Top), new(box.Left, box.Bottom), new Vector2(w.Left, w.Top) * reach, new Vector2(w.Left, -w.Bottom) * reach);
        Side(w.Top, color.Top, new(box.Left, box.Top), new(box.Right, box.Top), new Vector2(w.Left, w.Top) * reach, new Vector2(-w.Right, w.Top) * reach);
        Side(w.Right, color.Right, new(box.Right, box.Top), new(box.Right, box.Bottom), new Vector2(-w.Right, w.Top) * reach, new Vector2(-w.Right, -w.Bottom) * reach);
        Side(w.Bottom, color.Bottom, new(box.Left, box.Bottom), new(box.Right, box.Bottom), new Vector2(w.Left, -w.Bottom) * reach, new Vector2(-w.Right, -w.Bottom) * reach);
    }

    /// <summary>Draws one side of a border up to the mitres at its ends.</summary>
    void Side(float width, Color color, Vector2 from, Vector2 to, Vector2 inFrom, Vector2 inTo)
    {
        if (width <= 0 || color.W <= 0) return;
        ReadOnlySpan<SKPoint> edge = [new(from.X, from.Y), new(to.X, to.Y), new(to.X + inTo.X, to.Y + inTo.Y), new(from.X + inFrom.X, from.Y + inFrom.Y)];
        using var builder = new SKPathBuilder();
        builder.AddPoly(edge, true);
        using var mitre = builder.Detach();
        Target.Save();
        Target.ClipPath(mitre, SKClipOperation.Intersect, true);
        SetColor(color);
        // Uses outer and inner as Border has just set them; the clip alone decides which side is
        // painted, and restoring frees the next side from it.
        Target.DrawRoundRectDifference(outer, inner, paint);
        Target.Restore();
    }

    /// <summary>Lines thinner than a pixel would be grey; thicker ones keep their exact width.</summary>
    float Line(float units) => units <= 0 ? 0 : MathF.Max(1, units * Scale);

    /// <summary>
    /// Gives null only when two sides with a width differ in colour. Sides without width do not
    /// count, so an unseen colour cannot force the slower drawing with mitres.
    /// </summary>
    static Color? OneColor(Sides width, in SideColors color)
    {
        Color? found = null;
        foreach (var (w, c) in (ReadOnlySpan<(float, Color)>)[(width.Left, color.Left), (width.Top, color.Top), (width.Right, color.Right), (width.Bottom, color.Bottom)])
        {
            if (w <= 0) continue;
            if (found is { } f && f != c) return null;
            found = c;
        }
        return found ?? default;
    }

    public void Image(EngineObject image, PixelRect box, Corners radius, Color tint, ImageFit fit)
    {
        if (image is VectorImage icon)
        {
            // An icon gets the largest square that fits, in the middle: a box of 30 by 20 gives a
            // side of 20, starting 5 from the left.
            var side = Math.Min(box.Width, box.Height);
            int x = box.Left + (box.Width - side) / 2, y = box.Top + (box.Height - side) / 2;
            SetColor(tint);
            icon.Draw(Target, new PixelRect(x, y, x + side, y + side), paint);
        }
        else if (image is Texture texture && Decode(texture) is { } picture)
        {
            float w = picture.Width, h = picture.Height, across = box.Width / w, down = box.Height / h;
            // A picture of 200 by 100 in a box of 100 by 100 has the scales 0.5 and 1. Cover takes
            // 1, and the clip cuts 50 pixels off each side; any other fit but Stretch takes 0.5
            // and leaves 25 pixels empty above and below.
            if (fit != ImageFit.Stretch) across = down = fit == ImageFit.Cover ? MathF.Max(across, down) : MathF.Min(across, down);
            var place = SKRect.Create(box.Left + (box.Width - w * across) / 2, box.Top + (box.Height - h * down) / 2, w * across, h * down);
            Target.Save();
            ClipRounded(box, radius);
            // Modulate multiplies each pixel by the tint. White would change nothing, so it needs
            // no filter.
            using var filter = tint == Colours.White ? null : SKColorFilter.CreateBlendMode(Skia(tint), SKBlendMode.Modulate);
            paint.Color = SKColors.White;
            paint.ColorFilter = filter;
            Target.DrawImage(picture, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
            // The paint is shared and the filter is disposed at the end of this block, so it must
            // be taken off before the next drawing.
            paint.ColorFilter = null;
            Target.Restore();
        }
    }

    static SKImage? Decode(Texture texture)
    {
        if (decoded.TryGetValue(texture, out var known) && known.Version == texture.Version) return known.Image;
        // R32F has four bytes per pixel too, but they form one number and not four colour
        // channels, hence the second test.
        if (texture.PixelBytes != 4 || texture.Format == TextureFormat.R32F)
        {
            Log.Once($"[Interface] texture \"{texture.Name}\" has no colours that could be shown");
            return null;
        }
        using var bitmap = Images.ToBitmap(texture);
        var image = SKImage.FromBitmap(bitmap);
        decoded.AddOrUpdate(texture, new Decoded(texture.Version, image));
        return image;
    }

    /// <summary>Writes a line; top is that of the line, not of the letters. The pen may start at a part of a pixel.</summary>
    public void Text(ReadOnlySpan<char> text, Glyphs glyphs, float x, int top, Color color, float pen = 0)
    {
        if (text.Length == 0 || color.W <= 0) return;
        SetColor(color);
        // A rune takes at least one char, so the text's length is room enough. Rented arrays may
        // be longer, and only the first count entries are valid.
        var ids = ArrayPool<ushort>.Shared.Rent(text.Length);
        var places = ArrayPool<SKPoint>.Shared.Rent(text.Length);
        var count = 0;
        SKFont? face = null;
        float y = top + glyphs.Baseline;
        foreach (var rune in text.EnumerateRunes())
        {
            var glyph = glyphs[rune.Value];
            // A run of glyphs has a single font, so what has gathered is drawn before the font
            // changes.
            if (glyph.Face != face) Flush();
            face = glyph.Face;
            // Square glyphs start on a whole pixel: 12.3 moves up to 13, while 12.005 counts as a
            // rounding error and becomes 12.
            if (glyph.Square) pen = MathF.Ceiling(pen - 0.01f);
            // Both places use the same index, because count goes up only after the left one has
            // been read. Glyphs without advance are not drawn.
            if (glyph.Advance > 0) (ids[count], places[count++]) = (glyph.Id, new SKPoint(x + pen, y));
            pen += glyph.Advance;
        }
        Flush();
        ArrayPool<ushort>.Shared.Return(ids);
        ArrayPool<SKPoint>.Shared.Return(places);

        void Flush()
        {
            if (count > 0 && face is not null)
            {
                // Emoji and other borrowed characters have their own colours and weight.
                var thick = glyphs.Thickening > 0 && face == glyphs.Main;
                // Set for every run, since main letters and borrowed ones may alternate within one
                // line.
                paint.Style = thick ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
                paint.StrokeWidth = glyphs.Thickening;
                paint.StrokeJoin = SKStrokeJoin.Miter;
                using var blob = Blob(ids.AsSpan(0, count), places.AsSpan(0, count), face);
                if (blob is not null) Target.DrawText(blob, 0, 0, paint);
            }
            count = 0;
        }
    }

    static SKTextBlob? Blob(ReadOnlySpan<ushort> ids, ReadOnlySpan<SKPoint> places, SKFont face)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(ids, face, places);
        return builder.Build();
    }

    /// <summary>Writes as much of a line as fits before "…".</summary>
    public void TextCutShort(string text, TextLine line, Glyphs glyphs, int x, int top, int width, Color color)
    {
        var dots = glyphs['…'].Advance;
        var pen = 0f;
        var end = line.Start;
        foreach (var rune in text.AsSpan(line.Start, line.End - line.Start).EnumerateRunes())
        {
            pen = Glyphs.Step(pen, glyphs[rune.Value]);
            if (pen + dots > width) break;
            // Counts in chars, so a character made of two is kept or dropped whole. If not even
            // the first fits, end stays at the start and only the dots are written.
            end += rune.Utf16SequenceLength;
        }
        Text(string.Concat(text.AsSpan(line.Start, end - line.Start).TrimEnd(), "…"), glyphs, x, top, color);
    }

    /// <summary>
    /// A width of 0 fills the path, as Painter.Fill asks; a larger one draws its outline, in
    /// pixels.
    /// </summary>
    public void Path(SKPath path, Color color, float width)
    {
        SetColor(color);
        if (width > 0)
        {
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = width;
            paint.StrokeCap = SKStrokeCap.Round;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        Target.DrawPath(path, paint);
        paint.Style = SKPaintStyle.Fill;
    }

    void SetColor(Color c)
    {
        // Text may leave the paint set to stroke and fill, which would make the next box too
        // large.
        paint.Style = SKPaintStyle.Fill;
        paint.Color = Skia(c);
    }

    public static SKColor Skia(Color c)
    {
        return new SKColor(Byte(c.X), Byte(c.Y), Byte(c.Z), Byte(c.W));
        // Clamping first keeps the cast from overflowing; 0.5 becomes 127.5 and then 128.
        static byte Byte(float v) => (byte)MathF.Round(Maths.Clamp01(v) * 255);
    }

    public static SKRect Skia(PixelRect r) => new(r.Left, r.Top, r.Right, r.Bottom);

    /// <summary>Sets corners in pixels: no more than half the box, and less by the border inside of it.</summary>
    void SetRound(SKRoundRect into, SKRect box, Corners radius, Sides less)
    {
        // Adding the border back gives the outer size, so both outlines share one limit. For an
        // outer box of 100 by 40 with a border of 4, the inner is 92 by 32 and half is 20 for
        // both; a radius of 30 becomes 20 outside and 16 inside.
        var half = MathF.Min(box.Width + less.Across, box.Height + less.Down) / 2;
        corners[0] = Corner(radius.TopLeft, less.Left, less.Top);
        corners[1] = Corner(radius.TopRight, less.Right, less.Top);
        corners[2] = Corner(radius.BottomRight, less.Right, less.Bottom);
        corners[3] = Corner(radius.BottomLeft, less.Left, less.Bottom);
        into.SetRectRadii(box, corners);

        SKPoint Corner(float units, float x, float y)
        {
            var r = MathF.Min(units * Scale, half);
            // A border thicker than the radius leaves a square corner inside.
            return new SKPoint(MathF.Max(0, r - x), MathF.Max(0, r - y));
        }
    }

    /// <summary>
    /// Reused by each SetRound call to save an allocation; clockwise from the top left.
    /// </summary>
    readonly SKPoint[] corners = new SKPoint[4];
}
