/*
 * Builds on a snowland island through the interface: placing and dragging pieces in the lab,
 * drawing loops, and copying, deleting and furnishing houses. The constructor paints a sketch,
 * reloads it, aims the camera and opens the lab in placing mode. House tests leave the lab for the
 * edit tool first where they need its sheet or a loop. Edits reach the placed houses after a
 * rebuild, so tests settle before they read them, and they compare the saved text of the world to
 * show that undo restores it.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>Pieces are set down by mouse on a snowy meadow with a brook and a lake.</summary>
public sealed class HighlandBuildingTests : PlayedInterface
{
    /// <summary>
    /// The point (8, 6) of the sketch in world units, from which the tests measure. Row 2 is the
    /// brook and rows 9 to 12 are the lake.
    /// </summary>
    static readonly Vector2 middle = new(Sketch.I - 48 + 8, Sketch.J - 48 + 6);

    readonly World world;
    readonly BuildLab lab;

    public HighlandBuildingTests()
    {
        Preferences.Set("rh.tips.snow", 1);
        var island = IslandScene.Build(WorldTheme.Snowland);
        world = island.World;
        string land = "................", water = "~~~~~~~~~~~~~~~~";
        Sketch.Paint(world, [land, land, water, .. Enumerable.Repeat(land, 6), water, water, water, water, land, land]);
        Assert.True(world.FromJson(world.ToJson()));
        lab = Scene.First<BuildLab>()!;
        Scene.First<IslandCamera>()!.Set(new Vector3(middle.X, Grid.LandH, middle.Y), 12, 0.4f, 0);
        Frames(2);
        Click("tool-Custom");
        Settle(120);
        lab.SetTool(BuildLab.Mode.Place);
    }

    [Fact]
    public void CopiesShareTheirMeshesAndEachStepIsTakenBack()
    {
        var empty = world.ToJson();
        Place("tea-stall", new(-2, 1));
        Place("tea-stall", new(1, 1));
        var (first, second) = (lab.pieces.Standing.First(), lab.pieces.Standing.Last());
        Assert.NotSame(first, second);
        // Two separate pieces, but the same mesh objects in the same order.
        Assert.Equal(Meshes(first), Meshes(second));

        var (before, from) = (world.ToJson(), second.c);
        Drag(from, from + new Vector2(1.2f, 1.2f));
        Assert.NotEqual(from, second.c);
        world.Undo();
        Frames(40);
        Assert.Equal(before, world.ToJson());

        // What shares its meshes leaves them to the others.
        lab.pieces.Demolish(lab.pieces.Standing.Last());
        Frames(40);
        Assert.All(Meshes(lab.pieces.Standing.Single()), static mesh => Assert.False(mesh.IsDestroyed));
        // The drag is already undone, so three steps remain: the demolition and the two placings.
        for (var n = 0; n < 3; n++) world.Undo();
        Frames(40);
        Assert.Equal((empty, 0), (world.ToJson(), lab.pieces.built.Count));
    }

    [Fact]
    public void AWalkStandsOnlyBetweenTwoBanks()
    {
        var before = world.ToJson();
        // Five beyond the middle is row 11, inside the lake. The refusal must leave the saved
        // world unchanged.
        Place("timber-walk", new(0, 5));
        Assert.Equal((before, 0), (world.ToJson(), lab.pieces.Standing.Count()));

        // This is the middle of row 2, the brook, which is one cell wide with land on both sides.
        Place("timber-walk", new(0, -3.5f));
        var walk = Assert.Single(lab.pieces.Standing);
        Assert.NotNull(walk.banks);
        // Over a lake it goes back to its brook.
        Drag(walk.c, middle + new Vector2(0, 5));
        Assert.Equal(middle.Y - 3.5f, walk.c.Y);
    }

    [Fact]
    public void AGateStandsOverTheRoadThatLeadsThroughIt()
    {
        const int I = Sketch.I + 8, From = Sketch.J + 3, To = Sketch.J + 8;
        for (var j = From; j <= To; j++) Sketch.Set(world, I, j, '=');
        // Set here because Place adds the prefix for items, and the gate has another one. A drag
        // that ends where it starts acts as a tap.
        lab.pieces.placeId = "snow.extra.paifang";
        Drag(middle + new Vector2(0.8f, 0), middle + new Vector2(0.8f, 0));
        var gate = Assert.Single(lab.pieces.Standing);
        // Tapped off to one side, the gate still lines up with the middle of the road column.
        Assert.Equal((Grid.CellX(I), 0), (gate.c.X, gate.yaw));
        for (var j = From; j <= To; j++) Assert.Equal(Feature.Path, world.F(I, j));
        // Some cells of the gate are taken by it, while the loop above shows that the road stays a
        // path along its whole length.
        Assert.Contains(gate.cells, k => world.feature[k] == (byte)Feature.Custom);
    }

    [Fact]
    public void AVillageGrowsInALoopOnAMeadowOfFlowers()
    {
        var meadow = Grid.Rectangle(Sketch.I + 6, Sketch.J + 4, 5, 4);
        world.BeginStroke();
        world.Apply(Tool.Tree, meadow, StreetDensity.Original, CellBiome.Rice);
        world.EndStroke();
        Click("lab-back");
        Click("tool-Edit");
        var before = world.ToJson();
        // Steps 0 and 24 fall on the same point, so the loop is closed. Its radius of 1.6 keeps it
        // inside the meadow, which must come back exactly when the loop is erased.
        Pull([.. Enumerable.Range(0, 25).Select(static n => Pixel(middle + 1.6f * new Vector2(MathF.Cos(n * MathF.Tau / 24), MathF.Sin(n * MathF.Tau / 24))))]);
        Assert.Contains(meadow, k => world.feature[k] == (byte)Feature.House);
        Click("loop-eraser");
        Assert.Equal(before, world.ToJson());
    }

    /// <summary>The houses of a row share its cells, each in another way.</summary>
    [Fact]
    public void ACopiedHouseKeepsItsWidthAndItsUse()
    {
        world.Paint(Tool.House, Grid.Rectangle(Sketch.I + 2, Sketch.J + 3, 12, 1));
        world.ApplyBiome(Grid.Rectangle(Sketch.I + 6, Sketch.J + 3, 3, 1), CellBiome.Labrang);
        Click("lab-back");
        Click("tool-Edit");
        Settle();
        var island = Scene.First<Island>()!;
        var free = middle + new Vector2(0.5f, 1.5f);
        // ToArray fixes the list first, because copying and undoing change the placed houses
        // during the loop. Width and look are kept as values for the same reason.
        foreach (var (key, width, look) in island.Placed.OfType<HighlandLot>().Where(h => Apart(h) is > 1 and < 6).Select(static h => (h.key, h.size.X, (h.use, h.gilded))).ToArray())
        {
            Scene.First<Toolbar>()!.Panel<EditSheet>().Choose(key);
            Frames(2);
            Click("edit-copy");
            // The view has made room for the sheet.
            Scene.First<IslandCamera>()!.Set(new Vector3(free.X, Grid.LandH, free.Y), 12, 0.4f, 0);
            Frames(2);
            Pull(Pixel(free));
            Settle();
            // The row lies about four units away, so just the copy can be within one unit of the
            // free spot.
            var copy = Assert.Single(island.Placed.OfType<HighlandLot>(), h => Apart(h) < 1);
            Assert.Equal(width, copy.size.X, 0.03f);
            Assert.Equal(look, (copy.use, copy.gilded));
            // Clears the spot for the next copy.
            world.Undo();
            Settle();
        }

        float Apart(HighlandLot h) => Vector2.Distance(new Vector2(h.frame.Translation.X, h.frame.Translation.Z), free);
    }

    [Fact]
    public void WhatIsChosenForADeletedHouseGoesWithIt()
    {
        world.Paint(Tool.House, Grid.Rectangle(Sketch.I + 2, Sketch.J + 3, 12, 1));
        Click("lab-back");
        Click("tool-Edit");
        Settle();
        var before = world.ToJson();
        foreach (var key in Scene.First<Island>()!.Placed.OfType<HighlandLot>().Select(static h => h.key).ToArray())
        {
            world.EditHouse(key, static sheet => sheet.Set("in:p/1", "a chair"));
            Settle();
            Scene.First<Toolbar>()!.Panel<EditSheet>().Choose(key);
            Frames(2);
            Click("edit-trash");
            Assert.DoesNotContain(world.houses.Values, static sheet => sheet.Has("in:p/1"));
            // Two steps to take back: the deletion, then the chair.
            world.Undo();
            world.Undo();
            Assert.Equal(before, world.ToJson());
            Settle();
        }
    }

    [Fact]
    public void AHouseThatIsBuiltOnByHandLeavesItsNeighbourFurnished()
    {
        world.Paint(Tool.House, Grid.Rectangle(Sketch.I + 2, Sketch.J + 3, 12, 1));
        Settle();
        var placed = Scene.First<Island>()!.Placed;
        var keys = placed.OfType<HighlandLot>().Select(static h => h.key).ToArray();
        // Pairs each house with the next one in the list: keys a, b, c give (a, b) and (b, c).
        foreach (var (key, neighbour) in keys.Zip(keys.Skip(1)))
        {
            world.EditHouse(neighbour, static sheet => sheet.Set("in:p/1", "a chair"));
            Settle();
            lab.Adopt(placed.Find(h => h.key == key)!, world.House(key));
            Settle();
            // Looks for the chair under whatever key a placed house now has, since taking a house
            // out of the row can change the keys of the rest.
            Assert.True(placed.Exists(h => world.House(h.key).Has("in:p/1")), key);
            world.Undo();
            world.Undo();
            Settle();
        }
    }

    [Fact]
    public void WhatIsChosenForAHouseThatIsBuiltOnByHandGoesToNoNeighbour()
    {
        world.Paint(Tool.House, Grid.Rectangle(Sketch.I + 2, Sketch.J + 3, 12, 1));
        Settle();
        var placed = Scene.First<Island>()!.Placed;
        var before = world.ToJson();
        foreach (var key in placed.OfType<HighlandLot>().Select(static h => h.key).ToArray())
        {
            world.EditHouse(key, static sheet => sheet.Set("in:p/1", "a chair"));
            Settle();
            lab.Adopt(placed.Find(h => h.key == key)!, world.House(key));
            Settle();
            // The opposite case to the test above: the chair belongs to the adopted house itself,
            // so no sheet may keep it, or a neighbour could inherit it.
            Assert.DoesNotContain(world.houses.Values, static sheet => sheet.Has("in:p/1"));
            world.Undo();
            world.Undo();
            Settle();
            Assert.Equal(before, world.ToJson());
        }
    }

    [Fact]
    public void ALoopOnAHouseDrawsItAgainAndDeletesItAlone()
    {
        world.Paint(Tool.House, Grid.Rectangle(Sketch.I + 2, Sketch.J + 3, 12, 1));
        Click("lab-back");
        Click("tool-Edit");
        Settle();
        var placed = Scene.First<Island>()!.Placed;
        // FindAll makes a list of its own, so its count still tells how many houses stood before
        // the deletion.
        var houses = placed.FindAll(static p => p is HighlandLot);
        var (house, neighbour) = (houses[3], houses[4]);
        world.EditHouse(neighbour.key, static sheet => sheet.Set("in:p/1", "a chair"));
        var at = new Vector2(house.frame.Translation.X, house.frame.Translation.Z);
        // A radius of 0.25 keeps the loop on this one house.
        Pull([.. Enumerable.Range(0, 25).Select(n => Pixel(at + 0.25f * new Vector2(MathF.Cos(n * MathF.Tau / 24), MathF.Sin(n * MathF.Tau / 24))))]);
        Assert.Equal(1, world.House(house.key).reroll);
        Click("loop-eraser");
        Settle();
        Assert.Equal(houses.Count - 1, placed.Count(static p => p is HighlandLot));
        // Searches by content, because the neighbour's key may differ after the row loses a house.
        Assert.True(placed.Exists(h => world.House(h.key).Has("in:p/1")));
    }

    /// <summary>Without its first cell the row is cut anew, and the open house gets another sheet.</summary>
    [Fact]
    public void AnOpenHouseStaysOpenAndFurnishedWhenItsNeighbourGoes()
    {
        var street = Grid.Rectangle(Sketch.I + 2, Sketch.J + 3, 12, 1);
        world.Paint(Tool.House, street);
        Click("lab-back");
        Click("tool-Edit");
        Settle();
        var house = Scene.First<Island>()!.Placed.FindAll(static p => Interiors.CanOpen(p) && p is HighlandLot)[2];
        var (key, at) = (house.key, house.frame.Translation);
        Scene.First<Toolbar>()!.Panel<EditSheet>().Choose(key);
        Frames(2);
        Click("rooms-window");
        world.Paint(Tool.Erase, [street[0], street[^1]]);
        Frames(1);
        var rooms = Interiors.Current!;
        // Adds the chair after one frame, before the island has settled, so it has to survive the
        // change of sheet.
        Assert.True(rooms.Add("armchair", null));
        Settle();
        Assert.NotEqual(key, rooms.house.key);
        // The same rooms object is still open and holds the chair once, neither lost nor doubled.
        Assert.Equal((rooms, 1), (Interiors.Current, rooms.items.Count(static i => i.name == "p0")));
        Assert.True(Vector3.Distance(at, rooms.house.frame.Translation) < 1);
    }

    /// <summary>
    /// Needs a piece whose copy is built and whose children all have a mesh renderer.
    /// </summary>
    static Mesh[] Meshes(BuildLab.LabProp p) => [.. p.copy!.Children.Select(static o => o.Get<MeshRenderer>()!.Mesh!)];

    void Place(string name, Vector2 at)
    {
        lab.pieces.placeId = "snow.item." + name;
        Drag(middle + at, middle + at);
    }

    void Drag(Vector2 from, Vector2 to)
    {
        // Sheets are closed first, so that the pointer's path is free of them.
        Scene.First<Toolbar>()!.CloseSheets();
        // Seven points from start to end, both included; equal ends make a press without movement.
        Pull([.. Enumerable.Range(0, 7).Select(k => Pixel(Vector2.Lerp(from, to, k / 6f)))]);
        Frames(40);
    }
}
