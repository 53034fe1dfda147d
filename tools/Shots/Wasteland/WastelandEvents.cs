/*
 * Replays one event of the wasteland per look. Looks lists a view for each row of scenes; Moment
 * then takes the next row, restarts WastelandLife, seeds the dice, triggers the event and runs
 * frames up to the wanted second, and last aims the camera at the live object if one is found. The
 * counter next only goes up, so Moment must be called once per look and in the order of Looks.
 */
namespace Reedhaven.Shots;

/// <summary>What happens by itself in the wasteland: each event at three moments, by day and by night.</summary>
public sealed class WastelandEvents : Wasteland
{
    /// <param name="Seconds">Since it began.</param>
    /// <param name="What">The object that the camera looks at; without one it looks at a place.</param>
    readonly record struct Happening(string Event, float Hour, float Seconds, string What, Vector3 From, Vector3 At = default);

    static readonly Vector3 afar = new(13, 9, 15), near = new(1.3f, 3.4f, 1.9f), close = new(0.7f, 1.5f, -1);

    /// <summary>
    /// The order of rows matters: Looks and Moment both go through it from the top, and the hour
    /// comes from the look while event and seconds come from the row.
    /// </summary>
    static readonly Happening[] scenes =
    [
        new("SandWall",  15,  5,    "",           new(20, 8, 14)),
        new("SandWall",  15,  9.5f, "",           new(6.5f, -0.2f, 0.1f), new(-6, 0.9f, -3.5f)),
        new("SandWall",  15,  15,   "",           new(20, 8, 14)),
        new("Convoy",    15,  12,   "Convoy",     near),
        new("Convoy",    15,  18,   "Convoy",     new(5, 4, 6)),
        new("Convoy",    15,  26,   "Convoy",     close),
        new("Drop",      15,  2,    "Parachute",  new(6, 2, 7)),
        new("Drop",      15,  8.5f, "Parachute",  near),
        new("Drop",      15,  20,   "Flare",      near),
        new("Crash",     15,  1.8f, "Falling",    afar),
        new("Crash",     15,  2.9f, "Falling",    new(5, 4, 6)),
        new("Crash",     15,  20,   "Falling",    new(-5, 1.5f, 6)),
        new("Lightning", 15,  0,    "Strike",     afar),
        new("Convoy",    22,  3,    "Convoy",     near),
        new("Convoy",    22,  18,   "Convoy",     new(5, 4, 6)),
        new("Convoy",    22,  26,   "Convoy",     new(1.3f, 3.4f, -1.9f)),
        new("Drop",      22,  8.5f, "Parachute",  near),
        new("Drop",      22,  20,   "Flare",      near),
        new("Crash",     22,  1.8f, "Falling",    afar),
        new("Crash",     22,  2.9f, "Falling",    new(5, 4, 6)),
        new("Crash",     22,  20,   "Falling",    new(-5, 1.5f, 6)),
        new("Lightning", 22,  0,    "Strike",     afar),
        new("Lightning", 22,  0,    "Strike",     new(5, 2, 6)),
        new("Lightning", 22,  0.3f, "",           afar),
    ];

    int next;

    /// <summary>
    /// For rows that name an object At stays zero, so this view is aimed at the origin until Moment
    /// has found the object.
    /// </summary>
    public override IReadOnlyList<Look> Looks => [.. scenes.Select(static s => new Look(s.At + s.From, s.At) { Hour = s.Hour, Width = 960, Height = 640 })];

    /// <summary>
    /// Left empty in place of the inherited step; Moment does the setting up.
    /// </summary>
    public override void Before(Look look) { }

    public override void Moment(Look look)
    {
        var scene = scenes[next++];
        var life = Scene.First<WastelandLife>()!;
        life.Enabled = false;
        life.Enabled = true;
        // Seeded after the restart and before the trigger, so draws from these dice start alike
        // for each row.
        Chance.Dice = new Random(4);
        WastelandLife.Trigger(scene.Event);
        var loop = new FrameLoop();
        // Steps of a thirtieth: 5 seconds take about 150 frames, and 0 seconds take none, which
        // shows Lightning as it is triggered.
        for (var t = 0f; t < scene.Seconds; t += 1 / 30f) loop.Run(1 / 30f);

        var camera = Scene.MainCamera!;
        // Without a live object the camera is not moved here. A Convoy with fewer than four
        // children is looked at as a whole, otherwise its child at index 3 is.
        if (WastelandLife.FindLive(scene.What) is { } what)
        {
            // Of a convoy the second vehicle
            var at = (what.Children is [_, _, _, var second, ..] && scene.What == "Convoy" ? second : what).Position;
            // From leads from the object to the camera, so the view back along -From meets the
            // object.
            camera.Object.Position = at + scene.From;
            camera.Object.Rotation = Rotation.Look(-scene.From);
        }
        Daylight.Set(Light.Sun, camera, look.Hour, scene.From.Length());
    }
}
