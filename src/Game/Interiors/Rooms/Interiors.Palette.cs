namespace Reedhaven;

// Colours, pictures and tables that shell and furniture share
public sealed partial class Interiors
{
    /// <summary>A person's metre, thickness of outer walls and partitions, the ground floor above the plot, and a storey.</summary>
    public const float M = 0.16f, Wall = 0.032f, Part = 0.018f, Plinth = 0.08f, FloorH = 0.46f;

    /// <summary>Placed pieces lie on this grid.</summary>
    public const float Snap = 0.01f;

    /// <summary>What a surface is made of; the shader draws its pattern by it.</summary>
    public enum Kind
    {
        Paint, WoodX, WoodY, WoodZ, Plaster, Tiles, Bricks, Picture,
        LatticeSquares, Flame, LatticeIce, LatticeBars, TwoSided, Silk, Void, Paper,
    }

    // The building
    public static readonly Color
        Plaster = Geo.Hex("#efeadf"), Tile = Geo.Hex("#837a6e"), Brick = Geo.Hex("#776b5f"), Frame = Geo.Hex("#4a3020"), Board = Geo.Hex("#5e4330"),
        Joist = Geo.Hex("#4e3626"), Rosewood = Geo.Hex("#4b2a1c"), DarkWood = Geo.Hex("#3a2117"), Pale = Geo.Hex("#8c6c4a"), Bamboo = Geo.Hex("#b0a06a"),
        Stone = Geo.Hex("#8a8a84"), Iron = new(0.03f, 0.03f, 0.032f, 0.35f), Porcelain = new(0.78f, 0.8f, 0.82f, 0.4f),
        Cloth = Geo.Hex("#3d5877"), Bark = Geo.Hex("#54402f"), LogEnd = Geo.Hex("#a88660"), Pewter = new(0.32f, 0.31f, 0.3f, 0.5f),
        Candle = Geo.Hex("#a3291c"), Flame = new(1.4f, 0.75f, 0.3f, 1), Soot = Geo.Hex("#24211f"), Leaf = Geo.Hex("#3f6a36"), Cabbage = Geo.Hex("#8fae6a"),
        FloorBoard = Geo.Hex("#6a4a32"), Earth = Geo.Hex("#7a6a58"), Glaze = new(0.11f, 0.065f, 0.04f, 0.45f), Cobalt = new(0.06f, 0.12f, 0.36f, 0.4f);

    // The furniture
    public static readonly Color
        Chestnut = Geo.Hex("#5a3624"), Lacquer = Geo.Hex("#24140e"), Brass = new(0.5f, 0.38f, 0.16f, 0.35f), Gauze = Geo.Hex("#e6e2d6"), Linen = Geo.Hex("#d8cfbd"),
        Straw = Geo.Hex("#b49c62"), Copper = new(0.52f, 0.26f, 0.12f, 0.3f), Sack = Geo.Hex("#b7a684"), Rice = Geo.Hex("#e9e2cf"), JarRed = Geo.Hex("#8a2a1c"), Mud = Geo.Hex("#6e5a46");

    // The highland
    public static readonly Color
        Cedar = Geo.Hex("#774630"), Oxblood = Geo.Hex("#823d32"), Saffron = Geo.Hex("#cd9955"), Indigo = Geo.Hex("#374f61"), YakWool = Geo.Hex("#e2cda7"), Jade = Geo.Hex("#547471");

    /// <summary>Outlines and ghosts while a piece is moved: it may stand here, it may not, it is chosen.</summary>
    public static readonly Color GoodTint = new(0.45f, 0.8f, 0.45f, 1), BadTint = new(0.9f, 0.4f, 0.36f, 1), PickTint = new(0.96f, 0.86f, 0.5f, 1);

    // The pictures of the interior's material, measured in pixels from the upper left
    public static readonly Rect
        AtlasScroll = AtlasRect(0, 0, 320, 736), AtlasPainting = AtlasRect(26, 126, 268, 530), AtlasCoupletR = AtlasRect(336, 0, 112, 720), AtlasCoupletL = AtlasRect(464, 0, 112, 720),
        AtlasPlaque = AtlasRect(592, 0, 432, 128), AtlasPlaque2 = AtlasRect(896, 880, 128, 56), AtlasStove = AtlasRect(592, 144, 432, 112), AtlasGod = AtlasRect(592, 272, 96, 136),
        AtlasFu = AtlasRect(704, 272, 136, 136), AtlasHerbs = AtlasRect(848, 272, 176, 136), AtlasFrontal = AtlasRect(592, 424, 432, 176), AtlasMenu = AtlasRect(592, 608, 432, 136),
        AtlasIndigo = AtlasRect(0, 752, 256, 256), AtlasCushion = AtlasRect(272, 752, 128, 128), AtlasChairback = AtlasRect(416, 752, 64, 224), AtlasHengfu = AtlasRect(496, 752, 416, 120),
        AtlasQuilt = AtlasRect(496, 880, 256, 140), AtlasTablet = AtlasRect(768, 880, 120, 140);

    /// <summary>The finishes a player may give a piece.</summary>
    public static readonly Color[] Finishes = [Geo.Hex("#8c6c4a"), Geo.Hex("#5a3624"), Geo.Hex("#24140e"), Geo.Hex("#8a2a1c")];
    public static readonly string[] FinishNames = ["本色木", "栗壳色", "黑漆", "朱漆"];

    /// <summary>Groups of the catalogue.</summary>
    public static readonly string[] Groups = ["坐具", "桌案", "床柜", "器物", "摆件", "灯具", "挂件", "生意"];

    /// <summary>What a room is for.</summary>
    public enum RK
    {
        Hall, Kitchen, Bedroom, Study, Store, Shop, TeaRoom, Dining, Private, Lobby,
        Guest, Workshop, WaterRoom, Entry, GateRoom, Ancestral, Sitting, BackHall, Living, Attic,
    }

    public static readonly string[]
        RoomNames = ["堂屋", "灶间", "卧房", "书房", "杂间", "店堂", "茶堂", "饭堂", "雅座", "柜房", "客房", "作坊", "临水间", "门厅", "门房", "祠堂", "起居间", "正厅", "起居间", "阁楼"],
        SnowRoomNames = ["藏式堂屋", "酥油灶间", "藏式卧房", "经堂书斋", "杂间", "藏铺堂", "酥油茶堂", "茶饭堂", "雅座", "客栈柜房", "藏式客房", "唐卡作坊", "临湖间", "门厅", "门房", "佛堂经殿", "起居间", "正厅", "起居间", "晒台阁楼"];

    /// <summary>Orders in which the walls of a room are tried: 0 is the front, 1 the back, 2 left, 3 right.</summary>
    public static readonly int[] AnyWall = [1, 2, 3, 0], BackFirst = [1, 2, 3], SidesFirst = [2, 3, 1], FrontFirst = [0, 2, 3, 1];

    /// <summary>Heights of the rails of the painted chest, and where a bound scripture is tied.</summary>
    public static readonly float[] ChestRails = [0.022f, 0.049f, 0.11f, 0.128f], BookTies = [-0.021f, 0.018f];

    /// <summary>Texture coordinates of a part of the picture atlas.</summary>
    public static Rect AtlasRect(float x, float y, float w, float h) => new(x / 1024, 1 - (y + h) / 1024, w / 1024, h / 1024);

    public static readonly Vector3 Up = Vector3.UnitY, Right = Vector3.UnitX, Forward = Vector3.UnitZ;

    /// <summary>Turned by quarters about an upright axis: the front comes to the right.</summary>
    public static Vector3 Quarter(Vector3 d, int turns) => turns switch
    {
        1 => new Vector3(d.Z, d.Y, -d.X),
        2 => new Vector3(-d.X, d.Y, -d.Z),
        3 => new Vector3(-d.Z, d.Y, d.X),
        _ => d,
    };
}
