namespace Reedhaven;

/// <summary>Shapes of what is drawn by hand: plain walls under a tiled roof, until there are better ones.</summary>
public static partial class Houses
{
    /// <summary>Builds the walls around the origin, their foot at height 0.</summary>
    public static void LabBody(HouseParts P, LabHouseSpec h)
    {
        var deep = MathF.Max(MathF.Max(h.drop.X, h.drop.Y), MathF.Max(h.drop.Z, h.drop.W));
        if (h.elev < 0.01f) P.stone.Box(Geo.Mat(0, 0.03f - deep / 2, 0, h.Lf + 0.04f, 0.06f + deep, h.Wf + 0.04f), Stone);
        P.plaster.Box(Geo.Mat(0, h.H / 2, 0, h.Lf, h.H, h.Wf), h.wallTint.W > 0 ? h.wallTint : Wall);
        foreach (var (side, t, w) in h.doors)
            P.timber.Box(Geo.Frame(0, 0, 0, h.FaceYaw(side) * Maths.Radians) * Geo.Mat(t, 0.2f, h.HalfDepth(side), w, 0.4f, 0.02f), Lintel);
    }

    public static void LabRoof(HouseParts P, LabHouseSpec h)
    {
        var end = new RoofEnds(0.13f, End.Gable);
        GableRoof(P, Matrix4x4.Identity, h.Lf, h.Wf, h.H, new Rand(h.seed), end, end, true, h.rise, DefaultStyle with { tiles = h.tiles });
    }

    /// <summary>Posts from the floor at height 0 down to the ground, which lies as deep as the house is raised.</summary>
    public static void LabStilts(HouseParts P, LabHouseSpec h)
    {
        if (h.elev <= 0.01f) return;
        for (var n = 0; n < 4; n++)
        {
            float x = (n % 2 - 0.5f) * (h.Lf - 0.08f), z = (n / 2 - 0.5f) * (h.Wf - 0.08f), deep = h.elev - h.GroundAt(x, z) + 0.3f;
            P.timber.Box(Geo.Mat(x, -deep / 2, z, 0.05f, deep, 0.05f), Lintel);
        }
    }

    /// <summary>A bridge between two points in the frame of a house, with the heights of the ground below its ends.</summary>
    public static void LabWalkway(HouseParts P, LabHouseSpec h, Vector3 a, Vector3 b, float groundA, float groundB)
    {
    }

    /// <summary>The climbing plants on the walls; true while any of them grows.</summary>
    public static bool LabIvyParts(HouseParts P, LabHouseSpec h, float now, bool moon) => false;

    /// <summary>What hangs on the walls; true while any of it grows.</summary>
    public static bool LabDecorParts(HouseParts P, LabHouseSpec h, float now) => false;

    /// <summary>How far the stairs of a raised house reach out.</summary>
    public static float StairRun(float elev) => elev * 1.25f + 0.05f;

    /// <summary>Builds a wall or a fence where its line runs on the map, its foot at height 0.</summary>
    public static void LabWallParts(HouseParts P, LabWallSpec w)
    {
        var length = w.Length;
        for (var s = 0f; s < length; s += 0.15f)
        {
            var (a, b) = (w.At(s).at, w.At(MathF.Min(s + 0.15f, length)).at);
            var (middle, way) = ((a + b) / 2, b - a);
            if (w.gates.Exists(g => MathF.Abs(g.s - s - 0.075f) < LabWallSpec.GateSpan(g.width, false) / 2)) continue;
            var place = Geo.Frame(middle.X, w.ground(middle), middle.Y, MathF.Atan2(-way.Y, way.X));
            (w.Fence ? P.timber : P.plaster).Box(place * Geo.Mat(0, w.height / 2 - 0.05f, 0, way.Length(), w.height + 0.1f, 0.06f), w.Fence ? FenceBamboo : w.tint.W > 0 ? w.tint : Wall);
            if (!w.Fence) P.roof.Box(place * Geo.Mat(0, w.height + 0.01f, 0, way.Length(), 0.02f, 0.1f), RoofDark);
        }
    }

    /// <summary>Builds the walls of a house on a closed line.</summary>
    public static void FreeHouseParts(HouseParts P, LabWallSpec w) => LabWallParts(P, w);

    /// <summary>Builds its roof.</summary>
    public static void FreeRoofParts(HouseParts P, LabWallSpec w)
    {
        var ring = Outline(w);
        var (middle, top) = (Vector2.Zero, w.height + LabWalls.FreeRise(w));
        foreach (var p in ring) middle += p / ring.Count;
        var tiles = new TriList();
        for (var i = 0; i < ring.Count; i++)
        {
            Vector2 a = ring[i], b = ring[(i + 1) % ring.Count];
            tiles.Tri(new(a.X, w.height, a.Y), new(middle.X, top, middle.Y), new(b.X, w.height, b.Y), Vector3.UnitY);
        }
        P.roof.AddTris(tiles, Matrix4x4.Identity, RoofDark);
    }

    /// <summary>The corners of a closed line, counter-clockwise and each of them once.</summary>
    public static List<Vector2> Outline(LabWallSpec w)
    {
        List<Vector2> ring = [.. w.pts];
        if (ring.Count > 2 && Vector2.Distance(ring[0], ring[^1]) < 0.01f) ring.RemoveAt(ring.Count - 1);
        var area = 0f;
        for (var i = 0; i < ring.Count; i++)
        {
            var (a, b) = (ring[i], ring[(i + 1) % ring.Count]);
            area += a.X * b.Y - b.X * a.Y;
        }
        if (area < 0) ring.Reverse();
        return ring;
    }

    public static bool Inside(List<Vector2> ring, Vector2 q)
    {
        var inside = false;
        for (int i = 0, j = ring.Count - 1; i < ring.Count; j = i++)
        {
            var (a, b) = (ring[i], ring[j]);
            if (a.Y > q.Y != b.Y > q.Y && q.X < (b.X - a.X) * (q.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    /// <summary>The bay of a closed line that is nearest to a point, and how far it is; −1 where there is none.</summary>
    public static (int stretch, int bay, float distance) BayAt(LabWallSpec w, Vector2 p)
    {
        var (found, ring) = ((stretch: -1, bay: -1, distance: float.MaxValue), Outline(w));
        for (var i = 0; i < ring.Count; i++)
        {
            var (a, way) = (ring[i], ring[(i + 1) % ring.Count] - ring[i]);
            var length = way.Length();
            if (length < 0.01f) continue;
            var s = Maths.Clamp01(Vector2.Dot(p - a, way) / (length * length));
            var bays = Math.Max(1, Maths.Floor(length / 0.42f));
            if (Vector2.Distance(a + way * s, p) is var far && far < found.distance)
                found = (i, Math.Clamp(Maths.Floor((1 - s) * bays), 0, bays - 1), far);
        }
        return found;
    }
}
