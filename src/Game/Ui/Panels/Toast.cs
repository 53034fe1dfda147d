using static Reedhaven.Theme;

namespace Reedhaven;

/// <summary>One short message near the bottom of the window, with something to do about it at times. The latest one wins.</summary>
public sealed class Toast : HudPanel
{
    /// <summary>Longer texts take longer to read.</summary>
    const int LongText = 19;

    Element bar = null!;
    Label words = null!, button = null!;
    Action? action;
    Func<bool>? stands;
    double until;
    float bottom;

    /// <summary>Holds the message in the middle of the window.</summary>
    public Element Place { get; private set; } = null!;

    public bool Showing => bar.Displayed;

    public override void Build()
    {
        words = new Label { TextColor = Paper, FontSize = FontS, TextWraps = true, Shrink = 1, Pickable = false };
        button = new Label { Name = "toast-action", TextColor = AccentTint, FontSize = FontS, Bold = true, MarginLeft = 16, Shrink = 0 };
        Widgets.Press(button, TakeAction);
        bar = new Element
        {
            Direction = Direction.Row, AlignItems = Align.Center, MinHeight = 44, Padding = new Sides(16, 10, 16, 10), Radius = 22, BackgroundColor = Ink, Displayed = false,
        };
        bar.Add(words);
        bar.Add(button);

        bottom = RowH - 4 + Margin + (Portrait ? SideD + 38 : 12);
        Place = Hud.Root.Add(new Element { Absolute = true, Left = Margin, Right = Margin, Bottom = bottom, AlignItems = Align.Center, Pickable = false });
        Place.Add(bar);
    }

    /// <param name="stands">Whether there is still something to do about it; the button goes with it.</param>
    public void Show(string text, Action? action = null, string actionLabel = "", Func<bool>? stands = null)
    {
        (this.action, this.stands) = (action, stands);
        words.Text = text;
        button.Text = actionLabel;
        button.Displayed = bar.Pickable = action is not null;
        // Two lines and a choice need time.
        until = Clock.RealTime + (text.Length < LongText ? 3 : action is null || !text.Contains('\n') ? 5 : 15);
        bar.Displayed = true;
    }

    /// <summary>Takes a message away whose time is over.</summary>
    public override void Update()
    {
        if (bar.Displayed && Clock.RealTime > until) Hide();
        else if (stands?.Invoke() == false) button.Displayed = bar.Pickable = false;
        if (!Portrait) Place.Bottom = AboveOptions();
    }

    /// <summary>The many variants of some tools reach to the middle of the window and stay in sight.</summary>
    float AboveOptions()
    {
        var options = Hud.Panel<BrushOptions>().Bar;
        return TakesRoom(options) && options.Bounds.X < bar.Bounds.Right ? MathF.Max(bottom, H - options.Bounds.Y + 8) : bottom;
    }

    void TakeAction()
    {
        var run = stands?.Invoke() == false ? null : action;
        Hide();
        run?.Invoke();
    }

    void Hide()
    {
        bar.Displayed = false;
        (action, stands) = (null, null);
    }
}
