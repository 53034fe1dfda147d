using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>A card that explains painting, moving and looking until the player has begun once.</summary>
public sealed class FirstTips : HudPanel
{
    static string SeenKey => Island.Kind.TipsKey;

    public override void Build()
    {
        if (!App.IsBatch && Preferences.Int(SeenKey) != 1) Show();
    }

    void Show()
    {
        var veil = Hud.InterfaceBody.Add(new Element
        {
            Absolute = true, Left = -400, Top = -400, Right = -400, Bottom = -400, AlignItems = Align.Center, Justify = Justify.Center,
            BackgroundColor = new Color(0.1f, 0.09f, 0.06f, 0.34f),
        });
        Ease(veil, 0.25f, Eased.Opacity);
        var card = veil.Add(new Element { Width = MathF.Min(W - 64, Phone ? 329 : 460), BackgroundColor = Paper, Radius = 28 });
        Pad(card, 24, 22);
        Lip(card, PaperEdge, 4);
        card.Add(Para(Island.Kind.Welcome, FontT, Ink, bold: true));
        Row("home", "选一个工具，单指在岛上画");
        Row("move", "双指移动、缩放、旋转");
        Row("hand-stop", "点空手，单指转动，只看不改");

        var begin = card.Add(new Element { Height = 52, Radius = 18, BackgroundColor = Accent, AlignItems = Align.Center, Justify = Justify.Center, MarginTop = 18 });
        Lip(begin, AccentEdge, 3);
        begin.Add(Text("开始画", Phone ? 15 : 18, OnAccent, bold: true));
        Press(begin, () =>
        {
            Preferences.Set(SeenKey, 1);
            Preferences.Save();
            veil.Opacity = 0;
            veil.Schedule(300, veil.Remove);
        });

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
}
