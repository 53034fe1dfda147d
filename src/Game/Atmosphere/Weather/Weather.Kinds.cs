namespace Reedhaven;

// The kinds of weather, what each brings with it, and how often a season has it.
public sealed partial class Weather
{
    /// <summary>Dust and sandstorms blow only in the wasteland.</summary>
    public enum Kind { Clear, Partly, Cloudy, Fog, Drizzle, Rain, Storm, Flurry, Snow, Blizzard, Dust, Sandstorm }

    public enum Season { Spring, Summer, Autumn, Winter }

    /// <summary>The air that a kind of weather settles into, each value from 0 to 1 but the wind.</summary>
    public readonly record struct Preset(float cloud, float fog, float rain, float snow, float wind, bool storm = false);

    static readonly Preset[] presets =
    [
        //   cloud  fog    rain  snow  wind
        new(0,      0,     0,    0,    1),
        new(0.35f,  0,     0,    0,    1.2f),
        new(0.8f,   0.1f,  0,    0,    1.4f),
        new(0.55f,  1,     0,    0,    0.4f),
        new(0.75f,  0.22f, 0.3f, 0,    1.1f),
        new(0.9f,   0.12f, 0.7f, 0,    1.6f),
        new(1,      0.03f, 1,    0,    2.6f, storm: true),
        new(0.6f,   0.18f, 0,    0.3f, 0.9f),
        new(0.85f,  0.22f, 0,    0.7f, 1.1f),
        new(1,      0.5f,  0,    1,    2.8f),
        new(0.3f,   0.4f,  0,    0,    2.2f),
        new(0.5f,   0.6f,  0,    0,    3.4f),
    ];

    static readonly float[][] autoWeights =
    [
        // clear  partly cloudy fog   drizzle rain  storm flurry snow  blizzard
        [4,       4,     2,     1.5f, 2.5f,   1.5f, 0.3f, 0,     0,    0],
        [5,       3,     1.5f,  0.3f, 1.5f,   2,    1.5f, 0,     0,    0],
        [6,       4,     2,     1.5f, 1,      0.8f, 0.1f, 0,     0,    0],
        [2.5f,    2,     3,     1.5f, 0.8f,   0.3f, 0,    1.5f,  1.5f, 0.4f],
    ];

    static readonly Kind[] kinds = [.. Enumerable.Range(0, (int)Kind.Dust).Select(k => (Kind)k)];

    /// <summary>What the player can choose from in the open world.</summary>
    public static IReadOnlyList<Kind> KindsNow => Island.Desert ? WastelandWeather.Kinds : kinds;

    public static Preset P(Kind kind) => presets[kind is > Kind.Clear and <= Kind.Sandstorm ? (int)kind : 0];

    public static Season SeasonOf(DateTime date) => date.Month switch
    {
        >= 3 and <= 5 => Season.Spring,
        >= 6 and <= 8 => Season.Summer,
        >= 9 and <= 11 => Season.Autumn,
        _ => Season.Winter,
    };

    public static new string Name(Kind kind) => kind switch
    {
        Kind.Clear => "晴",
        Kind.Partly => "多云",
        Kind.Cloudy => "阴",
        Kind.Fog => Island.Desert ? "霾" : "雾",
        Kind.Drizzle => "小雨",
        Kind.Rain => "中雨",
        Kind.Storm => "雷雨",
        Kind.Flurry => "小雪",
        Kind.Snow => "中雪",
        Kind.Dust => "浮尘",
        Kind.Sandstorm => "沙尘暴",
        _ => "大雪",
    };

    public static new string Name(Season season) => season switch
    {
        Season.Spring => "春",
        Season.Summer => "夏",
        Season.Autumn => "秋",
        _ => "冬",
    };
}
