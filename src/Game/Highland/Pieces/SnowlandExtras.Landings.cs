using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// How pieces that cross water meet their banks
public static partial class SnowlandExtras
{
    /// <summary>Whether a piece of the catalogue leads over water.</summary>
    public static bool IsCrossing(string? id) => PieceOf(id)?.Ends is not null;

    /// <summary>Measures the banks below both ends of a crossing, in the piece's own units above its foot. False where it cannot stand.</summary>
    /// <param name="yaw">In degrees.</param>
    public static bool LandingHeights(World w, IslandTerrain terrain, string id, Vector2 centre, float yaw, float scale, float baseY, out Vector2 banks)
    {
        banks = default;
        if (PieceOf(id)?.Ends is not { } ends || scale <= 0.01f) return false;
        var (sin, cos) = MathF.SinCos(yaw * Maths.Radians);
        for (var end = ends.Both ? -1 : 1; end <= 1; end += 2)
        {
            var (low, high) = (float.PositiveInfinity, float.NegativeInfinity);
            for (var side = -1; side <= 1; side++)
            {
                var (across, along) = (0.48f * side * ends.Width * scale, end * ends.Reach * scale);
                var x = centre.X + across * cos + along * sin;
                var z = centre.Y - across * sin + along * cos;
                if (!w.Inside(Grid.Cell(x), Grid.Cell(z)) || w.G(Grid.Cell(x), Grid.Cell(z)) != Ground.Land) return false;
                var h = (terrain.HeightAt(x, z) - baseY) / scale;
                (low, high) = (MathF.Min(low, h), MathF.Max(high, h));
            }
            if (low < -0.22f || high > ends.Deck - 0.075f || high - low > 0.095f) return false;
            if (end < 0) banks.X = low;
            else banks.Y = low;
        }
        return true;
    }

    /// <summary>The steps at the ends of a crossing.</summary>
    public static void Landings(HouseParts p, Matrix4x4 f, Abutments ends, Vector2 banks)
    {
        if (ends.Both) Landing(p, f * Geo.Frame(0, 0, 0, MathF.PI), ends.Deck, ends.From, ends.Width, ends.Run, banks.X);
        Landing(p, f, ends.Deck, ends.From, ends.Width, ends.Run, banks.Y);
    }

    /// <summary>Steps of stone from a deck down to the bank, along +z.</summary>
    /// <param name="land">The height of the bank.</param>
    public static void Landing(HouseParts p, Matrix4x4 f, float deck, float z, float width, float run, float land)
    {
        var drop = deck - land;
        var steps = Math.Clamp((int)MathF.Ceiling(drop / 0.112f), 2, 8);
        var foot = land - 0.15f;
        for (var i = 0; i < steps; i++)
        {
            float near = z + i * run / steps, far = z + (i + 1) * run / steps, top = deck - drop * i / steps;
            ReadOnlySpan<Vector2> step = [new(near, foot), new(far, foot), new(far, top - 0.012f), new(far - 0.009f, top), new(near, top)];

            // Two stones, whose joint changes its place from step to step
            var joint = width * (i % 2 == 0 ? 0.13f : -0.18f);
            var (left, right) = i % 2 == 0 ? (StoneLight, StoneWarm) : (StoneWarm, StoneLight);
            VaultStone(p.stone, f, -width / 2, joint - 0.001f, left, step);
            VaultStone(p.stone, f, joint + 0.001f, width / 2, right, step);

            // Kerbs
            foreach (var side in BothSides)
                p.stone.Box(f, side * (width / 2 + 0.028f), (foot + top + 0.035f) / 2, (near + far) / 2, 0.056f, top + 0.035f - foot, far - near - 0.001f, StoneWall);
        }
    }

    /// <summary>An outline of (z, y) points drawn out along x. It must not bend inwards.</summary>
    public static void VaultStone(GeoBuilder g, Matrix4x4 f, float x0, float x1, Color col, params ReadOnlySpan<Vector2> points)
    {
        var centre = Vector2.Zero;
        foreach (var p in points) centre += p / points.Length;
        Vector3 left = f.Vector(-Vector3.UnitX), right = -left;
        for (var i = 0; i < points.Length; i++)
        {
            Vector2 a = points[i], b = points[(i + 1) % points.Length], away = new(b.Y - a.Y, a.X - b.X);
            if (Vector2.Dot(away, (a + b) / 2 - centre) < 0) away = -away;
            g.Face(At(x0, a), At(x1, a), At(x1, b), At(x0, b), f.Vector(new Vector3(0, away.Y, away.X)), col);

            // Ends, as a fan from the first point
            if (i == 0 || i == points.Length - 1) continue;
            g.Face(At(x0, points[0]), At(x0, a), At(x0, b), left, col);
            g.Face(At(x1, points[0]), At(x1, a), At(x1, b), right, col);
        }

        Vector3 At(float x, Vector2 p) => f.Point(new Vector3(x, p.Y, p.X));
    }
}
