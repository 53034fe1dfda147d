/*
 * Checks what becomes of the ground between houses: cottages on their plots, and yards with their
 * walls and paving. Each test paints a small world with Sketch, may change the "cottages" or
 * "yards" sheet, and reads the placed walls or planned details. Slots name a cell by its place in
 * the whole grid, and the painting begins at 24,24, so its third cell in the third row is 26.26.
 */
namespace Reedhaven.Game.Tests;

public class CourtyardTests
{
    [Fact]
    public void ALoneHouseBecomesACottageThatFacesItsPlot()
    {
        var w = Sketch.Of("......", "......", "..##..", "......", "......");
        w.EditHouse("cottages", sheet => sheet.Set("26.26", "True"));
        var P = Sketch.Details(w);
        var cottage = P.kit.parts[(int)KitPart.Cottage];
        Assert.True(cottage.Count > 0);
        Assert.DoesNotContain(P.placed, p => p.type == Houses.PlacedType.House);
        // Both painted cells belong to the one cottage.
        Assert.Equal(2, w.cottage.Count(c => c > 0));
    }

    // A yard among houses, one beside a street, and one whose only way out is water
    [Theory]
    [InlineData(" ### | #.# | ### ", "")]
    [InlineData(" ### | #.# |=====", "院门")]
    [InlineData("###|#.#|#~#", "院墙")]
    public void WallsCloseAYardWhereNoHouseDoes(string painting, string expected)
    {
        var w = Sketch.Of(painting.Split('|'));
        // The slot names a side of the yard cell 26,25 in the first two paintings. Where no gate
        // is expected the value is no kind of wall, and the outcome has to be the same as without
        // it.
        w.EditHouse("yards", sheet => sheet.Set("wall/26.25.0", expected == "院门" ? "Gate" : "nonsense"));
        var walls = Sketch.Details(w).placed.Where(p => p.type == Houses.PlacedType.Wall).Select(p => p.kind).ToList();
        Assert.Equal(expected.Length == 0 ? [] : [expected], walls);
    }

    [Fact]
    public void ASheetChangesOneWallAndNothingElse()
    {
        var w = Sketch.Of("####", "#..#", "#..#", "#..#", "====");
        var before = Kinds();
        Assert.Contains(before, wall => wall.kind is "院门" or "月洞门");
        w.EditHouse("yards", sheet =>
        {
            sheet.Set(before[0].slot, "Fence");
            // The smallest int has no positive counterpart, so a pattern number taken from it by a
            // plain Abs would fail.
            sheet.Set(before[0].slot + "/lattice", "-2147483648");
        });
        before[0] = (before[0].slot, "竹篱");
        // Compares slots, kinds and order, so a change to any other wall is found as well.
        Assert.Equal(before, Kinds());

        List<(string slot, string kind)> Kinds() =>
            [.. Sketch.Details(w).placed.Where(p => p.type == Houses.PlacedType.Wall).Select(p => (p.slot, p.kind))];
    }

    [Fact]
    public void AYardIsPavedAnewWhereverItsGroundIsShaped()
    {
        var w = Sketch.Of("######", "#....#", "#....#", "#....#", "######");
        Houses.FindYards(w);
        int[] cells = [.. Enumerable.Range(0, w.yard.Length).Where(k => w.yard[k] == 1)];
        Raise(cells[0], 0.5f);
        var t = Sketch.Terrain(w);
        var before = Yard();
        // Planned twice over the same ground the detail has to be equal, otherwise the differences
        // below would prove nothing.
        Assert.Equal(before, Yard());
        foreach (var k in cells.Skip(1))
        {
            Raise(k, 0.05f);
            // The plan reads the terrain, which follows w.height only when it is rebuilt.
            t.Rebuild(w, w.Embanked());
            var after = Yard();
            Assert.NotEqual(before, after);
            before = after;
        }

        // In yards all ground has the height of the middle of its cell.
        void Raise(int k, float by) => w.height[Grid.Sub * (k % Grid.N) + 2 + Grid.V * (Grid.Sub * (k / Grid.N) + 2)] += by;
        Detail Yard() => Enumerable.Range(0, RowGate.Count).SelectMany(c => Houses.PlanDetails(w, t, Sketch.FurnishedBucket())[c]).Single(d => d.ToString().Contains("YardCells"));
    }

    [Fact]
    public void WholeWallsHaveACornerWhereTheyMeetAndAnEndWhereTheyStop()
    {
        var w = Sketch.Of("####  ", "#.... ", "#.... ", "#.... ", " .... ");
        Houses.FindYards(w);
        Workshop.Workbench.Open();
        // WallKit is static and outlives this test, so it is set back to null in the end even when
        // a check fails.
        Houses.WallKit = Workshop.Workbench.Meshes("Walls");
        try
        {
            var plan = Houses.PlanDetails(w, Sketch.Terrain(w), Sketch.FurnishedBucket());
            var pieces = Enumerable.Range(0, RowGate.Count).SelectMany(c => plan[c]).OfType<Detail<(string set, string piece)>>().Select(d => d.choice).ToList();
            Assert.All(pieces, p => Assert.Equal("mid", p.set));
            // The wall round the open sides turns once and stops twice, so one corner and two ends
            // are expected. Straight pieces are filtered out.
            Assert.Equal(["cornerL", "end1", "end1"], pieces.Select(p => p.piece).Where(p => p.StartsWith("corner") || p.StartsWith("end")).Order());
            // A planned name that is not in the kit would leave a hole in the wall.
            Assert.All(pieces, p => Assert.NotNull(Houses.WallPiece($"{p.set}_{p.piece}_W")));
        }
        finally { Houses.WallKit = null; }
    }
}
