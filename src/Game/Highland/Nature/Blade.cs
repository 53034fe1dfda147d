namespace Reedhaven;

/// <summary>What a sheet of an alpine plant is.</summary>
public enum HerbBlade { BasalPoppy, BasalRheum, Petal, Bract }

/// <summary>The form of one leaf, petal or bract: a curved sheet from its base to its tip.</summary>
/// <param name="width">From the middle line to an edge.</param>
/// <param name="arch">How much the middle is lifted.</param>
/// <param name="curl">How much the edges are.</param>
/// <param name="wave">How high it waves along its length.</param>
/// <param name="turn">How far a hanging bract is twisted aside.</param>
readonly struct Blade(Vector3 start, Vector3 finish, float width, float arch, float curl, HerbBlade kind, float wave, float turn)
{
    readonly Vector3 along = finish - start;

    public readonly Vector3 Across = Vector3.Cross(Vector3.UnitY, finish - start) is var side && side.Length() > 1e-5f ? Vector3.Normalize(side) : Vector3.UnitX;
    public readonly Vector3 Radial = Flat(finish - start) is var way && way.Length() > 1e-5f ? Vector3.Normalize(way) : Vector3.UnitZ;

    readonly float reach = Flat(finish - start).Length();

    /// <summary>Differs from leaf to leaf, so that no two wave alike.</summary>
    public float Sweep => 0.81f * Radial.X + 0.59f * Radial.Z;

    /// <summary>Across which way the sheet lies, where its own points do not tell.</summary>
    public Vector3 Up => Maths.Normalise(Vector3.Cross(Maths.Normalise(along), Across));

    static Vector3 Flat(Vector3 v) => new(v.X, 0, v.Z);

    /// <summary>How much of a vein runs at a place across the sheet: in the middle, and at a third and two thirds of each side.</summary>
    public static float Rib(float v)
    {
        if (MathF.Abs(v) > 0.84f) return 0;
        var vein = MathF.Max(0, 1 - 3.4f * MathF.Abs(3 * v - MathF.Round(3 * v)));
        return vein * (1 - 0.48f * v * v);
    }

    /// <summary>How much of the leaf of a poppy bulges between two of its side veins.</summary>
    public static float Ripple(float u, float v) => MathF.Cos(8 * MathF.PI * (u - 0.14f * MathF.Abs(v) - 0.05f * v));

    /// <summary>A point of the sheet: u from base to tip, v from −1 to 1 across it.</summary>
    public Vector3 Point(float u, float v)
    {
        var belly = MathF.Max(0, MathF.Sin(MathF.PI * u));
        return kind switch
        {
            HerbBlade.BasalRheum => HeartLeaf(u, v, belly),
            HerbBlade.BasalPoppy => PoppyLeaf(u, v, belly),
            HerbBlade.Petal => Petal(u, v, belly),
            _ => along.Y >= 0 ? StandingBract(u, v) : HangingBract(u, v),
        };
    }

    Vector3 HeartLeaf(float u, float v, float belly)
    {
        var h = MathF.Pow(belly, 0.58f) + 0.016f;
        var q = Noise.Smooth(Maths.Clamp01(u / 0.53f));
        var rib = (1 - 0.57f * u) * belly * Rib(v);
        var lift = belly * (0.09f * width * MathF.Cos(3 * u + 6 * v) + arch + curl * v * v + wave * v * MathF.Sin(8.2f * u + 2 * Sweep)) - 0.04f * width * rib;
        return start + along * u + Across * (width * v * h) - Radial * (0.72f * width * MathF.Abs(v) * h * (1 - q)) + new Vector3(0, lift, 0);
    }

    Vector3 PoppyLeaf(float u, float v, float belly)
    {
        var h = MathF.Pow(belly, 0.67f);
        var wide = 0.97f * MathF.Pow(MathF.Max(0, MathF.Sin(MathF.PI * MathF.Pow(u, 1.63f))), 0.62f) + 0.075f;
        var lobes = Noise.Smooth(Maths.Clamp01((u - 0.46f) / 0.32f)) * MathF.Cos(25 * u + 1.1f * v + Sweep);
        var side = width * (0.23f * Sweep * belly * u + wide * v * (1 + 0.15f * lobes * v * v));
        var lift = h * width * (0.59f * Sweep + 0.24f) * u * v + 0.15f * width * MathF.Abs(v) * belly * Ripple(u, v)
            + belly * arch + wide * MathF.Abs(v) * curl - 0.22f * width * belly * MathF.Exp(-20 * v * v);
        return start + along * u + Across * side + new Vector3(0, lift, 0);
    }

    Vector3 Petal(float u, float v, float belly)
    {
        var wide = 0.98f * MathF.Sin(2.261947f * MathF.Pow(u, 1.17f)) + 0.026f;
        var rim = Noise.Smooth(Maths.Clamp01((u - 0.64f) / 0.36f));
        var side = width * (wide * v + 0.12f * Sweep * belly * u);
        var out_ = reach * (0.28f * u + 0.72f * Noise.Smooth(Maths.Clamp01(u))) - width * (0.15f * v * v * wide + 0.66f * rim * MathF.Pow(MathF.Abs(v), 2.7f));
        var lift = curl * v * u * belly + along.Y * u + arch * belly + width * (0.33f * belly + 0.24f * wide * v * v
            + 0.18f * belly * MathF.Cos(2.1f * u + 8.8f * v + 0.9f * Sweep) + 0.3f * rim * MathF.Sin(5.2f * v + Sweep) - 0.21f * rim * rim);
        return start + Across * side + Radial * out_ + new Vector3(0, lift, 0);
    }

    /// <summary>Wraps around the stem from which it grows.</summary>
    Vector3 StandingBract(float u, float v)
    {
        var s = MathF.Sin(MathF.PI * u);
        var (sin, cos) = MathF.SinCos((1.21f * s + 0.26f) * v);
        var lift = along.Y * u + s * arch - 0.24f * width * v * v * s;
        return start + (Radial * cos + Across * sin) * (reach * u + width * s * (1.19f - 0.36f * v * v)) + new Vector3(0, lift, 0);
    }

    Vector3 HangingBract(float u, float v)
    {
        var l = MathF.Sin(MathF.PI * MathF.Pow(u, 0.76f));
        var m = MathF.Pow(MathF.Max(0, l), 0.69f);
        var k = Maths.Clamp(width / (0.74f * reach), 0.65f, 1.12f);
        var q = Noise.Smooth(Maths.Clamp01((u - 0.17f) / 0.7f));
        var (aside, v2) = (MathF.Abs(v), v * v);
        var frill = MathF.Cos(7 * MathF.PI * (u - 0.19f * aside));
        var (sin, cos) = MathF.SinCos((1.15f * m + 0.045f) * v * k + (0.1f * Sweep + (0.65f * v + 0.84f) * turn) * q);
        var radius = (0.987f * (1 - MathF.Pow(1 - u, 2.55f)) + 0.014f - 0.22f * u * u * u) * reach
            + m * width * (0.21f * MathF.Exp(-22 * v2) + 0.16f * aside * frill + 0.17f * turn * v);
        var lift = 0.57f * width * turn * v * l + m * v2 * width * (0.28f * MathF.Sin(2.7f * u + Sweep) + 0.35f * turn * v)
            + along.Y * u + l * arch + 0.2f * width * m * aside * frill + wave * MathF.Sin(6.7f * v + 1.7f * Sweep) * u * u;
        return start + (Radial * cos + Across * sin) * radius + new Vector3(0, lift, 0);
    }
}
