/*
 * Checks eased styles and scheduled work on elements, counted in the 20 ms frames of a Stage.
 * Changes are made either inside a frame through Frame(Action) or between two frames, and the
 * tests then read what is actually shown from Bounds and ActualOpacity, not the target values that
 * were set.
 */
namespace Reedhaven.Engine.Tests;

public sealed class TransitionTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    Element Sheet() => new()
    {
        Width = 100, Height = 100, Displayed = false,
        Transitions = [new Transition(Eased.Translate, 0.2f, Curve.Linear), new Transition(Eased.Opacity, 0.2f, Curve.EaseOut)],
    };

    [Fact]
    public void ASheetSlidesInFromWhereItWasPutInItsFirstFrame()
    {
        var sheet = stage.Root.Add(Sheet());
        stage.Frame();
        stage.Frame(() =>
        {
            (sheet.Displayed, sheet.Translate, sheet.Opacity) = (true, new Vector2(0, 40), 0);
            // 16 ms is shorter than a frame, so the work falls into the next one. The sheet thus
            // has one frame at its starting place, which it takes without easing.
            sheet.Schedule(16, () => (sheet.Translate, sheet.Opacity) = (Vector2.Zero, 1));
        });
        Assert.Equal((40, 0), (sheet.Bounds.Y, sheet.ActualOpacity));

        // The target changes in this frame and the transition begins from 40. Five more frames are
        // half of 0.2 s, and the linear curve has then reached 20.
        stage.Frame();
        Assert.Equal(40, sheet.Bounds.Y);
        stage.Wait(100);
        Assert.Equal(20, sheet.Bounds.Y, 0.01f);
        Assert.InRange(sheet.ActualOpacity, 0.6f, 0.75f);

        // Turning back starts from what is seen; hiding ends everything.
        sheet.Translate = new Vector2(0, 40);
        // Of these six frames the first begins the way back at 20 and five move it: half of the
        // way from 20 to 40 is 30.
        stage.Wait(120);
        Assert.Equal(30, sheet.Bounds.Y, 0.01f);
        sheet.Displayed = false;
        stage.Frame();
        sheet.Displayed = true;
        stage.Frame();
        Assert.Equal((40, 1), (sheet.Bounds.Y, sheet.ActualOpacity));
    }

    [Fact]
    public void ScheduledWorkFollowsAnElementThroughARebuildButNotOutOfTheTree()
    {
        var done = new List<string>();
        Element moved = stage.Root.Add(new Element()), gone = stage.Root.Add(new Element());
        // Work scheduled by running work waits for the next frame even with a delay of 0, so
        // "again" is missing after the first one.
        moved.Schedule(0, () => { done.Add("moved"); moved.Schedule(0, () => done.Add("again")); });
        gone.Schedule(30, () => done.Add("gone"));
        moved.Remove();
        // The element is out of the tree and in again before a frame runs, so its work is kept.
        stage.Root.Add(new Element()).Add(moved);
        Assert.Empty(done);
        stage.Frame();
        Assert.Equal(["moved"], done);
        // Its 30 ms were not over after one frame of 20 ms. A whole frame outside the tree then
        // drops the work, and coming back does not revive it.
        gone.Remove();
        stage.Frame();
        stage.Root.Add(gone);
        stage.Wait(100);
        Assert.Equal(["moved", "again"], done);
    }
}
