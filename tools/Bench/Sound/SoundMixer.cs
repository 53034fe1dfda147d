/*
 * Plays 45 looping sources and times the mixing alone, by calling Sound.Render directly without a
 * frame loop. Prepare mixes one uncounted second before it counts the bytes of the next.
 */
namespace Reedhaven.Bench;

/// <summary>A second of 45 voices, loops and music and effects at different pitches.</summary>
public sealed class SoundMixer : Measurement
{
    readonly float[] stretch = new float[Sound.Rate / 50], scratch = new float[Sound.Rate / 50];
    long bytes;

    public override string Note => $"for a second of sound; bytes: {bytes}";

    public override void Prepare()
    {
        Scene.Clear();
        var place = new SceneObject("Voices");
        var loops = new[] { "weather/rain-light", "noise/noise.street.market", "weather/birds" };
        for (var n = 0; n < 45; n++)
        {
            var clip = Resources.Load<Clip>("Audio/" + loops[n % loops.Length])!;
            clip.Samples();
            // Fifteen voices share each clip; pitches from 1.00 to 1.44 and starts from 0 to 4.4
            // seconds keep them apart.
            var source = place.Add<SoundSource>(s => (s.Clip, s.Loop, s.Volume, s.Pitch) = (clip, true, 0.05f, 1 + 0.01f * n));
            source.Time = 0.1f * n;
            source.Play();
        }
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        bytes = GC.GetAllocatedBytesForCurrentThread() - before;
    }

    public override void Run()
    {
        // 100 buffers of Rate / 50 floats make 2 * Rate floats, two for each instant of the
        // second.
        for (var n = 0; n < 100; n++) Sound.Render(stretch, scratch);
    }

    public override void Finish() => Scene.Clear();
}
