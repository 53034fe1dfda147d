/*
 * Describes the wasteland's sounds by tables and takes its noises and music from the lists of the
 * water town. Noises filters by the shared ids, while Tracks hands back the very list it was
 * given. Ambience writes nothing, so the mix keeps what it held before the call.
 */
namespace Reedhaven;

/// <summary>What is heard in the wasteland: only its lists yet, and the noises it shares with the water town.</summary>
public static class WastelandAudio
{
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

    /// <summary>Icon, title, and the noises with their levels.</summary>
    public static readonly (string icon, string title, (string id, float level)[] mix)[] Scenes = [];
    public static readonly HashSet<string> OffAtFirst = ["metal", "crows", "night"];
    public static readonly (string id, string title)[] Playlists = [("wasteland", "废土")];

    static readonly HashSet<string> shared =
    [
        "noise.white", "noise.pink", "noise.brown", "noise.wind.howling", "noise.fireplace.crackle-short", "noise.rain.long", "noise.thunder.distant-thunder",
    ];

    public static void Ambience(Dictionary<string, float> mix, float hour, Island? island) { }
    /// <summary>
    /// Rain loops are the only ones with a kind here; others get an empty string.
    /// </summary>
    public static string KindOf(string key) => key.StartsWith("weather/rain", StringComparison.Ordinal) ? "rain" : "";
    /// <summary>
    /// FindAll makes a new list but keeps the same NoiseInfo objects, so a change to one shows in
    /// the town's list too.
    /// </summary>
    public static List<AmbientAudio.NoiseInfo> Noises(List<AmbientAudio.NoiseInfo> town) => town.FindAll(static n => shared.Contains(n.id));
    public static List<Music.Track> Tracks(List<Music.Track> town) => town;
}
