/*
 * Lays a dim cover with a welcome card and three tips over the interface until it has been closed
 * once. Build checks a preference, under a key taken from Island.Kind, and Show builds cover and
 * card. The veil field is the whole state: while it is set, Covers is true. The begin button and
 * Back both end in Close, which clears it and saves the preference.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>A card that explains painting, moving and looking until the player has begun once.</summary>
public sealed class FirstTips : HudPanel
{
    Element? veil;

    public override bool Covers => veil is not null;

    static string SeenKey => Island.Kind.TipsKey;

    public override void Build()
    {
        if (!App.IsBatch && Preferences.Int(SeenKey) != 1) Show();
    }

    /// <summary>
    /// Shows the card whatever the preference says; only Build asks about that.
    /// </summary>
    public void Show()
    {
        veil = Hud.InterfaceBody.Add(new Element
        {
            Name = "rh-cover", Absolute = true, Left = -400, Top = -400, Right = -400, Bottom = -400, AlignItems = Align.Center, Justify = Justify.Center,
            BackgroundColor = new Color(0.1f, 0.09f, 0.06f, 0.34f),
        });
        veil.PointerDown += static e => e.StopPropagation();
        Ease(veil, 0.25f, Eased.Opacity);
        var card = veil.Add(new Element { Width = MathF.Min(SafeW - 64, Phone ? 329 : 460), BackgroundColor = Paper, Radius = 28 });
        Pad(card, 24, 22);
        Lip(card, PaperEdge, 4);
        card.Add(Para(Island.Kind.Welcome, FontT, Ink, bold: true));
        var fingers = Device.HasTouchscreen;
        var (paint, move) = Island.Kind.Tips(fingers);
        Row("home", paint);
        Row("move", move);
        Row("hand-stop", fingers ? "点空手，单指转动，只看不改" : "点空手，左键转动，只看不改");

        var begin = card.Add(new Element { Height = 52, Radius = 18, BackgroundColor = Accent, AlignItems = Align.Center, Justify = Justify.Center, MarginTop = 18 });
        Lip(begin, AccentEdge, 3);
        begin.Add(Text("开始画", Phone ? 15 : 18, OnAccent, bold: true));
        Press(begin, Close);

        void Row(string icon, string text)
        {
            var row = card.Add(Box(Direction.Row));
            row.MarginTop = 16;
            var disc = row.Add(Coin(icon, 44, 24 / 44f));
            disc.BackgroundColor = Well;
            var words = row.Add(Para(text, FontS, Ink));
            (words.MarginLeft, words.TextAlign) = (12, TextAlign.MiddleLeft);
        }
    }

    void Close()
    {
        // What is called card here is the whole veil. The field is cleared before the fade, so
        // Covers turns false at once and a second press during the fade ends here.
        if (veil is not { } card) return;
        veil = null;
        Preferences.Set(SeenKey, 1);
        Preferences.Save();
        card.Opacity = 0;
        // Removal waits until the opacity, eased over 0.25, has run out.
        card.Schedule(300, card.Remove);
    }

    public override bool Back(BackStep step)
    {
        if (step != BackStep.Tips || veil is null) return false;
        Close();
        return true;
    }
}
