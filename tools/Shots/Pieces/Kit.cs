namespace Reedhaven.Shots;

/// <summary>The ready-made house pieces.</summary>
public sealed class Kit() : PieceSheet("Kit", name => name switch
{
    "Balustrade" or "Planter" => 0.1f,
    "Meirenkao" => 0.12f,
    "Lantern" => 0.1f,
    "MoonGate" => 0.2f,
    "Well" => 0.3f,
    "Taihu" => 0.5f,
    "RockGarden" => 0.22f,
    "Shrine" => 0.36f,
    "Paifang" => 1.5f,
    "Pagoda" => 3.2f,
    "HexPavilion" or "WallPavilion" => 1,
    "Cottage" => 0.62f,
    _ => 0.16f,
});
