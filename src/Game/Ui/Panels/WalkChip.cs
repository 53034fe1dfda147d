/*
 * Adds a capsule at the bottom right that starts a free walk through the ride camera.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The way into a walk through the town.</summary>
public sealed class WalkChip : HudPanel
{
    public Element Place { get; private set; } = null!;

    public override void Build()
    {
        var chip = Place = Hud.BottomRight.Add(Capsule());
        (chip.Name, chip.MarginBottom) = ("walk-view", 8);
        Pad(chip, 0, 10);
        chip.Add(Icon("road", 18, AccentInk));
        Pad(chip.Add(Text("小人视角", FontS, AccentInk, bold: true)), 0, 6);
        Press(chip, StartFreeWalk);
    }

    void StartFreeWalk()
    {
        if (Brush is null || Kept<Ride>().Camera is not { } camera) return;
        // Sheets close before the attempt, so they are gone even when no walk can start.
        Hud.CloseSheets();
        // A refusal shows a toast asking the player to paint some land first.
        if (camera.EnterFreeWalk(null)) Haptics.Light();
        else Hud.ShowToast(Loc.T("先画一块陆地就能进小人视角漫步啦"));
        Hud.Refresh();
    }
}
