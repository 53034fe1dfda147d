/*
 * Sends fingers, mouse and keys through a Hand to the brush and checks what they leave in the
 * world: cells, houses, open strokes and the undo history. Most tests start on the bare land of
 * Plain, so they can count the painted cells, and compare the world's JSON before and after to
 * prove an undo. Positions are turned into cells by adding 48 and rounding down, so 0.5 lies in
 * cell 48, and a cell's index is its column plus 96 times its row. Chance.Dice is static and is
 * set by those tests that need its draws to be known.
 */
using static Reedhaven.Engine.InputEventKind;

namespace Reedhaven.Game.Tests;

public class BrushTests
{
    [Fact]
    public void AQuickTapPaintsOneStampWhenTheFingerLifts()
    {
        using var hand = new Hand(Tool.Path, Plain());
        hand.Touch(TouchDown, 1, 0.5f, 0.5f);
        // A finger that has just come down may still turn into a gesture of two, so nothing may be
        // painted yet.
        Assert.Equal(0, Count(hand, Feature.Path));
        hand.Touch(TouchUp, 1, 0.5f, 0.5f).Wait();
        Assert.Equal(1, Count(hand, Feature.Path));
        Assert.Equal(Feature.Path, hand.World.F(48, 48));
        hand.Brush.Undo(false);
        Assert.Equal(0, Count(hand, Feature.Path));
    }

    [Fact]
    public void ASecondFingerEndsTheStrokeAndBlocksUntilBothAreGone()
    {
        using var hand = new Hand(Tool.Path, Plain());
        // The move makes the first finger start its stroke at once, without waiting for the lift
        // as a tap does.
        hand.Touch(TouchDown, 1, -5, 0.5f).Touch(TouchMoved, 1, 5, 0.5f);
        Assert.True(hand.World.Stroking);
        hand.Touch(TouchDown, 2, 5, 5);
        Assert.False(hand.World.Stroking);
        var painted = Count(hand, Feature.Path);
        // Only the second finger is gone here. The first is still down, and its moves must paint
        // nothing although it is alone again.
        hand.Touch(TouchUp, 2, 5, 5).Touch(TouchMoved, 1, 5, 9).Wait(9).Touch(TouchUp, 1, 5, 9).Wait();
        Assert.Equal(painted, Count(hand, Feature.Path));
        // Both fingers have been lifted, so a new touch that is held may start a stroke.
        hand.Touch(TouchDown, 1, 5, 9).Wait(9);
        Assert.True(hand.World.Stroking);
    }

    [Fact]
    public void PathsAreChainsWithoutDiagonalGaps()
    {
        using var hand = new Hand(Tool.Path, Plain());
        hand.Brush.radius = 0.4f;
        hand.Mouse(MouseDown, -6.5f, -6.5f).Mouse(MouseMoved, 4.5f, 3.5f).Mouse(MouseUp, 4.5f, 3.5f);
        var w = hand.World;
        // Walks from cell (41, 41), where -6.5 falls, to (52, 51), the cell of (4.5, 3.5), going
        // right where there is path and else up a row. If two path cells met only at their
        // corners, the step along j would land on a bare cell and fail the first check.
        for (int i = 41, j = 41; (i, j) != (52, 51);)
        {
            Assert.Equal(Feature.Path, w.F(i, j));
            w.feature[i + 96 * j] = 0;
            if (w.F(i + 1, j) == Feature.Path) i++;
            else j++;
        }
    }

    [Fact]
    public void APilgrimsPathIsOneCellWide()
    {
        using var hand = new Hand(Tool.Path, Plain());
        hand.Brush.kora = true;
        // From -4.5 to 5.5 are the cells 43 to 53, eleven in all. At z = 0.02 the stroke runs
        // close to the border of the next row, which a wider brush would paint too.
        hand.Mouse(MouseDown, -4.5f, 0.02f).Mouse(MouseMoved, 5.5f, 0.02f).Mouse(MouseUp, 5.5f, 0.02f);
        Assert.Equal(11, Count(hand, Feature.Path));
    }

    [Fact]
    public void OneClickSetsOnePavilionHoweverWideTheBrush()
    {
        using var hand = new Hand(Tool.Pavilion, Plain());
        // The brush covers many cells, yet the pavilion must stand alone in the cell that was
        // clicked.
        hand.Brush.radius = 4;
        hand.Mouse(MouseDown, 0.5f, 0.5f).Mouse(MouseUp, 0.5f, 0.5f);
        Assert.Equal(1, Count(hand, Feature.Pavilion));
        Assert.Equal(Feature.Pavilion, hand.World.F(48, 48));
    }

    [Fact]
    public void AHouseStrokeBesideAllPlotsStillSetsOneHouse()
    {
        // A place in the pattern where the small brush meets no plot
        var chance = new Places();
        // Tries offsets of the street pattern until none of the 25 cells around the click, 46 to
        // 50 both ways, belongs to a plot. X rises by one each time; Z stays 0 while X is below
        // 127 and then rises by X / 127, so the search also leaves the first row.
        while (Enumerable.Range(0, 25).Any(n =>
            StreetPlots.Contains(46 + n % 5 + chance.X, 46 + n / 5 + chance.Z, StreetDensity.Spacious))) chance.Z += chance.X++ / 127;
        Chance.Dice = chance;

        using var hand = new Hand(Tool.House, Plain());
        Chance.Dice = chance;
        hand.Brush.Density = StreetDensity.Spacious;
        hand.Mouse(MouseDown, 0.5f, 0.5f).Mouse(MouseUp, 0.5f, 0.5f);
        // No plot lies under the brush, so the one house must come from the click itself and stand
        // in its cell, with the chosen density.
        Assert.Equal(1, Count(hand, Feature.House));
        Assert.Equal(Feature.House, hand.World.F(48, 48));
        Assert.Equal(StreetDensity.Spacious, hand.World.SpacingAt(48 + 96 * 48));
    }

    /// <summary>Wherever the pattern's plots lie: the brush also covers the old house, which must not count.</summary>
    [Fact]
    public void AStrokeBesideAStandingHouseBuildsAnotherOne()
    {
        var w = Plain();
        // The old house is in column 50, from x = 2 to 3, beside the stroke from 0.5 to 1.2 but
        // within reach of the brush.
        w.Paint(Tool.House, [50 + 96 * 48]);
        using var hand = new Hand(Tool.House, w);
        // A fixed seed gives the 40 strokes varying draws, but the same ones in each run, so a
        // failing stroke can be found again by its number.
        Chance.Dice = new Random(3);
        for (var n = 0; n < 40; n++)
        {
            hand.Mouse(MouseDown, 0.5f, 0.5f).Mouse(MouseMoved, 1.2f, 0.5f).Mouse(MouseUp, 1.2f, 0.5f);
            Assert.True(Count(hand, Feature.House) > 1, $"stroke {n} built nothing");
            hand.Brush.Undo(false);
            // Undo must leave the old house standing, which also gives the next stroke the same
            // start.
            Assert.Equal(1, Count(hand, Feature.House));
        }
    }

    [Fact]
    public void AnUndoCountsEvenWhenAllItsKeysRiseWithinOneFrame()
    {
        using var hand = new Hand(Tool.Path, Plain());
        var before = hand.World.ToJson();
        hand.Mouse(MouseDown, 0, 0).Mouse(MouseUp, 0, 0);
        // By the end of the frame Control and Z are both up again, so a brush that only asked
        // which keys are held now would miss the undo.
        hand.Together([KeyDown, KeyDown, KeyUp, KeyUp], [Key.Control, Key.Z, Key.Z, Key.Control]);
        Assert.Equal(before, hand.World.ToJson());
    }

    /// <summary>
    /// Hands out X and Z in turn, starting with X, and ignores the upper limit. It fits only code
    /// that draws its two offsets in this order with Next(int); an extra draw before them would
    /// swap the two.
    /// </summary>
    sealed class Places : Random
    {
        public int X, Z;
        bool second;
        public override int Next(int maxValue) => (second = !second) ? X : Z;
    }

    /// <summary>
    /// The stroke covers two cells of the house. Two of four are half of it, so it is drawn anew;
    /// two of nine are too few.
    /// </summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(9, 0)]
    public void PaintingOverHalfAHouseDrawsItAnew(int cells, int expected)
    {
        var w = Plain();
        w.Paint(Tool.House, [48 + 96 * 48, 49 + 96 * 48]);
        using var hand = new Hand(Tool.House, w);
        hand.Brush.radius = 0.4f;
        hand.Island.Placed.Clear();
        // The first two cells are those under the stroke. The rest only make up the number and are
        // taken from index 0 on, far from the brush: 0 and 1 for a house of four.
        var house = new Houses.Placed { cells = [48 + 96 * 48, 49 + 96 * 48, .. Enumerable.Range(0, cells - 2)] };
        hand.Island.Placed.Add(house);
        hand.Brush.Density = StreetDensity.Original;
        hand.Mouse(MouseDown, 0.5f, 0.5f).Mouse(MouseMoved, 1.5f, 0.5f).Mouse(MouseUp, 1.5f, 0.5f);
        Assert.Equal(expected, hand.World.House(house.key).reroll);
        hand.Brush.Undo(false);
        // The new drawing belongs to the stroke, so a single undo must take it back with the
        // paint.
        Assert.Equal(0, hand.World.House(house.key).reroll);
    }

    [Fact]
    public void UndoWithinAStrokeTakesBackThatStroke()
    {
        using var hand = new Hand(Tool.Path, Plain());
        var before = hand.World.ToJson();
        // The mouse button is still down when the keys come, so the stroke is open at the time of
        // the undo.
        hand.Mouse(MouseDown, 0, 0).Mouse(MouseMoved, 5, 0).Press(Key.Control).Press(Key.Z);
        Assert.Equal(before, hand.World.ToJson());
        // The button was never lifted, but its further moves must not start the undone stroke
        // again.
        hand.Mouse(MouseMoved, 9, 0).Mouse(MouseUp, 9, 0);
        Assert.Equal(before, hand.World.ToJson());
        // Z has to be lifted before it can be pressed a second time. Control is still held, so
        // with Shift this is the redo, and it must find the stroke that was undone halfway.
        hand.Lift(Key.Z).Press(Key.Shift).Press(Key.Z);
        Assert.NotEqual(before, hand.World.ToJson());
    }

    [Fact]
    public void ANewToolEndsTheStrokeOfTheOldOne()
    {
        using var hand = new Hand(Tool.Land);
        hand.Mouse(MouseDown, 20, 20).Wait(30);
        Assert.Equal(Ground.Land, hand.World.G(68, 68));
        hand.Press(Key.Digit5);
        // No button was lifted, so the change of tool alone has closed the stroke, and the next
        // check shows that it was kept for undo, not thrown away.
        Assert.False(hand.World.Stroking);
        Assert.True(hand.World.CanUndo);
        Assert.Equal(Tool.Path, hand.Brush.tool);
    }

    [Theory]
    [InlineData(Tool.Tree, Key.LeftBracket, 0.4f, 3)]
    [InlineData(Tool.Tree, Key.RightBracket, 5, 3)]
    [InlineData(Tool.Land, Key.LeftBracket, 1.6f, 1)]
    [InlineData(Tool.Land, Key.RightBracket, 1.6f, 10)]
    public void KeysKeepTheBrushWithinItsSizes(Tool tool, Key key, float radius, float sculptRadius)
    {
        using var hand = new Hand(tool);
        // Twenty presses are enough to run into either limit. Trees change the radius, between 0.4
        // and 5; land changes the sculpting radius, between 1 and 10; the other value must stay as
        // it was.
        for (var n = 0; n < 20; n++) hand.Press(key).Lift(key);
        Assert.Equal((radius, sculptRadius), (hand.Brush.radius, hand.Brush.sculptRadius));
    }

    /// <summary>
    /// A way of 0.3 is still a tap. A way of 8 in two steps is too long for a tap and has too few
    /// points for a lasso; in twenty steps it gives one.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 2, 1, 0)]
    [InlineData(8, 2, 0, 0)]
    [InlineData(8, 20, 0, 1)]
    public void TheEditToolTellsTapsFromLassos(float way, int steps, int taps, int loops)
    {
        using var hand = new Hand(Tool.Edit);
        var (picked, circled) = (0, 0);
        hand.Brush.Picked += _ => picked++;
        hand.Brush.Circled += points => circled += points.Count > 8 ? 1 : 0;
        hand.Touch(TouchDown, 1, 0, 0);
        for (var n = 1; n <= steps; n++) hand.Touch(TouchMoved, 1, way * n / steps, 0);
        hand.Touch(TouchUp, 1, way, 0).Wait();
        Assert.Equal((taps, loops), (picked, circled));
        Assert.False(hand.World.Stroking);
    }

    /// <summary>Whatever arrives from fingers, mouse and keys, each stroke is closed, and all of it can be undone.</summary>
    [Fact]
    public void NoInputLosesAStroke()
    {
        var w = new World();
        foreach (var corner in new[] { -47, 47, -47, 47 }) w.GrowToward(corner, corner);
        using var hand = new Hand(Tool.Land, w);
        var random = new Random(5);
        // The brush has a generator of its own, so the input stays the same however many draws the
        // brush makes.
        Chance.Dice = new Random(6);
        var strokes = 0;
        hand.World.StrokeCommitted += _ => strokes++;
        for (var round = 0; round < 16; round++)
        {
            // With the history emptied, undoing everything below leads back to just this state and
            // not into the round before.
            hand.World.ClearHistory();
            var start = hand.World.ToJson();
            for (var n = 0; n < 150; n++)
            {
                var (x, z) = (random.Next(-45, 45), random.Next(-25, 25));
                if (random.Next(6) == 0) hand.Brush.SetTool((Tool)random.Next(8));
                hand.Brush.radius = random.Next(1, 10) * 0.5f;
                var finger = random.Next(8) == 0 ? 2 : 1;
                // Even rounds use the mouse and odd ones the fingers. Kinds come in any order, so
                // there are lifts without a touch and touches without a lift. The ranges rely on
                // the kinds of each device standing together in the enum, from MouseMoved to
                // MouseUp and from TouchDown to TouchCancelled.
                if (round % 2 == 0) hand.Mouse((InputEventKind)random.Next((int)MouseMoved, (int)MouseUp + 1), x, z);
                else hand.Touch((InputEventKind)random.Next((int)TouchDown, (int)TouchCancelled + 1), finger, x, z);
            }
            // Lifts whatever may still be down, as a stroke that is rightly open would otherwise
            // look like a lost one.
            hand.Touch(TouchUp, 1, 0, 0).Touch(TouchUp, 2, 0, 0).Mouse(MouseUp, 0, 0).Wait(3);
            Assert.False(hand.World.Stroking);
            while (hand.World.CanUndo) hand.World.Undo();
            Assert.Equal(start, hand.World.ToJson());
        }
        // Without enough finished strokes the rounds would have proved nothing.
        Assert.True(strokes > 100, $"{strokes} strokes");
    }

    /// <summary>Strokes around and over the edge let the map grow, and when they are undone nothing else is left of them.</summary>
    [Theory]
    [InlineData(WorldTheme.WaterTown)]
    [InlineData(WorldTheme.Snowland)]
    [InlineData(WorldTheme.Wasteland)]
    public void UndoneStrokesOverTheEdgeLeaveNoTrace(WorldTheme theme)
    {
        for (var seed = 0; seed < 6; seed++)
        {
            using var hand = new Hand(Tool.Land, theme: theme);
            var random = new Random(seed);
            // Test and brush draw from one generator here. The seed makes a run repeatable, but a
            // brush that draws more or less often also changes the strokes that follow.
            Chance.Dice = random;
            var w = hand.World;
            w.ClearHistory();
            // A copy of the start, made through JSON, since the world itself is about to be
            // painted on. The theme is set by hand before reading.
            var expected = new World { desert = w.desert, snowland = w.snowland };
            Assert.True(expected.FromJson(w.ToJson()));
            for (var n = 0; n < 25; n++)
            {
                hand.Brush.SetTool((Tool)random.Next(1 + (int)Tool.Erase));
                (hand.Brush.radius, hand.Brush.sculptRadius) = (random.Next(1, 10) * 0.5f, random.Next(1, 11));
                (hand.Brush.alt, hand.Brush.cliff, hand.Brush.terraces) = (random.Next(2) == 0, random.Next(4) == 0, random.Next(4) == 0);
                (hand.Brush.summit, hand.Brush.glacier, hand.Brush.moraine) = (random.Next(4) == 0, random.Next(4) == 0, random.Next(4) == 0);
                var (x, z) = (random.Next(w.area.XMin - 46, w.area.XMax - 50), random.Next(w.area.YMin - 46, w.area.YMax - 50));
                // Half of the strokes start in cell XMin + 3 or XMax - 3, from where a move of up
                // to 6 can cross the edge. The area is read anew each time because it grows along
                // the way.
                if (random.Next(2) == 0) x = random.Next(2) == 0 ? w.area.XMin - 45 : w.area.XMax - 51;
                hand.Mouse(MouseDown, x, z).Wait(5).Mouse(MouseMoved, x + random.Next(-6, 7), z + random.Next(-6, 7)).Wait(5).Mouse(MouseUp, x, z).Wait();
            }
            Assert.True(w.CanUndo);
            while (w.CanUndo) w.Undo();

            // Undo takes back the paint but not the growth of the map, so the copy is grown to the
            // same area before the two are compared. A border less 48 is its position, which
            // GrowToward expects; for the upper side, XMax - 49 is the last cell inside.
            while (expected.area != w.area)
            {
                if (expected.area.XMin > w.area.XMin) expected.GrowToward(expected.area.XMin - 48, 0);
                if (expected.area.XMax < w.area.XMax) expected.GrowToward(expected.area.XMax - 49, 0);
                if (expected.area.YMin > w.area.YMin) expected.GrowToward(0, expected.area.YMin - 48);
                if (expected.area.YMax < w.area.YMax) expected.GrowToward(0, expected.area.YMax - 49);
            }
            AssertSame(expected, w);
        }
    }

    static void AssertSame(World expected, World w)
    {
        // If the map had not grown, no stroke would have gone over the edge and the comparison
        // would be worth little.
        Assert.True(w.area.Width > Grid.Old);
        var (cells, heights) = (0, 0);
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
                if (expected.PackedCell(i + Grid.N * j) != w.PackedCell(i + Grid.N * j)) cells++;
        // Heights lie on the corners of a grid with Grid.Sub steps to a cell, so both ends are
        // included here, while the cells above stop before the upper border.
        for (var z = Grid.Sub * w.area.YMin; z <= Grid.Sub * w.area.YMax; z++)
            for (var x = Grid.Sub * w.area.XMin; x <= Grid.Sub * w.area.XMax; x++)
                if (expected.height[x + Grid.V * z] != w.height[x + Grid.V * z]) heights++;
        // Differences are counted instead of failing at the first, so the message shows how far
        // the worlds are apart.
        Assert.Equal((0, 0), (cells, heights));
    }

    /// <summary>Bare land all around the middle.</summary>
    static World Plain()
    {
        var w = new World();
        var cells = DemoLayout.Rect(12, 12, 52, 52).ToList();
        w.Paint(Tool.Land, cells);
        // Erasing comes after the land, so that no feature is left on it and the tests count only
        // what they paint themselves.
        w.Paint(Tool.Erase, cells);
        w.BakeHeights();
        return w;
    }

    static int Count(Hand hand, Feature feature) => hand.World.feature.Count(f => f == (byte)feature);
}
