/*
 * Furnishes the rooms where a household earns its living, from shop and tea room to workshop and
 * the room with the fishing gear. Each Furnish method takes one Room and asks helpers such as
 * TryWall, Amid and Hang for one piece after another, giving them a piece's name or a lambda that
 * builds it at the spot it receives. A false result means the piece was not placed; the main piece
 * then gives way to a smaller one or to TableInstead, while lesser pieces are simply left out.
 * HouseTrade decides what a shop stocks and which of four crafts fills a workshop.
 */
namespace Reedhaven;

// What stands in rooms that earn money.
public sealed partial class Interiors
{
    /// <summary>
    /// A missing house or facade counts as Trade.None, so the switches on this value fall to their
    /// default branches instead of failing on null.
    /// </summary>
    Trade HouseTrade => house?.facade?.trade ?? Trade.None;

    void FurnishShop(Room r)
    {
        var trade = HouseTrade;
        // The counter takes 60% of the width up to 0.3: a room 0.4 wide gets 0.24, and from 0.5
        // upwards it stays at 0.3.
        var w = MathF.Min(0.6f * r.W, 0.3f);
        // Lies 0.2 inside the hi.Z edge. Rooms wider than 0.6 shift it sideways by 15% of their
        // width, so one 0.8 wide moves it 0.12 off the middle.
        var street = new Vector2(r.Mid.X + (r.W > 0.6f ? 0.15f * r.W : 0), r.hi.Z - 0.2f);
        // The chain stops at the first success, so a room gets one of the three and not several.
        // The discard is needed because C# does not accept a bare || expression as a statement.
        _ = TryFree(r, w, 0.16f, 0.16f, 0, Pref.Centre, (j, c) => j.Counter(c, w, j.rnd, trade), street) || SmallCounter(r, trade) || TableInstead(r);
        if (trade == Trade.Medicine) Against(r, "medicine", BackFirst, Pref.Centre);
        for (var i = 0; i < (r.W > 0.6f ? 3 : 2); i++)
            TryWall(r, 0.19f, 0.064f, 0.3f, BackFirst, Pref.Any, (j, c) => j.GoodsShelf(c, j.rnd, trade));
        // Goods shelves were tried above whatever the trade; this adds what sets one trade apart.
        // Trade.None and trades without a case get crates.
        switch (trade)
        {
            case Trade.Tea:
                Against(r, "square_table", AnyWall, Pref.Any);
                break;
            case Trade.Wine or Trade.Sauce:
                // Wine and sauce share their jars; the last argument is true for sauce alone.
                for (var i = 0; i < 2; i++) TryWall(r, 0.16f, 0.08f, 0.13f, AnyWall, Pref.End, (j, c) => j.WineJars(c, j.rnd, trade == Trade.Sauce));
                break;
            case Trade.Noodle:
                for (var i = 0; i < 2; i++) Amid(r, "square_table", Pref.Any);
                TryWall(r, 0.15f, 0.09f, 0.13f, BackFirst, Pref.End, (j, c) => j.TeaStove(c, j.rnd, -1));
                break;
            case Trade.Cloth:
                Amid(r, "measure", Pref.Centre);
                break;
            case Trade.Medicine:
                Amid(r, "herb_grinder", Pref.Any);
                break;
            case Trade.Rice:
                Against(r, "rice_bin", AnyWall, Pref.End);
                for (var i = 0; i < 2; i++) Against(r, "sacks", AnyWall, Pref.Any);
                break;
            default:
                Against(r, "crates", AnyWall, Pref.End);
                break;
        }
        Against(r, "bench", AnyWall, Pref.Any);
        Hang(r, BackFirst, 0.07f, 0.22f, 0.36f, Pref.Any, (j, p, n, _) => j.ScaleOnWall(p, n));
    }

    /// <summary>For rooms whose doorways leave no corner for a full one.</summary>
    bool SmallCounter(Room r, Trade trade) =>
        TryWall(r, 0.2f, 0.16f, 0.16f, AnyWall, Pref.Centre, (j, c) => j.Counter(c, 0.2f, j.rnd, trade)) ||
        TryFree(r, 0.16f, 0.16f, 0.16f, 0, Pref.Centre, (j, c) => j.Counter(c, 0.16f, j.rnd, trade));

    /// <summary>How many tables a room holds.</summary>
    static int Tables(Room r) => Math.Clamp((int)(r.W * r.Dp / 0.11f), 1, 5);

    void FurnishTeaRoom(Room r)
    {
        Against(r, "tea_stove", BackFirst, Pref.End);
        // Needs more than 0.5 both ways, and may stand at wall 1 only.
        if (r.W > 0.5f && r.Dp > 0.5f) Against(r, "story_stage", [1], Pref.Centre);
        var any = false;
        // Tables goes by floor area: 0.6 by 0.6 gives 0.36 / 0.11, cut down to 3, and the clamp
        // grants even a tiny room one try. Since |= does not short-circuit, the loop goes on
        // placing tables after the first success.
        for (var i = 0; i < Tables(r); i++) any |= Amid(r, "tea_table", Pref.Any);
        if (!any && !Amid(r, "small_round", Pref.Any)) TableInstead(r);
        for (var i = 0; i < 2; i++) Hang(r, AnyWall, 0.045f, 0.2f, 0.3f, Pref.Any, (j, p, n, right) => j.CageBefore(p, n, right));
        Hang(r, BackFirst, 0.2f, 0.22f, 0.36f, Pref.Centre, (j, p, n, right) => j.MenuBoards(p, n, right));
    }

    void FurnishDining(Room r)
    {
        var (count, large, any) = (Tables(r), 0, false);
        for (var i = 0; i < count; i++)
            if (Amid(r, "round_table", Pref.Any)) large++;
        // Small tables only make up for missing large ones, to two in all: with a count of 4 and
        // one large table placed, one small one is tried; with two large ones, none.
        for (var i = large; i < Math.Min(count, 2); i++) any |= Amid(r, "small_round", Pref.Any);
        if (large == 0 && !any) TableInstead(r);
        Against(r, "screen", BackFirst, Pref.Any);
        Against(r, "wine_jars", AnyWall, Pref.End);
        Hang(r, BackFirst, 0.2f, 0.22f, 0.36f, Pref.Centre, (j, p, n, right) => j.MenuBoards(p, n, right));
    }

    void FurnishPrivate(Room r)
    {
        _ = Amid(r, "round_table", Pref.Centre) || Amid(r, "small_round", Pref.Centre) || TableInstead(r);
        Against(r, "screen", BackFirst, Pref.Centre);
        Against(r, "plant_stand", AnyWall, Pref.End);
        Painting(r, AnyWall, Pref.Any);
    }

    void FurnishLobby(Room r)
    {
        // 70% of the width up to 0.26, so a lobby 0.3 wide asks for 0.21.
        var w = MathF.Min(0.7f * r.W, 0.26f);
        _ = TryWall(r, w, 0.16f, 0.16f, SidesFirst, Pref.Centre, (j, c) => j.Counter(c, w, j.rnd, Trade.Inn)) || SmallCounter(r, Trade.Inn) || TableInstead(r);
        Against(r, "bench", AnyWall, Pref.Any);
        Against(r, "chests", AnyWall, Pref.Any);
        Against(r, "umbrella", AnyWall, Pref.End);
        Hang(r, BackFirst, 0.1f, 0.2f, 0.32f, Pref.Any, (j, p, n, right) => j.KeyBoard(p, n, right));
    }

    void FurnishWorkshop(Room r)
    {
        // Carpentry is the default, so it also serves a house without a trade. The pieces after
        // the switch are tried in every workshop.
        switch (HouseTrade)
        {
            case Trade.Cloth: Weaving(r); break;
            case Trade.Rice: Milling(r); break;
            case Trade.Sauce: Brewing(r); break;
            default: Carpentry(r); break;
        }
        Against(r, "bucket", AnyWall, Pref.End);
        Against(r, "water_jar", AnyWall, Pref.End);
        Against(r, "bench", AnyWall, Pref.Any);
        Amid(r, "low_stool", Pref.Any);
        RainHat(r);
        // The string starts 0.07 above the point Hang found, and wall 1 is left out of the list.
        Hang(r, [0, 2, 3], 0.03f, 0.2f, 0.34f, Pref.Any, (j, p, n, _) => j.HangingString(p + Up * 0.07f, false, j.rnd, n));
    }

    void Weaving(Room r)
    {
        if (!Amid(r, "loom", Pref.Centre)) TableInstead(r);
        Against(r, "dye_vats", AnyWall, Pref.Any);
        Against(r, "drying_cloth", SidesFirst, Pref.Any);
        Against(r, "spinning_wheel", AnyWall, Pref.Any);
        TryWall(r, 0.19f, 0.064f, 0.3f, AnyWall, Pref.Any, (j, c) => j.GoodsShelf(c, j.rnd, Trade.Cloth));
        Amid(r, "basket", Pref.Any);
    }

    void Milling(Room r)
    {
        if (!Amid(r, "stone_mill", Pref.Centre)) TableInstead(r);
        Against(r, "rice_bin", AnyWall, Pref.End);
        Against(r, "winnower", BackFirst, Pref.Centre);
        Against(r, "measure", AnyWall, Pref.Centre);
        Amid(r, "mortar", Pref.Any);
        for (var i = 0; i < 4; i++) Against(r, "sacks", AnyWall, Pref.Any);
        BroomAndBasket(r);
        for (var i = 0; i < 2; i++) Amid(r, "basket", Pref.Any);
        // Two trays of slightly different radius, so that they don't look like copies.
        for (var i = 0; i < 2; i++) Tray(r, i == 0 ? 0.045f : 0.051f);
    }

    void Brewing(Room r)
    {
        Against(r, "work_table", AnyWall, Pref.Any);
        TryWall(r, 0.16f, 0.08f, 0.13f, AnyWall, Pref.End, (j, c) => j.WineJars(c, j.rnd, true));
        for (var i = 0; i < 2; i++) Against(r, "sacks", AnyWall, Pref.Any);
        BroomAndBasket(r);
        // One vat for each 0.035 of floor, from 3 to 8: a room 0.5 by 0.5 asks for 7. The vats
        // come after the table, jars and sacks, and TableInstead steps in only if not one of them
        // was placed.
        var (count, any) = (Math.Clamp((int)(r.W * r.Dp / 0.035f), 3, 8), false);
        for (var i = 0; i < count; i++) any |= Amid(r, "sauce_vat", Pref.Any);
        if (!any) TableInstead(r);
        Tray(r, 0.048f);
    }

    void Carpentry(Room r)
    {
        if (!Against(r, "workbench", AnyWall, Pref.Centre)) TableInstead(r);
        Amid(r, "sawhorse", Pref.Centre);
        Against(r, "crates", AnyWall, Pref.End);
        for (var i = 0; i < 2; i++) Against(r, "planks", AnyWall, Pref.End);
        Hang(r, BackFirst, 0.16f, 0.17f, 0.27f, Pref.Centre, (j, p, n, right) => j.ToolBoard(p, n, right));
    }

    void BroomAndBasket(Room r) => TryWall(r, 0.09f, 0.04f, 0.1f, AnyWall, Pref.Any, (j, c) => j.RiceTools(c, j.rnd));

    void Tray(Room r, float radius) =>
        Hang(r, BackFirst, 0.1f, 0.2f, 0.32f, Pref.Any, (j, p, n, _) => j.HangFlat(p, radius, 0.004f, TrayRim, TrayFace, n));

    void FurnishWater(Room r)
    {
        // A table with its stools is tried first, then a small round one, then TableInstead; the
        // room's id goes along to the builder.
        _ = TryFree(r, 0.27f, 0.27f, 0.13f, 0, Pref.Centre, (j, c) => j.TableWithStools(c, j.rnd, r.id)) || Amid(r, "small_round", Pref.Centre) || TableInstead(r);
        Against(r, "fish_baskets", AnyWall, Pref.End);
        TryWall(r, 0.04f, 0.02f, 0.3f, AnyWall, Pref.End, (j, c) => j.Rods(c, j.rnd));
        Against(r, "cupboard", SidesFirst, Pref.Any);
        Against(r, "bucket", AnyWall, Pref.End);
        Hang(r, BackFirst, 0.14f, 0.12f, 0.36f, Pref.Any, (j, p, n, right) => j.NetOnWall(p, n, right));
        RainHat(r);
    }
}
