/*
 * Dresses a flat roof by chance: each draw from r decides whether a thing appears, and later draws
 * settle its place or kind. AddRooftopLife sets logs and an incense burner through F, then hands
 * at most one larger piece to RoofRoom, RoofCanopy or AiringRack. Those three work in a frame T
 * whose origin lies on the roof's surface, so their heights count from there. The draws come in a
 * fixed order, and adding or moving one changes what follows it.
 */
namespace Reedhaven;

static partial class TibetanHouses
{
    /// <summary>What people keep on a flat roof: firewood, a place to burn incense, and where there is room a chamber, a canopy or a rack with rugs.</summary>
    /// <param name="roofY">The roof's surface, topW wide and topD deep about its middle.</param>
    public static void AddRooftopLife(HouseParts P, Matrix4x4 F, float cx, float cz, float roofY, float topW, float topD, float age, Noise.Rng r)
    {
        // Logs behind the front parapet
        if (r.Next() < 0.58f)
        {
            // About one log for each 0.065 of width: a roof 0.65 wide gets 10. The lower bound of
            // 5 also keeps the division by logs - 1 from meeting zero.
            var logs = Maths.Clamp(Maths.Round(topW / 0.065f), 5, 16);
            for (var i = 0; i < logs; i++)
                P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(cx - 0.4f * topW + 0.8f * topW * i / (logs - 1), roofY + 0.036f, cz + topD / 2 - 0.115f, 0.026f, 0.09f, 0.026f, 0, MathF.PI / 2), i % 2 == 0 ? TimberDark : TimberCedar);
        }

        if (r.Next() < 0.62f)
        {
            // The first draw picks the left or right side, 0.24 of the width from the middle.
            float x = cx + (r.Next() < 0.5f ? -0.24f : 0.24f) * topW, z = cz + 0.2f * topD;
            AddBatteredBox(P.plaster, F, new(x, roofY + 0.095f, z), new(0.11f, 0.16f, 0.11f), 0.18f, Aged(WhiteWall, age));
            P.plaster.Box(F, x, roofY + 0.185f, z, 0.105f, 0.022f, 0.105f, Bianma);
            P.roof.Add(TreasureVaseMesh, F * Geo.Mat(x, roofY + 0.195f, z, 0.024f, 0.048f, 0.024f), GoldBright);
            P.SangVent(F.Point(new Vector3(x, roofY + 0.23f, z)));
        }

        // A narrow roof returns before the second draw is made.
        if (topW <= 0.92f || r.Next() >= 0.62f) return;
        var middle = new Vector3(cx + (r.Next() - 0.5f) * topW * 0.2f, roofY, cz - 0.1f * topD);
        // One draw shares out the kinds: 0.38 for a room, 0.30 for a canopy and the remaining 0.32
        // for a rack.
        var kind = r.Next();
        var T = F * Matrix4x4.Translate(middle);
        if (kind < 0.38f) RoofRoom(P, T, 0.44f * topW, 0.38f * topD, age);
        else if (kind < 0.68f) RoofCanopy(P, T, MathF.Min(0.48f * topW, 0.46f), MathF.Min(0.42f * topD, 0.36f));
        else AiringRack(P, T);
    }

    static void RoofRoom(HouseParts P, in Matrix4x4 T, float w, float d, float age)
    {
        AddBatteredBox(P.plaster, T, new(0, 0.125f, 0), new(w, 0.22f, d), 0.08f, Aged(WhiteWall, age));
        // At this height the leaning wall stands near 0.486 of d, so about half of the panel's
        // 0.02 thickness shows.
        P.stone.Box(T, 0.18f * w, 0.09f, 0.485f * d, 0.07f, 0.13f, 0.02f, TrimBlack);
        P.plaster.Box(T, 0, 0.24f, 0, w + 0.028f, 0.04f, d + 0.028f, Bianma);
        SnowBed(P.plaster, T, new(0, 0.259f, 0), w + 0.03f, d + 0.03f, 0.035f);
    }

    static void RoofCanopy(HouseParts P, in Matrix4x4 T, float w, float d)
    {
        foreach (var x in BothSides)
            foreach (var z in BothSides) P.timber.Add(Geo.Cyl10, T * Geo.Mat(x * 0.44f * w, 0.12f, z * 0.44f * d, 0.012f, 0.22f, 0.012f), TimberDark);
        P.plaster.Box(T, 0, 0.235f, 0, w, 0.014f, d, WhiteWall);
        P.paint.Box(T, 0, 0.22f, d / 2, w, 0.022f, 0.008f, Cobalt);
        // Reaches up to 0.248, past the cloth's top at 0.242, so the patch shows from above.
        P.paint.Box(T, 0, 0.244f, 0, 0.52f * w, 0.008f, 0.52f * d, Cobalt);
    }

    static void AiringRack(HouseParts P, in Matrix4x4 T)
    {
        foreach (var s in BothSides) P.timber.Add(Geo.Cyl10Closed, T * Geo.Mat(0.22f * s, 0.13f, 0, 0.016f, 0.24f, 0.016f), TimberDark);
        P.timber.Box(T, 0, 0.19f, 0, 0.48f, 0.016f, 0.018f, TimberCedar);
        P.paint.Box(T, -0.09f, 0.125f, 0, 0.11f, 0.115f, 0.014f, FlagCols[2]);
        // Slightly wider than the rug and set before it, so the stripe is not buried in it.
        P.paint.Box(T, -0.09f, 0.135f, 0.009f, 0.112f, 0.018f, 0.006f, FlagCols[4]);
        P.paint.Box(T, 0.09f, 0.125f, 0, 0.12f, 0.115f, 0.014f, Cobalt);
        P.paint.Box(T, 0.09f, 0.105f, 0.009f, 0.122f, 0.018f, 0.006f, FlagCols[3]);
    }
}
