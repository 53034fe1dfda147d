namespace Reedhaven;

/// <summary>Lays planks on posts where a path winds over water or ends in it, with a rail along both sides.</summary>
public static class LabPlanks
{
    const int Side = LabPaths.TileSide, Margin = LabPaths.Margin;

    /// <summary>Height of the deck.</summary>
    public const float Deck = 0.375f;

    /// <summary>From one plank to the next.</summary>
    const float Pitch = 0.043f;

    /// <summary>Planks are no longer than this.</summary>
    const float Longest = 0.6f;

    const float Edge = 0.36f, Probe = 0.0375f;

    static readonly Color Plank = Geo.Hex("#8a6a4c"), Rail = Geo.Hex("#6b4c35");

    /// <param name="way">The direction in which one walks.</param>
    public static void Lay(IslandTerrain terrain, GeoBuilder g, SoftField field, Vector2 way, int i0, int j0)
    {
        Vector2 across = new(-way.Y, way.X);
        var centre = PathGrid.Centre(i0 + Side / 2, j0 + Side / 2);
        const float reach = (Side / 2 + Margin) * PathGrid.Cell * 1.42f;
        List<(float From, float To)> before = [], row = [];
        for (var k = Maths.Floor((Vector2.Dot(centre, way) - reach) / Pitch); k * Pitch < Vector2.Dot(centre, way) + reach; k++)
        {
            var middle = Vector2.Dot(centre, across);
            (before, row) = (row, before);
            row.Clear();
            Find(k, middle - reach, middle + reach);
            foreach (var (from, to) in row)
            {
                // Planks end on beams that run under wide decks
                for (var m = Maths.Floor(from / Longest); m * Longest < to; m++)
                {
                    var (a, b) = (At(k, MathF.Max(from, m * Longest)), At(k, MathF.Min(to, (m + 1) * Longest)));
                    if (!Ours((a + b) / 2)) continue;
                    var high = Deck - 0.006f + 0.003f * Noise.Hash(k, m, 922);
                    Board(a, b, high, Pitch - 0.005f, 0.012f, Geo.Vary(Plank, Noise.Hash(k, m, 930), 0.14f));
                }
                var previous = before.Find(r => r.From < to && r.To > from);
                Border(k, from, previous.From, 1);
                Border(k, to, previous.To, -1);
            }
        }

        // The stretches of one row that lie on the path
        void Find(int k, float low, float high)
        {
            float last = 0, begun = float.NaN;
            for (var v = low; v <= high; v += Probe)
            {
                var f = field.At(At(k, v));
                if (f >= Edge != last >= Edge)
                {
                    var edge = v - Probe + Probe * (Edge - last) / (f - last);
                    if (f >= Edge) begun = edge;
                    else row.Add((begun, edge));
                }
                last = f;
            }
        }

        // Beam, rail and posts at the end of a row
        void Border(int k, float v, float previous, int inward)
        {
            var p = At(k, v + 0.01f * inward);
            if (!Ours(p)) return;
            if (k % 7 == 0)
            {
                var bed = terrain.HeightAt(p.X, p.Y);
                g.Beam(Matrix4x4.Identity, new Vector3(p.X, MathF.Min(bed - 0.03f, 0.3f), p.Y), new Vector3(p.X, 0.475f, p.Y), 0.018f, 0.018f, Rail);
            }
            if (previous == 0 || MathF.Abs(v - previous) > 0.09f) return;
            var q = At(k - 1, previous + 0.01f * inward);
            Board(q, p, Deck - 0.024f, 0.02f, 0.024f, Rail);
            Board(q, p, 0.46f, 0.014f, 0.012f, Rail);
        }

        Vector2 At(int k, float v) => way * (k * Pitch) + across * v;
        bool Ours(Vector2 p) => PathGrid.At(p.X) - i0 is >= 0 and < Side && PathGrid.At(p.Y) - j0 is >= 0 and < Side;

        void Board(Vector2 a, Vector2 b, float y, float wide, float thick, Color colour)
        {
            var (middle, d) = ((a + b) / 2, b - a);
            g.Box(Geo.Mat(middle.X, y, middle.Y, d.Length() + 0.002f, thick, wide, -MathF.Atan2(d.Y, d.X)), colour);
        }
    }
}
