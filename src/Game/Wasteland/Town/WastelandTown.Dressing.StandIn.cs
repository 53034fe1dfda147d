/*
 * Adds nothing to the dressing of the town: each method here has an empty body, so a call returns
 * at once, puts no entry into wants or taken, draws no number from r and leaves the world and the
 * terrain untouched.
 */
namespace Reedhaven;

// What lies in yards, on roofs, at walls and along the streets: nothing yet.
public static partial class WastelandTown
{
    static void Yard(World w, IslandTerrain t, int x0, int z0, int wx, int wz, Noise.Rng r, List<Want> wants) { }
    static void Roof(Kind kd, Vector3 at, float yaw, Noise.Rng r, List<Want> wants) { }
    static void Facade(Kind kd, Vector3 at, float yaw, Noise.Rng r, IslandTerrain t, List<Want> wants) { }
    static void Compound(Kind kd, World w, IslandTerrain t, int x0, int z0, int wx, int wz, Noise.Rng r, List<Want> wants) { }
    static void Fence(World w, IslandTerrain t, int x0, int z0, int wx, int wz, Noise.Rng r, List<Want> wants) { }

    static void Streets(World w, IslandTerrain t, List<Want> wants, HashSet<int> taken) { }
    static void Ends(IslandTerrain t, List<Want> wants) { }
}
