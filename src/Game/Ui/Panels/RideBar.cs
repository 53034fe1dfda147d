namespace Reedhaven;

/// <summary>What a boat ride needs: the lanterns collected so far, a bell, and the way ashore.</summary>
public sealed class RideBar : TripBar
{
    protected override string Name => "boat-pilot-hud";
    protected override bool Running => BoatPilot.Active;
    protected override void End() => BoatPilot.Stop();
    protected override int Count => BoatPilot.Collected;
    protected override string Counted => "摇橹游河 · {0} 盏花灯";
    protected override string? Plain => Island.Snowland ? "牛皮筏 · 点湖面划行" : null;

    protected override (string, string, Action)[] Buttons =>
        Island.Snowland ? [("ride-ashore", "上岸", BoatPilot.Stop)] : [("ride-bell", "鸣铃加速", BoatPilot.Ring), ("ride-ashore", "上岸", BoatPilot.Stop)];
}
