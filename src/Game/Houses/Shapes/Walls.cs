namespace Reedhaven;

// Flat walls with openings, built as boxes around them.
public static partial class Houses
{
    /// <summary>
    /// An opening in a flat wall, u along it and v upwards. Shape 0 is a rectangle, 1 has a half circle on top,
    /// any other is a full circle as wide as the opening.
    /// </summary>
    public readonly record struct WallHole(float u0, float u1, float v0, float v1, int shape = 0)
    {
        /// <summary>It takes something of a rectangle of the wall.</summary>
        public bool Cuts(float from, float to, float bottom, float top) => u0 < to && u1 > from && v0 < top && v1 > bottom;

        /// <summary>The heights between which it is open at one place along the wall.</summary>
        public (float from, float to) OpenAt(float u)
        {
            float radius = (u1 - u0) / 2, aside = u - (u0 + u1) / 2, middle = (v0 + v1) / 2;
            var half = MathF.Sqrt(MathF.Max(0, radius * radius - aside * aside));
            return shape switch
            {
                0 => (v0, v1),
                1 => (v0, v1 - radius + half),
                _ => (middle - half, middle + half),
            };
        }
    }

    static readonly List<float> wallCuts = [];
    static readonly List<(float from, float to)> wallGaps = [];
    static readonly List<(float u0, float u1, float v0, float v1)> solids = [];

    /// <summary>The rectangles that a wall leaves around its openings. The list is good until the next call.</summary>
    public static List<(float u0, float u1, float v0, float v1)> SolidRects(float u0, float u1, float v0, float v1, List<WallHole> holes)
    {
        // Strips between the sides of all openings; a curved edge becomes sixteen steps
        wallCuts.Clear();
        wallCuts.AddRange([u0, u1]);
        foreach (var hole in holes)
        {
            if (hole.u1 <= u0 || hole.u0 >= u1) continue;
            var steps = hole.shape == 0 ? 1 : 16;
            for (var i = 0; i <= steps; i++) wallCuts.Add(Maths.Clamp(hole.u0 + (hole.u1 - hole.u0) * i / steps, u0, u1));
        }
        wallCuts.Sort();

        // What the openings leave of each strip, from the bottom up
        solids.Clear();
        for (var i = 0; i + 1 < wallCuts.Count; i++)
        {
            float left = wallCuts[i], right = wallCuts[i + 1], middle = (left + right) / 2;
            if (right - left < 0.0001f) continue;
            wallGaps.Clear();
            foreach (var hole in holes)
                if (middle > hole.u0 && middle < hole.u1) wallGaps.Add(hole.OpenAt(middle));
            wallGaps.Sort(static (a, b) => a.from.CompareTo(b.from));
            var bottom = v0;
            foreach (var (from, to) in wallGaps)
            {
                if (from > bottom + 0.004f) solids.Add((left, right, bottom, MathF.Min(from, v1)));
                bottom = MathF.Max(bottom, to);
                if (bottom >= v1) break;
            }
            if (v1 > bottom + 0.004f) solids.Add((left, right, bottom, v1));
        }
        return solids;
    }

    /// <summary>A flat wall as boxes around its openings.</summary>
    /// <param name="shape">The sides of the boxes that are seen, where not all of them are.</param>
    public static void Wall2D(GeoBuilder g, Matrix4x4 S, float u0, float u1, float v0, float v1, float z, float t, List<WallHole> holes, Color c, Mesh? shape = null)
    {
        foreach (var (left, right, bottom, top) in SolidRects(u0, u1, v0, v1, holes))
            g.Add(shape ?? Geo.Box, S * Geo.Mat((left + right) / 2, (bottom + top) / 2, z, right - left, top - bottom, t), c, boxUV: true);
    }

    /// <summary>One box of a wall or of its cladding, tilted about x, or what the openings leave of it, upright.</summary>
    public static void Holed(
        GeoBuilder g, in Matrix4x4 T, float cx, float cy, float z, float w, float h, float d, Color c, List<WallHole>? holes, float tilt = 0, Mesh? shape = null)
    {
        float x0 = cx - w / 2, x1 = cx + w / 2, y0 = cy - h / 2, y1 = cy + h / 2;
        if (holes is not null)
            foreach (var hole in holes)
            {
                if (!hole.Cuts(x0, x1, y0, y1)) continue;
                Wall2D(g, T, x0, x1, y0, y1, z, d, holes, c, shape);
                return;
            }
        g.Add(shape ?? Geo.Box, T * Geo.Mat(cx, cy, z, w, h, d, 0, tilt), c, boxUV: true);
    }
}
