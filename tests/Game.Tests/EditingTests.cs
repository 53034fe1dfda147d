/*
 * Plays the built island through its interface: buttons are clicked by name, and houses and ground
 * are tapped or circled at the pixels where they appear. Several tests keep World.ToJson() and
 * compare it after an undo, so that whatever the undo leaves behind shows. Tap and TapAt bring a
 * place into view before they touch it, while FreeLand and TwoWithOneSheet prepare the town. After
 * a change to the world, Settle comes before island.Placed or the panels are read again.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>Tapping houses and drawing loops in the town that the game begins with; one undo takes back one deed.</summary>
public sealed class EditingTests : PlayedInterface
{
    readonly Island island;
    readonly Brush brush;
    readonly IslandCamera view;
    World World => island.World;

    public EditingTests()
    {
        island = IslandScene.Build();
        brush = Scene.First<Brush>()!;
        view = Scene.First<IslandCamera>()!;
        Frames(3);
        Click("tool-Edit");
        Assert.Equal(Tool.Edit, brush.tool);
    }

    [Fact]
    public void WhatIsChosenForAHouseStaysAndIsTakenBackByOneUndo()
    {
        var before = World.ToJson();
        var h = Tap(static p => p.type == Houses.PlacedType.House && p.Heeds("roof/tiles") && p.cells.Count > 0);
        // Every round ends in the world it began with, so each button is tried on the same house.
        foreach (var button in new[] { "edit-build.reroll", "choice-recipe-TeaHouse", "choice-floors-2" })
        {
            Click(button);
            Settle();
            Assert.NotEqual(before, World.ToJson());
            // The button is there only while a house is chosen, so finding it shows that the
            // choice has outlived the change.
            Assert.NotNull(Find("choice-floors-2"));
            World.Undo();
            Settle();
            Assert.Equal(before, World.ToJson());
        }

        Click("choice-recipe-TeaHouse");
        Settle();
        // Reading the text into a new world shows that the recipe is saved with the town.
        var saved = new World();
        Assert.True(saved.FromJson(World.ToJson()));
        Assert.Equal("TeaHouse", saved.House(h.key).Get("recipe"));

        // A window of another size makes the interface anew, and the house stays chosen.
        (App.ScreenWidth, App.ScreenHeight) = (1000, 700);
        Frames(3);
        Assert.NotNull(Find("choice-floors-2"));
    }

    [Fact]
    public void AHouseIsCopiedToFreeLandAndMovedAsOneStep()
    {
        var free = FreeLand();
        Tap(static p => p.type == Houses.PlacedType.House && p.cells.Count == 1);
        Click("choice-recipe-TeaHouse");
        Settle();
        // The number is how many houses the deed adds: one for a copy, none for a move.
        foreach (var (button, more) in new[] { ("edit-copy", 1), ("edit-move", 0) })
        {
            var (before, houses) = (World.ToJson(), Count());
            Click(button);
            TapAt(free);
            Assert.NotEqual(before, World.ToJson());
            Assert.Equal(houses + more, Count());
            Settle();
            // The house that now stands on the free cell, found by the middle of its cells. A cell
            // k is column k % N in row k / N.
            var chosen = island.Placed.Find(p => p.cells.Exists(k => Vector2.Distance(new(Grid.CellX(k % Grid.N), Grid.CellZ(k / Grid.N)), new(free.X, free.Z)) < 0.1f));
            Assert.Equal("TeaHouse", World.House(chosen!.key).Get("recipe"));
            World.Undo();
            Settle();
            Assert.Equal(before, World.ToJson());
            // The next round needs its house chosen again after the undo.
            Tap(static p => p.type == Houses.PlacedType.House && p.cells.Count == 1);
        }

        // Counts cells and not buildings, which comes to the same here because the house that is
        // copied or moved has one cell.
        int Count() => World.feature.Count(static f => f == (byte)Feature.House);
    }

    [Fact]
    public void ACopyLooksLikeItsHouse()
    {
        var free = FreeLand();
        // The keys are copied out first, as each round changes the town and with it island.Placed.
        foreach (var key in island.Placed.FindAll(static p => p is { type: Houses.PlacedType.House, facade: not null, cells.Count: > 0 }).Take(8).Select(static p => p.key).ToArray())
        {
            var chosen = Scene.First<Toolbar>()!.Panel<EditSheet>();
            chosen.Choose(key);
            Frames(2);
            Click("edit-copy");
            view.Set(free, 9, 0.35f, 0);
            Frames(2);
            TapAt(free);
            Settle();
            // After the tap the copy is the chosen house, so Id leads to it and no longer to the
            // house it was made from.
            Assert.Equal(Read(key), Read(Scene.First<Toolbar>()!.Kept<ChosenHouse>().Id!));
            World.Undo();
            Settle();
        }

        string Read(string key)
        {
            var h = island.Placed.Find(p => p.key == key)!;
            // As one text, a failed comparison shows at once which trait differs. The width is
            // rounded to keep tiny differences of position out.
            return $"{h.kind}, {h.FrontBayNames}, {h.size.X:0.000} wide, {h.floors} floors, {h.courts} deep, wood {h.unit!.look!.woodIndex}, tiles {h.unit.look.roof2.tiles}";
        }
    }

    [Fact]
    public void EachOfTwoHousesWithOneSheetCanBeTapped()
    {
        foreach (var house in TwoWithOneSheet()) Assert.Same(house, Tap(p => p == house));
    }

    [Fact]
    public void AHouseThatIsDeletedLeavesItsSheetToTheOneThatSharesIt()
    {
        // Written through one key, the mark appears on both houses, and it finds them again even
        // if a key changes.
        World.EditInterior(TwoWithOneSheet()[0].key, static s => s.Set("in:p/1", "a chair"));
        for (var n = 0; n < 2; n++)
        {
            // Looked up anew in each round, since the undo has the houses placed again. The first
            // round deletes one of the pair, the second the other.
            var pair = island.Placed.FindAll(p => World.House(p.key).Has("in:p/1"));
            Assert.Equal(2, pair.Count);
            Tap(p => p == pair[n]);
            Click("edit-trash");
            Settle();
            var other = Assert.Single(island.Placed, p => World.House(p.key).Has("in:p/1"));
            // The survivor is pair[1 - n], known by its place because its key or object may be
            // another now.
            Assert.True(Vector3.Distance(other.frame.Translation, pair[1 - n].frame.Translation) < 0.5f);
            World.Undo();
            Settle();
        }
    }

    [Fact]
    public void ACottageOffersToBecomeAStreetHouse()
    {
        var free = FreeLand();
        var cell = Grid.Cell(free.X) + Grid.N * Grid.Cell(free.Z);
        // The name of the entry is column and row, each less 16: column 20 in row 50 is "4.34".
        World.EditHouse("cottages", s => s.Set($"{cell % Grid.N - 16}.{cell / Grid.N - 16}", "True"));
        World.BeginStroke();
        World.Apply(Tool.House, [cell], StreetDensity.Original, CellBiome.Default);
        Assert.True(World.EndStroke());
        Settle();
        Assert.NotEqual(0, World.cottage[cell]);
        view.Set(free, 9, 0.35f, 0);
        Frames(2);
        // A little above the ground, to meet the cottage itself.
        TapAt(free + new Vector3(0, 0.3f, 0));
        Click("toast-action");
        Settle();
        Frames(3);
        Assert.NotNull(Find("choice-floors-2"));
        World.Undo();
        Settle();
        Assert.NotEqual(0, World.cottage[cell]);
    }

    [Fact]
    public void ALoopOnFreeLandGrowsHousesAndTakesBackOnlyItsOwn()
    {
        var free = FreeLand();
        view.Set(free, 12, 0.5f, 0);
        Frames(2);
        var before = World.ToJson();
        Circle(free, 1.6f);
        // Passes as soon as one house cell lies within 2 of the middle of the circle.
        Assert.Contains(World.feature.Select((f, k) => (f, k)), c => c.f == (byte)Feature.House && Vector2.Distance(new(Grid.CellX(c.k % Grid.N), Grid.CellZ(c.k / Grid.N)), new(free.X, free.Z)) < 2);
        Click("loop-tree");
        Click("loop-eraser");
        Assert.Equal(before, World.ToJson());

        // What is painted in between stays, and the bar goes.
        Circle(free, 1.6f);
        World.BeginStroke();
        // The last water cell of the world gives a change that the loop has no part in.
        World.Apply(Tool.Land, [Enumerable.Range(0, Grid.N * Grid.N).Last(k => World.Inside(k % Grid.N, k / Grid.N) && World.ground[k] == (byte)Ground.Water)], StreetDensity.Original, CellBiome.Default);
        Assert.True(World.EndStroke());
        var painted = World.ToJson();
        Frames(2);
        Assert.Null(Find("lasso"));
        Assert.Equal(painted, World.ToJson());
    }

    [Fact]
    public void OnlyAClosedLoopIsOne()
    {
        var h = (float)App.ScreenHeight;
        // Points on a circle around (h/2, h/2), with the radius as a share of the screen height. A
        // share below 1 leaves it open: 20 points at 0.45 end at about 154 degrees.
        List<Vector2> Round(float r, int n, float share = 1) => [.. Enumerable.Range(0, n).Select(i => new Vector2(h / 2) + r * h * new Vector2(MathF.Cos(i * share * MathF.Tau / n), MathF.Sin(i * share * MathF.Tau / n)))];
        (List<Vector2> Points, bool Loop, bool Unclosed)[] cases =
        [
            (Round(0.1f, 8), true, true), (Round(0.1f, 7), false, false), (Round(0.01f, 20), false, false), (Round(0.1f, 20, 0.45f), false, true),
        ];
        // Eight points are enough and seven are not, and a radius of 0.01 is too small.
        // LooksUnclosed is true for the good loop as well, so it says something only where IsLoop
        // has said no.
        foreach (var (points, loop, unclosed) in cases) Assert.Equal((loop, unclosed), (Loops.IsLoop(points, out _), Loops.LooksUnclosed(points)));
        Assert.True(Loops.IsLoop(Round(0.1f, 30), out var mid) && Vector2.Distance(mid, new(h / 2)) < 1);
        // 15 of the 30 points lie to the right of the middle.
        Assert.InRange(Loops.ShareOn(Round(0.1f, 30), p => p.X > h / 2), 0.4f, 0.6f);
    }

    /// <summary>Chooses the first fitting building that can be seen and tapped from above.</summary>
    Houses.Placed Tap(Predicate<Houses.Placed> fits)
    {
        // Another building may stand in front and take the tap, so a candidate counts only if it
        // is the one chosen afterwards; otherwise the next is tried.
        foreach (var p in island.Placed.FindAll(fits))
        {
            view.Set(p.frame.Translation, 9, 0.35f, 0);
            Frames(2);
            TapAt(p.frame.Point(new Vector3(0, p.size.Y * 0.7f, 0)));
            if (Find("edit-copy") is not null && Scene.First<Toolbar>()!.Kept<ChosenHouse>().In(island) == p) return p;
        }
        throw new InvalidOperationException("No such building can be tapped");
    }

    /// <summary>A long street is cut into rows, and the houses on both sides of a cut may share their sheet.</summary>
    List<Houses.Placed> TwoWithOneSheet()
    {
        Sketch.Street(World, 22, 41, 40, path: -1);
        Settle();
        // Keeps the houses whose key also belongs to another house.
        var pair = island.Placed.FindAll(p => p.type == Houses.PlacedType.House && island.Placed.Exists(other => other != p && other.key == p.key));
        Assert.Equal(2, pair.Count);
        return pair;
    }

    /// <summary>The middle of a new little island beside the town.</summary>
    Vector3 FreeLand()
    {
        int i = 0, j = 0;
        // Reads i and j at the moment of the call. The search below sets them to each candidate
        // inside its condition, before it asks for water all around. It wants 9 by 9 cells of
        // water and then fills 7 by 7, which leaves a ring of water around the new land.
        int[] Around(int r) => Grid.Rectangle(i - r, j - r, 2 * r + 1, 2 * r + 1);
        (i, j) = Enumerable.Range(0, Grid.N * Grid.N).Select(static k => (k % Grid.N, k / Grid.N))
            .First(c => ((i, j) = c) == c && World.Inside(c.Item1 - 4, c.Item2 - 4) && World.Inside(c.Item1 + 4, c.Item2 + 4) && Around(4).All(k => World.ground[k] == (byte)Ground.Water));
        World.BeginStroke();
        World.Apply(Tool.Land, Around(3), StreetDensity.Original, CellBiome.Default);
        Assert.True(World.EndStroke());
        Settle();
        return new Vector3(Grid.CellX(i), World.HeightAt(Grid.CellX(i), Grid.CellZ(j)), Grid.CellZ(j));
    }

    void TapAt(Vector3 p)
    {
        // A place already in view is tapped as it is, so a view set by the test stays.
        if (!InView(p))
        {
            view.Set(p, 9, 0.35f, 0);
            Frames(2);
        }
        Pull(Pixel(p));
    }

    /// <summary>
    /// 25 points in 24 steps: the last falls on the first and closes the loop. The view is not
    /// moved, so the circle has to be visible already.
    /// </summary>
    void Circle(Vector3 middle, float r) =>
        Pull([.. Enumerable.Range(0, 25).Select(n => Pixel(middle + r * new Vector3(MathF.Cos(n * MathF.Tau / 24), 0, MathF.Sin(n * MathF.Tau / 24))))]);

    bool InView(Vector3 p)
    {
        var at = Pixel(p);
        // Fixed pixels, not shares of the window, so another window size needs other limits.
        return at.X > 60 && at.X < 700 && at.Y > 100 && at.Y < 600;
    }
}
