namespace Reedhaven;

// The paints of the highland, and its small tables. They stand in one file because fields of one class in several files are set in no fixed order.
public static partial class TibetanHouses
{
    // Walls
    public static readonly Color WhiteWall = Geo.Hex("#e6dcc9"), CreamWall = Geo.Hex("#dfd3be"), EarthOchre = Geo.Hex("#b58c5a"),
        RedWall = Geo.Hex("#88362d"), OchreWall = Geo.Hex("#b88444");
    public static readonly Color StoneWall = Geo.Hex("#7d776d"), StoneWarm = Geo.Hex("#8e8374"), StoneDark = Geo.Hex("#524d47"),
        StoneLight = Geo.Hex("#aba294"), PlinthStone = Geo.Hex("#6e6961");

    // Trims: the frieze of brushwood below a roof, and the black surrounds of windows
    public static readonly Color Bianma = Geo.Hex("#4a211f"), BianmaHi = Geo.Hex("#5d2b27"), TrimBlack = Geo.Hex("#242122");
    public static readonly Color TimberDark = Geo.Hex("#3f2a1d"), TimberCedar = Geo.Hex("#63442d"), TimberRed = Geo.Hex("#85382c"),
        TimberWarm = Geo.Hex("#785236");
    public static readonly Color Turquoise = Geo.Hex("#406a6d"), Cobalt = Geo.Hex("#35506d");

    // Roofs
    public static readonly Color RoofEarth = Geo.Hex("#a89a84"), ShingleDark = Geo.Hex("#473528"), ShingleMid = Geo.Hex("#5d4634"),
        ShingleLight = Geo.Hex("#73573f"), SlateRoof = Geo.Hex("#4d4e52"), SlateRoofLt = Geo.Hex("#65666b"), SnowCap = Geo.Hex("#e4e9f0");

    // Metal and light
    public static readonly Color Gold = Geo.Hex("#b27734"), GoldBright = Geo.Hex("#c98f42"), Brass = Geo.Hex("#7d5628"),
        BronzeDark = Geo.Hex("#3b2c23"), GlowWarm = Geo.Hex("#f5be64"), Embers = Geo.Hex("#f58d38"), Flame = Geo.Hex("#ffaa42");

    // What stands about
    public static readonly Color LionWhite = Geo.Hex("#e8e1d2"), LionMane = Geo.Hex("#3d6869"), BarleySack = Geo.Hex("#a48d67"),
        WineJar = Geo.Hex("#5b3a2c"), Maize = Geo.Hex("#d4a434"), Chilli = Geo.Hex("#a82c22");

    /// <summary>Panes without a light behind them.</summary>
    static readonly Color DarkGlass = Geo.Hex("#1a1d24"), SunroomGlass = Geo.Hex("#1b1f28");

    /// <summary>Sky, cloud, fire, water and earth, in the order in which prayer flags hang.</summary>
    public static readonly Color[] FlagCols = Geo.Hexes("#48688c", "#eae2d4", "#9e4438", "#486c5a", "#c49444");

    /// <summary>The letters on carved stones, in the order of their syllables.</summary>
    static readonly Color[] SlabPaint = [FlagCols[2], FlagCols[1], GoldBright, Cobalt, FlagCols[3]];

    /// <summary>What a house is used for, as the player reads it.</summary>
    public static readonly string[] Uses = [Called.SweetTeaHouse, Called.HerbShop, Called.ThangkaStudio, Called.ButterTeaHouse, Called.Coppersmith, Called.ScriptureHouse, Called.IncenseHouse, Called.HighlandInn, Called.BarleyStore, Called.HerdersTower];

    /// <summary>The street direction of a row by its number.</summary>
    public static readonly (int x, int z)[] Dirs = [(0, 1), (0, -1), (1, 0), (-1, 0)];

    internal static readonly int[] BothSides = [-1, 1], FrontSide = [1];
    internal static readonly float[] BackPosts = [-0.3f, 0.3f], SidePost = [0.18f];

    /// <summary>Half the width and the height of a door's clear opening, as shares of the door's own.</summary>
    public const float DoorHalf = 0.46f, DoorHead = 0.96f;
}
