/*
 * Walks the edges of the embankment and decides from a hash of each whether a boat lies there. A
 * candidate gets a kind and a position, must keep clear of land, earlier boats and the decks
 * passed in, and is then recorded and built.
 */
namespace Reedhaven;

public sealed partial class Boats
{
    /// <summary>Lays boats along the quays, most of them at mooring steps, and says what water they take up.</summary>
    public List<WaterDeck> Moored(World w, byte[] emb, IslandTerrain t, List<WaterDeck> decks)
    {
        var placed = new List<WaterDeck>();
        foreach (var (i, j, side) in Embankment.Edges(w, emb))
        {
            var (dx, dz) = Embankment.Sides[side];
            // Asks for water two cells out and no bridge around the first cell.
            if (w.G(i + 2 * dx, j + 2 * dz) != Ground.Water || BridgeNear(w, i + dx, j + dz)) continue;
            var steps = WaterfrontProps.HasSteps(w, emb, i, j, side);
            var chance = Grid.Hash(i, j, side + 500);
            if (chance >= (steps ? 0.75f : 0.1f)) continue;

            // Seeded from the hash, so an edge gives the same draws each time. Their order
            // matters: kind, shift, facing, angle, then the boat itself.
            var r = new Noise.Rng(chance + 0.0001f);
            var kind = KindOf(r.Next(), steps);
            var shift = r.Next() - 0.5f;
            var along = steps ? WaterfrontProps.StepPick(i, j, side) - 0.15f + shift * 0.25f : shift * 0.3f;
            var off = kind.Aside + (steps ? 0.35f : 0);
            // off moves away from the quay, along moves beside it. For dx = 1, dz = 0 they add to
            // x and z respectively.
            var at = new Vector3(Grid.CellX(i) + dx * off - dz * along, 0, Grid.CellZ(j) + dz * off + dx * along);
            if (t.LandDistanceAt(at.X, at.Z) < 0.08f || placed.Exists(p => Vector3.Distance(p.at, at) < 1.2f)) continue;
            if (decks.Exists(d => Vector2.Distance(new(d.at.X, d.at.Z), new(at.X, at.Z)) < d.radius + 0.2f)) continue;

            // Lays the length parallel to the quay: dx = 1, dz = 0 gives -90 degrees. Then half
            // the boats are turned about, and each is skewed by up to 3 degrees.
            var yaw = -MathF.Atan2(dx, -dz) * Maths.Degrees;
            if (r.Next() < 0.5f) yaw += 180;
            yaw += (r.Next() - 0.5f) * 6;
            var place = Matrix4x4.TRS(at, Rotation.Euler(0, yaw, 0), Vector3.One);
            placed.Add(WaterDeck.In(place, 0, kind.Length / 2, kind.Length, kind.Beam));
            Build(place, kind, r, underway: false);
        }
        return placed;
    }

    /// <summary>
    /// Snowland takes coracles whatever the draw. Elsewhere a grand boat drawn for steps is swapped
    /// for a Wupeng.
    /// </summary>
    static Kind KindOf(float draw, bool steps)
    {
        if (Island.Snowland) return Kind.Coracle;
        var kind = Kind.AtQuay(draw);
        return steps && kind.Grand ? Kind.Wupeng : kind;
    }

    static bool BridgeNear(World w, int i, int j)
    {
        for (var b = -1; b <= 1; b++)
            for (var a = -1; a <= 1; a++)
                if (w.G(i + a, j + b) == Ground.Water && w.F(i + a, j + b) == Feature.Path) return true;
        return false;
    }
}
