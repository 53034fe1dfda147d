/*
 * Turns a stroke into changes of the world. BeginPaint resets the state of the stroke and fixes
 * its origin and density, Sweep and CollectCells turn pointer positions into cells, Paint applies
 * them, and CommitPaint closes the stroke, so these must run in that order. Town houses take a
 * path of their own through PaintPlots, which leaves streets free and remembers a fallback cell
 * for CommitPaint. Sculpting does not work on cells: Sculpt passes the two points straight to the
 * world. The trail gathered on the way is what the outline shows.
 */
namespace Reedhaven;

// What a stroke does to the world
public sealed partial class Brush
{
    const float TrailTime = 0.55f;

    /// <summary>
    /// Fixed when the stroke begins, so a change of Density halfway does not mix two street
    /// patterns.
    /// </summary>
    StreetDensity strokeDensity;
    (int i, int j) strokeOrigin;
    (int x, int z) streetSample;

    /// <summary>House cells of this stroke, which may stand side by side but not against older ones.</summary>
    readonly HashSet<int> streetCells = [];

    /// <summary>A short stroke may miss all plots; then one house stands on the cell nearest to its beginning.</summary>
    int? fallback;

    /// <summary>A stroke that begins on a house may do no more than draw it anew. Any other one builds.</summary>
    bool beganOnHouse, built;

    /// <summary>Cells that the open or the last stroke painted, shown until the town has followed.</summary>
    readonly HashSet<int> trail = [];
    double showTrailUntil;

    /// <summary>
    /// Cells off the land that a path stroke covered. CommitPaint hands them to Bridges to find out
    /// whether the crossing was cut short.
    /// </summary>
    readonly HashSet<int> paintedWaterPath = [];
    readonly HashSet<int> swept = [];
    readonly List<int> painted = [];

    /// <summary>A pavilion stroke that began on water builds a bridge across the lake and paints nothing.</summary>
    bool lakeStroke;

    void BeginPaint()
    {
        trail.Clear();
        streetCells.Clear();
        paintedWaterPath.Clear();
        fallback = null;
        strokeDensity = Density;
        if (hit is { } at) strokeOrigin = CellAt(at);
        // Read before anything is painted, since the stroke itself may put a house on its first
        // cell.
        beganOnHouse = World.F(strokeOrigin.i, strokeOrigin.j) == Feature.House;
        built = false;
        if (PaintsPlots)
        {
            // A random shift of the plot pattern, held for the whole stroke so that its plots line
            // up with each other.
            streetSample.x = Chance.Dice.Next(StreetPlots.Side);
            streetSample.z = Chance.Dice.Next(StreetPlots.Side);
        }
        World.BeginStroke();

        // The bridge is placed here in one go. If that fails, lakeStroke stays true, so the rest
        // of the drag still paints nothing.
        lakeStroke = tool == Tool.Pavilion && !Island.Desert && hit is not null && World.G(strokeOrigin.i, strokeOrigin.j) == Ground.Water;
        if (lakeStroke && !Walkways.PlaceLake(island, strokeOrigin.i + Grid.N * strokeOrigin.j))
            Toolbar.Notice(Loc.T("离岸太远或水路受阻，接不上九曲桥"));
    }

    /// <summary>Houses stand on plots with streets between them.</summary>
    bool PaintsPlots => tool == Tool.House && !Island.Desert && !SingleHousePlot;

    public List<int> Cells(Vector3 point)
    {
        var cells = new List<int>();
        CollectCells(point, cells);
        return cells;
    }

    /// <summary>Adds the cells under the brush. Their rim is ragged, always in the same way.</summary>
    void CollectCells(Vector3 point, ICollection<int> cells)
    {
        // Growth comes before the Editable tests below, so that they are asked of the grown world.
        if (painting) World.GrowToward(point.X, point.Z);
        if (SingleCell)
        {
            var (ci, cj) = CellAt(point);
            if (World.Editable(ci, cj)) cells.Add(ci + Grid.N * cj);
            return;
        }
        var r = EffectiveRadius;
        // Grid coordinates: cell i spans x from i − 48 to i − 47. The loops reach one cell beyond
        // the radius to cover the ragged rim.
        var (x, z) = (point.X + 48, point.Z + 48);
        for (var j = Maths.Floor(z - r - 1); j <= z + r + 1; j++)
            for (var i = Maths.Floor(x - r - 1); i <= x + r + 1; i++)
            {
                if (!World.Editable(i, j)) continue;
                var distance = new Vector2(Grid.CellX(i) - point.X, Grid.CellZ(j) - point.Z).Length();
                // The hash moves the limit by up to 0.15 either way: with r = 2, centres within
                // 1.85 are in and those beyond 2.15 are out. For a brush under 0.8 the second test
                // takes centres within 0.71, just over half a cell's diagonal, so the cell under
                // the point is not missed.
                if (distance <= r - 0.15f + 0.3f * Grid.Hash(i, j, 73) || distance < 0.71f && r < 0.8f) cells.Add(i + Grid.N * j);
            }
    }

    /// <summary>The cells between two points of a stroke, the first point left out. The set is reused by the next call.</summary>
    HashSet<int> Sweep(Vector3 from, Vector3 to)
    {
        swept.Clear();
        // Stamps lie at most half a radius apart, so wide ones overlap. With radius 2 and a length
        // of 3.5 the step is 1 and the count 4. A stroke that has not moved still gets one stamp.
        var step = MathF.Max(0.3f, EffectiveRadius * 0.5f);
        var length = new Vector2(to.X - from.X, to.Z - from.Z).Length();
        var count = Math.Max(1, Maths.Ceil(length / step));
        // Paths and single cells could leave gaps or touch at corners between stamps, so Join
        // links them side to side.
        var joins = tool == Tool.Path || SingleCell;
        var before = CellAt(from);
        for (var s = 1; s <= count; s++)
        {
            var point = from + (to - from) * s / count;
            CollectCells(point, swept);
            if (!joins) continue;
            var next = CellAt(point);
            Join(before, next);
            before = next;
        }
        return swept;
    }

    /// <summary>Adds a chain of cells that touch along their sides.</summary>
    void Join((int i, int j) at, (int i, int j) to)
    {
        while (at != to)
        {
            // Each turn moves one cell along the longer remaining axis, or along i on a tie. From
            // (0, 0) to (2, 1) it passes (1, 0) and (2, 0). The starting cell is not added, and
            // cells that are not editable are crossed but left out.
            var (di, dj) = (to.i - at.i, to.j - at.j);
            if (Math.Abs(di) >= Math.Abs(dj)) at.i += Math.Sign(di);
            else at.j += Math.Sign(dj);
            if (World.Editable(at.i, at.j)) swept.Add(at.i + Grid.N * at.j);
        }
    }

    void Paint(IReadOnlyCollection<int> cells)
    {
        if (lakeStroke) return;
        if (PaintsPlots)
        {
            PaintPlots(cells);
            return;
        }
        if (tool == Tool.Water && lotusPond && !Island.Desert)
        {
            foreach (var k in cells)
                if (World.ground[k] == (byte)Ground.Water && World.feature[k] != (byte)Feature.Path) trail.Add(k);
            World.ApplyBiome(cells, CellBiome.Lotus);
            return;
        }

        var onLand = tool is Tool.Tree or Tool.House or Tool.Pavilion;
        // Runs before World.Apply, so the ground is judged as it was before this stamp. For trees,
        // houses and pavilions the trail leaves out cells off the land.
        foreach (var k in cells)
        {
            var land = World.ground[k] == (byte)Ground.Land;
            if (land || !onLand) trail.Add(k);
            if (!land && tool == Tool.Path && !Island.Desert) paintedWaterPath.Add(k);
        }
        var biome = tool == Tool.Path && kora && Island.Snowland ? CellBiome.PilgrimPath
            : tool == Tool.Tree && !Island.Desert ? treeBiome
            : CellBiome.Default;
        World.Apply(tool, cells, Island.Desert ? StreetDensity.Original : strokeDensity, biome);
    }

    void PaintPlots(IReadOnlyCollection<int> cells)
    {
        painted.Clear();
        foreach (var k in cells)
        {
            var (i, j) = (k % Grid.N, k / Grid.N);
            var feature = (Feature)World.feature[k];
            if (World.ground[k] != (byte)Ground.Land || feature is Feature.Path or Feature.Pavilion or Feature.Custom) continue;
            // Keeps new houses one cell away from older buildings. A cell that already holds a
            // house is exempt and may be painted again.
            if (feature != Feature.House && TouchesExistingHouse(i, j)) continue;
            // A house met on the way is painted again, but counts as the stroke's work only if the
            // stroke began on a house. Otherwise a new one is still owed.
            var counts = beganOnHouse || feature != Feature.House;
            // Noted before the plot test, so a cell in a street can be the fallback too. On equal
            // distance the earlier cell stays.
            if (counts && (fallback is not { } nearest || DistanceFromOrigin(k) < DistanceFromOrigin(nearest))) fallback = k;
            if (!StreetPlots.Contains(i + streetSample.x, j + streetSample.z, strokeDensity)) continue;
            built |= counts;
            streetCells.Add(k);
            trail.Add(k);
            painted.Add(k);
        }
        World.Apply(Tool.House, painted, strokeDensity, CellBiome.Default);
    }

    bool TouchesExistingHouse(int i, int j) => Stands(i - 1, j) || Stands(i + 1, j) || Stands(i, j - 1) || Stands(i, j + 1);

    bool Stands(int i, int j) =>
        World.F(i, j) is Feature.House or Feature.Pavilion or Feature.Custom && !streetCells.Contains(i + Grid.N * j);

    /// <summary>
    /// Squared, which is enough for comparing: 3 cells across and 2 down give 13.
    /// </summary>
    int DistanceFromOrigin(int cell)
    {
        var (di, dj) = (cell % Grid.N - strokeOrigin.i, cell / Grid.N - strokeOrigin.j);
        return di * di + dj * dj;
    }

    void Sculpt(Vector3 from, Vector3 to, bool shift)
    {
        var mode = SculptingMode(shift);
        var rate = mode switch
        {
            SculptMode.Mountain or SculptMode.Glacier or SculptMode.Summit => 1.5f,
            SculptMode.Flatten => 5,
            _ => 10,
        };
        var (a, b) = (new Vector2(from.X, from.Z), new Vector2(to.X, to.Z));
        World.GrowAround(a, b, sculptRadius, mode);
        // The exponential makes the strength independent of the frame rate: what two short steps
        // leave over multiplies to what one long step leaves. The step is capped at 0.1, so a
        // stalled frame at rate 10 gives at most about 0.63.
        World.Sculpt(a, b, sculptRadius, mode, 1 - MathF.Exp(-rate * MathF.Min(Clock.UnscaledStep, 0.1f)));
    }

    /// <summary>
    /// The order settles which mode wins when several switches are on. Spring goes before shift,
    /// the four snowland shapes ignore shift, and terraces go before cliff.
    /// </summary>
    SculptMode SculptingMode(bool shift)
    {
        if (tool == Tool.Water)
            return Island.Snowland && spring ? SculptMode.Spring : shift ? SculptMode.Flatten : SculptMode.Water;
        if (Island.Snowland)
        {
            if (glacier) return SculptMode.Glacier;
            if (summit) return SculptMode.Summit;
            if (moraine) return SculptMode.Moraine;
            if (fan) return SculptMode.Fan;
        }
        return terraces ? SculptMode.Steps : cliff ? SculptMode.Cliff : shift ? SculptMode.Mountain : SculptMode.Land;
    }

    void CommitPaint()
    {
        // Must come before EndStroke so that the fallback house still belongs to this stroke.
        if (tool == Tool.House && !built && fallback is { } k)
            World.Apply(Tool.House, [k], strokeDensity, CellBiome.Default);
        Redraw(World.EndStroke());

        if (trail.Count > 0)
        {
            showTrailUntil = Clock.UnscaledTime + TrailTime;
            // Kept only if the brush was lifted over a cell of the trail; the pattern on CellAt
            // just names its parts.
            receipt = hit is { } at && CellAt(at) is var (i, j) && trail.Contains(i + Grid.N * j) ? at : null;
        }
        if (tool == Tool.Path && paintedWaterPath.Count > 0 && Bridges.ClippedByStroke(World, paintedWaterPath))
            Toolbar.Notice(Loc.F("还没接到对岸，栈桥最多伸出 {0} 格", Bridges.JettyLimit));
    }

    /// <summary>Gives new looks to the things that the stroke painted over with themselves.</summary>
    void Redraw(bool joined)
    {
        var cells = World.Repainted;
        if (cells.Count == 0) return;
        var items = new Dictionary<string, List<string?>>();
        foreach (var thing in island.Placed)
        {
            if (!Redraws(World.RepaintTool, thing.type) || thing.cells.Count == 0) continue;
            var covered = 0;
            foreach (var k in thing.cells)
                if (cells.Contains(k)) covered++;
            // At least half of the thing must be covered: 2 of 4 cells are enough, 2 of 5 are not.
            if (2 * covered < thing.cells.Count) continue;
            if (!items.TryGetValue(thing.key, out var slots)) items[thing.key] = slots = [];
            if (!slots.Contains(thing.Drawn)) slots.Add(thing.Drawn);
        }

        // Trees and land paths are given new looks cell by cell, under the shared key "cells", as
        // Redraws names no placed thing for them.
        List<string?> seeds = [];
        foreach (var k in cells)
        {
            var feature = (Feature)World.feature[k];
            if (World.RepaintTool == Tool.Tree && feature == Feature.Tree) seeds.Add("t" + Grid.CellSlot(k));
            if (World.RepaintTool == Tool.Path && feature == Feature.Path && World.ground[k] == (byte)Ground.Land)
                seeds.Add("p" + Grid.CellSlot(k));
        }
        if (seeds.Count > 0) items["cells"] = seeds;
        // The seeds are gathered by now, so the repainted cells can be emptied and will not count
        // again for the next stroke.
        cells.Clear();
        World.Reseed(items, joined);
    }

    static bool Redraws(Tool tool, Houses.PlacedType type) => tool switch
    {
        Tool.House => type is Houses.PlacedType.House or Houses.PlacedType.Ruin,
        Tool.Path => type is Houses.PlacedType.CoveredBridge or Houses.PlacedType.ArchBridge,
        Tool.Pavilion => type is Houses.PlacedType.Pavilion or Houses.PlacedType.Tower,
        _ => false,
    };
}
