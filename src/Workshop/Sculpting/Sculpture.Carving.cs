namespace Reedhaven.Workshop;

// Shapes without straight lines: rock, carved figures, anything given as "how far is this point from the surface".
public sealed partial class Sculpture
{
    /// <summary>
    /// The surface where a distance field is zero, inside being negative, within a box around the origin's frame.
    /// The finer the cells, the more vertices.
    /// </summary>
    public void Carve(Vector3 min, Vector3 max, float cell, Func<Vector3, float> field)
    {
        min -= new Vector3(cell);
        var size = max + new Vector3(cell) - min;
        int nx = (int)(size.X / cell) + 2, ny = (int)(size.Y / cell) + 2, nz = (int)(size.Z / cell) + 2;
        var values = new float[nx * ny * nz];
        for (int z = 0, at = 0; z < nz; z++)
            for (var y = 0; y < ny; y++)
                for (var x = 0; x < nx; x++, at++)
                    values[at] = field(min + new Vector3(x, y, z) * cell);

        // One vertex in each cell that the surface crosses, in the middle of the crossings.
        var vertices = new int[values.Length];
        Array.Fill(vertices, -1);
        var shade = Shade();
        var metres = Skin.Area.Size.X / Skin.Area.Metres;
        for (var z = 0; z < nz - 1; z++)
            for (var y = 0; y < ny - 1; y++)
                for (var x = 0; x < nx - 1; x++)
                {
                    var at = (z * ny + y) * nx + x;
                    var sum = Vector3.Zero;
                    var crossings = 0;
                    for (var axis = 0; axis < 3; axis++)
                        for (var k = 0; k < 4; k++)
                        {
                            int a = (axis + 1) % 3, b = (axis + 2) % 3;
                            var from = Vector3.Zero;
                            from[a] = k & 1;
                            from[b] = k >> 1;
                            var to = from;
                            to[axis] = 1;
                            float d0 = values[at + Step(from)], d1 = values[at + Step(to)];
                            if (d0 < 0 == d1 < 0) continue;
                            sum += Vector3.Lerp(from, to, d0 / (d0 - d1));
                            crossings++;
                        }
                    if (crossings == 0) continue;
                    var p = min + (new Vector3(x, y, z) + sum / crossings) * cell;
                    var e = cell * 0.4f;
                    var normal = Maths.Normalise(new Vector3(
                        field(p + new Vector3(e, 0, 0)) - field(p - new Vector3(e, 0, 0)),
                        field(p + new Vector3(0, e, 0)) - field(p - new Vector3(0, e, 0)),
                        field(p + new Vector3(0, 0, e)) - field(p - new Vector3(0, 0, e))) * 100);
                    // The pattern goes around the upright axis and over the top, mirrored where it ends.
                    var flat = new Vector2(MathF.Abs(MathF.Atan2(p.X, p.Z)) * 0.45f, p.Y - MathF.Sqrt(p.X * p.X + p.Z * p.Z)) * metres;
                    vertices[at] = Vertex(p, normal, shade, Skin.Area.Min + new Vector2(Fold(flat.X, Skin.Area.Size.X), Fold(flat.Y, Skin.Area.Size.Y)));
                }

        for (var z = 1; z < nz - 1; z++)
            for (var y = 1; y < ny - 1; y++)
                for (var x = 1; x < nx - 1; x++)
                {
                    var at = (z * ny + y) * nx + x;
                    int sx = 1, sy = nx, sz = nx * ny;
                    if (values[at] < 0 != values[at + sx] < 0) Quad(vertices[at], vertices[at - sy], vertices[at - sy - sz], vertices[at - sz]);
                    if (values[at] < 0 != values[at + sy] < 0) Quad(vertices[at], vertices[at - sx], vertices[at - sx - sz], vertices[at - sz]);
                    if (values[at] < 0 != values[at + sz] < 0) Quad(vertices[at], vertices[at - sx], vertices[at - sx - sy], vertices[at - sy]);
                }

        int Step(Vector3 corner) => (int)corner.X + (int)corner.Y * nx + (int)corner.Z * nx * ny;

        static float Fold(float v, float size)
        {
            var t = Maths.Repeat(v, 2 * size);
            return t > size ? 2 * size - t : t;
        }
    }

    /// <summary>Noise in space for <see cref="Carve"/>, around 0.</summary>
    public static float Rough(Vector3 p, int seed) =>
        (Noise.Value2(p.X + p.Y * 0.31f, p.Z - p.Y * 0.27f, seed) + Noise.Value2(p.Y + p.X * 0.23f, p.X - p.Z * 0.35f, seed + 1)
            + Noise.Value2(p.Z + p.Y * 0.29f, p.Y + p.X * 0.21f, seed + 2)) / 1.5f - 1;

    /// <summary>The distance to a rod from a to b that tapers from one radius to the other.</summary>
    public static float Limb(Vector3 p, Vector3 a, Vector3 b, float radiusA, float radiusB)
    {
        var way = b - a;
        var t = Maths.Clamp01(Vector3.Dot(p - a, way) / way.LengthSquared());
        return Vector3.Distance(p, a + way * t) - Maths.Lerp(radiusA, radiusB, t);
    }

    /// <summary>The union of two fields with a soft seam; where they are equally near it bulges by a quarter of the width.</summary>
    public static float Melt(float a, float b, float width)
    {
        var t = Maths.Clamp01(0.5f + 0.5f * (b - a) / width);
        return Maths.Lerp(b, a, t) - width * t * (1 - t);
    }

    /// <summary>A field minus another: a hole.</summary>
    public static float Pierce(float a, float hole, float width) => -Melt(-a, hole, width);
}
