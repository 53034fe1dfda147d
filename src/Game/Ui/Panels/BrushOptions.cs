using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>How the tool in hand paints: how wide, and in which of its variants.</summary>
public sealed class BrushOptions : HudPanel
{
    /// <summary>One variant of a tool: what it is called, what is said of it when it is chosen, and the brush's switch for it.</summary>
    sealed record Mode(string Label, string Held, Action<Brush, bool> Set, Func<Brush, bool> IsSet);

    static readonly float[] SculptSizes = [1, 2.5f, 5, 8], PaintSizes = [0.5f, 1.3f, 2.6f, 4];

    // The first of each stands for a brush without any switch on.
    static readonly Mode[] waterModes =
    [
        new("挖水", "挖水：拖动挖出河道水面", static (_, _) => { }, static _ => true),
        new("压平", "压平：拖动把起伏地面抹平", static (b, on) => b.alt = on, static b => b.alt),
        new("荷塘", "荷塘：在水面刷出大片盛放荷花", static (b, on) => b.lotusPond = on, static b => b.lotusPond),
    ];

    static readonly Mode[] highlandWaterModes =
    [
        .. waterModes[..2],
        new("温泉", "挖出温泉池，或在现有水面画出热气", static (b, on) => b.spring = on, static b => b.spring),
    ];

    static readonly Mode[] landModes =
    [
        new("平地", "平地：拖动填海造陆", static (_, _) => { }, static _ => true),
        new("画山", "画山：笔越大山越高", static (b, on) => b.alt = on, static b => b.alt),
        new("台地", "台地：堆出带悬崖的高台", static (b, on) => b.cliff = on, static b => b.cliff),
        new("梯田", "梯田：在山坡上画出一级级水田", static (b, on) => b.terraces = on, static b => b.terraces),
        // Only in the highland
        new("冰川", "沿山坡拖出蓝冰舌", static (b, on) => b.glacier = on, static b => b.glacier),
        new("雪峰加高", "在雪峰上再落一笔抬高山脊", static (b, on) => b.summit = on, static b => b.summit),
        new("侧碛脊", "堆出狭长的侧碛脊", static (b, on) => b.moraine = on, static b => b.moraine),
        new("冲积扇", "沿坡脚铺开有分汊沟槽的冲积扇", static (b, on) => b.fan = on, static b => b.fan),
    ];

    static readonly Mode[] treeModes =
    [
        Wood("混林", "混林：按江南水土自然混生群树", 0),
        Wood("竹海", "竹海：刷出成片摇曳翠竹林", 1),
        Wood("稻浪", "稻浪：在平地或梯田刷出金黄稻田", 2),
        Wood("银杏枫", "银杏枫：刷出金黄银杏与红枫林", 3),
    ];

    static readonly Mode[] highlandTreeModes =
    [
        Wood("冷杉林", "冷杉林：刷出覆雪高原冷杉林", 0),
        Wood("红桦金杨", "红桦金杨：刷出金黄红桦与白杨林", 1),
        Wood("格桑花海", "格桑花海：在高原草甸刷出缤纷格桑花", 2),
        Wood("经幡垭口", "经幡垭口：堆起玛尼石堆与五彩风马经幡", 3),
    ];

    /// <summary>Houses and pavilions are two tools behind one button.</summary>
    static readonly Mode[] buildingModes =
    [
        new("街屋", "街屋：拖动刷出临街房屋", static (b, on) => { if (on) b.SetTool(Tool.House); }, static b => b.tool == Tool.House),
        new("亭阁", "亭阁：点陆地放亭，点近岸水面建湖心亭", static (b, on) => { if (on) b.SetTool(Tool.Pavilion); }, static b => b.tool == Tool.Pavilion),
    ];

    // A new bridge takes the chosen kind; galleries are drawn with the same tool.
    static readonly Mode[] pathModes =
    [
        Bridge("自动", "自动架桥：依河宽自动选石拱桥或廊桥", -1),
        Bridge("石拱桥", "石拱桥：过水路架起江南石拱桥", 0),
        Bridge("廊桥", "廊桥：过水路自动架起风雨廊桥", 1),
        new("连廊", "连廊：从一栋房屋拖到另一栋搭起连廊", static (b, on) => b.Corridor = on, static b => b.Corridor),
    ];

    static readonly Mode[] highlandPathModes =
    [
        Bridge("自动", "自动架桥：依跨度选伸臂木桥、石砌古桥或经幡吊桥", -1),
        Bridge("藏式木桥", "藏式木桥：过水架起藏式伸臂圆木桥", 0),
        Bridge("经幡吊桥", "经幡吊桥：过湖自动架起五彩经幡铁索吊桥", 1),
        new("转山路", "沿陆地拖出窄石路，接到旧路即可转山", static (b, on) =>
        {
            b.kora = on;
            if (on) Bridges.Of(b.World).NewType = -1;
        }, static b => b.kora),
    ];

    static readonly Mode[] labModes =
    [
        Lab("房子", "在地上拖出一栋房子；点房子改它", BuildLab.Mode.House),
        Lab("小路", "画小路：碰到墙开门，画过水架桥", BuildLab.Mode.Path),
        Lab("园墙", "画一道墙；画回起点就围成一栋房子", BuildLab.Mode.Wall),
        Lab("擦除", "擦小路；点房子、墙、建筑拆掉", BuildLab.Mode.Erase),
    ];

    static Mode Lab(string label, string held, BuildLab.Mode mode) => new(label, held, (b, on) =>
    {
        if (on) b.island.Object.Get<BuildLab>()?.SetTool(mode);
    }, b => b.island.Object.Get<BuildLab>()?.mode == mode);

    static Mode Bridge(string label, string held, int type) =>
        new(label, held, (b, on) => { if (on) Bridges.Of(b.World).NewType = type; }, b => Bridges.Of(b.World).NewType == type);

    static Mode Wood(string label, string held, int biome) =>
        new(label, held, (b, on) => { if (on) b.treeBiome = (CellBiome)biome; }, b => b.treeBiome == (CellBiome)biome);

    static ReadOnlySpan<Mode> ModesOf(Tool tool) => tool switch
    {
        Tool.Water => (Island.Snowland ? highlandWaterModes : waterModes).AsSpan(..Island.Kind.WaterModes),
        Tool.Land => landModes.AsSpan(..Island.Kind.LandModes),
        Tool.Tree => (Island.Snowland ? highlandTreeModes : treeModes).AsSpan(..Island.Kind.TreeModes),
        Tool.Path => (Island.Snowland ? highlandPathModes : pathModes).AsSpan(..Island.Kind.PathModes),
        Tool.House or Tool.Pavilion => buildingModes.AsSpan(..Island.Kind.BuildingModes),
        Tool.Custom => labModes,
        _ => [],
    };

    readonly List<Element> sizeDots = [];
    readonly List<(Element Chip, Label Label)> modeChips = [];
    Element optLine = null!;

    public Element Bar { get; private set; } = null!;

    static bool SculptSize(Brush b) => b.tool == Tool.Land || b.tool == Tool.Water && !b.lotusPond;

    public override void Build()
    {
        Bar = Hud.BottomRight.Add(new Element
        {
            Direction = Direction.Row, WrapsChildren = true, AlignItems = Align.Center, BackgroundColor = Paper, Radius = 20, MarginBottom = 8,
        });
        // The name of the tool in hand and its hint stand to the left.
        if (!Portrait) Bar.MaxWidth = SafeW - 2 * Margin - HintBox.Least - HintBox.Gap;
        Pad(Bar, 4, 6);
        Lip(Bar, PaperEdge, 3);

        for (var i = 0; i < SculptSizes.Length; i++)
        {
            var (size, dot) = (i, 6 + 4 * i);
            var cell = Bar.Add(new Element { Width = Size.Compact ? 44 : Phone ? 32 : 38, Height = Size.Compact ? 44 : Phone ? 38 : 42, Radius = 18, AlignItems = Align.Center, Justify = Justify.Center });
            cell.Add(new Element { Width = dot, Height = dot, Radius = dot / 2f, Pickable = false });
            Press(cell, () => SetSize((SculptSize(Brush!) ? SculptSizes : PaintSizes)[size]));
            sizeDots.Add(cell);
        }
        optLine = Bar.Add(new Element { Width = 1, Height = 20, Margin = new Sides(0, Phone ? 4 : 6), BackgroundColor = PaperEdge, Pickable = false });

        for (var i = 0; i < landModes.Length; i++)
        {
            var m = i;
            modeChips.Add(Chip(Bar, "", Size.Compact ? 44 : 36, 12, Phone ? 10 : 14, () => PickMode(m)));
            (modeChips[^1].Chip.Name, modeChips[^1].Chip.MarginRight) = ("mode-" + m, Phone ? 4 : 6);
        }
    }

    void SetSize(float v)
    {
        if (SculptSize(Brush!)) Brush!.sculptRadius = v;
        else Brush!.radius = v;
        Hud.Panel<CompactTools>().Chosen();
    }

    void PickMode(int m)
    {
        var modes = ModesOf(Brush!.tool);
        for (var i = 0; i < modes.Length; i++) modes[i].Set(Brush, i == m);
        Hud.Panel<HintBox>().Hold(modes[m].Held, 2.4f);
        Hud.Panel<CompactTools>().Chosen();
    }

    public override void Refresh(Brush b)
    {
        // A switch that its tool has no chip for must not act unseen.
        if (b.tool != Tool.Land) b.cliff = b.terraces = false;
        if (b.tool != Tool.Water) b.lotusPond = false;

        var sized = b.tool <= Tool.Erase && b.tool != Tool.Pavilion;
        var modes = ModesOf(b.tool);
        Bar.Displayed = sized || modes.Length > 0;
        optLine.Displayed = sized && modes.Length > 0;

        var sizes = SculptSize(b) ? SculptSizes : PaintSizes;
        var now = SculptSize(b) ? b.sculptRadius : b.radius;
        var marked = 0;
        for (var i = 1; i < sizes.Length; i++)
            if (MathF.Abs(sizes[i] - now) < MathF.Abs(sizes[marked] - now)) marked = i;
        for (var i = 0; i < sizeDots.Count; i++)
        {
            sizeDots[i].Displayed = sized && !b.Corridor;
            sizeDots[i].BackgroundColor = i == marked ? AccentTint : AccentTint.WithAlpha(0);
            sizeDots[i][0].BackgroundColor = i == marked ? Accent : InkSoft;
        }

        var mode = modes.Length - 1;
        while (mode >= 0 && !modes[mode].IsSet(b)) mode--;
        for (var i = 0; i < modeChips.Count; i++)
        {
            var (chip, label) = modeChips[i];
            chip.Displayed = i < modes.Length;
            if (i >= modes.Length) continue;
            label.Text = Loc.T(modes[i].Label);
            MarkChip(chip, label, i == mode);
        }
    }
}
