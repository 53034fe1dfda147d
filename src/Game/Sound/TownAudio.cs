/*
 * Sets the levels of the water town's loops and sorts those loops into the kinds that a player can
 * switch. Mix first calls MixWeather, which needs only weather, season and hour, and then
 * MixPlace, which needs a world and a live view and samples the cells around the camera's target.
 * Both write into the dictionary that the caller passes in; a sound that does not apply is mostly
 * left out rather than set to 0. MixRain stands apart because the wasteland uses it as well.
 */
namespace Reedhaven;

/// <summary>What is heard in the water town: the weather, and what stands around the spot one looks at.</summary>
public static class TownAudio
{
    public static readonly (string id, string title)[] Playlists = [("guofeng", "国风")];

    /// <summary>What follows the weather: kind, name, icon.</summary>
    public static readonly (string kind, string name, string icon)[] Auto =
    [
        ("rain",    "雨声", "noise.rain.long"),
        ("thunder", "雷声", "noise.thunder.distant-thunder"),
        ("wind",    "风声", "noise.wind.howling"),
        ("birds",   "鸟鸣", "noise.birds.forest"),
        ("insects", "虫鸣", "noise.insects.grass-night"),
        ("frogs",   "蛙鸣", "noise.frogs.pond-frogs"),
        ("waves",   "海浪", "noise.ocean.shore"),
        ("water",   "溪水", "noise.stream.mountain-stream"),
        ("street",  "街市", "noise.street.market"),
    ];

    public static readonly HashSet<string> OffAtFirst = ["birds", "insects", "frogs"];

    /// <summary>Ten decibels for the street, fifteen for water, which is all that one hears at night, and five for animals and thunder.</summary>
    public static readonly Dictionary<string, float> Lift = new()
    {
        ["street"] = 3.2f, ["waves"] = 5.6f, ["water"] = 6.2f, ["birds"] = 1.8f, ["insects"] = 1.8f, ["frogs"] = 1.8f, ["thunder"] = 1.8f,
    };

    public static readonly (string icon, string title, (string id, float level)[] mix)[] Scenes =
    [
        ("scene.morning",      "泽国清晨", [("noise.birds.forest", 0.6f), ("noise.stream.mountain-stream", 0.45f), ("noise.wind.treetops", 0.3f)]),
        ("scene.market",       "街市",     [("noise.street.market", 0.6f), ("noise.street.lane", 0.25f), ("noise.birds.forest", 0.15f)]),
        ("scene.rain-boat",    "乌篷听雨", [("noise.rain.long", 0.6f), ("noise.waterfall.small-dam", 0.25f), ("noise.thunder.distant-thunder", 0.2f)]),
        ("scene.study",        "雨夜书房", [("noise.rain.long", 0.55f), ("noise.fireplace.sustained-fire", 0.35f), ("noise.room-tone.quiet-home", 0.25f)]),
        ("scene.summer-night", "夏夜",     [("noise.insects.grass-night", 0.6f), ("noise.frogs.pond-frogs", 0.45f), ("noise.wind.treetops", 0.2f)]),
        ("scene.fireside",     "炉边",     [("noise.fireplace.crackle-short", 0.5f), ("noise.fireplace.sustained-fire", 0.45f), ("noise.wind.howling", 0.2f)]),
    ];

    /// <summary>
    /// Indexed by the distance from Flurry, so it needs one entry for each kind up to Blizzard, in
    /// the order of the enum.
    /// </summary>
    static readonly float[] SnowWindLevels = [0.3f, 0.5f, 0.25f];

    /// <summary>How much rain falls, and how loud light, steady and stormy rain are then.</summary>
    static readonly (float Falling, Vector3 Levels)[] RainLevels =
    [
        (0, default), (Weather.P(Weather.Kind.Drizzle).rain, new(0.9f, 0, 0)), (Weather.P(Weather.Kind.Rain).rain, new(0.6f, 0.75f, 0)), (1, new(0.35f, 0.55f, 0.9f)),
    ];

    /// <summary>
    /// Follows the components of the levels in RainLevels: X is light, Y steady and Z stormy rain.
    /// </summary>
    static readonly string[] rainKeys = ["weather/rain-light", "weather/rain-atmosphere", "weather/rain-storm"];

    /// <summary>The kind that a loop belongs to, by which the player switches it; empty for none.</summary>
    public static string KindOf(string key) =>
        key.StartsWith("weather/rain", StringComparison.Ordinal) ? "rain"
        : Has(key, "wind") || Has(key, "blizzard") ? "wind"
        : Has(key, "birds") || Has(key, "owl") ? "birds"
        : Has(key, "crickets") || Has(key, "cicada") ? "insects"
        : Has(key, "frogs") ? "frogs"
        : Has(key, "ocean") ? "waves"
        : Has(key, "stream") || Has(key, "waterfall") ? "water"
        : Has(key, "street") ? "street"
        : "";

    /// <summary>
    /// Compares exactly and with case, anywhere in the key: "weather/night-owl" counts as birds
    /// through "owl", and "noise/noise.waterfall.small-dam" as water.
    /// </summary>
    static bool Has(string key, string part) => key.Contains(part, StringComparison.Ordinal);

    public static void Mix(Dictionary<string, float> mix, Island? island, IslandCamera? view, float hour)
    {
        // Without a weather instance the season is spring, which keeps crickets and birds but
        // leaves out cicadas and frogs.
        var season = Weather.Instance?.season ?? Weather.Season.Spring;
        MixWeather(mix, season, hour);
        if (island is { World: not null } && view.Alive()) MixPlace(mix, island, view, season, hour);
    }

    /// <summary>
    /// Both limits are exclusive: 5.5 and 19.5 themselves are not night.
    /// </summary>
    static bool Night(float hour) => hour is < 5.5f or > 19.5f;

    static void MixWeather(Dictionary<string, float> mix, Weather.Season season, float hour)
    {
        // Neither night nor day leaves the evening, after 17.5 and up to 19.5, which the last
        // branch for clear weather serves with crickets and birds together.
        bool night = Night(hour), day = !night && hour <= 17.5f, winter = season == Weather.Season.Winter;
        // Rain goes by the amount that falls, not by the kind of weather, so it can still fade out
        // after the kind has changed.
        if (Weather.Rain > 0.01f) MixRain(mix, Weather.Rain);
        switch (Weather.Now)
        {
            case >= Weather.Kind.Flurry and <= Weather.Kind.Blizzard and var kind:
                mix["weather/snow-wind"] = SnowWindLevels[kind - Weather.Kind.Flurry];
                if (kind == Weather.Kind.Blizzard) mix["weather/blizzard"] = 0.65f;
                break;
            case Weather.Kind.Storm: mix["weather/wind-trees"] = 0.3f; break;
            case Weather.Kind.Clear or Weather.Kind.Partly:
                if (night)
                {
                    if (!winter) mix["weather/crickets"] = 0.4f;
                    mix["weather/night-owl"] = 0.2f;
                }
                else if (day)
                {
                    mix["weather/birds"] = winter ? 0.1f : 0.25f;
                    if (season == Weather.Season.Summer) mix["noise/noise.insects.cicada"] = 0.12f;
                }
                else
                {
                    if (!winter) mix["weather/crickets"] = 0.3f;
                    mix["weather/birds"] = 0.1f;
                }
                break;
            case Weather.Kind.Cloudy or Weather.Kind.Fog:
                mix["weather/wind-light"] = 0.45f;
                // One statement picks both key and level by the same test: crickets at 0.2 by
                // night, birds at 0.1 otherwise, and neither in winter.
                if (!winter) mix[night ? "weather/crickets" : "weather/birds"] = night ? 0.2f : 0.1f;
                break;
        }
    }

    /// <summary>The rain is heard as it is seen, while it comes and while it goes.</summary>
    internal static void MixRain(Dictionary<string, float> mix, float falling)
    {
        // Finds the pair of rows around the amount. The rows must rise strictly in Falling, since
        // their difference is the divisor below. Stopping at the last row keeps amounts above 1 in
        // the table, where the clamp holds them at its levels.
        var n = 1;
        while (n < RainLevels.Length - 1 && falling > RainLevels[n].Falling) n++;
        var (from, to) = (RainLevels[n - 1], RainLevels[n]);
        // Halfway between no rain and drizzle gives light rain at 0.45 alone; halfway between Rain
        // and 1 gives 0.475, 0.65 and 0.45.
        var levels = Vector3.Lerp(from.Levels, to.Levels, Maths.Clamp01((falling - from.Falling) / (to.Falling - from.Falling)));
        for (var i = 0; i < 3; i++) mix[rainKeys[i]] = levels[i];
    }

    /// <summary>What stands around the spot that the camera looks at, louder from nearby.</summary>
    static void MixPlace(Dictionary<string, float> mix, Island island, IslandCamera view, Weather.Season season, float hour)
    {
        var w = island.World;
        // Gives 1 up to a distance of 8, 0.5 at 30 and 0 from 52 on.
        var near = Maths.Clamp01((52 - view.distance) / 44);
        var rain = Weather.Rain;
        int cx = Maths.Floor(view.target.X + 48), cz = Maths.Floor(view.target.Z + 48);
        // Each second cell from -8 to 8 in both directions makes 9 × 9 = 81 samples, the number
        // that the shares below divide by. Changing reach or step means changing 81 too.
        int sea = 0, water = 0, built = 0;
        for (var dz = -8; dz <= 8; dz += 2)
            for (var dx = -8; dx <= 8; dx += 2)
            {
                int i = cx + dx, j = cz + dz;
                if (!w.Inside(i, j))
                {
                    // Beyond the edge lies open sea, which counts as water as well. Testing this
                    // first also keeps the cell lookups below inside the world.
                    sea++;
                    water++;
                }
                else if (w.G(i, j) == Ground.Water) water++;
                else if (w.F(i, j) is Feature.House or Feature.Path or Feature.Custom) built++;
            }

        // Reaches 1 when about 33 of the 81 samples are sea.
        var open = Maths.Clamp01(2.5f * sea / 81);
        // Written in all cases: far away, inland and dry it is still 0.5 × 0.12 = 0.06, and at
        // most 0.42 close to the open sea.
        mix["noise/noise.ocean.shore"] = (0.5f + 0.5f * near) * (0.12f + 0.3f * open) * (1 - 0.5f * rain);
        // Taking open away leaves inland water. Since open weighs the sea 2.5 times, the stream is
        // heard only where water is more than 2.5 times sea: 25 samples of water with 10 of sea
        // give nothing.
        mix["noise/noise.stream.mountain-stream"] = near * 0.18f * Maths.Clamp01(water / 81f - open);
        if (season == Weather.Season.Summer && Night(hour)) mix["noise/noise.frogs.pond-frogs"] = (1 - rain) * 0.18f * Maths.Clamp01(1.5f * water / 81);

        var fall = 0f;
        foreach (var spot in island.Spray)
        {
            var away = new Vector2(spot.X - view.target.X, spot.Z - view.target.Z).Length();
            // The loudest spot counts, not the sum. A spot fades to nothing at a distance of 6,
            // and its W, times 1.5, is held between 0.3 and 1, so small ones stay audible from
            // nearby.
            fall = MathF.Max(fall, (1 - MathF.Min(away / 6, 1)) * Maths.Clamp(1.5f * spot.W, 0.3f, 1));
        }
        if (fall > 0.01f) mix["noise/noise.waterfall.small-dam"] = (0.4f + 0.6f * near) * 0.35f * fall;

        var lively = Townsfolk.Liveliness switch { 0 => 0.6f, 1 => 1, _ => 1.35f };
        // About 37 built samples give the full street; full rain takes 70 percent away, and the
        // farthest view leaves 45.
        var street = lively * (1 - 0.7f * rain) * (0.45f + 0.55f * near) * Maths.Clamp01(2.2f * built / 81);
        // Market and lane exclude each other: 17.5 sharp belongs to the lane, and before 7 or from
        // 22 on neither is written.
        if (hour is >= 7 and < 17.5f) mix["noise/noise.street.market"] = MathF.Min(0.5f * street, 0.75f);
        else if (hour is >= 17.5f and < 22) mix["noise/noise.street.lane"] = MathF.Min(0.42f * street, 0.6f);
    }
}
