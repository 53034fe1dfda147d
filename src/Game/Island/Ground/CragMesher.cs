using System.Collections.Concurrent;
using System.Numerics;

namespace Reedhaven;

/// <summary>Makes the rock of one square of the ground: the surface on which a field of distances is zero.</summary>
sealed class CragMesher
{
    /// <summary>Samples along the side of a square, and with those beside it that its faces reach.</summary>
    const int Fine = RockRelief.Fine, Side = Crags.Cells * Fine, Beside = 1, N = Side + 2 * Beside;

    /// <summary>Samples on each side that only their neighbours look at, and the side with them.</summary>
    const int Rim = 2, W = N + 2 * Rim;
    const float Step = 1f / Fine;

    /// <summary>How far rock lies under the ground where it ends.</summary>
    const float Least = -0.18f;

    /// <summary>How far around a pine there is room for its trunk.</summary>
    const float Niche = 0.4f;

    /// <summary>How much lower the top of rock lies so many samples away from an edge or a peak.</summary>
    static readonly float[,] Fall = { { 0, 0.13f, 0.40f }, { 0.13f, 0.20f, 0.46f }, { 0.40f, 0.46f, 0.65f } };

    /// <summary>The edges of a cell: the numbers of their ends, where they begin, and the way along them. The bits of a corner's number lead east, north and up.</summary>
    static readonly (int From, int To, Vector3 Corner, Vector3 Way)[] edges =
    [
        .. from corner in Enumerable.Range(0, 8)
        from axis in (int[])[1, 2, 4]
        where (corner & axis) == 0
        select (corner, corner | axis, Place(corner), Place(axis)),
    ];

    /// <summary>The edges that a surface crosses, as bits, by the corners inside it.</summary>
    static readonly ushort[] crossings =
        [.. Enumerable.Range(0, 256).Select(inside => (ushort)edges.Select((e, n) => ((inside >> e.From ^ inside >> e.To) & 1) << n).Sum())];

    static readonly ConcurrentBag<CragMesher> idle = [];

    readonly float[] ground = new float[W * W], rocky = new float[W * W], rugged = new float[W * W], highest = new float[N * N], near = new float[N * N];

    /// <summary>The heights between which the surface crosses each column; there is no rock where they cross themselves.</summary>
    readonly int[] from = new int[N * N], to = new int[N * N];
    float[] field = [];
    int[] cells = [];
    readonly List<Vector3> roots = [];
    int x0, z0, bottom, tall;

    readonly GrowList<Vector3> positions = new(), normals = new();
    readonly GrowList<float> open = new();
    readonly GrowList<int> triangles = new();

    public static Mesh? Make(IslandTerrain t, int square)
    {
        if (!idle.TryTake(out var mesher)) mesher = new CragMesher();
        var made = mesher.Build(t, square);
        idle.Add(mesher);
        return made;
    }

    Mesh? Build(IslandTerrain t, int square)
    {
        int i = square % Crags.Side, j = square / Crags.Side;
        (x0, z0) = (i * Side - Beside, j * Side - Beside);
        roots.Clear();
        t.FindPines(Crags.Cells * i - 1, Crags.Cells * j - 1, Crags.Cells * (i + 1), Crags.Cells * (j + 1), roots);
        if (!Sample(t)) return null;

        positions.Clear();
        normals.Clear();
        open.Clear();
        triangles.Clear();
        for (j = 0; j < Beside + Side; j++)
            for (i = 0; i < Beside + Side; i++) Vertices(i, j);
        for (j = Beside; j < Beside + Side; j++)
            for (i = Beside; i < Beside + Side; i++) Faces(i, j);
        return triangles.Count == 0 ? null : t.RockMesh(positions.Span, normals.Span, open.Span, triangles.Span);
    }

    /// <summary>Fills the field of distances; false where no rock stands out.</summary>
    bool Sample(IslandTerrain t)
    {
        t.Survey(x0 - Rim, z0 - Rim, W, ground, rocky, rugged);
        Around();
        (bottom, var top) = (int.MaxValue, int.MinValue);
        for (var j = 0; j < N; j++)
            for (var i = 0; i < N; i++)
            {
                var c = i + N * j;
                (from[c], to[c]) = (0, -1);
                if (near[c] <= 0) continue;
                float h = ground[At(i, j)], stretch = Stretch(i, j);
                from[c] = Maths.Floor((h + Least * stretch) * Fine) - 1;
                to[c] = Maths.Ceil(MathF.Min(h + RockRelief.Most * stretch, highest[c] + RockRelief.Most) * Fine) + 1;
                if (Pine(i, j, out _) is { } root)
                {
                    from[c] = Math.Min(from[c], Maths.Floor(root.Y * Fine) - 1);
                    to[c] = Math.Max(to[c], Maths.Ceil(root.Y * Fine) + 1);
                }
                bottom = Math.Min(bottom, from[c]);
                top = Math.Max(top, to[c]);
            }
        if (top < bottom) return false;
        tall = top - bottom + 3;
        if (field.Length < N * N * tall) (field, cells) = (new float[N * N * tall], new int[N * N * tall]);

        for (var j = 0; j < N; j++)
            for (var i = 0; i < N; i++)
            {
                var c = i + N * j;
                if (!Rocky(c)) continue;
                var at = At(i, j);
                float h = ground[at], stretch = Stretch(i, j);
                var relief = RockRelief.Column(x0 + i, z0 + j);
                // Stones that stand out reach farther into the meadow.
                var share = Maths.SmoothStep(0.2f, 0.8f, rocky[at] + 0.7f * (relief[RockRelief.Up(Maths.Round(h * Fine))] - 0.2f));
                var column = field.AsSpan(c * tall, tall);
                column[..(from[c] - bottom)].Fill(-1);
                column[(to[c] - bottom + 1)..].Fill(1);
                for (var y = from[c]; y <= to[c]; y++)
                {
                    var thick = Maths.Lerp(Least, Maths.Lerp(-0.02f, relief[RockRelief.Up(y)], rugged[at]), share);
                    // Beside an edge the way down to the ground above it is shorter than the way into the slope.
                    column[y - bottom] = MathF.Max((y * Step - h) / stretch - thick, y * Step - highest[c] - 0.3f * thick);
                }

                // Pines on rock have found a ledge to stand on, and a niche behind it.
                if (share > 0 && Pine(i, j, out var away) is { } pine)
                    for (var y = from[c]; y <= to[c]; y++)
                    {
                        var over = y * Step - pine.Y - 0.05f;
                        ref var f = ref column[y - bottom];
                        f = MathF.Max(MathF.Min(f, MathF.Max(over, away + 0.4f * over - 0.2f)), MathF.Min(over, Niche - away));
                    }

                while (column[from[c] + 1 - bottom] < 0) from[c]++;
                while (column[to[c] - 1 - bottom] >= 0) to[c]--;
            }
        return true;
    }

    /// <summary>The root of the pine whose niche a column lies in.</summary>
    Vector3? Pine(int i, int j, out float away)
    {
        var at = new Vector2(x0 + i, z0 + j) * Step - new Vector2(48);
        foreach (var root in roots)
            if ((away = Vector2.Distance(at, new Vector2(root.X, root.Z))) < Niche) return root;
        away = 0;
        return null;
    }

    static Vector3 Place(int corner) => new(corner & 1, corner >> 2, corner >> 1 & 1);

    static int At(int i, int j) => i + Rim + W * (j + Rim);

    /// <summary>How much longer the way up is than the way out of the slope.</summary>
    float Stretch(int i, int j)
    {
        var at = At(i, j);
        float east = ground[at + 1] - ground[at - 1], north = ground[at + W] - ground[at - W];
        return MathF.Sqrt(1 + (east * east + north * north) * (Fine * Fine / 4f));
    }

    /// <summary>Finds the rockiest place around every column, and the highest ground, less the farther away it is.</summary>
    void Around()
    {
        var several = Vector<float>.Count;
        for (var j = 0; j < N; j++)
            for (var next = 0; next < N; next += several)
            {
                // The last ones of a row begin among those before them.
                var i = Math.Min(next, N - several);
                Vector<float> top = new(float.MinValue), rock = default;
                for (var b = -Rim; b <= Rim; b++)
                    for (var a = -Rim; a <= Rim; a++)
                    {
                        var at = At(i + a, j + b);
                        top = Vector.Max(top, new Vector<float>(ground, at) - new Vector<float>(Fall[Math.Abs(a), Math.Abs(b)]));
                        rock = Vector.Max(rock, new Vector<float>(rocky, at));
                    }
                top.CopyTo(highest, i + N * j);
                rock.CopyTo(near, i + N * j);
            }
    }

    bool Rocky(int c) => to[c] >= from[c];

    /// <summary>Whether a column of cells has rock at all four corners.</summary>
    bool Whole(int c) => Rocky(c) && Rocky(c + 1) && Rocky(c + N) && Rocky(c + N + 1);

    /// <summary>One vertex in every cell of a column through which the surface passes, in the middle of where it crosses the edges.</summary>
    void Vertices(int i, int j)
    {
        int a = i + N * j, b = a + 1, c = a + N, d = c + 1;
        if (!Whole(a)) return;
        var (first, last) = Reach(a, b, c, d);
        Span<float> v = stackalloc float[8];
        var relief = new RockRelief.Cells(x0 + i, z0 + j);
        (a, b, c, d) = (a * tall, b * tall, c * tall, d * tall);
        var below = Inside(first);
        for (var k = first; k < last; k++)
        {
            var above = Inside(k + 1);
            var inside = below | above << 4;
            below = above;
            if (inside is 0 or 255) continue;
            (v[0], v[1], v[2], v[3]) = (field[a + k], field[b + k], field[c + k], field[d + k]);
            (v[4], v[5], v[6], v[7]) = (field[a + k + 1], field[b + k + 1], field[c + k + 1], field[d + k + 1]);

            var sum = Vector3.Zero;
            int crossed = crossings[inside];
            for (var left = crossed; left != 0; left &= left - 1)
            {
                var (p, q, corner, way) = edges[BitOperations.TrailingZeroCount(left)];
                sum += corner + way * (v[p] / (v[p] - v[q]));
            }
            cells[a + k] = positions.Count;
            positions.Add((new Vector3(x0 + i, k + bottom, z0 + j) + sum / BitOperations.PopCount((uint)crossed)) * Step - new Vector3(48, 0, 48));
            var normal = Maths.Normalise(new Vector3(
                v[1] - v[0] + v[3] - v[2] + v[5] - v[4] + v[7] - v[6],
                v[4] - v[0] + v[5] - v[1] + v[6] - v[2] + v[7] - v[3],
                v[2] - v[0] + v[3] - v[1] + v[6] - v[4] + v[7] - v[5]));
            // Light shows the faces clearer than they are.
            var (rise, clear) = relief.Look(k + bottom);
            normal = Maths.Normalise(normal - 0.7f * rise);
            normals.Add(normal);
            // Clefts see little of the sky, and what hangs over less than what looks up. One side of every edge is a wash darker.
            float sky = Maths.Lerp(0.86f, 1, Maths.SmoothStep(-0.3f, 0.6f, normal.Y)), side = 0.94f + 0.06f * (normal.X + normal.Z);
            open.Add(Maths.Lerp(0.62f, 1, clear) * sky * side);
        }

        int Inside(int k) =>
            (field[a + k] < 0 ? 1 : 0) | (field[b + k] < 0 ? 2 : 0) | (field[c + k] < 0 ? 4 : 0) | (field[d + k] < 0 ? 8 : 0);
    }

    /// <summary>From where to where the surface may cross one of four columns.</summary>
    (int First, int Last) Reach(int a, int b, int c, int d) =>
        (Math.Min(Math.Min(from[a], from[b]), Math.Min(from[c], from[d])) - bottom, Math.Max(Math.Max(to[a], to[b]), Math.Max(to[c], to[d])) - bottom);

    /// <summary>A face across every edge that begins in a column and passes through the surface.</summary>
    void Faces(int i, int j)
    {
        var at = i + N * j;
        if (!Whole(at)) return;
        bool west = Whole(at - 1), south = Whole(at - N), all = west && south && Whole(at - 1 - N);
        int east = tall, north = N * tall;
        var (first, last) = Reach(at, at + 1, at + N, at);
        for (var k = first; k < last; k++)
        {
            var c = at * tall + k;
            var inside = field[c] < 0;
            if (south && inside != field[c + east] < 0) Face(c, c - north, c - north - 1, c - 1, inside);
            if (west && inside != field[c + north] < 0) Face(c, c - 1, c - 1 - east, c - east, inside);
            if (all && inside != field[c + 1] < 0) Face(c, c - east, c - east - north, c - north, inside);
        }
    }

    void Face(int a, int b, int c, int d, bool turned)
    {
        int p = cells[a], q = cells[b], r = cells[c], s = cells[d];
        if (turned) (q, s) = (s, q);
        triangles.AddRange([p, q, r, p, r, s]);
    }
}
