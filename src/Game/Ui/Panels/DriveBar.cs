namespace Reedhaven;

/// <summary>What a drive with the police car needs: the count of the lost it has rammed, the siren, and the way out.</summary>
public sealed class DriveBar : TripBar
{
    protected override string Name => "wl-drive-hud";
    protected override bool Running => WastelandAction.Driving;
    protected override void End() => WastelandAction.StopDrivingCar();
    protected override int Count => WastelandAction.RamKills;
    protected override string Counted => "警车巡逻 · 撞飞 {0} 只丧尸";
    protected override (string, string, Action)[] Buttons => [("drive-siren", "拉响警笛", WastelandAction.Siren), ("drive-leave", "下车", WastelandAction.StopDrivingCar)];
}
