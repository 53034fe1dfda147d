namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Red posts on a plinth, a carved fringe under the eaves, and benches to lean on wherever no path comes in.</summary>
    public static void LabPavilion(HouseParts P, LabHouseSpec h)
    {
        var r = LabSheet(h).Slot("pavilion");
        var red = Geo.Vary(RedShutter, r.N(), 0.05f);

        // Plinth
        var raised = h.elev > 0.01f;
        var floor = raised ? P.timber : P.stone;
        var colour = raised ? Geo.Vary(Plank, r.N(), 0.06f) : Geo.Vary(Stone, r.N(), 0.12f);
        if (h.Polygon) Prism(floor, h.poly, h.Circum + 0.03f, 0, LabPlinth, colour);
        else floor.Box(Geo.Mat(0, LabPlinth / 2, 0, h.Lf + 0.06f, LabPlinth, h.Wf + 0.06f), colour);

        foreach (var (x, z) in PostsAround(h, 0.6f, 0.03f, 0))
            Post(P, Matrix4x4.Identity, new Vector3(x, LabPlinth, z), h.H - LabPlinth, 0.022f, red, h.elev < 0.01f, r);

        for (var side = 0; side < h.Faces; side++)
        {
            var S = SideFrame(h, side);
            float len = h.Len(side) - 0.06f, z = h.HalfDepth(side) - 0.03f;
            Fringe(P, S, len, h.H, z);
            foreach (var (a, b) in BenchesOf(h, side, len))
            {
                if (P.kit[KitPart.Meirenkao] is { } bench)
                    P.kit.Put(KitPart.Meirenkao, S, new Vector3((a + b) / 2, LabPlinth, z - 0.005f), 180, new Vector3((b - a) / bench.Bounds.Size.X, 0.13f, 0.13f));
                else Rail(P, S, a, b, LabPlinth, z, 0, 0.12f);
            }
        }
        Recolour(P.timber, RedShutter, h.woodTint);
    }

    /// <summary>
    /// Where posts stand around a plan: a round one has eight at most, evenly spaced; a rectangle has them in pairs along
    /// front and back, then along its ends.
    /// </summary>
    /// <param name="apart">About how far they stand apart.</param>
    /// <param name="inside">How far they stand inside the edge.</param>
    /// <param name="least">Fewest bays of an end.</param>
    static List<(float x, float z)> PostsAround(LabHouseSpec h, float apart, float inside, int least)
    {
        var posts = new List<(float, float)>();
        if (h.Polygon)
        {
            var count = Math.Min(h.poly, 8);
            for (var k = 0; k < count; k++)
            {
                var p = PolyCorner(k, count, h.Circum - inside, 0);
                posts.Add((p.X, p.Z));
            }
            return posts;
        }
        float hx = h.Lf / 2 - inside, hz = h.Wf / 2 - inside;
        int nx = Math.Max(1, Maths.Round(h.Lf / apart)), nz = Math.Max(least, Maths.Round(h.Wf / apart));
        for (var i = 0; i <= nx; i++)
        {
            var x = 2 * hx * i / nx - hx;
            posts.AddRange([(x, -hz), (x, hz)]);
        }
        for (var i = 1; i < nz; i++)
        {
            var z = 2 * hz * i / nz - hz;
            posts.AddRange([(-hx, z), (hx, z)]);
        }
        return posts;
    }

    /// <summary>Beam, rail and slats under the eave of one side.</summary>
    static void Fringe(HouseParts P, in Matrix4x4 S, float len, float H, float z)
    {
        P.timber.Box(S * Geo.Mat(0, H - 0.025f, z, len, 0.04f, 0.035f), Lintel);
        P.timber.Box(S * Geo.Mat(0, H - 0.06f, z, len - 0.02f, 0.012f, 0.01f), Lintel);
        var count = Maths.Round(len / 0.045f);
        if (count < 3) count = 2;
        for (var i = 0; i <= count; i++)
            P.timber.Box(S * Geo.Mat(0.01f - len / 2 + (len - 0.02f) * i / count, H - 0.085f, z, 0.006f, 0.05f, 0.008f), Lintel);
    }

    /// <summary>The stretches of a side that its ways in leave for benches.</summary>
    static List<(float a, float b)> BenchesOf(LabHouseSpec h, int side, float len)
    {
        List<(float a, float b)> benches = [(0.04f - len / 2, len / 2 - 0.04f)];
        foreach (var (s, x, w) in h.doors)
        {
            if (s != side) continue;
            var gap = MathF.Max(w / 2 + 0.04f, 0.16f);
            for (var i = benches.Count - 1; i >= 0; i--)
            {
                var (a, b) = benches[i];
                if (x + gap <= a || x - gap >= b) continue;
                benches.RemoveAt(i);
                if (x + gap < b) benches.Insert(i, (x + gap, b));
                if (x - gap > a) benches.Insert(i, (a, x - gap));
            }
        }
        benches.RemoveAll(static bench => bench.b - bench.a < 0.12f);
        return benches;
    }
}
