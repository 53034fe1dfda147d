namespace Reedhaven;

/// <summary>Bridges where paths cross water: none are planned or built yet.</summary>
public static class Bridges
{
    /// <summary>One bridge, planned from the painted paths over water.</summary>
    public sealed class Plan
    {
        public Matrix4x4 inv;
        public float S, hw;
        public bool covered;
        public bool Stepped => false;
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
        foreach (var plan in plans)
            if (plan.Covers(p)) return true;
        return false;
    }

    public static float DeckHeight(Plan b, Vector3 p) => 0.398f;
    public static void Build(World w, IslandTerrain t, HouseParts P, List<Plan> plans) { }
}
