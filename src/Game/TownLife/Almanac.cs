namespace Reedhaven;

/// <summary>风物志, the collection book: scenes worth remembering, each taken in once, in the water town and in the highland.</summary>
public static class Almanac
{
    public readonly record struct Entry(string id, string title, string clue);

    /// <summary>The scenes of one world, and what looks for those that no press takes in.</summary>
    public sealed record Album(string Key, Entry[] Entries, Action<Island, Wishes.Census, float> Look);

    static readonly Entry[] town =
    [
        new("rainbridge",   "烟雨拱桥", "岛上有石拱桥，且正值落雨时分"),
        new("lakepavilion", "水榭曲桥", "在近岸水面上建起湖心亭与九曲桥"),
        new("corridor",     "画廊听风", "在两栋房子之间拉出一条江南连廊"),
        new("nightlantern", "夜泊荷灯", "夜晚放一盏河灯，穿过至少两座桥"),
        new("skylantern",   "天灯祈愿", "在岛上放飞一盏孔明灯"),
        new("race",         "三灯竞渡", "开启三灯竞渡，看彩灯穿桥争先"),
        new("boatride",     "渔舟唱晚", "空手点一艘乌篷船，乘船游览小岛"),
        new("walk",         "曲径通幽", "点开居民卡片，化身居民走一走"),
        new("snowtown",     "雪落粉墙", "冬日落雪时，岛上已有五栋以上房子"),
        new("market",       "长街市井", "小镇热闹起来，街头长出三处以上摊位"),
    ];

    static readonly Entry[] highland =
    [
        new("pass-walk",    "转山脚步", "从居民卡片出发，步行穿过藏寨"),
        new("pass-stupas",  "山口塔林", "让三座藏式白塔立在同一座岛上"),
        new("pass-incense", "石上青烟", "在岛上建成玛尼经堆与煨桑祭台"),
        new("pass-market",  "茶香药香", "同一座村寨里开有甜茶馆与藏药铺"),
        new("pass-bell",    "暮鼓初鸣", "天黑时，岛上立着金顶钟鼓亭"),
        new("pass-snow",    "雪覆碉房", "看雪落在至少三栋藏式房屋上"),
        new("pass-light",   "雪峰来信", "在金色晨昏里拍下真正入镜的高峰"),
    ];

    /// <summary>Seconds between two looks at the town.</summary>
    const double Every = 2;

    public static readonly Album Town = new("rh.almanac.v1", town, ObserveTown), Highland = new("rh.almanac.snow.v1", highland, ObserveHighland);

    /// <summary>What has been taken in, by the keys of the albums.</summary>
    static readonly Dictionary<string, List<string>> books = [];
    static double nextLook;

    public static IReadOnlyList<Entry> Entries => Island.Kind.Almanac.Entries;

    static string Key => Island.Kind.Almanac.Key;
    static List<string> Book => books.TryGetValue(Key, out var book) ? book : books[Key] = [.. Achieved.Read(Key).Split(',', StringSplitOptions.RemoveEmptyEntries).Distinct()];

    public static bool Has(string id) => Book.Contains(id);
    public static int Count => Entries.Count(static e => Has(e.id));

    /// <summary>Grows with every scene that is taken in.</summary>
    public static int Version { get; private set; }

    /// <summary>Takes a scene into the book of this world; false when it is there already or belongs to another world.</summary>
    public static bool Unlock(string id)
    {
        if (Island.Desert || Has(id)) return false;
        foreach (var entry in Entries)
        {
            if (entry.id != id) continue;
            Book.Add(id);
            Achieved.Write(Key, string.Join(',', Book));
            Version++;
            Toolbar.Notice(Loc.F("风物志收录 · {0}", Loc.T(entry.title)));
            Haptics.Light();
            return true;
        }
        return false;
    }

    /// <summary>Reads the books again, as the next start of the program will.</summary>
    public static void Reload()
    {
        books.Clear();
        nextLook = 0;
        Version++;
    }

    /// <summary>Looks now and then whether one of the scenes lies before the player.</summary>
    public static void Observe(Island island, Wishes.Census town, float hour)
    {
        if (Clock.UnscaledTime < nextLook) return;
        nextLook = Clock.UnscaledTime + Every;
        Island.Kind.Almanac.Look(island, town, hour);
    }

    static void ObserveTown(Island island, Wishes.Census town, float hour)
    {
        var placed = island.Placed;
        if (!Has("rainbridge") && Weather.Rain > 0.1f && placed.Exists(static p => p.type == Houses.PlacedType.ArchBridge)) Unlock("rainbridge");
        if (!Has("lakepavilion") && town.Kind(Called.LakePavilion) > 0) Unlock("lakepavilion");
        if (!Has("corridor") && placed.Exists(static p => p.kind == "连廊" || p.key.StartsWith("corr:", StringComparison.Ordinal))) Unlock("corridor");
        if (!Has("snowtown") && Weather.Snowfall > 0.05f && town.houses >= 5) Unlock("snowtown");
        if (!Has("market") && Townsfolk.Liveliness > 0 && Houses.StallSpots(island.World).Count >= 3) Unlock("market");
    }

    static void ObserveHighland(Island island, Wishes.Census village, float hour)
    {
        if (village.Kind(Called.WhiteStupa) >= 3) Unlock("pass-stupas");
        if (village.Kind(Called.ManiStones) > 0 && village.Kind(Called.IncenseAltar) > 0) Unlock("pass-incense");
        if (village.Kind(Called.SweetTeaHouse) > 0 && village.Kind(Called.HerbShop) > 0) Unlock("pass-market");
        if (village.Kind(Called.BellPavilion) > 0 && Fireworks.Night(hour)) Unlock("pass-bell");
        if (village.houses >= 3 && Weather.Snowfall > 0.08f) Unlock("pass-snow");
    }
}
