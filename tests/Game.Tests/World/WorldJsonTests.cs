/*
 * Tests the saved form of a world: ToJson must carry the whole state, and FromJson must either
 * take a document completely or refuse it and change nothing. Painted builds a world with
 * something in most corners of the format. Damage then spoils one detail of its document at a
 * time, with Cells and Heights supplying arrays that hold a single odd value.
 */
using System.Runtime.InteropServices;

namespace Reedhaven.Game.Tests;

public class WorldJsonTests
{
    [Fact]
    public void ADocumentCarriesTheWholeWorld()
    {
        var w = Painted();
        var json = w.ToJson();
        var copy = new World();
        copy.EditHouse("yards", s => s.reroll = 5);
        copy.BeginStroke();
        Assert.True(copy.FromJson(json));
        Assert.Equal(json, copy.ToJson());
        // Loading must also close the open stroke and drop the history, since their steps belong
        // to the world that was replaced.
        Assert.False(copy.EndStroke() || copy.CanUndo);
        Assert.Equal(0, copy.House("yards").reroll);
    }

    [Fact]
    public void MapsOfTheFirstFormLieInTheMiddle()
    {
        var heights = new float[257 * 257];
        heights.AsSpan().Fill(0.5f);
        var cells = new byte[64 * 64];
        cells[0] = cells[4095] = 1;
        var text = "{\"version\":1,\"height\":\"" + Text(MemoryMarshal.AsBytes(heights.AsSpan())) +
            "\",\"ground\":\"" + Text(cells) + "\",\"feature\":\"" + Text(cells) + "\",\"later\":{\"a\":[1]}}";
        var w = new World();
        Assert.True(w.FromJson(text));
        // The old 64 cells a side lie centred in the 96, (96 - 64) / 2 = 16 from each edge, so old
        // cell 0 is now (16, 16).
        Assert.Equal(new IntRect(16, 16, 64, 64), w.area);
        Assert.Equal((Feature.Tree, Feature.None), (w.F(16, 16), w.F(17, 16)));
        Assert.Equal((1, 0), (w.ground[0], w.feature[0]));
        // Heights reach beyond the old map too: its level of 0.5 continues over the new border.
        Assert.All(w.height, h => Assert.Equal(0.5f, h));
    }

    /// <summary>What is wrong, and how a sound document becomes so.</summary>
    public static TheoryData<string, Action<World.Save>> Damage => new()
    {
        { "version", s => s.version = 3 },
        { "no cells", s => s.n = 0 },
        { "too many cells", s => s.n = 97 },
        { "area off the map", s => s.ax = 40 },
        { "area beyond any number", s => (s.ax, s.aw) = (int.MaxValue, int.MaxValue) },
        { "no area", s => s.aw = 0 },
        { "heights missing", s => s.height = [] },
        { "a byte too many", s => s.height = new byte[4 * Grid.V * Grid.V + 1] },
        { "cells missing", s => s.feature = new byte[9215] },
        { "height without end", s => s.height = Heights(float.PositiveInfinity) },
        { "height that is no number", s => s.height = Heights(float.NaN) },
        { "height in the sky", s => s.height = Heights(66.1f) },
        { "unknown ground", s => s.ground = Cells(2) },
        { "unknown feature", s => s.feature = Cells(7) },
        { "unknown spacing", s => s.spacing = Cells(4) },
        { "highland biome in the town", s => s.biome = Cells(5) },
        { "slot without value", s => s.houses = [new HouseSpec { key = "a", slots = ["x"] }] },
        { "sheet missing", s => s.houses = [null] },
    };

    [Theory]
    [MemberData(nameof(Damage), DisableDiscoveryEnumeration = true)]
    public void DamagedDocumentsChangeNothing(string fault, Action<World.Save> damage)
    {
        var w = Painted();
        var (before, version) = (w.ToJson(), w.Version);
        var save = Json.Read<World.Save>(before);
        damage(save);
        Assert.False(w.FromJson(Json.Write(save)), fault);
        Assert.Equal((before, version), (w.ToJson(), w.Version));
        // The history of the last stroke must survive as well, which shows that the document is
        // checked before anything is replaced.
        Assert.True(w.CanUndo);
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[1]")]
    [InlineData("{\"version\":2,")]
    [InlineData("{\"version\":1,\"height\":\"??\"}")]
    public void OtherTextsAreNoDocuments(string text) => Assert.False(new World().FromJson(text));

    [Fact]
    public void OnlyTheHighlandTakesItsBiomes()
    {
        var w = new World { snowland = true };
        w.ApplyBiome([land], CellBiome.Fan);
        Assert.True(new World { snowland = true }.FromJson(w.ToJson()));
        Assert.False(new World().FromJson(w.ToJson()));
    }

    static readonly int land = DemoLayout.Cell(32, 32);

    internal static World Painted()
    {
        var w = new World();
        DemoLayout.Apply(w, true);
        w.GrowToward(-40, 0);
        // Quotes, a line break, an emoji, U+2028 and a control character are what JSON writers
        // escape in differing ways, so they prove the text comes back intact.
        w.EditHouse("row1.2.3", s => { s.Set("recipe", "Shop"); s.Set("sign", "茶 \"青\"\n🏮\u2028\u007f"); });
        w.EditHouse("unedited", _ => { });
        w.SetCustomJson("{\"walls\":[\"a\\\\b\"]}");
        w.ApplyBiome([land], CellBiome.Bamboo);
        // This stroke comes last because the demo layout leaves no history, and the damage test
        // needs a step to undo.
        w.BeginStroke();
        w.Apply(Tool.House, [land + 1], StreetDensity.Spacious, CellBiome.Default);
        w.Sculpt(new Vector2(-10, -10), new Vector2(-8, -10), 4, SculptMode.Mountain, 0.7f);
        w.EndStroke();
        return w;
    }

    static string Text(ReadOnlySpan<byte> bytes) => Convert.ToBase64String(bytes);

    static byte[] Cells(byte value)
    {
        var cells = new byte[9216];
        // Index 5000 is column 8 of row 52, away from the first cells, so a check that stops early
        // would miss it.
        cells[5000] = value;
        return cells;
    }

    static byte[] Heights(float value)
    {
        var heights = new float[Grid.V * Grid.V];
        heights[70000] = value;
        return MemoryMarshal.AsBytes(heights.AsSpan()).ToArray();
    }
}
