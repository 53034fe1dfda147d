/*
 * Picks a free spot before a house and furnishes it for the trade that useIdx names. AddUseProps
 * tries both ends of the front, and its local Fits tests each for distance from the door and the
 * prayer wheels, for land and for level ground. The first that passes goes to SetOut, which
 * chooses one builder by number. These builders share a frame: x along the front, y up from the
 * ground, z away from the wall. They add shapes to the geometry builders in P, so their sizes must
 * stay within the footprint that Fits has tested.
 */
namespace Reedhaven;

// What shows before a house what it is used for
static partial class TibetanHouses
{
    /// <summary>
    /// Sets out the goods or tools of a trade near one end of a house's front, where the ground is dry and level. Gives the place along
    /// the front that they take, or that of the door if there is no room.
    /// </summary>
    /// <param name="F">Along the row, its height 0 that of the world.</param>
    /// <param name="W">The house's width.</param>
    /// <param name="wheelX">The middle of its row of prayer wheels, and half its length; 0 for none.</param>
    public static float AddUseProps(
        World world, HouseParts P, Matrix4x4 F, float cx, float frontZ, float W, float doorX, float wheelX, float wheelHalf, int useIdx, float age, Noise.Rng r)
    {
        // Half the width that the goods take along the front. The tea stall (0) and the billets
        // with a barley bin (8) get more room.
        var half = useIdx is 0 or 8 ? 0.15f : 0.13f;
        // Distance from the house's middle to that of the goods, with 0.018 left at the end. A
        // house 1 wide with a tea stall gives 0.5 - 0.15 - 0.018 = 0.332.
        var off = W / 2 - half - 0.018f;
        if (off <= 0) return doorX;
        // Chance decides which end is tried first; the loop then falls back on the other.
        if (r.Next() < 0.5f) off = -off;
        foreach (var x in (ReadOnlySpan<float>)[cx + off, cx - off])
        {
            if (!Fits(x, out var ground)) continue;
            // The ground height can serve as y directly, since F has its height 0 at that of the
            // world.
            SetOut(P, F * Matrix4x4.Translate(new(x, ground, frontZ)), useIdx, age, r);
            return x;
        }
        return doorX;

        // Gives in low the lowest ground under the footprint. It holds a usable height only when
        // the result is true, as an early return may leave it infinite.
        bool Fits(float x, out float low)
        {
            low = float.PositiveInfinity;
            // A tea stall must keep 0.15 + 0.18 = 0.33 from the door's middle, so the 0.332 of a
            // house 1 wide just passes when the door is in the centre.
            if (MathF.Abs(x - doorX) < half + 0.18f || MathF.Abs(x - wheelX) < half + wheelHalf + 0.035f) return false;
            var high = float.NegativeInfinity;
            // Samples the four corners of the footprint, from 0.055 to 0.31 ahead of the wall. One
            // corner off the land rejects the place.
            foreach (var side in BothSides)
                foreach (var ahead in (ReadOnlySpan<float>)[0.055f, 0.31f])
                {
                    var p = F.Point(new(x + side * half, 0, frontZ + ahead));
                    if (world.G(Grid.Cell(p.X), Grid.Cell(p.Z)) != Ground.Land) return false;
                    var h = world.HeightAt(p.X, p.Z);
                    (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
                }
            // The goods stand at the lowest corner, so at the highest one they sink by 0.022 at
            // most.
            return high - low <= 0.022f;
        }
    }

    /// <summary>The goods of a trade on level ground, the wall behind them at z 0.</summary>
    public static void SetOut(HouseParts P, in Matrix4x4 T, int use, float age, Noise.Rng r)
    {
        // Numbers without a case of their own, 7 and 8 among them, get split billets. This is the
        // branch that draws from r.
        switch (use)
        {
            case 0: TeaStall(P, T, age); break;
            case 1: MedicineChest(P, T, age); break;
            case 2: ThangkaEasel(P, T); break;
            case 3: ButterChurns(P, T, age); break;
            case 4: CopperWare(P, T); break;
            case 5: Scriptures(P, T, age); break;
            case 6: IncenseStove(P, T, age); break;
            default:
                SnowlandExtras.SplitBillets(P, T * Matrix4x4.Translate(new(0, 0.004f, 0.115f)), r, 0.15f);
                // Set further from the wall than the billets, which lie around z 0.115.
                if (use == 8) BarleyBin(P, T * Matrix4x4.Translate(new(0, 0, 0.26f)), age);
                break;
        }
    }

    static void TeaStall(HouseParts P, in Matrix4x4 T, float age)
    {
        foreach (var x in BothSides)
            foreach (var z in (ReadOnlySpan<float>)[0.1f, 0.27f])
                P.timber.Add(Geo.Cyl10, T * Geo.Mat(0.11f * x, 0.125f, z, 0.009f, 0.25f, 0.009f), Aged(TimberDark, age));

        // Awning in stripes
        var awning = T * Geo.Mat(0, 0.255f, 0.19f, 1, 1, 1, 0, 14 * Maths.Radians);
        // Seven stripes of 0.04 make 0.28, a little past the posts on either side. Testing the
        // remainder against 0 also works for negative i, where -3 % 2 is -1, so both outer stripes
        // are Cobalt.
        for (var i = -3; i <= 3; i++) (i % 2 == 0 ? P.plaster : P.paint).Box(awning, 0.04f * i, 0, 0, 0.04f, 0.008f, 0.22f, i % 2 == 0 ? WhiteWall : Cobalt);
        // Hangs in the awning's tilted frame, just beyond its front edge at 0.11.
        Valance(P, awning * Matrix4x4.Translate(new(0, 0, 0.112f)), 0.28f, 7);

        // The board's top is at 0.075, the height at which the kettle and bowls are placed. Move
        // them together.
        P.timber.Box(T, 0, 0.065f, 0.18f, 0.19f, 0.02f, 0.11f, Aged(TimberRed, age));
        P.timber.Box(T, 0, 0.028f, 0.18f, 0.16f, 0.056f, 0.085f, Aged(TimberWarm, age));
        SnowlandExtras.Kettle(P, T, new(-0.035f, 0.075f, 0.18f), 0.27f);
        for (var i = 0; i < 2; i++) P.plaster.Add(SnowlandExtras.DrinkingBowl, T * Geo.Mat(0.035f + 0.03f * i, 0.075f, 0.17f + 0.024f * i, 0.013f, 0.015f, 0.013f), WhiteWall);

        // A low bench, whose seat rests on legs 0.032 high. Its front edge at 0.3025 stays inside
        // the tested depth of 0.31.
        P.timber.Box(T, 0, 0.038f, 0.28f, 0.17f, 0.012f, 0.045f, Aged(TimberDark, age));
        foreach (var side in BothSides) P.timber.Box(T, 0.066f * side, 0.016f, 0.28f, 0.014f, 0.032f, 0.038f, Aged(TimberDark, age));
    }

    static void MedicineChest(HouseParts P, in Matrix4x4 T, float age)
    {
        // The body's front face lies at z 0.1725 and the lid's top at 0.158; the drawers and jars
        // below depend on these.
        P.timber.Box(T, 0, 0.071f, 0.13f, 0.22f, 0.142f, 0.085f, Aged(TimberCedar, age));
        P.timber.Box(T, 0, 0.15f, 0.13f, 0.24f, 0.016f, 0.1f, Aged(TimberDark, age));
        // Drawers with their knobs
        for (var i = 0; i < 4; i++)
            for (var j = 0; j < 3; j++)
            {
                // Centres four columns about x 0, at -0.0765, -0.0255, 0.0255 and 0.0765. With
                // drawers 0.045 wide, 0.006 stays open between them.
                float x = (i - 1.5f) * 0.051f, y = 0.03f + 0.041f * j;
                P.timber.Box(T, x, y, 0.173f, 0.045f, 0.035f, 0.006f, Aged(TimberWarm, age));
                P.roof.Box(T, x, y, 0.178f, 0.007f, 0.007f, 0.007f, Brass);
            }
        for (var i = -1; i <= 1; i++)
        {
            P.stone.Add(SnowlandExtras.JarBody, T * Geo.Mat(0.062f * i, 0.158f, 0.13f, 0.42f, 0.42f, 0.42f), i == 0 ? TimberRed : StoneLight);
            P.paint.Add(SnowlandExtras.LanternCapMesh, T * Geo.Mat(0.062f * i, 0.218f, 0.13f, 0.02f, 0.012f, 0.02f), FlagCols[2]);
        }
    }

    static void ThangkaEasel(HouseParts P, in Matrix4x4 T)
    {
        // The front legs lean back by 0.035 over a height of 0.27, about 7.4 degrees. The
        // picture's tilt of 7.3 degrees keeps it nearly parallel to them.
        foreach (var side in BothSides) P.timber.Beam(T, new(0.056f * side, 0, 0.075f), new(0.05f * side, 0.27f, 0.04f), 0.011f, 0.011f, TimberDark);
        P.timber.Beam(T, new(0, 0, 0.01f), new(0, 0.26f, 0.038f), 0.01f, 0.01f, TimberDark);
        P.timber.Box(T, 0, 0.262f, 0.045f, 0.13f, 0.014f, 0.018f, TimberDark);

        // Brocade, painting, and in it a figure before its halo on a lotus
        var S = T * Geo.Mat(0, 0.165f, 0.062f, 1, 1, 1, 0, -7.3f * Maths.Radians);
        // Each smaller panel has its front further out: 0.004, 0.0065, then 0.008. The figure's
        // parts lie beyond that, so no two surfaces share a plane.
        P.paint.Box(S, 0, 0, 0, 0.1f, 0.18f, 0.008f, Cobalt);
        P.paint.Box(S, 0, 0, 0.003f, 0.076f, 0.132f, 0.007f, FlagCols[2]);
        P.paint.Box(S, 0, 0, 0.005f, 0.066f, 0.118f, 0.006f, GoldBright);
        P.paint.Disc(S, new(0, 0.018f, 0.0085f), Vector3.UnitZ, 0.024f, FlagCols[3]);
        P.paint.Disc(S, new(0, 0.026f, 0.009f), Vector3.UnitZ, 0.009f, CreamWall);
        P.paint.Face(S.Point(new(-0.024f, -0.02f, 0.0092f)), S.Point(new(0.024f, -0.02f, 0.0092f)), S.Point(new(0, 0.022f, 0.0092f)), S.Vector(Vector3.UnitZ), FlagCols[2]);
        P.paint.Box(S, 0, -0.028f, 0.007f, 0.05f, 0.01f, 0.005f, CreamWall);
        // Rollers turned to lie across, just past the cloth's upper and lower edges at 0.09.
        foreach (var end in BothSides) P.timber.Add(Geo.Cyl10Closed, S * Geo.Mat(0, 0.092f * end, 0.002f, 0.006f, 0.116f, 0.006f, 0, 0, MathF.PI / 2), TimberRed);

        // Paints on the ground
        for (var i = 0; i < 3; i++)
        {
            var pot = T * Geo.Mat(0.07f - 0.032f * i, 0, 0.14f + 0.012f * (i % 2), 0.013f, 0.018f, 0.013f);
            P.plaster.Add(SnowlandExtras.DrinkingBowl, pot, WhiteWall);
            // Measured in the pot's scaled frame: 0.6 of its height of 0.018 puts the paint 0.0108
            // above the ground, inside the bowl.
            P.paint.Disc(pot, new(0, 0.6f, 0), Vector3.UnitY, 0.72f, i == 0 ? FlagCols[2] : i == 1 ? Cobalt : GoldBright);
        }
    }

    static void ButterChurns(HouseParts P, in Matrix4x4 T, float age)
    {
        foreach (var x in (ReadOnlySpan<float>)[-0.04f, 0.05f])
        {
            var C = T * Matrix4x4.Translate(new(x, 0, 0.13f));
            P.timber.Add(Geo.Cyl16Closed, C * Geo.Mat(0, 0.09f, 0, 0.037f, 0.18f, 0.037f), Aged(TimberWarm, age));
            // Hoops are scaled to 0.039 against the tub's 0.037, so they stand out from it. The
            // top one is Brass.
            foreach (var y in (ReadOnlySpan<float>)[0.018f, 0.075f, 0.145f]) P.roof.Add(Geo.Cyl16, C * Geo.Mat(0, y, 0, 0.039f, 0.013f, 0.039f), y > 0.1f ? Brass : GoldBright);
            // The stick runs from 0.165 to 0.265, starting inside the tub, whose top is at 0.18,
            // and ending at the crosswise handle.
            P.timber.Add(Geo.Cyl10Closed, C * Geo.Mat(0, 0.215f, 0, 0.006f, 0.1f, 0.006f), TimberDark);
            P.timber.Add(Geo.Cyl10Closed, C * Geo.Mat(0, 0.262f, 0, 0.006f, 0.045f, 0.006f, 0.6f, 0, MathF.PI / 2), TimberDark);
        }
    }

    static void CopperWare(HouseParts P, in Matrix4x4 T)
    {
        P.stone.Box(T, 0, 0.05f, 0.14f, 0.23f, 0.1f, 0.11f, StoneLight);
        // The vases stand on the stone block, whose top is at 0.1, with the middle one taller.
        for (var i = -1; i <= 1; i++)
            P.roof.Add(TreasureVaseMesh, T * Geo.Mat(0.065f * i, 0.1f, 0.13f, 0.026f, i == 0 ? 0.08f : 0.058f, 0.026f), i == 0 ? GoldBright : Brass);
        SnowlandExtras.Kettle(P, T, new(0.07f, 0, 0.24f), 0.4f);
        P.roof.Add(SnowlandExtras.BrazierMesh, T * Geo.Mat(-0.06f, 0, 0.24f, 0.042f, 0.05f, 0.042f), SnowlandExtras.CopperWarm);
    }

    static void Scriptures(HouseParts P, in Matrix4x4 T, float age)
    {
        P.timber.Box(T, 0, 0.119f, 0.13f, 0.19f, 0.02f, 0.1f, Aged(TimberRed, age));
        P.timber.Box(T, 0, 0.055f, 0.13f, 0.165f, 0.11f, 0.08f, Aged(TimberDark, age));
        // Long leaves between boards, in cloth that is tied around them
        for (var l = 0; l < 3; l++)
        {
            // Each bundle is shifted and turned a little against the one below. The step of 0.021
            // exceeds the cloth's thickness of 0.018, so they do not cut into each other.
            var B = T * Geo.Mat(0.006f * (l - 1), 0.139f + 0.021f * l, 0.13f, 1, 1, 1, 0.06f * (l - 1));
            P.paint.Box(B, 0, 0, 0, 0.135f, 0.018f, 0.05f, l % 2 == 1 ? FlagCols[2] : GoldBright);
            // Reaches 0.0015 past the end of the cloth, so the leaves' edges show there.
            P.paint.Box(B, 0.067f, 0, 0, 0.004f, 0.013f, 0.042f, CreamWall);
            // The ties are larger than the bundle in height and depth, so they wrap around it, and
            // take the other of the two colours.
            foreach (var side in BothSides) P.paint.Box(B, 0.035f * side, 0, 0, 0.006f, 0.02f, 0.053f, l % 2 == 1 ? GoldBright : FlagCols[2]);
        }
    }

    static void IncenseStove(HouseParts P, in Matrix4x4 T, float age)
    {
        AddBatteredBox(P.plaster, T, new(0, 0.12f, 0.16f), new(0.145f, 0.24f, 0.145f), 0.16f, Aged(WhiteWall, age));
        P.plaster.Box(T, 0, 0.24f, 0.16f, 0.135f, 0.024f, 0.135f, Bianma);
        P.roof.Add(TreasureVaseMesh, T * Geo.Mat(0, 0.252f, 0.16f, 0.032f, 0.062f, 0.032f), GoldBright);
        // The leaning front stands at about z 0.2262 at this height, so the mouth sits on its
        // face. A change of taper or size must move it too.
        StoveMouth(P, T, new(0, 0.13f, 0.2265f), 0.052f, 0.058f, 0.4f);
        // The vent takes a point already carried through T, inside the height of the vase.
        P.SangVent(T.Point(new(0, 0.3f, 0.16f)));
    }

    static void BarleyBin(HouseParts P, in Matrix4x4 T, float age)
    {
        // The bin's foot is at y 0 and its rim at 0.1.
        P.timber.Add(Geo.Cyl16Closed, T * Geo.Mat(0, 0.05f, 0, 0.056f, 0.1f, 0.056f), Aged(TimberWarm, age));
        P.timber.Add(Geo.Cyl16, T * Geo.Mat(0, 0.085f, 0, 0.059f, 0.014f, 0.059f), TimberDark);
        // Heaped over its rim
        P.plaster.Add(SnowlandExtras.ManiCobbleMesh, T * Geo.Mat(0, 0.078f, 0, 0.05f, 0.05f, 0.05f), Geo.Hex("#9c8356"));
    }
}
