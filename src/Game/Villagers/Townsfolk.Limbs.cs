/*
 * Builds arms and legs from separate meshes and hangs them on the spine and the pelvis, which must
 * exist before Limbs is called. Each mesh starts at its own joint and reaches down along negative
 * y, so turning the part bends the limb there. Limbs keeps the shoulders, elbows, hips and knees
 * in the person for whatever poses them later. The outfit decides cloth, bare skin and footwear,
 * partly by comparing colours.
 */
namespace Reedhaven;

// Arms and legs with their sleeves, cuffs and shoes.
public sealed partial class Townsfolk
{
    void Limbs(Person p, Outfit o, Color skin, Frame f)
    {
        for (var s = -1; s <= 1; s += 2)
        {
            var arm = Part(p.spine, s < 0 ? "ArmL" : "ArmR", UpperArm(o, skin), new(s * (f.w * f.sw - 0.005f), 0.31f, 0));
            // The forearm hangs at -0.29 because the tube of UpperArm ends there; the two lengths
            // must change together.
            var forearm = Part(arm, "Forearm", Forearm(p, o, skin, s), new(0, -0.29f, 0));
            if (s < 0) (p.shL, p.elL) = (arm, forearm);
            else (p.shR, p.elR) = (arm, forearm);
        }
        // Drawn once before the loop, so both shoes get the same colour. Only women in Ink shoes
        // cause a draw.
        Color? pompom = !p.woman || !Same(o.shoe, Ink) ? null : R() < 0.5f ? Ribbon : PinkPetal;
        for (var s = -1; s <= 1; s += 2)
        {
            // What hangs from the waist must close over them.
            var wide = o.gown || o.skirt ? 0.7f : 1;
            var thigh = new CreatureMesh();
            // The squared width thins the hip of slim people but never thickens it: 0.9 gives 0.81
            // and a radius of about 0.063, while 1.2 stays at 0.078.
            thigh.Tube(default, new(0, -0.43f, 0), 0.078f * wide * MathF.Min(1, f.w * f.w), 0.062f * wide, o.legs, seg: 10, flat: 0.85f);
            // Hips move apart by half of what the body gains in width: at 1.2 the factor is 1.1
            // and the offset 0.0935.
            var leg = Part(p.pelvis, s < 0 ? "LegL" : "LegR", thigh, new(s * 0.085f * (1 + 0.5f * (f.w - 1)), -0.02f, 0));
            var shin = Part(leg, "Shin", Shin(o, skin, pompom), new(0, -0.43f, 0));
            if (s < 0) (p.hipL, p.knL) = (leg, shin);
            else (p.hipR, p.knR) = (leg, shin);
        }
    }

    /// <summary>Fills the gap that opens where two pieces bend.</summary>
    static void Joint(CreatureMesh m, float r, Color colour) => m.Ellipsoid(default, new(r), colour, seg: 10, rings: 5);

    static CreatureMesh UpperArm(Outfit o, Color skin)
    {
        // The pattern belongs to the cloth of the top, so bare skin, a magua or a yoke of another
        // colour leaves the arm plain.
        var m = new CreatureMesh { Pattern = !o.vest && !o.magua && Same(o.yoke, o.top) ? o.topPat : Plain };
        var colour = o.vest ? skin : o.magua ? Ink : o.yoke;
        m.Ellipsoid(default, new(0.056f, 0.03f, 0.056f), colour, seg: 10, rings: 3, cut: 0);
        m.Tube(default, new(0, -0.29f, 0), 0.056f, 0.05f, colour, seg: 10);
        return m;
    }

    CreatureMesh Forearm(Person p, Outfit o, Color skin, int s)
    {
        var m = new CreatureMesh();
        Joint(m, 0.05f, o.vest ? skin : o.top);
        if (o.vest) Down(0, 0.24f, 0.046f, 0.04f, skin);
        else if (o.rolledSleeves)
        {
            // Pattern holds for the pieces added after it, so it is set back before the turned-up
            // edge and the skin.
            m.Pattern = o.topPat;
            Down(0, 0.08f, 0.052f, 0.054f, o.top);
            m.Pattern = Plain;
            // The roll spans 0.07 to 0.11 and covers both the end of the sleeve at 0.08 and the
            // start of the bare arm at 0.1.
            Down(0.07f, 0.11f, 0.058f, 0.058f, Color.Lerp(o.top, RiceWhite, 0.2f));
            Down(0.1f, 0.25f, 0.04f, 0.035f, skin, 8);
        }
        else
        {
            m.Pattern = o.magua ? Plain : o.topPat;
            Down(0, 0.24f, 0.05f, 0.066f, o.top);
            m.Pattern = Plain;
            // Begins above the sleeve's end and is slightly wider, which hides the edge.
            Down(0.215f, 0.245f, 0.068f, 0.069f, o.magua ? MoonWhite : Same(o.yoke, o.top) ? o.cuff : o.yoke);
        }

        // Hand and thumb
        m.Ellipsoid(new(0, -0.29f, 0.006f), new(0.03f, 0.048f, 0.021f), skin, seg: 8, rings: 6);
        // The sign is turned against the side, so both thumbs point towards the body.
        m.Ellipsoid(new(-0.022f * s, -0.27f, 0.018f), new(0.011f, 0.024f, 0.011f), skin, seg: 6, rings: 4);
        // Each forearm draws for itself, so a bracelet may be on one wrist, both or neither. The
        // tests before R() keep men and children from using up a draw.
        if (p.woman && p.role != Role.Child && R() < 0.4f) Down(0.245f, 0.255f, 0.034f, 0.034f, R() < 0.5f ? Silver : Geo.Hex("#6fa58a"), 8);
        return m;

        void Down(float from, float to, float r0, float r1, Color c, int seg = 10) => m.Tube(new(0, -from, 0), new(0, -to, 0), r0, r1, c, seg: seg);
    }

    static CreatureMesh Shin(Outfit o, Color skin, Color? pompom)
    {
        var m = new CreatureMesh();
        Joint(m, 0.06f * (o.gown || o.skirt ? 0.7f : 1), o.legs);
        // Loose trousers widen downwards from 0.062 to 0.068; under wraps, a gown or a skirt they
        // taper to 0.05 instead.
        var wide = !o.wraps && !o.gown && !o.skirt;
        m.Tube(default, new(0, o.rolled ? -0.2f : -0.4f, 0), 0.062f, wide ? 0.068f : 0.05f, o.legs, seg: 10);
        if (o.rolled)
        {
            m.Tube(new(0, -0.17f, 0), new(0, -0.21f, 0), 0.07f, 0.07f, Color.Lerp(o.legs, RiceWhite, 0.25f), seg: 10);
            m.Tube(new(0, -0.2f, 0), new(0, -0.41f, 0), 0.042f, 0.034f, skin);
        }
        // Six bands of 0.04 at steps of 0.045 leave narrow gaps where the trousers show. The last
        // one ends at -0.385, above the shoe.
        for (var k = 0; o.wraps && k < 6; k++)
            m.Tube(new(0, -0.12f - 0.045f * k, 0), new(0, -0.16f - 0.045f * k, 0.004f), 0.054f - 0.002f * k, 0.052f - 0.002f * k,
                RiceWhite * (k % 2 == 0 ? 0.95f : 0.85f), seg: 10);
        // The Sandal colour doubles as the sign for a bare foot, so another shade of sandal would
        // be built as a closed shoe.
        if (Same(o.shoe, Sandal)) BareFoot(m, skin);
        else Shoe(m, o.shoe, pompom);
        return m;
    }

    static void BareFoot(CreatureMesh m, Color skin)
    {
        m.Ellipsoid(new(0, -0.452f, 0.035f), new(0.045f, 0.012f, 0.105f), Sandal, seg: 10, rings: 4);
        m.Ellipsoid(new(0, -0.432f, 0.03f), new(0.036f, 0.02f, 0.09f), skin, seg: 8, rings: 5);
        m.Tube(new(-0.04f, -0.44f, 0.07f), new(0.04f, -0.44f, 0.07f), 0.007f, 0.007f, StrawDark, seg: 4);
    }

    static void Shoe(CreatureMesh m, Color shoe, Color? pompom)
    {
        m.Ellipsoid(new(0, -0.435f, 0.035f), new(0.042f, 0.033f, 0.1f), shoe, seg: 10, rings: 6, cut: -0.3f);
        m.Ellipsoid(new(0, -0.455f, 0.035f), new(0.044f, 0.01f, 0.102f), Sole, seg: 10, rings: 4);
        // Yellow likewise selects the tiger shoe, and it goes before any pompom.
        if (Same(shoe, Yellow))
            // A tiger's face on a child's toes
            for (var s = -1; s <= 1; s += 2)
            {
                m.Ellipsoid(new(0.016f * s, -0.42f, 0.11f), new(0.009f), Ink);
                m.Ellipsoid(new(0.022f * s, -0.405f, 0.085f), new(0.01f, 0.012f, 0.008f), Yellow);
            }
        else if (pompom is { } c) m.Ellipsoid(new(0, -0.425f, 0.1f), new(0.022f, 0.015f, 0.025f), c, seg: 6, rings: 4);
    }
}
