/*
 * Checks that trees depend on their own cell and on the surroundings their signature covers, that
 * each part draws a fixed count of random numbers, and that leaf textures keep their gaps at
 * smaller levels. The first two tests build trees from small sketches and compare hashes of trunks
 * and leaves before and after a change. The random number test runs a part on one generator and
 * steps a second one by hand to the same state.
 */
namespace Reedhaven.Game.Tests;

public class TreesTests
{
    /// <summary>
    /// 24 places with one gap, hence the 23 cells with trees expected below.
    /// </summary>
    static readonly string[] wood = ["tttttt", "tttttt", "ttt tt", "tttttt"];

    /// <summary>
    /// Column 1, row 1 of the sketch, a tree with neighbours on all sides.
    /// </summary>
    const int Cell = Sketch.I + 1 + Grid.N * (Sketch.J + 1);

    /// <summary>What is done to one cell.</summary>
    public static TheoryData<string, Action<World>> Changes => new()
    {
        { "drawn anew", w => w.Reseed(new() { ["cells"] = ["t" + Grid.CellSlot(Cell)] }, false) },
        { "bamboo", w => w.Apply(Tool.Tree, [Cell], StreetDensity.Original, CellBiome.Bamboo) },
        { "felled", w => w.Apply(Tool.Erase, [Cell], StreetDensity.Original, CellBiome.Default) },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void ACellChangesItsOwnTreesOnlyAndUndoBringsThemBack(string name, Action<World> change)
    {
        var w = Sketch.Of(wood);
        var before = Grown(w);
        // Entry 0 holds the hash of no geometry, so this counts the cells where something grew.
        Assert.Equal(23, before.Values.Count(hash => hash != before[0]));

        // The change is wrapped in one stroke, so that the single Undo below takes all of it back.
        w.BeginStroke();
        change(w);
        w.EndStroke();
        var after = Grown(w);
        // Exactly one key may differ. Neighbours that grew differently would show up here as
        // further cells.
        Assert.Equal([Cell], before.Keys.Where(k => before[k] != after[k]));

        // The changed trees must also come back from the saved form, in a world that never saw the
        // stroke.
        var read = new World();
        Assert.True(read.FromJson(w.ToJson()), name);
        read.Activate();
        Assert.Equal(after, Grown(read));

        // The world read from JSON was activated last, so the first one is made active again
        // before its stroke is undone.
        w.Activate();
        w.Undo();
        Assert.Equal(before, Grown(w));
    }

    /// <summary>The trees of each cell, and at 0 what a cell without trees has.</summary>
    static Dictionary<int, UInt128> Grown(World w)
    {
        var terrain = new IslandTerrain();
        terrain.Rebuild(w, w.Embanked());
        var all = new Dictionary<int, UInt128>();
        // Goes one cell beyond the 6 by 4 sketch on each side, 48 cells in all, so that trees
        // outside the wood would be noticed too.
        for (var j = Sketch.J - 1; j < Sketch.J + 5; j++)
            for (var i = Sketch.I - 1; i < Sketch.I + 7; i++)
            {
                GeoBuilder trunks = new(), leaves = new();
                Trees.BuildCells(w, terrain, new Trees.Woodland(trunks, leaves, []), w.CellSeeds('t'), i, j, i + 1, j + 1);
                all[i + Grid.N * j] = trunks.ContentHash() * 31 + leaves.ContentHash();
            }
        // Two empty builders with hash h combine to h * 31 + h, which is h * 32.
        all[0] = new GeoBuilder().ContentHash() * 32;
        return all;
    }

    /// <summary>The island plants trees anew only when their signature has changed.</summary>
    [Theory]
    [InlineData(CellBiome.Default, "#")]
    [InlineData(CellBiome.AutumnGrove, "=~")]
    public void TreesOfTheHighlandHeedWhatIsMadeAroundThem(CellBiome biome, string made)
    {
        const int Middle = Sketch.I + 2 + Grid.N * (Sketch.J + 2);
        var w = Sketch.Of(".....", ".....", "..t..", ".....", ".....");
        w.snowland = true;
        w.cellBiome[Middle] = (byte)biome;
        var before = Planted();
        var others = 0;
        for (var n = 0; n < 25; n++)
            foreach (var letter in made)
            {
                // Place 12 is column 2, row 2: the tree itself, which must stay.
                if (n == 12) continue;
                Sketch.Set(w, Sketch.I + n % 5, Sketch.J + n / 5, letter);
                var after = Planted();
                // Counts the surroundings that really altered the tree. Were there none, the
                // signature would never be put to the test.
                if (after.Trees != before.Trees) others++;
                if (after.Signature == before.Signature) Assert.Equal(before.Trees, after.Trees);
                // Puts the ground back, so that each round differs from the first state in one
                // cell only.
                Sketch.Set(w, Sketch.I + n % 5, Sketch.J + n / 5, '.');
            }
        Assert.True(others > 0);

        (long Signature, UInt128 Trees) Planted()
        {
            var terrain = Sketch.Terrain(w);
            GeoBuilder trunks = new(), leaves = new();
            // Takes the cell number apart again into column and row. Signature and build get the
            // same range and the same empty seeds, or comparing them would mean nothing.
            int i = Middle % Grid.N, j = Middle / Grid.N;
            Trees.BuildCells(w, terrain, new Trees.Woodland(trunks, leaves, []), [], i, j, i + 1, j + 1);
            return (Trees.Signature(w, terrain, [], i, j, i + 1, j + 1), trunks.ContentHash() * 31 + leaves.ContentHash());
        }
    }

    /// <summary>
    /// Action cannot carry a ref parameter, and the parts must advance the caller's generator.
    /// </summary>
    delegate void Part(GeoBuilder g, ref Noise.Rng r);

    /// <summary>A part that takes one number more or less changes every tree that comes after it, in all worlds that players have saved.</summary>
    [Fact]
    public void EachPartOfATreeTakesItsNumbersFromTheStream()
    {
        (string, int, Part)[] parts =
        [
            ("form",  3,       static (GeoBuilder _, ref Noise.Rng r) => Trees.PickForm(ref r, true)),
            ("limb",  17,      static (GeoBuilder g, ref Noise.Rng r) => Trees.Limb(g, default, 1, 0.05f, 0.02f, 1, 1, ref r, Color.One, 1, 0.5f)),
            ("trunk", 18,      static (GeoBuilder g, ref Noise.Rng r) => Trees.Trunk(g, default, 1, 0.05f, ref r, 0.1f, 1, 1)),
            ("crown", 1 + 216, static (GeoBuilder g, ref Noise.Rng r) => Trees.Crown(g, new(Trees.Ages[1], Trees.Shapes[0], 0), default, 1, 1, 24, Trees.Camphor, ref r, 0)),
            ("pad",   7 * 68,  static (GeoBuilder g, ref Noise.Rng r) => Trees.Pad(g, default, 0.3f, ref r, 0)),
            ("no sculpted tree", 0, static (GeoBuilder g, ref Noise.Rng r) => Assert.False(Trees.ShellTree(new(g, g, []), default, default, ref r, 0, 1))),
        ];
        foreach (var (name, numbers, part) in parts)
        {
            // Both start in the same state. The assignment has to copy it, as the part advances
            // one and the loop below the other.
            Noise.Rng taken = new(0.3f), counted = taken;
            part(new GeoBuilder(), ref taken);
            for (var n = 0; n < numbers; n++) counted.Next();
            // Equal states mean equally many numbers taken. A limb, for example, must end where 17
            // calls of Next end.
            Assert.True(counted.s == taken.s, $"{name} does not take {numbers}");
        }
    }

    [Fact]
    public void CrownsKeepTheirGapsHoweverFarAway()
    {
        var picture = LeafTexture.Make(814);
        var shares = Enumerable.Range(0, 6).Select(level =>
        {
            // Every fourth byte, starting at index 3, is the alpha of a pixel.
            var alpha = picture.Pixels<byte>(level).ToArray().Where((_, i) => i % 4 == 3).ToArray();
            // The material cuts here; the largest level is full at 96.
            return alpha.Count(a => a > 0.37f * 255) / (float)alpha.Length;
        }).ToArray();
        Assert.InRange(shares[0], 0.4f, 0.9f);
        // The share of solid pixels may stray by 0.05 from the largest level: with 0.6 there, the
        // others must lie between 0.55 and 0.65. Otherwise distant crowns would thin out or close
        // up.
        Assert.All(shares, share => Assert.InRange(share, shares[0] - 0.05f, shares[0] + 0.05f));
    }
}
