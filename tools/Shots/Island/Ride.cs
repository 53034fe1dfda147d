namespace Reedhaven.Shots;

/// <summary>A boat ride with its bar, its wake and the lanterns that it collects, in a wide and an upright window.</summary>
public class Ride : IslandShot
{
    protected override bool ShowsInterface => true;

    protected virtual Vector3 Start => new(-3, 0, 0);

    public override int Frames => 3;

    public override IReadOnlyList<Look> Looks =>
    [
        From(Start, 10.5f, 0.5f),
        From(Start, 10.5f, 0.5f) with { Width = 700, Height = 1000 },
        From(Start, 3.5f, 1.15f, 1.4f),
        From(Start, 10.5f, 0.5f, hour: 21),
        From(Start, 3.5f, 1.15f, 1.4f, 21.01f),
    ];

    public override void Build()
    {
        base.Build();
        WaterTownPlay.Boot();
        BoatPilot.Boot();
    }

    public override void Before(Look look)
    {
        base.Before(look);
        Chance.Dice = new Random(4);
        BoatPilot.StartAt(Island, Start);
        var ahead = Start;
        foreach (var o in Scene.First<BoatPilot>()!.Object.Children)
            if (o.Name == "CanalBuoy") o.Position = ahead += new Vector3(1.4f, 0, 0.1f);
        var loop = new FrameLoop();
        for (var n = 0; n < 40; n++) loop.Run(1 / 30f);
    }
}

/// <summary>The coracle on a lake of the highland.</summary>
public sealed class RideHighland : Ride
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override Vector3 Start => new(0, 0, 0);

    protected override void Paint(World w)
    {
        Fill(w, Tool.Water, 41, 41, 14, 14);
        w.BakeHeights();
    }
}
