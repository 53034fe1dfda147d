/*
 * Holds the highland's own music, noises, scenes and automatic kinds as fixed tables, and sets the
 * levels of its loops from weather, view and hour. Cue and Bed turn a key into a file path, and a
 * noise's path without its extension is what Mix writes and KindOf reads back: the key "hl_flags"
 * gives "noise/hl_flags.ogg" and the loop "noise/hl_flags". Mix sets the wind from the weather
 * alone, then adds the sounds of the place once there is a world and a live view. It adds or
 * overwrites entries and removes none.
 */
namespace Reedhaven;

/// <summary>What is heard in the highland: wind, prayer flags, bells, herds and distant horns.</summary>
public static class HighlandAudio
{
    public const string PlaylistId = "highland";
    const string Artist = "青苔镇声作", Licence = "Project original";

    public static readonly (string id, string title)[] Playlists = [(PlaylistId, "雪岭回声")];

    public static readonly List<Music.Track> Tracks =
    [
        Cue("hl_woven_strings", "织带上的弦歌", 3.4f),
        Cue("hl_lake_wing",     "湖岸的鹰笛",  -0.6f),
        Cue("hl_copper_dusk",   "暮色中的铜音", -1.2f),
    ];

    public static readonly List<AmbientAudio.NoiseInfo> Noises =
    [
        Bed("hl_flags",  "经幡猎猎"),
        Bed("hl_bronze", "檐下铜铃"),
        Bed("hl_herd",   "牧场牦牛铃"),
        Bed("hl_horn",   "远寺法号"),
    ];

    public static readonly (string kind, string name, string icon)[] Auto =
    [
        ("wind",      "风声",     "noise.wind.howling"),
        ("hl_flags",  "经幡猎猎",   "noise.wind.treetops"),
        ("hl_bronze", "檐下铜铃",   "wl.amb_chime"),
        ("hl_herd",   "牧场牦牛铃",  "mountain"),
        ("hl_horn",   "远寺法号",   "music.note"),
    ];

    /// <summary>Ten decibels for what stands around, and half of it for a herd, which clanks without a pause.</summary>
    public static readonly Dictionary<string, float> Lift = new()
    {
        ["wind"] = 2, ["hl_flags"] = 3.2f, ["hl_bronze"] = 3.2f, ["hl_herd"] = 1.8f, ["hl_horn"] = 3.2f, ["thunder"] = 1.8f,
    };

    /// <summary>Icon, title, and the noises with their levels.</summary>
    public static readonly (string icon, string title, (string id, float level)[] mix)[] Scenes =
    [
        ("mountain",   "垭口听风", [("hl_flags", 0.63f), ("hl_bronze", 0.34f)]),
        ("leaf",       "高原放牧", [("hl_herd", 0.65f), ("hl_flags", 0.23f)]),
        ("music.note", "雪寺晚课", [("hl_horn", 0.55f), ("hl_bronze", 0.32f)]),
    ];

    public static Music.Track Cue(string key, string title, float gain, string playlist = PlaylistId) =>
        new() { id = key, title = title, gainDb = gain, artist = Artist, license = Licence, file = $"music/{key}.ogg", playlists = [playlist] };

    public static AmbientAudio.NoiseInfo Bed(string key, string title) =>
        new() { id = key, title = title, file = $"noise/{key}.ogg", license = Licence, loop = true };

    /// <summary>
    /// Only the "hl_" kinds take their icon from Auto; "wind" and unknown ids come back unchanged,
    /// so "hl_herd" gives "mountain" and "wind" stays "wind".
    /// </summary>
    public static string Icon(string id)
    {
        foreach (var (kind, _, icon) in Auto)
            if (kind == id && id != "wind") return icon;
        return id;
    }

    /// <summary>
    /// What is not listed counts as wind, which is how "weather/snow-wind" and "weather/blizzard"
    /// get their kind.
    /// </summary>
    public static string KindOf(string path) => path switch
    {
        "noise/hl_flags" => "hl_flags",
        "noise/hl_bronze" => "hl_bronze",
        "noise/hl_herd" => "hl_herd",
        "noise/hl_horn" => "hl_horn",
        _ => "wind",
    };

    /// <summary>Writes the wanted level of each loop.</summary>
    public static void Mix(Dictionary<string, float> mix, Island? island, IslandCamera? view, float hour)
    {
        var kind = Weather.Now;
        var wild = kind is Weather.Kind.Storm or Weather.Kind.Blizzard;
        // The comparison relies on the order of Weather.Kind: what comes after Storm, apart from
        // Blizzard, gets 0.32. The last value is a floor, so the wind is heard in calm weather
        // too.
        mix["weather/snow-wind"] = wild ? 0.48f : kind > Weather.Kind.Storm ? 0.32f : 0.22f;
        if (wild) mix["weather/blizzard"] = 0.39f;
        if (island is not { World: { } w } || !view.Alive()) return;

        // Gives 1 up to a distance of 8, 0.74 at 28 and 0.48 from 48 on: distance softens the
        // place but does not mute it.
        var near = 0.48f + 0.52f * Maths.Clamp01((48 - view.distance) / 40);
        var focus = view.target;
        // Adding 48 turns world coordinates into cell indices, so an X of -47.5 falls in cell 0.
        var flags = Flags(w, Maths.Floor(focus.X + 48), Maths.Floor(focus.Z + 48));
        if (flags > 0.01f) mix["noise/hl_flags"] = (wild ? 0.74f : 0.47f) * near * flags;

        // The nearest building counts, not the sum. Starting at 0 drops those out of reach, whose
        // value is negative: a bell pavilion 11 away adds no bronze but gives a horn of 0.5.
        float bronze = 0, horn = 0;
        foreach (var p in island.Placed)
        {
            var at = p.frame.Translation;
            var r = new Vector2(at.X - focus.X, at.Z - focus.Z).Length();
            if (p.kind is Called.BellPavilion or Called.PrayerWheels) bronze = MathF.Max(bronze, 1 - r / 9);
            if (p.kind is Called.BellPavilion or Called.WhiteStupa or Called.ScriptureHouse) horn = MathF.Max(horn, 1 - r / 22);
        }
        if (bronze > 0.01f) mix["noise/hl_bronze"] = 0.48f * near * bronze;
        if (horn > 0.01f && hour is >= 5 and < 8 or >= 17 and < 20) mix["noise/hl_horn"] = 0.45f * near * horn;

        // Leaves early where no herd can be asked for, so sounds that do not depend on herds
        // belong above this line.
        if (island.Object.Get<SnowlandMotion>() is not { } motion) return;
        var herd = motion.YakNear(focus);
        if (herd > 0.01f) mix["noise/hl_herd"] = 0.66f * near * herd;
    }

    /// <summary>How near the nearest grove with prayer flags is.</summary>
    static float Flags(World w, int fx, int fz)
    {
        // Searches 11 by 11 cells. A tree 3 and 4 cells away gives 1 - 5/6, about 0.17; the
        // corners lie beyond 6 cells and lose to this 0.
        var best = 0f;
        for (var dz = -5; dz <= 5; dz++)
            for (var dx = -5; dx <= 5; dx++)
                if (w.F(fx + dx, fz + dz) == Feature.Tree && w.BiomeAt(fx + dx, fz + dz) == CellBiome.AutumnGrove)
                    best = MathF.Max(best, 1 - MathF.Sqrt(dx * dx + dz * dz) / 6);
        return best;
    }
}
