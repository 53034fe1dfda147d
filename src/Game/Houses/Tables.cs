namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Height of one floor and of the stone plinth under the walls.</summary>
    public const float FloorH = 0.46f, Plinth = 0.08f;

    /// <summary>The module of imported pieces, and how far a roof reaches beyond an open gable.</summary>
    public const float M = 0.16f;

    public const float Bay = 0.56f;

    /// <summary>How far the fronts of a row stand back from the edge of their cells.</summary>
    public const float Setback = 0.07f;

    public const float RoofScale = 1.18f;
    public const float PorchDeep = 0.3f;
    public const float TierStep = 0.3f;

    /// <summary>Cells from one landmark site to the next.</summary>
    public const int LandmarkTile = 10;

    public const float CornerDepth = 0.13f, CornerArm = 4.96f;

    /// <summary>The scale of all shop goods.</summary>
    public const float GS = 0.192f;

    public const float AwningDrop = 0.12f;
    public const float BedLong = 0.84f, BedDeep = 0.54f;
    public const int CopingLod = 1;
    public const float HanokFront = 0, AwningYaw = 0, CanopyYaw = 0;

    public const float LabPlinth = 0.08f, LabFloorH = 0.46f, LabMinH = 0.448f, LabMaxH = 1.12f;
    public const float LabWallT = 0.06f, LabWallT2 = 0.05f;
    public const float FreeWallT = 0.06f, FreeOver = 0.15f, FreeCell = 0.025f, FreeOverhang = 0.15f;

    /// <summary>The four neighbours of a cell in turning order.</summary>
    public static readonly (int x, int z)[] Sides = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    /// <summary>The four directions a row can face; a row's front index counts in this list.</summary>
    public static readonly (int x, int z)[] Dirs = [(0, 1), (0, -1), (1, 0), (-1, 0)];

    /// <summary>Imported door leaves for homes.</summary>
    public static readonly string[] HomeDoors = ["d11", "d14", "d16", "d17"];

    /// <summary>Window pieces of the yard walls.</summary>
    public static readonly string[] Windows =
        ["open1K", "open1W", "open2K", "open2W", "lattice1K", "lattice1W", "lattice2K", "lattice2W"];

    /// <summary>Imported windows with width and height in modules. The wide one stands twice, to be drawn twice as often.</summary>
    public static readonly (string name, float width, float height)[] Windows12 =
    [
        ("w14", 1.2f, 1.4f), ("w15", 1.2f, 1.4f), ("w16", 1.2f, 1.4f), ("w17", 1.2f, 1.4f), ("w13", 1.2f, 1.2f),
        ("w19", 1.2f, 1.8f), ("w11", 0.6f, 1.8f), ("w12", 1.6f, 0.8f), ("w12", 1.6f, 0.8f),
    ];

    /// <summary>Catalogue pieces that may stand in a street row as a whole house.</summary>
    public static readonly string[] HanokHouses =
    [
        "SM_Hanok_A", "SM_Sanga01", "SM_Sanga03", "SM_Sm_LeftStore", "SM_Sm_LeftStore_NoDoor", "SM_Sm_RightStore", "SM_HanOkSangGa_000",
    ];

    /// <summary>Opening and closing hours, one pair for each group of shop goods.</summary>
    public static readonly (float open, float close)[] ShopHours = [(5.5f, 20.5f), (7.5f, 18.5f), (9, 23.5f)];

    /// <summary>Debug switches of the builder of catalogue pieces: one level of detail for all parts, one part only; −1 is off.</summary>
    public static int LodOverride = -1, OnlySlot = -1;

    /// <summary>An element chosen by exactly one draw.</summary>
    public static T Of<T>(Rand r, params ReadOnlySpan<T> xs) => xs[(int)(r.N() * xs.Length) % xs.Length];

    /// <summary>The group of shop goods that a front belongs to, −1 for houses that sell nothing.</summary>
    public static int ShopGroup(Facade facade) => facade.trade switch
    {
        Trade.None => -1,
        Trade.Tea or Trade.Noodle or Trade.TeaHouse => 0,
        Trade.Wine or Trade.Inn => 2,
        _ => 1,
    };
}
