/*
 * Checks the small street scenes that SnowlandExtras sets into a snowland village: where they are
 * put and how large each kind is. Village paints one fixed world, and Scenes plans the scenes for
 * it and builds them into a HouseParts bucket, whose builtStreetStops tell what stands where. Two
 * tests read those stops, one against a plan of letters and one against the ground under each
 * scene. The last test needs no world, as it builds each kind alone at the origin and measures the
 * vertices.
 */
namespace Reedhaven.Game.Tests;

public class StreetSceneTests
{
    static World Village()
    {
        var w = Sketch.Of(
            "........................",
            "..####.###...==....    .",
            "..===========.=....    .",
            "..###.##.####.=........ ",
            "..............=..###....",
            "..####..###...=.====....",
            "..=============.==......",
            "...##...####..=...###...",
            "..............=.........",
            "    ......####=###......",
            "    ....===========.....",
            "........................");
        // The village lies in the midst of land.
        for (var k = 0; k < w.ground.Length; k++)
            if (k % Grid.N - Sketch.I is < 0 or >= 24 || k / Grid.N - Sketch.J is < 0 or >= 12) w.ground[k] = (byte)Ground.Land;
        w.snowland = true;
        return w;
    }

    /// <summary>All scenes of a world in which nothing else stands between the houses.</summary>
    static HouseParts Scenes(World w)
    {
        var (P, terrain) = (Sketch.Bucket(), Sketch.Terrain(w));
        var plan = new DetailPlan(terrain, P);
        SnowlandExtras.StreetScenes(w, terrain, plan);
        // The plan holds its details in RowGate.Count groups, and a group left out here would
        // leave its scenes unbuilt.
        for (var c = 0; c < RowGate.Count; c++)
            foreach (var detail in plan[c]) detail.Build(P);
        return P;
    }

    /// <summary>Those who stop at a scene know it by its number, so the same painting must bring the same ones on every computer.</summary>
    [Fact]
    public void APaintingAlwaysHasTheSameScenes()
    {
        // The key is the cell index x + Grid.N * z. ToDictionary throws on a repeated key, so two
        // scenes in one cell fail here already. Model 0 reads as a and model 2 as c.
        var kinds = Scenes(Village()).builtStreetStops.ToDictionary(static s => Grid.Cell(s.at.X) + Grid.N * Grid.Cell(s.at.Z), static s => (char)('a' + s.model));
        Assert.Equal(
            [
                "..c.....l.....n.........",
                "..........clg...........",
                ".g...........a..........",
                ".....c..g........o.p....",
                "..f.......k..g.h........",
                "......f....f...m....h...",
                ".o.............d..c.....",
                ".....k.h.....n.......f..",
                "...p.....f.c...l.g......",
                "........................",
                ".......a...........a....",
                "..........k.l.i..k......",
            ], Sketch.Read(24, 12, k => kinds.GetValueOrDefault(k, '.')));
    }

    [Fact]
    public void ScenesKeepOffHousesWaterAndEachOther()
    {
        var w = Village();
        var P = Scenes(w);
        Assert.Equal(P.workPadTiles.Count, P.workPadTiles.Distinct().Count());
        foreach (var stop in P.builtStreetStops)
        {
            var right = new Vector3(stop.front.Z, 0, -stop.front.X);
            for (var n = 0; n < 9; n++)
            {
                // Tries a grid of three by three points around the stop: n = 0 lies 0.33 to one
                // side and 0.17 behind, n = 4 on the stop itself, n = 8 at the opposite corner.
                var p = stop.at + 0.33f * (n % 3 - 1) * right + 0.17f * (n / 3 - 1) * stop.front;
                var (i, j) = (Grid.Cell(p.X), Grid.Cell(p.Z));
                Assert.True(w.G(i, j) == Ground.Land && w.F(i, j) is Feature.None or Feature.Path, $"{stop.model} at {i - Sketch.I},{j - Sketch.J}");
            }
        }
    }

    [Fact]
    public void EverySceneIsSmallAndClosedBelowItsPlace()
    {
        for (var kind = 0; kind < SnowlandExtras.Scenes.Length; kind++)
        {
            // Animals live beside their scene.
            var P = Sketch.Bucket();
            P.collectHerd = true;
            SnowlandExtras.StreetScene(P, Matrix4x4.Identity, kind, new Noise.Rng(0.3f));
            var low = P.Builders.Where(static g => g.Count > 0).Min(static g => g.pos.Span.ToArray().Min(static p => p.Y));
            var reach = P.Builders.Where(static g => g.Count > 0).Max(static g => g.pos.Span.ToArray().Max(static p => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Z))));
            var size = P.Vertices;
            Assert.True(size is > 100 and < 5000, $"{kind}: {size} vertices");
            // The lowest vertex has to be at the ground or just under it, so that no scene floats.
            Assert.InRange(low, -0.03f, 0.002f);
            Assert.InRange(reach, 0.1f, 0.52f);
        }
    }
}
