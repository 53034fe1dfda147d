/*
 * Builds standing furniture as single wooden boxes: each public method picks a label and a size
 * and leaves the work to Plain. The point handed in is the middle of the base, and nothing here
 * tests for room, so a box has to stay within the floor its caller asked the search for. Plain
 * takes width, height, depth, while Crude takes width, depth, height; swap the last two numbers
 * when moving a piece between them.
 */
namespace Reedhaven;

// Pieces that are still plain boxes of their size
public sealed partial class Interiors
{
    // Tables and sets
    public void HallGroup(Vector3 c, float w, int size, bool grand) => Plain("供桌和八仙桌", c, MathF.Min(w, 0.32f), 0.14f, 0.1f, main: true);
    public void PairWithStand(Vector3 c, Houses.Rand r) => Plain("两椅一几", c, 0.315f, 0.1788f, 0.0878f, main: true);
    /// <summary>
    /// FurnishLiving keeps 0.27 by 0.27 for this, which leaves 0.071 free on each side of the box.
    /// </summary>
    public void TableWithStools(Vector3 c, Houses.Rand r, int lampRoom) => Plain("方桌配凳", c, 0.128f, 0.128f, 0.128f, main: true);
    public void TableAndStool(Vector3 c, Houses.Rand r, int room) => Plain("桌凳", c, 0.128f, 0.128f, 0.08f, main: true);
    public void TeaTableSet(Vector3 c, Houses.Rand r) => Plain("茶桌长凳", c, 0.144f, 0.128f, 0.144f, main: true);
    /// <summary>
    /// small changes the label only; the box is the same.
    /// </summary>
    public void RoundTableSet(Vector3 c, Houses.Rand r, bool small) => Plain(small ? "小圆桌" : "圆桌", c, 0.112f, 0.128f, 0.112f, main: true);
    /// <summary>
    /// Capped within the wider floor: asked for 0.4 it is 0.384 wide, while 0.26 stays 0.26.
    /// </summary>
    public void Shrine(Vector3 c, float w, Houses.Rand r, int room) => Plain("神龛", c, MathF.Min(w, 0.384f), 0.3f, 0.1f, main: true);

    // Beds, wardrobes, chests and screens
    public void CanopyBed(Vector3 c, Houses.Rand r) => Plain("架子床", c, 0.32f, 0.344f, 0.18f, main: true);
    public void PlainBed(Vector3 c, Houses.Rand r, bool narrow) => Plain("木床", c, narrow ? 0.256f : 0.304f, 0.0768f, narrow ? 0.128f : 0.16f, main: true);
    public void Wardrobe(Vector3 c, Houses.Rand r) => Plain("顶箱柜", c, 0.144f, 0.32f, 0.08f);
    public void Chests(Vector3 c, Houses.Rand r) => Plain("箱子", c, 0.128f, 0.1344f, 0.072f);
    public void Washstand(Vector3 c, Houses.Rand r) => Plain("脸盆架", c, 0.069f, 0.256f, 0.069f);
    public void ClothesRack(Vector3 c, Houses.Rand r) => Plain("衣架", c, 0.176f, 0.272f, 0.04f);
    public void Cradle(Vector3 c, Houses.Rand r) => Plain("摇篮", c, 0.12f, 0.0672f, 0.0672f);
    public void Screen(Vector3 c, Houses.Rand r) => Plain("屏风", c, 0.256f, 0.272f, 0.05f);

    // Shelves and cupboards
    public void MedicineCabinet(Vector3 c, Houses.Rand r) => Plain("百子柜", c, 0.256f, 0.32f, 0.072f);
    /// <summary>
    /// Turns itself by swapping width and depth, since Plain builds along the axes: quarters 3 is
    /// odd and gives 0.0544 by 0.144.
    /// </summary>
    public void DisplayShelf(Vector3 centre, int quarters, Houses.Rand r) => Plain("博古架", centre, quarters % 2 == 0 ? 0.144f : 0.0544f, 0.28f, quarters % 2 == 0 ? 0.0544f : 0.144f);
    public void GoodsShelf(Vector3 c, Houses.Rand r, Trade trade) => Plain("货架", c, 0.192f, 0.304f, 0.064f);
    public void Bookcase(Vector3 c, Houses.Rand r) => Plain("书架", c, 0.144f, 0.288f, 0.0576f);
    public void FacingCupboard(Vector3 c) => Plain("碗橱", c, 0.144f, 0.272f, 0.072f);
    public void RiceBin(Vector3 c, Houses.Rand r) => Plain("米柜", c, 0.128f, 0.128f, 0.096f);

    // Desks, counters and work tables
    public void WorkTable(float xc, float zc, Houses.Rand r, int room) => Plain("案板桌", new Vector3(xc, y0, zc), 0.16f, 0.128f, 0.08f);
    public void DressingTable(Vector3 c, Houses.Rand r, int room) => Plain("梳妆台", c, 0.152f, 0.128f, 0.0768f);
    public void Desk(Vector3 c, Houses.Rand r, int room, bool small) => Plain(small ? "书案" : "书桌", c, small ? 0.176f : 0.224f, 0.1312f, small ? 0.08f : 0.096f, main: true);
    public void SideTable(Vector3 c, Houses.Rand r, int room, bool bare) => Plain("条几", c, 0.176f, 0.1312f, 0.048f);
    /// <summary>
    /// The width comes from the caller uncapped, so it must not exceed the floor kept for it.
    /// </summary>
    public void Counter(Vector3 c, float w, Houses.Rand r, Trade trade) => Plain("柜台", c, w, 0.1568f, 0.088f, main: true);
    public void MeasureTable(Vector3 c, Houses.Rand r) => Plain("量米桌", c, 0.2f, 0.128f, 0.088f);
    public void StoryStage(Vector3 c, Houses.Rand r) => Plain("说书台", c, 0.216f, 0.048f, 0.1552f);

    /// <summary>
    /// Spreads width and depth evenly about c and builds upwards from c.Y, so a height of 0.32 ends
    /// at c.Y + 0.32. self holds the result of Occ only while the wood is drawn and goes back to 0,
    /// so that the next thing built does not carry this piece's value.
    /// </summary>
    void Plain(string label, Vector3 c, float w, float h, float d, bool main = false)
    {
        Label(label);
        if (main) MarkMain();
        Vector3 lo = c - new Vector3(w / 2, 0, d / 2), hi = c + new Vector3(w / 2, h, d / 2);
        self = Occ(lo, hi, 3);
        SoftWood(lo, hi, Chestnut, 0.002f);
        self = 0;
    }
}
