/*
 * Builds wall faces around openings out of solid pieces, without cutting any mesh. FaceSlab slices
 * a face into level bands at the sills and heads, then fills each band from left to right between
 * the holes. BondedGalleryFace uses it for a backing wall set behind the surface, and lays courses
 * of single stones in front: Cut splits a stone at the edges of openings, and Stone shapes what
 * remains. The stones are gathered in one batch that is emitted after the last course. In both
 * methods odd faces are the ones that fit between the even ones.
 */
namespace Reedhaven;

// Walls with openings. A hole is (x0, x1, y0, y1): along the face from its middle, and heights in the frame of the building.
public static partial class SnowlandExtras
{
    /// <summary>A slab over one face of a leaning wall, open at its holes.</summary>
    /// <param name="D">How thick it is, inwards from the face.</param>
    public static void FaceSlab(GeoBuilder g, WallSkin s, int face, float D, List<Vector4> holes, Color col)
    {
        // Bands from sill to sill and head to head, over the whole width
        Span<float> cuts = stackalloc float[2 * holes.Count + 2];
        Span<Vector4> fromLeft = stackalloc Vector4[holes.Count];
        (cuts[0], cuts[1]) = (s.y0, s.Top);
        // Holes are clamped to the wall, so a door that begins at or below its foot only yields an
        // empty band, which is skipped. On a wall from 0 to 3, a window from 1 to 2 gives the
        // bands 0-1, 1-2 and 2-3.
        for (var i = 0; i < holes.Count; i++)
        {
            fromLeft[i] = holes[i];
            cuts[2 * i + 2] = Maths.Clamp(holes[i].Z, s.y0, s.Top);
            cuts[2 * i + 3] = Maths.Clamp(holes[i].W, s.y0, s.Top);
        }
        cuts.Sort();
        fromLeft.Sort(static (a, b) => a.X.CompareTo(b.X));

        // Left and right walls stop short of the corners, where front and back cover them
        var between = face % 2 == 1;
        // The inset thins the slab on both sides but keeps its middle at D / 2: for D = 0.044 it
        // is 0.0416 thick, centred 0.022 behind the face.
        var inset = between ? 0.0012f : 0;
        var thick = D - 2 * inset;
        for (var i = 1; i < cuts.Length; i++)
        {
            float bottom = cuts[i - 1], top = cuts[i];
            if (top - bottom < 0.002f) continue;
            // A band is a box of one width on a wall that narrows upwards. Even faces take the
            // width at its top, so that no corner sticks out past the lean; odd faces take the
            // wider one at its bottom and then give up D at both ends.
            var half = s.Span(face) / 2 * (1 - s.taper * Maths.Clamp01(((between ? bottom : top) - s.y0) / s.h)) - (between ? D : 0);
            var left = -half;
            foreach (var hole in fromLeft)
            {
                // Every sill and head is a cut, so a hole either fills the whole height of a band
                // or misses it. The tolerance absorbs rounding.
                if (hole.Z > bottom + 0.0001f || hole.W < top - 0.0001f) continue;
                Piece(left, MathF.Min(hole.X, half));
                // The maximum copes with holes that overlap. After a hole from 0 to 1, one from
                // 0.2 to 0.5 asks for a piece from 1 to 0.2, which Piece drops, and left stays at
                // 1.
                left = MathF.Max(left, hole.Y);
            }
            Piece(left, half);

            void Piece(float x0, float x1)
            {
                if (x1 - x0 <= 0.004f) return;
                g.Box(s.At(face, (x0 + x1) / 2, (bottom + top) / 2, -inset - thick / 2) * Matrix4x4.Scale(new Vector3(x1 - x0, top - bottom, thick)), col);
            }
        }
    }

    /// <summary>A face of single dry-laid stones, bonded with its neighbours at the corners.</summary>
    public static void BondedGalleryFace(HouseParts p, WallSkin skin, int face, List<Vector4> holes, Color finish, Noise.Rng rand)
    {
        const float Deep = 0.103f;
        // Takes a single number from the caller's generator, however many stones follow, and mixes
        // in the face so that faces differ. A draw of 0.7 on face 2 gives 1.082, of which 0.082
        // becomes the new seed.
        var seed = rand.Next() + face * 0.191f;
        rand = new Noise.Rng(Maths.Clamp01(seed - MathF.Floor(seed)));

        // The wall behind the stones
        var core = skin with { w = skin.w - 2 * Deep, d = skin.d - 2 * Deep };
        FaceSlab(p.plaster, core, face, 0.044f, holes, TibetanHouses.Aged(Geo.Mix(finish, Rubble, 0.63f), 0.67f));

        var batch = new StoreFaces();
        var hw = skin.Span(face) / 2;
        var courses = Math.Max(Maths.Round(skin.h / 0.127f), 4);
        List<float> heights = [], widths = [];
        var foot = skin.y0;
        for (var c = 0; c < courses; c++)
        {
            // The bed joints waver by up to 0.012, but the last course keeps its exact height so
            // that the face ends level with the wall. The next course starts from this same head,
            // so no gap opens.
            var head = skin.y0 + skin.h * (c + 1) / courses;
            if (c < courses - 1) head += MathF.Sin(c * 2.7f + 0.31f) * 0.012f;
            // Every second course runs to the corners; between these the neighbours' stones do
            var end = hw - Short(c);
            for (var left = -end; left < end - 0.001f;)
            {
                var width = 0.24f + 0.14f * rand.Next();
                // Odd courses start with a stone of about half width, which keeps upright joints
                // from lining up with those below.
                if (left == -end && c % 2 == 1) width *= 0.49f;
                var right = MathF.Min(end, left + width);
                // A remainder under 0.09 goes to this stone instead of becoming a sliver. It also
                // makes right equal end, which finishes the loop.
                if (end - right < 0.09f) right = end;
                Cut(c, left, right, foot, head);
                left = right;
            }
            foot = head;
        }
        batch.Emit(p.stone, skin.Face(face));

        // A stone that meets an opening is cut at its edges
        void Cut(int course, float left, float right, float foot, float head)
        {
            heights.Clear();
            heights.AddRange([foot, head]);
            foreach (var hole in holes)
            {
                // Only openings beside this stone may split its height. If a window's sill is at
                // 1.05, a stone from 1.0 to 1.13 becomes two strips; the lower stays whole, and
                // the upper is then cut at the window's sides.
                if (hole.X >= right || hole.Y <= left) continue;
                if (hole.Z > foot && hole.Z < head) heights.Add(hole.Z);
                if (hole.W > foot && hole.W < head) heights.Add(hole.W);
            }
            heights.Sort();
            for (var i = 1; i < heights.Count; i++)
            {
                float bottom = heights[i - 1], top = heights[i], middle = (bottom + top) / 2;
                if (top - bottom < 0.001f) continue;
                widths.Clear();
                widths.AddRange([left, right]);
                foreach (var hole in holes)
                {
                    if (hole.Z >= middle || hole.W <= middle) continue;
                    if (hole.X > left && hole.X < right) widths.Add(hole.X);
                    if (hole.Y > left && hole.Y < right) widths.Add(hole.Y);
                }
                widths.Sort();
                // With cuts at all edges that cross the strip, a piece lies wholly inside or
                // outside an opening, so testing its centre is enough.
                for (var k = 1; k < widths.Count; k++)
                    if (!Open((widths[k - 1] + widths[k]) / 2, middle)) Stone(widths[k - 1], widths[k], bottom, top, Short(course));
            }
        }

        // Neighbouring faces have opposite parity, so in any course one runs to the corner and the
        // other stops a stone's depth short. The next course swaps them, which makes the bond.
        float Short(int course) => (course + face) % 2 == 0 ? 0 : Deep;

        bool Open(float x, float y)
        {
            foreach (var hole in holes)
                if (hole.X < x && x < hole.Y && hole.Z < y && y < hole.W) return true;
            return false;
        }

        void Stone(float l, float r, float bottom, float top, float aside)
        {
            // Slivers are dropped before any random draw. The trims that follow leave joints of
            // about 0.004 between stones and 0.003 between courses.
            if (r - l < 0.006f || top - bottom < 0.005f) return;
            l += 0.0021f;
            r -= 0.0021f;
            float low = Half(bottom), high = Half(top);
            // The ends are clamped separately at foot and head, because the wall's edge leans; a
            // stone at the corner becomes a trapezium.
            float xl0 = MathF.Max(l, -low), xr0 = MathF.Min(r, low), xl1 = MathF.Max(l, -high), xr1 = MathF.Min(r, high);
            if (xr0 - xl0 < 0.004f || xr1 - xl1 < 0.004f) return;

            var rough = rand.Next();
            var relief = 0.002f + 0.008f * rand.Next();
            bottom += 0.0015f;
            top -= 0.0015f;
            // The cut corners shrink with small stones, to at most 18% of the height and 12% of
            // the narrower width, so the eight rim points keep their order.
            var ch = MathF.Min(0.016f + 0.005f * rough, MathF.Min(0.18f * (top - bottom), 0.12f * MathF.Min(xr0 - xl0, xr1 - xl1)));
            ReadOnlySpan<Vector3> rim =
            [
                V(xl0 + ch, bottom, 1), V(xr0 - 0.54f * ch, bottom, 1), V(xr0, bottom + 0.43f * ch, 1), V(xr1, top - 0.66f * ch, 1),
                V(xr1 - ch, top, 1), V(xl1 + 0.48f * ch, top, 1), V(xl1, top - 0.51f * ch, 1), V(xl0, bottom + 0.58f * ch, 1),
            ];
            var middle = V((xl0 + xr0 + xl1 + xr1) / 4, (bottom + top) / 2, 1) + new Vector3(0, 0, 0.48f * relief);
            var colour = TibetanHouses.Aged(Geo.Mix(finish, RubbleDark, 0.13f + 0.48f * rand.Next()), 0.49f);
            for (var i = 0; i < rim.Length; i++)
            {
                Vector3 a = rim[i], b = rim[(i + 1) % rim.Length];
                batch.faces.Face(Vector3.UnitZ, a, b, middle);
                // The rim runs anticlockwise, so turning an edge by a right angle gives its
                // outward side. The back gets no face, as it rests on the core.
                batch.faces.Face(new Vector3(b.Y - a.Y, a.X - b.X, 0), a, V(a.X, a.Y, 0), V(b.X, b.Y, 0), b);
            }
            batch.Tint(colour);

            float Half(float y) => hw * (1 - skin.taper * Maths.Clamp01((y - skin.y0) / skin.h)) - aside;

            // From the back of a stone (0) to its face (1)
            Vector3 V(float x, float y, float d)
            {
                // Back and front follow the lean at this height, and relief pushes only the front
                // outwards.
                var back = core.Surf(face, y);
                return new Vector3(x, y, back + (skin.Surf(face, y) + relief - back) * d);
            }
        }
    }
}
