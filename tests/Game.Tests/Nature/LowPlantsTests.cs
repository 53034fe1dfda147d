/*
 * Checks that low plants (water plants and shrubs) are planted anew chunk by chunk without error,
 * that wild lotus keeps off sand and that open water is no pond. Grown shapes the terrain through
 * Shaped, then takes a signature and a hash of the geometry for each chunk. The first two tests
 * compare such snapshots before and after painting. The workbench is opened before each test.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public class LowPlantsTests
{
    const int Side = 16;

    /// <summary>
    /// Six by six chunks of 16 cells, row by row, cover 96 by 96 cells. Chunk 7, for example,
    /// starts at (16, 16).
    /// </summary>
    static readonly IntRect[] chunks = [.. Enumerable.Range(0, 36).Select(t => new IntRect(t % 6 * Side, t / 6 * Side, Side, Side))];

    public LowPlantsTests() => Workbench.Open();

    /// <summary>
    /// The order matters: the embankment goes into the terrain, and the coasts are traced on the
    /// terrain that has just been rebuilt.
    /// </summary>
    static (IslandTerrain Ground, byte[] Embanked) Shaped(World w)
    {
        var t = new IslandTerrain();
        var emb = w.Embanked();
        t.Rebuild(w, emb);
        t.Coasts = Bluffs.Trace(w, t, Rocks.Coast(w, t, emb, static _ => false), Side);
        return (t, emb);
    }

    /// <summary>What the island compares before it plants a chunk anew, and what grows there.</summary>
    static (long Signature, UInt128 Plants)[] Grown(World w)
    {
        // Each chunk gives two entries, water plants at 2n and shrubs at 2n + 1, so 36 chunks make
        // 72. Snapshots can be compared index by index.
        var (t, emb) = Shaped(w);
        var all = new List<(long, UInt128)>();
        foreach (var cells in chunks)
        {
            GeoBuilder water = new(), lotus = new(), bark = new();
            WaterPlants.Build(w, t, emb, water, lotus, cells);
            all.Add((WaterPlants.Signature(w, t, emb, cells), water.ContentHash() * 31 + lotus.ContentHash()));

            var land = new Dictionary<(Texture, Texture?), GeoBuilder>();
            Shrubs.Build(w, t, land, bark, cells);
            all.Add((Shrubs.Signature(w, t, cells), land.Values.Aggregate(bark.ContentHash(), (sum, g) => sum * 31 + g.ContentHash())));
        }
        return [.. all];
    }

    [Theory]
    [InlineData(11)]
    [InlineData(12)]
    [InlineData(13)]
    public void AChunkThatIsNotPlantedAnewHasWhatAFullBuildWouldPlant(int seed)
    {
        var w = new World();
        w.Activate();
        DemoLayout.Apply(w, pavilions: true);
        var painter = new Painter(w, seed);
        var before = Grown(w);
        // Guards against comparing empty geometry: at least nine different hashes must exist
        // before the painting starts.
        Assert.True(before.DistinctBy(c => c.Plants).Count() > 8);
        for (var n = 0; n < 12; n++)
        {
            painter.Strokes(1);
            var after = Grown(w);
            // The rule runs one way. An equal signature demands equal plants, while a changed
            // signature over the same plants merely costs a needless build.
            for (var c = 0; c < after.Length; c++)
                if (after[c].Signature == before[c].Signature) Assert.Equal(before[c].Plants, after[c].Plants);
            before = after;
        }
    }

    [Fact]
    public void OneChangedCellPlantsOnlyItsOwnSurroundingsAnew()
    {
        var w = new World();
        w.Activate();
        DemoLayout.Apply(w, pavilions: true);
        var before = Grown(w);
        var home = Array.IndexOf(w.feature, (byte)Feature.House);
        w.Apply(Tool.Erase, [home], StreetDensity.Original, CellBiome.Default);
        var after = Grown(w);
        // The bound counts entries, not chunks. A cell near a corner can touch four chunks, and
        // with two entries each that makes 8 of 72.
        Assert.InRange(after.Where((c, n) => c.Signature != before[n].Signature).Count(), 1, 8);
    }

    /// <summary>The sea heaps sand against open shores, and no lotus takes root in it.</summary>
    [Theory]
    [InlineData(32)]
    [InlineData(33)]
    [InlineData(35)]
    public void WildLotusKeepsOffTheBeaches(int seed)
    {
        var w = new World();
        w.Activate();
        DemoLayout.Apply(w, pavilions: true);
        new Painter(w, seed).Strokes(20);
        var (t, emb) = Shaped(w);

        var shore = new GeoBuilder();
        foreach (var coast in t.Coasts) coast.Build(shore);
        // Sand has a corner at every eighth of a unit, and what else lies there has not.
        var sand = new HashSet<Vector2>();
        foreach (var p in shore.pos)
            if (p.Y > 0.03f && Eighth(p) == new Vector2(p.X, p.Z)) sand.Add(Eighth(p));

        GeoBuilder plants = new(), lotus = new();
        WaterPlants.Build(w, t, emb, plants, lotus, w.area);
        // Without any lotus the loop below would pass with nothing checked.
        Assert.NotEqual(0, lotus.pos.Count);
        foreach (var p in lotus.pos)
            if (w.BiomeAt(Grid.Cell(p.X), Grid.Cell(p.Z)) != CellBiome.Lotus) Assert.DoesNotContain(Eighth(p), sand);

        // Snaps to the nearest eighth: 1.13 becomes 9 / 8 = 1.125. A sand corner equals its own
        // snapped place, and a lotus point within a sixteenth of it on both axes counts as lying
        // on it.
        static Vector2 Eighth(Vector3 p) => new(MathF.Round(8 * p.X) / 8, MathF.Round(8 * p.Z) / 8);
    }

    /// <summary>Boats have the canals to themselves, and ponds have no boats.</summary>
    [Theory]
    [InlineData("....../.~~~~./.~~~~./......", true)]
    [InlineData("....../.~~~~~/.~~~~./......", false)]
    public void OnlyClosedWaterIsAPond(string painted, bool closed)
    {
        // The cell asked about is column 2 of row 1, which is water in both sketches. In the
        // second one that row's water runs on to the last column, so it is not enclosed.
        var w = Sketch.Of(painted.Split('/'));
        Assert.Equal(closed, Ponds.IsPond(w, Sketch.I + 2 + Grid.N * (Sketch.J + 1)));
    }
}
