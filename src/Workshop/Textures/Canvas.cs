namespace Reedhaven.Workshop;

/// <summary>A picture in linear light with alpha, one or more layers of equal size. Row 0 is the bottom.</summary>
sealed class Canvas(int width, int height, int layers = 1)
{
    readonly Vector4[] pixels = new Vector4[width * height * layers];

    public ref Vector4 this[int x, int y, int layer = 0] => ref pixels[(layer * height + y) * width + x];

    public void Clear(Vector4 colour) => Array.Fill(pixels, colour);

    /// <summary>Paints one layer, each pixel given by its place from 0 to 1 across and up.</summary>
    public void Paint(int layer, Func<float, float, Vector4> colour) =>
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++) this[x, y, layer] = colour((x + 0.5f) / width, (y + 0.5f) / height);
        });

    public Texture Develop(string name, TextureWrap wrap = TextureWrap.Clamp, bool array = false)
    {
        var texture = new Texture(name, width, height, TextureFormat.Rgba8Srgb, array ? TextureKind.Array : TextureKind.Flat, layers)
        {
            Filter = TextureFilter.Trilinear, Wrap = wrap, Anisotropy = 4, GenerateMips = true,
        };
        Parallel.For(0, height * layers, y =>
        {
            var row = texture.Pixels<byte>().Slice(y * width * 4, width * 4);
            for (var x = 0; x < width; x++)
            {
                var c = pixels[y * width + x];
                row[x * 4] = Gamma(c.X);
                row[x * 4 + 1] = Gamma(c.Y);
                row[x * 4 + 2] = Gamma(c.Z);
                row[x * 4 + 3] = (byte)(Maths.Clamp01(c.W) * 255 + 0.5f);
            }
        });
        texture.Apply();
        return texture;
    }

    // Powers are slow, and a byte has only 256 values.
    static readonly byte[] gamma = [.. Enumerable.Range(0, 4096).Select(i => (byte)(Colours.ToGamma(i / 4095f) * 255 + 0.5f))];

    static byte Gamma(float v) => gamma[(int)(Maths.Clamp01(v) * 4095)];
}
