/*
 * Lists the landmarks in one table and turns its rows into catalogue entries. Register only stores
 * each builder as a delegate; nothing is built until someone calls it with parts, a matrix and a
 * random source. A new landmark therefore needs a public builder in Houses and one row here. The
 * builder has to take its matrix by value, because a method with an "in" parameter does not fit
 * the Action type. Ids decide whether an entry counts as present, so renaming one makes it a new
 * entry next to any old one.
 */
namespace Reedhaven;

/// <summary>The landmarks of the water town that players can place themselves.</summary>
public static class JiangnanExtras
{
    // Id, name, shelf, size in its own units, their size in the town, how high a way leads over it, and who builds it
    static readonly (string Id, string Name, string Group, Vector3 Size, float Scale, float Deck, Action<HouseParts, Matrix4x4, Houses.Rand> Build)[] all =
    [
        ("extra.dyeyard",         "染布晒场",        "院落",  new(2.65f, 2.15f, 2.05f),   0.86f, 0,     Houses.ExtraDyeYard),
        ("extra.temple",          "山巅古刹",        "亭塔",  new(2.85f, 2.75f, 2.45f),   0.82f, 0,     Houses.ExtraTemple),
        ("extra.belltower",       "江南钟鼓楼",      "亭塔",  new(2.4f, 3.1f, 2.4f),      0.82f, 0,     Houses.ExtraBellTower),
        ("extra.zigzagpavilion",  "九曲湖心亭",      "桥",    new(3.35f, 2.25f, 3.35f),   0.84f, 0.28f, Houses.ExtraZigzagPavilion),
        ("extra.pier",            "画舫大码头",      "房屋",  new(2.85f, 2.25f, 2.55f),   0.84f, 0.28f, Houses.ExtraPier),
        ("extra.academy",         "白鹿书院",        "房屋",  new(2.95f, 2.5f, 2.55f),    0.82f, 0,     Houses.ExtraAcademy),
        ("extra.rockery",         "太湖石叠瀑假山",  "院落",  new(2.45f, 2.05f, 2.25f),   0.86f, 0,     Houses.ExtraRockery),
        ("extra.corridor",        "花窗游廊",        "门墙",  new(2.9f, 1.55f, 1.15f),    0.86f, 0,     Houses.ExtraCorridor),
        ("extra.moongatewall",    "月洞蕉影照壁",    "门墙",  new(2.55f, 1.85f, 1.05f),   0.86f, 0,     Houses.ExtraMoonGateWall),
        ("extra.waterwheel",      "江南水车",        "院落",  new(1.55f, 1.75f, 1.75f),   0.86f, 0,     Houses.ExtraWaterwheel),
        ("extra.archway",         "青石牌坊",        "门墙",  new(2.65f, 2.35f, 0.95f),   0.86f, 0,     Houses.ExtraArchway),
        ("extra.stage",           "听雨戏台",        "亭塔",  new(2.35f, 2.3f, 1.85f),    0.84f, 0,     Houses.ExtraStage),
        ("extra.boatpavilion",    "水岸船舫",        "亭塔",  new(1.55f, 2.15f, 3.1f),    0.82f, 0,     Houses.ExtraBoatPavilion),
        ("extra.pagoda3",         "三层文昌塔",      "亭塔",  new(1.75f, 3.45f, 1.75f),   0.8f, 0,     Houses.ExtraPagoda3),
        ("extra.doublepavilion",  "重檐八角亭",      "亭塔",  new(1.95f, 2.65f, 1.95f),   0.84f, 0,     Houses.ExtraDoublePavilion),
        ("extra.teahouse",        "江南茶寮",        "房屋",  new(2.05f, 1.85f, 1.65f),   0.86f, 0,     Houses.ExtraTeahouse),
        ("extra.wellpavilion",    "古井亭",          "亭塔",  new(1.55f, 1.95f, 1.55f),   0.86f, 0,     Houses.ExtraWellPavilion),
        ("extra.screenwall",      "照壁影墙",        "门墙",  new(2.45f, 1.75f, 0.75f),   0.88f, 0,     Houses.ExtraScreenWall),
        ("extra.stoneplank",      "曲水石桥",        "桥",    new(1.55f, 0.62f, 2.95f),   0.9f, 0.28f, Houses.ExtraStonePlank),
        ("extra.stonetable",      "庭院石桌凳",      "小品",  new(1.5f, 0.62f, 1.5f),     0.88f, 0,     Houses.ExtraStoneTable),
        ("extra.pergola",         "红木花架",        "院落",  new(2.25f, 1.85f, 1.85f),   0.86f, 0,     Houses.ExtraPergola),
    ];

    /// <summary>Adds them to a catalogue that does not have them yet.</summary>
    public static void Register(BuildCatalog catalogue)
    {
        // Rows are added in table order, and an id the catalogue already knows is skipped, so its
        // present entry stays as it is and a second call does not double the list. Whether a way
        // leads over a landmark follows from its deck height alone: the pier with 0.28 gets spans
        // = true, the temple with 0 gets false. To make a landmark passable, give it a deck above
        // zero.
        foreach (var (id, name, group, size, scale, deck, build) in all)
            if (catalogue.Find(id) is null)
                catalogue.entries.Add(new() { id = id, name = name, group = group, size = size, scale = scale, spans = deck > 0, deck = deck, build = build });
    }
}
