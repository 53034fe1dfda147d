namespace Reedhaven;

// Walls laid of single pieces: stones, boards, lifts of rammed earth, and logs
static partial class TibetanHouses
{
    public enum Fabric { Stone, Board, Earth }

    /// <summary>How a fabric is laid.</summary>
    /// <param name="piece">The usual length of a piece along the wall.</param>
    /// <param name="bevel">The most that its edges are broken.</param>
    /// <param name="inset">How unevenly the pieces lie, at most.</param>
    /// <param name="gap">How deep the joints are.</param>
    /// <param name="shade">How far the darkest piece goes towards the dark colour.</param>
    readonly record struct Bond(int rows, float piece, float joint, float bevel, float inset, float gap, Color dark, float shade);

    static Bond BondOf(Fabric kind, float h, float rowSize) => kind switch
    {
        Fabric.Stone => new(Math.Clamp(Maths.Round(h / rowSize), 1, 16), 2.4f * rowSize, 0.0044f, 0.0085f, 0.012f, 0.024f, StoneDark, 0.48f),
        Fabric.Board => new(1, 0.125f, 0.003f, 0.006f, 0.005f, 0.02f, TimberDark, 0.26f),
        _ => new(Math.Clamp(Maths.Round(h / rowSize), 1, 7), 0.58f, 0.0018f, 0.003f, 0.007f, 0.02f, StoneDark, 0.024f),
    };

    /// <summary>Dresses one face of a leaning wall. Equal faces get equal pieces.</summary>
    /// <param name="frame">Looks out through the face, as WallSkin.Face does.</param>
    /// <param name="span">How wide the face is at its foot, and how far from the middle of the block.</param>
    /// <param name="trim">How much shorter it is at each end.</param>
    /// <param name="corners">Its ends are corners of the building, around which the last pieces turn.</param>
    public static void FabricFace(
        GeoBuilder g, Matrix4x4 frame, float span, float depth, float y0, float h, float taper, Fabric kind, Color c, float rowSize, float trim, bool corners = false)
    {
        var seed = span * 0.137f + h * 0.023f + depth * 0.259f;
        var r = new Noise.Rng(Maths.Clamp01(seed - MathF.Floor(seed)) + 0.001f);
        var bond = BondOf(kind, h, rowSize);
        var mirrored = frame.Determinant3() < 0;

        for (var row = 0; row < bond.rows; row++)
        {
            for (float left = 0, right; left < 0.9999f; left = right)
            {
                var length = bond.piece * (0.83f + 0.38f * r.Next()) / span;
                if (left == 0 && row % 2 == 1) length *= 0.53f;
                right = left + length;
                if (right > 1 || span * (1 - right) < 0.4f * bond.piece) right = 1;
                var inset = 0.001f + bond.inset * r.Next();
                var tone = r.Next();

                float u0 = left + (left > 0 ? bond.joint / 2 / span : 0), u1 = right - (right < 1 ? bond.joint / 2 / span : 0);
                float v0 = (float)row / bond.rows + (row > 0 ? bond.joint / 2 / h : 0), v1 = (row + 1f) / bond.rows - (row < bond.rows - 1 ? bond.joint / 2 / h : 0);
                float bu = MathF.Min(0.15f * (u1 - u0), bond.bevel / span), bl = corners && left == 0 ? 0 : bu, br = corners && right == 1 ? 0 : bu;
                var bv = MathF.Min(0.15f * (v1 - v0), bond.bevel / h);

                // Light stones here and there, and in every other course at the corners
                var lighter = kind == Fabric.Stone && (tone < 0.34f || row % 2 == 0 && (left == 0 || right == 1));
                var colour = Geo.Mix(c, lighter ? StoneLight : bond.dark, lighter ? 0.24f + 0.3f * tone : bond.shade * tone) with { W = c.W };
                if (kind == Fabric.Stone) Stone();
                else Plain();

                void Plain()
                {
                    Vector3 a = At(u0, v0, bond.gap), b = At(u1, v0, bond.gap), d = At(u1, v1, bond.gap), e = At(u0, v1, bond.gap);
                    Vector3 fa = At(u0 + bl, v0 + bv, inset), fb = At(u1 - br, v0 + bv, inset);
                    Vector3 fd = At(u1 - br, v1 - bv, inset * 0.8f), fe = At(u0 + bl, v1 - bv, inset * 0.83f);
                    Flat(colour, fa, fb, fd, fe);
                    Flat(colour, a, b, fb, fa);
                    Flat(colour, b, d, fd, fb);
                    Flat(colour, d, e, fe, fd);
                    Flat(colour, e, a, fa, fe);
                }

                void Stone()
                {
                    // Beds are a little uneven, and one upper corner is broken off
                    var cutU = MathF.Min(0.2f * (u1 - u0), 0.014f / span * (0.6f + r.Next()));
                    var cutV = MathF.Min(0.18f * (v1 - v0), 0.015f / h * (0.65f + r.Next()));
                    float ya = v0 + Bed(u0, row), yb = v0 + Bed(u1, row), ye = v1 + Bed(u0, row + 1), yd = v1 + Bed(u1, row + 1);
                    Vector3 a = At(u0, ya, bond.gap), b = At(u1, yb, bond.gap), cc = At(u1, yd - cutV, bond.gap), d = At(u1 - cutU, yd, bond.gap), e = At(u0, ye, bond.gap);
                    Vector3 fa = At(u0 + bl, ya + bv, inset), fb = At(u1 - br, yb + bv, inset), fc = At(u1 - br, yd - bv - cutV, 0.72f * inset);
                    Vector3 fd = At(u1 - cutU - br, yd - bv, 0.55f * inset), fe = At(u0 + bl, ye - bv, 0.82f * inset);
                    var shade = Geo.Mix(colour, StoneDark, 0.3f) with { W = c.W };
                    Flat(shade, a, b, fb, fa);
                    Flat(shade, b, cc, fc, fb);
                    Flat(shade, e, a, fa, fe);
                    Flat(colour, cc, d, fd, fc);
                    Flat(colour, d, e, fe, fd);
                    Flat(colour, fa, fb, fc, fd, fe);
                }
            }
        }

        float Bed(float u, int bed) => bed == 0 || bed == bond.rows ? 0 : (0.008f * MathF.Sin(7.4f * u + 2.37f * bed) + 0.004f * MathF.Sin(13.7f * u - 0.89f * bed)) / h;

        Vector3 At(float u, float v, float cut) =>
            frame.Point(new Vector3((u - 0.5f) * (span * (1 - taper * v) - 2 * trim), y0 + h * v, depth * (1 - taper * v) - cut));

        void Flat(Color c, params ReadOnlySpan<Vector3> rim)
        {
            var n = Vector3.Cross(rim[1] - rim[0], rim[2] - rim[0]) + Vector3.Cross(rim[2] - rim[0], rim[^1] - rim[0]);
            n = Maths.Normalise(mirrored ? -n : n);
            var first = g.Count;
            foreach (var corner in rim) g.Corner(corner, n, c, default);
            for (var i = 2; i < rim.Length; i++) g.Triangle(first, first + (mirrored ? i : i - 1), first + (mirrored ? i - 1 : i));
        }
    }

    /// <summary>A block of single pieces around a dark core.</summary>
    /// <param name="faces">The faces that are seen, by bits; the others are plain.</param>
    public static void FabricBlock(GeoBuilder g, WallSkin s, Color c, Fabric kind, float rowSize, int faces = 15)
    {
        var core = Geo.Mix(c, kind == Fabric.Board ? TimberDark : StoneDark, 0.38f) with { W = c.W };
        AddBatteredBox(g, s.F, new(s.cx, s.y0 + s.h / 2, s.cz), new(s.w - 0.046f, s.h, s.d - 0.046f), s.taper, core);
        for (var face = 0; face < 4; face++)
        {
            // The sides end below the pieces of front and back
            if ((faces >> face & 1) != 0) FabricFace(g, s.Face(face), s.Span(face), s.Surf(face, s.y0), s.y0, s.h, s.taper, kind, c, rowSize, face % 2 == 1 ? 0.01f : 0, corners: true);
            else
            {
                float foot = s.Span(face) / 2, head = foot * (1 - s.taper), z0 = s.Surf(face, s.y0), z1 = s.Surf(face, s.Top);
                OpeningQuad(g, s.Face(face), core, new(-foot, s.y0, z0), new(foot, s.y0, z0), new(head, s.Top, z1), new(-head, s.Top, z1), Vector3.UnitZ);
            }
        }
    }

    /// <summary>A storey of logs that cross at its corners.</summary>
    /// <param name="leftOpen">At −x there is room for the ends of logs; rightOpen is the side at +x.</param>
    public static void LogStorey(HouseParts p, WallSkin s, Color timber, bool leftOpen, bool rightOpen)
    {
        var courses = Math.Clamp(Maths.Round(s.h / 0.095f), 4, 15);
        AddBatteredBox(p.timber, s.F, new(s.cx, s.y0 + s.h / 2, s.cz), new(s.w - 0.065f, s.h, s.d - 0.065f), s.taper, Aged(TimberDark, timber.W));
        float ry = 0.49f * s.h / courses, thick = MathF.Min(ry, 0.037f);
        for (var i = 0; i < courses; i++)
        {
            float t = (i + 0.5f) / courses, y = s.y0 + t * s.h, half = 1 - t * s.taper;
            var log = Geo.Mix(timber, TimberDark, i % 3 * 0.08f) with { W = timber.W };
            for (var face = 0; face < 4; face++)
            {
                // Front and back logs reach over the corners in one course, those of the sides in the next
                var passes = i % 2 == face % 2;
                var startFree = face % 2 == 1 || (face == 0 ? leftOpen : rightOpen);
                var endFree = face % 2 == 1 || (face == 0 ? rightOpen : leftOpen);
                var edge = half * s.Span(face) / 2;
                float x0 = Inset(startFree) - edge, x1 = edge - Inset(endFree);
                var L = s.Face(face) * Matrix4x4.Translate(new Vector3(0, y, s.Surf(face, y) - thick));
                p.timber.Add(Geo.Cyl10Closed, L * Geo.Mat((x0 + x1) / 2, 0, 0, ry, x1 - x0, thick, 0, 0, MathF.PI / 2), log);
                if (!passes) continue;
                if (startFree) EndGrain(x0 - 0.0009f);
                if (endFree) EndGrain(x1 + 0.0009f);

                float Inset(bool free) => !passes ? 2 * thick : free ? -0.026f : 0.003f;

                void EndGrain(float x) =>
                    p.timber.Add(Geo.Cyl10Closed, L * Geo.Mat(x, 0, 0, 0.34f * s.h / courses, 0.002f, 0.72f * thick, 0, 0, MathF.PI / 2), Geo.Mix(timber, StoneWarm, 0.34f));
            }
        }
    }
}
