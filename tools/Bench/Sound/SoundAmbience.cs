/*
 * Measures the frames that remain when island and weather are switched off after they have set the
 * scene. Prepare builds the place, lets 40 seconds pass in steps of 0.1, disables both and counts
 * the bytes of one Run.
 */
namespace Reedhaven.Bench;

/// <summary>What the sound of the place costs the main thread: 100 frames in the start town, in the rain.</summary>
public sealed class SoundAmbience : Measurement
{
    readonly FrameLoop loop = new();
    long bytes;

    public override string Note => $"for 100 frames; bytes: {bytes}";

    public override void Prepare()
    {
        Scene.Clear();
        var place = new SceneObject("Place");
        place.Add<Weather>(static w => (w.auto, w.kind) = (false, Weather.Kind.Rain)).Snap();
        var island = place.Add<Island>();
        new SceneObject("Camera").Add<IslandCamera>();
        place.Add<AmbientAudio>(a => a.island = island);
        for (var n = 0; n < 400; n++) loop.Run(0.1f);
        island.Enabled = false;
        Scene.First<Weather>()!.Enabled = false;
        // An uncounted round first, so that what is allocated only once stays out of the figure.
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Run()
    {
        for (var n = 0; n < 100; n++) loop.Run(1 / 60f);
    }

    public override void Finish() => Scene.Clear();
}
