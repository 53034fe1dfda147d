using System.Runtime.InteropServices;

namespace Reedhaven;

// Joins what somebody wears into one mesh. All who wear the same pieces share it: the colours are a palette of each person.
public sealed partial class Townsfolk
{
    const int PaletteSize = 96;

    /// <summary>A body with its clothes, and the names of the bones that it hangs on.</summary>
    public sealed record Dressed(Mesh Mesh, string[] Bones);

    static readonly List<string> pieceNames = [];

    /// <summary>All pieces that anybody has worn. A name's place is the number that its vertices carry.</summary>
    public static IReadOnlyList<string> PieceNames => pieceNames;

    /// <summary>What has been joined or is being joined, by wardrobe, while anybody wears it.</summary>
    static readonly Dictionary<string, WeakReference<Task<Dressed>>> shared = [];

    static int PieceIndex(string name)
    {
        var i = pieceNames.IndexOf(name);
        if (i >= 0) return i;
        pieceNames.Add(name);
        if (pieceNames.Count == PaletteSize + 1) Log.Warning("[Townsfolk] more villager pieces than the palette holds");
        return pieceNames.Count - 1;
    }

    static Vector4[] PaletteOf(Wear wear)
    {
        var palette = new Vector4[PaletteSize];
        foreach (var (piece, colour, pattern) in wear)
            if (PieceIndex(piece) is < PaletteSize and var i) palette[i] = colour.WithAlpha(pattern + 1);
        return palette;
    }

    static string WardrobeKey(Person p, bool light)
    {
        var robe = p.snowFolk ? RobeOf(p.role).Key : "";
        return $"{robe}{(p.woman ? 'F' : 'M')}{(light ? "1" : "")}:{p.outfit}";
    }

    /// <summary>The joined mesh of some pieces. In play another thread makes it, and it comes when it is ready.</summary>
    static Task<Dressed> SharedMesh(string key, SkinnedMeshRenderer[] pieces, string meshName)
    {
        if (shared.TryGetValue(key, out var held) && held.TryGetTarget(out var known) && !(known.IsCompletedSuccessfully && known.Result.Mesh.IsDestroyed)) return known;
        // Names get their numbers here, in one order.
        var tags = Array.ConvertAll(pieces, static p => PieceIndex(p.Object.Name));
        var made = Island.Slices ? Task.Run(Make) : Task.FromResult(Make());
        shared[key] = new WeakReference<Task<Dressed>>(made);
        return made;

        Dressed Make() => Join(key, pieces, tags, meshName);
    }

    static Dressed Join(string key, SkinnedMeshRenderer[] pieces, int[] tags, string meshName)
    {
        using var sewing = new Sewing();
        for (var n = 0; n < pieces.Length; n++) sewing.Add(pieces[n], tags[n]);
        var robe = Array.Find(Robes, r => key.StartsWith(r.Key, StringComparison.Ordinal));
        if (robe is not null) CutHighlandCloth(robe, sewing);
        var light = meshName.EndsWith("LOD1", StringComparison.Ordinal);
        Tidy(sewing.Ranges, sewing.Positions.Span, sewing.Normals.Span, sewing.Triangles, light);
        if (robe is not null) TrimHighlandUndergarment(robe, sewing);
        var mesh = sewing.ToMesh(meshName);
        // The full one is only seen from near.
        if (light) mesh.AddCoarseLevel();
        return new Dressed(mesh, [.. sewing.Bones]);
    }

    /// <summary>A mesh of some pieces of a model, which nobody shares.</summary>
    public static Mesh Join(SceneObject template, bool light, params IEnumerable<string> names)
    {
        var pieces = Model.Of(template)!.Choose(names);
        return Join("", pieces, Array.ConvertAll(pieces, static p => PieceIndex(p.Object.Name)), light ? "Villager LOD1" : "Villager").Mesh;
    }

    /// <summary>A body in just these pieces. Each vertex carries the place of its piece among them.</summary>
    public static Dressed Join(SkinnedMeshRenderer[] pieces) => Join("", pieces, [.. Enumerable.Range(0, pieces.Length)], "Villager");

    /// <summary>Pieces on their way to becoming one mesh.</summary>
    sealed class Sewing : IDisposable
    {
        /// <summary>What no step changes but the cut, packed as the mesh holds it.</summary>
        [StructLayout(LayoutKind.Sequential, Pack = 4)]
        struct Vertex
        {
            public Vector3 Position;
            public Bytes Normal;
            public Vector2 Uv;
            public float Tag;
            public Vector4 Weights;
            public Bytes Bones;
        }

        readonly record struct Bytes(byte X, byte Y, byte Z, byte W = 0);

        static readonly VertexLayout layout = VertexLayout.Of(
            new(VertexAttribute.Position, VertexFormat.Float32, 3, 0),
            new(VertexAttribute.Normal, VertexFormat.SNorm8, 4, 0),
            new(VertexAttribute.Uv0, VertexFormat.Float32, 2, 0),
            new(VertexAttribute.Uv2, VertexFormat.Float32, 1, 0),
            new(VertexAttribute.BoneWeights, VertexFormat.Float32, 4, 0),
            new(VertexAttribute.BoneIndices, VertexFormat.UInt8, 4, 0));

        public readonly GrowList<Vector3> Positions = new(), Normals = new();
        public readonly GrowList<Vector2> Uvs = new();
        public readonly GrowList<int> Triangles = new();
        public readonly List<PieceRange> Ranges = [];
        public readonly List<string> Bones = [];

        readonly GrowList<Vector4> weights = new(), bones = new();
        readonly List<Matrix4x4> bindPoses = [];

        /// <summary>The number of the piece in each range.</summary>
        readonly List<int> tags = [];

        public void Add(SkinnedMeshRenderer piece, int tag)
        {
            if (piece.Mesh is not { } mesh) return;
            int first = Positions.Count, count = mesh.VertexCount, firstIndex = Triangles.Count;
            mesh.Read(VertexAttribute.Position, Positions.Append(count));
            mesh.Read(VertexAttribute.Normal, Normals.Append(count));
            mesh.Read(VertexAttribute.Uv0, Uvs.Append(count));
            mesh.Read(VertexAttribute.BoneWeights, weights.Append(count));
            mesh.Read(VertexAttribute.BoneIndices, bones.Append(count));

            // The first piece on a bone decides how it is bound.
            var slots = new int[piece.Bones.Length];
            for (var b = 0; b < slots.Length; b++)
            {
                var name = piece.Bones[b]?.Name ?? "";
                slots[b] = Bones.IndexOf(name);
                if (slots[b] >= 0) continue;
                slots[b] = Bones.Count;
                Bones.Add(name);
                bindPoses.Add(mesh.BindPoses[b]);
            }
            foreach (ref var b in bones.From(first)) b = new Vector4(slots[(int)b.X], slots[(int)b.Y], slots[(int)b.Z], slots[(int)b.W]);

            foreach (var part in mesh.SubMeshes)
            {
                var list = Triangles.Append(part.IndexCount);
                mesh.ReadIndices(part.IndexStart, list);
                foreach (ref var i in list) i += part.BaseVertex + first;
            }
            Ranges.Add(new PieceRange(piece.Object.Name, first, Positions.Count, firstIndex, Triangles.Count));
            tags.Add(tag);
        }

        public Mesh ToMesh(string name)
        {
            var mesh = new Mesh(name) { BindPoses = [.. bindPoses] };
            mesh.Allocate(Positions.Count, layout);
            var to = mesh.Stream<Vertex>(0);
            for (var r = 0; r < Ranges.Count; r++)
                for (var v = Ranges[r].firstVertex; v < Ranges[r].endVertex; v++)
                {
                    var n = 127 * Maths.Normalise(Normals[v]);
                    var b = bones[v];
                    to[v] = new Vertex
                    {
                        Position = Positions[v],
                        Normal = new Bytes((byte)(sbyte)Maths.Round(n.X), (byte)(sbyte)Maths.Round(n.Y), (byte)(sbyte)Maths.Round(n.Z)),
                        Uv = Uvs[v],
                        Tag = tags[r],
                        Weights = weights[v],
                        Bones = new Bytes((byte)b.X, (byte)b.Y, (byte)b.Z, (byte)b.W),
                    };
                }
            mesh.SetIndices(Triangles.Span, Positions.Count > 65000);
            mesh.RecalculateBounds();
            return mesh;
        }

        public void Dispose()
        {
            Positions.Release();
            Normals.Release();
            Uvs.Release();
            Triangles.Release();
            weights.Release();
            bones.Release();
        }
    }
}
