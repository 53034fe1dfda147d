namespace Reedhaven;

// Cloth before shops, and floors of planks
static partial class TibetanHouses
{
    /// <summary>A striped awning on two struts.</summary>
    /// <param name="yTop">Where it meets the wall, whose face is at zFace.</param>
    /// <param name="proj">How far it reaches out.</param>
    public static void AddStripedAwning(HouseParts P, Matrix4x4 F, float cx, float yTop, float zFace, float w, float proj, float age, Noise.Rng r)
    {
        float edge = zFace + proj, bar = yTop - 0.31f * proj;
        foreach (var s in BothSides)
        {
            var x = cx + 0.46f * w * s;
            P.timber.Rod(F, new Vector3(x, yTop - 0.14f, zFace + 0.01f), new Vector3(x, bar - 0.015f, edge), 0.011f, Aged(TimberDark, age));
        }

        var stripes = Maths.Clamp(Maths.Round(w / 0.07f), 5, 13);
        var dye = r.Next() < 0.6f ? Cobalt : FlagCols[0];
        for (var i = 0; i < stripes; i++)
            P.paint.Box(F * Geo.Mat(cx - w / 2 + w / stripes * (i + 0.5f), yTop - 0.16f * proj, zFace + 0.5f * proj, w / stripes + 0.002f, 0.012f, proj + 0.02f, 0, 18 * Maths.Radians), i % 2 == 0 ? WhiteWall : dye);

        P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(cx, bar, edge, 0.012f, w + 0.04f, 0.012f, 0, 0, MathF.PI / 2), Aged(TimberRed, age));
        P.paint.Box(F, cx, bar - 0.024f, edge, w, 0.038f, 0.008f, dye);
        P.paint.Box(F, cx, bar - 0.044f, edge, w, 0.012f, 0.008f, GoldBright);
    }

    /// <summary>A floor of loose planks about a point, at least three.</summary>
    /// <param name="alongZ">The planks run along z instead of x.</param>
    public static void AddPlankDeck(HouseParts P, Matrix4x4 F, float cx, float y, float cz, float w, float d, int boards, Noise.Rng r, bool alongZ)
    {
        var n = Math.Max(boards, 3);
        for (var i = 0; i < n; i++)
        {
            var colour = Geo.Vary(TimberCedar, r.Next(), 0.1f);
            var t = (i + 0.5f) / n - 0.5f;
            if (alongZ) P.timber.Box(F, cx + w * t, y, cz, w / n - 0.006f, 0.018f, d, colour);
            else P.timber.Box(F, cx, y, cz + d * t, w, 0.018f, d / n - 0.006f, colour);
        }
    }
}
