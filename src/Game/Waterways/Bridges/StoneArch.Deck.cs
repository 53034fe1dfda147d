/*
 * Lays what lies on top of and beside the arches: stairs, coping, parapets, the paving of both
 * banks and the greenery. Build calls these steps after the walls, and they share the stream r, so
 * an added, dropped or moved draw changes the look of what is laid later. Positions are in the
 * bridge's frame, with x from 0 to S along the span and z from -hw to hw across; Walk and Under
 * turn an x into a height. Shapes gather in stones until Add, or EndPiece itself, hands them on
 * with a colour and empties the list.
 */
namespace Reedhaven;

public static partial class Bridges
{
    // What one walks on and holds on to, and what grows there.
    sealed partial class StoneArch
    {
        void Stairs()
        {
            var across = Math.Max(2, Maths.Round(W / 0.224f));
            for (var i = 0; i < steps; i++)
                for (var f = -1; f <= 1; f += 2)
                {
                    // Here f picks the flight and inner is the edge nearer the landing. With S =
                    // 4, Lp = 1, tread = 0.1 and i = 2 the left step runs from 1.3 to 1.2 and the
                    // right one from 2.7 to 2.8, so the next line has to sort the two.
                    float inner = S / 2f + f * (Lp / 2 + tread * i), outer = S / 2f + f * (Lp / 2 + tread * (i + 1));
                    Tread(MathF.Min(inner, outer), MathF.Max(inner, outer), yTop - riser * (i + 1), Under(outer) - 0.004f, 0.004f, i);
                }
            var slabs = Math.Max(1, Maths.Round(Lp / 0.192f));
            for (var m = 0; m < slabs; m++)
                Tread(S / 2f - Lp / 2 + Lp * m / slabs, S / 2f - Lp / 2 + Lp * (m + 1) / slabs, yTop, Under(S / 2f) - 0.004f, -0.005f, m);

            // Steps lie on each other; the slabs between them have joints
            void Tread(float from, float to, float top, float foot, float longer, int row)
            {
                for (var q = 0; q < across; q++)
                {
                    // Each stone gives up 3 mm on either side, which makes a joint of 6 mm. With W
                    // = 0.8 and four stones, joint 1 lies at -0.16 in even rows and at -0.24 in
                    // odd ones, while the outer edges stay at -hw and hw.
                    float z0 = Joint(q, row) + 0.003f, z1 = Joint(q + 1, row) - 0.003f;
                    var y = (top + foot) / 2 + (r.Next() - 0.5f) * 0.004f;
                    P.stone.Add(Standing, F * Geo.Mat((from + to) / 2, y, (z0 + z1) / 2, to - from + longer, top - foot, z1 - z0), Geo.Vary(look.GraniteWarm, r.Next(), 0.09f), boxUV: true);
                }
            }

            // From row to row they stand a little to either side, or one would look through all of them at once.
            float Joint(int q, int row) => W * q / across - hw + (q == 0 || q == across ? 0 : W / across * (row % 2 == 0 ? 0.2f : -0.2f));
        }

        /// <summary>A band along both edges of the deck.</summary>
        void Coping()
        {
            // The slope changes at these four points, so each edge takes three straight lengths:
            // flight, landing, flight.
            ReadOnlySpan<float> breaks = [footL, S / 2f - Lp / 2, S / 2f + Lp / 2, footR];
            for (var f = 1; f >= -1; f -= 2)
                for (var n = 0; n < 3; n++)
                {
                    float xa = breaks[n], xb = breaks[n + 1], ya = Walk(xa) + baseOff, yb = Walk(xb) + baseOff;
                    // The underside, 0.04 below the line, stays 2 mm above the walls, which end at
                    // TopLine, 0.042 below it.
                    PrismZ(stones, f * (hw - 0.035f), f * (hw + 0.014f), [new(xa, ya - 0.04f), new(xb, yb - 0.04f), new(xb, yb), new(xa, ya)], back: true);
                }
            Add(look.GraniteLight);
        }

        /// <summary>Panels between posts along one edge, ending in a drum on either bank.</summary>
        void Parapet(int f)
        {
            var z = f * (hw - 0.012f);
            var posts = new List<float> { S / 2f - Lp / 2, S / 2f + Lp / 2 };
            var perFlight = Math.Max(1, Maths.Round(steps * tread / 0.272f));
            for (var q = 1; q <= perFlight; q++)
            {
                var down = steps * tread * q / perFlight;
                posts.Add(S / 2f - Lp / 2 - down);
                posts.Add(S / 2f + Lp / 2 + down);
            }
            // The posts were added from the landing outwards, left and right in turn. Panels join
            // neighbours in the list, and the end posts are found by index, so both need them in
            // order.
            posts.Sort();
            posts[0] += 0.03f;
            posts[^1] -= 0.03f;

            for (var n = 0; n + 1 < posts.Count; n++)
            {
                // 0.0208 is half a post's width of 0.0416, so a panel runs from face to face.
                float xa = posts[n] + 0.0208f, xb = posts[n + 1] - 0.0208f, ya = Walk(xa) + baseOff, yb = Walk(xb) + baseOff;
                PrismZ(stones, z - 0.016f, z + 0.016f, [new(xa, ya), new(xb, yb), new(xb, yb + 0.088f), new(xa, ya + 0.088f)], back: true);
                Add(Geo.Vary(look.GraniteLight, r.Next(), 0.05f));
                // Only the landing's panel passes, as its middle is S / 2; those of the flights
                // have theirs beyond Lp / 2.
                if (MathF.Abs((xa + xb) / 2 - S / 2f) >= Lp / 2) continue;
                // A carved plaque
                PrismZ(stones, f * hw, f * (hw + 0.006f), [new(xa + 0.025f, ya + 0.01936f), new(xb - 0.025f, yb + 0.01936f), new(xb - 0.025f, yb + 0.06864f), new(xa + 0.025f, ya + 0.06864f)]);
                Add(look.Granite);
            }

            foreach (var x in posts)
            {
                var foot = Walk(x) + baseOff;
                P.stone.Box(F, x, foot + 0.06f, z, 0.0416f, 0.12f, 0.0416f, look.GraniteLight);
                P.stone.Box(F, x, foot + 0.132f, z, 0.052f, 0.024f, 0.052f, look.GraniteLight);
                P.stone.Box(F, x, foot + 0.154f, z, 0.03328f, 0.02f, 0.03328f, look.GraniteLight);
            }
            // The end pieces start from the end posts after these were drawn in by 3 cm.
            EndPiece(posts[0], z, -1, f);
            EndPiece(posts[^1], z, 1, f);
        }

        /// <summary>Leads the parapet down to the ground and away from the path, to a drum stone on a plinth.</summary>
        void EndPiece(float x, float z, int e, int f)
        {
            // Local x leads off the bridge and about 29 degrees outwards (0.55 to 1). The origin
            // stays at height 0, so heights below still count as in the bridge's frame.
            var E = F * Matrix4x4.TRS(new Vector3(x, 0, z), Rotation.FromTo(Vector3.UnitX, new Vector3(e, 0, 0.55f * f)), Vector3.One);
            var foot = Walk(x) + baseOff;
            PrismZ(stones, -0.016f, 0.016f, [new(0.0208f, foot), new(0.144f, BankWalk), new(0.144f, 0.4524f), new(0.0208f, foot + 0.088f)], back: true);
            P.stone.AddTris(stones, E, Geo.Vary(look.GraniteLight, r.Next(), 0.05f));

            P.stone.Box(E * Geo.Mat(0.17936f, 0.394f, 0, 0.09568f, 0.024f, 0.0368f), look.GraniteLight);
            // Lying on its side, the drum has its lowest point at 0.4476 - 0.0416 = 0.406, just
            // the top of the plinth.
            P.stone.Add(Geo.Cyl16Closed, E * Geo.Mat(0.17936f, 0.4476f, 0, 0.0416f, 0.032f, 0.0416f, 0, MathF.PI / 2), look.GraniteLight);
            P.stone.Box(E * Geo.Mat(0.16168f, 0.42888f, 0, 0.03536f, 0.04576f, 0.0288f), look.GraniteLight);
            // Add would have placed the wall with F instead of E, so the list is emptied here;
            // otherwise the next piece would repeat these triangles.
            stones.Clear();
        }

        /// <summary>Lower ground carries no paving.</summary>
        const float Firm = 0.31f;

        /// <summary>Paving from the foot of the stairs onto both banks.</summary>
        void Approaches()
        {
            var heading = MathF.Atan2(F.M02, F.M22);
            var B = W + 0.4f;
            var across = Math.Max(2, Maths.Round(B / 0.256f));
            for (var e = -1; e <= 1; e += 2)
            {
                // Paving ends 1.35 beyond the bank wherever the stairs end: a left foot at 0.2
                // gives a length of 1.55, one at -0.3 gives 1.05.
                float x0 = e < 0 ? footL : footR, bank = e < 0 ? 0 : S, length = e * (bank - x0) + 1.35f;
                var rows = Math.Max(1, Maths.Round(length / 0.112f));
                var carried = Abutment(e, x0, bank, B - 0.05f);
                for (var row = 0; row < rows; row++)
                {
                    float xa = x0 + e * (length * row / rows + 0.003f), xb = x0 + e * (length * (row + 1) / rows - 0.003f), x = (xa + xb) / 2;
                    // Starting at -1 gives shifted rows their half slab at the edge. In the other
                    // rows that slab has no width and is skipped below.
                    for (var q = -1; q < across; q++)
                    {
                        // Every other row is shifted by half a slab
                        var from = q + row % 2 / 2f;
                        var z0 = MathF.Max(-B / 2, -B / 2 + B * from / across) + 0.003f;
                        var z1 = MathF.Min(B / 2, -B / 2 + B * (from + 1) / across) - 0.003f;
                        if (z1 - z0 < 0.02f) continue;
                        var at = F.Point(new Vector3(x, 0.362f, (z0 + z1) / 2));
                        // Without terrain the comparison with null is false, and as Abutment then
                        // returns 0, no slab is laid.
                        var firm = terrain?.HeightAt(at.X, at.Z) >= Firm;
                        if (!firm && e * (x - x0) > carried) continue;
                        // Beside the stairs the coping of the quay lies over them
                        if (e * (x - bank) < 0.3f && MathF.Max(-z0, z1) > hw) at.Y -= 0.01f;
                        // Slabs off firm ground take a fixed shade and draw nothing, so the
                        // terrain also decides where the stream stands when Greens begins.
                        P.paving.Slab(at, new Vector2(MathF.Abs(xb - xa) - 0.006f, z1 - z0 - 0.004f), 0.04f, heading, Geo.Vary(Flag, firm ? r.Next() : 0.5f, 0.06f));
                    }
                }
            }
        }

        /// <summary>Where no quay holds the bank and it slopes down before the stairs, a block of stone carries the paving; returns how far it reaches.</summary>
        float Abutment(int e, float foot, float bank, float wide)
        {
            // The search starts at the foot of the stairs or 3 cm beyond the bank, whichever is
            // farther out.
            var from = e * MathF.Max(e * foot, e * bank + 0.03f);
            var length = 0f;
            while (terrain is not null && length < 0.8f && Ground(from + e * length) < Firm) length += 0.05f;
            if (length == 0) return 0;
            // Now counted from the foot of the stairs, as Approaches compares it: foot 3.8, start
            // 4.03 and 0.25 searched give 0.48.
            length += e * (from - foot);
            P.stone.Box(F * Geo.Mat(foot + e * length / 2, 0.2f, 0, length, 0.3f, wide), look.Granite);
            P.stone.Box(F * Geo.Mat(foot + e * length / 2, -0.25f, 0, length, 0.6f, wide + 0.02f), look.WetStone);
            return length;

            float Ground(float x)
            {
                // The lowest of the middle and both edges counts, so one sunken side is enough to
                // lengthen the block.
                var lowest = float.MaxValue;
                for (var side = -1; side <= 1; side++)
                {
                    var p = F.Point(new Vector3(x, 0, side * hw));
                    lowest = MathF.Min(lowest, terrain.HeightAt(p.X, p.Z));
                }
                return lowest;
            }
        }

        /// <summary>Ferns in the joints of one face, and on some a vine over the middle arch.</summary>
        void Greens(int f)
        {
            var normal = Maths.Normalise(F.Vector(new Vector3(0, 0, f)));
            var yaw = MathF.Atan2(F.M02, F.M22) + (f > 0 ? 0 : MathF.PI);
            var count = 6 + (int)(6 * r.Next());
            for (var i = 0; i < count; i++)
            {
                var x = footL + 0.1f + (footR - footL - 0.2f) * Maths.Clamp01(r.Next());
                var low = r.Next() < 0.6f;
                var y = low ? 0.03f + 0.12f * r.Next() : Under(x) - 0.05f - 0.05f * r.Next();
                // Low ferns keep clear of the openings; 0.092 is the springing height 0.02 plus
                // RingDepth.
                if (low && openings.Exists(o => MathF.Abs(x - o.c) < RingOut(o.R) && y < o.R + 0.092f)) continue;
                var at = F.Point(new Vector3(x, y, f * (hw + 0.03f)));
                for (var k = 0; k < 3; k++)
                {
                    var width = 0.07f + 0.05f * r.Next();
                    var height = 0.06f + 0.04f * r.Next();
                    var pitch = -(0.3f + 0.5f * r.Next());
                    P.leaves.Card(at + new Vector3(0, 0.01f * k, 0), width, height, yaw, pitch, normal, Geo.Vary(Fern, r.Next(), 0.15f), 0.03f);
                }
            }

            if (r.Next() >= 0.5f) return;
            var from = Middle.c + 1.4f * Middle.R * (r.Next() - 0.5f);
            for (var i = 0; i < 14; i++)
            {
                var x = from + 0.25f * (r.Next() - 0.5f);
                var height = 0.08f + 0.18f * r.Next();
                // The strip's upper end stays 3 to 7 cm below Under whatever its height, so longer
                // ones only hang lower.
                var y = Under(x) - 0.03f - height / 2 - 0.04f * r.Next();
                P.leaves.Card(F.Point(new Vector3(x, y, f * (hw + 0.03f))), 0.06f, height, yaw, 0, normal, Geo.Vary(Vine, r.Next(), 0.15f), 0.05f);
            }
        }
    }
}
