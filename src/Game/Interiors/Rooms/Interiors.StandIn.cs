namespace Reedhaven;

/// <summary>The rooms of the houses: none can be opened yet.</summary>
public sealed partial class Interiors
{
    public enum View { None, Open, Inside }

    public static Interiors? Current => null;
    public View view;
    public Vector3 KeepInside(Vector3 p) => p;

    /// <summary>The house that is planned, and its sheet.</summary>
    public Houses.Placed house = null!;
    public HouseSpec spec = new();
    public Island island = null!;
    public int level, room;
    public SceneObject? root;
    public Mesh? mesh;
    public Material? material;
    public GeoBuilder? geo;
    public int pieces, lampPieces;
    readonly HashSet<int> lampRooms = [];
    public Item? selected;
    public string? pendingSelect;
    public int uiVersion;

    /// <summary>Openings through which one sees in and out, with their lower and upper corners.</summary>
    public readonly List<(Vector3 lo, Vector3 hi)> holes = [];
}
