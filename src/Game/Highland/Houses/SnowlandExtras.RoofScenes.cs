/*
 * Furnishes a flat roof from a fixed list of spots, given as fractions of the free rectangle.
 * Burner, firewood, hay, buckets and flag poles are built only if their ground rectangle lies
 * inside the free area and clear of those booked before, so the order of the tests is an order of
 * priority. The list of booked rectangles and its counter are the state these tests share. The rug
 * comes last and depends on the poles having found room.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// What stands on the roofs of low houses
public static partial class SnowlandExtras
{
    /// <summary>Things of daily life on a flat roof, as far as there is room for them.</summary>
    /// <param name="x0">The free rectangle, at height y.</param>
    /// <param name="level">2 for a large roof, 3 with a rug.</param>
    public static void RoofScene(HouseParts P, Matrix4x4 F, float x0, float x1, float z0, float z1, float y, Noise.Rng r, int level)
    {
        // Rectangles that are taken: from, to
        Span<(Vector2, Vector2)> used = stackalloc (Vector2, Vector2)[7];
        // Counts the filled entries of used. Its seven places are just enough for burner,
        // firewood, hay, two buckets and two poles; another tested piece needs a longer span.
        var count = 0;

        var burner = At(0.28f, 0.32f);
        if (Fits(used, burner, 0.118f, 0.118f)) SangBurner(P, F, burner);
        var wood = At(0.68f, 0.61f);
        if (Fits(used, wood, 0.135f, 0.169f)) FirewoodStack(P, F, wood, 0, r, 0.3f);
        if (level > 1)
        {
            var hay = At(0.79f, 0.22f);
            if (Fits(used, hay, 0.083f, 0.083f)) Haystack(P, F, hay, 0.45f);
            foreach (var u in (ReadOnlySpan<float>)[0.26f, 0.5f])
            {
                var pail = At(u, 0.83f);
                if (Fits(used, pail, 0.071f, 0.071f)) WaterBucket(P, F, pail);
            }
        }

        // Flags between two poles across the roof
        Vector3 a = At(0.04f, 0.9f), b = At(0.96f, 0.08f);
        // Both poles must fit or neither is built, and this return skips the rug too. At 0.04 of
        // the width with a half-size of 0.033, a pole needs a rectangle at least 0.825 wide.
        if (!Fits(used, a, 0.033f, 0.033f) || !Fits(used, b, 0.033f, 0.033f)) return;
        foreach (var pole in (ReadOnlySpan<Vector3>)[a, b])
        {
            P.timber.Add(Geo.Cyl10, F * Geo.Mat(pole.X, pole.Y + 0.22f, pole.Z, 0.014f, 0.44f, 0.014f), TimberDark);
            P.roof.Add(GyaltsenMesh, F * Geo.Mat(pole.X, pole.Y + 0.42f, pole.Z, 0.026f, 0.1f, 0.026f), GoldTrim);
        }
        var up = new Vector3(0, 0.38f, 0);
        AddSmoothPrayerFlags(P.paint, F, a + up, b + up, 0.07f, 0.55f);
        if (level < 3) return;
        var middle = At(0.5f, 0.5f) + new Vector3(0, 0.22f, 0);
        RugOnRail(P, F, middle, 20, 0.3f, r);
        P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(middle.X, middle.Y, middle.Z, 0.01f, 0.34f, 0.01f, 20 * Maths.Radians, 0, MathF.PI / 2), TimberDark);

        Vector3 At(float u, float v) => new(x0 + (x1 - x0) * u, y, z0 + (z1 - z0) * v);

        // Books the rectangle only on success, so a refused piece blocks nothing. The span is
        // passed in because a local function cannot capture it.
        bool Fits(Span<(Vector2 from, Vector2 to)> used, Vector3 p, float hx, float hz)
        {
            Vector2 from = new(p.X - hx, p.Z - hz), to = new(p.X + hx, p.Z + hz);
            if (from.X < x0 || from.Y < z0 || to.X > x1 || to.Y > z1) return false;
            // On a roof of 0.6 by 0.8 the centres of burner and firewood lie 0.24 and 0.232 apart,
            // less than their summed half-sizes 0.253 and 0.287, so the firewood is left out.
            // Edges may touch.
            foreach (var other in used[..count])
                if (from.X < other.to.X && other.from.X < to.X && from.Y < other.to.Y && other.from.Y < to.Y) return false;
            used[count++] = (from, to);
            return true;
        }
    }

    /// <summary>A small white oven in which juniper smokes.</summary>
    public static void SangBurner(HouseParts P, Matrix4x4 F, Vector3 p)
    {
        F *= Matrix4x4.Translate(p);
        AddBatteredBox(P.plaster, F, new(0, 0.12f, 0), new(0.15f, 0.24f, 0.15f), 0.18f, WhiteWall);
        P.plaster.Box(F, 0, 0.255f, 0, 0.17f, 0.03f, 0.17f, Bianma);
        P.stone.Box(F, 0, 0.1f, 0.068f, 0.065f, 0.075f, 0.014f, TrimBlack);
        // Without a builder for leaves the sprigs are skipped, but the vent below is still set.
        // The five sprigs fan out from -22 to 22 degrees.
        if (P.leaves is { } leaves)
            for (var i = -2; i <= 2; i++) leaves.Box(F * Geo.Mat(0.02f * i, 0.3f, 0, 0.016f, 0.1f, 0.016f, 0, 0, 11 * i * Maths.Radians), juniper);
        P.SangVent(F.Point(new Vector3(0.022f, 0.3f, 0)));
        P.roof.Add(TreasureVaseMesh, F * Geo.Mat(0, 0.27f, 0, 0.026f, 0.06f, 0.026f), GoldTrim);
    }

    static readonly Color juniper = Geo.Hex("#3f6b3c");
}
