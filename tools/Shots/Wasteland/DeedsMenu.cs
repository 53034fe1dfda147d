namespace Reedhaven.Shots;

/// <summary>The deeds of the ruined town in the interface: their menu, and the bar of the police car, in a wide and an upright window.</summary>
public sealed class DeedsMenu : Wasteland
{
    protected override bool ShowsInterface => true;
    public override int Frames => 3;

    public override IReadOnlyList<Look> Looks =>
    [
        .. ((float[])[15, 15.01f]).SelectMany(static hour => (Look[])
        [
            From(new Vector3(-2, 0.5f, -3.5f), 11, 0.5f, 0.5f, hour),
            From(new Vector3(-2, 0.5f, -3.5f), 11, 0.5f, 0.5f, hour) with { Width = 700, Height = 1000 },
        ]),
    ];

    public override void Build()
    {
        base.Build();
        WastelandAction.Boot();
    }

    public override void Before(Look look)
    {
        Scene.First<DayNight>(inactive: true)!.hour = look.Hour;
        Pointer.Wait(5);
        if (look.Hour > 15) WastelandAction.StartDrivingAt(new Vector3(-4, 0, -4));
        else if (Scene.First<Document>()!.Root.Find("wasteland-drive") is not { Displayed: true }) Pointer.Click("play-interact");
        Pointer.Wait(20);
    }
}
