using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Now and then a villager in view says something about the town, as long as nobody is busy.</summary>
public sealed class SpeechBubble : HudPanel
{
    /// <summary>Seconds from one to the next, for which one stays, and for which the view has to be calm before.</summary>
    const double Every = 9, Stays = 4.5, Calm = 2;

    /// <summary>From farther away nobody is heard.</summary>
    const float Earshot = 20;

    sealed class Talk
    {
        public double Next;
        public int Turn;
    }

    Element bubble = null!;
    Label words = null!;
    Townsfolk.Person? who;
    double until;

    Townsfolk? Folk => Brush?.island.Object.Get<Townsfolk>();

    /// <summary>The player does something else than look at the town, or sees nobody of it.</summary>
    bool Busy => FramePacer.Painting || Brush!.tool == Tool.Custom || Hud.CardOpen || Toolbar.Covered
        || Hud.Panel<LookControls>().Only || Kept<Ride>().SceneryOnly || Interiors.Current is { view: Interiors.View.Inside };

    /// <summary>A control lies over some of it.</summary>
    bool Covered
    {
        get
        {
            if (!bubble.Displayed || Hud.Root.Panel is not { } panel) return false;
            var b = bubble.Bounds;
            for (var n = 0; n < 9; n++)
                if (panel.Pick(new Vector2(b.X + b.Width * (n % 3) / 2, b.Y + b.Height * (n / 3) / 2)) is { } hit && hit != Hud.Root) return true;
            return false;
        }
    }

    public override void Build()
    {
        bubble = FloatingLabel.Make(Hud.MainLayer, out words, FontS, new Sides(6, 12));
        (bubble.MaxWidth, words.TextWraps, words.TextAlign, words.Shrink) = (230, true, TextAlign.MiddleLeft, 1);
        Ease(bubble, 0.3f, Eased.Opacity);
    }

    public override void Update()
    {
        var (talk, now) = (Kept<Talk>(), Clock.UnscaledTime);
        var camera = Scene.MainCamera;
        var folk = Folk;
        var calm = camera is not null && folk is not null && !Busy && Kept<Ride>().Camera is { } view && view.distance < Earshot;
        if (who is not null)
        {
            if (calm && now < until && folk!.Describe(who, out _, out _, out _, out var head) && InView(camera!.ToPart(head)) && !Covered)
            {
                bubble.Opacity = now > until - 0.4 ? 0 : 1;
                FloatingLabel.Place(bubble, head, camera, Size);
                return;
            }
            (who, bubble.Displayed, talk.Next) = (null, false, now + 0.6 * Every);
        }
        if (!calm) talk.Next = Math.Max(talk.Next, now + Calm);
        else if (now >= talk.Next)
        {
            talk.Next = now + Every;
            who = folk!.SomeoneInView(camera!, (float)(0.37 * now % 1));
            if (who is null) return;
            words.Text = folk.BubbleLine(who, talk.Turn++);
            until = now + Stays;
        }

        // Over a speaker beside the window the words would hang at its edge.
        static bool InView(Vector3 part) => part is { Z: > 0, X: > 0 and < 1, Y: > 0 and <= 0.8f };
    }
}
