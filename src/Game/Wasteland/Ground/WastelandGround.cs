/*
 * Surrounds the map with a flat plain and a ring of mountains and rocks. Skirt lays the plain and
 * Horizon sets up the ring; both keep what they made in static fields, so that Reskirt can later
 * fit it to a larger map. The plain then gets a new mesh, while the rocks stay and are only
 * switched on or off by ClearTheMap, which Horizon also calls at its end.
 */
namespace Reedhaven;

/// <summary>What lies beyond the map of the wasteland: a plain without end, and mountains on its horizon.</summary>
public static class WastelandGround
{
    /// <summary>Just under flat land, and as far from the middle as one ever sees.</summary>
    const float Height = 0.347f, Far = 420;

    /// <summary>
    /// Taken in turn around the horizon, so the order decides what stands next to what: if all are
    /// found, 8 of the 18 are mountains.
    /// </summary>
    static readonly string[] ring = ["fab.SM_Mountain_01", "fab.SM_Mountain_02", "fab.SM_Rock_05", "fab.SM_Rock_03", "fab.SM_Rock_01"];

    static MeshRenderer? skirt;
    static SceneObject? horizon;

    /// <summary>Continues the ground beyond the edge of the map.</summary>
    public static void Skirt(SceneObject parent, Material? ground)
    {
        skirt = new SceneObject("Desert Skirt", parent).Add<MeshRenderer>();
        (skirt.Mesh, skirt.Material, skirt.Shadows) = (SkirtMesh(), ground, ShadowCasting.Off);
    }

    /// <summary>The map has grown: the plain begins farther out, and rocks that the map has reached are gone.</summary>
    public static void Reskirt()
    {
        if (!skirt.Alive()) return;
        // The old mesh is given up here because SkirtMesh makes a new one at every call.
        skirt.Mesh?.Destroy();
        skirt.Mesh = SkirtMesh();
        ClearTheMap();
    }

    static Mesh SkirtMesh()
    {
        // Cell n begins at n - 48, so the plain starts two units inside the map's edge: an area
        // from 40 to 56 has its edges at -8 and 8, and x0 and x1 are -6 and 6.
        var area = World.Active?.area ?? Grid.First;
        // It reaches a little under the edge of the ground.
        float x0 = area.XMin - 46, x1 = area.XMax - 50, z0 = area.YMin - 46, z1 = area.YMax - 50;
        // Distances outside the inner edge, growing outwards. The last brings the rim to Far from
        // the middle: with a width of 12 it is 414, and 6 + 414 = 420.
        float[] steps = [0, 2, 6, 16, 40, 100, Far - (x1 - x0) / 2];
        var points = new List<Vector3>();
        var triangles = new List<int>();
        for (var k = 0; k + 1 < steps.Length; k++)
            for (var side = 0; side < 4; side++)
            {
                // Each quad has four points of its own, and b is the index of its first. On the
                // last side Corner gets 4 and wraps round to corner 0, which closes the ring.
                var b = points.Count;
                points.AddRange([Corner(side, steps[k]), Corner(side + 1, steps[k]), Corner(side + 1, steps[k + 1]), Corner(side, steps[k + 1])]);
                triangles.AddRange([b, b + 1, b + 2, b, b + 2, b + 3]);
            }

        var mesh = Mesh.Make("DesertSkirt", points.ToArray(), All(points.Count, Vector3.UnitY), All(points.Count, Vector2.UnitX), triangles.ToArray());
        mesh.Set<Vector2>(VertexAttribute.Uv1, All(points.Count, Vector2.Zero));
        mesh.Set<Color>(VertexAttribute.Colour, All(points.Count, Colours.White));
        return mesh;

        Vector3 Corner(int n, float outside) => (n % 4) switch
        {
            0 => new(x0 - outside, Height, z0 - outside),
            1 => new(x1 + outside, Height, z0 - outside),
            2 => new(x1 + outside, Height, z1 + outside),
            _ => new(x0 - outside, Height, z1 + outside),
        };

        static T[] All<T>(int count, T value)
        {
            var all = new T[count];
            all.AsSpan().Fill(value);
            return all;
        }
    }

    /// <summary>Eighteen mountains and rocks around the map, far out in the plain.</summary>
    public static void Horizon(SceneObject parent)
    {
        const int Count = 18;
        if (Res.Load<BuildCatalog>("WastelandCatalog") is not { } catalog) return;
        horizon = new SceneObject("Desert Horizon", parent);
        var tint = new PropertyBlock();
        tint.Set("_BaseColor", new Color(0.5f, 0.36f, 0.26f, 1));
        // The fixed seed gives the same horizon each time, as long as the numbers are drawn in the
        // same order. A model that is not found draws none, which changes all that follow.
        var r = new Noise.Rng(0.71f);
        for (var i = 0; i < Count; i++)
        {
            if (catalog.Find(ring[i % ring.Length]) is not { prefab: { } model } e) continue;
            var r1 = r.Next();
            var r2 = r.Next();
            var r3 = r.Next();
            var turn = Rotation.Euler(0, 360 * r.Next(), 0);
            var mountain = e.id.Contains("Mountain");
            var far = mountain ? 160 + 120 * r2 : 50 + 40 * r2;
            var s = e.scale * (mountain ? 0.5f + 0.6f * r3 : 0.4f + 0.5f * r3);
            // The pieces stand 20 degrees apart, and the hazard adds at most about 17, so none
            // overtakes its neighbour.
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Count + 0.3f * r1);
            // Mountains are sunk by three tenths of their height, so that their foot is hidden in
            // the plain.
            var at = new Vector3(cos * far, Grid.LandH - 0.2f - (mountain ? 0.3f * s * e.size.Y : 0), sin * far);

            // The model's centre, scaled and turned, is taken off the position, so that the centre
            // and not the model's origin comes to lie at the chosen place.
            var copy = model.Clone(horizon);
            (copy.LocalScale, copy.LocalRotation, copy.LocalPosition) = (new Vector3(s), turn, at - Vector3.Transform(s * e.centre, turn));
            var renderers = new List<MeshRenderer>();
            copy.GetAll(renderers);
            foreach (var shown in renderers)
            {
                shown.Shadows = ShadowCasting.Off;
                if (mountain) shown.Override(tint);
            }
        }
        ClearTheMap();
    }

    static void ClearTheMap()
    {
        if (!horizon.Alive() || World.Active is not { } w) return;
        foreach (var rock in horizon.Children)
        {
            const int Room = 4;
            // A rock is hidden only if it is within the widened area on both axes: with an area
            // from 40 to 56, in cells 36 to 59. Its position counts, not its size.
            int i = Grid.Cell(rock.Position.X), j = Grid.Cell(rock.Position.Z);
            rock.Active = i < w.area.XMin - Room || j < w.area.YMin - Room || i >= w.area.XMax + Room || j >= w.area.YMax + Room;
        }
    }
}
