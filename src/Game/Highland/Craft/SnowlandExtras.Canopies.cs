using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Roofs on columns, and the piers below them
public static partial class SnowlandExtras
{
    /// <summary>Stacked brackets that carry a beam.</summary>
    /// <param name="topPos">The beam's underside.</param>
    public static void AddTibetanBracket(HouseParts P, Matrix4x4 F, Vector3 topPos, float yawDeg, float s)
    {
        var B = F * Geo.Mat(topPos.X, topPos.Y, topPos.Z, s, s, s, yawDeg * Maths.Radians);
        P.timber.Box(B, 0, -0.052f, 0, 0.1f, 0.024f, 0.078f, TimberDark);
        P.timber.Box(B, 0, -0.028f, 0, 0.16f, 0.026f, 0.088f, CrimsonDeep);
        P.timber.Box(B, 0, -0.004f, 0, 0.23f, 0.026f, 0.098f, TimberWarm);
        P.paint.Box(B, 0, -0.004f, 0.052f, 0.19f, 0.012f, 0.006f, GoldTrim);
    }

    /// <summary>A flat roof of timber over a gate or walk.</summary>
    /// <param name="beam">The height of its beams' underside.</param>
    /// <param name="whiteTop">With a frieze, a coping and snow.</param>
    public static void CourtCanopy(HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float beam, bool whiteTop)
    {
        var C = f * Matrix4x4.Translate(new Vector3(x, beam, z));
        foreach (var side in BothSides) p.timber.Box(C, 0, 0.052f, 0.33f * d * side, w - 0.1f, 0.104f, 0.115f, TimberDark);
        var joists = Math.Max(4, Maths.Round(w / 0.2f));
        for (var j = 0; j < joists; j++) p.timber.Box(C, ((j + 0.5f) / joists - 0.5f) * w, 0.139f, 0, 0.069f, 0.07f, d, Aged(TimberCedar, 0.48f));
        p.timber.Box(C, 0, 0.196f, 0, w, 0.044f, d - 0.042f, TimberRed);
        if (!whiteTop) return;

        p.plaster.Box(C, 0, 0.265f, 0, w - 0.035f, 0.1f, d - 0.08f, Aged(Bianma, 0.48f));
        p.stone.Box(C, 0, 0.327f, 0, w, 0.034f, d - 0.03f, StoneDark);
        SnowBed(p.plaster, C, new(0, 0.343f, 0), w - 0.032f, d - 0.065f, 0.045f);
    }

    /// <summary>A pier of dressed stones in courses.</summary>
    public static void DockStone(HouseParts p, Matrix4x4 f, float x, float z, float w, float d, float bottom, float top, int courses)
    {
        const float Taper = 0.045f, Deep = 0.041f;
        AddBatteredBox(p.stone, f, new(x, (bottom + top) / 2, z), new(w - 0.032f, top - bottom, d - 0.032f), Taper, Mortar);
        for (var i = 0; i < courses; i++)
        {
            var high = (top - bottom) / courses;
            var left = 1 - Taper * (i + 0.5f) / courses;
            for (var j = 0; j < 4; j++)
            {
                // Left and right faces lie between the ends of front and back.
                var (length, depth) = j % 2 == 0 ? (w * left, d * left) : (d * left - 0.076f, w * left);
                var face = f * Geo.Frame(x, bottom + high * (i + 0.5f), z, j * MathF.PI / 2) * Matrix4x4.Translate(new(0, 0, depth / 2 + 0.0005f - Deep));
                var start = -length / 2;
                for (var q = 0; start < length / 2 - 0.005f; q++)
                {
                    var end = start + (1 + 0.13f * MathF.Sin(7 * i + j + 2 * q)) * (q == 0 && i % 2 == 1 ? 0.18f : 0.38f);
                    if (length / 2 - end < 0.075f) end = length / 2;
                    var tone = Geo.Mix(StoneWall, StoneLight, 0.33f * (1 + MathF.Sin(3.4f * i + 0.9f * j + 2.7f * q)));
                    Stone(p.stone, face, start + 0.0015f, end - 0.0015f, high - 0.003f, Deep, tone);
                    start = end;
                }
            }
        }
    }
}
