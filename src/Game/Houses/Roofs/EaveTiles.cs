namespace Reedhaven;

// Rows of tile ends and the horns that sweep up at corners and ridge ends.
public static partial class Houses
{
    static Mesh? horn, smallHorn;

    /// <summary>A tapering tube of length 1 along +x that sweeps up to its tip.</summary>
    public static Mesh Horn => horn ??= MakeHorn("Horn", [.. Enumerable.Range(0, 15).Select(a => a / 14f)], 8);

    /// <summary>The same for the short horns of house roofs.</summary>
    static Mesh SmallHorn => smallHorn ??= MakeHorn("Small horn", [0, 0.25f, 0.5f, 0.72f, 0.88f, 1], 6);

    static Mesh MakeHorn(string name, float[] rings, int around)
    {
        var pos = new List<Vector3>();
        var nor = new List<Vector3>();
        var idx = new List<int>();
        foreach (var t in rings)
        {
            var g = Maths.Normalise(Path(MathF.Min(1, t + 0.01f)) - Path(MathF.Max(0, t - 0.01f)));
            var n = Vector3.Cross(Vector3.UnitZ, g);
            var u = (t - 0.92f) / 0.08f;
            var round = t <= 0.92f ? 1 : 0.2f + 0.8f * MathF.Sqrt(MathF.Max(0, 1 - u * u));
            var radius = (0.2f - 0.08f * t) * round;
            for (var i = 0; i <= around; i++)
            {
                var (sin, cos) = MathF.SinCos((float)i / around * 2 * MathF.PI);
                var o = n * cos + new Vector3(0, 0, 1.2f * sin);
                pos.Add(Path(t) + radius * o);
                nor.Add(Vector3.Normalize(o));
            }
        }
        for (var i = 0; i < rings.Length - 1; i++)
            for (var j = 0; j < around; j++)
            {
                int b = (around + 1) * i + j, next = b + around + 1;
                idx.AddRange([b, b + 1, next, b + 1, next + 1, next]);
            }
        return MeshOf(name, pos, nor, idx);

        static Vector3 Path(float t)
        {
            var tip = MathF.Max(0, t - 0.8f) / 0.2f;
            return new Vector3(t, 0.42f * MathF.Pow(t, 2.2f) + 0.05f * tip * tip, 0);
        }
    }

    /// <summary>One horn that points along a direction and sweeps up.</summary>
    public static void RidgeHorn(HouseParts P, in Matrix4x4 T, Vector3 at, Vector3 dir, float len, Color c)
    {
        // The shortest way to the opposite direction could roll the horn over
        var turn = dir.X < -0.99f ? Rotation.EulerRadians(0, MathF.PI, 0) : Rotation.FromTo(Vector3.UnitX, dir);
        P.roof.Add(len < 0.15f ? SmallHorn : Horn, T * Matrix4x4.TRS(at, turn, new Vector3(len)), c);
    }

    /// <summary>
    /// A flat band along an eave on which the material draws the tile ends: u counts tiles, v goes up the band, and
    /// every vertex carries the spacing and the kind of the tiles.
    /// </summary>
    public static void EaveTiles(HouseParts P, in Matrix4x4 T, ReadOnlySpan<Vector3> pts, ReadOnlySpan<float> us, Vector3 outward, float pitch, int kind, Color c)
    {
        if (pts.Length < 2) return;
        var o = Maths.Normalise(T.Vector(outward) with { Y = 0 });
        // Tile ends look 20 degrees down
        var facing = Maths.Normalise(o * 0.9396926f - new Vector3(0, 0.34202012f, 0));
        var along = Vector3.Cross(Vector3.UnitY, facing);
        var side = Maths.Normalise(along);
        var v = Vector3.Cross(facing, side);
        var last = pts.Length - 1;
        var swap = Vector3.Dot(T.Point(pts[last]) - T.Point(pts[0]), along) * (us[last] - us[0]) < 0;
        var aux = new Vector2(pitch, kind);
        for (var i = 0; i < last; i++)
        {
            var (from, to) = swap ? (i + 1, i) : (i, i + 1);
            Vector3 a = T.Point(pts[from]) + 0.006f * o, b = T.Point(pts[to]) + 0.006f * o;
            P.eaves.Quad(a - 0.018f * v, b - 0.018f * v, b + 0.03f * v, a + 0.03f * v, facing, c,
                new Vector2(us[from], -0.018f), new Vector2(us[to], -0.018f), new Vector2(us[to], 0.03f), new Vector2(us[from], 0.03f), aux);
        }
    }

    /// <summary>The band between two points for a number of tiles, let out so that the last ones are whole.</summary>
    public static void EaveTiles(HouseParts P, in Matrix4x4 T, Vector3 a, Vector3 b, int rows, Vector3 outward, int kind, Color c)
    {
        var n = Math.Max(1, rows);
        var spacing = Vector3.Distance(a, b) / n;
        var (radius, over) = kind switch { 1 => (0.026f, 0.001f), 2 => (0.015f, 0.0149f), _ => (0.0184f, 0.0181f) };
        var e = MathF.Max(0, MathF.Min(over, spacing / 2 - radius - 0.001f)) / spacing;
        var step = (b - a) / n * e;
        EaveTiles(P, T, [a - step, b + step], [-e, rows + e], outward, spacing, kind, c);
    }
}
