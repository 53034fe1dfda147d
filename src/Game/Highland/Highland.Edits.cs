/*
 * Picks the choices offered for a placed building: pavilions take theirs from TibetanHouses, both
 * kinds of bridge share one tab, and other types get an empty array.
 */
using static Reedhaven.Houses;

namespace Reedhaven;

// What can be chosen for the buildings of the highland
public sealed partial class Highland
{
    static readonly EditTab[] bridges =
        [new("", [new("桥型", ["/type"], [(Called.LogBridge, "0"), (Called.FlagBridge, "1"), (Called.PierBridge, "2"), (Called.LakePier, "3")])])];

    public override EditTab[] Edits(PlacedType type) => type switch
    {
        PlacedType.Pavilion => TibetanHouses.PavilionChoices,
        PlacedType.CoveredBridge or PlacedType.ArchBridge => bridges,
        _ => [],
    };
}
