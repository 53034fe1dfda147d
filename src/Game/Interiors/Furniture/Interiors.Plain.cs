namespace Reedhaven;

// Pieces that are still plain boxes of their size
public sealed partial class Interiors
{
    // Seats
    void Armchair(float xc, float zc, int quarters, bool dressed) => Plain("官帽椅", new Vector3(xc, y0, zc), quarters % 2 == 0 ? 0.107f : 0.0878f, 0.1788f, quarters % 2 == 0 ? 0.0878f : 0.107f);
    void DrumStool(Vector3 at, bool lite) => Plain("绣墩", at, 0.0544f, 0.0736f, 0.0544f);
    void TeaStand(Vector3 at, Houses.Rand r) => Plain("茶几", at, 0.0544f, 0.1152f, 0.064f);
    void Stool(Vector3 at, Color c) => Plain("方凳", at, 0.0608f, 0.0768f, 0.0608f);
    void LowStool(Vector3 at) => Plain("小竹凳", at, 0.048f, 0.0384f, 0.048f);
    void Bench(Vector3 c, Houses.Rand r, float length) => Plain("长凳", c, 0.16f * length, 0.072f, 0.0352f);

    // Tables and sets
    void HallGroup(Vector3 c, float w, int size, bool grand) => Plain("供桌和八仙桌", c, MathF.Min(w, 0.32f), 0.14f, 0.1f, main: true);
    void PairWithStand(Vector3 c, Houses.Rand r) => Plain("两椅一几", c, 0.315f, 0.1788f, 0.0878f, main: true);
    void TableWithStools(Vector3 c, Houses.Rand r, int lampRoom) => Plain("方桌配凳", c, 0.128f, 0.128f, 0.128f, main: true);
    void TableAndStool(Vector3 c, Houses.Rand r, int room) => Plain("桌凳", c, 0.128f, 0.128f, 0.08f, main: true);
    void TeaTableSet(Vector3 c, Houses.Rand r) => Plain("茶桌长凳", c, 0.144f, 0.128f, 0.144f, main: true);
    void RoundTableSet(Vector3 c, Houses.Rand r, bool small) => Plain(small ? "小圆桌" : "圆桌", c, 0.112f, 0.128f, 0.112f, main: true);
    void Shrine(Vector3 c, float w, Houses.Rand r, int room) => Plain("神龛", c, MathF.Min(w, 0.384f), 0.3f, 0.1f, main: true);

    // Beds, wardrobes, chests and screens
    void CanopyBed(Vector3 c, Houses.Rand r) => Plain("架子床", c, 0.32f, 0.344f, 0.18f, main: true);
    void PlainBed(Vector3 c, Houses.Rand r, bool narrow) => Plain("木床", c, narrow ? 0.256f : 0.304f, 0.0768f, narrow ? 0.128f : 0.16f, main: true);
    void Wardrobe(Vector3 c, Houses.Rand r) => Plain("顶箱柜", c, 0.144f, 0.32f, 0.08f);
    void Chests(Vector3 c, Houses.Rand r) => Plain("箱子", c, 0.128f, 0.1344f, 0.072f);
    void Washstand(Vector3 c, Houses.Rand r) => Plain("脸盆架", c, 0.069f, 0.256f, 0.069f);
    void ClothesRack(Vector3 c, Houses.Rand r) => Plain("衣架", c, 0.176f, 0.272f, 0.04f);
    void Cradle(Vector3 c, Houses.Rand r) => Plain("摇篮", c, 0.12f, 0.0672f, 0.0672f);
    void Screen(Vector3 c, Houses.Rand r) => Plain("屏风", c, 0.256f, 0.272f, 0.05f);

    // Shelves and cupboards
    void MedicineCabinet(Vector3 c, Houses.Rand r) => Plain("百子柜", c, 0.256f, 0.32f, 0.072f);
    void DisplayShelf(Vector3 centre, int quarters, Houses.Rand r) => Plain("博古架", centre, quarters % 2 == 0 ? 0.144f : 0.0544f, 0.28f, quarters % 2 == 0 ? 0.0544f : 0.144f);
    void GoodsShelf(Vector3 c, Houses.Rand r, Trade trade) => Plain("货架", c, 0.192f, 0.304f, 0.064f);
    void Bookcase(Vector3 c, Houses.Rand r) => Plain("书架", c, 0.144f, 0.288f, 0.0576f);
    void FacingCupboard(Vector3 c) => Plain("碗橱", c, 0.144f, 0.272f, 0.072f);
    void RiceBin(Vector3 c, Houses.Rand r) => Plain("米柜", c, 0.128f, 0.128f, 0.096f);

    // Desks, counters and work tables
    void WorkTable(float xc, float zc, Houses.Rand r, int room) => Plain("案板桌", new Vector3(xc, y0, zc), 0.16f, 0.128f, 0.08f);
    void DressingTable(Vector3 c, Houses.Rand r, int room) => Plain("梳妆台", c, 0.152f, 0.128f, 0.0768f);
    void Desk(Vector3 c, Houses.Rand r, int room, bool small) => Plain(small ? "书案" : "书桌", c, small ? 0.176f : 0.224f, 0.1312f, small ? 0.08f : 0.096f, main: true);
    void SideTable(Vector3 c, Houses.Rand r, int room, bool bare) => Plain("条几", c, 0.176f, 0.1312f, 0.048f);
    void Counter(Vector3 c, float w, Houses.Rand r, Trade trade) => Plain("柜台", c, w, 0.1568f, 0.088f, main: true);
    void MeasureTable(Vector3 c, Houses.Rand r) => Plain("量米桌", c, 0.2f, 0.128f, 0.088f);
    void StoryStage(Vector3 c, Houses.Rand r) => Plain("说书台", c, 0.216f, 0.048f, 0.1552f);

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
