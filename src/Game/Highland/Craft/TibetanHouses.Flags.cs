namespace Reedhaven;

// Prayer flags and wheels
static partial class TibetanHouses
{
    /// <summary>A rope that sags between two points, hung with flags in the five colours.</summary>
    public static void AddPrayerFlagLine(GeoBuilder paint, in Matrix4x4 F, Vector3 a, Vector3 b, float sag, float flagScale)
    {
        var length = Vector3.Distance(a, b);
        if (length < 0.08f) return;
        var flags = Maths.Clamp(Maths.Round(length / (flagScale * 0.068f)), 5, 32);
        var from = a;
        for (var i = 0; i < flags; i++)
        {
            var m = (i + 1f) / flags;
            var to = Vector3.Lerp(a, b, m) - new Vector3(0, 4 * sag * m * (1 - m), 0);
            var way = to - from;
            if (way.Length() > 0.0001f)
            {
                paint.Box(F * Matrix4x4.TRS((from + to) / 2, Rotation.Look(way), new Vector3(0.004f, 0.004f, way.Length())), TrimBlack);
                SnowCraftVertices.Flag(paint, F, from, to, flagScale * 0.052f, FlagCols[i % FlagCols.Length], false);
            }
            from = to;
        }
    }

    /// <summary>A sheltered row of small prayer wheels before a wall's face.</summary>
    public static void AddPrayerWheelRow(HouseParts P, Matrix4x4 F, float cx, float yBase, float zFront, float spanW)
    {
    }
}
