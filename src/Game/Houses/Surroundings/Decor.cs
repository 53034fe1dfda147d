/*
 * Sets small goods on the ground before a house front and, at times, a rack of washing across it.
 * Decor settles a number of tries, gives each a place along the front, and passes the accepted
 * ones to a helper chosen by the value of kind. The helpers add their shapes to the builders in P,
 * within the frame T. Values come from r in sequence, so a call added or removed changes what
 * follows.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Pots, jars, baskets and benches before a front that sells nothing.</summary>
    public static void Decor(HouseParts P, Matrix4x4 T, float Lf, float fz, Unit u, Rand r)
    {
        // With no look and r.N() at 0.5 this is 1.6, cut to 1. It counts tries, not goods: a try
        // that lands badly is dropped, not repeated.
        var count = (int)(r.N() * (u.look is { } look ? 3.5f * look.decor + 1 : 3.2f));
        if (count < 1) return;
        // Infinity lets a shop pass the door test below, since no x lies within 0.24 of it.
        var door = float.PositiveInfinity;
        if (!u.shop)
        {
            var bays = Math.Max(1, Maths.Round(Lf / BayWidth));
            // The integer division picks the middle bay: 3 bays give Lf / 3 * 1.5 - Lf / 2 = 0,
            // while 4 give Lf / 8, the bay just past the middle.
            door = Lf / bays * (bays / 2 + 0.5f) - Lf / 2;
        }

        Span<float> taken = stackalloc float[count];
        var used = 0;
        for (var i = 0; i < count; i++)
        {
            var x = (Lf - 0.12f) * (r.N() - 0.5f);
            if (MathF.Abs(x - door) < 0.24f || Near(taken[..used], x, 0.13f)) continue;
            taken[used++] = x;
            var z = fz + 0.06f + 0.03f * r.N();
            var kind = r.N();
            // Without a planter in the kit, its share below 0.22 falls through to the water jar.
            if (kind < 0.22f && P.kit[KitPart.Planter] is not null)
            {
                P.kit.Put(KitPart.Planter, T, new Vector3(x, 0, z), 90 * r.N(), new Vector3(0.1f));
                Potted(P, T, new Vector3(x, 0.12f, z), 0.06f, 0.06f, 30, 0.05f, r);
            }
            else if (kind < 0.42f) WaterJar(P, T, x, z);
            else if (kind < 0.58f) StackedBaskets(P, T, x, z, r);
            else if (kind < 0.74f) Seat(P, T, x, z, r.N() < 0.5f ? 0.22f : 0.06f);
            else if (kind < 0.86f)
            {
                P.stone.Box(T * Geo.Mat(x, 0.04f, z, 0.06f, 0.08f, 0.06f), Stone);
                P.paint.Add(Geo.Cyl16, T * Geo.Mat(x, 0.095f, z, 0.03f, 0.03f, 0.03f), JarRim);
                var plant = r.Fork();
                // Trees.Shrub gets no matrix, so the crown must go through T first.
                var crown = T.Point(new Vector3(x, 0.14f, z));
                Trees.Shrub(P.leaves, crown, 0.045f, 0.035f, 20, Trees.ShellPalettes[0], plant, crown.Y - 0.03f);
            }
            else if (Lf > 0.6f && !u.shop)
            {
                // The rack spans the whole front, so it ends the loop. What was set down before it
                // stays.
                DryingRack(P, T, Lf / 2 - 0.08f, fz + 0.22f, r);
                return;
            }
        }
    }

    static bool Near(ReadOnlySpan<float> taken, float x, float distance)
    {
        foreach (var other in taken)
            if (MathF.Abs(other - x) < distance) return true;
        return false;
    }

    static void WaterJar(HouseParts P, in Matrix4x4 T, float x, float z)
    {
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(x, 0.045f, z, 0.05f, 0.09f, 0.05f), Jar);
        P.paint.Add(Geo.Cyl16, T * Geo.Mat(x, 0.092f, z, 0.056f, 0.012f, 0.056f), JarRim);
        // Closes the mouth of the jar. Its corners lie 0.07 * √2 / 2 ≈ 0.0495 from the axis,
        // within the rim's 0.056.
        P.paint.Box(T * Geo.Mat(x, 0.087f, z, 0.07f, 0.004f, 0.07f, 58.3f * Maths.Radians), Geo.Hex("#2c3a36"));
    }

    static void StackedBaskets(HouseParts P, in Matrix4x4 T, float x, float z, Rand r)
    {
        var count = (int)(2 * r.N()) + 2;
        for (var j = 0; j < count; j++)
        {
            var slip = (r.N() - 0.5f) * 0.01f;
            var radius = 0.04f - 0.003f * j;
            P.paint.Add(Geo.Cyl16, T * Geo.Mat(x + slip, 0.018f + 0.03f * j, z, radius, 0.028f, radius), Geo.Vary(Basket, r.N(), 0.1f));
        }
        // For 3 baskets the lid lies at 0.08 with radius 0.031, inside the top basket, which has
        // radius 0.034 and ends at 0.092.
        Lid(P, T, new Vector3(x, 0.02f + 0.03f * (count - 1), z), 0.04f - 0.003f * count, 0.002f, JarRim);
    }

    /// <summary>A flat or heaped round top, for vessels that would else be open to see through.</summary>
    static void Lid(HouseParts P, in Matrix4x4 T, Vector3 at, float radius, float height, Color c) =>
        P.paint.Add(RoundTop, T * Geo.Mat(at.X, at.Y, at.Z, radius, height, radius), c);

    static void Seat(HouseParts P, in Matrix4x4 T, float x, float z, float length)
    {
        P.timber.Box(T * Geo.Mat(x, 0.055f, z, length, 0.012f, 0.05f), PlankLight);
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(T * Geo.Mat(x + side * (length / 2 - 0.012f), 0.026f, z, 0.012f, 0.05f, 0.04f), Lintel);
    }

    /// <summary>Washing on a pole between two pairs of crossed canes.</summary>
    static void DryingRack(HouseParts P, in Matrix4x4 T, float end, float z, Rand r)
    {
        for (var side = -1; side <= 1; side += 2)
            for (var lean = 1; lean >= -1; lean -= 2)
                P.paint.Box(T * Geo.Mat(side * end, 0.17f, z, 0.01f, 0.38f, 0.01f, 0, lean * 12 * Maths.Radians), Bamboo);
        P.paint.Add(Geo.Cyl, T * Geo.Mat(0, 0.34f, z, 0.008f, 2 * end + 0.06f, 0.008f, 0, 0, MathF.PI / 2), Bamboo);
        var cloths = (int)(3 * r.N()) + 2;
        for (var j = 0; j < cloths; j++)
        {
            var tall = 0.08f + 0.08f * r.N();
            var wide = 0.06f + 0.06f * r.N();
            // Hung from 0.34 downwards, at the middles of equal parts: 2 cloths and end = 0.56
            // give x = -0.25 and 0.25.
            P.paint.Box(T * Geo.Mat((end - 0.06f) * (2 * (j + 0.5f) / cloths - 1), 0.34f - tall / 2, z, wide, tall, 0.004f), Of(r, Cloth));
        }
    }

    /// <summary>A small green crown about a point of the front, its stem reaching below.</summary>
    static void Potted(HouseParts P, in Matrix4x4 T, Vector3 centre, float across, float up, int leaves, float stem, Rand r)
    {
        var plant = r.Fork();
        var palette = Trees.ShellPalettes[(int)(3 * r.N()) % 3];
        var at = T.Point(centre);
        Trees.Shrub(P.leaves, at, across, up, leaves, palette, plant, at.Y - stem);
    }
}
