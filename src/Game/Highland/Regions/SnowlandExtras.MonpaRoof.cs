using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Steep roofs of single shingles or slates
public static partial class SnowlandExtras
{
    /// <summary>A gabled roof over a room. Gives a place on its ridge for a lamp.</summary>
    /// <param name="x">With z, the roof's middle. It is w wide and d deep, and begins at y.</param>
    /// <param name="rise">From the eaves to the ridge.</param>
    /// <param name="alongZ">The way the ridge runs.</param>
    /// <param name="wood">Shingles instead of slates with snow on them.</param>
    /// <param name="wallWidth">The walls below it, from wallBack to wallFront.</param>
    static Vector3 MonpaGable(
        HouseParts p, in Matrix4x4 f, float x, float z, float w, float d, float y, float rise, bool alongZ, bool wood, float age, Noise.Rng r,
        float wallWidth, float wallFront, float wallBack)
    {
        // The ridge runs along x of the frame, the slopes fall along z
        var turn = Geo.Frame(0, 0, 0, alongZ ? MathF.PI / 2 : 0);
        var g = f * Matrix4x4.Translate(new Vector3(x, y, z)) * turn;
        float length = alongZ ? d : w, half = (alongZ ? w : d) / 2, pitch = rise / half;
        (float x0, float x1, float z0, float z1) walls = alongZ
            ? (z - wallFront, z - wallBack, -wallWidth / 2, wallWidth / 2)
            : (-wallWidth / 2, wallWidth / 2, wallBack - z, wallFront - z);

        Gables();

        // Plates on the walls, ridge beam
        foreach (var c in (ReadOnlySpan<float>)[walls.z0, walls.z1])
        {
            var plate = Bed(c) - 0.038f;
            Timber((walls.x0 + walls.x1) / 2, plate / 2, c, walls.x1 - walls.x0 + 0.051f, plate, 0.093f, TimberCedar);
        }
        Timber(0, rise - 0.005f, 0, length - 0.053f, 0.1f, 0.081f, TimberDark);

        foreach (var side in BothSides)
        {
            // Rafters, boards on them
            for (var a = 0; a <= 5; a++)
            {
                var ax = (length - 0.088f) * (a / 5f - 0.5f);
                Straight(p.timber, g, new(ax, rise + 0.045f, 0), new(ax, 0.045f, side * half), 0.052f, 0.046f, TimberCedar);
            }
            var slope = side * MathF.Atan2(rise, half);
            p.timber.Box(g * Geo.Mat(0, rise / 2 + 0.064f, side * half / 2, length, 0.016f, MathF.Sqrt(half * half + rise * rise), 0, slope), Aged(TimberDark, age));
            Cover(side, slope);
        }

        // Ridge
        var top = rise + 0.122f;
        if (wood) Timber(0, top - 0.023f, 0, length - 0.022f, 0.046f, 0.095f, TimberCedar);
        else
        {
            foreach (var side in BothSides) MonpaSnowDrift(p.plaster, g, length, half, rise, side);
            var tiles = Maths.Ceil(length / 0.228f);
            for (var i = 0; i < tiles; i++)
                p.stone.Box(g, length * ((i + 0.5f) / tiles - 0.5f), top - 0.024f, 0, length / tiles - 0.002f, 0.048f, 0.103f, Aged(i % 3 == 0 ? SlateRoofLt : SlateRoof, age));
        }
        p.ridges.Add((g.Point(new Vector3(-0.43f * length, top, 0)), g.Point(new Vector3(0.43f * length, top, 0))));
        return new Vector3(x, y + top, z) + turn.Point(new Vector3(0.063f, 0, 0));

        // The height of the boards under the covering
        float Bed(float across) => rise + 0.068f - MathF.Abs(across) * pitch;

        void Timber(float along, float up, float across, float w, float h, float d, Color c) => p.timber.Box(g, along, up, across, w, h, d, Aged(c, age));

        // Boards upright under both ends, with a barred loft above the street
        void Gables()
        {
            var boards = Maths.Ceil((walls.z1 - walls.z0) / 0.115f);
            var wide = (walls.z1 - walls.z0) / boards;
            foreach (var end in (ReadOnlySpan<float>)[walls.x0, walls.x1])
            {
                for (var j = 0; j < boards; j++)
                {
                    var across = walls.z0 + wide * (j + 0.5f);
                    var head = MathF.Min(Bed(across - wide / 2), Bed(across + wide / 2)) - 0.043f;
                    if (end == walls.x0 && alongZ && MathF.Abs(across) < 0.17f)
                    {
                        Timber(end, 0.046f, across, 0.055f, 0.092f, wide - 0.003f, TimberCedar);
                        Timber(end, head - 0.033f, across, 0.055f, 0.066f, wide - 0.003f, TimberCedar);
                        Timber(end, (head + 0.028f) / 2, across, 0.034f, head - 0.15f, 0.018f, TimberDark);
                    }
                    else Timber(end, head / 2 - 0.006f, across, 0.073f, head + 0.012f, wide - 0.002f, j % 4 == 3 ? TimberWarm : TimberCedar);
                }
                if (end == walls.x0 && alongZ) Timber(end + 0.1f, 0.46f * rise, 0, 0.02f, 0.72f * rise, 0.44f, Geo.Shade(TimberDark, 0.3f));
                Timber(end, 0.014f, (walls.z0 + walls.z1) / 2, 0.091f, 0.044f, walls.z1 - walls.z0 + 0.018f, TimberDark);
            }
        }

        // Courses of single sheets from the eaves up, each on its batten and the one below
        void Cover(int side, float slope)
        {
            var (thick, overlap, nominal, courses) = wood ? (0.01f, 0.023f, 0.145f, 3) : (0.012f, 0.026f, 0.221f, 5);
            var course = (half - 0.015f) / courses;
            var steep = MathF.Sqrt(pitch * pitch + 1);
            var sheets = new StoreFaces();
            for (var k = 0; k < courses; k++)
            {
                float foot = half - course * k, ideal = foot - course - overlap, head = MathF.Max(ideal, 0.008f);
                float batten = head + 0.01f, under = Surface(batten) - thick, high = (under - Bed(batten) + 0.002f) / steep;
                p.timber.Box(g * Geo.Mat(0, under - steep * high / 2, side * batten, length - 0.007f, high, 0.031f * steep, 0, slope), TimberDark);

                var left = -length / 2;
                for (var m = 0; left < length / 2 - 0.001f; m++)
                {
                    // Joints stagger from course to course; no sliver at the end
                    var width = nominal * (m == 0 && k % 2 == 1 ? 0.6f : 1) * (0.88f + 0.26f * r.Next());
                    var right = length / 2 - left - width < 0.37f * width ? length / 2 : left + width;
                    var tail = foot + (r.Next() - 0.5f) * 0.011f;
                    float a = left + 0.0019f, b = right - 0.0019f, notch = (0.076f + 0.064f * r.Next()) * (b - a);
                    ReadOnlySpan<Vector2> outline =
                        [new(a, head), new(b, head), new(b, tail - 0.013f), new(b - notch, tail - 0.0008f), new(a + 0.68f * notch, tail + 0.002f), new(a, tail - 0.009f)];
                    var tone = r.Next();
                    Sheet(outline, tone);
                    left = right;
                }

                // A sheet's upper face, which rises towards its foot
                float Surface(float distance) => Bed(distance) + 0.013f + thick + thick * (distance - ideal) / course;

                void Sheet(ReadOnlySpan<Vector2> outline, float tone)
                {
                    Span<Vector3> up = stackalloc Vector3[outline.Length];
                    var middle = Vector3.Zero;
                    for (var i = 0; i < up.Length; i++) middle += up[i] = new Vector3(outline[i].X, Surface(outline[i].Y), side * outline[i].Y);
                    middle /= up.Length;
                    var (colour, edge) = wood
                        ? (Geo.Mix(TimberWarm, TimberCedar, 0.27f + 0.56f * tone), TimberDark)
                        : (Geo.Mix(SlateRoof, SlateRoofLt, 0.12f + 0.76f * tone), TibetanHouses.PlinthStone);

                    sheets.faces.Face(new Vector3(0, 1, side * pitch), up);
                    sheets.Tint(Aged(colour, age));
                    // Its head lies below the next course
                    for (var i = 1; i < up.Length; i++)
                    {
                        Vector3 a = up[i], b = up[(i + 1) % up.Length], down = new(0, -thick, 0);
                        sheets.faces.Face((a + b) / 2 - middle, a, a + down, b + down, b);
                    }
                    sheets.Tint(Aged(Geo.Mix(colour, edge, 0.42f), age));
                }
            }
            sheets.Emit(wood ? p.timber : p.stone, g);
        }
    }

    /// <summary>A board below a window, and where a butter lamp stands on it.</summary>
    static Vector3 MonpaSill(HouseParts p, in Matrix4x4 f, float x, float y, float front, float age)
    {
        p.timber.Box(f, x, y - 0.027f, front + 0.032f, 0.354f, 0.042f, 0.145f, Aged(TimberCedar, age));
        return new Vector3(x, y - 0.006f, front + 0.08f);
    }

    /// <summary>Where snow stays longest, whichever way a house looks.</summary>
    static readonly Vector3 lee = new(0.8411784f, 0, -0.5407576f);

    /// <summary>Snow on one slope below the ridge: much on the side away from the sun, a strip on the other.</summary>
    /// <param name="g">The gable's frame: the ridge along x, half the roof's depth along z.</param>
    static void MonpaSnowDrift(GeoBuilder channel, in Matrix4x4 g, float length, float half, float rise, int side)
    {
        const int Profiles = 24, Across = 7;
        var shaded = side * Vector3.Dot(lee, Maths.Normalise(g.Vector(Vector3.UnitZ))) >= 0;
        var along = Vector3.Dot(lee, Maths.Normalise(g.Vector(Vector3.UnitX)));
        var (shift, extent, deep, reach, swell) = shaded ? (0.09f, 0.805f, 0.039f, 0.45f, 0.28f) : (0.21f, 0.48f, 0.02f, 0.165f, 0.12f);
        var crest = along > 0 ? 0.64f : 0.33f;

        var first = channel.Count;
        for (var i = 0; i < Profiles; i++)
        {
            var t = i / (Profiles - 1f);
            var full = MathF.Pow(MathF.Sin(MathF.PI * Maths.Clamp(t, 0.0001f, 0.9999f)), 0.36f);
            var x = (shift * along + extent * (2 * t - 1)) * length / 2;
            // Slid down further in some places, in others on every roof
            var slid = 1.25f * Noise.Value2(4.2f * x + 7 * g.W.X, 7 * g.W.Z + side, 813) - 0.4f;
            var down = (reach + swell * (slid + 0.5f * MathF.Exp(-MathF.Pow((t - crest) / 0.3f, 2)))) * half * full;
            var soft = 0.83f + 0.17f * MathF.Cos(12 * t);

            // From under its upper edge over the drift to under its lower one
            for (var k = 0; k < Across; k++)
            {
                var a = Maths.Clamp01((k - 1) / (Across - 3f));
                var from = 0.046f + down * a;
                var high = k is 0 or Across - 1 ? 0.002f : 0.044f - 0.007f * a * a + soft * deep * full * (1 - a * a);
                channel.Corner(g.Point(new Vector3(x, rise * (1 - from / half) + 0.068f + high, side * from)), default, SnowCap, default);
            }
        }
        channel.Net(first, Across, g.Vector(new Vector3(0, 1, side * rise / half)));
    }
}
