namespace Reedhaven;

/// <summary>The rooms of the houses: none can be opened yet.</summary>
public sealed partial class Interiors
{
    public enum View { None, Open, Inside }

    public static Interiors? Current => null;
    public static bool Decorating => false;
    public View view;
    public Vector3 KeepInside(Vector3 p) => p;

    /// <summary>The house that is planned, and its sheet.</summary>
    public Houses.Placed house = null!;
    public HouseSpec spec = new();

    /// <summary>Openings through which one sees in and out, with their lower and upper corners.</summary>
    public readonly List<(Vector3 lo, Vector3 hi)> holes = [];

    static string RoomKey(Room r) => $"{r.block}.{r.level}.{r.bay0}{(r.strip ? "s" : "")}";

    public void Enter(Room r)
    {
        cur = r;
        curRoom = r.id;
        (y0, y1) = (r.lo.Y, r.hi.Y);
    }
}
