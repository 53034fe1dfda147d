/*
 * Builds the tiled roof of a closed outline from a grid of depths, where depth counts inward from
 * the eaves and alone decides the height. The outline is turned into a plan first, and without one
 * nothing is built. Then come the slopes, the edge of the eaves with its tiles, and the hips,
 * ridges and valleys. The slopes cut the cells of the grid into triangles, while eaves and creases
 * are traced through the same cells as lines. Scratch lists are shared, so each is cleared, filled
 * and handed on before its next use.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The tiled roof over a house of any outline.</summary>
    public static void FreeRoofParts(HouseParts P, LabWallSpec w)
    {
        if (FreePlan(w) is not { } plan) return;
        var r = FreeSheet(w).Slot("roof");
        // The eaves lie where the walls of a roofed house end, also 0.035 below the full height;
        // change both together or a gap opens.
        var roof = new FreeRoof(P, plan, w.height - 0.035f, FreeRise(plan, w), Geo.Vary(Roof, r.N(), 0.04f), r);
        roof.Slopes();
        roof.Eaves();
        roof.Edges();
    }

    /// <summary>How high that roof rises over its eaves.</summary>
    public static float FreeRise(LabWallSpec w) => FreePlan(w) is { } plan ? FreeRise(plan, w) : 0;

    /// <summary>
    /// A deepest point of 0.5 at pitch 1 gives a rise of 0.475; one of 1.2 would give 1.14 and is
    /// held at 0.95.
    /// </summary>
    static float FreeRise(RoofPlan plan, LabWallSpec w) => Maths.Clamp(0.95f * plan.deepest * w.pitch, 0.08f, 0.95f);

    /// <summary>
    /// Null if the outline has fewer than three corners, if no plan comes of it, or if its deepest
    /// point does not exceed the overhang constant.
    /// </summary>
    static RoofPlan? FreePlan(LabWallSpec w) =>
        Outline(w) is { Count: > 2 } outline && RoofPlan.Of(outline) is { deepest: > RoofPlan.Over } plan ? plan : null;

    /// <summary>A roof of any outline under construction.</summary>
    sealed class FreeRoof(HouseParts P, RoofPlan plan, float eave, float rise, Color colour, Rand r)
    {
        const float Thick = 0.045f;

        static readonly Vector3 below = new(0, -Thick, 0);

        /// <summary>
        /// The power bends the slope: flat at the eaves, steeper towards the top. Half way in, the
        /// roof has gained only about 0.37 of its rise. Depths outside the range are clamped, so a
        /// point beyond the eaves stays at eave height.
        /// </summary>
        float Height(float depth) => eave + rise * MathF.Pow(Maths.Clamp01(depth / plan.deepest), 1.45f);

        Vector3 OnRoof(Vector2 q) => OnRoof(q, plan.Measure(q).depth);
        Vector3 OnRoof(Vector2 q, float depth) => new(q.X, Height(depth), q.Y);

        Vector3 Facing(Vector2 q, float depth, int side)
        {
            // This is the derivative of the height by depth, so the exponents 1.45 and 0.45 belong
            // to the curve above and must change with it. At the eaves it is 0 and the normal
            // points straight up.
            var steep = 1.45f * rise / plan.deepest * MathF.Pow(Maths.Clamp01(depth / plan.deepest), 0.45f);
            var up = plan.Uphill(q, side) * steep;
            return Vector3.Normalize(new Vector3(-up.X, 1, -up.Y));
        }

        /// <summary>The tiled surface, and its underside as far as it is seen.</summary>
        public void Slopes()
        {
            Surface(scratch.Clear(), float.MaxValue, false);
            Surface(scratchBelow.Clear(), RoofPlan.Over + 0.03f, true);
            P.roofField.AddTris(scratch, Matrix4x4.Identity, (colour + RoofField) / 2);
            P.roof.AddTris(scratchBelow, Matrix4x4.Identity, colour);
        }

        /// <param name="inmost">Cells that lie deeper are left out.</param>
        void Surface(TriList onto, float inmost, bool under)
        {
            // Knots are remembered by key for this one list, so that neighbouring cells share
            // their points and the surface has no seams.
            var knots = new Dictionary<int, int>();
            Span<int> ring = stackalloc int[8];
            for (var i = 0; i + 1 < plan.columns; i++)
                for (var j = 0; j + 1 < plan.rows; j++)
                {
                    var k = i * plan.rows + j;
                    // In order around the cell: the next index is the next row, and one column on
                    // is a whole count of rows further. The fan below needs this order.
                    ReadOnlySpan<int> corners = [k, k + 1, k + 1 + plan.rows, k + plan.rows];
                    var (most, least) = (float.MinValue, float.MaxValue);
                    foreach (var c in corners) (most, least) = (MathF.Max(most, plan.depth[c]), MathF.Min(least, plan.depth[c]));
                    if (most <= 0 || least > inmost) continue;

                    // What of the cell lies inside the eaves
                    var count = 0;
                    for (var c = 0; c < 4; c++)
                    {
                        var (a, b) = (corners[c], corners[(c + 1) % 4]);
                        // Walking round the cell, this keeps corners inside the eaves and adds a
                        // point wherever an edge crosses them. One corner inside gives a triangle,
                        // three give five points; two opposite corners give six, the largest ring.
                        if (plan.depth[a] > 0) ring[count++] = Knot(a, a);
                        if (plan.depth[a] > 0 != plan.depth[b] > 0) ring[count++] = Knot(a, b);
                    }
                    // A crease between two slopes stands out, so the higher diagonal is the better one
                    var turn = count == 4 && least > 0 && plan.depth[corners[0]] + plan.depth[corners[2]] < plan.depth[corners[1]] + plan.depth[corners[3]] ? 1 : 0;
                    for (var n = 1; n + 1 < count; n++)
                    {
                        var (a, b, c) = (ring[turn], ring[(turn + n) % count], ring[(turn + n + 1) % count]);
                        // The underside is seen from below, so its triangles run the other way
                        // round.
                        onto.idx.AddRange(under ? [a, c, b] : [a, b, c]);
                    }
                }

            // A point of the grid, or where the eave crosses between two of them
            int Knot(int a, int b)
            {
                // Each grid point owns three keys: itself, the edge to the next row and the edge
                // to the next column. With 10 rows, point 23 has 69, its edge to 24 has 70 and its
                // edge to 33 has 71, in whichever order the ends come.
                var key = a == b ? 3 * a : 3 * Math.Min(a, b) + (Math.Abs(a - b) == 1 ? 1 : 2);
                if (knots.TryGetValue(key, out var known)) return known;
                var (q, depth, side) = (Point(a), plan.depth[a], plan.side[a]);
                if (a != b) (q, depth) = (Crossing(a, b), 0);
                var facing = Facing(q, depth, side);
                onto.Knot(OnRoof(q, depth) + (under ? below : default), under ? -facing : facing);
                return knots[key] = onto.pos.Count - 1;
            }
        }

        Vector2 Point(int k) => plan.At(k / plan.rows, k % plan.rows);

        /// <summary>
        /// Depth is taken as linear between the points: 0.03 and −0.01 cross at 0.75 of the way.
        /// Callers ask only where one depth is above 0 and the other is not, so the divisor is
        /// never 0.
        /// </summary>
        Vector2 Crossing(int a, int b) => Vector2.Lerp(Point(a), Point(b), Maths.Clamp01(plan.depth[a] / (plan.depth[a] - plan.depth[b])));

        /// <summary>The edge of the eaves with rolls and tile ends.</summary>
        public void Eaves()
        {
            var lines = LinesWhere((a, b) => plan.depth[a] > 0 != plan.depth[b] > 0 ? Crossing(a, b) : null);
            var edge = scratch.Clear();
            var pieces = new List<(Vector3 a, Vector3 b, Vector3 outward)>();
            foreach (var line in lines)
            {
                var straight = LabWalls.Simplify(line, 0.004f);
                for (var n = 0; n + 1 < straight.Count; n++)
                {
                    Vector2 from = straight[n], to = straight[n + 1], middle = (from + to) / 2;
                    if (Vector2.DistanceSquared(from, to) < 1e-6f) continue;
                    var up = plan.Uphill(middle, plan.Measure(middle).side);
                    var outward = new Vector3(-up.X, 0, -up.Y);
                    Vector3 a = OnRoof(from, 0), b = OnRoof(to, 0);
                    edge.Quad(a, b, b + below, a + below, outward);
                    pieces.Add((a, b, outward));
                }
            }
            P.roof.AddTris(edge, Matrix4x4.Identity, colour);
            foreach (var (a, b, outward) in pieces) Tiles(a, b, outward);
        }

        void Tiles(Vector3 a, Vector3 b, Vector3 outward)
        {
            const float reach = 0.12f;
            var (width, thick, spacing) = TileMeasure(0);
            // Whole tiles only, so the spacing stretches or shrinks a little to fill the piece,
            // and even a tiny piece gets one.
            var rows = Math.Max(1, Maths.Round(Vector3.Distance(a, b) / spacing));
            EaveTiles(P, Matrix4x4.Identity, a, b, rows, outward, 0, Geo.Vary(RoofDark, r.N(), 0.05f));
            for (var n = 0; n < rows; n++)
            {
                // The tint is drawn before the test for room, so a roll left out does not shift
                // the colours of those after it.
                var tint = Geo.Vary(RoofTileDark, r.N(), 0.1f);
                var foot = Vector3.Lerp(a, b, (n + 0.5f) / rows);
                var head = OnRoof(new Vector2(foot.X - outward.X * reach, foot.Z - outward.Z * reach));
                // Next to a hip there is no room
                if (head.Y < Height(0.9f * reach)) continue;
                // Square to the line from foot to head: the slope's run and climb change places.
                var up = Vector3.Normalize(outward * (head.Y - foot.Y) + Vector3.UnitY * reach);
                P.roof.Add(HalfRollClosed, Laid(foot - up * (0.3f * thick), head - up * (0.3f * thick), up, width, thick, 0.004f), tint);
            }
        }

        /// <summary>Hips, ridges and valleys, where the slopes of two walls meet.</summary>
        public void Edges()
        {
            // All parts are gathered before one is built, since the horns of a ridge depend on
            // what else ends beside it.
            var parts = new List<(Vector2 a, Vector2 b, Edge kind)>();
            var creases = LinesWhere(Crease);
            foreach (var line in creases)
            {
                // Where a round roof meets itself at its top it has no edges yet
                if ((Loose(line[0]) || Loose(line[^1])) && Vector2.Distance(line[0], line[^1]) < 0.3f * plan.deepest) continue;
                var straight = LabWalls.Simplify(line, 0.4f * plan.cell);
                for (var n = 0; n + 1 < straight.Count; n++)
                    if (Vector2.Distance(straight[n], straight[n + 1]) > 1.2f * plan.cell) parts.Add((straight[n], straight[n + 1], KindOf(straight[n], straight[n + 1])));
            }
            foreach (var (a, b, kind) in parts)
            {
                if (kind == Edge.Ridge && Vector2.Distance(a, b) > 0.12f) Ridge(a, b, Free(a), Free(b));
                else Roll(a, b, kind == Edge.Valley);
            }
            // A roof without a ridge, such as one whose hips meet in a point, gets a finial on
            // top.
            if (!parts.Exists(static p => p.kind == Edge.Ridge)) Finial(P, Matrix4x4.Identity, OnRoof(plan.middle) - new Vector3(0, 0.01f, 0), 0.2f);

            // It ends on the slope, at no other
            bool Loose(Vector2 end) => plan.Measure(end).depth > 1.5f * plan.cell && creases.Count(line => line[0] == end || line[^1] == end) == 1;

            // Only hips may meet a ridge where it ends in a horn
            bool Free(Vector2 end) => parts.Count(p => p.kind != Edge.Hip && MathF.Min(Vector2.Distance(p.a, end), Vector2.Distance(p.b, end)) < 2 * plan.cell) == 1;
        }

        enum Edge { Hip, Ridge, Valley }

        Edge KindOf(Vector2 a, Vector2 b)
        {
            Vector2 middle = (a + b) / 2, way = Maths.Normalise(b - a), aside = 2 * plan.cell * new Vector2(-way.Y, way.X);
            // Two cells to either side is far enough to see whether the ground of the roof falls
            // or climbs away from the line.
            var beside = (plan.Measure(middle + aside).depth + plan.Measure(middle - aside).depth) / 2;
            if (beside > plan.Measure(middle).depth) return Edge.Valley;
            // Depths of 0.30 and 0.32 over a length of 0.2 differ by less than 0.04, which makes a
            // ridge; a hip climbs faster.
            return MathF.Abs(plan.Measure(a).depth - plan.Measure(b).depth) < 0.2f * Vector2.Distance(a, b) ? Edge.Ridge : Edge.Hip;
        }

        /// <summary>Where the nearest wall changes to one that looks another way.</summary>
        Vector2? Crease(int a, int b)
        {
            if (plan.depth[a] <= 0 || plan.depth[b] <= 0 || plan.side[a] == plan.side[b]) return null;
            Vector2 p = Point(a), q = Point(b);
            if (RoofPlan.Gentle(plan.Uphill(p, plan.side[a]), plan.Uphill(q, plan.side[b]))) return null;
            return Vector2.Lerp(p, q, Between(p, q, plan.sides[plan.side[a]], plan.sides[plan.side[b]]));
        }

        /// <summary>Follows something through the cells of the grid.</summary>
        /// <param name="cut">Where it crosses between two neighbouring points, if it does.</param>
        List<List<Vector2>> LinesWhere(Func<int, int, Vector2?> cut)
        {
            var lines = new Traces();
            Span<int> cuts = stackalloc int[4];
            for (var i = 0; i + 1 < plan.columns; i++)
                for (var j = 0; j + 1 < plan.rows; j++)
                {
                    var k = i * plan.rows + j;
                    var count = 0;
                    var middle = Vector2.Zero;
                    // Each edge names its lower index first, so both cells beside it ask the same
                    // question and arrive at the same key.
                    foreach (var (a, b) in (ReadOnlySpan<(int, int)>)[(k, k + 1), (k + 1, k + 1 + plan.rows), (k + plan.rows, k + 1 + plan.rows), (k, k + plan.rows)])
                    {
                        if (cut(a, b) is not { } at) continue;
                        middle += at;
                        cuts[count++] = lines.Point(2 * a + (b - a == 1 ? 0 : 1), at);
                    }
                    // Two cuts are one line passing through. Three or four meet in a junction at
                    // their mean, whose negative key cannot clash with that of an edge; a single
                    // cut joins nothing here, and the line ends.
                    if (count == 2) lines.Join(cuts[0], cuts[1]);
                    if (count < 3) continue;
                    var junction = lines.Point(-1 - k, middle / count);
                    foreach (var n in cuts[..count]) lines.Join(n, junction);
                }
            return lines.Lines();
        }

        /// <summary>How far from p to q two slopes are equally high.</summary>
        static float Between(Vector2 p, Vector2 q, in RoofPlan.Side own, in RoofPlan.Side other)
        {
            // The difference of the two depths is followed from p to q and its zero taken: −0.02
            // and 0.03 meet at 0.4. Equal differences have no zero to find, so the middle serves.
            float before = MathF.Abs(own.Depth(p)) - MathF.Abs(other.Depth(p)), after = MathF.Abs(own.Depth(q)) - MathF.Abs(other.Depth(q));
            return before == after ? 0.5f : Maths.Clamp01(before / (before - after));
        }

        /// <summary>A roll that follows the bend of the slopes, a flat gutter in a valley, and a horn where it reaches the eaves.</summary>
        void Roll(Vector2 a, Vector2 b, bool valley)
        {
            // A length of 0.2 makes three pieces, each with its ends on the curved roof.
            var pieces = Math.Max(1, Maths.Ceil(Vector2.Distance(a, b) / 0.09f));
            var from = OnRoof(a);
            for (var n = 1; n <= pieces; n++)
            {
                var to = OnRoof(Vector2.Lerp(a, b, (float)n / pieces));
                if (valley) P.roof.Beam(Matrix4x4.Identity, from, to, 0.04f, 0.012f, RoofDark);
                else P.roof.Add(HalfRoll, Laid(from, to, Vector3.UnitY, 0.019f, 0.033f, 0.006f), RoofDark);
                from = to;
            }
            if (valley) return;
            foreach (var (foot, head) in (ReadOnlySpan<(Vector2, Vector2)>)[(a, b), (b, a)])
            {
                // Creases are found only between points inside the eaves and so stop short of
                // them; the margin of one and a half cells still counts such an end as reaching
                // them.
                if (plan.Measure(foot).depth > 1.5f * plan.cell) continue;
                var outward = Maths.Normalise(foot - head);
                RidgeHorn(P, Matrix4x4.Identity, OnRoof(foot) + new Vector3(0, 0.01f, 0), new Vector3(outward.X, 0, outward.Y), 0.07f, RoofDark);
            }
        }

        void Ridge(Vector2 a, Vector2 b, bool hornA, bool hornB)
        {
            Vector3 from = OnRoof(a), to = OnRoof(b), along = Vector3.Normalize(to - from), across = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY));
            // The ridge is built along its own x, with z across and the origin half way between
            // its ends; the added 0.06 of length covers the joints there.
            var T = new Matrix4x4(new Vector4(along, 0), new Vector4(0, 1, 0, 0), new Vector4(across, 0), new Vector4((from + to) / 2, 1));
            HipRidge(P, T, Vector3.Distance(from, to) + 0.06f, 0, hornA, hornB);
        }
    }
}
