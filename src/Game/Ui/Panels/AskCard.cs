using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>A question of the town with its two answers, or a letter.</summary>
public sealed class AskCard : HudPanel
{
    /// <summary>Outlasts a change of the window.</summary>
    sealed class Held
    {
        /// <summary>The event that asks, by its row.</summary>
        public int? Question;
        public Letters.Letter? Letter;
    }

    /// <summary>Seconds between two looks into the letter box.</summary>
    const double Post = 5;

    Element card = null!, second = null!;
    Label title = null!, words = null!, first = null!;
    double nextPost;

    Held Now => Kept<Held>();

    public bool Asks => Now.Question is not null;
    public override bool ShowsCard => Asks || Now.Letter is not null;

    public override void Build()
    {
        card = Hud.BottomLeft.Add(new Element { Name = "ask", BackgroundColor = Paper, Radius = 18, Displayed = false });
        card.Width = MathF.Min(360, SafeW - 2 * Margin);
        // The options of a brush are up to 450 wide and begin higher than the tools: in a narrow window the card stands above them.
        card.MarginBottom = !Portrait && SafeW - 2 * Margin < 360 + 450 ? 40 : 8;
        Pad(card, 14, 16);
        Lip(card, PaperEdge, 3);
        card.PointerDown += static e => e.StopPropagation();
        title = card.Add(Para("", FontS, AccentInk, bold: true));
        words = card.Add(Para("", FontM, Ink));
        words.MarginTop = 6;
        var foot = card.Add(Box(Direction.Row));
        foot.MarginTop = 12;
        var keep = Button(foot, "", 38, 16, OnAccent, Accent, () => Answer(0));
        (keep.Name, first) = ("ask-first", (Label)keep[0]);
        second = Button(foot, "", 38, 16, Ink, Well, () => Answer(1));
        second.Name = "ask-second";
        Render();
    }

    public void Ask(int k)
    {
        (Now.Question, Now.Letter) = (k, null);
        Hud.Panel<ResidentCard>().Close();
        Render();
        Hud.Refresh();
    }

    /// <summary>Shows the newest letter, unless there is something to answer first.</summary>
    public void OpenLetter()
    {
        if (Asks || Letters.Kept.Count == 0) return;
        Letters.Read();
        Hud.Panel<ResidentCard>().Close();
        Hud.CloseSheets();
        Now.Letter = Letters.Kept[^1];
        Render();
        Hud.Refresh();
    }

    public void CloseLetter()
    {
        if (Now.Letter is null) return;
        Now.Letter = null;
        Render();
        Hud.Refresh();
    }

    void Render()
    {
        if (Now.Letter is { } letter)
        {
            (title.Text, words.Text, first.Text) = ($"{letter.from}的信，{letter.day}", letter.text, "收好");
            second.Displayed = false;
        }
        else if (Now.Question is { } k)
        {
            var kind = Events.Kinds[k];
            (title.Text, words.Text, first.Text) = (kind.news, kind.line, kind.a.button);
            (((Label)second[0]).Text, second.Displayed) = (kind.b.button, true);
        }
        Show();
    }

    /// <summary>A villager who was tapped meanwhile is heard first.</summary>
    void Show() => card.Displayed = ShowsCard && !Hud.Panel<ResidentCard>().ShowsCard;

    void Answer(int which)
    {
        if (Now.Letter is not null)
        {
            CloseLetter();
            return;
        }
        if (Now.Question is not { } k) return;
        Now.Question = null;
        Events.Choose(k, which);
        var (kind, pill) = (Events.Kinds[k], Hud.Panel<EventPill>());
        pill.Say((which == 0 ? kind.a : kind.b).said, 6);
        if (kind.name == "戏班" && which == 0 && Hud.dayNight is { } day && Fireworks.Night(day.hour)) pill.Celebrate();
        BuildSfx.Play("lantern", 1, 0.8f, 0.5f);
        Haptics.Medium();
        Render();
        Hud.Panel<WishSheet>().Render();
        Hud.Refresh();
    }

    public override void Update()
    {
        if (Clock.UnscaledTime >= nextPost && Island.Kind.HasTownDays && Kept<WishWatch>().Census is { } town)
        {
            nextPost = Clock.UnscaledTime + Post;
            Letters.Visit(Clock.Calendar.GetLocalNow().DateTime, town, Weather.Instance?.season ?? Weather.Season.Spring);
        }
        if (!ShowsCard) return;
        // Who only looks, or builds a house of their own, does not want to be asked; the question comes again another time.
        if (Hud.Panel<LookControls>().Only || Brush?.tool == Tool.Custom) (Now.Question, Now.Letter) = (null, null);
        Show();
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Letter || Now.Letter is null) return false;
        CloseLetter();
        return true;
    }
}
