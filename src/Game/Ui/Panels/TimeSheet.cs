/*
 * Builds a slider for the hour, a switch for the running clock and, while it runs, a choice of
 * speeds. Update writes the clock back into the title and slider, using minute to skip repeats.
 */
namespace Reedhaven;

/// <summary>Sets the time of day and how it runs.</summary>
public sealed class TimeSheet : SheetPanel
{
    Slider? hour;
    int minute;

    protected override void Fill()
    {
        if (Hud.dayNight is not { } clock) return;
        // No hour yields -1, so the next Update writes the title anew.
        minute = -1;
        hour = Level(Content, "时间", clock.hour / 24, v =>
        {
            // The right end gives 23.99, which stays below 24 and reads as minute 1439.
            clock.hour = 23.99f * v;
            clock.Apply();
        });
        hour.Name = "hour";

        Line(Content, "时间自己走", Switch(clock.rate > 0, () =>
        {
            clock.rate = clock.rate > 0 ? 0 : DayNight.SpeedRate;
            Render();
        })).Name = "time-flows";
        if (clock.rate <= 0) return;

        Choice(Content, 40, ["慢", "中", "快"], DayNight.Speed, speed =>
        {
            DayNight.Speed = speed;
            clock.rate = DayNight.SpeedRate;
            Render();
        }, "day-speed-").MarginBottom = 8;
    }

    public override void Update()
    {
        // At hour 13.5 the minute is 810; nothing is rewritten until it becomes 811.
        if (!Open || Hud.dayNight is not { } clock || (int)(clock.hour * 60) == minute) return;
        minute = (int)(clock.hour * 60);
        Title.Text = ClockPill.Time(clock.hour);
        Sub.Text = Loc.T(ClockPill.Period(clock.hour));
        if (clock.rate > 0 && hour is not null) SetLevel(hour, clock.hour / 24);
    }
}
