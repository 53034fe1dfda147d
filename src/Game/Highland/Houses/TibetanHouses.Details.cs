namespace Reedhaven;

public static partial class TibetanHouses
{
    /// <summary>The steps that choose what stands between the houses, as those of the water town do: none yet.</summary>
    internal static readonly (string name, Action<World, IslandTerrain, DetailPlan> choose)[] Details = [];
}
