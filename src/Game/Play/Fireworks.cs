namespace Reedhaven;

/// <summary>Rockets over the water town: the festival that fires them every night, and those that the player sends up.</summary>
public sealed partial class Fireworks : Component
{
    /// <summary>The preference that holds the festival.</summary>
    public const string Key = "rh.festival";

    /// <summary>Above so many sparks no more rockets are fired by hand.</summary>
    const int Crowded = 3800, CrowdedSky = 3500;

    static Fireworks? instance;

    DayNight? day;
    Island? island;
    double next, nextManual;

    /// <summary>The player wants the town to celebrate every night.</summary>
    public static bool Wanted
    {
        get => Preferences.Int(Key) == 1;
        set
        {
            Preferences.Set(Key, value ? 1 : 0);
            Preferences.Save();
        }
    }

    public static bool Festival => Wanted && InTown;
    static bool InTown => Island.Kind.HasTownDays;

    public static bool Night(float hour) => hour is < 4.6f or >= 19.2f;

    /// <summary>Makes sure that the open scene can show fireworks.</summary>
    public static void Ensure()
    {
        if (instance is null && App.IsPlaying) new SceneObject("Fireworks").Add<Fireworks>();
    }

    public override void OnCreate() => instance = this;
    public override void OnDestroy()
    {
        if (instance == this) instance = null;
        mesh?.Destroy();
    }

    /// <summary>A rocket from a tap in the night sky.</summary>
    public static bool LaunchAt(Vector3 position) => InTown && Clocked is { } day && Night(day.hour) && Fire(position, CrowdedSky, 0.9);

    /// <summary>A rocket by hand; only in the dark, unless any time will do.</summary>
    public static bool LaunchBurstAt(Vector3 position, bool anyTime) =>
        InTown && (anyTime || Clocked is { hour: <= 5.5f or >= 18.2f }) && Fire(position, Crowded, 0.22);

    static DayNight? Clocked => instance?.day ?? Scene.First<DayNight>();

    static bool Fire(Vector3 position, int crowded, double rest)
    {
        Ensure();
        if (instance is not { } show || Clock.SceneTime < show.nextManual || show.sparks.Count > crowded) return false;
        show.nextManual = Clock.SceneTime + rest;
        show.Rocket(position);
        return true;
    }

    /// <summary>Sends rockets up from the town at once.</summary>
    public static void LaunchNow(int count)
    {
        Ensure();
        for (; count > 0; count--) instance?.Launch();
    }

    /// <summary>Where something burns in the sky now.</summary>
    public static List<Vector3> Burning()
    {
        var places = new List<Vector3>();
        if (instance is { } show)
            foreach (ref var s in show.sparks.Span) places.Add(s.p);
        return places;
    }

    /// <summary>Lets some seconds pass in the sky, for pictures.</summary>
    public static void Advance(float seconds)
    {
        if (instance is not { } show) return;
        show.Step(seconds);
        show.Draw();
    }

    public override void OnFrame()
    {
        day ??= Scene.First<DayNight>();
        if (day is not null && Clock.SceneTime > next && Night(day.hour) && Festival)
        {
            Launch();
            next = Clock.SceneTime + (Chance.Value < 0.18f ? 0.25f : Chance.Range(0.7f, 2f));
        }
        if (sparks.Count == 0) return;
        Step(Clock.Step);
        Draw();
    }

    /// <summary>A rocket from somewhere among the houses.</summary>
    void Launch()
    {
        island ??= Scene.First<Island>();
        var foot = island is { Placed: { Count: > 0 } town } ? town[Chance.Range(0, town.Count)].frame.Translation : default;
        foot.X += Chance.Range(-1.5f, 1.5f);
        foot.Z += Chance.Range(-1.5f, 1.5f);
        Rocket(foot + new Vector3(0, 0.3f, 0));
    }
}
