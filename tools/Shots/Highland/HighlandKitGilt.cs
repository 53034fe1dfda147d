/*
 * Shows gilt roofs, ornaments of the ridge, prayer wheels, carved syllables and flags in rows on
 * one sheet. Fill gives each piece a caption and a callback that builds it into the parts it
 * receives, and Row ends a row. Roofs go through one local helper that puts walls under them,
 * while syllables and flags get stones, drums or posts to sit on.
 */
using static Reedhaven.SnowlandExtras;
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>Gilt roofs and crowns, flags, prayer wheels and the five syllables.</summary>
public sealed class HighlandKitGilt : KitSheet
{
    static readonly Noise.Rng chance = new(0.4f);

    protected override void Fill()
    {
        Stand("AddTibetanGildedRoof", (P, F) => Roof(P, F, 1.1f, 0.9f, 0.3f, squareSpire: false));
        Stand("square", (P, F) => Roof(P, F, 0.6f, 0.6f, 0.3f, squareSpire: true));
        Row();
        Stand("AddRoofFinial", (P, F) => AddRoofFinial(P, F, default, true, chance));
        Stand("mast", (P, F) => AddRoofFinial(P, F, default, false, chance));
        Stand("RidgeLion", (P, F) => RidgeLion(P, F, default, new(0.6f, 0, 1), 1.12f));
        Stand("AddRooftopCanopyTent", (P, F) => AddRooftopCanopyTent(P, F, 0, 0, 0, 0.6f, 0.42f));
        Row();
        OnWall("AddPrayerWheelRow", 0.8f, 0.3f, (P, s) => AddPrayerWheelRow(P, s.F, 0, 0.05f, s.Surf(0, 0.05f), 0.7f));
        Row();
        Stand("Stamp", (P, F) =>
        {
            for (var i = 0; i < 5; i++)
            {
                // The five stones run from x 0.28 down to -0.28 in steps of 0.14; each is 0.13
                // wide, which leaves gaps of 0.01.
                var stone = F * Matrix4x4.Translate(new(0.14f * (2 - i), 0.1f, 0));
                P.stone.Box(stone, 0, 0, 0, 0.13f, 0.2f, 0.04f, StoneWarm);
                // Half the stone's thickness of 0.04 brings the syllable out to its front face.
                SnowlandInscription.Stamp(P.stone, stone * Matrix4x4.Translate(new(0, 0, 0.02f)), i, 0.11f, 0.18f, 0.006f, StoneLight);
            }
        });
        Stand("OnDrum", (P, F) =>
        {
            for (var i = 0; i < 5; i++)
            {
                var drum = F * Matrix4x4.Translate(new(0.14f * (2 - i), 0.1f, 0));
                // The drum's scale of 0.0579 stays just under the 0.06 given to OnDrum, so change
                // the two together.
                P.roof.Add(Geo.Cyl16Closed, drum * Geo.Mat(0, 0, 0, 0.0579f, 0.2f, 0.0579f), CopperWarm);
                SnowlandInscription.OnDrum(P.roof, drum, i, 0.06f, GoldTrim);
            }
        });
        Row();
        Stand("AddPrayerFlagLine", (P, F) =>
        {
            // The posts are 0.5 high, and the line is tied at 0.48, just under their tops.
            foreach (var x in (float[])[-1, 1]) P.timber.Box(F, 0.6f * x, 0.25f, 0, 0.02f, 0.5f, 0.02f, TimberDark);
            AddPrayerFlagLine(P.paint, F, new(-0.6f, 0.48f, 0), new(0.6f, 0.48f, 0), 0.12f, 1.3f);
        });

        static void Roof(HouseParts P, Matrix4x4 F, float width, float depth, float height, bool squareSpire)
        {
            // The walls take 0.8 of the roof's width and depth, so a roof 1.1 wide stands on 0.88
            // and overhangs. They end at 0.2, the height at which the roof is set.
            AddBatteredBox(P.plaster, F, new(0, 0.1f, 0), new(0.8f * width, 0.2f, 0.8f * depth), 0.04f, Aged(RedWall, 0.4f));
            AddTibetanGildedRoof(P, F, new(0, 0.2f, 0), width, depth, height, squareSpire);
        }
    }
}
