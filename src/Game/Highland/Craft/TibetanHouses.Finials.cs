/*
 * Adds what crowns a roof to the builders of HouseParts: corner finials, a cloth tent and ridge
 * lions. The finial and the tent are assembled in place from boxes, cylinders and shared meshes,
 * while a ridge lion is one kept mesh set by its seat and direction. The tent's cloth is laid as a
 * grid of corners that Net then joins, so the corners must be added row by row without others in
 * between.
 */
namespace Reedhaven;

// What stands on a roof
static partial class TibetanHouses
{
    /// <summary>The crown on a flat roof's corner: a gilt banner of victory, or a mast with four pennants.</summary>
    public static void AddRoofFinial(HouseParts P, Matrix4x4 F, Vector3 basePos, bool goldenBanner, Noise.Rng r)
    {
        var B = F * Matrix4x4.Translate(basePos);
        if (goldenBanner)
        {
            P.roof.Add(GyaltsenMesh, B * Matrix4x4.Scale(new(0.044f, 0.21f, 0.044f)), GoldBright);
            P.timber.Add(Geo.Cyl10Closed, B * Geo.Mat(0, 0.075f, 0, 0.036f, 0.022f, 0.036f), TimberRed);
            P.roof.Add(Geo.Cyl10Closed, B * Geo.Mat(0, 0.151f, 0, 0.045f, 0.009f, 0.045f), BronzeDark);

            // A fringe of strips, each ending in a bud
            for (var i = 0; i < 6; i++)
            {
                var strip = B * Geo.Frame(0, 0, 0, i * MathF.PI / 3);
                // The strips stand 60 degrees apart, and their upper ends at 0.1505 hide behind
                // the dark ring, which begins at 0.1465.
                P.roof.Box(strip, 0, 0.129f, 0.042f, 0.009f, 0.043f, 0.004f, Gold);
                P.roof.Add(GiltPetal, strip * Geo.Mat(0, 0.094f, 0.042f, 0.007f, 0.017f, 0.007f), GoldBright);
            }
            return;
        }

        P.plaster.Box(B, 0, 0.022f, 0, 0.062f, 0.044f, 0.062f, WhiteWall);
        // The first draw from r sets the height and the next four the dyes, so another order
        // changes the look for the same seed. The banner above draws nothing.
        var mast = 0.24f + 0.16f * r.Next();
        P.timber.Add(Geo.Cyl10, B * Geo.Mat(0, mast / 2 + 0.035f, 0, 0.011f, mast, 0.011f), TimberDark);
        P.roof.Add(TreasureVaseMesh, B * Geo.Mat(0, mast + 0.025f, 0, 0.018f, 0.044f, 0.018f), GoldBright);
        for (var i = 0; i < 4; i++)
        {
            // Each pennant draws anew, so two can share a dye. For i = 3 a draw of 0.5 gives (3 +
            // 2) % 5 = 0.
            var dye = FlagCols[(i + (int)(5 * r.Next())) % 5];
            SnowCraftVertices.Pennant(P.paint, B, new(0, mast - 0.028f * i, 0), 0.056f, 0.021f, dye);
        }
    }

    /// <summary>A white tent on four poles.</summary>
    public static void AddRooftopCanopyTent(HouseParts P, Matrix4x4 F, float cx, float y, float cz, float w, float d)
    {
        F *= Matrix4x4.Translate(new(cx, y, cz));
        foreach (var x in BothSides)
            foreach (var z in BothSides) P.timber.Add(Geo.Cyl10, F * Geo.Mat(0.44f * w * x, 0.12f, 0.44f * d * z, 0.011f, 0.24f, 0.011f), TimberDark);

        // Cloth over a ridge along x, seen from above and from below
        const int Columns = 7, Rows = 9;
        const float Eaves = 0.24f;
        float ridge = Eaves + 0.16f * d, half = w / 2 + 0.02f;
        foreach (var side in BothSides)
        {
            var first = P.plaster.Count;
            for (var j = 0; j < Rows; j++)
                for (var i = 0; i < Columns; i++)
                {
                    // With 9 rows the fifth falls on v = 0, exactly on the ridge; an even number
                    // would cut the ridge off.
                    float u = 2f * i / (Columns - 1) - 1, v = 2f * j / (Rows - 1) - 1, slope = MathF.Abs(v);
                    // Between its poles it sags.
                    var sag = (0.014f + 0.06f * d * slope * (1 - slope)) * (1 - u * u);
                    // The sag vanishes at both gable ends, where u is ±1. With d = 1 the cloth
                    // halfway down the middle lies at 0.32 - 0.029 = 0.291. The two layers are
                    // 0.002 apart, so they do not coincide.
                    P.plaster.Corner(F.Point(new(half * u, Maths.Lerp(ridge, Eaves, slope) - sag + 0.001f * side, 0.485f * d * v)), default, WhiteWall, default);
                }
            P.plaster.Net(first, Columns, F.Vector(new(0, side, 0)));
        }
        foreach (var side in BothSides)
            for (var inside = 0; inside < 2; inside++)
                Valance(P, F * Geo.Frame(0, Eaves - 0.002f, 0.485f * d * side, MathF.PI * (inside + (side < 0 ? 1 : 0))), 2 * half, Math.Max(Maths.Round(w / 0.04f), 4));
        // The cloth sags by 0.014 in the middle of the ridge, so the vase is set slightly lower
        // still.
        P.roof.Add(TreasureVaseMesh, F * Geo.Mat(0, ridge - 0.016f, 0, 0.02f, 0.045f, 0.02f), GoldBright);
    }

    /// <summary>A gilt snow lion that looks along a ridge.</summary>
    public static void RidgeLion(HouseParts p, in Matrix4x4 t, Vector3 seat, Vector3 forward, float scale) =>
        p.roof.Add(RidgeLionMesh, t * Matrix4x4.TRS(seat, Rotation.Look(forward), new Vector3(scale)), Colours.White);

    /// <summary>
    /// Cast once and shared by the ridge lions, and cast again if the kept mesh is no longer Alive.
    /// </summary>
    static Mesh RidgeLionMesh => field.Alive() ? field : field = SnowlandExtras.CastRidgeGuardian();
}
