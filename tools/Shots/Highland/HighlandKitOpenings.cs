/*
 * Shows windows, doors, bays and balconies of the highland in their variants. The helpers Window
 * and Door each make a short piece of wall and set the opening into it, so that Fill only names
 * what differs. A positive reveal gives a wall with a real hole, while zero or less gives a solid
 * one with the piece set on its face. Bays and balconies instead hang on walls from OnWall.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>Windows, doors and what hangs out of an upper storey.</summary>
public sealed class HighlandKitOpenings : KitSheet
{
    static readonly Noise.Rng chance = new(0.4f);

    protected override void Fill()
    {
        Window("Window", 0.06f);
        Window("bold, lit", 0.06f, bold: true, lit: true);
        Window("xiangbu", 0.06f, cloth: true);
        Window("flowers, lit", 0.06f, lit: true, flowers: true);
        Row();
        Window("on a thin wall", -0.022f, lit: true);
        Window("lit", -0.022f, lit: true);
        Window("bold, xiangbu, flowers", -0.035f, bold: true, cloth: true, flowers: true);
        Window("flat", 0, lit: true, cloth: true);
        Row();
        Door("Door", 0.06f, rise: 0.05f, seed: 0.9f);
        Door("arch, yak curtain", 0.06f, arch: true, yak: true, rise: 0.1f);
        // A rise below zero puts the floor at the same height as zero does, but the door still
        // receives the -1 itself.
        Door("shop", 0.06f, shop: true, rise: -1);
        Row();
        Door("on a thin wall", 0, yak: true, rise: 0);
        Door("arch, shop", 0, arch: true, shop: true, rise: 0.16f);
        Door("no curtain", 0.06f, rise: 0.05f);
        Row();
        OnWall("AddTibetanSunroomBay", 0.9f, 0.56f, (P, s) => AddTibetanSunroomBay(P, s.F, 0, 0.28f, s.Surf(0, 0.2f), 0.66f, 0.3f, lit: true, 0.5f));
        OnWall("not lit", 0.6f, 0.56f, (P, s) => AddTibetanSunroomBay(P, s.F, 0, 0.28f, s.Surf(0, 0.2f), 0.4f, 0.3f, lit: false, 0.5f));
        Row();
        OnWall("AddTibetanBalcony", 1.1f, 0.66f, (P, s) => AddTibetanBalcony(P, s.F, 0, 0.1f, s.Surf(0, 0.1f), 0.95f, 0.42f, isCedarKham: false, woolBlanket: true, 0.5f));
        OnWall("Kham, AddSingleLogLadder", 1, 0.66f, (P, s) =>
        {
            AddTibetanBalcony(P, s.F, 0.1f, 0.1f, s.Surf(0, 0.1f), 0.7f, 0.42f, isCedarKham: true, woolBlanket: true, 0.5f);
            AddSingleLogLadder(P, s.F, new(-0.4f, 0, 0.25f), new(-0.4f, 0.62f, 0.1f), 0.5f);
        });
    }

    /// <summary>A window in a wall that is cut open for it, or on a thin one.</summary>
    void Window(string name, float reveal, bool bold = false, bool cloth = false, bool lit = false, bool flowers = false) => Stand(name, (P, F) =>
    {
        // The window's size and middle height are shared by the hole and the window, so the two
        // stay in line.
        const float w = 0.13f, h = 0.16f, y = 0.17f;
        var wall = new WallSkin(F, 0, 0, 0.34f, 0.5f, 0, 0.34f, 0.08f);
        // The hole is 0.86 of the window each way, about 0.112 for a width of 0.13, so the window
        // overlaps its edges. It reaches from about 0.101 to 0.239 in height.
        if (reveal > 0) SnowlandExtras.FaceSlab(P.plaster, wall, 0, 0.08f, [new(-0.43f * w, 0.43f * w, y - 0.43f * h, y + 0.43f * h)], Aged(WhiteWall, 0.5f));
        else AddBatteredBox(P.plaster, F, new(0, wall.h / 2, 0), new(wall.w, wall.h, wall.d), wall.taper, Aged(WhiteWall, 0.5f));
        AddTibetanWindow(P, wall.At(0, 0, y, 0), default, w, h, bold, cloth, lit, flowers, 0.5f, chance, reveal);
    });

    /// <summary>A door in its wall, above a street that lies lower by rise.</summary>
    void Door(string name, float reveal, float rise, bool arch = false, bool yak = false, bool shop = false, float seed = 0.4f) => Stand(name, (P, F) =>
    {
        const float w = 0.185f, h = 0.295f;
        // A rise of 0.05 gives a floor at 0.058, and -1 gives 0.008.
        var floor = MathF.Max(rise, 0) + 0.008f;
        // The wall grows with the floor, so 0.42 of it stays above the threshold however high the
        // door lies.
        var wall = new WallSkin(F, 0, 0, 0.44f, 0.5f, 0, floor + 0.42f, 0.08f);
        if (reveal > 0) SnowlandExtras.FaceSlab(P.plaster, wall, 0, 0.08f, [new(-DoorHalf * w, DoorHalf * w, floor, floor + DoorHead * h)], Aged(WhiteWall, 0.5f));
        else AddBatteredBox(P.plaster, F, new(0, wall.h / 2, 0), new(wall.w, wall.h, wall.d), wall.taper, Aged(WhiteWall, 0.5f));
        // Surf gives how far out the tapered wall lies at floor height, so the door meets it
        // there. The taper divided by the wall's height tells the door how much the wall leans per
        // unit of height.
        AddTibetanDoor(P, F, new(0, floor, wall.Surf(0, floor)), w, h, shop, arch, yak, 0.5f, new(seed), reveal, wall.Half0(0) * wall.taper / wall.h, rise);
    });
}
