/*
 * Tests lines of flags and fences drawn between two cells of a small snowland with water in it.
 * The island is disabled, so the constructor itself reports the changed houses and rebuilds the
 * terrain after painting the sketch. Tests place lines in sketch coordinates and compare them with
 * a text of the lines that stand. The lines are kept as slots on the walkways' sheet, which ties
 * them to saving and undo.
 */
using static Reedhaven.HighlandFieldLines;

namespace Reedhaven.Game.Tests;

public sealed class FieldLineTests : IDisposable
{
    readonly Island island;
    readonly World w;

    public FieldLineTests()
    {
        island = IslandTests.Open(static i =>
        {
            i.kind = WorldKind.Of(WorldTheme.Snowland);
            i.demoOnStart = false;
        });
        island.Enabled = false;
        w = island.World;
        Sketch.Paint(w,
            "................",
            "....      ......",
            "....      ......",
            "................",
            "................",
            "................");
        w.HousesChanged();
        island.Terrain.Rebuild(w, w.Embanked(null));
    }

    public void Dispose() => Scene.Clear();

    /// <summary>
    /// Turns sketch coordinates into the world's cell index; Spot below goes the other way.
    /// </summary>
    static int K(int x, int z) => Sketch.I + x + Grid.N * (Sketch.J + z);

    bool Draw(Kind kind, int x0, int z0, int x1, int z1) => Place(island, kind, K(x0, z0), K(x1, z1));

    /// <summary>
    /// Lists standing lines in order, with ~ for flags and # for a fence: a fence from (2, 4) to
    /// (6, 4) reads #2,4-6,4.
    /// </summary>
    string Drawn => string.Join(' ', Standing(w, island.Terrain).Select(s => $"{(s.kind == Kind.Flags ? '~' : '#')}{Spot(s.a)}-{Spot(s.b)}"));
    static string Spot(int k) => $"{k % Grid.N - Sketch.I},{k / Grid.N - Sketch.J}";

    /// <summary>
    /// Flags may cross water if both ends are on land. They reach ten cells (1 to 11) but not
    /// eleven, while a fence of fourteen still fits. A line needs two different ends and a real
    /// kind.
    /// </summary>
    [Theory]
    [InlineData(Kind.Flags, 3, 1, 10, 1, true)]
    [InlineData(Kind.Fence, 3, 1, 10, 1, false)]  // over water
    [InlineData(Kind.Flags, 3, 1, 5, 1, false)]   // into it
    [InlineData(Kind.Flags, 1, 4, 11, 4, true)]
    [InlineData(Kind.Flags, 1, 4, 12, 4, false)]
    [InlineData(Kind.Fence, 1, 4, 15, 4, true)]
    [InlineData(Kind.Fence, 1, 4, 2, 4, true)]
    [InlineData(Kind.Fence, 1, 4, 1, 4, false)]
    [InlineData(Kind.None, 1, 4, 3, 4, false)]
    public void ALineNeedsItsLengthAndItsGround(Kind kind, int x0, int z0, int x1, int z1, bool fits) => Assert.Equal(fits, Draw(kind, x0, z0, x1, z1));

    [Fact]
    public void LinesGoOnFromEachOtherButNeverCross()
    {
        Assert.True(Draw(Kind.Fence, 2, 4, 6, 4));
        Assert.True(Draw(Kind.Fence, 6, 4, 9, 5));
        // The same line drawn backwards is refused, as are one that overlaps it and one that cuts
        // through it. Sharing an end is allowed, as the second fence shows.
        Assert.False(Draw(Kind.Fence, 6, 4, 2, 4));
        Assert.False(Draw(Kind.Fence, 4, 4, 8, 4));
        Assert.False(Draw(Kind.Fence, 4, 3, 4, 5));
        Assert.False(Draw(Kind.Flags, 6, 4, 9, 3));
        Assert.Equal("#2,4-6,4 #6,4-9,5", Drawn);

        // It survives saving, and one step takes back one line.
        var copy = new World { snowland = true };
        copy.FromJson(w.ToJson());
        Assert.Equal(w.House(Walkways.Key).slots, copy.House(Walkways.Key).slots);
        // The refused lines left no steps behind, so a single undo reaches the second fence.
        w.Undo();
        Assert.Equal("#2,4-6,4", Drawn);
    }

    [Fact]
    public void ALineThatCannotBeSeenIsInNobodysWay()
    {
        Draw(Kind.Fence, 2, 4, 6, 4);
        // The house covers one end of the fence, which hides the line but leaves its slot on the
        // sheet.
        w.Paint(Tool.House, [K(2, 4)]);
        Assert.Equal("", Drawn);
        Assert.True(Draw(Kind.Flags, 4, 3, 4, 5));
        // Placing the flags across the hidden fence dropped its slot, so one slot remains.
        Assert.Single(w.House(Walkways.Key).slots);

        // Undone, the hidden one is back and stands again without the house.
        w.Undo();
        w.Undo();
        Assert.Equal("#2,4-6,4", Drawn);
    }

    [Fact]
    public void DamagedAndForeignSlotsDoNoHarm()
    {
        foreach (var slot in (string[])["flags/", "fence/260", "flags/x/3", "flags/3/3", "fence/-99.7/8", "fence/1/2/3", "rope/1/2"]) Assert.False(Parse(slot, out _), slot);
        // Writes to the sheet directly, past the checks of Place. Reading must therefore skip the
        // unreadable slot and the fence that crosses one already standing.
        w.EditWalkways(sheet =>
        {
            foreach (var slot in (string[])["flags/x/3", new Span(Kind.Fence, K(2, 4), K(6, 4)).Key, new Span(Kind.Fence, K(4, 3), K(4, 5)).Key]) sheet.Set(slot, "1");
        });
        Assert.Equal("#2,4-6,4", Drawn);
    }

    [Fact]
    public void RubbingOutACellTakesAllLinesAboveIt()
    {
        Draw(Kind.Flags, 3, 1, 10, 1);
        Draw(Kind.Fence, 2, 4, 6, 4);
        Draw(Kind.Fence, 6, 4, 6, 5);
        // Both fences end in this cell and go together in one step, so one undo brings both back.
        w.Paint(Tool.Erase, [K(6, 4)]);
        Assert.Equal("~3,1-10,1", Drawn);
        w.Undo();
        Assert.Equal("~3,1-10,1 #2,4-6,4 #6,4-6,5", Drawn);
    }
}
