/*
 * Chooses the clothes, hair and hat of a role as an Outfit of colours, patterns and flags. Dress
 * settles the sex, hands a fresh Outfit to the method for the role, then fills in trim, cuffs and
 * yoke where that method left them unset, and last varies the shades of the cloth. The role
 * methods therefore work with pure palette colours and may leave fields at their defaults. The
 * palette is shared with the hats and loads of the library bodies, so a changed colour shows there
 * too.
 */
namespace Reedhaven;

// What people wear. The order of the draws is the order of the lines, so no draw may move.
public sealed partial class Townsfolk
{
    /// <summary>
    /// Short is the first value, and so the default for a role that sets no hair style.
    /// </summary>
    public enum HairStyle { Short, Bald, Bun, LowBun, Braid, DoubleBuns, Topknot }
    public enum HatKind { None, Scarf, Skull, Felt, Bamboo, Sunhat }

    /// <summary>Cloth patterns, as the figure material paints them.</summary>
    const float Plain = 0, Blossoms = 1, Stripes = 2, Woven = 3, Pleats = 4;

    /// <summary>One set of clothes. A colour that is all zero has not been chosen.</summary>
    public sealed class Outfit
    {
        public Color top, lower, legs, shoe, hat, hair, sashC, apronC;

        /// <summary>Upper band of the jacket with the upper sleeves; collar and piping; cuffs.</summary>
        public Color yoke, trim, cuff;

        /// <summary>
        /// The other patterns start at 0, which is Plain.
        /// </summary>
        public float topPat, lowerPat, apronPat, scarfPat = Blossoms;

        /// <summary>How far the jacket reaches below the waist.</summary>
        public float topLen = 0.24f;

        /// <summary>
        /// A longSkirt is set here only together with skirt.
        /// </summary>
        public bool gown, skirt, longSkirt, apron, vest, rolledSleeves;

        /// <summary>Trouser legs rolled up, or wrapped below the knee.</summary>
        public bool rolled, wraps;

        /// <summary>The short dark jacket worn over a gown.</summary>
        public bool magua;
        public bool sideFasten, piping, sash, fringe, flower, beard;
        public HairStyle hairStyle;
        public HatKind hatKind;
    }

    static readonly Color
        Indigo = Geo.Hex("#2f4b72"), Indigo2 = Geo.Hex("#3d5f8a"), MoonWhite = Geo.Hex("#dfe6ea"), LakeBlue = Geo.Hex("#8fb3c9"),
        Lotus = Geo.Hex("#c8a9b3"), Blush = Geo.Hex("#e3c3c0"), PaleGreen = Geo.Hex("#b9c9a8"), RiceWhite = Geo.Hex("#e9e2d0"),
        Ash = Geo.Hex("#9a9a94"), StoneBlue = Geo.Hex("#4d6474"), TeaBrown = Geo.Hex("#8a6a4c"), NavyDark = Geo.Hex("#2c3646"),
        Ink = Geo.Hex("#26262a"), Ochre = Geo.Hex("#a46a42"), KidRed = Geo.Hex("#b8473a"), Peach = Geo.Hex("#d98a80"),
        Yellow = Geo.Hex("#d9b64a"), Green = Geo.Hex("#6f9a5a"), Celadon = Geo.Hex("#9fb8a6"), Apricot = Geo.Hex("#e6c08f"),
        Plum = Geo.Hex("#7d5a6e");

    static readonly Color
        Hair = Geo.Hex("#1e1a18"), GreyHair = Geo.Hex("#b9b5ad"), Ribbon = Geo.Hex("#c8352c"), Silver = Geo.Hex("#c9c9c4"),
        Brass = Geo.Hex("#c9a24a"), Sandal = Geo.Hex("#b39a62"), Sole = Geo.Hex("#e8e2d4"), Straw = Geo.Hex("#c8b07a"),
        StrawDark = Geo.Hex("#8e7a4e"), Bamboo = Geo.Hex("#b49c62"), Wood = Geo.Hex("#6e5340"), Lantern = Geo.Hex("#e8743a");

    /// <summary>
    /// Static fields are filled in the order of the text, so this must stay below the colours it
    /// names.
    /// </summary>
    static readonly Color[] HairPins = [Silver, Celadon, Brass, Geo.Hex("#a8402e")];
    static readonly Color[] Skins = Geo.Hexes("#e8c4a2", "#ddb18c", "#d1a07a", "#e2bc98");
    static readonly Color[] Umbrellas = Geo.Hexes("#c9503a", "#d9a441", "#e8dcc0", "#3f6a8f", "#6b8f5e", "#b86a4a");

    /// <summary>
    /// Tells which palette colour was picked, so it has to be asked before Fade changes that
    /// colour.
    /// </summary>
    static bool Same(Color a, Color b) => Maths.Same(a, b);
    static bool IsUnset(Color c) => Maths.Same(c, default);

    /// <summary>The colour as one bolt of cloth has it.</summary>
    Color Fade(Color c) => Geo.Vary(c, R(), 0.07f);

    /// <summary>Chooses the clothes of a role, and whether a woman wears them.</summary>
    Outfit Dress(Role role, out bool woman)
    {
        var o = new Outfit { hair = Hair, shoe = Ink };
        // Only Elder and Child draw here; the others use up no chance. A BirdKeeper dresses as an
        // elder but is never a woman.
        woman = role switch
        {
            Role.Woman or Role.Washer or Role.FlowerGirl => true,
            Role.Elder => R() < 0.45f,
            Role.Child => R() < 0.5f,
            _ => false,
        };
        switch (role)
        {
            case Role.Woman:
                // A townswoman borrows one of two wardrobes. With ownRole false she goes without
                // the marks of the trade, such as a washer's rolled sleeves.
                if (R() < 0.5f) DressWasher(o, ownRole: false);
                else DressFlowerGirl(o, ownRole: false);
                break;
            case Role.Washer: DressWasher(o, ownRole: true); break;
            case Role.FlowerGirl: DressFlowerGirl(o, ownRole: true); break;
            case Role.Scholar: DressScholar(o); break;
            case Role.Elder or Role.BirdKeeper: DressElder(o, woman); break;
            case Role.Child: DressChild(o, woman); break;
            case Role.Peddler: DressPeddler(o); break;
            case Role.Porter or Role.WaterCarrier: DressCarrier(o, role); break;
            case Role.Fisher: DressFisher(o); break;
            case Role.Watchman: DressWatchman(o); break;
            // Takes Man and any role without a case of its own.
            default: DressMan(o); break;
        }

        // Trim comes before cuff, which copies it, and both before the fading, so they derive from
        // the pure jacket colour. Peddlers, carriers, fishers and watchmen rely on this for their
        // trim.
        if (IsUnset(o.trim)) o.trim = Color.Lerp(o.top, Ink, 0.5f);
        if (IsUnset(o.cuff)) o.cuff = o.trim;
        // Each piece draws its own shade, so a jacket and trousers of the same palette colour
        // still differ a little.
        o.top = Fade(o.top);
        o.lower = Fade(o.lower);
        o.legs = Fade(o.legs);
        // An unset yoke copies the faded jacket exactly and draws nothing; a set one gets a shade
        // of its own.
        o.yoke = IsUnset(o.yoke) ? o.top : Fade(o.yoke);
        // Of the roles here only elders have grey hair, and the women among them wear a low bun,
        // so this concerns old men. With the 18% made bald in DressElder it comes to about 43%.
        if (o.hairStyle == HairStyle.Short && Same(o.hair, GreyHair) && R() < 0.3f) o.hairStyle = HairStyle.Bald;
        return o;
    }

    void DressMan(Outfit o)
    {
        o.top = o.yoke = Pick([RiceWhite, Indigo2, Ash, Indigo, Geo.Hex("#6a7a6a"), Geo.Hex("#8a8a7a")]);
        o.trim = Color.Lerp(o.top, Ink, 0.5f);
        o.topPat = R() < 0.2f ? Stripes : Plain;
        o.vest = R() < 0.15f;
        o.lower = o.legs = Pick([Ink, Indigo, NavyDark]);
        o.rolled = R() < 0.4f;
        o.rolledSleeves = R() < 0.3f;
        // One draw serves hat and colour, so the two agree: 40% felt in ink, 15% bamboo and 10%
        // sunhat in straw, 35% bareheaded.
        var h = R();
        o.hatKind = h < 0.4f ? HatKind.Felt : h < 0.55f ? HatKind.Bamboo : h < 0.65f ? HatKind.Sunhat : HatKind.None;
        o.hat = h < 0.4f ? Ink : Straw;
        // Rolled trousers go with sandals, others with dark shoes.
        o.shoe = o.rolled ? Sandal : Ink;
    }

    void DressScholar(Outfit o)
    {
        // Jacket and lower part share one colour because the gown covers both.
        o.top = o.yoke = o.lower = Pick([MoonWhite, StoneBlue, TeaBrown, Ash, Geo.Hex("#5f7a7a"), Geo.Hex("#6c6f8a")]);
        o.trim = Color.Lerp(o.top, Ink, 0.5f);
        o.cuff = MoonWhite;
        o.gown = true;
        o.legs = Ink;
        o.hatKind = R() < 0.75f ? HatKind.Skull : HatKind.None;
        o.hat = Ink;
        o.sideFasten = true;
        o.magua = R() < 0.4f;
    }

    void DressElder(Outfit o, bool woman)
    {
        o.top = o.yoke = Pick([NavyDark, Ink, TeaBrown, StoneBlue, Geo.Hex("#5a4a3c")]);
        o.trim = o.cuff = Ink;
        o.hair = GreyHair;
        o.sideFasten = true;
        // Women leave early, so the draws for gown, beard and hat below are spent on men alone.
        if (woman)
        {
            o.lower = o.legs = Ink;
            o.hatKind = R() < 0.5f ? HatKind.Scarf : HatKind.None;
            o.hat = NavyDark;
            o.hairStyle = HairStyle.LowBun;
            o.piping = true;
            o.scarfPat = R() < 0.5f ? Blossoms : Plain;
            return;
        }
        o.gown = R() < 0.65f;
        o.lower = o.top;
        o.legs = Ink;
        o.beard = R() < 0.7f;
        var h = R();
        o.hatKind = h < 0.4f ? HatKind.Skull : h < 0.7f ? HatKind.Felt : HatKind.None;
        o.hat = Ink;
        // Baldness is drawn only for a man without a hat: 30% have none, and 60% of those give
        // 18%.
        o.hairStyle = o.hatKind == HatKind.None && R() < 0.6f ? HairStyle.Bald : HairStyle.Short;
        // Worn only over a gown, so 0.65 times 0.3, or about one old man in five, has it.
        o.magua = o.gown && R() < 0.3f;
    }

    void DressChild(Outfit o, bool girl)
    {
        o.top = o.yoke = Pick([KidRed, Peach, Yellow, Green, LakeBlue, Apricot]);
        o.trim = o.cuff = Color.Lerp(o.top, Ink, 0.45f);
        o.topPat = R() < 0.25f ? Stripes : Plain;
        o.lower = o.legs = Pick([Indigo, Green, KidRed, Ink]);
        o.shoe = Yellow;
        // Shorter than the default of 0.24, to suit a small body.
        o.topLen = 0.18f;
        // The draw chooses between a playful style at 60% and a plain one; girl then decides which
        // of the pair it is.
        o.hairStyle = R() < 0.6f ? girl ? HairStyle.DoubleBuns : HairStyle.Topknot : girl ? HairStyle.Braid : HairStyle.Short;
        o.fringe = girl;
        o.sideFasten = R() < 0.5f;
        o.piping = girl;
    }

    void DressPeddler(Outfit o)
    {
        o.top = o.yoke = Pick([Indigo2, Ash, RiceWhite, Ochre]);
        o.lower = o.legs = Pick([Ink, Indigo]);
        o.rolled = R() < 0.5f;
        o.hatKind = R() < 0.7f ? HatKind.Bamboo : HatKind.Sunhat;
        o.hat = Straw;
        o.shoe = Sandal;
        (o.sash, o.sashC) = (true, Ink);
    }

    void DressCarrier(Outfit o, Role role)
    {
        o.top = o.yoke = Pick([RiceWhite, Ash, Indigo2, Geo.Hex("#7a7466")]);
        o.vest = R() < 0.5f;
        o.lower = o.legs = Pick([Ink, Indigo]);
        // A porter has wraps without a draw, since the test stops at the role; a water carrier has
        // them 40% of the time.
        o.wraps = role == Role.Porter || R() < 0.4f;
        // Wraps and rolled legs exclude each other, as both shape the leg below the knee.
        o.rolled = !o.wraps;
        o.rolledSleeves = !o.vest;
        var h = R();
        o.hatKind = h < 0.45f ? HatKind.Felt : h < 0.8f ? HatKind.Bamboo : HatKind.None;
        o.hat = Ink;
        o.shoe = Sandal;
        o.sash = R() < 0.5f;
        o.sashC = Ink;
    }

    void DressFisher(Outfit o)
    {
        // The jacket colour is the one thing left to chance here; the rest is fixed.
        o.top = o.yoke = Pick([Indigo, Ash, RiceWhite]);
        o.lower = o.legs = Indigo;
        o.rolledSleeves = o.rolled = true;
        o.hatKind = HatKind.Bamboo;
        o.shoe = Sandal;
    }

    void DressWasher(Outfit o, bool ownRole)
    {
        o.top = Pick([LakeBlue, MoonWhite, PaleGreen, Lotus, Blush, Celadon]);
        // One dark colour for yoke, trim and cuffs sets them off against the pale jacket.
        o.yoke = o.trim = o.cuff = Pick([Indigo, Indigo2, NavyDark]);
        o.skirt = true;
        o.topPat = R() < 0.2f ? Stripes : Plain;
        o.lower = Pick([Indigo, Ink, Indigo2]);
        o.lowerPat = Pleats;
        o.hatKind = HatKind.Scarf;
        o.legs = Ink;
        o.hat = Pick([Indigo2, Indigo]);
        o.scarfPat = R() < 0.75f ? Blossoms : Plain;
        o.apron = R() < 0.65f;
        o.apronC = R() < 0.6f ? Indigo2 : RiceWhite;
        // Blossoms belong to the indigo apron; a rice-white one stays plain.
        o.apronPat = Same(o.apronC, Indigo2) ? Blossoms : Plain;
        o.sash = true;
        o.sashC = Pick([Indigo2, KidRed, Ink]);
        o.sideFasten = o.piping = true;
        // The draw happens only for a real washer.
        o.rolledSleeves = ownRole && R() < 0.6f;
        o.hairStyle = HairStyle.LowBun;
        o.topLen = 0.2f;
    }

    void DressFlowerGirl(Outfit o, bool ownRole)
    {
        o.top = o.yoke = Pick([Lotus, Blush, MoonWhite, LakeBlue, PaleGreen, Celadon, Apricot]);
        // Mixed from the first jacket colour. If the jacket turns to indigo blossoms below, trim,
        // cuffs and yoke still keep the paler scheme.
        o.trim = o.cuff = Color.Lerp(o.top, Pick([Indigo, Plum, NavyDark]), 0.65f);
        o.sideFasten = o.piping = true;
        if (R() < 0.25f)
        {
            o.topPat = Blossoms;
            o.top = Pick([Indigo2, Indigo]);
        }
        o.skirt = o.longSkirt = R() < 0.55f;
        o.lower = o.skirt ? Pick([Indigo, StoneBlue, Ink, TeaBrown, Plum]) : Pick([Ink, Indigo, NavyDark]);
        // Without a skirt the lower part is trousers, so the legs take the same colour.
        o.legs = o.skirt ? Ink : o.lower;
        // Drawn before the branch, so a flower girl spends it too although her hair has a draw of
        // its own.
        var h = R();
        if (ownRole)
        {
            o.hairStyle = R() < 0.6f ? HairStyle.Braid : HairStyle.DoubleBuns;
            o.fringe = true;
        }
        else
        {
            // For other women 55% wear a bun, 25% a low bun and 20% a braid; a fringe goes only
            // with the braid.
            o.hairStyle = h < 0.55f ? HairStyle.Bun : h < 0.8f ? HairStyle.LowBun : HairStyle.Braid;
            o.fringe = o.hairStyle == HairStyle.Braid && R() < 0.7f;
        }
        o.topLen = 0.26f;
        var flower = R();
        o.flower = ownRole || flower < 0.45f;
        // Leaves 88% without a hat. Whatever should hold for everyone has to stand above this
        // line.
        if (R() >= 0.12f) return;
        o.hatKind = HatKind.Sunhat;
        o.hat = Straw;
    }

    void DressWatchman(Outfit o)
    {
        o.top = o.yoke = Pick([NavyDark, Ink, Indigo]);
        o.lower = o.legs = Ink;
        o.hatKind = HatKind.Felt;
        o.hat = Ink;
        // Trousers are wrapped, never rolled, and the shoes stay the dark ones that Dress began
        // with.
        o.wraps = true;
        (o.sash, o.sashC) = (true, KidRed);
    }
}
