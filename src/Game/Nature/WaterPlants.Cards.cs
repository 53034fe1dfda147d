namespace Reedhaven;

// The lotus as an ink painter has it: cards that show one picture of eight columns, leaves above blossoms.
public static partial class WaterPlants
{
    const int Columns = 8;

    static readonly Mesh?[] cards = new Mesh[Columns], tall = new Mesh[Columns];

    /// <summary>A leaf seen from above.</summary>
    static Mesh Card(int cell)
    {
        if (cards[cell].Alive()) return cards[cell]!;
        Vector3[] corners = [new(-0.5f, 0, -0.5f), new(0.5f, 0, -0.5f), new(0.5f, 0, 0.5f), new(-0.5f, 0, 0.5f)];
        return cards[cell] = Mesh.Make("LotusLeaf" + cell, corners, Up(4), Part(cell, 0.75f, 1), [0, 2, 1, 0, 3, 2]);
    }

    /// <summary>A blossom on its stem: two pictures that cross, seen from all sides.</summary>
    static Mesh Tall(int cell)
    {
        if (tall[cell].Alive()) return tall[cell]!;
        Vector3[] corners =
        [
            new(-0.5f, 0, 0), new(0.5f, 0, 0), new(0.5f, 1.5f, 0), new(-0.5f, 1.5f, 0),
            new(0, 0, 0.5f), new(0, 0, -0.5f), new(0, 1.5f, -0.5f), new(0, 1.5f, 0.5f),
        ];
        int[] faces = [.. ((int[])[0, 4]).SelectMany(s => (int[])[s, s + 2, s + 1, s, s + 3, s + 2, s, s + 1, s + 2, s, s + 2, s + 3])];
        var part = Part(cell, 0.375f, 0.75f);
        return tall[cell] = Mesh.Make("LotusFlower" + cell, corners, Up(8), [.. part, .. part], faces);
    }

    static Vector3[] Up(int count) => [.. Enumerable.Repeat(Vector3.UnitY, count)];

    static Vector2[] Part(int cell, float low, float high)
    {
        float left = (float)cell / Columns, right = (cell + 1f) / Columns;
        return [new(left, low), new(right, low), new(right, high), new(left, high)];
    }

    /// <summary>Which leaf of the picture: some that float are curled, and now and then one is torn.</summary>
    static int InkLeaf(bool floating, ref Noise.Rng r)
    {
        var u = r.Next();
        if (floating && u < 0.2f) return 6 + (int)(2 * r.Next()) % 2;
        var v = r.Next();
        return u > 0.88f ? 4 + (int)(2 * v) % 2 : (int)(4 * v) % 4;
    }

    static void InkCard(GeoBuilder ink, int cell, Vector3 at, float size, ref Noise.Rng r)
    {
        var x = (r.Next() - 0.5f) * 8;
        var yaw = 360 * r.Next();
        var turn = Rotation.Euler(x, yaw, (r.Next() - 0.5f) * 8);
        ink.Add(Card(cell), Matrix4x4.TRS(at, turn, new Vector3(size, 1, size)), Geo.Vary(Colours.White, r.Next(), 0.08f));
    }

    static void InkFlower(GeoBuilder ink, Vector3 root, float length, ref Noise.Rng r)
    {
        var old = r.Next() < 0.2f;
        var e = r.Next();
        var cell = old ? 6 + (int)(2 * e) % 2 : (int)(6 * e) % 6;
        var yaw = 360 * r.Next();
        var turn = Rotation.Euler(0, yaw, (r.Next() - 0.5f) * 6);
        // The blossom ends at 88 hundredths of its picture, which is half as high again as it is wide.
        ink.Add(Tall(cell), Matrix4x4.TRS(root, turn, new Vector3((length + 0.06f) / 1.5f / 0.88f)), Geo.Vary(Colours.White, r.Next(), 0.06f));
    }
}
