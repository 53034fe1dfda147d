using System.Globalization;

namespace Reedhaven;

// Where things stand between the houses. Builders, ground, villagers and smoke ask again and again, so each list is kept
// until the painting changes; nobody may write to it.
public static partial class Houses
{
    static readonly Reading<Fronts> fronts = new(FindFronts);
    static readonly Reading<List<(Vector2 at, int i, int j, int dx, int dz)>> stallSpots = new(FindStallSpots);
    static readonly Reading<List<(Scene kind, Vector2 at, int k, int dx, int dz)>> sceneSpots = new(FindSceneSpots);
    static readonly Reading<List<(int i, int j, int dx, int dz, int kind)>> annexSpots = new(FindAnnexSpots);
    static readonly Reading<List<(Vector2 at, Vector2 dir, int i, int j)>> footSpots = new(FindFootSpots);
    static readonly Reading<Dictionary<int, int>> squares = new(FindSquares);
    static readonly Reading<Slants> streetSlants = new(FindSlants);
    static readonly Reading<List<(Vector2 at, int k, int dx, int dz)>> bedSites = new(FindBedSites), beds = new(FindBeds);

    /// <summary>The middle of each market stall. dx and dz lead from the path to it; a stall on the path itself has its side × 1000 added to j.</summary>
    public static List<(Vector2 at, int i, int j, int dx, int dz)> StallSpots(World w) => stallSpots.Of(w);

    /// <summary>Where villagers meet beside a street, with the street cell k and the way to it.</summary>
    public static List<(Scene kind, Vector2 at, int k, int dx, int dz)> SceneSpots(World w) => sceneSpots.Of(w);

    /// <summary>The cells beside houses that hold sheds, trees and stacks, and those kept clear of them for a door. dx and dz lead away from the house.</summary>
    public static List<(int i, int j, int dx, int dz, int kind)> AnnexSpots(World w) => annexSpots.Of(w);

    /// <summary>Where jars and baskets stand before a wall, with the way to the wall.</summary>
    public static List<(Vector2 at, Vector2 dir, int i, int j)> FootSpots(World w) => footSpots.Of(w);

    /// <summary>The flower beds along the paths, with their cell and the way to the path.</summary>
    public static List<(Vector2 at, int k, int dx, int dz)> Beds(World w) => beds.Of(w);

    /// <summary>The cells of all squares, each with the cell in which the streets of its square meet.</summary>
    public static IReadOnlyDictionary<int, int> Squares(World w) => squares.Of(w);

    public static IReadOnlyCollection<int> PlazaCellsOf(World w) => squares.Of(w).Keys;
    public static bool PlazaCell(World w, int k) => squares.Of(w).ContainsKey(k);

    /// <summary>Where streets and squares run across the grid.</summary>
    public static Slants StreetSlants(World w) => streetSlants.Of(w);

    /// <summary>The yards were found anew, and with them all that keeps off them.</summary>
    static void ForgetSpots(World w)
    {
        fronts.Forget(w);
        stallSpots.Forget(w);
        sceneSpots.Forget(w);
        annexSpots.Forget(w);
        footSpots.Forget(w);
        squares.Forget(w);
        streetSlants.Forget(w);
        bedSites.Forget(w);
        beds.Forget(w);
    }

    /// <summary>A path that does not cross water.</summary>
    static bool LandPath(World w, int i, int j) => w.F(i, j) == Feature.Path && w.G(i, j) == Ground.Land;

    /// <summary>Bare land outside all yards.</summary>
    static bool FreeLand(World w, int i, int j) =>
        w.Editable(i, j) && w.G(i, j) == Ground.Land && w.F(i, j) == Feature.None && w.Yard(i, j) == 0;

    /// <summary>How the sheets name a cell.</summary>
    static string CellName(int i, int j) => string.Create(CultureInfo.InvariantCulture, $"{Grid.Seed(i)}.{Grid.Seed(j)}");

    static Vector2 Centre(int i, int j) => new(Grid.CellX(i), Grid.CellZ(j));
}
