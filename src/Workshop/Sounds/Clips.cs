namespace Reedhaven.Workshop;

/// <summary>All sounds but the music, each with its recipe. They are made when they are first heard.</summary>
static class Clips
{
    const int Rate = 32000;
    const float LoopLoudness = -16;

    /// <summary>Of the loudest moment: a thing that breaks a long quiet startles.</summary>
    const float LoneLoudness = -13;

    /// <summary>How wide a loop is in which single things are heard: they keep their place and don't jump from ear to ear.</summary>
    const float Events = 0.55f;

    // The path below "Audio/", the seed, seconds, the width, and how it is made. The fewer things are heard in a loop, the
    // longer it is, or one would know them at their third turn. The ears are a good third of a loop apart, so that with
    // eighty seconds no event comes back within half a minute.
    static readonly (string Path, int Seed, float Seconds, float Width, Action<Loop> Make)[] loops =
    [
        ("weather/rain-light",                     1,  30, 1,      static l => Rain.Fall(l, 420, 0.55f, 0)),
        ("weather/rain-atmosphere",                2,  30, 1,      static l => Rain.Fall(l, 1100, 1.1f, 0)),
        ("weather/rain-storm",                     3,  30, 1,      static l => Rain.Fall(l, 2500, 1.7f, 1.3f)),
        ("noise/noise.rain.long",                  4,  30, 1,      static l => Rain.Fall(l, 800, 0.8f, 0.2f)),
        ("noise/noise.thunder.distant-thunder",    5, 120, Events, static l =>
        {
            Rain.Fall(l, 500, 0.9f, 0.3f);
            // None meets another that the other ear hears.
            Thunder.Roll(l, 4, 0.1f, 6);
            Thunder.Roll(l, 30, 0.25f, 7);
            Thunder.Roll(l, 91, 0.15f, 9);
        }),
        ("noise/noise.stream.mountain-stream",     6,  30, 1,      static l => Waters.Stream(l, 420, 280, 5200, 0.25f)),
        ("noise/noise.waterfall.small-dam",        7,  30, 1,      static l => Waters.Stream(l, 900, 240, 2300, 1.3f)),
        ("noise/noise.ocean.shore",                8,  80, Events, static l => Waters.Shore(l, 8)),
        ("weather/snow-wind",                      9,  90, Events, static l => Winds.Blow(l, 0, 0)),
        ("weather/blizzard",                      10,  90, Events, static l => Winds.Blow(l, 1, 0.15f, 1.3f)),
        ("weather/wind-trees",                    11,  90, Events, static l => Winds.Blow(l, 0, 1)),
        ("weather/wind-light",                    12,  90, Events, static l => Winds.Blow(l, 0, 0.35f, 0.8f)),
        ("noise/noise.wind.howling",              13,  90, Events, static l => Winds.Blow(l, 1.6f, 0)),
        ("noise/noise.wind.treetops",             14,  90, Events, static l => Winds.Blow(l, 0, 1.6f, 0.6f)),
        ("weather/crickets",                      15,  80, Events, static l => Outdoors(l, Creatures.Crickets, 9)),
        ("noise/noise.insects.grass-night",       16,  80, Events, static l => Outdoors(l, Creatures.Crickets, 16)),
        ("noise/noise.insects.cicada",            17,  80, Events, static l => Outdoors(l, Creatures.Cicadas, 5)),
        ("noise/noise.frogs.pond-frogs",          18,  90, Events, static l => Outdoors(l, Creatures.Frogs, 7)),
        ("weather/birds",                         19, 100, Events, static l => Outdoors(l, Creatures.Birds, 8)),
        ("noise/noise.birds.forest",              20, 100, Events, static l => Outdoors(l, Creatures.Birds, 13)),
        ("noise/noise.street.market",             22,  80, Events, static l =>
        {
            Voices.Murmur(l, 22, 5200);
            Voices.Bustle(l, 70, 160);
            l.Outdoors(0.5f, 0.12f);
        }),
        ("noise/noise.street.lane",               23,  80, Events, static l =>
        {
            Voices.Murmur(l, 6, 3600);
            Voices.Bustle(l, 16, 64);
            l.Outdoors(0.5f, 0.15f);
        }),
        ("noise/noise.fireplace.crackle-short",   24,  90, Events, static l => Indoors.Fire(l, 26, 0.5f)),
        ("noise/noise.fireplace.sustained-fire",  25,  90, Events, static l => Indoors.Fire(l, 11, 1.6f)),
        ("noise/noise.room-tone.quiet-home",      26,  30, 1,      Indoors.Home),
        ("noise/noise.white",                     27,  30, 1,      static l => Indoors.Plain(l, 0)),
        ("noise/noise.pink",                      28,  30, 1,      static l => Indoors.Plain(l, 3)),
        ("noise/noise.brown",                     29,  30, 1,      static l => Indoors.Plain(l, 6)),
        ("noise/hl_flags",                        30,  90, Events, Winds.Flags),
        ("noise/hl_bronze",                       31, 100, Events, Bells.Eaves),
        ("noise/hl_herd",                         32,  90, Events, static l => Outdoors(l, static (o, _) => Bells.Herd(o), 1)),
        ("noise/wl_amb_wind",                     34, 120, Events, static l => Wastes.Sand(l, 0.3f, 1, 0.4f)),
        ("noise/wl_amb_sandstorm",                35,  90, Events, static l => Wastes.Sand(l, 0.9f, 1.6f, 2.4f)),
        ("noise/wl_amb_fire",                     37,  80, Events, static l =>
        {
            Indoors.Fire(l, 15, 1);
            l.Outdoors(0.3f, 0.1f);
        }),
        ("noise/wl_amb_dead",                     39,  90, Events, Wastes.Lost),
        ("noise/wl_amb_night",                    44,  90, Events, Wastes.Night),
        ("noise/wl_amb_radio",                    45, 160, 0,      Wastes.Radio),
    ];

    // Single things far away, with so much quiet between them that one would notice when they came back for the other ear.
    // Each has a place of its own instead.
    static readonly (string Path, int Seed, float Seconds, Action<Loop> Make)[] lone =
    [
        ("weather/night-owl",  21, 180, static l => Outdoors(l, static (o, _) => Creatures.Owl(o), 1)),
        ("noise/hl_horn",      33,  70, static l => Outdoors(l, static (o, _) => Bells.Horns(o), 1)),
        ("noise/wl_amb_metal", 36, 200, Wastes.Iron),
        ("noise/wl_amb_crows", 38, 220, Wastes.Crows),
        ("noise/wl_amb_chime", 46, 160, Wastes.Chime),
    ];

    // The name, seconds, the loudness of the loudest moment, and how it is made
    static readonly (string Name, float Seconds, float Loudness, Action<Loop> Make)[] effects =
    [
        ("water",   0.5f,  -22, Effects.Water),
        ("earth",   0.5f,  -22, Effects.Earth),
        ("plant",   0.5f,  -22, Effects.Plant),
        ("wall",    0.5f,  -22, Effects.Wall),
        ("path",    0.4f,  -22, Effects.Path),
        ("wood",    0.5f,  -22, Effects.Wood),
        ("unbuild", 0.8f,  -22, Effects.Unbuild),
        ("snap",    0.3f,  -22, Effects.Snap),
        ("lantern", 2.2f,  -22, Effects.Lantern),
        ("stone",   0.35f, -22, Effects.Stone),
        ("shutter", 0.4f,  -22, Effects.Shutter),
        ("tiles",   0.7f,  -22, Effects.Tiles),
        ("fence",   0.4f,  -22, Effects.Fence),
        ("undo",    0.5f,  -22, Effects.Undo),
        ("wish",    2.6f,  -22, Effects.Wish),
        ("door",    0.9f,  -22, Effects.Door),
        ("shot",    0.6f,  -22, Effects.Shot),
        ("siren",   1.9f,  -22, Effects.Siren),
        ("blast",   2.6f,  -16, Effects.Blast),
    ];

    /// <summary>Every clip with the path under which the game asks for it.</summary>
    public static IEnumerable<(string Path, Func<Clip> Make)> All()
    {
        foreach (var (path, seed, seconds, width, make) in loops)
            yield return ("Audio/" + path, () => new Clip(path, seconds, Rate, 1, r => Made(r, seed, make).Finish(LoopLoudness)) { Width = width });
        // What is far away has lost its highest tones.
        foreach (var (path, seed, seconds, make) in lone)
            yield return ("Audio/" + path, () => new Clip(path, seconds, Rate / 2, 2, r =>
            {
                var l = Made(r, seed, make);
                Settle(l, LoneLoudness);
                l.Scatter(r.Right);
            }));
        for (var n = 1; n <= 3; n++)
        {
            var nearness = 1.2f - 0.35f * n;
            var seed = 40 + n;
            yield return ($"Audio/weather/thunder-{n}", () => new Clip("thunder", 9, Rate, 1, r => Once(r, Made(r, seed, l => Thunder.Roll(l, 0.05f, nearness, 5)), LoopLoudness)));
        }
        for (var e = 0; e < effects.Length; e++)
            for (var variant = 0; variant < 4; variant++)
            {
                var (name, seconds, loudness, make) = effects[e];
                var seed = 100 + 10 * e + variant;
                yield return ($"Sfx/{name}_{variant}", () => new Clip(name, seconds, Rate, 1, r => Once(r, Made(r, seed, make), loudness)));
            }
    }

    static Loop Made(Recording r, int seed, Action<Loop> make)
    {
        var l = new Loop(r.Left, r.Rate, seed);
        make(l);
        return l;
    }

    static void Outdoors(Loop l, Action<Loop, int> animals, int count)
    {
        animals(l, count);
        l.Outdoors(0.5f, 0.08f);
    }

    /// <summary>Something that is heard once: judged by its loudest moment, and silent at its end.</summary>
    static void Once(Recording r, Loop l, float loudness)
    {
        Settle(l, loudness);
        var fade = r.Rate / 50;
        for (var i = 0; i < fade; i++) l.Sound[^(i + 1)] *= (float)i / fade;
    }

    /// <summary>Brings the loudest moment to a loudness.</summary>
    static void Settle(Loop l, float loudness)
    {
        for (var pass = 0; pass < 2; pass++) l.Scale(MathF.Pow(10, (loudness - Loudness.Loudest(l.Sound, l.Rate)) / 20));
    }
}
