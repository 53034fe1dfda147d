namespace Reedhaven;

/// <summary>Short sounds that answer the player's hand. Each name has up to four variants; larger things sound lower.</summary>
public static class BuildSfx
{
    const string VolumeKey = "rh.sfx.volume";

    /// <summary>All names that the game plays.</summary>
    public static readonly string[] Names =
    [
        "water", "earth", "plant", "wall", "path", "wood", "unbuild", "snap",
        "lantern", "stone", "shutter", "tiles", "fence", "undo", "wish", "door",
        "blast", "shot", "siren",
    ];

    static readonly Dictionary<string, List<Clip>> clips = [];
    static readonly Dictionary<string, double> last = [];
    static readonly SoundSource[] pool = new SoundSource[8];
    static int next;
    static double strokeRests;

    /// <summary>Bells, which would be out of tune beside the music: they change by whole half tones only.</summary>
    static readonly HashSet<string> tuned = ["lantern", "wish"];

    public static float Volume
    {
        get => Preferences.Float(VolumeKey, 0.8f);
        set => Preferences.Set(VolumeKey, Maths.Clamp01(value));
    }

    /// <summary>Has all sounds made in the background right after the first pictures, so that the first stroke is not mute.</summary>
    public static void Begin() => Sequence.Start(Prepare());

    static IEnumerator<Wait?> Prepare()
    {
        yield return null;
        foreach (var name in Names)
        {
            yield return null;
            foreach (var clip in Clips(name)) clip.Prepare();
        }
    }

    public static List<Clip> Clips(string name)
    {
        if (clips.TryGetValue(name, out var found)) return found;
        found = [];
        for (var n = 0; n < 4; n++)
        {
            var path = $"Sfx/{name}_{n}";
            if (Resources.Has<Clip>(path) && Res.Load<Clip>(path) is { } clip) found.Add(clip);
        }
        return clips[name] = found;
    }

    /// <summary>The sound of one step of a brush stroke, as even as a hand works: a few in a second, some fainter than others.</summary>
    /// <returns>Whether it was time for one.</returns>
    public static bool Stroke(string name)
    {
        var now = Clock.UnscaledTime;
        if (now < strokeRests && strokeRests - now < 1) return false;
        strokeRests = now + Chance.Range(0.16f, 0.28f);
        Play(name, 1, 0.55f * MathF.Pow(10, Chance.Range(-3f, 3f) / 20), 0.1f);
        return true;
    }

    /// <param name="size">How large the thing is; 1 is a house.</param>
    /// <param name="gap">Seconds in which the same name stays silent.</param>
    public static void Play(string name, float size, float volume, float gap)
    {
        if (!App.IsPlaying || Volume <= 0.001f) return;
        var now = Clock.UnscaledTime;
        if (last.TryGetValue(name, out var before) && now - before < gap && now >= before) return;
        var variants = Clips(name);
        if (variants.Count == 0) return;
        last[name] = now;

        var source = Sources()[next++ % pool.Length];
        source.Clip = variants[Chance.Range(0, variants.Count)];
        var pitch = MathF.Pow(MathF.Max(size, 0.2f), -0.18f);
        pitch = tuned.Contains(name) ? MathF.Pow(2, MathF.Round(12 * MathF.Log2(pitch)) / 12) : pitch * Chance.Range(0.94f, 1.06f);
        source.Pitch = Maths.Clamp(pitch, 0.7f, 1.4f);
        source.Volume = Volume * volume;
        source.Play();
    }

    static SoundSource[] Sources()
    {
        if (pool[0].Alive()) return pool;
        var place = new SceneObject("Build Sounds") { Kept = true };
        for (var i = 0; i < pool.Length; i++) pool[i] = place.Add<SoundSource>(static s => s.Prompt = true);
        return pool;
    }
}
