/*
 * Shows stairs, canopies, rocks, cypresses and sacred ornaments in captioned rows. Where a piece
 * needs support, its callback builds that first in the same frame, such as a block behind a
 * staircase or columns under a canopy. Some kinds stand twice with other sizes and another seed,
 * to show how far their shapes vary.
 */
using static Reedhaven.SnowlandExtras;
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>Stairs and roofs of courts, rocks, cypresses, and what makes a building holy.</summary>
public sealed class HighlandKitOrnaments : KitSheet
{
    static readonly Noise.Rng chance = new(0.4f);

    protected override void Fill()
    {
        Stand("AddStoneStaircase", (P, F) =>
        {
            // The block is 0.6 deep around z -0.3, so its foot ends at z 0, and it is 0.5 high:
            // the stairs start from that edge and height.
            Block(P, F, 0, -0.3f, 1, 0.6f, 0, 0.5f, 0.05f, WhiteWall, 0.5f, true);
            AddStoneStaircase(P, F, new(0, 0.5f, 0), 0.5f, 0.5f, 0.6f, 6, -0.05f);
        });
        Stand("StairRun", (P, F) => StairRun(P, F, new(0.3f, 0, 0.3f), new(-0.2f, 0.5f, -0.4f), 0.3f, 0));
        Row();
        foreach (var white in (bool[])[false, true])
            Stand(white ? "CourtCanopy, white" : "CourtCanopy", (P, F) =>
            {
                // Four columns stand at x 0.35 and z 0.165 to either side, inside the canopy's 1
                // by 0.5, and their height of 0.5 is the height at which it lies.
                foreach (var x in (float[])[-0.35f, 0.35f])
                    foreach (var z in (float[])[-1, 1]) CourtColumn(P, F, x, 0.165f * z, 0, 0.5f, 0.04f);
                CourtCanopy(P, F, 0, 0, 1, 0.5f, 0.5f, white);
            });
        Row();
        Stand("DockStone", (P, F) => DockStone(P, F, 0, 0, 0.8f, 0.5f, 0, 0.45f, 4));
        Stand("AddBatteredPolygon", (P, F) => AddBatteredPolygon(P.stone, F, default, 0.3f, 0.22f, 0.3f, 8, StoneLight, 22.5f));
        Stand("Shale", (P, F) =>
        {
            // Each slab is 0.05 thick and sits 0.05 above the last, so the five touch and end at
            // 0.25. They shrink from 0.32 by 0.25 to 0.2 by 0.17.
            for (var i = 0; i < 5; i++) P.stone.Add(Shale(), F * Geo.Mat(0.01f * i, 0.025f + 0.05f * i, 0, 0.32f - 0.03f * i, 0.05f, 0.25f - 0.02f * i, 0.7f * i), StoneWarm);
        });
        Row();
        Stand("AddSculptedCrag", (P, F) => AddSculptedCrag(P.stone, P.plaster, F, default, 0.8f, 0.6f, 1.1f, 12, 5, StoneWarm, chance, true, 0.5f));
        Stand("AddSculptedCrag", (P, F) => AddSculptedCrag(P.stone, P.plaster, F, default, 0.5f, 0.5f, 0.5f, 9, 2, StoneDark, new(0.7f), false, 0.3f));
        Row();
        foreach (var size in (float[])[0.2f, 0.4f]) Stand("Boulder", (P, F) => Boulder(P, F, default, size, chance, false));
        Stand("Boulder, flat", (P, F) => Boulder(P, F, default, 0.4f, chance, true));
        Row();
        Stand("PlantSacredCypress", (P, F) => PlantSacredCypress(P, F, default, 1, 0.03f, chance));
        Stand("PlantSacredCypress", (P, F) => PlantSacredCypress(P, F, default, 0.7f, 0.025f, new(0.7f)));
        Row();
        Stand("AddDharmaWheelAndDeer", (P, F) => AddDharmaWheelAndDeer(P, F, default, 1));
        Stand("AddHangingLantern", (P, F) =>
        {
            // The bar's underside is at 0.18, since it is 0.02 thick around 0.19, and there the
            // lantern hangs.
            P.timber.Box(F, 0, 0.19f, 0, 0.1f, 0.02f, 0.02f, TimberDark);
            AddHangingLantern(P, F, new(0, 0.18f, 0));
        });
        Stand("MiniWheel", (P, F) =>
        {
            // The wheels stand 0.15 apart, and each gets its own index as the last argument.
            for (var i = 0; i < 3; i++) MiniWheel(P, F * Matrix4x4.Translate(new(0.15f * i, 0, 0)), 0.05f, 0.14f, i);
        });
        Row();
        Stand("AddSmoothPrayerFlags", (P, F) =>
        {
            // The posts reach 0.5, so flags tied at 0.48 hang from just below their tops.
            foreach (var x in (float[])[-1, 1]) P.timber.Box(F, 0.6f * x, 0.25f, 0, 0.02f, 0.5f, 0.02f, TimberDark);
            AddSmoothPrayerFlags(P.paint, F, new(-0.6f, 0.48f, 0), new(0.6f, 0.48f, 0), 0.12f, 1);
        });
    }
}
