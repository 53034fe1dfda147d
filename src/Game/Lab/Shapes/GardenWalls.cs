namespace Reedhaven;

// White garden walls along a line that was drawn by hand. Heights count from the foot of the line.
public static partial class Houses
{
    /// <summary>On steeper ground than this a stretch is cut in two, so that the wall climbs in steps.</summary>
    const float WallStep = 0.09f;

    /// <summary>A wall with its gates, or a fence where it is low.</summary>
    public static void LabWallParts(HouseParts P, LabWallSpec w)
    {
        if (w.pts.Count < 2) return;
        if (w.Fence) FenceParts(P, w);
        else WallBetween(P, w, 0, w.pts.Count - 1);
    }

    /// <summary>A wall from one point of its line to another.</summary>
    public static void WallBetween(HouseParts P, LabWallSpec w, int i0, int i1)
    {
        var r = new HouseSpec { key = FormattableString.Invariant($"wall{w.seed}") }.Slot(i0 == 0 ? "wall" : "wall" + i0);
        var gaps = w.gates.ConvertAll(static gate =>
        {
            var half = LabWallSpec.GateSpan(gate.width, LabWallSpec.IsMoon(gate.width)) / 2;
            return (from: gate.s - half, to: gate.s + half);
        });
        var miters = Miters(w.pts);

        // Stretches between corners and gates
        var start = 0f;
        for (var i = 0; i < i0; i++) start += Vector2.Distance(w.pts[i], w.pts[i + 1]);
        var run = start;
        for (var i = i0; i < i1; i++)
        {
            Vector2 from = w.pts[i], to = w.pts[i + 1];
            var length = Vector2.Distance(from, to);
            if (length < 1e-4f) continue;
            foreach (var (a, b) in Standing(run, run + length, gaps))
            {
                if (b - a < 0.02f) continue;
                var first = a <= run + 1e-4f ? miters[i] ?? 0 : 0;
                var last = b >= run + length - 1e-4f ? miters[i + 1] ?? 0 : 0;
                WallStretch(P, w, Vector2.Lerp(from, to, (a - run) / length), Vector2.Lerp(from, to, (b - run) / length), r, first, last);
            }
            run += length;
        }

        // Posts at both ends and in hairpin bends
        var end = run;
        run = start;
        for (var i = i0 == 0 ? 0 : i0 + 1; i <= i1; i++)
        {
            if (i > 0) run += Vector2.Distance(w.pts[i - 1], w.pts[i]);
            if (gaps.Exists(gap => gap.from - 0.04f < run && run < gap.to + 0.04f)) continue;
            if (i == 0 || i == w.pts.Count - 1 || miters[i] is null) WallPost(P, w, w.pts[i], r);
        }

        foreach (var (s, width) in w.gates)
        {
            if (s < start || s >= end) continue;
            var (at, dir) = w.At(s);
            var span = LabWallSpec.GateSpan(width, LabWallSpec.IsMoon(width));
            var (low, high) = GroundAlong(w, at - dir * span / 2, at + dir * span / 2);
            var G = OnLine(at, dir, high);
            if (high - low > 0.01f) P.stone.Box(G * Geo.Mat(0, (low - high) / 2 - 0.01f, 0, span + 0.02f, high - low + 0.02f, 0.1f), Stone);
            if (LabWallSpec.IsMoon(width)) MoonGateway(P, G, w, width);
            else Gateway(P, G, w, width, r);
        }
        Recolour(P.plaster, Wall, w.tint);
    }

    /// <summary>A frame on the ground plan, its x along a way.</summary>
    static Matrix4x4 OnLine(Vector2 at, Vector2 way, float y = 0) => Geo.Frame(at.X, y, at.Y, MathF.Atan2(-way.Y, way.X));

    static (float low, float high) GroundAlong(LabWallSpec w, Vector2 a, Vector2 b)
    {
        var (low, high) = (float.MaxValue, float.MinValue);
        var steps = Math.Max(1, Maths.Ceil(Vector2.Distance(a, b) / 0.15f));
        for (var n = 0; n <= steps; n++)
        {
            var y = w.ground(Vector2.Lerp(a, b, (float)n / steps));
            (low, high) = (MathF.Min(low, y), MathF.Max(high, y));
        }
        return (low, high);
    }

    /// <summary>For each point the tangent of half the turn there, by which two layers of a wall meet; none where the turn is too sharp.</summary>
    static float?[] Miters(List<Vector2> pts)
    {
        var miters = new float?[pts.Count];
        miters[0] = miters[^1] = 0;
        for (var i = 1; i + 1 < pts.Count; i++)
        {
            Vector2 before = pts[i] - pts[i - 1], after = pts[i + 1] - pts[i];
            var square = before.LengthSquared() * after.LengthSquared();
            var turn = square < 1e-30f ? 0 : MathF.Acos(Maths.Clamp(Vector2.Dot(before, after) / MathF.Sqrt(square), -1, 1));
            miters[i] = turn > 100 * Maths.Radians ? null : MathF.Tan(turn / 2);
        }
        return miters;
    }

    /// <summary>What gaps leave of a stretch.</summary>
    static List<(float a, float b)> Standing(float from, float to, List<(float from, float to)> gaps)
    {
        List<(float a, float b)> rest = [(from, to)];
        foreach (var gap in gaps)
            for (var i = rest.Count - 1; i >= 0; i--)
            {
                var (a, b) = rest[i];
                if (gap.to <= a || gap.from >= b) continue;
                rest.RemoveAt(i);
                if (gap.to < b) rest.Insert(i, (gap.to, b));
                if (gap.from > a) rest.Insert(i, (a, gap.from));
            }
        return rest;
    }

    /// <summary>A straight stretch; a long one is higher in its middle.</summary>
    static void WallStretch(HouseParts P, LabWallSpec w, Vector2 a, Vector2 b, Rand r, float ma, float mb)
    {
        if (Vector2.Distance(a, b) <= 1.2f)
        {
            WallPiece(P, w, a, b, w.height, r, ma, mb);
            return;
        }
        Vector2 c = Vector2.Lerp(a, b, 1 / 3f), d = Vector2.Lerp(a, b, 2 / 3f);
        WallPiece(P, w, a, c, w.height, r, ma, 0);
        WallPiece(P, w, c, d, w.height + 0.08f, r, 0, 0);
        WallPiece(P, w, d, b, w.height, r, 0, mb);
    }

    /// <summary>A piece of wall of one height, on its own ground.</summary>
    /// <param name="ma">The miter at a, 0 for a free end.</param>
    static void WallPiece(HouseParts P, LabWallSpec w, Vector2 a, Vector2 b, float h, Rand r, float ma, float mb)
    {
        var len = Vector2.Distance(a, b);
        if (len < 0.01f) return;
        var (low, high) = GroundAlong(w, a, b);
        if (high - low > WallStep && len > 0.2f)
        {
            var middle = (a + b) / 2;
            WallPiece(P, w, a, middle, h, r, ma, 0);
            WallPiece(P, w, middle, b, h, r, 0, mb);
            return;
        }
        var T = OnLine((a + b) / 2, b - a, high);

        // Foot, down to the lowest ground
        var (centre, length) = Layer(0.085f);
        length += (ma == 0 ? 0.005f : 0) + (mb == 0 ? 0.005f : 0);
        var deep = high - low + (high - low > 0.005f ? 0.02f : 0);
        P.stone.Box(T * Geo.Mat(centre, (0.03f - deep) / 2, 0, length, 0.03f + deep, 0.085f), Geo.Vary(Stone, r.N(), 0.12f));

        // Wall, perhaps with a window in its middle
        var holes = new List<WallHole>();
        if (h >= 0.28f && len >= 0.7f && r.N() < 0.7f) holes.Add(new WallHole(-0.065f, 0.065f, 0.35f * h + 0.006f, 0.35f * h + 0.16575f));
        (centre, length) = Layer(0.06f);
        Wall2D(P.plaster, T, centre - length / 2, centre + length / 2, 0.03f, h, 0, 0.06f, holes, Geo.Vary(Wall, r.N(), 0.02f));
        foreach (var hole in holes)
            LatticeWindow(P, T, 0.065f, hole.v0, hole.v1, (int)(8 * Noise.Hash(Maths.Round(10 * a.X), Maths.Round(10 * a.Y), 83)) % 8);

        (centre, length) = Layer(0.08f);
        Cope(P, T * Move(centre, h, 0), length + 0.02f, 0.08f, ma == 0 && mb == 0);

        // Layers of different depth all end on the same miter
        (float centre, float length) Layer(float depth) => (depth * (mb - ma) / 4, len + depth * (ma + mb) / 2);
    }

    /// <summary>The tiles on top of a wall.</summary>
    static void Cope(HouseParts P, in Matrix4x4 F, float len, float width, bool caps)
    {
        if (TileCoping(P, F, len, width, caps))
        {
            // Whoever stands before a wall would see the sky between its tiles
            P.roof.Add(Rod, F * Geo.Mat(0, 0.21f * width, 0, len - 0.04f, 0.42f * width, 0.3f * width), RoofDark);
            return;
        }
        P.roof.Box(F * Geo.Mat(0, 0.01f, 0, len + 0.01f, 0.02f, width + 0.02f), RoofDark);
        P.roof.Box(F * Geo.Mat(0, 0.026f, 0, len + 0.01f, 0.012f, 0.022f), RoofDark);
    }

    static void WallPost(HouseParts P, LabWallSpec w, Vector2 at, Rand r)
    {
        var T = Move(at.X, w.ground(at), at.Y);
        var top = w.height + 0.03f;
        P.stone.Box(T * Geo.Mat(0, 0, 0, 0.1f, 0.06f, 0.1f), Geo.Vary(Stone, r.N(), 0.12f));
        P.plaster.Box(T * Geo.Mat(0, top / 2, 0, 0.085f, top, 0.085f), Geo.Vary(Wall, r.N(), 0.02f));
        P.roof.Box(T * Geo.Mat(0, top + 0.01f, 0, 0.11f, 0.02f, 0.11f), RoofDark);
        P.roof.Box(T * Geo.Mat(0, top + 0.027f, 0, 0.075f, 0.014f, 0.075f), RoofTileDark);
        P.roof.Add(Drum, T * Geo.Mat(0, top + 0.034f, 0, 0.02f, 0.026f, 0.02f), RoofDark);
    }

    /// <summary>Two piers with a lintel and a roof of their own.</summary>
    static void Gateway(HouseParts P, in Matrix4x4 G, LabWallSpec w, float path, Rand r)
    {
        float wide = LabWallSpec.GateSpan(path, false) - 0.16f, top = w.height + 0.12f, open = MathF.Min(top - 0.08f, 0.3f);
        for (var side = -1; side <= 1; side += 2)
        {
            var x = side * (wide / 2 + 0.04f);
            P.stone.Box(G * Geo.Mat(x, 0, 0, 0.1f, 0.06f, 0.1f), Geo.Vary(Stone, r.N(), 0.12f));
            P.plaster.Box(G * Geo.Mat(x, (top + 0.03f) / 2, 0, 0.08f, top - 0.03f, 0.085f), Geo.Vary(Wall, r.N(), 0.02f));
        }
        P.plaster.Box(G * Geo.Mat(0, (top + open) / 2, 0, wide, top - open, 0.07f), Geo.Vary(Wall, r.N(), 0.02f));
        P.timber.Box(G * Geo.Mat(0, open + 0.008f, 0, wide + 0.02f, 0.016f, 0.08f), Lintel);
        P.stone.Box(G * Geo.Mat(0, 0.008f, 0, wide, 0.016f, 0.1f), Geo.Vary(Stone, r.N(), 0.12f));
        Cope(P, G * Move(0, top, 0), wide + 0.2f, 0.11f, true);
    }

    /// <summary>A round gate for a broad path.</summary>
    static void MoonGateway(HouseParts P, in Matrix4x4 G, LabWallSpec w, float path)
    {
        var half = LabWallSpec.GateSpan(path, true) / 2;
        float radius = MathF.Min(0.6f * half, 0.24f), middle = radius + 0.016f, top = MathF.Max(w.height + 0.08f, middle + radius + 0.06f);
        Wall2D(P.plaster, G, -half - 0.004f, half + 0.004f, 0, top, 0, 0.066f, [new WallHole(-radius, radius, middle - radius, middle + radius, 2)], Wall);
        StoneRing(P, G * Move(0, middle, 0), radius, 0.096f, 20, MathF.Tau);
        for (var side = -1; side <= 1; side += 2)
            P.stone.Box(G * Geo.Mat(side * (half + 0.8f * radius) / 2, 0, 0, half - 0.8f * radius + 0.02f, 0.06f, 0.086f), Stone);
        P.stone.Box(G * Geo.Mat(0, 0.004f, 0, 1.3f * radius, 0.03f, 0.16f), Stone);
        Cope(P, G * Move(0, top, 0), 2 * half + 0.05f, 0.11f, true);
    }
}
