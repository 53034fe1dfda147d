namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The catalogue's whole houses that may stand in a street row; none without a catalogue.</summary>
    public static List<BuildCatalog.Entry> Hanoks { get; } = [];

    /// <summary>Builds a piece of the catalogue at the origin and moves what it added by T.</summary>
    public static void LabPieceAt(HouseParts P, Matrix4x4 T, BuildCatalog.Entry e, float scale, int wood)
    {
    }
}
