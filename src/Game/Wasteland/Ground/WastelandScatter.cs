/*
 * Grows the scatter cell by cell and remembers in a static dictionary what each cell was grown
 * for. Build runs in steps: it prepares models, walks the map's area, and asks Begin whether a
 * cell has to be filled again; Float fills water cells and Grow fills land. Both hand their pieces
 * to Put, which either notes a piece for the joined meshes or clones an object under the root.
 * Cells that the walk did not mark as seen are then cleared, and the joined pieces of the
 * remaining cells go to WastelandBatch as one set.
 */
using System.Collections;

namespace Reedhaven;

/// <summary>
/// What grows on painted scrub, around water, and what drifts on it. Everything follows from the numbers of a cell, and only
/// cells in which something changed are grown anew.
/// </summary>
public static partial class WastelandScatter
{
    /// <summary>The scatter of one cell, and what it was grown for.</summary>
    public sealed record Cell(int Print, List<SceneObject> Live, List<WastelandBatch.Piece> Joined);

    static readonly Dictionary<int, Cell> grown = [];
    static readonly HashSet<int> seen = [];
    static readonly List<WastelandBatch.Piece> pieces = [];
    static SceneObject? root;

    /// <summary>What grows or drifts, by the cells of the map.</summary>
    public static IReadOnlyDictionary<int, Cell> Cells => grown;

    public static IEnumerator Build(World w, IslandTerrain t, SceneObject parent)
    {
        // Models come first because Float and Grow leave out an entry without a prefab, and the
        // cell's print would then keep it from being tried again.
        for (var making = BuildCatalog.Prepare(Needed(w).Select(WastelandTown.PieceOf).OfType<BuildCatalog.Entry>()); making.MoveNext();) yield return null;
        if (!root.Alive() || root.Parent != parent)
        {
            // A new root starts from nothing. With the old prints kept, Begin would return null
            // for unchanged cells and the new root would stay bare there.
            root = new SceneObject("Wasteland Scatter", parent);
            grown.Clear();
            WastelandBatch.ResetSet("scrub");
        }

        var seeds = w.CellSeeds('t');
        seen.Clear();
        for (var z = w.area.YMin; z < w.area.YMax; z++)
            for (var x = w.area.XMin; x < w.area.XMax; x++)
            {
                var k = x + Grid.N * z;
                if (w.G(x, z) == Ground.Water)
                {
                    // The chance is tested before Begin, since Begin marks the cell as seen. Water
                    // that fails the test stays unmarked, so what floated there earlier is swept
                    // away below. The print is a constant 1 because Float depends on nothing but
                    // the cell's numbers.
                    if (Grid.Hash(x, z, 921) < (IsNear(w, x, z, 1, Ground.Land) ? 0.42f : 0.06f) && Begin(k, 1) is { } water) Float(x, z, water);
                    continue;
                }
                var feature = w.F(x, z);
                // Bare or tree cells within two cells of water count as wet, so a tree there grows
                // from the oasis table; dry cells need a tree to grow anything.
                var wet = feature is Feature.None or Feature.Tree && IsNear(w, x, z, 2, Ground.Water);
                if (feature != Feature.Tree && !wet) continue;
                var seed = seeds.GetValueOrDefault(k);
                // Height counts in thousandths: a wet cell at 0.25 with seed 2 gives 17 + 250 +
                // 15838 = 16105.
                var print = (wet ? 17 : 0) + Maths.Round(1000 * t.HeightAt(Grid.CellX(x), Grid.CellZ(z))) + seed * 7919;
                if (Begin(k, print) is { } land) Grow(t, x, z, seed, wet, land);
            }

        foreach (var (k, cell) in grown)
        {
            if (seen.Contains(k)) continue;
            Clear(cell);
            grown.Remove(k);
        }
        pieces.Clear();
        // Unchanged cells are handed over too, because the batch drops whatever is missing from
        // the list.
        foreach (var cell in grown.Values) pieces.AddRange(cell.Joined);
        for (var joining = WastelandBatch.SetSteps(root, "scrub", pieces); joining.MoveNext();) yield return null;
    }

    /// <summary>All that may grow or drift on this map.</summary>
    static IEnumerable<string> Needed(World w)
    {
        var cells = w.AreaCells();
        var (scrub, water) = (cells.Exists(k => w.feature[k] == (byte)Feature.Tree), cells.Exists(k => w.ground[k] == (byte)Ground.Water));
        return [.. scrub ? items.Select(static row => row.Id) : [], .. water ? oasis.Select(static row => row.Id).Concat(afloat) : []];
    }

    /// <summary>Whether some cell of the map within a distance is of that ground.</summary>
    static bool IsNear(World w, int x, int z, int reach, Ground ground)
    {
        for (var j = z - reach; j <= z + reach; j++)
            for (var i = x - reach; i <= x + reach; i++)
                if (w.Inside(i, j) && w.G(i, j) == ground) return true;
        return false;
    }

    /// <summary>An empty cell to be filled; null where what grows there stays.</summary>
    static Cell? Begin(int k, int print)
    {
        // Marked before the early return, or Build would sweep away a cell that has not changed.
        seen.Add(k);
        if (grown.TryGetValue(k, out var before))
        {
            if (before.Print == print) return null;
            Clear(before);
        }
        return grown[k] = new Cell(print, [], []);
    }

    /// <summary>
    /// Destroys the clones alone; joined pieces go when the set is next handed over without them.
    /// </summary>
    static void Clear(Cell cell)
    {
        foreach (var o in cell.Live)
            if (o.Alive()) o.Destroy();
    }

    /// <summary>Junk that drifts on the water, tilted and a third of it under the surface.</summary>
    static void Float(int i, int j, Cell into)
    {
        // The draws below come from one seeded sequence, so adding, dropping or reordering a call
        // changes what later ones yield.
        var r = new Noise.Rng(Grid.Hash(i, j, 923) + 0.0001f);
        if (WastelandTown.PieceOf(Noise.Pick(afloat, r.Next())) is not { prefab: not null } e) return;
        var s = e.scale * (0.8f + 0.3f * r.Next());
        var yaw = Rotation.Euler(0, 360 * r.Next(), 0);
        var a = r.Next();
        var b = r.Next();
        var x = Grid.CellX(i) + (r.Next() - 0.5f) * 0.8f;
        var z = Grid.CellZ(j) + (r.Next() - 0.5f) * 0.8f;
        Put(e, new Vector3(x, -0.3f * s * e.size.Y, z), yaw * Rotation.Euler((a - 0.5f) * 24, 0, (b - 0.5f) * 24), s, dusty: false, into);
    }

    static void Grow(IslandTerrain t, int i, int j, int seed, bool wet, Cell into)
    {
        var r = new Noise.Rng(Noise.Hash(Grid.Seed(i) + seed * 131, Grid.Seed(j), 917) + 0.0001f);
        var table = wet ? oasis : items;
        var total = 0f;
        foreach (var row in table) total += row.Weight;

        var r1 = r.Next();
        var r2 = r.Next();
        // One to four picks: a wet cell with r1 = 0.3 and r2 = 0.1 gets 2 + 1 + 1 = 4. A pick
        // skipped below is not made up for.
        for (var picks = (r1 < 0.55f ? 2 : 1) + (wet ? 1 : 0) + (r2 < 0.2f ? 1 : 0); picks > 0; picks--)
        {
            var v = total * r.Next();
            // A draw by weight: with weights 3 and 1 and v = 3.5, the first row leaves 0.5 and the
            // second is taken. The first row also serves if rounding lets v outlast the table.
            var chosen = table[0];
            foreach (var row in table)
            {
                if (row.Weight > v)
                {
                    chosen = row;
                    break;
                }
                v -= row.Weight;
            }
            if (WastelandTown.PieceOf(chosen.Id) is not { prefab: not null } e) continue;
            var x = Grid.CellX(i) + (r.Next() - 0.5f) * 0.8f;
            var z = Grid.CellZ(j) + (r.Next() - 0.5f) * 0.8f;
            var ground = t.HeightAt(x, z);
            if (ground < 0.02f) continue;
            var s = e.scale * Maths.Lerp(chosen.Least, chosen.Most, Maths.Clamp01(r.Next()));
            var yaw = Rotation.Euler(0, 360 * r.Next(), 0);
            Put(e, new Vector3(x, ground - 0.01f, z), yaw, s, WastelandTown.Dusty(chosen.Id), into);
        }
    }

    static void Put(BuildCatalog.Entry e, Vector3 at, Quaternion turn, float s, bool dusty, Cell into)
    {
        // Moves the pivot so that the model's centre lands on the spot. With centre (1, 0, 0), s =
        // 0.5 and a half turn about the vertical, the pivot shifts by +0.5 in x.
        at -= Vector3.Transform(s * e.centre, turn);
        if (WastelandBatch.Mergeable(e))
        {
            into.Joined.Add(new WastelandBatch.Piece(e, at, turn, s, dusty));
            return;
        }
        var go = e.prefab!.Clone(root);
        (go.LocalScale, go.LocalRotation, go.LocalPosition) = (new Vector3(s), turn, at);
        if (dusty) WastelandTown.WeatherPiece(go, e.id);
        WastelandTown.Settle(go, s * e.size.Y);
        into.Live.Add(go);
    }
}
