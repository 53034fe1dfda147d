/*
 * Puts together an eight-sided pavilion and its wheel by adding meshes to the stone, timber, paint
 * and roof builders of HouseParts. BuildGiantWheel works mostly from the ground up in one shifted
 * frame, H, and takes column, beam and tie ends from Oct, so that they meet at the same corners.
 * It then hands GiantWheel a frame raised to the foot of the drum, and heights in there count from
 * that foot. GiantWheel adds its parts between the creation of a Roller and its End.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// An open hall with eight sides around one huge prayer wheel
public static partial class SnowlandExtras
{
    static void BuildGiantWheel(HouseParts p, Matrix4x4 F)
    {
        // The first polygon rises from -0.24 by 0.576 to Podium, 0.336, and the thin slab adds
        // 0.043 to reach Floor, 0.379. Change these numbers together.
        const float Podium = 0.336f, Floor = 0.379f, Beam = 2.984f;
        var H = F * Matrix4x4.Translate(new Vector3(0, 0, -0.081f));
        AddBatteredPolygon(p.stone, H, new(0, -0.24f, 0), 1.76f, 1.69f, 0.576f, 8, StoneWarm, 22.5f);
        AddStoneStaircase(p, H, new(0, Podium, 1.56f), 0.763f, Podium, 0.275f, 5, -0.16f);
        AddBatteredPolygon(p.stone, H, new(0, Podium, 0), 1.705f, 1.705f, 0.043f, 8, StoneLight, 22.5f);

        for (var i = 0; i < 8; i++)
        {
            // A column, and what joins it to the next
            Vector3 column = Oct(i, 1.347f, 0), beam = Oct(i, 1.348f, Beam), next = Oct(i + 1, 1.348f, Beam);
            CourtColumn(p, H, column.X, column.Z, Floor, 2.97f, 0.089f);
            LevelBeam(p.timber, H, beam, next, 0.142f, 0.152f, TimberRed);
            LevelBeam(p.timber, H, column with { Y = 2.54f }, Vector3.Lerp(beam, next, 0.28f), 0.072f, 0.073f, TimberCedar);
            if (i % 2 != 0) HangLantern(p, H, ((beam + next) / 2) with { Y = 2.91f }, 1.7f);
            if (i is not (0 or 2)) continue;
            // The ties run from corner 0 to 4 and from 2 to 6. Their heights differ by 0.064, less
            // than their thickness of about 0.13, so they interlock where they cross.
            var tie = i == 0 ? 3.047f : 3.111f;
            LevelBeam(p.timber, H, Oct(i, 1.34f, tie), Oct(i + 4, 1.34f, tie), 0.134f, 0.131f, TimberDark);
        }

        // Axle
        p.stone.Add(ColumnBaseMesh, H * Geo.Mat(0, Floor, 0, 0.26f, 0.145f, 0.26f), StoneDark);
        p.paint.Add(Geo.Cyl10Closed, H * Geo.Mat(0, 1.75f, 0, 0.052f, 2.56f, 0.052f), Iron);
        p.roof.Add(Geo.Cyl10Closed, H * Geo.Mat(0, 2.991f, 0, 0.112f, 0.075f, 0.112f), BurnishedGold);
        GiantWheel(p, H * Matrix4x4.Translate(new Vector3(0, 0.583f, 0)));

        // Roof with its lantern
        OctEave(p, H, 0, 3.09f, 1.77f, 0.535f, 5);
        for (var k = 0; k < 8; k += 2) p.timber.Beam(H, Oct(k, 0.289f, 3.575f), Oct(k, 0.289f, 3.835f), 0.051f, 0.051f, TimberRed);
        OctEave(p, H, 0, 3.817f, 0.444f, 0.197f, 3);
        p.roof.Add(TreasureVaseMesh, H * Geo.Mat(0, 4.004f, 0, 0.088f, 0.196f, 0.088f), GoldTrim);
    }

    /// <summary>The wheel with its syllables, and the ring by which people push it.</summary>
    static void GiantWheel(HouseParts p, Matrix4x4 D)
    {
        const float Radius = 0.593f, High = 1.98f, Ring = 0.897f, RingY = 0.98406f;
        // Whatever belongs to the wheel goes between here and End; the axle is added outside.
        var wheel = new SnowCraftVertices.Roller(p, D, 0.29f);
        p.roof.Add(GiantWheelMesh, D * Geo.Mat(0, 0, 0, Radius, High, Radius), CopperWarm);
        foreach (var row in (ReadOnlySpan<float>)[0.261f, 0.754f])
            for (var g = 0; g < 5; g++)
                SnowlandInscription.OnDrum(p.roof, D * Geo.Mat(0, row * High, 0, 1, 0.64f, 1, -72 * g * Maths.Radians), g, Radius, GoldTrim);

        // Hoops with studs
        foreach (var (row, radius) in (ReadOnlySpan<(float, float)>)[(0.131f, 0.633324f), (0.392f, 0.627394f), (0.645f, 0.627394f), (0.891f, 0.638661f)])
        {
            var y = row * High;
            p.roof.Add(GiantWheelHoop, D * Geo.Mat(0, y, 0, radius, 0.036f, radius), GoldTrim);
            for (var j = 0; j < 16; j++)
                p.roof.Add(Geo.CylClosed, D * Geo.Frame(0, 0, 0, j * MathF.PI / 8) * Geo.Mat(0, y, radius, 0.02f, 0.018f, 0.02f, 0, MathF.PI / 2), BurnishedGold);
        }

        for (var i = 0; i < 16; i++)
        {
            Vector3 a = At(i), b = At(i + 1), up = new(0, RingY, 0);
            p.timber.Rod(D, a + up, b + up, 0.035f, TimberCedar, Geo.Cyl10Closed);
            // The inner end lies at 0.62 × 0.897 = 0.556, less than Radius, so each spoke starts
            // within the drum. Since a has no height of its own, scaling it keeps the spoke level.
            if (i % 2 == 0) p.roof.Rod(D, 0.62f * a + up, a + up, 0.028f, BurnishedGold, Geo.CylClosed);
        }
        wheel.End();

        static Vector3 At(int i)
        {
            // Sixteen steps make a full turn, so At(16) falls on At(0) and the last rod closes the
            // ring.
            var q = Radial((i + 1) * MathF.PI / 8, Ring);
            return new Vector3(q.X, 0, q.Y);
        }
    }
}
