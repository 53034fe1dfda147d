namespace Reedhaven;

/// <summary>Pieces of the catalogue among the houses: there is no catalogue yet.</summary>
public static partial class Houses
{
    /// <summary>The catalogue's whole houses that may stand in a street row; none without a catalogue.</summary>
    public static List<BuildCatalog.Entry> Hanoks { get; } = [];

    /// <summary>Will build a piece of the catalogue at the origin and move what it added by T.</summary>
    public static void LabPieceAt(HouseParts P, Matrix4x4 T, BuildCatalog.Entry e, float scale, int wood)
    {
    }
}
