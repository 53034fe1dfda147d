namespace Reedhaven.Shots;

/// <summary>What the player does in the ruined town: an explosion at five moments, the police car from all sides, uphill and at night, three flares, and a drop in the air and on the ground.</summary>
public sealed class WastelandDeeds : Wasteland
{
    static readonly Vector3 blast = new(1, 0.5f, -3.8f);
    static readonly Vector3 flares = new(-6, 0.4f, -4), drop = new(-14, 0.4f, 14);
    static readonly float[] moments = [0.02f, 0.12f, 0.3f, 0.6f, 1.2f];

    readonly FrameLoop loop = new();
    readonly SignalFlares signals = new();
    readonly Airdrops drops = new();
    int number;

    public override IReadOnlyList<Look> Looks =>
    [
        .. moments.Select(static (_, n) => Blast(n % 2 == 0 ? 15 : 15.01f)),
        Blast(22),
        // The car from behind, from the side, uphill, and at night
        Car(street, new(-1.6f, 0.6f, 0.3f), 15), Car(street, new(0.3f, 0.4f, 0.9f), 15.01f), Car(slope, new(1.5f, 0.7f, -1.2f), 15), Car(street, new(-1.6f, 0.8f, 0.4f), 22), Car(street, new(1.7f, 0.4f, 0.5f), 22.01f),
        From(new Vector3(-2, 0.5f, -3.5f), 11, 0.5f, 0.5f, 22) with { Width = 800, Height = 600 },
        From(flares, 4, 1.1f, -1.2f, 22) with { Width = 800, Height = 600 },
        From(drop + new Vector3(0, 0.8f, 0), 5, 1.25f, 0.5f, 15) with { Width = 800, Height = 600 },
        From(drop + new Vector3(0, 0.5f, 0), 4, 1.2f, 0.5f, 15.01f) with { Width = 800, Height = 600 },
    ];

    /// <summary>Where the car has come to when the picture is taken.</summary>
    static readonly Vector3 street = new(-2.7f, 0.55f, -3.95f), slope = new(21.2f, 0.75f, 12.9f);

    static Look Blast(float hour) => new(blast + new Vector3(-4.2f, 1.3f, 0.2f), blast + new Vector3(0, 0.5f, 0)) { Hour = hour, Width = 800, Height = 600, FieldOfView = 45 };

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
        if (n <= moments.Length) return;
        if (n > moments.Length + 6)
        {
            Play(n - moments.Length - 7);
            return;
        }
        WastelandAction.StartDrivingAt(n == moments.Length + 3 ? new Vector3(21.2f, 0, 10.5f) : new Vector3(-6, 0, -4));
        WastelandAction.SteerTo(n == moments.Length + 3 ? new Vector3(21.2f, 0, 18) : new Vector3(10, 0, -3.9f));
        Run(n == moments.Length + 3 ? 1.1f : 1.5f);
        Console.WriteLine(Scene.First<WastelandAction>()!.Object.Find("PlayerPoliceCar")?.Position);
    }

    public override void Moment(Look look)
    {
        var n = number - 1;
        if (n > moments.Length) return;
        // Until the smoke of the last one has gone
        Run(4);
        WastelandAction.DetonateAt(blast);
        Run(n < moments.Length ? moments[n] : 0.12f);
    }

    /// <summary>Flares, then a drop that comes down, then the same on the ground.</summary>
    void Play(int scene)
    {
        if (scene == 0)
        {
            for (var k = 0; k < 3; k++) signals.TossFlare(Island, flares + new Vector3(0.9f * (k - 1), 0, 0.35f * (k % 2)));
            for (var t = 0f; t < 3; t += 0.05f)
            {
                loop.Run(0.05f);
                signals.Tick(Tool.Flare);
            }
            return;
        }
        signals.ClearFlares();
        if (scene == 1) drops.Call(Island, drop);
        for (var t = 0f; t < (scene == 1 ? 3.4f : 4); t += 0.05f)
        {
            loop.Run(0.05f);
            drops.Tick();
        }
    }

    void Run(float seconds)
    {
        for (var t = 0f; t < seconds; t += 0.02f) loop.Run(0.02f);
    }
}
