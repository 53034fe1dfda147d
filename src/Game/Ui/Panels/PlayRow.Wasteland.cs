namespace Reedhaven;

// The deeds of the ruined town
public sealed partial class PlayRow
{
    /// <summary>Only there; none in other worlds.</summary>
    PlayChip[] deeds = [];

    void BuildDeeds() => deeds =
    [
        Add("wasteland-siege", "lamp", 18, "尸潮夜袭", CallSiege, strong: true),
        Add("wasteland-drive", "move", 18, "开警车", DriveCar),
        Add("wasteland-barrel", "wl.amb_fire", 18, "炸油桶", BlastBarrel),
    ];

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
        Hud.Refresh();
    }

    void BlastBarrel()
    {
        if (WastelandAction.DetonateNearestBarrel()) Done();
    }

    void LookOnly()
    {
        if (Brush is { } brush && brush.tool != Tool.Look) brush.SetTool(Tool.Look);
    }
}
