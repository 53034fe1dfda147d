/*
 * Works the lab's card and tray as a player would, with taps, drags and keys at the places where
 * the buttons are drawn. Most tests draw a house first, which also opens its card, and then
 * compare World.ToJson before and after a click or an undo. Since the interface and the camera
 * need time to follow, frames must pass between an input and the check that depends on it.
 */
using System.Runtime.InteropServices;

namespace Reedhaven.Game.Tests;

// What the card and the tray of the lab offer
public sealed partial class MeadowTests
{
    [Theory]
    [InlineData(InputEventKind.MouseDown, InputEventKind.MouseUp)]
    [InlineData(InputEventKind.TouchDown, InputEventKind.TouchUp)]
    public void ADoubleClickBuildsNothingBehindTheCard(InputEventKind down, InputEventKind up)
    {
        Draw(Vector2.Zero);
        Frames(30);
        // The place is kept because the button is gone after the first tap; the second then lands
        // on what was behind the card.
        var at = At("lab-trash");
        Tap();
        Tap();
        Assert.Empty(lab.houses.Standing);
        // After the wait the same tap counts as a new one and builds a house, which shows that
        // only the haste held it back.
        Frames(40);
        Tap();
        Assert.Single(lab.houses.Standing);

        void Tap()
        {
            Do(down, at);
            Do(up, at);
            Frames(6);
        }
    }

    [Fact]
    public void EveryChoiceForAHouseIsSeenAndOneUndoTakesItBack()
    {
        Draw(new(-1, 0), new(0.9f, 0.9f));
        Click("lab-plus");
        lab.houses.sel!.spec.H = 1.02f;
        lab.history.Changed();
        Frames(3);
        var tried = 0;
        for (var tab = 0; tab < 3; tab++)
        {
            Click("tab-" + tab);
            foreach (var row in lab.Panel().FindAll(static r => r.selection && r.title.Length == 0))
            {
                // One of each row may be what the builder takes by itself.
                var unseen = 0;
                foreach (var chip in row.chips.Where(c => !c.on && Find("lab-" + c.label) is not null))
                {
                    // The text tells whether the choice is stored, the hash whether it changes the
                    // shape.
                    var (before, seen) = (World.ToJson(), Seen());
                    Click("lab-" + chip.label);
                    Assert.True(before != World.ToJson(), $"{row.head} {chip.label} changes nothing");
                    if (seen == Seen()) unseen++;
                    World.Undo();
                    Frames(3);
                    Assert.Equal(before, World.ToJson());
                    tried++;
                }
                Assert.InRange(unseen, 0, 1);
            }
        }
        // Guards against the loops passing over empty rows and proving nothing.
        Assert.InRange(tried, 35, 50);

        // Hashes vertex positions alone, so a choice that altered nothing but colours would count
        // as unseen. The hash differs from run to run and is only good for comparing within one.
        int Seen()
        {
            var (P, all) = (Sketch.FurnishedBucket(), new HashCode());
            Houses.LabBody(P, lab.houses.sel!.spec);
            Houses.LabRoof(P, lab.houses.sel.spec);
            foreach (var g in P.Builders) all.AddBytes(MemoryMarshal.AsBytes(g.pos.Span));
            return all.ToHashCode();
        }
    }

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(700, 500)]
    [InlineData(500, 760)]
    public void AllToolsFindRoomBesideUndo(int width, int height)
    {
        Draw(new(-1, 0), new(0.9f, 0.9f));
        (App.ScreenWidth, App.ScreenHeight) = (width, height);
        // Without a chosen house the card makes way for the row of tools that is measured here.
        lab.Unpick();
        Frames(3);
        var (last, undo) = (Find("lab-Erase")!.Bounds, Find("undo")!.Bounds);
        // It is enough that the last tool ends left of undo or begins below it.
        Assert.True(last.Right <= undo.X || undo.Bottom <= last.Y, $"{last} {undo}");
    }

    /// <summary>Saving in between must not cut it in two.</summary>
    [Fact]
    public void WhatASliderPassesIsOneStep()
    {
        Draw(new(-1, 0), new(0.9f, 0.9f));
        Click("tab-3");
        var before = World.ToJson();
        foreach (var name in (string[])["lab-色相", "lab-明度"])
        {
            var at = At(name);
            Do(InputEventKind.MouseDown, at);
            // Four moves of 12 pixels with 30 frames after each leave time for saving, yet the
            // world must not change before the finger is lifted.
            for (var n = 1; n < 5; n++)
            {
                Do(InputEventKind.MouseMoved, at - new Vector2(12 * n, 0));
                Frames(30);
                Assert.Equal(before, World.ToJson());
            }
            Do(InputEventKind.MouseUp, at - new Vector2(48, 0));
            Frames(3);
            Assert.NotEqual(before, World.ToJson());
            // A W above zero shows that the house now carries a tint of its own.
            Assert.True(lab.houses.sel!.spec.wallTint.W > 0);
            World.Undo();
            Frames(3);
            Assert.Equal(before, World.ToJson());
        }

        // A key puts the lab away under the finger.
        Do(InputEventKind.MouseDown, At("lab-色相"));
        // No MouseUp follows, so closing the lab must itself store what the slider has reached.
        Next(new InputEvent(InputEventKind.KeyDown) { Key = Key.Digit4, Place = Key.Digit4 });
        Frames(4);
        Assert.NotEqual(before, World.ToJson());
    }

    [Fact]
    public void APieceComesFromTheShelvesAndTheMessageBringsItBack()
    {
        Click("lab-Place");
        Click("lab-search");
        Write(" 戏");
        Assert.Null(Find("lab-染布晒场"));
        Assert.NotNull(Find("lab-听雨戏台"));
        Click("lab-花木");
        Click("lab-灌木");
        Assert.Null(Find("close"));
        Draw(new Vector2(0.3f, 0.2f));
        Draw(new Vector2(1.3f, 0.2f));
        Assert.Equal(2, lab.pieces.Standing.Count());
        var before = World.ToJson();
        Click("lab-trash");
        Assert.Single(lab.pieces.Standing);
        Click("toast-action");
        Assert.Equal(before, World.ToJson());

        // Another tool, or none, leaves nothing chosen.
        Click("lab-House");
        Assert.False(lab.AnythingPicked);
        // With nothing chosen, E picks the eraser.
        Press(Key.E);
        Assert.Equal((true, BuildLab.Mode.Erase), (lab.Active, lab.mode));
        Click("lab-back");
        Assert.NotNull(Find("tool-House"));
        Assert.Null(Find("lab-tray"));
    }

    [Fact]
    public void TheCardLeavesTheHandlesInView()
    {
        Draw(new(-1, 0), new(0.9f, 0.9f));
        // The second round shows that the view makes room again when the same house is picked once
        // more.
        for (var n = 0; n < 2; n++)
        {
            Scene.First<Toolbar>()!.CloseSheets();
            // Looks past the house, so that it comes to lie under the card at first.
            See(middle + new Vector2(2.2f, 1.2f), 8);
            Pull(Pixel(lab.houses.Standing.Single().c));
            Assert.True(Covered(), "the card covers no handle");
            Frames(200);
            Assert.False(Covered());
        }

        // Too far away for handles
        Scene.First<Toolbar>()!.CloseSheets();
        See(middle, 34);
        Pull(Pixel(lab.houses.Standing.Single().c));
        Assert.Empty(lab.hand.Handles(Scene.MainCamera!));
        // The view has to come closer by itself until there are handles, and then keep them clear
        // of the card.
        Frames(400);
        Assert.NotEmpty(lab.hand.Handles(Scene.MainCamera!));
        Assert.False(Covered());

        bool Covered() => lab.hand.Handles(Scene.MainCamera!).Any(static h => Toolbar.PointerOverUI(h.Place.X, h.Place.Y));
    }
}
