/*
 * Supplies the town's detail lists as empty and its build steps as doing nothing, so that callers
 * can loop over the spots and call the builders without a special case.
 */
namespace Reedhaven;

/// <summary>Yards, markets, pavilions and all else between the houses: nothing stands there yet.</summary>
public static partial class Houses
{
    public enum Scene { Chess, Story, Rest, Kite }

    /// <summary>
    /// The empty lists are made anew on each call, so adding to one does not show in the next.
    /// </summary>
    public static List<int> PlazaCellsOf(World w) => [];
    public static List<(Vector2 at, int i, int j, int dx, int dz)> StallSpots(World w) => [];
    public static List<(Scene kind, Vector2 at, int i, int j, int k)> SceneSpots(World w) => [];
    public static List<(int i, int j, int dx, int dz, int kind)> AnnexSpots(World w) => [];
    public static List<(Vector2 at, Vector2 towards, int i, int j)> FootSpots(World w) => [];
    public static List<(Vector2 at, int i, int j, int kind)> Beds(World w) => [];
    public static void BuildTownDetails(World w, IslandTerrain t, HouseParts P) { }
    public static void LiftNets(World w, byte[] emb, IslandTerrain t, HouseParts P) { }
}
