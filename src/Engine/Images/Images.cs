using SkiaSharp;

namespace Reedhaven.Engine;

/// <summary>Picture files and textures. Files begin with the highest row, textures with the lowest.</summary>
public static class Images
{
    /// <summary>Larger than any screen. What claims to be more is damaged, and would take all memory.</summary>
    const long MostPixels = 1 << 26;

    /// <summary>Reads a PNG or JPEG file; null when it is neither or damaged.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, string name = "")
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostPixels) return null;
        var info = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var bitmap = new SKBitmap(info);
        if (codec.GetPixels(info, bitmap.GetPixels()) != SKCodecResult.Success) return null;
        return FromBitmap(bitmap, name);
    }

    /// <summary>An opaque picture of what the graphics device drew: RGBA, the top row first.</summary>
    public static Texture FromRows(ReadOnlySpan<byte> rgba, int width, int height, string name)
    {
        var picture = new Texture(name, width, height, TextureFormat.Rgba8Srgb);
        var row = width * 4;
        var pixels = picture.Pixels<byte>();
        for (var y = 0; y < height; y++) rgba.Slice(y * row, row).CopyTo(pixels[((height - 1 - y) * row)..]);
        for (var alpha = 3; alpha < pixels.Length; alpha += 4) pixels[alpha] = 255;
        picture.Apply();
        return picture;
    }

    public static byte[] EncodePng(Texture picture) => Encode(picture, SKEncodedImageFormat.Png, 100);

    /// <summary>Quality from 1 to 100.</summary>
    public static byte[] EncodeJpeg(Texture picture, int quality) => Encode(picture, SKEncodedImageFormat.Jpeg, quality);

    static byte[] Encode(Texture picture, SKEncodedImageFormat format, int quality)
    {
        using var bitmap = ToBitmap(picture);
        using var data = bitmap.Encode(format, quality);
        return data.ToArray();
    }

    internal static unsafe SKBitmap ToBitmap(Texture picture)
    {
        if (picture.Format is not (TextureFormat.Rgba8 or TextureFormat.Rgba8Srgb))
            throw new ArgumentException($"The texture \"{picture.Name}\" holds no plain colours but {picture.Format}");
        var bitmap = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        var row = picture.Width * 4;
        var pixels = picture.Pixels<byte>();
        for (var y = 0; y < picture.Height; y++)
            pixels.Slice((picture.Height - 1 - y) * row, row).CopyTo(new Span<byte>((byte*)bitmap.GetPixels() + y * bitmap.RowBytes, row));
        return bitmap;
    }

    internal static unsafe Texture FromBitmap(SKBitmap bitmap, string name)
    {
        var picture = new Texture(name, bitmap.Width, bitmap.Height, TextureFormat.Rgba8Srgb);
        var row = bitmap.Width * 4;
        var pixels = picture.Pixels<byte>();
        for (var y = 0; y < bitmap.Height; y++)
            new ReadOnlySpan<byte>((byte*)bitmap.GetPixels() + y * bitmap.RowBytes, row).CopyTo(pixels.Slice((bitmap.Height - 1 - y) * row, row));
        picture.Apply();
        return picture;
    }
}
