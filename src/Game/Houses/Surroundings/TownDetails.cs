using System.Diagnostics;

namespace Reedhaven;

// Yards, markets, pavilions and all else between the houses of the water town.
public static partial class Houses
{
    /// <summary>The steps of the pass. A step keeps clear of what earlier ones placed, so their order decides who yields.</summary>
    static readonly (string name, Action<World, IslandTerrain, DetailPlan> choose)[] steps =
    [
        ("lantern strings", LanternStrings),
        ("courtyards", Courtyards),
        ("cottages", Cottages),
        ("pavilions", Pavilions),
        ("walkways", Walkways.Choose),
        ("paifangs", Paifangs),
        ("shrines", Shrines),
        ("annexes", Annexes),
        ("stalls", Stalls),
        ("squares and beds", (w, t, plan) =>
        {
            PlazaPieces(w, t, plan);
            BedStones(w, t, plan);
        }),
        ("street lamps", StreetLamps),
        ("wall feet", WallFoot),
        ("lift nets", LiftNets),
    ];

    /// <summary>Chooses all that is to stand between the houses; nothing is built yet.</summary>
    public static DetailPlan PlanDetails(World w, IslandTerrain t, HouseParts P, IReadOnlyList<Placed>? standing = null)
    {
        var plan = new DetailPlan(t, P) { Standing = standing ?? [] };
        var memory = GC.GetTotalMemory(false);
        foreach (var (name, choose) in w.snowland ? TibetanHouses.Details : steps)
        {
            var from = Stopwatch.GetTimestamp();
            choose(w, t, plan);
            if (!Island.Profile) continue;
            var now = GC.GetTotalMemory(false);
            Log.Info($"[Profile]   {name}: {Stopwatch.GetElapsedTime(from).TotalMilliseconds:0.0} ms, {now - memory >> 20} MB");
            memory = now;
        }
        return plan;
    }

    /// <summary>A frame on the ground, its front turned from +z towards +x.</summary>
    static Matrix4x4 On(IslandTerrain t, Vector2 at, float yaw) =>
        Geo.Frame(at.X, MathF.Max(t.HeightAt(at.X, at.Y), Grid.LandH), at.Y, yaw);

    /// <summary>The same, looking along one of the four directions.</summary>
    static Matrix4x4 Facing(IslandTerrain t, Vector2 at, int dx, int dz) => On(t, at, MathF.Atan2(dx, dz));

    /// <summary>Notes a set piece that stands in a frame.</summary>
    static void Shown(HouseParts P, string kind, in Matrix4x4 T) => P.showcase.Add((kind, T.Translation, T.Vector(Vector3.UnitZ)));

    /// <summary>Builds everything between the houses at once.</summary>
    public static void BuildTownDetails(World w, IslandTerrain t, HouseParts P)
    {
        var plan = PlanDetails(w, t, P);
        for (var c = 0; c < RowGate.Count; c++)
            foreach (var detail in plan[c]) detail.Build(P);
    }

    /// <summary>
    /// The sheet of the house that holds most of the painted cells, null when no street house stands there. A cottage among
    /// them becomes a street house; its slot in the "cottages" sheet is added to the replaced ones.
    /// </summary>
    public static string? PlacementKey(World w, HashSet<int> target, List<string> replacedCottages)
    {
        string? best = null;
        var most = 0;
        FindYards(w, target, replacedCottages);
        Terraces(w, null, null, target, (key, cells) =>
        {
            if (cells > most) (best, most) = (key, cells);
        }, null);
        return best;
    }
}
