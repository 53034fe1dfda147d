/*
 * Builds stones for other code to place by a matrix: angular blocks, banded boulders, flakes and
 * water-worn pebbles. The corners come from sines of an angle and the variant's number, with no
 * random draw, so a variant has the same form each time it is built. The mesh is kept in a static
 * array and handed out again while it is alive. Blocks and boulders gather loose triangles through
 * Side and Ring, and Worn then welds and shades them; flakes and pebbles make their meshes
 * directly.
 */
namespace Reedhaven;

// The unit stones of moraines and fans, about 1 to each side of their middle
public static partial class SnowlandExtras
{
    /// <summary>
    /// The lengths set the ranges of the arguments: 0 to 3 for blocks and pebbles, 0 to 5 for
    /// boulders, 0 to 2 for flakes. Coarse pebbles take slots 0 to 3, fine ones 4 to 7.
    /// </summary>
    static readonly Mesh?[] clasts = new Mesh?[4], erratics = new Mesh?[6], splinters = new Mesh?[3], pebbles = new Mesh?[8];

    /// <summary>An angular block.</summary>
    public static Mesh DepositClast(int variant)
    {
        if (clasts[variant].Alive()) return clasts[variant]!;
        var n = variant + 6;
        var phase = 0.66f * variant;
        var stone = new StoreFaces();
        for (var k = 0; k < n; k++)
        {
            // Two courses of sides, from the foot over the widest row to the top. At k + 1 = n the
            // angle is a full turn further on. As the sines take only whole multiples of it, the
            // outline closes to within rounding, which Worn bridges.
            for (var row = 0; row < 2; row++) Side(stone, At(k, row), At(k + 1, row), At(k + 1, row + 1), At(k, row + 1));
            stone.faces.Ring(At(k, 2), At(k + 1, 2), new Vector3(0.26f, 0.71f, -0.17f));
            // Seen from below the round goes the other way, hence k + 1 before k; in the usual
            // order the base would face into the stone.
            stone.faces.Ring(At(k + 1, 0), At(k, 0), new Vector3(0, -0.57f, 0));
        }
        stone.Tint(Colours.White);
        return clasts[variant] = Worn(stone, "Deposited clast " + variant);

        Vector3 At(int k, int row)
        {
            var angle = phase + MathF.Tau * k / n;
            var reach = 1 + 0.14f * MathF.Sin(phase + 3 * angle) + 0.072f * MathF.Cos(1.5f * phase + 5 * angle);
            var y = row switch
            {
                0 => -0.56f,
                1 => 0.24f * MathF.Sin(angle + 0.7f) - 0.018f + 0.096f * MathF.Cos(3 * angle),
                _ => 0.43f + 0.29f * MathF.Sin(phase + angle) + 0.11f * MathF.Cos(2 * angle),
            };
            reach *= row switch { 0 => 0.74f, 1 => 1, _ => 0.55f + 0.11f * MathF.Cos(phase + angle) };
            // Foot and top shift in opposite directions, so the block leans.
            float x = reach * MathF.Cos(angle) + 0.13f * (row - 1), z = reach * MathF.Sin(angle) - 0.09f * (row - 1);
            // Variant 1 is low and tilts along x, 2 is cut off flat at x = 0.6, and 3 is stretched
            // more in height where z is not negative. The middles of top and base are fixed points
            // that do not pass through here.
            return variant switch
            {
                1 => new Vector3(1.22f * x, 0.61f * y + 0.19f * x, 0.72f * z),
                2 => new Vector3(MathF.Min(x, 0.6f), y + 0.28f * z, 0.89f * z),
                3 => new Vector3(0.8f * x, y * (z >= 0 ? 1.12f : 0.77f), 1.2f * z),
                _ => new Vector3(x, y, z),
            };
        }
    }

    /// <summary>A big broken boulder of squarish outline with shaded bands; every third one is a flat slab.</summary>
    public static Mesh Erratic(int kind)
    {
        if (erratics[kind].Alive()) return erratics[kind]!;
        var n = 7 + kind % 3;
        var phase = 0.89f * kind;
        var stone = new StoreFaces();
        // The upper courses slide along x, the top one of kind 0 by 5 * 0.073 * 1.12, about 0.41,
        // so the crown stands there and not on the axis.
        var crown = new Vector3(0.41f, Rim(0, 5).Y, -0.23f);
        for (var k = 0; k < n; k++)
        {
            for (var course = 0; course < 5; course++)
            {
                Side(stone, Rim(k, course), Rim(k + 1, course), Rim(k + 1, course + 1), Rim(k, course + 1));
                // Tinting course by course gives each band its own colour. The light band 2 leaves
                // two sides white: kind 0 has 7 sides and colours 5, kind 1 has 8 and colours 6.
                stone.Tint(course switch
                {
                    1 => new Color(0.61f, 0.64f, 0.67f, 1),
                    2 when (k + kind) % n < 5 + kind % 3 => new Color(1.17f, 1.11f, 1.02f, 1),
                    4 => new Color(1.07f, 1.05f, 1, 1),
                    _ => Colours.White,
                });
            }
            stone.faces.Ring(Rim(k, 5), Rim(k + 1, 5), crown);
            stone.faces.Ring(Rim(k + 1, 0), Rim(k, 0), new Vector3(0, -0.66f, 0));
            stone.Tint(Colours.White);
        }
        return erratics[kind] = Worn(stone, $"Fractured till {kind}.baked");

        Vector3 Rim(int k, int course)
        {
            var angle = phase + MathF.Tau * k / n;
            var (sin, cos) = MathF.SinCos(angle);
            var e = 0.87f + 0.13f * MathF.Sin(phase + 3 * angle) + 0.08f * MathF.Cos(5 * angle - 0.5f * phase);
            // Powers below 1 push the diagonals outwards and make the round squarish: at 45
            // degrees 0.71 becomes 0.80 in f and 0.77 in g, before e roughens it.
            var f = MathF.Sign(cos) * MathF.Pow(MathF.Abs(cos), 0.63f) * e;
            var g = MathF.Sign(sin) * MathF.Pow(MathF.Abs(sin), 0.75f) * e;
            var l = 0.17f + 0.16f * f - 0.11f * g + 0.044f * MathF.Sin(3 * angle - phase);
            // Course 2 is a notch. Where cos is 1, the reach goes from 1 to 0.86 and back to 0.99,
            // so one side leans in and the next hangs over.
            var (m, y) = course switch
            {
                0 => (0.71f, -0.65f),
                1 => (1, l - 0.085f),
                2 => (1 - (0.035f + 0.085f * MathF.Max(cos + 0.25f, 0)), l - 0.05f),
                3 => (0.99f, l),
                4 => (0.65f + 0.13f * sin, l + 0.29f + 0.095f * cos),
                _ => (0.31f, l + 0.33f + 0.12f * cos),
            };
            var (wide, high) = (kind % 3) switch { 0 => (1.12f, 1.13f), 1 => (0.94f, 1.13f), _ => (1.25f, 0.72f) };
            return new Vector3(wide * (f * m + 0.073f * course), y * high, (1.08f - 0.062f * kind) * (g * m - 0.036f * course));
        }
    }

    /// <summary>A thin, tilted flake.</summary>
    public static Mesh Spall(int variant)
    {
        if (splinters[variant].Alive()) return splinters[variant]!;
        var n = 5 + variant % 2;
        Vector3[] bottom = new Vector3[n], top = new Vector3[n];
        for (var k = 0; k < n; k++)
        {
            var angle = MathF.Tau * k / n + 0.47f * variant;
            var reach = 1 + 0.17f * MathF.Sin(0.8f * variant + 3 * angle);
            float x = reach * MathF.Cos(angle), z = reach * MathF.Sin(angle);
            bottom[k] = new Vector3(x, 0.1f * z - 0.48f, z);
            // The top lies 0.82 + 0.21x - 0.28z above the bottom. With a reach of 1.17 at the most
            // that stays above 0.4, so the two faces cannot cross.
            top[k] = new Vector3(0.89f * x + 0.13f, 0.21f * x + 0.34f - 0.18f * z, 0.82f * z - 0.1f);
        }
        var flake = new TriList();
        flake.Face(-Vector3.UnitY, bottom);
        flake.Face(Vector3.UnitY, top);
        for (var k = 0; k < n; k++)
        {
            var next = (k + 1) % n;
            // The sum of two neighbouring corners, laid level, points away from the axis and so
            // gives the outward direction.
            flake.Face((bottom[k] + bottom[next]) with { Y = 0 }, bottom[k], top[k], top[next], bottom[next]);
        }
        return splinters[variant] = Mesh.Make("Till spall " + variant, flake.pos.Span, flake.nrm.Span, [], flake.idx.Span);
    }

    /// <summary>A pebble that water has rounded.</summary>
    public static Mesh WaterPebble(int variant, bool fine)
    {
        var slot = variant + (fine ? 4 : 0);
        if (pebbles[slot].Alive()) return pebbles[slot]!;
        var m = fine ? variant % 2 + 5 : variant + 8;
        var turn = 0.93f * variant;
        // The lower pole is corner 0, three rings of m follow, and the upper pole comes last; the
        // indices below count on this order.
        var pos = new List<Vector3> { new(-0.09f, -0.6f, 0.03f) };
        for (var e = -1; e <= 1; e++)
            for (var j = 0; j < m; j++)
            {
                // Each ring is turned by 0.16 of a step against the one below, so the facets do
                // not stand in columns.
                var angle = MathF.Tau * (0.16f * e + j) / m;
                var reach = (1 + 0.081f * MathF.Cos(3 * angle + turn) + 0.05f * MathF.Sin(2 * angle - turn)) * (e switch { -1 => 0.8f, 0 => 1, _ => 0.71f });
                pos.Add(new Vector3(
                    0.052f * e + (variant switch { 1 => 0.76f, 2 => 1.09f, _ => 0.91f }) * reach * MathF.Cos(angle),
                    0.062f * MathF.Cos(angle + turn) + (e switch { -1 => -0.39f, 0 => 0.04f, _ => 0.46f }),
                    (1.18f - 0.085f * variant) * reach * MathF.Sin(angle) - 0.043f * e));
            }
        pos.Add(new Vector3(0.14f, 0.69f, -0.05f));

        var idx = new List<int>();
        var top = pos.Count - 1;
        for (var j = 0; j < m; j++)
        {
            int a = 1 + j, b = 1 + (j + 1) % m;
            // The caps must come before the loop, which moves a and b up ring by ring. With m = 8,
            // j = 7 gives a = 8 and b = 1, which closes the ring.
            idx.AddRange([0, a, b, top, b + 2 * m, a + 2 * m]);
            for (var ring = 0; ring < 2; ring++, a += m, b += m) idx.AddRange([a, a + m, b, b, a + m, b + m]);
        }
        // The normals are placeholders of the right length. Neighbouring triangles share their
        // corners, so recalculating makes the pebble shade round.
        var mesh = Mesh.Make((fine ? "Fine gravel " : "Alluvial pebble ") + variant, [.. pos], new Vector3[pos.Count], [], [.. idx]);
        mesh.RecalculateNormals();
        return pebbles[slot] = mesh;
    }

    /// <summary>
    /// Two triangles between neighbouring courses. They face outwards by the order in which the courses go round: where a side leans
    /// inwards, its normal would not tell.
    /// </summary>
    static void Side(StoreFaces stone, Vector3 a, Vector3 b, Vector3 aboveB, Vector3 aboveA)
    {
        stone.faces.Ring(a, b, aboveB);
        stone.faces.Ring(a, aboveB, aboveA);
    }

    /// <summary>A triangle whose corners go round a stone from x to z, or round its top or bottom likewise.</summary>
    static void Ring(this TriList faces, Vector3 a, Vector3 b, Vector3 c) => faces.Tri(a, c, b, Vector3.Cross(c - a, b - a));

    /// <summary>Faces that meet at a blunt edge share their corners and shade there, as on worn stone; sharp breaks stay sharp.</summary>
    static Mesh Worn(StoreFaces stone, string name)
    {
        // The cosine of 60 degrees: faces whose normals differ by less are shaded as one.
        const float Blunt = 0.5f;
        var corners = stone.faces.pos.Span;
        ReadOnlySpan<Vector3> flat = stone.faces.Normals();
        var known = new Dictionary<(Vector3, Vector3, Color), int>();
        List<Vector3> pos = [], nor = [];
        List<Color> col = [];
        var idx = new int[stone.faces.idx.Count];
        for (var i = 0; i < idx.Length; i++)
        {
            var v = stone.faces.idx[i];
            var sum = Vector3.Zero;
            // A corner finds itself too, and whatever it adds lies within 60 degrees of its own
            // normal, so the sum cannot cancel out. Colour is not compared, so shading runs on
            // across the bands. Every index scans all corners, 324 indices for a boulder of nine
            // sides, but only when a mesh is built.
            for (var k = 0; k < corners.Length; k++)
                if (Vector3.DistanceSquared(corners[v], corners[k]) < 1e-8f && Vector3.Dot(flat[v], flat[k]) > Blunt) sum += flat[k];
            var normal = Vector3.Normalize(sum);
            // Rounding to 1/500 keeps float noise from parting equal corners. Colour belongs to
            // the key so that bands keep a crisp border.
            var key = (Rounded(corners[v]), Rounded(normal), stone.colors[v]);
            // On a miss this writes 0 into idx[i], which is then replaced by the new corner's
            // number.
            if (!known.TryGetValue(key, out idx[i]))
            {
                known[key] = idx[i] = pos.Count;
                pos.Add(corners[v]);
                nor.Add(normal);
                col.Add(stone.colors[v]);
            }
        }
        var mesh = Mesh.Make(name, [.. pos], [.. nor], [], idx);
        mesh.Set<Color>(VertexAttribute.Colour, [.. col]);
        return mesh;

        static Vector3 Rounded(Vector3 p) => new(Maths.Round(500 * p.X), Maths.Round(500 * p.Y), Maths.Round(500 * p.Z));
    }
}
