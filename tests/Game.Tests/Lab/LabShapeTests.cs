namespace Reedhaven.Game.Tests;

/// <summary>What houses are made of that players build by hand.</summary>
public sealed class LabShapeTests
{
    /// <summary>Ways in displace windows, and windows go on around a corner only where there really are some.</summary>
    [Fact]
    public void OpeningsFindTheirPlaceOnEverySideOfACrookedHouse()
    {
        var h = new LabHouseSpec
        {
            Lf = 2.1f, Wf = 0.84f, passages = [0.9f],
            doors = [(0, -0.5f, 0.2f), (0, -0.6f, 0.24f), (0, 0.9f, 0.3f), (1, 0.3f, 0.55f), (1, -0.9f, 0.3f), (3, -0.2f, 0.24f)],
            windows = [(0, 0, -0.4f), (0, 0, -0.2f), (0, 0, 0), (0, 0, 0.2f), (0, 0, 0.9f), (1, 0, 0.4f), (2, 0, 0), (3, 0, 0.25f), (3, 0, -0.25f), (0, 1, 0)],
        };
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
                    Assert.All(P.Builders, static g => Assert.DoesNotContain(g.pos.Span.ToArray(), static p => !float.IsFinite(p.LengthSquared())));
                    Assert.InRange(P.Builders.Sum(static g => g.Count), 500, 30_000);
                }
    }

    [Fact]
    public void IvyClimbsBesideDoorsAndWindowsUntilItIsGrown()
    {
        var h = new LabHouseSpec { Lf = 1.94f, windows = [(0, 0, 0.4f)], doors = [(0, 0, 0.24f)] };
        for (var n = 0; n < 20; n++) h.ivy.Add(new LabIvy { seed = n, t = n / 20f - 0.45f, born = 5 });
        var openings = Houses.LabLayout(h, 0, Houses.GBay.Door, moon: true);
        var stems = 0;
        foreach (var (now, growing) in new[] { (5, true), (6.2f, true), (7.4f, false) })
        {
            var P = Sketch.Bucket();
            Assert.Equal(growing, Houses.LabIvyParts(P, h, now, moon: true));
            Assert.DoesNotContain(P.timber.pos.Span.ToArray(), p => openings.Exists(o => p.X > o.x0 && p.X < o.x1 && p.Y > o.y0 && p.Y < o.y1));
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
            sights.Add(P.goods!.g.Count);
        }
        Assert.InRange(sights.Count, 4, 10);
    }
}
