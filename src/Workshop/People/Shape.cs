namespace Reedhaven.Workshop;

/// <summary>A place on cloth: how far around it, from −0.5 to 0.5 with 0 in front, and how far along its line.</summary>
delegate Vector3 Surface(float turn, float along);

/// <summary>What a piece is made of. Cheeks and nose run out into the skin around them; hair is combed from the start of its rings to their end.</summary>
enum Matter { Cloth, Skin, Flush, Lips, Hair }

/// <summary>One piece of a person in the making: skin, cloth, or something worn.</summary>
sealed class Shape(Skeleton skeleton, bool light)
{
    readonly List<Vector3> at = [], normals = [];
    readonly List<Vector2> cloth = [];
    readonly List<int> triangles = [], held = [];

    /// <summary>For an eye far away: a quarter of the triangles, on the same surfaces.</summary>
    public bool Light => light;

    /// <summary>Hangs from the hips, as skirts do.</summary>
    public bool Hangs { get; set; }

    /// <summary>The bone that holds what is stiff; without one each place follows the body.</summary>
    public string? Held { get; set; }

    public Matter Matter { get; set; }

    public int Count => at.Count;

    /// <summary>So many, or less than half of them for an eye far away.</summary>
    public int Few(int count, int least = 3) => light ? Math.Max(least, (int)MathF.Round(count * 0.42f)) : count;

    /// <summary>Even steps along a line, fewer for an eye far away.</summary>
    public float[] Steps(float from, float to, int count)
    {
        count = Few(count, 1);
        return [.. Enumerable.Range(0, count + 1).Select(i => Maths.Lerp(from, to, i / (float)count))];
    }

    /// <summary>High sun would put half of each face into the shade, so its normals look up a little.</summary>
    static Vector3 Softer(Vector3 p, Vector3 normal)
    {
        var ahead = Maths.SmoothStep(-0.3f, 0.5f, normal.Z) * Maths.SmoothStep(1.43f, 1.47f, p.Y);
        return Maths.Normalise(normal + ahead * new Vector3(0, 0.55f * Maths.Clamp01(0.35f - normal.Y), 0.15f));
    }

    int Vertex(Vector3 p, Vector3 normal, Vector2 uv)
    {
        at.Add(p);
        normals.Add(normal);
        cloth.Add(uv);
        held.Add(Held is null ? Hangs ? -2 : -1 : skeleton[Held]);
        return at.Count - 1;
    }

    /// <summary>A grid on a surface, open at its ends unless it comes together there.</summary>
    /// <param name="downwards">The surface itself runs down, or its outside would be its inside.</param>
    public void Rings(Surface s, ReadOnlySpan<float> alongs, int around, float from = -0.5f, float to = 0.5f, bool downwards = false)
    {
        around = Few(around, Math.Min(around, 7));
        var first = Count;
        float low = MathF.Min(alongs[0], alongs[^1]), high = MathF.Max(alongs[0], alongs[^1]);
        Span<float> far = stackalloc float[around + 1];
        var along = alongs[0];
        for (var i = 0; i < alongs.Length; i++)
        {
            var t = alongs[i];
            var start = Count;
            Vector3 last = default;
            for (var k = 0; k <= around; k++)
            {
                var u = Maths.Lerp(from, to, k / (float)around);
                var p = k == around && to - from == 1 ? at[start] : s(u, t);
                far[k] = k == 0 ? 0 : far[k - 1] + Vector3.Distance(p, last);
                last = p;
                Vertex(p, Normal(s, u, t, low, high), default);
            }
            if (i > 0) along += MathF.Sign(alongs[^1] - alongs[0]) * Vector3.Distance(at[start + around / 2], at[start - around - 1 + around / 2]);
            for (var k = 0; k <= around; k++)
            {
                if (downwards) normals[start + k] *= -1;
                // Cloth lies straight in front and meets itself behind.
                var across = far[k] + far[^1] * from / (to - from);
                cloth[start + k] = Matter switch { Matter.Hair => new(Maths.Lerp(from, to, k / (float)around), t), Matter.Flush => new(t, 0), _ => new(across, along) };
            }
        }
        Tip(first, first + around + 1);
        Tip(first + (alongs.Length - 1) * (around + 1), first + (alongs.Length - 2) * (around + 1));
        for (var i = 0; i + 1 < alongs.Length; i++)
            for (var k = 0; k < around; k++)
            {
                var a = first + i * (around + 1) + k;
                Quad(a, a + 1, a + around + 2, a + around + 1);
            }
    }

    /// <summary>Where a ring has shrunk to a point it has no direction of its own, and takes the mean of the ring beside it.</summary>
    void Tip(int ring, int beside)
    {
        var around = Math.Abs(ring - beside);
        if (Vector3.Distance(at[ring], at[ring + around / 2]) > 0.0015f) return;
        Vector3 sum = default;
        for (var k = 0; k < around; k++) sum += normals[beside + k];
        for (var k = 0; k < around; k++) normals[ring + k] = Maths.Normalise(sum);
    }

    static Vector3 Normal(Surface s, float u, float t, float low, float high)
    {
        const float E = 0.006f;
        return Maths.Normalise(1e5f * Vector3.Cross(s(u + 0.01f, t) - s(u - 0.01f, t), s(u, MathF.Min(t + E, high)) - s(u, MathF.Max(t - E, low))));
    }

    /// <summary>A strip that lies on a surface along a line of places (turn, along), so wide in metres.</summary>
    public void Band(Surface s, ReadOnlySpan<Vector2> way, float width, float lift = 0)
    {
        var first = Count;
        var far = 0f;
        for (var i = 0; i < way.Length; i++)
        {
            Vector2 here = way[i], ahead = way[Math.Min(i + 1, way.Length - 1)] - way[Math.Max(i - 1, 0)];
            const float E = 0.004f;
            Vector3 p = s(here.X, here.Y), du = (s(here.X + E, here.Y) - s(here.X - E, here.Y)) / (2 * E), dv = (s(here.X, here.Y + E) - s(here.X, here.Y - E)) / (2 * E);
            var normal = Maths.Normalise(Vector3.Cross(du, dv));
            var across = Maths.Normalise(Vector3.Cross(normal, du * ahead.X + dv * ahead.Y));
            if (i > 0) far += Vector3.Distance(p, s(way[i - 1].X, way[i - 1].Y));
            // As thick as cloth laid double, with its edges sewn down
            for (var k = 0; k < 4; k++)
            {
                float aside = (k < 2 ? -1 : 1) * (0.5f * width + (k is 0 or 3 ? 0.002f : 0)), tilt = k switch { 0 => -1, 1 => -0.25f, 2 => 0.25f, _ => 1 };
                var place = here + aside * new Vector2(Vector3.Dot(across, du) / du.LengthSquared(), Vector3.Dot(across, dv) / dv.LengthSquared());
                Vertex(s(place.X, place.Y) + normal * (lift + (k is 0 or 3 ? -0.007f : 0.003f)), Maths.Normalise(normal + tilt * across), new(aside, far));
            }
        }
        for (var i = 0; i + 1 < way.Length; i++)
            for (var k = 0; k < 3; k++) Quad(first + 4 * i + k, first + 4 * i + k + 1, first + 4 * i + k + 5, first + 4 * i + k + 4);
    }

    /// <summary>Something made of simple solids.</summary>
    public void Solid(Action<CreatureMesh> make)
    {
        var m = new CreatureMesh();
        make(m);
        var first = Count;
        for (var i = 0; i < m.Count; i++) Vertex(m.pos[i], m.nor[i], new(m.pos[i].X + (Matter == Matter.Hair ? 0 : m.pos[i].Z), m.pos[i].Y));
        for (var i = 0; i < m.idx.Count; i += 3) Triangle(first + m.idx[i], first + m.idx[i + 1], first + m.idx[i + 2]);
    }

    /// <summary>All from a mark on once more on the other side of the body.</summary>
    public void Mirror(int from)
    {
        int count = Count, corners = triangles.Count;
        var way = new Vector3(-1, 1, 1);
        for (var i = from; i < count; i++)
        {
            var bone = held[i];
            Vertex(at[i] * way, normals[i] * way, cloth[i]);
            held[^1] = bone < 0 || !skeleton.Bones[bone].Name.EndsWith('R') ? bone : skeleton[skeleton.Bones[bone].Name[..^1] + "L"];
        }
        for (var i = 0; i < corners; i += 3)
            if (triangles[i] >= from) triangles.AddRange([triangles[i] + count - from, triangles[i + 2] + count - from, triangles[i + 1] + count - from]);
    }

    void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    void Triangle(int a, int b, int c)
    {
        var out_ = Vector3.Cross(at[b] - at[a], at[c] - at[a]);
        if (out_.LengthSquared() < 1e-14f) return;
        // Seen as numbers, the cross product points out of the mesh once two axes have changed places.
        if (Vector3.Dot(out_, normals[a] + normals[b] + normals[c]) > 0) (b, c) = (c, b);
        triangles.AddRange([a, b, c]);
    }

    /// <summary>The finished piece with z up and y ahead, and the numbers of the bones that move it.</summary>
    public (Mesh Mesh, int[] Bones) Finish(string name)
    {
        Span<float> weights = stackalloc float[skeleton.Bones.Count];
        Vector4[] share = new Vector4[Count], which = new Vector4[Count];
        var used = new List<int>();
        for (var i = 0; i < Count; i++)
        {
            if (held[i] >= 0)
            {
                weights.Clear();
                weights[held[i]] = 1;
            }
            else skeleton.Weigh(at[i], held[i] == -2, !light, weights);
            for (var k = 0; k < 4; k++)
            {
                var best = 0;
                for (var b = 1; b < weights.Length; b++)
                    if (weights[b] > weights[best]) best = b;
                if (weights[best] < 0.004f) break;
                var slot = used.IndexOf(best);
                if (slot < 0)
                {
                    slot = used.Count;
                    used.Add(best);
                }
                (share[i][k], which[i][k]) = (weights[best], slot);
                weights[best] = 0;
            }
            share[i] /= Vector4.Dot(share[i], Vector4.One);
        }
        for (var i = 0; i < Count; i++)
        {
            if (Matter is Matter.Skin or Matter.Flush or Matter.Lips) normals[i] = Softer(at[i], normals[i]);
            // The shader knows by the place what is no cloth: it lies far to the left of all that is.
            cloth[i] = Matter switch { Matter.Cloth => cloth[i], Matter.Hair => cloth[i] - new Vector2(200, 0), Matter.Flush => new(cloth[i].X - 98, 0), Matter.Lips => new(-96, 0), _ => new(-100, 0) };
        }
        var mesh = new Mesh(name);
        mesh.Set<Vector3>(VertexAttribute.Position, at.Select(Turned).ToArray());
        mesh.Set<Vector3>(VertexAttribute.Normal, normals.Select(Turned).ToArray());
        mesh.Set<Vector2>(VertexAttribute.Uv0, cloth.ToArray());
        mesh.Set<Vector4>(VertexAttribute.BoneWeights, share);
        mesh.Set<Vector4>(VertexAttribute.BoneIndices, which);
        mesh.SetIndices(triangles.ToArray());
        mesh.RecalculateBounds();
        var upright = new Matrix4x4(Vector4.UnitX, Vector4.UnitZ, Vector4.UnitY, Vector4.UnitW);
        mesh.BindPoses = [.. used.Select(b => Matrix4x4.Translate(-skeleton.Bones[b].At) * upright)];
        return (mesh, [.. used]);

        static Vector3 Turned(Vector3 p) => new(p.X, p.Z, p.Y);
    }
}
