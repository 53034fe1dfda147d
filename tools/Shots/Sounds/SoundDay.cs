namespace Reedhaven.Shots;

/// <summary>A whole day in the start town, as fast as the clock usually runs, with a shower in the afternoon. Prints how fast each loop came or went.</summary>
public class SoundDay : HeardTown
{
    const int PerHour = 10, AllFrames = 24 * PerHour * FramesPerSecond, PerFrame = Sound.Rate / FramesPerSecond;

    public override IReadOnlyList<Look> Looks => [new Look(new Vector3(0, 6, -9), Vector3.Zero) { Width = 2400, Height = 420 }];

    public override void Before(Look look)
    {
        Set(0, Weather.Kind.Clear, Weather.Season.Spring, 9);
        foreach (var kind in Island.Kind.Sounds.OffAtFirst) AmbientAudio.Instance!.SetAuto(kind, true);
        for (var n = 0; n < 10 * FramesPerSecond; n++) Frame();

        var clock = Scene.First<DayNight>()!;
        float[] left = new float[AllFrames * PerFrame], right = new float[left.Length];
        var levels = new Dictionary<string, float[]>();
        for (var n = 0; n < AllFrames; n++)
        {
            clock.hour = n / (float)(PerHour * FramesPerSecond);
            if (n % (PerHour * FramesPerSecond) == 0) Strike(n / (PerHour * FramesPerSecond));
            foreach (var (clip, volume) in Frame(left, right, n * PerFrame))
            {
                if (!levels.TryGetValue(clip.Name, out var curve)) levels[clip.Name] = curve = new float[AllFrames];
                curve[n] = volume;
            }
        }
        Spectrogram.Save(GetType().Name, left, right, Sound.Rate);
        foreach (var (name, curve) in levels) Console.WriteLine($"{name,-40} highest {curve.Max():0.000}  fastest change {Quickest(curve):0.0} s");
        Show(look, 1, 1, (sheet, _, x, y, width, height) => Spectrogram.Draw(sheet, "a day from midnight to midnight", left, Sound.Rate, "", x, y, width, height));
    }

    /// <summary>What happens when the clock strikes an hour.</summary>
    protected virtual void Strike(int hour)
    {
        if (hour == 14) Scene.First<Weather>()!.Pass(Weather.Kind.Drizzle, 20);
    }

    /// <summary>Seconds in which the level would have gone all its way at its fastest.</summary>
    static float Quickest(float[] curve)
    {
        var most = 0f;
        for (var n = FramesPerSecond; n < curve.Length; n++) most = MathF.Max(most, MathF.Abs(curve[n] - curve[n - FramesPerSecond]));
        return curve.Max() / MathF.Max(most, 1e-6f);
    }
}
