using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>What furnishes highland streets and courts, and the goods before each kind of shop.</summary>
public sealed class HighlandShrinesPieces : KitSheet
{
    protected override void Fill()
    {
        Stand("AddButterLampPillar", static (P, F) => AddButterLampPillar(P, F, new(0)));
        Stand("AddManiWall", static (P, F) => AddManiWall(P, F, new(0)));
        Row();
        Stand("AddCarpetStall", static (P, F) => AddCarpetStall(P, F, new(0)));
        Stand("AddPlazaSangTower", static (P, F) => AddPlazaSangTower(P, F, new(0)));
        Row();
        Stand("AddTarchenMast", static (P, F) => AddTarchenMast(P, null, default));
        Row();
        Stand("AddGuardianSnowLion", static (P, F) => AddGuardianSnowLion(P, F, default, 1.5f));
        Stand("AddButterLampAltar", static (P, F) => AddButterLampAltar(P, F, default, 0.6f));
        Stand("AddCourtyardLife", static (P, F) => AddCourtyardLife(P, F, default, new(0.4f)));
    }
}
