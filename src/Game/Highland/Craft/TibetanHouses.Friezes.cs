namespace Reedhaven;

// What runs along the top of a wall
static partial class TibetanHouses
{
    /// <summary>Painted brackets that step out of a wall, at least three.</summary>
    /// <param name="normalSign">To which side of z they reach.</param>
    public static void AddTibetanBracketRow(HouseParts P, Matrix4x4 F, float x0, float x1, float y, float z, int count, float normalSign)
    {
        var n = Math.Max(3, count);
        for (var i = 0; i < n; i++)
        {
            var x = x0 + (x1 - x0) * i / (n - 1);
            P.timber.Box(F, x, y - 0.024f, z + 0.012f * normalSign, 0.034f, 0.022f, 0.044f, TimberDark);
            P.timber.Box(F, x, y - 0.004f, z + 0.022f * normalSign, 0.056f, 0.02f, 0.058f, TimberRed);
            P.paint.Box(F, x, y + 0.014f, z + 0.03f * normalSign, 0.074f, 0.016f, 0.068f, i % 2 == 0 ? GoldBright : Turquoise);
            P.plaster.Box(F, x, y + 0.028f, z + 0.04f * normalSign, 0.02f, 0.014f, 0.016f, WhiteWall);
        }
    }

    /// <summary>A carved beam over a group of windows.</summary>
    public static void AddCarvedFascia(HouseParts P, Matrix4x4 F, float x0, float x1, float yTop, float z, float age, float normalSign)
    {
        float span = x1 - x0, middle = (x0 + x1) / 2, s = normalSign;
        if (span < 0.1f) return;

        // A red beam with a gilt edge, a white band and two lines below it
        P.timber.Box(F, middle, yTop - 0.022f, z, span + 0.04f, 0.042f, 0.048f, Aged(TimberRed, age));
        P.paint.Box(F, middle, yTop - 0.022f, z + 0.025f * s, span, 0.011f, 0.006f, GoldBright);
        P.plaster.Box(F, middle, yTop - 0.056f, z + 0.02f * s, span - 0.02f, 0.032f, 0.01f, WhiteWall);
        P.paint.Box(F, middle, yTop - 0.072f, z + 0.022f * s, span - 0.02f, 0.01f, 0.01f, Cobalt);
        P.paint.Box(F, middle, yTop - 0.082f, z + 0.023f * s, span - 0.02f, 0.01f, 0.01f, FlagCols[2]);

        // Dentils and end caps, before the band
        var count = Maths.Clamp(Maths.Round(span / 0.045f), 4, 18);
        for (var i = 0; i < count; i++)
            P.timber.Box(F, x0 + 0.02f + (span - 0.04f) * (i + 0.5f) / count, yTop - 0.062f, z + 0.026f * s, 0.008f, 0.042f, 0.012f, Aged(TimberDark, age));
        foreach (var k in BothSides)
        {
            var x = k < 0 ? x0 + 0.035f : x1 - 0.035f;
            P.timber.Box(F, x, yTop - 0.064f, z + 0.018f * s, 0.065f, 0.038f, 0.032f, Aged(TimberRed, age));
            P.paint.Box(F, x, yTop - 0.064f, z + 0.036f * s, 0.04f, 0.016f, 0.006f, GoldBright);
        }
    }

    /// <summary>Round ends of the joists that carry a floor, below their ledger.</summary>
    public static void AddCedarJoistEnds(HouseParts P, Matrix4x4 F, float cx, float y, float zFace, float spanW, float age)
    {
        const float Outwards = MathF.PI / 2;
        var heart = Aged(Geo.Shade(TimberDark, 0.65f), age);
        var count = Maths.Clamp(Maths.Round(spanW / 0.095f), 4, 16);
        for (var i = 0; i < count; i++)
        {
            var x = cx - 0.44f * spanW + 0.88f * spanW * i / (count - 1);
            P.timber.Add(Geo.Cyl10, F * Geo.Mat(x, y, zFace + 0.02f, 0.026f, 0.05f, 0.026f, 0, Outwards), Aged(TimberDark, age));
            P.timber.Disc(F, new Vector3(x, y, zFace + 0.045f), Vector3.UnitZ, 0.026f, Aged(TimberDark, age));
            P.timber.Disc(F, new Vector3(x, y, zFace + 0.0465f), Vector3.UnitZ, 0.018f, heart);
        }
        P.timber.Box(F, cx, y + 0.022f, zFace + 0.022f, 0.94f * spanW, 0.012f, 0.05f, Aged(TimberCedar, age));
    }

    /// <summary>The dark red band of brushwood around a flat roof, with its coping and spouts.</summary>
    /// <param name="roofY">The top of the band.</param>
    public static void AddBianmaFrieze(
        HouseParts P, Matrix4x4 F, float cx, float cz, float roofY, float topW, float topD, bool grand, bool showMedallions, float age, Noise.Rng r)
    {
        var high = grand ? 0.135f : 0.08f;
        float ledge = roofY - high - 0.011f, front = topD / 2;

        // Ledge, and ends of twigs below the front and the back
        Around(P.timber, ledge, 0.018f, 0.026f, Aged(TimberRed, age));
        var twigs = Maths.Clamp(Maths.Round(topW / 0.08f), 4, 18);
        for (var i = 0; i < twigs; i++)
        {
            var x = cx - 0.45f * topW + 0.9f * topW * i / (twigs - 1);
            foreach (var s in BothSides)
            {
                P.timber.Box(F, x, ledge, cz + (front + 0.016f) * s, 0.016f, 0.016f, 0.028f, Aged(TimberDark, age));
                if (grand || i % 2 == 0) P.plaster.Box(F, x, ledge, cz + (front + 0.031f) * s, 0.011f, 0.011f, 0.005f, WhiteWall);
            }
        }

        // The band, its cap, and a line of paint
        Around(P.plaster, roofY - high / 2, high, 0.022f, Aged(Geo.Vary(Bianma, r.Next(), 0.05f), age));
        Around(P.timber, roofY - 0.22f * high, 0.014f, 0.03f, Aged(BianmaHi, age));
        if (grand) Around(P.paint, roofY - high + 0.012f, 0.01f, 0.032f, Turquoise);

        // Medallions
        var medallions = showMedallions ? Maths.Clamp(Maths.Round(topW / 0.28f), 2, 5) : 0;
        for (var j = 0; j < medallions; j++)
        {
            var x = cx - 0.36f * topW + 0.72f * topW * j / (medallions - 1);
            foreach (var s in BothSides)
            {
                float z = cz + (front + 0.014f) * s, outwards = MathF.PI / 2 * s;
                P.roof.Add(SnowlandExtras.DiscMesh, F * Geo.Mat(x, roofY - high / 2, z, 0.032f, 0.01f, 0.032f, 0, outwards), GoldBright);
                P.paint.Add(SnowlandExtras.DiscMesh, F * Geo.Mat(x, roofY - high / 2, z + 0.007f * s, 0.014f, 0.006f, 0.014f, 0, outwards), RedWall);
            }
        }

        // Coping and spouts
        Around(P.plaster, roofY + 0.014f, 0.024f, 0.064f, Aged(WhiteWall, age));
        foreach (var s in BothSides)
            P.timber.Box(F, cx + 0.36f * topW * s, roofY + 0.01f, cz + front + 0.06f, 0.02f, 0.017f, 0.105f, Aged(TimberDark, age));

        void Around(GeoBuilder g, float y, float h, float wider, Color c) => g.Box(F, cx, y, cz, topW + wider, h, topD + wider, c);
    }
}
