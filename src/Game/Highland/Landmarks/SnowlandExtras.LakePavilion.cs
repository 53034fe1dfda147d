using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A pavilion on piles in the lake, around a great prayer wheel, with a gangway to the bank at +z
public static partial class SnowlandExtras
{
    const float LakeDeck = 0.32f, LakeMiddle = -0.21f;

    /// <summary>From the middle of the lake pavilion to the flat sides of its deck, and half the length of such a side.</summary>
    const float LakeSide = 0.99779f, LakeCorner = 0.4133f;

    static void BuildWaterPavilion(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        for (var i = 0; i < 8; i++)
        {
            // A pile on its pier, and what carries the deck
            Vector3 q = LakePost(i, 0), next = LakePost(i + 1, 0);
            DockStone(p, F, q.X, q.Z, 0.23f, 0.23f, PierFoot, -0.23f, 5);
            Straight(p.timber, F, LakePost(i, -0.24f), LakePost(i, 0.24f), 0.073f, 0.073f, TimberDark, round: true);
            LevelBeam(p.timber, F, LakePost(i, 0.23f), LakePost(i + 1, 0.23f), 0.103f, 0.1f, TimberCedar);
            LevelBeam(p.timber, F, LakePost(i, -0.12f), Vector3.Lerp(q, next, 0.43f) with { Y = 0.21f }, 0.06f, 0.06f, TimberWarm);
            LevelBeam(p.timber, F, new(0, 0.235f, LakeMiddle), LakePost(i, 0.235f), 0.077f, 0.085f, TimberCedar);
        }
        LakePlanks(p.timber, F, ref r);
        Gangway(p, F, ref r);
        for (var i = 0; i < 8; i++) LakeBay(p, F, i);
        HangLantern(p, F, (LakePost(7, 1.44f) + LakePost(0, 1.44f)) / 2, 1.3f);
        LakeWheel(p, F);

        // Two roofs, one over the other
        OctEave(p, F, LakeMiddle, 1.502f, 1.26f, 0.38f, 4);
        AddBatteredPolygon(p.plaster, F, new(0, 1.88f, LakeMiddle), 0.263f, 0.235f, 0.17f, 8, RedWall, 22.5f);
        OctEave(p, F, LakeMiddle, 2.04f, 0.42f, 0.18f, 3);
        p.roof.Add(SpireSmooth, F * Geo.Mat(0, 2.22f, LakeMiddle, 0.052f, 0.22f, 0.052f), GoldTrim);
    }

    /// <summary>A place on the ring on which the pavilion's piles and columns stand.</summary>
    static Vector3 LakePost(int i, float y) => Oct(i, 0.94f, y, LakeMiddle);

    /// <summary>A floor of planks along x, cut to the octagon.</summary>
    static void LakePlanks(GeoBuilder timber, in Matrix4x4 F, ref Noise.Rng r)
    {
        const int Planks = 22;
        const float Gap = 0.0012f, Thick = 0.05f;
        // An outline of (z, y) points drawn out along x becomes a plan drawn out upwards.
        var plan = F * Matrix4x4.Translate(new Vector3(0, LakeDeck - Thick, LakeMiddle)) * Geo.Mat(0, 0, 0, 1, 1, 1, 0, 0, MathF.PI / 2);
        for (var j = 0; j < Planks; j++)
        {
            float near = 2 * LakeSide * j / Planks - LakeSide + Gap, far = 2 * LakeSide * (j + 1) / Planks - LakeSide - Gap, half = Half(near), other = Half(far);
            var colour = Geo.Mix(TimberCedar, TimberWarm, r.Next());
            var first = timber.Count;
            VaultStone(timber, plan, 0, Thick, colour, new(near, -half), new(near, half), new(far, other), new(far, -other));

            // Its grain runs along x
            Vector3 across = Maths.Normalise(F.Vector(Vector3.UnitZ)), along = Maths.Normalise(F.Vector(Vector3.UnitX));
            for (var v = first; v < timber.Count; v++) timber.uv[v] = new Vector2(Vector3.Dot(timber.pos[v], across), Vector3.Dot(timber.pos[v], along) + 3 * j + 9);
        }

        static float Half(float offset) => MathF.Min(LakeSide, LakeSide + LakeCorner - MathF.Abs(offset));
    }

    static void Gangway(HouseParts p, in Matrix4x4 F, ref Noise.Rng r)
    {
        const float Start = LakeSide + LakeMiddle, End = 1.42f, Length = End - Start;
        foreach (var k in BothSides)
        {
            var x = 0.31f * k;
            p.timber.Box(F, x, 0.23f, (Start + End) / 2, 0.068f, 0.11f, Length + 0.1f, TimberDark);
            DockStone(p, F, x, 1.4f, 0.2f, 0.2f, PierFoot, 0.272f, 6);
            p.timber.Box(F, x, 0.47f, 1.37f, 0.057f, 0.3f, 0.06f, TimberRed);
            LevelBeam(p.timber, F, new(x, 0.62f, 1.37f), LakePost(k > 0 ? 0 : 7, 0.62f), 0.047f, 0.044f, TimberDark);
        }
        for (var k = 0; k < 9; k++)
            p.timber.Box(F, 0, 0.296f, Start + Length * (k + 0.5f) / 9, 0.765f, 0.048f, Length / 9 - 0.002f, Geo.Mix(TimberWarm, TimberCedar, r.Next()));
    }

    /// <summary>A column with what joins it to the next: a lintel, and a small wheel over the railing wherever nobody enters.</summary>
    static void LakeBay(HouseParts p, in Matrix4x4 F, int k)
    {
        const float Lintel = 1.48f;
        Vector3 q = LakePost(k, 0), next = LakePost(k + 1, 0);
        p.stone.Add(ColumnBaseMesh, F * Geo.Mat(q.X, LakeDeck, q.Z, 0.08f, 0.095f, 0.08f), StoneLight);
        p.timber.Rod(F, q with { Y = 0.41f }, q with { Y = Lintel }, 0.048f, TimberRed, Geo.Cyl10Closed);
        LevelBeam(p.timber, F, q with { Y = Lintel }, next with { Y = Lintel }, 0.089f, 0.087f, TimberDark);
        LevelBeam(p.timber, F, q with { Y = 1.29f }, Vector3.Lerp(q, next, 0.24f) with { Y = Lintel }, 0.044f, 0.045f, TimberCedar);
        LevelBeam(p.timber, F, next with { Y = 1.29f }, Vector3.Lerp(next, q, 0.24f) with { Y = Lintel }, 0.044f, 0.045f, TimberCedar);
        if (k == 7) return;

        const float Low = 0.42f, High = 0.8f;
        var middle = (q + next) / 2;
        LevelBeam(p.timber, F, q with { Y = Low }, next with { Y = Low }, 0.055f, 0.056f, TimberWarm);
        LevelBeam(p.timber, F, q with { Y = High }, next with { Y = High }, 0.06f, 0.059f, TimberCedar);
        p.paint.Rod(F, middle with { Y = Low }, middle with { Y = High }, 0.017f, Iron, Geo.CylClosed);
        var wheel = new SnowCraftVertices.Roller(p, F * Matrix4x4.Translate(middle with { Y = LakeDeck }), 0.94f + 0.023f * k);
        p.roof.Add(SmallWheelMesh, F * Geo.Mat(middle.X, 0.465f, middle.Z, 0.068f, 0.28f, 0.068f), k % 2 == 0 ? CopperWarm : BurnishedGold);
        wheel.End();
    }

    /// <summary>The great wheel below its beam. Its crank turns with it, its axle does not.</summary>
    static void LakeWheel(HouseParts p, in Matrix4x4 F)
    {
        const float Foot = 0.49f;
        var W = F * Matrix4x4.Translate(new Vector3(0, 0, LakeMiddle));
        p.timber.Box(W, 0, 1.48f, 0, 1.8f, 0.098f, 0.116f, TimberDark);
        p.timber.Box(W, 0, 1.411f, 0, 0.18f, 0.065f, 0.18f, TimberWarm);
        p.stone.Add(Geo.Cyl16Closed, W * Geo.Mat(0, 0.373f, 0, 0.22f, 0.106f, 0.22f), StoneLight);
        p.paint.Add(Geo.Cyl10Closed, W * Geo.Mat(0, 0.9f, 0, 0.042f, 1.16f, 0.042f), Iron);

        var wheel = new SnowCraftVertices.Roller(p, W * Matrix4x4.Translate(new Vector3(0, Foot, 0)), 0.45f);
        p.roof.Add(GiantWheelMesh, W * Geo.Mat(0, Foot, 0, 0.36f, 0.85f, 0.36f), BurnishedGold);

        // Blue bands with gilt studs
        for (var band = 0; band < 2; band++)
        {
            var y = band == 0 ? 0.745f : 1.085f;
            p.paint.Add(GiantWheelHoop, W * Geo.Mat(0, y, 0, 0.3654f, 0.07f, 0.3654f), LapisDeep);
            for (var s = 0; s < 12; s++)
                p.roof.Box(W * Geo.Frame(0, y, 0, (15 * band + 30 * s) * Maths.Radians) * Geo.Mat(0, 0, 0.36612f, 0.037f, 0.037f, 0.012f, 0, 0, MathF.PI / 4), GoldTrim);
        }

        // A chevron over a plaque, all around
        for (var l = 0; l < 12; l++)
        {
            var S = W * Geo.Frame(0, 0.9065f, 0, l * MathF.PI / 6);
            var tip = new Vector3(0, 0.054f, 0.3546f);
            p.roof.Beam(S, new(-0.036f, 0.02f, 0.3474f), tip, 0.012f, 0.01f, CopperWarm);
            p.roof.Beam(S, tip, new(0.036f, 0.02f, 0.3474f), 0.012f, 0.01f, CopperWarm);
            p.roof.Box(S, 0, -0.016f, 0.35028f, 0.028f, 0.019f, 0.01f, GoldTrim);
        }

        // Crank
        Vector3 elbow = new(0.476f, 0.89f, 0);
        p.paint.Rod(W, new(0.3528f, 0.9f, 0), elbow, 0.016f, Iron, Geo.CylClosed);
        p.paint.Rod(W, elbow, new(0.505f, 0.79f, 0), 0.009f, Iron, Geo.CylClosed);
        p.roof.Add(Geo.Cyl10Closed, W * Geo.Mat(0.505f, 0.772f, 0, 0.029f, 0.047f, 0.029f), CopperWarm);
        wheel.End();
    }
}
