namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Kerbs and soil of the flower beds along the streets.</summary>
    static void BedStones(World w, IslandTerrain t, DetailPlan plan)
    {
        foreach (var (at, k, dx, dz) in Beds(w)) plan.Add(FlowerBed, Facing(t, at, dx, dz), Noise.Hash(Grid.OldK(k), 3, 409));
    }

    /// <summary>One bed, its long side to the path.</summary>
    public static void FlowerBed(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float kerb = 0.035f, high = 0.075f;
        for (var side = -1; side <= 1; side += 2)
        {
            P.stone.Box(T * Geo.Mat(0, high / 2, side * (BedDeep - kerb) / 2, BedLong, high, kerb), Geo.Vary(Stone, r.N(), 0.08f));
            P.stone.Box(T * Geo.Mat(side * (BedLong - kerb) / 2, high / 2, 0, kerb, high, BedDeep - 2 * kerb), Geo.Vary(Stone, r.N(), 0.08f));
        }
        // Stone has the grain of earth; paint would make planks of it
        Soil(P.stone, T, BedLong / 2 - kerb, BedDeep / 2 - kerb, r);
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
