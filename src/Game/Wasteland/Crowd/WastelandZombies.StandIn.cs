namespace Reedhaven;

/// <summary>The lost, who wander through the ruined town: nobody yet.</summary>
public sealed class WastelandZombies : Component
{
    /// <summary>Fills the streets after a build.</summary>
    public static void Populate(SceneObject parent, World w, IslandTerrain t) { }

    /// <summary>Draws everybody within a radius to a place for some seconds.</summary>
    public static void Alert(Vector3 at, float r, float seconds) { }

    /// <summary>The same for a burning light, which is called again every second.</summary>
    public static void FlareAlert(Vector3 at) { }
    public static void ClearFlareAlerts() { }

    /// <summary>Calls a horde to a camp; how many come.</summary>
    public static int SummonSiege(Vector3 camp) => 0;

    /// <summary>Throws down everybody within a radius; how many fell.</summary>
    public static int Blast(Vector3 at, float radius, float push) => 0;

    /// <summary>Whether somebody stands within a distance, and where the nearest one does.</summary>
    public static bool Nearest(Vector3 from, float maxDist, out Vector3 pos)
    {
        pos = default;
        return false;
    }
}
