/*
 * Adds the ruined town's chips to the row and carries out their presses. Build, Update and Refresh
 * of the other half call BuildDeeds, TickDeeds and RefreshDeeds. Deeds that happen at once end in
 * Done, while the flare is a tool and the searchlight a lasting action.
 */
namespace Reedhaven;

// The deeds of the ruined town
public sealed partial class PlayRow
{
    /// <summary>Only there; none in other worlds.</summary>
    PlayChip[] deeds = [];

    /// <summary>
    /// RefreshDeeds finds the flare by the first place and the searchlight by the last, so both
    /// must keep their ends of the list.
    /// </summary>
    void BuildDeeds() => deeds =
    [
        Add("wasteland-flare", null, 0, "扔信号弹", ToggleFlares, longest: "收起信号弹"),
        Add("wasteland-airdrop", null, 0, "呼叫空投", CallAirdrop),
        Add("wasteland-siege", "lamp", 18, "尸潮夜袭", CallSiege, strong: true),
        Add("wasteland-drive", "move", 18, "开警车", DriveCar),
        Add("wasteland-barrel", "wl.amb_fire", 18, "炸油桶", BlastBarrel),
        Add("wasteland-searchlight", "lamp", 18, "扫探照灯", SweepLights),
    ];

    SignalFlares Flares => Kept<SignalFlares>();

    void ToggleFlares()
    {
        if (Brush is not { } brush) return;
        if (brush.tool == Tool.Flare) Begin(PlayAction.None);
        else brush.SetTool(Tool.Flare);
        Hud.Refresh();
    }

    void CallAirdrop()
    {
        if (Land is { } land && Kept<Airdrops>().Call(land, null)) Done();
    }

    void TickDeeds()
    {
        Flares.Tick(Brush?.tool);
        Kept<Airdrops>().Tick();
    }

    void RefreshDeeds(Tool tool)
    {
        // Empty wherever BuildDeeds has not run; the indices below would fail there.
        if (deeds.Length == 0) return;
        deeds[0].Label.Text = Loc.T(tool == Tool.Flare ? "收起信号弹" : "扔信号弹");
        Mark(deeds[0], tool == Tool.Flare);
        Mark(deeds[^1], Play.Action == PlayAction.Searchlight);
    }

    void CallSiege()
    {
        LookOnly();
        if (WastelandAction.StartSiege()) Done();
    }

    void DriveCar()
    {
        if (Brush is null) return;
        Play.Stop(closeMenu: true);
        LookOnly();
        WastelandAction.StartDrivingAt();
        // Comes after the start, because Allowed hides the row while the car is driven.
        Hud.Refresh();
    }

    void BlastBarrel()
    {
        if (WastelandAction.DetonateNearestBarrel()) Done();
    }

    /// <summary>All beams turn to whoever is nearest; from then on they follow the finger.</summary>
    void SweepLights()
    {
        if (Play.Action == PlayAction.Searchlight)
        {
            Begin(PlayAction.None);
            return;
        }
        if (!WastelandOutpost.HasSearchlights)
        {
            Toolbar.Notice(Loc.T("先在自建里放一座探照灯"));
            return;
        }
        Begin(PlayAction.Searchlight);
        // With nobody found within 24 of the middle, the beams turn to the middle itself.
        WastelandOutpost.AimSearchlights(WastelandZombies.Nearest(Middle, 24, out var who) ? who : Middle, 3.5f);
        Haptics.Light();
    }

    /// <summary>
    /// Skips the call when the look tool is already in hand.
    /// </summary>
    void LookOnly()
    {
        if (Brush is { } brush && brush.tool != Tool.Look) brush.SetTool(Tool.Look);
    }
}
