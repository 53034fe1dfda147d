/*
 * Builds a villager's head as a single mesh of simple solids and hangs it on the spine. Head sets
 * the scale and lays down the skull, then hands the same mesh to the methods for face, hair,
 * flower, beard and hat, which add their shapes around it. They work in the frame of the head,
 * with the face towards +Z and the crown towards +Y. Their sizes are plain numbers fitted to each
 * other, so a change to the skull calls for a look at hair and hats too. The mesh keeps its matrix
 * and pattern between calls, so whoever changes them has to set them back.
 */
namespace Reedhaven;

// Faces, hair and hats.
public sealed partial class Townsfolk
{
    static readonly Color Petal = Geo.Hex("#f6f2e8"), PinkPetal = Geo.Hex("#e89aac");

    void Head(Person p, Outfit o, Color skin)
    {
        var child = p.role == Role.Child;
        var m = new CreatureMesh();
        // Children have large heads.
        var size = Matrix4x4.Scale(new Vector3(child ? 1.18f : 1));
        // Only the skull is tilted; the matrix is set back to plain size below, so face, hair and
        // hat stay upright but still grow with a child's head.
        m.M = size * Matrix4x4.TRS(new(0, 0.055f, 0), Rotation.Euler(-8, 0, 0), Vector3.One);
        m.Ellipsoid(default, new(p.woman ? 0.0776f : 0.08f, 0.11f, 0.09f), skin, seg: 16, rings: 12);
        m.M = size;
        Face(m, o, skin, rosy: p.woman || child);
        HairOf(m, o);
        // The flower sits where a hat would cover it, so it needs a bare head.
        if (o.flower && o.hatKind == HatKind.None) Flower(m);
        if (o.beard) Beard(m);
        Hat(m, o, p.woman);
        // The offset is not multiplied by size, so a child's larger head still starts from the
        // same point on the spine.
        p.head = Part(p.spine, "Head", m, new(0, 0.46f, 0.005f));
    }

    static void Face(CreatureMesh m, Outfit o, Color skin, bool rosy)
    {
        // Brows turn grey only with grey hair; otherwise they are dark, whatever the hair colour.
        Color eye = Geo.Hex("#1c1816"), brow = Same(o.hair, GreyHair) ? GreyHair : Geo.Hex("#2a2420");
        // The sign s mirrors eyes, brows, ears and cheeks. The brow's roll is multiplied by it
        // too, or both would slant the same way.
        for (var s = -1; s <= 1; s += 2)
        {
            Small(new(0.03f * s, 0.068f, 0.086f), new(0.012f, 0.008f, 0.006f), eye);
            m.Box(new(0.031f * s, 0.088f, 0.087f), new(0.026f, 0.006f, 0.006f), brow, Rotation.Euler(0, 0, -8 * s));
            Small(new(0.082f * s, 0.06f, 0), new(0.014f, 0.024f, 0.012f), skin);
            if (rosy) Small(new(0.045f * s, 0.04f, 0.072f), new(0.02f, 0.012f, 0.008f), Color.Lerp(skin, Ribbon, 0.3f));
        }
        // The nose reaches z = 0.108, beyond the skull's 0.09, and is slightly darker than the
        // skin so that it stands out from the face.
        Small(new(0, 0.048f, 0.096f), new(0.012f, 0.016f, 0.012f), skin * 0.96f);
        m.Box(new(0, 0.014f, 0.086f), new(0.018f, 0.004f, 0.004f), Color.Lerp(skin, Ribbon, 0.35f));

        void Small(Vector3 at, Vector3 r, Color c) => m.Ellipsoid(at, r, c, seg: 6, rings: 4);
    }

    static void HairOf(CreatureMesh m, Outfit o)
    {
        var c = o.hair;
        // Bald heads get a tuft above each ear and leave here, so fringe and style have no effect
        // on them.
        if (o.hairStyle == HairStyle.Bald)
        {
            for (var s = -1; s <= 1; s += 2) m.Ellipsoid(new(0.07f * s, 0.06f, -0.03f), new(0.02f, 0.03f, 0.05f), c, seg: 6, rings: 4);
            return;
        }
        // The cap is wider than the skull, 0.088 against 0.08, and its top is at 0.185 against
        // about 0.165; a smaller one would let the skin show through.
        m.Ellipsoid(new(0, 0.085f, -0.012f), new(0.088f, 0.1f, 0.096f), c, seg: 14, rings: 7, cut: 0.15f);
        // Covers the back of the head down to y = −0.025. It ends at z = 0.015, well behind the
        // face.
        m.Ellipsoid(new(0, 0.05f, -0.045f), new(0.078f, 0.075f, 0.06f), c, seg: 12, rings: 6);
        if (o.fringe) m.Ellipsoid(new(0, 0.125f, 0.06f), new(0.07f, 0.028f, 0.035f), c, seg: 10, rings: 5);
        switch (o.hairStyle)
        {
            case HairStyle.Bun:
                m.Ellipsoid(new(0, 0.12f, -0.09f), new(0.045f, 0.042f, 0.04f), c, seg: 10, rings: 6);
                // The pin reaches 0.07 to either side and the bun only 0.045, so both ends show;
                // the bead sits on the right one.
                m.Tube(new(-0.07f, 0.135f, -0.09f), new(0.07f, 0.115f, -0.09f), 0.004f, 0.004f, Silver, seg: 4);
                m.Ellipsoid(new(0.07f, 0.115f, -0.09f), new(0.01f), Ribbon);
                break;
            case HairStyle.LowBun:
                m.Ellipsoid(new(0, 0, -0.1f), new(0.05f, 0.04f, 0.04f), c, seg: 10, rings: 6);
                m.Tube(new(-0.06f, 0.01f, -0.11f), new(0.06f, 0, -0.11f), 0.004f, 0.004f, Silver, seg: 4);
                break;
            case HairStyle.Braid:
                // Seven beads, 0.045 apart and 0.06 tall, overlap into one plait that gets thinner
                // downwards. The last is centred at y = −0.28, and the ribbon below starts at
                // −0.3, so another count means moving the ribbon.
                for (var j = 0; j < 7; j++)
                    m.Ellipsoid(new(0, -0.01f - 0.045f * j, -0.095f - 0.004f * j), new(0.026f - 0.0015f * j, 0.03f, 0.024f), c, seg: 8, rings: 5);
                m.Tube(new(0, -0.3f, -0.12f), new(0, -0.33f, -0.12f), 0.015f, 0.015f, Ribbon, seg: 6);
                break;
            case HairStyle.DoubleBuns:
                for (var s = -1; s <= 1; s += 2)
                {
                    m.Ellipsoid(new(0.065f * s, 0.15f, -0.02f), new(0.035f), c, seg: 8, rings: 5);
                    // The ribbon's radius of 0.03 is less than the bun's 0.035, so it shows only
                    // at the lower edge, where the bun narrows to about 0.029.
                    m.Tube(new(0.065f * s, 0.13f, -0.02f), new(0.065f * s, 0.15f, -0.02f), 0.03f, 0.03f, Ribbon);
                }
                break;
            case HairStyle.Topknot:
                // Centred on the very top of the hair cap, so the upper half stands out.
                m.Ellipsoid(new(0, 0.185f, -0.01f), new(0.028f, 0.03f, 0.028f), c, seg: 8, rings: 5);
                m.Tube(new(-0.03f, 0.172f, -0.01f), new(0.03f, 0.172f, -0.01f), 0.008f, 0.008f, Ribbon, seg: 5);
                break;
        }
    }

    void Flower(CreatureMesh m)
    {
        // Each flower takes one random draw, with even odds for white and pink.
        var petal = R() < 0.5f ? Petal : PinkPetal;
        for (var j = 0; j < 5; j++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * j / 5);
            // The petals form a ring in the YZ plane on the +X side of the head, so the flower
            // faces sideways above the ear. The first is straight up and the others follow every
            // 72°.
            m.Ellipsoid(new(0.081f, 0.12f + 0.012f * cos, -0.05f + 0.012f * sin), new(0.006f, 0.01f, 0.01f), petal, seg: 6, rings: 4);
        }
        m.Ellipsoid(new(0.083f, 0.12f, -0.05f), new(0.006f), Yellow, seg: 5, rings: 3);
    }

    static void Beard(CreatureMesh m)
    {
        m.Ellipsoid(new(0, -0.025f, 0.065f), new(0.042f, 0.05f, 0.03f), GreyHair, seg: 8, rings: 5);
        // The moustache runs from under the nose at y = 0.03 down past the mouth, whose height is
        // 0.014. Like the beard it is grey regardless of the hair colour.
        for (var s = -1; s <= 1; s += 2) m.Tube(new(0.012f * s, 0.03f, 0.092f), new(0.035f * s, 0, 0.087f), 0.005f, 0.003f, GreyHair, seg: 4);
    }

    void Hat(CreatureMesh m, Outfit o, bool woman)
    {
        switch (o.hatKind)
        {
            case HatKind.Scarf:
                m.Pattern = o.scarfPat;
                // A little larger than the hair cap in every direction, so that the cloth covers
                // it.
                m.Ellipsoid(new(0, 0.088f, -0.016f), new(0.095f, 0.107f, 0.102f), o.hat, seg: 14, rings: 7, cut: 0.05f);
                m.Ellipsoid(new(0, 0.03f, -0.08f), new(0.08f, 0.08f, 0.06f), o.hat, seg: 10, rings: 6);
                m.Flat([new(-0.06f, 0.03f, -0.115f), new(0.06f, 0.03f, -0.115f), new(0, -0.1f, -0.13f)], o.hat);
                m.Ellipsoid(new(0, 0.165f, 0.02f), new(0.03f, 0.018f, 0.025f), o.hat, seg: 8, rings: 4);
                break;
            case HatKind.Skull:
                m.Ellipsoid(new(0, 0.11f, -0.006f), new(0.094f, 0.07f, 0.1f), o.hat, seg: 12, rings: 6, cut: 0);
                m.Tube(new(0, 0.105f, -0.006f), new(0, 0.115f, -0.006f), 0.097f, 0.097f, o.hat, seg: 12, flat: 1.06f);
                m.Ellipsoid(new(0, 0.183f, -0.006f), new(0.016f), Ribbon);
                break;
            case HatKind.Felt:
                // Felt, bamboo and sun hats have fixed colours; o.hat counts only for scarf and
                // skullcap.
                m.Ellipsoid(new(0, 0.125f, -0.005f), new(0.096f, 0.07f, 0.103f), Fade(Ink), seg: 12, rings: 6, cut: 0);
                m.Loft([Ring(0.1f, 0.115f, 0.122f, 0), Ring(0.145f, 0.12f, 0.128f, 0.012f)], Geo.Hex("#303034"), 16, 0);
                break;
            case HatKind.Bamboo:
                m.Pattern = Woven;
                m.Cone(new(0, 0.16f, 0), 0.3f, 0.15f, Straw, StrawDark, 16, 0.012f);
                // The weave belongs to the straw alone, so the tip and the chin cords are made
                // after switching back.
                m.Pattern = Plain;
                m.Tube(new(0, 0.3f, 0), new(0, 0.325f, 0), 0.012f, 0.004f, StrawDark, seg: 6);
                for (var s = -1; s <= 1; s += 2)
                    m.Tube(new(0.082f * s, 0.12f, 0.01f), new(0.035f * s, -0.03f, 0.05f), 0.003f, 0.003f, Geo.Hex("#4a3a2a"), seg: 3);
                break;
            case HatKind.Sunhat:
                m.Pattern = Woven;
                m.Loft([Ring(0.12f, 0.24f, 0.24f, 0), Ring(0.135f, 0.23f, 0.23f, 0), Ring(0.14f, 0.1f, 0.105f, 0), Ring(0.2f, 0.09f, 0.095f, 0),
                    Ring(0.215f, 0.06f, 0.065f, 0)], Straw, 18, 0.15f);
                m.Pattern = Plain;
                // The band is 0.002 wider than the crown at its foot, or the two surfaces would
                // coincide. Its colour is the only thing that woman decides here.
                m.Loft([Ring(0.14f, 0.102f, 0.107f, 0), Ring(0.165f, 0.099f, 0.104f, 0)], woman ? Ribbon : Ink, 16, 0);
                break;
        }
        // The scarf leaves its own pattern set, and whatever is added to this mesh next would
        // inherit it.
        m.Pattern = Plain;
    }
}
