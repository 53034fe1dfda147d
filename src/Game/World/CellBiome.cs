namespace Reedhaven;

/// <summary>The planting or surface painted on a cell: up to Lotus in the water town, from Labrang on in the highland.</summary>
public enum CellBiome : byte
{
    Default, Bamboo, Rice, AutumnGrove, Lotus,
    Labrang, PilgrimPath, Thermal, Glacier, Moraine, Fan,
}
