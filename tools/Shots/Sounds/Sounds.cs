/*
 * Draws a sheet of spectrograms for each family of clips and saves the clips as WAV files on the
 * way. Looks makes one look per row of the families table and carries the row's index in the
 * look's Hour. When that look's turn comes, Before reads the index back, and Show calls the
 * callback with a clip's number and the rectangle to fill. The callback loads the clip, takes its
 * samples and hands them to Spectrogram, first to draw and then to save.
 */
using System.Diagnostics;

namespace Reedhaven.Shots;

/// <summary>Every sound of the game, family by family; each is also written to <c>artifacts/sounds</c>.</summary>
public sealed class Sounds : SoundSheet
{
    /// <summary>
    /// A name that doesn't begin with Sfx is a path below Audio/. The hand family is generated:
    /// each name in BuildSfx.Names gives four clips, ending in _0 to _3.
    /// </summary>
    static readonly (string Name, int Columns, string[] Clips)[] families =
    [
        ("water", 2, ["weather/rain-light", "weather/rain-atmosphere", "weather/rain-storm", "noise/noise.rain.long", "noise/noise.thunder.distant-thunder",
            "noise/noise.stream.mountain-stream", "noise/noise.waterfall.small-dam", "noise/noise.ocean.shore"]),
        ("wind", 2, ["weather/snow-wind", "weather/blizzard", "weather/wind-trees", "weather/wind-light", "noise/noise.wind.howling", "noise/noise.wind.treetops", "noise/hl_flags", "weather/thunder-1", "weather/thunder-2", "weather/thunder-3"]),
        ("animals", 2, ["weather/crickets", "noise/noise.insects.grass-night", "noise/noise.insects.cicada", "noise/noise.frogs.pond-frogs", "weather/birds", "noise/noise.birds.forest", "weather/night-owl", "noise/hl_herd"]),
        ("people", 2, ["noise/noise.street.market", "noise/noise.street.lane", "noise/noise.fireplace.crackle-short", "noise/noise.fireplace.sustained-fire",
            "noise/noise.room-tone.quiet-home", "noise/noise.white", "noise/noise.pink", "noise/noise.brown", "noise/hl_bronze", "noise/hl_horn"]),
        ("hand", 8, [.. BuildSfx.Names.SelectMany(static name => Enumerable.Range(0, 4).Select(n => $"Sfx/{name}_{n}"))]),
        ("music", 2, ["music/river_steps", "music/rain_on_eaves", "music/willow_crossing", "music/slate_lane", "music/lamps_at_anchor", "music/hl_woven_strings", "music/hl_lake_wing", "music/hl_copper_dusk"]),
        ("wasteland", 2, ["noise/wl_amb_wind", "noise/wl_amb_sandstorm", "noise/wl_amb_metal", "noise/wl_amb_fire", "noise/wl_amb_crows", "noise/wl_amb_dead", "noise/wl_amb_night",
            "noise/wl_amb_radio", "noise/wl_amb_chime", "music/wl_six_strings", "music/wl_old_reed", "music/wl_drain_pipe", "music/wl_last_road"]),
    ];

    /// <summary>
    /// Hour is the row's index, 0 for water and 1 for wind, so the cast in Before gets it back
    /// exactly. The target differs from the eye because the camera needs a direction to look in.
    /// </summary>
    public override IReadOnlyList<Look> Looks => [.. families.Select(static f => new Look(default, Vector3.UnitZ) { Width = f.Columns == 8 ? 2400 : 1400, Height = 1200, Hour = Array.IndexOf(families, f) })];

    public override void Before(Look look)
    {
        var (_, columns, clips) = families[(int)look.Hour];
        Show(look, columns, clips.Length, (sheet, n, x, y, width, height) =>
        {
            var clip = Res.Load<Clip>(clips[n].StartsWith("Sfx", StringComparison.Ordinal) ? clips[n] : "Audio/" + clips[n])!;
            // The clock starts after the load, so the figure covers the call to Samples() alone.
            var began = Stopwatch.GetTimestamp();
            var recording = clip.Samples();
            var made = $"made in {Stopwatch.GetElapsedTime(began).TotalMilliseconds:0} ms";
            Spectrogram.Draw(sheet, clips[n][(clips[n].LastIndexOf('/') + 1)..], recording.Left, clip.Rate, made, x, y, width, height);
            Spectrogram.Save(clips[n], recording.Left, recording.Right, clip.Rate);
        });
    }
}
