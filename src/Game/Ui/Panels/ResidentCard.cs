using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>A villager who was tapped: who it is, what they do and say, and the way to follow them or to walk in their place.</summary>
public sealed class ResidentCard : HudPanel
{
    /// <summary>Outlasts a change of the window.</summary>
    sealed class Meeting
    {
        public Townsfolk.Person? Person;

        /// <summary>Grows with every line that was asked for.</summary>
        public int Turn;
        public bool Follows;

        /// <summary>What the villager has come to say first, and for whom; empty for no more than a talk.</summary>
        public string Line = "", Name = "";
    }

    Element card = null!, tag = null!;
    Label name = null!, title = null!, doing = null!, says = null!, follow = null!, tagName = null!;

    Meeting Met => Kept<Meeting>();
    Townsfolk? Folk => Brush?.island.Object.Get<Townsfolk>();

    public override bool ShowsCard => Met.Person is not null;

    public override void Build()
    {
        tag = FloatingLabel.Make(Hud.MainLayer, out tagName, Size.FontS, new Sides(3, 10));
        tagName.Bold = true;

        // At the top of the column, so that it stands on whatever controls there are.
        card = Hud.BottomLeft.Add(new Element { Name = "resident", BackgroundColor = Paper, Radius = 18, MarginBottom = 8, Displayed = false });
        card.Width = MathF.Min(Tablet ? 360 : 340, SafeW - 2 * Margin);
        Pad(card, 12, 16);
        Lip(card, PaperEdge, 3);
        card.PointerDown += static e => e.StopPropagation();

        var top = Spread(card);
        var names = top.Add(Box(Direction.Row));
        name = names.Add(Text("", FontM, Ink, bold: true));
        title = names.Add(Text("", FontS, InkSoft));
        title.MarginLeft = 8;
        var close = top.Add(Coin("close", 40, 0.5f));
        close[0].ImageTint = InkSoft;
        (close.Name, close.Tooltip) = ("resident-close", Loc.T("关闭"));
        Press(close, Close);

        doing = card.Add(Para("", FontS, AccentInk));
        says = card.Add(Para("", FontM, Ink));
        says.MarginTop = 8;
        var row = Grid(card);
        row.MarginTop = 10;
        Do("再聊聊", () => Met.Turn++).Name = "resident-talk";
        var followChip = Do("跟着走", () => Met.Follows = !Met.Follows);
        (followChip.Name, follow) = ("resident-follow", (Label)followChip[0]);
        Do("走一走", Walk).Name = "resident-walk";
        Render();

        Element Do(string text, Action click)
        {
            var (chip, _) = Chip(row, text, 34, 17, 14, () =>
            {
                click();
                Render();
            });
            (chip.BackgroundColor, chip.MarginRight) = (Well, 8);
            return chip;
        }
    }

    /// <summary>Meets the villager under a tap; a tap beside everybody ends the talk.</summary>
    public bool Tap(Vector2 screen, Camera camera)
    {
        if (Folk?.PersonAt(screen, camera, MathF.Max(22, 0.022f * App.ScreenHeight)) is not { } who)
        {
            Close();
            return false;
        }
        if (who != Met.Person) Meet(who);
        return true;
    }

    /// <summary>Talks to a villager, who may have something to say of their own.</summary>
    public void Meet(Townsfolk.Person who, string line = "", string name = "", bool follow = false)
    {
        var met = Met;
        (met.Person, met.Turn, met.Follows, met.Line, met.Name) = (who, 0, follow, line, name);
        Hud.Panel<AskCard>().CloseLetter();
        Render();
        Hud.Refresh();
    }

    void Render()
    {
        var met = Met;
        if (met.Person is null || Folk is not { } folk || !folk.Describe(met.Person, out var who, out var work, out var now, out _))
        {
            Close();
            return;
        }
        var first = met.Turn == 0;
        if (first && met.Name.Length > 0) (who, work) = (met.Name, "");
        name.Text = tagName.Text = who;
        (title.Text, doing.Text) = (work, now);
        says.Text = "“" + (first && met.Line.Length > 0 ? met.Line : folk.Says(met.Person, met.Turn)) + "”";
        follow.Text = Loc.T(met.Follows ? "不跟了" : "跟着走");
        card.Displayed = true;
    }

    public void Close()
    {
        card.Displayed = tag.Displayed = false;
        if (Met.Person is null) return;
        (Met.Person, Met.Follows) = (null, false);
        Hud.Refresh();
    }

    void Walk()
    {
        if (Kept<Ride>().Camera?.EnterWalk(Folk, Met.Person) == true) Close();
    }

    public override void Update()
    {
        if (Met.Person is not { } person) return;
        if (Brush?.tool != Tool.Look || Kept<Ride>().SceneryOnly || Hud.Panel<LookControls>().Only || BoatPilot.Active || WastelandAction.Driving
            || Scene.MainCamera is not { } camera || Folk is not { } folk || !folk.Describe(person, out _, out _, out var now, out var head))
        {
            Close();
            return;
        }
        if (doing.Text != now) doing.Text = now;
        if (Met.Follows && MovesView())
        {
            Met.Follows = false;
            Render();
        }
        if (Met.Follows) Kept<Ride>().Camera?.Follow(Townsfolk.PersonPos(person));
        FloatingLabel.Place(tag, head, camera, Size);
    }

    /// <summary>The player moves the view away: with two fingers, the middle button or the keys.</summary>
    static bool MovesView()
    {
        if (Toolbar.WorldTouches(out _, out _) > 1 || Input.Mouse?.Held(MouseButton.Middle) == true) return true;
        return !Input.Typing && Input.Keyboard is { } keys && (keys.Held(Key.W) || keys.Held(Key.A) || keys.Held(Key.S) || keys.Held(Key.D));
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Card || Met.Person is null) return false;
        Close();
        return true;
    }
}
