namespace Reedhaven;

// All that stands between the houses of the highland
public static partial class TibetanHouses
{
    /// <summary>
    /// The steps that choose it. Each keeps clear of the cells that earlier ones have taken in <see cref="DetailPlan.cells"/>, so their
    /// order decides who yields. Pavilions take none: they stand on cells of their own. Neither do street scenes, deposits and walkways.
    /// </summary>
    internal static readonly (string name, Action<World, IslandTerrain, DetailPlan> choose)[] Details =
    [
        ("pavilions", Pavilions),
        ("street pieces", StreetPieces),
        ("market tea", SnowlandExtras.MarketTea),
        ("flags across streets", FlagsAcrossStreets),
        ("field lines", HighlandFieldLines.Choose),
        ("street scenes", SnowlandExtras.StreetScenes),
        ("deposits", SnowlandExtras.DressDeposits),
        ("walkways", Walkways.Choose),
    ];
}
