using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The time of day in the corner; pressed, it opens the sheet that sets it.</summary>
public sealed class ClockPill : HudPanel
{
    Element icon = null!;
    Label time = null!;
    int minute = -1;

    public override void Build()
    {
        var pill = Hud.MainLayer.Add(Capsule());
        (pill.Name, pill.Absolute, pill.Left, pill.Top) = ("clock", true, Margin + (Portrait ? 4 : 0), Margin);
        pill.Padding = new Sides(12, 0, 16, 0);
        icon = pill.Add(Icon("sun", 22, Ink));
        time = pill.Add(Text("", FontM, Ink));
        time.MarginLeft = 8;
        Press(pill, Hud.Show<TimeSheet>);
    }

    public static string Time(float h) => $"{(int)h % 24:00}:{(int)((h - MathF.Floor(h)) * 60):00}";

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
        if (Hud.dayNight is not { } clock || (int)(clock.hour * 60) == minute) return;
        minute = (int)(clock.hour * 60);
        time.Text = Time(clock.hour);
        icon.BackgroundImage = IconAsset(clock.hour is > 19 or < 6 ? "moon" : "sun");
    }
}
