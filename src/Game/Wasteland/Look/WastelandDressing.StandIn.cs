namespace Reedhaven;

/// <summary>Stains, lamps and fires on the ground: none yet.</summary>
public static class WastelandDressing
{
    public static List<Vector3> Lamps { get; } = [];
    public static List<Vector3> Fires { get; } = [];
}
