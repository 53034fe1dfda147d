/*
 * Answers each question about wishes with nothing: empty lists, zero counts, and lantern and
 * island calls that change no state.
 */
namespace Reedhaven;

/// <summary>What the villagers wish for: nothing yet.</summary>
public static class Wishes
{
    public readonly record struct Kind(string who, string ask);
    public sealed record Wish(int kind);

    /// <summary>What stands in the town, counted.</summary>
    public sealed class Census
    {
        public int houses, bridges, trees;
        public int Kind(string k) => 0;
    }

    public static IReadOnlyList<Kind> Kinds => [];
    public static IReadOnlyList<Wish> Open3 => [];
    /// <summary>
    /// Looks at neither argument; each call gives a new object, so changing its fields affects no
    /// other caller.
    /// </summary>
    public static Census Count(World world, List<Houses.Placed> placed) => new();
    public static int LanternBest => 0;
    public static void LanternCrossed(int bridges) { }
    public static void ForgetIsland(string id) { }
}
