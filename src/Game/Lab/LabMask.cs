/*
 * Keeps one byte per texel of ground in a texture that shaders read as _BuiltMask. Update compares
 * the history's version with the last one drawn and, when they differ, clears the pixels and lets
 * each topic call back into the Mark overloads. These rely on the texture that Update has created,
 * clip to the map's edges and only ever raise a texel, so the order of topics doesn't matter.
 */
namespace Reedhaven;

/// <summary>Tells the meadow where something was built, so that no grass grows through floors and over paths.</summary>
public sealed class LabMask(BuildLab lab)
{
    /// <summary>Texels along a side of the map, and in one unit.</summary>
    const int Side = 1536, Unit = Side / Grid.N;

    Texture? texture;
    int shown;

    /// <summary>Draws the mask again when something stands differently.</summary>
    public void Update()
    {
        if (shown == lab.history.Version) return;
        shown = lab.history.Version;
        texture ??= new Texture("BuiltMask", Side, Side, TextureFormat.R8);
        // Marks can only raise a texel, so without clearing, whatever was removed would stay
        // marked.
        texture.Pixels<byte>().Clear();
        foreach (var topic in lab.topics) topic.Mark(this);
        texture.Apply();
        ShaderGlobals.Set("_BuiltMask", texture);
    }

    /// <summary>Marks a rectangle, turned by degrees; 255 leaves nothing growing there.</summary>
    public void Mark(Vector2 c, float yaw, Vector2 half, byte value)
    {
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        // Half the size of the upright box around the turned rectangle: half (2, 1) at 90 degrees
        // reaches (1, 2).
        var reach = new Vector2(MathF.Abs(cos) * half.X + MathF.Abs(sin) * half.Y, MathF.Abs(sin) * half.X + MathF.Abs(cos) * half.Y);
        var pixels = texture!.Pixels<byte>();
        for (var y = Math.Max(0, Texel(c.Y - reach.Y)); y <= Math.Min(Side - 1, Texel(c.Y + reach.Y)); y++)
            for (var x = Math.Max(0, Texel(c.X - reach.X)); x <= Math.Min(Side - 1, Texel(c.X + reach.X)); x++)
            {
                float dx = (x + 0.5f) / Unit - 48 - c.X, dz = (y + 0.5f) / Unit - 48 - c.Y;
                // Turns the offset back into the rectangle's frame, whose long axis is (cos, -sin)
                // on the ground; callers therefore negate an angle from Atan2.
                if (MathF.Abs(dx * cos - dz * sin) > half.X || MathF.Abs(dx * sin + dz * cos) > half.Y) continue;
                ref var texel = ref pixels[y * Side + x];
                texel = Math.Max(texel, value);
            }
    }

    /// <summary>Marks a disc that ends softly.</summary>
    public void Mark(Vector2 c, float radius, byte value)
    {
        var pixels = texture!.Pixels<byte>();
        for (var y = Math.Max(0, Texel(c.Y - radius)); y <= Math.Min(Side - 1, Texel(c.Y + radius)); y++)
            for (var x = Math.Max(0, Texel(c.X - radius)); x <= Math.Min(Side - 1, Texel(c.X + radius)); x++)
            {
                var far = Vector2.Distance(c, new Vector2((x + 0.5f) / Unit - 48, (y + 0.5f) / Unit - 48)) / radius;
                ref var texel = ref pixels[y * Side + x];
                // Full value up to about 0.55 of the radius, then falling to 0 at the rim: 200
                // gives about 110 at three quarters.
                texel = Math.Max(texel, (byte)(value * Maths.Clamp01(2.2f * (1 - far))));
            }
    }

    /// <summary>Marks all within a ring of points.</summary>
    public void Mark(List<Vector2> ring, byte value)
    {
        var (low, high) = Loops.Box(ring);
        var pixels = texture!.Pixels<byte>();
        for (var y = Math.Max(0, Texel(low.Y)); y <= Math.Min(Side - 1, Texel(high.Y)); y++)
            for (var x = Math.Max(0, Texel(low.X)); x <= Math.Min(Side - 1, Texel(high.X)); x++)
                if (Houses.Inside(ring, new Vector2((x + 0.5f) / Unit - 48, (y + 0.5f) / Unit - 48)))
                    pixels[y * Side + x] = Math.Max(pixels[y * Side + x], value);
    }

    static int Texel(float x) => Maths.Floor((x + 48) * Unit);

    public void Close()
    {
        if (texture is null) return;
        // The shader global must let go of the texture before it is destroyed.
        ShaderGlobals.Set("_BuiltMask", Texture.Black);
        texture.Destroy();
        texture = null;
    }
}
