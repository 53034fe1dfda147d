namespace Reedhaven;

// The tools of the lab, and what is said of them
public sealed partial class BuildLab
{
    /// <summary>One tool: what the player sees of it, a line on what it does, one on what can be done with the chosen thing, and a whole sentence.</summary>
    public sealed record ToolInfo(Mode Mode, string Label, string Icon, string Hint, string PickedHint, string Help);

    /// <summary>In the order in which they are offered.</summary>
    public static readonly ToolInfo[] Tools =
    [
        new(Mode.House, "房子", "build.house", "在地上拖出一栋房子；点房子改它", "拖白点改大小、墙高、屋顶；拖房子挪位置",
            "在地上拖出一个矩形起房子（吸附格子，按住 Alt 自由摆放）；点房子选中它"),
        new(Mode.Wall, "园墙", "build.wall", "画一道墙；画回起点就围成一栋房子", "拖白点改墙高、屋顶",
            "按住拖动画园墙，Shift 画直墙；画回起点就围成一栋房子，自动盖顶；沿着已有的墙再画一遍换个样子"),
        new(Mode.Path, "小路", "build.path", "画小路：碰到墙开门，画过水架桥", "",
            "画小路：路画到墙边会开门，宽了开拱门、月洞门；画过水面会架桥，同样的路再画一遍换一座桥"),
        new(Mode.Terrain, "地形", "build.terrain", "画一道山脊，点一下堆土丘", "拖白点改高度、坡度；拖山脊搬走",
            "按住拖动画一道山脊，点一下堆一座土丘；点山脊选中它，拖动整条搬走，Shift 点掉"),
        new(Mode.Plant, "花草", "build.plant", "刷花草", "",
            "按住拖动刷花草，按住 Shift 拔掉刷过的；房子墙脚会自己摆些缸罐柴堆"),
        new(Mode.Decor, "装饰", "build.decor", "点墙挂上装饰，再点拿掉", "",
            "选一样装饰点到房子的墙上：灯笼挂檐下，花槽放墙脚，烟囱穿屋顶，招牌挂门头；同一处再点一次拿掉"),
        new(Mode.Bed, "花台", "build.bed", "点路和墙围住的草地，换花台样式", "",
            "路和墙围住的草地会长成花台；选样式和颜色，点一个花台刷上，同样的再刷一遍重新布置"),
        new(Mode.Loop, "圈选", "build.lasso", "画个圈：空地上盖房，圈住东西换一个，圈屋顶只改屋顶", "",
            "画个圈：空地上盖房子，大圈围园墙，小圈种花；圈住已有的东西换一个；圈在屋顶或墙上只改那部分；圈水面长出陆地"),
        new(Mode.Place, "放置", "build.place", "选一样，点地面放下", "拖动挪位置",
            "选一栋建筑或小品，点地面放下；点已放的可以拖动"),
        new(Mode.Erase, "擦除", "eraser", "擦小路；点房子、墙、建筑拆掉", "",
            "擦小路；点房子、墙、建筑拆掉"),
    ];

    static readonly ToolInfo[] desertTools =
    [
        Of(Mode.Place),
        Of(Mode.Terrain),
        Of(Mode.Loop) with { Hint = "画个圈：空地上长楼房，圈住东西换一个", Help = "画个圈：空地上长楼房，小圈长荒草；圈住已有的东西换一个；圈水坑填成沙地" },
        Of(Mode.Erase) with { Hint = "点建筑、小品拆掉", Help = "点建筑、小品拆掉" },
    ];

    static ToolInfo Of(Mode mode) => Array.Find(Tools, t => t.Mode == mode)!;

    /// <summary>In the wasteland nobody builds new houses.</summary>
    public static ToolInfo[] ToolsNow => Island.Desert ? desertTools : Tools;

    /// <summary>The tool in hand. Windows and ivy are two of the decorations.</summary>
    public Mode Tool => mode is Mode.Window or Mode.Ivy ? Mode.Decor : mode;

    /// <summary>One line for what can be done now.</summary>
    public string ShortHint => mode switch
    {
        Mode.Window => "点墙开窗，再点关掉",
        Mode.Ivy => "点墙脚种常春藤，再点拔掉",
        _ when Array.Find(ToolsNow, t => t.Mode == mode) is { } tool => AnythingPicked && tool.PickedHint.Length > 0 ? tool.PickedHint : tool.Hint,
        _ => "",
    };

    /// <summary>Counts what found no room where it was put.</summary>
    public int Refusals { get; private set; }

    public void NoRoom()
    {
        Refusals++;
        BuildSfx.Play("unbuild", 1, 1, 0.06f);
    }

    /// <summary>The lab is in use, also while the hand only turns the view.</summary>
    public bool InUse => sight.Building;
}
