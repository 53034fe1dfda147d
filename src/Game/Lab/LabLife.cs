namespace Reedhaven;

/// <summary>What the town's life asks of buildings: where birds perch, where smoke rises, where lamps burn.</summary>
public sealed class LabLife
{
    public readonly List<MeshRenderer> roofs = [];
    public readonly List<(Vector3 from, Vector3 to)> ridges = [];
    public readonly List<Vector3> chimneys = [];

    /// <summary>Place and radius of each lamp.</summary>
    public readonly List<Vector4> lamps = [];

    public void AddRoof(SceneObject roof)
    {
        foreach (var part in roof.Children)
            if (part.Get<MeshRenderer>() is { } tiles) roofs.Add(tiles);
    }

    /// <summary>Adds the lamps and chimneys that were built under an object.</summary>
    public void AddPoints(SceneObject o)
    {
        if (o.Get<BuiltPoints>() is { } points)
        {
            var place = o.LocalToWorld;
            foreach (var lamp in points.lamps) lamps.Add(new Vector4(place.Point(new Vector3(lamp.X, lamp.Y, lamp.Z)), lamp.W));
            foreach (var top in points.chimneys) chimneys.Add(place.Point(top));
        }
        foreach (var child in o.Children) AddPoints(child);
    }

    /// <summary>The lamps and chimneys of a part, in its own frame.</summary>
    public sealed class BuiltPoints : Component
    {
        public Vector4[] lamps = [];
        public Vector3[] chimneys = [];
    }
}
