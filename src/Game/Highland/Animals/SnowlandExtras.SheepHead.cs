/*
 * Builds a sheep's head and ears, with eyes and nostrils sewn into holes in the head. SheepHead
 * lays twelve rings of 24 vertices from back to nose and leaves out the faces around four
 * vertices. Eye and Nostril call Gap to find the rim of a hole, add rings of eight vertices that
 * Inset joins to the rim, and let Close finish with the vertex left in the middle. This rests on
 * index arithmetic, so the ring layout, the skipped faces and the rows given to Gap must change
 * together.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    public sealed partial class AnimalSculpt
    {
        const int HeadSides = 24;

        /// <summary>A sheep's head below its cap of wool. Eyes and nostrils are sunk into gaps of its rings.</summary>
        public void SheepHead(Color face, Color wool, Color muzzle)
        {
            ReadOnlySpan<Section> ribs =
            [
                Rib(0.057f, 0.091f, 0.137f, 0.024f),
                Rib(0.073f, 0.092f, 0.161f, 0.032f),
                Rib(0.086f, 0.108f, 0.177f, 0.035f),
                Rib(0.094f, 0.117f, 0.181f, 0.033f),
                Rib(0.1f,   0.119f, 0.18f,  0.0325f),
                Rib(0.108f, 0.12f,  0.18f,  0.0315f),
                Rib(0.116f, 0.118f, 0.171f, 0.029f),
                Rib(0.124f, 0.115f, 0.161f, 0.025f),
                Rib(0.134f, 0.112f, 0.152f, 0.02f),
                Rib(0.142f, 0.113f, 0.143f, 0.0173f),
                Rib(0.149f, 0.116f, 0.137f, 0.0153f),
                Rib(0.154f, 0.12f,  0.133f, 0.01f),
            ];
            Color brown = Dye("#8a7965"), mouth = Dye("#372d29"), chin = Dye("#776259");
            var first = Count;
            for (var i = 0; i < ribs.Length; i++)
            {
                var (p, a, b) = ribs[i];
                // The wool cap is full up to ring 4 and gone by ring 7; the mouth grows from
                // nothing at ring 6 to full strength at ring 9.
                float cap = 1 - Maths.SmoothStep(4.7f, 6.8f, i), nose = Maths.SmoothStep(6, 9, i);
                for (var j = 0; j < HeadSides; j++)
                {
                    var angle = MathF.Tau * j / HeadSides;
                    var (s, c) = MathF.SinCos(angle);
                    var low = 1 - 0.75f * MathF.Abs(s + 0.18f);
                    var colour = Geo.Mix(face, brown, 0.1f + (0.52f + 0.48f * MathF.Cos(0.8f * (i - 6.4f))) * 0.25f * low * low + 0.09f * MathF.Sin(0.64f * i + 2 * angle));
                    if (i >= 9) colour = Geo.Mix(colour, muzzle, Maths.SmoothStep(8, 10, i));
                    // The line of the mouth is pinched in.
                    var k = i >= 7 ? nose * Maths.Clamp01(1 - MathF.Abs(s + 0.5f) / 0.21f) : 0;
                    if (i >= 7) colour = Geo.Mix(colour, mouth, 0.76f * k);
                    if (i >= 7 && s < -0.61f) colour = Geo.Mix(colour, chin, 0.28f * MathF.Abs(s));
                    // Wool begins at a wavy line around s = 0.7 and is full 0.19 above it.
                    var cover = Maths.SmoothStep(0, 0.19f, s - 0.7f - 0.16f * MathF.Sin(1.43f * i + 2 * c)) * cap;
                    var fluff = (0.0019f + 0.0032f * (0.5f + 0.5f * MathF.Cos(3.4f * i + 7 * angle))) * cover;
                    // The pinch moves x towards the middle by at most 0.0044. It is strongest at s
                    // = -0.5, which vertices 14 and 22 of a ring meet, and has faded out 0.21
                    // above and below that.
                    Vertex(p + new Vector3(c * (a + fluff) - k * (c >= 0 ? 0.0044f : -0.0044f), s * (b + fluff), -0.0017f * k), Geo.Mix(colour, wool, 0.95f * cover));
                }
                for (var j = 0; i > 0 && j < HeadSides; j++)
                {
                    // Leaves four holes of two by two quads, centred on vertices 0 and 12 of rings
                    // 5 and 9. Ring 5 is for the eyes and ring 9 for the nostrils; Gap is given
                    // the row before, 4 or 8.
                    if (i is 5 or 6 or 9 or 10 && j is 0 or 11 or 12 or 23) continue;
                    Tri(I(i - 1, j), I(i - 1, j + 1), I(i, j));
                    Tri(I(i - 1, j + 1), I(i, j + 1), I(i, j));
                }
            }

            int back = Vertex(ribs[0].p, face), front = Vertex(ribs[^1].p, muzzle);
            for (var j = 0; j < HeadSides; j++)
            {
                Tri(back, I(0, j + 1), I(0, j));
                Tri(front, I(ribs.Length - 1, j), I(ribs.Length - 1, j + 1));
            }
            for (var side = -1; side <= 1; side += 2) Eye(first, side, face);
            for (var side = -1; side <= 1; side += 2) Nostril(first, side, muzzle);

            int I(int row, int k) => first + HeadSides * row + k % HeadSides;
        }

        /// <summary>The eight vertices around a gap in the head's rings, and the one left over in its middle.</summary>
        int Gap(int head, int row, int side, Span<int> rim)
        {
            int g = side < 0 ? 12 : 0, f = side < 0 ? 11 : 23, h = g + 1;
            // Walks around the hole from the ring behind to the ring ahead and back, so k = 1
            // points to the rear and k = 5 to the front. On the left, h lies below the middle
            // instead of above it, which is why Eye and Nostril multiply the sine by side.
            ReadOnlySpan<int> up = [f, g, h, h, h, g, f, f], along = [0, 0, 0, 1, 2, 2, 2, 1];
            for (var k = 0; k < 8; k++) rim[k] = head + HeadSides * (row + along[k]) + up[k];
            return head + HeadSides * (row + 1) + g;
        }

        void Eye(int head, int side, Color face)
        {
            Span<int> rim = stackalloc int[8];
            var centre = Gap(head, 4, side, rim);
            var at = v[centre];
            Color lid = Dye("#867159"), dark = Dye("#3a302a"), iris = Dye("#806947"), pupil = Dye("#201b19");
            for (var m = 0; m < 4; m++)
            {
                // The rings are lid, dark edge, iris and pupil. The pupil has a half-height of
                // about 0.0012 and a half-length of about 0.004, which makes it a level slit.
                var (pull, height) = m switch { 0 => (0.91f, 0.76f), 1 => (0.8f, 0.5f), 2 => (0.53f, 0.39f), _ => (0.48f, 0.11f) };
                for (var k = 0; k < 8; k++)
                {
                    // From the second pass on, rim holds the previous ring, so pull compounds in x
                    // (0.91, then 0.91 * 0.8), while y and z are worked out afresh from the
                    // centre.
                    var q = v[rim[k]];
                    var above = q.Y > at.Y;
                    var (push, colour) = m switch
                    {
                        0 => (above ? 0.0016f : 0.00085f, Geo.Mix(face, lid, above ? 0.43f : 0.19f)),
                        1 => (0.00035f, dark),
                        2 => (0.0007f, iris),
                        _ => (0.00085f, pupil),
                    };
                    var (sin, cos) = MathF.SinCos((k - 1) * MathF.PI / 4);
                    Vertex(new Vector3(
                        at.X + pull * (q.X - at.X) + push * side,
                        at.Y + height * 0.011f * side * sin * (1 - 0.21f * MathF.Abs(cos)) - 0.00065f * cos,
                        at.Z - 0.0084f * pull * cos), colour);
                }
                Inset(rim);
            }
            Close(rim, centre, at + new Vector3(0.0009f * side, 0, 0), Dye("#211d1c"));
        }

        void Nostril(int head, int side, Color muzzle)
        {
            Span<int> rim = stackalloc int[8];
            var centre = Gap(head, 8, side, rim);
            var at = v[centre];
            // The first ring is pushed outwards by 0.0014, the second inwards by 0.0016, and the
            // centre ends 0.0033 deep, which makes a hollow.
            for (var m = 0; m < 2; m++)
            {
                var (o, scale, colour) = m == 0 ? (0.0014f, 1f, Geo.Mix(muzzle, Dye("#796257"), 0.34f)) : (-0.0016f, 0.74f, Dye("#342925"));
                for (var k = 0; k < 8; k++)
                {
                    var (sin, cos) = MathF.SinCos((k - 1) * MathF.PI / 4);
                    Vertex(new Vector3(
                        at.X + 0.59f * (v[rim[k]].X - at.X) + o * side,
                        at.Y + scale * (0.0035f * side * sin - 0.0013f * cos),
                        at.Z - scale * 0.0054f * cos), colour);
                }
                Inset(rim);
            }
            Close(rim, centre, at - new Vector3(0.0033f * side, 0, 0), Dye("#291f1c"));
        }

        /// <summary>Joins a rim to the eight newest vertices, which become the rim.</summary>
        void Inset(Span<int> rim)
        {
            // Callers must add exactly eight vertices, in the order of the rim, just before this
            // call.
            var inner = Count - 8;
            for (var k = 0; k < 8; k++)
            {
                var next = (k + 1) % 8;
                Tri(rim[k], rim[next], inner + k);
                Tri(rim[next], inner + next, inner + k);
            }
            for (var k = 0; k < 8; k++) rim[k] = inner + k;
        }

        /// <summary>
        /// Reuses the vertex that the skipped faces left unconnected, so it has to be moved and
        /// recoloured here.
        /// </summary>
        void Close(ReadOnlySpan<int> rim, int centre, Vector3 at, Color c)
        {
            (v[centre], colors[centre]) = (at, c);
            for (var k = 0; k < 8; k++) Tri(rim[k], rim[(k + 1) % 8], centre);
        }

        /// <summary>A drooping ear, cupped like a leaf.</summary>
        public void SheepEar(int side, Color hide, Color inner)
        {
            const int Rings = 7, Sides = 10;
            var first = Count;
            for (var i = 0; i < Rings; i++)
            {
                var e = i / (Rings - 1f);
                // Zero at root and tip, one halfway. It swells the ear's half-height from 0.0012
                // to 0.0122 and bends the upper and lower edges forwards, which forms the cup.
                var f = MathF.Sin(e * MathF.PI);
                for (var j = 0; j < Sides; j++)
                {
                    var (sin, cos) = MathF.SinCos(j * MathF.PI / 5);
                    Vertex(new Vector3(
                        side * (0.02f + 0.044f * e),
                        0.156f - 0.018f * e + 0.0048f * f + (0.011f * f + 0.0012f) * cos,
                        0.091f - 0.014f * e + 0.0032f * sin + 0.0054f * f * cos * cos),
                        sin > 0.1f ? Geo.Mix(inner, hide, 0.7f * MathF.Abs(cos)) : hide);
                }
                if (i == 0) continue;
                int p = first + Sides * (i - 1), q = p + Sides;
                for (var k = 0; k < Sides; k++)
                {
                    var next = (k + 1) % Sides;
                    Face(p + k, p + next, q + next);
                    Face(p + k, q + next, q + k);
                }
            }

            // These repeat the ring centres at e = 0 and e = 1, so a change to the formula above
            // has to be made here too.
            int root = Vertex(new(side * 0.02f, 0.156f, 0.091f), hide), tip = Vertex(new(side * 0.064f, 0.138f, 0.077f), hide), last = first + Sides * (Rings - 1);
            for (var k = 0; k < Sides; k++)
            {
                var next = (k + 1) % Sides;
                Face(root, first + next, first + k);
                Face(tip, last + k, last + next);
            }

            void Face(int x, int y, int z)
            {
                // Mirroring in x turns triangles inside out, hence the swap for the left ear.
                if (side > 0) Tri(x, y, z);
                else Tri(x, z, y);
            }
        }
    }
}
