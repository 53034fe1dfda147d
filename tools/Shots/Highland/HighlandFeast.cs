/*
 * Plays highland festivals on a painted street and open ground, and pictures each at a chosen
 * moment. Build pairs every look with the action that stages it, and Looks hands out only the
 * first halves of those pairs, so it is empty until Build has run. Moment then plays the actions
 * by the counter turn, not by the look it is given, so it must be called once per look and in the
 * order of Looks.
 */
namespace Reedhaven.Shots;

/// <summary>The highland's festivals: a picture that unrolls on a slope, papers in the wind, the table of the new year, and twelve lamps on a street.</summary>
public sealed class HighlandFeast : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    readonly List<(Look Look, Action Scene)> scenes = [];
    int turn;

    public override IReadOnlyList<Look> Looks => scenes.ConvertAll(static s => s.Look);

    HighlandFestivals Feast => HighlandFestivals.Of(Island)!;

    /// <summary>A street whose fronts are seen from the open plain.</summary>
    protected override void Paint(World w)
    {
        Fill(w, Tool.Path, 54, 25, 16, 1);
        Fill(w, Tool.House, 54, 26, 16, 2);
    }

    public override void Build()
    {
        base.Build();
        // The base builds first, since On reads the height of the island's terrain at each spot.
        Vector3 slope = On(18.5f, 3), meadow = On(9.5f, -13), street = On(13, -21.5f);

        Look near = From(slope + new Vector3(0, 1, 0), 5, 1.35f, 3.4f, 10), far = From(slope + new Vector3(0, 0.6f, 0), 14, 1.25f, 3.4f, 10);
        // The first scene stops after 1.6 seconds and the next four after 4, so the near look
        // shows both an early and a late state.
        scenes.Add((near, () => Unroll(slope, 1.6f)));
        foreach (var look in new[] { near, far, near with { Hour = 21 }, far with { Hour = 20 } }) scenes.Add((look, () => Unroll(slope, 4)));

        var beside = From(meadow + new Vector3(0.4f, 0.9f, 0), 3.5f, 1.45f, 3.4f, 10);
        foreach (var (look, seconds) in new[] { (beside, 0.6f), (beside, 1.3f), (beside, 2.3f), (From(meadow, 24, 1.05f, 3.4f, 10), 1.6f) }) scenes.Add((look, () => Toss(meadow, seconds)));

        scenes.Add((From(meadow + new Vector3(0, 0.2f, 0), 2, 1.1f, 3.4f, 10) with { FieldOfView = 28 }, () =>
        {
            Feast.Celebrate(2, meadow, Scene.MainCamera, out _);
            Feast.GreetAt(Scene.MainCamera, Seen(meadow + new Vector3(0, 0.23f, 0)));
            Pass(0.4f);
        }));

        var lane = From(street + new Vector3(0, 0.5f, 0), 8, 1.2f, 3.3f, 20);
        foreach (var look in new[] { lane, From(street + new Vector3(0, 0.5f, 0), 4, 1.25f, 3.6f, 20), lane with { Hour = 10 } }) scenes.Add((look, LightTwelve));
    }

    Vector3 On(float x, float z) => new(x, Island.Terrain.HeightAt(x, z), z);

    static Vector2 Seen(Vector3 p) => Scene.MainCamera!.ToScreen(p) is var on ? new Vector2(on.X, on.Y) : default;

    static void Pass(float seconds)
    {
        var loop = new FrameLoop();
        // Time passes in steps of 0.05, so 0.4 seconds take about eight frames; zero seconds run
        // none.
        for (var t = 0f; t < seconds; t += 0.05f) loop.Run(0.05f);
    }

    void Unroll(Vector3 slope, float seconds)
    {
        Feast.Celebrate(1, slope, Scene.MainCamera, out _);
        Pass(seconds);
    }

    void Toss(Vector3 meadow, float seconds)
    {
        Feast.Celebrate(0, meadow, Scene.MainCamera, out _);
        Pass(seconds);
    }

    /// <summary>Goes from house to house, as a player would, along the fronts that are seen.</summary>
    void LightTwelve()
    {
        var eye = Scene.MainCamera!.Object;
        var (place, way) = (eye.Position, eye.Rotation);
        // Moment raises turn before the scene runs, so the look being staged is at turn - 1.
        var street = scenes[turn - 1].Look.Target;
        foreach (var lot in Island.Placed.OfType<HighlandLot>().OrderBy(l => Vector3.Distance(l.frame.Translation, street)))
            foreach (var seat in new[] { lot.sill, lot.coping })
            {
                // Skips a missing seat, any seat once twelve lamps burn, and fronts that the
                // picture's camera does not stand at least 2 in front of. It measures from the
                // saved place, because the eye itself moves from seat to seat.
                if (seat is not { } at || Feast.LampCount == 12 || Vector3.Dot(lot.frame.Vector(Vector3.UnitZ), place - at) < 2) continue;
                eye.Position = at + lot.frame.Vector(new Vector3(0, 0.2f, 0.5f));
                eye.Rotation = Rotation.Look(at - eye.Position);
                // Seen projects through the camera as it stands now, so the eye must already face
                // the seat.
                Feast.TapLamp(Scene.MainCamera, Seen(at), out _);
            }
        (eye.Position, eye.Rotation) = (place, way);
    }

    public override void Before(Look look)
    {
        // Only the first look gets the base's preparation; turn is above zero once Moment has run.
        if (turn == 0) base.Before(look);
    }

    public override void Moment(Look look) => scenes[turn++].Scene();
}
