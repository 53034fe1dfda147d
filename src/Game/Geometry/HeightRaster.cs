namespace Reedhaven;

/// <summary>Draws surfaces as seen from above into a grid of heights over the map. NaN is nothing; of several the highest stays.</summary>
static class HeightRaster
{
    const int HalfWorld = Grid.N / 2;

    public static int Index(float x, float cell) => Maths.Floor((x + HalfWorld) / cell);
    public static float Centre(int i, float cell) => (i + 0.5f) * cell - HalfWorld;

    /// <param name="window">The part of the grid that the heights stand for, row by row.</param>
    /// <param name="cell">Edge of a cell of the grid.</param>
    public static void Draw(Span<float> into, IntRect window, float cell, Vector3 p0, Vector3 p1, Vector3 p2)
    {
        Vector3 e1 = p1 - p0, e2 = p2 - p0;
        var den = e1.X * e2.Z - e1.Z * e2.X;
        if (MathF.Abs(den) < 1e-7f) return;

        // A little beyond the edges, or seams between triangles would stay open
        const float Seam = 0.01f;
        Vector3 min = Vector3.Min(p0, Vector3.Min(p1, p2)), max = Vector3.Max(p0, Vector3.Max(p1, p2));
        // Most triangles of a tiled roof lie between the centres of all cells.
        var seam = 2 * Seam * (max - min);
        int x0 = Math.Max(window.XMin, FirstCentre(min.X - seam.X)), x1 = Math.Min(window.XMax, FirstCentre(max.X + seam.X));
        if (x0 >= x1) return;
        int z0 = Math.Max(window.YMin, FirstCentre(min.Z - seam.Z)), z1 = Math.Min(window.YMax, FirstCentre(max.Z + seam.Z));
        for (var iz = z0; iz < z1; iz++)
            for (var ix = x0; ix < x1; ix++)
            {
                float dx = Centre(ix, cell) - p0.X, dz = Centre(iz, cell) - p0.Z;
                float s = (e2.Z * dx - e2.X * dz) / den, t = (e1.X * dz - e1.Z * dx) / den;
                if (s < -Seam || t < -Seam || s + t > 1 + Seam) continue;
                var h = p0.Y + s * e1.Y + t * e2.Y;
                ref var old = ref into[ix - window.XMin + (iz - window.YMin) * window.Width];
                if (float.IsNaN(old) || h > old) old = h;
            }

        int FirstCentre(float x) => (int)MathF.Ceiling((x + HalfWorld) / cell - 0.5f);
    }
}
