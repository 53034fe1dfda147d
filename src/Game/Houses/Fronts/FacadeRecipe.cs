/*
 * Turns a use, a bay count and a sheet into a Facade record that BuildFacade later reads; it
 * creates no geometry itself. MakeFacade places the door, asks GroundKind and UpperKind for each
 * bay, lets Style set the bands, cladding and flags, and then adds trade and lattice. Each random
 * proposal goes to the sheet as a fallback, and rules that the drawing relies on are applied after
 * the sheet has spoken. A caller may still change the record before drawing it, as Landmark does.
 */
namespace Reedhaven;

// Chooses what the front of a house is made of, before anything of it is drawn.
public static partial class Houses
{
    /// <summary>
    /// The front of a house of this use: one entry for each bay and floor, and the style around them.
    /// Every choice comes from the sheet's streams and can be overridden by its slots.
    /// </summary>
    public static Facade MakeFacade(Recipe rc, int bays, int floors, bool gallery, HouseSpec s)
    {
        var f = new Facade { recipe = rc, ground = new GBay[bays], upper = new UBay[bays] };
        var imported = HasV3;

        // Never an end bay where there are others
        var door = bays > 2 ? 1 + (int)(s.Slot("front/door").N() * (bays - 2)) % (bays - 2) : bays / 2;
        // A sheet may choose an end bay; the clamp only keeps its number inside the arrays.
        door = Maths.Clamp(s.Pick("front/door", door), 0, bays - 1);

        for (var i = 0; i < bays; i++)
        {
            var bay = $"front/bay{i}";
            var r = s.Slot(bay);
            // Ground and upper share one stream, so the ground kind must be drawn first. Both are
            // drawn before either override is looked up, so overriding one leaves the other as it
            // was.
            var ground = GroundKind(rc, i == door, i == bays / 2, imported, r);
            var upper = UpperKind(rc, r);
            f.ground[i] = s.Pick(bay + "/ground", ground);
            f.upper[i] = s.Pick(bay + "/upper", upper);
        }

        Style(f, imported, s.Slot("front/style"));
        // Overrides must follow Style, which would otherwise overwrite them; what Style chose is
        // the fallback.
        f.upperWhole = s.Pick("front/upperWhole", f.upperWhole);
        // Checked after the override, because a sheet can also ask for the imported front where
        // its pieces are not available.
        if (f.upperWhole == WholeFront.Imported && !imported) f.upperWhole = WholeFront.BayByBay;
        f.band = s.Pick("front/band", f.band);
        f.timberGround = s.Pick("front/timberGround", f.timberGround);
        f.timberUpper = s.Pick("front/timberUpper", f.timberUpper);
        // A gallery always clears the band, while a single storey clears only a balcony or
        // veranda: a one-storey tea house becomes Flush, a one-storey shop keeps PentEave. Coming
        // after the override, this also binds the sheet.
        if (gallery || floors <= 1 && f.band is Band.Balcony or Band.Veranda) f.band = Band.Flush;

        f.door = door;
        f.trade = s.Pick("trade", TradeOf(rc, s.Slot("trade")));

        var lattice = s.Slot("front/lattice");
        f.lightSign = lattice.N() < 0.5f;
        // The second draw decides whether all leaves share a pattern, and only then is a third
        // taken: 0.5 gives pattern 4. The clamp holds a sheet's number to −1 to 7.
        var pattern = lattice.N() < 0.6f ? (int)(lattice.N() * 8) % 8 : -1;
        f.lattice = Maths.Clamp(s.Pick("front/lattice", pattern), -1, 7);
        return f;
    }

    /// <summary>
    /// Most uses look at the door bay, but a gatehouse puts its arch at bays / 2, whatever the door
    /// index; with four bays that is bay 2, right of the centre.
    /// </summary>
    static GBay GroundKind(Recipe rc, bool door, bool middle, bool imported, Rand r)
    {
        // Without imported pieces the grille becomes a plain door, which then fills two of the
        // four places in the list for a home.
        var grille = imported ? GBay.Grille : GBay.Door;
        return rc switch
        {
            Recipe.Home => door
                ? Of(r, [GBay.Door, grille, GBay.BoardDoor, GBay.MoonGate])
                : Of(r, [GBay.Window, GBay.Window, GBay.SmallWindow]),
            Recipe.Shop => door ? Of(r, [GBay.Open, GBay.Counter]) : Of(r, [GBay.Planks, GBay.Planks, GBay.Counter]),
            Recipe.Restaurant => door ? GBay.Open : GBay.Lattice,
            Recipe.Inn => door ? grille : GBay.Lattice,
            Recipe.TeaHouse => Of(r, [GBay.Open, GBay.Lattice]),
            Recipe.Workshop => door
                ? Of(r, [GBay.BoardDoor, GBay.MoonGate])
                : Of(r, [GBay.SmallWindow, GBay.Blank, GBay.SmallWindow]),
            Recipe.Gatehouse => middle ? GBay.Arch : GBay.Lattice,
            Recipe.CanalHouse or Recipe.Tower => door ? GBay.BoardDoor : Of(r, [GBay.SmallWindow, GBay.Window]),
            Recipe.Hall => GBay.Lattice,
            Recipe.Dyehouse => door ? GBay.Open : Of(r, [GBay.Counter, GBay.BoardDoor, GBay.Planks]),
            Recipe.Apothecary => door ? grille : Of(r, [GBay.Counter, GBay.Lattice]),
            Recipe.Study => door ? grille : Of(r, [GBay.Lattice, GBay.Window]),
            _ => GBay.Blank,
        };
    }

    /// <summary>
    /// These kinds show only while upperWhole is negative; otherwise UpperStorey draws the whole
    /// floor as one design.
    /// </summary>
    static UBay UpperKind(Recipe rc, Rand r) => rc switch
    {
        Recipe.Home or Recipe.CanalHouse or Recipe.Tower => Of(r, [UBay.Window, UBay.SmallWindow, UBay.Propped]),
        Recipe.Shop => Of(r, [UBay.Propped, UBay.Window, UBay.Propped]),
        Recipe.Restaurant or Recipe.Gatehouse => UBay.Lattice,
        Recipe.Inn => Of(r, [UBay.Lattice, UBay.Lattice, UBay.Window]),
        Recipe.TeaHouse => Of(r, [UBay.Lattice, UBay.Shutters]),
        Recipe.Workshop => UBay.SmallWindow,
        Recipe.Dyehouse => Of(r, [UBay.Propped, UBay.Window]),
        Recipe.Apothecary => Of(r, [UBay.Lattice, UBay.Window]),
        Recipe.Study => Of(r, [UBay.Lattice, UBay.Propped]),
        _ => UBay.Blank,
    };

    /// <summary>
    /// Fields a case leaves alone keep their defaults: Flush, bay by bay, all flags false. Draws
    /// come from one stream in order, so a draw added or moved changes those after it in the same
    /// case.
    /// </summary>
    static void Style(Facade f, bool imported, Rand r)
    {
        switch (f.recipe)
        {
            case Recipe.Home:
                f.band = Of(r, [Band.PentEave, Band.Flush, Band.PentEave]);
                f.timberUpper = r.N() < 0.3f;
                // The imported front needs boards above and a failed first draw, so with even
                // draws about 0.7 × 0.3 × 0.5, or one home in ten, gets it.
                if (r.N() < 0.3f) f.upperWhole = Of(r, [WholeFront.DryingPole, WholeFront.Gallery]);
                else if (f.timberUpper && imported && r.N() < 0.5f) f.upperWhole = WholeFront.Imported;
                break;

            case Recipe.Shop:
                f.band = Band.PentEave;
                f.timberGround = f.sign = true;
                f.timberUpper = r.N() < 0.6f;
                if (imported && r.N() < 0.4f) f.upperWhole = WholeFront.Imported;
                break;

            case Recipe.Restaurant:
                f.band = Of(r, [Band.Flush, Band.PentEave]);
                f.timberGround = f.timberUpper = f.sign = f.lit = true;
                break;

            case Recipe.Inn:
                // A veranda rules out both the carved board and the hanging sign, so an inn shows
                // its trade on a plaque.
                f.band = Band.Veranda;
                f.timberGround = true;
                f.timberUpper = r.N() < 0.7f;
                break;

            case Recipe.TeaHouse:
                f.band = Band.Balcony;
                f.timberGround = f.sign = true;
                f.timberUpper = r.N() < 0.5f;
                // Only a wish: UpperStorey leaves the stair out where the front is 0.85 or
                // shorter.
                f.stair = r.N() < 0.6f;
                f.rubble = r.N() < 0.4f;
                break;

            case Recipe.Workshop:
                f.rubble = r.N() < 0.5f;
                break;

            case Recipe.Gatehouse:
                f.band = Band.PentEave;
                f.timberGround = f.timberUpper = true;
                break;

            case Recipe.Hall:
                f.timberGround = true;
                break;

            case Recipe.Dyehouse:
                f.band = Band.PentEave;
                f.timberGround = f.sign = true;
                f.timberUpper = r.N() < 0.5f;
                break;

            case Recipe.Apothecary:
                f.band = Band.PentEave;
                f.timberGround = f.timberUpper = f.sign = f.lit = true;
                break;

            case Recipe.Study:
                f.band = Band.Balcony;
                f.timberUpper = f.lit = true;
                break;

            case Recipe.CanalHouse or Recipe.Tower:
                f.band = Band.PentEave;
                f.timberGround = f.timberUpper = true;
                if (imported && r.N() < 0.5f) f.upperWhole = WholeFront.Imported;
                break;
        }
    }

    /// <summary>
    /// None means neither plaque nor hanging sign. With a trade, a front that has its sign flag set
    /// gets the carved board on a draw below 0.3 and otherwise the plaque.
    /// </summary>
    static Trade TradeOf(Recipe rc, Rand r) => rc switch
    {
        Recipe.Shop => Of(r, [Trade.Noodle, Trade.Cloth, Trade.Medicine, Trade.Rice, Trade.Pawn, Trade.Sauce, Trade.Tea, Trade.Wine]),
        Recipe.Restaurant => r.N() < 0.7f ? Trade.Wine : Trade.Noodle,
        Recipe.Inn => Trade.Inn,
        Recipe.TeaHouse => r.N() < 0.6f ? Trade.TeaHouse : Trade.Tea,
        Recipe.Workshop => Of(r, [Trade.Sauce, Trade.Rice, Trade.Cloth, Trade.None]),
        Recipe.Dyehouse => Trade.Cloth,
        Recipe.Apothecary => Trade.Medicine,
        _ => Trade.None,
    };
}
