/*
 * Shows a pill with a stop button and a bar for as long as the lab replays. Build makes it hidden;
 * Update follows Lab.Replaying, swaps the pill with the main layer and fills the bar. The button,
 * a change of tool and a step back all only stop the replay, and the next Update then puts the
 * panels back.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>While the lab shows how everything was built, the other panels step aside for this: how far it is, and a way to end it.</summary>
public sealed class ReplayPill : HudPanel
{
    const float Track = 96;

    Element place = null!, fill = null!;

    public override void Build()
    {
        place = Hud.InterfaceBody.Add(new Element { Name = "replay", Absolute = true, Left = 0, Right = 0, Bottom = 24, AlignItems = Align.Center, Pickable = false, Displayed = false });
        var pill = place.Add(Capsule());
        pill.PaddingRight = 18;
        var stop = pill.Add(Coin("player-stop", 36));
        (stop.Name, stop.BackgroundColor, stop.Tooltip) = ("replay-stop", Well, Loc.T("停止回放"));
        Press(stop, () => Lab?.StopReplay());
        var title = pill.Add(Text("回放建造", FontS, Ink));
        (title.MarginLeft, title.MarginRight) = (8, 12);
        var track = pill.Add(new Element { Width = Track, Height = 6, Radius = 3, BackgroundColor = Well, Clips = true, Pickable = false });
        fill = track.Add(new Element { Width = 0, Height = 6, BackgroundColor = Accent, Pickable = false });
    }

    public override void Update()
    {
        var replaying = Lab is { Replaying: true };
        // The pill's own visibility remembers the last state, so the layers are switched just when
        // a replay starts or ends.
        if (replaying != place.Displayed)
        {
            place.Displayed = replaying;
            // Left alone while LookControls shows only the scenery.
            if (!Hud.Panel<LookControls>().Only) Hud.MainLayer.Displayed = !replaying;
            if (replaying) Hud.CloseSheets();
        }
        // Progress 0.25 fills 24 of the 96.
        if (replaying) fill.Width = Track * Lab!.ReplayProgress;
    }

    /// <summary>Whoever takes up a tool wants to go on.</summary>
    public override void ToolChanged(Tool tool) => Lab?.StopReplay();

    public override bool Back(BackStep step)
    {
        // Claims the step back only during a replay; otherwise others may use it.
        if (step != BackStep.Replay || Lab is not { Replaying: true } lab) return false;
        lab.StopReplay();
        return true;
    }
}
