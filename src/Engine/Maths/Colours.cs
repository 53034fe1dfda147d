/*
 * Converts colours between gamma-coded and linear values, hex text and hue-saturation-value form.
 * No colour records which coding it is in, so callers must keep track: what Parse returns needs
 * ToLinear before Brightness can weigh it.
 */
using System.Globalization;

namespace Reedhaven.Engine;

/// <summary>Colours are four unclamped floats; <c>Color</c> and <c>Vector4</c> are one type.</summary>
public static class Colours
{
    extension(Color c)
    {
        public float R => c.X;
        public float G => c.Y;
        public float B => c.Z;
        public float A => c.W;

        public Color WithAlpha(float a) => new(c.X, c.Y, c.Z, a);
    }

    public static readonly Color White = Color.One;
    public static readonly Color Black = new(0, 0, 0, 1);
    public static readonly Color Clear = Color.Zero;

    /// <summary>
    /// The sRGB curve; its straight part also takes negative values, for which Pow would give NaN.
    /// </summary>
    public static float ToLinear(float c) => c <= 0.04045f ? c / 12.92f : MathF.Pow((c + 0.055f) / 1.055f, 2.4f);
    public static float ToGamma(float c) => c <= 0.0031308f ? c * 12.92f : 1.055f * MathF.Pow(c, 1 / 2.4f) - 0.055f;
    public static Color ToLinear(Color c) => new(ToLinear(c.X), ToLinear(c.Y), ToLinear(c.Z), c.W);
    public static Color ToGamma(Color c) => new(ToGamma(c.X), ToGamma(c.Y), ToGamma(c.Z), c.W);

    /// <summary>How bright a linear colour is to the eye.</summary>
    public static float Brightness(Color linear) => Vector4.Dot(linear, new Vector4(0.2126f, 0.7152f, 0.0722f, 0));

    /// <summary>Reads "#rrggbb" or "#rrggbbaa" as it stands, still gamma-coded; all zero when it is neither.</summary>
    public static Color Parse(string text)
    {
        if (text.Length is not (7 or 9) || text[0] != '#') return Clear;
        // This style refuses signs and spaces, so only hex digits pass.
        if (!uint.TryParse(text.AsSpan(1), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var v)) return Clear;
        // Six digits get an opaque alpha: ff8000 becomes ff8000ff, and both forms unpack alike.
        if (text.Length == 7) v = v << 8 | 0xff;
        return new Color(v >> 24, v >> 16 & 255, v >> 8 & 255, v & 255) / 255;
    }

    /// <summary>Hue, saturation and value, each 0 to 1.</summary>
    public static Vector3 ToHsv(Color c)
    {
        float max = MathF.Max(c.X, MathF.Max(c.Y, c.Z)), min = MathF.Min(c.X, MathF.Min(c.Y, c.Z)), d = max - min;
        // Greys have no hue, and d would divide by zero below.
        if (d <= 0) return new Vector3(0, 0, max);
        // Counted in sixths from red. (1, 0, 0.5) gives -0.5, which Repeat wraps to about 0.917.
        var h = max == c.X ? (c.Y - c.Z) / d : max == c.Y ? 2 + (c.Z - c.X) / d : 4 + (c.X - c.Y) / d;
        return new Vector3(Maths.Repeat(h / 6, 1), d / max, max);
    }

    public static Color FromHsv(float h, float s, float v)
    {
        return new Color(Channel(5), Channel(3), Channel(1), 1);

        float Channel(int n)
        {
            // For h = 0, k is 5, 3 and 1: red stays at v, green and blue drop to v - v * s.
            var k = Maths.Repeat(n + h * 6, 6);
            return v - v * s * MathF.Max(0, MathF.Min(MathF.Min(k, 4 - k), 1));
        }
    }
}
