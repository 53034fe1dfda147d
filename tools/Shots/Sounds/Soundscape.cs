/*
 * Plays a list of moments in the running town, records twenty seconds of each, and draws the
 * recordings below one another on a single sheet. Before first records the moments in table order
 * through Record, which also saves each as a stereo WAV file, and then lets Show draw the finished
 * arrays. The moments share one town and its audio instances, so Record sets the scene anew each
 * time before it runs any frames.
 */
namespace Reedhaven.Shots;

/// <summary>Twenty seconds of what the player hears at some moments, with the settings of the first start.</summary>
public sealed class Soundscape : HeardTown
{
    const int Seconds = 20, PerFrame = Sound.Rate / FramesPerSecond;

    /// <summary>
    /// The names are more than labels: Record looks for "animals", a leading "strokes" and exactly
    /// "music" in them, so renaming a row can change what is heard.
    /// </summary>
    static readonly (string Name, float Hour, Weather.Kind Weather, Weather.Season Season, float Distance)[] moments =
    [
        ("noon in the market",            12, Weather.Kind.Clear, Weather.Season.Spring, 9),
        ("evening in the lanes",          19, Weather.Kind.Clear, Weather.Season.Spring, 9),
        ("a night by the canal",       22.5f, Weather.Kind.Clear, Weather.Season.Summer, 9),
        ("the same with all animals",  22.5f, Weather.Kind.Clear, Weather.Season.Summer, 9),
        ("rain",                          15, Weather.Kind.Rain,  Weather.Season.Spring, 14),
        ("a storm",                       15, Weather.Kind.Storm, Weather.Season.Summer, 14),
        ("snow",                          15, Weather.Kind.Snow,  Weather.Season.Winter, 14),
        ("strokes with the path brush",   12, Weather.Kind.Clear, Weather.Season.Spring, 40),
        ("music",                         12, Weather.Kind.Clear, Weather.Season.Spring, 40),
    ];

    public override IReadOnlyList<Look> Looks => [new Look(new Vector3(0, 6, -9), Vector3.Zero) { Width = 1400, Height = 1800 }];

    public override void Before(Look look)
    {
        var all = Array.ConvertAll(moments, Record);
        Show(look, 1, moments.Length, (sheet, n, x, y, width, height) => Spectrogram.Draw(sheet, moments[n].Name, all[n], Sound.Rate, "", x, y, width, height));
    }

    /// <summary>
    /// Returns the left channel, which is what the sheet shows; the saved file has both.
    /// </summary>
    float[] Record((string Name, float Hour, Weather.Kind Weather, Weather.Season Season, float Distance) moment)
    {
        Set(moment.Hour, moment.Weather, moment.Season, moment.Distance);
        if (moment.Name.Contains("animals")) foreach (var kind in TownAudio.OffAtFirst) AmbientAudio.Instance!.SetAuto(kind, true);
        bool strokes = moment.Name.StartsWith("strokes", StringComparison.Ordinal), music = moment.Name == "music";
        // Alone, for comparison with the place
        if (strokes || music) AmbientAudio.Instance!.Ambience = 0;
        if (music) Music.Instance!.Next();
        // Eight seconds run unrecorded first, so that the recording doesn't begin with the change
        // from the moment before.
        for (var n = 0; n < 8 * FramesPerSecond; n++) Frame();

        float[] left = new float[Seconds * Sound.Rate], right = new float[left.Length];
        for (var n = 0; n < Seconds * FramesPerSecond; n++)
        {
            if (strokes) BuildSfx.Stroke("path");
            // Each frame gets its own stretch of the arrays: frame 0 starts at sample 0, frame 1
            // at PerFrame, frame 2 at twice that.
            Frame(left, right, n * PerFrame);
        }
        Spectrogram.Save("soundscape." + moment.Name.Replace(' ', '-'), left, right, Sound.Rate);
        return left;
    }
}
