namespace Reedhaven;

/// <summary>
/// What buildings are called. The player reads these names, and by them wishes, photo tasks, the almanac and the sounds know
/// what stands: whoever builds a thing and whoever looks for it take its name from here.
/// </summary>
public static class Called
{
    // Uses of houses in the water town
    public const string
        Home = "民居", Shop = "铺子", Restaurant = "酒楼", Inn = "客栈", TeaHouse = "茶馆", Workshop = "作坊", Gatehouse = "门楼",
        CanalHouse = "水阁人家", Hall = "祠堂", Tower = "楼阁", Dyehouse = "染坊", Apothecary = "药堂", Study = "书斋";

    // In its yards and on its lakes
    public const string
        YardWall = "院墙", WindowWall = "漏窗墙", YardGate = "院门", MoonGate = "月洞门", BambooFence = "竹篱", LakePavilion = "湖心亭";

    // Its bridges
    public const string StoneArch = "石拱桥", CoveredBridge = "廊桥", FlatBridge = "平桥", Jetty = "栈桥";

    // Uses of houses in the highland
    public const string
        SweetTeaHouse = "甜茶馆", HerbShop = "藏药铺", ThangkaStudio = "唐卡画坊", ButterTeaHouse = "酥油茶坊", Coppersmith = "铜器作坊",
        ScriptureHouse = "经书坊", IncenseHouse = "藏香阁", HighlandInn = "雪域客栈", BarleyStore = "青稞粮仓", HerdersTower = "牧民石碉";

    // Its landmarks
    public const string
        WhiteStupa = "藏式白塔", PrayerWheels = "转经亭", IncenseAltar = "煨桑祭台", ManiStones = "玛尼经堆", BellPavilion = "金顶钟鼓亭", TeaShelter = "藏式茶棚亭";

    // Its bridges
    public const string FlagBridge = "经幡吊桥", PierBridge = "石砌古桥", LakePier = "雪湖栈桥", LogBridge = "藏式木桥";
}
