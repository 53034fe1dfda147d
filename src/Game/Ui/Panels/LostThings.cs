/*
 * Names one missing thing a day and rewards the tap that finds it. Update waits until nothing else
 * speaks and no tool of the player's own is in hand, then notes the day in Told before it speaks,
 * so later frames stay silent. Tap and Hint are called from outside; both read Finds, which holds
 * the things, their places and the count.
 */
namespace Reedhaven;

/// <summary>Says once a day what somebody misses, leads to where it may lie, and takes the taps that find it.</summary>
public sealed class LostThings : HudPanel
{
    sealed class Told
    {
        public string Day = "";
    }

    EventPill Voice => Hud.Panel<EventPill>();

    public override void Update()
    {
        if (Brush is null || !Island.Kind.HasTownDays) return;
        var (finds, told) = (Finds.Ensure(), Kept<Told>());
        if (!finds.Ready || told.Day == finds.Today || finds.FoundToday == Finds.Daily || !Voice.Silent || !Hud.PillsSeen || Brush.tool == Tool.Custom) return;
        told.Day = finds.Today;
        // Picks the first thing still missing. The loop ends because a day with everything found
        // has already returned above.
        var k = 0;
        while (finds.Found(k)) k++;
        Voice.Say(finds.ThingOf(k).owner + "不见了，帮忙找找", 7);
    }

    public bool Tap(Vector2 screen, Camera camera)
    {
        if (!Island.Kind.HasTownDays || Finds.Ensure() is not { Ready: true } finds) return false;
        // The reach grows with the screen but is at least 30: a height of 1000 gives 26 and so 30,
        // a height of 2000 gives 52.
        if (finds.TapAt(screen, camera, MathF.Max(30, 0.026f * App.ScreenHeight)) is not { } k) return false;
        var all = finds.FoundToday == Finds.Daily;
        Voice.Say(all ? "三样都找到了，大家都谢谢你" : Loc.F("找到了{0}（{1}/{2}）", finds.ThingOf(k).owner, finds.FoundToday, Finds.Daily));
        BuildSfx.Play("lantern", 1, 0.8f, 0.5f);
        Haptics.Medium();
        if (all && Hud.dayNight is { } day && Fireworks.Night(day.hour)) Fireworks.LaunchNow(3);
        Hud.Panel<ResidentCard>().Close();
        Hud.Panel<WishSheet>().Render();
        return true;
    }

    /// <summary>Turns the view to somewhere near a thing, not to the thing itself.</summary>
    public void Hint(int k)
    {
        // An angle fixed for each thing and day, so asking again shows the same view: k = 1 on day
        // 10 gives 667, and 307 degrees after the remainder.
        var turn = (137 * k + 53 * Clock.Calendar.GetLocalNow().DayOfYear) % 360 * Maths.Radians;
        Voice.LayDownTool();
        Voice.Look(Finds.Ensure().Where(k) + 2.2f * new Vector3(MathF.Sin(turn), 0, MathF.Cos(turn)), 17);
        Voice.Say("就在这一带，仔细找找");
    }
}
