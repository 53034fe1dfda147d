namespace Reedhaven.Workshop;

/// <summary>
/// The game can take lighter versions of goods and lattices cut out as flat panels. The workshop's own pieces are
/// light from the start, so both shelves are empty.
/// </summary>
static class Lean
{
    [Piece("GoodsLean")] static GoodsLean Goods() => new();
    [Piece("Lattice/LatticeAtlas")] static LatticeAtlas Lattices() => new();
}
