namespace Reedhaven.Game.Tests;

public class ChosenHousesTests
{
    /// <summary>Without its neighbour a row is cut anew, and its houses get other keys.</summary>
    [Theory]
    [InlineData(WorldTheme.WaterTown)]
    [InlineData(WorldTheme.Snowland)]
    public void WhatIsChosenForAHouseStaysWhenItsNeighbourGoes(WorldTheme theme)
    {
        var island = IslandTests.Open(i => i.kind = WorldKind.Of(theme));
        var w = island.World;
        island.Rebuild();
        var houses = island.Placed.FindAll(static h => h.type == Houses.PlacedType.House && h.cells.Count > 1);
        var keys = 0;
        foreach (var h in houses.Where((_, n) => n % 4 == 1))
        {
            var start = w.ToJson();
            w.EditHouse(h.key, static sheet => sheet.Set("in:p/1", "a chair"));
            island.Rebuild();
            var neighbour = houses.Where(o => o != h).MinBy(o => Apart(o, h))!;
            w.BeginStroke();
            w.Apply(Tool.Erase, neighbour.cells.FindAll(k => !h.cells.Contains(k)), StreetDensity.Original, CellBiome.Default);
            w.EndStroke();
            island.Rebuild();
            var heir = Assert.Single(island.Placed, p => w.houses.GetValueOrDefault(p.key)?.Get("in:p/1") == "a chair");
            Assert.True(Apart(heir, h) < 1, $"{h.key} became {heir.key}");
            if (heir.key != h.key) keys++;
            w.Undo();
            w.Undo();
            Assert.Equal(start, w.ToJson());
            island.Rebuild();
        }
        Assert.NotEqual(0, keys);
    }

    /// <summary>A long street is cut into several rows, and all of them move. Nobody waits until the town has followed.</summary>
    [Fact]
    public void WhatIsChosenAlongAStreetStaysWhenItsFirstCellGoes()
    {
        var island = IslandTests.Open(static i => i.kind = WorldKind.Of(WorldTheme.Snowland));
        var w = island.World;
        var street = Grid.Rectangle(24, 40, 40, 1);
        w.Paint(Tool.Land, Grid.Rectangle(20, 36, 48, 9));
        w.Paint(Tool.Erase, Grid.Rectangle(20, 36, 48, 9));
        w.Paint(Tool.Path, Grid.Rectangle(24, 41, 40, 1));
        w.Paint(Tool.House, street);
        island.Rebuild();
        var chosen = island.Placed.FindAll(h => h.type == Houses.PlacedType.House && h.cells.Exists(street.Contains)).Where(static (_, n) => n % 4 == 2).ToArray();
        foreach (var h in chosen) w.EditHouse(h.key, s => s.Set("in:p/1", h.key));
        w.Paint(Tool.Erase, [street[0]]);
        Stays(1.3f);
        w.Undo();
        w.Paint(Tool.Tree, [30 + Grid.N * 38]);
        Stays(0.1f);

        void Stays(float near)
        {
            island.Rebuild();
            foreach (var h in chosen) Assert.True(Apart(h, Assert.Single(island.Placed, p => w.houses.GetValueOrDefault(p.key)?.Get("in:p/1") == h.key)) < near, h.key);
        }
    }

    static float Apart(Houses.Placed a, Houses.Placed b) => Vector3.Distance(a.frame.Translation, b.frame.Translation);
}
