/*
 * Decides which line of help stands above the tools and for how long. RefreshHint has to run again
 * and again, since it compares times: it takes the line given to Hold while that lasts, or else
 * the hint of the brush's tool. FirstSeen keeps the lines already shown in the preferences, so
 * that a tool's hint comes up once per player. The card of BuildTips is separate and has its own
 * flag.
 */
namespace Reedhaven;

// One line of help for each tool the first time it is taken in hand, and a card for the very first time of all.
public sealed partial class Toolbar
{
    const string HintsKey = "rh.hints", TipsKey = "rh.tips", SnowTipsKey = "rh.tips.snow";

    /// <summary>
    /// Read from the preferences at the first need and then shared by all toolbars of the session.
    /// </summary>
    static HashSet<string>? seenHints;

    Element hintBox = null!;
    Label hint = null!;
    /// <summary>
    /// Null at first, so the first refresh counts as a change of line.
    /// </summary>
    string? shownHint;
    string hintHeld = "";
    double hintAt, hintHeldUntil;
    bool hintFresh;

    /// <summary>
    /// Tools without a case of their own share the last line. As lines are remembered by their
    /// text, seeing it with the tree means that the house will not show it again, and a reworded
    /// line counts as new. No line may contain the bar that separates them in the preferences.
    /// </summary>
    static string Hint(Tool t) => t switch
    {
        Tool.Water => "按住拖动挖出水面，Shift 压平",
        Tool.Land => "按住拖动堆出陆地，Shift 画山（笔越大山越大，再画一笔更高）；选台地堆出带悬崖的高台，再画一笔更高；选梯田在山坡上画出一级级的田",
        Tool.Erase => "擦掉树、房子和路",
        Tool.Look => "",
        _ => "左键画，右键旋转，中键或 WASD 平移，滚轮缩放",
    };

    /// <summary>Whether a line is shown to this player for the first time ever; it counts as seen from then on.</summary>
    static bool FirstSeen(string h)
    {
        if (h.Length == 0) return false;
        // A batch run treats every line as new and leaves the preferences alone.
        if (App.IsBatch) return true;
        seenHints ??= [.. Preferences.String(HintsKey).Split('|')];
        if (!seenHints.Add(h)) return false;
        Preferences.Set(HintsKey, string.Join('|', seenHints));
        return true;
    }

    void BuildHint(Element parent)
    {
        hintBox = parent.Add(new Element { Radius = 14, MarginBottom = 8, MaxWidth = portrait ? W - 2 * Margin : 0.5f * W, Opacity = 0, Pickable = false });
        Pad(hintBox, 7, 14);
        Ease(hintBox, 0.3f, Eased.Opacity);
        hint = hintBox.Add(Text("", FontS, Ink));
        hint.TextWraps = true;
    }

    /// <summary>Shows a line for a moment, whether it was seen before or not.</summary>
    void Hold(string line, float seconds) => (hintHeld, hintHeldUntil) = (line, Clock.UnscaledTime + seconds);

    void RefreshHint(Brush b)
    {
        var now = Clock.UnscaledTime;
        var held = now < hintHeldUntil;
        var text = held ? hintHeld : Hint(b.tool);
        // Only a change of line may ask FirstSeen: a second call for the same text returns false
        // and would hide the line at once.
        if (text != shownHint)
        {
            (shownHint, hintAt) = (text, now);
            hint.Text = Loc.T(text);
            // A held line skips FirstSeen, so it is shown without being recorded.
            hintFresh = held || FirstSeen(text);
        }
        hintBox.BackgroundColor = held ? Ink : Paper;
        Lip(hintBox, PaperEdge, held ? 0 : 2);
        hint.TextColor = held ? Paper : Ink;
        // A held line fades after 2.4 seconds even if Hold was given 5. A toast hides the line,
        // but its time runs on.
        hintBox.Opacity = !toast.Showing && hintFresh && text.Length > 0 && now - hintAt < (held ? 2.4 : 4.5) ? 1 : 0;
    }

    /// <summary>Explains painting, moving and looking until the player has begun once.</summary>
    void BuildTips(Element parent)
    {
        // Snow worlds have their own flag, so a player who knows the first card still gets this
        // one.
        var key = Island.Snowland ? SnowTipsKey : TipsKey;
        if (App.IsBatch || Preferences.Int(key) == 1) return;

        var veil = parent.Add(new Element
        {
            Absolute = true, Left = -400, Top = -400, Right = -400, Bottom = -400, AlignItems = Align.Center, Justify = Justify.Center,
            BackgroundColor = new Color(0.1f, 0.09f, 0.06f, 0.34f),
        });
        Ease(veil, 0.25f, Eased.Opacity);
        var card = veil.Add(new Element { Width = MathF.Min(W - 64, phone ? 329 : 460), BackgroundColor = Paper, Radius = 28 });
        Pad(card, 24, 22);
        Lip(card, PaperEdge, 4);
        card.Add(Para(Island.Snowland ? "在雪山脚下，画一座藏寨" : "这座小岛由你来画", FontT, Ink, bold: true));
        Row("home", "选一个工具，单指在岛上画");
        Row("move", "双指移动、缩放、旋转");
        Row("hand-stop", "点空手，单指转动，只看不改");

        var begin = card.Add(new Element { Height = 52, Radius = 18, BackgroundColor = Accent, AlignItems = Align.Center, Justify = Justify.Center, MarginTop = 18 });
        Lip(begin, AccentEdge, 3);
        begin.Add(Text("开始画", phone ? 15 : 18, OnAccent, bold: true));
        Press(begin, () =>
        {
            // Stored only at this press; whoever quits before it sees the card again.
            Preferences.Set(key, 1);
            Preferences.Save();
            veil.Opacity = 0;
            // The fade takes 250 ms, so removing the veil sooner would cut it short.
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
