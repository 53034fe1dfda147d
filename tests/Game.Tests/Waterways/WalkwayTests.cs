/*
 * Covers boardwalks on the lake, galleries between houses and the map of surfaces that tells
 * walkers how high they stand. A walkway is stored in the world as a chain of cells, and Routes
 * gives only those that can stand at the moment, so a blocked one disappears and returns without
 * being placed again. Town paints a sketch and rebuilds everything before a test begins. K turns
 * sketch columns and rows into a cell index, and Ways prints routes back in the same columns and
 * rows.
 */
namespace Reedhaven.Game.Tests;

public sealed class WalkwayTests : IDisposable
{
    public void Dispose() => Scene.Clear();

    static int K(int x, int z) => Sketch.I + x + Grid.N * (Sketch.J + z);

    static Island Town(params string[] lines)
    {
        var island = IslandTests.Open(_ => { });
        Sketch.Paint(island.World, lines);
        island.World.HousesChanged();
        island.RebuildAll();
        return island;
    }

    static string Ways(World w) => string.Join("; ", Walkways.Routes(w).Select(r => string.Join(' ', r.cells.Select(k => $"{k % Grid.N - Sketch.I},{k / Grid.N - Sketch.J}"))));

    /// <summary>
    /// Cells in a chain must be neighbours: 3880 and 3881 are, 3880 and 3882 leave a gap. Going
    /// back over a cell is allowed, but a single cell, a word or a negative number spoils the
    /// entry.
    /// </summary>
    [Theory]
    [InlineData("3880,3881", true)]
    [InlineData("3880,3881,3880", true)]
    [InlineData("3880", false)]
    [InlineData("3880,3882", false)]
    [InlineData("5,6", false)]
    [InlineData("3880,x", false)]
    [InlineData("3880,-1", false)]
    [InlineData("", false)]
    public void OnlyAChainOfCellsIsAWalkway(string text, bool sound)
    {
        var w = Sketch.Of("..");
        w.EditWalkways(sheet =>
        {
            sheet.Set("gallery/1", text);
            // This sound gallery counts in every case and the entry under flags in none, so the
            // result is 2 or 1. A bad entry must not take the good one down with it.
            sheet.Set("gallery/2", "3976,3977");
            sheet.Set("flags/3", "3880,3881");
        });
        Assert.Equal(sound ? 2 : 1, Walkways.Routes(w).Count);
    }

    [Fact]
    public void ABoardwalkStepsAsideOnItsWayAshore()
    {
        var island = Town("....", "    ", "    ", "    ", "    ");
        var w = island.World;
        // One cell from the bank is too near for a boardwalk; three cells out it is accepted.
        Assert.False(Walkways.PlaceLake(island, K(1, 1)));
        Assert.True(Walkways.PlaceLake(island, K(1, 3)));
        Assert.Equal("1,3 2,3 2,2 2,1 1,1 1,0", Ways(w));
        island.Rebuild();
        Assert.Contains(island.Placed, p => p.kind == "湖心亭");

        // A house in its way hides it, and the stroke that clears the way gives it back
        w.Paint(Tool.House, [K(1, 0)]);
        // The route is only hidden. Its cells stay stored, which is why clearing the house brings
        // it back without another PlaceLake.
        Assert.Equal("", Ways(w));
        w.BeginStroke();
        for (var n = 0; n < 2; n++) w.Apply(Tool.Erase, [K(1, 0)], StreetDensity.Original, CellBiome.Default);
        w.EndStroke();
        Assert.NotEqual("", Ways(w));

        // Cell 2,2 lies in the middle of the route, and losing one cell hides all of it.
        w.Paint(Tool.Erase, [K(2, 2)]);
        Assert.Equal("", Ways(w));
        w.Undo();
        Assert.NotEqual("", Ways(w));
        var copy = new World();
        copy.FromJson(w.ToJson());
        Assert.Equal(Ways(w), Ways(copy));
    }

    /// <summary>Seen at a slant, what is behind a house is hidden by it.</summary>
    [Fact]
    public void AGalleryIsDrawnFromTheHousesUnderThePointer()
    {
        using var hand = new Hand(Tool.Path, Sketch.Of("........", "........", "##....##", "........"));
        hand.Island.RebuildAll();
        hand.Brush.Corridor = true;
        var eye = Scene.MainCamera!.Object;
        eye.Position = new Vector3(0, 30, 30);
        // The camera stands as high as it is far back and looks at the origin, so it sees the
        // houses at 45 degrees.
        eye.Rotation = Rotation.Look(-eye.Position);
        // On the ground the pointer is in row 1, behind the houses of row 2. The gallery must
        // still come out in row 2, because the houses cover that spot in the picture.
        var (x, z) = (Sketch.I - 48, Sketch.J - 48 + 1.5f);
        hand.Mouse(InputEventKind.MouseDown, x + 1, z).Mouse(InputEventKind.MouseMoved, x + 7, z).Mouse(InputEventKind.MouseUp, x + 7, z);
        Assert.Equal("2,2 3,2 4,2 5,2", Ways(hand.World));
    }

    [Fact]
    public void AGalleryLeadsFromHouseToHouse()
    {
        var island = Town("##......", "##......", "     ...", "     ...", "......##", "......##");
        // A gallery needs a house at both ends, and cell 4,0 is open land.
        Assert.Null(Walkways.GalleryPath(island, K(4, 0), K(6, 4), true));
        Assert.False(Walkways.PlaceGallery(island, K(1, 0), K(4, 4)));
        Assert.True(Walkways.PlaceGallery(island, K(1, 0), K(6, 4)));
        // The route holds only the cells between the houses: it begins right of the first and ends
        // just above the second.
        Assert.Equal("2,0 3,0 4,0 5,0 6,0 6,1 6,2 6,3", Ways(island.World));
        island.World.Undo();
        Assert.Equal("", Ways(island.World));
    }

    [Fact]
    public void FeetStandOnThePaving()
    {
        var island = Town("....", "====", "====", "....");
        float x = Grid.CellX(Sketch.I + 1) + 0.375f, z = Grid.CellZ(Sketch.J + 1) + 0.375f, ground = island.Terrain.HeightAt(x, z);
        // The paving lifts a foot only when the given height is near it. From the ground it adds
        // 0.015 to 0.05, while -0.2 below and 0.7 above come back unchanged, as does a point three
        // cells away.
        Assert.InRange(island.Surface.At(x, z, ground), ground + 0.015f, ground + 0.05f);
        Assert.Equal(-0.2f, island.Surface.At(x, z, -0.2f));
        Assert.Equal(0.7f, island.Surface.At(x, z, 0.7f));
        Assert.Equal(ground, island.Surface.At(x, z - 3, ground));
        Assert.True(island.Surface.CoversWater(x, z));
        Assert.False(island.Surface.CoversWater(500, 0));
    }

    /// <summary>Only what changed is drawn anew into the map of surfaces; the rest must stay, and nothing old may remain.</summary>
    [Fact]
    public void FeetFollowPavingThatComesAndGoes()
    {
        var island = Town("....", "====", "====", "....");
        var before = Walked();
        island.World.Paint(Tool.Erase, [K(1, 1), K(2, 1)]);
        island.Rebuild();
        var without = Walked();
        // Without this check the comparison after the undo would also pass if the map never
        // changed.
        Assert.NotEqual(before, without);
        island.World.Undo();
        island.Rebuild();
        Assert.Equal(before, Walked());

        // From nothing, the same map comes out as from the other town
        island.World.Redo();
        var json = island.World.ToJson();
        island = Town("  ");
        island.World.FromJson(json);
        island.RebuildAll();
        // The island that was updated piece by piece and the one built from the saved world must
        // give the same heights, or something old was left in the map.
        Assert.Equal(without, Walked());

        float[] Walked()
        {
            var found = new List<float>();
            // The samples start one unit outside the sketch, so traces beyond its edge are found
            // too. They come in a fixed order and are compared one by one without tolerance.
            for (var z = Grid.CellZ(Sketch.J) - 1; z < Grid.CellZ(Sketch.J + 4); z += 0.1f)
                for (var x = Grid.CellX(Sketch.I) - 1; x < Grid.CellX(Sketch.I + 4); x += 0.1f) found.Add(island.Surface.At(x, z, Grid.LandH));
            return [.. found];
        }
    }
}
