namespace Reedhaven;

// What the villagers of the water town wish for, and how the town grows by it. Open wishes and finished goals are stored by
// their row, so the order never changes.
public static partial class Wishes
{
    /// <summary>What a villager may wish for.</summary>
    /// <param name="who">Has at most one open wish.</param>
    /// <param name="key">The figure of the <see cref="Census"/> that has to grow, by <paramref name="n"/>.</param>
    /// <param name="minHouses">Nobody wishes for it before so many houses stand.</param>
    /// <param name="need">Nor before this figure is at least 1.</param>
    public readonly record struct Kind(string who, string line, string ask, string key, int n, string how, int minHouses, string need = "");

    /// <summary>Something to reach once.</summary>
    /// <param name="key">A figure of the <see cref="Census"/>, or something that has been seen.</param>
    public readonly record struct Goal(string title, string key, int n);

    /// <summary>How many wishes have to come true for each level.</summary>
    public static readonly int[] LevelAt = [0, 2, 5, 9, 14, 20, 27, 35];

    static readonly string[] levels = ["小渔村", "小村落", "村庄", "小镇", "泽国", "名镇", "江南名城", "人间仙境"];

    /// <summary>What begins with a level, told when it is reached.</summary>
    static readonly string[] unlocks = ["", "每天有三样东西等你帮忙找", "你不在的时候，居民会给你写信", "有了拍照任务", "", "", "", ""];

    static readonly Kind[] kinds =
    [
        // who, what is said, what is wished for, figure, how much more, how it is done, houses before, need
        new("书生小林",       "过河要绕好远，想要一座石拱桥",         "一座石拱桥",   Called.StoneArch,     1,  "石板路选石拱桥，再画过一条河",         3,  ""),
        new("雨天出门的阿婆", "下雨也想过河，想要一座廊桥",           "一座廊桥",     Called.CoveredBridge, 1,  "修改工具点一座桥，换成廊桥",           3,  "bridges"),
        new("船娘阿秀",       "想要个栈桥好靠船",                     "一座栈桥",     Called.Jetty,         1,  "把石板路从岸边画进水里",               3,  ""),
        new("茶客老周",       "想找个地方喝早茶",                     "一间茶馆",     Called.TeaHouse,      1,  "修改工具点一栋房子，用途选茶馆",       3,  ""),
        new("货郎阿福",       "想多几家铺子做买卖",                   "两家铺子",     Called.Shop,          2,  "修改工具点房子，用途选铺子",           3,  ""),
        new("酒客老陈",       "想要一家酒楼，晚上喝两杯",             "一家酒楼",     Called.Restaurant,    1,  "修改工具点一栋房子，用途选酒楼",       3,  ""),
        new("赶路的远客",     "想住一晚，岛上还没有客栈",             "一家客栈",     Called.Inn,           1,  "修改工具点一栋房子，用途选客栈",       3,  ""),
        new("老木匠",         "想开一间作坊",                         "一间作坊",     Called.Workshop,      1,  "修改工具点一栋房子，用途选作坊",       3,  ""),
        new("打鱼的一家",     "想住在水边，推窗就是河",               "一户水阁人家", Called.CanalHouse,    1,  "修改工具点河边的房子，用途选水阁人家", 5,  ""),
        new("画师",           "想要一座楼阁，登高看看风景",           "一座楼阁",     Called.Tower,         1,  "修改工具点一栋房子，用途选楼阁",       6,  ""),
        new("巷口的孩子们",   "想要个亭子躲太阳",                     "一座亭子",     "pavilions",          1,  "房子工具选亭阁，点一下",               3,  ""),
        new("新来的一家",     "想在岛上安个家",                       "三栋新房子",   "houses",             3,  "用房子工具刷一片",                     3,  ""),
        new("王婆婆",         "想在河边多种几棵树",                   "六棵树",       "trees",              6,  "用树工具拖一下",                       3,  ""),
        new("挑担的脚夫",     "路太少了，想多几条石板路",             "十格石板路",   "paths",              10, "用石板路工具画",                       3,  ""),
        new("渔翁",           "岛太小了，想再大一点",                 "四十格陆地",   "land",               40, "用陆地工具往外画",                     3,  ""),
        new("园子的主人",     "想在院墙上开个月洞门",                 "一个月洞门",   Called.MoonGate,      1,  "修改工具点一段院墙，换成月洞门",       6,  Called.YardWall),
        new("园子的主人",     "想要一面漏窗墙，看看隔壁的花",         "一面漏窗墙",   Called.WindowWall,    1,  "修改工具点一段院墙，换成漏窗",         6,  Called.YardWall),
        new("热闹的街坊",     "想要镇上再大一些",                     "五栋新房子",   "houses",             5,  "用房子工具刷出一条街",                 10, ""),
        new("摆渡的老汉",     "想再多一座桥",                         "一座新桥",     "bridges",            1,  "用石板路画过河",                       6,  ""),
        new("船娘阿秀",       "愿一盏河灯穿过两座桥",                 "一灯过两桥",   "lanternTrips",       1,  "在水面放河灯，让同一盏灯穿过两座桥",   3,  "bridges"),
        new("画师",           "想坐在湖心画两岸的风景",               "一座湖心亭",   Called.LakePavilion,  1,  "用亭阁工具点一处靠岸的水面",           3,  ""),
        new("染娘阿青",       "想开一间蓝印花布染坊，晒满整条街的布", "一间染坊",     Called.Dyehouse,      1,  "修改工具点一栋房子，用途选染坊",       4,  ""),
        new("郎中老孙",       "镇上缺一家百草药堂，街坊抓药方便些",   "一家药堂",     Called.Apothecary,    1,  "修改工具点一栋房子，用途选药堂",       4,  ""),
        new("书生小林",       "想有间安静读书写字的书斋",             "一间书斋",     Called.Study,         1,  "修改工具点一栋房子，用途选书斋",       5,  ""),
    ];

    static readonly Goal[] goals =
    [
        new("画出一座小岛",         "land",               80),
        new("种 10 棵树",           "trees",              10),
        new("修一条石板路",         "paths",              8),
        new("盖 5 栋房子",          "houses",             5),
        new("架一座桥",             "bridges",            1),
        new("盖一座亭子",           "pavilions",          1),
        new("开一间铺子",           Called.Shop,          1),
        new("有一座廊桥",           Called.CoveredBridge, 1),
        new("有一座栈桥",           Called.Jetty,         1),
        new("用自建盖一栋房子",     "custom",             1),
        new("看一场雨",             "rain",               1),
        new("看一场雪",             "snow",               1),
        new("等到天黑，看家家点灯", "night",              1),
        new("拍一张照片",           "photo",              1),
        new("盖满 30 栋房子",       "houses",             30),
        new("实现 10 个心愿",       "granted",            10),
    ];

    public static readonly Book Town = new("rh.wishes", levels, unlocks, kinds, goals);
}
