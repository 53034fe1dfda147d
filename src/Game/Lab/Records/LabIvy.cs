namespace Reedhaven;

/// <summary>A plant that climbs a wall of a house built by hand, and when it was planted.</summary>
public sealed class LabIvy
{
    public int side, seed;
    public float t, born = -10;
}
