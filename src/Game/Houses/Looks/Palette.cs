namespace Reedhaven;

/// <summary>The colours of the town; all of the game can name them as they stand here.</summary>
public static class Palette
{
    // Walls and stone
    public static readonly Color
        Wall        = Geo.Hex("#f1ede3"),
        Stone       = Geo.Hex("#8e8f88"),
        PlinthStone = Geo.Hex("#8a8880"),
        YardStone   = Geo.Hex("#c4c1b6"),
        LionStone   = Geo.Hex("#9c9a92"),
        GardenRock  = Geo.Hex("#9a988e"),
        GardenRockDark = Geo.Hex("#8f8d84"),
        WallLattice = Geo.Hex("#77756e"),
        TempleWall  = Geo.Hex("#a94434");

    // Roofs
    public static readonly Color
        Roof         = Geo.Hex("#4a4744"),
        RoofField    = Geo.Hex("#4b4a48"),
        RoofTile     = Geo.Hex("#67635e"),
        RoofTileDark = Geo.Hex("#3f3c3a"),
        RoofDark     = Geo.Hex("#2a2827"),
        Coping       = Geo.Hex("#3f3c3a"),
        Rafter       = Geo.Hex("#3a2a20"),
        GreenGlaze   = Geo.Hex("#3f8a78"),
        AmberGlaze   = Geo.Hex("#cf9a3a"),
        ThatchColour = Geo.Hex("#b89e66");

    // Timber
    public static readonly Color
        Timber          = Geo.Hex("#4a3020"),
        Board           = Geo.Hex("#6e4a31"),
        Plank           = Geo.Hex("#5b3b27"),
        PlankLight      = Geo.Hex("#6d4a32"),
        Lintel          = Geo.Hex("#3b281d"),
        Door            = Geo.Hex("#3e2c22"),
        LatticeWood     = Geo.Hex("#7d5236"),
        LatticeRed      = Geo.Hex("#8a3a2a"),
        V3Lattice       = Geo.Hex("#7a5236"),
        PavilionWood    = Geo.Hex("#5a3a2a"),
        PavilionLattice = Geo.Hex("#6b4532"),
        Firewood        = Geo.Hex("#8a6a4a"),
        FirewoodEnd     = Geo.Hex("#c9a77a"),
        Bark            = Geo.Hex("#4a3a2c");

    // Bamboo, straw and rope
    public static readonly Color
        Bamboo      = Geo.Hex("#a99a62"),
        Pole        = Geo.Hex("#8f8256"),
        FenceBamboo = Geo.Hex("#a99a62"),
        FenceTie    = Geo.Hex("#6e5a3a"),
        Mat         = Geo.Hex("#7f6f55"),
        MatDark     = Geo.Hex("#62553f"),
        Straw       = Geo.Hex("#c9a95f"),
        StrawDark   = Geo.Hex("#9a7c48"),
        Rope        = Geo.Hex("#2a201a"),
        NetCol      = Geo.Hex("#3b3a33");

    // Paint, paper and metal
    public static readonly Color
        Red         = Geo.Hex("#c8402e"),
        RedShutter  = Geo.Hex("#9a3326"),
        ScreenRed   = Geo.Hex("#8e2f24"),
        Lacquer     = Geo.Hex("#a8402e"),
        Gold        = Geo.Hex("#d9a441"),
        WindowPaper = Geo.Hex("#e6dcc2"),
        Iron        = Geo.Hex("#2b2723"),
        Glaze       = Geo.Hex("#4a6a5e"),
        Bronze      = Geo.Hex("#5e5444"),
        BronzeLight = Geo.Hex("#8a7a5a"),
        Indigo      = Geo.Hex("#34506e"),
        Leaf        = Geo.Hex("#4f7a3c"),
        BannerYellow = Geo.Hex("#e2b84a"),
        TemplePaper = Geo.Hex("#e8dcc0"),
        Incense     = Geo.Hex("#b84030"),
        StageRed    = Geo.Hex("#b8342a"),
        Doorway     = Geo.Hex("#241a14");

    // Goods and vessels
    public static readonly Color
        Jar         = Geo.Hex("#3e2e25"),
        JarRim      = Geo.Hex("#5a4434"),
        Basket      = Geo.Hex("#a9874f"),
        Bowl        = Geo.Hex("#e6e3dc"),
        Tin         = Geo.Hex("#7c6a4a"),
        TinRed      = Geo.Hex("#8e3226"),
        Sack        = Geo.Hex("#b9a882"),
        RiceWhite   = Geo.Hex("#ece6d6"),
        Drawer      = Geo.Hex("#5a3a26"),
        DrawerLabel = Geo.Hex("#d6ccb2"),
        CrateWood   = Geo.Hex("#4a3022"),
        CornerWood  = Geo.Hex("#3a2a20"),
        CornerFloor = Geo.Hex("#6b6258"),
        Chili       = Geo.Hex("#c8341f"),
        Corn        = Geo.Hex("#e6b43c"),
        DriedRoot   = Geo.Hex("#8a6a3a"),
        DriedGreens = Geo.Hex("#5f8a3a"),
        Sugar       = Geo.Hex("#e0a334"),
        Tofu        = Geo.Hex("#ece6d2"),
        Tray        = Geo.Hex("#6b4f37"),
        Clay        = Geo.Hex("#8a6e58");

    // Set pieces of the catalogue
    public static readonly Color
        ExtraGold       = Geo.Hex("#d4ab52"),
        ExtraLacquer    = Geo.Hex("#8f3224"),
        ExtraCeladon    = Geo.Hex("#6d9b89"),
        ExtraWater      = Geo.Hex("#28434a"),
        ExtraBamboo     = Geo.Hex("#8c8452"),
        ExtraTempleWall = Geo.Hex("#d4a146"),
        ExtraBronze     = Geo.Hex("#5c6352"),
        ExtraBrick      = Geo.Hex("#60656b"),
        ExtraLotusLeaf  = Geo.Hex("#4c7c48"),
        ExtraLotusPink  = Geo.Hex("#e89aa8"),
        ExtraJadeWater  = Geo.Hex("#3b7370"),
        ExtraFoam       = Geo.Hex("#e6f0ee"),
        ExtraKoi        = Geo.Hex("#dc5230");

    // Assortments
    public static readonly Color[]
        Cloth            = Geo.Hexes("#3f5a7a", "#e8e2d2", "#5b7fa0", "#a8463a", "#d9c9a4"),
        Cloths           = Geo.Hexes("#3e5a86", "#a8463a", "#c9a25a", "#e8e2d2", "#5e7a5a", "#7a4a6a"),
        Bolts            = Geo.Hexes("#3f5a7a", "#e8e2d2", "#a8463a", "#c9a35a", "#5f8a4a", "#6a4f7a"),
        AwningCloth      = Geo.Hexes("#4c5b6d", "#6f7f8c", "#d9d0bc", "#b39158", "#8a4d3e", "#7c8a6a"),
        Parasol          = Geo.Hexes("#c4884a", "#a8463a", "#4c5b6d", "#b8955a", "#7c8a6a"),
        StallBlooms      = Geo.Hexes("#e889a8", "#d64545", "#f2c94c", "#f4efe6", "#b07ad1"),
        CakeCols         = Geo.Hexes("#f2ece0", "#e8a7b8", "#9cb87a", "#d9a35a"),
        Pennants         = Geo.Hexes("#c8402e", "#e7c35a", "#3f6a8f", "#e8e2d2", "#5f8a4a"),
        DyeCloths        = Geo.Hexes("#203b5c", "#3d6590", "#6a8fb2", "#9b3a32", "#e6dfd0", "#2b4f74"),
        WisteriaBlossoms = Geo.Hexes("#8f6bb8", "#a684cc", "#76539e", "#bca2de");

}
