/*
 * Places flights of steps and bollards by hashes of cell and side, so they need no stored
 * positions. Build visits each edge from Embankment.Edges, asks HasSteps first and considers a
 * bollard only where no steps belong; both end as instances in the kit's part lists, which Build
 * adds to and does not clear.
 */
namespace Reedhaven;

/// <summary>Mooring steps and bollards along the quays.</summary>
public static class WaterfrontProps
{
    const float MetreToWorld = 0.16f;

    public static (int X, int Z)[] Sides => Embankment.Sides;

    /// <summary>Whether the cell has a wall towards the water on that side.</summary>
    public static bool WallEdge(World w, byte[] emb, int i, int j, int dx, int dz) => Embankment.Walled(w, emb, i, j, dx, dz);

    /// <summary>Ranks the places where steps could be; the lowest along a wall wins.</summary>
    public static float StepPick(int i, int j, int s) => Grid.Hash(i, j, s + 400);

    public static bool HasSteps(World w, byte[] emb, int i, int j, int s)
    {
        var (dx, dz) = Sides[s];
        if (!WallEdge(w, emb, i, j, dx, dz) || w.G(i + 2 * dx, j + 2 * dz) != Ground.Water) return false;
        if (w.F(i + dx, j + dz) == Feature.Path
            || w.F(i + dx - dz, j + dz + dx) == Feature.Path
            || w.F(i + dx + dz, j + dz - dx) == Feature.Path) return false;
        if (w.F(i, j) is not (Feature.House or Feature.Path)) return false;
        var pick = StepPick(i, j, s);
        if (pick > 0.3f) return false;
        for (var n = -2; n <= 2; n++)
        {
            // Looks up to two cells either way along the wall. A neighbour counts by its wall and
            // its pick alone, even if it fails the other tests here; equal picks leave both
            // standing.
            int oi = i + n * dz, oj = j - n * dx;
            if (n != 0 && WallEdge(w, emb, oi, oj, dx, dz) && StepPick(oi, oj, s) < pick) return false;
        }
        return true;
    }

    public static void Build(World w, byte[] emb, IslandTerrain t, Kit kit)
    {
        var steps = kit[KitPart.Steps];
        var bollard = kit[KitPart.Bollard];
        foreach (var (i, j, s) in Embankment.Edges(w, emb))
        {
            var (dx, dz) = Sides[s];
            float cx = Grid.CellX(i), cz = Grid.CellZ(j), h = t.HeightAt(cx, cz);
            var outward = new Vector3(dx, 0, dz);
            var along = new Vector3(-dz, 0, dx);
            var turn = Rotation.Look(outward);
            if (HasSteps(w, emb, i, j, s))
            {
                // A missing model leaves the place bare; no bollard takes it.
                if (steps is null) continue;
                var b = steps.Bounds;
                // A scale, not a length: the wanted size over the model's own. The height h + 0.12
                // and the top at h - 0.005 put the foot 0.125 below zero for any h.
                var size = new Vector3(0.42f, h + 0.12f, 0.42f) / b.Size;
                // The back of the flight on the wall's face, its top just below the quay
                var at = new Vector3(cx, 0, cz) + 0.52f * outward + (StepPick(i, j, s) - 0.15f) * along;
                at -= outward * (b.Min.Z * size.Z) + along * (-b.Centre.X * size.X);
                at.Y = h - 0.005f - b.Max.Y * size.Y;
                kit.parts[(int)KitPart.Steps].Add(steps, Matrix4x4.TRS(at, turn, size), Colours.White, 0, null, false);
                continue;
            }
            if (bollard is null || w.F(i, j) != Feature.Path || w.F(i + dx, j + dz) == Feature.Path) continue;
            if (Grid.Hash(i, j, s + 420) > 0.25f) continue;
            // Keeps the cells on both sides of a flight free. This asks the rule again and not
            // what was already placed, so the order of the edges does not matter.
            if (HasSteps(w, emb, i - dz, j + dx, s) || HasSteps(w, emb, i + dz, j - dx, s)) continue;
            var place = new Vector3(cx, h + 0.03f, cz) + 0.45f * outward + (Grid.Hash(i, j, s + 430) - 0.5f) * 0.6f * along;
            var spin = turn * Rotation.Euler(0, (Grid.Hash(i, j, 440) - 0.5f) * 20, 0);
            kit.parts[(int)KitPart.Bollard].Add(bollard, Matrix4x4.TRS(place, spin, new Vector3(MetreToWorld)), Colours.White, 0, null, false);
        }
    }
}
