namespace Reedhaven;

/// <summary>Where something can stand on the flat roof of a building and hang on its outer walls, in the units of its model.</summary>
public sealed class BuildingSpots
{
    public Vector3[] Roof { get; private init; } = [];
    public (Vector3 Point, Vector3 Out)[] Walls { get; private init; } = [];

    static readonly Dictionary<string, BuildingSpots> known = [];

    /// <summary>Found once for each building.</summary>
    public static BuildingSpots Of(BuildCatalog.Entry e) => known.TryGetValue(e.id, out var spots) ? spots : known[e.id] = Find(e);

    static BuildingSpots Find(BuildCatalog.Entry e)
    {
        var roof = new List<(Vector3 Point, float Area)>();
        var walls = new List<(Vector3, Vector3)>();
        var sky = new Sky();
        var renderers = new List<MeshRenderer>();
        e.prefab?.GetAll(renderers);
        foreach (var r in renderers)
        {
            if (r.Mesh is not { Readable: true } mesh || !mesh.Has(VertexAttribute.Normal)) continue;
            var place = e.prefab!.WorldToLocal * r.Object.LocalToWorld;
            var (points, normals) = (mesh.Get<Vector3>(VertexAttribute.Position), mesh.Get<Vector3>(VertexAttribute.Normal));
            for (var v = 0; v < points.Length; v++) points[v] = place.Point(points[v]);
            var areas = Level(points, mesh);
            for (var v = 0; v < points.Length; v++)
            {
                var (p, n) = (points[v], Maths.Normalise(place.Vector(normals[v])));
                if (n.Y > 0.95f && p.Y >= e.centre.Y + 0.45f * e.size.Y) roof.Add((p, areas[v]));
                if (v % 3 == 0 && MathF.Abs(n.Y) <= 0.15f && IsOuter(e, p - e.centre, n)) walls.Add((p, Maths.Normalise(n with { Y = 0 })));
            }
            sky.Cover(points, mesh);
        }
        return new BuildingSpots { Roof = FlatRoof(e, roof.FindAll(r => sky.Sees(r.Point))), Walls = [.. walls] };
    }

    /// <summary>The face looks outward and lies within a metre of the building's box.</summary>
    static bool IsOuter(BuildCatalog.Entry e, Vector3 p, Vector3 n) =>
        p.X * n.X + p.Z * n.Z > 0 && (MathF.Abs(n.X) > MathF.Abs(n.Z) ? e.size.X / 2 - MathF.Abs(p.X) : e.size.Z / 2 - MathF.Abs(p.Z)) <= 1;

    /// <summary>How much of the ground each point covers: a third of every face at which it is a corner.</summary>
    static float[] Level(Vector3[] points, Mesh mesh)
    {
        var areas = new float[points.Length];
        for (var sub = 0; sub < mesh.SubMeshes.Count; sub++)
        {
            var corners = mesh.Triangles(sub);
            for (var n = 0; n + 2 < corners.Length; n += 3)
            {
                Vector3 a = points[corners[n + 1]] - points[corners[n]], b = points[corners[n + 2]] - points[corners[n]];
                var third = MathF.Abs(a.X * b.Z - a.Z * b.X) / 6;
                for (var k = 0; k < 3; k++) areas[corners[n + k]] += third;
            }
        }
        return areas;
    }

    /// <summary>
    /// The points of the widest level surface; of several nearly as wide, the highest. Too small a one is none. What counts is
    /// the surface itself: sills and boards at one height reach as far as a roof.
    /// </summary>
    static Vector3[] FlatRoof(BuildCatalog.Entry e, List<(Vector3 Point, float Area)> points)
    {
        var bands = points.GroupBy(static p => Maths.Round(p.Point.Y / 0.12f)).Where(static band => band.Count() >= 4)
            .Select(static band => (Height: band.Key, Area: band.Sum(static p => p.Area), Points: band)).ToList();
        if (bands.Count == 0) return [];
        var widest = bands.Max(static band => band.Area);
        return widest < e.size.X * e.size.Z * 0.25f ? [] : [.. bands.Where(band => band.Area >= 0.9f * widest).MaxBy(static band => band.Height).Points.Select(static p => p.Point)];
    }

    /// <summary>The building from above, by which floors inside are told from roofs.</summary>
    sealed class Sky
    {
        const float Cell = 0.5f;
        const int Side = (int)(Grid.N / Cell);

        readonly float[] top = new float[Side * Side];

        public Sky() => Array.Fill(top, float.NaN);

        public void Cover(Vector3[] points, Mesh mesh)
        {
            for (var sub = 0; sub < mesh.SubMeshes.Count; sub++)
            {
                var corners = mesh.Triangles(sub);
                for (var n = 0; n + 2 < corners.Length; n += 3)
                    HeightRaster.Draw(top, new IntRect(0, 0, Side, Side), Cell, points[corners[n]], points[corners[n + 1]], points[corners[n + 2]]);
            }
        }

        public bool Sees(Vector3 p)
        {
            int i = HeightRaster.Index(p.X, Cell), j = HeightRaster.Index(p.Z, Cell);
            return (uint)i < Side && (uint)j < Side && !(top[i + Side * j] > p.Y + 0.3f);
        }
    }
}
