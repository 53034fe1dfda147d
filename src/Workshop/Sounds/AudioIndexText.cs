/*
 * Writes the JSON index of background noises and music. Write turns each row of the noises table
 * and each track of Tracks.Town into an entry, and works out the file path from the id, so the
 * tables hold no paths.
 */
namespace Reedhaven.Workshop;

/// <summary>The list of the player's noises and of the music, as the game reads it.</summary>
static class AudioIndexText
{
    const string Artist = "青苔镇声作", Licence = "Project original";

    /// <summary>
    /// Each id has to match a loop in Clips: "noise.rain.long" gives the file
    /// "noise/noise.rain.long.ogg" here and the path "noise/noise.rain.long" there. Renaming one
    /// side alone breaks the link.
    /// </summary>
    static readonly (string Id, string Title, string Group)[] noises =
    [
        ("noise.rain.long",                "雨声",     "水"),
        ("noise.thunder.distant-thunder",  "雷雨",     "水"),
        ("noise.stream.mountain-stream",   "小溪",     "水"),
        ("noise.waterfall.small-dam",      "小瀑布",    "水"),
        ("noise.ocean.shore",              "海浪",     "水"),
        ("noise.wind.treetops",            "风过树梢",   "风"),
        ("noise.wind.howling",             "风声",     "风"),
        ("noise.birds.forest",             "鸟鸣",     "生灵"),
        ("noise.insects.grass-night",      "虫鸣",     "生灵"),
        ("noise.insects.cicada",           "蝉鸣",     "生灵"),
        ("noise.frogs.pond-frogs",         "蛙鸣",     "生灵"),
        ("noise.street.market",            "街市",     "人家"),
        ("noise.street.lane",              "小巷人声",   "人家"),
        ("noise.fireplace.crackle-short",  "柴火噼啪",   "人家"),
        ("noise.fireplace.sustained-fire", "灶火",     "人家"),
        ("noise.room-tone.quiet-home",     "安静的家",   "人家"),
        ("noise.white",                    "白噪音",    "噪音"),
        ("noise.pink",                     "粉噪音",    "噪音"),
        ("noise.brown",                    "棕噪音",    "噪音"),
    ];

    /// <summary>
    /// Noises are marked as loops; tracks carry the artist and a playlist instead. Both share one
    /// licence text.
    /// </summary>
    [Piece("Audio/audio-index")]
    static string Write() => Json.Write(new AudioIndex
    {
        noises = [.. noises.Select(static n => new AmbientAudio.NoiseInfo { id = n.Id, title = n.Title, group = n.Group, file = $"noise/{n.Id}.ogg", license = Licence, loop = true })],
        tracks = [.. Tracks.Town.Select(static t => new Music.Track
        {
            id = t.Id, title = t.Title, mood = t.Mood, artist = Artist, license = Licence, file = $"music/{t.Id}.ogg", playlists = ["guofeng"],
        })],
    });
}
