namespace Reedhaven;

public static partial class Houses
{
    static Mesh? disc, drum, burnerMesh, finial, bolt;

    /// <summary>A cylinder of radius 1 from y 0 to 1.</summary>
    public static Mesh Disc => disc ??= Lathe("Disc", [new(0, 0), new(1, 0), new(1, 1), new(0, 1)], 8);

    /// <summary>A bulging drum of height 1.</summary>
    public static Mesh Drum => drum ??= Lathe("Drum",
        [new(0, 0), new(0.92f, 0), new(1, 0.12f), new(1.08f, 0.45f), new(1, 0.8f), new(0.86f, 0.92f), new(0.8f, 1), new(0, 1)], 14);

    /// <summary>The bowl of an incense burner.</summary>
    public static Mesh BurnerMesh => burnerMesh ??= Lathe("Burner",
        [new(0, 0), new(0.62f, 0), new(0.9f, 0.12f), new(1, 0.38f), new(0.92f, 0.62f), new(1.06f, 0.7f), new(1.06f, 0.76f), new(0.7f, 0.76f), new(0, 0.76f)], 16);

    /// <summary>A roll of cloth, open at its foot, with the core sunk in at its head.</summary>
    static Mesh Bolt => bolt ??= Lathe("Bolt", [new(1, 0), new(1, 0.96f), new(0.9f, 1), new(0.3f, 1), new(0.22f, 0.88f), new(0, 0.88f)], 12);

    static Mesh FinialMesh => finial ??= Lathe("Finial",
    [
        new(0, 0), new(0.34f, 0), new(0.4f, 0.06f), new(0.3f, 0.12f), new(0.42f, 0.2f), new(0.44f, 0.32f), new(0.34f, 0.44f), new(0.16f, 0.5f),
        new(0.14f, 0.56f), new(0.24f, 0.64f), new(0.26f, 0.72f), new(0.18f, 0.8f), new(0.1f, 0.84f), new(0.14f, 0.9f), new(0.06f, 0.98f), new(0, 1),
    ], 14);

    /// <summary>
    /// Turns a profile of (radius, height) about the y axis. A profile that climbs on the outside faces outwards.
    /// </summary>
    /// <param name="omitPoleDegenerates">Leaves out the triangles that collapse to a line at the axis.</param>
    /// <param name="round">Bends of less than 40 degrees in the outline are shaded as curves.</param>
    public static Mesh Lathe(string name, ReadOnlySpan<Vector2> prof, int seg, bool omitPoleDegenerates = false, bool round = false)
    {
        var pos = new List<Vector3>();
        var nor = new List<Vector3>();
        var idx = new List<int>();
        for (var k = 0; k + 1 < prof.Length; k++)
        {
            Vector2 p = prof[k], q = prof[k + 1], n = Across(prof, k);
            var (np, nq) = round ? (Blend(n, Across(prof, k - 1)), Blend(n, Across(prof, k + 1))) : (n, n);
            var first = pos.Count;
            for (var j = 0; j <= seg; j++)
            {
                var (sin, cos) = MathF.SinCos((float)j / seg * 2 * MathF.PI);
                pos.Add(new Vector3(p.X * cos, p.Y, p.X * sin));
                pos.Add(new Vector3(q.X * cos, q.Y, q.X * sin));
                nor.Add(Maths.Normalise(new Vector3(np.X * cos, np.Y, np.X * sin)));
                nor.Add(Maths.Normalise(new Vector3(nq.X * cos, nq.Y, nq.X * sin)));
            }
            for (var j = 0; j < seg; j++)
            {
                var f = first + 2 * j;
                if (!omitPoleDegenerates || p.X != 0) idx.AddRange([f, f + 1, f + 2]);
                if (!omitPoleDegenerates || q.X != 0) idx.AddRange([f + 1, f + 3, f + 2]);
            }
        }
        return MeshOf(name, pos, nor, idx);

        // Outwards from one piece of the outline; zero beyond its ends
        static Vector2 Across(ReadOnlySpan<Vector2> prof, int k) =>
            k < 0 || k + 1 >= prof.Length ? Vector2.Zero : Maths.Normalise(new Vector2(prof[k + 1].Y - prof[k].Y, prof[k].X - prof[k + 1].X));

        static Vector2 Blend(Vector2 own, Vector2 next) => Vector2.Dot(own, next) > 0.766f ? Maths.Normalise(own + next) : own;
    }

    static Mesh MeshOf(string name, List<Vector3> pos, List<Vector3> nor, List<int> idx)
    {
        var mesh = new Mesh(name);
        mesh.Allocate(pos.Count, VertexLayout.Solid);
        mesh.Set<Vector3>(VertexAttribute.Position, pos.ToArray());
        mesh.Set<Vector3>(VertexAttribute.Normal, nor.ToArray());
        mesh.Set<Color>(VertexAttribute.Colour, Enumerable.Repeat(Colours.White, pos.Count).ToArray());
        mesh.Set<Vector2>(VertexAttribute.Uv0, new Vector2[pos.Count]);
        mesh.SetIndices(idx.ToArray());
        mesh.RecalculateBounds();
        return mesh;
    }
}
