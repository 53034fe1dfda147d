namespace Reedhaven.Shots;

/// <summary>The main road of a ruined town in the afternoon, at dusk and at night, from above and standing on it: by day one has to look for the lost, at night they fill the street.</summary>
public sealed class Siege : Wasteland
{
    public override IReadOnlyList<Look> Looks => [.. ((float[])[13, 19.5f, 23]).SelectMany(static hour => (Look[])
    [
        From(new Vector3(-2, 0.4f, -4), 13, 0.85f, 0.5f, hour) with { Width = 1600, Height = 900 },
        new(new Vector3(-6.5f, 0.66f, -4.1f), new Vector3(-1, 0.55f, -3.7f)) { Hour = hour, FieldOfView = 55, Width = 1600, Height = 900 },
    ])];

    public override void Before(Look look)
    {
        Scene.First<DayNight>(inactive: true)!.hour = look.Hour;
        Scene.First<IslandCamera>(inactive: true)!.target = look.Target;
        // Until those who rise far outside have come in
        for (var n = 0; n < 4; n++) Live();
        Console.WriteLine($"{look.Hour} h: {WastelandZombies.Stats()}");
    }
}
