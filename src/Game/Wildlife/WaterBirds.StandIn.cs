namespace Reedhaven;

/// <summary>Ducks, geese and egrets: none yet.</summary>
public class WaterBirds : Component
{
    /// <summary>Calls birds to feed on the water; how many come.</summary>
    public static int AttractFeed(Vector3 at, float radius, float duration) => 0;
}
