/*
 * Builds grain bins under straw caps, and haystacks. Granary and Haystacks lay out their pieces on
 * the ground, then call Thatch with a radius, a height and a profile, BinCap or Stack, that sets
 * the outline. Thatch makes the cone tier by tier and adds blades that stick out of the hems. It
 * takes 1 + tiers values from r, so a change in tiers shifts what its caller draws afterwards.
 */
namespace Reedhaven;

public static partial class Houses
{
    static Mesh? straw;

    /// <summary>A blade of straw along x, seen from above.</summary>
    static Mesh StrawBlade => straw ??= Geo.BoxWithout("Straw", n => n.Y < 0.5f);

    /// <summary>A rough cone of straw in overlapping tiers. The profile gives its width from the foot (0) to the top (1).</summary>
    static void Thatch(GeoBuilder g, in Matrix4x4 T, float R, float h, int tiers, Func<float, float> profile, Color c, Rand r)
    {
        const int around = 20;
        var shift = 10 * r.N();
        // The extra point repeats the first and closes the ring; q % around in the noise below
        // gives both the same drop.
        Span<Vector3> hem = stackalloc Vector3[around + 1];
        for (var tier = 0; tier < tiers; tier++)
        {
            float low = (float)tier / tiers, high = (tier + 1f) / tiers;
            for (var q = 0; q <= around; q++)
            {
                var p = At(q, low, tier);
                // The hem is 8% wider than the profile and hangs lower, so it covers the joint
                // with the tier below, whose outline differs a little.
                hem[q] = new Vector3(1.08f * p.X, p.Y - 0.006f - 0.012f * Noise.Hash(q % around, tier, 851), 1.08f * p.Z);
            }

            // The outside, and the underside of the hem
            var band = scratch.Clear();
            // Two rows of 21 knots, lower then upper, as Net(2, around + 1) is told. The hem is
            // entered again for the underside, since there it needs a normal that points down.
            for (var q = 0; q <= around; q++) band.Knot(hem[q], Outwards(hem[q]));
            for (var q = 0; q <= around; q++)
            {
                var p = At(q, high, tier);
                band.Knot(p, Outwards(p));
            }
            band.Net(2, around + 1);
            for (var q = 0; q <= around; q++) band.Knot(hem[q], -Vector3.UnitY);
            for (var q = 0; q <= around; q++) band.Knot(new Vector3(0.9f * hem[q].X, hem[q].Y + 0.01f, 0.9f * hem[q].Z), -Vector3.UnitY);
            band.Net(2, around + 1);
            var shade = 0.92f + 0.12f * Noise.Hash(tier, 0, 853) - 0.12f * high;
            // band is the shared scratch itself, so it must be copied out before the next tier
            // clears it.
            g.AddTris(band, T, Geo.Vary(c * shade, r.N(), 0.04f));

            // Blades that stick out
            for (var q = 0; q < around; q += 2)
            {
                var way = Maths.Normalise(new Vector3(hem[q].X, -0.25f * R, hem[q].Z));
                var length = 0.01f + 0.01f * Noise.Hash(q, tier, 855);
                g.Add(StrawBlade, T * Matrix4x4.TRS(hem[q] + way * (length / 2), Rotation.FromTo(Vector3.UnitX, way), new Vector3(length, 0.002f, 0.004f)), c * 0.72f);
            }
        }

        // The fixed upward share only approximates the slope, but it keeps the vector from being
        // zero near the axis.
        Vector3 Outwards(Vector3 p) => Maths.Normalise(new Vector3(p.X, 0.3f * R, p.Z));

        Vector3 At(int q, float up, int tier)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * q / around);
            // The noise is sampled along a circle, so it comes back to its start at q = 20 and
            // leaves no seam.
            var radius = R * profile(up) * (0.97f + 0.06f * Perlin.At(1.7f * cos + shift + tier, 1.7f * sin + shift));
            return new Vector3(radius * cos, h * up, radius * sin);
        }
    }

    /// <summary>One or two woven grain bins under caps of straw, the first with a ladder.</summary>
    static void Granary(HouseParts P, in Matrix4x4 F, Footing ground, float along, Rand r)
    {
        Shown(P, "粮囤", F * Matrix4x4.Translate(new Vector3(along, 0, 0.3f)));
        var bins = r.N() < 0.45f ? 2 : 1;
        for (var i = 0; i < bins; i++)
        {
            // Two bins stand 0.28 apart along x; with radii 0.12 and 0.094 at least 0.066 stays
            // free between them.
            var x = bins == 1 ? along : along + (i == 0 ? -0.1f : 0.18f);
            var (z, size) = i == 0 ? (0.3f, 1f) : (0.36f, 0.78f);
            float radius = 0.12f * size, height = 0.2f * size, floor = ground.At(x, z);
            var B = F * Matrix4x4.Translate(new Vector3(x, floor, z));
            P.stone.Add(Geo.Cyl16Closed, B * Geo.Mat(0, 0.01f, 0, radius + 0.02f, 0.06f, radius + 0.02f), Geo.Vary(Stone, r.N(), 0.06f));
            for (var k = 0; k < 5; k++)
            {
                // The bulge is at most 3%, so the hoops at 1.04 * radius always lie outside it.
                var wide = radius * (1 + 0.03f * MathF.Sin(1.7f * k));
                P.paint.Add(Geo.Cyl16, B * Geo.Mat(0, 0.04f + height * (k + 0.5f) / 5, 0, wide, height / 5 + 0.002f, wide), Geo.Vary(Basket, Noise.Hash(k, i, 811), 0.12f));
                if (k > 0) P.paint.Add(Geo.Cyl16, B * Geo.Mat(0, 0.04f + height * k / 5, 0, 1.04f * radius, 0.006f, 1.04f * radius), StrawDark * 0.7f);
            }
            // The cap starts about 0.01 below the top of the woven rings, which end near height +
            // 0.04.
            Thatch(P.paint, B * Matrix4x4.Translate(new Vector3(0, height + 0.03f, 0)), 1.35f * radius, 0.13f * size, 4, BinCap, ThatchColour, r);
            P.paint.Add(Geo.Cyl10Closed, B * Geo.Mat(0, height + 0.035f + radius, 0, 0.012f, 0.03f, 0.012f), StrawDark);
            P.paint.Add(Geo.Cyl10, B * Geo.Mat(0, height + 0.035f + 0.08f * size, 0, 0.42f * radius, 0.008f, 0.42f * radius), StrawDark * 0.8f);
            P.timber.Box(B * Geo.Mat(0, 0.04f + 0.35f * height, radius + 0.002f, 0.06f * size, 0.08f * size, 0.006f), Lintel);
            if (i == 0) Ladder(P, F * Matrix4x4.Translate(new Vector3(x - radius - 0.03f, floor, 0.3f)), height);
        }

        // Falls from 1 at the foot through about 0.47 at half height to 0.08 at the top.
        static float BinCap(float up) => Maths.Clamp(1 - 0.92f * MathF.Pow(up, 0.8f), 0.08f, 1);
    }

    static void Ladder(HouseParts P, in Matrix4x4 T, float height)
    {
        const float lean = 0.25f;
        var (sin, cos) = MathF.SinCos(lean);
        var length = 1.15f * height;
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(T * Geo.Mat(0.02f, 0.55f * height, 0.025f * side, 0.008f, length, 0.008f, 0, 0, -lean), Bamboo);
        for (var k = 1; k <= 4; k++)
        {
            // Measured along the rail from its middle, so rails and rungs must share the same
            // lean. For height = 0.2, k = 1 gives up = -0.069 and a rung 0.043 above the ground.
            var up = length * (k / 5f - 0.5f);
            P.timber.Box(T * Geo.Mat(0.02f + up * sin, 0.55f * height + up * cos, 0, 0.006f, 0.006f, 0.05f), Bamboo);
        }
    }

    /// <summary>Two or three stacks around their poles, with loose straw on the ground.</summary>
    static void Haystacks(HouseParts P, in Matrix4x4 F, Footing ground, float along, Rand r)
    {
        Shown(P, "草垛", F * Matrix4x4.Translate(new Vector3(along, 0, 0.3f)));
        var count = (int)(2 * r.N()) + 2;
        for (var f = 0; f < count; f++)
        {
            // Centres the row on along: before the jitter 2 stacks stand at ±0.1, and 3 at -0.2, 0
            // and 0.2.
            var x = along + 0.2f * (f - (count - 1) / 2f) + 0.04f * (r.N() - 0.5f);
            var z = 0.3f + 0.1f * (r.N() - 0.5f);
            var radius = 0.08f + 0.03f * r.N();
            var height = 0.2f + 0.08f * r.N();
            var colour = Geo.Vary(ThatchColour, r.N(), 0.1f);
            var pitch = (r.N() - 0.5f) * 6;
            var turn = r.N() * 360;
            var roll = (r.N() - 0.5f) * 6;
            // The stack's own values are drawn by now, but a wet spot skips those of Thatch and
            // the loose straw, so later stacks change.
            if (!ground.Dry(x, z)) continue;
            var M = F * Matrix4x4.TRS(new Vector3(x, ground.At(x, z), z), Rotation.Euler(pitch, turn, roll), Vector3.One);
            Thatch(P.paint, M, radius, height, 5, Stack, colour, r);
            P.timber.Add(Geo.Cyl10Closed, M * Geo.Mat(0, height + 0.03f, 0, 0.005f, 0.08f, 0.005f), Lintel);
            P.paint.Add(Geo.Cone, M * Geo.Mat(0, 0.93f * height, 0, 0.2f * radius, 0.06f, 0.2f * radius), StrawDark);
            P.paint.Add(Geo.Cyl10, M * Geo.Mat(0, 0.86f * height, 0, 0.3f * radius, 0.006f, 0.3f * radius), Rope);

            for (var k = 0; k < 10; k++)
            {
                var angle = MathF.Tau * r.N();
                var reach = radius * (1 + 0.4f * r.N());
                Vector3 a = new(0.9f * radius * MathF.Cos(angle), 0.004f, 0.9f * radius * MathF.Sin(angle));
                Vector3 b = new(reach * MathF.Cos(angle + 0.2f), 0.002f, reach * MathF.Sin(angle + 0.2f));
                var way = b - a;
                P.paint.Add(StrawBlade, M * Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitX, way), new Vector3(way.Length(), 0.002f, 0.003f)), colour * (0.9f + 0.2f * r.N()));
            }
        }

        // Widens from 0.92 to about 1.02 at 0.35 of the height, then narrows to 0.12 at the top.
        // The two branches meet at 1.025 and 1.02, so no step shows.
        static float Stack(float up) =>
            up < 0.35f ? 0.92f + 0.3f * up : Maths.Clamp(1.02f - 0.9f * MathF.Pow((up - 0.35f) / 0.65f, 1.3f), 0.12f, 1.02f);
    }
}
