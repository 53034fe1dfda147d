using static Reedhaven.Workshop.Sculpture;

namespace Reedhaven.Workshop;

/// <summary>How far a place is from a surface; inside is negative.</summary>
delegate float DistanceField(Vector3 p);

/// <summary>
/// A body as a distance field, in the pose in which it is dressed: arms 45° out, 1.70 from sole to crown, y up, +z ahead,
/// +x to its own right. All cloth is measured on it.
/// </summary>
sealed class Figure
{
    /// <summary>The way from the shoulder to the hand.</summary>
    public static readonly Vector3 ArmWay = Vector3.Normalize(new Vector3(1, -1, 0));

    public static readonly Figure Man = new(false), Woman = new(true);

    public readonly bool Female;

    // The joints of the right side
    public readonly Vector3 Shoulder, Elbow, Wrist, Hip = new(0.078f, 0.87f, 0), Knee = new(0.088f, 0.47f, 0.012f), Ankle = new(0.092f, 0.09f, -0.01f);

    public const float UpperArm = 0.26f, Forearm = 0.28f;

    Figure(bool female)
    {
        Female = female;
        Shoulder = new(female ? 0.134f : 0.15f, 1.25f, -0.005f);
        Elbow = Shoulder + UpperArm * ArmWay;
        Wrist = Elbow + Forearm * ArmWay;
    }

    public float Trunk(Vector3 p)
    {
        var d = Female
            ? Melt(Ellipsoid(p, new(0, 1.135f, 0), new(0.130f, 0.19f, 0.094f)), Ellipsoid(p, new(0, 0.92f, -0.004f), new(0.142f, 0.13f, 0.110f)), 0.09f)
            : Melt(Ellipsoid(p, new(0, 1.13f, 0), new(0.145f, 0.20f, 0.10f)), Ellipsoid(p, new(0, 0.93f, 0), new(0.135f, 0.13f, 0.105f)), 0.10f);
        if (Female) d = Melt(d, Ellipsoid(Right(p), new(0.052f, 1.175f, 0.052f), new(0.055f, 0.055f, 0.05f)), 0.05f);
        return Melt(d, Limb(Right(p), new(0, 1.300f, -0.012f), Shoulder - new Vector3(0.012f, 0, 0), 0.052f, Female ? 0.046f : 0.053f), 0.06f);
    }

    public float Arm(Vector3 p)
    {
        var m = Right(p);
        var thin = Female ? 0.87f : 1;
        return Melt(Limb(m, Shoulder, Elbow, 0.045f * thin, 0.037f * thin), Limb(m, Elbow, Wrist, 0.038f * thin, 0.026f * thin), 0.02f);
    }

    public float Leg(Vector3 p)
    {
        var m = Right(p);
        return Melt(Limb(m, Hip, Knee, 0.074f, 0.047f), Melt(Limb(m, Knee, Ankle, 0.045f, 0.029f), Limb(m, new(0.088f, 0.40f, -0.004f), new(0.09f, 0.26f, -0.012f), 0.046f, 0.034f), 0.02f), 0.03f);
    }

    public static float Neck(Vector3 p) => Limb(p, new(0, 1.28f, -0.012f), new(0, 1.46f, -0.002f), 0.044f, 0.041f);

    /// <summary>Skull, jaw and cheeks, without ears and nose.</summary>
    public float Head(Vector3 p)
    {
        var d = Ellipsoid(p, new(0, 1.579f, -0.004f), new(0.109f, 0.121f, 0.119f));
        d = Melt(d, Ellipsoid(p, new(0, 1.500f, 0.027f), Female ? new(0.079f, 0.070f, 0.077f) : new(0.085f, 0.073f, 0.078f)), 0.07f);
        d = Melt(d, Ellipsoid(Right(p), new(0.048f, 1.508f, 0.064f), new(0.036f, 0.032f, 0.032f)), 0.04f);
        return Melt(d, Neck(p), 0.02f);
    }

    public static Vector3 Right(Vector3 p) => new(MathF.Abs(p.X), p.Y, p.Z);

    public static float Ellipsoid(Vector3 p, Vector3 centre, Vector3 radii)
    {
        var q = (p - centre) / radii;
        float far = q.Length(), steep = (q / radii).Length();
        return steep < 1e-6f ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) : far * (far - 1) / steep;
    }
}
