namespace Reedhaven;

// What more than one builder must agree on. One cell is one unit wide.
public static partial class Houses
{
    /// <summary>Height of one floor and of the stone plinth under the walls.</summary>
    public const float FloorH = 0.46f, Plinth = 0.08f;

    /// <summary>The floor of the upper storey, and the width of front that makes one bay.</summary>
    const float Upper = Plinth + FloorH, BayWidth = 0.42f;

    /// <summary>A bay of the covered walks before a row.</summary>
    public const float Bay = 0.56f;

    /// <summary>The module of imported pieces, and how far a roof reaches beyond an open gable.</summary>
    public const float M = 0.16f;

    /// <summary>How far the fronts of a row stand back from the edge of their cells.</summary>
    public const float Setback = 0.07f;

    /// <summary>How much steeper a roof is built than its look says.</summary>
    public const float RoofScale = 1.18f;

    public const float PorchDeep = 0.3f;

    /// <summary>How far a shop corner reaches into the house.</summary>
    public const float CornerDepth = 0.13f;

    /// <summary>How far the outer edge of an awning hangs below the inner one.</summary>
    public const float AwningDrop = 0.12f;

    /// <summary>The scale of all shop goods.</summary>
    public const float GS = 0.192f;

    /// <summary>The level of detail in which copings are built.</summary>
    public const int CopingLod = 1;

    /// <summary>Cells from one landmark site to the next.</summary>
    public const int LandmarkTile = 10;

    /// <summary>A flower bed along a path and across it.</summary>
    public const float BedLong = 0.84f, BedDeep = 0.54f;

    // The building lab: storeys and walls of its houses, and the roofs of those drawn freely
    public const float LabPlinth = 0.08f, LabWallT2 = 0.05f;
    public const float FreeWallT = 0.06f, FreeCell = 0.025f, FreeOverhang = 0.15f;

    /// <summary>The four neighbours of a cell in turning order.</summary>
    public static readonly (int x, int z)[] Sides = [(0, 1), (1, 0), (0, -1), (-1, 0)];

    /// <summary>The four directions a row can face; a row's front index counts in this list.</summary>
    public static readonly (int x, int z)[] Dirs = [(0, 1), (0, -1), (1, 0), (-1, 0)];

    /// <summary>Window pieces of the yard walls.</summary>
    public static readonly string[] Windows =
        ["open1K", "open1W", "open2K", "open2W", "lattice1K", "lattice1W", "lattice2K", "lattice2W"];
}
