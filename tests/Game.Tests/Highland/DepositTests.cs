/*
 * Tests the loose stones of the highland: their meshes, where they are strewn, and the poppy study
 * planted on a slope. The mesh theory takes its stones by name from one list of factories. The
 * strewing test dresses a small valley several times through a helper that plans the details,
 * builds them into a fresh bucket and returns both, so that runs can be compared. The poppy test
 * makes its own hill.
 */
namespace Reedhaven.Game.Tests;

/// <summary>Stones on moraines and fans.</summary>
public class DepositTests
{
    public static TheoryData<string> Stones => [.. All().Select(static m => m.Name)];

    /// <summary>
    /// Names must differ, since the theory finds its stone with Single, which throws on a second
    /// match. The last loop makes each of four pebbles in both variants: k = 5 gives (1, true).
    /// </summary>
    static IEnumerable<Mesh> All()
    {
        for (var k = 0; k < 4; k++) yield return SnowlandExtras.DepositClast(k);
        for (var k = 0; k < 6; k++) yield return SnowlandExtras.Erratic(k);
        for (var k = 0; k < 3; k++) yield return SnowlandExtras.Spall(k);
        for (var k = 0; k < 8; k++) yield return SnowlandExtras.WaterPebble(k % 4, k > 3);
    }

    /// <summary>Every edge of a stone is passed once each way, and what it encloses lies inside.</summary>
    [Theory]
    [MemberData(nameof(Stones))]
    public void StonesAreClosedAndFaceOut(string name)
    {
        var g = new GeoBuilder();
        g.Add(All().Single(m => m.Name == name), Matrix4x4.Identity, Colours.White);
        var edges = new Dictionary<(Vector3, Vector3), int>();
        float volume = 0;
        for (var i = 0; i < g.idx.Count; i += 3)
        {
            Vector3 a = Corner(i), b = Corner(i + 1), c = Corner(i + 2);
            // Adds six times the signed volume of the tetrahedron from the origin to this face.
            // Inward faces would make the sum negative, and the limit of 1 stands for a sixth of a
            // cubic unit.
            volume += Vector3.Dot(a, Vector3.Cross(b, c));
            foreach (var edge in new[] { (a, b), (b, c), (c, a) }) edges[edge] = edges.GetValueOrDefault(edge) + 1;
        }
        Assert.True(volume > 1, $"volume {volume / 6}");
        // Compares counts by direction, so an edge shared by four faces passes if it is run twice
        // each way.
        Assert.All(edges, e => Assert.Equal(e.Value, edges.GetValueOrDefault((e.Key.Item2, e.Key.Item1))));

        // Snaps corners to steps of 1/2000, because the edges are matched by position: vertices
        // split for normals or colours must still meet.
        Vector3 Corner(int i) => g.pos[g.idx[i]] is var p ? new Vector3(Maths.Round(2000 * p.X), Maths.Round(2000 * p.Y), Maths.Round(2000 * p.Z)) / 2000 : default;
    }

    [Fact]
    public void StonesLieOnOpenDepositsOnlyAndStayWhereNothingNearChanges()
    {
        var w = Valley();
        var t = Sketch.Terrain(w);
        var (before, stones) = Dress(w, t);
        Assert.True(stones.Count > 20_000, $"{stones.Count} vertices");
        // Dressing the same valley again must give the same vertices in the same order.
        Assert.True(stones.SequenceEqual(Dress(w, t).stones));
        foreach (var p in stones) Assert.Equal((Ground.Land, Feature.None), (w.G(Grid.Cell(p.X), Grid.Cell(p.Z)), w.F(Grid.Cell(p.X), Grid.Cell(p.Z))));

        // A house at one end changes the cells around it and no others
        Sketch.Set(w, Sketch.I + 1, Sketch.J + 5, '#');
        var (after, _) = Dress(w, t);
        // Finds details of the second run that have no equal in the first. Stones that merely
        // vanished are not counted.
        var changed = after.Except(before).Select(static d => Grid.Cell(d.frame.W.X) - Sketch.I).ToList();
        Assert.InRange(changed.Count, 1, 24);
        Assert.All(changed, static x => Assert.InRange(x, 0, 1 + DepositBed.Reach));
    }

    [Fact]
    public void PoppiesStandOnTheirSlope()
    {
        // A hill that rises along x
        var w = Sketch.Of([.. Enumerable.Repeat("....................", 20)]);
        // The remainder is the column of the height vertex, so each step along x rises by 0.02 and
        // z stays level. Together with the quarter turn below, this shows up a plant that reads
        // the slope along the wrong axis.
        for (var k = 0; k < w.height.Length; k++) w.height[k] = Grid.LandH + 0.02f * (k % Grid.V);
        var t = Sketch.Terrain(w);
        var foot = new Vector3(1, t.HeightAt(1, 1), 1);
        var (P, size) = (Sketch.Bucket(), 0.37f);
        SnowlandExtras.BuildPlantedStudy(P, "snow.study.poppy", size, PlantingBed.Read(t, true, foot, 90, size));

        // The foot of each stem, where it stands in the world
        var turn = Matrix4x4.TRS(foot, Rotation.Euler(0, 90, 0), Vector3.One);
        for (var i = 0; i < 6; i++)
        {
            var at = turn.Point(size * PlantingBed.PlantOffset(true, i));
            // Takes vertices within 5 mm of the stem, seen from above. Min throws if there are
            // none, so a missing stem fails too.
            var lowest = P.timber.pos.Span.ToArray().Select(p => turn.Point(p)).Where(p => Vector2.Distance(new(p.X, p.Z), new(at.X, at.Z)) < 0.005f).Min(static p => p.Y);
            // A foot may sink up to 6 mm into the drawn ground but may not float above it.
            Assert.InRange(lowest - t.MeshHeightAt(at.X, at.Z), -0.006f, 0);
        }
    }

    /// <summary>A slope of moraine and fan above a lake, with a street through it.</summary>
    static World Valley()
    {
        var w = Sketch.Of([.. Enumerable.Repeat("........=...........", 10), "        bb          "]);
        w.snowland = true;
        for (var z = 0; z < 10; z++)
            for (var x = 0; x < 20; x++)
            {
                var k = Sketch.I + x + Grid.N * (Sketch.J + z);
                w.cellBiome[k] = (byte)(x < 12 ? CellBiome.Moraine : CellBiome.Fan);
            }
        w.BakeHeights();
        return w;
    }

    static (List<Detail> details, List<Vector3> stones) Dress(World w, IslandTerrain t)
    {
        var P = Sketch.Bucket();
        var plan = new DetailPlan(t, P);
        SnowlandExtras.DressDeposits(w, t, plan);
        List<Detail> details = [.. Enumerable.Range(0, RowGate.Count).SelectMany(c => plan[c])];
        foreach (var d in details) d.Build(P);
        return (details, [.. P.stone.pos.Span]);
    }
}
