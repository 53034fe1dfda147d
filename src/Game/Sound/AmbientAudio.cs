namespace Reedhaven;

/// <summary>
/// The sound of the place: loops that follow weather, hour, season and what stands around the spot one looks at,
/// the noises that the player mixes, and thunder. Each loop fades towards its wanted level.
/// </summary>
public sealed partial class AmbientAudio : Component
{
    /// <summary>Seconds in which a loop comes or goes by itself, and in which it follows the player's hand.</summary>
    const float Fade = 4, Quick = 0.5f;

    const float Audible = 0.01f;
    const string MutedKey = "rh.muted";

    /// <summary>The rain steps back behind thunder by four decibels.</summary>
    const float Hushed = 0.63f;

    /// <summary>One of the player's noises.</summary>
    public sealed class NoiseInfo
    {
        public string id = "", title = "", group = "", file = "", license = "";
        public float gainDb;
        public bool loop;
    }

    /// <summary>One playing loop.</summary>
    public sealed class Layer
    {
        public SoundSource? src;
        public float target, gain = 1;

        /// <summary>The level reached now, and the highest one wanted yet, by which it fades.</summary>
        public float level, highest;
        public bool rain;
    }

    public static AmbientAudio? Instance { get; private set; }

    public Island? island;
    public DayNight? dayNight;

    readonly Dictionary<string, Layer> layers = [];
    readonly List<SoundSource> oneShots = [];
    readonly Dictionary<string, float> mix = [];
    readonly List<string> mixKeys = [], gone = [];

    IReadOnlyList<NoiseInfo>? noises;
    WorldTheme noiseTheme;
    string[] noiseKeys = [], noisePrefKeys = [];
    IslandCamera? view;
    bool mixDirty = true;
    double nextMixAt, now, asked = double.MinValue, thunderUntil;
    float hush = 1;
    Weather.Kind? lastWeather;
    bool lastDesert;

    /// <summary>The kinds of sound in the present mix, those that are switched off included.</summary>
    public HashSet<string> AutoNow { get; } = [];

    static Soundscape Sounds => Island.Kind.Sounds;

    /// <summary>The player's noises of this world.</summary>
    public IReadOnlyList<NoiseInfo> Noises
    {
        get
        {
            if (noises is not null && noiseTheme == Island.Theme) return noises;
            noiseTheme = Island.Theme;
            noises = Sounds.Noises(AudioIndex.Read("Audio/audio-index").noises);
            noiseKeys = [.. noises.Select(static n => "noise/" + Path.GetFileNameWithoutExtension(n.file))];
            noisePrefKeys = [.. noises.Select(static n => "rh.noise." + n.id)];
            return noises;
        }
    }

    public float Ambience
    {
        get => Get("rh.ambience", 0.5f);
        set => Store("rh.ambience", value);
    }

    public float NoiseMaster
    {
        get => Get("rh.noiseMaster", 0.8f);
        set => Store("rh.noiseMaster", value);
    }

    public float NoiseLevel(string id) => Get("rh.noise." + id, 0);
    public void SetNoise(string id, float level) => Store("rh.noise." + id, Maths.Clamp01(level));

    public int ActiveNoises
    {
        get
        {
            var count = 0;
            for (var i = 0; i < Noises.Count; i++)
                if (Get(noisePrefKeys[i], 0) > Audible) count++;
            return count;
        }
    }

    public static float Get(string key, float fallback) => Preferences.Float(key, fallback);

    /// <summary>Whether a kind of sound follows the weather.</summary>
    public bool AutoOn(string kind) =>
        Preferences.Int(AutoKey(kind), Sounds.OffAtFirst.Contains(kind) ? 0 : 1) == 1;

    public void SetAuto(string kind, bool on)
    {
        Preferences.Set(AutoKey(kind), on ? 1 : 0);
        Ask();
    }

    /// <summary>Rolls thunder after the time that sound takes; a power of 1 is right above.</summary>
    public static void Thunder(float power, float delay)
    {
        if (Instance is { } here && App.IsPlaying && here.AutoOn("thunder")) here.Run(here.ThunderAfter(power, delay));
    }

    /// <summary>Silences all that sounds, in every world and until the player wants to hear again.</summary>
    public static bool Muted
    {
        get => Preferences.Int(MutedKey) == 1;
        set
        {
            Preferences.Set(MutedKey, value ? 1 : 0);
            Engine.Sound.Muted = value;
        }
    }

    public override void OnEnable()
    {
        Engine.Sound.Muted = Muted;
        Instance = this;
        mixDirty = true;
    }

    public override void OnDisable()
    {
        if (Instance == this) Instance = null;
    }

    public override void OnFrame()
    {
        var seconds = Clock.UnscaledStep;
        now += seconds;
        if (mixDirty || now >= nextMixAt || Weather.Now != lastWeather || Island.Desert != lastDesert)
        {
            mixDirty = false;
            (lastWeather, lastDesert) = (Weather.Now, Island.Desert);
            nextMixAt = now + 0.2;
            RecomputeMix();
        }
        hush = now < thunderUntil ? Maths.MoveTowards(hush, Hushed, seconds) : Maths.MoveTowards(hush, 1, seconds / 4);
        var way = seconds / (now - asked < 1 ? Quick : Fade);
        gone.Clear();
        foreach (var (key, layer) in layers)
        {
            if (layer.src is { } source)
            {
                var wanted = Maths.Clamp01(layer.target * layer.gain);
                layer.highest = MathF.Max(layer.highest, wanted);
                layer.level = Maths.MoveTowards(layer.level, wanted, layer.highest * way);
                source.Volume = layer.rain ? layer.level * hush : layer.level;
            }
            if (layer.target <= 0 && layer.level <= 0.001f) gone.Add(key);
        }
        foreach (var key in gone) Close(key);
        for (var i = oneShots.Count - 1; i >= 0; i--)
        {
            if (oneShots[i] is { IsDestroyed: false, Playing: true }) continue;
            oneShots[i].Destroy();
            oneShots.RemoveAt(i);
        }
    }

    void Open(string key)
    {
        var layer = layers[key] = new Layer { gain = 0, rain = key.StartsWith("weather/rain", StringComparison.Ordinal) };
        if (Res.Load<Clip>("Audio/" + key) is not { } clip) return;
        layer.src = Object.Add<SoundSource>(s => (s.Clip, s.Loop, s.Volume) = (clip, true, 0));
        layer.src.Time = Chance.Range(0, 0.8f * clip.Length);
        layer.src.Play();
        layer.gain = 1;
        for (var i = 0; i < Noises.Count; i++)
            if (key.EndsWith(noiseKeys[i]["noise/".Length..], StringComparison.Ordinal)) layer.gain = 0.7f * MathF.Pow(10, Noises[i].gainDb / 20);
        layer.gain = Maths.Clamp(layer.gain, 0.15f, 1);
    }

    void Close(string key)
    {
        if (layers[key].src is { } source) source.Destroy();
        layers.Remove(key);
    }

    IEnumerator<Wait?> ThunderAfter(float power, float delay)
    {
        yield return Wait.Seconds(delay);
        var n = Chance.Range(1, 4);
        if (Res.Load<Clip>("Audio/weather/thunder-" + n) is not { } clip) yield break;
        var source = Object.Add<SoundSource>(s => (s.Clip, s.Volume) = (clip, Ambience * MathF.Min(power, 1) * 0.6f * Sounds.Lift.GetValueOrDefault("thunder", 1)));
        source.Play();
        oneShots.Add(source);
        thunderUntil = now + 2;
    }

    void Store(string key, float value)
    {
        Preferences.Set(key, value);
        Ask();
    }

    /// <summary>What the player changes is heard at once; the place itself changes slowly.</summary>
    void Ask()
    {
        mixDirty = true;
        asked = now;
    }

    // Asked for every layer five times a second, so the texts are made once.
    static readonly Dictionary<string, string> autoKeys = [];
    static string AutoKey(string kind) => autoKeys.TryGetValue(kind, out var key) ? key : autoKeys[kind] = "rh.auto." + kind;
}
