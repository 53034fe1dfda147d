/*
 * Checks that highland houses come out the same however their row is walked, and that drawing
 * again, moving, removing or painting over them does no harm to neighbours and plots. Worlds are
 * painted from text, one character to a cell. Sketch.Rows gives the rows of house cells, and a
 * Street hands out the houses of a row one by one until it returns null. Houses are built into a
 * fresh bucket, whose points Shape turns into a number to compare. The random paintings have fixed
 * seeds, so a failure can be repeated.
 */
namespace Reedhaven.Game.Tests;

public class HighlandHouseTests
{
    static World Highland(params string[] lines)
    {
        var w = new World { snowland = true };
        Sketch.Paint(w, lines);
        w.Activate();
        return w;
    }

    /// <summary>All houses by their keys, and for each a number that stands for its shape.</summary>
    static Dictionary<string, int> Shapes(World w)
    {
        var shapes = new Dictionary<string, int>();
        foreach (var (cells, front, hasBack) in Sketch.Rows(w))
            for (var street = new TibetanHouses.Street(w, cells, front, hasBack); street.Next() is { } house;)
            {
                var P = Sketch.Bucket();
                house.Build(P);
                // Add throws on a key it already has, so this also checks that no two houses share
                // one.
                shapes.Add(house.key, Shape(P));
            }
        return shapes;
    }

    static int Shape(HouseParts P)
    {
        // HashCode is seeded anew in each process, so these numbers compare only within one run
        // and cannot be written down as expected values. Positions and their order count; colours
        // and indices do not.
        var hash = new HashCode();
        foreach (var g in P.Builders)
            foreach (var p in g.pos.Span) hash.Add(p);
        return hash.ToHashCode();
    }

    [Fact]
    public void ARowBuiltHouseByHouseIsTheRowBuiltAtOnce()
    {
        var w = Highland("==========", "##########", "##########", "==========");
        foreach (var (cells, front, hasBack) in Sketch.Rows(w))
        {
            HouseParts whole = Sketch.Bucket(), sliced = Sketch.Bucket();
            TibetanHouses.Row(w, whole, cells, front, hasBack, null, null);
            var rests = 0;
            // As the callback says true each time, the walk rests once for each house, and the
            // rests must equal the number of houses that the whole row placed.
            for (var steps = TibetanHouses.RowSteps(w, sliced, cells, front, hasBack, null, null, static () => true); steps.MoveNext();) rests++;
            Assert.Equal((Shape(whole), whole.placed.Count), (Shape(sliced), rests));
        }
    }

    [Fact]
    public void AHouseStandsWhereverOneIsPaintedAlone()
    {
        var w = Highland(".............", ".............", "..#...#...#..", ".............", ".............", ".............", "..#...#...#..", ".............", ".............");
        Assert.Equal(6, Shapes(w).Count);
    }

    [Fact]
    public void DrawingAHouseAgainChangesNoOtherAndCanBeUndone()
    {
        var w = new World { snowland = true };
        w.Activate();
        SnowlandEnvironment.SeedHighland(w);
        var before = Shapes(w);
        Assert.InRange(before.Count, 30, 60);
        // Takes every ninth house: of 30, those at 0, 9, 18 and 27.
        foreach (var key in before.Keys.Where((_, n) => n % 9 == 0))
        {
            w.EditHouse(key, static sheet => sheet.reroll++);
            // Except compares key and shape together, so a neighbour whose shape had changed would
            // turn up here beside the key.
            Assert.Equal([key], Shapes(w).Except(before).Select(static house => house.Key));
            w.Undo();
            Assert.Equal(before, Shapes(w));
        }
    }

    // The island copies a house whose print is that of one it has already
    [Fact]
    public void AHouseThatAStrokeChangesHasAnotherPrint()
    {
        var random = new Random(5);
        for (var town = 0; town < 20; town++)
        {
            // Three of the six characters are houses, two are paths and one is open ground, so
            // about half of the cells are built on.
            var w = Highland([.. Enumerable.Range(0, 7).Select(_ => string.Concat(Enumerable.Range(0, 9).Select(_ => "###==."[random.Next(6)])))]);
            var houses = new Dictionary<TibetanHouses.Home.HousePrint, int>();
            for (var stroke = 0; stroke < 6; stroke++)
            {
                // Reaches one cell beyond the painting on each side, -1 to 9 for its nine columns,
                // because a change next to a house can alter it too.
                var (i, j) = (Sketch.I + random.Next(11) - 1, Sketch.J + random.Next(9) - 1);
                // Strokes 0 and 5 change nothing, so the houses are met again with the prints they
                // had and must have the same shapes.
                switch (stroke)
                {
                    case 1 or 2: Sketch.Set(w, i, j, "#=. P"[random.Next(5)]); break;
                    // Heights lie on a finer grid, with Grid.Sub steps to a cell and Grid.V points
                    // to a line; this raises a single point.
                    case 3: w.height[Grid.Sub * i + random.Next(4) + Grid.V * (Grid.Sub * j + random.Next(4))] += 0.1f; break;
                    case 4: w.ApplyBiome([i + Grid.N * j], CellBiome.Labrang); break;
                }
                foreach (var (cells, front, hasBack) in Sketch.Rows(w))
                    for (var street = new TibetanHouses.Street(w, cells, front, hasBack); street.Next() is { } house;)
                    {
                        var (P, print) = (Sketch.Bucket(), house.Print);
                        house.Build(P);
                        // Checked one way only: equal prints must mean equal shapes, while two
                        // prints for the same shape are allowed.
                        if (!houses.TryAdd(print, Shape(P))) Assert.Equal(houses[print], Shape(P));
                    }
            }
        }
    }

    [Fact]
    public void AHouseThatGoesTakesNoNeighbourAlong()
    {
        var w = new World { snowland = true };
        w.Activate();
        SnowlandEnvironment.SeedHighland(w);
        var (before, feature) = (Standing(w), (byte[])w.feature.Clone());
        foreach (var house in before)
        {
            var (cells, _) = Houses.Cleared(w, [house], before);
            Assert.NotEmpty(cells);
            foreach (var k in cells) w.feature[k] = 0;
            // The cells were written straight into the array, so the world has to be told, here
            // and again once they are put back.
            w.HousesChanged();
            // The count may fall by one at most; staying the same or growing passes.
            Assert.True(Standing(w).Count >= before.Count - 1, house.key);
            feature.CopyTo(w.feature, 0);
            w.HousesChanged();
        }
    }

    static List<Houses.Placed> Standing(World w) => Sketch.Town(w).placed.FindAll(static p => p is HighlandLot);

    [Fact]
    public void AHouseFillsAGapAndLooksOntoTheStreetWhereverTheGapIsTapped()
    {
        var w = Highland(".......", "##..###", "=======");
        // At 1.3 wide the house needs both cells of the gap, so a tap on either one must find the
        // same lot.
        var house = new HighlandLot { size = new(1.3f, 1, 0.9f) };
        foreach (var i in new[] { 2, 3 })
        {
            var lot = Houses.Lot.Find(w, Sketch.I + i + Grid.N * (Sketch.J + 1), house, k => w.feature[k] == 0)!.Value;
            // The path is the next row in z, so the front has to face (0, 1).
            Assert.Equal((0, 1), Houses.Dirs[lot.front]);
            Assert.Equal(Grid.Rectangle(Sketch.I + 2, Sketch.J + 1, 2, 1), lot.Cells().Order());
        }
    }

    // Its sheet is all that goes with a house to another place
    [Fact]
    public void AMovedHouseStaysTheSameHouse()
    {
        var w = Highland("==========", "##########");
        var (cells, front, hasBack) = Sketch.Rows(w)[0];
        var street = new TibetanHouses.Street(w, cells, front, hasBack);
        var (here, there) = (street.Next()!, street.Next()!);
        // Were the two houses alike from the start, copying the likeness would prove nothing.
        Assert.NotEqual((here.archetype, here.regional, here.variant), (there.archetype, there.regional, there.variant));

        var P = Sketch.Bucket();
        here.Build(P);
        var like = ((HighlandLot)P.placed[0]).likeness;
        // Older saves know no width
        foreach (var text in new[] { $"{like.Slot}.{like.Variant}.{like.Seed}", (like with { Width = 72 }).ToString() })
        {
            w.EditHouse(there.key, s => s.Set(Likeness.Key, text));
            there = Again(there.key);
            Assert.Equal((here.archetype, here.regional, here.variant), (there.archetype, there.regional, there.variant));
        }
        // The last text of the loop gave a width of 72, which is kept in hundredths and so builds
        // 0.72 wide.
        Assert.Equal(0.72f, there.buildW, 0.001f);
        // Empty, too short, not a number, negative, too large for an int, and ending in zero: none
        // of these may turn the house into the first one.
        foreach (var junk in new[] { "", "1.2", "a.b.c", "-1.0.5", "99999999999.1.1", "1.1.0" })
        {
            w.EditHouse(there.key, s => s.Set(Likeness.Key, junk));
            Assert.NotEqual((here.archetype, here.regional), (Again(there.key).archetype, Again(there.key).regional));
        }

        TibetanHouses.Home Again(string key)
        {
            // A Street only goes forward, so each search starts a new one at the head of the row.
            // A key that is not in the row ends in a null reference, not in an endless loop.
            var street = new TibetanHouses.Street(w, cells, front, hasBack);
            while (true)
                if (street.Next()! is var house && house.key == key) return house;
        }
    }

    // A moved house takes the sheet of the house that holds most of its cells
    [Fact]
    public void EveryCellOfAStreetBelongsToAHouse()
    {
        var w = Highland("==========", "##########", "##########", "==========");
        foreach (var (cells, front, hasBack) in Sketch.Rows(w))
            foreach (var (i, j) in cells)
            {
                var holders = new List<(string key, int held)>();
                // Without parts to fill, Row is used only to report which houses hold the given
                // cell.
                TibetanHouses.Row(w, null, cells, front, hasBack, [i + Grid.N * j], (key, held) => holders.Add((key, held)));
                // Two houses may share a cell, and then both report it. As one cell was asked for,
                // each holds 1.
                Assert.InRange(holders.Count, 1, 2);
                Assert.All(holders, static h => Assert.Equal(1, h.held));
            }
    }

    [Fact]
    public void AMonasteryPaintedOverAStreetRebuildsIt()
    {
        var w = Highland("======", "######");
        var (cells, front, hasBack) = Sketch.Rows(w)[0];
        var (gate, t) = (new RowGate(), new IslandTerrain());
        var before = gate.Fingerprint(w, t, cells, front, hasBack);
        // The cells themselves stay as they were, so only a fingerprint that takes in the biome
        // can differ afterwards.
        w.ApplyBiome(cells.Select(static c => c.i + Grid.N * c.j), CellBiome.Labrang);
        Assert.NotEqual(before, gate.Fingerprint(w, t, cells, front, hasBack));
        var P = Sketch.Bucket();
        TibetanHouses.Row(w, P, cells, front, hasBack, null, null);
        Assert.All(P.placed, static p => Assert.Equal(Called.ScriptureHouse, p.use));
    }

    [Fact]
    public void HousesOfAnyPaintingStandOnTheirPlotsAndReachTheGround()
    {
        var random = new Random(3);
        var failures = new List<string>();
        for (var town = 0; town < 25; town++)
        {
            var w = Highland([.. Enumerable.Range(0, 12).Select(_ => string.Concat(Enumerable.Range(0, 16).Select(_ => "####==. P"[random.Next(9)])))]);
            // Hills of any steepness
            var steep = 0.5f * random.NextSingle();
            // The remainder and the quotient by Grid.V are the column and line of a height point.
            // The town's number goes into the noise, so each town gets hills of its own.
            for (var k = 0; k < w.height.Length; k++) w.height[k] += steep * Noise.Value2(k % Grid.V * 0.2f, k / Grid.V * 0.2f, town);

            foreach (var (cells, front, hasBack) in Sketch.Rows(w))
                for (var street = new TibetanHouses.Street(w, cells, front, hasBack); street.Next() is { } house;)
                {
                    var P = Sketch.Bucket();
                    house.Build(P);
                    if (P.placed is not [HighlandLot lot])
                    {
                        // Failures are gathered and not thrown, so that one run names all houses
                        // that fail.
                        failures.Add($"{house.key} was not built");
                        continue;
                    }
                    // The lowest point of the whole building must not lie above the ground at any
                    // corner of its lot: with ground at 1 and a lowest point of 1.2, the house
                    // hangs.
                    var lowest = P.Builders.SelectMany(static g => g.pos.ToArray()).Min(static p => p.Y);
                    foreach (var (x, z) in ((float, float)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
                    {
                        var corner = lot.frame.Point(new Vector3(x * lot.size.X / 2, 0, z * lot.size.Z / 2));
                        if (!lot.cells.Contains(Grid.Cell(corner.X) + Grid.N * Grid.Cell(corner.Z))) failures.Add($"{lot.key} leaves its plot");
                        if (w.HeightAt(corner.X, corner.Z) < lowest) failures.Add($"{lot.key} hangs in the air");
                    }
                }
        }
        Assert.Empty(failures);
    }

    [Fact]
    public void WhatAFailedBuilderAddedIsTakenOutAgain()
    {
        var P = Sketch.Bucket();
        P.stone.Box(Matrix4x4.Identity, Colours.White);
        var before = Shape(P);
        var failure = P.Try(static p =>
        {
            p.stone.Box(Matrix4x4.Identity, Colours.White);
            p.SangVent(Vector3.One);
            throw new InvalidOperationException();
        });
        Assert.IsType<InvalidOperationException>(failure);
        // Shape sees only positions, so indices and incense are checked on their own. The 36
        // indices are the first box, 12 triangles of 3 corners, which was there before Try and
        // must stay.
        Assert.Equal((before, 36, 0), (Shape(P), P.stone.idx.Count, P.incense.Count));
    }
}
