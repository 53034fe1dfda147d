using System.Buffers;

namespace Reedhaven;

public sealed partial class Townsfolk
{
    /// <summary>Finds the nearest of many points. Give it back with <see cref="Dispose"/>.</summary>
    public sealed class PointGrid : IDisposable
    {
        readonly Vector3[] points;
        readonly float cell;

        /// <summary>How many rings of cells a search may visit.</summary>
        readonly int reach;

        // The cells' corner and number along each axis; the points of cell c are listed from starts[c] to starts[c + 1].
        readonly (int X, int Y, int Z) low, size;
        readonly int[] starts = [], listed = [];

        public PointGrid(ReadOnlySpan<Vector3> pos, int first, int end, float cell)
        {
            this.cell = cell;
            points = [];
            if (end <= first) return;
            points = ArrayPool<Vector3>.Shared.Rent(end - first);
            var all = points.AsSpan(0, end - first);
            pos[first..end].CopyTo(all);
            Vector3 min = all[0], max = min;
            foreach (var p in all) (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
            reach = (int)MathF.Ceiling((max - min).Length() / cell) + 2;
            low = Of(min);
            var high = Of(max);
            size = (high.X - low.X + 1, high.Y - low.Y + 1, high.Z - low.Z + 1);

            // Counted, summed up and filled from the back, so that each cell lists its points in their order
            var cells = size.X * size.Y * size.Z;
            starts = ArrayPool<int>.Shared.Rent(cells + 1);
            listed = ArrayPool<int>.Shared.Rent(all.Length);
            starts.AsSpan(0, cells + 1).Clear();
            foreach (var p in all) starts[CellOf(Of(p))]++;
            for (var c = 1; c <= cells; c++) starts[c] += starts[c - 1];
            for (var k = all.Length - 1; k >= 0; k--) listed[--starts[CellOf(Of(all[k]))]] = k;
        }

        public void Dispose()
        {
            ArrayPool<Vector3>.Shared.Return(points);
            ArrayPool<int>.Shared.Return(starts);
            ArrayPool<int>.Shared.Return(listed);
        }

        public (int X, int Y, int Z) Of(Vector3 v) => (Floor(v.X / cell), Floor(v.Y / cell), Floor(v.Z / cell));

        /// <summary>The nearest point, the first of several; the place itself when there is none.</summary>
        public Vector3 Nearest(Vector3 at)
        {
            var c = Of(at);
            int best = -1;
            var distance = float.PositiveInfinity;
            for (var ring = 0; ring <= reach; ring++)
            {
                for (var z = Math.Max(c.Z - ring, low.Z); z <= Math.Min(c.Z + ring, low.Z + size.Z - 1); z++)
                    for (var y = Math.Max(c.Y - ring, low.Y); y <= Math.Min(c.Y + ring, low.Y + size.Y - 1); y++)
                    {
                        // Inside the ring only its two ends along x are new.
                        var step = Math.Abs(z - c.Z) == ring || Math.Abs(y - c.Y) == ring ? 1 : Math.Max(1, 2 * ring);
                        for (var x = c.X - ring; x <= c.X + ring; x += step)
                        {
                            if (x < low.X || x >= low.X + size.X) continue;
                            var cell = CellOf((x, y, z));
                            for (var n = starts[cell]; n < starts[cell + 1]; n++)
                            {
                                var k = listed[n];
                                var d = Vector3.DistanceSquared(points[k], at);
                                if (d < distance || d == distance && k < best) (best, distance) = (k, d);
                            }
                        }
                    }
                if (best >= 0 && distance < cell * ring * (cell * ring)) break;
            }
            return best < 0 ? at : points[best];
        }

        /// <summary>Appends the numbers of all points in the cells that a box touches, counted from the first point.</summary>
        public void Near(Vector3 min, Vector3 max, GrowList<int> found)
        {
            if (starts.Length == 0) return;
            (int X, int Y, int Z) a = Of(min), b = Of(max);
            int left = Math.Max(a.X, low.X), right = Math.Min(b.X, low.X + size.X - 1);
            if (left > right) return;
            for (var z = Math.Max(a.Z, low.Z); z <= Math.Min(b.Z, low.Z + size.Z - 1); z++)
                for (var y = Math.Max(a.Y, low.Y); y <= Math.Min(b.Y, low.Y + size.Y - 1); y++)
                {
                    // A row of cells lies in one piece.
                    int from = starts[CellOf((left, y, z))], to = starts[CellOf((right, y, z)) + 1];
                    found.AddRange(listed.AsSpan(from, to - from));
                }
        }

        int CellOf((int X, int Y, int Z) c) => c.X - low.X + size.X * (c.Y - low.Y + size.Y * (c.Z - low.Z));
        static int Floor(float v) => (int)MathF.Floor(v);
    }
}
