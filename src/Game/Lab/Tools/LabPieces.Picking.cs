namespace Reedhaven;

// Which pieces a ray truly meets, and not only the boxes around them: one looks through a gate at what stands behind it
public sealed partial class LabPieces
{
    /// <summary>Comes after everything that was hit.</summary>
    const float Missed = 1e6f;

    const int MostToSearch = 30_000;

    /// <summary>All pieces on a ray, the nearest first, and last those of which it only crosses the box.</summary>
    List<BuildLab.LabProp> FreeUnder(Ray ray)
    {
        var crossed = new List<(float T, BuildLab.LabProp Piece)>();
        foreach (var p in Standing)
            if (HitBox(p, ray, 0.01f) is { } t) crossed.Add((HitModel(p, ray, t), p));
        return [.. crossed.OrderBy(static f => f.T).Select(static f => f.Piece)];
    }

    /// <summary>How far along a ray the model begins. Where its shape cannot be read, that is where its box does.</summary>
    float HitModel(BuildLab.LabProp p, in Ray ray, float box)
    {
        if (!p.copy.Alive()) return box;
        found.Clear();
        p.copy.GetAll(found);
        var least = float.PositiveInfinity;
        foreach (var r in found)
        {
            if (!r.Object.Active || !r.Mesh.Alive()) continue;
            if (!r.Mesh.Readable || r.Mesh.VertexCount > MostToSearch) return box;
            var local = ray.Seen(r.Object.LocalToWorld.Inverse());
            var shape = GeoBuilder.Source(r.Mesh, true);
            for (var n = 0; n + 2 < shape.t!.Length; n += 3)
                if (local.Hit(shape.v[shape.t[n]], shape.v[shape.t[n + 1]], shape.v[shape.t[n + 2]]) is { } t && t < least) least = t;
        }
        return float.IsFinite(least) ? least : box + Missed;
    }
}
