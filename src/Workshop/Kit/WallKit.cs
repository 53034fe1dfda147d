namespace Reedhaven.Workshop;

/// <summary>
/// Garden walls in three heights, and the tiled copings that fire walls and chimneys wear too. Units are about two centimetres.
/// Every piece lies along x with its foot at 0 and comes as two meshes: "_W" the plastered body, "_K" the coping.
/// Openings have a third one, "_S", their stone frame.
/// </summary>
static class WallKit
{
    /// <summary>The sets by the height of their walls, coping included.</summary>
    static readonly (string name, float height)[] sets = [("low", 26.22f), ("mid", 32.22f), ("high", 38.22f)];

    /// <summary>Height and half the width of a coping, half the thickness of a wall, and the reach of a corner's arms.</summary>
    const float Crest = 3.54f, Eave = 3.1f, Thick = 2.1f, Arm = 4.96f;

    /// <summary>Walls go on below the ground.</summary>
    const float Foot = -3;

    public static IEnumerable<(string path, Func<object> make)> All()
    {
        foreach (var (name, height) in sets)
        {
            var top = height - Crest;
            foreach (var (piece, body, coping, frame) in Pieces(top))
            {
                var full = $"{name}_{piece}";
                yield return ($"Walls/{full}_W", () => Make(full + "_W", body));
                // Fire walls wear hundreds of these two, so WallCopings makes them with fewer corners.
                if (full is not ("mid_run1" or "mid_run10")) yield return ($"Walls/{full}_K", () => Make(full + "_K", coping));
                if (frame is not null) yield return ($"Walls/{full}_S", () => Make(full + "_S", frame));
            }
        }
    }

    static IEnumerable<(string name, Action<GeoBuilder> body, Action<GeoBuilder> coping, Action<GeoBuilder>? frame)> Pieces(float top)
    {
        // Runs, and the ends of walls
        yield return Straight("run1", -1, 1, false);
        yield return Straight("run10", -10, 10, false);
        yield return Straight("end1", -1, 3, true);
        yield return Straight("end2", -1, 1, true);

        // Corners, by the directions into which their arms go
        yield return Corner("cornerL", [new(-1, 0), new(0, -1)]);
        yield return Corner("cornerT", [new(-1, 0), new(1, 0), new(0, -1)]);
        yield return Corner("cornerX", [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)]);

        // Ways through
        yield return Pierced("door", 9, new Hole(0, (top - 3) / 2 + Foot / 2, 6.6f, (top - 3 - Foot) / 2, 4));
        yield return Pierced("moon1", 15, new Hole(0, 0.44f * top, 0.41f * top, 0.41f * top, 0));
        yield return Pierced("moon2", 13, new Hole(0, 0.42f * top, 0.38f * top, 0.38f * top, 8));

        // Windows: broad or upright, with corners or many-sided, open or with a lattice
        for (var n = 0; n < 8; n++)
        {
            var (lattice, sides, upright) = (n >= 4, n / 2 % 2 == 0 ? 4 : 8, n % 2 == 1);
            var (w, h) = upright ? (4.2f, 5.4f) : sides == 4 ? (6.5f, 4.2f) : (5, 5f);
            yield return Pierced($"{(lattice ? "lattice" : "open")}{(sides == 4 ? 1 : 2)}{(upright ? 'W' : 'K')}", 10, new Hole(0, 0.6f * top, w, h, sides), lattice);
        }

        (string, Action<GeoBuilder>, Action<GeoBuilder>, Action<GeoBuilder>?) Straight(string name, float x0, float x1, bool end) => (name, g =>
        {
            var t = new TriList();
            var to = end ? x1 - 0.5f : x1;
            for (var side = -1; side <= 1; side += 2) t.Face(new(0, 0, side), Box(x0, to, Foot, top + 0.2f, side * Thick));
            if (end) t.Face(Vector3.UnitX, new(to, Foot, -Thick), new(to, Foot, Thick), new(to, top + 0.2f, Thick), new(to, top + 0.2f, -Thick));
            g.AddTris(t, Matrix4x4.Identity, Colours.White);
        }, g => g.AddTris(Coping(x0, x1, top, horn: end), Matrix4x4.Identity, Colours.White), null);

        (string, Action<GeoBuilder>, Action<GeoBuilder>, Action<GeoBuilder>?) Corner(string name, Vector2[] arms) => (name, g =>
        {
            for (var quarter = 0; quarter < 4; quarter++)
            {
                // Each side is an arm, or closed
                var turn = Geo.Frame(0, 0, 0, quarter * MathF.PI / 2);
                var way = turn.Vector(Vector3.UnitX);
                var t = new TriList();
                if (Array.Exists(arms, a => a.X * way.X + a.Y * way.Z > 0.9f))
                    for (var side = -1; side <= 1; side += 2) t.Face(new(0, 0, side), Box(Thick, Arm, Foot, top + 0.2f, side * Thick));
                else t.Face(Vector3.UnitX, new(Thick, Foot, -Thick), new(Thick, Foot, Thick), new(Thick, top + 0.2f, Thick), new(Thick, top + 0.2f, -Thick));
                g.AddTris(t, turn, Colours.White);
            }
        }, g =>
        {
            var along = Coping(-Arm, Array.Exists(arms, a => a.X > 0.9f) ? Arm : Eave, top, horn: false);
            g.AddTris(along, Matrix4x4.Identity, Colours.White);
            var across = Coping(-Arm, Array.Exists(arms, a => a.Y > 0.9f) ? Arm : Eave, top, horn: false);
            g.AddTris(across, Geo.Frame(0, 0, 0, -MathF.PI / 2), Colours.White);
        }, null);

        (string, Action<GeoBuilder>, Action<GeoBuilder>, Action<GeoBuilder>?) Pierced(string name, float half, Hole hole, bool lattice = false) => (name, g =>
        {
            var t = new TriList();
            hole.Cut(t, -half, half, Foot, top + 0.2f);
            g.AddTris(t, Matrix4x4.Identity, Colours.White);
        }, g => g.AddTris(Coping(-half, half, top, horn: false), Matrix4x4.Identity, Colours.White), name == "door" ? null : g =>
        {
            var t = new TriList();
            hole.Frame(t);
            if (lattice) hole.Lattice(t);
            g.AddTris(t, Matrix4x4.Identity, Colours.White);
        });
    }

    static Vector3[] Box(float x0, float x1, float y0, float y1, float z) => [new(x0, y0, z), new(x1, y0, z), new(x1, y1, z), new(x0, y1, z)];

    /// <summary>An opening around a point: so many sides, 0 for a round one.</summary>
    sealed record Hole(float X, float Y, float Width, float Height, int Sides)
    {
        /// <summary>Its edge in a direction.</summary>
        Vector2 Edge(float angle)
        {
            var (sin, cos) = MathF.SinCos(angle);
            float reach = 1;
            if (Sides == 4) reach = 1 / MathF.Max(MathF.Abs(cos), MathF.Abs(sin));
            else if (Sides > 0) reach = MathF.Cos(MathF.PI / Sides) / MathF.Cos(Maths.Repeat(angle, MathF.Tau / Sides) - MathF.PI / Sides);
            return new Vector2(X + Width * reach * cos, Y + Height * reach * sin);
        }

        /// <summary>Both faces of a wall around it, and the thickness of the wall within.</summary>
        public void Cut(TriList t, float x0, float x1, float y0, float y1)
        {
            // Every corner of the wall and of the hole begins a new strip
            var angles = new List<float>();
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(x0, y0), (x1, y0), (x1, y1), (x0, y1)]) angles.Add(MathF.Atan2((y - Y) / Height, (x - X) / Width));
            var steps = Sides == 0 ? 32 : Sides;
            for (var k = 0; k < steps; k++) angles.Add(MathF.Tau * k / steps + (Sides == 4 ? MathF.PI / 4 : 0) - MathF.PI);
            for (var k = 0; k < angles.Count; k++) angles[k] = Maths.Repeat(angles[k], MathF.Tau);
            angles.Sort();
            for (var k = 0; k < angles.Count; k++)
            {
                float a = angles[k], b = k + 1 < angles.Count ? angles[k + 1] : angles[0] + MathF.Tau;
                if (b - a < 0.001f) continue;
                Vector2 inA = Edge(a), inB = Edge(b), outA = Border(a), outB = Border(b);
                for (var side = -1; side <= 1; side += 2)
                    t.Face(new(0, 0, side), At(inA, side), At(inB, side), At(outB, side), At(outA, side));
                var middle = (inA + inB) / 2;
                t.Face(new(X - middle.X, Y - middle.Y, 0), At(inA, -1), At(inB, -1), At(inB, 1), At(inA, 1));
            }

            Vector2 Border(float angle)
            {
                var way = Edge(angle) - new Vector2(X, Y);
                var reach = float.MaxValue;
                if (MathF.Abs(way.X) > 0.0001f) reach = MathF.Min(reach, ((way.X > 0 ? x1 : x0) - X) / way.X);
                if (MathF.Abs(way.Y) > 0.0001f) reach = MathF.Min(reach, ((way.Y > 0 ? y1 : y0) - Y) / way.Y);
                return new Vector2(X, Y) + MathF.Max(reach, 1) * way;
            }

            static Vector3 At(Vector2 p, int side) => new(p, side * Thick);
        }

        /// <summary>A band around it that stands out on both faces of the wall.</summary>
        public void Frame(TriList t)
        {
            const float wide = 1.1f, proud = Thick + 0.35f;
            var steps = Sides == 0 ? 32 : Sides;
            for (var k = 0; k < steps; k++)
            {
                var first = MathF.Tau * k / steps + (Sides == 4 ? MathF.PI / 4 : 0);
                Vector2 a = Edge(first), b = Edge(first + MathF.Tau / steps), middle = new(X, Y);
                Vector2 outA = middle + (a - middle) * (1 + wide / Width), outB = middle + (b - middle) * (1 + wide / Width);
                Vector3 away = new((a + b) / 2 - middle, 0);
                for (var side = -1; side <= 1; side += 2)
                {
                    var z = side * proud;
                    t.Face(new(0, 0, side), new(a, z), new(b, z), new(outB, z), new(outA, z));
                    t.Face(away, new(outA, z), new(outB, z), new(outB, side * Thick), new(outA, side * Thick));
                }
                Vector2 inA = middle + (a - middle) * 0.985f, inB = middle + (b - middle) * 0.985f;
                t.Face(-away, new(inA, -proud), new(inB, -proud), new(inB, proud), new(inA, proud));
            }
        }

        /// <summary>Bars from edge to edge.</summary>
        public void Lattice(TriList t)
        {
            const int count = 6;
            for (var k = 0; k < count; k++)
            {
                var angle = MathF.PI * (k + 0.5f) / count;
                Bar(Edge(angle), Edge(-angle));
                Bar(Edge(angle + MathF.PI / 2), Edge(MathF.PI / 2 - angle));
            }

            void Bar(Vector2 a, Vector2 b)
            {
                const float half = 0.28f, deep = 0.5f;
                var way = Maths.Normalise(b - a);
                var aside = half * new Vector2(-way.Y, way.X);
                for (var side = -1; side <= 1; side += 2)
                {
                    t.Face(new(0, 0, side), new(a - aside, side * deep), new(b - aside, side * deep), new(b + aside, side * deep), new(a + aside, side * deep));
                    t.Face(new(side * aside, 0), new(a + side * aside, -deep), new(b + side * aside, -deep), new(b + side * aside, deep), new(a + side * aside, deep));
                }
            }
        }
    }

    /// <summary>A tiled coping on a wall of a height. A horn turns up at the end of its ridge.</summary>
    static TriList Coping(float x0, float x1, float top, bool horn)
    {
        var t = new TriList();
        float slope = top + 2.4f, ridge = top + Crest;

        // Board, edge of the eaves, slopes with their tiles
        t.Face(-Vector3.UnitY, new(x0, top, -Eave), new(x1, top, -Eave), new(x1, top, Eave), new(x0, top, Eave));
        for (var side = -1; side <= 1; side += 2)
        {
            t.Face(new(0, 0, side), Box(x0, x1, top, top + 0.5f, side * Eave));
            t.Face(new(0, 1.6f, side), new(x0, top + 0.5f, side * Eave), new(x1, top + 0.5f, side * Eave), new(x1, slope, 0), new(x0, slope, 0));
            for (var x = x0 + 1; x < x1; x += 2) Tiles(t, x, top, side);
        }

        // Gables, which show where a wall ends at a corner
        for (var end = -1; end <= 1; end += 2)
        {
            var x = end < 0 ? x0 : x1;
            t.Face(new(end, 0, 0), new(x, top, -Eave), new(x, top + 0.5f, -Eave), new(x, ridge - 0.4f, 0), new(x, top + 0.5f, Eave), new(x, top, Eave));
        }

        // The ridge is a round roll on a low wall
        ReadOnlySpan<Vector2> round = [new(-0.75f, slope - 0.7f), new(-0.75f, ridge - 0.8f), new(0, ridge), new(0.75f, ridge - 0.8f), new(0.75f, slope - 0.7f)];
        foreach (var x in (ReadOnlySpan<float>)[x0, x1])
            foreach (var p in round) t.Knot(new(x, p.Y, p.X), Vector3.Normalize(new Vector3(0, p.Y > ridge - 1 ? 1 : 0.01f, 1.3f * p.X)));
        t.Net(2, round.Length);
        if (!horn) return t;

        Vector3 root = new(x1 - 1.4f, ridge - 0.9f, 0), tip = new(x1 + 0.6f, ridge + 1.1f, 0), foot = new(x1 + 0.2f, ridge - 1.4f, 0), aside = new(0, 0, 0.55f);
        for (var side = -1; side <= 1; side += 2) t.Face(new(0, 0, side), root + side * aside, foot + side * aside, tip + 0.6f * side * aside);
        t.Face(new(-1, 1, 0), root - aside, root + aside, tip + 0.6f * aside, tip - 0.6f * aside);
        t.Face(Vector3.UnitX, foot - aside, foot + aside, tip + 0.6f * aside, tip - 0.6f * aside);
        return t;
    }

    /// <summary>One row of tiles down a slope, round enough for its size, and its end over the eaves.</summary>
    static void Tiles(TriList t, float x, float top, int side)
    {
        const float wide = 0.52f, high = 0.5f, reach = Eave + 0.12f;
        var up = Vector3.Normalize(new Vector3(0, 1.6f, side));
        foreach (var (y, z) in (ReadOnlySpan<(float, float)>)[(top + 0.42f, reach), (top + 2.3f, 0.5f)])
            for (var k = -1; k <= 1; k++)
                t.Knot(new Vector3(x + k * wide, y, side * z) + (k == 0 ? high : -0.05f) * up, Vector3.Normalize(up + new Vector3(1.2f * k, 0, 0)));
        t.Net(2, 3);
        var foot = new Vector3(x, top + 0.42f, side * reach);
        t.Face(new(0, -0.2f, side), foot - new Vector3(wide, 0.05f, 0), foot + high * up, foot + new Vector3(wide, -0.05f, 0), foot - new Vector3(0, 0.45f, 0));
    }

    static Mesh Make(string name, Action<GeoBuilder> shape)
    {
        var g = new GeoBuilder();
        shape(g);
        var mesh = g.ToMesh(name);
        mesh.RecalculateBounds();
        return mesh;
    }
}
