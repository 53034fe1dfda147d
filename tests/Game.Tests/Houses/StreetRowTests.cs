/*
 * Checks how painted house cells are cut into rows, how rows become houses, and when a row has to
 * be built again. Sketch.Rows gives each row its front, its cells and the marks of cells with a
 * back; Sketch.Town builds all of them into a HouseParts bucket, whose placed list and mesh
 * builders the tests inspect. Describe turns that bucket into text, so two builds can be compared
 * as strings. Random paintings come from fixed seeds, so a failure can be repeated. Buckets reused
 * between builds have to go through Empty first.
 */
namespace Reedhaven.Game.Tests;

public class StreetRowTests
{
    // Each row: front index, first cell, length, and how many of its houses are two cells deep
    public static TheoryData<string[], string[]> Paintings => new()
    {
        // A house in open water faces the first direction; beside a street, the street
        { ["#"], ["0 (0,0) 1 deep 0"] },
        { ["#", "="], ["0 (0,0) 1 deep 0"] },
        { ["=", "#"], ["1 (0,1) 1 deep 0"] },
        // Long streets are cut after 14 houses
        { ["####################", "===================="], ["0 (0,0) 14 deep 0", "0 (14,0) 6 deep 0"] },
        // Entered from its far end, a run of 15 keeps its last house
        { ["===============", "###############"], ["1 (0,1) 1 deep 0", "1 (14,1) 14 deep 0"] },
        // Houses closed in by others are the backs of those before them
        { ["=====", "#####", "#####", "#####", "====="], ["1 (4,1) 5 deep 0", "3 (0,2) 1 deep 0", "2 (4,2) 1 deep 0", "0 (0,3) 5 deep 3"] },
    };

    /// <summary>
    /// Fronts 0 and 1 look down and up the painting, 2 and 3 to the right and left. A row that
    /// looks up starts at its right end: in the last block "1 (4,1) 5" begins at column 4. The
    /// three inner cells of that block's middle line face no street and become the backs in "0
    /// (0,3) 5 deep 3".
    /// </summary>
    [Theory, MemberData(nameof(Paintings))]
    public void HousesStandInRowsAlongTheirBestSide(string[] painting, string[] rows) =>
        Assert.Equal(rows, Sketch.Rows(Sketch.Of(painting)).Select(row =>
            $"{row.front} ({row.cells[0].i - Sketch.I},{row.cells[0].j - Sketch.J}) {row.cells.Count} " +
            $"deep {row.cells.Count(c => row.hasBack[c.i + Grid.N * c.j])}"));

    [Fact]
    public void AStepInTheGroundPartsARow()
    {
        var w = Sketch.Of("######", "======");
        // Heights lie on a finer grid than cells: Grid.V points to a line and Grid.Sub to a cell.
        // This levels the two painted lines at 0.7, so that only the step below can part the row.
        Array.Fill(w.height, 0.7f, Grid.V * Grid.Sub * Sketch.J, Grid.V * Grid.Sub * 2);
        // Points beyond the left edge of column 2 rise to 1.0, while the edge itself stays at 0.7.
        // Columns 0 and 1 are thus level, and the six houses part into 2 and 4.
        for (var k = 0; k < w.height.Length; k++)
            if (k % Grid.V > Grid.Sub * (Sketch.I + 2)) w.height[k] += 0.3f;
        Assert.Equal([2, 4], Sketch.Rows(w).Select(row => row.cells.Count));
    }

    /// <summary>Compounds from the catalogue came to towns that had long been lived in, and one cannot enter them.</summary>
    [Fact]
    public void ACourtNeverTakesThePlaceOfAHouseThatSomebodyHasFurnished()
    {
        var w = Sketch.Of([.. Enumerable.Repeat(new[] { new string('=', 40), new string('#', 40), "" }, 8).SelectMany(static row => row)]);
        var courts = Courts();
        Assert.NotEmpty(courts);
        // One furnished piece is enough to take the court away. The explicit "hanok" below
        // outweighs it, since the furniture is still on the sheet then.
        w.House(courts[0]).Set("in/0/chair", "1");
        Assert.DoesNotContain(courts[0], Courts());
        w.House(courts[0]).Set("hanok", "True");
        Assert.Contains(courts[0], Courts());

        List<string> Courts() => [.. Sketch.Town(w).placed.Where(static p => p.kind == "院落").Select(static p => p.key)];
    }

    // A street is drawn from its seeds alone: these houses stood here yesterday and will stand here tomorrow
    [Fact]
    public void APaintedStreetKeepsItsHouses()
    {
        var w = Sketch.Of("", "=====", "#####", "#####", "#####", "==  b", "## ##");
        // Each line gives key, kind, width, height, depth, roof form, band and bays, as Describe
        // writes them. The six widths of the first row add up to 4.99, about its five cells. Any
        // change to the order in which a house draws from its seed shows here as different houses.
        Assert.Equal(
        [
            "row1.26.30 铺子 0.99 1.65 0.85 0 Flush Planks,Counter",
            "row1.26.31 民居 0.59 1.65 0.85 0 Flush Door",
            "row1.26.32 铺子 1.11 1.66 0.85 0 Flush Planks,Counter,Planks",
            "row1.26.33 民居 0.53 1.68 0.85 0 Flush MoonGate",
            "row1.26.34 客栈 1.19 1.65 0.85 0 Flush Lattice,Door,Lattice",
            "row1.26.35 铺子 0.58 1.58 0.85 1 Flush Open",
            "row3.24.27 客栈 1.00 1.62 0.85 0 Veranda Lattice,Door",
            "row2.28.32 民居 1.00 1.57 0.85 0 PentEave Window,MoonGate",
            "row0.28.23 客栈 0.82 1.65 0.85 0 Terrace Lattice,Door",
            "row0.28.24 民居 1.04 1.64 0.85 0 PentEave SmallWindow,BoardDoor",
            "row0.28.25 客栈 1.71 1.59 1.85 2 Veranda Lattice,Lattice,Door,Lattice",
            "row0.28.26 茶馆 1.44 1.63 0.85 0 Terrace Open,Lattice,Lattice",
            "row1.30.38 民居 1.25 1.64 0.85 0 PentEave Window,MoonGate,SmallWindow",
            "row1.30.39 酒楼 0.75 1.55 0.85 0 PentEave Lattice,Open",
            "row0.30.24 茶馆 1.00 1.59 0.85 2 Balcony Lattice,Lattice",
            "row1.30.35 茶馆 1.00 1.58 0.85 2 Terrace Lattice,Lattice",
        ], Describe(w));
    }

    [Fact]
    public void EveryPaintedHouseStandsWhateverTheSheetsSay()
    {
        var random = new Random(5);
        string[] slots =
        [
            "recipe", "floors", "deck", "landmark", "hall", "end/left", "end/right", "lane", "hanok", "porch", "character", "wood", "court",
            "roof/form", "roof/ridge", "roof/tiles", "roof/rolled", "front/door", "front/band", "front/upperWhole", "front/lattice",
            "front/bay0/ground", "front/bay0/upper", "trade", "lou/tiers", "lou/glaze", "awning/colour", "salt/roof", "front/upperKind",
            "front/bay1/ground", "front/bay1/upper", "front/timberGround", "front/timberUpper", "banner", "wallName", "lanterns",
        ];
        // Most slots get a value meant for another one: names where numbers belong, numbers beyond
        // the range of an int, fractions, and an empty text. Reading a sheet must survive all of
        // them.
        string[] values =
        [
            "", "True", "False", "-1", "0", "3", "7", "99", "2147483647", "-2147483648", "99999999999", "1.5", "Tower", "Hall", "Study",
            "Gable", "Guanyin", "Terrace", "Counter", "Rice", "Shop, Inn", "水",
            "Balcony", "Veranda", "MoonGate", "Arch", "Lattice", "Open", "Propped", "Home", "TeaHouse",
        ];
        var w = Sketch.Of();
        var P = Sketch.FurnishedBucket();
        for (var town = 0; town < 30; town++)
        {
            Empty(P);
            Sketch.Paint(w, RandomPainting(random));
            for (var k = 0; k < w.houseSpacing.Length; k++) w.houseSpacing[k] = (byte)random.Next(5);
            // The rows are laid out here just to reach the spec of each house; between 0 and 5
            // random slots are then set on it before the town is built.
            foreach (var (cells, front, hasBack) in Sketch.Rows(w))
                foreach (var u in new Houses.StreetRow(w, cells, front, hasBack).units)
                    for (var n = random.Next(6); n > 0; n--)
                        u.spec.Set(slots[random.Next(slots.Length)], values[random.Next(values.Length)]);

            Sketch.Town(w, P);
            var built = P.placed.SelectMany(p => p.cells).ToHashSet();
            Assert.All(Sketch.Rows(w).SelectMany(row => row.cells), c => Assert.Contains(c.i + Grid.N * c.j, built));
            // The kit is shared by the houses built into this bucket and Empty does not reset it,
            // so a house that changes tint or light must put them back, or the next would inherit
            // them.
            Assert.Equal((Colours.White, false), (P.kit.woodTint, P.kit.forceLit));
            foreach (var g in P.Builders)
                foreach (var at in g.pos.Span)
                    if (!float.IsFinite(at.X + at.Y + at.Z)) Assert.Fail($"A vertex of {g.tag} at {at}");
        }
    }

    // Neighbours may share a roof, but keep their uses and fronts
    [Fact]
    public void DrawingOneHouseAgainLeavesTheOthersAndCanBeUndone()
    {
        var w = Sketch.Of("########", "========", "        ");
        var before = Fronts();
        var key = before[3].key;
        w.EditHouse(key, sheet => sheet.reroll++);
        var after = Fronts();
        // The entries hold plain values and text, so Except compares them by content and leaves
        // the houses that differ: only the one drawn again.
        Assert.Equal([key], before.Except(after).Select(house => house.key));

        w.EditHouse(key, sheet => sheet.Set("recipe", "Study"));
        Assert.Equal("书斋", Fronts()[3].kind);
        // Each edit is a step of its own: the first undo takes back the recipe but keeps the new
        // draw, the second takes back the draw.
        w.Undo();
        Assert.Equal(after, Fronts());
        w.Undo();
        Assert.Equal(before, Fronts());

        List<(string key, string kind, int floors, string bays)> Fronts() =>
            [.. Sketch.Town(w).placed.Select(p => (p.key, p.kind, p.floors, p.FrontBayNames))];
    }

    // The island builds a row again only when both its fingerprint and the print of its houses have changed
    [Fact]
    public void ARowThatAStrokeChangesHasOtherPrints()
    {
        var random = new Random(8);
        var t = new IslandTerrain();
        var P = Sketch.Bucket();
        var w = Sketch.Of();
        var gate = new RowGate();
        for (var town = 0; town < 200; town++)
        {
            Sketch.Paint(w, RandomPainting(random));
            Dictionary<long, string[]> around = [], houses = [];
            foreach (var row in Sketch.Rows(w))
            {
                var built = Describe(w, row, P);
                // Keeps what was built under each print. After the strokes, a row that shows a
                // known print must build exactly the same. Both prints are tested separately,
                // since one unchanged print is enough to skip the building. A new print with an
                // unchanged result is allowed: it costs time, but shows nothing stale.
                around[gate.Fingerprint(w, t, row.cells, row.front, row.hasBack)] = built;
                houses[Print(row)] = built;
            }
            // The ranges 18 and 14 are the width and height of RandomPainting, so the strokes land
            // inside the painted part.
            for (var n = 0; n < 3; n++) Sketch.Set(w, Sketch.I + random.Next(18), Sketch.J + random.Next(14), "#=b. C"[random.Next(6)]);
            foreach (var row in Sketch.Rows(w))
            {
                if (around.TryGetValue(gate.Fingerprint(w, t, row.cells, row.front, row.hasBack), out var before)) Assert.Equal(before, Describe(w, row, P));
                if (houses.TryGetValue(Print(row), out before)) Assert.Equal(before, Describe(w, row, P));
            }
        }

        long Print(RowGate.RowPlan row) => new Houses.StreetRow(w, row.cells, row.front, row.hasBack).Print();
    }

    [Fact]
    public void APlacedBuildingFindsTheHouseThatHoldsMostOfIt()
    {
        var w = Sketch.Of("########", "========", "        ", "   .....", "   ..#..", "   .....");
        int Cell(int x, int z) => Sketch.I + x + Grid.N * (Sketch.J + z);
        var replaced = new List<string>();
        var house = Sketch.Town(w).placed.MaxBy(p => p.cells.Count)!;
        Assert.Equal(house.key, Houses.PlacementKey(w, [.. house.cells], replaced));
        Assert.Null(Houses.PlacementKey(w, [Cell(1, 1), Cell(1, 2)], replaced));
        Assert.Empty(replaced);

        // A lone cottage stays one, unless somebody builds on its plot
        w.EditHouse("cottages", sheet => sheet.Set("29.28", "True"));
        Assert.Null(Houses.PlacementKey(w, [Cell(0, 1)], replaced));
        Assert.Equal(1, w.cottage[Cell(5, 4)] > 0 ? 1 : 0);
        Assert.NotNull(Houses.PlacementKey(w, [Cell(5, 4)], replaced));
        Assert.Equal(["29.28"], replaced);
    }

    // A row is as high as its highest cell; on a level street nothing is added
    [Theory]
    [InlineData(0)]
    [InlineData(0.06f)]
    public void HousesOnASlopeStandOnStone(float slope)
    {
        var w = Sketch.Of("######", "======", "......");
        var level = Sketch.Town(w);
        // Four height points make a cell, so this is the column in the painting, held between 0
        // and 5. At 0.06 the ground climbs from 0 to 0.3 across the row and stays level beyond it.
        for (var v = 0; v < w.height.Length; v++) w.height[v] += slope * Maths.Clamp(v % Grid.V / 4f - Sketch.I, 0, 5);
        var P = Sketch.Town(w);
        Assert.Equal(slope > 0, P.stone.Count > level.stone.Count);

        // Under both ends of the row stone reaches the ground
        foreach (var x in new[] { Sketch.I - 47.9f, Sketch.I - 42.1f })
        {
            // Min throws when nothing is found, so a row without any stone near its ends fails as
            // well.
            var lowest = P.stone.pos.Span.ToArray().Where(p => MathF.Abs(p.X - x) < 0.15f && p.Z < Sketch.J - 47).Min(p => p.Y);
            Assert.True(lowest <= w.HeightAt(x, Sketch.J - 47.5f), $"{lowest}");
        }
    }

    /// <summary>Streets and canals side by side, with a slip of the brush here and there.</summary>
    static string[] RandomPainting(Random random)
    {
        var lines = new string[14];
        for (var z = 0; z < lines.Length; z++)
        {
            var street = "##= .="[random.Next(6)];
            // A line is all houses or all street with a chance of 2 in 6 each, and one of the
            // other two signs otherwise. One cell in twelve is then drawn from the wider set.
            lines[z] = string.Concat(Enumerable.Range(0, 18).Select(_ => random.Next(12) == 0 ? "#=b. tPC"[random.Next(8)] : street));
        }
        return lines;
    }

    static void Empty(HouseParts P)
    {
        foreach (var g in P.Builders) g.Clear();
        P.placed.Clear();
    }

    static string[] Describe(World w) => Describe(Sketch.Town(w));

    /// <summary>
    /// Builds one row alone into the emptied bucket. The hashes catch changes in the meshes that
    /// key, size and bays do not show.
    /// </summary>
    static string[] Describe(World w, RowGate.RowPlan row, HouseParts P)
    {
        Empty(P);
        Houses.Row(w, P, row.cells, row.front, row.hasBack, null, null);
        return [.. Describe(P), .. P.Builders.Select(static g => $"{g.Count} {g.ContentHash():x}")];
    }

    static string[] Describe(HouseParts P) =>
        [.. P.placed.Select(p => $"{p.key} {p.kind} {p.size.X:0.00} {p.size.Y:0.00} {p.size.Z:0.00} {p.roofForm} {p.facade?.band} {p.FrontBayNames}")];
}
