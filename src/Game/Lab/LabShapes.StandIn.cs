namespace Reedhaven;

/// <summary>Shapes of what is drawn by hand: plain walls under a tiled roof, until there are better ones.</summary>
public static partial class Houses
{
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
}
