/*
 * Holds the table of buildable highland pieces and turns an id into geometry. Register copies rows
 * of Pieces into a BuildCatalog, and the build delegate of such an entry comes back to Build with
 * the row's id, which finds the row through piecesById and runs its builder. Build and
 * BuildPlantedStudy both start the builder on a new random stream from Chance, so what a piece
 * draws depends on its id and not on what was built before it. The static fields lean on each
 * other and must stay in this order: walkEnds, Pieces, piecesById.
 */
namespace Reedhaven;

// Everything that the highland's building lab offers
public static partial class SnowlandExtras
{
    /// <summary>
    /// Shared by the two walks, whose rows have the same length. It has to stand above Pieces:
    /// static fields are set from top to bottom, and a row made earlier would receive the unset
    /// value.
    /// </summary>
    static readonly Abutments walkEnds = new(1.4f, 0.65f, 0.43f, 0.92f, 0.5f);

    /// <summary>In the order in which they are offered. Whoever makes a piece gives its row a builder.</summary>
    public static readonly HighlandPiece[] Pieces =
    [
        // Id, name, shelf, size, scale, builder, ends over water
        new("snow.item.mani-pocket",       "路口小玛尼堆",     ItemGroup,     new(0.4f, 0.49f, 0.4f),   1,     ManiPocket),
        new("snow.item.mani-shelf",        "叠石玛尼台",       ItemGroup,     new(0.77f, 0.6f, 0.6f),   1,     ManiShelf),
        new("snow.item.mani-high",         "垭口大玛尼堆",     ItemGroup,     new(1.14f, 0.9f, 0.86f),  1,     ManiHigh),
        new("snow.item.wind-array",        "五杆经幡阵",       ItemGroup,     new(1.15f, 1.09f, 0.74f), 1,     Plain(WindArray)),
        new("snow.item.wheel-bay",         "转经筒廊段",       ItemGroup,     new(1.02f, 0.69f, 0.5f),  1,     Plain(WheelBay)),
        new("snow.item.stupa-one",         "路旁单白塔",       ItemGroup,     new(0.57f, 0.97f, 0.57f), 1,     Plain(OneStupa)),
        new("snow.item.stupa-three",       "三座村口白塔",     ItemGroup,     new(1.34f, 1.02f, 0.59f), 1,     Plain(ThreeStupas)),
        new("snow.item.sang-pot",          "石座煨桑炉",       ItemGroup,     new(0.62f, 0.6f, 0.55f),  1,     VillageIncenseStove),
        new("snow.item.hair-tent",         "短绳牦牛毛帐",     ItemGroup,     new(1.42f, 0.81f, 1.12f), 1,     HairTent),
        new("snow.item.fold",              "木栅畜圈",         ItemGroup,     new(1.1f, 0.43f, 0.93f),  1,     Plain(CaravanFold)),
        new("snow.item.fodder",            "越冬草垛",         ItemGroup,     new(0.8f, 0.76f, 0.66f),  1,     WinterHayrick),
        new("snow.item.barley-dryer",      "双架晒青稞",       ItemGroup,     new(0.98f, 0.63f, 0.73f), 1,     BarleyDryer),
        new("snow.item.mill",              "溪畔水磨坊",       ItemGroup,     new(1.56f, 1.05f, 1.29f), 1,     WaterMill),
        new("snow.item.timber-walk",       "双梁木便桥",       ItemGroup,     new(0.81f, 0.78f, 2.94f), 1,     Plain(TimberWalk),  walkEnds),
        new("snow.item.slab-walk",         "三跨石板便桥",     ItemGroup,     new(0.88f, 0.51f, 2.94f), 1,     Plain(SlabWalk),    walkEnds),
        new("snow.item.spring-bath",       "砌石温泉池",       ItemGroup,     new(1.24f, 0.33f, 1.02f), 1,     SpringBath),
        new("snow.item.tether",            "系马桩",           ItemGroup,     new(0.52f, 0.71f, 0.4f),  1,     Plain(SaddledRail)),
        new("snow.item.relay",             "马帮歇脚驿",       ItemGroup,     new(1.45f, 1.02f, 1.1f),  1,     PackRelay),
        new("snow.item.tea-stall",         "茶碗摊",           ItemGroup,     new(1.12f, 0.86f, 0.78f), 1,     TeaStall),
        new("snow.item.wool-stall",        "织毡摊",           ItemGroup,     new(1.12f, 0.86f, 0.78f), 1,     Plain(WoolStall)),
        new("snow.item.barley-stall",      "炒青稞摊",         ItemGroup,     new(1.12f, 0.86f, 0.78f), 1,     BarleyStall),
        new("snow.item.butter-door",       "门前酥油茶筒",     ItemGroup,     new(0.84f, 0.76f, 0.68f), 1,     Plain(ButterDoor)),
        new("snow.item.thangka-stage",     "村口晒佛台",       ItemGroup,     new(1.4f, 1.25f, 0.93f),  1,     Plain(ThangkaStage)),
        new("snow.item.water-yoke",        "背水歇脚处",       ItemGroup,     new(0.78f, 0.49f, 0.6f),  1,     Plain(WaterYoke)),
        new("snow.study.poppy",            "多刺绿绒蒿花丛",   AlpineGroup,   new(1.11f, 0.35f, 0.88f), 0.37f, static (P, F, r) => PoppyPatch(P, F, r, null, null)),
        new("snow.study.rheum",            "塔黄与幼株",       AlpineGroup,   new(1.52f, 1.35f, 1.18f), 0.25f, static (P, F, r) => RheumPatch(P, F, r, null)),
        new("snow.study.blocks",           "木刻印版作坊",     WorkshopGroup, new(1.42f, 1.02f, 1.02f), 0.66f, BlockPrinter),
        new("snow.study.boatyard",         "牛皮船修补架",     WorkshopGroup, new(2.52f, 1.94f, 2.03f), 0.3f,  Plain(HideBoatRepair)),
        new("snow.extra.potala",           "红白圣宫",         "名胜古迹",    new(6.25f, 4.31f, 4.7f),  0.94f, BuildPotala),
        new("snow.extra.jokhang",          "大昭金顶寺",       "名胜古迹",    new(4.95f, 3.55f, 5),     0.92f, BuildJokhang),
        new("snow.extra.cliffmonastery",   "悬空雪崖禅院",     "名胜古迹",    new(6.25f, 4.8f, 5.1f),   0.92f, BuildCliffMonastery),
        new("snow.extra.danbatower",       "丹巴八角古碉楼",   "名胜古迹",    new(3.85f, 4.45f, 3.35f), 0.92f, BuildDanbaTower),
        new("snow.extra.khammanor",        "康巴土司大官寨",   "名胜古迹",    new(4.55f, 3.68f, 4.6f),  0.92f, BuildKhamManor),
        new("snow.extra.citygate",         "藏王古堡城门楼",   "名胜古迹",    new(4.85f, 4.5f, 3.75f),  0.92f, BuildCityGate, Gate: true),
        new("snow.extra.kumbum",           "十万佛塔",         "寺塔",        new(3.65f, 4.55f, 3.65f), 0.92f, Plain(BuildKumbum)),
        new("snow.extra.giantwheel",       "巨型转经筒殿",     "寺塔",        new(3.75f, 4.35f, 3.75f), 0.92f, Plain(BuildGiantWheel)),
        new("snow.extra.belltower",        "藏式金刚钟鼓楼",   "寺塔",        new(3.25f, 4.15f, 3.25f), 0.92f, BuildBellDrumTower),
        new("snow.extra.sangaltar",        "圣山大煨桑祭台",   "寺塔",        new(3.45f, 3.35f, 3.45f), 0.92f, BuildSangAltar),
        new("snow.extra.stupagrove",       "八吉祥白塔林",     "寺塔",        new(4.1f, 2.78f, 4.02f),  0.92f, BuildStupaGrove),
        new("snow.extra.paifang",          "藏经阁大寺山门",   "寺塔",        new(3.95f, 2.95f, 1.45f), 0.92f, BuildMonasteryPaifang, Gate: true),
        new("snow.extra.tibetantent",      "雪原黑牦牛帐篷营", "民居",        new(4.05f, 2.15f, 3.45f), 0.92f, Plain(BuildTibetanTentCamp)),
        new("snow.extra.dukezonghouse",    "独克宗压石木瓦房", "民居",        new(2.95f, 2.45f, 2.55f), 0.92f, BuildDukezongHouse),
        new("snow.extra.nyingchicabin",    "林芝工布吊脚木屋", "民居",        new(2.85f, 2.55f, 2.45f), 0.92f, BuildNyingchiCabin),
        new("snow.extra.teahouse",         "八廓甜茶馆戏楼",   "民居",        new(3.45f, 2.65f, 2.65f), 0.92f, BuildBarkhorTeaHouse),
        new("snow.extra.thangkashop",      "藏药唐卡画坊",     "民居",        new(2.85f, 2.75f, 2.35f), 0.92f, BuildThangkaShop),
        new("snow.extra.yellowlabrang",    "甘丹黄墙活佛院",   "民居",        new(3.35f, 2.85f, 2.75f), 0.92f, BuildYellowLabrang),
        new("snow.extra.suspensionbridge", "高原经幡铁索桥",   "桥栈",        new(2.25f, 2.75f, 4.85f), 0.94f, BuildSuspensionBridge,  new(2.32f, 0.84f, 0.52f, 1.985f, 0.35f)),
        new("snow.extra.logbridge",        "藏式伸臂古木桥",   "桥栈",        new(2.15f, 2.25f, 4.65f), 0.94f, BuildLogBridge,         new(2.23f, 0.94f, 0.56f, 1.965f, 0.28f)),
        new("snow.extra.stonebridge",      "藏式三孔青石古桥", "桥栈",        new(2.05f, 1.85f, 4.75f), 0.94f, BuildThreeArchBridge,   new(2.28f, 1, 0.48f, 1.925f, 0.37f)),
        new("snow.extra.waterpavilion",    "圣湖转经水榭",     "桥栈",        new(2.85f, 2.55f, 3.25f), 0.92f, BuildWaterPavilion,     new(1.54f, 0.67f, 0.32f, 1.42f, 0.13f, Both: false)),
        new("snow.extra.prayercorridor",   "八廓长排转经廊",   "院墙小品",    new(4.45f, 2.35f, 1.65f), 0.92f, BuildPrayerCorridor),
        new("snow.extra.maniwall",         "千年玛尼经墙",     "院墙小品",    new(4.25f, 2.25f, 1.55f), 0.92f, BuildManiWall),
        new("snow.extra.screenwall",       "藏式彩绘照壁院门", "院墙小品",    new(3.25f, 1.95f, 1.45f), 0.92f, BuildScreenGateWall),
        new("snow.extra.coraclepier",      "圣湖牛皮筏码头",   "院墙小品",    new(3.16f, 2.65f, 3.12f), 0.92f, BuildCoraclePier,       new(1.495f, 0.66f, 0.28f, 0.952f, 0.555f, Both: false)),
    ];

    /// <summary>
    /// This must come after Pieces, which would still be null further up. ToDictionary throws on a
    /// repeated id, and as that happens while the class is being initialised, one duplicate row
    /// makes the whole class unusable, not just the piece.
    /// </summary>
    static readonly Dictionary<string, HighlandPiece> piecesById = Pieces.ToDictionary(static piece => piece.Id);

    /// <summary>
    /// The null test is needed because a dictionary throws on a null key. An unknown id gives null,
    /// which callers such as IsCrossing and Build turn into false.
    /// </summary>
    static HighlandPiece? PieceOf(string? id) => id is null ? null : piecesById.GetValueOrDefault(id);

    /// <summary>A builder that leaves nothing to chance.</summary>
    static Action<HouseParts, Matrix4x4, Noise.Rng> Plain(Action<HouseParts, Matrix4x4> build) => (P, F, _) => build(P, F);

    /// <summary>Two racks with sheaves of barley.</summary>
    static void BarleyDryer(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        BarleyHorse(P, Spot(F, -0.2f, 0, 1.22f), r);
        BarleyHorse(P, Spot(F, 0.22f, -0.12f, 1.06f), r);
    }

    /// <summary>Offers in a catalogue what it does not have yet.</summary>
    public static void Register(BuildCatalog? catalogue)
    {
        // Leaves the catalogue untouched in every theme but Snowland, so the theme has to be set
        // before this is called.
        if (catalogue is null || Island.Theme != WorldTheme.Snowland) return;
        // This replaces the whole list of groups, while the entries below are only added to.
        catalogue.groups = Groups;
        // A row without a builder is passed over, and so is an id that the catalogue can already
        // find, whose entry stays as it is. The delegate ignores the random stream it is handed
        // and goes through Build with the id, which is what makes copies equal. For the two alpine
        // plants alike is false, as their shape depends on the ground below them.
        foreach (var piece in Pieces)
            if (piece.Build is not null && catalogue.Find(piece.Id) is null)
                catalogue.entries.Add(new()
                {
                    id = piece.Id, name = piece.Name, group = piece.Group, size = piece.Size, scale = piece.Scale,
                    spans = piece.Ends is not null, gate = piece.Gate, ends = piece.Ends, alike = !IsAlpinePlant(piece.Id), build = (P, F, _) => Build(P, F, piece.Id),
                });
    }

    /// <summary>Builds a piece without the steps to its banks; false for an id that nobody knows. All its copies are equal.</summary>
    public static bool Build(HouseParts P, Matrix4x4 F, string id)
    {
        // One pattern covers three cases: a null id, an unknown id and a row whose builder is
        // null. Nothing has been added to P when this returns false.
        if (PieceOf(id)?.Build is not { } build) return false;
        // The stream is made anew for each call and never kept. A shared one would make a piece
        // depend on how many were built before it, and copies would differ.
        build(P, F, Chance(id));
        return true;
    }

    /// <summary>Its plants stand each on their own ground, so no two copies are equal.</summary>
    public static bool IsAlpinePlant(string id) => id is "snow.study.poppy" or "snow.study.rheum";

    /// <summary>The same for alpine plants that stand on uneven ground.</summary>
    /// <param name="size">From the piece's own units to the town's.</param>
    public static void BuildPlantedStudy(HouseParts P, string id, float size, PlantingBed soil)
    {
        // The matrix only scales and neither moves nor turns, so the plants come out around the
        // origin of the target space. The ground reaches the patch through soil alone, where the
        // builders in the table pass null.
        var F = Matrix4x4.Scale(new Vector3(size));
        // Any id other than the poppy's ends up as rheum, even an unknown one, so ask
        // IsAlpinePlant first. The stream is the same as in Build, which starts both plants from
        // the same draws as their catalogue versions.
        if (id == "snow.study.poppy") PoppyPatch(P, F, Chance(id), null, soil);
        else RheumPatch(P, F, Chance(id), soil);
    }

    /// <summary>The stream from which a piece draws: the first or the last there is.</summary>
    static Noise.Rng Chance(string id) => new(id.StartsWith("snow.extra.", StringComparison.Ordinal) && IdHash(id) < 0 ? 0 : 1);

    /// <summary>The same in each run of the game, unlike a string's own hash.</summary>
    public static int IdHash(string id)
    {
        // Two running hashes share the text: a takes the characters at even places, b those at odd
        // places. Chance looks at the sign of the result to choose between two seeds for ids that
        // begin with "snow.extra.", so another start value, factor or id can change how such a
        // piece looks.
        int a = 5381, b = 5381;
        for (var i = 0; i < id.Length; i += 2)
        {
            // Multiplication binds tighter than the exclusive or. For "ab", a becomes 5381 * 33 =
            // 177573, then 177604 with the code 97 of the first letter; b becomes 177607 with 98.
            // Longer ids overflow and are meant to wrap round, so this arithmetic must stay
            // unchecked.
            a = a * 33 ^ id[i];
            // With an odd length the last character has no partner, and reading one would run past
            // the end of the string.
            if (i + 1 < id.Length) b = b * 33 ^ id[i + 1];
        }
        // The product overflows for nearly any id, and only its low 32 bits remain, which is how
        // the sum can become negative.
        return a + b * 1566083941;
    }
}
