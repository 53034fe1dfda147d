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
        P.stone.Box(T * Geo.Mat(0, 0.0315f, 0, BedLong - 2 * kerb, 0.063f, BedDeep - 2 * kerb), new Color(0.2f, 0.15f, 0.11f, 1));
    }
}
