namespace Reedhaven.Workshop;

/// <summary>
/// The game can take lighter versions of goods and lattices cut out as flat panels. The workshop's own pieces are
/// light from the start; only windows have a lighter form, for rows of narrow leaves.
/// </summary>
static class Lean
{
    [Piece("GoodsLean")] static GoodsLean Goods() => new() { parts = [Resources.Load<Mesh>("Kit/NarrowWindow")] };
    [Piece("Lattice/LatticeAtlas")] static LatticeAtlas Lattices() => new();
}
