/*
 * Grows wasteland towns from painted cells and checks that the same strokes give the same lots,
 * roads and dressing, through saving, undo, distant edits and damaged plans. Open clears the
 * scene, builds an island, empties a wide square of it and lets the caller paint before it
 * rebuilds. Strokes change the world's cells, while lots, roads and ground meshes follow at
 * island.Rebuild, so a test paints, rebuilds and then reads. The town is read through static
 * members, so to compare two islands a test keeps the first one's plan as text before it opens the
 * second.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The town that grows from the painting of the wasteland, and what the world remembers of it.</summary>
public sealed class RuinTownTests : IDisposable
{
    readonly Island island;
    World World => island.World;

    public RuinTownTests() => island = Open();

    public void Dispose() => Scene.Clear();

    /// <summary>
    /// Clearing the scene also ends the island that the constructor opened, so a test that calls
    /// this must go on with the returned island and not with the field. What given does comes after
    /// the erasing and before the rebuild, so a loaded save or a painted block is there when the
    /// town is laid out.
    /// </summary>
    static Island Open(Action<World>? given = null)
    {
        Scene.Clear();
        var island = IslandScene.Build(WorldTheme.Wasteland);
        Fill(island.World, Tool.Erase, 18, 18, 60, 60);
        given?.Invoke(island.World);
        island.Rebuild();
        return island;
    }

    static void Fill(World w, Tool tool, int i, int j, int width, int depth) => w.Paint(tool, Grid.Rectangle(i, j, width, depth));

    void Paint(Tool tool, int i, int j, int width, int depth)
    {
        Fill(World, tool, i, j, width, depth);
        island.Rebuild();
    }

    /// <summary>A road, and a block large enough for lanes beside it.</summary>
    static void Town(World w)
    {
        // The road fills row 40 from column 30 to 49, and the block fills rows 41 to 48 right
        // beside it. Nothing is rebuilt here; the caller must do that before it reads the town.
        Fill(w, Tool.Path, 30, 40, 20, 1);
        Fill(w, Tool.House, 31, 41, 15, 8);
    }

    static List<string> Plan(World w) => WastelandTown.LoadPlan(w).ConvertAll(static l => l.Text);

    [Fact]
    public void TheSamePaintingIsTheSameTownAgainAndAfterSaving()
    {
        var first = Plan(Open(Town).World);
        Assert.True(first.Count > 10, $"only {first.Count} lots");
        Assert.Equal(WastelandTown.Lots.Count, first.Count);
        var again = Open(Town);
        Assert.Equal(first, Plan(again.World));

        // A second block across the road, in rows 36 to 39, makes the saved plan the product of
        // two rebuilds, which one layout of the finished painting need not repeat.
        Fill(again.World, Tool.House, 31, 36, 6, 4);
        again.Rebuild();
        var (text, grown) = (again.World.ToJson(), Plan(again.World));
        var loaded = Open(w =>
        {
            Assert.True(w.FromJson(text));
            // The result is dropped: this takes whatever stamp the loading left, so the false
            // expected at the end speaks for the rebuild alone.
            WastelandTown.TakeStamp(w);
        });
        Assert.Equal(grown, Plan(loaded.World));
        Assert.False(WastelandTown.TakeStamp(loaded.World));
    }

    [Theory]
    [InlineData(Tool.Erase, 31, 41, 15, 8)]
    [InlineData(Tool.Path, 37, 41, 1, 8)]
    public void WhatAStrokeBuriesComesBackByUndoAndGoesByRedo(Tool tool, int i, int j, int width, int depth)
    {
        Town(World);
        // A second stroke at the same block, so that its lots and lanes have a history.
        Paint(Tool.House, 46, 41, 3, 8);
        var before = Plan(World);
        Paint(tool, i, j, width, depth);
        var after = Plan(World);
        // Had the stroke left the plan alone, undo and redo would pass below without doing
        // anything.
        Assert.NotEqual(before, after);
        Again(World.Undo, before);
        Again(World.Redo, after);

        void Again(Action step, List<string> plan)
        {
            step();
            island.Rebuild();
            Assert.Equal(plan, Plan(World));
        }
    }

    [Fact]
    public void DrawingALotAgainChangesNoOther()
    {
        Town(World);
        island.Rebuild();
        var before = Plan(World);
        var lot = WastelandTown.Lots.MaxBy(static l => l.cells.Count);
        LoopActions.DrawAgain(World, LoopActions.ItemsOf(island.Placed.FindAll(p => p.key == lot.key), []));
        island.Rebuild();
        var after = Plan(World);
        // Lots are compared as text, so a lot changed in any field counts as one gone and one
        // made. Just one may go, but several smaller ones may take its ground.
        var (gone, made) = (before.Except(after).ToList(), after.Except(before).ToList());
        Assert.Single(gone);
        Assert.NotEmpty(made);
        Assert.DoesNotContain(made, text => text.StartsWith(lot.id + '|', StringComparison.Ordinal));
        // Each lot that touches the old ground gives all its cells, duplicates included. Equal
        // sorted lists therefore mean that the ground is filled without a gap, an overlap or a
        // cell outside.
        var now = WastelandTown.Lots.Where(l => l.cells.Exists(lot.cells.Contains)).SelectMany(static l => l.cells);
        Assert.Equal(lot.cells.Order(), now.Order());

        World.Undo();
        island.Rebuild();
        Assert.Equal(before, Plan(World));
    }

    [Fact]
    public void ATappedRuinIsHandedToTheLabAsOneStep()
    {
        Town(World);
        island.Rebuild();
        var loop = new FrameLoop();
        loop.Run(0.1f);
        var before = Plan(World);
        var lot = WastelandTown.Lots.MaxBy(static l => l.cells.Count);
        Assert.True(WorldKind.Wasteland.Tapped(Scene.First<Brush>()!, new Ray(lot.at with { Y = 9 }, -Vector3.UnitY)));
        loop.Run(0.1f);
        var piece = Scene.First<BuildLab>()!.pieces.sel!;
        Assert.Equal((lot.id, lot.yaw, lot.scale), (piece.id, piece.yaw, piece.scale));
        Assert.Equal(lot.look, piece.look);
        Assert.Equal(lot.cells.Order(), piece.cells.Order());
        Assert.NotNull(piece.copy);

        // One undo must both return the lot to the plan and take the piece out of the lab; a
        // handover in two steps would leave the ground empty or the building doubled.
        World.Undo();
        island.Rebuild();
        loop.Run(0.1f);
        Assert.Equal(before, Plan(World));
        Assert.Empty(Scene.First<BuildLab>()!.pieces.Standing);
    }

    /// <summary>Plans come from files and from other players.</summary>
    [Theory]
    [InlineData("apoc.diner|4|14|3|2|90|1.04|0", true)]
    [InlineData("apoc.diner|4|14|3|2|90|1.04", false)]
    [InlineData("apoc.diner|4|14|3|2|90|1.04|0|0", false)]
    [InlineData("|4|14|3|2|90|1.04|0", false)]
    [InlineData("apoc.diner|4|14|3|2|45|1.04|0", false)]
    [InlineData("apoc.diner|4|14|3|2|90|1,04|0", false)]
    [InlineData("apoc.diner|4|14|3|2|90|NaN|0", false)]
    [InlineData("apoc.diner|4|14|3|2|90|1e30|0", false)]
    [InlineData("apoc.diner|4|14|3|9|90|1|0", false)]
    [InlineData("apoc.diner|78|14|3|2|90|1|0", false)]
    [InlineData("apoc.diner|-17|14|3|2|90|1|0", false)]
    [InlineData("apoc.diner|99999999999|14|3|2|90|1|0", false)]
    public void OnlyWhatATownCouldHaveWrittenIsALot(string text, bool isOne)
    {
        // A lot has eight fields between bars, so seven or nine are refused, as are an empty id,
        // 45 in place of 90, a decimal comma, NaN and a number too large for an int. The origin is
        // stored 16 lower than it is used: 4 and 14 become 20 and 30, and -17 would become -1,
        // before the first cell.
        var lot = WastelandTown.PlanLot.Parse(text);
        Assert.Equal(isOne, lot is not null);
        if (lot is not null) Assert.Equal((20, 30, text), (lot.x0, lot.z0, lot.Text));
    }

    [Fact]
    public void ADamagedLotIsLostAloneAndTheWorldSavedAnew()
    {
        var whole = Open(Town).World;
        var before = Plan(whole);
        var text = whole.ToJson();
        var damaged = Open(w =>
        {
            Assert.True(w.FromJson(text));
            var sheet = w.House(WastelandTown.PlanSheet);
            sheet.values[^1] = "apoc.diner|x|14|3|2|90|1|0";
        }).World;
        // The damaged lot is the last, so the others must come first and unchanged. Just that many
        // are compared, because the ground set free may have been given new lots behind them.
        Assert.Equal(before[..^1], Plan(damaged)[..(before.Count - 1)]);
        Assert.True(WastelandTown.TakeStamp(damaged));
    }

    [Fact]
    public void RoadsKnowHowWideTheyAreAndWhereTheyEnd()
    {
        // Three roads that do not touch: one cell wide and ten long, two wide and twelve long, and
        // a lone cell. Width alone does not decide the class, since the ten cells are Small and
        // the lone cell is a Lane.
        Paint(Tool.Path, 30, 30, 10, 1);
        Paint(Tool.Path, 30, 40, 12, 2);
        Paint(Tool.Path, 50, 30, 1, 1);
        Assert.Equal((WastelandRoads.Class.Small, WastelandRoads.Axis.X), Of(35, 30));
        Assert.Equal((WastelandRoads.Class.Main, WastelandRoads.Axis.X), Of(35, 41));
        Assert.Equal((WastelandRoads.Class.Lane, WastelandRoads.Axis.X), Of(50, 30));
        // Cells are numbered i + Grid.N * j. The narrow road ends at 30 and at 39, the lone cell
        // counts once, and the road two cells wide has no dead end.
        Assert.Equal([30 + Grid.N * 30, 39 + Grid.N * 30, 50 + Grid.N * 30], WastelandRoads.DeadEnds);
        Assert.Equal(0.03f, WastelandRoads.LiftAt(35, 30, 0.5f, 0.1f), 4);
        Assert.Equal(0.008f, WastelandRoads.LiftAt(35, 30, 0.5f, 0.5f), 4);
        // The last argument is a height. On the road 3 comes down to 1.5 and 1 to 0.35, while at z
        // 33, two cells beyond the road's edge at 31, 3 stays 3.
        Assert.Equal((1.5f, 0.35f, 3), (WastelandRoads.Graded(World, 35.5f, 30.5f, 3), WastelandRoads.Graded(World, 35.5f, 30.5f, 1), WastelandRoads.Graded(World, 35.5f, 33, 3)));

        // A crossing leads away in three directions, and a bend in two.
        Paint(Tool.Path, 36, 42, 2, 10);
        Assert.Equal((WastelandRoads.Axis.Junction, 3), (Of(36, 41).Axis, WastelandRoads.JunctionArms(36, 41)));

        static (WastelandRoads.Class, WastelandRoads.Axis Axis) Of(int i, int j) => (WastelandRoads.ClassOf(i, j), WastelandRoads.AxisOf(i, j));
    }

    [Fact]
    public void ARoadAcrossTheGridIsOneSlantedStreetWithLampsAtItsKerb()
    {
        for (var n = 0; n < 20; n++) Fill(World, Tool.Path, 30 + n, 30 + n, 3, 1);
        island.Rebuild();
        // Its edge runs through the middle of each step: one corner is cut, the next one filled.
        Assert.Equal(0.5f / MathF.Sqrt(2), WastelandRoads.CurbDistance(35, 35, 0.5f, 0.5f), 4);
        // The smoothed edge is the line where x - z is -0.5. This point has 35.1 - 35.9 = -0.8 and
        // lies outside, though its cell is painted.
        Assert.Equal(0, WastelandRoads.LiftAt(35, 35, 0.1f, 0.9f));
        // Here 35.9 - 36.1 = -0.2 lies inside, though row 36 was painted from column 36 on.
        Assert.Equal(0.03f, WastelandRoads.LiftAt(35, 36, 0.9f, 0.1f), 4);
        var lamps = WastelandTown.Pieces.Where(static p => p.id is "apoc.street-lamp" or "td.TD_Street_Lamp_01").ToList();
        Assert.NotEmpty(lamps);
        Assert.All(lamps, static p =>
        {
            int i = Grid.Cell(p.at.X), j = Grid.Cell(p.at.Z);
            Assert.InRange(WastelandRoads.CurbDistance(i, j, p.at.X + 48 - i, p.at.Z + 48 - j), 0.02f, WastelandRoads.Side);
        });
    }

    [Fact]
    public void AnEditFarAwayMovesNothingThatLiesInTheTown()
    {
        Town(World);
        island.Rebuild();
        var before = WastelandDressing.Small.ToHashSet();
        Assert.True(before.Count > 50, $"only {before.Count} things");
        Paint(Tool.Path, 60, 65, 9, 1);
        Paint(Tool.Water, 65, 30, 4, 4);
        // New things may appear around the edits, so the old set need only be contained in the new
        // one.
        Assert.Superset(before, WastelandDressing.Small.ToHashSet());
    }

    /// <summary>Roads, stains and foundations are laid anew only where something has changed.</summary>
    [Fact]
    public void StrokesLeaveTheGroundAsIfAllOfItWereLaidAnew()
    {
        // The road runs along the edge of a chunk.
        Fill(World, Tool.Path, 20, 47, 30, 1);
        Fill(World, Tool.House, 31, 41, 15, 6);
        island.Rebuild();
        var before = Covers();
        Paint(Tool.Path, 24, 48, 1, 6);
        Paint(Tool.Erase, 33, 44, 2, 2);
        World.BeginStroke();
        World.Sculpt(new(-14, -1), new(-12, -1), 3, SculptMode.Hill, 0.6f);
        World.EndStroke();
        island.Rebuild();
        var after = Covers();
        Assert.NotEqual(before, after);

        // Forgetting the town and laying everything again gives the reference: a patch that the
        // partial rebuild left stale shows up as a differing vertex. Covers sorts by place, so the
        // order of meshes does not count.
        WastelandTown.Forget();
        island.RebuildAll();
        Assert.Equal(Covers(), after);

        Vector3[] Covers() => [.. OnTheGround().SelectMany(static mesh => mesh.Get<Vector3>(VertexAttribute.Position)).OrderBy(static p => p.X).ThenBy(static p => p.Y).ThenBy(static p => p.Z)];
    }

    List<Mesh> OnTheGround()
    {
        var all = new List<MeshRenderer>();
        island.Object.GetAll(all);
        return [.. all.Where(static r => r.Object.Name is "Wasteland Roads" or "Wasteland Stains" or "Foundations").Select(static r => r.Mesh!)];
    }

    [Fact]
    public void ALeftWorldTakesItsRoadsAlong()
    {
        Town(World);
        island.Rebuild();
        var meshes = OnTheGround();
        Assert.NotEmpty(meshes);
        Scene.Clear();
        Assert.All(meshes, static mesh => Assert.True(mesh.IsDestroyed));
    }

    /// <summary>No building looks over the edge of its lot into the air.</summary>
    [Fact]
    public void EveryBuildingOnASlopeHasItsFeetInTheGround()
    {
        World.BeginStroke();
        // World x -8 to -4 at z -4 is column 40 to 44 of row 44, inside the block of houses. The
        // hill comes before the town, so that lots are laid on its slope.
        for (var n = 0; n < 8; n++) World.Sculpt(new(-8, -4), new(-4, -4), 3, SculptMode.Hill, 0.6f);
        World.EndStroke();
        Town(World);
        island.Rebuild();
        var walls = new List<MeshRenderer>();
        island.Object.GetAll(walls);
        walls.RemoveAll(static r => r.Object.Name != "Foundations");
        // A lot hangs where the ground at one of its cells is more than 0.05 below its base. A
        // cell number k splits into column k % Grid.N and row k / Grid.N.
        var hanging = WastelandTown.Lots.Where(l => l.cells.Exists(k => island.Terrain.HeightAt(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N)) < l.at.Y - 0.05f)).ToList();
        Assert.NotEmpty(hanging);
        Assert.All(hanging, l => Assert.Contains(walls, r => r.WorldBounds is var b && b.Min.X < l.at.X && b.Max.X > l.at.X && b.Min.Z < l.at.Z && b.Max.Z > l.at.Z && b.Min.Y < l.at.Y));
    }
}
