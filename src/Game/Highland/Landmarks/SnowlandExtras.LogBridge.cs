/*
 * Builds a roofed timber bridge along z by adding boxes, rods and stones to the builders in p,
 * placed by F. BuildLogBridge sets two LogPier abutments, lays beams, planks and railings over
 * them, then adds two RoofFrame trusses, purlins, two ShingleSlope sides and a ridge pole. The
 * pieces meet because their literal heights agree, so a height changed in one method has to be
 * followed in the others. Both slopes draw on one random generator, passed by ref.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A covered bridge of timber on logs that reach out over the water
public static partial class SnowlandExtras
{
    static void BuildLogBridge(HouseParts p, Matrix4x4 F, Noise.Rng r)
    {
        // LogPier models the +z end, so a half turn makes the other bank.
        LogPier(p, F * Geo.Frame(0, 0, 0, MathF.PI));
        LogPier(p, F);

        // Deck
        const int Planks = 38;
        const float Length = 3.93f;
        // These middle beams reach z = 0.63 and so lie 0.15 over the top logs, which end at 0.48.
        for (var k = -2; k <= 2; k++) p.timber.Box(F, 0.216f * k, 0.492f, 0, 0.099f, 0.093f, 1.26f, TimberDark);
        for (var i = 0; i < Planks; i++)
            p.timber.Box(F, 0, 0.535f, (i + 0.5f) * Length / Planks - Length / 2, 1.02f, 0.05f, Length / Planks - 0.003f, Geo.Mix(TimberWarm, TimberCedar, r.Next()));
        foreach (var s in BothSides)
            for (var k = -2; k <= 2; k++) p.timber.Box(F, 0.216f * k, 0.5f, 1.25f * s, 0.092f, 0.059f, 1.27f, TimberCedar);

        // Railings
        foreach (var s in BothSides)
            for (var k = 0; k < 9; k++)
            {
                float x = 0.46f * s, z = 0.46f * k - 1.84f;
                p.timber.Box(F, x, 0.748f, z, 0.052f, 0.377f, 0.052f, TimberDark);
                if (k == 8) continue;
                p.timber.Box(F, x, 0.937f, z + 0.23f, 0.056f, 0.045f, 0.473f, TimberWarm);
                // Swapping the ends in every second bay joins the braces into one zigzag: bay 0
                // rises from 0.62 to 0.89, and bay 1 starts at 0.89.
                var (near, far) = k % 2 == 0 ? (0.62f, 0.89f) : (0.89f, 0.62f);
                p.timber.Beam(F, new(x, near, z), new(x, far, z + 0.46f), 0.026f, 0.025f, TimberCedar);
            }

        foreach (var g in BothSides) RoofFrame(p, F, 0.91f * g);
        for (var l = -1; l <= 1; l++) p.timber.Box(F, 0.53f * l, l == 0 ? 1.714f : 1.455f, 0, 0.077f, 0.074f, 2.23f, TimberWarm);
        foreach (var s in BothSides) ShingleSlope(p, F, s, ref r);
        p.timber.Rod(F, new(0, 1.809f, -1.2f), new(0, 1.809f, 1.2f), 0.053f, TimberCedar, Geo.Cyl10Closed);
    }

    /// <summary>The abutment at +z with four tiers of logs, each reaching further out than the one below.</summary>
    static void LogPier(HouseParts p, Matrix4x4 E)
    {
        DockStone(p, E, 0, 1.67f, 1.54f, 0.59f, PierFoot, 0.08f, 7);
        DockStone(p, E, 0, 1.81f, 1.48f, 0.32f, 0.08f, 0.513f, 3);
        for (var tier = 0; tier < 4; tier++)
        {
            // The ends run 1.23, 0.98, 0.73, 0.48, which leaves 0.96 between the top logs of the
            // two piers.
            float y = 0.12f + 0.109f * tier, end = 1.23f - 0.25f * tier;
            for (var k = -2; k <= 2; k++)
            {
                var x = 0.215f * k;
                p.timber.Rod(E, new(x, y, end), new(x, y, 1.85f - 0.06f * tier), 0.062f, (tier + k) % 2 == 0 ? TimberCedar : TimberWarm, Geo.Cyl10Closed);
                // A thinner disc stands 0.003 out of the log's end, so the end grain shows inside
                // a rim of the log's own colour.
                p.timber.Rod(E, new(x, y, end - 0.003f), new(x, y, end + 0.003f), 0.041f, EndGrain, Geo.Cyl10Closed);
            }
            if (tier < 3) p.timber.Rod(E, new(-0.55f, y + 0.054f, end + 0.1f), new(0.55f, y + 0.054f, end + 0.1f), 0.027f, TimberDark, Geo.Cyl10Closed);
        }
    }

    /// <summary>Posts, braces and rafters that carry the roof at one place of the bridge.</summary>
    static void RoofFrame(HouseParts p, Matrix4x4 F, float z)
    {
        foreach (var s in BothSides)
        {
            var x = 0.46f * s;
            p.stone.Box(F, x, 0.594f, z, 0.143f, 0.068f, 0.143f, StoneLight);
            p.timber.Box(F, x, 1.024f, z, 0.081f, 0.792f, 0.091f, TimberRed);
            p.timber.Beam(F, new(x, 1.14f, z), new(x / 2, 1.38f, z), 0.058f, 0.065f, TimberWarm);
            // The rafter falls 0.32 over 0.66, the same 0.48485 that ShingleSlope holds as Fall
            // and, as an angle, as Slope.
            p.timber.Beam(F, new(0.66f * s, 1.42f, z), new(0, 1.74f, z), 0.055f, 0.065f, TimberCedar);
        }
        p.timber.Box(F, 0, 1.376f, z, 1.17f, 0.078f, 0.093f, TimberDark);
        p.timber.Box(F, 0, 1.58f, z, 0.044f, 0.32f, 0.052f, TimberDark);
    }

    /// <summary>One side of a roof of shingles along z, held down by stones.</summary>
    static void ShingleSlope(HouseParts p, Matrix4x4 F, int s, ref Noise.Rng r)
    {
        const float End = 1.16f, Course = 0.181f, Fall = 0.48484856f, Slope = 25.87f * Maths.Radians;
        for (var c = 0; c < 4; c++)
        {
            // Course 0 is at the ridge and is raised most, by 0.024, so each course laps over the
            // next one down.
            float x = (c + 0.5f) * Course, y = 1.774f - Fall * x + 0.008f * (3 - c);
            // Joints alternate
            var length = c % 2 == 0 ? 0.236f : 0.115f;
            // The step adds the length just used and then restores 0.236, so 0.115 serves only to
            // start an odd course. The last shingle is cut to what remains: in course 0, nine full
            // ones leave 0.196.
            for (var z = -End; z < End - 0.003f; z += length, length = 0.236f)
            {
                length = MathF.Min(length, End - z);
                p.timber.Box(F * Geo.Mat(s * x, y, z + length / 2, 0.235f, 0.033f, MathF.Max(length - 0.002f, 0.008f), 0, 0, -s * Slope),
                    Geo.Mix(TimberDark, TimberWarm, 0.25f + 0.64f * r.Next()));
            }
        }
        for (var l = -1; l <= 1; l++)
            p.stone.Add(DepositClast(l + 1 + (s + 1) / 2), F * Geo.Mat(0.43f * s, 1.61f, 0.12f * s + 0.72f * l, 0.07f, 0.065f, 0.085f, r.Next() * 37 * Maths.Radians, 0, -21 * s * Maths.Radians), StoneWarm);
    }
}
