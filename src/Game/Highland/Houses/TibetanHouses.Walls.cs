/*
 * Builds leaning blocks and the stones and railings along their edges, each as shapes added to the
 * builder that the caller passes. AddBatteredBox makes its own triangles, while AddCornerQuoins
 * and AddBalustrade place boxes. The taper is a share of the full width and depth lost between
 * foot and top, so quoins need the same taper as their block to follow its corners.
 */
namespace Reedhaven;

// Blocks whose faces lean inwards as they rise, and what edges them
static partial class TibetanHouses
{
    /// <summary>A block without a floor. At its top it is smaller by the share that it tapers.</summary>
    public static void AddBatteredBox(GeoBuilder g, in Matrix4x4 F, Vector3 centre, Vector3 size, float taper, Color c)
    {
        var half = size / 2;
        Span<Vector3> foot = stackalloc Vector3[4], top = stackalloc Vector3[4];
        for (var i = 0; i < 4; i++)
        {
            // Corners run front left, front right, back right, back left, so side i lies between
            // corners i and i + 1 and faces outwards[i]. Keep both orders in step.
            var corner = new Vector3(i is 0 or 3 ? -half.X : half.X, 0, i < 2 ? half.Z : -half.Z);
            foot[i] = centre + corner - new Vector3(0, half.Y, 0);
            // Corner has no height, so the taper shrinks width and depth alone: 0.11 with a taper
            // of 0.18 ends at 0.0902.
            top[i] = centre + corner * (1 - taper) + new Vector3(0, half.Y, 0);
        }
        var faces = new TriList();
        ReadOnlySpan<Vector3> outwards = [Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitX];
        for (var i = 0; i < 4; i++) faces.Quad(foot[i], foot[(i + 1) % 4], top[(i + 1) % 4], top[i], outwards[i]);
        faces.Quad(top[0], top[1], top[2], top[3], Vector3.UnitY);
        g.AddTris(faces, F, c);
    }

    /// <summary>Long and short stones in turn, up the four corners of a battered block.</summary>
    public static void AddCornerQuoins(GeoBuilder stone, in Matrix4x4 F, float cx, float cz, float yBot, float height, float w, float d, float taper)
    {
        // A height of 0.68 gives 10 courses. Their height is then fitted to fill the wall exactly.
        var courses = Maths.Clamp(Maths.Round(height / 0.068f), 2, 16);
        var high = height / courses;
        for (var i = 0; i < courses; i++)
        {
            var (alongX, alongZ) = i % 2 == 0 ? (0.07f, 0.042f) : (0.042f, 0.07f);
            // Takes the wall's width at the middle of the course. Moving in by 0.34 of the stone
            // rather than half leaves 0.16 of it standing out.
            float narrower = 1 - (i + 0.5f) / courses * taper, x = w / 2 * narrower - alongX * 0.34f, z = d / 2 * narrower - alongZ * 0.34f;
            for (var kx = -1; kx <= 1; kx += 2)
                for (var kz = -1; kz <= 1; kz += 2)
                    stone.Box(F * Geo.Mat(cx + kx * x, yBot + high * (i + 0.5f), cz + kz * z, alongX, high * 0.86f, alongZ), i % 2 == 0 ? StoneLight : StoneDark);
        }
    }

    /// <summary>A railing with three rails between two points of its foot.</summary>
    public static void AddBalustrade(GeoBuilder timber, in Matrix4x4 F, Vector3 a, Vector3 b, float h, Color wood, Color rail)
    {
        var run = (b - a) with { Y = 0 };
        var length = run.Length();
        // Also keeps a run of zero length from reaching Rotation.Look.
        if (length < 0.05f) return;
        var turn = Rotation.Look(run);
        var middle = (a + b) / 2;
        Bar(F, middle, 0.014f, new Vector3(0.022f, 0.018f, length), wood);
        Bar(F, middle, 0.42f * h, new Vector3(0.014f, 0.012f, length), wood);
        Bar(F, middle, h, new Vector3(0.028f, 0.018f, length + 0.016f), rail);
        // Counts the gaps, so there is one post more: a length of 0.42 gives 10 gaps and 11 posts.
        var posts = Math.Max(Maths.Round(length / 0.042f), 2);
        for (var i = 0; i <= posts; i++)
        {
            var end = i == 0 || i == posts;
            var thick = end ? 0.022f : 0.01f;
            Bar(F, Vector3.Lerp(a, b, (float)i / posts), 0.52f * h, new Vector3(thick, 0.96f * h, thick), end ? rail : wood);
        }

        // Size is given along the run, with z its length, before the turn is applied.
        void Bar(in Matrix4x4 F, Vector3 foot, float up, Vector3 size, Color c) =>
            timber.Box(F * Matrix4x4.TRS(foot + new Vector3(0, up, 0), turn, size), c);
    }
}
