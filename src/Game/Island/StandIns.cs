/*
 * Gives the town's callers quiet answers: empty lists, false, null, zero, or their own argument
 * handed back. Step methods return an enumerator that ends at its first move, and the Build
 * methods have empty bodies. Live logic sits between them: Bridges.Cover asks plan after plan,
 * BuildLab.TexMat caches materials, SnowlandEnvironment sets a shader global and has the land
 * flattened, and Weather and HighlandFieldLines compute plain values. Static get-only collections
 * are shared by the whole program, so what one caller adds the others see.
 */
using System.Collections;

namespace Reedhaven;

// The parts of the town that are still to come. Each answers "nothing there" under the name and shape that its
// callers will keep; whoever builds the real thing takes it out of this file.

public static partial class Houses
{
    public enum Scene { Chess, Story, Rest, Kite }

    /// <summary>
    /// Each call makes a new list, so a caller may sort or fill its result without another caller
    /// seeing it; the queries below work alike.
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

public static partial class TibetanHouses
{
    /// <summary>
    /// The caller gets an enumerator, not null, whose first MoveNext returns false; over is not
    /// invoked on the way.
    /// </summary>
    public static IEnumerator RowSteps(World w, HouseParts P, List<(int i, int j)> cells, int fd, bool[] hasBack, object? target, object? collect, Func<bool> over)
    {
        yield break;
    }
}

public static class Rocks
{
    public static Mesh[] Meshes { get; set; } = [];
    public static void Build(World w, IslandTerrain t, byte[] emb, GeoBuilder g, Func<Vector3, bool> bridged) { }
}

public static class Shrubs
{
    public static void Build(World w, IslandTerrain t, Dictionary<(Texture, Texture?), GeoBuilder> textured, GeoBuilder bark) { }
}

public static partial class WaterPlants
{
    public static GeoBuilder? InkLotus { get; set; }
    public static void Build(World w, IslandTerrain t, byte[] emb, GeoBuilder g) { }
}

public static class Bridges
{
    /// <summary>One bridge, planned from the painted paths over water.</summary>
    public sealed class Plan
    {
        public Matrix4x4 inv;
        public float hw;
        public bool Covers(Vector3 p) => false;
    }

    public const int JettyLimit = 4;
    public static List<Plan> Free { get; } = [];

    /// <summary>A bridge type was chosen and stored without a change of the world's version.</summary>
    public static bool Stamped { get; set; }

    public static List<Plan> PlanAll(World w) => [];
    public static List<Plan> Preview(World w) => [];
    public static bool ClippedByStroke(World w, ICollection<int> painted) => false;

    /// <summary>Whether one of the bridges stands over a point; asked for every stone of a quay.</summary>
    public static bool Cover(List<Plan> plans, Vector3 p)
    {
        // The first plan that covers the point ends the search, so the order of plans changes the
        // cost and not the answer; an empty list gives false.
        foreach (var plan in plans)
            if (plan.Covers(p)) return true;
        return false;
    }

    public static float DeckHeight(Plan b, Vector3 p) => 0.398f;
    public static void Build(World w, IslandTerrain t, HouseParts P, List<Plan> plans) { }
}

public static class Boats
{
    public static GeoBuilder? Paint { get; set; }
    public static void Moored(World w, byte[] emb, IslandTerrain t, GeoBuilder g, List<(Vector3 at, float radius)> decks) { }
}

public class BoatTraffic : Component
{
    public Material? material, paintMaterial;
    public void Rebuild(World w, IslandTerrain t, List<(Vector3 at, float radius)> decks) { }
}

public static class WalkSurface
{
    /// <summary>
    /// Hands back the ground height it was given, so the caller must have looked up the terrain
    /// first: with ground at 0.7 the answer is 0.7 at any x and z.
    /// </summary>
    public static float At(Island island, float x, float z, float ground) => ground;
    public static void Refresh(Island island) { }
    public static IEnumerator RefreshSteps(Island island, Func<bool> over) { yield break; }
}

public class KitchenSmoke : Component
{
    public void Set(List<Vector3> tops) { }
    public void SetStalls(List<Vector3> spots) { }
    public void SetSprings(World w) { }
}

public class Townsfolk : Component
{
    public static HashSet<int> LitHomes { get; } = [];
    public static HashSet<int> Residents { get; } = [];
    /// <summary>
    /// The default vector is the origin, a valid place, so a caller cannot tell from the result
    /// that nobody was found.
    /// </summary>
    public static Vector3 PersonPos(object? who) => default;
    public SceneObject? WalkModel(object? who) => null;
}

public class Birds : Component
{
    public void TakeIslandRoofs() { }
    public IEnumerator TakeIslandRoofsSteps(Func<bool> over) { yield break; }
}

public class Koi : Component;
public class Butterflies : Component;
public class WaterBirds : Component;
public class Animals : Component;
public class FallingLeaves : Component;

public class HighlandFauna : Component
{
    public void SyncYard(object? owner, List<HerdSeat>? seats) { }
}

public class SnowlandMotion : Component
{
    public void ReplaceVents(object? owner, List<Vector3> locations) { }
    public void ReplaceBells(object? owner, List<Vector3> locations) { }
    public void ForgetDrums(object? owner) { }
    public void AddDrums(object? owner, HouseParts? parts) { }
}

public static partial class SnowlandEnvironment
{
    /// <summary>
    /// The value is global to the shaders and stays until it is set again, so leaving the snowland
    /// look takes a call of ClearLook; the island argument is not read.
    /// </summary>
    public static void ConfigureLook(Island island) => ShaderGlobals.Set("_Snowland", 1);
    public static void ClearLook() => ShaderGlobals.Set("_Snowland", 0);

    /// <summary>Until the highland is seeded, flat land to build on.</summary>
    public static Vector3 SeedHighland(World w)
    {
        // FlatLand is called for what it does to the world; the point returned next is the same
        // for any world, with x and z at 0 and the height at Grid.LandH.
        Island.FlatLand(w);
        return new Vector3(0, Grid.LandH, 0);
    }
}

public static class WastelandGround
{
    public static void Skirt(SceneObject parent, Material? ground) { }
    public static void Reskirt() { }
    public static void Horizon(SceneObject parent) { }
}

public static class WastelandScatter
{
    public static void Build(World w, IslandTerrain t, SceneObject parent) { }
}

public static class WastelandTown
{
    /// <summary>
    /// Equality of a record struct compares cells by reference, so two lots with equal numbers in
    /// separate lists differ, and a copied lot still shares its list of cells.
    /// </summary>
    public readonly record struct Lot(string key, string id, Vector3 at, float yaw, float scale, List<int> cells, Vector3 size, int look);
    public static List<Lot> Lots { get; } = [];
    public static void Build(World w, IslandTerrain t, SceneObject parent) { }
}

public static class WastelandDressing
{
    public static List<Vector3> Lamps { get; } = [];
    public static List<Vector3> Fires { get; } = [];
}

public static class WastelandGrade
{
    public static void Apply() { }
}

public static class WastelandWeather
{
    public static void Ensure(SceneObject host) { }
}

public static class WastelandLook
{
    public static void Ensure(SceneObject host) { }
}

public class BuildLab : Component
{
    /// <summary>
    /// Static, so the materials outlive any one BuildLab. The pair is the key: a picture without a
    /// normal map has its own entry beside the same picture with one.
    /// </summary>
    static readonly Dictionary<(Texture, Texture?), Material> materials = [];

    public bool CloseUp => false;
    public float FloorY(Vector3 at) => 0;
    public float FocusY(Vector3 target) => 0;
    public void CollectWalkWalls(Action<Matrix4x4, Vector3> add) { }
    public void Undo() { }
    public void Redo() { }

    /// <summary>The shared material of everything drawn with one picture and its normal map.</summary>
    public static Material? TexMat(Texture albedo, Texture? normal)
    {
        // A cached material may have been destroyed meanwhile; the Alive test lets such an entry
        // fall through to be made again.
        if (materials.TryGetValue((albedo, normal), out var known) && known.Alive()) return known;
        // Without the shader nothing is stored, so a later call tries again; callers must be ready
        // for null.
        if (Shader.Find("Reedhaven/TexturedLit") is not { } shader) return null;
        var m = new Material(shader, "Kit " + albedo.Name) { MainTexture = albedo };
        m.Set("_BumpMap", normal);
        m.Set("_HasBump", normal is null ? 0 : 1);
        // Written through the indexer because the key may already hold a dead material, on which
        // Add would throw.
        return materials[(albedo, normal)] = m;
    }
}

public sealed class Interiors : Component
{
    public enum View { None, Open, Inside }

    public static Interiors? Current => null;
    public static bool Decorating => false;
    public View view;
    public Vector3 KeepInside(Vector3 p) => p;
}

public static class Wishes
{
    public static void ForgetIsland(string id) { }
}

public static partial class Walkways
{
    public static List<int>? Anchor(Island island, int cell) => null;
    public static List<int>? GalleryPath(Island island, int start, int end, bool requireEnd) => null;
    public static bool PlaceGallery(Island island, int start, int end) => false;
    public static bool PlaceLake(Island island, int cell) => false;
}

public static class HighlandFieldLines
{
    public enum Kind { None, Flags, Fence }

    public static bool Anchor(World w, int k) => false;
    /// <summary>
    /// Puts the lower end first, so a span has one value whichever end it was drawn from: (Fence,
    /// 9, 4) and (Fence, 4, 9) both give (Fence, 4, 9).
    /// </summary>
    public static (Kind kind, int a, int b) Span(Kind kind, int a, int b) => (kind, Math.Min(a, b), Math.Max(a, b));
    public static bool Fits(Island island, (Kind kind, int a, int b) span) => false;
    public static bool Place(Island island, Kind kind, int a, int b) => false;
}

public static class Almanac
{
    public static bool Unlock(string id) => false;
}

public static class BuildSfx
{
    public static void Stroke(string name) { }
    public static void Play(string name, float size, float volume, float gap) { }
}

public class Weather : Component
{
    public enum Season { Spring, Summer, Autumn, Winter }

    public static Weather? Instance => null;
    public Season season;

    /// <summary>
    /// Hides the inherited member of the same name. The last arm takes Winter and also any number
    /// outside the enum, so the switch cannot throw.
    /// </summary>
    public static new string Name(Season s) => s switch { Season.Spring => "春", Season.Summer => "夏", Season.Autumn => "秋", _ => "冬" };

    /// <summary>
    /// Whole months decide and the day does not count: month 2 gives Winter, 3 gives Spring, 11
    /// gives Autumn. Months 12, 1 and 2 reach the last arm, since their numbers do not form one
    /// range.
    /// </summary>
    public static Season SeasonOf(DateTime date) => date.Month switch
    {
        >= 3 and <= 5 => Season.Spring,
        >= 6 and <= 8 => Season.Summer,
        >= 9 and <= 11 => Season.Autumn,
        _ => Season.Winter,
    };
}

public static class PhotoTasks
{
    /// <summary>What a photo shows.</summary>
    public sealed class Frame;
}
