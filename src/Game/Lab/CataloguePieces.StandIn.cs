namespace Reedhaven;

/// <summary>Pieces of the catalogue as they are listed, without landmarks.</summary>
public static partial class Houses
{
    /// <summary>The catalogue's whole houses that may stand in a street row; none without a catalogue.</summary>
    public static List<BuildCatalog.Entry> Hanoks { get; } = [];

    /// <summary>Will build a piece of the catalogue at the origin and move what it added by T.</summary>
    public static void LabPieceAt(HouseParts P, Matrix4x4 T, BuildCatalog.Entry e, float scale, int wood)
    {
    }

    /// <summary>Builds a piece of the catalogue on the origin.</summary>
    public static void LabPiece(HouseParts P, BuildCatalog.Entry e, float scale, int wood)
    {
        var size = e.scale * scale;
        foreach (var part in e.parts)
        {
            if (part is not { mesh: { } mesh, albedo: { } picture }) continue;
            var at = (part.offset - e.centre) * size;
            P.Textured(picture, part.normal).AddSub(mesh, Math.Max(part.sub, 0), Geo.Mat(at.X, at.Y, at.Z, size, size, size), part.tint, part.tile, part.lod);
        }
    }
}
