namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Four hollow slopes with lifted corners; ridge is half the ridge's length, tTop how far up the slopes go.</summary>
    public static void HipRoof(
        HouseParts P, Matrix4x4 T, float w, float d, float y0, float rise, float over, float ridge, float lift, float tTop, Color c,
        in RoofStyle style)
    {
        var (perSide, steps) = style.lean ? (6, 5) : (8, 9);
        var rings = new Vector3[steps + 1][];
        for (var i = 0; i <= steps; i++) rings[i] = Ring((float)i / steps * tTop);

        var overhang = 1;
        while (overhang <= steps && BeyondWalls(rings[overhang - 1])) overhang++;
        Slopes(P, T, rings, 4, perSide, overhang, c, style);
        EaveRows(P, T, rings, 4, perSide, new Rand(w * 0.31f + d * 0.17f + y0 * 0.23f), style, style.glazed ? c * 0.85f : null);

        var dark = style.glazed ? c * 0.7f : RoofDark;
        Hips(P, T, rings, 4, perSide, over, lift, dark);
        if (tTop >= 1 && ridge > 0.02f) HipRidge(P, T, 2 * ridge + 0.06f, y0 + rise);

        bool BeyondWalls(Vector3[] ring) =>
            MathF.Abs(ring[perSide / 2].Z) >= d / 2 - 0.03f || MathF.Abs(ring[perSide + perSide / 2].X) >= w / 2 - 0.03f;

        Vector3[] Ring(float t)
        {
            float a = (1 - t) * (w / 2 + over) + ridge * t, b = (1 - t) * (d / 2 + over);
            var height = y0 + rise * MathF.Pow(t, 2.2f);
            ReadOnlySpan<Vector2> corners = [new(a, b), new(-a, b), new(-a, -b), new(a, -b)];
            var ring = new Vector3[4 * perSide];
            for (var i = 0; i < 4; i++)
                for (var j = 0; j < perSide; j++)
                {
                    var l = (float)j / perSide;
                    var m = MathF.Abs(2 * l - 1);
                    m = m * m * m;
                    var p = Vector2.Lerp(corners[i], corners[(i + 1) % 4], l) * (1 + 0.05f * m * (1 - t) * (1 - t));
                    ring[i * perSide + j] = new Vector3(p.X, height + (1 - t) * (1 - t) * m * lift, p.Y);
                }
            return ring;
        }
    }

    /// <summary>
    /// The surfaces of a roof given as rings of points from the eave up, each side with perSide points that begin at its
    /// corner. Tiles run straight down each side, however its corners lift.
    /// </summary>
    /// <param name="overhang">Rings whose underside is seen: over the walls nobody sees it.</param>
    static void Slopes(HouseParts P, in Matrix4x4 T, Vector3[][] rings, int sides, int perSide, int overhang, Color c, in RoofStyle style)
    {
        var (around, last) = (sides * perSide, rings.Length - 1);
        var below = new Vector3(0, -0.045f, 0);
        if (style.open) overhang = rings.Length;
        TriList top = scratch.Clear(), bottom = scratchBelow.Clear();
        for (var side = 0; side < sides; side++)
        {
            var from = side * perSide;
            var away = Outward(rings[0][from], rings[0][(from + perSide) % around]);
            for (var k = 0; k <= last; k++)
                for (var j = 0; j <= perSide; j++) top.Knot(At(k, j), Facing(k, j));
            top.Net(last + 1, perSide + 1);

            for (var k = 0; k < overhang; k++)
                for (var j = 0; j <= perSide; j++) bottom.Knot(At(k, j) + below, -Facing(k, j));
            bottom.Net(overhang, perSide + 1);

            // The edge of the eave
            for (var j = 0; j <= perSide; j++) bottom.Knot(At(0, j), away);
            for (var j = 0; j <= perSide; j++) bottom.Knot(At(0, j) + below, away);
            bottom.Net(2, perSide + 1);

            Vector3 At(int ring, int point) => rings[ring][(from + point) % around];

            Vector3 Facing(int ring, int point)
            {
                var fall = At(Math.Min(ring + 1, last), point) - At(Math.Max(ring - 1, 0), point);
                return Maths.Normalise(away * MathF.Max(fall.Y, 0.02f) - Vector3.UnitY * Vector3.Dot(fall, away));
            }
        }
        P.roof.AddTris(bottom, T, style.open ? Board : c);
        P.roofField.AddTris(top, T, style.glazed ? c : (c + RoofField) / 2);

        // Under an open roof one sees the rafters
        for (var point = 0; style.open && point < around; point++)
            for (var k = 0; k < last; k++) LayRafter(P, T, rings[k][point] + 1.1f * below, rings[k + 1][point] + 1.1f * below);
    }

    static void LayRafter(HouseParts P, in Matrix4x4 T, Vector3 a, Vector3 b) =>
        P.timber.Add(Plate, T * Geo.Along(a, b, 0.014f, 0.02f, 0.004f), Timber);

    /// <summary>Rolls on the edges where two slopes meet, and the horns at their feet.</summary>
    static void Hips(HouseParts P, in Matrix4x4 T, Vector3[][] rings, int sides, int perSide, float over, float lift, Color c)
    {
        var horn = Maths.Clamp(0.3f * over + 0.2f * lift, 0.045f, 0.09f);
        for (var corner = 0; corner < sides * perSide; corner += perSide)
        {
            for (var i = 0; i + 1 < rings.Length; i++)
                P.roof.Add(HalfRoll, T * Laid(rings[i][corner], rings[i + 1][corner], Vector3.UnitY, 0.019f, 0.033f, 0.006f), c);
            var foot = rings[0][corner];
            var e = Maths.Normalise(foot with { Y = 0 });
            RidgeHorn(P, T, foot + new Vector3(0, 0.01f, 0) - 0.015f * e, e, horn, c);
        }
    }

    /// <summary>The way a side looks that runs from a to b about the middle.</summary>
    static Vector3 Outward(Vector3 a, Vector3 b)
    {
        var way = b - a;
        var outward = new Vector3(-way.Z, 0, way.X);
        return Maths.Normalise(Vector3.Dot(outward, a + b) < 0 ? -outward : outward);
    }

    /// <summary>How high the underside of a square hip roof without a ridge lies above a point on its diagonal, where x = z = away.</summary>
    static float UnderCorner(float w, float y0, float rise, float over, float lift, float away)
    {
        // The corners are drawn out a little, so the way up the slope is found in steps
        var t = 0f;
        for (var step = 0; step < 4; step++) t = MathF.Max(0, 1 - away / ((w / 2 + over) * (1 + 0.05f * (1 - t) * (1 - t))));
        return y0 + rise * MathF.Pow(t, 2.2f) + (1 - t) * (1 - t) * lift - 0.045f;
    }

    /// <param name="left">A horn sweeps up at its end towards −x.</param>
    static void HipRidge(HouseParts P, in Matrix4x4 T, float L, float top, bool left = true, bool right = true)
    {
        P.roof.Box(T * Geo.Mat(0, top + 0.018f, 0, L, 0.036f, 0.09f), RoofDark);
        var count = Math.Max(4, Maths.Round(L / 0.026f));
        for (var j = 0; j < count; j++)
            P.roof.Add(Plate, T * Geo.Mat(L * (j + 0.5f) / count - L / 2, top + 0.05f, 0, 0.008f, 0.03f, 0.06f, 0, 0, 0.35f), RoofTileDark, boxUV: true);
        P.roof.Add(Geo.Cyl16, T * Geo.Mat(0, top + 0.07f, 0, 0.03f, L, 0.026f, 0, 0, MathF.PI / 2), RoofDark);
        for (var dir = 1; dir >= -1; dir -= 2)
            if (dir > 0 ? right : left) RidgeHorn(P, T, new Vector3((L / 2 - 0.02f) * dir, top + 0.055f, 0), new Vector3(dir, 0, 0), 0.09f, RoofDark);
    }

    /// <summary>
    /// Tile rolls and tile ends along the eaves of a roof given as rings of points from the eave up, each side with
    /// perSide points that begin at its corner.
    /// </summary>
    /// <param name="glaze">The colour of its tiles, where they do not have that of their kind.</param>
    public static void EaveRows(HouseParts P, Matrix4x4 T, Vector3[][] tops, int sides, int perSide, Rand r, in RoofStyle style, Color? glaze = null)
    {
        var (kind, lean) = (style.tiles, style.lean);
        var (width, depth, spacing) = TileMeasure(kind);
        var letOut = kind switch { 1 => 0.028f, 2 => 0.017f, _ => 0.0204f };
        int around = sides * perSide, rings = Math.Min(tops.Length - 1, 2);
        var band = new List<Vector3>();
        var us = new List<float>();
        for (var side = 0; side < sides; side++)
        {
            var length = SideLength(0, side);
            if (length < 2 * spacing) continue;
            var outward = Outward(tops[0][side * perSide], tops[0][(side + 1) * perSide % around]);

            // Rolls, as far as the corners leave room
            var count = Math.Max(2, (int)MathF.Floor(length / spacing));
            var margin = length / 2 - 2.5f * width;
            int first = -1, last = -1;
            for (var i = 0; i < count; i++)
            {
                var along = length * ((i + 0.5f) / count - 0.5f);
                if (MathF.Abs(along) > margin) continue;
                if (first < 0) first = i;
                last = i;
                LayRoll(side, along, length, outward);
            }
            if (first < 0) continue;

            // The band of tile ends, which bends with the eave
            var over = letOut / (length / count);
            float from = first + 0.5f - over, to = last + 0.5f + over;
            band.Clear();
            us.Clear();
            Add(from);
            for (var j = 1; j < perSide; j++)
            {
                var u = (float)j / perSide * count;
                if (u > from && u < to) Add(u);
            }
            Add(to);
            EaveTiles(P, T, band.ToArray(), us.ToArray(), outward, length / count, kind, Geo.Vary(glaze ?? RoofDark, r.N(), 0.05f));

            void Add(float u)
            {
                band.Add(At(0, side, u / count) + 0.002f * outward - new Vector3(0, 0.004f, 0));
                us.Add(u);
            }
        }

        // One column of tiles up the first rings, at a distance from the middle of its side
        void LayRoll(int side, float along, float length, Vector3 outward)
        {
            var colour = Geo.Vary(glaze ?? ColourOfTiles(kind), r.N(), 0.05f);
            var foot = At(0, side, along / length + 0.5f);
            for (var ring = 1; ring <= rings; ring++)
            {
                var wide = SideLength(ring, side);
                if (Short(wide, along)) break;
                var head = At(ring, side, along / MathF.Max(wide, 0.0001f) + 0.5f);
                var up = Maths.Normalise(Vector3.Cross(head - foot, Vector3.Cross(Vector3.UnitY, outward)));
                if (up.Y < 0) up = -up;
                var uppermost = ring == rings || Short(SideLength(ring + 1, side), along);
                var tint = Geo.Vary(colour, r.N(), 0.08f);
                // Where the slope is straight, one long roll does for both pieces
                if (!uppermost && MathF.Abs((foot.Y + At(ring + 1, side, along / SideLength(ring + 1, side) + 0.5f).Y) / 2 - head.Y) < 0.005f) continue;
                // The uppermost piece shows its end
                var lowered = -0.3f * depth * up;
                P.roof.Add(lean ? LeanRoll : uppermost ? HalfRollClosed : HalfRoll, T * Laid(foot + lowered, head + lowered, up, width, depth, 0.008f), tint);
                foot = head;
            }
        }

        bool Short(float wide, float along) => MathF.Abs(along) > wide / 2 - 1.5f * width;

        float SideLength(int ring, int side)
        {
            Vector3 a = tops[ring][side * perSide], b = tops[ring][(side + 1) * perSide % around];
            return new Vector2(b.X - a.X, b.Z - a.Z).Length();
        }

        // The point a fraction of the way along one side of a ring
        Vector3 At(int ring, int side, float f)
        {
            var x = Maths.Clamp01(f) * perSide;
            var j = Math.Min(perSide - 1, (int)MathF.Floor(x));
            return Vector3.Lerp(tops[ring][j + side * perSide], tops[ring][(j + side * perSide + 1) % around], Maths.Clamp01(x - j));
        }
    }
}
