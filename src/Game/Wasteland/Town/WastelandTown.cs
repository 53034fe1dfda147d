using System.Collections;
using System.Diagnostics;

namespace Reedhaven;

/// <summary>
/// The ruined town: which building stands on which painted cells, and everything that lies around it. Each build makes a
/// list of all pieces that the town wants; what stands already stays, and what is new is put up as time allows.
/// </summary>
public static partial class WastelandTown
{
    /// <summary>A piece that the town wants; only the building of a lot has the lot's key.</summary>
    /// <param name="scale">On top of the catalogue's own.</param>
    /// <param name="look">By <see cref="PieceLook.Knob"/>, or none.</param>
    public readonly record struct Want(string key, string id, Vector3 at, float yaw, float scale, float[]? look);

    /// <summary>A building with the cells that belong to it; it stands on the ground in the middle of them.</summary>
    /// <param name="size">The cells along x and z, and the building's height.</param>
    public readonly record struct Lot(string key, string id, Vector3 at, float yaw, float scale, List<int> cells, Vector3 size, float[] look);

    /// <summary>All lots of the town as it was last built, in the order in which they were planned.</summary>
    public static List<Lot> Lots { get; } = [];

    /// <summary>The middle of all lots, along x and z.</summary>
    public static Vector2 Middle { get; private set; }

    /// <summary>Writes the time of each step to the console.</summary>
    public static bool Profile { get; set; }

    static SceneObject? root;
    static BuildCatalog? catalog;

    // Used again by each build
    static readonly List<Want> wants = [];
    static readonly List<Lot> lots = [];
    static readonly List<(Kind Kind, PlanLot Lot)> planned = [];
    static readonly List<WastelandBatch.Piece> pieces = [];
    static readonly List<WastelandDressing.Thing> things = [];

    /// <summary>All that lies and stands in the town.</summary>
    public static IReadOnlyList<WastelandDressing.Thing> Things => things;

    /// <summary>Everything that the last build wanted, joined or not.</summary>
    public static IReadOnlyList<Want> Pieces => wants;

    /// <summary>Takes everything down and forgets the plans of the open world, so that the next build begins with nothing.</summary>
    public static void Forget()
    {
        books.Clear();
        live.Clear();
        waiting.Clear();
        if (root.Alive()) root.Destroy();
        root = null;
        WastelandRoads.surface.Forget();
        WastelandDressing.marks.Forget();
        Foundations.blocks.Forget();
    }

    internal static BuildCatalog.Entry? PieceOf(string id) => (catalog ??= Res.Load<BuildCatalog>("WastelandCatalog"))?.Need(id);

    /// <summary>Plans the town and puts it up; gives way where a frame is full.</summary>
    public static IEnumerator Build(World w, IslandTerrain t, SceneObject parent)
    {
        if (!root.Alive() || root.Parent != parent)
        {
            root = new SceneObject("Wasteland Town", parent);
            live.Clear();
            waiting.Clear();
            WastelandBatch.ResetSet("town");
        }
        catalog ??= Res.Load<BuildCatalog>("WastelandCatalog");
        if (catalog is null) yield break;
        WastelandGroundMap.Build(w, t);
        for (var paving = WastelandRoads.Pave(t, root); paving.MoveNext();) yield return null;

        var clock = Stopwatch.StartNew();
        wants.Clear();
        lots.Clear();
        planned.Clear();
        for (var plan = Buildings(w); plan.MoveNext();) yield return null;
        // Roofs and walls are looked at before anything is put on them.
        for (var making = BuildCatalog.Prepare(planned.Select(static lot => lot.Kind.e)); making.MoveNext();) yield return null;
        foreach (var (kind, lot) in planned)
        {
            Furnish(w, t, kind, lot);
            if (Island.Slices && Island.OverBudget()) yield return null;
        }
        Lots.Clear();
        Lots.AddRange(lots);
        Measure();
        Streets(w, t);
        Ends(t);
        var listed = clock.Elapsed;
        if (Island.OverBudget()) yield return null;

        for (var standing = PutUpAll(); standing.MoveNext();) yield return null;
        if (Island.OverBudget()) yield return null;
        for (var laying = Foundations.Build(root, t, Lots, catalog); laying.MoveNext();) yield return null;
        var placed = clock.Elapsed;

        things.Clear();
        foreach (var want in wants)
        {
            if (PieceOf(want.id) is not { } e) continue;
            var s = e.scale * want.scale;
            var burning = want.look is { } look && look[(int)PieceLook.Knob.Fire] > 0 || want.id.Contains("burnt");
            things.Add(new(want.id, want.at, want.yaw, e.size.Y * s, MathF.Max(e.size.X, e.size.Z) * s, burning));
        }
        if (Island.OverBudget()) yield return null;
        WastelandDressing.Build(w, t, parent, things);
        for (var laying = WastelandDressing.LayMarks(t, root); laying.MoveNext();) yield return null;
        var dressed = clock.Elapsed;
        if (Island.OverBudget()) yield return null;
        WastelandZombies.Populate(parent, w, t);
        if (Profile)
            Log.Info($"[Profile] town: {Lots.Count} lots, {wants.Count} pieces, planned {listed.TotalMilliseconds:0} ms, "
                + $"placed {(placed - listed).TotalMilliseconds:0}, dressed {(dressed - placed).TotalMilliseconds:0}, the dead {(clock.Elapsed - dressed).TotalMilliseconds:0}");
    }

    /// <summary>Adds a lot with its building and all that lies around it.</summary>
    static void Furnish(World w, IslandTerrain t, Kind kd, PlanLot l)
    {
        var r = new Noise.Rng(Grid.Hash(l.x0, l.z0, l.reroll * 13 + 779) + 0.0001f);
        var cells = new List<int>(l.w0 * l.h0);
        for (var x = 0; x < l.w0; x++)
            for (var z = 0; z < l.h0; z++) cells.Add(l.x0 + x + Grid.N * (l.z0 + z));
        var at = new Vector3(l.x0 - 48 + l.w0 / 2f, 0, l.z0 - 48 + l.h0 / 2f);
        at.Y = t.HeightAt(at.X, at.Z);

        var look = PieceLook.Unset();
        look[(int)PieceLook.Knob.Dirt] = 0.3f + 0.6f * r.Next();
        look[(int)PieceLook.Knob.Wear] = 0.3f + 0.6f * r.Next();
        if (kd.e.group is "厂房" or "住宅" or Soviet)
        {
            look[(int)PieceLook.Knob.Dirt] = 0.55f + 0.45f * r.Next();
            if (r.Next() < 0.1f) look[(int)PieceLook.Knob.Fire] = 0.3f + 0.6f * r.Next();
        }
        wants.Add(new Want(l.Key, kd.e.id, at, l.yaw, l.scale, look));
        lots.Add(new Lot(l.Key, kd.e.id, at, l.yaw, l.scale, cells, new Vector3(l.w0, l.scale * kd.e.size.Y * kd.e.scale, l.h0), look));

        // All five begin with the same numbers.
        var plot = new Plot(l.x0, l.z0, l.w0, l.h0);
        Yard(w, t, plot, r);
        Roof(kd, at, l.yaw, r);
        Facade(kd, at, l.yaw, r, t);
        Compound(kd, w, t, plot, r);
        Fence(w, t, plot, r);
    }

    /// <summary>Finds the middle of the town and how far it reaches; soot lies on the ground around it.</summary>
    static void Measure()
    {
        var sum = Vector3.Zero;
        foreach (var lot in Lots) sum += lot.at;
        Middle = Lots.Count == 0 ? default : new Vector2(sum.X, sum.Z) / Lots.Count;
        var reach = 0f;
        foreach (var lot in Lots) reach = MathF.Max(reach, Vector2.Distance(Middle, new Vector2(lot.at.X, lot.at.Z)));
        ShaderGlobals.Set("_WlTown", new Vector4(Middle, reach + 2, 0));
    }

    /// <summary>The lot that a ray meets first.</summary>
    public static Lot? Pick(Ray ray)
    {
        Lot? first = null;
        var nearest = float.PositiveInfinity;
        foreach (var lot in Lots)
        {
            var half = lot.size / 2;
            if (new Bounds(lot.at with { Y = lot.at.Y + half.Y }, half).Hit(ray) is not { } distance || distance >= nearest) continue;
            (first, nearest) = (lot, distance);
        }
        return first;
    }
}
