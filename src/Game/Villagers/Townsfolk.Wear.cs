/*
 * Turns an Outfit into a flat list of named model pieces, each with a colour and a pattern. Face
 * adds the bare features, while Clothes goes from upper to lower clothes, then to hat and hair,
 * and ends with ornaments and mending. Two results steer the later steps: the name of the jacket
 * decides on an elbow patch, and a tiger hat rules out a flower. Chances come from R(), the one
 * stream of the town, so a draw added, dropped or moved here shifts the draws that follow, for
 * later people too.
 */
namespace Reedhaven;

// From a set of clothes to the single pieces of the body that are worn. The order of the draws is the order of the lines.
public sealed partial class Townsfolk
{
    /// <summary>A piece of the model that somebody has on. A later one of the same name changes its colour.</summary>
    readonly record struct Worn(string piece, Color colour, float pattern);

    sealed class Wear : List<Worn>
    {
        /// <summary>
        /// One argument fits only the Add of the list itself, so the inner call reaches List and
        /// does not recurse.
        /// </summary>
        public void Add(string piece, Color colour, float pattern = Plain) => Add(new Worn(piece, colour, pattern));
    }

    static readonly Color[]
        TigerHats = Geo.Hexes("#b8473a", "#c9a23c", "#c9503a"),
        HairFlowers = Geo.Hexes("#c9503a", "#e3a6ae", "#f0ead8", "#d9a441"),
        Pouches = Geo.Hexes("#a8402e", "#34506f", "#5f8a4a", "#7d5a6e");
    static readonly Color TigerTrim = Geo.Hex("#e6d28a");

    /// <summary>
    /// Takes no draw, being static and without a Townsfolk to ask: the same role, outfit and skin
    /// give the same face.
    /// </summary>
    static void Face(Wear wear, Role role, bool woman, Outfit o, Color skin)
    {
        wear.Add("Body", skin);
        wear.Add("Eyes", Ink);
        wear.Add("Eyebrows", Geo.Mix(o.hair, skin, 0.25f));
        // The || binds before the ?, so women and children share 0.55 and grown men get 0.3.
        wear.Add("Cheeks", Geo.Mix(skin, Blush, woman || role == Role.Child ? 0.55f : 0.3f));
        wear.Add("EyeGlints", RiceWhite);
        wear.Add("Mouth", Geo.Mix(skin, Plum, 0.6f));
        wear.Add("Nose", Geo.Mix(skin, Peach, 0.12f));
    }

    /// <summary>What somebody of the water town wears.</summary>
    void Clothes(Wear wear, Role role, bool woman, Outfit o, Color skin)
    {
        var top = UpperClothes(wear, o);
        LowerClothes(wear, o);
        var tiger = HatAndHair(wear, role, o, skin);

        if (woman && role != Role.Child && o.hatKind != HatKind.Scarf && R() < 0.4f) wear.Add("Earrings", Pick(HairPins));
        // The draw stands last, so it is spent only on those who could wear a flower. A flower
        // girl gets hers without a draw, a girl needs less than 0.45 and other women less than
        // 0.25.
        if (woman && !tiger && o.hatKind == HatKind.None && o.hairStyle != HairStyle.Bald
            && (role == Role.FlowerGirl || R() < (role == Role.Child ? 0.45f : 0.25f)))
        {
            wear.Add("HairFlower", Fade(Pick(HairFlowers)));
            wear.Add("HairFlowerHeart", Fade(Brass));
        }
        // A child without a gown skips both calls, and with them their draws.
        if (role != Role.Child || o.gown)
        {
            Trinkets(wear, o);
            Patches(wear, role, o, top);
        }
        if (o.beard) wear.Add("Beard", GreyHair);
        if (role == Role.Washer && o.hatKind != HatKind.Scarf && R() < 0.5f) wear.Add("Towel", Fade(RiceWhite));
    }

    /// <summary>Gives the name of the jacket, for patches.</summary>
    string UpperClothes(Wear wear, Outfit o)
    {
        if (o.gown)
        {
            wear.Add("GownTop", o.top, o.topPat);
            wear.Add("GownSkirt", o.lower, o.topPat);
            // Cuffs that match the gown are left out; the yoke and cuffs of a jacket follow the
            // same rule.
            if (!Same(o.cuff, o.top)) wear.Add("GownCuffs", o.cuff);
            if (o.magua)
            {
                wear.Add("Magua", Fade(Ink));
                wear.Add("Collar", Fade(Ink));
            }
            else wear.Add("Collar", o.trim);
            return "Gown";
        }
        if (o.vest)
        {
            wear.Add("Vest", o.top, o.topPat);
            wear.Add("Underlayer", Geo.Mix(o.top, Ink, 0.3f));
            return "";
        }
        // The name is also the prefix of the parts, as in JacketRolledYoke, so a part added below
        // is asked for under both names.
        var jacket = o.rolledSleeves ? "JacketRolled" : "Jacket";
        wear.Add(jacket, o.top, o.topPat);
        if (!Same(o.yoke, o.top)) wear.Add(jacket + "Yoke", o.yoke);
        if (!Same(o.cuff, o.top)) wear.Add(jacket + "Cuffs", o.cuff);
        if (o.piping) wear.Add(jacket + "Hem", o.trim);
        wear.Add(jacket + (o.sideFasten ? "SidePlacket" : "FrontPlacket"), o.trim);
        wear.Add(jacket + "Buttons", o.trim);
        wear.Add("Collar", o.trim);
        return jacket;
    }

    void LowerClothes(Wear wear, Outfit o)
    {
        if (o.skirt)
        {
            var skirt = o.longSkirt ? "LongSkirt" : "WorkSkirt";
            // The skirts of the models are pleated already.
            wear.Add(skirt, o.lower, o.lowerPat == Pleats ? Plain : o.lowerPat);
            wear.Add(skirt + "Hem", o.piping ? o.trim : Geo.Mix(o.lower, Ink, 0.4f));
        }
        // With a skirt, trousers show only under the short one; without a skirt, only when there
        // is no gown.
        if (o.skirt ? !o.longSkirt : !o.gown) wear.Add(o.rolled ? "TrousersRolled" : "Trousers", o.legs);
        if (o.apron) wear.Add("Apron", o.apronC, o.apronPat);
        if (o.sash && !o.gown) wear.Add("Sash", o.sashC);
        if (o.wraps) wear.Add("LegWraps", Fade(RiceWhite));
        // The colour alone chooses between sandals and closed shoes with soles, so a shoe in the
        // Sandal colour cannot be a closed one.
        if (Same(o.shoe, Sandal)) wear.Add("Sandals", Fade(Sandal), Woven);
        else
        {
            wear.Add("Shoes", o.shoe);
            wear.Add("Soles", Fade(Sole));
        }
    }

    /// <summary>True for a child under a tiger hat, which leaves no room for more.</summary>
    bool HatAndHair(Wear wear, Role role, Outfit o, Color skin)
    {
        switch (o.hatKind)
        {
            case HatKind.Sunhat: wear.Add("HatSun", Fade(Straw), Woven); break;
            case HatKind.Skull: wear.Add("HatSkull", Fade(Ink)); break;
            case HatKind.Felt: wear.Add("HatFelt", Fade(Ink)); break;
            case HatKind.Bamboo: wear.Add("HatBamboo", Fade(Straw), Woven); break;
            case HatKind.Scarf:
                wear.Add("Scarf", o.hat, o.scarfPat);
                wear.Add("ScarfKnot", o.hat, o.scarfPat);
                break;
        }
        // Only a bareheaded child costs a draw here.
        var tiger = role == Role.Child && o.hatKind == HatKind.None && R() < 0.4f;
        if (tiger)
        {
            wear.Add("TigerHat", Fade(Pick(TigerHats)));
            wear.Add("TigerHatTrim", Fade(TigerTrim));
        }
        // A scarf replaces ears, cap and fringe, but the second switch still adds a bun or braid
        // to it.
        if (o.hatKind != HatKind.Scarf)
        {
            wear.Add("Ears", skin);
            if (o.hairStyle != HairStyle.Bald) wear.Add("HairCap", o.hair);
        }
        // Ears and cap are on by now; leaving here keeps buns, braids and fringe from being added
        // to the tiger hat.
        if (tiger) return true;

        switch (o.hairStyle)
        {
            case HairStyle.Topknot: wear.Add("HairTopknot", o.hair); break;
            case HairStyle.Braid:
                wear.Add("HairBraid", o.hair);
                wear.Add("BraidTie", Fade(Ribbon));
                break;
            case HairStyle.DoubleBuns: wear.Add("HairBuns", o.hair); break;
            case HairStyle.Bun: Bun("HairBun", "HairPin"); break;
            case HairStyle.LowBun: Bun("HairLowBun", "HairPinLow"); break;
        }
        if (o.fringe && o.hatKind != HatKind.Scarf) wear.Add("HairFringe", o.hair);
        return false;

        void Bun(string bun, string pin)
        {
            wear.Add(bun, o.hair);
            if (o.hatKind == HatKind.None && R() < 0.6f) wear.Add(pin, Pick(HairPins));
        }
    }

    void Trinkets(Wear wear, Outfit o)
    {
        if (o.gown)
        {
            // One draw settles both pieces: 0.65 gives the pendant with its tassel, 0.7 gives
            // neither.
            if (R() >= 0.7f) return;
            wear.Add("Pendant", Celadon);
            wear.Add("PendantTassel", Fade(Geo.Hex("#a8402e")));
        }
        else if (!o.apron && R() < 0.3f)
        {
            wear.Add("Pouch", Fade(Pick(Pouches)));
            wear.Add("PouchTassel", Fade(Brass));
        }
    }

    /// <summary>Who works hard wears clothes that have been mended.</summary>
    void Patches(Wear wear, Role role, Outfit o, string top)
    {
        // The four working roles go on without a draw. A Man draws, so 0.2 goes on and 0.5
        // returns; other roles return without drawing.
        if (role is not (Role.Peddler or Role.Porter or Role.Fisher or Role.WaterCarrier) && !(role == Role.Man && R() < 0.3f)) return;
        // Only the unrolled jacket matches. The first draw decides on the patch and the second,
        // taken only then, on a darker or lighter one.
        if (top == "Jacket" && R() < 0.5f) wear.Add("PatchElbow", Geo.Mix(o.top, R() < 0.5f ? Ink : RiceWhite, 0.35f));
        if (!o.skirt && !o.gown && R() < 0.5f) wear.Add("PatchKnee", Geo.Mix(o.legs, R() < 0.5f ? RiceWhite : Geo.Hex("#40597a"), 0.4f));
    }
}
