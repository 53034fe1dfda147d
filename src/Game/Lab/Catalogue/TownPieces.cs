/*
 * Turns two tables and the list of whole houses into catalogue entries. Kit pieces take their size
 * from the meshes handed to AddPieces, while built pieces carry a fixed size and a delegate that
 * makes their geometry. Some rows name a method directly; others call one such as PlasterPart or
 * GoodsSet when the table is initialised, which returns a delegate for the given length or goods.
 * AddPieces runs through kit, houses and built pieces in that order, and passes them through one
 * local function that keeps ids unique. An entry's place in the catalogue therefore follows from
 * its row here.
 */
namespace Reedhaven;

// What else the catalogue of the water town offers: pieces of the kit, parts that join, and things for gardens.
public static partial class Houses
{
    // Piece of the kit, name, shelf, and how large it is in the town
    static readonly (KitPart Part, string Name, string Group, float Scale)[] kitPieces =
    [
        (KitPart.Cottage,      "小屋",     "房屋",     0.7f),
        (KitPart.HexPavilion,  "六角亭",   "亭塔",     1.05f),
        (KitPart.WallPavilion, "半亭",     "亭塔",     0.95f),
        (KitPart.Pagoda,       "七级宝塔", "亭塔",     3.2f),
        (KitPart.Paifang,      "石牌坊",   "门墙",     1.5f),
        (KitPart.Well,         "水井",     "小品",     0.34f),
        (KitPart.Taihu,        "太湖石",   "小品",     0.85f),
        (KitPart.RockGarden,   "叠石",     "小品",     0.45f),
        (KitPart.Shrine,       "土地庙",   "小品",     0.45f),
        (KitPart.Steps,        "埠头石阶", "小品",     0.18f),
        (KitPart.Bollard,      "系船石",   "小品",     0.18f),
        (KitPart.Lantern,      "落地灯笼", "小品",     0.14f),
    ];

    // Id, name, shelf, size, and who builds it. By their ids parts are sorted into walls, doors, roofs and the like.
    static readonly (string Id, string Name, string Group, Vector3 Size, Action<HouseParts, Matrix4x4, Rand> Build)[] builtPieces =
    [
        ("part.wall.plaster",      "粉墙",      "构件",      new(PartLong, PartHigh, PartDeep),       PlasterPart(PartLong)),
        ("part.wall.short",        "短墙",      "构件",      new(PartLong / 2, PartHigh, PartDeep),   PlasterPart(PartLong / 2)),
        ("part.wall.windows",      "花窗墙",    "构件",      new(PartLong, PartHigh, PartDeep),       WindowPart),
        ("part.wall.screen",       "隔扇",      "构件",      new(PartLong, PartHigh, PartDeep),       ScreenPart),
        ("part.wall.boards",       "板壁",      "构件",      new(PartLong, PartHigh, PartDeep),       BoardPart),
        ("part.door",              "房门",      "构件",      new(PartLong / 2, PartHigh, PartDeep),   DoorPart),
        ("part.gable.wall",        "山尖",      "构件",      new(PartLong, 0.42f, PartDeep),          GablePart),
        ("part.roof",              "坡顶",      "构件",      new(PartLong, 0.35f, 2 * PartDeep),       SlopePart(PartLong)),
        ("part.roof.short",        "短坡顶",    "构件",      new(PartLong / 2, 0.35f, 2 * PartDeep),   SlopePart(PartLong / 2)),
        ("part.column",            "柱子",      "构件",      new(0.08f, PartHigh, 0.08f),             ColumnPart),
        ("part.beam",              "横梁",      "构件",      new(PartLong, 0.06f, 0.054f),            BeamPart),
        ("part.floor",             "楼板",      "构件",      new(PartLong, 0.03f, PartLong),          FloorPart),
        ("part.railing",           "木栏杆",    "构件",      new(PartLong, 0.17f, 0.04f),             RailingPart),
        ("part.stair",             "木楼梯",    "构件",      new(0.3f, 0.76f, 0.7f),                  StairPart),
        ("court.wall",             "院墙",      "院落构件",  new(PartLong, 0.51f, CourtDeep),         PlainCourtPart(PartLong)),
        ("court.wall.short",       "短院墙",    "院落构件",  new(PartLong / 2, 0.51f, CourtDeep),     PlainCourtPart(PartLong / 2)),
        ("court.wall.window",      "漏窗墙",    "院落构件",  new(PartLong, 0.51f, CourtDeep),         LatticeCourtPart(0)),
        ("court.wall.window2",     "冰纹漏窗",  "院落构件",  new(PartLong, 0.51f, CourtDeep),         LatticeCourtPart(5)),
        ("court.gate",             "院门",      "院落构件",  new(PartLong, 0.51f, CourtDeep),         GateCourtPart),
        ("court.gate.moon",        "月洞墙",    "院落构件",  new(PartLong, 0.51f, CourtDeep),         MoonCourtPart),
        ("court.column.gallery",   "游廊",      "院落构件",  new(PartLong, 0.78f, 0.56f),             GalleryPart),
        ("court.railing",          "石栏杆",    "院落构件",  new(PartLong, 0.28f, 0.07f),             StoneRailingPart),
        ("court.railing.bamboo",   "竹篱",      "院落构件",  new(PartLong, 0.26f, 0.05f),             FencePart),
        ("court.floor",            "石板地",    "院落构件",  new(PartLong, 0.02f, PartLong),          PavingPart),
        ("court.stair",            "石阶",      "院落构件",  new(0.47f, 0.17f, 0.25f),                StoneStairPart),
        ("arbor",                  "瓜棚",      "小品",      new(0.8f, 0.8f, 0.62f),                  Arbor),
        ("bridge",                 "石拱桥",    "桥",        new(3.5f, 1, 0.8f),                      Bridges.ArchPiece),
        ("Planter",                "石花盆",    "小品",      new(0.14f, 0.14f, 0.14f),                PlanterPiece),
        ("GardenLantern",          "庭院灯",    "小品",      new(0.13f, 0.38f, 0.09f),                GardenLantern),
        ("garden.jars",            "酒坛",      "院落外景",  new(0.19f, 0.14f, 0.2f),                 GoodsSet((Good.JarWine1, -0.047f, 0, -0.05f, 0), (Good.JarWine2, 0.053f, 0, -0.02f, 50), (Good.JarWine3, -0.002f, 0, 0.05f, 120))),
        ("garden.urns",            "水缸",      "院落外景",  new(0.28f, 0.16f, 0.28f),                GoodsSet((Good.Urn, -0.056f, 0, -0.058f, 0), (Good.ClayJar, 0.084f, 0, -0.018f, 30), (Good.BucketLow, 0.004f, 0, 0.082f, 80))),
        ("garden.table",           "方桌板凳",  "院落外景",  new(0.39f, 0.2f, 0.28f),                 GoodsSet((Good.Table, 0, 0, -0.049f, 0), (Good.Teapot, 0.01f, 0.154f, -0.069f, 35), (Good.Bowls, -0.04f, 0.154f, -0.009f, 0), (Good.Stool, 0.15f, 0, -0.029f, 10), (Good.Stool, -0.15f, 0, -0.069f, 190), (Good.StoolLow, 0.01f, 0, 0.101f, 95))),
        ("garden.firewood",        "柴堆",      "院落外景",  new(0.34f, 0.13f, 0.18f),                GoodsSet((Good.Logs, -0.103f, 0, -0.034f, 0), (Good.Logs, 0.027f, 0, -0.029f, 4), (Good.Logs, -0.043f, 0.062f, -0.034f, 178), (Good.BasketB, 0.117f, 0, 0.037f, 20))),
        ("garden.baskets",         "竹筐",      "院落外景",  new(0.22f, 0.12f, 0.22f),                GoodsSet((Good.BasketA, -0.054f, 0, 0.035f, 0), (Good.BasketC, 0.056f, 0, 0.055f, 40), (Good.SackTall, -0.014f, 0, -0.065f, 15))),
        ("garden.sacks",           "米袋",      "院落外景",  new(0.21f, 0.12f, 0.23f),                GoodsSet((Good.SackFat, -0.052f, 0, -0.061f, 0), (Good.SackTall, 0.058f, 0, -0.051f, 30), (Good.SackFlat, -0.002f, 0, 0.039f, 75))),
        ("garden.pots",            "盆花",      "院落外景",  new(0.2f, 0.11f, 0.19f),                 GoodsSet((Good.PotPlant, -0.045f, 0, -0.037f, 0), (Good.PotPlant2, 0.055f, 0, -0.017f, 60), (Good.PotPlant2, 0.005f, 0, 0.053f, 150))),
        ("garden.cart",            "推车",      "院落外景",  new(0.4f, 0.16f, 0.48f),                 GoodsSet((Good.HandCart, -0.083f, 0, -0.052f, 0), (Good.CrateBig, 0.117f, 0, 0.048f, 20), (Good.Rope, 0.107f, 0.1f, 0.048f, 0))),
        ("garden.trays",           "晒匾",      "院落外景",  new(0.53f, 0.25f, 0.22f),                DryingTrays),
        ("garden.boxes",           "木箱",      "院落外景",  new(0.28f, 0.17f, 0.14f),                GoodsSet((Good.CrateBig, -0.067f, 0, -0.018f, 0), (Good.Crate, -0.057f, 0.1f, -0.018f, 14), (Good.Barrel, 0.083f, 0, 0.012f, 0))),
    ];

    /// <summary>Adds them to a catalogue, with the kit as the scene has it.</summary>
    public static void AddPieces(BuildCatalog catalogue, Mesh?[] kit)
    {
        // The enum value is the index into the kit, so the array must be in the order of KitPart.
        // ElementAtOrDefault gives null past the end, and the pattern then fails, so a short kit
        // or an empty slot leaves a piece out instead of throwing. The centre takes X and Z from
        // the middle of the bounds but Y from their bottom: for a mesh reaching from −0.2 to 1.0
        // it lies at −0.2, the height of its foot. Size stays that of the bare mesh, because scale
        // is stored beside it; multiplying here as well would count it twice.
        foreach (var (part, name, group, scale) in kitPieces)
            if (kit.ElementAtOrDefault((int)part) is { Bounds: var box })
                Add(new() { id = part.ToString(), name = name, group = group, size = box.Size, centre = box.Centre with { Y = box.Min.Y }, scale = scale, kitPart = (int)part });
        // Hanoks is a static property that holds on to its list, so filling a second catalogue
        // goes through the same list and builds no new one. The houses come after the kit, and so
        // lose to a kit piece if their ids should clash.
        foreach (var house in Hanoks) Add(house);
        // The family is the shelf's name joined to the size as text, so all three dimensions must
        // match. 粉墙 and 花窗墙 share one, and so do 短墙 and 房门, both half as long; 粉墙 and 短墙 do not.
        // 院落构件 ends in 构件 too, but its longer name keeps court walls apart from house walls of
        // equal size. Changing one part's size in the table takes it out of its family. Other
        // shelves get null. Only the id "bridge" spans and has a deck, at the height of the land,
        // so renaming that row would silently lose both.
        foreach (var (id, name, group, size, build) in builtPieces)
            Add(new()
            {
                id = id, name = name, group = group, size = size, build = build, spans = id == "bridge", deck = id == "bridge" ? Grid.LandH : 0,
                // Parts of equal size can take each other's place in a wall.
                family = group.EndsWith("构件", StringComparison.Ordinal) ? group + size : null,
            });

        // All three loops end here, so the rule about ids holds across the tables and not just
        // within one of them.
        void Add(BuildCatalog.Entry e)
        {
            // The first entry with an id wins, including one that was in the catalogue before the
            // call. Running AddPieces again on the same catalogue thus adds no duplicates, but it
            // doesn't refresh anything either: a kit piece keeps the size and centre of the mesh
            // it was first added with. One that was skipped for want of a mesh is added on a later
            // call that brings it, at the end of the list.
            if (catalogue.Find(e.id) is null) catalogue.entries.Add(e);
        }
    }
}
