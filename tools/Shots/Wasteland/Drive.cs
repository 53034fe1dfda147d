/*
 * Drives the car through a fixed list of presses while the scene is built, and lays the way it
 * took over the map as a red band. Build steers and runs the frames one by one, notes the car's
 * position after each in the shared list, and prints time and remaining distance for each press.
 * Draw turns that list into a mesh, so it has to come after the drive. Both looks then show the
 * same finished way.
 */
namespace Reedhaven.Shots;

/// <summary>The way of the police car over the map, as a list of presses drives it: along the main road, into lanes and a dead end, up the hill and to a house that stands in its way.</summary>
public sealed class Drive : Wasteland
{
    /// <summary>
    /// X and Z on the ground: the second number of a press becomes Z when it is steered to.
    /// </summary>
    static readonly Vector2[] presses =
    [
        // The last but one presses on a roof.
        new(-16, -4), new(12, -4), new(4.5f, -3), new(4.5f, 8.5f), new(17, 8.5f), new(20, 13), new(12, 17), new(4.5f, 14), new(4.5f, 9.3f), new(-7, 9.5f), new(-7.5f, -4), new(4.5f, -3.5f), new(4.5f, -14), new(4.5f, 4), new(8, 3), new(4.5f, -12),
    ];

    readonly List<Vector3> way = [];

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(2, 0.5f, 2), 46, 0.1f, 0, 13) with { Width = 1400, Height = 1000 },
        From(new Vector3(2, 0.5f, 2), 20, 0.1f, 0, 13) with { Width = 1400, Height = 1000 },
    ];

    public override void Build()
    {
        base.Build();
        WastelandAction.Boot();
        WastelandAction.StartDrivingAt(new Vector3(-16, 0, -4));
        var loop = new FrameLoop();
        var (sharpest, slowest) = (0f, 0);
        foreach (var press in presses)
        {
            WastelandAction.SteerTo(new Vector3(press.X, 0, press.Y));
            var frames = 0;
            // A press ends within 0.35 of its goal or after 1200 frames, which is 20 seconds, so
            // one that cannot be reached doesn't hold up the rest.
            for (; frames < 60 * 20 && Vector2.Distance(WastelandAction.Place!.Value, press) > 0.35f; frames++)
            {
                // A finger that rests goes on steering
                WastelandAction.SteerTo(new Vector3(press.X, 0, press.Y));
                loop.Run(1 / 60f);
                var at = Scene.First<WastelandAction>()!.Object.Find("PlayerPoliceCar")!;
                // Compares with the position one frame earlier. Only a new longest step gets in
                // here, and it is printed only above 0.05, so later jumps that are shorter than
                // the record stay silent.
                if (way.Count > 1 && Vector3.Distance(at.Position, way[^1]) is var step && step > sharpest)
                {
                    sharpest = step;
                    if (step > 0.05f) Console.WriteLine($"step of {step:0.000} from {way[^1]} to {at.Position}");
                }
                way.Add(at.Position);
            }
            slowest = Math.Max(slowest, frames);
            Console.WriteLine($"{press}: {frames / 60f:0.0} s, at {WastelandAction.Place!.Value}, left {Vector2.Distance(WastelandAction.Place!.Value, press):0.00}");
        }
        Console.WriteLine($"longest step {sharpest:0.000}");
        WastelandAction.StopDrivingCar();
        Draw();
    }

    void Draw()
    {
        var line = new QuadMesh("Way");
        // One piece for every six frames, a tenth of a second of driving. Pieces under 0.02 are
        // left out, as a standing car gives no direction to take the sideways vector from.
        for (var n = 6; n < way.Count; n += 6)
        {
            Vector3 a = way[n - 6], b = way[n];
            if (Vector3.Distance(a, b) < 0.02f) continue;
            // The cross product with the upward axis lies flat, so the band is 0.14 wide; it is
            // then raised by 2.5.
            var aside = 0.07f * Maths.Normalise(Vector3.Cross(b - a, Vector3.UnitY));
            var up = new Vector3(0, 2.5f, 0);
            line.Add(a - aside + up, a + aside + up, b - aside + up, b + aside + up);
        }
        line.Finish();
        var red = new Material(Shader.Find("Wasteland/Glow")!);
        red.Set("_Mode", 9);
        red.Set("_Color", new Color(0.9f, 0.1f, 0.1f, 1));
        new SceneObject("Way").Add<MeshRenderer>(r => (r.Mesh, r.Material, r.Shadows) = (line.Mesh, red, ShadowCasting.Off));
    }

    public override void Before(Look look) => Scene.First<DayNight>(inactive: true)!.hour = look.Hour;
}
