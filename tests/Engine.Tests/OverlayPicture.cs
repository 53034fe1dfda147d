/*
 * Draws the current Overlay.Quads with Skia into a byte array, so that tests can look at the
 * pixels. Compose clears the surface and hands the quads to Draw in list order, so later ones
 * cover earlier ones. Draw keeps each quad's clip and transform to itself.
 */
using SkiaSharp;

namespace Reedhaven.Engine.Tests;

/// <summary>Lays the interface over a plain colour without a graphics card, for tests that need no window.</summary>
static class OverlayPicture
{
    /// <summary>The pixels row by row from the top, four bytes each.</summary>
    public static unsafe byte[] Compose(int width, int height, Color background)
    {
        var pixels = new byte[width * height * 4];
        // Skia writes straight into the array, which must stay pinned until the surface is
        // flushed.
        fixed (byte* p = pixels)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)p, width * 4);
            surface.Canvas.Clear(Canvas.Skia(background));
            foreach (var quad in Overlay.Quads) Draw(surface.Canvas, quad);
            surface.Flush();
        }
        return pixels;
    }

    static unsafe void Draw(SKCanvas canvas, in OverlayQuad quad)
    {
        canvas.Save();
        // A clip of zero width means none. It is set before the transform, so it stays in picture
        // coordinates when the quad is turned.
        if (quad.Clip.Z > 0)
            canvas.ClipRoundRect(new SKRoundRect(Rect(quad.Clip), quad.ClipRadius), SKClipOperation.Intersect, true);
        canvas.Concat(new SKMatrix(quad.Right.X, quad.Down.X, quad.Origin.X, quad.Right.Y, quad.Down.Y, quad.Origin.Y, 0, 0, 1));
        using var paint = new SKPaint { IsAntialias = quad.Right != Vector2.UnitX };
        var tint = quad.Tint with { W = quad.Tint.W * quad.Opacity };
        if (quad.Texture is Texture texture)
        {
            fixed (byte* p = texture.Pixels<byte>())
            {
                using var image = SKImage.FromPixels(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)p);
                var (w, h) = (texture.Width, texture.Height);
                // Uv holds a corner and a size as fractions: (0.5, 0, 0.5, 1) of a 200 × 100
                // texture is its right half.
                var from = SKRect.Create(quad.Uv.X * w, quad.Uv.Y * h, quad.Uv.Z * w, quad.Uv.W * h);
                using var filter = tint == Colours.White ? null : SKColorFilter.CreateBlendMode(Canvas.Skia(tint), SKBlendMode.Modulate);
                paint.ColorFilter = filter;
                // An unturned quad at the texture's own size needs no blending between pixels.
                var whole = quad.Right == Vector2.UnitX && quad.Rectangle.Z == from.Width && quad.Rectangle.W == from.Height;
                canvas.DrawImage(image, from, Rect(quad.Rectangle), new SKSamplingOptions(whole ? SKFilterMode.Nearest : SKFilterMode.Linear), paint);
            }
        }
        else if (quad.Texture is null)
        {
            paint.Color = Canvas.Skia(tint);
            canvas.DrawRect(Rect(quad.Rectangle), paint);
        }
        canvas.Restore();
    }

    static SKRect Rect(Vector4 r) => SKRect.Create(r.X, r.Y, r.Z, r.W);
}
