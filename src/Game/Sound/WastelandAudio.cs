/*
 * Gives the wasteland its own music and scenes, builds its list of noises from its own and
 * borrowed ones, and sets the levels of its loops. An id such as "wl.amb_wind" becomes the file
 * "noise/wl_amb_wind.ogg" in Noises, the loop "noise/wl_amb_wind" in Ambience, and the kind "wind"
 * again in KindOf, so the three must agree on the spelling. Ambience writes wind, sand and rain
 * from the weather first, and the rest only with a live view. Tracks and noises are made by the
 * helpers of HighlandAudio, and rain is mixed by TownAudio.
 */
namespace Reedhaven;

/// <summary>What is heard in the wasteland: sand, sheet iron, fires, crows, the lost, and some noises that it shares with the water town.</summary>
public static class WastelandAudio
{
    public const string PlaylistId = "wasteland";

    public static readonly (string kind, string name, string icon)[] Auto =
    [
        ("wind",      "风沙",  "wl.amb_wind"),
        ("sandstorm", "沙尘暴", "wl.amb_sandstorm"),
        ("metal",     "铁皮",  "wl.amb_metal"),
        ("fire",      "火堆",  "wl.amb_fire"),
        ("crows",     "乌鸦",  "wl.amb_crows"),
        ("dead",      "尸群",  "wl.amb_dead"),
        ("night",     "夜虫",  "wl.amb_night"),
        ("rain",      "雨声",  "noise.rain.long"),
        ("thunder",   "雷声",  "noise.thunder.distant-thunder"),
    ];

    /// <summary>Names of the noises in this world. Those of the water town that are not among them are not offered.</summary>
    static readonly Dictionary<string, string> names = new()
    {
        ["wl.amb_wind"] = "风沙", ["wl.amb_sandstorm"] = "沙尘暴", ["wl.amb_metal"] = "铁皮", ["wl.amb_fire"] = "火堆", ["wl.amb_crows"] = "乌鸦",
        ["wl.amb_dead"] = "尸群", ["wl.amb_radio"] = "旧电台", ["wl.amb_night"] = "荒漠夜虫", ["wl.amb_chime"] = "锈风铃",
        ["noise.white"] = "白噪音", ["noise.pink"] = "粉噪音", ["noise.brown"] = "棕噪音", ["noise.wind.howling"] = "狂风",
        ["noise.fireplace.crackle-short"] = "柴火噼啪", ["noise.rain.long"] = "雨声", ["noise.thunder.distant-thunder"] = "远雷",
    };

    /// <summary>Icon, title, and the noises with their levels.</summary>
    public static readonly (string icon, string title, (string id, float level)[] mix)[] Scenes =
    [
        ("scene.wl-noon",  "荒城午后", [("wl.amb_wind", 0.5f), ("wl.amb_metal", 0.35f), ("wl.amb_crows", 0.3f)]),
        ("scene.wl-storm", "沙尘暴",  [("wl.amb_sandstorm", 0.7f), ("wl.amb_metal", 0.35f), ("noise.wind.howling", 0.3f)]),
        ("scene.wl-camp",  "篝火夜",  [("wl.amb_fire", 0.6f), ("wl.amb_night", 0.45f), ("wl.amb_chime", 0.2f)]),
        ("scene.wl-horde", "尸潮",   [("wl.amb_dead", 0.6f), ("wl.amb_wind", 0.3f), ("wl.amb_metal", 0.2f)]),
        ("scene.wl-radio", "废墟电台", [("wl.amb_radio", 0.55f), ("noise.brown", 0.25f), ("wl.amb_fire", 0.3f)]),
        ("scene.wl-rain",  "雷雨荒原", [("noise.rain.long", 0.55f), ("noise.thunder.distant-thunder", 0.3f), ("wl.amb_wind", 0.25f)]),
    ];

    public static readonly HashSet<string> OffAtFirst = ["metal", "crows", "night"];
    public static readonly (string id, string title)[] Playlists = [(PlaylistId, "废土")];

    /// <summary>The wind lies over all that goes on by itself, and only the storm is louder.</summary>
    public static readonly Dictionary<string, float> Lift = new()
    {
        ["wind"] = 2.6f, ["sandstorm"] = 2, ["metal"] = 2.2f, ["fire"] = 1.2f, ["crows"] = 2.2f, ["dead"] = 1.8f, ["night"] = 1.8f, ["thunder"] = 1.8f,
    };

    public static readonly List<Music.Track> Tracks =
    [
        Cue("wl_six_strings", "空城六弦"),
        Cue("wl_old_reed",    "旧风琴"),
        Cue("wl_drain_pipe",  "管中风"),
        Cue("wl_last_road",   "公路尽头"),
    ];

    /// <summary>
    /// The playlist has to be passed, as the default in HighlandAudio.Cue is the highland's list; a
    /// gain of 0 decibels leaves the level alone.
    /// </summary>
    static Music.Track Cue(string key, string title) => HighlandAudio.Cue(key, title, 0, PlaylistId);

    /// <summary>The world's own noises, and those that the water town lends, under the names that they have here.</summary>
    public static List<AmbientAudio.NoiseInfo> Noises(List<AmbientAudio.NoiseInfo> town)
    {
        var all = new List<AmbientAudio.NoiseInfo>();
        foreach (var (id, name) in names)
        {
            // The prefix decides where a noise comes from: "wl." ones are made here, the others
            // are looked up in the town's list and left out if it lacks them.
            if (id.StartsWith("wl.", StringComparison.Ordinal))
            {
                var own = HighlandAudio.Bed(id.Replace('.', '_'), name);
                // File names use an underscore, but Scenes and names know the noise by its dotted
                // id, so that is put back after Bed has built the path.
                own.id = id;
                all.Add(own);
            }
            else if (town.Find(n => n.id == id) is { } lent)
                all.Add(new() { id = id, title = name, group = lent.group, file = lent.file, license = lent.license, gainDb = lent.gainDb, loop = lent.loop });
        }
        return all;
    }

    public static string KindOf(string key)
    {
        if (key.StartsWith("weather/rain", StringComparison.Ordinal)) return "rain";
        foreach (var (kind, _, icon) in Auto)
            if (icon.StartsWith("wl.", StringComparison.Ordinal) && key.Contains(icon[3..])) return kind;
        return "";
    }

    /// <summary>Writes the wanted level of each loop.</summary>
    public static void Ambience(Dictionary<string, float> mix, IslandCamera? view, float hour)
    {
        var dust = WastelandWeather.Dust;
        var kind = Weather.Now;
        // Goes by the kind of weather and silences fires, crows and night insects at once, while
        // the rain loops below follow the amount that falls.
        var rain = kind is Weather.Kind.Drizzle or Weather.Kind.Rain or Weather.Kind.Storm;
        mix["noise/wl_amb_wind"] = 0.32f + 0.35f * dust;
        // Starts from nothing at a dust of 0.4, so it does not jump in: 0.7 gives 0.9 × 0.48,
        // about 0.43, and 1 gives 0.86.
        if (dust > 0.4f) mix["noise/wl_amb_sandstorm"] = 0.9f * Maths.Clamp01(1.6f * (dust - 0.4f));
        if (Weather.Rain > 0.01f) TownAudio.MixRain(mix, Weather.Rain);
        // Without a view only wind, sand and rain are set; crows and night insects are skipped
        // too, though they use no position.
        if (!view.Alive()) return;

        var focus = view.target;
        var close = Maths.Clamp01((52 - view.distance) / 44);
        // Distance leaves 0.4 of fires and the lost at 52 and beyond, and all of them at 8 or
        // closer.
        var near = 0.4f + 0.6f * close;
        var lots = 0;
        foreach (var lot in WastelandTown.Lots)
            if (Vector3.Distance(lot.at, focus) < 6) lots++;
        // Six lots within reach count in full. Three of them, seen from close by without dust,
        // give 0.15 × 0.5 = 0.075; full dust raises that to 0.25.
        if (lots > 0) mix["noise/wl_amb_metal"] = (0.5f + 0.5f * close) * (0.15f + 0.35f * dust) * Maths.Clamp01(lots / 6f);

        var fire = 0f;
        // The nearest fire counts: 2 away gives 0.5, and from 4 on it is silent.
        foreach (var at in WastelandDressing.Fires) fire = MathF.Max(fire, 1 - Maths.Clamp01(0.25f * Vector3.Distance(at, focus)));
        if (!rain && fire > 0.01f) mix["noise/wl_amb_fire"] = near * 0.55f * fire;

        var lost = WastelandZombies.Near(focus, 5);
        // Grows with the number until 6; a result of 3 gives half the level.
        if (lost > 0) mix["noise/wl_amb_dead"] = near * 0.45f * Maths.Clamp01(lost / 6f);

        var night = hour is > 19.5f or < 5.5f;
        // Crows fall silent at the dust where the sandstorm begins to rise, and the insects of the
        // night already at 0.3.
        if (!night && dust < 0.4f && !rain) mix["noise/wl_amb_crows"] = 0.18f;
        if (night && dust < 0.3f && !rain) mix["noise/wl_amb_night"] = 0.3f;
    }
}
