namespace Reedhaven;

// Parts of timber houses that players put together. They are as high and as deep as each other and end flat, with half a post
// at each end, so that two of them make a whole one. Only roofs reach beyond, and only across.
public static partial class Houses
{
    const float PartHigh = 0.6f, PartDeep = 0.06f, HalfPost = 0.022f, SillHigh = 0.05f, HeadHigh = 0.045f;

    /// <summary>The longer parts, which are also as far apart as two walls of a room.</summary>
    const float PartLong = 0.9f;

    /// <summary>Sill, posts and head of a wall, open between them.</summary>
    static void PartFrame(HouseParts P, in Matrix4x4 T, float len, Rand r)
    {
        P.stone.Box(T, 0, SillHigh / 2, 0, len, SillHigh, PartDeep, Geo.Vary(Stone, r.N(), 0.05f));
        for (var side = -1; side <= 1; side += 2)
            P.timber.Box(T, side * (len - HalfPost) / 2, (SillHigh + PartHigh - HeadHigh) / 2, 0, HalfPost, PartHigh - HeadHigh - SillHigh, PartDeep, Timber);
        P.timber.Box(T, 0, PartHigh - HeadHigh / 2, 0, len, HeadHigh, PartDeep, Timber);
    }

    /// <summary>White plaster between the posts, around openings.</summary>
    static void PartPlaster(HouseParts P, in Matrix4x4 T, float len, List<WallHole> holes) =>
        Wall2D(P.plaster, T, HalfPost - len / 2, len / 2 - HalfPost, SillHigh, PartHigh - HeadHigh, 0, 0.036f, holes, Wall);

    static Action<HouseParts, Matrix4x4, Rand> PlasterPart(float len) => (P, T, r) =>
    {
        PartFrame(P, T, len, r);
        PartPlaster(P, T, len, []);
        for (var face = -1; face <= 1; face += 2) P.timber.Add(Rod, T * Geo.Mat(0, 0.2f, 0.016f * face, len - 2 * HalfPost, 0.022f, 0.016f), Timber, boxUV: true);
    };

    /// <summary>Two lattice windows, lit on both faces.</summary>
    static void WindowPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        PartFrame(P, T, PartLong, r);
        PartPlaster(P, T, PartLong, []);
        for (var face = 0; face < 2; face++)
            for (var side = -1; side <= 1; side += 2) PutWindow(P, T * Geo.Frame(0, 0, 0, face * MathF.PI), "w14", 0.21f * side, 0.2f, 0.019f, 0.28f, 0.26f, true);
    }

    /// <summary>Lattice doors from post to post, as they close a hall.</summary>
    static void ScreenPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float wide = PartLong - 2 * HalfPost, tall = PartHigh - HeadHigh - SillHigh;
        PartFrame(P, T, PartLong, r);
        P.timber.Box(T, 0, SillHigh + tall / 2, 0, wide, tall, 0.012f, Lintel);
        for (var face = 0; face < 2; face++) PutWindow(P, T * Geo.Frame(0, 0, 0, face * MathF.PI), "d11", 0, SillHigh, 0.008f, wide, tall - 0.008f, true);
    }

    /// <summary>Upright boards, weathered each in its own way.</summary>
    static void BoardPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        PartFrame(P, T, PartLong, r);
        for (var face = 0; face < 2; face++)
            Planks(P, T * Geo.Frame(0, 0, 0, face * MathF.PI), HalfPost - PartLong / 2, PartLong / 2 - HalfPost, SillHigh, PartHigh - HeadHigh, 0.016f, r, null);
    }

    /// <summary>A door between two posts, with a step before it.</summary>
    static void DoorPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float len = PartLong / 2, half = 0.14f, tall = 0.41f;
        PartFrame(P, T, len, r);
        PartPlaster(P, T, len, [new WallHole(-half, half, SillHigh, SillHigh + tall)]);
        P.timber.Box(T, 0, SillHigh + tall / 2, 0, 2 * half, tall, 0.016f, Lintel);
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T, side * (half + 0.01f), SillHigh + tall / 2, 0, 0.02f, tall, 0.05f, Timber);
        for (var face = 0; face < 2; face++) PutWindow(P, T * Geo.Frame(0, 0, 0, face * MathF.PI), "d11", 0, SillHigh, 0.01f, 2 * half, tall, true);
        P.stone.Box(T, 0, 0.0125f, 0.06f, 0.34f, 0.025f, 0.07f, Geo.Vary(Stone, r.N(), 0.06f));
    }

    /// <summary>How steeply the roof of a room rises, and how high its middle lies over that of a wall.</summary>
    const float PartPitch = 0.55f, RoofSeat = 0.034f;

    /// <summary>One slope over half a room, its eave before the wall. Two of them meet in a ridge.</summary>
    static Action<HouseParts, Matrix4x4, Rand> SlopePart(float len) => (P, T, r) =>
    {
        const float eave = 0.17f, ridge = -PartLong / 2, middle = (eave + ridge) / 2, top = RoofSeat - ridge * PartPitch;
        var angle = MathF.Atan(PartPitch);
        // A little longer, so that the number of tiles does not depend on rounding
        Slope(P, T, new Vector3(0, RoofSeat - middle * PartPitch, middle), angle, len + 0.0001f, (eave - ridge) / MathF.Cos(angle), 0.024f, Board, r, DefaultStyle);

        // Half of the ridge, the rafters, and the plate on top of the wall
        P.roof.Add(Rod, T * Geo.Mat(0, top + 0.016f, ridge + 0.02f, len, 0.052f, 0.04f), RoofDark, boxUV: true);
        P.roof.Add(Rod, T * Geo.Mat(0, top + 0.05f, ridge + 0.012f, len, 0.018f, 0.024f), RoofTileDark, boxUV: true);
        var rafters = Maths.Round(len / 0.15f);
        for (var i = 0; i < rafters; i++)
        {
            var x = len * ((i + 0.5f) / rafters - 0.5f);
            Vector3 foot = new(x, RoofSeat - 0.022f - (eave - 0.02f) * PartPitch, eave - 0.02f), head = new(x, top - 0.03f, ridge + 0.01f);
            P.timber.Add(Plate, T * Geo.Along(head, foot, 0.016f, 0.018f), Timber, boxUV: true);
        }
        P.timber.Box(T, 0, 0.012f, 0, len, 0.026f, PartDeep - 0.01f, Timber);
    };

    /// <summary>The stepped top of a side wall, which the roof ends at. It covers the ends of both eaves.</summary>
    static void GablePart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const float deep = PartDeep + 0.008f, foot = -0.1f;
        // From the middle outwards: where each step ends, and how high it is
        ReadOnlySpan<(float End, float Top)> steps = [(0.19f, 0.365f), (0.41f, 0.25f), (0.64f, 0.13f)];
        var from = 0f;
        foreach (var (end, top) in steps)
        {
            for (var side = -1; side <= 1; side += 2)
            {
                // The outermost hangs beyond the wall, on a corbel of stone
                var hangs = end > PartLong / 2;
                float inner = from, bottom = 0;
                if (hangs)
                {
                    (inner, bottom) = (PartLong / 2, foot);
                    P.plaster.Box(T, side * (from + inner) / 2, top / 2, 0, inner - from, top, deep, Wall);
                    P.stone.Box(T, side * (inner + end - 0.02f) / 2, foot - 0.012f, 0, end - inner + 0.02f, 0.024f, deep + 0.012f, Stone);
                    P.stone.Box(T, side * (inner + end - 0.1f) / 2, foot - 0.036f, 0, end - inner - 0.06f, 0.026f, deep, Stone * 0.92f);
                }
                P.plaster.Box(T, side * (inner + end) / 2, (top + bottom) / 2, 0, end - inner, top - bottom, deep, Wall);
                if (from > 0) GableTiles(P, T, side * (from + end) / 2, top, end - from);
            }
            if (from == 0) GableTiles(P, T, 0, top, 2 * end);
            from = end;
        }
    }

    /// <summary>Tiles on one step, and the upturned ends over the next.</summary>
    static void GableTiles(HouseParts P, in Matrix4x4 T, float x, float y, float len)
    {
        const float wide = 0.11f;
        len += 0.03f;
        if (!TileCoping(P, T * Geo.Frame(x, y, 0, 0), len, wide, caps: true)) P.roof.Box(T, x, y + 0.02f, 0, len, 0.04f, wide, RoofTileDark);
        else P.roof.Add(Rod, T * Geo.Mat(x, y + 0.21f * wide, 0, len - 0.04f, 0.42f * wide, 0.3f * wide), RoofDark);
    }

    static void BeamPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        P.timber.Box(T, 0, 0.03f, 0, PartLong, 0.06f, PartDeep - 0.01f, Geo.Vary(Timber, r.N(), 0.06f));
        for (var face = -1; face <= 1; face += 2) P.paint.Add(Rod, T * Geo.Mat(0, 0.03f, 0.0255f * face, PartLong, 0.01f, 0.003f), Gold, boxUV: true);
    }

    /// <summary>A post that may stand alone: a block closes its top.</summary>
    static void ColumnPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        Post(P, T, Vector3.Zero, PartHigh - 0.01f, 0.025f, ExtraLacquer, true, r);
        P.timber.Box(T, 0, PartHigh - 0.012f, 0, 0.066f, 0.024f, 0.066f, Timber);
    }

    /// <summary>Floor boards on joists, a square of the size of a room.</summary>
    static void FloorPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        for (var i = -1; i <= 1; i++) P.timber.Box(T, 0, 0.009f, 0.36f * i, PartLong, 0.018f, 0.04f, Lintel);
        BoardFloor(P, T, 0, 0.024f, 0, PartLong, 0.012f, PartLong, Geo.Vary(PlankLight, r.N(), 0.04f));
    }

    /// <summary>The kit's balustrade between two halves of a post.</summary>
    static void RailingPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T, side * (PartLong - HalfPost) / 2, 0.085f, 0, HalfPost, 0.17f, 0.04f, Timber);
        Rail(P, T, HalfPost - PartLong / 2, PartLong / 2 - HalfPost, 0.01f, 0, 0, 0.15f);
    }

    /// <summary>Open stairs that climb as high as a wall, from +z.</summary>
    static void StairPart(HouseParts P, Matrix4x4 T, Rand r)
    {
        const int steps = 9;
        const float wide = 0.3f, run = 0.66f;
        for (var i = 0; i < steps; i++)
            P.timber.Box(T, 0, PartHigh * (i + 1) / steps - 0.008f, run * (0.5f - (i + 0.5f) / steps), wide - 0.03f, 0.016f, run / steps + 0.02f, Geo.Vary(PlankLight, r.N(), 0.12f));
        for (var side = -1; side <= 1; side += 2)
        {
            var x = side * (wide - 0.02f) / 2;
            P.timber.Beam(T, new Vector3(x, 0.01f, run / 2), new Vector3(x, PartHigh - 0.03f, -run / 2), 0.02f, 0.06f, Lintel);
            P.timber.Beam(T, new Vector3(x, 0.2f, run / 2 - 0.02f), new Vector3(x, PartHigh + 0.15f, -run / 2 + 0.02f), 0.016f, 0.02f, Timber);
            for (var i = 0; i < 4; i++)
            {
                var t = (i + 0.5f) / 4;
                P.timber.Add(Plate, T * Geo.Mat(x, 0.11f + (PartHigh - 0.04f) * t, run * (0.5f - t), 0.012f, 0.17f, 0.012f), Timber, boxUV: true);
            }
        }
    }
}
