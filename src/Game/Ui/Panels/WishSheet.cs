/*
 * Shows the sheet with two tabs, the wishes and the book of scenes. Fill builds the whole content
 * from the present state of Wishes, Almanac and the town's census, so handlers change the state
 * first and call Render after. The chosen tab lives in a Tab got through Kept, since it has to
 * outlast that rebuilding. The section methods append to Content in the order in which they are
 * called, and share Card, Beside and Checked for their layout.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>心愿: how far the town has come, what its people wish for, and the book of scenes.</summary>
public sealed partial class WishSheet : SheetPanel
{
    sealed class Tab
    {
        /// <summary>
        /// 1 shows the book and any other value the wishes, so a fresh Tab opens on the wishes.
        /// </summary>
        public int On;
    }

    protected override string Name => "心愿";

    /// <summary>
    /// While the watch has no census yet, an empty one stands in, so that the house count, goal
    /// progress and Swap can do without a null check.
    /// </summary>
    Wishes.Census Town => Kept<WishWatch>().Census ?? new Wishes.Census();

    protected override void Fill()
    {
        var tab = Kept<Tab>();
        // The second name is added only where the world has town days and the name is not empty.
        Sub.Text = Loc.T(Wishes.LevelName) + (!Island.Kind.HasTownDays || Events.TownName.Length == 0 ? "" : Loc.T("，又名") + Loc.T(Events.TownName));
        Segments(Content, ["心愿", Loc.F("风物志 ({0}/{1})", Almanac.Count, Almanac.Entries.Count)], tab.On, k =>
        {
            tab.On = k;
            Render();
        });
        if (tab.On == 1) Book();
        else
        {
            LevelCard();
            OpenWishes();
            SmallGoals();
            TownDays();
        }
    }

    /// <summary>
    /// The card is already in Content when it is returned; callers only fill it. Shrink 0 keeps its
    /// height when the list is longer than the sheet.
    /// </summary>
    Element Card()
    {
        var card = Content.Add(new Element { BackgroundColor = Well, Radius = 16, MarginBottom = 8, Shrink = 0 });
        Pad(card, 12, 14);
        return card;
    }

    /// <summary>
    /// Shrinks and wraps, so a long text gives way to the count, badge or link that the caller adds
    /// after it.
    /// </summary>
    static Label Beside(Element line, string text, float size, Color colour, bool bold = false)
    {
        var label = line.Add(Text(text, size, colour, bold));
        (label.TextAlign, label.Shrink, label.TextWraps) = (TextAlign.MiddleLeft, 1, true);
        return label;
    }

    void Book()
    {
        // The sentence is chosen before Loc.F, so that each is translated as a whole with its two
        // numbers.
        var intro = Content.Add(Para(Loc.F(Island.Snowland ? "已收录 {0} / {1} 处雪域风物，沿山路去找下一处吧" : "已收录 {0} / {1} 处江南风物，在画岛与闲游中慢慢发现吧", Almanac.Count, Almanac.Entries.Count), FontS, InkSoft));
        intro.Margin = new Sides(4, 0, 4, 8);
        foreach (var (id, title, clue) in Almanac.Entries)
        {
            // Entries not yet found are listed too, with title and clue, only paler and without
            // the border.
            var (card, has) = (Card(), Almanac.Has(id));
            if (has) Border(card, Accent, 1);
            var top = Spread(card);
            Beside(top, title, FontM, has ? Ink : InkSoft, bold: true);
            var badge = top.Add(Text(has ? "已收录" : "未收录", FontS, has ? OnAccent : InkSoft));
            (badge.BackgroundColor, badge.Radius) = (has ? Accent : Paper, 8);
            Pad(badge, 2, 8);
            card.Add(Para(clue, FontS, InkSoft)).MarginTop = 4;
        }
    }

    void LevelCard()
    {
        var card = Card();
        (card.Radius, card.MarginTop) = (18, 4);
        var top = Spread(card);
        Beside(top, Wishes.LevelName, FontT, Ink, bold: true);
        // Level counts from 0, so Level 2 reads as the third.
        top.Add(Text(Loc.F("第 {0} 级，共 {1} 级", Wishes.Level + 1, Wishes.Levels.Count), FontS, InkSoft));
        var (have, need) = Wishes.ToNext;
        var track = card.Add(new Element { Height = 8, Radius = 4, BackgroundColor = Paper, MarginTop = 12, Clips = true });
        // A need of 0 means the last level: the bar is full and the division is avoided. Otherwise
        // 3 of 4 gives 75 percent.
        track.Add(new Element { Height = 8, Radius = 4, BackgroundColor = Accent, Width = Length.Percent(need == 0 ? 100 : have * 100f / need) });
        if (need == 0)
        {
            card.Add(Para("已经是最高一级了", FontS, InkSoft)).MarginTop = 8;
            // Leaving here also keeps the lookups at Level + 1 below from running past the last
            // level.
            return;
        }
        card.Add(Para(Loc.F("再实现 {0} 个心愿，升到{1}", need - have, Loc.T(Wishes.Levels[Wishes.Level + 1])), FontS, InkSoft)).MarginTop = 8;
        // The pattern passes over a null note as well as an empty one.
        if (Wishes.Unlocks[Wishes.Level + 1] is { Length: > 0 } note) card.Add(Para(Loc.T("到那时：") + Loc.T(note), FontS, AccentInk)).MarginTop = 4;
    }

    void OpenWishes()
    {
        Heading(Content, "居民的心愿");
        // An empty list has two meanings: too few houses for anyone to wish, which is told with
        // the count, or simply no wish at present.
        if (Wishes.Open3.Count == 0)
            Content.Add(Para(Town.houses >= Wishes.StartHouses ? "大家暂时没有心愿" : Loc.F("盖满 {0} 栋房子，居民就会来许愿（现在 {1} 栋）", Wishes.StartHouses, Town.houses), FontS, InkSoft));
        foreach (var (i, wish) in Wishes.Open3.Index())
        {
            var kind = Wishes.Kinds[wish.kind];
            var card = Card();
            var top = Spread(card);
            Beside(top, kind.who, FontS, AccentInk, bold: true);
            // Capped, so that 7 got of 5 reads 5/5.
            top.Add(Text($"{Math.Min(wish.got, kind.n)}/{kind.n}", FontS, InkSoft));
            card.Add(Para(kind.line, FontM, Ink)).MarginTop = 4;
            var bottom = Spread(card);
            (bottom.AlignItems, bottom.MarginTop) = (Align.End, 6);
            Beside(bottom, kind.how, FontS, InkSoft).Grow = 1;
            // Guide takes the index of the kind in Wishes.Kinds, whereas Swap below takes the
            // wish's place in Open3.
            if (EditSheet.Guides(kind)) Link(bottom, "带我去", () => Hud.Panel<EditSheet>().Guide(wish.kind)).Name = "guide-" + i;
            Link(bottom, "换一个", () =>
            {
                // A refused swap changes nothing on screen. After a successful one both the pill
                // and this sheet must be drawn again, for their labels hold finished text.
                if (!Wishes.Swap(i, Town)) return;
                Hud.Panel<WishPill>().Refresh();
                Render();
            }).Name = "swap-" + i;
        }
    }

    /// <summary>Acts on release, for the list is dragged by it too.</summary>
    Label Link(Element line, string text, Action click)
    {
        var link = line.Add(Text(text, FontS, AccentInk));
        (link.Pickable, link.MarginLeft, link.Shrink) = (true, 12, 0);
        Pad(link, 4, 0);
        Press(link, click, onRelease: true);
        return link;
    }

    void SmallGoals()
    {
        // GoalsHere gives indexes into Wishes.Goals; the list is made once because it is counted
        // and then walked.
        var goals = Wishes.GoalsHere.ToList();
        Heading(Content, Loc.F("小目标 {0}/{1}", goals.Count(Wishes.GoalDone), goals.Count));
        foreach (var g in goals)
        {
            var (title, _, n) = Wishes.Goals[g];
            var done = Wishes.GoalDone(g);
            var line = Checked(title, done);
            // A goal of one step shows no count, since the mark already says it all.
            if (n > 1 && !done) line.Add(Text($"{Wishes.GoalProgress(g, Town)}/{n}", FontS, InkSoft));
        }
    }

    /// <summary>A line with a mark that says whether it is done.</summary>
    Element Checked(string text, bool done)
    {
        var line = Spread(Content, 40);
        line.Shrink = 0;
        line.Add(Icon("check", 22, done ? Accent : PaperEdge));
        // The name grows to fill the line, which pushes whatever the caller adds afterwards to the
        // right end.
        var name = Beside(line, text, FontS, done ? InkSoft : Ink);
        (name.MarginLeft, name.Grow) = (10, 1);
        return line;
    }
}
