namespace Reedhaven;

public static partial class Houses
{
    /// <summary>One box of a wall or of its cladding, tilted about x, or what the openings leave of it, upright.</summary>
    /// <param name="shape">The sides of the box that are seen, where not all of them are.</param>
    public static void Holed(
        GeoBuilder g, in Matrix4x4 T, float cx, float cy, float z, float w, float h, float d, Color c, List<WallHole>? holes, float tilt = 0, Mesh? shape = null)
    {
        float x0 = cx - w / 2, x1 = cx + w / 2, y0 = cy - h / 2, y1 = cy + h / 2;
        if (holes is not null)
            foreach (var hole in holes)
            {
                if (hole.u0 >= x1 || hole.u1 <= x0 || hole.v0 >= y1 || hole.v1 <= y0) continue;
                Wall2D(g, T, x0, x1, y0, y1, z, d, holes, c, shape);
                return;
            }
        g.Add(shape ?? Geo.Box, T * Geo.Mat(cx, cy, z, w, h, d, 0, tilt), c, boxUV: true);
    }
}
