namespace Reedhaven.Workshop;

// Faces, the same few strokes for all: low wide eyes, a small mouth, and much cheek
sealed partial class Wardrobe
{
    const float EyeX = 0.040f, EyeY = 1.546f;

    /// <summary>Where the skin is behind a place seen from the front.</summary>
    Vector3 Skin(float x, float y) => new(x, y, Leave(figure.Head, new(x, y, 0), Vector3.UnitZ, 0.2f));

    /// <summary>A round spot that follows the skin, sunk in at its edge and standing out so far in its middle.</summary>
    void Spot(Shape s, float x, float y, float wide, float high, float out_, float tilt = 0, int around = 14)
    {
        var (sin, cos) = MathF.SinCos(tilt * Maths.Radians);
        s.Held = "Head";
        s.Rings((turn, t) =>
        {
            var (a, b) = MathF.SinCos(turn * MathF.Tau);
            float dx = wide * a * t, dy = high * b * t;
            return Skin(x + cos * dx - sin * dy, y + sin * dx + cos * dy) + new Vector3(0, 0, (out_ + 0.0015f) * MathF.Sqrt(MathF.Max(0, 1 - t * t)) - 0.0015f);
        }, s.Light ? [1, 0.6f, 0.001f] : [1, 0.85f, 0.5f, 0.001f], around);
    }

    /// <summary>A brush stroke on the skin: places, and half its height at each.</summary>
    void Stroke(Shape s, ReadOnlySpan<Vector3> way, float out_)
    {
        s.Held = "Head";
        var points = way.ToArray();
        s.Rings((turn, t) =>
        {
            var i = Math.Min((int)t, points.Length - 2);
            Vector3 at = Vector3.Lerp(points[i], points[i + 1], t - i), along = Vector3.Normalize((points[i + 1] - points[i]) with { Z = 0 });
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau);
            return Skin(at.X - along.Y * at.Z * sin, at.Y + along.X * at.Z * sin) + new Vector3(0, 0, out_ * (0.4f + 0.6f * cos));
        }, [.. Enumerable.Range(0, s.Light ? points.Length : 2 * points.Length - 1).Select(i => s.Light ? i : i * 0.5f)], 6);
    }

    void Eyes(Shape s)
    {
        Spot(s, EyeX, EyeY, 0.0115f, 0.0155f, 0.0030f);
        // The lid's line gives them a look.
        if (!s.Light) Stroke(s, [new(EyeX - 0.013f, EyeY + 0.010f, 0.0006f), new(EyeX - 0.004f, EyeY + 0.0165f, 0.0018f), new(EyeX + 0.008f, EyeY + 0.0145f, 0.0020f), new(EyeX + (Female ? 0.0185f : 0.016f), EyeY + (Female ? 0.0085f : 0.007f), 0.0005f)], 0.0022f);
        s.Mirror(0);
    }

    void EyeGlints(Shape s)
    {
        // Light falls into both eyes from the same side.
        foreach (var x in (ReadOnlySpan<float>)[-EyeX, EyeX]) Spot(s, x + 0.0035f, EyeY + 0.0055f, 0.0034f, 0.0038f, 0.0048f, 0, 8);
    }

    void Eyebrows(Shape s)
    {
        var thick = Female ? 0.0018f : 0.0030f;
        Stroke(s, [new(0.022f, 1.5775f, thick * 0.7f), new(0.036f, 1.5835f, thick), new(0.050f, 1.583f, thick * 0.8f), new(0.062f, 1.5765f, 0.0004f)], 0.0018f);
        s.Mirror(0);
    }

    void Cheeks(Shape s)
    {
        Spot(s, 0.058f, 1.514f, 0.0165f, 0.0105f, 0.0006f, -8);
        s.Mirror(0);
    }

    void Mouth(Shape s) =>
        Stroke(s, [new(-0.0135f, 1.4895f, 0.0004f), new(-0.006f, 1.4868f, 0.0022f), new(0, 1.4862f, 0.0028f), new(0.006f, 1.4868f, 0.0022f), new(0.0135f, 1.4895f, 0.0004f)], 0.0018f);

    void Nose(Shape s) => Spot(s, 0, 1.524f, 0.0095f, 0.0085f, 0.0075f);

    void Ears(Shape s)
    {
        s.Held = "Head";
        s.Solid(m => m.Ellipsoid(new(0.100f, 1.545f, -0.006f), new(0.011f, 0.024f, 0.016f), default, default, s.Few(10, 5), s.Few(7, 4)));
        s.Mirror(0);
    }
}
