/*
 * Builds the geometry of one roofed bridge and adds it to the stone, timber, paint and roof
 * builders of the house parts. The constructor fixes the span and its division into bays, and
 * Build then adds the pieces from the deck up to the lanterns. Points are given as a distance
 * along the bridge, a height and an offset across it, and F carries them into place. Deck gives
 * the height of the walkway, Eave rests on Deck, and RoofPoint rests on Eave, so a change to the
 * hump moves posts, rails and roof together. Lattice, which fills the fret panels between the
 * posts, stands outside the class and keeps no state but its shared bar mesh.
 */
namespace Reedhaven;

public static partial class Bridges
{
    /// <summary>A timber gallery with a tiled roof on a shallow hump of stone. Each step draws from the bridge's stream in turn.</summary>
    sealed class CoveredBridge
    {
        const float PostHeight = 0.416f, PostLine = 0.226f, RoofHalf = 0.416f, RoofRise = 0.16f;

        /// <summary>How far the roof reaches past the banks.</summary>
        const float RoofEnd = 0.35f;

        /// <summary>Strips in which the roof follows its curve from eave to eave.</summary>
        const int Across = 24;

        readonly HouseParts P;
        readonly Palette look;
        readonly Matrix4x4 F;
        readonly int S, bays;
        readonly float s0, s1, L, hump, bay;
        Noise.Rng r;

        /// <summary>
        /// S has to be set first, since the ends, the length and the hump are worked out from it.
        /// The deck runs 0.22 past each bank, and the bays are stretched to fill it exactly: S = 2
        /// gives L = 2.44, so 6 bays of about 0.407. At least three bays are made, however short
        /// the span.
        /// </summary>
        public CoveredBridge(HouseParts P, Palette look, Plan b, Noise.Rng r)
        {
            (this.P, this.look, this.r, F, S) = (P, look, r, b.F, b.S);
            (s0, s1, L) = (-0.22f, S + 0.22f, S + 0.44f);
            hump = Hump(S);
            bays = Math.Max(3, Maths.Round(L / 0.4f));
            bay = L / bays;
        }

        /// <summary>
        /// Half a sine wave over L, so the deck is at 0.4 at both ends and at 0.4 + hump in the
        /// middle. The clamp keeps it level for places beyond the ends.
        /// </summary>
        float Deck(float s) => hump * MathF.Sin(MathF.PI * Maths.Clamp01((s - s0) / L)) + 0.4f;

        /// <summary>The eaves follow the deck and curl up beyond its ends.</summary>
        float Eave(float s) => Deck(Maths.Clamp(s, s0, s1)) + PostHeight + 0.012f + 0.15f * MathF.Max(0, MathF.Max(s0 - s, s - s1));

        /// <summary>Height of the roof across it, from the ridge (0) to the eaves (−1 and 1).</summary>
        static float Profile(float t)
        {
            // A parabola rounds off the ridge. At 0.1 both branches give about 0.863 with nearly
            // the same slope, so changing one number alone would leave a crease there. Beyond ±1
            // the power would be taken of a negative number and give NaN, so callers must stay
            // within that range.
            var a = MathF.Abs(t);
            return a < 0.1f ? 0.93f - 6.715f * a * a : MathF.Pow(1 - a, 1.4f);
        }

        /// <summary>
        /// The lift is measured straight up, not at right angles to the roof. The fixed −0.02
        /// counts for everything placed through this method.
        /// </summary>
        Vector3 RoofPoint(float s, float t, float lift) => new(s, Eave(s) + RoofRise * Profile(t) + lift - 0.02f, RoofHalf * t);

        /// <summary>The direction out of the roof at a point.</summary>
        Vector3 RoofUp(float s, float t)
        {
            // The normal comes from differences between neighbouring points. Across the roof these
            // are clamped to the eaves, where Profile ends, so the difference there is one-sided.
            // The order of the cross product matters: swapped, the normal would point into the
            // roof.
            const float step = 0.02f;
            var along = RoofPoint(s + step, t, 0) - RoofPoint(s - step, t, 0);
            var across = RoofPoint(s, MathF.Min(1, t + step), 0) - RoofPoint(s, MathF.Max(-1, t - step), 0);
            return Vector3.Normalize(Vector3.Cross(across, along));
        }

        /// <summary>
        /// Strip 0 gives −1, strip 12 the ridge and strip 24 exactly 1. Across must stay divisible
        /// by four, so that the underside, which takes every second strip, also has knots on the
        /// ridge and at both eaves.
        /// </summary>
        static float T(int strip) => 2f * strip / Across - 1;

        /// <summary>
        /// The order of the steps decides which random number each piece gets. Deck, piers, end
        /// steps, roof and tile rows draw from the stream, and the numbers only vary colours.
        /// Moving one of these steps, or adding a draw, changes the shades of what follows but not
        /// its shape.
        /// </summary>
        public void Build()
        {
            LayDeck();
            Piers();
            EndSteps();
            Posts();
            for (var k = 0; k < bays; k++) Bay(k);
            // Each bay sets the crossbeam at its own start only, so the last pair of posts gets
            // its beam here.
            P.timber.Box(F * Geo.Mat(s1, Deck(s1) + PostHeight - 0.015f, 0, 0.026f, 0.026f, 0.452f), look.DarkTimber);
            Roof();
            TileRolls();
            BargeBoards();
            Purlins();
            Lanterns();
        }

        /// <summary>A box along a sloping line between two points, its lower face so far above the line.</summary>
        Matrix4x4 Along(float xa, float ya, float xb, float yb, float above, float height, float z, float depth)
        {
            // The box is moved at right angles to the line, not straight up, so its lower face
            // keeps its distance on a slope. A negative distance hangs it below: the deck slabs,
            // with −0.035 and a height of 0.035, have their upper face on the line itself.
            var way = new Vector2(xb - xa, yb - ya);
            var a = MathF.Atan2(way.Y, way.X);
            var off = height / 2 + above;
            return F * Geo.Mat((xa + xb) / 2 - MathF.Sin(a) * off, (ya + yb) / 2 + MathF.Cos(a) * off, z, way.Length(), height, depth, 0, 0, a);
        }

        void LayDeck()
        {
            for (var j = 0; j < bays; j++)
            {
                float xa = s0 + j * bay, xb = xa + bay, ya = Deck(xa), yb = Deck(xb);
                P.stone.Box(Along(xa, ya, xb, yb, -0.035f, 0.035f, 0, 0.532f), Geo.Vary(look.GraniteLight, r.Next(), 0.06f));
                for (var s = 1; s >= -1; s -= 2) P.stone.Box(Along(xa, ya, xb, yb, -0.06f, 0.025f, s * 0.26f, 0.02f), look.Granite);
            }
        }

        /// <summary>Stone legs in the water, none near the banks nor where boats pass.</summary>
        void Piers()
        {
            var step = Math.Max(1, Maths.Round(0.9f / bay));
            for (var k = step; k < bays; k += step)
            {
                var x = s0 + k * bay;
                if (x < 0.25f || x > S - 0.25f || MathF.Abs(x - S / 2f) < 0.45f) continue;
                var under = Deck(x) - 0.035f;
                P.stone.Box(F * Geo.Mat(x, under - 0.03f, 0, 0.06f, 0.06f, 0.552f), look.Granite);
                // The legs fill the height between the river bed and the lower face of the cap.
                for (var s = 1; s >= -1; s -= 2)
                    P.stone.Box(F * Geo.Mat(x, (under - 0.06f + RiverBed) / 2, s * 0.196f, 0.042f, under - 0.06f - RiverBed, 0.042f), Weather(look, look.Granite, 0, r.Next()));
            }
        }

        void EndSteps()
        {
            // The sign sends the steps outwards at either end. Both blocks have their lower face
            // at about 0.337, while their tops lie at 0.397 and 0.380, just below the deck end at
            // 0.4.
            foreach (var (x, sign) in ((float, int)[])[(s0, -1), (s1, 1)])
                for (var f = 0; f < 2; f++)
                    P.stone.Box(F * Geo.Mat((f * 0.055f + 0.03f) * sign + x, 0.35f + (0.05f - (f + 1) * 0.0167f) / 2, 0, 0.055f, 0.06f - f * 0.0167f, 0.472f),
                        Geo.Vary(look.GraniteWarm, r.Next(), 0.06f));
        }

        void Posts()
        {
            for (var k = 0; k <= bays; k++)
                for (var s = 1; s >= -1; s -= 2)
                {
                    float x = s0 + k * bay, y = Deck(x), z = s * PostLine;
                    P.stone.Box(F * Geo.Mat(x, y + 0.008f, z, 0.048f, 0.016f, 0.048f), look.GraniteLight);
                    P.paint.Add(Geo.Cyl16, F * Geo.Mat(x, y + PostHeight / 2, z, 0.016f, PostHeight, 0.016f), look.Chestnut);
                }
        }

        /// <summary>Balustrade below, frieze above, and the beams that hold the roof.</summary>
        void Bay(int k)
        {
            // Panels and beams follow the straight line between two post feet, tilted by the
            // slope, so they need its length rather than the level width of the bay.
            float x0 = s0 + k * bay, y0 = Deck(x0), rise = Deck(x0 + bay) - y0;
            var len = MathF.Sqrt(bay * bay + rise * rise);
            var slope = MathF.Atan2(rise, bay);
            for (var s = 1; s >= -1; s -= 2)
            {
                var rail = F * Geo.Mat(x0, y0 + 0.012f, s * PostLine, 1, 1, 1, 0, 0, slope) * Geo.Frame(0.016f, 0, 0, 0);
                Lattice(P.paint, rail, len - 0.032f, 0.1152f, 0.0035f, look.Vermilion, 2);
                P.paint.Box(rail * Geo.Mat((len - 0.032f) / 2, 0.1212f, 0, len - 0.022f, 0.012f, 0.018f), look.Vermilion);

                // The beam reaches 0.015 past each end to overlap its neighbour where the slope
                // changes. The frieze hangs so that its top, at −0.027, meets the underside of the
                // beam.
                var head = F * Geo.Mat(x0, y0 + PostHeight, s * PostLine, 1, 1, 1, 0, 0, slope);
                P.timber.Box(head * Geo.Mat(len / 2, -0.012f, 0, len + 0.03f, 0.03f, 0.03f), look.DarkTimber);
                Lattice(P.paint, head * Geo.Frame(0.016f, -0.0782f, 0, 0), len - 0.032f, 0.0512f, 0.003f, look.DarkTimber, 1);
            }
            P.timber.Box(F * Geo.Mat(x0, y0 + PostHeight - 0.015f, 0, 0.026f, 0.026f, 0.452f), look.DarkTimber);
        }

        void Roof()
        {
            var length = S + 2 * RoofEnd;
            var n = Math.Max(16, Maths.Round((L + 0.26f) * 14));
            TriList top = new(), under = new();
            for (var m = 0; m <= n; m++)
            {
                var s = length * m / n - RoofEnd;
                for (var c = 0; c <= Across; c++) top.Knot(RoofPoint(s, T(c), 0), RoofUp(s, T(c)));
            }
            top.Net(n + 1, Across + 1);
            for (var m = 0; m <= n / 2; m++)
            {
                // Half as many rings are enough for the underside. Dividing by n / 2 here as well
                // lets it reach both roof ends even when n is odd.
                var s = length * m / (n / 2) - RoofEnd;
                for (var c = 0; c <= Across; c += 2) under.Knot(RoofPoint(s, T(c), -0.025f), -RoofUp(s, T(c)));
            }
            under.Net(n / 2 + 1, Across / 2 + 1);
            // Closes the gap between the tiles and the underside along each eave. The edge has
            // knots of its own with level normals, so that it is not shaded as a part of the roof
            // slope.
            for (var t = -1; t <= 1; t += 2)
            {
                for (var m = 0; m <= n; m++)
                    foreach (var lift in (ReadOnlySpan<float>)[0, -0.025f]) top.Knot(RoofPoint(length * m / n - RoofEnd, t, lift), new Vector3(0, 0, t));
                top.Net(n + 1, 2);
            }
            P.roof.AddTris(top, F, Geo.Vary(look.Tile, r.Next(), 0.04f));
            P.timber.AddTris(under, F, look.DarkTimber);
        }

        /// <summary>Rows of round tiles from eave to eave, each of one piece, with a drip tile at either end.</summary>
        void TileRolls()
        {
            const float wide = 0.016f, high = 0.011f;
            const int around = 3;
            var length = S + 2 * RoofEnd;
            var rows = Maths.Round(length / 0.072f);
            var roll = new TriList();
            for (var row = 0; row < rows; row++)
            {
                var s = length * (row + 0.5f) / rows - RoofEnd;
                // The list is used again for every row; without clearing it, each row would
                // contain the earlier ones too.
                roll.Clear();
                for (var c = 0; c <= Across; c++)
                {
                    var at = RoofPoint(s, T(c), 0.008f);
                    // Dropping the part along the bridge keeps every ring of a roll in one upright
                    // plane, so the rows stay straight where the roof slopes lengthwise.
                    var up = RoofUp(s, T(c)) with { X = 0 };
                    for (var k = 0; k <= around; k++)
                    {
                        var (sin, cos) = MathF.SinCos(MathF.PI * k / around);
                        roll.Knot(at + up * (sin * high) + Vector3.UnitX * (cos * wide), Vector3.Normalize(up * (sin + 0.1f) + Vector3.UnitX * cos));
                    }
                }
                roll.Net(Across + 1, around + 1);
                P.roof.AddTris(roll, F, Geo.Vary(look.TileDark, r.Next(), 0.08f));

                for (var t = -1; t <= 1; t += 2)
                {
                    var at = RoofPoint(s, t, -0.006f) + new Vector3(0, 0, t * 0.004f);
                    P.roof.Add(Geo.CylClosed, F * Matrix4x4.TRS(at, Rotation.FromTo(Vector3.UnitY, new Vector3(0, -0.3f, t)), new Vector3(0.02f, 0.012f, 0.02f)), look.TileDark);
                }
            }
        }

        void BargeBoards()
        {
            // The boards hide the open gap between tiles and underside at the two gable ends,
            // which Roof does not close. Each is slightly longer than its strip, to overlap the
            // next at the bends.
            foreach (var s in (ReadOnlySpan<float>)[-RoofEnd, S + RoofEnd])
                for (var c = 0; c < Across; c++)
                {
                    Vector3 a = RoofPoint(s, T(c), -0.01f), b = RoofPoint(s, T(c + 1), -0.01f), way = b - a;
                    P.timber.Box(F * Matrix4x4.TRS((a + b) / 2, Rotation.FromTo(Vector3.UnitZ, way), new Vector3(0.012f, 0.045f, way.Length() + 0.004f)), look.DarkTimber);
                }
        }

        /// <summary>
        /// The 0.045 taken off is the 0.02 in RoofPoint and the 0.025 by which Roof lowers the
        /// underside, so it must change with them.
        /// </summary>
        void Purlins()
        {
            // Where the underside of the roof passes over the posts
            var above = RoofRise * Profile(PostLine / RoofHalf) - 0.045f;
            for (var s = 1; s >= -1; s -= 2)
                for (var k = 0; k < bays; k++)
                {
                    float xa = s0 + k * bay, xb = xa + bay;
                    P.timber.Box(Along(xa, Eave(xa) + above, xb, Eave(xb) + above, 0, 0.022f, s * PostLine, 0.022f), look.DarkTimber);
                }
        }

        void Lanterns()
        {
            // Every second bay, starting with the first, has a pair outside the posts but still
            // under the eaves. With an even number of bays the last one stays dark.
            for (var k = 0; k < bays; k += 2)
            {
                var x = s0 + (k + 0.5f) * bay;
                for (var s = 1; s >= -1; s -= 2) Houses.Lantern(P, F, new Vector3(x, Deck(x) + PostHeight - 0.03f, s * 0.326f), 0.06f);
            }
        }
    }

    /// <summary>
    /// Made on first use, and made again when the mesh is no longer alive.
    /// </summary>
    static Mesh? latticeBar;

    /// <summary>A bar seen from before and behind; its edges are too thin to show.</summary>
    public static Mesh LatticeBar => latticeBar.Alive() ? latticeBar : latticeBar = Geo.BoxWithout("Lattice bar", n => MathF.Abs(n.Z) < 0.5f);

    /// <summary>A panel of fret, from the origin of its frame to (len, h): in each cell a pinwheel whose arms lead on into the next.</summary>
    static void Lattice(GeoBuilder g, Matrix4x4 M, float len, float h, float bar, Color c, int rows)
    {
        // Frame
        var edge = 1.6f * bar;
        foreach (var y in (ReadOnlySpan<float>)[edge / 2, h - edge / 2]) g.Box(M * Geo.Mat(len / 2, y, 0, len, edge, edge), c);
        foreach (var x in (ReadOnlySpan<float>)[edge / 2, len - edge / 2]) g.Box(M * Geo.Mat(x, h / 2, 0, edge, h, edge), c);

        // The cells are made nearly square. A rail panel 0.375 long and 0.1152 high with bars of
        // 0.0035 has an edge of 0.0056, rows 0.052 high and 7 cells about 0.052 wide. The panel
        // must be larger than two edges both ways, or these sizes are not positive.
        float inside = len - 2 * edge, tall = (h - 2 * edge) / rows;
        var cells = Math.Max(1, Maths.Round(inside / tall));
        var wide = inside / cells;
        var arm = 0.3f * MathF.Min(wide, tall);
        for (var row = 0; row < rows; row++)
        {
            float low = edge + tall * row, middle = low + tall / 2;
            if (row > 0) Bar(edge, low, len - edge, low);
            Bar(edge, middle, len - edge, middle);
            for (var cell = 0; cell < cells; cell++)
            {
                var x = edge + wide * (cell + 0.5f);
                Bar(x, middle - arm, x, middle + arm);
                Bar(x, middle + arm, x + arm, middle + arm);
                Bar(x - arm, middle - arm, x, middle - arm);
                Bar(x - arm, middle, x - arm, low + tall);
                Bar(x + arm, low, x + arm, middle);
            }
        }

        // Ends must be given from left to right and from low to high: a reversed pair gives a
        // negative length, which shrinks to the thickness of the bar. The same minimum gives
        // upright and level bars their width.
        void Bar(float x0, float y0, float x1, float y1) =>
            g.Add(LatticeBar, M * Geo.Mat((x0 + x1) / 2, (y0 + y1) / 2, 0, MathF.Max(x1 - x0, bar), MathF.Max(y1 - y0, bar), bar), c, boxUV: true);
    }
}
