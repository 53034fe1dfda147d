namespace Reedhaven;

/// <summary>A drum that spins about the vertical line through its axle.</summary>
public struct PrayerDrum
{
    public Vector3 axle;
    public float low, high;
    /// <summary>Squared while the drum is being measured.</summary>
    public float radius;

    /// <summary>Widens the drum so that it holds a point.</summary>
    public void Fit(Vector3 p)
    {
        low = MathF.Min(low, p.Y);
        high = MathF.Max(high, p.Y);
        radius = MathF.Max(radius, (p.X - axle.X) * (p.X - axle.X) + (p.Z - axle.Z) * (p.Z - axle.Z));
    }
}
