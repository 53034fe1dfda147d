/*
 * Shapes the loose stones as distance functions, negative inside the stone, which Sculpture.Carve
 * turns into surfaces. The named pieces only choose a seed and proportions and pass them to Block,
 * Slab, Standing or Low. Block cuts facets into an ellipsoid, while Scholar and Low hollow out an
 * upright body with a net of channels. Each function adds its roughness before it cuts at y 0, so
 * the base stays flat.
 */
namespace Reedhaven.Workshop;

/// <summary>
/// Loose stones of the shores and gardens. The game sorts them by these names and paints them itself,
/// so only their shapes matter; all stand on y 0 and are closed below.
/// </summary>
static class Boulders
{
    [Piece("Rocks/Boulder1", Name = "Boulder1")]
    static void Boulder1(Sculpture s) => Block(s, 3, new(0.5f, 0.36f, 0.42f), 0.09f);

    [Piece("Rocks/Boulder2", Name = "Boulder2")]
    static void Boulder2(Sculpture s) => Block(s, 11, new(0.46f, 0.42f, 0.36f), 0.085f);

    [Piece("Rocks/Boulder3", Name = "Boulder3")]
    static void Boulder3(Sculpture s) => Block(s, 27, new(0.5f, 0.27f, 0.4f), 0.08f);

    [Piece("Rocks/Boulder4", Name = "Boulder4")]
    static void Boulder4(Sculpture s) => Block(s, 35, new(0.38f, 0.4f, 0.44f), 0.085f);

    [Piece("Rocks/SM_Rock_010", Name = "SM_Rock_010")]
    static void Tall1(Sculpture s) => Standing(s, 28, 0.24f);

    [Piece("Rocks/SM_Rock_016", Name = "SM_Rock_016")]
    static void Tall2(Sculpture s) => Standing(s, 36, 0.24f);

    [Piece("Rocks/SM_Rock_018", Name = "SM_Rock_018")]
    static void Tall3(Sculpture s) => Standing(s, 22, 0.24f);

    [Piece("Rocks/SM_Rock_017", Name = "SM_Rock_017")]
    static void Low1(Sculpture s) => Low(s, 8);

    [Piece("Rocks/SM_Rock_019", Name = "SM_Rock_019")]
    static void Low2(Sculpture s) => Low(s, 23);

    [Piece("Rocks/Slab1", Name = "Slab1")]
    static void Slab1(Sculpture s) => Slab(s, 51, new(0.5f, 0.3f, 0.4f));

    [Piece("Rocks/Slab2", Name = "Slab2")]
    static void Slab2(Sculpture s) => Slab(s, 64, new(0.5f, 0.34f, 0.33f));

    [Piece("Rocks/Slab3", Name = "Slab3")]
    static void Slab3(Sculpture s) => Slab(s, 77, new(0.44f, 0.3f, 0.46f));

    /// <summary>A lump pressed flat.</summary>
    static void Slab(Sculpture s, int seed, Vector3 half)
    {
        // The scale applies to what is carved inside the using, so half.Y is the height before
        // flattening: Slab1 with 0.3 can rise to about 1.6 * 0.3 * 0.42 = 0.20, apart from
        // roughness.
        using (s.In(Matrix4x4.Scale(new Vector3(1, 0.42f, 1)))) Block(s, seed, half, 0.085f);
    }

    /// <summary>A weathered lump between broken faces.</summary>
    static void Block(Sculpture s, int seed, Vector3 half, float cell)
    {
        s.Unmapped = true;
        s.Skin = Skin.Stone("#b3b2aa");
        var faces = new Vector4[15];
        for (var i = 0; i < faces.Length; i++)
        {
            // Heights in even steps and turns by the golden angle spread the 15 normals round the
            // stone. The hash then disturbs turn, tilt and distance, each with its own last
            // argument so that they vary independently.
            var y = 1 - 2 * (i + 0.5f) / faces.Length;
            var a = i * 2.399963f + 1.4f * Noise.Hash(i, seed, 1);
            var n = Maths.Normalise(new Vector3(MathF.Cos(a) * MathF.Sqrt(1 - y * y), y + 0.7f * (Noise.Hash(i, seed, 2) - 0.5f), MathF.Sin(a) * MathF.Sqrt(1 - y * y)));
            faces[i] = new Vector4(n, 0.52f + 0.34f * Noise.Hash(i, seed, 3));
        }
        s.Carve(new(-half.X, 0, -half.Z), new(half.X, 2 * half.Y, half.Z), cell, p =>
        {
            // Dividing by half makes the ellipsoid a unit ball, in which the faces are cut. Its
            // centre lies 0.6 half heights above the ground, so the ball is cut off broadly below
            // and its top, at 1.6, stays within the box of 2.
            var q = new Vector3(p.X, p.Y - half.Y * 0.6f, p.Z) / half;
            var d = q.Length() - 1;
            // The maximum keeps only what lies behind every plane; one nearer than 1 to the centre
            // slices a flat face off the ball.
            foreach (var f in faces) d = MathF.Max(d, Vector3.Dot(q, new(f.X, f.Y, f.Z)) - f.W);
            // Multiplying by half.Y brings the distance back from ball units to about real lengths
            // before roughness is added. The roughness stops growing at 0.024, reached at a half
            // height of 0.3.
            d = d * half.Y + MathF.Min(0.08f * half.Y, 0.024f) * Sculpture.Rough(p * 9, seed);
            return MathF.Max(d, -p.Y);
        });
    }

    static void Standing(Sculpture s, int seed, float girth)
    {
        // Scholar leaves Unmapped to its callers, so it is set here.
        s.Unmapped = true;
        Scholar(s, seed, girth);
    }

    /// <summary>
    /// A standing scholar's rock: a leaning slab, wider at its head, that water has hollowed out
    /// along a winding net of channels.
    /// </summary>
    internal static void Scholar(Sculpture s, int seed, float girth, float cell = 0.055f)
    {
        s.Skin = Skin.Stone("#b9bdb8");
        // The seed shifts the phases of sway, girth and channels, so that each rock winds
        // differently.
        float a = 6 * Noise.Hash(1, seed, 4), b = 6 * Noise.Hash(2, seed, 4);
        s.Carve(new(-0.5f, 0, -0.4f), new(0.5f, 1.12f, 0.4f), cell, p =>
        {
            var lean = new Vector3(0.08f * MathF.Sin(p.Y * 3.6f + a), 0, 0.04f * MathF.Sin(p.Y * 3 + b));
            var q = p - lean;
            // With girth 0.24 the half width averages 0.228 at the ground and 0.348 at y 1. At the
            // top of the box it can reach 0.41, and the sway adds 0.08, so a greater girth needs a
            // wider box than 0.5.
            var wide = girth * (0.95f + 0.5f * p.Y + 0.2f * MathF.Sin(p.Y * 9 + b));
            // The top breaks off unevenly.
            var top = 0.96f + 0.16f * Sculpture.Rough(new Vector3(p.X * 5, 0, p.Z * 5), seed);
            var d = MathF.Max(new Vector2(q.X / wide, q.Z / (wide * 0.62f)).Length() * wide * 0.72f - wide * 0.72f, (p.Y - top) * 0.8f);
            // Bending the point first keeps the regular net below from showing as a pattern.
            var w = p + 0.05f * new Vector3(Sculpture.Rough(p * 5, seed), Sculpture.Rough(p * 5, seed + 3), Sculpture.Rough(p * 5, seed + 6));
            var g = w * new Vector3(17, 12, 17) + new Vector3(a, b, a + b);
            // This is a gyroid, whose zero level parts space into two equal winding networks. The
            // 0.3 added below makes them unequal, and the 0.6 in Low does so more strongly.
            var net = MathF.Sin(g.X) * MathF.Cos(g.Y) + MathF.Sin(g.Y) * MathF.Cos(g.Z) + MathF.Sin(g.Z) * MathF.Cos(g.X);
            d = Sculpture.Pierce(d, (net + 0.3f) * 0.045f, 0.025f);
            // A core holds it together, and a foot lets it stand.
            d = Sculpture.Melt(d, new Vector2(q.X * 0.8f, q.Z).Length() - girth * 0.3f + MathF.Max(0, p.Y - 0.8f), 0.04f);
            d = Sculpture.Melt(d, new Vector2(q.X * 0.75f, q.Z).Length() - girth * 0.66f + MathF.Max(0, p.Y - 0.1f), 0.05f);
            d += 0.022f * Sculpture.Rough(new Vector3(p.X * 15, p.Y * 8, p.Z * 15), seed);
            return MathF.Max(d, -p.Y);
        });
    }

    /// <summary>A low companion of the scholar's rock, with a hollow below.</summary>
    static void Low(Sculpture s, int seed)
    {
        s.Unmapped = true;
        s.Skin = Skin.Stone("#b9bdb8");
        var a = 6 * Noise.Hash(1, seed, 4);
        s.Carve(new(-0.52f, 0, -0.34f), new(0.52f, 0.5f, 0.34f), 0.062f, p =>
        {
            var top = 0.28f + 0.14f * Sculpture.Rough(new Vector3(p.X * 4, 0, p.Z * 3), seed) + 0.06f * MathF.Sin(p.X * 7 + a);
            var d = MathF.Max((new Vector2(p.X / 0.47f, p.Z / 0.27f).Length() - 1) * 0.27f, (p.Y - top) * 0.8f);
            var g = p * new Vector3(13, 13, 14) + new Vector3(a, 1, a);
            var net = MathF.Sin(g.X) * MathF.Cos(g.Y) + MathF.Sin(g.Y) * MathF.Cos(g.Z) + MathF.Sin(g.Z) * MathF.Cos(g.X);
            d = Sculpture.Pierce(d, (net + 0.6f) * 0.05f, 0.03f);
            // Added after the piercing, this flat mound stays whole: it reaches 0.36 along x, 0.17
            // along z and 0.15 up, and joins what the channels leave.
            d = Sculpture.Melt(d, (p * new Vector3(0.42f, 1, 0.9f)).Length() - 0.15f, 0.05f);
            d += 0.02f * Sculpture.Rough(p * 14, seed);
            return MathF.Max(d, -p.Y);
        });
    }
}
