/*
 * Feeds mouse, finger and wheel events to an interface tree on a stage and checks which elements
 * hear them. Stage.Frame hands in the events of one frame, and Click and Wait build on the same
 * stage. Elements wrapped by Listening write into the shared list heard, so the tests compare the
 * order of events as well as their presence. Further tests cover picking, capture, sliders, scroll
 * views, tooltips and what the game itself reads from Input. A stage belongs to one test and is
 * disposed with it; layout needs a frame before positions are used.
 */
using static Reedhaven.Engine.InputEventKind;

namespace Reedhaven.Engine.Tests;

public sealed class PointerTests : IDisposable
{
    readonly Stage stage = new();
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Handlers added to the element later run after these, which is why "top down" stands before
    /// "at 10, 15" in the first test.
    /// </summary>
    Element Listening(string name, Element e)
    {
        e.Name = name;
        e.PointerDown += _ => heard.Add(name + " down");
        e.PointerUp += _ => heard.Add(name + " up");
        e.PointerLeave += _ => heard.Add(name + " leave");
        e.PointerCancel += _ => heard.Add(name + " cancel");
        return e;
    }

    [Fact]
    public void APressTricklesDownToTheTopmostElementAndBubblesUpUntilStopped()
    {
        stage.Root.Listen(PointerEventKind.Down, e => heard.Add($"root sees {e.Target.Name}"), trickling: true);
        var parent = stage.Root.Add(Listening("parent", Stage.Box(10, 10, 100, 100)));
        parent.Add(Listening("under", Stage.Box(0, 0, 50, 50)));
        // Overlaps "under" at the clicked place and wins because it was added later. Its corner
        // lies at 10 + 20 = 30, so a click at (40, 45) is (10, 15) in its own frame.
        var top = parent.Add(Listening("top", Stage.Box(20, 20, 50, 50)));
        top.PointerDown += e => heard.Add($"at {e.LocalPosition.X}, {e.LocalPosition.Y}");
        stage.Frame();

        stage.Click(40, 45);
        Assert.Equal(["root sees top", "top down", "at 10, 15", "parent down", "top up", "parent up"], heard);

        heard.Clear();
        // Stops only the way up to the parent: the handlers of top itself still run, and the
        // release, a separate event, still bubbles.
        top.PointerDown += e => e.StopPropagation();
        stage.Click(40, 45);
        stage.Click(300, 200);
        Assert.Equal(["root sees top", "top down", "at 10, 15", "top up", "parent up", "top leave", "parent leave", "root sees root"], heard);
    }

    [Fact]
    public void PickingFollowsWhatIsShownClippedAndTransformed()
    {
        var frame = stage.Root.Add(Stage.Box(100, 100, 50, 50));
        frame.Pickable = false;
        var child = frame.Add(Stage.Box(40, 0, 40, 40));
        stage.Frame();
        // The child spans x 140 to 180 and sticks out of its frame, which ends at 150; without
        // clipping it can still be hit there.
        Assert.Same(child, stage.Panel.Pick(new(170, 110)));
        // Inside the frame, but the frame is not pickable, so what lies behind it is found.
        Assert.Same(stage.Root, stage.Panel.Pick(new(110, 110)));

        stage.Root.Pickable = false;
        (child.Opacity, child.Rotation) = (0, 45);
        // Turned by 45 degrees about (160, 120), the child is a diamond reaching 28.3 from its
        // centre. This corner of the old box is 19 + 19 = 38 away by that measure and is missed.
        Assert.Null(stage.Panel.Pick(new(141, 101)));
        // 27 above the centre is inside the diamond though outside the old box; opacity 0 does not
        // prevent the hit.
        Assert.Same(child, stage.Panel.Pick(new(160, 93)));

        frame.Clips = true;
        // Still within the diamond, but beyond the frame's edge at 150.
        Assert.Null(stage.Panel.Pick(new(170, 110)));
        child.Visible = false;
        // Within both the diamond and the frame, so only Visible can be the reason for null.
        Assert.Null(stage.Panel.Pick(new(145, 120)));
    }

    [Fact]
    public void ACapturedPointerReachesOnlyItsOwnerAndTheLoserIsTold()
    {
        var parent = stage.Root.Add(Listening("parent", Stage.Box(0, 0, 100, 100)));
        parent.Add(Listening("tile", Stage.Box(0, 0, 50, 50)));
        // Captures on the first move, before writing it down; "tile cancel" ahead of "move 30"
        // shows that the loser is told inside Capture.
        parent.PointerMove += e => { if (!parent.HasCapture(e.Pointer)) parent.Capture(e.Pointer); heard.Add($"move {e.Position.X}"); };
        stage.Frame();

        stage.Frame(Stage.Finger(TouchDown, 20, 20));
        stage.Frame(Stage.Finger(TouchMoved, 30, 20));
        stage.Frame(Stage.Finger(TouchMoved, 390, 20));
        stage.Frame(Stage.Finger(TouchUp, 390, 20));
        // Although the finger passes the parent's edge at 100, both leaves wait until it is
        // lifted, and the tile hears no "up".
        Assert.Equal(["tile down", "parent down", "tile cancel", "move 30", "move 390", "parent up", "tile leave", "parent leave"], heard);

        // Nothing may keep dragging when the window or the finger is lost.
        heard.Clear();
        stage.Frame(Stage.Mouse(MouseDown, 20, 20));
        stage.Frame(new InputEvent(FocusLost));
        stage.Frame(Stage.Finger(TouchDown, 80, 80), Stage.Finger(TouchCancelled, 80, 80));
        // One cancel comes from the lost focus and one from the cancelled finger.
        Assert.Equal(2, heard.Count(h => h == "parent cancel"));
    }

    [Fact]
    public void TheRimOfAButtonThatShrinksWhenPressedStillBelongsToIt()
    {
        var button = stage.Root.Add(Listening("button", Stage.Box(0, 0, 100, 100)));
        // At 0.94 the button covers only 3 to 97, so the pointer at 99 is outside what is shown
        // while still pressing it.
        button.PointerDown += _ => button.Scale = new Vector2(0.94f);
        stage.Frame();
        stage.Frame(Stage.Mouse(MouseDown, 98, 50));
        stage.Frame(Stage.Mouse(MouseMoved, 99, 50));
        stage.Frame(Stage.Mouse(MouseUp, 99, 50));
        Assert.Equal(["button down", "button up", "button leave"], heard);
        Assert.True(button.BoundsAtRest.Contains(new(99, 50)) && !button.Bounds.Contains(new(99, 50)));
    }

    [Fact]
    public void TheTreeMayBeRebuiltInsideAHandler()
    {
        var clicks = 0;
        Build();
        stage.Frame();
        for (var i = 1; i <= 3; i++)
        {
            stage.Click(50, 50);
            // Exactly one more each time: the new button, put in the same place during the press,
            // must not receive that press too.
            Assert.Equal(i, clicks);
        }

        void Build()
        {
            stage.Root.Clear();
            var button = stage.Root.Add(Stage.Box(0, 0, 100, 100)).Add(Stage.Box(0, 0, 100, 100));
            // Build clears the tree that the running event is still travelling through.
            button.PointerDown += _ => { clicks++; Build(); };
        }
    }

    [Fact]
    public void ASliderJumpsToThePressDragsOutsideAndSpeaksOnlyOfChangesByThePlayer()
    {
        var values = new List<float>();
        var slider = stage.Root.Add(new Slider { Absolute = true, Left = 100, Top = 100, Width = 124, Height = 24, Value = 0.2f });
        slider.Changed += values.Add;
        // Set by code, so this value must be missing from the list at the end.
        slider.Value = 0.5f;
        stage.Frame();
        // Half of the travel of 100 that is left when a thumb 24 wide moves in a width of 124.
        Assert.Equal(150, slider.Thumb.Bounds.X);

        // The press centres the thumb: (137 - 100 - 12) / 100 = 0.25.
        stage.Frame(Stage.Mouse(MouseDown, 137, 110));
        stage.Frame(Stage.Mouse(MouseMoved, 187, 290));
        stage.Frame(Stage.Mouse(MouseMoved, 390, 110));
        // The value already stands at its limit of 1, so this move must report nothing.
        stage.Frame(Stage.Mouse(MouseMoved, 395, 110));
        // The move after the release, in the same frame, must not drag any more.
        stage.Frame(Stage.Mouse(MouseUp, 395, 110), Stage.Mouse(MouseMoved, 150, 110));
        Assert.Equal([0.25f, 0.75f, 1], values);
    }

    [Fact]
    public void AScrollViewTakesDragsAndTheWheelAndHidesTheWheelFromTheGame()
    {
        var view = stage.Root.Add(new ScrollView { Absolute = true, Left = 0, Top = 0, Width = 100, Height = 100 });
        var tile = view.Add(Listening("tile", new Element { Height = 500 }));
        stage.Root.Pickable = false;
        stage.Frame();

        stage.Frame(new InputEvent(Wheel) { Scroll = -1, Position = new(50, 50) });
        // The view has used the wheel, so the game must read 0; outside the view, further down, it
        // reads -1.
        Assert.Equal(0, Input.Mouse!.Scroll);
        stage.Wait(600);
        Assert.Equal(60, view.Position);
        stage.Frame(new InputEvent(Wheel) { Scroll = -1, Position = new(300, 50) });
        Assert.Equal(-1, Input.Mouse.Scroll);

        stage.Frame(Stage.Finger(TouchDown, 50, 80));
        stage.Frame(Stage.Finger(TouchMoved, 50, 74));
        // Six pixels from the press are not yet a drag.
        Assert.Equal(60, view.Position);
        stage.Frame(Stage.Finger(TouchMoved, 50, 70));
        stage.Frame(Stage.Finger(TouchMoved, 50, 40));
        // The drag is recognised at 70 and counts from there: 60 + (70 - 40) = 90, without the
        // first ten pixels.
        Assert.Equal(90, view.Position);
        Assert.Contains("tile cancel", heard);
        // The finger rests before it lifts, so no momentum may move the view afterwards.
        stage.Wait(200);
        stage.Frame(Stage.Finger(TouchUp, 50, 40));
        stage.Wait(200);
        Assert.Equal(90, view.Position);
        Assert.Equal(-90, tile.Bounds.Y);
    }

    [Fact]
    public void AScrollViewFollowsNoMouseThatWasReleasedBesideIt()
    {
        var view = stage.Root.Add(new ScrollView { Absolute = true, Left = 0, Top = 0, Width = 100, Height = 100 });
        view.Add(new Element { Height = 500 });
        stage.Frame();
        stage.Frame(Stage.Mouse(MouseDown, 97, 90));
        // Leaves the view after five pixels, so the release happens where the view does not lie.
        stage.Frame(Stage.Mouse(MouseMoved, 102, 90));
        stage.Frame(Stage.Mouse(MouseUp, 102, 90));
        for (var y = 80; y > 20; y -= 20) stage.Frame(Stage.Mouse(MouseMoved, 50, y));
        Assert.Equal(0, view.Position);
    }

    [Fact]
    public void FastClicksAndTapsAreSeenWhole()
    {
        stage.Frame(Stage.Mouse(MouseDown, 10, 20), Stage.Mouse(MouseUp, 10, 20), Stage.Finger(TouchDown, 5, 5), Stage.Finger(TouchUp, 5, 5));
        // Down and up within one frame must show both edges, though the button is no longer held.
        Assert.Equal((true, false, true), (Input.Mouse!.Pressed(MouseButton.Left), Input.Mouse.Held(MouseButton.Left), Input.Mouse.Released(MouseButton.Left)));
        // Events count y from the top and Input from the bottom: 300 - 20 = 280.
        Assert.Equal(new Vector2(10, 280), Input.Mouse.Position);
        var touch = Input.Touches[0];
        Assert.Equal(TouchPhase.Began, touch.Phase);
        stage.Frame();
        // The tap ended within its first frame, but the end is shown one frame later so that Began
        // is seen too.
        Assert.Equal(TouchPhase.Ended, touch.Phase);
        stage.Frame(Stage.Finger(TouchDown, 9, 9, finger: 8));
        // The touch object is used again for another finger, so a kept reference may come to mean
        // a different touch.
        Assert.Same(touch, Input.Touches[0]);
        Assert.Equal(TouchPhase.Began, touch.Phase);
    }

    [Fact]
    public void ARestingMouseIsToldWhatLiesUnderIt()
    {
        stage.Root.Add(Stage.Box(300, 250, 100, 50)).Tooltip = "收起界面";
        stage.Frame(Stage.Mouse(MouseMoved, 380, 290));
        // Taken with the mouse already over the element, so the later difference is due to
        // waiting.
        var before = OverlayPicture.Compose(400, 300, Colours.White);
        stage.Wait(700);
        Assert.NotEqual(before, OverlayPicture.Compose(400, 300, Colours.White));
        stage.Click(380, 290);
        stage.Frame(Stage.Mouse(MouseMoved, 10, 10));
        Assert.Equal(before, OverlayPicture.Compose(400, 300, Colours.White));
    }

    /// <summary>Where everything around can be pressed too, it rather covers that.</summary>
    [Fact]
    public void ATooltipStaysOffWhatItSpeaksOf()
    {
        // Four columns and six rows cover the whole 400 by 300 stage, leaving no free place for
        // the tooltip.
        for (var n = 0; n < 24; n++) stage.Root.Add(Stage.Box(100 * (n % 4), 50 * (n / 4), 100, 50)).Tooltip = "收起";
        stage.Frame(Stage.Mouse(MouseMoved, 150, 275));
        stage.Wait(700);
        var told = stage.Panel.OnTop[0];
        Assert.True(told.Displayed);
        // The mouse is over the box from y = 250 to 300, so the tooltip has to end at or above
        // 250.
        Assert.InRange(told.Bounds.Bottom, 1, 250);
    }
}
