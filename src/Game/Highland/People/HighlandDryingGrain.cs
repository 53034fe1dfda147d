namespace Reedhaven;

/// <summary>Barley on a drying tray: grains that a rake pushes before it, and that never lie in each other.</summary>
public sealed class HighlandDryingGrain : Component
{
    /// <summary>How high the floor of the tray is, half the width of the rake, and how far grains get from the middle.</summary>
    const float Floor = 0.646f, Blade = 0.102f, FarX = 0.296f, FarZ = 0.15f;

    const int Count = 84, Ring = 8, Stride = 2 * Ring + 2;

    // Each grain's middle, where it was laid, the axis of its width, and half its width and length; all seen from above
    readonly Vector2[] seeds = new Vector2[Count], initial = new Vector2[Count], axes = new Vector2[Count], extents = new Vector2[Count];
    readonly Vector3[] rest = new Vector3[Count * Stride];

    Mesh? mesh;
    Vector2 previous;
    bool engaged;

    /// <summary>Across a grain: round, with a crease above.</summary>
    static readonly Vector2[] section = [new(1, 0), new(0.86f, 0.65f), new(0.32f, 0.98f), new(0, 0.65f), new(-0.35f, 0.97f), new(-0.87f, 0.58f), new(-1, 0), new(0, -1)];
    const int Crease = 3;

    /// <summary>Every grain lies again where it was laid at first.</summary>
    public void Fill(Material material)
    {
        if (mesh is null)
        {
            Lay(material);
            return;
        }
        engaged = false;
        initial.CopyTo(seeds, 0);
        var at = mesh.Channel<Vector3>(VertexAttribute.Position);
        for (var v = 0; v < rest.Length; v++) at[v] = rest[v];
        mesh.Touch();
    }

    void Lay(Material material)
    {
        var m = new CreatureMesh();
        // One layout fits after the other, but not every one.
        for (var seed = 413; !TryLay(m, new Random(seed)); seed++)
        {
            m.Release();
            m = new CreatureMesh();
        }
        m.pos.Span.CopyTo(rest);
        mesh = m.ToMesh("青稞 · 盘中谷层");
        m.Release();
        mesh.Dynamic = true;
        mesh.Bounds = new Bounds(new Vector3(0, 0.657f, 0), new Vector3(0.36f, 0.03f, 0.215f));
        var shown = Object.Add<MeshRenderer>();
        (shown.Mesh, shown.Material) = (mesh, material);
    }

    bool TryLay(CreatureMesh m, Random random)
    {
        for (var g = 0; g < Count; g++)
        {
            var width = 0.0085f + 0.005f * random.NextSingle();
            var length = 0.017f + 0.01f * random.NextSingle();
            var height = 0.0065f + 0.004f * random.NextSingle();
            var tone = Geo.Mix(Geo.Hex("#ae7b39"), Geo.Hex("#e0bb77"), random.NextSingle());
            var turn = Rotation.Euler(0, 180 * random.NextSingle(), 0);
            var across = Vector3.Transform(Vector3.UnitX, turn);
            (extents[g], axes[g]) = (new Vector2(width, length), new Vector2(across.X, across.Z));

            var found = false;
            for (var tries = 0; tries < 512 && !found; tries++)
            {
                var x = (random.NextSingle() - 0.5f) * 0.588f;
                var z = (random.NextSingle() - 0.5f) * 0.298f;
                seeds[g] = initial[g] = new Vector2(x, z);
                found = Fits(g, seeds[g], g);
            }
            if (!found) return false;
            Grain(m, Matrix4x4.TRS(new Vector3(seeds[g].X, Floor + height, seeds[g].Y), turn, Vector3.One), new Vector3(width, height, length), tone);
        }
        return true;
    }

    /// <summary>Rear tip, two rings, front tip.</summary>
    static void Grain(CreatureMesh m, in Matrix4x4 at, Vector3 half, Color tone)
    {
        m.M = at;
        var first = m.Count;
        m.V(new Vector3(0, -0.11f * half.Y, -half.Z), -Vector3.UnitZ, tone, default);
        for (var ring = 0; ring < 2; ring++)
            for (var k = 0; k < Ring; k++)
            {
                var (x, y) = (section[k].X, section[k].Y);
                var p = new Vector3((ring == 0 ? 0.9f : 1) * half.X * x, half.Y * y, (ring == 0 ? -0.46f : 0.39f) * half.Z);
                m.V(p, new Vector3(x, y, ring == 0 ? -0.35f : 0.35f), k == Crease ? Geo.Mix(tone, Geo.Hex("#674b2c"), 0.4f) : tone, default);
            }
        m.V(new Vector3(0.12f * half.X, 0.08f * half.Y, half.Z), Vector3.UnitZ, tone, default);
        for (var k = 0; k < Ring; k++)
        {
            int rear = 1 + k, rearNext = 1 + (k + 1) % Ring, front = rear + Ring, frontNext = rearNext + Ring;
            foreach (var corner in (ReadOnlySpan<int>)[0, rearNext, rear, rear, rearNext, front, front, rearNext, frontNext, Stride - 1, front, frontNext]) m.idx.Add(first + corner);
        }
    }

    /// <summary>Whether a grain can lie at a place without touching any of the first ones.</summary>
    bool Fits(int i, Vector2 p, int count)
    {
        for (var k = 0; k < count; k++)
            if (k != i && Vector2.DistanceSquared(p, seeds[k]) <= 0.065f * 0.065f && Overlap(i, p, k)) return false;
        return true;
    }

    /// <summary>Two rectangles lie apart if they do so along one of their sides.</summary>
    bool Overlap(int i, Vector2 p, int k)
    {
        var way = seeds[k] - p;
        return Meet(axes[i]) && Meet(Side(axes[i])) && Meet(axes[k]) && Meet(Side(axes[k]));

        bool Meet(Vector2 along) => MathF.Abs(Vector2.Dot(way, along)) < Half(i, along) + Half(k, along);
        float Half(int n, Vector2 along) => extents[n].X * MathF.Abs(Vector2.Dot(axes[n], along)) + extents[n].Y * MathF.Abs(Vector2.Dot(Side(axes[n]), along));
    }

    static Vector2 Side(Vector2 v) => new(-v.Y, v.X);
    static Vector2 InTray(Vector2 p) => Vector2.Clamp(p, new Vector2(-FarX, -FarZ), new Vector2(FarX, FarZ));

    /// <summary>Pushes what lies before a rake's edge since the last call. It has to touch the floor twice first.</summary>
    public void Sweep(SceneObject tool)
    {
        var edge = Object.WorldToLocal.Point(tool.LocalToWorld.Point(new Vector3(0, 0, ChoreTools.RakeLength)));
        Vector2 now = new(edge.X, edge.Z), from = previous, way = now - from;
        var was = engaged;
        (previous, engaged) = (now, edge.Y is >= 0.642f and <= 0.676f);
        if (mesh is null || !engaged || !was || way.Length() is not (>= 0.00005f and <= 0.12f)) return;

        var right = Object.WorldToLocal.Vector(tool.Right);
        var along = new Vector2(right.X, right.Z) / MathF.Max(new Vector2(right.X, right.Z).Length(), 1e-6f);
        // The side of the edge to which it moves
        var ahead = Vector2.Dot(way, Side(along)) < 0 ? -Side(along) : Side(along);
        var push = Vector2.Dot(way, ahead);
        if (push < 0.00003f) return;

        var at = mesh.Channel<Vector3>(VertexAttribute.Position);
        var moved = false;
        for (var i = 0; i < Count; i++)
        {
            float before = Vector2.Dot(ahead, seeds[i] - from), side = Vector2.Dot(along, seeds[i] - now);
            if (before < -0.007f || before > push + 0.02f || MathF.Abs(side) > Blade + 0.007f) continue;
            var outwards = side < 0 ? -1 : 1;
            var spill = MathF.Abs(side) > 0.078f ? 0.26f * push * outwards : 0;
            var target = InTray(seeds[i] + ahead * (push + 0.02f - before) + along * spill);
            var aside = along * (outwards * MathF.Min(push + 0.002f, 0.015f));
            if (!Fits(i, target, Count))
            {
                // Round what lies in its way, if there is room
                var (one, other) = (InTray(target + aside), InTray(target - aside));
                if (Fits(i, one, Count)) target = one;
                else if (Fits(i, other, Count)) target = other;
                else continue;
            }

            seeds[i] = target;
            var shift = new Vector3(target.X - initial[i].X, 0, target.Y - initial[i].Y);
            for (var v = i * Stride; v < (i + 1) * Stride; v++) at[v] = rest[v] + shift;
            moved = true;
        }
        if (moved) mesh.Touch();
    }

    public override void OnDestroy() => mesh?.Destroy();
}
