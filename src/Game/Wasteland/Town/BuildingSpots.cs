namespace Reedhaven;

/// <summary>Where something can stand on the flat roof of a building and hang on its outer walls, in the units of its model.</summary>
public sealed class BuildingSpots
{
    public Vector3[] Roof { get; private init; } = [];
    public (Vector3 Point, Vector3 Out)[] Walls { get; private init; } = [];

    /// <summary>The sides of all openings that reach down to the height of a knee, from above, and the way from each into its opening.</summary>
    (Vector2 From, Vector2 To, Vector2 Into)[] jambs = [];

    Sky? sky;

    /// <summary>Whether a roof lies under a point that was found between two others.</summary>
    public bool IsRoof(Vector3 point) => sky!.IsFlush(point);

    const float Knee = 0.3f, DeepestJamb = 0.32f;

    /// <summary>Whether something so wide at the foot of a wall would stand across a door.</summary>
    public bool IsDoor(Vector3 point, Vector3 outward, float width)
    {
        const float WidestDoor = 6;
        Vector2 at = new(point.X, point.Z), inward = -new Vector2(outward.X, outward.Z), along = new(-inward.Y, inward.X);
        foreach (var left in jambs)
        {
            if (!IsHere(left, 1) || Along(left) is var from && from > width / 2) continue;
            var to = from + WidestDoor;
            foreach (var right in jambs)
                if (IsHere(right, -1) && Along(right) > from) to = MathF.Min(to, Along(right));
            if (to < from + WidestDoor && to > -width / 2) return true;
        }
        return false;

        float Along(in (Vector2 From, Vector2, Vector2) jamb) => Vector2.Dot(jamb.From - at, along);

        // It leads from this wall inwards, while the sides of pipes and sills stand out.
        bool IsHere(in (Vector2 From, Vector2 To, Vector2 Into) jamb, int way) =>
            way * Vector2.Dot(jamb.Into, along) > 0.8f && MathF.Max(Vector2.Dot(jamb.From - at, inward), Vector2.Dot(jamb.To - at, inward)) is > 0.08f and < 0.45f;
    }

    static void FindJambs(List<(Vector2, Vector2, Vector2)> into, Vector3[] points, Vector3[] normals, Mesh mesh, float height)
    {
        Span<Vector2> ends = stackalloc Vector2[3];
        for (var sub = 0; sub < mesh.SubMeshes.Count; sub++)
        {
            var corners = mesh.Triangles(sub);
            for (var n = 0; n + 2 < corners.Length; n += 3)
            {
                var count = 0;
                for (var k = 0; k < 3; k++)
                {
                    Vector3 a = points[corners[n + k]], b = points[corners[n + (k + 1) % 3]];
                    if (a.Y < height == b.Y < height) continue;
                    var p = Vector3.Lerp(a, b, (height - a.Y) / (b.Y - a.Y));
                    ends[count++] = new Vector2(p.X, p.Z);
                }
                var normal = normals[corners[n]];
                if (count == 2 && MathF.Abs(normal.Y) < 0.1f && Vector2.Distance(ends[0], ends[1]) < DeepestJamb) into.Add((ends[0], ends[1], new Vector2(normal.X, normal.Z)));
            }
        }
    }

    static readonly Dictionary<string, BuildingSpots> known = [];

    /// <summary>Found once for each building.</summary>
    public static BuildingSpots Of(BuildCatalog.Entry e) => known.TryGetValue(e.id, out var spots) ? spots : known[e.id] = Find(e);

    static BuildingSpots Find(BuildCatalog.Entry e)
    {
        var roof = new List<(Vector3 Point, float Area)>();
        var walls = new List<(Vector3, Vector3)>();
        var jambs = new List<(Vector2, Vector2, Vector2)>();
        var sky = new Sky();
        Sky[] sides = [new(), new(), new(), new()];
        var renderers = new List<MeshRenderer>();
        e.prefab?.GetAll(renderers);
        foreach (var r in renderers)
        {
            if (r.Mesh is not { Readable: true } mesh || !mesh.Has(VertexAttribute.Normal)) continue;
            var place = e.prefab!.WorldToLocal * r.Object.LocalToWorld;
            var (points, normals) = (mesh.Get<Vector3>(VertexAttribute.Position), mesh.Get<Vector3>(VertexAttribute.Normal));
            for (var v = 0; v < points.Length; v++) (points[v], normals[v]) = (place.Point(points[v]), Maths.Normalise(place.Vector(normals[v])));
            var areas = Level(points, mesh);
            for (var v = 0; v < points.Length; v++)
            {
                var (p, n) = (points[v], normals[v]);
                if (n.Y > 0.95f && p.Y >= e.centre.Y + 0.45f * e.size.Y) roof.Add((p, areas[v]));
                if (v % 3 == 0 && MathF.Abs(n.Y) <= 0.15f && IsOuter(e, p - e.centre, n)) walls.Add((p, Maths.Normalise(n with { Y = 0 })));
            }
            sky.Cover(points, mesh);
            for (var side = 0; side < 4; side++) sides[side].Cover(Array.ConvertAll(points, p => Turned(p, side)), mesh);
            FindJambs(jambs, points, normals, mesh, e.centre.Y + Knee);
        }
        return new BuildingSpots { Roof = FlatRoof(e, roof.FindAll(r => sky.Sees(r.Point))), Walls = [.. walls.Where(IsWall)], jambs = [.. jambs], sky = sky };

        // Posts and the edges of things have upright faces too, but nothing can hang on them.
        bool IsWall((Vector3 Point, Vector3 Out) spot)
        {
            var side = MathF.Abs(spot.Out.X) > MathF.Abs(spot.Out.Z) ? spot.Out.X > 0 ? 2 : 3 : spot.Out.Z > 0 ? 0 : 1;
            var p = Turned(spot.Point, side);
            return sides[side].IsFlush(p) && sides[side].IsFlush(p + new Vector3(0, 0, 0.5f)) && sides[side].IsFlush(p - new Vector3(0.4f, 0, 0)) && sides[side].IsFlush(p + new Vector3(0.4f, 0, 0));
        }
    }

    /// <summary>A point as if one looked down on that side of the building: its height is how far it stands out.</summary>
    static Vector3 Turned(Vector3 p, int side) => side switch
    {
        0 => new Vector3(p.X, p.Z, p.Y),
        1 => new Vector3(p.X, -p.Z, p.Y),
        2 => new Vector3(p.Z, p.X, p.Y),
        _ => new Vector3(p.Z, -p.X, p.Y),
    };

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

        /// <summary>Only the middle of the grid: no building reaches farther than 24 metres.</summary>
        const int Side = 96, First = (int)(Grid.N / Cell) / 2 - Side / 2;

        readonly float[] top = new float[Side * Side];

        public Sky() => Array.Fill(top, float.NaN);

        public void Cover(Vector3[] points, Mesh mesh)
        {
            for (var sub = 0; sub < mesh.SubMeshes.Count; sub++)
            {
                var corners = mesh.Triangles(sub);
                for (var n = 0; n + 2 < corners.Length; n += 3)
                    HeightRaster.Draw(top, new IntRect(First, First, Side, Side), Cell, points[corners[n]], points[corners[n + 1]], points[corners[n + 2]]);
            }
        }

        /// <summary>The surface that one sees there is that of the point.</summary>
        public bool IsFlush(Vector3 p)
        {
            int i = HeightRaster.Index(p.X, Cell) - First, j = HeightRaster.Index(p.Z, Cell) - First;
            return (uint)i < Side && (uint)j < Side && MathF.Abs(top[i + Side * j] - p.Y) < 0.25f;
        }

        public bool Sees(Vector3 p)
        {
            int i = HeightRaster.Index(p.X, Cell) - First, j = HeightRaster.Index(p.Z, Cell) - First;
            return (uint)i < Side && (uint)j < Side && !(top[i + Side * j] > p.Y + 0.3f);
        }
    }
}
