namespace Reedhaven;

/// <summary>Where creatures can be on the water: in canals, ponds and bays, but neither at the very bank nor out at sea.</summary>
public static class WaterLife
{
    /// <summary>The share of water around a cell above which it is open sea.</summary>
    const float Sea = 0.85f;

    /// <summary>Calm water at least so far from land.</summary>
    public static bool Calm(World w, IslandTerrain t, float x, float z, float margin)
    {
        int i = Grid.Cell(x), j = Grid.Cell(z);
        return w.Inside(i, j) && w.G(i, j) == Ground.Water && t.openness[i + Grid.N * j] <= Sea && t.LandDistanceAt(x, z) > margin;
    }

    /// <summary>The heading, or one that leads a swimmer away from the bank it would come to.</summary>
    /// <param name="look">How far it looks ahead.</param>
    public static float Steer(World w, IslandTerrain t, Vector2 p, float heading, float look, float margin)
    {
        var ahead = p + Heading.Dir(heading) * look;
        if (Calm(w, t, ahead.X, ahead.Y, margin)) return heading;
        float best = heading + MathF.PI, most = -1;
        for (var i = 1; i <= 8; i++)
            for (var side = 1; side >= -1; side -= 2)
            {
                var turned = heading + side * i * MathF.PI / 8;
                var q = p + Heading.Dir(turned) * look;
                if (!Calm(w, t, q.X, q.Y, margin)) continue;
                var score = t.LandDistanceAt(q.X, q.Y) - 0.02f * i;
                if (score > most) (most, best) = (score, turned);
            }
        return best;
    }

    /// <summary>The centres of all calm cells.</summary>
    public static List<Vector2> CalmCells(World w, IslandTerrain t, float margin)
    {
        var cells = new List<Vector2>();
        var a = w.area;
        for (var j = a.YMin; j < a.YMax; j++)
            for (var i = a.XMin; i < a.XMax; i++)
                if (Calm(w, t, Grid.CellX(i), Grid.CellZ(j), margin)) cells.Add(new Vector2(Grid.CellX(i), Grid.CellZ(j)));
        return cells;
    }
}
