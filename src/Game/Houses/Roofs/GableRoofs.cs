/*
 * Builds a whole two-sided tiled roof into a house's part builders, either over a closed loft or
 * open to view from below. GableRoof makes one Gable, whose constructor settles the measures, and
 * runs its steps once. Profile, which adds SlopeHeight to the wall top, is the curve from which
 * shell, tiles, rafters, ridge, verges and plain gable walls take their heights, so a change to it
 * moves them together. The steps share the house's random stream and the scratch lists, so a list
 * must be handed to a builder before it is cleared again. EndOf finishes each end according to its
 * kind.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>Two hollow tiled slopes over a body Lf long and Wf deep, with the ridge along x.</summary>
    /// <param name="H">Top of the walls.</param>
    /// <param name="flying">Horns and ornaments at the ridge ends.</param>
    /// <param name="rise">Height of the ridge above the walls.</param>
    public static void GableRoof(
        HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, Rand r, RoofEnds left, RoofEnds right, bool flying, float rise, in RoofStyle st)
    {
        // Shell and EaveBands take two draws each, Rolls 21 for every column of tiles, Ridge and
        // Weeds a number that varies; Rafters and EndOf take none. Moving a step that draws, or
        // adding a draw, changes the colours and tilts of what follows, and whatever the caller
        // builds next from the same stream.
        var roof = new Gable(P, T, Lf, Wf, H, r, left, right, flying, rise, st);
        roof.Shell();
        roof.EaveBands();
        roof.Rolls();
        roof.Rafters();
        roof.Ridge();
        roof.Weeds();
        roof.EndOf(left.kind, -1);
        roof.EndOf(right.kind, 1);
    }

    /// <summary>Height of a slope above the walls, from the ridge (0) to the eave edge (1), where it turns up.</summary>
    static float SlopeHeight(float t, float rise, in RoofStyle st)
    {
        // A rolled top is the bend of a hyperbola through the same two ends
        var s = st.rolled ? (MathF.Sqrt(t * t + 0.012f) - 0.109544516f) / 0.8964375f : t;
        // The terms are the fall from the ridge, the upturn that starts at 0.55, and a drop that
        // grows with the eave. With rise 0.5 and eave 0.1 the ridge stands at 0.5 and the edge at
        // 0 + 0.07 - 0.03 = 0.04. The rolled s also runs from 0 to 1, so both forms meet these
        // ends. Max keeps the base of Pow from going below zero, where a fractional power gives
        // NaN.
        return rise * MathF.Pow(MathF.Max(0, 1 - s), st.curve)
            + 0.07f * MathF.Pow(MathF.Max(0, t - 0.55f) / 0.45f, 2.5f)
            - 0.3f * st.eave * t * t;
    }

    /// <summary>A gable roof under construction. Each step draws from the house's stream in turn.</summary>
    sealed class Gable
    {
        /// <summary>Strips in which a slope follows its curve, from the ridge to the eave.</summary>
        const int Steps = 10;

        readonly HouseParts P;
        readonly Matrix4x4 T;
        readonly float Lf, Wf, H, rise, ridgeHeight, ridgeBase;

        // How far the slopes reach beyond the walls and from the ridge, and where they begin and end along it
        readonly float overhang, half, x0, x1, len, centre;

        readonly Rand r;
        readonly bool flying;
        readonly RoofEnds left, right;
        readonly RoofStyle st;

        public Gable(HouseParts P, Matrix4x4 T, float Lf, float Wf, float H, Rand r, RoofEnds left, RoofEnds right, bool flying, float rise, in RoofStyle st)
        {
            (this.P, this.T, this.Lf, this.Wf, this.H, this.r) = (P, T, Lf, Wf, H, r);
            (this.left, this.right, this.flying, this.rise, this.st) = (left, right, flying, rise, st);
            // With Wf 1 and an eave of 0.1, overhang is 0.29 and half is 0.79. With Lf 2, 0.15
            // over on the left and nothing on the right, the slopes run from -1.15 to 1, so centre
            // lies at -0.075 and not at the middle of the body.
            overhang = st.eave + 0.19f;
            half = Wf / 2 + overhang;
            x0 = -Lf / 2 - left.over;
            x1 = Lf / 2 + right.over;
            len = x1 - x0;
            centre = (x0 + x1) / 2;
            ridgeHeight = st.rolled ? 0 : st.ridge == 0 ? 0.06f : 0.09f;
            // Profile reads H, rise and st, so these must be set before this line.
            ridgeBase = Profile(0) - 0.01f;
        }

        Color Vary(Color c, float amount) => Geo.Vary(c, r.N(), amount);

        float Profile(float t) => H + SlopeHeight(t, rise, st);

        public void Shell()
        {
            const float Thick = 0.05f;
            TriList top = scratch.Clear(), bottom = scratchBelow.Clear();
            Span<float> heights = stackalloc float[Steps + 1];
            for (var n = 0; n <= Steps; n++) heights[n] = Profile((float)n / Steps);

            // Over the loft nobody sees the underside
            var loft = 0;
            while (!st.open && half * (loft + 1) / Steps <= Wf / 2 - 0.02f) loft++;

            // Each slope is round in itself, with an edge between the two
            for (var s = -1; s <= 1; s += 2)
            {
                for (var n = 0; n <= Steps; n++)
                {
                    int above = Math.Max(n - 1, 0), below = Math.Min(n + 1, Steps);
                    var facing = Vector3.Normalize(new Vector3(0, half * (below - above) / Steps, s * (heights[above] - heights[below])));
                    foreach (var x in (ReadOnlySpan<float>)[x0, x1])
                    {
                        var at = new Vector3(x, heights[n], s * half * n / Steps);
                        top.Knot(at, facing);
                        // loft counts the strips hidden above the walls. With Wf 1 and half 0.79 a
                        // strip is 0.079 deep; six reach 0.474, within the limit of 0.48, so the
                        // underside begins at knot 6. An open roof keeps loft at 0 and gets its
                        // whole underside.
                        if (n >= loft) bottom.Knot(at with { Y = at.Y - Thick }, -facing);
                    }
                }
                top.Net(Steps + 1, 2);
                // The counts must match the knots added since the last Net: with loft 6, knots 6
                // to 10 make 5 rows of 2. A changed loop bound needs the same change here.
                bottom.Net(Steps + 1 - loft, 2);

                // But beyond an open gable one does
                for (var end = -1; end <= 1; end += 2)
                {
                    // An end that reaches less than 0.02 past the wall has no underside to show.
                    // Elsewhere this strip fills what the loft left out, from just inside the
                    // gable wall to the end of the roof.
                    if ((end < 0 ? left : right).over < 0.02f) continue;
                    for (var n = 0; n <= loft; n++)
                        foreach (var x in (ReadOnlySpan<float>)[end * (Lf / 2 - 0.01f), end < 0 ? x0 : x1])
                            bottom.Knot(new Vector3(x, heights[n] - Thick, s * half * n / Steps), -Vector3.UnitY);
                    bottom.Net(loft + 1, 2);
                }

                for (var end = -1; end <= 1; end += 2)
                {
                    for (var n = 0; n <= Steps; n++) Edge(end < 0 ? x0 : x1, n, new Vector3(end, 0, 0));
                    bottom.Net(Steps + 1, 2);
                }
                // The strips at the ends and this one at the eave close the 0.05 between top and
                // underside. They join the underside's list and so take its colour.
                Edge(x0, Steps, new Vector3(0, 0, s));
                Edge(x1, Steps, new Vector3(0, 0, s));
                bottom.Net(2, 2);

                void Edge(float x, int n, Vector3 outward)
                {
                    var at = new Vector3(x, Profile((float)n / Steps), s * half * n / Steps);
                    bottom.Knot(at, outward);
                    bottom.Knot(at with { Y = at.Y - Thick }, outward);
                }
            }
            P.roof.AddTris(bottom, T, Vary(st.open ? Board : Roof, 0.05f));
            P.roofField.AddTris(top, T, Vary(RoofField, 0.12f));
        }

        /// <summary>
        /// EaveBands and Rolls both use this count, so the tile ends on the band keep step with the
        /// round tiles. A length of 2.15 at a spacing of 0.1 gives 21; a very short roof still gets
        /// 3.
        /// </summary>
        int Columns => Math.Max(3, (int)MathF.Floor(len / TileMeasure(st.tiles).spacing));

        public void EaveBands()
        {
            // EaveTiles lets the band out by up to 0.0181 at each end. Beside a wall that closes
            // the roof, the inset of 0.012 takes most or all of that back.
            var y = Profile(1) - 0.004f;
            // The last tiles reach a little past the roof, but not through a wall that closes it.
            float from = x0 + (left.over < 0.02f ? 0.012f : 0), to = x1 - (right.over < 0.02f ? 0.012f : 0);
            for (var s = 1; s >= -1; s -= 2)
                EaveTiles(P, T, new Vector3(from, y, s * half), new Vector3(to, y, s * half), Columns, new Vector3(0, 0, s), st.tiles, Vary(RoofDark, 0.05f));
        }

        /// <summary>Round tiles on the lowest fifth of both slopes, each laid a little askew.</summary>
        public void Rolls()
        {
            var (width, depth, _) = TileMeasure(st.tiles);
            var columns = Columns;
            ReadOnlySpan<float> heights = [Profile(0.8f), Profile(0.9f), Profile(1)];
            for (var c = 0; c < columns; c++)
            {
                var x = x0 + (c + 0.5f) * len / columns;
                var colour = Vary(ColourOfTiles(st.tiles), 0.05f);
                for (var s = 1; s >= -1; s -= 2)
                    for (var piece = 0; piece < 2; piece++)
                    {
                        var a = new Vector3(x, heights[piece], s * half * (0.8f + 0.1f * piece));
                        var b = new Vector3(x, heights[piece + 1], s * half * (0.9f + 0.1f * piece));
                        var d = b - a;
                        var n = Vector3.Normalize(new Vector3(0, MathF.Abs(d.Z), -d.Y * MathF.Sign(d.Z)));
                        var tiltX = (r.N() - 0.5f) * 3;
                        var tiltY = (r.N() - 0.5f) * 4;
                        var tiltZ = (r.N() - 0.5f) * 3;
                        var shift = (r.N() - 0.5f) * 0.004f;
                        var turn = Rotation.Euler(tiltX, tiltY, tiltZ) * Rotation.FromTo(Vector3.UnitY, d);
                        var at = (a + b) / 2 + 0.004f * n;
                        at.X = x + shift;
                        // Laying the piece's y along the slope points its z down on the slope
                        // towards +z and up on the other. The factor -s undoes this, so both
                        // slopes show the same side of the piece. The extra 0.008 of length laps
                        // the joints.
                        P.roof.Add(HalfRoll, T * Matrix4x4.TRS(at, turn, new Vector3(width, d.Length() + 0.008f, -s * depth)), Vary(colour, 0.08f));
                    }
            }
        }

        /// <summary>Rafter ends in the shade of the loft.</summary>
        public void Rafters()
        {
            var y = Profile(0.86f) - 0.062f;
            for (var x = x0 + 0.04f; x < x1 - 0.02f; x += 0.09f)
                for (var s = 1; s >= -1; s -= 2)
                    P.timber.Add(RafterEnd, T * Geo.Mat(x, y, s * (Wf / 2 + 0.45f * overhang), 0.016f, 0.016f, s * 0.9f * overhang), Rafter, boxUV: true);

            // Each rafter runs in three straight pieces from the ridge to 0.84 of the slope, which
            // lets it follow the curve. The return skips the plate below, since an open roof has
            // no loft to close.
            if (st.open)
            {
                // They are seen up to the ridge
                for (var x = x0 + 0.04f; x < x1 - 0.02f; x += 0.12f)
                    for (var s = 1; s >= -1; s -= 2)
                        for (var part = 0; part < 3; part++) LayRafter(P, T, Below(x, s, part * 0.28f), Below(x, s, (part + 1) * 0.28f));
                return;

                Vector3 Below(float x, int s, float t) => new(x, Profile(t) - 0.052f, s * half * t);
            }

            // The plate that closes the loft between wall and slope
            var gap = Profile(Wf / 2 / half) - 0.045f - H;
            // With Wf 1, half 0.79, rise 0.5, eave 0.1 and a straight curve of 1, the slope passes
            // the wall about 0.173 above H, so the plate is about 0.128 high. Where the slope
            // comes down too low, gap is not positive and no plate is laid.
            for (var s = 1; s >= -1 && gap > 0; s -= 2)
                P.timber.Add(FrontFace, T * Geo.Mat(0, H + gap / 2, s * (Wf / 2 - 0.01f), Lf - 0.01f, gap, s * 0.008f), Lintel, boxUV: true);
        }

        public void Ridge()
        {
            var h = ridgeHeight;
            // A rolled roof gets short rolls across its bend instead of a ridge, 28 of them on a
            // length of 2.15. The return also leaves out the horns and the centrepiece, whatever
            // flying and flower say.
            if (st.rolled)
            {
                var n = Math.Max(3, (int)MathF.Floor(len / 0.075f));
                for (var j = 0; j < n; j++)
                    P.roof.Add(Geo.CylClosed, T * Geo.Mat(x0 + len * (j + 0.5f) / n, Profile(0) + 0.006f, 0, 0.018f, 0.08f, 0.013f, 0, MathF.PI / 2), Vary(RoofTileDark, 0.08f));
                return;
            }
            P.roof.Box(T * Geo.Mat(centre, ridgeBase + 0.22f * h, 0, len + 0.01f, 0.44f * h, 0.12f), RoofDark);
            if (st.ridge <= 0) Bar(ridgeBase + 0.6f * h, 0.05f, len, 0.04f, Vary(RoofTileDark, 0.05f));
            else
            {
                // A crest of leaning tile plates
                var count = Math.Max(4, Maths.Round(len / 0.026f));
                for (var j = 0; j < count; j++)
                    P.roof.Add(Plate, T * Geo.Mat(x0 + len * (j + 0.5f) / count, ridgeBase + 0.62f * h, 0, 0.008f, 0.36f * h, 0.075f, 0, 0, 0.35f), Vary(RoofTileDark, 0.1f), boxUV: true);
            }
            Bar(ridgeBase + 0.86f * h, 0.036f, len + 0.01f, 0.03f, RoofDark);

            for (var dir = -1; dir <= 1; dir += 2)
            {
                var (end, kind) = dir < 0 ? (x0, left.kind) : (x1, right.kind);
                // With a ridge of 0.09 and an eave of 0.1 the horn is 0.144 long, below the 0.15
                // at which RidgeHorn changes to its longer mesh; an eave of 0.12 gives 0.155 and
                // the longer one.
                if (flying && kind != End.Shared && st.ridge != 0)
                    RidgeHorn(P, T, new Vector3(end - 0.02f * dir, ridgeBase + 0.55f * h, 0), new Vector3(dir, 0, 0), h * (1 + 6 * st.eave), RoofDark);
            }
            if (st.flower) Centrepiece(ridgeBase + h + 0.03f);

            void Bar(float y, float radius, float length, float radius2, Color c) =>
                P.roof.Add(Geo.Cyl, T * Geo.Mat(centre, y, 0, radius, length, radius2, 0, 0, MathF.PI / 2), c);
        }

        void Centrepiece(float top)
        {
            for (var j = -2; j <= 2; j++)
                P.roof.Add(Geo.CylClosed, T * Geo.Mat(centre + 0.032f * j, top + (2 - Math.Abs(j)) * 0.01f, 0, 0.018f, 0.024f, 0.018f, 0, MathF.PI / 2), RoofDark);
            P.roof.Box(T * Geo.Mat(centre, top + 0.045f, 0, 0.05f, 0.02f, 0.05f, 0.785f), RoofDark);
        }

        /// <summary>Tufts of weeds on old ridges.</summary>
        public void Weeds()
        {
            // Up to this age no draw is taken. Above it there is one for the count, which gives 2
            // to 5 tufts for draws from 0 to below 1, and eight more for each tuft.
            if (st.age <= 0.6f) return;
            var ahead = T.Vector(Vector3.UnitZ);
            var yaw = MathF.Atan2(ahead.X, ahead.Z);
            var count = (int)MathF.Floor(4 * r.N()) + 2;
            for (var i = 0; i < count; i++)
            {
                var u = r.N();
                var v = r.N();
                var p = T.Point(new Vector3(x0 + 0.1f + (len - 0.2f) * u, ridgeBase + ridgeHeight + 0.012f, (v - 0.5f) * 0.05f));
                for (var card = 0; card < 2; card++)
                {
                    var width = 0.05f + 0.04f * r.N();
                    var height = 0.05f + 0.03f * r.N();
                    P.leaves.Card(p + new Vector3(0, 0.02f, 0), width, height, yaw + 1.57f * card, 0, Vector3.UnitY, Vary(Colours.ToLinear(new Color(0.3f, 0.38f, 0.17f, 1)), 0.25f), 0.04f);
                }
            }
        }

        public void EndOf(End kind, int dir)
        {
            var end = dir < 0 ? x0 : x1;
            // The drum needs a ridge of exactly 2, the horns any ridge but 0, so a flying ridge of
            // 2 carries both at an end that is not shared.
            if (kind != End.Shared && flying && st.ridge == 2 && !st.rolled) EndDrum(end - 0.035f * dir, dir);
            switch (kind)
            {
                case End.Guanyin: ArchedWall(dir); break;
                case End.Mahou: SteppedWall(dir); break;
                case End.Shared: GableWall(dir, 0.06f); break;
                default: OpenGable(end, dir); break;
            }
        }

        /// <summary>A drum with two roundels on the ridge end.</summary>
        void EndDrum(float x, int dir)
        {
            var h = ridgeHeight;
            P.roof.Add(PostFoot, T * Geo.Mat(x, ridgeBase, 0, 0.03f, 0.7f * h, 0.045f), RoofDark);
            P.roof.Add(Roundel, T * Geo.Mat(x, ridgeBase + 0.95f * h + 0.03f, 0, 0.042f, 0.12f, 0.042f, 0, MathF.PI / 2), RoofDark);
            P.roof.Add(Roundel, T * Geo.Mat(x - 0.012f * dir, ridgeBase + 0.95f * h + 0.075f, 0, 0.022f, 0.09f, 0.022f, 0, MathF.PI / 2), RoofTileDark);
        }

        void ArchedWall(int dir)
        {
            float reach = Wf / 2 + 0.06f, peak = H + rise + 0.16f, wallX = dir * (Lf / 2 - 0.04f);
            Span<Vector2> outline = stackalloc Vector2[19];
            outline[0] = new Vector2(-reach, H - 0.04f);
            outline[1] = new Vector2(reach, H - 0.04f);
            // Runs backwards so that the outline goes round once: along the foot from -reach to
            // reach, then over the arch back to -reach. Arch(n) therefore sits at 18 - n, which
            // the coping below reads in rising order of z.
            for (var n = 16; n >= 0; n--) outline[18 - n] = Arch(n);
            var wall = scratch.Clear();
            wall.PrismX(wallX - 0.04f, wallX + 0.04f, outline);
            P.plaster.AddTris(wall, T, Wall);

            Span<Vector3> top = stackalloc Vector3[17];
            for (var j = 0; j <= 16; j++) top[j] = new Vector3(wallX, outline[18 - j].Y + 0.018f, outline[18 - j].X);
            var tiled = true;
            for (var j = 0; tiled && j < 16; j++)
            {
                Vector3 d = top[j + 1] - top[j], n = Vector3.Normalize(new Vector3(0, d.Z, -d.Y));
                tiled = TileCoping(P, T * Matrix4x4.TRS((top[j] + top[j + 1]) / 2 - 0.018f * n, Rotation.Look(Vector3.UnitX, n), Vector3.One), d.Length() + 0.004f, 0.1f, caps: false);
            }
            // Between straight runs of tiles the bend would gape.
            var coping = scratch.Clear();
            // Under tiles the bar is slimmer, as it only has to fill the joints; without them it
            // is the whole coping and takes the full width of 0.1.
            Bar(coping, top, tiled ? 0.094f : 0.1f, tiled ? 0.022f : 0.028f);
            P.roof.AddTris(coping, T, RoofDark);

            Vector2 Arch(int n)
            {
                var z = 2 * reach * n / 16 - reach;
                var u = MathF.Abs(z) / reach;
                // At the middle u is 0 and the height is H + rise + 0.14, which clears the top of
                // the slopes by 0.14. At either end u is 1 and it falls to H - 0.02, still above
                // the foot of the outline.
                return new Vector2(z, H - 0.02f + (1 - 0.15f * u) * MathF.Pow(MathF.Max(0, 1 - u * u), 0.75f) * (peak - H));
            }
        }

        /// <summary>The horse-head wall: steps that rise above the roof, each under its own little roof.</summary>
        void SteppedWall(int dir)
        {
            var steps = st.steps > 0 ? st.steps : Wf > 1.3f ? 3 : 2;
            float reach = Wf / 2 + 0.06f, wallX = dir * (Lf / 2 - 0.04f), foot = H - 0.02f;
            for (var n = 0; n < steps; n++)
            {
                // With Wf 1, rise 0.5 and two steps, reach is 0.56: the first step is 0.56 wide to
                // each side and ends at H + 0.39, the second 0.28 and H + 0.64. Both start at the
                // same foot, so the narrower one rises out of the wider.
                var top = H + (n + 1f) / steps * rise + 0.14f;
                var wide = reach * (1 - (float)n / steps);
                P.plaster.Box(T * Geo.Mat(wallX, (foot + top) / 2, 0, 0.08f, top - foot, 2 * wide), Wall);
                if (TileCoping(P, T * Geo.Frame(wallX, top, 0, -MathF.PI / 2), 2 * wide + 0.05f, 0.1f, caps: true)) continue;
                P.roof.Box(T * Geo.Mat(wallX, top + 0.014f, 0, 0.1f, 0.026f, 2 * wide + 0.05f), RoofTileDark);
                P.roof.Add(Geo.Cyl, T * Geo.Mat(wallX, top + 0.032f, 0, 0.034f, 2 * wide + 0.03f, 0.024f, 0, MathF.PI / 2), RoofDark);
                for (var s = 1; s >= -1; s -= 2)
                    P.roof.Box(T * Geo.Mat(wallX, top + 0.04f, s * (wide + 0.03f), 0.07f, 0.022f, 0.06f, 0, s * 0.5f), RoofDark);
            }
        }

        /// <summary>An open gable: corner horns, a verge of tiles over a barge board, and the wall below.</summary>
        void OpenGable(float end, int dir)
        {
            var xv = end - 0.012f * dir;
            Span<Vector3> verge = stackalloc Vector3[Steps + 1];
            for (var s = 1; s >= -1; s -= 2)
            {
                var outward = Vector3.Normalize(new Vector3(0.55f * dir, 0, s));
                RidgeHorn(P, T, new Vector3(end - 0.01f * dir, Profile(1) + 0.012f, s * (half - 0.02f)), outward, 0.4f * st.eave + 0.065f, RoofDark);
                for (var k = 0; k <= Steps; k++) verge[k] = new Vector3(xv, Profile((float)k / Steps) + 0.012f, s * half * k / Steps);
                var tiles = scratch.Clear();
                Roll(tiles, verge, 0.03f, 0.022f);
                P.roof.AddTris(tiles, T, RoofTileDark);

                // The path serves twice: after the tiles are handed over, it moves outwards and
                // 0.03 down for the barge board. The next slope fills it anew, so the shift does
                // not add up.
                foreach (ref var p in verge) p += new Vector3(0.006f * dir, -0.03f, 0);
                var board = scratch.Clear();
                Bar(board, verge, 0.012f, 0.03f);
                P.roof.AddTris(board, T, RoofDark);
            }
            GableWall(dir, 0.03f);
        }

        /// <summary>The wall under the end of the slopes, as hollow as they are.</summary>
        /// <param name="below">How far it stays below the tiles.</param>
        void GableWall(int dir, float below)
        {
            var wall = scratch.Clear();
            var x = dir * Lf / 2;
            for (var s = 1; s >= -1; s -= 2)
                for (var k = 0; k < 3; k++)
                {
                    float z0 = Wf / 2 * k / 3, z1 = Wf / 2 * (k + 1) / 3;
                    // Under an open roof the inside of this wall can be seen, so it gets a second
                    // face; over a closed loft the outer one is enough.
                    for (var face = 1; face >= (st.open ? -1 : 1); face -= 2)
                        wall.Quad(new Vector3(x, H - 0.01f, s * z0), new Vector3(x, H - 0.01f, s * z1), new Vector3(x, Top(z1), s * z1), new Vector3(x, Top(z0), s * z0), new Vector3(face * dir, 0, 0));
                }
            P.plaster.AddTris(wall, T, Wall);

            // The shell is 0.05 thick, so a below of 0.03 runs the wall 0.02 into it, while 0.06
            // at a shared end stops 0.01 short. Max keeps the top from dropping under the foot,
            // which would turn the strip over.
            float Top(float z) => MathF.Max(H - 0.01f, Profile(z / half) - below);
        }

        /// <summary>The direction out of a roof at a point of a path that runs across it.</summary>
        static Vector3 Up(ReadOnlySpan<Vector3> path, int i)
        {
            // Measured between both neighbours, or one at the ends of the path. The sign of way.Z
            // keeps the result upward whichever way the path runs. Neighbours must differ in z,
            // since otherwise both terms are 0 and there is no direction to normalise.
            var way = path[Math.Min(i + 1, path.Length - 1)] - path[Math.Max(i - 1, 0)];
            return Vector3.Normalize(new Vector3(0, MathF.Abs(way.Z), -way.Y * MathF.Sign(way.Z)));
        }

        /// <summary>A round roll along a path, of one piece.</summary>
        static void Roll(TriList onto, ReadOnlySpan<Vector3> path, float width, float height)
        {
            const int sides = 6;
            for (var i = 0; i < path.Length; i++)
                for (var k = 0; k <= sides; k++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * k / sides);
                    var up = Up(path, i);
                    onto.Knot(path[i] + up * (sin * height) + Vector3.UnitX * (cos * width), up * sin + Vector3.UnitX * cos);
                }
            onto.Net(path.Length, sides + 1);
        }

        /// <summary>A square bar along a path.</summary>
        static void Bar(TriList onto, ReadOnlySpan<Vector3> path, float width, float height)
        {
            // Each side lays knots of its own, so the long edges stay sharp. Width is measured
            // along x and height along the path's upward direction.
            for (var side = 0; side < 4; side++)
            {
                for (var i = 0; i < path.Length; i++)
                {
                    Vector3 up = Up(path, i), across = Vector3.UnitX, facing = side switch { 0 => up, 1 => -up, 2 => across, _ => -across };
                    var edge = side < 2 ? across * (width / 2) : up * (height / 2);
                    var middle = path[i] + facing * ((side < 2 ? height : width) / 2);
                    onto.Knot(middle - edge, facing);
                    onto.Knot(middle + edge, facing);
                }
                onto.Net(path.Length, 2);
            }
        }
    }
}
