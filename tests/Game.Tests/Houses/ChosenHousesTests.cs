/*
 * Checks that what a player chooses for a house stays with that house while the town around it is
 * painted, erased and undone. Choices are kept in sheets under the key of a house, but keys can
 * change when a row is cut anew, so the tests put a value into Slot and look for the house that
 * carries it afterwards. The order of calls matters: edits change the world at once, while
 * island.Placed shows them only after Rebuild. Several tests step in between the two on purpose.
 * Remove and Apart serve the tests that take houses away or compare places.
 */
namespace Reedhaven.Game.Tests;

public class ChosenHousesTests
{
    const string Slot = "in:p/1";

    /// <summary>Without its neighbour a row is cut anew, and its houses get other keys.</summary>
    [Theory]
    [InlineData(WorldTheme.WaterTown)]
    [InlineData(WorldTheme.Snowland)]
    public void WhatIsChosenForAHouseStaysWhenItsNeighbourGoes(WorldTheme theme)
    {
        var island = IslandTests.Open(i => i.kind = WorldKind.Of(theme));
        var w = island.World;
        var keys = 0;
        // Tries each fifth building from the fourth on. Every round ends with the world undone and
        // rebuilt, so the index keeps meaning the same house.
        for (var n = 3; n < island.Placed.Count; n += 5)
        {
            var (h, start) = (island.Placed[n], w.ToJson());
            if (h.type != Houses.PlacedType.House || h.cells.Count < 2) continue;
            var key = h.key;
            w.EditInterior(key, static sheet => sheet.Set(Slot, "a chair"));
            var neighbour = island.Placed.Where(o => o != h && o.type == h.type).MinBy(o => Apart(o, h))!;
            // Cells shared with h are left alone, otherwise erasing the neighbour would take part
            // of h too.
            w.Paint(Tool.Erase, neighbour.cells.Except(h.cells));
            // Nobody waits until the town has followed.
            w.Undo();
            w.Redo();
            var end = w.ToJson();
            island.Rebuild();
            // Single also fails if the choice was copied to a second house.
            var heir = Assert.Single(island.Placed, p => w.houses.GetValueOrDefault(p.key)?.Get(Slot) is not null);
            Assert.True(Apart(heir, h) < 1, $"{key} became {heir.key}");
            Assert.True(Interiors.CanOpen(heir) || !Interiors.CanOpen(h), $"{key} is too narrow for its rooms");
            if (heir.key != key) keys++;
            // Two steps were made, the choice and the erasing, so two undos have to give exactly
            // the first state and two redos the last.
            w.Undo();
            w.Undo();
            Assert.Equal(start, w.ToJson());
            w.Redo();
            w.Redo();
            Assert.Equal(end, w.ToJson());
            w.Undo();
            w.Undo();
            island.Rebuild();
        }
        // If no key had changed in any round, the test would have shown nothing about moving a
        // sheet to a new key.
        Assert.NotEqual(0, keys);
    }

    /// <summary>Houses of the town are narrower than cells at times, and share them.</summary>
    [Fact]
    public void AHouseGoesAsAWholeAndNeighboursStay()
    {
        var island = IslandTests.Open(static i => i.kind = WorldKind.Of(WorldTheme.WaterTown));
        var w = island.World;
        Sketch.Street(w, 22, 41, 52, path: -1);
        island.Rebuild();
        // Both are copies of the untouched street: each round clears cells directly in w.feature,
        // past the undo steps, and is put back from this clone.
        var (before, feature) = (Houses.StreetHouses(w), (byte[])w.feature.Clone());
        foreach (var placed in island.Placed.FindAll(static p => p.type == Houses.PlacedType.House))
        {
            var house = before.Find(h => h.Key == placed.key)!;
            foreach (var k in Houses.Cleared(w, [placed], island.Placed).Cells) w.feature[k] = 0;
            var after = Houses.StreetHouses(w);
            // For the house itself no plot may cover its old centre any more, and for the others
            // one must. Neighbours of 1.2 or less in width are left out of the check.
            foreach (var other in before)
                if (other == house || other.Plot.Width > 1.2f)
                    Assert.Equal(other != house, after.Exists(h => h.Plot.Contains(other.Plot.Center)));
            feature.CopyTo(w.feature, 0);
        }
    }

    /// <summary>A long street is cut into several rows, and all of them move.</summary>
    [Fact]
    public void WhatIsChosenAlongAStreetStaysWhenItsFirstCellGoes()
    {
        var island = IslandTests.Open(static i => i.kind = WorldKind.Of(WorldTheme.Snowland));
        var w = island.World;
        var street = Sketch.Street(w, 24, 40, 40, path: 1);
        island.Rebuild();
        // Takes the third house of the street and each fourth after it.
        var chosen = island.Placed.FindAll(h => h.type == Houses.PlacedType.House && h.cells.Exists(street.Contains)).Where(static (_, n) => n % 4 == 2)
            .Select(static h => (h.key, h.frame.Translation)).ToArray();
        // The value is the old key itself, so each house can be found again whatever key it has
        // got since.
        foreach (var (key, _) in chosen) w.EditHouse(key, s => s.Set(Slot, key));
        w.Paint(Tool.Erase, [street[0]]);
        // Losing the first cell may shift the houses along the street, so more room is given here
        // than for the tree, which may hardly move them.
        Stays(1.3f);
        w.Undo();
        w.Paint(Tool.Tree, [30 + Grid.N * 38]);
        Stays(0.1f);

        void Stays(float near)
        {
            island.Rebuild();
            foreach (var (key, at) in chosen)
                Assert.True(Vector3.Distance(at, Assert.Single(island.Placed, p => w.houses.GetValueOrDefault(p.key)?.Get(Slot) == key).frame.Translation) < near, key);
        }
    }

    /// <summary>Until the town has followed a step, two houses may be listed under one name.</summary>
    [Fact]
    public void WhatIsChosenGoesWithItsHouseRightAfterTheNeighbour()
    {
        var island = IslandTests.Open(static i => i.kind = WorldKind.Of(WorldTheme.Snowland));
        var w = island.World;
        Sketch.Street(w, 24, 38, 40, path: -1);
        island.Rebuild();
        var houses = island.Placed.FindAll(static h => h is HighlandLot);
        // Pairs each house with the next in the list: the first and second, the second and third,
        // and so on.
        foreach (var (neighbour, house) in houses.Zip(houses.Skip(1)))
        {
            w.EditHouse(house.key, static s => s.Set(Slot, "a chair"));
            // There is no Rebuild between the two removals, so the second works from a list that
            // still holds the neighbour.
            foreach (var h in new[] { neighbour, house })
            {
                Remove(island, h);
                // Ends the step, as the next frame would.
                w.ToJson();
            }
            // A choice left under another key would turn up in some other house later.
            Assert.DoesNotContain(w.houses.Values, static s => s.Has(Slot));
            // Takes back both removals and the choice, so the next pair finds the full street.
            for (var n = 0; n < 3; n++) w.Undo();
            w.ToJson();
        }
    }

    [Theory]
    [InlineData(WorldTheme.WaterTown)]
    [InlineData(WorldTheme.Snowland)]
    public void AStreetIsCutAsIfNobodyHadEverCarriedAHouseThere(WorldTheme theme)
    {
        var island = IslandTests.Open(i => i.kind = WorldKind.Of(theme));
        var w = island.World;
        var street = Sketch.Street(w, 38, 40, 8, path: 1);
        island.Rebuild();
        // These plots are the measure for the end of the test, cut before any house was carried
        // here.
        var plots = Plots();
        w.Undo();
        var empty = w.ToJson();

        var lot = new Houses.Lot(street[3], 0, 2, 1, 1100);
        w.Paint(Tool.House, lot.Cells());
        // Joined to the painting, so cells and sheets are one step. Of the two sheets, the one
        // under the lot's own key gets the choice and the other gets the entry of the lot.
        w.EditHouses([Houses.Lot.Sheet, lot.Key], s =>
        {
            if (s.key == lot.Key) s.Set(Slot, "a chair");
            else lot.Enter(s);
        }, joinLast: true);
        island.Rebuild();
        var house = Assert.Single(island.Placed, h => h.key == lot.Key);
        var carried = w.ToJson();
        Remove(island, house);
        // Comparing the whole text also finds a sheet or an entry that the removal left behind.
        Assert.Equal(empty, w.ToJson());
        w.Paint(Tool.House, street);
        island.Rebuild();
        Assert.Equal(plots, Plots());
        // The first undo takes away the street, the second brings back the carried house with its
        // sheets.
        w.Undo();
        w.Undo();
        Assert.Equal(carried, w.ToJson());

        // Keeps only plots that share more than 0.1 of area with the square from -12 to 12, so
        // that houses elsewhere do not count.
        Rect[] Plots() => [.. Houses.StreetHouses(w).Where(h => h.Plot.SharedArea(new Rect(-12, -12, 12, 12)) > 0.1f).Select(static h => h.Plot)];
    }

    /// <summary>Cottages have no sheet of their own.</summary>
    [Fact]
    public void AChosenHouseDoesNotBecomeACottageWhenItsPathGoes()
    {
        var island = IslandTests.Open();
        var w = island.World;
        w.Paint(Tool.Land, Grid.Rectangle(36, 36, 12, 12));
        w.Paint(Tool.Erase, Grid.Rectangle(36, 36, 12, 12));
        // The site lies well inside the cleared square, so the path on the next cell does too.
        var site = Grid.Rectangle(39, 39, 6, 6).First(static k => Grid.Hash(k % Grid.N, k / Grid.N, 241) < 0.5f);
        w.Paint(Tool.Path, [site + 1]);
        w.Paint(Tool.House, [site]);
        island.Rebuild();
        var house = Assert.Single(island.Placed, h => h.cells.Contains(site));
        // The chosen round has to come first. Its two undos take back the erasing and the choice,
        // while in the other round, which has one step of its own, the second undo reaches further
        // back.
        foreach (var chosen in new[] { true, false })
        {
            if (chosen) w.EditHouse(house.key, static sheet => sheet.Set(Slot, "a chair"));
            w.Paint(Tool.Erase, [site + 1]);
            island.Rebuild();
            Assert.Equal(chosen, island.Placed.Exists(h => h.cells.Contains(site) && w.House(h.key).Has(Slot)));
            w.Undo();
            w.Undo();
        }
    }

    static void Remove(Island island, Houses.Placed h)
    {
        // Works from the list as last built and does not rebuild it, so the caller decides whether
        // the town has followed.
        var (cells, sheets) = Houses.Cleared(island.World, [h], island.Placed);
        Assert.True(island.World.RemoveHouses(cells, sheets));
    }

    static float Apart(Houses.Placed a, Houses.Placed b) => Vector3.Distance(a.frame.Translation, b.frame.Translation);
}
