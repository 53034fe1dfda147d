namespace Reedhaven;

/// <summary>
/// The light of the town's lamps on a map of the world, so that a shader reads one point instead of walking through all lamps:
/// strength, strength × height of the lamp, and the way to it in x and z. Read as <c>_LampLight</c>.
/// </summary>
public sealed class LampMap
{
    const int Size = 384;
    const float Half = 48, Step = 2 * Half / Size;

    // A lamp's own radius is that of its bright heart; its light reaches some times as far.
    const float Reach = 3.4f;

    readonly Texture map = new("LampLight", Size, Size, TextureFormat.Rgba16F);
    readonly Vector4[] light = new Vector4[Size * Size];
    Vector4[] shown = [];

    /// <summary>Shows these lamps: place and radius. Does nothing while they stay as they are.</summary>
    public void Show(ReadOnlySpan<Vector4> lamps)
    {
        if (ShaderGlobals.Texture("_LampLight") == map && lamps.SequenceEqual(shown)) return;

        Array.Clear(light);
        foreach (var lamp in lamps) Add(lamp);
        var pixels = map.Pixels<Half4>();
        for (var k = 0; k < light.Length; k++)
        {
            var l = light[k];
            pixels[k] = l.X == 0 ? default : new Half4((System.Half)l.X, (System.Half)l.Y, (System.Half)l.Z, (System.Half)l.W);
        }
        if (shown.Length != lamps.Length) shown = new Vector4[lamps.Length];
        lamps.CopyTo(shown);
        map.Apply();
        if (ShaderGlobals.Texture("_LampLight") != map) ShaderGlobals.Set("_LampLight", map);
    }

    static (int X0, int X1, int Z0, int Z1) Square(Vector4 lamp)
    {
        var r = lamp.W * Reach;
        return (Pixel(lamp.X - r), Pixel(lamp.X + r), Pixel(lamp.Z - r), Pixel(lamp.Z + r));

        static int Pixel(float at) => Math.Clamp((int)((at + Half) / Step), 0, Size - 1);
    }

    void Add(Vector4 lamp)
    {
        var (x0, x1, z0, z1) = Square(lamp);
        var reach = lamp.W * Reach;
        for (var z = z0; z <= z1; z++)
            for (var x = x0; x <= x1; x++)
            {
                float dx = lamp.X - ((x + 0.5f) * Step - Half), dz = lamp.Z - ((z + 0.5f) * Step - Half);
                var d2 = (dx * dx + dz * dz) / (reach * reach);
                if (d2 >= 1) continue;
                var d = 1 - MathF.Sqrt(d2);
                light[z * Size + x] += d * d / (1 + 5 * d2) * new Vector4(1, lamp.Y, dx, dz);
            }
    }

    readonly record struct Half4(System.Half X, System.Half Y, System.Half Z, System.Half W);
}
