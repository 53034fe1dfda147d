/*
 * Checks that the interface redraws only what it must and still ends with the right picture.
 * Elements are added to or changed in a Stage, frames are run on it, and the result is read either
 * as the number of pixels drawn in the last frame or as the composed picture's bytes. The random
 * test compares a picture patched over many rounds with one that is drawn again from nothing.
 */
namespace Reedhaven.Engine.Tests;

public sealed class DrawingTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    static byte[] Picture() => OverlayPicture.Compose(400, 300, Colours.White);

    [Fact]
    public void AClosedPanelLeavesTheScreenAtOnce()
    {
        var before = Picture();
        stage.Root.Add(Stage.Box(0, 0, 400, 300)).BackgroundColor = Colours.Black;
        stage.Frame();
        Assert.NotEqual(before, Picture());
        // No frame runs between closing and composing, so the panel must already be missing from
        // the picture without another layout or drawing pass.
        Interface.Close(stage.Panel);
        Assert.Equal(before, Picture());
    }

    [Fact]
    public void OnlyWhatChangedIsDrawnAndMovingThingsAreNot()
    {
        var label = stage.Root.Add(new Label("06:30") { Absolute = true, Left = 10, Top = 10, FontSize = 20 });
        var panel = stage.Root.Add(new Element { Absolute = true, Left = 100, Top = 100, Width = 200, Height = 150, BackgroundColor = Colours.Black });
        panel.Transitions = [new Transition(Eased.Translate, 0.2f, Curve.EaseOut)];
        panel.Add(new Label("水乡") { TextColor = Colours.White });
        stage.Frame();
        Assert.NotEqual(0, Interface.PixelsDrawn);
        stage.Frame();
        Assert.Equal(0, Interface.PixelsDrawn);

        label.Text = "06:31";
        stage.Frame();
        // The bound is the label's own area with 4 units to spare in width. Redrawing the black
        // panel or the screen as well would exceed it.
        Assert.InRange(Interface.PixelsDrawn, 1, (long)((label.ActualWidth + 4) * label.ActualHeight));

        // The transition spreads this move over 0.2 s. The first frame after the change is left
        // unchecked; the eight that follow must move the panel without drawing a pixel.
        panel.Translate = new Vector2(0, 40);
        stage.Frame();
        for (var i = 0; i < 8; i++)
        {
            stage.Frame();
            Assert.Equal(0, Interface.PixelsDrawn);
        }
    }

    /// <summary>Changes of all kinds in any order must leave the picture that drawing everything anew would give.</summary>
    [Fact]
    public void ThePatchedPictureEqualsAFreshOne()
    {
        var random = new Random(5);
        var elements = new List<Element>();
        for (var i = 0; i < 30; i++)
        {
            // The first six elements go under the root, later ones mostly under a random earlier
            // element, which gives nested trees where a change to a parent affects its children.
            var parent = i < 6 || random.Next(3) == 0 ? stage.Root : elements[random.Next(elements.Count)];
            var e = random.Next(3) == 0 ? new Label("水乡泽国 " + i) { FontSize = 13 } : new Element { Width = random.Next(20, 120), Height = random.Next(20, 90) };
            (e.Absolute, e.Left, e.Top, e.BackgroundColor) = (true, random.Next(-20, 250), random.Next(-20, 180), Any());
            if (random.Next(3) == 0) e.Transitions = [new Transition(Eased.Translate, 0.1f, Curve.Linear), new Transition(Eased.Opacity, 0.1f, Curve.Linear)];
            elements.Add(parent.Add(e));
        }
        for (var round = 0; round < 60; round++)
        {
            for (var n = random.Next(1, 5); n > 0; n--)
            {
                var e = elements[random.Next(elements.Count)];
                switch (random.Next(12))
                {
                    case 0: e.BackgroundColor = Any(); break;
                    case 1: e.Left = random.Next(-20, 250); break;
                    case 2: e.Translate = new Vector2(random.Next(-30, 30), random.Next(-30, 30)); break;
                    case 3: e.Opacity = random.Next(5) / 4f; break;
                    case 4: e.Displayed = !e.Displayed; break;
                    case 5: e.BringToFront(); break;
                    case 6: e.Clips = !e.Clips; break;
                    case 7: e.Radius = random.Next(20); break;
                    case 8: e.Rotation = random.Next(4) * 30; break;
                    case 9: e.Visible = e.Visible == false ? null : false; break;
                    case 10: (e.BorderWidth, e.BorderColor) = (random.Next(4), Any()); break;
                    default: if (e is Label label) label.Text += "桥"; break;
                }
            }
            // One to three frames often end before a 0.1 s transition does, so the next changes
            // meet elements still in motion.
            for (var n = random.Next(1, 4); n > 0; n--) stage.Frame();
            // Rounds 5, 11 and so on to 59 are compared, ten in all, so patches of six rounds pile
            // up before each check.
            if (round % 6 != 5) continue;

            // Transitions must have ended before the picture is taken, or the two pictures would
            // show different moments of a movement.
            stage.Wait(800);
            var patched = Picture();
            Interface.Close(stage.Panel);
            Interface.Open(stage.Panel);
            stage.Root.Opacity = 0;
            stage.Frame();
            stage.Root.Opacity = 1;
            stage.Wait(800);
            var fresh = Picture();
            // Round corners come out a little softer or harder where the edge of a patch cuts them.
            for (var i = 0; i < fresh.Length; i++)
                if (Math.Abs(fresh[i] - patched[i]) > 40) Assert.Fail($"round {round}, pixel {i / 4 % 400}, {i / 1600}");
        }

        // Alpha runs from 0.25 to 1 and is never 0, so each background shows at least faintly.
        Color Any() => new(random.Next(5) / 4f, random.Next(5) / 4f, random.Next(5) / 4f, random.Next(1, 5) / 4f);
    }
}
