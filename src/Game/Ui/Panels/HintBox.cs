using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>One line of help for each tool the first time it is taken in hand, and for a moment whatever else there is to say about painting.</summary>
public sealed class HintBox : HudPanel
{
    const string HintsKey = "rh.hints";

    /// <summary>The room that a line needs beside the controls on the right, with the gap between them.</summary>
    public const float Least = 200, Gap = 12;

    static HashSet<string>? seenHints;

    /// <summary>A line that is shown for a moment, whether it was seen before or not.</summary>
    sealed class Held
    {
        public string Line = "";
        public double Until;
        public bool Help;
    }

    Element box = null!;
    Label hint = null!;
    string? shown;
    double since;
    bool fresh;

    /// <summary>How painting works with any tool.</summary>
    const string General = "左键画，右键旋转，中键或 WASD 平移，滚轮缩放";

    static string Hint(Tool t) => Island.Kind.Hint(t, touch: false) ?? t switch
    {
        Tool.Water => "按住拖动挖出水面，Shift 压平",
        Tool.Land => "按住拖动堆出陆地，Shift 画山（笔越大山越大，再画一笔更高）；选台地堆出带悬崖的高台，再画一笔更高；选梯田在山坡上画出一级级的田",
        Tool.Path => "在水上画路会变成桥",
        Tool.Pavilion => "点陆地放亭阁，点近岸水面建湖心亭与九曲桥",
        Tool.Erase => "擦掉树、房子和路",
        Tool.Edit => "点一下改房子。画个圈：空地上生成，圈住房子的一部分就只改那部分",
        Tool.Look => "",
        _ => General,
    };

    /// <summary>For fingers, which neither hold Shift nor turn a wheel.</summary>
    static string TouchHint(Brush b) => Island.Kind.Hint(b.tool, touch: true) ?? b.tool switch
    {
        Tool.Water => "拖动挖出水面",
        Tool.Land when b.terraces => "梯田：在山坡上画出一级级的田",
        Tool.Land when b.cliff => "台地：堆出带悬崖的高台，再画一笔更高",
        Tool.Land => "画山：笔越大山越大，再画一笔更高",
        Tool.Tree => "拖动种树",
        Tool.House => "拖动刷出一片，房子自己排成街",
        Tool.Edit => "点房子改样式或进屋，画圈批量生成修改",
        _ => Hint(b.tool),
    };

    /// <summary>Whether a line is shown to this player for the first time ever; it counts as seen from then on.</summary>
    static bool FirstSeen(string h)
    {
        if (h.Length == 0) return false;
        if (App.IsBatch) return true;
        seenHints ??= [.. Preferences.String(HintsKey).Split('|')];
        if (!seenHints.Add(h)) return false;
        Preferences.Set(HintsKey, string.Join('|', seenHints));
        return true;
    }

    public override void Build()
    {
        box = Hud.BottomLeft.Add(new Element { Radius = 14, MarginBottom = 8, MaxWidth = W - 2 * Margin, Opacity = 0, Pickable = false });
        Pad(box, 7, 14);
        Ease(box, 0.3f, Eased.Opacity);
        hint = box.Add(Text("", FontS, Ink));
        (hint.Name, hint.TextWraps) = ("hint", true);
    }

    /// <summary>Long lines break before the controls on the right.</summary>
    public override void Update()
    {
        if (!Portrait) box.MaxWidth = Maths.Clamp(SafeW - 2 * Margin - Gap - Hud.BottomRight.ActualWidth, Least, 0.5f * W);
    }

    /// <param name="help">It tells how a tool works, and looks as it did the first time.</param>
    public void Hold(string line, float seconds, bool help = false)
    {
        var held = Kept<Held>();
        (held.Line, held.Until, held.Help) = (line, Clock.UnscaledTime + seconds, help);
        // The same line again is shown for its full time, too.
        shown = null;
    }

    /// <summary>What was said about one tool says nothing about the next.</summary>
    public override void ToolChanged(Tool tool) => Kept<Held>().Until = 0;

    public override void Refresh(Brush b)
    {
        var (now, line) = (Clock.UnscaledTime, Kept<Held>());
        var held = now < line.Until;
        var drifting = b.tool == Tool.RiverLantern;
        var text = held ? line.Line : About(b);
        if (text != shown)
        {
            (shown, since) = (text, now);
            hint.Text = Loc.T(text);
            fresh = held || !drifting && FirstSeen(text);
        }
        var news = held && !line.Help;
        box.BackgroundColor = news ? Ink : Paper;
        Lip(box, PaperEdge, news ? 0 : 2);
        hint.TextColor = news ? Paper : Ink;
        box.Displayed = !Hud.CardOpen;
        // Whoever has never built here needs it for longer than it takes to read.
        var stays = drifting || b.tool == Tool.Custom && b.World.customJson.Length == 0;
        var young = fresh && (held || now - since < 4.5) && !Hud.Panel<Toast>().Showing;
        box.Opacity = text.Length > 0 && (stays || young) ? 1 : 0;
    }

    /// <summary>The help for what the player holds.</summary>
    string About(Brush b)
    {
        if (b.tool == Tool.RiverLantern) return Kept<LanternGame>().Message;
        if (b.tool == Tool.Flare) return "点地面扔一枚信号弹";
        if (b.FieldLine) return HighlandFieldLines.Hint(b.fieldLine);
        if (b.Corridor) return "从一栋房屋拖到另一栋，搭起连廊";
        if (b.tool == Tool.Custom && Lab is { } lab) return lab.ShortHint;
        return Device.HasTouchscreen ? TouchHint(b) : Hint(b.tool);
    }
}
