/*
 * Sets out street pieces, wall ornaments and shop goods in rows, each built at the origin and then
 * given its place on the sheet. Stand takes a piece as it is built, Found also flattens what
 * reaches below the ground, and OnWall first puts up a white wall for the ornament to sit on. The
 * order of calls in Fill is the order on the sheet.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>What furnishes highland streets and courts, and the goods before each kind of shop.</summary>
public sealed class HighlandShrinesPieces : KitSheet
{
    protected override float RowGap => 30;

    protected override void Fill()
    {
        Found("AddButterLampPillar", static (P, F) => AddButterLampPillar(P, F, new(0)));
        Found("AddManiWall", static (P, F) => AddManiWall(P, F, new(0)));
        Row();
        Found("AddCarpetStall", static (P, F) => AddCarpetStall(P, F, new(0)));
        Found("AddPlazaSangTower", static (P, F) => AddPlazaSangTower(P, F, new(0)));
        Row();
        Found("AddTarchenMast", static (P, F) => AddTarchenMast(P, null, default));
        Found("AddGlacierBoulders", static (P, F) => AddGlacierBoulders(P, F, new(0.4f), new IslandTerrain()));
        Row();
        Stand("AddGuardianSnowLion", static (P, F) => AddGuardianSnowLion(P, F, default, 1.5f));
        Stand("AddButterLampAltar", static (P, F) => AddButterLampAltar(P, F, default, 0.6f));
        Stand("AddCourtyardLife", static (P, F) => AddCourtyardLife(P, F, default));
        for (var use = 0; use < Uses.Length - 1; use++)
        {
            // Breaks before 0, 5, 10 and so on, so the goods begin on a row of their own and no
            // row holds more than five.
            if (use % 5 == 0) Row();
            var trade = use;
            Stand($"SetOut {use}", (P, F) => SetOut(P, F, trade, 0.5f, new(0.4f)));
        }
        Row();
        OnWall("AddSacredWallMotif", 0.4f, 0.4f, static (P, s) => AddSacredWallMotif(P, s.At(0, 0, 0.2f, 0), 0, 0, 0));
        OnWall("AddStoneWallRelief", 0.5f, 0.8f, static (P, s) => AddStoneWallRelief(P, s.F, s.cx, s.cz, s.y0, s.h, s.w, s.d, s.taper, new(0.4f)));
        Stand("AddDanbaCornerTurrets", static (P, F) => AddDanbaCornerTurrets(P, F, 0, 0, 0, 0.8f, 0.6f, 0.5f, new(0.4f)));
    }
    /// <summary>A piece with a footing.</summary>
    void Found(string name, Action<HouseParts, Matrix4x4> build) => Stand(name, (P, F) =>
    {
        build(P, F);
        // Has to follow build, as it works on the vertices already there: one at -0.3 is raised to
        // 0, so the footing ends flat at the ground.
        Bury(P, 0);
    });
}
