/*
 * Turns the state, goal and role of a person into a short Chinese phrase, and holds the titles and
 * names to go with it. Doing settles the cases that depend on state or company first, then hands
 * the rest to Going for walkers and Standing for everybody else.
 */
namespace Reedhaven;

// Names, and words for what somebody is doing.
public sealed partial class Townsfolk
{
    // In the order of the roles
    static readonly (string title, string[] names)[] Who =
    [
        ("街坊", ["阿秀", "春兰", "月娥", "巧云", "阿珍", "桂花", "小莲", "玉梅", "阿英", "秋月", "金凤", "阿香"]),
        ("街坊", ["阿福", "老陈", "大川", "根生", "水生", "阿旺", "长庚", "阿宝", "老吴", "大有", "阿贵", "金生"]),
        ("书生", ["小林", "文远", "子安", "明轩", "之谦", "伯言"]),
        ("老人家", []),
        ("孩子", ["小豆子", "阿毛", "团团", "小满", "虎子", "丫丫", "小石头", "阿宝"]),
        ("货郎", ["阿福", "老孙", "阿四"]),
        ("挑夫", ["大力", "阿牛", "老三"]),
        ("渔夫", ["老张", "水根", "阿海"]),
        ("洗衣的", ["阿菊", "春花", "小翠"]),
        ("卖花的", ["小梅", "阿杏", "小桃"]),
        ("挑水的", ["阿根", "老六", "阿土"]),
        ("遛鸟的", ["老周", "钱伯", "老冯"]),
        ("更夫", ["老更", "阿夜", "老郑"]),
    ];
    /// <summary>
    /// The row of the elders above has no names; theirs stand here, split by sex, so that role
    /// needs its own handling when a name is picked.
    /// </summary>
    static readonly string[] ElderMen = ["周阿公", "陈阿公", "福伯", "老钱"], ElderWomen = ["吴阿婆", "王阿婆", "李阿婆", "张阿婆"];

    string Doing(Person p)
    {
        if (Island.Snowland) return HighlandDoing(p);
        if (p.state == State.Home) return "正往家走";
        // Think empties the path on reaching the roof, which is what turns seeking cover into
        // standing under it.
        if (p.state == State.Shelter) return p.timer > 0 || p.path.Count == 0 ? "在屋檐下躲雨" : "正找地方躲雨";
        // Followers are described by their company before their goal is looked at.
        if (p.leader is not null) return p.role == Role.Child ? "跟着大人出来逛" : "和家里人一起出来走走";
        // A goal that is no valid place counts as a corner, which has no arm of its own below, so
        // the role or the last arm decides.
        var kind = IsPoi(p.goal) ? pois[p.goal].kind : PoiKind.Corner;
        return p.state == State.Walk ? Going(p, kind) : Standing(p, kind);
    }

    /// <summary>
    /// The first fitting arm wins, so place goes before role: a fisher at the water fishes, but on
    /// a bridge watches boats. Talking shows only in the last arm; two who chat on a bridge still
    /// watch boats.
    /// </summary>
    static string Standing(Person p, PoiKind kind) => (kind, p.role) switch
    {
        (PoiKind.Door, _) => p.goal == p.home ? "在自家门口站着" : "在邻居门口说话",
        (PoiKind.Bridge, _) => "在桥上看船",
        (PoiKind.Water, Role.Fisher) => "在钓鱼",
        (PoiKind.Water, Role.Washer) => "在洗衣裳",
        (PoiKind.Water, Role.WaterCarrier) => "在打水",
        (PoiKind.Water, _) => "在水边看鱼",
        (PoiKind.Covered, _) => "在廊桥里歇脚",
        (PoiKind.Stall, _) => "在摊子前挑东西",
        (PoiKind.Vendor, _) => "在看摊子",
        (PoiKind.Seat, _) => "坐着歇一会儿",
        (PoiKind.Watch, _) => "在看热闹",
        (PoiKind.Teller, _) => "在说书",
        (PoiKind.Kite, _) => "在空地上玩",
        (_, Role.Peddler) => "在叫卖",
        (_, Role.FlowerGirl) => "在卖花",
        (_, Role.BirdKeeper) => "在遛鸟",
        (_, Role.Watchman) => "在打更",
        _ => p.chat is null ? "站着歇一会儿" : "在和人聊天",
    };

    /// <summary>
    /// The first arm ignores place and role, so one's own door reads as going home and not as a
    /// visit. The last depends on the hour: 19.2 still counts as day, 20 as night.
    /// </summary>
    string Going(Person p, PoiKind kind) => (kind, p.role) switch
    {
        _ when p.goal == p.home => "正往家走",
        (PoiKind.Door, _) => "去串门",
        (PoiKind.Bridge, _) => "正往桥上去",
        (PoiKind.Water, Role.Fisher) => "去水边钓鱼",
        (PoiKind.Water, Role.Washer) => "去河边洗衣裳",
        (PoiKind.Water, Role.WaterCarrier) => "去打水",
        (PoiKind.Water, _) => "去水边走走",
        (PoiKind.Covered, _) => "正往廊桥去",
        (PoiKind.Stall, _) => "去摊子上看看",
        (PoiKind.Vendor, _) => "去看自己的摊子",
        (PoiKind.Seat, _) => "去树下坐坐",
        (PoiKind.Watch or PoiKind.Teller, _) => "去街口凑热闹",
        (PoiKind.Kite, _) => "去空地上玩",
        (_, Role.Peddler) => "走街串巷卖货",
        (_, Role.Porter) => "正挑着货赶路",
        (_, Role.BirdKeeper) => "提着鸟笼散步",
        (_, Role.Watchman) => "正在巡夜",
        _ => hourNow is >= 5.5f and <= 19.2f ? "在街上闲逛" : "夜里出来走走",
    };
}
