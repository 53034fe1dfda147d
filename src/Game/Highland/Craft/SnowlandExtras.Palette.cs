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
    public const string ItemGroup = "街巷小件", AlpineGroup = "高山植物", WorkshopGroup = "雪域工艺";
    public static readonly string[] Groups = ["名胜古迹", "寺塔", "民居", "桥栈", "院墙小品", ItemGroup, AlpineGroup, WorkshopGroup];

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
