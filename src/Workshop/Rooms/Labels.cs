/*
 * Builds four written pieces as functions that give a colour for a point from 0 to 1 across and
 * up. Each method lays out its characters and colours once, and the function it returns keeps them
 * and works out one point per call. RoomPictures.Fill calls that function several times per pixel
 * and from several threads at once, so a call must leave what it captured unchanged.
 */
namespace Reedhaven.Workshop;

/// <summary>Small writing of house and shop: tablets, dishes, drawers.</summary>
static class Labels
{
    /// <summary>The names of the forebears in gold, the first of them in the middle.</summary>
    public static Func<float, float, Vector4> Ancestors()
    {
        const float aspect = 0.18f / 0.118f;
        (string Name, float X, float Half)[] columns =
            [("祖德流芳", 0.5f, 0.105f), ("沈公怀舟", 0.3f, 0.07f), ("沈公子澄", 0.7f, 0.07f), ("沈母周氏", 0.13f, 0.07f), ("沈母林氏", 0.87f, 0.07f)];
        var names = Array.ConvertAll(columns, c => new Hand.Words(c.Name, aspect, c.X - c.Half, 0.12f, c.X + c.Half, 0.88f));
        Vector4 red = Geo.Hex("#7c2318"), dark = Geo.Hex("#3a140e"), gold = Geo.Hex("#e3b04c");
        return (u, v) =>
        {
            // Scaling u by the aspect measures x in heights of the tablet, so the rim is equally
            // wide on all four sides.
            float x = u * aspect, edge = MathF.Min(MathF.Min(x, aspect - x), MathF.Min(v, 1 - v));
            if (edge < 0.05f) return edge > 0.035f ? dark : gold * (0.75f + 0.4f * Grain.Clouds(x * 20, v * 20, 51, 2));
            var c = (MathF.Abs(u - 0.5f) < 0.1f ? red : dark * 1.5f) * (0.85f + 0.3f * Grain.Clouds(x * 4, v * 4, 52, 3));
            // A thin line runs 0.012 outside each column on both sides. Those of the middle one
            // fall at 0.383 and 0.617, almost on those of its neighbours, and there the gold is
            // blended in twice.
            foreach (var (_, at, half) in columns)
                if (MathF.Abs(MathF.Abs(u - at) - half - 0.012f) < 0.004f) c = Vector4.Lerp(c, gold, 0.45f);
            var strokes = 0f;
            foreach (var name in names) strokes = MathF.Max(strokes, name.Ink(u, v, 0.16f, 0, 53));
            return Vector4.Lerp(c, gold, strokes);
        };
    }

    /// <summary>Good luck for the water jar.</summary>
    public static Func<float, float, Vector4> Luck()
    {
        var luck = new Hand.Character("福");
        Vector4 red = Geo.Hex("#c23420"), black = Geo.Hex("#1c1512"), gold = Geo.Hex("#e8b950");
        return (u, v) =>
        {
            var edge = MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v));
            var c = MathF.Abs(edge - 0.07f) < 0.014f ? gold : red * (0.88f + 0.24f * Grain.Clouds(u * 5, v * 5, 54, 3));
            // The character fills the middle 78 percent: u = 0.11 becomes 0 and u = 0.89 becomes
            // 1, which keeps it clear of the gold line.
            return Vector4.Lerp(c, black, luck.Ink((u - 0.5f) / 0.78f + 0.5f, (v - 0.5f) / 0.78f + 0.5f, 0.14f, 0.1f, 55));
        };
    }

    /// <summary>A row of boards with the dishes of the day, each hung from its nail.</summary>
    public static Func<float, float, Vector4> Menu()
    {
        string[] dishes = ["阳春面", "小笼包", "清蒸鱼", "油焖笋", "葱油饼", "莲子羹", "桂花糕", "黄酒"];
        const float aspect = 0.2f / 0.064f;
        var wide = aspect / dishes.Length;
        var written = Array.ConvertAll(dishes, d => new Hand.Words(d, wide, 0.12f, 0.08f, 0.88f, 0.84f));
        Vector4 wall = Geo.Hex("#3a2418"), wood = Geo.Hex("#d2a970"), ink = Geo.Hex("#201a16"), red = Geo.Hex("#9c2c1c");
        return (u, v) =>
        {
            // At u = 1 the product is 8, one past the last board, hence the clamp.
            var i = Math.Clamp((int)(u * dishes.Length), 0, dishes.Length - 1);
            var own = u * dishes.Length - i;
            // Negative between the boards and above and below them, where the wall shows.
            float x = own * wide, edge = MathF.Min(MathF.Min(x, wide - x) - 0.02f, MathF.Min(v - 0.035f, 0.95f - v));
            if (edge < 0) return wall * (0.7f + 0.5f * Grain.Clouds(u * 6, v * 60, 56, 2));
            if (new Vector2(x - wide / 2, v - 0.9f).Length() < 0.016f) return wall * 0.6f;
            var c = wood * (0.72f + 0.2f * Noise.Hash(i, 1, 57) + 0.35f * Grain.Clouds(x * 60 + 9 * i, v * 2, 58, 3)) * (edge < 0.012f ? 0.72f : 1);
            return Vector4.Lerp(c, i % 4 == 2 ? red : ink, written[i].Ink(own, v, 0.14f, 0.1f, 59 + i));
        };
    }

    /// <summary>Four rows of four labels for the drawers of a pharmacy. The rim of each is never shown.</summary>
    public static Func<float, float, Vector4> Herbs()
    {
        string[] herbs = ["当归", "甘草", "黄芪", "白术", "川芎", "茯苓", "陈皮", "半夏", "桔梗", "枸杞", "柴胡", "人参", "杜仲", "麦冬", "薄荷", "菊花"];
        // What a drawer shows of its cell
        const float x0 = 0.08f, w = 0.84f, y0 = 0.12f, h = 0.76f;
        var written = Array.ConvertAll(herbs, herb => new Hand.Words(herb, 2.4f, 0.05f, 0.02f, 0.95f, 0.98f, fill: 1));
        Vector4 paper = Geo.Hex("#efe3c2"), ink = Geo.Hex("#1d1815"), red = Geo.Hex("#a8392a");
        return (u, v) =>
        {
            // Rows count from the top while v runs upwards, so v = 0.9 lies in row 0. With u = 0.6
            // the column is 2, and the label is herbs[2].
            int i = Math.Clamp((int)(u * 4), 0, 3), j = Math.Clamp((int)((1 - v) * 4), 0, 3);
            // The same point gives x = (2.4 - 2 - 0.08) / 0.84 = 0.38 and y = (3.6 - 3 - 0.12) /
            // 0.76 = 0.63. In the hidden rim of a cell x or y leaves 0 to 1, edge turns negative
            // and the point is red.
            float x = (u * 4 - i - x0) / w, y = (v * 4 - (3 - j) - y0) / h;
            var edge = MathF.Min(MathF.Min(x, 1 - x) * 2.4f, MathF.Min(y, 1 - y));
            return edge < 0.05f ? red : Vector4.Lerp(paper, ink, written[4 * j + i].Ink(x, y, 0.16f, 0, 70));
        };
    }
}
