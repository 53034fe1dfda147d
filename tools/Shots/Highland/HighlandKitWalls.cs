/*
 * Shows the parts from which highland walls are made, then snow, furniture, trees and cloths.
 * Galleries and slabs are built face by face: Around makes one skin and calls back for each of its
 * four sides, so one list of openings is cut into all of them. Other pieces get a simple body
 * where they need one, and OnWall supplies a wall for those that hang.
 */
using static Reedhaven.SnowlandExtras;
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Shots;

/// <summary>Walls and their stones, snow, beams, and what is made of them.</summary>
public sealed class HighlandKitWalls : KitSheet
{
    static readonly Noise.Rng chance = new(0.4f);

    protected override void Fill()
    {
        OnWall("AddCornerQuoins", 0.5f, 0.5f, (P, s) => AddCornerQuoins(P.stone, s.F, s.cx, s.cz, s.y0, s.h, s.w, s.d, s.taper, frontOnly: true));
        Stand("AddStoneCourses", (P, F) => AddStoneCourses(P.stone, F, 0, 0, 0, 0.5f, 0.4f, 0.5f, 0.1f, StoneWall, chance, 0.07f));
        // Each opening is left, right, bottom, top on its face: the first runs from -0.17 to 0.02
        // and from the ground to 0.3. Both wall kinds below share the list, so their faces can be
        // compared.
        List<Vector4> door = [new(-0.17f, 0.02f, 0, 0.3f), new(0.1f, 0.21f, 0.2f, 0.36f)];
        Stand("FaceSlab", (P, F) => Around(F, (s, face) => FaceSlab(P.plaster, s, face, 0.093f, door, Aged(WhiteWall, 0.5f))));
        Row();
        Stand("BondedGalleryFace", (P, F) => Around(F, (s, face) => BondedGalleryFace(P, s, face, door, StoneWarm, chance)));
        Stand("Sector", (P, F) => BandPlan(P.stone, F, [.. Enumerable.Range(0, 16).Select(Star)], 0, 0.4f, 0.3f, 0.25f, StoneWarm, 0.2f));
        Row();

        Stand("SnowBed", (P, F) =>
        {
            // The box's top is at 0.3, where the snow starts; the bed is 0.1 smaller each way than
            // the box's foot, which leaves a margin for the taper.
            AddBatteredBox(P.plaster, F, new(0, 0.15f, 0), new(1.1f, 0.3f, 0.8f), 0.05f, WhiteWall);
            SnowBed(P.plaster, F, new(0, 0.3f, 0), 1, 0.7f, 0.05f);
        });
        Stand("SnowBed on a wall", (P, F) =>
        {
            // Here the snow has the wall's own length and thickness, 0.7 by 0.08, and starts at
            // its top of 0.2.
            P.plaster.Box(F * Geo.Mat(0, 0.1f, 0, 0.7f, 0.2f, 0.08f), RedWall);
            SnowBed(P.plaster, F, new(0, 0.2f, 0), 0.7f, 0.08f, 0.035f);
        });
        Row();

        Stand("SplitBillets", (P, F) => SplitBillets(P, F, chance, 0.3f));
        Stand("Kettle", (P, F) => Kettle(P, F, default, 1));
        Stand("CourtColumn", (P, F) => CourtColumn(P, F, 0, 0, 0, 0.6f, 0.03f));
        Stand("Trestle", (P, F) =>
        {
            Trestle(P, F, default, 0.5f, 0.3f, 0.25f);
            // The cloth lies 0.001 above the trestle's 0.25, so that the two surfaces do not
            // flicker through each other.
            WovenRunner(P, F, 0, 0.251f, -0.1f, 0.25f, 0, 0.12f, Cobalt, false, 0.15f);
        });
        Stand("WovenRunner", (P, F) => WovenRunner(P, F, 0, 0.01f, -0.2f, 0.2f, 0.4f, 0, RedWall, true));
        Row();
        Stand("Poplar", (P, F) => Poplar(P, F, default, 0.8f, chance));
        // The same tree and size with another seed, to show what chance changes.
        Stand("Poplar", (P, F) => Poplar(P, F, default, 0.8f, new(0.7f)));
        Stand("Juniper", (P, F) => Juniper(P, F, default, 1.5f, chance));
        Row();
        OnWall("HangingCloth", 0.6f, 0.5f, (P, s) => HangingCloth(P, s.At(0, 0, 0.4f, 0.02f), -0.2f, 0.2f, 0, 0, 0.25f, blue: false));
        OnWall("Valance", 0.8f, 0.5f, (P, s) => Valance(P, s, 1));
    }

    /// <summary>
    /// Openings given to every face must also fit the narrower sides, which are 0.7 wide at the
    /// foot, so they have to stay well within 0.35 of the middle.
    /// </summary>
    static void Around(Matrix4x4 F, Action<WallSkin, int> face)
    {
        var s = new WallSkin(F, 0, 0, 0.9f, 0.7f, 0, 0.55f, 0.08f);
        for (var i = 0; i < 4; i++) face(s, i);
    }
}
