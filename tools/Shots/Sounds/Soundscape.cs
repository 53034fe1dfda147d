using Reedhaven.Desktop;

namespace Reedhaven.Shots;

/// <summary>Twenty seconds of what the player hears at five moments, recorded as it leaves the mixer.</summary>
public sealed class Soundscape : SoundSheet
{
    const int Seconds = 20, FramesPerSecond = 20;

    static readonly (string Name, float Hour, Weather.Kind Weather, Weather.Season Season, float Distance)[] moments =
    [
        ("noon in the market",            12, Weather.Kind.Clear, Weather.Season.Summer, 9),
        ("a summer night by the canal", 22.5f, Weather.Kind.Clear, Weather.Season.Summer, 9),
        ("rain",                          15, Weather.Kind.Rain,  Weather.Season.Spring, 14),
        ("a storm",                       15, Weather.Kind.Storm, Weather.Season.Summer, 14),
        ("snow",                          15, Weather.Kind.Snow,  Weather.Season.Winter, 14),
    ];

    readonly FrameLoop loop = Wiring.NewLoop();

    public override IReadOnlyList<Look> Looks => [new Look(new Vector3(0, 6, -9), Vector3.Zero) { Width = 1400, Height = 1300 }];

    public override void Build()
    {
        Wiring.RegisterScenes();
        IslandScene.Build();
        base.Build();
    }

    public override void Before(Look look)
    {
        // Everything may be heard, whatever the player has chosen.
        foreach (var kind in Reedhaven.Island.Kind.Sounds.Auto) AmbientAudio.Instance!.SetAuto(kind.kind, true);
        var both = Array.ConvertAll(moments, Record);
        Show(look, 1, moments.Length, (sheet, n, x, y, width, height) => Spectrogram.Draw(sheet, moments[n].Name, both[n], Sound.Rate, "", x, y, width, height));
    }

    float[] Record((string Name, float Hour, Weather.Kind Weather, Weather.Season Season, float Distance) moment)
    {
        var weather = Scene.First<Weather>()!;
        (weather.auto, weather.autoSeason, weather.kind, weather.season) = (false, false, moment.Weather, moment.Season);
        weather.Snap();
        Scene.First<DayNight>()!.hour = moment.Hour;
        Scene.First<IslandCamera>()!.Set(new Vector3(0, 0, 0), moment.Distance, 1, 0.7f);

        // The old sounds fade out, the new ones are made and fade in.
        Pass(1, null, null);
        var playing = new List<(Clip Clip, float Volume)>();
        Sound.Playing(playing);
        foreach (var (clip, _) in playing) clip.Samples();
        Pass(6, null, null);

        float[] left = new float[Seconds * Sound.Rate], right = new float[left.Length];
        Pass(Seconds, left, right);
        Spectrogram.Save("soundscape." + moment.Name.Replace(' ', '-'), left, right, Sound.Rate);
        return left;
    }

    void Pass(int seconds, float[]? left, float[]? right)
    {
        float[] stretch = new float[Sound.Rate / FramesPerSecond * 2], scratch = new float[stretch.Length];
        for (var frame = 0; frame < seconds * FramesPerSecond; frame++)
        {
            loop.Run(1f / FramesPerSecond);
            Sound.Render(stretch, scratch);
            for (var i = 0; left is not null && i < stretch.Length; i += 2)
            {
                left[(frame * stretch.Length + i) / 2] = stretch[i];
                right![(frame * stretch.Length + i) / 2] = stretch[i + 1];
            }
        }
    }
}
