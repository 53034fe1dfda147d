/*
 * Puts the controls for time, weather, season and festivities on one sheet, choosing them by the
 * kind of island. Most clicks go through Choose, which makes the change and builds the sheet
 * again. Moving the hour goes through SetHour instead, without a rebuild. Update carries the
 * running clock back into the title and whichever hour control was built. Fill resets arc, hour
 * and minute first, because Update relies on them.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Sets the time of day and how it runs, the weather, the season, and what the town celebrates.</summary>
public sealed class WeatherSheet : SheetPanel
{
    SunArc? arc;
    Slider? hour;
    int minute;

    protected override void Fill()
    {
        // Just one of the two is made, and neither without a clock, so a control from an earlier
        // build must not linger for Update to write to.
        minute = -1;
        (arc, hour) = (null, null);
        if (Hud.dayNight is { } clock) Time(clock);
        if (Island.Snowland)
        {
            GoldenWatch();
            Feasts();
        }
        else if (Island.Kind.HasTownDays) Festival();
        // Without weather the sheet ends here, with the time and festivity parts already in place.
        if (Weather.Instance is not { } weather) return;
        Kinds(weather);
        if (!Island.Desert) Seasons(weather);
        var drifting = LabelRow(Content, "飘落");
        // The desert offers ash alone and returns before the petals and leaves.
        if (Island.Desert)
        {
            TextChip(drifting, "废墟飘灰", WastelandWeather.Ash, () => Choose(() => WastelandWeather.Ash = !WastelandWeather.Ash)).Name = "ash";
            return;
        }
        TextChip(drifting, "春天花瓣", Weather.Petals, () => Choose(() => Weather.Petals = !Weather.Petals));
        TextChip(drifting, "秋天落叶", Weather.AutumnLeaves, () => Choose(() => Weather.AutumnLeaves = !Weather.AutumnLeaves));
    }

    /// <summary>
    /// The change has to come first: Render reads the new state to set marks and switches, and the
    /// rest of the interface is refreshed after that.
    /// </summary>
    void Choose(Action change)
    {
        change();
        Render();
        Hud.Refresh();
    }

    void Time(DayNight clock)
    {
        // Portrait gets the arc, other layouts the slider. Both hand a share from 0 to 1 to
        // SetHour.
        if (Portrait) arc = new SunArc(Content, ContentW, FontS, clock.hour, v => SetHour(clock, v));
        else
        {
            hour = Level(Content, "时间", clock.hour / 24, v => SetHour(clock, v));
            hour.Name = "hour";
        }
        Line(Content, "时间自己走", Switch(clock.rate > 0, () => Choose(() =>
        {
            clock.CancelGoldenWatch();
            clock.rate = clock.rate > 0 ? 0 : DayNight.SpeedRate;
        }))).Name = "time-flows";
        // Speeds are offered just while time runs, since picking one sets the rate and would start
        // a stopped clock.
        if (clock.rate <= 0) return;
        Choice(Content, 40, ["慢", "中", "快"], DayNight.Speed, speed => Choose(() =>
        {
            DayNight.Speed = speed;
            clock.rate = DayNight.SpeedRate;
        }), "day-speed-").MarginBottom = 8;
    }

    /// <summary>
    /// Moving the hour by hand ends a golden watch first. Half way gives 23.99 * 0.5, just under
    /// noon, and the far end stays below 24.
    /// </summary>
    static void SetHour(DayNight clock, float share)
    {
        clock.CancelGoldenWatch();
        clock.hour = 23.99f * share;
        clock.Apply();
    }

    void GoldenWatch()
    {
        if (Hud.dayNight is not { } clock) return;
        Offer("golden-watch", clock.Watching ? "停止等候" : "等候日照金山", () =>
        {
            // The same button stops a watch that is under way. The sheet then stays open and is
            // built again for the new caption.
            if (clock.Watching)
            {
                clock.CancelGoldenWatch();
                Render();
                return;
            }
            // Read before the watch begins, to choose between the notice for dawn and the one for
            // dusk.
            var dawn = clock.DawnNext;
            clock.BeginGoldenWatch();
            Hud.CloseSheets();
            Toolbar.Notice(Loc.T(dawn ? "等候晨光，到时会停下" : "等候夕照，到时会停下"));
        });
        Content.Add(Para("清晨或黄昏看向雪峰；云厚时，金光可能不会出现。", FontS, InkSoft)).MarginTop = 6;
    }

    void Feasts() => Offer("snow-festivals", "雪域节庆：燃灯、风马、展佛与新年", () =>
    {
        Hud.CloseSheets();
        Hud.Panel<PlayRow>().HoldAny();
    });

    /// <summary>A button as wide as its words.</summary>
    void Offer(string name, string text, Action click)
    {
        var pill = Content.Add(Capsule());
        (pill.Name, pill.AlignSelf, pill.MarginTop, pill.BackgroundColor) = (name, Align.Start, 8, Well);
        Pad(pill.Add(Text(text, FontS, AccentInk)), 5, 12);
        Press(pill, click);
    }

    void Festival() => Line(Content, "节庆：夜里放烟花，满街花灯", Switch(Fireworks.Festival, () => Choose(() =>
    {
        Fireworks.Wanted = !Fireworks.Wanted;
        if (Fireworks.Wanted) Fireworks.Ensure();
        // The lanterns over the streets belong to the town.
        Brush?.island.RebuildAllStaged();
    }))).Name = "festival";

    void Kinds(Weather weather)
    {
        var grid = Grid(Content);
        grid.MarginTop = 6;
        Tile(grid, ContentW, 4, "weather.auto", "自动", weather.auto, () => Choose(weather.SetAuto)).Name = "weather-auto";
        // A kind is lit only with the automatic choice off, even if the weather happens to be of
        // that kind now.
        foreach (var kind in Weather.KindsNow)
            Tile(grid, ContentW, 4, "weather." + kind, Weather.Name(kind), !weather.auto && weather.kind == kind, () => Choose(() => weather.Set(kind))).Name = "weather-" + kind;
    }

    void Seasons(Weather weather)
    {
        var grid = Grid(Content);
        grid.MarginTop = 4;
        // As with the kinds, following the date leaves the single seasons unlit.
        TextChip(grid, "跟随日期", weather.autoSeason, () => Choose(weather.SetAutoSeason));
        foreach (var season in Enum.GetValues<Weather.Season>())
            TextChip(grid, Weather.Name(season), !weather.autoSeason && weather.season == season, () => Choose(() => weather.SetSeason(season))).Name = "season-" + season;
    }

    public override void Update()
    {
        if (!Open || Hud.dayNight is not { } clock) return;
        // Comes before the minute test, so the arc follows each Update, while title and slider
        // change once a minute.
        arc?.Show(clock.hour);
        if ((int)(clock.hour * 60) == minute) return;
        minute = (int)(clock.hour * 60);
        Title.Text = ClockPill.Time(clock.hour);
        Sub.Text = Loc.T(ClockPill.Period(clock.hour));
        // A slider in the player's hand is left alone, or the clock would pull against the drag.
        // In portrait hour is null and the pattern fails.
        if (hour is { IsHeld: false }) SetLevel(hour, clock.hour / 24);
    }
}
