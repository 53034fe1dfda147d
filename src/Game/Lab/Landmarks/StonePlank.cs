/*
 * Builds a zigzag bridge of three slabs over four piers. The points in piers are the bends at slab
 * height: each gets a footing down to WaterBed, and each neighbouring pair gives SpanFrame a span.
 * Slab and railings are then set in that span's own frame, with z along it and 0 at its middle, so
 * moving a pier reshapes both spans beside it.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Three slabs with low railings that zigzag over the water.</summary>
    public static void ExtraStonePlank(HouseParts P, Matrix4x4 T, Rand r)
    {
        ReadOnlySpan<Vector3> piers = [new(-0.28f, 0.24f, -1.28f), new(0.24f, 0.24f, -0.42f), new(-0.24f, 0.24f, 0.42f), new(0.28f, 0.24f, 1.28f)];
        foreach (var p in piers)
        {
            P.stone.Box(T, p.X, (0.08f + WaterBed) / 2, p.Z, 0.66f, 0.08f - WaterBed, 0.26f, Geo.Vary(Stone * 0.88f, r.N(), 0.04f));
            P.stone.Box(T, p.X, 0.13f, p.Z, 0.56f, 0.16f, 0.18f, Geo.Vary(Stone * 0.92f, r.N(), 0.04f));
        }
        for (var i = 0; i < 3; i++)
        {
            var (F, length) = SpanFrame(T, piers[i], piers[i + 1]);
            // Slabs overlap in the bends, so every other one lies a little higher
            P.stone.Box(F, 0, 0.005f * (i % 2), 0, 0.52f, 0.075f, length + 0.1f, Geo.Vary(Stone, r.N(), 0.04f));
            for (var side = -1; side <= 1; side += 2)
            {
                var x = 0.2392f * side;
                P.stone.Box(F, x, 0.055f, 0, 0.055f, 0.04f, length + 0.06f, Geo.Vary(Stone * 0.9f, r.N(), 0.04f));
                P.stone.Box(F, x, 0.24f, 0, 0.048f, 0.04f, length, Stone);
                P.stone.Box(F, x, 0.145f, 0, 0.032f, 0.11f, 0.92f * length, Geo.Vary(Stone * 0.94f, r.N(), 0.04f));
                for (var end = -1; end <= 1; end += 2)
                {
                    // Posts stand at 0.48 of the length, 0.02 short of the pier's middle, so those
                    // of two spans do not fall on one spot.
                    P.stone.Box(F, x, 0.17f, 0.48f * length * end, 0.072f, 0.24f, 0.072f, Stone);
                    P.stone.Add(LotusNewel, F * Geo.Frame(x, 0.28f, 0.48f * length * end, 0), Stone);
                }
            }
        }
    }
}
