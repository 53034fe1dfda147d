/*
 * Exercises the undo history of World: what makes a step, what joins an existing one, and what
 * undo and redo must restore. The tests compare whole JSON documents, so a forgotten field shows
 * up as a difference. Besides the single cases, a seeded random player mixes strokes, sheet edits,
 * undo and redo through Act and Stroke, and must be able to return to its start.
 */
namespace Reedhaven.Game.Tests;

public class HistoryTests
{
    static readonly int land = DemoLayout.Cell(32, 32);

    [Fact]
    public void AStrokeThatChangesNothingLeavesNoStep()
    {
        var w = new World();
        w.Paint(Tool.Path, [land]);
        w.Undo();
        w.BeginStroke();
        w.Apply(Tool.Path, [land], StreetDensity.Original, CellBiome.Default);
        w.Apply(Tool.Erase, [land], StreetDensity.Original, CellBiome.Default);
        w.Apply((Feature)w.feature[land] == Feature.Tree ? Tool.Tree : Tool.Erase, [land], StreetDensity.Original, CellBiome.Default);
        // The path was painted and erased within one stroke, so nothing differs in the end:
        // EndStroke returns false, and the redo left by the earlier Undo survives.
        Assert.False(w.EndStroke());
        Assert.False(w.CanUndo);
        Assert.True(w.CanRedo);
    }

    [Fact]
    public void OnlyTheNewestStepsAreKept()
    {
        var w = new World();
        for (var n = 0; n < 201; n++) w.EditHouse("yards", s => s.reroll++);
        var steps = 0;
        for (; w.CanUndo; steps++) w.Undo();
        // Of 201 edits the first falls out of the history, so 200 undos are possible and the
        // reroll it made remains.
        Assert.Equal(200, steps);
        Assert.Equal(1, w.House("yards").reroll);
    }

    [Fact]
    public void ARedrawingJoinsTheStrokeThatAskedForIt()
    {
        var w = new World();
        var start = w.ToJson();
        w.Paint(Tool.Path, [land]);
        // The null entry raises the reroll of the whole sheet, while "p12" raises that slot's
        // seed; the flag joins both to the stroke just painted, so one Undo takes back all three
        // changes.
        w.Reseed(new() { ["cells"] = ["p12", null] }, true);
        w.Reseed(new() { ["cells"] = ["p12"] }, true);
        // Slot 12 is the thirteenth cell of the middle block's first row: column 16 + 12 = 28, row
        // 16. Two redraws make its seed 2.
        Assert.Equal(2, w.CellSeeds('p')[28 + 96 * 16]);
        Assert.Empty(w.CellSeeds('t'));
        w.Undo();
        Assert.Equal(start, w.ToJson());
        Assert.False(w.CanUndo);
        w.Redo();
        Assert.Equal((1, 2), (w.House("cells").reroll, w.House("cells").Pick("p12/seed", 0)));
    }

    [Fact]
    public void RoomsAreUndoneWithoutANewTown()
    {
        var w = new World();
        var (version, interior) = (w.Version, w.InteriorVersion);
        w.EditInterior("in:row1", s => s.Set("chair", "2"));
        // Interior edits count in InteriorVersion and leave Version alone, so furniture does not
        // cause the town to be rebuilt. Undoing counts up again rather than back, since listeners
        // look for a change.
        Assert.Equal((version, interior + 1), (w.Version, w.InteriorVersion));
        w.Undo();
        Assert.Null(w.House("in:row1").Get("chair"));
        Assert.Equal(interior + 2, w.InteriorVersion);
    }

    [Fact]
    public void ErasingTakesTheWalkwayIntoTheStroke()
    {
        var w = new World();
        w.EditWalkways(s => { s.Set("gallery/7", "1940,1941,1942"); s.Set("style/gallery/7", "1"); s.Set("gallery/9", "2132,2133"); });
        w.ClearHistory();
        var before = w.ToJson();

        w.BeginStroke();
        w.Apply(Tool.Erase, [1941], StreetDensity.Original, CellBiome.Default);
        // Cell 1941 lies on gallery/7, so the whole walkway goes, its style slot included, while
        // gallery/9 stays. Cancelling the stroke or undoing it must bring back the cell and the
        // walkway together.
        Assert.Equal(["gallery/9"], w.House(Walkways.Key).slots);
        w.CancelStroke();
        Assert.Equal(before, w.ToJson());

        w.Paint(Tool.Erase, [1941]);
        w.Undo();
        Assert.Equal(before, w.ToJson());
        Assert.False(w.CanUndo);
    }

    [Fact]
    public void ListenersLearnWhatStoodThere()
    {
        var w = new World();
        w.Paint(Tool.Path, [land]);
        IReadOnlyDictionary<int, byte>? before = null;
        w.StrokeCommitted += cells => before = cells;
        w.Paint(Tool.House, [land]);
        // The shift binds before the or: the old cell arrives as one byte, with its feature in the
        // low four bits and a 1 in bit four.
        Assert.Equal((byte)Feature.Path | 1 << 4, before![land]);
    }

    /// <summary>
    /// A player without a plan: whatever they do, the world stays sound, each change is noticed, and undoing all of it leads back.
    /// </summary>
    [Theory]
    [InlineData("town")]
    [InlineData("highland")]
    [InlineData("wasteland")]
    public void AnythingCanBeTakenBack(string kind)
    {
        var w = new World { snowland = kind == "highland", desert = kind == "wasteland" };
        // The seed is the length of the name (4, 8 or 9), so a failing run can be repeated
        // exactly.
        var random = new Random(kind.Length);
        for (var round = 0; round < 12; round++)
        {
            w.GrowToward(random.Next(-48, 48), random.Next(-48, 48));
            // Growing comes before the clearing, so start already holds the grown area and is what
            // undoing must lead back to.
            w.ClearHistory();
            var start = w.ToJson();
            var last = start;
            var counters = (w.Version, w.CustomVersion);
            // 150 acts stay below the 200 steps the history keeps; with more, the oldest could
            // drop out and start would be out of reach.
            for (var step = 0; step < 150; step++)
            {
                Act(w, random);
                var now = w.ToJson();
                if (now != last) Assert.NotEqual(counters, (w.Version, w.CustomVersion));
                (last, counters) = (now, (w.Version, w.CustomVersion));
            }
            Assert.True(new World { snowland = w.snowland, desert = w.desert }.FromJson(last), "unsound");
            while (w.CanRedo) w.Redo();
            // The last acts may have been undos, so everything is redone first; end is then the
            // newest state, to which the final redoing must return.
            var end = w.ToJson();
            while (w.CanUndo) w.Undo();
            Assert.Equal(start, w.ToJson());
            while (w.CanRedo) w.Redo();
            Assert.Equal(end, w.ToJson());
        }
    }

    static void Act(World w, Random random)
    {
        var a = new Vector2(random.Next(-48, 48), random.Next(-48, 48));
        var b = a + new Vector2(random.Next(-4, 5), random.Next(-4, 5));
        switch (random.Next(12))
        {
            case 0: w.Undo(); break;
            case 1: w.Redo(); break;
            // "yards" stands twice in the list on purpose of the check: a repeated key must still
            // undo cleanly.
            case 2: w.EditHouses(["yards", "cells", "yards"], s => s.Set("t" + random.Next(9) + "/seed", random.Next(3).ToString()), random.Next(2) == 0); break;
            case 3: w.EditInterior("in:1", s => s.reroll = random.Next(3)); break;
            case 4: w.Reseed(new() { ["cells"] = ["p7", null] }, true); break;
            default:
                w.BeginStroke();
                for (var frame = random.Next(1, 4); frame > 0; frame--) Stroke(w, random, a, b);
                if (random.Next(5) == 0) w.CancelStroke();
                else w.EndStroke();
                break;
        }
    }

    static void Stroke(World w, Random random, Vector2 a, Vector2 b)
    {
        var cells = new List<int>();
        // Cells beyond the editable area are left out, so the list may be empty near the border,
        // and the calls below must cope with that.
        for (var j = 0; j < 96; j++)
            for (var i = 0; i < 96; i++)
                if (w.Editable(i, j) && Vector2.Distance(b, new Vector2(Grid.CellX(i), Grid.CellZ(j))) < 3) cells.Add(i + 96 * j);
        switch (random.Next(5))
        {
            // The highland takes eleven biomes, the other worlds the first five; a higher one
            // there would make the document unsound.
            case 0: w.ApplyBiome(cells, (CellBiome)random.Next(w.snowland ? 11 : 5)); break;
            case 1 or 2: w.Apply((Tool)random.Next(12), cells, (StreetDensity)random.Next(4), (CellBiome)random.Next(5)); break;
            case 3: w.EditWalkways(s => s.Set("lake/" + random.Next(3), string.Join(',', cells))); break;
            default: w.Sculpt(a, b, random.Next(1, 7), (SculptMode)random.Next(12), random.NextSingle()); break;
        }
    }
}
