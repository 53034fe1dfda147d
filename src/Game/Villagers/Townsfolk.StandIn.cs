namespace Reedhaven;

/// <summary>The people of the town: nobody lives here yet.</summary>
public class Townsfolk : Component
{
    public static HashSet<int> LitHomes { get; } = [];
    public static HashSet<int> Residents { get; } = [];
    /// <summary>How lively the town is: 0 quiet, 1, 2 busy.</summary>
    public static int Liveliness => Math.Clamp(Preferences.Int("rh.liveliness", 1), 0, 2);

    public static Vector3 PersonPos(object? who) => default;
    public SceneObject? WalkModel(object? who) => null;
}
