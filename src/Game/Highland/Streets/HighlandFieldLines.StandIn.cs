namespace Reedhaven;

/// <summary>Lines of prayer flags and fences: none can be strung yet.</summary>
public static class HighlandFieldLines
{
    public enum Kind { None, Flags, Fence }

    public static bool Anchor(World w, int k) => false;
    public static (Kind kind, int a, int b) Span(Kind kind, int a, int b) => (kind, Math.Min(a, b), Math.Max(a, b));
    public static bool Fits(Island island, (Kind kind, int a, int b) span) => false;
    public static bool Place(Island island, Kind kind, int a, int b) => false;

    /// <summary>Adds every line that the player has drawn to what is to stand between the houses.</summary>
    internal static void Choose(World w, IslandTerrain t, DetailPlan plan)
    {
    }
}
