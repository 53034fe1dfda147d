/*
 * Measures frames of a storm together with the turning of its drops to the camera. Prepare builds
 * the scene, runs 120 frames to fill the air, picks the particle system and then counts this
 * thread's allocations over 100 calls of Run.
 */
namespace Reedhaven.Bench.Rendering;

/// <summary>The heaviest rain from afar: every drop moves and turns to the eye, and nothing may be allocated.</summary>
public sealed class Weather : Measurement
{
    readonly FrameLoop loop = new();
    ParticleSystem rain = null!;
    Camera eye = null!;
    long bytes;

    public override string Note => $"{rain.Count:N0} drops, {bytes:N0} bytes in 100 frames";

    public override void Prepare()
    {
        Scene.Clear();
        eye = new SceneObject("Camera") { Position = new Vector3(0, 23, -33) }.Add<Camera>();
        // The view direction is the negated position, so the camera looks at the origin.
        eye.Object.Rotation = Rotation.Look(-eye.Object.Position);
        eye.Object.Add<IslandCamera>(c => (c.target, c.distance) = (Vector3.Zero, 45));
        var weather = new SceneObject("Weather").Add<Reedhaven.Weather>(w => w.rainMaterial = new Material(Shader.Find("Reedhaven/Precip")!));
        weather.Set(Reedhaven.Weather.Kind.Storm);
        weather.Snap();
        for (var i = 0; i < 120; i++) Run();
        var systems = new List<ParticleSystem>();
        Scene.All(systems);
        rain = systems[0];
        // Until rain was set, Run skipped the facing step; this call gets its first pass out of
        // the count.
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Run();
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Run()
    {
        loop.Run(1 / 60f);
        if (rain is IFacesEye facing) facing.Build(eye);
    }
}
