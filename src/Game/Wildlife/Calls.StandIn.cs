namespace Reedhaven;

/// <summary>How animals answer the player: not at all, as long as there are none.</summary>
public static class Calls
{
    public static bool Respond(this Animals animals, Camera camera, Vector2 screen) => false;
    public static bool Respond(this WaterBirds birds, Camera camera, Vector2 screen) => false;
    public static bool AttractFireflies(this Butterflies insects, Vector3 at, float radius) => false;
    public static void Attract(this Koi fish, Vector3 at, float seconds) { }
}
