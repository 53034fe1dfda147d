/*
 * Checks what paths do where they arrive or pass: doors, stairs and passages in houses, lanes
 * through a wood, courts, walkways and bridges. Houses get their measurements before Settle, and
 * paths are painted directly or drawn by mouse. Mostly a few frames must pass before the result is
 * read from the house's spec, the map's features or the list of bridges. Several tests then undo a
 * step, so a stroke and its consequences have to come and go together.
 */
namespace Reedhaven.Game.Tests;

// What paths bring forth where they arrive
public sealed partial class MeadowTests
{
    /// <summary>Doors as "side place", then stairs after +, then passages after =. The house is 1.94 long and 0.9 deep.</summary>
    [Theory]
    [InlineData(0,    "0.3,3 0.3,0.5",                 "0 0.3")]            // to the front
    [InlineData(0,    "0.3,3 0.3,0.8",                 "")]                 // not all the way
    [InlineData(0,    "0.3,3 0.3,0.5 0.7,3 0.7,0.5",   "0 0.3;0 0.7")]      // two ways side by side
    [InlineData(0,    "0.3,3 0.3,0.5 0.3,-3 0.3,-0.5", "0 0.3;1 -0.3=0.3")] // straight through
    [InlineData(0,    "3,0 1.1,0",                     "2 0")]              // to one end
    [InlineData(0.3f, "0.3,3 0.3,0.95",                "0 0.3+0 0.3")]      // to the foot of the stairs
    [InlineData(0.3f, "0.3,0.62 0.3,0.6",              "")]                 // under the stairs
    public void DoorsOpenWherePathsArrive(float elev, string paths, string expected)
    {
        var h = lab.houses.AddHouse(middle, 0);
        (h.spec.Lf, h.spec.Wf, h.spec.elev) = (1.94f, 0.9f, elev);
        // Settling follows the measurements, so the paths meet a house of this size. Its front
        // lies 0.45 from the middle: a path that ends at 0.5 reaches it, one that ends at 0.8 does
        // not.
        lab.houses.Settle(h, isNew: true);
        lab.paths.pathWidth = 0.2f;
        var points = Array.ConvertAll(paths.Split(' '), static p => new Vector2(float.Parse(p.Split(',')[0]), float.Parse(p.Split(',')[1])));
        // Points are taken in pairs, so four points make two separate strokes and nothing is
        // painted between them.
        for (var n = 0; n < points.Length; n += 2) lab.paths.Paint(middle + points[n], middle + points[n + 1], erase: false);
        Frames(2);
        Assert.Equal(expected, Found());

        // Without the path, the door has gone too.
        foreach (var p in points) lab.paths.Paint(middle + p, middle, erase: true);
        Frames(2);
        Assert.Equal("", Found());

        // A missing + or = means no stairs or no passages. In "0 0.3;1 -0.3=0.3" the path at x 0.3
        // meets side 0 at 0.3 and side 1 at -0.3, because the back counts in the opposite
        // direction. Near adds 0f so that a rounded -0 is written as 0.
        string Found()
        {
            var s = h.spec;
            var text = string.Join(';', s.doors.Select(static d => $"{d.side} {Near(d.t)}"));
            if (s.stairs.Count > 0) text += "+" + string.Join(';', s.stairs.Select(static d => $"{d.side} {Near(d.t)}"));
            return s.passages.Count > 0 ? text + "=" + string.Join(';', s.passages.Select(Near)) : text;
        }

        // A path is as exact as its squares.
        static string Near(float v) => (MathF.Round(v * 10) / 10 + 0f).ToString("0.#");
    }

    /// <summary>A wood is painted first and built through, or painted over what stands.</summary>
    [Theory]
    [InlineData(BuildLab.Mode.Path)]
    [InlineData(BuildLab.Mode.Wall)]
    public void NoTreeStandsOnAPathOrInAWall(BuildLab.Mode mode)
    {
        // The middle is column 8 and row 6 of the sketch, so this wood covers x -3 to 3 and y -2
        // to 1 around it. The line drawn at y -0.5 runs through its second row.
        const int I = Sketch.I + 5, J = Sketch.J + 4;
        void Wood()
        {
            World.Paint(Tool.Tree, Grid.Rectangle(I, J, 6, 3));
            Frames(2);
        }
        // Reads 11 columns and 7 rows, then cuts off the first 5 and 4, which leaves the 6 by 3
        // cells of the wood.
        string[] Trees() => [.. Sketch.Read(11, 7, k => World.feature[k] == (byte)Feature.Tree ? 't' : '.')[4..].Select(static line => line[5..])];

        Wood();
        Assert.Equal(["tttttt", "tttttt", "tttttt"], Trees());
        lab.SetTool(mode);
        Draw(new(-2.5f, -0.5f), new(2.5f, -0.5f));
        string[] lane = ["tttttt", "......", "tttttt"];
        Assert.Equal(lane, Trees());
        World.Undo();
        Assert.DoesNotContain('.', string.Concat(Trees()));
        World.Redo();
        // Now the order is reversed: the path or wall already stands when the trees are painted
        // over it.
        Wood();
        Assert.Equal(lane, Trees());
    }

    /// <summary>It reaches into cells that it does not own, and plants wait for as long as it stands on them.</summary>
    [Fact]
    public void TreesAndPlantsGiveWayToAHouseBesideTheGrid()
    {
        // The middle lies on a corner of the grid, so these are the four cells that meet there.
        var around = Grid.Rectangle(Grid.Cell(middle.X) - 1, Grid.Cell(middle.Y) - 1, 2, 2);
        World.Paint(Tool.Tree, around);
        lab.garden.PaintPlants(middle, middle, erase: false);
        Frames(9);
        Assert.Single(lab.garden.Items);
        var wood = World.ToJson();
        var h = lab.houses.AddHouse(middle, 0);
        lab.houses.Settle(h, isNew: true);
        Frames(9);
        Assert.Empty(lab.garden.Items);
        Assert.Equal(1, around.Count(k => World.feature[k] == (byte)Feature.Custom));
        // The house owns one of the four cells, yet the trees have gone from the other three too.
        Assert.Equal(3, around.Count(k => World.feature[k] == (byte)Feature.None));
        World.Undo();
        Frames(9);
        Assert.Single(lab.garden.Items);
        Assert.Equal(wood, World.ToJson());
    }

    /// <summary>A path that ends in a ring leads to a door, and one that goes on leads through a court.</summary>
    [Theory]
    [InlineData(0.75f, true)]
    [InlineData(-2, false)]
    public void ARingAtTheEndOfAPathIsAHouse(float end, bool house)
    {
        lab.paths.Paint(middle + new Vector2(0, 3), middle + new Vector2(0, end), erase: false);
        lab.SetTool(BuildLab.Mode.Wall);
        // The ring's sides lie 1 from the middle. A path that ends at 0.75 crosses one side and
        // stops inside, one that ends at -2 crosses two and leaves again.
        Draw([new(-1, -1), new(1, -1), new(1, 1), new(-1, 1), new(-1, -1)]);
        Assert.Equal(house, Assert.Single(lab.walls.Standing).spec.closed);
    }

    /// <summary>One goes in at the front and out at the back, and nowhere else.</summary>
    [Fact]
    public void AHouseStopsWhoeverWalksBesideItsPassage()
    {
        // Turned by 90 degrees, the house has its depth along x, so the path along x at 0.3 passes
        // from front to back.
        var h = lab.houses.AddHouse(middle, 90);
        (h.spec.Lf, h.spec.Wf) = (1.94f, 0.9f);
        lab.houses.Settle(h, isNew: true);
        lab.paths.Paint(middle + new Vector2(-2, 0.3f), middle + new Vector2(2, 0.3f), erase: false);
        Frames(2);
        Assert.Single(h.spec.passages);
        var stops = new List<(Matrix4x4 Place, Vector3 Size)>();
        // The inverse brings a point of the world into the box's own axes, where it can be
        // compared with half the size however the house is turned.
        lab.CollectWalkWalls((place, size) => stops.Add((place.Inverse(), size)));
        // Samples 0.9, 0.6, 0.3, 0, -0.3 and -0.6 along the house. The third lies on the path and
        // is the one free place.
        Assert.Equal("##.###", string.Concat(Enumerable.Range(0, 6).Select(n => Stopped(middle + new Vector2(0.3f, 0.9f - 0.3f * n)) ? '#' : '.')));

        bool Stopped(Vector2 p) => stops.Exists(s => s.Place.Point(new Vector3(p.X, 0, p.Y)) is var at && MathF.Abs(at.X) < s.Size.X / 2 && MathF.Abs(at.Z) < s.Size.Z / 2);
    }

    [Fact]
    public void RaisedHousesAreJoinedByAWalkway()
    {
        // Centres 2.4 apart and houses 1.94 long leave a gap of 0.46. The second is turned by 360
        // degrees, so a full turn must not hinder the link.
        BuildLab.LabHouse a = Raised(-1.2f, 0), b = Raised(1.2f, 1);
        Frames(2);
        Assert.Equal((a, b), Assert.Single(lab.houses.Links) is var link ? (link.first, link.second) : default);
        Assert.Equal((2, 3), (Assert.Single(a.spec.doors).side, Assert.Single(b.spec.doors).side));
        Assert.False(a.spec.joinRight);

        // Wall to wall there is nothing to bridge.
        b.c = a.c + new Vector2(1.95f, 0);
        // The place was assigned directly, so the change has to be reported. The gap is now 1.95 -
        // 1.94 = 0.01.
        lab.history.Changed();
        Frames(2);
        Assert.Empty(lab.houses.Links);
        Assert.Equal((true, true), (a.spec.joinRight, b.spec.joinLeft));

        BuildLab.LabHouse Raised(float x, int turns)
        {
            var h = lab.houses.AddHouse(middle + new Vector2(x, 0), 360 * turns);
            (h.spec.Lf, h.spec.Wf, h.spec.elev) = (1.94f, 0.9f, 0.3f);
            lab.houses.Settle(h, isNew: true);
            return h;
        }
    }

    [Fact]
    public void APathOverTheCanalGetsABridgeAndASecondStrokeAnother()
    {
        See(middle + new Vector2(0, 5), 9);
        lab.SetTool(BuildLab.Mode.Path);

        // Halfway there is only a jetty.
        Draw(new(0, 4), new(0, 6.1f));
        Assert.Empty(Bridges.Of(World).Free);
        // The canal begins at 6, so the stroke ends 0.1 beyond its edge. A missing floor counts as
        // 0 and fails the range.
        Assert.InRange(lab.paths.Floor(new Vector3(middle.X, 0, middle.Y + 6.1f)) ?? 0, 0.36f, 0.4f);
        World.Undo();
        var before = World.ToJson();
        Draw(new(0, 4), new(0, 9));
        var bridge = Assert.Single(Bridges.Of(World).Free);
        Assert.Equal((1, new Vector2(middle.X, middle.Y + 6.5f)), (bridge.S, Middle(bridge)), Near);
        Assert.Contains(island.Placed, p => p.slot == bridge.slot);
        Assert.True(World.customJson.Length > 0);
        var (crossed, look) = (World.ToJson(), Look());

        Draw(new(0.1f, 5), new(-0.1f, 8));
        Frames(1);
        Assert.NotEqual(look, Look());
        // The second stroke changes the look, but the bridge must keep its slot and hw.
        Assert.Equal((bridge.slot, bridge.hw), Assert.Single(Bridges.Of(World).Free) is var next ? (next.slot, next.hw) : default);
        var again = World.ToJson();
        World.Undo();
        Frames(1);
        Assert.Equal((crossed, look), (World.ToJson(), Look()));
        World.Redo();
        Assert.Equal(again, World.ToJson());

        // The same from a save, and gone with the path
        Assert.True(World.FromJson(again));
        Frames(2);
        Assert.Equal(bridge.F, Assert.Single(Bridges.Of(World).Free).F);
        Assert.True(World.FromJson(before));
        Frames(2);
        Assert.Empty(Bridges.Of(World).Free);
        Assert.DoesNotContain(island.Placed, p => p.slot == bridge.slot);

        static Vector2 Middle(Bridges.Plan b) => b.F.Point(new Vector3(b.S / 2f, 0, 0)) is var p ? new Vector2(p.X, p.Z) : default;
        static bool Near((int S, Vector2 At) a, (int S, Vector2 At) b) => a.S == b.S && Vector2.Distance(a.At, b.At) < 0.15f;
        // Gives an empty text unless there is exactly one bridge.
        string Look() => Bridges.Of(World).Free is [var b] ? $"{Bridges.KindName(b)} {b.variant} {Bridges.Print(World, island.Terrain, b)}" : "";
    }
}
