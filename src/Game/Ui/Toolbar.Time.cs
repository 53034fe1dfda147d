/*
 * Shows the hour in a capsule in the corner and fills the sheet that changes it. A press on the
 * capsule runs RenderTime, which builds the sheet's content from dayNight, and then shows the
 * sheet. The slider writes the hour straight into dayNight, while the switch and the speed chips
 * change its rate and call RenderTime again to redraw themselves. RefreshClock carries the hour
 * back into labels, icon and slider, and lastClockMin keeps it from repeating that within one
 * minute.
 */
namespace Reedhaven;

// The time of day: a clock in the corner, and the sheet that sets it.
public sealed partial class Toolbar
{
    /// <summary>Set by the scene.</summary>
    public DayNight? dayNight;

    Element weatherIcon = null!, weatherSheet = null!, weatherContent = null!;
    Label weatherLabel = null!, weatherTitle = null!, weatherSub = null!;
    Slider? hourSlider;
    int lastClockMin = -1;

    void BuildTime(Element parent, Element sheets)
    {
        // No minute of the day is -1, so the next RefreshClock fills the new, still empty labels.
        lastClockMin = -1;
        var pill = parent.Add(Capsule());
        (pill.Name, pill.Absolute, pill.Left, pill.Top) = ("clock", true, Margin + (portrait ? 4 : 0), Margin);
        pill.Padding = new Sides(12, 0, 16, 0);
        weatherIcon = pill.Add(Icon("sun", 22, Ink));
        weatherLabel = pill.Add(Text("", FontM, Ink));
        weatherLabel.MarginLeft = 8;
        (weatherSheet, weatherContent, weatherTitle, weatherSub) = MakeSheet(sheets);
        Press(pill, ShowTime);
    }

    void ShowTime()
    {
        RenderTime();
        Show(weatherSheet);
    }

    /// <summary>Builds the sheet's content for the clock as it is now.</summary>
    void RenderTime()
    {
        weatherContent.Clear();
        if (dayNight is not { } clock) return;
        hourSlider = Level(weatherContent, "时间", clock.hour / 24, v =>
        {
            // The right end gives 23.99, shown as 23:59; a full 24 would read 00:00.
            clock.hour = 23.99f * v;
            clock.Apply();
            RefreshClock();
        });
        hourSlider.Name = "hour";

        Line(weatherContent, "时间自己走", FontS).Add(Switch(clock.rate > 0, () =>
        {
            clock.rate = clock.rate > 0 ? 0 : DayNight.SpeedRate;
            RenderTime();
        })).Name = "time-flows";
        if (clock.rate <= 0) return;

        var speeds = weatherContent.Add(Box(Direction.Row));
        speeds.MarginBottom = 8;
        string[] names = ["慢", "中", "快"];
        for (var i = 0; i < names.Length; i++)
        {
            // Each chip needs its own copy: the loop has a single i, which is 3 by the time a chip
            // is pressed.
            var speed = i;
            var (chip, label) = Chip(speeds, names[i], 40, 12, 10, () =>
            {
                DayNight.Speed = speed;
                clock.rate = DayNight.SpeedRate;
                RenderTime();
            });
            (chip.Grow, chip.Basis, chip.MarginRight) = (1, 0, i < 2 ? 6 : 0);
            MarkChip(chip, label, i == DayNight.Speed);
        }
    }

    /// <summary>
    /// Minutes are cut, not rounded, so 7.999 gives 07:59 and not 07:60.
    /// </summary>
    static string ClockText(float h) => $"{(int)h % 24:00}:{(int)((h - MathF.Floor(h)) * 60):00}";

    static string Period(float h) => h switch
    {
        < 5 => "深夜",
        < 7 => "清晨",
        < 11 => "上午",
        < 13 => "中午",
        < 17 => "下午",
        < 19 => "傍晚",
        _ => "夜晚",
    };

    void RefreshClock()
    {
        if (dayNight is not { } clock) return;
        var minute = (int)(clock.hour * 60);
        if (minute == lastClockMin) return;
        lastClockMin = minute;
        weatherLabel.Text = weatherTitle.Text = ClockText(clock.hour);
        weatherSub.Text = Loc.T(Period(clock.hour));
        if (clock.rate > 0 && hourSlider is not null) SetLevel(hourSlider, clock.hour / 24);
        // The moon stands before 6 and after 19, so at 5:30 it goes with 清晨.
        weatherIcon.BackgroundImage = IconAsset(clock.hour is > 19 or < 6 ? "moon" : "sun");
    }
}
