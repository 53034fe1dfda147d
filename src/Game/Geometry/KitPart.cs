namespace Reedhaven;

/// <summary>The ready-made house pieces. The first twelve are joinery and fittings, the others sculpted models.</summary>
public enum KitPart
{
    Window, Door, Sign, Eave, Balustrade, Meirenkao, Lantern, Bollard, Steps, Planter, MoonGate, Bracket,
    Well, HexPavilion, Pagoda, Paifang, Taihu, RockGarden, Shrine, WallPavilion, Cottage,
    Count,
}
