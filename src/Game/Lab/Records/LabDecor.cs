namespace Reedhaven;

/// <summary>Something that hangs on a wall of a house built by hand, and when it was put there.</summary>
public sealed class LabDecor
{
    public int kind, side;
    public float t, born = -10;
}
