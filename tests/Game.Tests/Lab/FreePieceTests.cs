/*
 * Takes one free piece per world through placing, moving, sliders, copying, deleting and turning.
 * Step performs a deed, then undoes and redoes it, and compares the world's text at each point
 * with the text kept in last. Since last moves on with each step, the deeds build on one another
 * and their order matters. At the end the world is loaded from that text, and the piece must face
 * the same way as before.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>A free piece in each world, with mouse and buttons.</summary>
public sealed class FreePieceTests : PlayedInterface
{
    /// <summary>
    /// Lies within the 16 by 16 cells that the test clears, which reach from 2 to 18 in these
    /// coordinates.
    /// </summary>
    static readonly Vector2 yard = new(9, 9);

    /// <summary>
    /// Removes both keys whichever theme ran, so that a later test finds nothing left under them.
    /// </summary>
    public override void Dispose()
    {
        foreach (var key in (string[])["lab.free.island", "lab.free.wasteland"]) Preferences.Delete(key);
        base.Dispose();
    }

    /// <summary>Each deed is one step, and a tap that only chooses is none.</summary>
    [Theory]
    [InlineData(WorldTheme.WaterTown, "garden.jars")]
    [InlineData(WorldTheme.Snowland, "snow.item.tea-stall")]
    [InlineData(WorldTheme.Wasteland, "apoc.police-car")]
    public void WhatIsDoneToAPieceIsKeptAndTakenBack(WorldTheme theme, string id)
    {
        // Each world greets who comes for the first time.
        foreach (var told in (string[])["rh.tips", "rh.tips.snow", "rh.tips.wl"]) Preferences.Set(told, 1);
        var world = IslandScene.Build(theme).World;
        // Land first, then Erase, so that the yard is dry and empty in each world.
        foreach (var tool in (Tool[])[Tool.Land, Tool.Erase]) world.Paint(tool, Grid.Rectangle(50, 50, 16, 16));
        var lab = Scene.First<BuildLab>()!;
        Scene.First<IslandCamera>()!.Set(new Vector3(yard.X, Grid.LandH, yard.Y), 4, 0.6f, 0);
        Settle(120);
        Click("tool-Custom");
        Click("lab-Place");
        Chip("自由");
        lab.pieces.placeId = id;
        var last = world.ToJson();

        Step("placing", () => Drag(Pixel(yard)));
        Chip("调整");
        // Without a selection the piece can be joined with others, which the frames below leave
        // time for.
        lab.Unpick();
        // In the wasteland it is drawn together with others by now.
        Frames(140);
        Assert.Equal(theme == WorldTheme.Wasteland ? 1 : 0, lab.pieces.Joined);
        // Taps the joined piece: it must become selected again, while the text stays as it was.
        Drag(Middle());
        Assert.Same(lab.pieces.Standing.Single(), lab.pieces.sel);
        Assert.Equal(last, world.ToJson());

        Step("moving", () => Drag(Middle(), Middle() + new Vector2(40, 30), Middle() + new Vector2(90, 60)));
        foreach (var slider in (string[])["朝向", "前后倾", "左右倾", "高度", "大小"]) Step(slider, () => Slide(slider));
        if (theme == WorldTheme.Wasteland)
        {
            Step("rust", () => Slide("锈蚀"));
            Step("paint", () => lab.Panel().Single(static r => r.head == "车漆").swatches[3].action());
        }
        Step("copying", () => Chip("复制"));
        // Copy has been undone and redone by now, and the redo must leave two pieces standing.
        Assert.Equal(2, lab.pieces.Standing.Count());
        lab.pieces.sel = lab.pieces.Standing.Last();
        Step("deleting", () => Press(Key.Delete));
        var piece = lab.pieces.sel = lab.pieces.Standing.Single();
        // Eleven turns in a row must form one step, because Step calls Undo once and expects the
        // text from before the first turn.
        Step("turning often", () =>
        {
            for (var n = 0; n < 11; n++) lab.pieces.Turn(piece, 1);
        });

        // Fetched again, since undo and redo may have put another object in the place of piece.
        var front = lab.pieces.Standing.Single().go!.Forward;
        Assert.True(world.FromJson(last));
        Frames(60);
        Assert.Equal(front, Assert.Single(lab.pieces.built).go!.Forward, (a, b) => Vector3.Distance(a, b) < 0.001f);
        Assert.Equal(last, world.ToJson());

        void Step(string deed, Action act)
        {
            act();
            Frames(3);
            // Also guards the slider deeds: one that already stood at 0.7 would change nothing and
            // fail here.
            var now = world.ToJson();
            Assert.True(now != last, $"{deed} changes nothing");
            world.Undo();
            Frames(40);
            Assert.True(last == world.ToJson(), $"{deed} is not taken back");
            world.Redo();
            Frames(40);
            Assert.True(now == world.ToJson(), $"{deed} does not come again");
            last = now;
        }

        // Aims slightly above the foot of the last standing piece, and is worked out anew on each
        // call because the piece moves.
        Vector2 Middle() => Pixel(lab.pieces.PropFoot(lab.pieces.Standing.Last()) + new Vector3(0, 0.05f, 0));

        void Slide(string name)
        {
            lab.Panel().Single(r => r.slider == name).set(0.7f);
            lab.Finish();
        }

        void Chip(string label)
        {
            lab.Panel().SelectMany(static r => r.chips).First(c => c.label == label).action();
            Frames(2);
        }
    }

    void Drag(params ReadOnlySpan<Vector2> points)
    {
        // Closes open sheets first, so that they do not lie over the points to be dragged.
        Scene.First<Toolbar>()!.CloseSheets();
        Pull(points);
    }
}
