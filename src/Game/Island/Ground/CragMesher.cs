using System.Collections.Concurrent;

namespace Reedhaven;

/// <summary>Makes the rock of one square of the ground: the surface on which a field of distances is zero.</summary>
sealed class CragMesher
{
    /// <summary>Samples to a unit, along the side of a square, and with one more on each side.</summary>
    const int Fine = RockRelief.Fine, Side = Crags.Cells * Fine, N = Side + 2;

    /// <summary>Samples on each side that only their neighbours look at, and the side with them.</summary>
    const int Rim = 2, W = N + 2 * Rim;
    const float Step = 1f / Fine;

    /// <summary>The least and most that rock stands out; where it is less than nothing it lies under the ground.</summary>
    const float Least = -0.18f, Most = 0.55f;

    static readonly ConcurrentBag<CragMesher> idle = [];

    readonly float[] ground = new float[W * W], rocky = new float[W * W], rugged = new float[W * W], highest = new float[N * N];
    readonly int[] from = new int[N * N], to = new int[N * N];
    float[] field = [];
    int[] cells = [];
    int tall, bottom;

    readonly GrowList<Vector3> positions = new(), normals = new();
    readonly GrowList<float> open = new();
    readonly GrowList<int> triangles = new();

    public static Mesh? Make(IslandTerrain t, int chunk)
    {
        if (!idle.TryTake(out var mesher)) mesher = new CragMesher();
        var mesh = mesher.Build(t, chunk);
        idle.Add(mesher);
        return mesh;
    }

    Mesh? Build(IslandTerrain t, int chunk)
    {
        int x0 = chunk % Crags.Side * Side, z0 = chunk / Crags.Side * Side;
        if (!Sample(t, x0, z0)) return null;
        positions.Clear();
        open.Clear();
        normals.Clear();
        triangles.Clear();
        for (var j = 0; j < N - 1; j++)
            for (var i = 0; i < N - 1; i++) Vertices(i, j, x0, z0);
        for (var j = 1; j < N - 1; j++)
            for (var i = 1; i < N - 1; i++) Faces(i, j);
        return triangles.Count == 0 ? null : t.RockMesh(positions.Span, normals.Span, open.Span, triangles.Span);
    }

    /// <summary>Fills the field of distances; false where no rock stands out.</summary>
    bool Sample(IslandTerrain t, int x0, int z0)
    {
        t.Survey(x0 - 1 - Rim, z0 - 1 - Rim, W, ground, rocky, rugged);
        if (!rocky.AsSpan().ContainsAnyExcept(0)) return false;

        (bottom, var top) = (int.MaxValue, int.MinValue);
        for (var j = 0; j < N; j++)
            for (var i = 0; i < N; i++)
            {
                var c = i + N * j;
                (from[c], to[c]) = (0, -1);
                if (!Around(i, j, out highest[c])) continue;
                float h = ground[At(i, j)], stretch = Stretch(i, j);
                from[c] = Maths.Floor((h + Least * stretch) * Fine) - 1;
                to[c] = Maths.Ceil(MathF.Min(h + Most * stretch, highest[c] + Most) * Fine) + 1;
                bottom = Math.Min(bottom, from[c]);
                top = Math.Max(top, to[c]);
            }
        tall = top - bottom + 1;
        if (field.Length < N * N * tall) (field, cells) = (new float[N * N * tall], new int[N * N * tall]);

        for (var j = 0; j < N; j++)
            for (var i = 0; i < N; i++)
            {
                var c = i + N * j;
                if (!Rocky(c)) continue;
                var at = At(i, j);
                float h = ground[at], stretch = Stretch(i, j);
                float share = Maths.SmoothStep(0.2f, 0.8f, rocky[at]);
                var relief = RockRelief.Column(x0 + i - 1, z0 + j - 1);
                var column = field.AsSpan(c * tall, tall);
                column[..(from[c] - bottom)].Fill(-1);
                column[(to[c] - bottom + 1)..].Fill(1);
                for (var y = from[c]; y <= to[c]; y++)
                {
                    var thick = Maths.Lerp(Least, Maths.Lerp(0.02f, relief[RockRelief.Up(y)], rugged[at]), share);
                    // Beside an edge the way down to the ground above it is shorter than the way into the slope.
                    column[y - bottom] = MathF.Max((y * Step - h) / stretch - thick, y * Step - highest[c] - 0.3f * thick);
                }
            }
        return true;
    }

    static int At(int i, int j) => i + Rim + W * (j + Rim);

    /// <summary>How much longer the way up is than the way out of the slope.</summary>
    float Stretch(int i, int j)
    {
        var at = At(i, j);
        float east = ground[at + 1] - ground[at - 1], north = ground[at + W] - ground[at - W];
        return MathF.Sqrt(1 + (east * east + north * north) * (Fine * Fine / 4f));
    }

    /// <summary>Whether there is rock around a column, and the highest ground there.</summary>
    bool Around(int i, int j, out float top)
    {
        var rock = false;
        top = float.MinValue;
        for (var b = -Rim; b <= Rim; b++)
            for (var a = -Rim; a <= Rim; a++)
            {
                var at = At(i + a, j + b);
                top = MathF.Max(top, ground[at]);
                rock |= rocky[at] > 0;
            }
        return rock;
    }

    bool Rocky(int c) => to[c] >= from[c];

    /// <summary>One vertex in every cell of a column through which the surface passes, in the middle of where it crosses the edges.</summary>
    void Vertices(int i, int j, int x0, int z0)
    {
        int a = i + N * j, b = a + 1, c = a + N, d = c + 1;
        if (!Rocky(a) || !Rocky(b) || !Rocky(c) || !Rocky(d)) return;
        var first = Math.Min(Math.Min(from[a], from[b]), Math.Min(from[c], from[d])) - bottom;
        var last = Math.Max(Math.Max(to[a], to[b]), Math.Max(to[c], to[d])) - bottom;
        Span<float> v = stackalloc float[8];
        int a0 = a * tall, b0 = b * tall, c0 = c * tall, d0 = d * tall;
        var below = Inside(first);
        for (var k = first; k < last; k++)
        {
            var above = Inside(k + 1);
            var inside = below | above << 4;
            below = above;
            if (inside is 0 or 255) continue;
            (v[0], v[1], v[2], v[3]) = (field[a0 + k], field[b0 + k], field[c0 + k], field[d0 + k]);
            (v[4], v[5], v[6], v[7]) = (field[a0 + k + 1], field[b0 + k + 1], field[c0 + k + 1], field[d0 + k + 1]);

            var sum = Vector3.Zero;
            var crossings = 0;
            for (var corner = 0; corner < 8; corner++)
                for (var axis = 1; axis < 8; axis <<= 1)
                {
                    if ((corner & axis) != 0) continue;
                    if ((inside >> corner & 1) == (inside >> (corner | axis) & 1)) continue;
                    var way = v[corner] / (v[corner] - v[corner | axis]);
                    sum += new Vector3((corner & 1) + (axis == 1 ? way : 0), (corner >> 2) + (axis == 4 ? way : 0), (corner >> 1 & 1) + (axis == 2 ? way : 0));
                    crossings++;
                }
            cells[a * tall + k] = positions.Count;
            positions.Add((new Vector3(x0 + i - 1, k + bottom, z0 + j - 1) + sum / crossings) * Step - new Vector3(48, 0, 48));
            // Clefts see little of the sky.
            var relief = RockRelief.Column(x0 + i - 1, z0 + j - 1)[RockRelief.Up(k + bottom)];
            open.Add(Maths.Lerp(0.55f, 1, Maths.SmoothStep(-0.05f, 0.25f, relief)));
            normals.Add(Maths.Normalise(new Vector3(
                v[1] - v[0] + v[3] - v[2] + v[5] - v[4] + v[7] - v[6],
                v[4] - v[0] + v[5] - v[1] + v[6] - v[2] + v[7] - v[3],
                v[2] - v[0] + v[3] - v[1] + v[6] - v[4] + v[7] - v[5])));
        }

        int Inside(int k) =>
            (field[a0 + k] < 0 ? 1 : 0) | (field[b0 + k] < 0 ? 2 : 0) | (field[c0 + k] < 0 ? 4 : 0) | (field[d0 + k] < 0 ? 8 : 0);
    }

    /// <summary>A face across every edge that begins in a column and passes through the surface.</summary>
    void Faces(int i, int j)
    {
        var at = i + N * j;
        for (var z = -1; z <= 1; z++)
            for (var x = -1; x <= 1; x++)
                if (!Rocky(at + x + N * z)) return;
        int east = tall, north = N * tall;
        var first = Math.Min(from[at], Math.Min(from[at + 1], from[at + N])) - bottom;
        var last = Math.Max(to[at], Math.Max(to[at + 1], to[at + N])) - bottom;
        for (var k = first + 1; k < last; k++)
        {
            var c = at * tall + k;
            var inside = field[c] < 0;
            if (inside != field[c + east] < 0) Face(c, c - north, c - north - 1, c - 1, inside);
            if (inside != field[c + north] < 0) Face(c, c - 1, c - 1 - east, c - east, inside);
            if (inside != field[c + 1] < 0) Face(c, c - east, c - east - north, c - north, inside);
        }
    }

    void Face(int a, int b, int c, int d, bool turned)
    {
        int p = cells[a], q = cells[b], r = cells[c], s = cells[d];
        if (turned) (q, s) = (s, q);
        triangles.AddRange([p, q, r, p, r, s]);
    }
}
