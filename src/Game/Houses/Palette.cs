/*
 * Holds the shared colours of walls, roofs, timber, goods and set pieces, written as hex text and
 * turned into linear colours once, when the class is initialised. Hex converts a single colour,
 * and Hexes builds an assortment by calling Hex on each entry of a list. Builders may shift a
 * field a little, as the roof code does with Vary, so a change here shows wherever the field is
 * used. Fields with equal text, such as RoofTileDark and Coping, are independent and can be
 * changed apart. The arrays are readonly only as references, so callers must not write into their
 * elements.
 */
namespace Reedhaven;

// The colours of the town. Tables in other files must not read them in their own initialisers:
// the order in which the files of a class are initialised is open.
public static partial class Houses
{
    // Walls and stone
    public static readonly Color
        Wall        = Hex("#f1ede3"),
        Grime       = Hex("#cfc8b8"),
        Moss        = Hex("#a9ad94"),
        Stone       = Hex("#8e8f88"),
        PlinthStone = Hex("#8a8880"),
        YardStone   = Hex("#c4c1b6"),
        LionStone   = Hex("#9c9a92"),
        TempleWall  = Hex("#a94434");

    // Roofs
    public static readonly Color
        Roof         = Hex("#4a4744"),
        RoofField    = Hex("#4b4a48"),
        RoofTile     = Hex("#67635e"),
        RoofTileDark = Hex("#3f3c3a"),
        RoofDark     = Hex("#2a2827"),
        Coping       = Hex("#3f3c3a"),
        Rafter       = Hex("#3a2a20"),
        GreenGlaze   = Hex("#3f8a78"),
        AmberGlaze   = Hex("#cf9a3a"),
        ThatchColour = Hex("#b89e66");

    // Timber
    public static readonly Color
        Wood            = Hex("#5a3d2b"),
        Timber          = Hex("#4a3020"),
        Board           = Hex("#6e4a31"),
        Plank           = Hex("#5b3b27"),
        PlankLight      = Hex("#6d4a32"),
        Lintel          = Hex("#3b281d"),
        Door            = Hex("#3e2c22"),
        LatticeWood     = Hex("#7d5236"),
        LatticeRed      = Hex("#8a3a2a"),
        V3Lattice       = Hex("#7a5236"),
        PavilionWood    = Hex("#5a3a2a"),
        PavilionLattice = Hex("#6b4532"),
        Firewood        = Hex("#8a6a4a"),
        FirewoodEnd     = Hex("#c9a77a");

    // Bamboo, straw and rope
    public static readonly Color
        Bamboo      = Hex("#a99a62"),
        Pole        = Hex("#8f8256"),
        FenceBamboo = Hex("#a99a62"),
        FenceTie    = Hex("#6e5a3a"),
        Mat         = Hex("#7f6f55"),
        MatDark     = Hex("#62553f"),
        Straw       = Hex("#c9a95f"),
        StrawDark   = Hex("#9a7c48"),
        Rope        = Hex("#2a201a"),
        NetCol      = Hex("#3b3a33");

    // Paint, paper and metal
    public static readonly Color
        Red         = Hex("#c8402e"),
        RedShutter  = Hex("#9a3326"),
        ScreenRed   = Hex("#8e2f24"),
        Lacquer     = Hex("#a8402e"),
        Gold        = Hex("#d9a441"),
        Paper       = Hex("#e6dcc2"),
        Iron        = Hex("#2b2723"),
        Glaze       = Hex("#4a6a5e"),
        Bronze      = Hex("#5e5444"),
        BronzeLight = Hex("#8a7a5a"),
        Indigo      = Hex("#34506e"),
        Leaf        = Hex("#4f7a3c");

    // Goods and vessels
    public static readonly Color
        Jar         = Hex("#3e2e25"),
        JarRim      = Hex("#5a4434"),
        Basket      = Hex("#a9874f"),
        Bowl        = Hex("#e6e3dc"),
        Tin         = Hex("#7c6a4a"),
        TinRed      = Hex("#8e3226"),
        Sack        = Hex("#b9a882"),
        RiceWhite   = Hex("#ece6d6"),
        Drawer      = Hex("#5a3a26"),
        Label       = Hex("#d6ccb2"),
        CrateWood   = Hex("#4a3022"),
        CornerWood  = Hex("#3a2a20"),
        CornerFloor = Hex("#6b6258"),
        Chili       = Hex("#c8341f"),
        Corn        = Hex("#e6b43c"),
        Sugar       = Hex("#e0a334"),
        Tofu        = Hex("#ece6d2"),
        Tray        = Hex("#6b4f37");

    // Set pieces of the catalogue
    public static readonly Color
        ExtraGold       = Hex("#d4ab52"),
        ExtraLacquer    = Hex("#8f3224"),
        ExtraCeladon    = Hex("#6d9b89"),
        ExtraWater      = Hex("#28434a"),
        ExtraBamboo     = Hex("#8c8452"),
        ExtraTempleWall = Hex("#d4a146"),
        ExtraBronze     = Hex("#5c6352"),
        ExtraBrick      = Hex("#60656b"),
        ExtraLotusLeaf  = Hex("#4c7c48"),
        ExtraLotusPink  = Hex("#e89aa8"),
        ExtraJadeWater  = Hex("#3b7370"),
        ExtraFoam       = Hex("#e6f0ee"),
        ExtraKoi        = Hex("#dc5230"),
        ExtraRock       = Hex("#8a9196"),
        ExtraRockDark   = Hex("#676e74"),
        ExtraPlum       = Hex("#de7c8c"),
        ExtraBanana     = Hex("#4e8747");

    // Assortments
    public static readonly Color[]
        Cloth            = Hexes("#3f5a7a #e8e2d2 #5b7fa0 #a8463a #d9c9a4"),
        Cloths           = Hexes("#3e5a86 #a8463a #c9a25a #e8e2d2 #5e7a5a #7a4a6a"),
        Bolts            = Hexes("#3f5a7a #e8e2d2 #a8463a #c9a35a #5f8a4a #6a4f7a"),
        AwningCloth      = Hexes("#4c5b6d #6f7f8c #d9d0bc #b39158 #8a4d3e #7c8a6a"),
        Parasol          = Hexes("#c4884a #a8463a #4c5b6d #b8955a #7c8a6a"),
        StallBlooms      = Hexes("#e889a8 #d64545 #f2c94c #f4efe6 #b07ad1"),
        CakeCols         = Hexes("#f2ece0 #e8a7b8 #9cb87a #d9a35a"),
        Pennants         = Hexes("#c8402e #e7c35a #3f6a8f #e8e2d2 #5f8a4a"),
        DyeCloths        = Hexes("#203b5c #3d6590 #6a8fb2 #9b3a32 #e6dfd0 #2b4f74"),
        WisteriaBlossoms = Hexes("#8f6bb8 #a684cc #76539e #bca2de");

    /// <summary>
    /// Cuts the list at each single space and converts the parts in order, so "#8f6bb8 #a684cc
    /// #76539e #bca2de" becomes four colours with #8f6bb8 at index 0. Use exactly one space between
    /// entries and none at the ends: Split keeps empty parts, and each would reach Hex as an empty
    /// text. Where an entry is chosen by a draw, as Of does, adding, removing or moving one changes
    /// which colour a given draw picks.
    /// </summary>
    static Color[] Hexes(string list) => Array.ConvertAll(list.Split(' '), Hex);

    /// <summary>
    /// The conversion makes these colours fit for mixing and tinting in code. A colour written as
    /// plain numbers must pass through ToLinear too before it can stand beside them, as the weed
    /// green on the roofs does. This runs inside the field initialisers, so an exception thrown
    /// here comes out as a TypeInitializationException when the class is first used.
    /// </summary>
    static Color Hex(string text) => Colours.ToLinear(Colours.Parse(text));
}
