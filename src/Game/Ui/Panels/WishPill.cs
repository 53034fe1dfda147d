using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>Below the clock: the next wish with its progress, and for a moment whatever has come true. It opens the sheet of wishes.</summary>
public sealed class WishPill : HudPanel
{
    /// <summary>Seconds for which a piece of news stands.</summary>
    const double NewsTime = 3;

    /// <summary>What is being told, whatever happens to the window.</summary>
    sealed class Told
    {
        public string Text = "";
        public double Until;
    }

    /// <summary>Something is being told or about to be.</summary>
    public bool HasNews => Watch.News.Count > 0 || Toolbar.SeenTime < Kept<Told>().Until;

    public bool Shown => pill.Displayed;

    Element pill = null!, icon = null!;
    Label words = null!;
    string line = "";
    bool fresh = true;
    (string Text, bool Lit, string Icon) shown;

    WishWatch Watch => Kept<WishWatch>();

    public override void Build()
    {
        pill = Hud.MainLayer.Add(Box(Direction.Row));
        (pill.Name, pill.Pickable, pill.Absolute, pill.Displayed) = ("wishes", true, true, false);
        (pill.Left, pill.Top, pill.Height, pill.Radius) = (Margin + (Portrait ? 4 : 0), Margin + CapH + 8, 36, 18);
        (pill.Padding, pill.MaxWidth) = (new Sides(12, 0, 14, 0), MathF.Min(Phone ? 300 : 420, SafeW - 2 * Margin - 2 * SideD - 20));
        Ease(pill, 0.25f, Eased.BackgroundColor);
        icon = pill.Add(Icon("wish", 18, Accent));
        words = pill.Add(Text("", FontS, Ink));
        (words.MarginLeft, words.Shrink, words.Ellipsis) = (6, 1, true);
        Press(pill, Hud.Show<WishSheet>);
    }

    public override void Update()
    {
        if (Brush?.island is not { } island) return;
        var hour = Hud.dayNight?.hour ?? 12;
        if (Watch.Update(island, Weather.Now, hour) || fresh)
        {
            fresh = false;
            line = Line();
            Kept<Thanks>().Note(island.Placed, Toolbar.SeenTime);
            Hud.Panel<WishSheet>().Render();
            Hud.Panel<EditSheet>().Render();
        }
        if (Watch.Census is { } census && island.UpToDate && !Toolbar.Covered) Almanac.Observe(island, census, hour);
        if (Watch.LeftStump)
        {
            Watch.LeftStump = false;
            if (Brush.tool == Tool.Path) Hud.Panel<HintBox>().Hold("没画到对岸：伸进水里的路最多修 4 格栈桥", 3);
        }
        Show();
    }

    void Show()
    {
        var (told, now) = (Kept<Told>(), Toolbar.SeenTime);
        if (now >= told.Until && Hud.PillsSeen && Watch.News.TryDequeue(out var news))
        {
            (told.Text, told.Until) = (news.Text, now + NewsTime);
            BuildSfx.Play(news.Event == Wishes.Event.Goal ? "snap" : "lantern", 1, 0.8f, 0.5f);
            if (news.Event != Wishes.Event.Goal) Haptics.Medium();
        }
        var lit = now < told.Until;
        var next = (lit ? told.Text : line, lit, lit || Wishes.Open3.Count > 0 ? "wish" : "check");
        if (next == shown) return;
        shown = next;
        pill.Displayed = shown.Text.Length > 0;
        words.Text = Loc.T(shown.Text);
        SetIcon(icon, shown.Icon);
        pill.BackgroundColor = lit ? Accent : Paper;
        Lip(pill, lit ? AccentEdge : PaperEdge, 3);
        words.TextColor = lit ? OnAccent : Ink;
        // A goal that is still to be reached has no bright tick.
        icon.ImageTint = lit ? OnAccent : shown.Icon == "check" ? PaperEdge : Accent;
    }

    public void Refresh() => fresh = true;

    /// <summary>The first wish, else the first goal that is still to be reached; nothing when all is done.</summary>
    string Line()
    {
        if (Watch.Census is not { } census) return "";
        if (Wishes.Open3 is { Count: > 0 } open)
        {
            var kind = Wishes.Kinds[open[0].kind];
            return Loc.F("想要{0} {1}/{2}", Loc.T(kind.ask), Math.Min(open[0].got, kind.n), kind.n);
        }
        // The highland has nothing to say before somebody lives there.
        if (Island.Snowland && census.houses == 0) return "";
        foreach (var g in Wishes.GoalsHere)
        {
            if (Wishes.GoalDone(g)) continue;
            var (title, _, n) = Wishes.Goals[g];
            return n < 2 ? title : $"{Loc.T(title)} {Wishes.GoalProgress(g, census)}/{n}";
        }
        return "";
    }
}
