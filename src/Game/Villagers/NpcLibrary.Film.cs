using System.Runtime.InteropServices;

namespace Reedhaven;

// Reads the frames of a body. Nothing in a file is believed before it has been counted.
public sealed partial class NpcLibrary
{
    /// <summary>What a frame file holds.</summary>
    public sealed record Film(Mesh[] Frames, int Parts, Vector3[] Heads, float FootY, int StandFrame);

    [StructLayout(LayoutKind.Sequential, Pack = 2)]
    struct Vertex
    {
        public Half X, Y, Z, One;
        public sbyte NormalX, NormalY, NormalZ, Zero;
        public Half U, V;
    }

    static readonly VertexLayout layout = VertexLayout.Of(
        new(VertexAttribute.Position, VertexFormat.Float16, 4, 0),
        new(VertexAttribute.Normal, VertexFormat.SNorm8, 4, 0),
        new(VertexAttribute.Uv0, VertexFormat.Float16, 2, 0));

    /// <summary>Takes one part of a file after the other.</summary>
    ref struct Reader(ReadOnlySpan<byte> file)
    {
        ReadOnlySpan<byte> rest = file;

        public int Count(string what, int least, int bytesEach)
        {
            var n = Take<int>(1, what)[0];
            if (n < least || (long)n * bytesEach > rest.Length) throw new FormatException($"{n} {what} cannot be");
            return n;
        }

        public ReadOnlySpan<T> Take<T>(int count, string what) where T : unmanaged
        {
            var bytes = (long)count * Marshal.SizeOf<T>();
            if (bytes > rest.Length) throw new FormatException($"it ends within its {what}");
            var taken = MemoryMarshal.Cast<byte, T>(rest[..(int)bytes]);
            rest = rest[(int)bytes..];
            return taken;
        }
    }

    /// <summary>Throws <see cref="FormatException"/> when a count or an index cannot be right.</summary>
    public static Film Read(ReadOnlySpan<byte> file, string key)
    {
        var from = new Reader(file);
        // A frame has at least its number of vertices, and a part its number of indices.
        int frames = from.Count("frames", 1, sizeof(int)), parts = from.Count("parts", 1, sizeof(int));
        var meshes = new Mesh[frames];
        var heads = new Vector3[frames];
        float footY = 0, closest = float.PositiveInfinity;
        var standFrame = 0;
        try
        {
            for (var f = 0; f < frames; f++)
            {
                var (mesh, places) = ReadFrame(ref from, parts, $"{key}_{f}");
                meshes[f] = mesh;
                var lowest = float.PositiveInfinity;
                foreach (var p in places) lowest = MathF.Min(lowest, p.Y);
                if (f == 0) footY = lowest;
                heads[f] = Crown(places, places.Length);
                var apart = FeetApart(places, lowest + 0.3f);
                if (apart >= closest) continue;
                (closest, standFrame) = (apart, f);
            }
        }
        catch (FormatException)
        {
            foreach (var mesh in meshes) mesh?.Destroy();
            throw;
        }
        return new Film(meshes, parts, heads, footY, standFrame);
    }

    static (Mesh Mesh, Vector3[] Places) ReadFrame(ref Reader from, int parts, string name)
    {
        var n = from.Count("vertices", 1, 13);
        var positions = from.Take<Half>(3 * n, "positions");
        var normals = from.Take<sbyte>(3 * n, "normals");
        var uvs = from.Take<Half>(2 * n, "texture coordinates");
        var indices = new List<int>();
        var ranges = new SubMesh[parts];
        for (var s = 0; s < parts; s++)
        {
            var count = from.Count("indices", 0, sizeof(ushort));
            if (count % 3 != 0) throw new FormatException($"{count} indices make no triangles");
            ranges[s] = new SubMesh(indices.Count, count);
            foreach (var i in from.Take<ushort>(count, "indices"))
            {
                if (i >= n) throw new FormatException($"there is no vertex {i}");
                indices.Add(i);
            }
        }

        var places = new Vector3[n];
        for (var v = 0; v < n; v++)
        {
            places[v] = new Vector3((float)positions[3 * v], (float)positions[3 * v + 1], (float)positions[3 * v + 2]);
            if (!float.IsFinite(places[v].LengthSquared())) throw new FormatException($"vertex {v} is nowhere");
        }
        var mesh = new Mesh(name);
        mesh.Allocate(n, layout);
        var to = mesh.Stream<Vertex>(0);
        for (var v = 0; v < n; v++)
            to[v] = new Vertex
            {
                X = positions[3 * v], Y = positions[3 * v + 1], Z = positions[3 * v + 2], One = Half.One,
                NormalX = normals[3 * v], NormalY = normals[3 * v + 1], NormalZ = normals[3 * v + 2],
                U = uvs[2 * v], V = uvs[2 * v + 1],
            };
        mesh.SetIndices(CollectionsMarshal.AsSpan(indices), true, ranges);
        // The same for all frames, so that nobody vanishes from one to the next.
        mesh.Bounds = new Bounds(Vector3.Zero, new Vector3(2));
        return (mesh, places);
    }

    /// <summary>How far what is lower than this reaches from front to back.</summary>
    static float FeetApart(Vector3[] places, float below)
    {
        float least = float.PositiveInfinity, most = float.NegativeInfinity;
        foreach (var p in places)
            if (p.Y < below) (least, most) = (MathF.Min(least, p.Z), MathF.Max(most, p.Z));
        return most - least;
    }

    /// <summary>
    /// The top of the head, also where a hand or something carried is higher: of all that is high up, faces have the most
    /// vertices close together.
    /// </summary>
    public static Vector3 Crown(Vector3[] verts, int nv)
    {
        var all = verts.AsSpan(0, nv);
        var top = float.NegativeInfinity;
        foreach (var p in all) top = MathF.Max(top, p.Y);

        // Vertices, the sum of their places, and which cell was the first
        var cells = new Dictionary<(int, int, int), (int Count, Vector3 Sum, int Order)>();
        foreach (var p in all)
        {
            if (p.Y < top - 0.6f) continue;
            var cell = (Maths.Floor(p.X / 0.1f), Maths.Floor(p.Y / 0.1f), Maths.Floor(p.Z / 0.1f));
            var (count, sum, order) = cells.GetValueOrDefault(cell, (0, default, cells.Count));
            cells[cell] = (count + 1, sum + p, order);
        }
        var fullest = cells.Values.OrderByDescending(static c => c.Count).ThenBy(static c => c.Order).First();
        var c = fullest.Sum / fullest.Count;

        var h = c.Y;
        foreach (var p in all)
            if (IsNear(p)) h = MathF.Max(h, p.Y);
        var middle = Vector3.Zero;
        var highest = 0;
        foreach (var p in all)
        {
            if (!IsNear(p) || p.Y <= h - 0.08f) continue;
            middle += p;
            highest++;
        }
        return (highest > 0 ? middle / highest : c) with { Y = h };

        bool IsNear(Vector3 p) =>
            (p.X - c.X) * (p.X - c.X) + (p.Z - c.Z) * (p.Z - c.Z) < 0.0169f && p.Y > c.Y - 0.1f && p.Y < c.Y + 0.25f;
    }
}
