namespace Reedhaven;

// Colours and tables of all highland pieces. They stand in one file because fields of one class in several files are set in no fixed order.
public static partial class SnowlandExtras
{
    // Stone and ice
    public static readonly Color Rubble = Geo.Hex("#8c8579"), RubbleDark = Geo.Hex("#5d5750"), Mortar = Geo.Hex("#67625d"),
        PodiumRecess = Geo.Hex("#59524a"), GeoTintSlate = Geo.Hex("#62646a"), GeoTintGranite = Geo.Hex("#969288"), GeoTintOchre = Geo.Hex("#8c7864");
    public static readonly Color IceCascade = Geo.Hex("#7baec2"), IceFoam = Geo.Hex("#dce8ee");

    // Metal
    public static readonly Color Iron = Geo.Hex("#403f42"), IronEdge = Geo.Hex("#686361"), BurnishedGold = Geo.Hex("#bc8038"),
        GoldTrim = Geo.Hex("#c99248"), CopperWarm = Geo.Hex("#965632");

    // Paint
    public static readonly Color LapisDeep = Geo.Hex("#35506d"), CrimsonDeep = Geo.Hex("#7d3129"), Maroon = Geo.Hex("#6b2a24");

    // Wood, straw and rope
    public static readonly Color EndGrain = Geo.Hex("#91704f"), SplitEnd = Geo.Hex("#b6966b"), Straw = Geo.Hex("#b49a60"),
        DryCut = Geo.Hex("#a89062"), HayShadow = Geo.Hex("#77603c"), Hemp = Geo.Hex("#8e7351");

    // Alpine plants
    public static readonly Color FoliageRib = Geo.Hex("#a5b282"), FoliageBack = Geo.Hex("#bfd0a7"), SepalGreen = Geo.Hex("#53684d"),
        SepalLight = Geo.Hex("#96a070"), FlowerCup = Geo.Hex("#c6bc63");
    public static readonly Color CorollaBase = Geo.Hex("#34347b"), CorollaEdge = Geo.Hex("#c6cee9"), SheathShade = Geo.Hex("#939059"),
        SheathPink = Geo.Hex("#bd8271"), SheathLining = Geo.Hex("#bc936e");
    public static readonly Color HullGold = Geo.Hex("#a68a61"), HullValley = Geo.Hex("#69624a"), HullInside = Geo.Hex("#574f40"),
        GoldBristle = Geo.Hex("#d2ae78"), YoungBristle = Geo.Hex("#b8b294");

    /// <summary>Blossoms of potted flowers.</summary>
    public static readonly Color[] BloomCols = Geo.Hexes("#c8372d", "#d96a8e", "#e5b92f", "#f1ece0", "#b8397a", "#e0793a");

    /// <summary>Foliage of sacred cypresses and of juniper for incense.</summary>
    public static readonly Color[] CypressLeaves = Geo.Hexes("#243d36", "#335047", "#1c322d", "#415e52");

    // The shelves of the highland's catalogue
    public const string ItemPrefix = "snow.item.", ItemGroup = "街巷小件", AlpineGroup = "高山植物", WorkshopGroup = "雪域工艺";
    public static readonly string[] Groups = ["名胜古迹", "寺塔", "民居", "桥栈", "院墙小品", "街巷小件", "高山植物", "雪域工艺"];

    /// <summary>The village items: how the catalogue calls them, what the player reads, and their size.</summary>
    public static readonly (string id, string name, Vector3 size)[] VillageItems =
    [
        ("mani-pocket",   "路口小玛尼堆", new(0.4f, 0.49f, 0.4f)),
        ("mani-shelf",    "叠石玛尼台", new(0.77f, 0.6f, 0.6f)),
        ("mani-high",     "垭口大玛尼堆", new(1.14f, 0.9f, 0.86f)),
        ("wind-array",    "五杆经幡阵", new(1.15f, 1.09f, 0.74f)),
        ("wheel-bay",     "转经筒廊段", new(1.02f, 0.69f, 0.5f)),
        ("stupa-one",     "路旁单白塔", new(0.57f, 0.97f, 0.57f)),
        ("stupa-three",   "三座村口白塔", new(1.34f, 1.02f, 0.59f)),
        ("sang-pot",      "石座煨桑炉", new(0.62f, 0.6f, 0.55f)),
        ("hair-tent",     "短绳牦牛毛帐", new(1.42f, 0.81f, 1.12f)),
        ("fold",          "木栅畜圈", new(1.1f, 0.43f, 0.93f)),
        ("fodder",        "越冬草垛", new(0.8f, 0.76f, 0.66f)),
        ("barley-dryer",  "双架晒青稞", new(0.98f, 0.63f, 0.73f)),
        ("mill",          "溪畔水磨坊", new(1.56f, 1.05f, 1.29f)),
        ("timber-walk",   "双梁木便桥", new(0.81f, 0.78f, 2.94f)),
        ("slab-walk",     "三跨石板便桥", new(0.88f, 0.51f, 2.94f)),
        ("spring-bath",   "砌石温泉池", new(1.24f, 0.33f, 1.02f)),
        ("tether",        "系马桩", new(0.52f, 0.71f, 0.4f)),
        ("relay",         "马帮歇脚驿", new(1.45f, 1.02f, 1.1f)),
        ("tea-stall",     "茶碗摊", new(1.12f, 0.86f, 0.78f)),
        ("wool-stall",    "织毡摊", new(1.12f, 0.86f, 0.78f)),
        ("barley-stall",  "炒青稞摊", new(1.12f, 0.86f, 0.78f)),
        ("butter-door",   "门前酥油茶筒", new(0.84f, 0.76f, 0.68f)),
        ("thangka-stage", "村口晒佛台", new(1.4f, 1.25f, 0.93f)),
        ("water-yoke",    "背水歇脚处", new(0.78f, 0.49f, 0.6f)),
    ];

    /// <summary>The row of a village item by its full name in the catalogue.</summary>
    public static readonly Dictionary<string, int> ItemIndex = Enumerable.Range(0, VillageItems.Length).ToDictionary(static k => ItemPrefix + VillageItems[k].id);

    /// <summary>Plans of the three tower houses in half sizes: a square, a star, and an octagon with a long front and back.</summary>
    public static readonly Vector2[][] TowerRing =
    [
        [new(-1, 1), new(1, 1), new(1, -1), new(-1, -1)],
        [new(-0.32f, 0.64f), new(0.32f, 0.64f), new(0.5f, 0.866f), new(0.58f, 0.34f), new(1, 0), new(0.58f, -0.34f), new(0.5f, -0.866f), new(0, -0.62f), new(-0.5f, -0.866f), new(-0.58f, -0.34f), new(-1, 0), new(-0.58f, 0.34f), new(-0.5f, 0.866f)],
        [new(-0.55f, 1), new(0.55f, 1), new(1, 0.54f), new(1, -0.54f), new(0.55f, -1), new(-0.55f, -1), new(-1, -0.54f), new(-1, 0.54f)],
    ];

    /// <summary>A square whose corners step back twice, beginning at the front and going round towards +x.</summary>
    public static readonly Vector2[] KumbumPlan = MakeKumbumPlan();

    /// <summary>Where the gate of an adobe court stands.</summary>
    public const float AdobeGateX = 0.27f;

    /// <summary>From a street's cell to its neighbours.</summary>
    internal static readonly (int x, int z)[] StreetDirs = [(0, 1), (0, -1), (1, 0), (-1, 0)];

    /// <summary>Kinds of street scene that suit a place.</summary>
    internal static readonly int[][] CornerKinds =
    [
        [3, 4, 8, 9],          // junction
        [6, 5, 2, 10, 11],     // door
        [0, 6, 7, 12, 13],     // yard
        [4, 14, 15, 7, 16],    // shore
        [0, 1, 2, 17, 18, 19], // foothill
        [3, 20, 21, 22, 23],   // temple
    ];

    /// <summary>Where the stripes of a woven band begin and end.</summary>
    internal static readonly float[] WaysideWeft = [0, 0.065f, 0.34f, 0.66f, 0.94f, 1];

    static Vector2[] MakeKumbumPlan()
    {
        ReadOnlySpan<Vector2> quarter = [new(-0.57f, 1), new(0.57f, 1), new(0.57f, 0.84f), new(0.84f, 0.84f), new(0.84f, 0.57f)];
        var plan = new Vector2[4 * quarter.Length];
        for (var i = 0; i < plan.Length; i++)
        {
            var p = quarter[i % quarter.Length];
            for (var turn = i / quarter.Length; turn > 0; turn--) p = new Vector2(p.Y, -p.X);
            plan[i] = p;
        }
        return plan;
    }
}
