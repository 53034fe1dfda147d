/*
 * Tests how streets of a snowy village are paved. The sketch has a long street crossed by a short
 * alley, and the paver writes flagstones and slates into a shared bucket that the tests read by
 * position. The test framework makes a new object for each test, so sketch and bucket start fresh.
 * Biomes must be set before Pave is called.
 */
namespace Reedhaven.Game.Tests;

public class FlagwayTests
{
    readonly World w = Sketch.Of(
        "........................",
        "........=...............",
        "........=...............",
        "........=...............",
        "..====================..",
        "........=...............",
        "........................");

    readonly HouseParts bucket = Sketch.Bucket();

    void Pave(HashSet<int>? workPads = null)
    {
        w.snowland = true;
        new Bridges.Flagway(w, Sketch.Terrain(w), [], [], workPads).Pave(bucket, w.area);
    }

    /// <summary>The middles of a cell's flagstones, from its own middle; each corner of a stone knows where that is.</summary>
    Vector2[] Flags(int i, int j)
    {
        var middle = new Vector2(Grid.CellX(Sketch.I + i), Grid.CellZ(Sketch.J + j));
        // Distinct reduces the corners of a stone to its one middle, so the length of the result
        // is a number of stones.
        return [.. bucket.paving.uv.From(0).ToArray().Distinct().Select(at => at - middle).Where(at => MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Y)) < 0.5f)];
    }

    [Fact]
    public void AShortAlleyFromACrossingIsNarrowerThanAStreet()
    {
        Pave();
        Assert.Contains(Flags(17, 4), at => at.Y > 0.3f);
        Assert.Contains(Flags(17, 4), at => at.Y < -0.3f);
        // Cell (8, 2) lies in the alley, which runs along z, so its width is measured in X; the
        // street at (17, 4) is measured in Y.
        Assert.InRange(Flags(8, 2).Length, 6, 18);
        Assert.All(Flags(8, 2), at => Assert.InRange(at.X, -0.2f, 0.2f));
    }

    [Fact]
    public void StonesLeaveRoomForThoseWhoWorkInTheStreet()
    {
        const int I = Sketch.I + 17, J = Sketch.J + 4;
        // Pads are numbered by quarter cells, 384 to a row. Column 4I + 2 and row 4J + 1 are the
        // quarter from 0 to 0.25 in x and -0.25 to 0 in z about the cell's middle, which is the
        // square checked below.
        Pave([(4 * J + 1) * 384 + 4 * I + 2]);
        Assert.NotEmpty(Flags(17, 4));
        Assert.DoesNotContain(bucket.paving.pos.From(0).ToArray(), p => p.X > Grid.CellX(I) && p.X < Grid.CellX(I) + 0.25f && p.Z > Grid.CellZ(J) - 0.25f && p.Z < Grid.CellZ(J));
    }

    [Fact]
    public void PilgrimsWalkOnFiveSlatesInEachCell()
    {
        w.cellBiome[Sketch.I + 17 + Grid.N * (Sketch.J + 4)] = (byte)CellBiome.PilgrimPath;
        Pave();
        Assert.Empty(Flags(17, 4));
        var slate = new GeoBuilder();
        slate.Add(SnowlandExtras.Shale(), Matrix4x4.Identity, Color.One);
        var slates = bucket.stone.pos.From(0).ToArray().Count(p => MathF.Abs(p.X - Grid.CellX(Sketch.I + 17)) < 0.5f && MathF.Abs(p.Z - Grid.CellZ(Sketch.J + 4)) < 0.5f);
        // Counts vertices, not stones: if one slate had 24, the cell would need 120.
        Assert.Equal(5 * slate.Count, slates);
    }
}
