namespace Reedhaven.Workshop;

/// <summary>Textures of the land itself.</summary>
static class Landscape
{
    /// <summary>
    /// Cliff rock as ink painters see it: hewn faces, light where they look up, with open joints and beds, and the short
    /// slanting cuts of a dry brush where it is dark.
    /// A pattern around middle grey that joins on all sides; the palette of the ground gives the colour.
    /// </summary>
    [Piece("MountainRock", Keep = true)]
    static Texture MountainRock()
    {
        const int size = 1024;
        const float Step = 1 / 400f;
        var canvas = new Canvas(size, size);
        canvas.Paint(0, (u, v) =>
        {
            var (here, joint) = Hewn(u, v);
            float up = Math.Clamp((here - Hewn(u, v + Step).Relief) / Step, -2.2f, 2.8f);
            float aside = Math.Clamp((here - Hewn(u - Step, v).Relief) / Step, -2, 2);

            var wash = Grain.Tiling(u * 3, v * 3, 3, 3, 64, 3) - 0.5f;
            var cuts = Maths.SmoothStep(0.52f, 0.6f, Grain.Tiling((u * 4 + v) * 22, v * 10, 88, 10, 63, 2));
            var ink = cuts * Maths.SmoothStep(-0.1f, 0.3f, -0.16f * up - 0.6f * wash);
            var grain = Grain.Tiling(u * 64, v * 64, 64, 64, 65, 2) - 0.5f;
            var light = MathF.Max(0.36f + 0.085f * up + 0.06f * aside + 0.2f * wash - 0.12f * ink - 0.24f * joint + 0.06f * grain, 0.04f);
            return new Vector4(light, light * 0.985f, light * 0.955f, 1);
        });
        return canvas.Develop("MountainRock", TextureWrap.Repeat);
    }

    /// <summary>How far hewn rock stands out at a point, and how much of a joint runs there.</summary>
    static (float Relief, float Joint) Hewn(float u, float v)
    {
        float a = u + 0.05f * (Grain.Tiling(u * 11, v * 11, 11, 11, 61, 3) - 0.5f), b = v + 0.05f * (Grain.Tiling(u * 11, v * 11, 11, 11, 66, 3) - 0.5f);

        // Joints run upwards, beds across; both open and close again.
        var wide = MathF.Max(Grain.Tiling(u * 7, v * 7, 7, 7, 67, 2) - 0.42f, 0);
        float joint = Faces(a * 9, b * 3, 9, 3, 73, 0.5f) / 9, bed = Faces(a * 4, b * 9, 4, 9, 74, 0.5f) / 9;
        // The stones on both sides of a bed have moved.
        var relief = 0.3f * Faces(a * 6, b * 4, 6, 4, 71) + 0.13f * Faces(a * 13, b * 9, 13, 9, 72) + 0.03f * wide * Maths.SmoothStep(-0.003f, 0.003f, bed);
        return (relief, MathF.Max(Line(joint, 0.008f * wide), Line(bed, 0.007f * wide)));

        static float Line(float away, float wide) => Maths.SmoothStep(0, 0.0008f, wide) * (1 - Maths.SmoothStep(0.2f * wide, wide + 0.001f, MathF.Abs(away)));
    }

    /// <summary>Noise without any curve: three-sided faces between the points of a lattice, with sharp edges where they meet.</summary>
    /// <param name="apart">How far at least all heights are from 0, above or below it.</param>
    static float Faces(float x, float y, int periodX, int periodY, int seed, float apart = 0)
    {
        int i = Maths.Floor(x), j = Maths.Floor(y);
        float s = x - i, t = y - j;
        // Cells are cut one way or the other.
        int near = i, far = i + 1;
        if (Noise.Hash(Maths.Mod(i, periodX), Maths.Mod(j, periodY), seed + 100) > 0.5f) (near, far, s) = (far, near, 1 - s);
        float low = Value(near, j, seed), high = Value(far, j + 1, seed);
        return s > t
            ? low + s * (Value(far, j, seed) - low) + t * (high - Value(far, j, seed))
            : low + t * (Value(near, j + 1, seed) - low) + s * (high - Value(near, j + 1, seed));

        float Value(int a, int b, int seed)
        {
            var value = Noise.Hash(Maths.Mod(a, periodX), Maths.Mod(b, periodY), seed);
            return apart == 0 ? value : value - 0.5f + (value < 0.5f ? -apart : apart);
        }
    }
}
