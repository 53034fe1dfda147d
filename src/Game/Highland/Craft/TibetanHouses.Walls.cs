namespace Reedhaven;

// Blocks whose faces lean inwards as they rise, and what edges them
static partial class TibetanHouses
{
    /// <summary>A colour that is weathered by so much. Alpha 1 means that it never weathers.</summary>
    public static Color Aged(Color c, float age) => c with { W = Maths.Clamp(age, 0.2f, 0.98f) };

    /// <summary>A frame in which a wall that leans back by slope for each unit of height is drawn as if it stood upright.</summary>
    public static Matrix4x4 BatteredFace(in Matrix4x4 F, Vector3 foot, float slope) =>
        F * new Matrix4x4(Vector4.UnitX, new Vector4(0, 1, -slope, 0), Vector4.UnitZ, new Vector4(foot, 1));

    /// <summary>A flat face with four corners, turned to the side that its maker names.</summary>
    public static void OpeningQuad(GeoBuilder g, in Matrix4x4 f, Color col, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 outward)
    {
        (a, b, c, d) = (f.Point(a), f.Point(b), f.Point(c), f.Point(d));
        var n = Maths.Normalise(Vector3.Cross(b - a, c - a));
        if (Vector3.Dot(n, f.Vector(outward)) < 0) (n, b, d) = (-n, d, b);
        g.Quad(a, b, c, d, n, col, default, default, default, default);
    }

    /// <summary>A block without a floor. At its top it is smaller by the share that it tapers.</summary>
    public static void AddBatteredBox(GeoBuilder g, in Matrix4x4 F, Vector3 centre, Vector3 size, float taper, Color c)
    {
        var half = size / 2;
        Span<Vector3> foot = stackalloc Vector3[4], top = stackalloc Vector3[4];
        for (var i = 0; i < 4; i++)
        {
            var corner = new Vector3(i is 0 or 3 ? -half.X : half.X, 0, i < 2 ? half.Z : -half.Z);
            foot[i] = centre + corner - new Vector3(0, half.Y, 0);
            top[i] = centre + corner * (1 - taper) + new Vector3(0, half.Y, 0);
        }
        ReadOnlySpan<Vector3> outwards = [Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitX];
        for (var i = 0; i < 4; i++) OpeningQuad(g, F, c, foot[i], foot[(i + 1) % 4], top[(i + 1) % 4], top[i], outwards[i]);
        OpeningQuad(g, F, c, top[0], top[1], top[2], top[3], Vector3.UnitY);
    }

    /// <summary>A leaning block of single courses, each a little out of line.</summary>
    public static void AddStoneCourses(
        GeoBuilder g, in Matrix4x4 F, float cx, float y0, float cz, float w, float d, float h, float taper, Color baseCol, Noise.Rng r, float courseH)
    {
        if (courseH <= 0) throw new ArgumentOutOfRangeException(nameof(courseH), courseH, "A course needs a height");
        var courses = Math.Max(Maths.Round(h / courseH), 2);
        var high = h / courses;
        for (var i = 0; i < courses; i++)
        {
            var x = (r.Next() - 0.5f) * 0.034f;
            var z = (r.Next() - 0.5f) * 0.034f;
            var tone = r.Next() < 0.5f ? StoneLight : StoneDark;
            var stone = Geo.Mix(baseCol, tone, 0.4f + 0.3f * r.Next());
            stone = Geo.Vary(stone, r.Next(), 0.1f);
            var narrower = 1 - (float)i / courses * taper;
            AddBatteredBox(g, F, new(cx + x, y0 + high * (i + 0.5f), cz + z), new(w * narrower, high * 1.02f, d * narrower), taper / courses, stone);
        }
    }

    /// <summary>Long and short stones in turn, up the four corners of a battered block.</summary>
    public static void AddCornerQuoins(GeoBuilder stone, in Matrix4x4 F, float cx, float cz, float yBot, float height, float w, float d, float taper, bool frontOnly = false)
    {
        var courses = Maths.Clamp(Maths.Round(height / 0.068f), 2, 16);
        var high = height / courses;
        for (var i = 0; i < courses; i++)
        {
            var (alongX, alongZ) = i % 2 == 0 ? (0.07f, 0.042f) : (0.042f, 0.07f);
            float narrower = 1 - (i + 0.5f) / courses * taper, x = w / 2 * narrower - alongX * 0.34f, z = d / 2 * narrower - alongZ * 0.34f;
            foreach (var kx in BothSides)
                foreach (var kz in frontOnly ? FrontSide : BothSides)
                    stone.Box(F * Geo.Mat(cx + kx * x, yBot + high * (i + 0.5f), cz + kz * z, alongX, high * 0.86f, alongZ), i % 2 == 0 ? StoneLight : StoneDark);
        }
    }

    /// <summary>A railing with three rails between two points of its foot.</summary>
    public static void AddBalustrade(GeoBuilder timber, in Matrix4x4 F, Vector3 a, Vector3 b, float h, Color wood, Color rail)
    {
        var run = (b - a) with { Y = 0 };
        var length = run.Length();
        if (length < 0.05f) return;
        var turn = Rotation.Look(run);
        var middle = (a + b) / 2;
        Bar(F, middle, 0.014f, new Vector3(0.022f, 0.018f, length), wood);
        Bar(F, middle, 0.42f * h, new Vector3(0.014f, 0.012f, length), wood);
        Bar(F, middle, h, new Vector3(0.028f, 0.018f, length + 0.016f), rail);
        var posts = Math.Max(Maths.Round(length / 0.042f), 2);
        for (var i = 0; i <= posts; i++)
        {
            var end = i == 0 || i == posts;
            var thick = end ? 0.022f : 0.01f;
            Bar(F, Vector3.Lerp(a, b, (float)i / posts), 0.52f * h, new Vector3(thick, 0.96f * h, thick), end ? rail : wood);
        }

        void Bar(in Matrix4x4 F, Vector3 foot, float up, Vector3 size, Color c) =>
            timber.Box(F * Matrix4x4.TRS(foot + new Vector3(0, up, 0), turn, size), c);
    }
}
