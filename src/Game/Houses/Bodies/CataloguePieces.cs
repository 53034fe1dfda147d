namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Catalogue pieces that may stand in a street row as a whole house.</summary>
    public static readonly string[] HanokHouses =
    [
        "SM_Hanok_A", "SM_Sanga01", "SM_Sanga03", "SM_Sm_LeftStore", "SM_Sm_LeftStore_NoDoor", "SM_Sm_RightStore", "SM_HanOkSangGa_000",
    ];

    /// <summary>Debug switches of the builder of catalogue pieces: one level of detail for all parts, one part only; −1 is off.</summary>
    public static int LodOverride = -1, OnlySlot = -1;

    /// <summary>The catalogue's whole houses that may stand in a street row; none without a catalogue.</summary>
    public static List<BuildCatalog.Entry> Hanoks { get; } = [];

    /// <summary>Builds a piece of the catalogue at the origin and moves what it added by T.</summary>
    public static void LabPieceAt(HouseParts P, Matrix4x4 T, BuildCatalog.Entry e, float scale, int wood)
    {
    }
}
