/*
 * Holds the table of furniture and looks rows up in it. CatalogFor makes fresh rows for a trade,
 * Catalog keeps them for the current house and puts the highland rows in front on a snowland, and
 * Furnish drops the kept list before it fills the rooms. Furnishing asks for rows by id, GiveName
 * by label, and FromCat copies a row into an item. A row holds only measures and a delegate;
 * nothing is drawn until Make calls that delegate, which takes its random stream, room and trade
 * from the joiner at that moment.
 */
namespace Reedhaven;

// What the player can place. The order is that of the sheet; the ids are stored in saves.
public sealed partial class Interiors
{
    /// <summary>
    /// Null means not made yet. The rows depend on HouseTrade, so Furnish sets this back to null;
    /// otherwise the list of the former trade would stay.
    /// </summary>
    List<Cat>? catalog;

    /// <summary>What there is for this house.</summary>
    public List<Cat> Catalog => catalog ??= Island.Snowland ? [.. HighlandCatalog(), .. CatalogFor(HouseTrade)] : CatalogFor(HouseTrade);

    /// <summary>
    /// Null for an unknown id. Against and Amid take the result without a check, so an id they name
    /// must keep its row here. The first match wins, which on a snowland is the highland row.
    /// </summary>
    public Cat? CatOf(string id) => Catalog.Find(c => c.id == id);
    /// <summary>
    /// GiveName finds the id of a built piece this way, from the label the joiner reported. A label
    /// changed in a row alone would leave such a piece with an empty id.
    /// </summary>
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

    /// <summary>All pieces, one of which is named after what the house sells.</summary>
    public static List<Cat> CatalogFor(Trade trade)
    {
        // As many places as there are rows below, so the list need not grow; one row more only
        // costs a new allocation.
        var rows = new List<Cat>(75);

        // id, label, group, width, depth, height, stands against a wall
        Floor("armchair", "官帽椅", "坐具", 0.108f, 0.09f, 0.18f, true, (j, p) => j.Armchair(p.X, p.Z, 0, true));
        // The stream in j.rnd is started by Make from the name of the piece, so the look hangs on
        // that name and not on what was built before it.
        Floor("chairs_pair", "两椅一几", "坐具", 0.32f, 0.096f, 0.18f, true, (j, p) => j.PairWithStand(p, j.rnd));
        Floor("stool", "方凳", "坐具", 0.061f, 0.061f, 0.077f, false, (j, p) => j.Stool(p, Rosewood));
        Floor("drum_stool", "绣墩", "坐具", 0.056f, 0.056f, 0.075f, false, (j, p) => j.DrumStool(p, false));
        Floor("low_stool", "小竹凳", "坐具", 0.05f, 0.05f, 0.04f, false, (j, p) => j.LowStool(p));
        Floor("bench", "长凳", "坐具", 0.196f, 0.04f, 0.072f, false, (j, p) => j.Bench(p, j.rnd, 1.2f));
        Floor("square_table", "方桌配凳", "桌案", 0.27f, 0.27f, 0.13f, false, (j, p) => j.TableWithStools(p, j.rnd, -1));
        Floor("tea_table", "茶桌长凳", "桌案", 0.26f, 0.26f, 0.13f, false, (j, p) => j.TeaTableSet(p, j.rnd));
        Floor("round_table", "圆桌", "桌案", 0.27f, 0.27f, 0.13f, false, (j, p) => j.RoundTableSet(p, j.rnd, false));
        Floor("small_round", "小圆桌", "桌案", 0.24f, 0.24f, 0.13f, false, (j, p) => j.RoundTableSet(p, j.rnd, true));
        Floor("desk", "书桌", "桌案", 0.23f, 0.2f, 0.15f, true, (j, p) => j.Desk(p, j.rnd, j.curRoom, false));
        Floor("writing_table", "书案", "桌案", 0.18f, 0.19f, 0.15f, true, (j, p) => j.Desk(p, j.rnd, j.curRoom, true));
        Floor("side_table", "条几", "桌案", 0.18f, 0.05f, 0.14f, true, (j, p) => j.SideTable(p, j.rnd, -1, true));
        Floor("dressing", "梳妆台", "桌案", 0.15f, 0.14f, 0.2f, true, (j, p) => j.DressingTable(p, j.rnd, j.curRoom));
        // Same measures as the last resort in TableInstead, which builds this table through
        // OnlyTable; change both together.
        Floor("work_table", "案板桌", "桌案", 0.16f, 0.085f, 0.13f, true, (j, p) => j.WorkTable(p.X, p.Z, j.rnd, j.curRoom));
        Floor("canopy_bed", "架子床", "床柜", 0.32f, 0.21f, 0.35f, true, (j, p) => j.CanopyBed(p, j.rnd));
        Floor("plain_bed", "木床", "床柜", 0.31f, 0.16f, 0.12f, true, (j, p) => j.PlainBed(p, j.rnd, false));
        Floor("cradle", "摇篮", "床柜", 0.12f, 0.07f, 0.08f, false, (j, p) => j.Cradle(p, j.rnd));
        Floor("wardrobe", "顶箱柜", "床柜", 0.144f, 0.08f, 0.32f, true, (j, p) => j.Wardrobe(p, j.rnd));
        Floor("chests", "箱子", "床柜", 0.13f, 0.075f, 0.15f, true, (j, p) => j.Chests(p, j.rnd));
        Floor("bookcase", "书架", "床柜", 0.144f, 0.06f, 0.29f, true, (j, p) => j.Bookcase(p, j.rnd));
        Floor("display_shelf", "博古架", "床柜", 0.144f, 0.056f, 0.29f, true, (j, p) => j.DisplayShelf(p, 0, j.rnd));
        Floor("cupboard", "碗橱", "床柜", 0.144f, 0.074f, 0.28f, true, (j, p) => j.FacingCupboard(p));
        Floor("clothes_rack", "衣架", "床柜", 0.18f, 0.045f, 0.27f, true, (j, p) => j.ClothesRack(p, j.rnd));
        Floor("washstand", "脸盆架", "床柜", 0.072f, 0.072f, 0.26f, true, (j, p) => j.Washstand(p, j.rnd));
        Floor("screen", "屏风", "床柜", 0.26f, 0.05f, 0.27f, true, (j, p) => j.Screen(p, j.rnd));
        // Fill asks for this id, and for stool, low_stool, basket, pickle_jar and crates, when a
        // room is nearly bare.
        Floor("plant_stand", "花几", "器物", 0.056f, 0.056f, 0.2f, false, (j, p) => j.PlantStand(p, j.rnd));
        Small("vase", "花瓶", "摆件", 0.026f, 0.026f, 0.06f, (j, p) => j.Vase(p, j.rnd));
        Small("tea_set", "茶具", "摆件", 0.046f, 0.036f, 0.02f, (j, p) => j.TeaSet(p, j.rnd));
        Small("fruit", "果盘", "摆件", 0.036f, 0.036f, 0.03f, (j, p) => j.FruitPlate(p, j.rnd));
        Small("burner", "香炉", "摆件", 0.03f, 0.03f, 0.03f, (j, p) => j.Burner(p));
        Floor("lantern", "宫灯", "灯具", 0.05f, 0.05f, 0, false, (j, p) => j.HangLantern(p, j.curRoom));
        // Floor has no parameter for this, so the flag goes on the row just added. The line must
        // stay directly below the lantern; a row put between them would become the ceiling piece
        // instead.
        rows[^1].ceiling = true;
        Floor("floor_lamp", "灯架", "灯具", 0.045f, 0.045f, 0.22f, false, (j, p) => j.FloorLamp(p, j.curRoom));
        Small("gauze_lamp", "纱灯", "灯具", 0.024f, 0.024f, 0.05f, (j, p) => j.GauzeLamp(p, j.curRoom));
        Small("oil_lamp", "油灯", "灯具", 0.02f, 0.02f, 0.06f, (j, p) => j.OilLamp(p, j.curRoom, 0.45f));
        Small("candle", "烛台", "灯具", 0.02f, 0.02f, 0.05f, (j, p) => j.Candlestick(p, j.curRoom, true));
        // A fixed direction is enough, since TurnMade turns the finished piece afterwards.
        Floor("water_jar", "水缸", "器物", 0.1f, 0.1f, 0.13f, false, (j, p) => j.WaterJar(p, Forward));
        Floor("bucket", "水桶", "器物", 0.06f, 0.06f, 0.07f, false, (j, p) => j.Bucket(p, j.rnd));
        Floor("basket", "竹篮", "器物", 0.06f, 0.06f, 0.035f, false, (j, p) => j.Basket(p, j.rnd));
        Floor("pickle_jar", "腌菜坛", "器物", 0.06f, 0.06f, 0.07f, false, (j, p) => j.PickleJar(p, 0.026f, 0.065f, j.rnd));
        Floor("crates", "木箱", "器物", 0.1f, 0.08f, 0.1f, true, (j, p) => j.Crates(p, j.rnd));
        Floor("umbrella", "伞架", "器物", 0.04f, 0.04f, 0.16f, false, (j, p) => j.UmbrellaStand(p, j.rnd));
        Floor("wine_jars", "酒坛", "器物", 0.16f, 0.08f, 0.13f, true, (j, p) => j.WineJars(p, j.rnd, false));
        Floor("tea_stove", "茶炉", "器物", 0.15f, 0.09f, 0.13f, true, (j, p) => j.TeaStove(p, j.rnd, j.curRoom));

        // id, label, width, from which height to which
        Hung("scroll", "字画", 0.08f, 0.15f, 0.34f, (j, p, n, right) => j.ScrollAt(p, n, right, 0.07f, 0.16f));
        Hung("hengfu", "横幅", 0.21f, 0.2f, 0.32f, (j, p, n, right) => j.HengfuAt(p, n, right, 0.1f));
        Hung("menu", "菜牌", 0.2f, 0.22f, 0.36f, (j, p, n, right) => j.MenuBoards(p, n, right));
        Hung("bird_cage", "鸟笼", 0.045f, 0.2f, 0.3f, (j, p, n, right) => j.CageBefore(p, n, right));
        // RoomLamp hangs the same lamp with these three numbers written out again, without asking
        // for this row.
        Hung("wall_lamp", "壁灯", 0.03f, 0.24f, 0.3f, (j, p, n, _) => j.WallLamp(p, n, j.curRoom));
        // Hung puts its rows in the group of wall pieces; this moves the lamp to the other lamps
        // and must follow its row directly.
        rows[^1].group = "灯具";
        Hung("sieve", "竹匾", 0.1f, 0.2f, 0.32f, (j, p, n, _) => j.HangFlat(p, 0.045f, 0.004f, TrayRim, TrayFace, n));
        // The point given is the middle of the band, 0.27 above the floor. Adding 0.07, half of
        // 0.34 - 0.2, lifts it to the upper edge, so a change of the band needs a change here and
        // in the next row.
        Hung("garlic", "蒜头串", 0.03f, 0.2f, 0.34f, (j, p, n, _) => j.HangingString(p + Up * 0.07f, false, j.rnd, n));
        Hung("chilli", "辣椒串", 0.03f, 0.2f, 0.34f, (j, p, n, _) => j.HangingString(p + Up * 0.07f, true, j.rnd, n));
        Hung("net", "渔网", 0.14f, 0.12f, 0.36f, (j, p, n, right) => j.NetOnWall(p, n, right));
        Hung("scale", "杆秤", 0.07f, 0.22f, 0.36f, (j, p, n, _) => j.ScaleOnWall(p, n));
        Hung("tool_board", "工具板", 0.16f, 0.17f, 0.27f, (j, p, n, right) => j.ToolBoard(p, n, right));

        // Asks the joiner for the trade when the piece is built, not the parameter of CatalogFor.
        // A house without a trade gets a tea counter, and in the next row a cloth shelf.
        Floor("counter", "柜台", "生意", 0.3f, 0.16f, 0.16f, true, (j, p) => j.Counter(p, 0.3f, j.rnd, j.trade == Trade.None ? Trade.Tea : j.trade));
        Floor("goods_shelf", "货架", "生意", 0.19f, 0.064f, 0.3f, true, (j, p) => j.GoodsShelf(p, j.rnd, j.trade == Trade.None ? Trade.Cloth : j.trade));
        Floor("medicine", "百子柜", "生意", 0.26f, 0.072f, 0.32f, true, (j, p) => j.MedicineCabinet(p, j.rnd));
        Floor("herb_grinder", "药碾", "生意", 0.07f, 0.03f, 0.03f, false, (j, p) => j.HerbGrinder(p));
        Floor("rice_bin", "米柜", "生意", 0.13f, 0.1f, 0.14f, true, (j, p) => j.RiceBin(p, j.rnd));
        Floor("sacks", "米袋", "生意", 0.1f, 0.08f, 0.08f, true, (j, p) => j.SackPile(p, j.rnd));
        // The only label that depends on the trade. The id stays the same, so a lookup by id finds
        // the row whatever the house sells.
        Floor("measure", Joiner.MeasureName(trade), "生意", 0.2f, 0.09f, 0.13f, true, (j, p) => j.MeasureTable(p, j.rnd));
        Floor("story_stage", "说书台", "生意", 0.22f, 0.16f, 0.12f, true, (j, p) => j.StoryStage(p, j.rnd));
        Floor("sauce_vat", "酱缸", "生意", 0.12f, 0.12f, 0.13f, false, (j, p) => j.SauceVat(p, j.rnd));
        Floor("stone_mill", "石磨", "生意", 0.12f, 0.12f, 0.11f, false, (j, p) => j.StoneMill(p, j.rnd));
        Floor("winnower", "风谷车", "生意", 0.23f, 0.1f, 0.17f, true, (j, p) => j.Winnower(p, j.rnd));
        Floor("mortar", "石臼", "生意", 0.08f, 0.08f, 0.15f, false, (j, p) => j.Mortar(p, j.rnd));
        Floor("loom", "织机", "生意", 0.2f, 0.31f, 0.26f, false, (j, p) => j.Loom(p, j.rnd));
        Floor("spinning_wheel", "纺车", "生意", 0.14f, 0.07f, 0.13f, true, (j, p) => j.SpinningWheel(p, j.rnd));
        Floor("dye_vats", "染缸", "生意", 0.21f, 0.1f, 0.1f, true, (j, p) => j.DyeVats(p, j.rnd));
        Floor("drying_cloth", "晾布架", "生意", 0.2f, 0.045f, 0.3f, true, (j, p) => j.DryingCloth(p, j.rnd));
        Floor("workbench", "木工台", "生意", 0.29f, 0.1f, 0.13f, true, (j, p) => j.Workbench(p, j.rnd));
        Floor("sawhorse", "木马", "生意", 0.16f, 0.075f, 0.11f, false, (j, p) => j.Sawhorse(p, j.rnd));
        Floor("planks", "木板", "生意", 0.12f, 0.06f, 0.2f, true, (j, p) => j.PlankStack(p, j.rnd));
        Floor("fish_baskets", "鱼篓", "生意", 0.06f, 0.06f, 0.05f, false, (j, p) => j.FishBaskets(p, j.rnd));

        // Tops on which small things stand: height, half width, half depth. The house sets its own side tables itself.
        Top("side_table", 0.1312f, 0.056f, 0.02f, placedOnly: true);
        Top("chests", 0.1329f, 0.058f, 0.03f);
        // The area is a little smaller than the piece: half of 0.144 is 0.072, and 0.066 leaves
        // 0.006 free at either side.
        Top("wardrobe", 0.32f, 0.066f, 0.035f);
        return rows;

        void Floor(string id, string label, string group, float w, float d, float h, bool wallBacked, Action<Joiner, Vector3> build) =>
            rows.Add(new Cat { id = id, label = label, group = group, w = w, d = d, h = h, wallBacked = wallBacked, build = build });

        // Never backed by a wall; the flag marks what may stand on the tops set above.
        void Small(string id, string label, string group, float w, float d, float h, Action<Joiner, Vector3> build) =>
            rows.Add(new Cat { id = id, label = label, group = group, w = w, d = d, h = h, small = true, build = build });

        // Takes two heights but stores the lower one and the difference: the scroll, 0.15 to 0.34,
        // gets h 0.15 and band 0.19, and FromCat puts its middle at 0.245. The depth stays 0.
        void Hung(string id, string label, float w, float low, float high, Action<Joiner, Vector3, Vector3, Vector3> draw) =>
            rows.Add(new Cat { id = id, label = label, group = "挂件", w = w, h = low, band = high - low, hung = true, draw = draw });

        void Top(string id, float top, float sw, float sd, bool placedOnly = false)
        {
            // The row must have been added before, for an unknown id gives null and the next line
            // throws. Cat is a class, so writing to the found row changes the one in the list.
            var row = rows.Find(c => c.id == id)!;
            (row.top, row.sw, row.sd, row.placedOnly) = (top, sw, sd, placedOnly);
        }
    }

    public static readonly Color TrayRim = Geo.Hex("#a8955e"), TrayFace = Geo.Hex("#8f7c4a");
}
