namespace Reedhaven.Workshop;

// Faces, the same few strokes for all: low wide eyes, a small mouth, and much cheek
sealed partial class Wardrobe
{
    const float EyeX = 0.043f, EyeY = 1.545f;

    /// <summary>Where the skin is behind a place seen from the front.</summary>
    Vector3 Skin(float x, float y) => new(x, y, Leave(figure.Head, new(x, y, 0), Vector3.UnitZ, 0.2f));

    // What is painted on a face clears the flat triangles of the skin; those of a light head are larger.
    float Clear(Shape s) => s.Light ? 0.0035f : 0.0007f;

    static void OnFace(Shape s)
    {
        s.Held = "Head";
        if (s.Matter == Matter.Cloth) s.Matter = Matter.Skin;
    }

    /// <summary>A round spot that follows the skin and rises softly towards its middle.</summary>
    void Spot(Shape s, float x, float y, float wide, float high, float rise, float tilt = 0, int around = 14)
    {
        var (sin, cos) = MathF.SinCos(tilt * Maths.Radians);
        var clear = Clear(s);
        OnFace(s);
        s.Rings((turn, t) =>
        {
            var (a, b) = MathF.SinCos(turn * MathF.Tau);
            float dx = wide * a * t, dy = high * b * t;
            return Skin(x + cos * dx - sin * dy, y + sin * dx + cos * dy) + new Vector3(0, 0, clear + rise * (0.5f + 0.5f * MathF.Cos(MathF.PI * t)));
        }, s.Light ? [1, 0] : [1, 0.55f, 0], around);
    }

    /// <summary>A brush stroke on the skin through places given with half its height there.</summary>
    void Stroke(Shape s, Vector3[] way, float thick)
    {
        OnFace(s);
        var clear = Clear(s);
        var steps = s.Steps(0, way.Length - 1, 2 * (way.Length - 1));
        s.Rings((turn, t) =>
        {
            Vector3 at = Through(way, t), along = Vector3.Normalize((Through(way, t + 0.05f) - Through(way, t - 0.05f)) with { Z = 0 });
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return Skin(at.X + along.Y * at.Z * sin, at.Y - along.X * at.Z * sin) + new Vector3(0, 0, clear + thick * cos);
        }, steps, s.Few(4, 4), -0.25f, 0.25f);
    }

    /// <summary>A smooth way through points; beyond its ends it goes straight on.</summary>
    static Vector3 Through(Vector3[] points, float t)
    {
        var i = Math.Clamp((int)t, 0, points.Length - 2);
        var f = t - i;
        Vector3 a = points[i], b = points[i + 1], before = i > 0 ? points[i - 1] : 2 * a - b, after = i + 2 < points.Length ? points[i + 2] : 2 * b - a;
        return 0.5f * (2 * a + f * (b - before + f * (2 * before - 5 * a + 4 * b - after + f * (3 * (a - b) + after - before))));
    }

    void Eyes(Shape s)
    {
        Spot(s, EyeX, EyeY, 0.0128f, 0.0178f, 0.0014f);
        if (s.Light)
        {
            s.Mirror(0);
            return;
        }
        // The lid's line gives them a look.
        var wing = Female ? 0.0205f : 0.0180f;
        Stroke(s, [new(EyeX - 0.0150f, EyeY + 0.0085f, 0.0005f), new(EyeX - 0.0075f, EyeY + 0.0165f, 0.0014f), new(EyeX + 0.0035f, EyeY + 0.0182f, 0.0020f), new(EyeX + 0.0130f, EyeY + 0.0125f, 0.0019f), new(EyeX + wing, EyeY + 0.0075f, 0.0004f)], 0.0012f);
        s.Mirror(0);
    }

    void EyeGlints(Shape s)
    {
        // Light falls into both eyes from the same side.
        foreach (var x in (ReadOnlySpan<float>)[-EyeX, EyeX])
        {
            Spot(s, x + 0.0042f, EyeY + 0.0068f, 0.0040f, 0.0046f, 0.0022f, 0, 9);
            if (!s.Light) Spot(s, x - 0.0040f, EyeY - 0.0075f, 0.0020f, 0.0022f, 0.0020f, 0, 6);
        }
    }

    void Eyebrows(Shape s)
    {
        var thick = Female ? 0.0017f : 0.0029f;
        Stroke(s, [new(0.025f, 1.5800f, thick * 0.6f), new(0.037f, 1.5850f, thick), new(0.051f, 1.5850f, thick * 0.85f), new(0.065f, 1.5775f, 0.0004f)], 0.0010f);
        s.Mirror(0);
    }

    void Cheeks(Shape s)
    {
        s.Matter = Matter.Flush;
        Spot(s, 0.062f, 1.511f, 0.0215f, 0.0150f, 0.0003f, -8);
        s.Mirror(0);
    }

    void Mouth(Shape s)
    {
        s.Matter = Matter.Lips;
        Stroke(s, [new(-0.0155f, 1.4895f, 0.0004f), new(-0.0080f, 1.4862f, 0.0017f), new(0, 1.4850f, 0.0027f), new(0.0080f, 1.4862f, 0.0017f), new(0.0155f, 1.4895f, 0.0004f)], 0.0012f);
    }

    void Nose(Shape s)
    {
        s.Matter = Matter.Flush;
        Spot(s, 0, 1.5225f, 0.0115f, 0.0105f, 0.0085f);
    }

    void Ears(Shape s)
    {
        OnFace(s);
        s.Solid(m => m.Ellipsoid(new(0.106f, 1.543f, -0.006f), new(0.011f, 0.025f, 0.017f), default, default, s.Few(8, 5), s.Few(5, 3)));
        s.Mirror(0);
    }

    /// <summary>The dark around the eyes of the lost, which runs out into the skin, and brows that ask the way.</summary>
    void Hollows(Shape s)
    {
        s.Matter = Matter.Flush;
        Spot(s, EyeX - 0.001f, EyeY - 0.003f, 0.0330f, 0.0340f, 0.0002f, -14);
        s.Mirror(0);
        var brows = s.Count;
        Stroke(s, [new(0.0200f, 1.5925f, 0.0012f), new(0.0330f, 1.5890f, 0.0030f), new(0.0500f, 1.5800f, 0.0026f), new(0.0640f, 1.5690f, 0.0006f)], 0.0010f);
        s.Mirror(brows);
    }

    void SunkenEyes(Shape s)
    {
        OnFace(s);
        // From afar one sees two red points or nothing.
        var size = s.Light ? 2 : 1;
        Spot(s, EyeX, EyeY - 0.002f, 0.0090f * size, 0.0100f * size, 0.0016f);
        s.Mirror(0);
    }

    /// <summary>A mouth that hangs open, lower on one side.</summary>
    void Gash(Shape s)
    {
        s.Matter = Matter.Skin;
        Stroke(s, [new(-0.0250f, 1.4750f, 0.0008f), new(-0.0130f, 1.4830f, 0.0065f), new(0.0020f, 1.4830f, 0.0105f), new(0.0160f, 1.4770f, 0.0080f), new(0.0270f, 1.4670f, 0.0010f)], 0.0008f);
    }
}
