namespace Reedhaven;

/// <summary>A drum that spins about the vertical line through its axle.</summary>
public struct PrayerDrum
{
    public Vector3 axle;
    public float low, high;
    /// <summary>Squared while the drum is being measured.</summary>
    public float radius;
}
