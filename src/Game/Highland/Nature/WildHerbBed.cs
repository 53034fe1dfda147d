namespace Reedhaven;

/// <summary>Makes room for wild herbs between the boulders of one cell.</summary>
public sealed class WildHerbBed(IslandTerrain ground)
{
    readonly List<(Vector3 min, Vector3 max)> boulders = [];
    readonly List<Vector2> roots = new(6);

    /// <summary>Takes all vertices since a mark for one boulder.</summary>
    public void Include(GeoBuilder rock, int first)
    {
        if (first == rock.Count) return;
        var (min, max) = (rock.pos[first], rock.pos[first]);
        foreach (var p in rock.pos.Span[first..]) (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        boulders.Add((min, max));
    }

    /// <summary>Finds dry, gentle ground for a herb at its place or near it; false if there is none.</summary>
    /// <param name="stem">The herb's upright frame, which is moved there.</param>
    /// <param name="leaves">The frame for the leaves that lie on the ground.</param>
    public bool Seat(int index, ref Matrix4x4 stem, out Matrix4x4 leaves)
    {
        leaves = stem;
        var k = stem.AxisLengths.X;
        var apart = 0.185f * k * 0.185f * k;
        var planned = stem.Translation;
        for (var i = 0; i < 7; i++)
        {
            var away = i == 0 ? 0 : 0.024f + 0.005f * i;
            var spot = planned + away * Geo.Around(2.39996f * index + 2.06f * i);
            var at = new Vector2(spot.X, spot.Z);
            if (boulders.Exists(b => Vector2.DistanceSquared(at, new Vector2(Maths.Clamp(at.X, b.min.X, b.max.X), Maths.Clamp(at.Y, b.min.Z, b.max.Z))) < apart)) continue;
            if (roots.Exists(r => Vector2.DistanceSquared(r, at) < 1.75f * apart)) continue;
            var h = ground.MeshHeightAt(at.X, at.Y);
            if (h < 0.013f) continue;
            var n = ground.MeshNormalAt(at.X, at.Y, 0.017f);
            if (n.Y < 0.94f) continue;

            var foot = new Vector3(at.X, h - 0.00065f - 0.007f * k, at.Y);
            stem = Matrix4x4.Translate(foot - planned) * stem;
            leaves = PlantingBed.Lie(stem, n);
            roots.Add(at);
            return true;
        }
        return false;
    }
}
