/*
 * Plays the building lab through clicks, drags and keys, and feeds it texts directly to see what
 * it makes of them. Open builds a fresh scene, loads a saved world if given one, and runs a few
 * frames so that the lab has taken it up. The played test records the world's text and the number
 * of living houses after each deed, then walks that record backwards and forwards with undo and
 * redo. The other tests hand the lab damaged, extreme or far-reaching texts and check what stands
 * and what is written back. Drag and OnScreen turn places on the ground into pointer events.
 */
using System.Text.RegularExpressions;
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>The building lab in the town that the game begins with, by mouse and keys.</summary>
public sealed class BuildLabTests : PlayedInterface
{
    Island island = null!;
    World World => island.World;
    /// <summary>
    /// Looked up on each use, because Open replaces the scene and the lab in it.
    /// </summary>
    BuildLab Lab => Scene.First<BuildLab>()!;

    public BuildLabTests() => Open(null);

    void Open(string? text)
    {
        Scene.Clear();
        island = IslandScene.Build();
        if (text is not null) Assert.True(World.FromJson(text));
        Frames(3);
    }

    [Fact]
    public void PaintingAndBuildingAreTakenBackInTheOrderInWhichTheyWereDone()
    {
        // From above, where no house hides the ground.
        Scene.First<IslandCamera>()!.Set(new Vector3(6, Grid.LandH, 12), 14, 0.3f, 0);
        var free = FreeCells();
        // First, last and middle of the free corners, so that the deeds lie apart from one
        // another.
        var (home, wood, second) = (free[0], free[^1], free[free.Count / 2]);
        // Begins with the untouched world, so that steps[0] is where the last undo must arrive.
        var steps = new List<(string World, int Houses)> { Now() };

        Click("tool-Custom");
        Drag(home, home + new Vector2(1.9f, 0.9f));
        Step(1);
        Click("lab-back");
        Click("tool-Tree");
        Drag(wood, wood + new Vector2(1, 0));
        Step(1);
        Click("tool-Custom");
        var house = Assert.Single(Lab.houses.built);
        // A tap on the standing house gives it a roof, and that counts as a step of its own.
        Press(house.c);
        Step(1);
        Assert.True(house.spec.roof);
        Click("lab-back");
        Click("tool-Path");
        // The town's own path tool, used on the house's centre, takes the lab's house away, hence
        // no living house in this step.
        Press(house.c);
        Step(0);
        Click("tool-Custom");
        Drag(second, second + new Vector2(0.9f, 0.9f), finger: true);
        Step(1);
        Click("lab-Path");
        // The world is written while the stroke goes on, which must not end it.
        Drag(wood, home, rest: 100);
        Step(1);
        // WalkCells fills the dictionary with the paved cells. More than half the distance between
        // the ends must be covered: for ends 20 apart, at least 11 cells.
        var paved = new Dictionary<int, Vector3>();
        Lab.WalkCells(paved);
        Assert.True(paved.Count > Vector2.Distance(wood, home) / 2, $"{paved.Count} cells are paved");
        Click("lab-House");
        // The house that the path removed may still be listed in built, so the living one is
        // picked out.
        Press(Lab.houses.built.Single(static h => h.Alive).c);
        Step(1);
        Press(Key.Delete);
        Step(0);

        // The last entry is the present state, so the walk back begins one before it. Eight deeds
        // make nine entries, and n runs from 7 to 0.
        for (var n = steps.Count - 2; n >= 0; n--)
        {
            Press(Key.Z, control: true);
            Assert.Equal(steps[n], Now());
        }
        Assert.False(World.CanUndo);
        for (var n = 1; n < steps.Count; n++)
        {
            Press(Key.Y, control: true);
            Assert.Equal(steps[n], Now());
        }

        // Takes back the deletion, so that the saved text holds a living house and the reload has
        // something to prove.
        World.Undo();
        var saved = World.ToJson();
        Open(saved);
        Assert.Equal((saved, 1), Now());

        void Step(int houses)
        {
            // Compares with the entry before as well, so a deed that changed nothing fails here
            // and not later during undo.
            steps.Add(Now());
            Assert.Equal(houses, steps[^1].Houses);
            Assert.NotEqual(steps[^2], steps[^1]);
        }
    }

    /// <summary>Share codes and photos bring texts that anybody may have written.</summary>
    [Fact]
    public void ATextFromOutsideNeitherThrowsNorBringsImpossibleHouses()
    {
        // Broken syntax, nulls, wrong types, huge numbers and overlong lists. The last text paves
        // 250,000 cells, from -250 to 249 both ways, with one coordinate in the upper 32 bits of
        // each key and the other in the lower.
        foreach (var text in (string[])
        [
            "{", "[]", "null", """{"houses":null,"path":null}""", """{"houses":[null,{"cells":null,"winT":null}]}""",
            """{"houses":[{"Lf":1e30,"Wf":-1,"H":"NaN","cx":"Infinity","cells":[-1,99999],"winT":[0,0,0]}]}""",
            """{"path":[9223372036854775807,-9223372036854775808]}""",
            """{"walls":null,"props":[null,{"id":null,"look":null,"scale":1e30,"x":"NaN","pier":{"y":1e30}}]}""",
            """{"walls":[null,{"xs":[0],"zs":[0]},{"xs":[0,"Infinity",1e30,0],"zs":[0,1,2,0],"closed":true,"height":1e30,"pitch":"NaN","cells":[-5]}]}""",
            """{"walls":[{"xs":[5,5,5,5],"zs":[5,5,5,5],"closed":true,"noWindow":[-1,2147483647]}]}""",
            $$"""{"houses":[{{string.Join(',', Enumerable.Repeat("{}", 5000))}}]}""",
            // Land and sea paved all over
            $$"""{"path":[{{string.Join(',', Enumerable.Range(0, 250_000).Select(static n => (long)(n / 500 - 250) << 32 | (uint)(n % 500 - 250)))}}],"pathStyle":[99,-1]}""",
        ])
        {
            // The lab reads the new text in OnFrame, so its lists are checked after that call.
            World.SetCustomJson(text);
            Lab.OnFrame();
            // Cells claimed by the text must not be taken over. Assert.All passes on an empty
            // list, so a text may also bring nothing.
            Assert.All(Lab.walls.built, static w => Assert.True(w.spec is { height: < 2, Length: < 400 } && w.cells.Count == 0));
            Assert.All(Lab.houses.built, static h => Assert.True(h.spec is { Lf: < 10, Wf: > 0, H: > 0 } && h.c.Length() < 70 && h.cells.Count == 0));
            // Even the text with 5,000 houses may leave no more than 200.
            Assert.InRange(Lab.houses.built.Count, 0, 200);
        }
        // Cut off in the middle of a wall; the house that was complete before the cut must still
        // stand.
        World.SetCustomJson("""{"houses":[{}],"walls":[{"xs":[0,1""");
        Lab.OnFrame();
        Assert.Single(Lab.houses.Standing);
    }

    /// <summary>One wrong value spoils neither what stands beside it nor what is written from then on.</summary>
    [Theory]
    [InlineData("1e400")]
    [InlineData("-1e400")]
    [InlineData("\"NaN\"")]
    [InlineData("[{}]")]
    public void EveryValueOfATextIsBroughtIntoItsRange(string wrong)
    {
        var paint = new Color(0.5f, 0.5f, 0.5f, 1);
        // A sound text with at least one thing of each kind. The Replace at its end puts an empty
        // array before the first object of each list, so an entry of the wrong type has to be
        // skipped too.
        var good = Json.Write(new BuildLab.SaveAll
        {
            houses =
            [
                new() { cx = 2, roof = true, wallTint = paint, woodTint = paint, roofTint = paint, winSide = [0], winFloor = [0], winT = [0.1f], ivySide = [1], ivySeed = [7], ivyT = [0], decorKind = [2], decorSide = [0], decorT = [0], cells = [0] },
                new() { cx = -2, poly = 8, roof = true, elev = 0.3f },
            ],
            walls = [new() { xs = [0, 2, 4], zs = [4, 4, 5], tint = paint }, new() { xs = [0, 2, 2, 0, 0], zs = [6, 6, 8, 8, 6], closed = true, noWindow = [1], cells = [1] }],
            path = [PathGrid.Key(0, 0), PathGrid.Key(1, 0)], pathStyle = [1, 2], defFence = 1, defColour = paint,
            beds = [new() { x = 1, colour = paint }], plants = [new() { x = 3, kind = 1, seed = 0.5f }],
            props = [new() { id = "garden.jars", x = -4, look = [0.5f], paint = paint, pier = new(0, 0.1f, 0), cells = [2] }],
            ridges = [new() { xs = [9, 12], zs = [9, 9], at = [40_000], add = [0.1f], was = [0.35f] }],
        }).Replace(":[{", ":[[],{");
        // Finds the names whose value, or first array entry, is a number or a boolean, and spoils
        // one name per round.
        foreach (var name in Regex.Matches(good, @"""(\w+)"":\[?(-?\d|true|false)").Select(static m => m.Groups[1].Value).Distinct())
        {
            // Replaces that value wherever the name occurs: "cx":2 becomes "cx":1e400, a number
            // too large for a double, while in an array the first entry alone changes.
            var spoiled = Regex.Replace(good, $"""(?<="{name}":\[?)(-?\d[\dE.+-]*|true|false)""", wrong);
            World.SetCustomJson(spoiled);
            Lab.OnFrame();
            // The name is part of both tuples so that a failure tells which value was spoiled.
            Assert.Equal((name, 2, 2, 1, 1, 1), (name, Lab.houses.Standing.Count(), Lab.walls.Standing.Count(), Lab.pieces.Standing.Count(), Lab.garden.Painted.Count, Lab.ridges.ridges.Count));
            // Applies the ridges and writes the text again, so that a bad value that slipped
            // through has a chance to do harm.
            foreach (var ridge in Lab.ridges.ridges) Lab.ridges.Reapply(ridge);
            Lab.Finish();
            Assert.False(World.customJson == spoiled, name);
            Lab.walls.GiveWay(World);
            // The open wall must outlast GiveWay, whatever value was spoiled.
            Assert.True(Lab.walls.Standing.Any(static w => !w.spec.closed), name);
        }
        Assert.True(new World().FromJson(World.ToJson()));
    }

    /// <summary>A wall that took minutes to draw, a ridge that was pulled over the rim, a flag on the tallest tower.</summary>
    [Fact]
    public void WhatGoesFarIsReadAsItWasWritten()
    {
        var wall = Lab.walls.AddWall();
        // A zigzag between x = 0 and x = 1 that reaches z = 29.99 after 3,000 points.
        for (var n = 0; n < 3000; n++) wall.spec.pts.Add(new Vector2(n % 2, 0.01f * n));
        var ridge = new BuildLab.LabRidge { pts = [new(40, 0), new(70, 0)] };
        Lab.ridges.ridges.Add(ridge);
        Lab.ridges.Reapply(ridge);
        var flag = Lab.pieces.AddProp("garden.jars", Vector2.Zero, 0);
        (flag.free, flag.y) = (true, 75);
        Lab.history.Changed();
        Lab.Finish();

        var text = World.customJson;
        // Reading the text and writing it once more must give the same text, so nothing may be
        // shortened or clamped on the way in.
        Lab.history.Show(text, grown: true);
        Lab.history.Changed();
        Lab.Finish();
        Assert.Equal(text, World.customJson);
    }

    (string, int) Now() => (World.ToJson(), Lab.houses.built.Count(static h => h.Alive));

    /// <summary>Corners of open ground, two cells by two, that can be seen and reached.</summary>
    List<Vector2> FreeCells()
    {
        var found = new List<Vector2>();
        for (var j = 30; j < 66; j++)
            for (var i = 30; i < 66; i++)
            {
                // Cell 48 lies at coordinate 0, so 30 to 65 become -18 to 17. The four by four
                // cells tested below leave a rim of one free cell around the two by two.
                var at = new Vector2(i - 48, j - 48);
                if (Grid.Rectangle(i - 1, j - 1, 4, 4).All(k => World.ground[k] == (byte)Ground.Land && World.feature[k] == (byte)Feature.None) &&
                    !Toolbar.PointerOverUI(OnScreen(at).X, App.ScreenHeight - OnScreen(at).Y)) found.Add(at);
            }
        Assert.True(found.Count > 1);
        return found;
    }

    /// <summary>
    /// Uses the terrain's height at that place, so that the pixel meets the ground there and not a
    /// level plane.
    /// </summary>
    Vector2 OnScreen(Vector2 at) => Pixel(new Vector3(at.X, island.Terrain.HeightAt(at.X, at.Y), at.Y));

    /// <summary>
    /// Down and up on the same spot, with the four moves in between going nowhere.
    /// </summary>
    void Press(Vector2 at) => Drag(at, at);

    void Drag(Vector2 from, Vector2 to, bool finger = false, int rest = 0)
    {
        // A mouse hovers over the place before it presses; a finger appears there without warning.
        if (!finger) Do(InputEventKind.MouseMoved, OnScreen(from));
        Do(finger ? InputEventKind.TouchDown : InputEventKind.MouseDown, OnScreen(from), 7);
        Frames(rest);
        // Moves in quarters of the way, so that the stroke passes through places between its ends.
        for (var n = 1; n <= 4; n++) Do(finger ? InputEventKind.TouchMoved : InputEventKind.MouseMoved, OnScreen(Vector2.Lerp(from, to, n / 4f)), 7);
        Do(finger ? InputEventKind.TouchUp : InputEventKind.MouseUp, OnScreen(to), 7);
        Frames(2);
    }
}
