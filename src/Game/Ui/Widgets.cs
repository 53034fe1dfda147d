using static Reedhaven.Theme;

namespace Reedhaven;

/// <summary>The pieces that all panels are made of: texts, icons, round buttons and capsules on a lip, and how they answer a press.</summary>
public static class Widgets
{
    static readonly Dictionary<string, VectorImage?> icons = [];

    public static void Pad(Element e, float v, float h) => e.Padding = new Sides(v, h);

    public static void Border(Element e, Color c, float w) => (e.BorderColor, e.BorderWidth) = (c, w);

    /// <summary>A darker edge below makes a surface look raised.</summary>
    public static void Lip(Element e, Color c, float w)
    {
        e.BorderColor = new SideColors(default, default, default, c);
        e.BorderWidth = new Sides(0, 0, 0, w);
    }

    /// <summary>Holds others and lets presses through.</summary>
    public static Element Box(Direction dir) => new() { Direction = dir, Pickable = false, AlignItems = dir == Direction.Row ? Align.Center : Align.Stretch };

    public static Label Text(string s, float size, Color c, bool bold = false) =>
        new(Loc.T(s)) { FontSize = size, TextColor = c, Bold = bold, TextAlign = TextAlign.MiddleCenter, Pickable = false };

    public static Label Para(string t, float size, Color c, bool bold = false)
    {
        var text = Text(t, size, c, bold);
        (text.TextAlign, text.TextWraps) = (TextAlign.UpperLeft, true);
        return text;
    }

    public static VectorImage? IconAsset(string name)
    {
        if (!icons.TryGetValue(name, out var image)) icons[name] = image = Resources.Load<VectorImage>("UI/Icons/" + name);
        return image;
    }

    public static Element Icon(string name, float size, Color tint) =>
        new() { Width = size, Height = size, Shrink = 0, Pickable = false, BackgroundImage = IconAsset(name), ImageTint = tint };

    /// <summary>Gives an icon another picture; an unknown name changes nothing.</summary>
    public static void SetIcon(Element icon, string name)
    {
        if (IconAsset(name) is { } image) icon.BackgroundImage = image;
    }

    public static void Ease(Element e, float seconds, params Eased[] properties) =>
        e.Transitions = [.. properties.Select(p => new Transition(p, seconds, Curve.EaseOut))];

    /// <summary>How far a press may wander and still count as one.</summary>
    const float Slack = 8;

    /// <summary>Makes an element a button.</summary>
    /// <param name="onRelease">
    /// Acts only when it is let go, so that a list can be dragged by it. Other buttons act as soon as they are touched.
    /// </param>
    /// <param name="feedback">Shrinks under the finger and ticks.</param>
    public static void Press(Element b, Action click, bool onRelease = false, bool feedback = true)
    {
        var (pointer, started) = (-1, Vector2.Zero);
        if (feedback) Ease(b, 0.16f, Eased.Scale);
        b.PointerDown += e =>
        {
            if (e.Button != 0 || onRelease && pointer >= 0) return;
            (pointer, started) = (e.Pointer, e.Position);
            if (feedback) b.Scale = new Vector2(0.94f);
            if (onRelease) return;
            Click();
            e.StopPropagation();
        };
        b.PointerUp += e =>
        {
            if (e.Pointer != pointer || e.Button != 0) return;
            Back(e);
            if (onRelease && !Wandered(e) && b.BoundsAtRest.Contains(e.Position)) Click();
        };
        if (onRelease) b.PointerMove += e => { if (Wandered(e)) Back(e); };
        b.PointerLeave += Back;
        b.PointerCancel += Back;

        bool Wandered(PointerEvent e) => Vector2.DistanceSquared(e.Position, started) > Slack * Slack;

        void Click()
        {
            if (feedback) Haptics.Tap();
            click();
        }

        void Back(PointerEvent e)
        {
            if (e.Pointer != pointer) return;
            pointer = -1;
            if (feedback) b.Scale = Vector2.One;
        }
    }

    /// <param name="name">What a resting mouse is told.</param>
    public static Element RoundButton(string icon, string name, float d, Action click)
    {
        var button = Coin(icon, d, 0.55f);
        button.Tooltip = Loc.T(name);
        MarkRound(button, false);
        Press(button, click);
        return button;
    }

    public static void MarkRound(Element b, bool on)
    {
        b.BackgroundColor = on ? Accent : Paper;
        Lip(b, on ? AccentEdge : PaperEdge, 3);
        b[0].ImageTint = on ? OnAccent : Ink;
    }

    public static Element Coin(string icon, float d, float share = 0.57f)
    {
        var coin = new Element { Width = d, Height = d, Shrink = 0, Radius = d / 2, AlignItems = Align.Center, Justify = Justify.Center };
        coin.Add(Icon(icon, share * d, Ink));
        return coin;
    }

    public static Element Capsule(float height)
    {
        var capsule = Box(Direction.Row);
        (capsule.Pickable, capsule.Height, capsule.Radius, capsule.BackgroundColor) = (true, height, height / 2, Paper);
        Pad(capsule, 0, 4);
        Lip(capsule, PaperEdge, 3);
        return capsule;
    }

    /// <summary>A capsule that is tinted and framed while what it starts goes on.</summary>
    public static void MarkCapsule(Element capsule, bool on)
    {
        var room = capsule.Padding.Left + capsule.BorderWidth.Left;
        capsule.BackgroundColor = on ? AccentTint : Paper;
        if (on) Border(capsule, Accent, 1.5f);
        else Lip(capsule, PaperEdge, 3);
        // The frame does not push the next capsule away.
        Pad(capsule, 0, room - capsule.BorderWidth.Left);
    }

    /// <summary>A sunken surface that is tinted and framed while it is chosen.</summary>
    public static void MarkWell(Element e, bool on)
    {
        e.BackgroundColor = on ? AccentTint : Well;
        Border(e, Accent, on ? 1.5f : 0);
    }

    public static void MarkChip(Element chip, Label label, bool on)
    {
        MarkWell(chip, on);
        label.TextColor = on ? AccentInk : Ink;
    }
}
