/*
 * Builds the woolly trunk of a sheep as one closed tube and then lays curls of wool over it.
 * SheepCoat interpolates eleven ribs into 37 rings, CoatRing adds the waves and vertices of each,
 * and LockRun draws the curls, asking Surface where the finished fleece lies. Surface reads ring
 * vertices back out of v by index, so all rings must be added first, in order and with no other
 * vertices between them. Twist is shared by CoatRing and Surface, which keeps them agreed on where
 * a vertex sits.
 */
namespace Reedhaven;

public static partial class SnowlandExtras
{
    public sealed partial class AnimalSculpt
    {
        /// <summary>A sheep's trunk in its fleece, with curly locks along both flanks.</summary>
        public void SheepCoat(bool ram, Color wool, Color root, Color tips)
        {
            ReadOnlySpan<Section> ribs =
            [
                Rib(-0.111f, 0.09f,  0.116f,                0.014f),
                Rib(-0.097f, 0.066f, 0.14f,                 0.039f),
                Rib(-0.079f, 0.055f, 0.151f,                0.054f),
                Rib(-0.056f, 0.058f, 0.154f,                0.056f),
                Rib(-0.031f, 0.055f, 0.152f,                0.057f),
                Rib(-0.004f, 0.047f, 0.152f,                0.06f),
                Rib(0.023f,  0.044f, 0.155f,                0.059f),
                Rib(0.047f,  0.047f, ram ? 0.166f : 0.16f,  0.056f),
                Rib(0.066f,  0.06f,  ram ? 0.169f : 0.165f, 0.049f),
                Rib(0.083f,  0.084f, 0.159f,                0.036f),
                Rib(0.091f,  0.103f, 0.148f,                0.021f),
            ];
            var start = Count;
            for (var i = 0; i < CoatRings; i++)
            {
                var t = i / (CoatRings - 1f);
                // Eleven ribs make ten segments. The cap at 9 keeps the last ring in range: i = 36
                // gives t = 1, seg = 9 and f = 1, which lands on rib 10, while i = 18 gives seg =
                // 5 and f = 0, rib 5 itself.
                var seg = Math.Min((int)(10 * t), 9);
                var f = 10 * t - seg;
                Section a = ribs[Math.Max(seg - 1, 0)], b = ribs[seg], c = ribs[seg + 1], d = ribs[Math.Min(seg + 2, 10)];
                CoatRing(i, t, new(
                    Maths.LerpClamped(b.p.X, c.p.X, f),
                    Cubic(a.p.Y, b.p.Y, c.p.Y, d.p.Y, f),
                    Maths.LerpClamped(b.p.Z, c.p.Z, f),
                    Cubic(a.a, b.a, c.a, d.a, f) * (ram ? 1.055f : 1),
                    Cubic(a.b, b.b, c.b, d.b, f)), wool, root, tips);
                if (i == 0) continue;
                int p = start + CoatSides * (i - 1), q = p + CoatSides;
                for (var k = 0; k < CoatSides; k++)
                {
                    var next = (k + 1) % CoatSides;
                    Tri(p + k, p + next, q + k);
                    Tri(p + next, q + next, q + k);
                }
            }

            // The end caps come after all rings, so that ring i still begins at start + CoatSides
            // * i. The two fans wind in opposite directions because they face opposite ways.
            int back = Vertex(ribs[0].p, wool), front = Vertex(ribs[10].p, wool), end = start + CoatSides * (CoatRings - 1);
            for (var k = 0; k < CoatSides; k++)
            {
                var next = (k + 1) % CoatSides;
                Tri(back, start + next, start + k);
                Tri(front, end + k, end + next);
            }

            // The seed is fixed for ram and for ewe, and each lock takes six numbers in a set
            // order; one draw more or fewer would reshape all later locks.
            var r = new Noise.Rng(ram ? 0.419f : 0.713f);
            for (var side = -1; side <= 1; side += 2)
                for (var band = 0; band < 3; band++)
                    for (var l = 0; l < 8; l++)
                    {
                        var u = 0.09f + 0.1025f * ((band == 2 ? 0 : band) * 0.45f + l + 0.35f * r.Next());
                        var beta = 0.28f + 0.61f * band + 0.28f * r.Next() + 0.12f * MathF.Sin(1.8f * l);
                        var run = 0.43f + 0.54f * r.Next();
                        var lay = 0.14f * (1 - u) - 0.044f - 0.115f * r.Next();
                        var w = 0.0039f + 0.0043f * r.Next();
                        var curl = 0.7f + 0.8f * r.Next();
                        var wisp = new Wisp(start, side, band, u, beta, run, lay, w, curl);
                        LockRun(wisp, 1, 0, 1, root, tips);
                        // Six of the 24 locks on a side get a narrower, shorter companion whose
                        // tip is shifted 0.044 along the trunk; in band 0 these are l = 2 and l =
                        // 7.
                        if ((band + l) % 5 == 2) LockRun(wisp, 0.52f, 0.044f, 0.78f, root, tips);
                    }
            fleeceEnd = Count;

            // A Catmull-Rom curve: it yields b at f = 0 and c at f = 1, with slopes taken from the
            // outer two, so the trunk has no kinks at the ribs.
            static float Cubic(float a, float b, float c, float d, float f) =>
                b + 0.5f * f * (c - a + (2 * a - 5 * b + 4 * c - d + (3 * (b - c) + d - a) * f) * f);
        }

        const int CoatRings = 37, CoatSides = 30;

        /// <summary>The first vertex after the fleece.</summary>
        int fleeceEnd;

        /// <summary>How far a ring of the fleece is turned against its neighbours, in vertices.</summary>
        static float Twist(float ring) => 0.2f * MathF.Sin(0.77f * ring);

        /// <summary>One ring of the fleece, lifted in waves that run around it.</summary>
        void CoatRing(int i, float t, Section ring, Color wool, Color root, Color tips)
        {
            for (var j = 0; j < CoatSides; j++)
            {
                var angle = (Twist(i) + j) * MathF.Tau / CoatSides;
                var (s, c) = MathF.SinCos(angle);
                var belly = (1 - s) / 2;
                // The two flanks get different phases, so the wave jumps where c changes sign, on
                // spine and belly. The lift is small there, as its term with the absolute value of
                // c vanishes.
                var wave = Maths.Clamp01(0.5f + 0.5f * MathF.Cos(MathF.Tau * (0.13f * MathF.Sin(17 * t - angle) + (0.52f - 1.55f * t) * belly + (c > 0 ? 0.32f : -0.26f)
                    + 0.92f * MathF.Sin(4.1f * t + 2 * angle) + 0.53f * MathF.Sin(3 * angle - 5.2f * t) + t * (0.67f * s + 7.25f))));
                var ripple = MathF.Cos(4 * angle - 7 * t);
                var bump = (0.59f + 0.41f * ripple * ripple) * Noise.Smooth(wave);
                var colour = Geo.Mix(root, wool, 0.39f + 0.39f * (1 - belly) + 0.21f * wave);
                var lift = MathF.Sin((0.95f * t + 0.025f) * MathF.PI) * (0.0082f * MathF.Abs(c) + 0.0021f) * bump;
                // Raised wool also sags and slides towards the rump: the drop grows from 0.36 of
                // the lift on the spine to 1.16 under the belly, the slide from 0.23 at the chest
                // to 0.87 at the rump.
                Vertex(ring.p + new Vector3(c * (ring.a + lift), s * (ring.b + lift) - (0.8f * belly + 0.36f) * lift, -(0.64f * (1 - t) + 0.23f) * lift),
                    Geo.Mix(colour, tips, (0.62f * belly + 0.38f) * 0.48f * bump));
            }
        }

        /// <summary>A curl of wool: where it begins on the fleece that starts at a vertex, and how it runs down from the spine.</summary>
        readonly record struct Wisp(int coat, int side, int band, float u, float beta, float run, float lay, float w, float curl);

        void LockRun(in Wisp k, float narrow, float part, float reach, Color root, Color tips)
        {
            const int Rings = 6, Sides = 5;
            var first = Count;
            var right = k.side > 0;
            for (var a = 0; a < Rings; a++)
            {
                var e = a / (Rings - 1f);
                var angle = MathF.PI / 2 - k.side * (k.beta + e * k.run * reach);
                var h = MathF.Sin(e * MathF.PI + k.band * 0.42f);
                var outward = Maths.Normalise(new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0.16f * (k.u - 0.48f)));
                // The curl begins 0.0042 below the fleece, which hides its root.
                var lift = (0.0016f * k.curl + 0.0042f) * Maths.Clamp01(MathF.Sin(0.69f * e * MathF.PI)) - 0.0042f;
                var middle = Surface(k.coat, k.u + e * k.lay + e * e * part + e * k.curl * 0.031f * h, angle) + outward * lift + new Vector3(0, -0.0048f, -0.0021f) * (e * e);
                // The factor 0.996 keeps the sine above zero at the tip. In floats the sine of
                // MathF.PI comes out just below zero, and raising that to 0.62 would give NaN.
                var radius = (1 - 0.39f * e) * (1.04f * MathF.Pow(MathF.Sin(0.996f * e * MathF.PI), 0.62f) + 0.075f) * k.w * narrow;
                for (var m = 0; m < Sides; m++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.Tau * m / Sides + 0.22f * e * k.curl);
                    Vertex(middle + Vector3.UnitZ * (radius * cos) + outward * (0.46f * radius * sin), Geo.Mix(root, tips, 0.36f * e + 0.19f + 0.25f * MathF.Max(sin, 0)));
                }
                if (a == 0) continue;
                int p = first + Sides * (a - 1), q = p + Sides;
                for (var m = 0; m < Sides; m++)
                {
                    var next = (m + 1) % Sides;
                    Face(p + m, q + m, p + next);
                    Face(p + next, q + m, q + next);
                }
            }
            // Flat ends
            var last = first + Sides * (Rings - 1);
            for (var m = 1; m <= 3; m++)
            {
                Face(first, first + m, first + m + 1);
                Face(last, last + m + 1, last + m);
            }

            void Face(int x, int y, int z)
            {
                // A lock on the left is a mirror image, so its triangles need the reverse order to
                // face outwards.
                if (right) Tri(x, y, z);
                else Tri(x, z, y);
            }
        }

        /// <summary>A point on the fleece, from rump (0) to chest (1).</summary>
        Vector3 Surface(int coat, float u, float angle)
        {
            // A lock that runs past rump or chest is held at the end ring. Capping ring at 35
            // leaves one after it to blend with, so u = 1 blends fully into ring 36.
            var x = (CoatRings - 1) * Maths.Clamp01(u);
            var ring = Math.Min((int)x, CoatRings - 2);
            return Vector3.Lerp(Row(ring), Row(ring + 1), Maths.Clamp01(x - ring));

            Vector3 Row(int y)
            {
                // Inverts the angle formula of CoatRing to find a fractional vertex number; a
                // quarter turn is 7.5 before the twist is taken off. The remainder below joins the
                // last vertex to the first.
                var s = Maths.Repeat(angle * CoatSides / MathF.Tau - Twist(y), CoatSides);
                int b = (int)s, row = coat + CoatSides * y;
                return Vector3.Lerp(v[row + b], v[row + (b + 1) % CoatSides], s - b);
            }
        }
    }
}
