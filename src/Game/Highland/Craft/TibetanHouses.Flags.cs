/*
 * Adds two separate ornaments to the caller's builders, both placed in the frame F. A flag rope is
 * walked from a to b in short straight pieces, each with one flag; a wheel row sets up its shelter
 * and then shares the inner width among its wheels. Neither keeps anything between calls.
 */
namespace Reedhaven;

// Prayer flags and wheels
static partial class TibetanHouses
{
    /// <summary>A rope that sags between two points, hung with flags in the five colours.</summary>
    public static void AddPrayerFlagLine(GeoBuilder paint, in Matrix4x4 F, Vector3 a, Vector3 b, float sag, float flagScale)
    {
        var length = Vector3.Distance(a, b);
        if (length < 0.08f) return;
        // A length of 1 at scale 1 gives 14.7, so 15 flags; the lower bound of 5 keeps a short
        // rope curved.
        var flags = Maths.Clamp(Maths.Round(length / (flagScale * 0.068f)), 5, 32);
        var from = a;
        for (var i = 0; i < flags; i++)
        {
            var m = (i + 1f) / flags;
            // The parabola takes off the full sag at m = 0.5 and nothing at m = 1, so the last
            // piece ends on b.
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
        // Shelter: board, rails and a coping under snow
        const float High = 0.175f;
        // F is a copy, so the caller's frame stays where it was.
        F *= Matrix4x4.Translate(new(cx, yBase, zFront));
        var inner = spanW - 0.032f;
        P.timber.Box(F, 0, High / 2, 0.004f, inner, High, 0.012f, TimberRed);
        P.timber.Box(F, 0, 0.014f, 0.046f, inner + 0.014f, 0.022f, 0.092f, TimberRed);
        P.timber.Box(F, 0, High + 0.012f, 0.052f, inner + 0.022f, 0.024f, 0.102f, TimberRed);
        P.stone.Box(F, 0, High + 0.028f, 0.056f, spanW, 0.013f, 0.112f, StoneDark);
        SnowBed(P.plaster, F, new(0, High + 0.0345f, 0.056f), spanW, 0.112f, 0.022f);

        // Wheels on their spindles
        var count = Maths.Clamp((int)(inner / 0.076f), 1, 8);
        // An inner width of 0.468 gives 6 wheels, 0.078 apart, with a radius of 0.024.
        float spacing = inner / count, radius = MathF.Min(0.308f * spacing, 0.031f);
        for (var i = 0; i < count; i++)
        {
            var W = F * Matrix4x4.Translate(new(spacing * (i - (count - 1) * 0.5f), 0.032f, 0.055f));
            P.roof.Add(Geo.Cyl10, W * Geo.Mat(0, 0.07f, 0, 0.005f, 0.17f, 0.005f), BronzeDark);
            SnowlandExtras.MiniWheel(P, W, radius, 0.126f, i);
        }
    }
}
