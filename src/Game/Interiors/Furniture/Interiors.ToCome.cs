/*
 * Builds lamps, small wares, kitchen and trade gear and wall hangings as single coloured boxes.
 * Standing and hanging things go through Crude, those that should count as main pieces call
 * MarkMain first, and flat ones go through CrudeOnWall with the wall's normal. Pieces that give
 * light also add a point, a room and a strength to lamps; these points are fixed offsets, so they
 * must be changed by hand along with a box's size.
 */
namespace Reedhaven;

// Pieces that are still boxes of their size
public sealed partial class Interiors
{
    // Lamps, lanterns and table-top pieces
    public void TeaSet(Vector3 at, Houses.Rand r) => Crude("茶具", at, 0.046f, 0.036f, 0.02f, Porcelain, small: true);
    public void Vase(Vector3 at, Houses.Rand r) => Crude("花瓶", at, 0.026f, 0.026f, 0.06f, Porcelain, small: true);
    public void Burner(Vector3 at) => Crude("香炉", at, 0.03f, 0.03f, 0.03f, Brass, small: true);
    public void FruitPlate(Vector3 at, Houses.Rand r) => Crude("果盘", at, 0.036f, 0.036f, 0.03f, Porcelain, small: true);
    public void PlantStand(Vector3 at, Houses.Rand r) => Crude("花几", at, 0.056f, 0.056f, 0.2f, Leaf);

    /// <summary>
    /// The body is built either way; light only decides whether a lamp is added.
    /// </summary>
    public void Candlestick(Vector3 at, int room, bool light)
    {
        Crude("烛台", at, 0.02f, 0.02f, 0.05f, Candle, small: true);
        if (light) lamps.Add((at + new Vector3(0.06f, 0.0545f, 0.02f), room, 0.7f));
    }

    public void OilLamp(Vector3 at, int room, float strength)
    {
        Crude("油灯", at, 0.02f, 0.02f, 0.06f, Glaze, small: true);
        lamps.Add((at + new Vector3(0.004f, 0.058f, 0), room, strength));
    }

    /// <summary>
    /// The bottom hangs 0.305 above the floor, but at least 0.11 below the hook, which leaves 0.04
    /// above the 0.07 body. With the floor at 0 and y1 at 0.5 it is 0.305; with y1 at 0.4 the hook
    /// is at 0.378 and the bottom at 0.268.
    /// </summary>
    public void HangLantern(Vector3 p, int room)
    {
        var hook = p with { Y = y1 - 0.022f };
        Lantern(hook, MathF.Min(y0 + 0.305f, hook.Y - 0.11f), room, 0.85f);
    }

    /// <summary>
    /// Only X and Z of the hook are used here, so the caller must choose a bottom that leaves the
    /// body below it. The lantern entry and the lamp share one point, 0.037 up and so near the
    /// middle of the 0.07 body.
    /// </summary>
    public void Lantern(Vector3 hook, float bottom, int room, float strength)
    {
        var body = hook with { Y = bottom + 0.037f };
        lanterns.Add((body, room));
        Crude("宫灯", hook with { Y = bottom }, 0.05f, 0.05f, 0.07f, JarRed, small: true);
        lamps.Add((body, room, strength));
    }

    public void FloorLamp(Vector3 at, int room)
    {
        Crude("灯架", at, 0.045f, 0.045f, 0.22f, Gauze);
        lamps.Add((at + Up * 0.186f, room, 0.62f));
    }

    public void GauzeLamp(Vector3 at, int room)
    {
        Crude("纱灯", at, 0.024f, 0.024f, 0.05f, Gauze, small: true);
        lamps.Add((at + Up * 0.021f, room, 0.36f));
    }

    /// <summary>
    /// The light stands 0.042 out from the wall, clear of the box, which is only 0.01 thick.
    /// </summary>
    public void WallLamp(Vector3 c, Vector3 n, int room)
    {
        CrudeOnWall("壁灯", c, n, 0.03f, 0.06f, Glaze);
        lamps.Add((c + 0.042f * n + Up * 0.014f, room, 0.5f));
    }

    // Kitchen
    public void Stove(float x0, float x1, float z0, float z1, float h, bool chimneyLeft, Houses.Rand r, int room)
    {
        MarkMain();
        // Turns the four edges into a middle and a size, since Crude builds about its middle; the
        // base is the floor at y0.
        Crude("灶头", new Vector3((x0 + x1) / 2, y0, (z0 + z1) / 2), x1 - x0, z1 - z0, h, Plaster);
        // 0.035 in from the chosen end: between 0.1 and 0.36 that is 0.135 on the left or 0.325 on
        // the right. The soot and the lamp below both follow this value, so they change ends with
        // the chimney.
        var chimney = chimneyLeft ? x0 + 0.035f : x1 - 0.035f;
        soot = new Vector4(chimney, y0 + h + 0.02f, z0 + 0.03f, 0.085f);
        lamps.Add((new Vector3(chimney + 0.014f, y0 + h + 0.1215f, z0 + 0.118f), room, 0.55f));
    }

    /// <summary>
    /// A negative room builds the stove without a lamp.
    /// </summary>
    public void TeaStove(Vector3 c, Houses.Rand r, int room)
    {
        Crude("茶炉", c, 0.15f, 0.09f, 0.13f, Copper);
        if (room >= 0) lamps.Add((c + new Vector3(0, 0.0972f, 0.064f), room, 0.25f));
    }

    /// <summary>
    /// Takes edges, not a middle, so x0 and z0 must be the lower ones. UnderStair calls it
    /// directly, without Put, and so no Item is made for the logs.
    /// </summary>
    public void Firewood(float x0, float x1, float z0, float z1, Houses.Rand r) =>
        Crude("柴堆", new Vector3((x0 + x1) / 2, y0, (z0 + z1) / 2), x1 - x0, z1 - z0, 0.0504f, Bark);

    public void SauceVat(Vector3 c, Houses.Rand r)
    {
        MarkMain();
        Crude("酱缸", c, 0.1024f, 0.1024f, 0.1292f, Glaze);
    }

    public void WaterJar(Vector3 at, Vector3 face) => Crude("水缸", at, 0.1f, 0.1f, 0.125f, Glaze);
    public void Bucket(Vector3 at, Houses.Rand r) => Crude("水桶", at, 0.056f, 0.056f, 0.05f, Pale);
    /// <summary>
    /// r is a radius and the box is 1.15 times h: 0.03 and 0.07 give 0.06 by 0.06 and 0.0805 high.
    /// </summary>
    public void PickleJar(Vector3 at, float r, float h, Houses.Rand rr) => Crude("腌菜坛", at, 2 * r, 2 * r, 1.15f * h, Glaze);
    public void Basket(Vector3 at, Houses.Rand r) => Crude("竹篮", at, 0.06f, 0.06f, 0.035f, Bamboo);
    public void SackPile(Vector3 c, Houses.Rand r) => Crude("米袋", c, 0.1f, 0.08f, 0.08f, Sack);
    public void WineJars(Vector3 c, Houses.Rand r, bool sauce) => Crude("酒坛", c, 0.16f, 0.08f, 0.13f, Glaze);
    public void Crates(Vector3 c, Houses.Rand r) => Crude("木箱", c, 0.1f, 0.08f, 0.1f, Pale);
    public void UmbrellaStand(Vector3 c, Houses.Rand r) => Crude("伞架", c, 0.04f, 0.04f, 0.16f, Glaze);

    // Workshops and trades
    public void HerbGrinder(Vector3 c) => Crude("药碾", c, 0.07f, 0.024f, 0.03f, Iron);
    public void StoneMill(Vector3 c, Houses.Rand r) => CrudeMain("石磨", c, 0.116f, 0.116f, 0.11f, Stone);
    public void Loom(Vector3 c, Houses.Rand r) => CrudeMain("织机", c, 0.192f, 0.304f, 0.256f, Pale);
    public void SpinningWheel(Vector3 c, Houses.Rand r) => Crude("纺车", c, 0.14f, 0.07f, 0.13f, Pale);
    public void Workbench(Vector3 c, Houses.Rand r) => CrudeMain("木工台", c, 0.288f, 0.096f, 0.12f, Pale);
    public void PlankStack(Vector3 c, Houses.Rand r) => Crude("木板", c, 0.12f, 0.06f, 0.2f, Pale);
    public void Sawhorse(Vector3 c, Houses.Rand r) => Crude("木马", c, 0.15f, 0.068f, 0.102f, Pale);
    public void DyeVats(Vector3 c, Houses.Rand r) => Crude("染缸", c, 0.2f, 0.096f, 0.0992f, Glaze);
    /// <summary>
    /// Stays 0.03 below the top of a low room: a height of 0.3 gives 0.27, and from 0.33 upwards it
    /// remains 0.3.
    /// </summary>
    public void DryingCloth(Vector3 c, Houses.Rand r) => Crude("晾布架", c, 0.2f, 0.04f, MathF.Min(y1 - y0 - 0.03f, 0.3f), Cloth);
    public void RiceTools(Vector3 c, Houses.Rand r) => Crude("簸箕扫帚", c, 0.09f, 0.04f, 0.1f, Straw);
    public void Winnower(Vector3 c, Houses.Rand r) => CrudeMain("风谷车", c, 0.224f, 0.084f, 0.17f, Pale);
    public void Mortar(Vector3 c, Houses.Rand r) => Crude("石臼", c, 0.072f, 0.072f, 0.15f, Stone);
    public void FishBaskets(Vector3 c, Houses.Rand r) => Crude("鱼篓", c, 0.06f, 0.06f, 0.05f, Bamboo);
    public void Rods(Vector3 c, Houses.Rand r) => Crude("钓竿", c, 0.03f, 0.02f, 0.3f, Bamboo, small: true);

    // On the walls
    public void BirdCage(Vector3 hook, float bottom) => Crude("鸟笼", hook with { Y = bottom }, 0.044f, 0.044f, 0.059f, Bamboo, small: true);
    /// <summary>
    /// inward is the sign along X, so this serves the two side walls only.
    /// </summary>
    public void HangHat(Vector3 at, int inward) => CrudeOnWall("斗笠", at, Right * inward, 0.068f, 0.068f, Straw);
    public void ToolBoard(Vector3 c, Vector3 n, Vector3 right) => CrudeOnWall("工具板", c, n, 0.156f, 0.092f, Board);
    public void ScrollAt(Vector3 c, Vector3 n, Vector3 right, float w, float h) => CrudeOnWall("字画", c, n, w, h, Gauze);
    /// <summary>
    /// w is half the width: 0.1 gives 0.2 by about 0.058. The product runs from the left in floats;
    /// brackets around 120 / 416 would make it a whole-number division and the height 0.
    /// </summary>
    public void HengfuAt(Vector3 c, Vector3 n, Vector3 right, float w) => CrudeOnWall("横幅", c, n, 2 * w, 2 * w * 120 / 416, Gauze);
    public void MenuBoards(Vector3 c, Vector3 n, Vector3 right) => CrudeOnWall("菜牌", c, n, 0.2f, 0.064f, Pale);
    public void KeyBoard(Vector3 c, Vector3 n, Vector3 right) => CrudeOnWall("钥匙板", c, n, 0.09f, 0.06f, DarkWood);
    public void NetOnWall(Vector3 c, Vector3 n, Vector3 right) => CrudeOnWall("渔网", c, n, 0.14f, 0.2f, Linen);
    public void ScaleOnWall(Vector3 c, Vector3 n) => CrudeOnWall("杆秤", c, n, 0.07f, 0.06f, Brass);
    public void HangFlat(Vector3 at, int inward, float r, float t, Color c, Color face, Vector3 n) => CrudeOnWall("竹匾", at, n, 2 * r, 2 * r, c);
    /// <summary>
    /// The middle lies 0.06 below the nail and the height is 0.12, so the upper edge meets the
    /// nail.
    /// </summary>
    public void HangingString(Vector3 nail, bool chilli, Houses.Rand r, Vector3 n) => CrudeOnWall(chilli ? "辣椒串" : "蒜头串", nail - Up * 0.06f, n, 0.02f, 0.12f, chilli ? JarRed : Rice);

    void CrudeMain(string label, Vector3 c, float w, float d, float h, Color colour)
    {
        MarkMain();
        Crude(label, c, w, d, h, colour);
    }

    /// <summary>
    /// c is the middle of the base, as in Plain. Small things skip Occ and are drawn with self as
    /// it stands; it is set to 0 afterwards in both cases.
    /// </summary>
    void Crude(string label, Vector3 c, float w, float d, float h, Color colour, bool small = false)
    {
        Label(label);
        Vector3 lo = c - new Vector3(w / 2, 0, d / 2), hi = c + new Vector3(w / 2, h, d / 2);
        if (!small) self = Occ(lo, hi, 3);
        Box(lo, hi, colour);
        self = 0;
    }

    void CrudeOnWall(string label, Vector3 c, Vector3 n, float w, float h, Color colour)
    {
        Label(label);
        // The cross product runs along the wall, and Abs makes it positive whichever way n faces:
        // for n along X and a 0.068 square, half is 0 in X and 0.034 in Y and Z. n must be level
        // and of length 1.
        var half = Vector3.Abs(Vector3.Cross(Up, n)) * w / 2 + Up * h / 2;
        // Here c is the middle of the piece, not its base, and the thickness of 0.01 goes only
        // towards the room, so the back stays in the plane of c.
        BoxMM(c - half, c + half + n * 0.01f, colour);
    }
}
