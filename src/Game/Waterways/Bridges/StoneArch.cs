namespace Reedhaven;

public static partial class Bridges
{
    /// <summary>A humpbacked bridge, laid stone by stone. Each step draws from the bridge's stream in turn.</summary>
    sealed partial class StoneArch
    {
        /// <summary>Depth of the ring of stones that shows on the faces, and height of the moulding around it.</summary>
        const float RingDepth = 0.072f, Hood = 0.0176f;

        readonly IslandTerrain? terrain;
        readonly HouseParts P;
        readonly Palette look;
        readonly Matrix4x4 F;
        readonly int S, steps;
        readonly float hw, W, yTop, Lp, tread, riser, footL, footR;

        /// <summary>The sides follow the stairs half a step below their edges.</summary>
        readonly float baseOff;

        readonly List<Opening> openings = [];
        readonly TriList stones = new();
        Noise.Rng r;

        public StoneArch(IslandTerrain? terrain, HouseParts P, Palette look, Plan b, Noise.Rng r)
        {
            (this.terrain, this.P, this.look, this.r, F, S, hw, W) = (terrain, P, look, r, b.F, b.S, b.hw, 2 * b.hw);
            (yTop, Lp, tread, riser, steps) = ArchDeck(S);
            (footL, footR) = (S / 2f - Lp / 2 - steps * tread, S / 2f + Lp / 2 + steps * tread);
            baseOff = -riser / 2;

            // One arch, or a large one between two small ones
            if (S < 3)
            {
                Open(S / 2f, MathF.Min((S - 0.24f) / 2, 0.72f));
                return;
            }
            var m = MathF.Min(0.2f * S, 0.9f);
            var side = MathF.Min(0.6f * m, (S / 2f - m - 0.144f - 0.12f - 0.12f) / 2);
            var off = m + 0.144f + 0.12f + side;
            Open(S / 2f - off, side);
            Open(S / 2f, m);
            Open(S / 2f + off, side);

            void Open(float c, float R) => openings.Add(new Opening(c, R, 0.02f));
        }

        Opening Middle => openings[openings.Count / 2];

        float Walk(float s) => ArchWalk(S, yTop, Lp, tread, riser, s);

        /// <summary>Top of the core, just above the undersides of the steps.</summary>
        float Under(float s) => Walk(s) - riser - 0.012f;

        /// <summary>Top of the walls, just below the coping.</summary>
        float TopLine(float s) => Walk(s) + baseOff - 0.042f;

        /// <summary>Outer radius of ring and moulding, with a joint.</summary>
        static float RingOut(float R) => R + RingDepth + Hood + 0.004f;

        /// <summary>Half of what an arch takes out of a course of the wall at a height.</summary>
        static float Half(Opening o, float y)
        {
            if (y <= o.yc) return o.R;
            float d = y - o.yc, outer = RingOut(o.R);
            return d < outer ? MathF.Sqrt(outer * outer - d * d) : 0;
        }

        public void Build()
        {
            LayCore();
            foreach (var o in openings)
            {
                Barrel(o);
                FaceRing(o);
            }
            Walls();
            Pilasters();
            Stairs();
            Coping();
            for (var f = 1; f >= -1; f -= 2) Parapet(f);
            Approaches();
            for (var f = 1; f >= -1; f -= 2) Greens(f);
        }

        void Add(Color colour)
        {
            P.stone.AddTris(stones, F, colour);
            stones.Clear();
        }

        void LayCore()
        {
            var seg = Math.Max(24, Maths.Round(20 * (footR - footL)));
            Core(stones, Samples(footL, footR, seg, openings), openings, Under, hw - 0.004f);
            Add(look.Mortar);
        }

        /// <summary>The stones of the vault, of which one sees the undersides.</summary>
        void Barrel(Opening o)
        {
            int along = o.R > 0.5f ? 7 : 5, across = Math.Max(3, Maths.Round(W / 0.088f));
            for (var i = 0; i < along; i++)
                for (var j = 0; j < across; j++)
                {
                    var inner = o.R - 0.004f * r.Next();
                    Sector(stones, Ring.Inner, o.c, o.yc, inner, inner, Angle(i, along) + 0.004f, Angle(i + 1, along) - 0.004f,
                        W * j / across - hw + 0.003f, W * (j + 1) / across - hw - 0.003f, 6);
                    Add(Geo.Mix(look.Soffit, look.WetStone, 0.4f * r.Next()));
                }
        }

        /// <summary>The vault reaches a little below the line from which it springs.</summary>
        static float Angle(int i, int count) => -0.1f + (MathF.PI + 0.2f) * i / count;

        /// <summary>The ring of wedge stones on both faces, with its keystone and a moulding around it.</summary>
        void FaceRing(Opening o)
        {
            var count = Math.Max(7, Maths.Round(MathF.PI * o.R / 0.16f)) | 1;
            for (var key = 0; key <= 1; key++)
            {
                for (var i = 0; i < count; i++)
                {
                    if (key == 1 != (i == count / 2)) continue;
                    for (var f = 1; f >= -1; f -= 2)
                        Sector(stones, Ring.Inner | Ring.Front | Ring.Outer, o.c, o.yc, o.R - 0.002f, o.R + RingDepth + key * 0.008f, Angle(i, count) + 0.006f, Angle(i + 1, count) - 0.006f,
                            f * (hw - 0.06f), f * (hw + 0.012f + key * 0.01f), 4);
                }
                if (key == 0) Add(look.Granite);
            }
            for (var f = 1; f >= -1; f -= 2)
                Sector(stones, Ring.Inner | Ring.Outer | Ring.Front | Ring.Ends, o.c, o.yc, o.R + RingDepth, o.R + RingDepth + Hood, -0.04f, MathF.PI + 0.04f,
                    f * (hw - 0.02f), f * (hw + 0.026f), 24);
            Add(look.GraniteLight);

            // Over the crown the courses leave a gap between their slanting ends
            var outer = o.R + RingDepth + Hood;
            var reach = MathF.Acos((outer - 0.06f) / outer);
            for (var f = 1; f >= -1; f -= 2)
                Sector(stones, Ring.Front, o.c, o.yc, outer, outer + 0.07f, MathF.PI / 2 - reach, MathF.PI / 2 + reach, 0, f * (hw + 0.004f), 8);
            Add(look.Granite);
        }

        /// <summary>What one arch takes out of a course: from one edge to the other, half as wide below as hL and above as hU.</summary>
        readonly record struct Cut(float From, float To, float HL, float HU, float C);

        /// <summary>The walls, course by course; their stones follow the arches and the stairs.</summary>
        void Walls()
        {
            var cuts = new List<Cut>();
            var joints = new List<float>();
            var y = -0.12f;
            for (var course = 0; y < yTop; course++)
            {
                var y1 = y + (0.28f + 0.12f * r.Next()) * 0.16f;
                cuts.Clear();
                foreach (var o in openings)
                {
                    var straddles = y < o.yc && o.yc < y1;
                    var hL = straddles ? RingOut(o.R) : Half(o, y);
                    var hU = straddles ? RingOut(o.R) : Half(o, y1);
                    var widest = MathF.Max(hL, hU);
                    if (widest > 0) cuts.Add(new Cut(o.c - widest, o.c + widest, hL, hU, o.c));
                }

                // The stretches between the arches
                var from = footL;
                Cut? last = null;
                foreach (var cut in cuts)
                {
                    if (from < footR && cut.From > from) Stretch(from, MathF.Min(cut.From, footR), last, cut.From < footR ? cut : null);
                    if (cut.To > from) (from, last) = (cut.To, cut);
                }
                if (from < footR) Stretch(from, footR, last, null);

                void Stretch(float x0, float x1, Cut? left, Cut? right)
                {
                    joints.Clear();
                    joints.Add(x0);
                    var at = x0;
                    if (course % 2 == 1) at += (0.3f + 0.4f * r.Next()) * 0.16f;
                    while (at < x1 - 0.03f)
                    {
                        if (at > x0 + 0.03f) joints.Add(at);
                        at += (0.9f + 0.8f * r.Next()) * 0.16f;
                    }
                    joints.Add(x1);
                    for (var n = 0; n + 1 < joints.Count; n++)
                        WallStone(joints[n] + 0.0035f, joints[n + 1] - 0.0035f, y, y1, n == 0 ? left : null, n + 2 == joints.Count ? right : null);
                }
                y = y1;
            }
        }

        void WallStone(float xa, float xb, float y, float y1, Cut? left, Cut? right)
        {
            if (xb - xa < 0.02f) return;
            var (bottomLeft, topLeft, bottomRight, topRight) = (xa, xa, xb, xb);
            if (left is { } l) (bottomLeft, topLeft) = (l.C + l.HL + 0.0035f, l.C + l.HU + 0.0035f);
            if (right is { } e) (bottomRight, topRight) = (e.C - e.HL - 0.0035f, e.C - e.HU - 0.0035f);

            // The upper edge bends only where the stairs cut it off
            var foot = y + 0.0035f;
            Span<Vector2> outline = [new(bottomLeft, foot), new(bottomRight, foot), default, default, default, default, default, default, default];
            bool gone = true, straight = true;
            for (var m = 0; m <= 6; m++)
            {
                var x = topRight + (topLeft - topRight) * m / 6;
                var line = TopLine(x);
                var top = MathF.Max(foot + 0.004f, MathF.Min(y1 - 0.0035f, line));
                gone &= top < foot + 0.012f;
                straight &= line >= y1 - 0.0035f;
                outline[2 + m] = new Vector2(x, top);
            }
            if (gone) return;
            if (straight)
            {
                outline[3] = outline[8];
                outline = outline[..4];
            }

            var colour = r.Next() < 0.85f ? look.Granite : look.GraniteWarm;
            colour = Geo.Vary(colour, r.Next(), 0.07f);
            colour = Weather(look, colour, (y + y1) / 2, r.Next());
            for (var f = 1; f >= -1; f -= 2) PrismZ(stones, f * (hw - 0.005f), f * (hw + 0.006f + 0.002f * r.Next()), outline);
            Add(colour);
        }

        /// <summary>A strip with a cap on either side of the middle arch.</summary>
        void Pilasters()
        {
            var (c, R, _) = Middle;
            for (var s = -1; s <= 1; s += 2)
            {
                var x = c + s * (R + 0.1536f);
                var cap = 0.78f * R + 0.02f;
                if (Under(x) - cap < 0.06f) cap = Under(x) - 0.08f;
                for (var f = 1; f >= -1; f -= 2)
                {
                    P.stone.Box(F, x, cap, f * (hw + 0.012f), 0.05f, 0.05f, 0.07f, look.GraniteLight);
                    P.stone.Box(F, x, (cap - 0.035f) / 2, f * (hw + 0.006f), 0.035f, cap - 0.015f, 0.03f, look.Granite);
                }
            }
        }
    }
}
