namespace Reedhaven;

/// <summary>The building that the player is changing, and the outline around it. Records of buildings are made anew with the town, so it keeps the name only.</summary>
public sealed class ChosenHouse : IDisposable
{
    public enum Carry { No, Move, Copy }

    Island? seenIsland;
    Houses.Placed? found, outlined;
    string? sought;
    int seenRevision = -1;
    SceneObject? outline;
    Mesh? mesh;

    /// <summary>Null while nothing is chosen.</summary>
    public string? Id { get; set; }

    /// <summary>Where the player has tapped it. Two houses may share a name where a long street is cut into rows.</summary>
    public Vector3 At
    {
        get;
        set => (field, sought) = (value, null);
    }

    /// <summary>What the next tap on the ground does with it.</summary>
    public Carry Carrying { get; set; }

    /// <summary>Its rooms, when the player has opened them.</summary>
    public Interiors? Rooms { get => field == Interiors.Current ? field : null; set; }

    /// <summary>Changes go to the house across the yard as well.</summary>
    public bool Symmetric { get; set; }

    /// <summary>The open tab of its sheet.</summary>
    public int Tab { get; set; }

    public static string NameOf(Houses.Placed p) => p.slot.Length > 0 ? $"{p.key}|{p.slot}" : p.key;

    public Houses.Placed? In(Island? island)
    {
        if (Id is null || island is null) return null;
        if (sought == Id && seenRevision == island.PlacedRevision && seenIsland == island) return found;
        // Its row may have been cut anew.
        if (sought == Id && seenIsland == island && found is not null) Id = NameOf(found);
        (sought, seenRevision, seenIsland) = (Id, island.PlacedRevision, island);
        return found = island.Placed.Where(p => NameOf(p) == Id).MinBy(p => Vector3.DistanceSquared(p.frame.Translation, At));
    }

    public void Forget() => (Id, Carrying) = (null, Carry.No);

    /// <summary>Draws two thin bands around a building; null hides them.</summary>
    public void Outline(Houses.Placed? h, Material? material)
    {
        if (h is null)
        {
            if (outline.Alive()) outline.Active = false;
            return;
        }
        if (!outline.Alive())
        {
            mesh = new Mesh("Selection") { Dynamic = true };
            outline = new SceneObject("House Selection");
            var bands = outline.Add<MeshRenderer>();
            (bands.Mesh, bands.Material, bands.Shadows) = (mesh, material, ShadowCasting.Off);
            outlined = null;
        }
        outline.Active = true;
        if (h == outlined) return;
        outlined = h;
        var points = new List<Vector3>(32);
        var triangles = new List<int>(48);
        Ring(h, 0.03f, 0.06f, 0.03f, points, triangles);
        Ring(h, 0.62f * h.size.Y, 0.12f, 0.02f, points, triangles);
        mesh!.Allocate(points.Count, band);
        mesh.Set<Vector3>(VertexAttribute.Position, points.ToArray());
        mesh.SetIndices(triangles.ToArray());
        mesh.RecalculateBounds();
    }

    static readonly VertexLayout band = VertexLayout.Of(new VertexElement(VertexAttribute.Position, VertexFormat.Float32, 3, 0));

    /// <summary>A flat band around the footprint, in the world.</summary>
    /// <param name="pad">How far outside it runs.</param>
    /// <param name="half">Half its width.</param>
    static void Ring(Houses.Placed h, float y, float pad, float half, List<Vector3> points, List<int> triangles)
    {
        float x = h.size.X / 2 + pad, z = h.size.Z / 2 + pad;
        Vector3[] corners = [new(-x, y, -z), new(x, y, -z), new(x, y, z), new(-x, y, z)];
        for (var i = 0; i < 4; i++)
        {
            Vector3 a = corners[i], b = corners[(i + 1) % 4];
            var along = half * Maths.Normalise(b - a);
            var side = new Vector3(along.Z, 0, -along.X);
            var n = points.Count;
            foreach (var p in (ReadOnlySpan<Vector3>)[a + side - along, b + side + along, b - side + along, a - side - along]) points.Add(h.frame.Point(p));
            triangles.AddRange([n, n + 2, n + 1, n, n + 3, n + 2]);
        }
    }

    public void Dispose()
    {
        outline?.Destroy();
        mesh?.Destroy();
    }
}
