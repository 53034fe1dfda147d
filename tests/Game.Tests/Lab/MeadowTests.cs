/*
 * Plays the building lab through mouse, touch and buttons, and checks what then stands and what
 * the world's text says. The constructor paints a small map, opens the lab and aims the camera;
 * after that Draw turns places on the meadow into pixels and Pull drags along them. The tests
 * share the fields island and lab and the point middle, from which most places are measured. Texts
 * from ToJson are compared around undo and redo, so a refused action must leave the text as it
 * was. After an undo, houses and pieces are often fetched again, and frames are run where the
 * scene has to catch up.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>Houses, walls and pieces are built by mouse on a bare meadow with a canal and a short painted street.</summary>
public sealed partial class MeadowTests : PlayedInterface
{
    /// <summary>
    /// Column 8 and row 6 of the sketch, a corner where four cells meet. Measured from here, the
    /// street lies at y 4 to 5, the painted house at 5 to 6 and the canal at 6 to 7.
    /// </summary>
    static readonly Vector2 middle = new(Sketch.I - 48 + 8, Sketch.J - 48 + 6);

    readonly Island island;
    readonly BuildLab lab;
    World World => island.World;

    /// <summary>
    /// The order matters: the map is painted and reloaded from its own text before the lab is
    /// looked up, and the lab is opened before a test draws.
    /// </summary>
    public MeadowTests()
    {
        island = IslandScene.Build();
        Sketch.Paint(World, [.. Enumerable.Repeat("................", 10), "======..........", "..###...........", "~~~~~~~~~~~~~~~~", "................"]);
        Assert.True(World.FromJson(World.ToJson()));
        lab = Scene.First<BuildLab>()!;
        See(middle, 9);
        Click("tool-Custom");
        Settle(120);
    }

    [Fact]
    public void EachHandleChangesTheHouseAndOneUndoTakesThatBack()
    {
        Draw(new(-1, 0), new(0.9f, 0.9f));
        // A press on the house that was just drawn must not build a second one.
        Draw(new Vector2(0, 0.5f));
        var house = Assert.Single(lab.houses.built);
        See(house.c, 6);
        var seen = lab.hand.Handles(Scene.MainCamera!).Select(static h => h.Handle.kind).ToArray();
        // Guards the loop below: with fewer handles, some kinds would go untested unnoticed.
        Assert.Equal(9, seen.Length);
        for (var n = 0; n < seen.Length; n++)
        {
            // The handles are asked for anew in each round, because the undo may have moved them.
            // Their places count y from the other edge of the screen than the mouse does, hence
            // Flip.
            var (before, from) = (World.ToJson(), lab.hand.Handles(Scene.MainCamera!)[n].Place);
            // Ridges end at the middle, corners at the next line of the grid.
            var way = seen[n] switch
            {
                BuildLab.Drag.Ridge => Pixel(house.c) - Flip(from),
                BuildLab.Drag.Corner => 1.2f * (Flip(from) - Pixel(house.c)),
                BuildLab.Drag.Turn => Pixel(house.c + new Vector2(1, 0)) - Flip(from),
                _ => new Vector2(0, -40),
            };
            // A corner 100 pixels from the middle of the house is pulled another 120 outwards, far
            // enough to reach the next line of the grid. The stop halfway makes it a drag with
            // more than one move.
            Pull(Flip(from), Flip(from) + way / 2, Flip(from) + way);
            Assert.True(before != World.ToJson(), $"{seen[n]} {n} changes nothing");
            World.Undo();
            Frames(40);
            Assert.Equal(before, World.ToJson());
            // The undo may have put another object in the house's place, so it is looked up and
            // chosen again for the next round.
            house = lab.houses.Standing.Single();
            lab.houses.sel = house;
        }
    }

    /// <summary>One that was built freely must not jump onto the grid.</summary>
    [Fact]
    public void ATapOnlyChoosesAHouse()
    {
        // Without snapping the house lands beside the grid. Snapping is then switched on again, so
        // a tap that counted as a drag would shift it.
        lab.snap = false;
        Draw(new(-1.3f, 0.2f), new(0.3f, 1.1f));
        lab.snap = true;
        // With nothing chosen, the tap itself has to choose the house.
        lab.Unpick();
        var house = Assert.Single(lab.houses.Standing);
        var place = house.c;
        // Two pixels across and one down are the tremble of a hand, not a drag.
        Pull(Pixel(place), Pixel(place) + new Vector2(2, 1));
        Assert.Same(house, lab.houses.sel);
        Assert.Equal(place, house.c);
    }

    /// <summary>The wall is back in the text but not yet seen when a house is painted over it.</summary>
    [Fact]
    public void AWallComesBackWithTheStrokeThatTookItAway()
    {
        lab.SetTool(BuildLab.Mode.Wall);
        Draw(new(-3, -2.5f), new(3, -2.5f));
        World.Undo();
        Frames(40);
        World.Redo();
        // No frame may pass between the redo and this stroke, or the wall would be seen again and
        // the case would be lost. The cell spans -3 to -2, and the wall runs through it at -2.5.
        World.Paint(Tool.House, [Grid.Cell(middle.X) + Grid.N * Grid.Cell(middle.Y - 3)]);
        World.Undo();
        Frames(2);
        Assert.Single(lab.walls.Standing);
    }

    /// <summary>What a press brings onto a wall, the same press takes away again.</summary>
    [Theory]
    [InlineData(BuildLab.Mode.Window)]
    [InlineData(BuildLab.Mode.Decor)]
    [InlineData(BuildLab.Mode.Ivy)]
    public void WallsAreFurnishedByPresses(BuildLab.Mode mode)
    {
        Draw(new(-1, 0), new(0.9f, 0.9f));
        var house = Assert.Single(lab.houses.built);
        See(house.c, 5);
        lab.SetTool(mode);
        // A point on the front of the house, half its depth from the middle and 0.3 above its
        // base.
        var wall = Pixel(lab.houses.Frame(house).Point(new Vector3(0.1f, 0.3f, house.spec.Wf / 2)));
        var before = Hung();
        Pull(wall);
        Assert.NotEqual(before, Hung());
        Pull(wall);
        Assert.Equal(before, Hung());
        // Takes back the second press, so what the first one hung is there again.
        World.Undo();
        Frames(2);
        Assert.NotEqual(before, Hung());

        (int, int, int) Hung()
        {
            // The house is looked up at each call, since an undo may have replaced it.
            var s = lab.houses.Standing.Single().spec;
            return (s.windows.Count, s.decor.Count, s.ivy.Count);
        }
    }

    [Fact]
    public void ALineBecomesAWallAHouseOrACourtyard()
    {
        lab.SetTool(BuildLab.Mode.Wall);
        // Thirteen points 30 degrees apart: the last falls on the first, which closes the ring.
        Vector2[] ring = [.. Enumerable.Range(0, 13).Select(static n => new Vector2(MathF.Cos(n * MathF.Tau / 12), MathF.Sin(n * MathF.Tau / 12)))];

        // Too short, over the canal, through the painted house
        foreach (var line in (Vector2[][])[[new(0, 0), new(0.1f, 0)], [new(0, 4), new(0, 7.5f)], [new(-5, 5.5f), new(-2, 5.5f)]])
        {
            var before = World.ToJson();
            Draw(line);
            // A refused line changes neither the text nor the number of walls, and so adds no step
            // to the four undos below.
            Assert.Equal((before, 0), (World.ToJson(), lab.walls.Standing.Count()));
        }

        Draw(new(-3, -3), new(3, -3));
        var wall = Assert.Single(lab.walls.Standing);
        var seed = wall.Seed;
        Draw(new(-3, -3), new(3, -3));
        Assert.Same(wall, Assert.Single(lab.walls.Standing));
        // The same line drawn again keeps the wall but gives it another seed. That counts as a
        // step of its own.
        Assert.NotEqual(seed, wall.Seed);
        // A plain wall owns no cells of the grid, unlike the house that a closed line becomes.
        Assert.Equal((2, false, 0), (wall.spec.pts.Count, wall.spec.closed, wall.cells.Count));

        Draw([.. ring.Select(static p => 1.5f * p)]);
        var house = lab.walls.Standing.Last();
        Assert.True(house is { spec: { closed: true, roof: true }, cells.Count: > 3 });
        Assert.All(house.cells, k => Assert.Equal((byte)Feature.Custom, World.feature[k]));

        // The same line around the house swallows nothing.
        Draw([.. ring.Select(static p => 2.6f * p)]);
        // A ring of radius 2.6 would enclose the house of radius 1.5, so it stays an open wall.
        Assert.False(lab.walls.Standing.Last().spec.closed);
        Assert.True(house.Alive);

        var all = World.ToJson();
        // Four steps: the wall, its new seed, the house and the outer ring.
        for (var n = 0; n < 4; n++) World.Undo();
        Frames(40);
        Assert.Empty(lab.walls.built);
        for (var n = 0; n < 4; n++) World.Redo();
        Assert.Equal(all, World.ToJson());
    }

    /// <summary>Otherwise each metre would cost more than the last one.</summary>
    [Fact]
    public void OnlyTheNewestPartOfAWallIsBuiltWhileItIsDrawn()
    {
        lab.SetTool(BuildLab.Mode.Wall);
        Do(InputEventKind.MouseMoved, Ahead(0));
        Do(InputEventKind.MouseDown, Ahead(0));
        // Ahead runs in four rows of 40 points, 0.16 apart, and turns at each end. Point 39 and
        // point 40 both lie at x 3.24, so the line steps straight over to the next row.
        for (var n = 1; n < 80; n++) Do(InputEventKind.MouseMoved, Ahead(n));
        var first = Parts()[0];
        for (var n = 80; n < 160; n++) Do(InputEventKind.MouseMoved, Ahead(n));
        // The same object, not an equal one: the first part must not have been rebuilt while 80
        // more points were added.
        Assert.Same(first, Parts()[0]);
        var wall = Assert.Single(lab.walls.Standing);
        Assert.Equal(160, wall.spec.pts.Count, 5.0);
        // Each point has to lie within the bounds of some part, so that no stretch is missing
        // between old and new parts.
        Assert.All(wall.spec.pts, p => Assert.Contains(Parts(), m => m.WorldBounds is var b && b.Min.X <= p.X && p.X <= b.Max.X && b.Min.Z <= p.Y && p.Y <= b.Max.Z));
        Do(InputEventKind.MouseUp, Ahead(159));
        Frames(2);
        // When the button is released, no leftover mesh from the drawing may remain beside the
        // children of the body.
        Assert.Equal(wall.body!.Children.Count, Parts().Count);

        // To and fro
        Vector2 Ahead(int n) => Pixel(middle + new Vector2((n / 40 % 2 == 0 ? n % 40 : 39 - n % 40) * 0.16f - 3, 0.5f * (n / 40) - 2));

        List<MeshRenderer> Parts()
        {
            var found = new List<MeshRenderer>();
            lab.walls.built[0].body!.GetAll(found);
            return found;
        }
    }

    /// <summary>The hand meets a wall at its top, behind which it sees other ground.</summary>
    [Fact]
    public void AWallThatBeginsAtAnotherStandsAtItsFoot()
    {
        lab.SetTool(BuildLab.Mode.Wall);
        Draw(new(-3, -1), new(3, -1));
        var first = Assert.Single(lab.walls.Standing);
        // Aims at nine tenths of the wall's height, where the ray would otherwise meet ground
        // farther back.
        var top = Pixel(new Vector3(middle.X + 1, first.foot + 0.9f * first.spec.height, middle.Y - 1));
        // A press without a drag builds nothing.
        Pull(top);
        Assert.Single(lab.walls.Standing);
        Pull(top, Pixel(middle + new Vector2(1, 0.5f)), Pixel(middle + new Vector2(1, 2)));
        var second = lab.walls.Standing.Last();
        Assert.NotSame(first, second);
        // The second wall has to begin at the foot of the first, not on the ground seen behind its
        // top.
        Assert.True(first.spec.DistanceTo(second.spec.pts[0]) < 0.06f);

        // Nothing begins in the middle of a house.
        Draw([new(-2, 0), new(-0.5f, 0), new(-0.5f, 1.5f), new(-2, 1.5f), new(-2, 0)]);
        var house = lab.walls.Standing.Last();
        Assert.True(house.spec.closed);
        // The ring spans -2 to -0.5 and 0 to 1.5, so this is the middle of its roof.
        var roof = Pixel(new Vector3(middle.X - 1.25f, house.foot + house.spec.height, middle.Y + 0.75f));
        Pull(roof, roof + new Vector2(40, 60), roof + new Vector2(80, 120));
        Assert.Same(house, lab.walls.Standing.Last());
    }

    [Fact]
    public void APathGoesThroughAWallAndAPaintedHouseTakesItDown()
    {
        lab.SetTool(BuildLab.Mode.Wall);
        Draw(new(-3, 2.5f), new(3, 2.5f));
        lab.SetTool(BuildLab.Mode.Path);
        Draw(new(1, 0), new(1, 4));
        Frames(3);
        var wall = Assert.Single(lab.walls.Standing);
        var (at, width) = Assert.Single(wall.spec.gates);
        // The gate is measured along the wall from its start: the wall begins at -3 and the path
        // crosses at 1, which makes 4.
        Assert.Equal((4, lab.paths.pathWidth), (at, width), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.1f && MathF.Abs(a.Item2 - b.Item2) < 0.1f);

        // One can walk through, and only there.
        var stops = new List<(float From, float To)>();
        // The wall runs along x, so the extent in x is enough to tell what blocks the way.
        lab.CollectWalkWalls((place, size) => stops.Add((place.Translation.X - size.X / 2, place.Translation.X + size.X / 2)));
        Assert.DoesNotContain(stops, s => s.From < middle.X + 1 && s.To > middle.X + 1);
        // One box on either side of the gate.
        Assert.Equal(2, stops.Count);

        var built = World.ToJson();
        World.Paint(Tool.House, [Grid.Cell(middle.X - 2) + Grid.N * Grid.Cell(middle.Y + 2.5f)]);
        // The wall has to be gone at once, before a frame has passed.
        Assert.Empty(lab.walls.Standing);
        World.Undo();
        Frames(2);
        Assert.Single(lab.walls.Standing);
        // The single undo must bring back the gate along with the wall.
        Assert.Equal(built, World.ToJson());
    }

    [Fact]
    public void PiecesArePlacedMovedJoinedAndRefused()
    {
        lab.catalog = new BuildCatalog
        {
            entries =
            [
                new() { id = "arbor", group = "亭塔", family = "seats", size = new Vector3(0.9f) },
                new() { id = "bench", group = "小品", family = "seats", size = new Vector3(0.9f, 0.3f, 0.9f) },
                new() { id = "panel", group = "构件", size = new Vector3(1, 0.4f, 0.06f) },
                new() { id = "plank", group = "桥", size = new Vector3(0.9f, 0.1f, 2.9f), spans = true },
            ],
        };
        lab.SetTool(BuildLab.Mode.Place);

        // Onto the grid, and a tap on the same kind brings another of the family
        Place("arbor", new(0.3f, 0.2f));
        var seat = Assert.Single(lab.pieces.Standing);
        // From (0.3, 0.2) the piece is drawn to the middle of its cell.
        Assert.Equal(middle + new Vector2(0.5f), seat.c);
        Draw(new Vector2(0.5f));
        // The piece stays the same object and changes its id from one of the family to the other.
        Assert.Equal("bench", seat.id);
        // Undo leaves it chosen.
        foreach (var (back, id) in ((bool, string)[])[(true, "arbor"), (false, "bench")])
        {
            if (back) World.Undo();
            else World.Redo();
            Frames(30);
            Assert.Equal(id, lab.pieces.sel?.id);
        }
        // Undo and redo may have replaced the object, so the chosen one is taken from here on.
        seat = lab.pieces.sel!;
        Draw(new(0.5f), new(2.5f));
        Assert.Equal(middle + new Vector2(2.5f), seat.c);
        Assert.Equal([Cell(seat.c)], seat.cells);

        // Not into the street, and not into the water
        var before = World.ToJson();
        Draw(new(2.5f), new(-4.5f, 5.5f));
        // A refused drag leaves the piece where it was before, not at the last free place on the
        // way.
        Assert.Equal(middle + new Vector2(2.5f), seat.c);
        Place("arbor", new(0.5f, 6.5f));
        Assert.Equal(before, World.ToJson());
        Place("plank", new(0.5f, 6.5f));
        var bridge = lab.pieces.Standing.Last();
        // The plank is 2.9 long and spans, so it may cross the canal. It owns the two cells under
        // its ends, one step to either side of its centre, and not the water between.
        Assert.Equal([Cell(bridge.c - Vector2.UnitY), Cell(bridge.c + Vector2.UnitY)], bridge.cells);

        // Panels stand in one line, and share the cell in which they meet.
        Place("panel", new(-2, -2));
        // Released 0.9 along and 0.05 beside the first panel, it is drawn into line, exactly one
        // panel length of 1 away.
        Place("panel", new(-1.1f, -1.95f));
        var panels = lab.pieces.Standing.Where(static p => p.id == "panel").ToArray();
        Assert.Equal(panels[0].c + Vector2.UnitX, panels[1].c, (a, b) => Vector2.Distance(a, b) < 0.001f);
        lab.Adopt("arbor", middle + new Vector2(4.5f, -3.5f), 90, 0.8f, null);
        Frames(1);
        Assert.Equal("arbor", lab.pieces.sel?.id);
        // The pieces are listed in the order in which they were placed.
        Assert.Equal(["bench", "plank", "panel", "panel", "arbor"], lab.HandProps().Select(static p => p.id));

        var all = World.ToJson();
        while (World.CanUndo) World.Undo();
        Frames(30);
        Assert.Empty(lab.pieces.built);
        while (World.CanRedo) World.Redo();
        Assert.Equal(all, World.ToJson());

        void Place(string id, Vector2 at)
        {
            lab.pieces.placeId = id;
            Draw(at);
        }

        // The grid is one long row of cells, so the row number is multiplied by the width Grid.N.
        static int Cell(Vector2 at) => Grid.Cell(at.X) + Grid.N * Grid.Cell(at.Y);
    }

    /// <summary>Nor does a piece jump, however long a trembling hand rests on it.</summary>
    [Fact]
    public void APieceBesideTheGridStaysThereUntilItIsPulled()
    {
        lab.catalog = new BuildCatalog { entries = [new() { id = "arbor", group = "亭塔", size = new Vector3(0.9f) }] };
        lab.SetTool(BuildLab.Mode.Place);
        lab.pieces.placeId = "arbor";
        lab.snap = false;
        Draw(new Vector2(0.3f, 0.2f));
        lab.snap = true;
        var (seat, at) = (Assert.Single(lab.pieces.Standing), Pixel(middle + new Vector2(0.3f, 0.2f)));
        var place = seat.c;
        // The hand rests for 40 frames before it trembles by a few pixels, so a long press must
        // not turn into a drag either.
        Do(InputEventKind.MouseDown, at);
        Frames(40);
        Do(InputEventKind.MouseMoved, at + new Vector2(2, 1));
        Do(InputEventKind.MouseUp, at + new Vector2(2, 1));
        Frames(2);
        Assert.Equal(place, seat.c);
    }

    [Fact]
    public void APaintedHouseIsAdoptedAndGivenBack()
    {
        // A house with cells is needed, since the cells are compared after the adoption.
        var painted = island.Placed.Find(static p => p.type == Houses.PlacedType.House && p.cells.Count > 0)!;
        var before = World.ToJson();
        Click("lab-back");
        Click("tool-Edit");
        See(new Vector2(painted.frame.Translation.X, painted.frame.Translation.Z), 9);
        var roof = Pixel(painted.frame.Point(new Vector3(0, 0.7f * painted.size.Y, 0)));
        Pull(roof);
        Click("edit-adopt");
        Frames(2);
        var house = Assert.Single(lab.houses.Standing);
        Assert.Same(house, lab.houses.sel);
        // Sorted on both sides, because which cells are owned matters and not their order.
        Assert.Equal(painted.cells.Order(), house.cells.Order());
        Assert.All(house.cells, k => Assert.Equal((byte)Feature.Custom, World.feature[k]));

        // From then on it has no sheet, and the player is told where it is changed.
        Click("lab-back");
        See(house.c, 9);
        Pull(Pixel(house.c));
        Assert.Null(Find("close"));
        Assert.True(Scene.First<Toolbar>()!.Panel<Toast>().Showing);
        // One undo gives the painted house back, although the lab has been left in the meantime.
        World.Undo();
        Assert.Equal(before, World.ToJson());
    }

    /// <summary>The ground behind its roof is free. What is drawn out of it begins at its foot.</summary>
    [Theory]
    [InlineData(BuildLab.Mode.House, false)]
    [InlineData(BuildLab.Mode.Wall, false)]
    [InlineData(BuildLab.Mode.Place, false)]
    [InlineData(BuildLab.Mode.Terrain, false)]
    [InlineData(BuildLab.Mode.Path, true)]
    [InlineData(BuildLab.Mode.Plant, true)]
    public void NothingIsBuiltBehindAPaintedHouse(BuildLab.Mode mode, bool drawn)
    {
        lab.SetTool(mode);
        lab.pieces.placeId = "arbor";
        var painted = island.Placed.Find(static p => p.type == Houses.PlacedType.House)!;
        Scene.First<IslandCamera>()!.Set(painted.frame.Translation, 9, 1.1f, 0);
        Frames(2);
        var (before, roof) = (World.ToJson(), Pixel(painted.frame.Point(new Vector3(0, 0.7f * painted.size.Y, 0))));
        Pull(roof);
        // In all six modes a mere press on the roof is refused and counted.
        Assert.Equal((before, 1), (World.ToJson(), lab.Refusals));
        var (from, to) = (Pixel(middle + new Vector2(4, 0)), Pixel(middle + new Vector2(5, 0)));
        Pull(roof, from, to);
        // Dragged out onto the meadow, paths and plants are drawn and the count stays at 1. The
        // other modes are refused again, which makes 2.
        Assert.Equal((drawn, drawn ? 1 : 2), (before != World.ToJson(), lab.Refusals));

        if (drawn) World.Undo();
        Frames(30);
        // The same by touch, resting on the roof first. The undo above leaves the text as it was
        // before, so here too a change shows that something was drawn; a refusal makes 3.
        Do(InputEventKind.TouchDown, roof, finger: 1);
        Frames(10);
        Do(InputEventKind.TouchMoved, from, finger: 1);
        Do(InputEventKind.TouchMoved, to, finger: 1);
        Do(InputEventKind.TouchUp, to, finger: 1);
        Frames(2);
        Assert.Equal((drawn, drawn ? 1 : 3), (before != World.ToJson(), lab.Refusals));
    }

    [Fact]
    public void APathOutOfAHouseOutlastsTheSavingOfTheWorld()
    {
        var painted = island.Placed.Find(static p => p.type == Houses.PlacedType.House)!;
        lab.SetTool(BuildLab.Mode.Path);
        Draw(new(4, 2), new(5, 2));
        var (before, front) = (World.ToJson(), Pixel(painted.frame.Point(new Vector3(0, 0.3f * painted.size.Y, 0))));
        // The button stays down from here until after the pause, so the stroke has to survive the
        // saving.
        Do(InputEventKind.MouseDown, front);
        // As long as nothing changes, the world is saved within seconds.
        Frames(150);
        // A hand may leave the house and let go within one frame.
        Do(InputEventKind.MouseUp, Pixel(middle + new Vector2(4, 0)));
        // No move was sent between press and release, so the path rests on these two places alone.
        Frames(2);
        Assert.NotEqual(before, World.ToJson());
    }

    /// <summary>A path that leads to a door is erased from there on too, but nothing else that the eraser only passes.</summary>
    [Fact]
    public void TheEraserBeginsBeforeAPaintedHouse()
    {
        var painted = island.Placed.Find(static p => p.type == Houses.PlacedType.House)!;
        See(new Vector2(painted.frame.Translation.X, painted.frame.Translation.Z), 9);
        var (before, front) = (World.ToJson(), Pixel(painted.frame.Point(new Vector3(0, 0.3f * painted.size.Y, 0))));
        var away = front + new Vector2(0, 200);
        // Twenty-five points from the house to 200 pixels away make a slow, even stroke, unlike
        // the quick one of two points at the end.
        Vector2[] way = [.. Enumerable.Range(0, 25).Select(n => Vector2.Lerp(front, away, n / 24f))];
        lab.SetTool(BuildLab.Mode.Path);
        Pull(way);
        Assert.NotEqual(before, World.ToJson());
        lab.SetTool(BuildLab.Mode.Erase);
        Pull(front);
        // Pressing the eraser on the house is not counted as a refusal, and the drag that follows
        // must restore the text from before the path.
        Assert.Equal(0, lab.Refusals);
        // A quick hand is far away from the house by the next frame.
        Pull(front, away);
        Assert.Equal(before, World.ToJson());
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.85f)]
    public void AGalleryBeginsAtAHouseThatWasBuiltByHandWhereverItIsPressed(float up)
    {
        var painted = island.Placed.Find(static p => p.type == Houses.PlacedType.House)!;
        var at = new Vector2(painted.frame.Translation.X, painted.frame.Translation.Z);
        // Places the new house 4 to 5.9 beside the painted one, which leaves room for the gallery.
        Draw(at - middle + new Vector2(4, -0.4f), at - middle + new Vector2(5.9f, 0.5f));
        var house = Assert.Single(lab.houses.Standing);
        lab.houses.SetRoof(house, true);
        Settle(60);
        Scene.First<Toolbar>()!.CloseSheets();
        Scene.First<Brush>()!.SetTool(Tool.Path);
        Scene.First<Brush>()!.Corridor = true;
        See((at + house.c) / 2, 12);
        var before = World.ToJson();
        // The press falls on the new house near its foot or high up, depending on the case, and
        // the drag ends at the front of the painted one.
        var (from, to) = (Pixel(new Vector3(house.c.X, Grid.LandH + up, house.c.Y)), Pixel(painted.frame.Point(new Vector3(0, 0.3f, painted.size.Z / 2))));
        Pull(from, Vector2.Lerp(from, to, 0.5f), to);
        Assert.NotEqual(before, World.ToJson());
    }

    [Fact]
    public void BirdsAndSmokeComeToRoofsThatWereBuiltByHand()
    {
        for (var n = 0; n < 8; n++)
        {
            // Two rows of four: x is -5, -2, 1 and 4, y is -4 and -1.
            var h = lab.houses.AddHouse(middle + new Vector2(3 * (n % 4) - 5, 3 * (n / 4) - 4), 0);
            (h.spec.Lf, h.spec.Wf, h.spec.roof) = (1.94f, 0.9f, true);
            lab.houses.Settle(h, isNew: true);
        }
        Frames(600);
        Assert.Equal(8, BuildLab.HandRidges.Count);
        // One ridge with a bird on it is enough, as they need not settle on all eight.
        Assert.Contains(BuildLab.HandRidges, static r => Birds.Startle((r.from + r.to) / 2, 1) > 0);

        // A chimney that was set on one later smokes too.
        Assert.Empty(BuildLab.HandChimneys);
        lab.houses.built[0].spec.decor.Add(new LabDecor { kind = 2, born = (float)Clock.SceneTime });
        // The chimney was added to the spec directly, so the change has to be reported before it
        // can smoke.
        lab.history.Changed();
        Frames(200);
        Assert.Single(BuildLab.HandChimneys);
    }

    void See(Vector2 at, float distance)
    {
        // The frames after this let the camera take its place before pixels are worked out from
        // it.
        Scene.First<IslandCamera>()!.Set(new Vector3(at.X, Grid.LandH, at.Y), distance, 0.6f, 0);
        Frames(2);
    }

    /// <summary>Draws a line on the ground, seen from the middle of the meadow. The card of what was chosen would cover a part of it.</summary>
    void Draw(params ReadOnlySpan<Vector2> line)
    {
        Scene.First<Toolbar>()!.CloseSheets();
        var points = new List<Vector2> { Pixel(middle + line[0]) };
        // Twelve steps for each stretch, starting at 1 because its first point is already in the
        // list. A line of two points thus gives 13.
        for (var n = 1; n < line.Length; n++)
            for (var k = 1; k <= 12; k++) points.Add(Pixel(middle + Vector2.Lerp(line[n - 1], line[n], k / 12f)));
        Pull([.. points]);
    }

    /// <summary>
    /// Changes between places that count y from the top and from the bottom of the screen; applied
    /// twice, it gives the first place again.
    /// </summary>
    static Vector2 Flip(Vector2 p) => p with { Y = App.ScreenHeight - p.Y };
}
