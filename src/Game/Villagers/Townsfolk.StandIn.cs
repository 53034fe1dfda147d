namespace Reedhaven;

/// <summary>The people of the town: nobody lives here yet.</summary>
public class Townsfolk : Component
{
    public static HashSet<int> LitHomes { get; } = [];
    public static HashSet<int> Residents { get; } = [];
    public static Vector3 PersonPos(object? who) => default;
    public SceneObject? WalkModel(object? who) => null;
}
