namespace Reedhaven;

/// <summary>What the player's hand holds. Only the tools up to Erase change cells.</summary>
public enum Tool
{
    Water, Land, Tree, House, Path, Pavilion, Erase,
    Edit, Custom, Look, RiverLantern, Flare,
}
