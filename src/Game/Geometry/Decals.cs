namespace Reedhaven;

/// <summary>The kinds of decal; each has an atlas and a material of its own.</summary>
public enum DecalSet { Sign, VSign, Banner, WallChar, Lattice, Count }

/// <summary>Flat pictures on the town: signs, banners, characters on walls. Each shows one slice of its set's atlas.</summary>
public sealed class Decals
{
    public readonly GeoBuilder[] sets = [new(), new(), new(), new(), new()];

    // Slices by trade, a negative one for none. Signs come in pairs: by day, and lit.
    //                                         Tea Wine Noodle Cloth Medicine Sauce Inn Pawn Rice TeaHouse
    static readonly int[] vSigns =            [ 0,  2,   4,     6,    8,       10,  -2, -2,  -2,   0 ];
    static readonly int[] wallChars =         [ 3, -1,  -1,     5,    4,        0,   1, -1,   2,   3 ];
    static readonly int[][] banners =
        [[0, 4, 8], [1, 9], [2, 5, 10], [6, 11], [3, 7], [], [1, 9], [], [], [0, 4, 8]];

    /// <summary>The board over the entrance of a hall, after those of the trades.</summary>
    public const int HallBoard = 20;

    /// <summary>Names of landmarks on boards of their own, which follow, and how many times each board is as wide as high.</summary>
    public static readonly (string Name, float Aspect)[] Names =
    [
        ("染坊", 2.8f), ("云岭寺", 3.2f), ("大雄宝殿", 3.7f), ("钟鼓楼", 3.4f), ("闻钟阁", 3.3f), ("湖心亭", 3.2f), ("烟波画舫", 3.7f), ("白鹿书院", 3.6f),
        ("格物致知", 3.6f), ("小洞天", 3.8f), ("听雨戏台", 4.6f), ("流芳百世", 4.2f),
    ];

    /// <summary>The board with one of these names.</summary>
    public static int NameBoard(string name) => HallBoard + 1 + Array.FindIndex(Names, n => n.Name == name);

    static bool Known(Trade t) => t is >= Trade.Tea and <= Trade.TeaHouse;

    public static int Sign(Trade t, bool light) => (Known(t) ? 2 * ((int)t - 1) : -2) | (light ? 1 : 0);

    public static int VSign(Trade t, bool light) => (Known(t) ? vSigns[(int)t - 1] : -2) | (light ? 1 : 0);

    public static int WallChar(Trade t) => Known(t) ? wallChars[(int)t - 1] : -1;

    /// <summary>One of the trade's banners, chosen by a random number from 0 to 1.</summary>
    public static int Banner(Trade t, float pick)
    {
        if (!Known(t) || banners[(int)t - 1] is not { Length: > 0 } all) return -1;
        return all[(int)(all.Length * pick) % all.Length];
    }

    /// <summary>One picture about a centre, read from the +z side. Cloth hangs from its upper edge and sways below.</summary>
    public void Quad(DecalSet s, in Matrix4x4 T, Vector3 c, float w, float h, int slice, Color tint, Vector2 tile = default, bool cloth = false)
    {
        if (slice < 0) return;
        if (tile.LengthSquared() < 1e-10f) tile = Vector2.One;
        var g = sets[(int)s];
        var first = g.Count;
        var n = Maths.Normalise(T.Vector(Vector3.UnitZ));
        for (var corner = 0; corner < 4; corner++)
        {
            float m = corner is 1 or 2 ? 1 : 0, o = corner / 2;
            var p = T.Point(new Vector3(c.X + (0.5f - m) * w, c.Y + (o - 0.5f) * h, c.Z));
            g.Corner(p, n, tint, new Vector2(tile.X * m, tile.Y * o), new Vector2(slice, cloth ? 1 - o : 0));
        }
        var mirrored = T.Determinant3() < 0 ? 1 : 0;
        g.Triangle(first, first + 2 - mirrored, first + 1 + mirrored);
        g.Triangle(first, first + 3 - mirrored, first + 2 + mirrored);
    }

    /// <summary>Two pictures back to back, each read from its own side.</summary>
    public void TwoSided(DecalSet s, in Matrix4x4 T, Vector3 c, float w, float h, int slice, Color tint, float gap, bool cloth = false)
    {
        Quad(s, T * Matrix4x4.Translate(new Vector3(0, 0, gap / 2)), c, w, h, slice, tint, default, cloth);
        Quad(s, T * Geo.Frame(0, 0, -gap / 2, MathF.PI), new Vector3(-c.X, c.Y, -c.Z), w, h, slice, tint, default, cloth);
    }
}
