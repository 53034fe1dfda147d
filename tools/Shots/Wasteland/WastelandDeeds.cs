using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>What the player does in the ruined town: an explosion at five moments, and the police car from all sides, by day, uphill and at night.</summary>
public sealed class WastelandDeeds : Wasteland
{
    static readonly Vector3 blast = new(1, 0.5f, -3.8f);
    static readonly float[] moments = [0.02f, 0.12f, 0.3f, 0.6f, 1.2f];

    readonly FrameLoop loop = new();
    int number;

    public override IReadOnlyList<Look> Looks =>
    [
        .. moments.Select(static (_, n) => From(blast, 6, 1.1f, 0.9f, n % 2 == 0 ? 15 : 15.01f) with { Width = 800, Height = 600 }),
        From(blast, 6, 1.1f, 0.9f, 22) with { Width = 800, Height = 600 },
        // The car from behind, from the side, uphill, and at night
        Car(street, new(-1.6f, 0.6f, 0.3f), 15), Car(street, new(0.3f, 0.4f, 0.9f), 15.01f), Car(slope, new(0.6f, 0.6f, -1.5f), 15), Car(street, new(-1.6f, 0.8f, 0.4f), 22), Car(street, new(1.7f, 0.4f, 0.5f), 22.01f),
        From(new Vector3(-2, 0.5f, -3.5f), 11, 0.5f, 0.5f, 22) with { Width = 800, Height = 600 },
    ];

    /// <summary>Where the car has come to when the picture is taken.</summary>
    static readonly Vector3 street = new(-2.7f, 0.55f, -3.95f), slope = new(13.7f, 0.9f, 8.5f);

    static Look Car(Vector3 at, Vector3 from, float hour) => new(at + from, at) { Hour = hour, Width = 800, Height = 600, FieldOfView = 45 };

    public override void Build()
    {
        base.Build();
        WastelandAction.Boot();
    }

    public override void Before(Look look)
    {
        Scene.First<DayNight>(inactive: true)!.hour = look.Hour;
        Chance.Dice = new Random(4);
        WastelandAction.StopDrivingCar();
        var n = number++;
        if (n <= moments.Length)
        {
            Run(2);
            WastelandAction.DetonateAt(blast);
            Run(n < moments.Length ? moments[n] : 0.12f);
            return;
        }
        WastelandAction.StartDrivingAt(n == moments.Length + 3 ? new Vector3(8, 0, 8.5f) : new Vector3(-6, 0, -4));
        WastelandAction.SteerTo(n == moments.Length + 3 ? new Vector3(20, 0, 8.5f) : new Vector3(10, 0, -3.9f));
        Run(n == moments.Length + 3 ? 2.5f : 1.5f);
        Console.WriteLine(Scene.First<WastelandAction>()!.Object.Find("PlayerPoliceCar")?.Position);
    }

    void Run(float seconds)
    {
        for (var t = 0f; t < seconds; t += 0.02f) loop.Run(0.02f);
    }
}
