/*
 * Sets out household goods, yard furniture and shelters of the highland in captioned rows. One
 * generator with a fixed seed serves the pieces that take chance, and pieces whose methods already
 * have the callback's parameters are passed by name.
 */
using static Reedhaven.SnowlandExtras;

namespace Reedhaven.Shots;

/// <summary>What stands at walls and in yards of the highland.</summary>
public sealed class HighlandKitHousehold : KitSheet
{
    protected override void Fill()
    {
        Noise.Rng chance = new(0.4f);
        Stand("PottedFlowers", (P, F) => PottedFlowers(P, F, default, chance, 1.8f));
        Stand("FirewoodStack", (P, F) => FirewoodStack(P, F, default, 0, chance, 0.3f));
        Stand("ClayJar", (P, F) => ClayJar(P, F, default, chance, 1.5f));
        Stand("SackPile", (P, F) => SackPile(P, F, default, chance));
        Stand("WaterBucket", (P, F) => WaterBucket(P, F, default));
        Stand("RugOnRail", (P, F) => RugOnRail(P, F, new(0, 0.2f, 0), 0, 0.3f, chance));
        Stand("Haystack", (P, F) => Haystack(P, F, default, 0.8f));
        Row();
        // At half size and 0.4 lower, what the niche has at height 0.8 comes to lie at 0, and
        // anything beneath that falls below the sheet's ground.
        Stand("StupaNiche", (P, F) => StupaNiche(P, F * Geo.Mat(0, -0.4f, 0, 0.5f, 0.5f, 0.5f)));
        Stand("DungWall", (P, F) => DungWall(P, F, default, 0, chance, 7, 5));
        Stand("GuardDen", GuardDen);
        Stand("FoldedSaddle", FoldedSaddle);
        Stand("HitchingRail", HitchingRail);
        Row();
        Stand("TimberTrough", (P, F) => TimberTrough(P, F, 0, stone: false));
        Stand("CaravanFold", CaravanFold);
        Row();
        Stand("PackRelay", (P, F) => PackRelay(P, F, chance));
    }
}
