namespace Reedhaven.Workshop;

/// <summary>
/// Stones that fill a plane without order, read as <c>_Cobbles</c>: how far inside its stone a point lies, and the stone's own
/// number. It repeats without a seam after 32 stones.
/// </summary>
static class CobbleTexture
{
    const int Size = 1024, Stones = 32;

    [Piece("Textures/Cobbles", Keep = true)]
    static Texture Make()
    {
        var whole = new float[Size * Size * 4];
        Parallel.For(0, Size, y =>
        {
            for (var x = 0; x < Size; x++)
            {
                float u = (x + 0.5f) * Stones / Size, v = (y + 0.5f) * Stones / Size;
                float first = 8, second = 8, own = 0;
                for (var j = (int)v - 1; j <= (int)v + 1; j++)
                    for (var i = (int)u - 1; i <= (int)u + 1; i++)
                    {
                        var (a, b) = Middle((i + Stones) % Stones, (j + Stones) % Stones);
                        var d = Vector2.DistanceSquared(new Vector2(u, v), new Vector2(i + 0.5f + 0.64f * (a - 0.5f), j + 0.5f + 0.64f * (b - 0.5f)));
                        if (d < first) (first, second, own) = (d, first, a);
                        else if (d < second) second = d;
                    }
                var at = (y * Size + x) * 4;
                (whole[at], whole[at + 1]) = (MathF.Sqrt(second) - MathF.Sqrt(first), own);
            }
        });
        return PaintTexture.Develop("Cobbles", Size, whole);

        static (float, float) Middle(int i, int j)
        {
            var h = (uint)(i * 73856093 ^ j * 19349663 ^ 83492791);
            h = (h ^ h >> 15) * 0x2c1b3c6d;
            h = (h ^ h >> 12) * 0x297a2d39;
            return ((h >> 16) / 65536f, (h & 0xffff) / 65536f);
        }
    }
}
