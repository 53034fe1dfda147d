namespace Reedhaven;

/// <summary>
/// Bridges stand where painted paths cross water. <see cref="PlanAll"/> finds them, <see cref="Lanes"/> pave the ways that
/// lead there, and <see cref="BuildOne"/> builds one: a stone arch, a covered bridge, a flat one, or a jetty that ends in the water.
/// </summary>
/// <remarks>
/// The builders share their letters with those of the houses. F is the frame of the bridge: +x along the span, which reaches
/// from 0 to S, y the height in the world, z across it. A stream r is handed on by value, so that no builder disturbs another.
/// </remarks>
public static partial class Bridges
{
    public static void BuildOne(World w, IslandTerrain t, HouseParts P, Plan b)
    {
        var (a, c) = Seeds(w, b);
        var r = new Noise.Rng(Noise.Hash(a, c, 57) + 0.0001f);
        var look = Palette.Draw(new Noise.Rng(Noise.Hash(a, c, 59) + 0.0001f));
        P.placed.Add(new Houses.Placed
        {
            key = Key,
            slot = b.slot,
            type = b.covered ? Houses.PlacedType.CoveredBridge : Houses.PlacedType.ArchBridge,
            kind = KindName(b),
            frame = b.F * Matrix4x4.Translate(new Vector3(b.S / 2f, 0, 0)),
            size = new Vector3(b.S + 0.5f, b.covered ? 1.1f : b.Stepped ? 0.9f : 0.4f, 2 * b.hw + 0.1f),
            cells = [.. b.Cells()],
        });

        if (b.highland) TibetanBridges.BuildOne(P, b, r);
        else if (b.flat) FlatBridge(P, look, b, r);
        else if (b.jetty) Jetty(P, b, r);
        else if (b.covered && b.variant != Variant.Stone) TimberBridge(P, look, b, r, b.variant == Variant.Bench);
        else if (b.covered) new CoveredBridge(P, look, b, r).Build();
        else new StoneArch(t, P, look, b, r).Build();
    }

    /// <summary>What the player calls a bridge.</summary>
    public static string KindName(Plan b) =>
        b.highland ? TibetanBridges.KindName(b) : b.covered ? Called.CoveredBridge : b.flat ? Called.FlatBridge : b.jetty ? Called.Jetty : Called.StoneArch;

    /// <summary>Everything that a bridge is built from, in one number: its plan, its seeds and the ground at its ends.</summary>
    public static long Print(World w, IslandTerrain t, Plan b)
    {
        var hash = new HashCode();
        hash.Add(b.F);
        hash.Add((b.S, b.rows, b.hw, KindName(b), b.variant, b.slot));
        hash.Add(Seeds(w, b));
        hash.Add((b.fromEnd, b.openStart, b.openEnd));
        foreach (var (place, beside) in b.joined) hash.Add((place, beside));
        if (b.Stepped)
            for (var x = 0f; x <= b.FootReach; x += 0.125f)
                for (var z = -b.FootWidth; z <= b.FootWidth; z += 0.125f)
                    foreach (var end in (ReadOnlySpan<float>)[-x, b.S + x])
                    {
                        var p = b.F.Point(new Vector3(end, 0, z));
                        hash.Add(Maths.Round(1000 * t.HeightAt(p.X, p.Z)));
                    }
        return hash.ToHashCode();
    }

    /// <summary>Whether one of the bridges stands over a point.</summary>
    public static bool Cover(List<Plan> plans, Vector3 p)
    {
        foreach (var plan in plans)
            if (plan.Covers(p)) return true;
        return false;
    }

    /// <summary>Whether a bridge lands at a point of a quay. Under a deck the lower courses of the wall go on.</summary>
    public static bool Lands(List<Plan> plans, Vector3 p)
    {
        foreach (var plan in plans)
            if ((p.Y > 0.3f || plan.Stepped && !plan.highland) && plan.Covers(p)) return true;
        return false;
    }

    /// <summary>Joins flat bridges that meet: a slab over the gap and a pier below it, and a stone where four slabs meet.</summary>
    public static void BuildFlatJunctions(World w, HouseParts P, List<Plan> plans)
    {
        var owners = new Dictionary<int, Plan>();
        foreach (var b in plans)
            if (b.flat)
                foreach (var k in b.Cells()) owners[k] = b;
        if (owners.Count == 0) return;

        var r = new Noise.Rng(0.413f);
        var look = Palette.Draw(new Noise.Rng(0.271f));
        foreach (var (k, owner) in owners)
            foreach (var (dx, dz) in ((int, int)[])[(1, 0), (0, 1)])
            {
                if (!w.Inside(k % Grid.N + dx, k / Grid.N + dz) || !owners.TryGetValue(k + dx + Grid.N * dz, out var other) || other == owner) continue;
                float x = Grid.CellX(k % Grid.N) + dx / 2f, z = Grid.CellZ(k / Grid.N) + dz / 2f;
                P.stone.Box(Geo.Mat(x, FlatDeck - 0.035f, z, dx == 1 ? 1.06f : 0.86f, 0.07f, dx == 1 ? 0.86f : 1.06f), Geo.Vary(look.GraniteWarm, r.Next(), 0.05f));
                P.stone.Box(Geo.Mat(x, 0.008f, z, 0.18f, 0.616f, 0.18f), Geo.Vary(look.Granite, r.Next(), 0.05f));
                P.stone.Box(Geo.Mat(x, 0.01f, z, 0.19f, 0.05f, 0.19f), Geo.Vary(look.WetStone, r.Next(), 0.06f));
            }

        foreach (var (k, owner) in owners)
        {
            int[] around = [k + 1, k + Grid.N, k + Grid.N + 1];
            if (!Array.TrueForAll(around, owners.ContainsKey) || Array.TrueForAll(around, o => owners[o] == owner)) continue;
            P.stone.Box(Geo.Mat(Grid.CellX(k % Grid.N) + 0.5f, FlatDeck - 0.038f, Grid.CellZ(k / Grid.N) + 0.5f, 0.94f, 0.07f, 0.94f), Geo.Vary(look.GraniteWarm, r.Next(), 0.05f));
        }
    }
}
