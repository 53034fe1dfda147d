/*
 * Shows dressed walls and the friezes, cornices and roofs along their tops. Ornaments of a single
 * face are put on walls from OnWall, while whole walls are made by Block, whose returned skin
 * tells the next calls where the surface lies. A wall must therefore exist before its masonry,
 * windows or cornice can be placed.
 */
using static Reedhaven.SnowlandExtras;
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>Dressed walls and what runs along their tops.</summary>
public sealed class HighlandKitMasonry : KitSheet
{
    static readonly Noise.Rng chance = new(0.4f);

    protected override void Fill()
    {
        OnWall("AddTibetanBracketRow", 0.6f, 0.3f, (P, s) => AddTibetanBracketRow(P, s.F, -0.22f, 0.22f, 0.22f, s.Surf(0, 0.22f), 5, 1));
        OnWall("AddCarvedFascia", 0.6f, 0.3f, (P, s) => AddCarvedFascia(P, s.F, -0.25f, 0.25f, 0.24f, s.Surf(0, 0.22f), 0.5f, 1));
        OnWall("AddCedarJoistEnds", 0.6f, 0.3f, (P, s) => AddCedarJoistEnds(P, s.F, 0, 0.2f, s.Surf(0, 0.2f), 0.54f, 0.5f));
        Row();
        // The frieze gets the wall's width and depth at the top, where the taper has narrowed
        // them: with a taper of 0.05, a width of 0.8 would become 0.76.
        foreach (var grand in (bool[])[false, true])
            OnWall(grand ? "AddBianmaFrieze, grand" : "AddBianmaFrieze", 0.8f, 0.35f, (P, s) =>
                AddBianmaFrieze(P, s.F, 0, 0, s.Top, s.w * (1 - s.taper), s.d * (1 - s.taper), grand, grand, 0.5f, chance));
        Row();

        // Wall runs first, as an argument, so the block is built and its skin goes straight into
        // Masonry. The wash is given to both so that the stones match the wall behind them.
        Stand("Block, Masonry", (P, F) => Masonry(P, Wall(P, F, WhiteWall), WhiteWall, 0.8f, 0.5f, chance, 15, 0.3f, true));
        Stand("Masonry, bare stone", (P, F) => Masonry(P, Wall(P, F, StoneWall), StoneWall, 1, 0.5f, chance, 15, 1, false));
        Row();
        foreach (var grand in (bool[])[false, true])
            Stand(grand ? "Cornice, grand" : "Cornice", (P, F) =>
            {
                var s = Wall(P, F, grand ? RedWall : WhiteWall);
                // Cornice and roof take the same skin, so they follow one wall if its size
                // changes.
                Cornice(P, s, 0.5f, chance, grand, grand);
                FlatRoof(P, s, 0.5f, chance, finials: false);
            });
        Row();
        Stand("WindowGrid", (P, F) =>
        {
            var s = Block(P, F, 0, 0, 1.7f, 0.8f, 0, 0.9f, 0.07f, WhiteWall, 0.5f, true);
            WindowGrid(P, s, 15, [0.26f, 0.53f], 0.085f, 0.115f, 0.3f, 0.5f, chance, 0.24f, null, true, true);
            Cornice(P, s, 0.5f, chance, true, true);
        });
    }

    static WallSkin Wall(HouseParts P, Matrix4x4 F, Color wash) => Block(P, F, 0, 0, 1, 0.7f, 0, 0.7f, 0.07f, wash, 0.5f, true);
}
