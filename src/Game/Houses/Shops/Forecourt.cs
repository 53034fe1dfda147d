namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The strip of ground before one front. What is set there reserves its place, so that nothing stands in anything else.</summary>
    sealed class Forecourt(HouseParts P, Goods goods, Matrix4x4 T, float Lf, float fz, Rand r)
    {
        readonly List<(float from, float to)> used = [];

        /// <summary>The line along which most things stand.</summary>
        public readonly float line = fz + 0.05f;

        public void Reserve(float from, float to) => used.Add((from, to));

        bool Free(float a, float b)
        {
            // A place that is not a number is never free
            if (!(a > -Lf / 2 + 0.02f && b < Lf / 2 - 0.02f)) return false;
            foreach (var (from, to) in used)
                if (to > a && from < b) return false;
            return true;
        }

        /// <summary>Finds and reserves a place, at x = want if it is free. NaN when eight tries find none.</summary>
        public float Place(float width, float want)
        {
            var x = want;
            for (var attempt = 0; attempt < 8; attempt++)
            {
                if (attempt > 0) x = (r.N() - 0.5f) * (Lf - width - 0.06f);
                if (!Free(x - width / 2, x + width / 2)) continue;
                Reserve(x - width / 2 - 0.015f, x + width / 2 + 0.015f);
                return x;
            }
            return float.NaN;
        }

        /// <summary>The ground a good takes however it is turned.</summary>
        public float Width(Good k, float scale)
        {
            if (goods[k] is not { } mesh) return 0.05f;
            var size = mesh.Bounds.Size;
            return MathF.Max(size.X, size.Z) * GS * scale;
        }

        public void Put(Good k, float x, float y, float z, float yawDegrees, float scale, Color tint) =>
            goods.Put(k, T, new Vector3(x, y, z), yawDegrees, scale * GS, tint);

        /// <summary>White as things are that have been in use: darker or lighter, and no two fired or woven alike.</summary>
        public Color Aged(float amount)
        {
            var n = r.N();
            var warm = (Maths.Repeat(n * 16, 1) - 0.5f) * amount;
            return Geo.Vary(new Color(1 + warm, 1, 1 - warm, 1), n, amount);
        }

        /// <summary>Goods side by side, each a little over its neighbour.</summary>
        public void Row(ReadOnlySpan<Good> kinds, int n, float z, float want, float scale = 1)
        {
            Span<Good> row = stackalloc Good[n];
            var width = 0f;
            for (var i = 0; i < n; i++)
            {
                row[i] = Of(r, kinds);
                width += 0.85f * Width(row[i], scale);
            }
            var x = Place(width, want);
            if (float.IsNaN(x)) return;

            x -= width / 2;
            foreach (var k in row)
            {
                var step = 0.85f * Width(k, scale);
                var depth = r.N();
                var turn = r.N();
                var size = r.N();
                Put(k, x + step / 2, 0, z + (depth - 0.5f) * 0.02f, turn * 360, (0.9f + 0.2f * size) * scale, Aged(0.12f));
                x += step;
            }
        }

        /// <summary>
        /// A table along the front with n things on it, and stools before it. Returns the middle of its top;
        /// x is NaN where there was no room.
        /// </summary>
        public Vector3 Table(Good table, ReadOnlySpan<Good> on, int n, bool stools, float want)
        {
            if (goods[table] is not { } mesh) return new Vector3(float.NaN);
            var size = mesh.Bounds.Size * GS;
            float length = MathF.Max(size.X, size.Z), across = MathF.Min(size.X, size.Z);
            var x = Place(length + (stools ? 0.02f : 0), want);
            if (float.IsNaN(x)) return new Vector3(float.NaN);
            var z = fz + 0.06f + across / 2;
            var top = new Vector3(x, size.Y, z);
            Put(table, x, 0, z, size.X >= size.Z ? 0 : 90, 1, Aged(0.08f));

            for (var i = 0; i < n; i++)
            {
                var k = Of(r, on);
                var depth = r.N();
                var turn = r.N();
                var scale = r.N();
                Put(k, x + length / n * (i + 0.5f - n / 2f) * 0.85f, size.Y, z + across * (depth - 0.5f) * 0.4f, turn * 360, 0.8f + 0.2f * scale, Aged(0.12f));
            }
            if (!stools) return top;

            var seats = (int)(r.N() * 2.5f) + 1;
            for (var i = 0; i < seats; i++)
            {
                var k = r.N() < 0.5f ? Good.Stool : Good.StoolLow;
                var along = r.N();
                var away = r.N();
                var turn = r.N();
                Put(k, x + length * (along - 0.5f), 0, z + across / 2 + 0.05f + 0.04f * away, turn * 360, 1, Aged(0.12f));
            }
            return top;
        }

        /// <summary>A shrub in a stone pot.</summary>
        public void Plant(float want, float scale)
        {
            var x = Place(0.1f * scale, want);
            if (float.IsNaN(x)) return;
            var z = line + 0.02f;
            if (P.kit[KitPart.Planter] is not null) P.kit.Put(KitPart.Planter, T, new Vector3(x, 0, z), r.N() * 90, new Vector3(0.1f * scale));
            Potted(P, T, new Vector3(x, 0.12f * scale, z), 0.06f * scale, 0.065f * scale, 30, 0.05f, r);
        }
    }
}
