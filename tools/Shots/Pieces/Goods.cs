namespace Reedhaven.Shots;

/// <summary>What shops, stalls, yards and decks are dressed with.</summary>
public sealed class Goods() : PieceSheet("Goods", name => name is "Awning" or "Canopy" ? 0.092f : 0.192f);
