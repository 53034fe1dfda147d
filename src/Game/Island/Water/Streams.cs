/*
 * Follows the painted heights downhill and turns the lines into one mesh. Trace picks summits,
 * Descend walks from each in steps of equal length, and Paths hands out the lines through a
 * Reading. Build cuts them with Open and gives each part to one StreamRibbon, which gathers the
 * vertices and fills the spray list. Horizontal points are Vector2, so there Y means the world's
 * Z.
 */
namespace Reedhaven;

/// <summary>Mountain streams that find their own way from the summits to the sea.</summary>
public static class Streams
{
    /// <summary>Length of one step downhill.</summary>
    public const float Step = 0.06f;

    const int MostSteps = 900;
    const int MostStreams = 6;

    static readonly Reading<List<List<Vector3>>> paths = new(Trace);

    /// <summary>The stream lines of the world, traced anew after each change.</summary>
    public static List<List<Vector3>> Paths(World w) => paths.Of(w);

    /// <summary>
    /// Runs from 0.09 at the spring, f = 0, to 0.2 at the mouth, f = 1.
    /// </summary>
    public static float HalfWidth(float f) => 0.09f + 0.11f * f;

    /// <summary>The painted height at a horizontal point.</summary>
    static float WH(World w, Vector2 p)
    {
        // Four samples per unit, counted from -48: x = 0 lands on 192. The clamp stays just under
        // 384 so that i is at most 383 and the neighbour i + 1 can be read.
        float a = Maths.Clamp((p.X + 48) * 4, 0, 383.999f), b = Maths.Clamp((p.Y + 48) * 4, 0, 383.999f);
        int i = (int)a, j = (int)b, at = i + Grid.V * j;
        return Noise.Blend(w.height[at], w.height[at + 1], w.height[at + Grid.V], w.height[at + Grid.V + 1], a - i, b - j);
    }

    static List<List<Vector3>> Trace(World w)
    {
        var paths = new List<List<Vector3>>();
        var summits = new List<(Vector2 At, float Height)>();
        for (var z = 2; z <= 93; z++)
            for (var x = 2; x <= 93; x++)
            {
                var h = w.CentreHeight(x, z);
                var c = new Vector2(Grid.CellX(x), Grid.CellZ(z));
                // The && binds tighter than ||, so the field and terrace tests apply to snowland
                // alone.
                if (h < 1.25f || !Highest(w, c, h) || w.snowland && (w.F(x, z) == Feature.Field || Level(w, c, h))) continue;
                // Summits keep 4 units apart. Where two are closer, the first in scan order stays,
                // not the higher.
                if (!summits.Exists(s => Vector2.DistanceSquared(s.At, c) < 16)) summits.Add((c, h));
            }
        foreach (var (at, _) in summits.OrderByDescending(s => s.Height))
        {
            // Counts kept streams, so a summit whose walk failed leaves room for a lower one.
            if (paths.Count == MostStreams) break;
            var path = Descend(w, at);
            // Lines that end above the water, in a pool or at a house, are dropped, as are those
            // under 25 points.
            if (path[^1].Y < -0.01f && path.Count >= 25) paths.Add(path);
        }
        return paths;
    }

    static bool Highest(World w, Vector2 c, float h)
    {
        for (var dz = -2; dz <= 2; dz++)
            for (var dx = -2; dx <= 2; dx++)
                if (WH(w, c + new Vector2(dx, dz)) > h) return false;
        return true;
    }

    /// <summary>A terrace has no spring.</summary>
    static bool Level(World w, Vector2 c, float h)
    {
        var level = 0;
        for (var k = 0; k < 8; k++)
        {
            var (sin, cos) = MathF.SinCos(k * MathF.PI / 4);
            if (MathF.Abs(WH(w, c + 0.8f * new Vector2(cos, sin)) - h) < 0.03f) level++;
        }
        return level > 2;
    }

    /// <summary>The parts of a stream that one sees: below streets it runs in a culvert.</summary>
    static IEnumerable<List<Vector3>> Open(World w, List<Vector3> path)
    {
        var part = new List<Vector3>();
        foreach (var p in path)
        {
            int i = Grid.Cell(p.X), j = Grid.Cell(p.Z);
            if (!w.snowland || w.G(i, j) != Ground.Land || w.F(i, j) != Feature.Path)
            {
                part.Add(p);
                continue;
            }
            if (part.Count > 12) yield return part;
            // A new list, since the caller may still hold the part just yielded. Parts of 12
            // points or fewer are left out.
            part = [];
        }
        if (part.Count > 12) yield return part;
    }

    static List<Vector3> Descend(World w, Vector2 summit)
    {
        var angle = 2 * MathF.PI * Noise.Hash(Maths.Round(3 * summit.X), Maths.Round(3 * summit.Y), 701);
        var dir = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
        // Starts off the top, where the slope is near zero and gives no direction.
        var p = summit + 0.3f * dir;
        var path = new List<Vector3>();
        for (var step = 0; step < MostSteps; step++)
        {
            var h = WH(w, p);
            // Added before the tests, so the path is never empty and its last point shows Trace
            // where the walk ended.
            path.Add(new Vector3(p.X, h, p.Y));
            if (h < -0.01f || Blocked(w, p)) break;
            if (Downhill(w, p, h, angle) is not { } d) break;
            var meander = (Noise.Value2(0.9f * p.X, 0.9f * p.Y, 702) - 0.5f) * 0.8f;
            // Keeping 0.55 of the old direction damps zigzags; the meander term adds a part of d
            // turned by a right angle.
            dir = Maths.Normalise(0.55f * dir + 0.45f * new Vector2(d.X - meander * d.Y, d.Y + meander * d.X));
            p += Step * dir;
        }
        return path;
    }

    static bool Blocked(World w, Vector2 p)
    {
        int i = Grid.Cell(p.X), j = Grid.Cell(p.Y);
        return w.G(i, j) == Ground.Land && w.F(i, j) is Feature.House or Feature.Pavilion or Feature.Custom;
    }

    /// <summary>The way down from a point; null in a pool.</summary>
    static Vector2? Downhill(World w, Vector2 p, float h, float angle)
    {
        var slope = new Vector2(
            (WH(w, p + new Vector2(0.08f, 0)) - WH(w, p - new Vector2(0.08f, 0))) / 0.16f,
            (WH(w, p + new Vector2(0, 0.08f)) - WH(w, p - new Vector2(0, 0.08f))) / 0.16f);
        var steepness = slope.Length();
        if (steepness > 0.04f) return -slope / steepness;

        ReadOnlySpan<float> rings = [0.4f, 0.8f, 1.3f, 1.9f, 2.6f];
        foreach (var r in rings)
        {
            Vector2? best = null;
            // A far ring must offer more: at r = 0.4 a point has to lie 0.008 below h, at r = 2.6
            // it is 0.03. The nearest ring with such a point wins, and on it the lowest of the 16.
            var lowest = h - 0.004f - 0.01f * r;
            for (var k = 0; k < 16; k++)
            {
                var a = angle + k * MathF.PI / 8;
                var d = new Vector2(MathF.Cos(a), MathF.Sin(a));
                var there = WH(w, p + r * d);
                if (there >= lowest) continue;
                (lowest, best) = (there, d);
            }
            if (best is not null) return best;
        }
        return null;
    }

    /// <summary>One mesh of all streams, or null where no water runs; the old mesh is destroyed.</summary>
    /// <param name="spray">Takes the places where water falls or meets the sea, and how strongly.</param>
    public static Mesh? Build(World w, IslandTerrain t, Mesh? old, List<Vector4> spray)
    {
        old?.Destroy();
        spray.Clear();
        var ribbon = new StreamRibbon(t, spray);
        foreach (var path in Paths(w))
            foreach (var part in Open(w, path)) ribbon.Add(part);
        return ribbon.ToMesh();
    }
}
