using static Reedhaven.Controls;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Sets the time of day and how it runs.</summary>
public sealed class TimeSheet : SheetPanel
{
    Slider? hour;
    int minute;

    protected override void Fill()
    {
        if (Hud.dayNight is not { } clock) return;
        minute = -1;
        hour = Level(Content, "时间", FontS, clock.hour / 24, v =>
        {
            clock.hour = 23.99f * v;
            clock.Apply();
        });
        hour.Name = "hour";

        Line(Content, "时间自己走", FontS).Add(Switch(clock.rate > 0, () =>
        {
            clock.rate = clock.rate > 0 ? 0 : DayNight.SpeedRate;
            Render();
        })).Name = "time-flows";
        if (clock.rate <= 0) return;

        var speeds = Content.Add(Box(Direction.Row));
        speeds.MarginBottom = 8;
        string[] names = ["慢", "中", "快"];
        for (var i = 0; i < names.Length; i++)
        {
            var speed = i;
            var (chip, label) = Chip(speeds, names[i], FontS, 40, 12, 10, () =>
            {
                DayNight.Speed = speed;
                clock.rate = DayNight.SpeedRate;
                Render();
            });
            (chip.Grow, chip.Basis, chip.MarginRight) = (1, 0, i < 2 ? 6 : 0);
            MarkChip(chip, label, i == DayNight.Speed);
        }
    }

    public override void Update()
    {
        if (!Open || Hud.dayNight is not { } clock || (int)(clock.hour * 60) == minute) return;
        minute = (int)(clock.hour * 60);
        Title.Text = ClockPill.Time(clock.hour);
        Sub.Text = Loc.T(ClockPill.Period(clock.hour));
        if (clock.rate > 0 && hour is not null) SetLevel(hour, clock.hour / 24);
    }
}
