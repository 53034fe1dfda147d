/*
 * Names the kinds of structure that Placed.type tells apart.
 */
namespace Reedhaven;

public static partial class Houses
{
    public enum PlacedType { House, Pavilion, Tower, Wall, CoveredBridge, ArchBridge }
}
