/*
 * Turns specs of houses, walls and ivy straight into geometry and checks it by its numbers:
 * openings on each side, counts, finite positions and heights above the ground. Most tests fill a
 * LabHouseSpec or LabWallSpec, hand it with a Sketch bucket to the Houses builders and read the
 * vertices back from the bucket. No scene runs, so no frames have to pass between building and
 * checking.
 */
namespace Reedhaven.Game.Tests;

/// <summary>What houses are made of that players build by hand.</summary>
public sealed class LabShapeTests
{
    /// <summary>Ways in displace windows, and windows go on around a corner only where there really are some.</summary>
    [Fact]
    public void OpeningsFindTheirPlaceOnEverySideOfACrookedHouse()
    {
        // A window's last number is a share of its side, a door's place is a length from the
        // middle. On side 0, which is 2.1 long with bays of 0.42, the window at -0.4 lies at -0.84
        // and takes the bay from -1.05 to -0.63, while both doors at -0.5 and -0.6 fall into the
        // next bay and become one.
        var h = new LabHouseSpec
        {
            Lf = 2.1f, Wf = 0.84f, passages = [0.9f],
            doors = [(0, -0.5f, 0.2f), (0, -0.6f, 0.24f), (0, 0.9f, 0.3f), (1, 0.3f, 0.55f), (1, -0.9f, 0.3f), (3, -0.2f, 0.24f)],
            windows = [(0, 0, -0.4f), (0, 0, -0.2f), (0, 0, 0), (0, 0, 0.2f), (0, 0, 0.9f), (1, 0, 0.4f), (2, 0, 0), (3, 0, 0.25f), (3, 0, -0.25f), (0, 1, 0)],
        };
        // The passage shows on sides 0 and 1 with its sign turned, and displaces the doors at 0.9
        // and -0.9 there. The left end of side 0 and the right end of side 3 are one corner with a
        // window on both, so only these two turn.
        string[][] expected =
        [
            ["Arch 0.69 1.01 through", "Door -0.63 -0.21", "Window -1.05 -0.63 turns left", "Window -0.21 0.63"],
            ["Arch -1.01 -0.69 through", "MoonGate -0.00 0.61", "Window 0.63 1.05"],
            ["Window 0.00 0.42"],
            ["Door -0.42 0.00", "Window 0.00 0.42 turns right"],
        ];
        for (var side = 0; side < 4; side++)
            Assert.Equal(expected[side], Houses.LabLayout(h, side, Houses.GBay.Door, moon: true).Select(static o => FormattableString.Invariant(
                $"{o.g} {o.x0:0.00} {o.x1:0.00}{(o.passage ? " through" : "")}{(o.openA ? " turns left" : "")}{(o.openB ? " turns right" : "")}")));
    }

    /// <summary>Sizes at both ends of what the tools allow, and numbers that only a stored text can bring.</summary>
    [Fact]
    public void EveryDesignBecomesAHouseOfModestSize()
    {
        float[][] sizes = [[0.2f, 0.2f, 0.2f, 0.08f], [1.94f, 0.9f, 0.62f, 0.42f], [2.9f, 1.6f, 1.12f, 1.5f]];
        foreach (var size in sizes)
            foreach (var sides in (int[])[0, 6, 8, 16])
                for (var n = 0; n < 26; n++)
                {
                    // Each choice runs through its own remainder of n, so that they meet in
                    // changing combinations. For n = 7 that is recipe 6, upper 6, band 0, trade 6,
                    // walls 1, ridge 1 and elev 0.4; where 1 is subtracted, the round starts at
                    // -1.
                    var h = new LabHouseSpec
                    {
                        Lf = size[0], Wf = size[1], H = size[2], rise = size[3], poly = sides, seed = n * 7919, roof = true, kind = n % 5 == 4 ? 1 : 0,
                        recipe = n % 14 - 1, upper = n % 8 - 1, band = n % 6 - 1, trade = n % 12 - 1, walls = n % 3, ends = n % 3, dormers = n % 3,
                        ridge = n % 4 / 3f, ridgeStyle = n % 5 - 1, tiles = n % 3, lanterns = true, elev = n % 2 * 0.4f, passages = [0.3f],
                        doors = [(0, 0, 0.24f), (1, 0.1f, 0.4f), (2, 0, 0.7f), (0, 0.3f, 0.3f)], others = [(new Vector2(0.6f, 0), 20, new Vector2(0.5f))],
                    };
                    h.DefaultWindows();
                    var P = Sketch.FurnishedBucket();
                    Houses.LabBody(P, h);
                    Houses.LabRoof(P, h);
                    // The squared length is not finite as soon as one coordinate is not, so one
                    // check covers all three.
                    Assert.All(P.Builders, static g => Assert.DoesNotContain(g.pos.Span.ToArray(), static p => !float.IsFinite(p.LengthSquared())));
                    // The lower bound catches a house that silently comes out almost empty.
                    Assert.InRange(P.Vertices, 500, 30_000);
                }
    }

    [Fact]
    public void IvyClimbsBesideDoorsAndWindowsUntilItIsGrown()
    {
        var h = new LabHouseSpec { Lf = 1.94f, windows = [(0, 0, 0.4f)], doors = [(0, 0, 0.24f)] };
        // Twenty plants spread from -0.45 to 0.5, so some of them start right at the door and the
        // window.
        for (var n = 0; n < 20; n++) h.ivy.Add(new LabIvy { seed = n, t = n / 20f - 0.45f, born = 5 });
        var openings = Houses.LabLayout(h, 0, Houses.GBay.Door, moon: true);
        var stems = 0;
        // The ivy is born at 5, so these are ages 0, 1.2 and 2.4: nothing to see yet, still
        // growing, and grown.
        foreach (var (now, growing) in new[] { (5, true), (6.2f, true), (7.4f, false) })
        {
            var P = Sketch.Bucket();
            Assert.Equal(growing, Houses.LabIvyParts(P, h, now, moon: true));
            Assert.DoesNotContain(P.timber.pos.Span.ToArray(), p => openings.Exists(o => p.X > o.x0 && p.X < o.x1 && p.Y > o.y0 && p.Y < o.y1));
            // Compares with the count of the time before, so the grown ivy must also have more
            // than the growing one.
            Assert.True(now == 5 ? P.timber.Empty : P.timber.Count > stems);
            stems = P.timber.Count;
        }
    }

    [Fact]
    public void HousesHaveDifferentThingsAtTheirFeet()
    {
        var sights = new HashSet<int>();
        for (var n = 1; n <= 10; n++)
        {
            var P = Sketch.FurnishedBucket();
            Houses.LabDecorParts(P, new LabHouseSpec { seed = n * 7919 }, 0);
            // The number of vertices stands in for the look: ten seeds must give at least four
            // different counts.
            sights.Add(P.goods!.g.Count);
        }
        Assert.InRange(sights.Count, 4, 10);
    }

    /// <summary>Lines are drawn by hand, and stored ones may be anything.</summary>
    [Fact]
    public void AnyClosedLineBecomesAHouseOrNothing()
    {
        Vector2[] square = [new(0, 0), new(2, 0), new(2, 2), new(0, 2)];
        (string Name, IEnumerable<Vector2> Line, bool Roofed)[] lines =
        [
            ("square", square, true),
            ("clockwise, closed twice", [.. square.Reverse(), square[^1], square[^1]], true),
            ("crossing", [new(0, 0), new(2, 2), new(2, 0), new(0, 2)], true),
            ("crossing often", Enumerable.Range(0, 200).Select(static n => new Vector2(MathF.Sin(n * 2.4f), MathF.Cos(n * 1.7f)) * 3), true),
            ("round a field", Enumerable.Range(0, 2000).Select(static n => new Vector2(MathF.Sin(n * MathF.Tau / 2000), MathF.Cos(n * MathF.Tau / 2000)) * 40), true),
            ("one point", [new(1, 1), new(1, 1), new(1, 1)], false),
            ("there and back", [new(0, 0), new(1, 0), new(0, 0)], false),
            ("smaller than a tile", square.Select(static p => p * 0.005f), false),
            ("two points", square.Take(2), false),
        ];
        foreach (var (name, line, roofed) in lines)
        {
            var w = new LabWallSpec { closed = true, height = 0.57f, pts = [.. line], gates = [(0.5f, 0.24f), (3, 0.6f)] };
            var P = Sketch.Bucket();
            Houses.FreeHouseParts(P, w);
            Houses.FreeRoofParts(P, w);
            // The answer is not looked at; the call only has to get through every line.
            Houses.BayAt(w, default);
            // The same points now go through the builder for open walls, which must cope with them
            // as well.
            w.closed = false;
            Houses.LabWallParts(P, w);
            // Only a line that encloses some area gets a roof; the limit below keeps the ring of
            // radius 40 from being tiled without end.
            Assert.True(P.roofField.Count > 0 == roofed, name);
            Assert.True(P.roofField.Count < 20_000, name);
            Assert.All(P.Builders, g => Assert.DoesNotContain(g.pos.Span.ToArray(), static p => !float.IsFinite(p.LengthSquared())));
        }
    }

    /// <summary>A wall stands on the ground everywhere, and no piece of it is much higher than the wall is meant to be.</summary>
    [Fact]
    public void WallsClimbHillsInSteps()
    {
        // The ground rises and falls by 0.5 over nearly one full wave, so the wall has to step
        // both up and down.
        var w = new LabWallSpec { pts = [new(0, 0), new(6, 0)], ground = static p => 0.5f * MathF.Sin(p.X) };
        var P = Sketch.Bucket();
        Houses.LabWallParts(P, w);
        for (var x = 0.1f; x < 5.9f; x += 0.1f)
        {
            var (low, high) = Extent(P.stone, x);
            Assert.True(low <= w.ground(new Vector2(x, 0)), $"The foot hangs in the air at {x}");
            // Steps may lift the top by up to 0.18 above the wanted height, but it may hardly sink
            // below it.
            Assert.InRange(Extent(P.plaster, x).high - w.ground(new Vector2(x, 0)), w.height - 0.01f, w.height + 0.08f + 0.1f);
        }

        // Of the boxes that stand at a place
        static (float low, float high) Extent(GeoBuilder g, float x)
        {
            // Where no triangle is found, low stays at the largest float, and the check of the
            // foot fails instead of passing unnoticed.
            var (low, high) = (float.MaxValue, float.MinValue);
            for (var t = 0; t < g.idx.Count; t += 3)
            {
                // Three indices make a triangle. It counts with its full height if its range along
                // x holds the place, which suits upright boxes and needs no cutting.
                Vector3 a = g.pos[g.idx[t]], b = g.pos[g.idx[t + 1]], c = g.pos[g.idx[t + 2]];
                if (MathF.Min(a.X, MathF.Min(b.X, c.X)) > x || MathF.Max(a.X, MathF.Max(b.X, c.X)) < x) continue;
                (low, high) = (MathF.Min(low, MathF.Min(a.Y, MathF.Min(b.Y, c.Y))), MathF.Max(high, MathF.Max(a.Y, MathF.Max(b.Y, c.Y))));
            }
            return (low, high);
        }
    }

    /// <summary>The town's shrubs ask for pieces before the lab has added its own.</summary>
    [Fact]
    public void PiecesThatAreAddedLaterAreFoundAndTheFirstOfANameWins()
    {
        var catalogue = new BuildCatalog { entries = [new() { id = "shrub" }] };
        Assert.Null(catalogue.Find("well"));
        // The list grows after a search has already missed, so a miss must not be remembered as
        // final.
        catalogue.entries.AddRange([new() { id = "well", name = "first" }, new() { id = "well", name = "second" }]);
        Assert.Equal("first", catalogue.Find("well")?.name);
    }
}
