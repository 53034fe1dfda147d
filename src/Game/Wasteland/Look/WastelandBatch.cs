using System.Collections;

namespace Reedhaven;

/// <summary>
/// Draws small pieces that stay where they are as a few joined meshes, a handful for each chunk of the map. Such a piece has
/// no object of its own. Each set of pieces is handed over whole, and only chunks in which something changed are joined anew.
/// </summary>
public static class WastelandBatch
{
    /// <summary>Cells along a chunk, and the most vertices that a piece may have.</summary>
    public const int Size = 16, MostVertices = 3000;

    /// <summary>How long a metre of the art is in the world.</summary>
    public const float Metre = 0.155f;

    /// <summary>What is lower than this throws no shadow, and what is lower than the other is gone from afar.</summary>
    public const float FlatBelow = 0.2f, TinyBelow = 0.09f;
    public const int TinyLayer = 29;

    /// <summary>A model with its pivot at a place, in the space of the set's root.</summary>
    /// <param name="same">It looks as it does by itself, shadow and rust included, since the player has seen it so.</param>
    public readonly record struct Piece(BuildCatalog.Entry e, Vector3 at, Quaternion rot, float s, bool dusty, bool same = false);

    readonly record struct Part(Mesh mesh, Material mat, Matrix4x4 local);

    sealed class Chunk
    {
        public int sig;
        public readonly List<SceneObject> objs = [];
    }

    /// <summary>What is joined into one mesh.</summary>
    readonly record struct Pile(Material Material, bool Flat, bool Tiny);

    static readonly Dictionary<(string Set, int Id), Chunk> chunks = [];
    static readonly Dictionary<string, List<Part>?> parts = [];
    static readonly Dictionary<Material, Material> dustyOf = [];

    // Used again by each call
    static readonly Dictionary<int, List<Piece>> groups = [];
    static readonly Dictionary<Pile, GeoBuilder> piles = [];

    public static bool Mergeable(BuildCatalog.Entry? e) => PartsOf(e) is not null;

    /// <summary>Whether a batch may still need to read the mesh.</summary>
    public static bool UsesMesh(Mesh m)
    {
        foreach (var list in parts.Values)
            if (list is not null)
                foreach (var p in list)
                    if (p.mesh == m) return true;
        return false;
    }

    /// <summary>Makes a set consist of these pieces and no others.</summary>
    public static void Set(SceneObject? root, string set, IReadOnlyList<Piece>? pieces)
    {
        for (var steps = SetSteps(root, set, pieces); steps.MoveNext();) { }
    }

    /// <summary>The same, which gives way where a frame is full.</summary>
    public static IEnumerator SetSteps(SceneObject? root, string set, IReadOnlyList<Piece>? pieces)
    {
        if (pieces is null || !root.Alive()) yield break;
        // A build that was given up may have left some.
        foreach (var group in groups.Values) group.Clear();
        foreach (var piece in pieces)
        {
            if (piece.e is not { id.Length: > 0 }) continue;
            var id = IdOf(piece.at);
            if (!groups.TryGetValue(id, out var group)) groups[id] = group = [];
            group.Add(piece);
        }

        foreach (var (id, group) in groups)
        {
            if (group.Count == 0) continue;
            var signature = Signature(group);
            if (!chunks.TryGetValue((set, id), out var chunk)) chunks[(set, id)] = chunk = new Chunk();
            else if (chunk.sig == signature && chunk.objs.TrueForAll(static o => o.Alive())) continue;
            chunk.sig = signature;
            Clear(chunk.objs);
            Join(root, CentreOf(id), group, chunk.objs);
            if (Island.Slices && Island.OverBudget()) yield return null;
        }
        foreach (var (key, chunk) in chunks)
        {
            if (key.Set != set || groups.TryGetValue(key.Id, out var group) && group.Count > 0) continue;
            Clear(chunk.objs);
            chunks.Remove(key);
        }
    }

    /// <summary>Takes a whole set away.</summary>
    public static void ResetSet(string set)
    {
        foreach (var (key, chunk) in chunks)
        {
            if (key.Set != set) continue;
            Clear(chunk.objs);
            chunks.Remove(key);
        }
        foreach (var (id, list) in parts)
            if (list is not null && !AllAlive(list)) parts.Remove(id);
        foreach (var (from, copy) in dustyOf)
            if (!from.Alive() || !copy.Alive()) dustyOf.Remove(from);
    }

    /// <summary>Takes all sets away, with everything that was remembered about models.</summary>
    public static void Reset()
    {
        foreach (var chunk in chunks.Values) Clear(chunk.objs);
        foreach (var copy in dustyOf.Values) copy.Destroy();
        foreach (var pile in piles.Values) pile.Release();
        chunks.Clear();
        parts.Clear();
        dustyOf.Clear();
        piles.Clear();
    }

    /// <summary>The number of the chunk in which a place lies.</summary>
    internal static int IdOf(Vector3 at) => Maths.Floor(at.X / Size) + Maths.Floor(at.Z / Size) * 4096;

    static Vector3 CentreOf(int id)
    {
        var z = id + 2048 >> 12;
        return new Vector3((id - z * 4096 + 0.5f) * Size, 0.35f, (z + 0.5f) * Size);
    }

    /// <summary>A sum, so that the same pieces in another order are no change.</summary>
    static int Signature(List<Piece> group)
    {
        var sum = 17 + group.Count;
        foreach (var p in group) sum += HashCode.Combine(p.e.id, p.at, p.rot, p.s);
        return sum;
    }

    static bool AllAlive(List<Part> list) => list.TrueForAll(static p => p.mesh is { IsDestroyed: false, Readable: true } && p.mat.Alive());

    static List<Part>? PartsOf(BuildCatalog.Entry? e)
    {
        if (e is not { id.Length: > 0 }) return null;
        if (parts.TryGetValue(e.id, out var known) && (known is null || AllAlive(known))) return known;
        return parts[e.id] = e.prefab is { } model ? Take(model) : null;
    }

    static List<Part>? Take(SceneObject model)
    {
        var renderers = new List<MeshRenderer>();
        model.GetAll(renderers);
        if (renderers.Exists(static r => r is SkinnedMeshRenderer or ParticleSystem)) return null;

        var found = new List<Part>();
        var vertices = 0;
        foreach (var r in renderers)
        {
            if (!r.Enabled || !r.Object.Active) continue;
            if (r.Mesh is not { IsDestroyed: false, Readable: true } mesh) return null;
            for (var sub = 0; sub < Math.Min(mesh.SubMeshes.Count, r.Materials.Length); sub++)
            {
                if (!r.Materials[sub].Alive()) continue;
                // The builder takes whole meshes, and keeps the colours of those with that ending.
                var whole = mesh.SubMeshes.Count == 1 && mesh.Name.EndsWith(".baked", StringComparison.Ordinal);
                var part = whole ? mesh : Mesh.Combine($"{mesh.Name} {sub}.baked", [new MeshPart(mesh, sub, Matrix4x4.Identity)]);
                found.Add(new Part(part, r.Materials[sub], model.WorldToLocal * r.Object.LocalToWorld));
                vertices += part.VertexCount;
            }
        }
        return found.Count == 0 || vertices > MostVertices ? null : found;
    }

    /// <summary>Puts joined meshes of some pieces under a root, around a point near them.</summary>
    internal static void Join(SceneObject root, Vector3 centre, List<Piece> pieces, List<SceneObject> into)
    {
        var inverse = Matrix4x4.TRS(centre, Quaternion.Identity, new Vector3(Metre)).Inverse();
        foreach (var piece in pieces)
        {
            if (PartsOf(piece.e) is not { } list) continue;
            var height = piece.e.size.Y * piece.s;
            var place = inverse * Matrix4x4.TRS(piece.at, piece.rot, new Vector3(piece.s));
            // Rust and dirt follow the shape of a single piece, and no two neighbours rust alike.
            var each = piece.same ? 1e-6f : 1 + Noise.Hash(Maths.Round(piece.at.X * 50), Maths.Round(piece.at.Z * 50), 61);
            foreach (var part in list)
            {
                var pile = new Pile(piece.dusty ? Dusty(part.mat) : part.mat, !piece.same && height < FlatBelow, !piece.same && height < TinyBelow);
                if (!piles.TryGetValue(pile, out var builder)) piles[pile] = builder = new GeoBuilder(pile.Material.Name);
                var first = builder.Count;
                builder.Add(part.mesh, place * part.local, Colours.White);
                GeoBuilder.Source(part.mesh, false).v.CopyTo(builder.bb.From(first));
                builder.aux.From(first).Fill(new Vector2(each, 0));
            }
        }

        foreach (var (pile, builder) in piles)
        {
            if (builder.Empty) continue;
            var batch = new SceneObject("Batch", root) { LocalPosition = centre, LocalScale = new Vector3(Metre), Layer = pile.Tiny ? TinyLayer : 0 };
            var r = batch.Add<MeshRenderer>();
            (r.Mesh, r.Material, r.Shadows) = (builder.ToMesh("Batch " + pile.Material.Name), pile.Material, pile.Flat ? ShadowCasting.Off : ShadowCasting.On);
            r.Mesh.UploadAndFree();
            into.Add(batch);
            builder.Release();
        }
    }

    /// <summary>The same material under a layer of sand.</summary>
    static Material Dusty(Material m)
    {
        if (dustyOf.TryGetValue(m, out var known) && known.Alive()) return known;
        var copy = new Material(m);
        if (m.Has("_Dust")) copy.Set("_Dust", WastelandTown.DustOnRubbish);
        return dustyOf[m] = copy;
    }

    /// <summary>Takes joined meshes away.</summary>
    internal static void Clear(List<SceneObject> joined)
    {
        foreach (var o in joined)
        {
            if (!o.Alive()) continue;
            o.Get<MeshRenderer>()?.Mesh?.Destroy();
            o.Destroy();
        }
        joined.Clear();
    }
}
