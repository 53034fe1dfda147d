/*
 * Stacks small street pieces from boxes and ready meshes, from the foot up, in the builder of each
 * material. Heights count from y = 0 of the frame, and the foundation blocks reach below it, so
 * that ground which falls away a little leaves no gap. The mast and the boulders read their
 * heights from the terrain and work in world space. Parts that touch share their numbers: a change
 * to one height has to be carried on to what rests on it.
 */
namespace Reedhaven;

// The pieces that furnish highland streets. Each stands on the ground of its frame.
static partial class TibetanHouses
{
    /// <summary>A butter lamp in a white pillar under a small gilt roof.</summary>
    public static void AddButterLampPillar(HouseParts P, Matrix4x4 F, Houses.Rand r)
    {
        // Boxes take their centre and full size: this foot reaches from -0.25 to 0.05, and the
        // slab on it starts at 0.0375, so the two overlap.
        P.stone.Box(F, 0, -0.1f, 0, 0.145f, 0.3f, 0.145f, PlinthStone);
        P.stone.Box(F, 0, 0.06f, 0, 0.135f, 0.045f, 0.135f, StoneLight);
        AddBatteredBox(P.plaster, F, new(0, 0.195f, 0), new(0.084f, 0.23f, 0.084f), 0.16f, WhiteWall);
        P.plaster.Box(F, 0, 0.32f, 0, 0.104f, 0.026f, 0.104f, Bianma);

        // The lamp's house, its corners of wood
        P.kit?.glow.Box(F, 0, 0.372f, 0, 0.065f, 0.08f, 0.065f, GlowWarm, -1);
        // Posts at ±0.033 reach out to 0.039, past the glowing box, which ends at 0.0325 and is
        // left out where P.kit is null.
        foreach (var a in BothSides)
            foreach (var b in BothSides) P.timber.Box(F, 0.033f * a, 0.372f, 0.033f * b, 0.012f, 0.08f, 0.012f, TimberRed);
        Glow(P, F, new(0, 0.375f, 0), 0.6f);
        AddTibetanGildedRoof(P, F, new(0, 0.415f, 0), 0.17f, 0.17f, 0.052f, squareSpire: true);
    }

    /// <summary>A wall along x with nine carved stones on it, and a small stupa at each end.</summary>
    public static void AddManiWall(HouseParts P, Matrix4x4 F, Houses.Rand r)
    {
        P.stone.Box(F, 0, -0.2f, 0, 1.24f, 0.56f, 0.34f, PlinthStone);
        AddCornerQuoins(P.stone, F, 0, 0, -0.22f, 0.32f, 1.24f, 0.34f, 0);
        P.stone.Box(F, 0, 0.1f, 0, 1.2f, 0.04f, 0.32f, StoneLight);
        AddBatteredBox(P.plaster, F, new(0, 0.23f, 0), new(1.1f, 0.22f, 0.24f), 0.08f, WhiteWall);
        P.plaster.Box(F, 0, 0.35f, 0, 1.14f, 0.036f, 0.27f, Bianma);
        SnowlandExtras.RoofSnow(P, F, new(0, 0.368f, 0), 1.15f, 0.28f, 0.03f);

        for (var i = -4; i <= 4; i++)
        {
            // In C# -3 % 2 is -1, so a test for 1 would miss the odd stones at negative x.
            var odd = i % 2 != 0;
            // The remainder is 0 for -3, 0 and 3, and 1 for the others: heights of 0.085 and
            // 0.103.
            var high = 0.085f + 0.018f * (i * i % 3);
            var lean = (odd ? 7 : -8) * Maths.Radians;
            // Adding 4 turns -4 to 4 into 0 to 8, since an index must not be negative; the paints
            // run 0 1 2 3 4 0 1 2 3.
            CarvedStone(P, F * Geo.Mat(0.105f * i, 0.37f, odd ? -0.015f : 0.015f, 1, 1, 1, 5 * i * Maths.Radians, lean), 0.082f, high + 0.03f, i + 4, odd ? StoneWall : StoneLight, SlabPaint[(i + 4) % 5]);
        }
        foreach (var a in BothSides)
        {
            P.plaster.Box(F, 0.56f * a, 0.41f, 0, 0.12f, 0.09f, 0.12f, WhiteWall);
            P.plaster.Add(StupaDome, F * Geo.Mat(0.56f * a, 0.455f, 0, 0.052f, 0.085f, 0.052f), WhiteWall);
            P.roof.Add(SpireMesh, F * Geo.Mat(0.56f * a, 0.54f, 0, 0.026f, 0.085f, 0.026f), GoldBright);
        }
    }

    /// <summary>A mast with flags running down to four stakes, which stand on the ground around it.</summary>
    /// <param name="t">The ground; null where it is level.</param>
    public static void AddTarchenMast(HouseParts P, IslandTerrain? t, Vector3 pos)
    {
        // Replaces the caller's height, and has to come before F is made from pos. Without terrain
        // the caller's height stands.
        if (t is not null) pos.Y = t.HeightAt(pos.X, pos.Z);
        var F = Matrix4x4.Translate(pos);
        AddBatteredBox(P.stone, F, new(0, -0.18f, 0), new(0.32f, 0.56f, 0.32f), 0.08f, PlinthStone);
        P.stone.Box(F, 0, 0.11f, 0, 0.28f, 0.045f, 0.28f, StoneLight);
        AddBatteredBox(P.plaster, F, new(0, 0.2f, 0), new(0.2f, 0.14f, 0.2f), 0.12f, WhiteWall);
        P.plaster.Box(F, 0, 0.28f, 0, 0.21f, 0.024f, 0.21f, Bianma);
        P.timber.Add(Geo.Cyl10, F * Geo.Mat(0, 0.9f, 0, 0.02f, 1.32f, 0.02f), TimberRed);
        P.roof.Add(TreasureVaseMesh, F * Geo.Mat(0, 1.54f, 0, 0.038f, 0.095f, 0.038f), GoldBright);

        for (var k = 0; k < 4; k++)
        {
            var stake = 0.58f * Geo.Around(0.4f + k * MathF.PI / 2);
            // Terrain heights are in world space, stakes are relative to the mast. With ground at
            // 2.3 under the mast and 2.1 under the stake, this gives -0.2. It works because F
            // moves without turning.
            if (t is not null) stake.Y = t.HeightAt(pos.X + stake.X, pos.Z + stake.Z) - pos.Y;
            P.stone.Box(F, stake.X, stake.Y - 0.06f, stake.Z, 0.072f, 0.26f, 0.072f, StoneDark);
            P.stone.Box(F, stake.X, stake.Y + 0.075f, stake.Z, 0.082f, 0.022f, 0.082f, StoneLight);
            AddPrayerFlagLine(P.paint, F, new(0, 1.48f, 0), stake + new Vector3(0, 0.08f, 0), 0.11f, 0.78f);
        }
    }

    /// <summary>Three rugs on a rail, its buyers towards +z.</summary>
    public static void AddCarpetStall(HouseParts P, Matrix4x4 F, Houses.Rand r)
    {
        // Nobody sets a stall up quite straight
        F *= Geo.Frame(0, 0, 0, 9 * Maths.Radians * (r.N() - 0.5f));
        // F has been turned by now, so the stop faces the same way as the stall.
        P.StreetStopAt(25, F.Translation, F.Vector(Vector3.UnitZ));
        foreach (var a in BothSides) P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(0.28f * a, 0.18f, 0, 0.02f, 0.42f, 0.02f), TimberDark);
        P.timber.Box(F, 0, 0.36f, 0, 0.64f, 0.022f, 0.024f, TimberCedar);

        // Rugs over the rail, and more of them rolled up beside it
        ReadOnlySpan<Color> dyes = [FlagCols[2], Cobalt, Geo.Hex("#9c6828")];
        for (var k = 0; k < dyes.Length; k++)
        {
            var x = (k - 1) * 0.175f;
            P.paint.Box(F, x, 0.365f, 0, 0.145f, 0.026f, 0.036f, dyes[k]);
            // A quarter turn about x makes the runner hang. At z = 0.019 it lies 0.001 before the
            // fold over the rail, whose front is at 0.018.
            SnowlandExtras.WovenRunner(P, F * Geo.Mat(x, 0.372f, 0.019f, 1, 1, 1, 0, MathF.PI / 2), 0, 0, 0, 0.145f, 0.29f, 0, dyes[k], laidFlat: true);
        }
        RolledRug(P, F * Geo.Mat(0.4f, 0.05f, 0.1f, 1, 1, 1, 22 * Maths.Radians, 0, MathF.PI / 2), 0.05f, 0.26f, FlagCols[2]);
        RolledRug(P, F * Geo.Mat(0.4f, 0.046f, 0.2f, 1, 1, 1, 16 * Maths.Radians, 0, MathF.PI / 2), 0.044f, 0.24f, Cobalt);
        RolledRug(P, F * Geo.Mat(-0.42f, 0.13f, 0.06f, 1, 1, 1, 0, -5 * Maths.Radians), 0.036f, 0.28f, EarthOchre);
    }

    /// <summary>A rug rolled up along y, tied twice.</summary>
    static void RolledRug(HouseParts P, in Matrix4x4 F, float radius, float length, Color dye)
    {
        P.paint.Add(Geo.Cyl16Closed, F * Matrix4x4.Scale(new(radius, length, radius)), dye);
        // Its layers, seen at the ends
        P.paint.Add(Geo.Cyl16Closed, F * Matrix4x4.Scale(new(0.78f * radius, length + 0.004f, 0.78f * radius)), CreamWall);
        // Each layer is narrower and slightly longer than the one around it, so its end shows as a
        // disc and no two ends share a plane. For a length of 0.26 they lie at 0.13, 0.132, 0.1335
        // and 0.135 from the middle.
        P.paint.Add(Geo.Cyl10Closed, F * Matrix4x4.Scale(new(0.54f * radius, length + 0.007f, 0.54f * radius)), dye);
        P.paint.Add(Geo.CylClosed, F * Matrix4x4.Scale(new(0.26f * radius, length + 0.01f, 0.26f * radius)), CreamWall);
        foreach (var end in BothSides) P.paint.Add(Geo.Cyl16, F * Geo.Mat(0, 0.26f * length * end, 0, radius + 0.003f, 0.01f, radius + 0.003f), SnowlandExtras.Hemp);
    }

    /// <summary>A white tower in which juniper smoulders.</summary>
    public static void AddPlazaSangTower(HouseParts P, Matrix4x4 F, Houses.Rand r)
    {
        P.stone.Box(F, 0, -0.1f, 0, 0.44f, 0.36f, 0.44f, PlinthStone);
        P.stone.Box(F, 0, 0.09f, 0, 0.4f, 0.042f, 0.4f, StoneLight);
        AddBatteredBox(P.plaster, F, new(0, 0.24f, 0), new(0.32f, 0.28f, 0.32f), 0.16f, WhiteWall);
        P.plaster.Box(F, 0, 0.39f, 0, 0.3f, 0.038f, 0.3f, Bianma);
        AddBatteredBox(P.plaster, F, new(0, 0.49f, 0), new(0.22f, 0.16f, 0.22f), 0.22f, WhiteWall);
        P.roof.Add(TreasureVaseMesh, F * Geo.Mat(0, 0.58f, 0, 0.046f, 0.105f, 0.046f), GoldBright);
        // The wall leans inwards: at this height its face is near z = 0.148, not 0.16 as at its
        // foot.
        StoveMouth(P, F, new(0, 0.23f, 0.146f), 0.095f, 0.1f, 0.65f);
        P.SangVent(F.Point(new(0, 0.64f, 0)));
    }

    /// <summary>Four stones that the ice has left at the water's edge.</summary>
    public static void AddGlacierBoulders(HouseParts P, Matrix4x4 F, Houses.Rand chance, IslandTerrain t)
    {
        var shore = F.Translation + new Vector3(0.5f * (chance.N() - 0.5f), 0, 0);
        for (var i = 0; i < 4; i++)
        {
            // The order of draws fixes how the boulders look. The first takes two numbers before
            // its fork, the others three; its turn has no effect, as it lies at distance 0, but
            // dropping that draw would change all that follows.
            var turn = chance.N();
            var away = i == 0 ? 0 : 0.12f + 0.16f * chance.N();
            var size = i == 0 ? 0.2f + 0.08f * chance.N() : 0.09f + 0.09f * chance.N();
            var at = shore + away * Geo.Around(1.65f * i + 0.6f * turn);
            at.Y = t.HeightAt(at.X, at.Z);
            // The position is already in world space, hence the identity; F gives its place but
            // not its turn.
            SnowlandExtras.Boulder(P, Matrix4x4.Identity, at, size, chance.Fork(), flat: false);
        }
    }
}
