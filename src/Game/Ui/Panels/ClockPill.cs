/*
 * Shows weather, time and season in a capsule that opens the weather sheet. Build ends with a call
 * of Update for the first filling. After that Update compares the present values with those last
 * shown and touches a text or icon only when they differ.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Weather, time of day and season in the corner; pressed, it opens the sheet that sets them.</summary>
public sealed class ClockPill : HudPanel
{
    Element icon = null!;
    Label time = null!, season = null!;
    /// <summary>
    /// No hour from 0 up gives -1, so the first Update writes the time.
    /// </summary>
    int minute = -1;
    (Weather.Kind, bool Moon)? sky;
    (Weather.Kind, Weather.Season)? shown;

    public override void Build()
    {
        var pill = Hud.MainLayer.Add(Capsule());
        (pill.Name, pill.Tooltip, pill.Absolute, pill.Left, pill.Top) = ("clock", Loc.T("时间和天气"), true, Margin + (Portrait ? 4 : 0), Margin);
        pill.Padding = new Sides(12, 0, 16, 0);
        icon = pill.Add(Icon("weather.Clear", 22, Ink));
        time = pill.Add(Text("", FontM, Ink));
        season = pill.Add(Text("", FontS, InkSoft));
        time.MarginLeft = season.MarginLeft = 8;
        Press(pill, Hud.Show<WeatherSheet>);
        Update();
    }

    /// <summary>
    /// Minutes are cut off, not rounded, and the hour wraps: 13.5 gives 13:30 and 24.25 gives
    /// 00:15.
    /// </summary>
    public static string Time(float h) => $"{(int)h % 24:00}:{(int)((h - MathF.Floor(h)) * 60):00}";

    /// <summary>
    /// The arms are tried from the top, so each bound belongs to the next period: 5 is already 清晨.
    /// </summary>
    public static string Period(float h) => h switch
    {
        < 5 => "深夜",
        < 7 => "清晨",
        < 11 => "上午",
        < 13 => "中午",
        < 17 => "下午",
        < 19 => "傍晚",
        _ => "夜晚",
    };

    public override void Update()
    {
        if (Hud.dayNight is { } clock && (int)(clock.hour * 60) != minute)
        {
            minute = (int)(clock.hour * 60);
            time.Text = Time(clock.hour);
        }
        if (Weather.Instance is not { } weather) return;
        // Exactly 19 and exactly 6 still count as day.
        var moon = weather.kind == Weather.Kind.Clear && Hud.dayNight is { hour: > 19 or < 6 };
        if (sky != (weather.kind, moon))
        {
            sky = (weather.kind, moon);
            SetIcon(icon, moon ? "moon" : "weather." + weather.kind);
        }
        if (shown == (weather.kind, weather.season)) return;
        shown = (weather.kind, weather.season);
        // A desert island names its weather here instead of the season, which is why the check
        // above covers both.
        season.Text = Loc.T(Island.Desert ? Weather.Name(weather.kind) : Weather.Name(weather.season));
    }
}
