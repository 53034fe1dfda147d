namespace Reedhaven;

// What dresses the walls and the corners of highland houses
static partial class TibetanHouses
{
    /// <summary>Sun and moon below a flame, painted on a wall whose face is at zFace.</summary>
    public static void AddSacredWallMotif(HouseParts P, Matrix4x4 F, float x, float y, float zFace)
    {
        const float Proud = 0.0085f;
        // A crescent that lies on its back
        const int Pieces = 8;
        for (var i = 0; i < Pieces; i++)
        {
            var (a, b) = (Horn(i), Horn(i + 1));
            OpeningQuad(P.paint, F, Cobalt, a.outer, b.outer, b.inner, a.inner, Vector3.UnitZ);
        }
        P.roof.Add(SnowlandExtras.DiscMesh, F * Geo.Mat(x, y + 0.016f, zFace + 0.003f, 0.019f, 0.009f, 0.019f, 0, MathF.PI / 2), GoldBright);
        P.paint.Add(GiltPetal, F * Geo.Mat(x, y + 0.034f, zFace + 0.003f, 0.008f, 0.026f, 0.006f), FlagCols[2]);

        (Vector3 outer, Vector3 inner) Horn(int i)
        {
            var t = 2f * i / Pieces - 1;
            var (sin, cos) = MathF.SinCos(1.35f * t);
            var outer = new Vector3(x + 0.041f * sin, y + 0.017f - 0.041f * cos, zFace + Proud);
            return (outer, outer + new Vector3(0, 0.019f * (1 - t * t), 0));
        }
    }

    /// <summary>Four white horns on the corners of a roof, each ending in a white stone. Pennants fly from those at the front.</summary>
    public static void AddDanbaCornerTurrets(HouseParts P, Matrix4x4 F, float cx, float cz, float roofTopY, float topW, float topD, float age, Noise.Rng r)
    {
        foreach (var i in BothSides)
            foreach (var k in BothSides)
            {
                var T = F * Matrix4x4.Translate(new(cx + 0.45f * topW * i, roofTopY, cz + 0.45f * topD * k));
                AddBatteredBox(P.plaster, T, new(0, 0.075f, 0), new(0.115f, 0.15f, 0.115f), 0.22f, Aged(WhiteWall, age));
                P.plaster.Box(T, 0, 0.16f, 0, 0.095f, 0.024f, 0.095f, Bianma);
                AddBatteredBox(P.plaster, T, new(0, 0.21f, 0), new(0.078f, 0.08f, 0.078f), 0.3f, WhiteWall);
                P.plaster.Add(SnowlandExtras.ManiCobbleMesh, T * Geo.Mat(0, 0.246f, 0, 0.024f, 0.042f, 0.02f, 35 * Maths.Radians), SnowCap);
                if (k < 0) continue;

                P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(0, 0.34f, 0, 0.008f, 0.16f, 0.008f), TimberDark);
                for (var j = 0; j < 3; j++)
                    SnowCraftVertices.Pennant(P.paint, T, new(0, 0.409f - 0.026f * j, 0), 0.046f, 0.018f, FlagCols[(j + (int)(5 * r.Next())) % 5]);
            }
    }

    /// <summary>Single stones that stand out of the front of a leaning block, and a beam around a tall one.</summary>
    public static void AddStoneWallRelief(HouseParts P, Matrix4x4 F, float cx, float cz, float yBot, float wallH, float w, float d, float taper, Noise.Rng r)
    {
        var stones = Maths.Clamp(Maths.Round(14 * wallH * w), 8, 28);
        for (var i = 0; i < stones; i++)
        {
            var up = 0.08f + 0.84f * r.Next();
            var narrower = 1 - up * taper;
            var x = (r.Next() - 0.5f) * narrower * w * 0.78f;
            var length = 0.055f + 0.075f * r.Next();
            var high = 0.024f + 0.022f * r.Next();
            P.stone.Box(F, cx + x, yBot + up * wallH, cz + narrower * d / 2 + 0.008f, length, high, 0.02f, r.Next() < 0.5f ? StoneLight : StoneDark);
        }
        if (wallH <= 0.75f) return;
        var at = 1 - 0.48f * taper;
        P.timber.Box(F, cx, yBot + 0.48f * wallH, cz, at * w + 0.012f, 0.022f, at * d + 0.012f, TimberDark);
    }
}
