/*
 * Builds a row of chips that start the small pleasures, and shows, marks and names them by what is
 * going on. Two things say what that is: the brush's tool, for river lanterns and flares, and
 * Pastime's action, for the rest. Begin is the usual way in: it lays the tool down, sets the
 * action and refreshes. Taking up a tool comes back through ToolChanged, which stops the action,
 * and taps on the world arrive in Picked. Deeds that are over at once end in Done instead.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>The way into a walk, and a menu of small pleasures: stones, fish food, lanterns and fireworks.</summary>
public sealed partial class PlayRow : HudPanel
{
    readonly record struct PlayChip(Element Button, Label Label);

    PlayChip interact, walk, skip, feed, tease, boat, firework, river, race, sky;

    /// <summary>One for each of the highland's festivals; none in other worlds.</summary>
    PlayChip[] feasts = [];

    public Element Row { get; private set; } = null!;

    /// <summary>Opens and closes the menu; a folded row of tools takes it in.</summary>
    public Element Interact => interact.Button;
    public Element Walk => walk.Button;

    Pastime Play => Kept<Pastime>();
    LanternGame Lanterns => Kept<LanternGame>();
    Island? Land => Brush?.island;
    /// <summary>
    /// What the camera looks at, around which the toys seek their spot; the origin while there is
    /// no camera.
    /// </summary>
    Vector3 Middle => Kept<Ride>().Camera?.target ?? default;

    /// <summary>What is being played at, by its name.</summary>
    public string? Title => Brush?.tool == Tool.RiverLantern ? "放河灯" : Brush?.tool == Tool.Flare ? "扔信号弹" : Play.Action switch
    {
        PlayAction.SkipStone => "打水漂",
        PlayAction.FeedFish => "喂锦鲤",
        PlayAction.TeasePet => "逗猫鸡",
        PlayAction.Searchlight => "探照灯",
        var action => Feast.Of(action)?.Title,
    };

    /// <summary>Nothing else needs the player's taps or the room.</summary>
    public bool Allowed => !Hud.CardOpen && Brush?.tool != Tool.Custom && !BoatPilot.Active && !WastelandAction.Driving && Kept<Ride>().Camera is not { Walking: true };

    public override void Build()
    {
        (Lanterns.Island, Lanterns.Day) = (Land, Hud.dayNight);
        if (Fireworks.Festival) Fireworks.Ensure();
        Row = Hud.BottomRight.Add(Box(Direction.Row));
        (Row.WrapsChildren, Row.MarginBottom, Row.Justify) = (true, 4, Portrait ? Justify.Start : Justify.End);
        walk = Add("walk-view", "road", 18, "小人视角", StartFreeWalk, strong: true);
        skip = Add("play-skip-stone", "ripple", 18, "打水漂", SkipStone);
        feed = Add("play-feed-fish", "plant", 18, "喂锦鲤", FeedFish);
        tease = Add("play-tease-pet", "leaf", 18, "逗猫鸡", TeasePet);
        boat = Add("pilot-boat", "scene.rain-boat", 20, Island.Snowland ? "划牛皮筏" : "划乌篷船", SteerBoat);
        firework = Add("play-firework", "wish", 18, "放烟花", LaunchFirework);
        river = Add("river-lantern", "river-lantern", 20, "放河灯", ToggleRiverLanterns, longest: "收起河灯");
        race = Add("lantern-race", null, 0, "三灯竞渡", ToggleRace);
        sky = Add("sky-lantern", "sky-lantern", 20, "放孔明灯", LaunchSkyLantern);
        // Made in the order of Feast.All, since Refresh pairs chip and festival by index.
        feasts = Island.Snowland ? Array.ConvertAll(Feast.All, f => Add("festival-" + f.Action, null, 0, f.Title, () => Choose(f))) : [];
        if (Island.Desert) BuildDeeds();
        interact = Add("play-interact", "wish", 18, "互动", ToggleMenu, strong: true);
    }

    /// <param name="longest">What it may say later.</param>
    PlayChip Add(string name, string? icon, float size, string text, Action press, bool strong = false, string longest = "")
    {
        var button = Row.Add(Capsule());
        (button.Name, button.Shrink) = (name, 0);
        button.MarginBottom = 4;
        if (Portrait) button.MarginRight = 6;
        else button.MarginLeft = 6;
        Pad(button, 0, 10);
        if (icon is not null) button.Add(Icon(icon, size, AccentInk));
        var label = button.Add(Text(text, FontS, strong ? AccentInk : Ink, strong));
        Pad(label, 0, 6);
        label.Longest = Loc.T(longest);
        Press(button, press);
        return new PlayChip(button, label);
    }

    public override void Update()
    {
        Lanterns.Tick();
        SkyLanterns.Tick();
        if (Island.Desert) TickDeeds();
    }

    public override void Refresh(Brush b)
    {
        var drifting = b.tool == Tool.RiverLantern;
        // In a compact window anything with a title folds the chips away: while stones are
        // skipped, MenuOpen may hold, yet the menu counts as closed and its chip is left to
        // NameAction.
        var menu = Allowed && (drifting || b.tool == Tool.Flare || Play.MenuOpen) && !(Size.Compact && Title is not null);
        Row.Displayed = walk.Button.Displayed = Allowed;
        interact.Button.Displayed = Allowed;
        interact.Label.Text = Loc.T(menu ? "收起互动" : "互动");
        // An open menu gets half the width so that its chips wrap; upright screens keep the row as
        // it was built.
        if (!Portrait) Row.Width = menu ? W / 2 : float.NaN;
        foreach (var chip in (ReadOnlySpan<PlayChip>)[skip, feed, tease, firework, river, race, sky]) chip.Button.Displayed = menu && Island.Kind.HasTownDays;
        boat.Button.Displayed = menu && !Island.Desert;
        foreach (var chip in deeds) chip.Button.Displayed = menu;
        for (var i = 0; i < feasts.Length; i++)
        {
            feasts[i].Button.Displayed = menu && CanHold(Feast.All[i]);
            Mark(feasts[i], Play.Action == Feast.All[i].Action);
        }
        // Dimmed without the river lantern, as ToggleRace does nothing then.
        race.Label.Opacity = drifting ? 1 : 0.35f;
        river.Label.Text = Loc.T(drifting ? "收起河灯" : "放河灯");

        RefreshDeeds(b.tool);
        Mark(interact, menu);
        Mark(skip, Play.Action == PlayAction.SkipStone);
        Mark(feed, Play.Action == PlayAction.FeedFish);
        Mark(tease, Play.Action == PlayAction.TeasePet);
        Mark(river, drifting);
        Mark(race, Lanterns.Race);
    }

    /// <summary>In a folded row the menu's own chip names what is going on, and ends it.</summary>
    public void NameAction(string title)
    {
        // Has to come after Refresh, which writes this label anew and hides the race chip when the
        // menu is folded. That chip is shown again here because a race is still chosen while
        // lanterns are afloat.
        interact.Label.Text = Loc.T(title) + "  ×";
        Mark(interact, true);
        race.Button.Displayed = Brush?.tool == Tool.RiverLantern;
    }

    static void Mark(PlayChip chip, bool on)
    {
        MarkCapsule(chip.Button, on);
        // Strong chips are bold and keep the accent ink even when unmarked; the others change with
        // the mark.
        chip.Label.TextColor = on || chip.Label.Bold == true ? AccentInk : Ink;
    }

    public override void ToolChanged(Tool tool)
    {
        // A toy and a tool can't both take the taps. River lanterns and flares leave the menu
        // open, as their own chips in it put them away again.
        if (tool != Tool.Look) Play.Stop(closeMenu: tool is not (Tool.RiverLantern or Tool.Flare));
        if (tool != Tool.RiverLantern) Lanterns.End();
    }

    public override void Picked(Vector2 screen)
    {
        if (Brush is { tool: Tool.Flare } thrower && thrower.Pick(screen) is { } ground) Flares.TossFlare(thrower.island, ground);
        // A flare tap ends here too, for only the river lantern goes on; so does a tap that hits
        // no ground.
        if (Brush is not { tool: Tool.RiverLantern } brush || brush.Pick(screen) is not { } point) return;
        Lanterns.Tap(point);
        Hud.Refresh();
    }

    void ToggleMenu()
    {
        if (Brush is null) return;
        // These two tools show the menu even when MenuOpen is false, so closing must ask for them
        // as well and lay them down.
        var drifting = Brush.tool is Tool.RiverLantern or Tool.Flare;
        if (drifting || Play.MenuOpen)
        {
            Play.Stop(closeMenu: true);
            if (drifting) Brush.SetTool(Tool.Look);
        }
        else Begin(PlayAction.None);
        Hud.Refresh();
    }

    /// <summary>Lays the tool down and takes up a toy.</summary>
    void Begin(PlayAction next)
    {
        if (Brush is null) return;
        if (Brush.tool != Tool.Look) Brush.SetTool(Tool.Look);
        // With None no toy is taken up, which is how ToggleMenu opens the bare menu and how a
        // second press ends a toy.
        Play.Begin(next);
        Hud.Refresh();
    }

    void SkipStone()
    {
        Begin(PlayAction.SkipStone);
        // Throws a first stone at once, with a strength between 0.55 and 0.92. Without water near
        // the middle nothing flies, but the action stays chosen.
        if (Land?.World is { } w && PlaySpots.Water(w, Middle, out var p, out var way)) WaterTownPlay.SkipStone(Land, p, way, Chance.Range(0.55f, 0.92f), out _);
    }

    void FeedFish()
    {
        Begin(PlayAction.FeedFish);
        // The first food goes through LookTaps, at the water found near the middle.
        if (Land?.World is { } w && PlaySpots.Water(w, Middle, out var p, out _)) Hud.Panel<LookTaps>().Feed(p);
    }

    void TeasePet()
    {
        Begin(PlayAction.TeasePet);
        // Seeks land instead of water, and needs the terrain for it.
        if (Land?.World is { } w && PlaySpots.Land(w, Land.Terrain, Middle, out var p)) WaterTownPlay.TeaseLand(Land, p);
    }

    /// <summary>Lamps wait for houses.</summary>
    bool CanHold(Feast feast) => feast.Action != PlayAction.ButterLamp || HighlandFestivals.Of(Land)?.HasSeats == true;

    void Choose(Feast feast)
    {
        // A second press on the festival being held puts it down.
        if (Play.Action == feast.Action) Begin(PlayAction.None);
        else Hold(feast);
    }

    /// <summary>Takes up a festival, and says where it can be held.</summary>
    void Hold(Feast feast)
    {
        Begin(feast.Action);
        Hud.ShowToast(Loc.T(feast.Hint));
    }

    /// <summary>Takes up the first festival that can be held.</summary>
    public void HoldAny() => Hold(Array.Find(Feast.All, CanHold)!);

    void SteerBoat()
    {
        if (Brush is null) return;
        // The play ends and the look tool is in hand before the boat starts; the refresh comes
        // last, since Allowed hides the row while a boat is steered.
        Play.Stop(closeMenu: true);
        if (Brush.tool != Tool.Look) Brush.SetTool(Tool.Look);
        BoatPilot.StartAt(Land);
        Hud.Refresh();
    }

    void ToggleRiverLanterns()
    {
        if (Brush is null || Land is not { } land) return;
        if (Brush.tool == Tool.RiverLantern)
        {
            Brush.SetTool(Tool.Look);
            Begin(PlayAction.None);
            return;
        }
        Lanterns.Message = "点水面放一盏灯";
        Brush.SetTool(Tool.RiverLantern);
        // Proposes a first cell near the middle, but only when the island is up to date; otherwise
        // the player's own tap has to choose it.
        if (land.UpToDate && PlaySpots.Water(land.World, Middle, out var p, out _)) Lanterns.Choose(RiverLantern.Cell(p));
        Hud.Refresh();
    }

    void ToggleRace()
    {
        if (Brush?.tool != Tool.RiverLantern) return;
        // Reads Race before it is turned over, so the message fits the state to come: a race under
        // way gives the text for single lamps.
        Lanterns.Message = Lanterns.Race ? "点水面放一盏灯" : "竞渡模式：点上游水面作起点";
        Lanterns.Race = !Lanterns.Race;
        Hud.Refresh();
    }

    void LaunchFirework()
    {
        if (Land is not { } land) return;
        var p = Middle;
        p.X += Chance.Range(-1.8f, 1.8f);
        p.Z += Chance.Range(-1.8f, 1.8f);
        // Ground below zero counts as zero: a bed at -0.4 launches from 0.35, a hill at 1.2 from
        // 1.55.
        p.Y = MathF.Max(land.Terrain.HeightAt(p.X, p.Z), 0) + 0.35f;
        // A refused launch startles no birds and leaves the menu open.
        if (!Fireworks.LaunchBurstAt(p, anyTime: true)) return;
        Birds.Startle(p, 7);
        Done();
    }

    void LaunchSkyLantern()
    {
        if (Land is not { } land) return;
        var p = Middle;
        // Rises from the ground, or from height zero where the ground lies lower.
        p.Y = MathF.Max(land.Terrain.HeightAt(p.X, p.Z), 0);
        if (!SkyLanterns.Launch(land, p)) return;
        Done();
        // Follows Done, which may have closed the menu; the toast adds a fortune to the news.
        Hud.ShowToast(Loc.T("孔明灯升起") + " · " + Loc.T(LanternGame.Fortune));
    }

    /// <summary>What happens at once needs no menu any more where that takes the tools' place.</summary>
    void Done()
    {
        Haptics.Light();
        // Where there is room the menu stays open, so the same deed can be pressed again.
        if (!Size.Compact) return;
        Play.Stop(closeMenu: true);
        Hud.Refresh();
    }

    void StartFreeWalk()
    {
        if (Brush is null || Kept<Ride>().Camera is not { } camera) return;
        Hud.CloseSheets();
        Play.Stop(closeMenu: true);
        // Fails when there is nowhere to walk, and the toast says to draw land first. The refresh
        // below is needed either way, as the menu has just been closed.
        if (camera.EnterFreeWalk(null)) Haptics.Light();
        else Hud.ShowToast(Loc.T("先画一块陆地就能进小人视角漫步啦"));
        Hud.Refresh();
    }
}
