/*
 * Tests what is heard in the game: noises that follow weather and hour, music that fades from
 * track to track, and the clips themselves. Most tests build a scene, run the frame loop in steps
 * of a tenth of a second and ask Sound.Playing which clips sound and how loud. The others load the
 * clips that lists and code name, and measure some of them. Scene, preferences and sound are
 * shared by all tests, so they are cleared before and after each one.
 */
using Reedhaven.Workshop;

namespace Reedhaven.Game.Tests;

public class SoundscapeTests : IDisposable
{
    readonly FrameLoop loop = new();
    /// <summary>
    /// Refilled by each call of Sound.Playing, so it holds only what sounds at that moment; the
    /// expected silence at the end of a test depends on that.
    /// </summary>
    readonly List<(Clip Clip, float Volume)> playing = [];

    /// <summary>Noises and volumes that another test chose would be heard, too.</summary>
    public SoundscapeTests() => Dispose();

    public void Dispose()
    {
        // The scene goes first, so that nothing in it starts a sound again; the rendering
        // afterwards lets the mixer work off what was still playing.
        Scene.Clear();
        Preferences.DeleteAll();
        Sound.Render(new float[Sound.Rate], new float[Sound.Rate]);
    }

    /// <summary>Without a town around, only weather, hour and season speak.</summary>
    [Theory]
    [InlineData(Weather.Kind.Clear,    Weather.Season.Summer, 17.5f, "birds cicada")]
    [InlineData(Weather.Kind.Clear,    Weather.Season.Summer, 17.6f, "birds crickets")]
    [InlineData(Weather.Kind.Partly,   Weather.Season.Winter, 22,    "owl")]
    [InlineData(Weather.Kind.Cloudy,   Weather.Season.Autumn, 22,    "crickets wind-light")]
    [InlineData(Weather.Kind.Drizzle,  Weather.Season.Spring, 12,    "rain-light")]
    [InlineData(Weather.Kind.Blizzard, Weather.Season.Winter, 12,    "blizzard snow-wind")]
    [InlineData(Weather.Kind.Blizzard, Weather.Season.Summer, 12,    "rain-atmosphere rain-light rain-storm wind-trees")]
    public void ThePlaceSoundsLikeItsWeatherAndHour(Weather.Kind kind, Weather.Season season, float hour, string expected)
    {
        var place = new SceneObject("Place");
        var weather = place.Add<Weather>();
        (weather.auto, weather.autoSeason, weather.kind, weather.season) = (false, false, kind, season);
        // Snap brings the chosen weather in at once, and the disabled clock keeps the hour where
        // it is set. Otherwise the hour could cross the border between 17.5, with cicadas, and
        // 17.6, with crickets.
        weather.Snap();
        var clock = place.Add<DayNight>();
        clock.Enabled = false;
        clock.hour = hour;
        var ambience = place.Add<AmbientAudio>(a => a.dayNight = clock);
        foreach (var (name, _, _) in TownAudio.Auto) ambience.SetAuto(name, true);
        Assert.Equal(expected, Heard());

        // A kind that is switched off fades out and leaves.
        foreach (var (name, _, _) in TownAudio.Auto) ambience.SetAuto(name, false);
        Assert.Equal("", Heard());
    }

    /// <summary>Scenes and lists name noises by their ids; every one must be there to be played.</summary>
    [Fact]
    public void TheWastelandHasAllThatItsListsName()
    {
        Workbench.Open();
        // The wasteland picks its noises from the common index, so a noise removed there would
        // change the count of 16.
        var offered = WastelandAudio.Noises(AudioIndex.Read("Audio/audio-index").noises);
        Assert.Equal(16, offered.Count);
        // Clips are registered without a file extension, so it is taken off before loading.
        Assert.All(offered.Select(static n => n.file).Concat(WastelandAudio.Tracks.Select(static t => t.file)),
            static file => Assert.NotNull(Res.Load<Clip>("Audio/" + Path.ChangeExtension(file, null))));
        Assert.All(WastelandAudio.Scenes.SelectMany(static s => s.mix), noise => Assert.Contains(offered, n => n.id == noise.id));
        // An id such as wl.amb.dead becomes the path noise/wl_amb_dead, and KindOf must lead from
        // that path back to the kind under which the list has it.
        foreach (var (kind, _, id) in WastelandAudio.Auto)
            if (id.StartsWith("wl.", StringComparison.Ordinal)) Assert.Equal(kind, WastelandAudio.KindOf("noise/" + id.Replace('.', '_')));
        // Rain is known as a kind by its path, while noises that follow nothing in the
        // surroundings give an empty text.
        Assert.Equal(["rain", "", ""], new[] { "weather/rain-storm", "noise/wl_amb_radio", "noise/wl_amb_chime" }.Select(WastelandAudio.KindOf));
    }

    [Fact]
    public void TracksFollowEachOtherWithoutAPauseAndNeverThemselves()
    {
        const float Length = 12;
        for (var n = 0; n < 3; n++)
        {
            var name = $"song-{n}";
            // The clips are silent; only their length matters here, because volumes are read from
            // Sound.Playing and not from the samples.
            Resources.Register("Audio/music/" + name, () => new Clip(name, Length, 8000, 1, static _ => { }));
        }
        var music = new SceneObject("Music").Add<Music>();
        music.Tracks.Clear();
        for (var n = 0; n < 3; n++) music.Tracks.Add(new Music.Track { id = $"song-{n}", file = $"music/song-{n}.ogg", playlists = ["test"] });
        // No clip is registered for this track, so the player has to pass over it without ever
        // naming it as the current one.
        music.Tracks.Add(new Music.Track { id = "missing", file = "music/nowhere.ogg", playlists = ["test"] });
        music.SetPlaylist("test");
        music.Toggle();

        Music.Track? last = null;
        var changes = new List<float>();
        float[] stretch = new float[Sound.Rate / 5], scratch = new float[stretch.Length];
        for (var t = 0f; t < 100; t += 0.1f)
        {
            loop.Run(0.1f);
            // A track that followed itself would not count as a change, so the number of changes
            // at the end also shows that none did.
            if (music.Now != last) changes.Add(t);
            Assert.NotEqual("missing", music.Now?.id);
            last = music.Now;
            Sound.Playing(playing);
            foreach (var (clip, _) in playing) clip.Samples();
            Sound.Render(stretch, scratch);
            // Two seconds after the change the old track is still half as loud as it was.
            if (changes.Count > 1 && MathF.Abs(t - changes[^1] - 2) < 0.05f) Assert.Equal(0.5f * music.Level(music.Now), playing.Min(static p => p.Volume), 0.02f);
        }
        // The next begins four seconds before the end, each time with another track.
        Assert.Equal(13, changes.Count);
        for (var n = 1; n < changes.Count; n++) Assert.Equal(Length - 4, changes[n] - changes[n - 1], 0.3f);
    }

    [Fact]
    public void WhatThePlayerChangesIsHeardAtOnceAndThePlaceItselfChangesSlowly()
    {
        var ambience = new SceneObject("Place").Add<AmbientAudio>();
        // Lets the ambience start before the player's choice, so that what is measured is a change
        // and not the beginning.
        loop.Run(0.1f);
        ambience.SetNoise("noise.white", 1);
        for (var n = 0; n < 8; n++) loop.Run(0.1f);
        var white = Volume("noise.white");
        // After 0.8 seconds the noise is clearly there, much sooner than the weather below, which
        // after two seconds has reached only about half.
        Assert.True(white > 0.3f);

        // Six seconds lie between the player's change and that of the weather, so the slow fade is
        // measured apart from the quick one.
        for (var n = 0; n < 60; n++) loop.Run(0.1f);
        var place = new SceneObject("Weather").Add<Weather>();
        (place.auto, place.autoSeason, place.kind, place.season) = (false, false, Weather.Kind.Rain, Weather.Season.Spring);
        place.Snap();
        for (var n = 0; n < 20; n++) loop.Run(0.1f);
        var half = Volume("rain-light");
        for (var n = 0; n < 40; n++) loop.Run(0.1f);
        // The volume after two seconds is compared with that after six, when the fade is over, so
        // the test does not depend on how loud this rain is.
        Assert.InRange(half / Volume("rain-light"), 0.35f, 0.65f);

        float Volume(string name)
        {
            Sound.Playing(playing);
            // Single also fails when the clip is missing or plays twice, so a doubled noise does
            // not go unnoticed.
            return playing.Single(p => p.Clip.Name.EndsWith(name, StringComparison.Ordinal)).Volume;
        }
    }

    /// <summary>A name without a clip would be silence that nobody notices.</summary>
    [Fact]
    public void EverySoundThatTheGameNamesExists()
    {
        var index = AudioIndex.Read("Audio/audio-index");
        // These paths are written out by hand because they stand in no index. A noise that the
        // game starts by itself under a new name has to be added here, or its absence is not
        // found.
        string[] automatic =
        [
            "noise/noise.ocean.shore", "noise/noise.stream.mountain-stream", "noise/noise.frogs.pond-frogs", "noise/noise.waterfall.small-dam",
            "noise/noise.street.market", "noise/noise.street.lane", "noise/noise.insects.cicada", "weather/snow-wind", "weather/blizzard", "weather/rain-light",
            "weather/rain-atmosphere", "weather/rain-storm", "weather/wind-trees", "weather/wind-light", "weather/crickets", "weather/night-owl", "weather/birds",
            "weather/thunder-1", "weather/thunder-2", "weather/thunder-3",
        ];
        var files = index.noises.Concat(HighlandAudio.Noises).Select(static n => n.file).Concat(index.tracks.Concat(HighlandAudio.Tracks).Select(static t => t.file));
        Assert.Equal(19, index.noises.Count);
        // Paths from the indexes lose their extension to match the hand-written ones, which have
        // none.
        Assert.All(automatic.Concat(files.Select(static f => Path.ChangeExtension(f, null))), static path => Assert.NotNull(Resources.Load<Clip>("Audio/" + path)));
        // Every building sound needs its four variants; fewer would fail here.
        Assert.All(BuildSfx.Names, static name => Assert.Equal(4, BuildSfx.Clips(name).Count));
    }

    /// <summary>Also dull sounds with an echo, in which the smallest corner ticks.</summary>
    [Fact]
    public void ALoopOfTheWorkshopFitsItsOwnBeginning()
    {
        foreach (var path in (string[])["weather/rain-light", "noise/noise.ocean.shore", "weather/wind-trees", "noise/wl_amb_dead"])
        {
            var clip = Resources.Load<Clip>("Audio/" + path)!;
            var sound = clip.Samples().Left;
            // All loops are held to a loudness of about -16, with half a unit to either side, so
            // that none stands out when they are mixed.
            Assert.InRange(Workshop.Loudness.Of(sound, clip.Rate), -16.5f, -15.5f);
            // The sharpest corner within the first tenth of a second is the measure for the seam.
            // It starts at 2, so that neither the seam nor the samples next to it are part of
            // their own measure.
            var usual = Enumerable.Range(2, clip.Rate / 10).Max(Corner);
            // Corner(-1) and Corner(0) are the two that reach across the seam: the first uses the
            // last two samples and the first one, the second the last sample and the first two.
            Assert.InRange(MathF.Max(Corner(-1), Corner(0)), 0, usual);

            // Wraps round at both ends, so -1 is the last sample, as when the loop plays on.
            float At(int i) => sound[(i + sound.Length) % sound.Length];
            // How far the line bends at a sample: 0.1, 0.3, 0.2 give |0.1 - 0.6 + 0.2| = 0.3,
            // while a straight slope gives 0. A jump at the seam shows as a large value.
            float Corner(int i) => MathF.Abs(At(i - 1) - 2 * At(i) + At(i + 1));
        }
    }

    /// <summary>Names of what is to be heard after the fades, without folders and families.</summary>
    string Heard()
    {
        // Six seconds are enough for fades in and out. What is left below 0.001 counts as silent,
        // and clips without a folder in their name are passed over.
        for (var n = 0; n < 60; n++) loop.Run(0.1f);
        Sound.Playing(playing);
        return string.Join(' ', playing.Where(static p => p.Volume > 0.001f && p.Clip.Name.Contains('/')).Select(static p => Path.GetFileName(p.Clip.Name).Replace("noise.insects.", "").Replace("night-", "")).Distinct().Order());
    }
}
