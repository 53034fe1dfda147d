namespace Reedhaven;

/// <summary>
/// The weather and the season of the open world: chosen by hand or by themselves, and easing into one another. Everybody reads
/// them from the statics, which hold for the whole frame.
/// </summary>
public sealed partial class Weather : Component
{
    /// <summary>The shaders' name for the highland's snow on roofs and on roads.</summary>
    public const string SnowpackId = "_HighlandSnowpack";

    const string PetalsKey = "fx.petals", LeavesKey = "fx.autumnLeaves";

    /// <summary>Seconds in which the sky follows the player's hand instead of taking its time.</summary>
    const float QuickFor = 8;

    /// <summary>The weather changes by itself.</summary>
    public bool auto = true;

    /// <summary>What was chosen; <see cref="Effective"/> is what falls.</summary>
    public Kind kind;

    /// <summary>The season follows the calendar.</summary>
    public bool autoSeason = true;
    public Season season;

    /// <summary>Shortest and longest time between two changes, in seconds.</summary>
    public Vector2 autoInterval = new(150, 360);

    float cloud, fog, rain, snow, wind = 1;
    float wet, cover, roofPack, roadPack;
    float flash;
    double nextChange, nextFlash, quick, passingUntil = -1;
    Vector4 seasonW = Vector4.UnitX;
    Kind passing;

    /// <summary>Tests and pictures seed the shared dice, and through them the weather.</summary>
    readonly Random rng = new(Chance.Dice.Next());

    public static Weather? Instance { get; private set; }

    /// <summary>The chosen kind; clear where there is no weather.</summary>
    public static Kind Current => Instance?.kind ?? Kind.Clear;

    /// <summary>The kind in force, by which people, animals and sounds go: a shower that passes counts.</summary>
    public static Kind Now => Instance?.Effective ?? Kind.Clear;

    public static float Cloud { get; private set; }
    public static float FogAmount { get; private set; }
    public static float Rain { get; private set; }
    public static float Snowfall { get; private set; }
    public static float WindStrength { get; private set; } = 1;

    /// <summary>How bright the lightning flickers right now.</summary>
    public static float Lightning { get; private set; }

    /// <summary>Petals drift by in spring.</summary>
    public static bool Petals
    {
        get => Preferences.Int(PetalsKey, 1) == 1;
        set => Store(PetalsKey, value);
    }

    /// <summary>Leaves drift by in autumn.</summary>
    public static bool AutumnLeaves
    {
        get => Preferences.Int(LeavesKey, 1) == 1;
        set => Store(LeavesKey, value);
    }

    static Season SeasonNow => SeasonOf(Clock.Calendar.GetLocalNow().DateTime);

    public void Set(Kind kind)
    {
        auto = false;
        this.kind = kind;
        Quick();
    }

    public void SetAuto()
    {
        auto = true;
        kind = PickAuto();
        nextChange = Clock.Time + Interval();
        Quick();
    }

    public void SetSeason(Season season)
    {
        autoSeason = false;
        TurnTo(season);
    }

    public void SetAutoSeason()
    {
        autoSeason = true;
        TurnTo(SeasonNow);
    }

    void TurnTo(Season next)
    {
        season = next;
        if (!Allowed(kind)) kind = PickAuto();
        Quick();
    }

    /// <summary>It snows only in winter, but in the highland at any time.</summary>
    public bool Allowed(Kind kind) => season == Season.Winter || kind is not (Kind.Flurry or Kind.Snow or Kind.Blizzard) || Island.Snowland;

    /// <summary>What is in force: a passing weather, else the chosen one, which in a warm season falls as rain.</summary>
    public Kind Effective => Passing ? passing : Allowed(kind) ? kind : kind switch
    {
        Kind.Flurry => Kind.Drizzle,
        Kind.Snow => Kind.Rain,
        _ => Kind.Storm,
    };

    public bool Passing => App.IsPlaying && Clock.Time < passingUntil;

    /// <summary>Lays another weather over the chosen one for a while.</summary>
    public void Pass(Kind kind, float seconds)
    {
        passing = kind;
        passingUntil = Clock.Time + seconds;
        Quick();
    }

    public void Quick() => quick = Clock.Time + QuickFor;

    public override void OnEnable()
    {
        Instance = this;
        if (autoSeason) season = SeasonNow;
        seasonW = Weights(season);
        Take(P(kind));
        nextChange = Clock.Time + Interval();
        NoiseTexture.Bind();
        Push();
    }

    public override void OnDisable()
    {
        if (Instance != this) return;
        Instance = null;
        // The next scene may have no weather.
        foreach (var name in (ReadOnlySpan<string>)[SnowpackId, "_IslandWeather", "_Mist"]) ShaderGlobals.Set(name, Vector4.Zero);
        (Cloud, FogAmount, Rain, Snowfall, WindStrength, Lightning) = (0, 0, 0, 0, 1, 0);
    }

    public override void OnFrame()
    {
        var playing = App.IsPlaying;
        var step = playing ? Clock.Step : 1;
        if (playing && auto && Clock.Time > nextChange) Change();
        if (autoSeason) season = SeasonNow;

        var target = P(Effective);
        Ease(target, step, playing && Clock.Time < quick);
        if (playing && Island.Snowland) AdvanceSnowpack(snow, rain, step);

        if (playing && target.storm && rain > 0.6f && Clock.Time > nextFlash) Strike();
        flash = MathF.Max(flash - 3.5f * step, 0);
        var strobe = flash > 0 ? flash * (0.6f + 0.4f * MathF.Sin((float)(47 * Clock.Time % Math.Tau))) : 0;
        ShowBolt(strobe);

        Publish();
        Lightning = strobe;
        Push();
        Shelter();
        Precipitation();
    }

    /// <summary>The next weather by itself. Most great changes take a step in between.</summary>
    void Change()
    {
        var next = PickAuto();
        if (!Island.Desert && Math.Abs(next - kind) > 3 && rng.NextSingle() < 0.6f)
        {
            var way = next > kind ? 1 : -1;
            var between = (Kind)Math.Clamp((int)kind + 2 * way, 0, (int)Kind.Blizzard);
            // The season may not know what lies in between: snow does not clear up through a thunderstorm.
            while (between != next && autoWeights[(int)season][(int)between] <= 0) between += way;
            next = between;
        }
        kind = next;
        nextChange = Clock.Time + Interval();
    }

    /// <summary>A kind as often as the season has it.</summary>
    public Kind PickAuto()
    {
        var weights = Island.Desert ? WastelandWeather.AutoWeights : autoWeights[(int)season];
        var x = 0f;
        foreach (var w in weights) x += w;
        x *= rng.NextSingle();
        for (var i = 0; i < weights.Length; i++)
        {
            x -= weights[i];
            if (x <= 0) return (Kind)i;
        }
        return Kind.Clear;
    }

    void Ease(in Preset target, float step, bool quickly)
    {
        var k = Maths.Clamp01(1 - MathF.Exp(-step / (quickly ? 1 : 8)));
        cloud += k * (target.cloud - cloud);
        fog += k * (target.fog - fog);
        rain += k * (target.rain - rain);
        snow += k * (target.snow - snow);
        wind += k * (target.wind - wind);

        // Ground soaks faster than it dries, and snow takes its time.
        var most = step * (quickly ? 12 : 1);
        wet = rain > 0.05f ? Maths.MoveTowards(wet, 1, most * 0.05f) : Maths.MoveTowards(wet, 0, most * 0.01f);
        cover = snow > 0.05f ? Maths.MoveTowards(cover, Lying, most * (snow + 0.4f) * 0.012f) : Maths.MoveTowards(cover, 0, most * 0.006f);
        seasonW = Vector4.Lerp(seasonW, Weights(season), Maths.Clamp01(1 - MathF.Exp(-step / (quickly ? 0.8f : 6))));
    }

    /// <summary>How much snow comes to lie while it falls as now.</summary>
    float Lying => snow > 0.05f ? 0.55f + 0.45f * Maths.Clamp01(snow) : 0;

    /// <summary>The highland's snow on roofs and roads grows in heavy snow and melts faster in the rain.</summary>
    public void AdvanceSnowpack(float falling, float rainRate, float dt)
    {
        if (!Island.Snowland)
        {
            roofPack = roadPack = 0;
            return;
        }
        var growing = MathF.Min((falling - 0.08f) / 0.92f, 1) * dt;
        if (falling > 0.08f)
        {
            roofPack = MathF.Min(roofPack + growing / 58, 1);
            roadPack = MathF.Min(roadPack + growing / 77, 1);
            return;
        }
        var melting = (1 + 2.4f * rainRate) * dt;
        roofPack = MathF.Max(roofPack - melting / 280, 0);
        roadPack = MathF.Max(roadPack - melting / 156, 0);
    }

    /// <summary>Jumps to the weather in force, as if it had lasted for long.</summary>
    public void Snap()
    {
        Take(P(Effective));
        wet = rain > 0.05f ? 1 : 0;
        cover = Lying;
        seasonW = Weights(season);
        (flash, Lightning, nextFlash) = (0, 0, Clock.Time + 6);
        Publish();
        Push();
    }

    void Take(in Preset p) => (cloud, fog, rain, snow, wind) = (p.cloud, p.fog, p.rain, p.snow, p.wind);

    void Publish() => (Cloud, FogAmount, Rain, Snowfall, WindStrength) = (cloud, fog, rain, snow, wind);

    /// <summary>Hands the weather to all shaders.</summary>
    public void Push()
    {
        if (Island.Snowland) ShaderGlobals.Set(SnowpackId, new Vector4(roofPack, roadPack, 0, 0));
        ShaderGlobals.Set("_IslandWeather", new Vector4(wet, cover, rain, cloud));
        ShaderGlobals.Set("_Season", seasonW);
        ShaderGlobals.Set("_Mist", new Vector4(fog, 0, 0, 0));
        var (sin, cos) = MathF.SinCos(WindAngle + 0.25f * (float)Math.Sin(0.013 * Clock.Time));
        ShaderGlobals.Set("_Wind", new Vector4(cos, sin, wind, 1));
    }

    float Interval() => Maths.Lerp(autoInterval.X, autoInterval.Y, rng.NextSingle());

    static Vector4 Weights(Season season) => season switch
    {
        Season.Spring => Vector4.UnitX,
        Season.Summer => Vector4.UnitY,
        Season.Autumn => Vector4.UnitZ,
        _ => Vector4.UnitW,
    };

    static void Store(string key, bool on)
    {
        Preferences.Set(key, on ? 1 : 0);
        Preferences.Save();
    }
}
