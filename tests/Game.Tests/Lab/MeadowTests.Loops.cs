/*
 * Draws loops around empty ground, houses, a piece and a roof, and checks what grows, changes or
 * goes. Circle draws the loop in map units, Standing sums up the result in four characters, and
 * the buttons that appear after a loop are clicked by name. Undo then has to lead back to the text
 * stored before, which also shows how many steps were made.
 */
namespace Reedhaven.Game.Tests;

// Loops drawn while building
public sealed partial class MeadowTests
{
    /// <summary>What fits into a loop grows there, the bar offers the others in its place, and one undo takes it back.</summary>
    [Theory]
    [InlineData(0.26f, "000+")]
    [InlineData(0.9f, "1000")]
    [InlineData(2.2f, "0100")]
    public void WhatFitsIntoALoopGrowsThere(float radius, string grown)
    {
        var empty = World.ToJson();
        lab.SetTool(BuildLab.Mode.Loop);
        Circle(Vector2.Zero, radius);
        Assert.Equal(grown, Standing());
        // Each button replaces what the one before has left. A loop of 0.26 is too small for a
        // house, so asking for one there leaves nothing.
        foreach (var (button, other) in (ReadOnlySpan<(string, string)>)[("loop-build.house", radius < 0.3f ? "0000" : "1000"), ("loop-build.plant", "000+"), ("loop-build.reroll", "000+")])
        {
            Click(button);
            Assert.Equal(other, Standing());
        }
        // One undo takes back the loop and all three replacements together.
        World.Undo();
        Frames(30);
        Assert.Equal(empty, World.ToJson());
    }

    /// <summary>Either tool for loops gives what it holds of the lab another look, in one step.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ALoopAroundHousesDrawsThemAgain(bool building)
    {
        // The houses stand at -1.5 and 1.5, both well within the loop of 3.6.
        for (var n = 0; n < 2; n++) lab.houses.Settle(lab.houses.AddHouse(middle + new Vector2(3 * n - 1.5f, 0), 0), isNew: true);
        lab.Finish();
        Frames(2);
        var before = World.ToJson();
        if (building) lab.SetTool(BuildLab.Mode.Loop);
        else
        {
            Click("lab-back");
            Click("tool-Edit");
        }
        Circle(Vector2.Zero, 3.6f);
        Assert.NotEqual(before, World.ToJson());
        Assert.Equal("2000", Standing());
        World.Undo();
        Frames(2);
        Assert.Equal(before, World.ToJson());
        Circle(Vector2.Zero, 3.6f);
        Click("loop-eraser");
        Frames(30);
        Assert.Equal("0000", Standing());
        // The second loop and the erasing are a step each, unlike the replacements on empty
        // ground.
        World.Undo();
        World.Undo();
        Frames(2);
        Assert.Equal(before, World.ToJson());
    }

    /// <summary>Most pieces have no others, so a loop around one only offers to take it away.</summary>
    [Fact]
    public void ALoopChangesNothingThatAlwaysLooksTheSame()
    {
        lab.catalog = new BuildCatalog { entries = [new() { id = "crate", group = "小品", size = new Vector3(0.3f) }] };
        lab.Adopt("crate", middle, 0, 1, null);
        lab.Finish();
        Frames(2);
        var (before, step) = (World.ToJson(), World.NewestStep);
        lab.SetTool(BuildLab.Mode.Loop);
        Circle(Vector2.Zero, 1);
        // The step is compared as well, since an empty one would leave the text alone and still
        // cost the player an undo.
        Assert.Equal((before, step), (World.ToJson(), World.NewestStep));
        Assert.Null(Find("loop-build.reroll"));
        Click("loop-eraser");
        Assert.Equal("0000", Standing());
    }

    [Fact]
    public void ALoopOnARoofChangesOnlyThat()
    {
        lab.SetTool(BuildLab.Mode.Loop);
        Circle(Vector2.Zero, 1);
        var before = World.ToJson();
        var house = lab.houses.Standing.Single();
        var (tiles, seed) = (house.spec.tiles, house.Seed);
        // A point 0.6 of the way up the roof, turned from the frame of the house into a pixel.
        var top = Pixel(lab.houses.Frame(house).Point(new Vector3(0, house.spec.H + 0.6f * house.spec.rise, 0)));
        // This loop is 24 pixels wide to each side, so that it stays on the roof.
        Pull([.. Enumerable.Range(0, 13).Select(n => top + 24 * new Vector2(MathF.Cos(n * MathF.Tau / 12), MathF.Sin(n * MathF.Tau / 12)))]);
        // Tiles go round in threes, so 2 is followed by 0; the same seed shows that the rest of
        // the house was not drawn again.
        Assert.Equal(((tiles + 1) % 3, seed), (house.spec.tiles, house.Seed));
        Frames(60);
        Click("loop-build.reroll");
        Assert.Equal((tiles + 2) % 3, house.spec.tiles);
        World.Undo();
        World.Undo();
        Frames(2);
        Assert.Equal(before, World.ToJson());
    }

    /// <summary>
    /// Twelve chords from thirteen points, the last of which falls on the first and closes the
    /// loop.
    /// </summary>
    void Circle(Vector2 at, float radius) => Draw([.. Enumerable.Range(0, 13).Select(n => at + radius * new Vector2(MathF.Cos(n * MathF.Tau / 12), MathF.Sin(n * MathF.Tau / 12)))]);

    /// <summary>How many houses, walls and pieces stand, and whether there are plants.</summary>
    string Standing() => $"{lab.houses.Standing.Count()}{lab.walls.Standing.Count()}{lab.pieces.Standing.Count()}{(lab.garden.Painted.Count > 0 ? "+" : "0")}";
}
