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
        for (var use = 0; use < Uses.Length - 1; use++)
        {
            if (use % 5 == 0) Row();
            var trade = use;
            Stand($"SetOut {use}", (P, F) => SetOut(P, F, trade, 0.5f, new(0.4f)));
        }
        Row();
        OnWall("AddSacredWallMotif", 0.4f, 0.4f, static (P, s) => AddSacredWallMotif(P, s.At(0, 0, 0.2f, 0), 0, 0, 0));
        OnWall("AddStoneWallRelief", 0.5f, 0.8f, static (P, s) => AddStoneWallRelief(P, s.F, s.cx, s.cz, s.y0, s.h, s.w, s.d, s.taper, new(0.4f)));
        Stand("AddDanbaCornerTurrets", static (P, F) => AddDanbaCornerTurrets(P, F, 0, 0, 0, 0.8f, 0.6f, 0.5f, new(0.4f)));
    }
}
