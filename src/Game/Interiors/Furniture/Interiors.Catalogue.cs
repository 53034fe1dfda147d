namespace Reedhaven;

// What the player can place. The order is that of the sheet; the ids are stored in saves.
public sealed partial class Interiors
{
    List<Cat>? catalog;

    /// <summary>Made when first asked for, and kept as long as the house is open.</summary>
    public List<Cat> Catalog => catalog ??= MakeCatalog();

    public Cat? CatOf(string id) => Catalog.Find(c => c.id == id);
    public Cat? CatByLabel(string label) => Catalog.Find(c => c.label == label);

    /// <summary>A piece that the player adds.</summary>
    public static Item FromCat(Cat cat, string name) => new()
    {
        name = name, id = cat.id, label = cat.label, placed = true,
        hung = cat.hung, wallBacked = cat.wallBacked, small = cat.small, ceiling = cat.ceiling,
        w = cat.w, d = cat.d, h = cat.h, band = cat.band, yc = cat.h + cat.band / 2,
        build = cat.build, draw = cat.draw,
    };

    /// <summary>Only these were ever lacquered vermilion.</summary>
    public static bool RedAllowed(Item it) =>
        it.id is "canopy_bed" or "chests" or "side_table" or "dressing" || it.label is "供桌和八仙桌" or "神龛";

    List<Cat> MakeCatalog()
    {
        var rows = new List<Cat>(75);
        var trade = house?.facade?.trade ?? Trade.None;

        // id, label, group, width, depth, height, stands against a wall
        Floor("armchair", "官帽椅", "坐具", 0.108f, 0.09f, 0.18f, true, p => Armchair(p.X, p.Z, 0, true));
        Floor("chairs_pair", "两椅一几", "坐具", 0.32f, 0.096f, 0.18f, true, p => PairWithStand(p, rnd));
        Floor("stool", "方凳", "坐具", 0.061f, 0.061f, 0.077f, false, p => Stool(p, Rosewood));
        Floor("drum_stool", "绣墩", "坐具", 0.056f, 0.056f, 0.075f, false, p => DrumStool(p, false));
        Floor("low_stool", "小竹凳", "坐具", 0.05f, 0.05f, 0.04f, false, LowStool);
        Floor("bench", "长凳", "坐具", 0.196f, 0.04f, 0.072f, false, p => Bench(p, rnd, 1.2f));
        Floor("square_table", "方桌配凳", "桌案", 0.27f, 0.27f, 0.13f, false, p => TableWithStools(p, rnd, -1));
        Floor("tea_table", "茶桌长凳", "桌案", 0.26f, 0.26f, 0.13f, false, p => TeaTableSet(p, rnd));
        Floor("round_table", "圆桌", "桌案", 0.27f, 0.27f, 0.13f, false, p => RoundTableSet(p, rnd, false));
        Floor("small_round", "小圆桌", "桌案", 0.24f, 0.24f, 0.13f, false, p => RoundTableSet(p, rnd, true));
        Floor("desk", "书桌", "桌案", 0.23f, 0.2f, 0.15f, true, p => Desk(p, rnd, curRoom, false));
        Floor("writing_table", "书案", "桌案", 0.18f, 0.19f, 0.15f, true, p => Desk(p, rnd, curRoom, true));
        Floor("side_table", "条几", "桌案", 0.18f, 0.05f, 0.14f, true, p => SideTable(p, rnd, -1, true));
        Floor("dressing", "梳妆台", "桌案", 0.15f, 0.14f, 0.2f, true, p => DressingTable(p, rnd, curRoom));
        Floor("work_table", "案板桌", "桌案", 0.16f, 0.085f, 0.13f, true, p => WorkTable(p.X, p.Z, rnd, curRoom));
        Floor("canopy_bed", "架子床", "床柜", 0.32f, 0.21f, 0.35f, true, p => CanopyBed(p, rnd));
        Floor("plain_bed", "木床", "床柜", 0.31f, 0.16f, 0.12f, true, p => PlainBed(p, rnd, false));
        Floor("cradle", "摇篮", "床柜", 0.12f, 0.07f, 0.08f, false, p => Cradle(p, rnd));
        Floor("wardrobe", "顶箱柜", "床柜", 0.144f, 0.08f, 0.32f, true, p => Wardrobe(p, rnd));
        Floor("chests", "箱子", "床柜", 0.13f, 0.075f, 0.15f, true, p => Chests(p, rnd));
        Floor("bookcase", "书架", "床柜", 0.144f, 0.06f, 0.29f, true, p => Bookcase(p, rnd));
        Floor("display_shelf", "博古架", "床柜", 0.144f, 0.056f, 0.29f, true, p => DisplayShelf(p, 0, rnd));
        Floor("cupboard", "碗橱", "床柜", 0.144f, 0.074f, 0.28f, true, FacingCupboard);
        Floor("clothes_rack", "衣架", "床柜", 0.18f, 0.045f, 0.27f, true, p => ClothesRack(p, rnd));
        Floor("washstand", "脸盆架", "床柜", 0.072f, 0.072f, 0.26f, true, p => Washstand(p, rnd));
        Floor("screen", "屏风", "床柜", 0.26f, 0.05f, 0.27f, true, p => Screen(p, rnd));
        Floor("plant_stand", "花几", "器物", 0.056f, 0.056f, 0.2f, false, p => PlantStand(p, rnd));
        Small("vase", "花瓶", "摆件", 0.026f, 0.026f, 0.06f, p => Vase(p, rnd));
        Small("tea_set", "茶具", "摆件", 0.046f, 0.036f, 0.02f, p => TeaSet(p, rnd));
        Small("fruit", "果盘", "摆件", 0.036f, 0.036f, 0.03f, p => FruitPlate(p, rnd));
        Small("burner", "香炉", "摆件", 0.03f, 0.03f, 0.03f, Burner);
        Floor("lantern", "宫灯", "灯具", 0.05f, 0.05f, 0, false, p => HangLantern(p, curRoom));
        rows[^1].ceiling = true;
        Floor("floor_lamp", "灯架", "灯具", 0.045f, 0.045f, 0.22f, false, p => FloorLamp(p, curRoom));
        Small("gauze_lamp", "纱灯", "灯具", 0.024f, 0.024f, 0.05f, p => GauzeLamp(p, curRoom));
        Small("oil_lamp", "油灯", "灯具", 0.02f, 0.02f, 0.06f, p => OilLamp(p, curRoom, 0.45f));
        Small("candle", "烛台", "灯具", 0.02f, 0.02f, 0.05f, p => Candlestick(p, curRoom, true));
        Floor("water_jar", "水缸", "器物", 0.1f, 0.1f, 0.13f, false, p => WaterJar(p, Forward));
        Floor("bucket", "水桶", "器物", 0.06f, 0.06f, 0.07f, false, p => Bucket(p, rnd));
        Floor("basket", "竹篮", "器物", 0.06f, 0.06f, 0.035f, false, p => Basket(p, rnd));
        Floor("pickle_jar", "腌菜坛", "器物", 0.06f, 0.06f, 0.07f, false, p => PickleJar(p, 0.026f, 0.065f, rnd));
        Floor("crates", "木箱", "器物", 0.1f, 0.08f, 0.1f, true, p => Crates(p, rnd));
        Floor("umbrella", "伞架", "器物", 0.04f, 0.04f, 0.16f, false, p => UmbrellaStand(p, rnd));
        Floor("wine_jars", "酒坛", "器物", 0.16f, 0.08f, 0.13f, true, p => WineJars(p, rnd, false));
        Floor("tea_stove", "茶炉", "器物", 0.15f, 0.09f, 0.13f, true, p => TeaStove(p, rnd, curRoom));

        // id, label, width, from which height to which
        Hung("scroll", "字画", 0.08f, 0.15f, 0.34f, (p, n, right) => ScrollAt(p, n, right, 0.07f, 0.16f));
        Hung("hengfu", "横幅", 0.21f, 0.2f, 0.32f, (p, n, right) => HengfuAt(p, n, right, 0.1f));
        Hung("menu", "菜牌", 0.2f, 0.22f, 0.36f, MenuBoards);
        Hung("bird_cage", "鸟笼", 0.045f, 0.2f, 0.3f, CageBefore);
        Hung("wall_lamp", "壁灯", 0.03f, 0.24f, 0.3f, (p, n, _) => WallLamp(p, n, curRoom));
        rows[^1].group = "灯具";
        Hung("sieve", "竹匾", 0.1f, 0.2f, 0.32f, (p, n, _) => HangFlat(p, 0.045f, 0.004f, TrayRim, TrayFace, n));
        Hung("garlic", "蒜头串", 0.03f, 0.2f, 0.34f, (p, n, _) => HangingString(p + Up * 0.07f, false, rnd, n));
        Hung("chilli", "辣椒串", 0.03f, 0.2f, 0.34f, (p, n, _) => HangingString(p + Up * 0.07f, true, rnd, n));
        Hung("net", "渔网", 0.14f, 0.12f, 0.36f, NetOnWall);
        Hung("scale", "杆秤", 0.07f, 0.22f, 0.36f, (p, n, _) => ScaleOnWall(p, n));
        Hung("tool_board", "工具板", 0.16f, 0.17f, 0.27f, ToolBoard);

        Floor("counter", "柜台", "生意", 0.3f, 0.16f, 0.16f, true, p => Counter(p, 0.3f, rnd, trade == Trade.None ? Trade.Tea : trade));
        Floor("goods_shelf", "货架", "生意", 0.19f, 0.064f, 0.3f, true, p => GoodsShelf(p, rnd, trade == Trade.None ? Trade.Cloth : trade));
        Floor("medicine", "百子柜", "生意", 0.26f, 0.072f, 0.32f, true, p => MedicineCabinet(p, rnd));
        Floor("herb_grinder", "药碾", "生意", 0.07f, 0.03f, 0.03f, false, HerbGrinder);
        Floor("rice_bin", "米柜", "生意", 0.13f, 0.1f, 0.14f, true, p => RiceBin(p, rnd));
        Floor("sacks", "米袋", "生意", 0.1f, 0.08f, 0.08f, true, p => SackPile(p, rnd));
        Floor("measure", MeasureName, "生意", 0.2f, 0.09f, 0.13f, true, p => MeasureTable(p, rnd));
        Floor("story_stage", "说书台", "生意", 0.22f, 0.16f, 0.12f, true, p => StoryStage(p, rnd));
        Floor("sauce_vat", "酱缸", "生意", 0.12f, 0.12f, 0.13f, false, p => SauceVat(p, rnd));
        Floor("stone_mill", "石磨", "生意", 0.12f, 0.12f, 0.11f, false, p => StoneMill(p, rnd));
        Floor("winnower", "风谷车", "生意", 0.23f, 0.1f, 0.17f, true, p => Winnower(p, rnd));
        Floor("mortar", "石臼", "生意", 0.08f, 0.08f, 0.15f, false, p => Mortar(p, rnd));
        Floor("loom", "织机", "生意", 0.2f, 0.31f, 0.26f, false, p => Loom(p, rnd));
        Floor("spinning_wheel", "纺车", "生意", 0.14f, 0.07f, 0.13f, true, p => SpinningWheel(p, rnd));
        Floor("dye_vats", "染缸", "生意", 0.21f, 0.1f, 0.1f, true, p => DyeVats(p, rnd));
        Floor("drying_cloth", "晾布架", "生意", 0.2f, 0.045f, 0.3f, true, p => DryingCloth(p, rnd));
        Floor("workbench", "木工台", "生意", 0.29f, 0.1f, 0.13f, true, p => Workbench(p, rnd));
        Floor("sawhorse", "木马", "生意", 0.16f, 0.075f, 0.11f, false, p => Sawhorse(p, rnd));
        Floor("planks", "木板", "生意", 0.12f, 0.06f, 0.2f, true, p => PlankStack(p, rnd));
        Floor("fish_baskets", "鱼篓", "生意", 0.06f, 0.06f, 0.05f, false, p => FishBaskets(p, rnd));

        // Tops on which small things stand: height, half width, half depth. The house sets its own side tables itself.
        Top("side_table", 0.1312f, 0.056f, 0.02f, placedOnly: true);
        Top("chests", 0.1329f, 0.058f, 0.03f);
        Top("wardrobe", 0.32f, 0.066f, 0.035f);
        return rows;

        void Floor(string id, string label, string group, float w, float d, float h, bool wallBacked, Action<Vector3> build) =>
            rows.Add(new Cat { id = id, label = label, group = group, w = w, d = d, h = h, wallBacked = wallBacked, build = build });

        void Small(string id, string label, string group, float w, float d, float h, Action<Vector3> build) =>
            rows.Add(new Cat { id = id, label = label, group = group, w = w, d = d, h = h, small = true, build = build });

        void Hung(string id, string label, float w, float low, float high, Action<Vector3, Vector3, Vector3> draw) =>
            rows.Add(new Cat { id = id, label = label, group = "挂件", w = w, h = low, band = high - low, hung = true, draw = draw });

        void Top(string id, float top, float sw, float sd, bool placedOnly = false)
        {
            var row = rows.Find(c => c.id == id)!;
            (row.top, row.sw, row.sd, row.placedOnly) = (top, sw, sd, placedOnly);
        }
    }

    static readonly Color TrayRim = Geo.Hex("#a8955e"), TrayFace = Geo.Hex("#8f7c4a");

    /// <summary>To which side a wall looks.</summary>
    static int Inward(Vector3 n) => n.X < 0 ? -1 : 1;

    /// <summary>A bird cage hangs from the ceiling, a little before the wall.</summary>
    void CageBefore(Vector3 p, Vector3 n, Vector3 right) => BirdCage((p + 0.06f * n) with { Y = y1 - 0.022f }, p.Y - 0.045f);
}
