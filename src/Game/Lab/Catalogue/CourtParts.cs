/*
 * Builds courtyard pieces out of boxes and small meshes: walls with or without openings, railings,
 * a fence, paving, steps and a bay of a covered walk. The parts have the shape of the build
 * delegate that LabPieceAt calls, or return such a delegate, and add to the material lists of P. T
 * places a part whose ground is y = 0 and whose middle is x = 0. The walls go through CourtWall,
 * and those with a way through add CourtFeet afterwards. Shades come from r in the order of the
 * calls, so a draw added or moved changes the later ones.
 */
namespace Reedhaven;

// Parts of courtyards that players put together: white walls under tiles, gates, paving. They join as those of houses do.
public static partial class Houses
{
    /// <summary>
    /// The foot is 0.08 deep and the plaster 0.06, so the foot stands out by 0.01 on both faces.
    /// </summary>
    const float CourtHigh = 0.46f, CourtDeep = 0.08f, FootHigh = 0.04f;

    /// <summary>Foot, white wall around openings, and tiles, all as long as the part.</summary>
    static void CourtWall(HouseParts P, in Matrix4x4 T, float len, Rand r, params List<WallHole> holes)
    {
        // A hole that starts no higher than the top of the foot is a way through. The long foot is
        // then left out and the plaster goes down to 0, and the caller adds CourtFeet beside the
        // opening. The lattice at 0.14 keeps the foot, the gate at 0 does not.
        var open = holes.Exists(static hole => hole.v0 <= FootHigh);
        if (!open) P.stone.Box(T, 0, FootHigh / 2, 0, len, FootHigh, CourtDeep, Geo.Vary(Stone, r.N(), 0.05f));
        Wall2D(P.plaster, T, -len / 2, len / 2, open ? 0 : FootHigh, CourtHigh, 0, 0.06f, holes, Wall);

        const float tiles = 0.1f;
        var F = T * Geo.Frame(0, CourtHigh, 0, 0);
        // Where TileCoping returns true, only the dark ridge is still to be laid; otherwise a
        // plain box, 0.12 deep, takes the place of the tiles.
        if (TileCoping(P, F, len, tiles, caps: false)) P.roof.Add(Rod, F * Geo.Mat(0, 0.21f * tiles, 0, len, 0.42f * tiles, 0.3f * tiles), RoofDark);
        else P.roof.Box(F, 0, 0.02f, 0, len, 0.04f, tiles + 0.02f, RoofTileDark);
    }

    static Action<HouseParts, Matrix4x4, Rand> PlainCourtPart(float len) => (P, T, r) => CourtWall(P, T, len, r);

    static Action<HouseParts, Matrix4x4, Rand> LatticeCourtPart(int lattice) => (P, T, r) =>
    {
        // The hole and the lattice take the same limits, so that the window stays in its opening.
        // The bottom must stay above FootHigh, or CourtWall leaves out the foot.
        const float half = 0.13f, bottom = 0.14f, top = 0.38f;
        CourtWall(P, T, PartLong, r, new WallHole(-half, half, bottom, top));
        LatticeWindow(P, T, half, bottom, top, lattice);
    };

    /// <summary>A doorway whose leaves stand open.</summary>
    static void GateCourtPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float half = 0.15f, top = 0.37f;
        CourtWall(P, T, PartLong, r, new WallHole(-half, half, 0, top));
        YardGate(P, T, CourtHigh, half, top, FrontPlot, r);
        CourtFeet(P, T, half + 0.024f, r);
    }

    static void MoonCourtPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float radius = 0.19f, middle = 0.205f;
        // The hole starts at 0 and not at the lowest point of the circle, 0.205 - 0.19 = 0.015, so
        // that CourtWall leaves the way free of its foot.
        CourtWall(P, T, PartLong, r, new WallHole(-radius, radius, 0, middle + radius, 1));
        StoneRing(P, T * Geo.Frame(0, middle, 0, 0), radius, 0.096f, 20, MathF.Tau);
        CourtFeet(P, T, radius + 0.02f, r);
        // The top of this sill lies at 0.016, just over that lowest point.
        P.stone.Box(T, 0, 0.006f, 0, 0.26f, 0.02f, 0.16f, Geo.Vary(Stone, r.N(), 0.06f));
    }

    /// <summary>The stone foot on both sides of a way through.</summary>
    static void CourtFeet(HouseParts P, in Matrix4x4 T, float half, Rand r)
    {
        var stone = Geo.Vary(Stone, r.N(), 0.05f);
        // What is left between the opening and the end of the part. The gate passes 0.174, so a
        // foot is 0.45 - 0.174 = 0.276 long, has its middle at 0.312 and ends flush with the wall.
        var length = PartLong / 2 - half;
        for (var side = -1; side <= 1; side += 2) P.stone.Box(T, side * (half + length / 2), FootHigh / 2, 0, length, FootHigh, CourtDeep, stone);
    }

    /// <summary>A low railing of stone panels between posts with lotus buds.</summary>
    static void StoneRailingPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        var stone = Geo.Vary(Stone, r.N(), 0.05f);
        P.stone.Box(T, 0, 0.015f, 0, PartLong, 0.03f, 0.07f, stone * 0.92f);
        P.stone.Box(T, 0, 0.15f, 0, PartLong, 0.022f, 0.04f, stone);
        for (var bay = -1; bay <= 1; bay++)
        {
            P.stone.Box(T, 0.3f * bay, 0.07f, 0, 0.25f, 0.08f, 0.028f, stone * 0.95f);
            for (var face = -1; face <= 1; face += 2) P.stone.Box(T, 0.3f * bay, 0.07f, 0.015f * face, 0.2f, 0.044f, 0.006f, stone * 1.08f);
            for (var prop = -1; prop <= 1; prop += 2) P.stone.Box(T, 0.3f * bay + 0.06f * prop, 0.125f, 0, 0.024f, 0.03f, 0.024f, stone);
        }
        // Whole posts, 0.044 wide, stand between the bays. Those at the ends are half as wide and
        // have no bud, so that two railings in a row share one whole post.
        for (var side = -1; side <= 1; side += 2)
        {
            P.stone.Box(T, 0.15f * side, 0.1f, 0, 0.044f, 0.2f, 0.05f, stone);
            P.stone.Add(LotusNewel, T * Geo.Mat(0.15f * side, 0.2f, 0, 0.5f, 0.4f, 0.5f), stone);
            P.stone.Box(T, side * (PartLong - HalfPost) / 2, 0.1f, 0, HalfPost, 0.2f, 0.05f, stone);
        }
    }

    /// <summary>A bamboo fence to see over.</summary>
    static void FencePart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float high = 0.24f, apart = 0.0375f;
        foreach (var y in (ReadOnlySpan<float>)[0.07f, 0.19f]) P.timber.Add(Geo.Cyl10, T * Geo.Mat(0, y, 0.014f, 0.009f, PartLong, 0.009f, 0, 0, MathF.PI / 2), FenceBamboo);
        // 24 canes, 0.0375 apart, fill the 0.9. The outermost stand half a gap from the end, so
        // the spacing runs on into the next fence.
        for (var i = 0; i < 24; i++)
        {
            var tall = high * (0.92f + 0.08f * r.N());
            P.timber.Add(Geo.CylClosed, T * Geo.Mat((i - 11.5f) * apart, tall / 2, 0, 0.01f, tall, 0.01f), Geo.Vary(FenceBamboo, r.N(), 0.12f));
        }
        for (var i = -1; i <= 1; i++) P.timber.Box(T, 0.3f * i, 0.13f, -0.014f, 0.024f, 0.26f, 0.022f, FenceTie);
    }

    /// <summary>A square of flagstones whose outer joints are half as wide.</summary>
    static void PavingPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const int rows = 4;
        const float side = PartLong / rows;
        P.stone.Box(T, 0, 0.007f, 0, PartLong, 0.014f, PartLong, PlinthStone * 0.8f);
        // Flags of 0.292 by 0.217 lie in cells of 0.3 by 0.225. That leaves joints of 0.008 inside
        // and 0.004 along the border, to which a neighbouring square adds its own 0.004.
        for (var row = 0; row < rows; row++)
            for (var i = 0; i < 3; i++)
                P.paving.Box(T, 0.3f * (i - 1), 0.011f, side * (row + 0.5f) - PartLong / 2, 0.292f, 0.016f, side - 0.008f, Geo.Vary(Bridges.Flag, r.N(), 0.1f));
    }

    /// <summary>Three stone steps that climb from +z.</summary>
    static void StoneStairPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        // The blocks all start at the ground and share their back at z = -0.12. Their fronts lie
        // at 0.12, 0.04 and -0.04, their tops at 0.05, 0.1 and 0.15.
        for (var i = 0; i < 3; i++)
            P.stone.Box(T, 0, 0.025f * (i + 1), -0.04f * i, 0.4f, 0.05f * (i + 1), 0.24f - 0.08f * i, Geo.Vary(Stone, r.N(), 0.07f));
        for (var side = -1; side <= 1; side += 2)
            P.stone.Beam(T, new Vector3(0.21f * side, 0.02f, 0.12f), new Vector3(0.21f * side, 0.15f, -0.11f), 0.05f, 0.05f, Geo.Vary(Stone * 0.92f, r.N(), 0.05f));
    }

    /// <summary>A bay of a covered walk: beams and tiles run on into the next.</summary>
    static void GalleryPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float half = 0.22f, high = 0.56f, eave = 0.34f;
        var angle = MathF.Atan(0.5f);
        var stone = Geo.Vary(Stone, r.N(), 0.05f);
        P.stone.Box(T, 0, 0.02f, 0, PartLong, 0.04f, 0.56f, stone);
        for (var side = -1; side <= 1; side += 2)
        {
            for (var end = -1; end <= 1; end += 2)
            {
                P.timber.Box(T, end * (PartLong - HalfPost) / 2, high / 2 + 0.02f, side * half, HalfPost, high - 0.04f, 2 * HalfPost, ExtraLacquer);
                P.timber.Add(Plate, T * Geo.Along(new Vector3(end * 0.425f, high - 0.13f, side * half), new Vector3(end * 0.33f, high - 0.03f, side * half), 0.014f, 0.014f), ExtraLacquer, boxUV: true);
            }
            P.timber.Box(T, 0, high + 0.01f, side * half, PartLong, 0.045f, 0.04f, Lintel);
            P.timber.Add(Rod, T * Geo.Mat(0, high - 0.06f, side * half, PartLong - 2 * HalfPost, 0.012f, 0.014f), ExtraLacquer, boxUV: true);
            for (var i = 0; i < 12; i++) P.timber.Add(Plate, T * Geo.Mat(0.07f * (i - 5.5f), high - 0.035f, side * half, 0.008f, 0.05f, 0.01f), ExtraLacquer, boxUV: true);

            var F = T * Geo.Frame(0, high + 0.04f, 0, side > 0 ? 0 : MathF.PI);
            // The middle of the slope is set so that its plane is at height 0 of F right over the
            // posts: 0.025 at z = 0.17, 0 at z = 0.22. Carried on to z = 0 it rises by 0.11, from
            // which the ridge below gets its height.
            Slope(P, F, new Vector3(0, (half - eave / 2) * 0.5f, eave / 2), angle, PartLong + 0.0001f, eave / MathF.Cos(angle), 0.022f, Board, r, DefaultStyle);
        }
        var top = high + 0.04f + half * 0.5f;
        for (var end = -1; end <= 1; end += 2) P.timber.Box(T, end * (PartLong - HalfPost) / 2, high + 0.01f, 0, HalfPost, 0.04f, 2 * half, Lintel);
        P.roof.Add(Rod, T * Geo.Mat(0, top + 0.024f, 0, PartLong, 0.05f, 0.05f), RoofDark, boxUV: true);
        P.roof.Add(Geo.Cyl10, T * Geo.Mat(0, top + 0.054f, 0, 0.016f, PartLong, 0.018f, 0, 0, MathF.PI / 2), RoofTileDark);
        P.timber.Box(T, 0, 0.16f, -half, PartLong, 0.018f, 0.09f, Plank);
        for (var leg = -1; leg <= 1; leg += 2) P.timber.Box(T, 0.3f * leg, 0.095f, -half, 0.02f, 0.11f, 0.07f, Lintel);
    }
}
