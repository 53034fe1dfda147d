/*
 * Builds a round stone table with a tea set, and places cups and stools in one loop so that each
 * cup stands before its stool.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A stone table set for tea, with four stools.</summary>
    public static void ExtraStoneTable(HouseParts P, Matrix4x4 T, Rand r)
    {
        PrismT(P.stone, T, 16, 0.72f, 0, 0.045f, Geo.Vary(Stone * 0.94f, r.N(), 0.04f));
        P.stone.Add(DrumTable, T * Geo.Frame(0, 0.045f, 0, 0), Geo.Vary(Stone, r.N(), 0.04f));
        P.timber.Box(T, 0, 0.53f, 0, 0.22f, 0.012f, 0.22f, PlankLight);
        P.paint.Add(Teapot, T * Geo.Frame(0.14f, 0.525f, 0.1f, 0), ExtraCeladon);
        for (var i = 0; i < 4; i++)
        {
            // The added half turns the four places onto the diagonals, 45, 135, 225 and 315
            // degrees, clear of the tray's sides.
            var way = Geo.Around((i + 0.5f) * MathF.PI / 2);
            P.paint.Add(Geo.Cyl16Closed, T * Geo.Mat(0.22f * way.X, 0.54f, 0.22f * way.Z, 0.028f, 0.024f, 0.028f), ExtraCeladon);
            P.stone.Add(DrumStool, T * Geo.Frame(0.54f * way.X, 0.045f, 0.54f * way.Z, 0), Geo.Vary(Stone, r.N(), 0.05f));
        }
    }
}
