namespace Reedhaven;

public static partial class Houses
{
    /// <summary>What holds the earth of a flower bed: dressed kerbs, stones from the field, or split bamboo.</summary>
    public enum Edging { Kerbs, Fieldstones, Bamboo }

    /// <summary>The edging and soil of the flower beds along the streets, never two alike side by side.</summary>
    static void BedStones(World w, IslandTerrain t, DetailPlan plan)
    {
        foreach (var (at, k, dx, dz) in Beds(w))
            plan.Add(FlowerBed, Facing(t, at, dx, dz), Noise.Hash(Grid.OldK(k), 3, 409), (Edging)Maths.Mod(Grid.Seed(k % Grid.N) + Grid.Seed(k / Grid.N), 3));
    }

    /// <summary>One bed, its long side to the path.</summary>
    public static void FlowerBed(HouseParts P, Matrix4x4 T, Rand r, Edging edging)
    {
        const float kerb = 0.035f;
        if (edging == Edging.Kerbs) Kerbs(P.stone, T, kerb, r);
        else
            for (var side = -1; side <= 1; side += 2)
            {
                float x = side * (BedLong - kerb) / 2, z = side * (BedDeep - kerb) / 2;
                Edge(new Vector3(-x, 0, z), new Vector3(x, 0, z));
                Edge(new Vector3(x, 0, z), new Vector3(x, 0, -z));
            }
        // On a slope it stands on a low wall.
        P.stone.Box(T * Geo.Mat(0, -0.2f, 0, BedLong - 0.02f, 0.4f, BedDeep - 0.02f), 0.9f * Stone);
        // Stone has the grain of earth; paint would make planks of it
        Soil(P.stone, T, BedLong / 2 - kerb, BedDeep / 2 - kerb, r);

        void Edge(Vector3 from, Vector3 to)
        {
            if (edging == Edging.Bamboo) BambooEdge(P.timber, T, from, to, r);
            else Fieldstones(P.stone, T, from, to, r);
        }
    }

    static void Kerbs(GeoBuilder stone, in Matrix4x4 T, float kerb, Rand r)
    {
        const float high = 0.075f;
        for (var side = -1; side <= 1; side += 2)
        {
            stone.Box(T * Geo.Mat(0, high / 2, side * (BedDeep - kerb) / 2, BedLong, high, kerb), Geo.Vary(Stone, r.N(), 0.08f));
            stone.Box(T * Geo.Mat(side * (BedLong - kerb) / 2, high / 2, 0, kerb, high, BedDeep - 2 * kerb), Geo.Vary(Stone, r.N(), 0.08f));
        }
    }

    /// <summary>Stones as the plough turns them up, sunk into the earth one beside the other.</summary>
    static void Fieldstones(GeoBuilder stone, in Matrix4x4 T, Vector3 from, Vector3 to, Rand r)
    {
        var way = to - from;
        var count = Maths.Round(way.Length() / 0.085f);
        for (var n = 0; n < count; n++)
        {
            var at = from + way * ((n + 0.5f) / count);
            var high = 0.065f + 0.03f * r.N();
            var turn = MathF.Atan2(-way.Z, way.X) + 0.35f * (r.N() - 0.5f);
            var long_ = way.Length() / count * (0.86f + 0.14f * r.N());
            stone.Add(Fieldstone, T * Geo.Mat(at.X, -0.01f, at.Z, long_, high, 0.05f + 0.015f * r.N(), turn), Geo.Vary(Stone, r.N(), 0.2f));
        }
    }

    /// <summary>Stakes, and two split canes bound along them.</summary>
    static void BambooEdge(GeoBuilder timber, in Matrix4x4 T, Vector3 from, Vector3 to, Rand r)
    {
        var way = to - from;
        var count = Maths.Round(way.Length() / 0.1f);
        for (var n = 0; n < count; n++)
        {
            var foot = from + way * ((n + 0.5f) / count);
            var head = foot + new Vector3(0.008f * (r.N() - 0.5f), 0.095f + 0.015f * r.N(), 0.008f * (r.N() - 0.5f));
            timber.Add(Geo.CylClosed, T * Geo.Along(foot, head, 0.013f, 0.013f), Geo.Vary(Bamboo, r.N(), 0.15f));
        }
        for (var n = 0; n < 2; n++)
        {
            var up = new Vector3(0, 0.035f + 0.035f * n, 0);
            timber.Add(Cane, T * Geo.Along(from + up, to + up, 0.007f, 0.011f), Geo.Vary(Bamboo, r.N(), 0.15f));
        }
    }

    /// <summary>Raked earth that lies higher in the middle and stays dark and damp along the kerb.</summary>
    static void Soil(GeoBuilder W, in Matrix4x4 T, float halfLong, float halfDeep, Rand r)
    {
        const int Across = 9, Deep = 7;
        var first = W.Count;
        for (var j = 0; j < Deep; j++)
            for (var i = 0; i < Across; i++)
            {
                float x = 2f * i / (Across - 1) - 1, z = 2f * j / (Deep - 1) - 1;
                var middle = (1 - x * x * x * x) * (1 - z * z * z * z);
                var furrow = j % 2 == 0 ? -1 : 1;
                var y = 0.050f + 0.010f * middle + 0.004f * furrow * middle + 0.003f * r.N();
                var normal = Maths.Normalise(new Vector3(0.25f * x * x * x + 0.3f * (r.N() - 0.5f), 1, 0.25f * z * z * z + 0.3f * (r.N() - 0.5f)));
                var colour = new Color(0.2f, 0.15f, 0.11f, 1) * (0.40f + 0.35f * middle + 0.22f * furrow * middle + 0.35f * r.N());
                W.Corner(T.Point(new Vector3(x * halfLong, y, z * halfDeep)), T.Vector(normal), colour.WithAlpha(1), default);
            }
        for (var j = 0; j + 1 < Deep; j++)
            for (var i = 0; i + 1 < Across; i++)
            {
                int a = first + i + Across * j, b = a + Across;
                W.Triangle(a, b, a + 1);
                W.Triangle(a + 1, b, b + 1);
            }
    }
}
