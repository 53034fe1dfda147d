/*
 * Sets out masts, a stove and two kinds of roof on one sheet, each under its own caption. Pieces
 * that need something to sit on get a plain body first, either a box or the wall that OnWall hands
 * over.
 */
using static Reedhaven.SnowlandExtras;
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>Masts, stoves and roofs of palaces and temples.</summary>
public sealed class HighlandKitCourtyards : KitSheet
{
    protected override void Fill()
    {
        Noise.Rng chance = new(0.4f);
        Stand("AddBrocadeBannerMast", (P, F) => AddBrocadeBannerMast(P, F, default, 1.2f));
        Stand("AddTarchenMast", (P, F) => AddTarchenMast(P, F, default, 1.1f, chance));
        Stand("AddCourtyardSangStove", (P, F) => AddCourtyardSangStove(P, F, default, 1));
        Stand("AddPitchedEaveSkirt", (P, F) =>
        {
            P.plaster.Box(F * Geo.Mat(0, 0.25f, 0, 0.4f, 0.5f, 0.4f), WhiteWall);
            // The skirt is as wide and deep as the box, 0.4 each way, and starts at 0.35, below
            // the box's top at 0.5.
            AddPitchedEaveSkirt(P, F, 0, 0, 0.35f, 0.4f, 0.4f, 0.1f, 0.08f, SlateRoof, cornerBells: true);
        });
        OnWall("FlatRoof", 0.8f, 0.5f, (P, s) => FlatRoof(P, s with { d = 0.6f }, 0.5f, chance, finials: true));
    }
}
