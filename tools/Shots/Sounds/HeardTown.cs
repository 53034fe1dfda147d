using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>Sheets of what a player hears in a town, recorded as it leaves the mixer.</summary>
public abstract class HeardTown : SoundSheet
{
    protected const int FramesPerSecond = 20;

    readonly FrameLoop loop = Wiring.NewLoop();
    readonly List<(Clip Clip, float Volume)> playing = [];
    readonly float[] stretch = new float[Sound.Rate / FramesPerSecond * 2], scratch = new float[Sound.Rate / FramesPerSecond * 2];

    public override void Build()
    {
        Wiring.RegisterScenes();
        OpenWorld();
        base.Build();
        Frame();
    }

    /// <summary>Opens the world; without more, the start town.</summary>
    protected virtual void OpenWorld() => IslandScene.Build();

    protected static void Set(float hour, Weather.Kind kind, Weather.Season season, float distance)
    {
        var weather = Scene.First<Weather>()!;
        (weather.auto, weather.autoSeason, weather.kind, weather.season) = (false, false, kind, season);
        weather.Snap();
        Scene.First<DayNight>()!.hour = hour;
        Scene.First<IslandCamera>()!.Set(default, distance, 1, 0.7f);
    }

    /// <summary>Goes on by one frame. All samples are there in time, however fast the time passes.</summary>
    /// <param name="at">Where the frame's sound goes, when it is to be kept.</param>
    protected IReadOnlyList<(Clip Clip, float Volume)> Frame(float[]? left = null, float[]? right = null, int at = 0)
    {
        loop.Run(1f / FramesPerSecond);
        Sound.Playing(playing);
        foreach (var (clip, _) in playing) clip.Samples();
        Sound.Render(stretch, scratch);
        for (var i = 0; left is not null && i < stretch.Length / 2; i++) (left[at + i], right![at + i]) = (stretch[2 * i], stretch[2 * i + 1]);
        return playing;
    }
}
