/*
 * Sets out small wares one by one, each with the room it needs and a lambda that builds it at a
 * given point. Stand, which is inherited, takes what stands by itself; Hang wraps it and first
 * puts up a piece of plastered wall for the ware. The wares come in groups by size, with Longest
 * raised ahead of each larger group.
 */
namespace Reedhaven.Shots;

/// <summary>Lamps, vessels, tools and what hangs on the walls, nearer than the large furniture.</summary>
public sealed class Wares : Furniture
{
    protected override void Fill()
    {
        // Set again before the second and third groups, so a ware moved to another group comes
        // under another value.
        Longest = 0.4f;
        // The two numbers are the width and height to allow for, as Hang shows by passing its
        // wall's measures in the same places.
        Stand("茶具", 0.06f, 0.04f, (h, p) => h.TeaSet(p, h.rnd));
        Stand("果盘", 0.04f, 0.04f, (h, p) => h.FruitPlate(p, h.rnd));
        Stand("香炉", 0.04f, 0.04f, (h, p) => h.Burner(p));
        Stand("烛台", 0.03f, 0.06f, (h, p) => h.Candlestick(p, 0, true));
        Stand("油灯", 0.03f, 0.06f, (h, p) => h.OilLamp(p, 0, 0.45f));
        Stand("纱灯", 0.03f, 0.05f, (h, p) => h.GauzeLamp(p, 0));
        Stand("水桶", 0.06f, 0.08f, (h, p) => h.Bucket(p, h.rnd));
        Stand("腌菜坛", 0.06f, 0.08f, (h, p) => h.PickleJar(p, 0.026f, 0.065f, h.rnd));
        Stand("竹篮", 0.07f, 0.06f, (h, p) => h.Basket(p, h.rnd));
        Stand("鱼篓", 0.07f, 0.06f, (h, p) => h.FishBaskets(p, h.rnd));
        Stand("药碾", 0.07f, 0.04f, (h, p) => h.HerbGrinder(p));
        Stand("米袋", 0.1f, 0.08f, (h, p) => h.SackPile(p, h.rnd));
        Stand("木马", 0.16f, 0.1f, (h, p) => h.Sawhorse(p, h.rnd));
        Stand("簸箕扫帚", 0.1f, 0.1f, (h, p) => h.RiceTools(p, h.rnd));
        // Takes the edges of a rectangle instead of a point, so they are spread around p: 0.14
        // across, just inside the width of 0.15.
        Stand("柴堆", 0.15f, 0.06f, (h, p) => h.Firewood(p.X - 0.07f, p.X + 0.07f, p.Z - 0.06f, p.Z + 0.06f, h.rnd));

        Longest = 0.5f;
        Stand("水缸", 0.1f, 0.14f, (h, p) => h.WaterJar(p, Vector3.UnitZ));
        Stand("花瓶", 0.08f, 0.13f, (h, p) => h.Vase(p, h.rnd));
        Stand("酱缸", 0.12f, 0.13f, (h, p) => h.SauceVat(p, h.rnd));
        Stand("茶炉", 0.15f, 0.14f, (h, p) => h.TeaStove(p, h.rnd, 0));
        // The same builder serves this and the next ware; only the last flag tells them apart.
        Stand("酒坛", 0.16f, 0.14f, (h, p) => h.WineJars(p, h.rnd, false));
        Stand("酱坛", 0.16f, 0.14f, (h, p) => h.WineJars(p, h.rnd, true));
        Stand("木箱", 0.1f, 0.14f, (h, p) => h.Crates(p, h.rnd));
        Stand("伞架", 0.06f, 0.16f, (h, p) => h.UmbrellaStand(p, h.rnd));
        Stand("石臼", 0.08f, 0.15f, (h, p) => h.Mortar(p, h.rnd));
        Stand("石磨", 0.12f, 0.1f, (h, p) => h.StoneMill(p, h.rnd));
        Stand("纺车", 0.14f, 0.13f, (h, p) => h.SpinningWheel(p, h.rnd));
        Stand("染缸", 0.21f, 0.15f, (h, p) => h.DyeVats(p, h.rnd));
        Stand("木工台", 0.29f, 0.13f, (h, p) => h.Workbench(p, h.rnd));
        Stand("风谷车", 0.26f, 0.17f, (h, p) => h.Winnower(p, h.rnd));
        Stand("木板", 0.12f, 0.2f, (h, p) => h.PlankStack(p, h.rnd));

        Longest = 0.9f;
        Stand("织机", 0.2f, 0.26f, (h, p) => h.Loom(p, h.rnd));
        Stand("花几", 0.1f, 0.24f, (h, p) => h.PlantStand(p, h.rnd));
        Stand("灯架", 0.05f, 0.23f, (h, p) => h.FloorLamp(p, 0));
        Stand("钓竿", 0.05f, 0.3f, (h, p) => h.Rods(p, h.rnd));
        Stand("晾布架", 0.2f, 0.31f, (h, p) => h.DryingCloth(p, h.rnd));
        Stand("宫灯", 0.08f, 0.37f, (h, p) => h.HangLantern(p, 0));
        Stand("灶头", 0.26f, 0.4f, (h, p) => h.Stove(p.X - 0.12f, p.X + 0.12f, p.Z - 0.072f, p.Z + 0.073f, 0.128f, false, h.rnd, 0));
        // The larger form of the stove above, under the same name: the flag is true and the edges
        // lie 0.4 apart instead of 0.24, so the width grows to 0.42.
        Stand("灶头", 0.42f, 0.4f, (h, p) => h.Stove(p.X - 0.2f, p.X + 0.2f, p.Z - 0.072f, p.Z + 0.073f, 0.128f, true, h.rnd, 0));

        Hang("字画", 0.1f, 0.23f, (h, p, n, right) => h.ScrollAt(p, n, right, 0.07f, 0.16f));
        Hang("横幅", 0.22f, 0.25f, (h, p, n, right) => h.HengfuAt(p, n, right, 0.1f));
        Hang("菜牌", 0.22f, 0.25f, (h, p, n, right) => h.MenuBoards(p, n, right));
        Hang("渔网", 0.16f, 0.22f, (h, p, n, right) => h.NetOnWall(p, n, right));
        Hang("工具板", 0.18f, 0.22f, (h, p, n, right) => h.ToolBoard(p, n, right));
        Hang("钥匙板", 0.1f, 0.25f, (h, p, n, right) => h.KeyBoard(p, n, right));
        Hang("杆秤", 0.1f, 0.25f, (h, p, n, _) => h.ScaleOnWall(p, n));
        Hang("竹匾", 0.11f, 0.25f, (h, p, n, _) => h.HangFlat(p, 1, 0.045f, 0.004f, Geo.Hex("#a8955e"), Geo.Hex("#8f7c4a"), n));
        // Starts 0.07 above the usual point, at 0.25 + 0.07 = 0.32, still below the wall's top at
        // 0.36.
        Hang("辣椒串", 0.05f, 0.25f, (h, p, n, _) => h.HangingString(p + Vector3.UnitY * 0.07f, true, h.rnd, n));
        Hang("蒜头串", 0.05f, 0.25f, (h, p, n, _) => h.HangingString(p + Vector3.UnitY * 0.07f, false, h.rnd, n));
        Hang("壁灯", 0.06f, 0.27f, (h, p, n, _) => h.WallLamp(p, n, 0));
        // Held 0.06 off the wall. Its own Y is replaced by one just under h.y1, while the second
        // argument still comes from the point on the wall: 0.25 - 0.045 = 0.205 above the foot.
        Hang("鸟笼", 0.1f, 0.25f, (h, p, n, _) => h.BirdCage((p + 0.06f * n) with { Y = h.y1 - 0.022f }, p.Y - 0.045f));
    }

    /// <summary>On a piece of wall of its own.</summary>
    void Hang(string name, float width, float middle, Action<Interiors, Vector3, Vector3, Vector3> build) => Stand(name, width, 0.36f, (h, p) =>
    {
        var half = new Vector3(width / 2, 0, 0);
        // The slab lies behind p, so its front is at p.Z. A width of 0.1 with p at the origin
        // gives (-0.05, 0, -0.02) to (0.05, 0.36, 0).
        h.BoxRaw(p - half - Vector3.UnitZ * 0.02f, p + half + Vector3.UnitY * 0.36f, Interiors.Plaster, Interiors.Kind.Plaster);
        // The 0.0015 keeps flat wares out of the plaster's own plane, where the two surfaces would
        // flicker. The wall faces +Z.
        build(h, p + new Vector3(0, middle, 0.0015f), Vector3.UnitZ, -Vector3.UnitX);
    });
}
