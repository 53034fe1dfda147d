namespace Reedhaven;

public static partial class SnowlandExtras
{
    /// <summary>The size of jars, pots and sacks at a wall on the street, where they reach to a person's hip.</summary>
    internal const float BesideHouses = 0.64f;

    /// <summary>Sets two or three things along a house's front, clear of doors and on level ground.</summary>
    /// <param name="F">Along the row, its height 0 that of the world.</param>
    /// <param name="avoid">Places along the front that stay free, each by avoidR.</param>
    public static void StreetDressing(World world, HouseParts P, Matrix4x4 F, Noise.Rng r, float cx, float wallZ, float w, ReadOnlySpan<float> avoid, float avoidR)
    {
        Span<(float x, float half)> placed = stackalloc (float, float)[3];
        var count = 0;
        for (var slot = w > 1.05f ? 3 : 2; slot > 0; slot--)
        {
            var kind = (int)(6 * r.Next()) % 6;
            var scale = kind switch
            {
                0 or 1 => 1.6f + 0.5f * r.Next(),
                3 => 1.4f + 0.35f * r.Next(),
                _ => 1,
            };
            var half = kind switch { 0 or 1 => 0.067f * scale, 2 => 0.124f, 3 => 0.074f * scale, 4 => 0.115f, _ => 0.067f } * BesideHouses;
            var deep = kind == 2 ? 0.164f * BesideHouses : half;
            if (2 * half + 0.032f > w) continue;

            var z = wallZ + deep + 0.018f;
            float left = cx - w / 2 + half + 0.015f, right = cx + w / 2 - half - 0.015f;
            for (var attempt = 0; attempt < 6; attempt++)
            {
                var x = left + Maths.Clamp01(r.Next()) * (right - left);
                if (!Clear(x, half, avoid, placed[..count]) || LevelGround(world, F, x, z, half, deep) is not { } y) continue;
                placed[count++] = (x, half);
                Set(kind, new Vector3(x, y, z), scale, r);
                break;
            }
        }

        bool Clear(float x, float half, ReadOnlySpan<float> avoid, ReadOnlySpan<(float x, float half)> placed)
        {
            foreach (var a in avoid)
                if (MathF.Abs(x - a) < half + avoidR) return false;
            foreach (var other in placed)
                if (MathF.Abs(x - other.x) < half + other.half + 0.021f) return false;
            return true;
        }

        void Set(int kind, Vector3 at, float scale, Noise.Rng r)
        {
            var T = F * Geo.Mat(at.X, at.Y, at.Z, BesideHouses, BesideHouses, BesideHouses);
            switch (kind)
            {
                case 0 or 1: PottedFlowers(P, T, default, r, scale); break;
                case 2: FirewoodStack(P, T, default, 0, r, 0.3f); break;
                case 3: ClayJar(P, T, default, r, scale); break;
                case 4: SackPile(P, T, default, r); break;
                default: WaterBucket(P, T, default); break;
            }
        }
    }

    /// <summary>The height of the ground below something on a street's frame, if it is even land.</summary>
    internal static float? LevelGround(World world, in Matrix4x4 F, float x, float z, float halfWide, float halfDeep)
    {
        float low = float.PositiveInfinity, high = float.NegativeInfinity;
        for (var i = -1; i <= 1; i++)
            for (var k = -1; k <= 1; k++)
            {
                var p = F.Point(new Vector3(x + halfWide * i, 0, z + halfDeep * k));
                var (a, b) = (Grid.Cell(p.X), Grid.Cell(p.Z));
                if (!world.Inside(a, b) || world.G(a, b) != Ground.Land) return null;
                var h = world.HeightAt(p.X, p.Z);
                (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
            }
        return high - low > 0.014f ? null : (low + high) / 2;
    }
}
