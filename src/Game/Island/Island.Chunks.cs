using System.Collections;

namespace Reedhaven;

/// <summary>What the island builds by chunk. Each kind numbers its chunks itself, and the lists of their buckets are read in this order.</summary>
public enum Built { Trees, Bridges, Details, Rows, Plants, WaterPlants, Quays, Lanes, Bluffs, Terraces, Rocks }

// A chunk is built again only when something has changed that it is made of.
public sealed partial class Island
{
    /// <summary>A chunk that stands: a number for all that it is made of, and the bucket whose lists others read.</summary>
    readonly record struct Chunk(long Print, HouseParts? Bucket);

    /// <summary>Whatever is missing here disappears with the end of the build.</summary>
    readonly SortedDictionary<(Built What, int Number), Chunk> chunks =
        new(Comparer<(Built What, int Number)>.Create(static (a, b) => a.What != b.What ? a.What - b.What : a.Number - b.Number));
    readonly Dictionary<(MeshRenderer Whole, Built What, int Chunk), MeshRenderer> chunkParts = [];

    /// <summary>Meshes of finished chunks, shown together once the whole town is through.</summary>
    readonly List<Made> waiting = [];

    IEnumerable<HouseParts> Buckets => chunks.Values.Select(static c => c.Bucket).OfType<HouseParts>();

    /// <summary>One of the lists of all buckets.</summary>
    List<T> All<T>(Func<HouseParts, List<T>> list) => [.. Buckets.SelectMany(list)];

    HouseParts? Bucket(Built what, int chunk) => chunks.GetValueOrDefault((what, chunk)).Bucket;

    bool Stands(Built what, int chunk, long print) => chunks.TryGetValue((what, chunk), out var built) && built.Print == print;

    /// <summary>Builds a chunk unless it stands already; it is shown with the rest of the town.</summary>
    /// <param name="print">Stands for all that the chunk is made of; 0 for nothing at all.</param>
    internal void Build(Built what, int chunk, long print, Action<HouseParts> build)
    {
        if (print == 0) chunks.Remove((what, chunk));
        if (print == 0 || Stands(what, chunk, print)) return;
        var bucket = NewBucket();
        build(bucket);
        for (var finish = Finish(what, chunk, bucket, print); finish.MoveNext();) { }
    }

    /// <summary>Makes a chunk's meshes and lets go of its builders, which are several times larger. Nothing of it is shown yet.</summary>
    /// <param name="edited">It stood before, and few others are built with it.</param>
    IEnumerator Finish(Built what, int chunk, HouseParts bucket, long print = 0, bool edited = false)
    {
        var birds = App.IsPlaying ? Scene.First<Birds>() : null;
        foreach (var (whole, b, read, tangents) in PartsOf(bucket))
        {
            if (ChunkPart(whole, what, chunk, b.Empty) is not { } own) continue;
            b.Shown = own.Mesh;
            if (Make(own, b, own.Object.Name, tangents, edited) is not { } made) continue;
            b.Shown = made.Mesh;
            // What takes the place of a recent mesh is one too, also when all is built anew.
            made = made with { Recent = edited || own.Mesh is { Readable: true }, Chunk = (what, chunk) };
            waiting.Add(made);
            if (App.IsPlaying && made.Mesh is { } mesh)
            {
                if (made.Recent) recent.Add(mesh);
                // Birds look at a roof at once, for the copies of all roofs together are larger than the rest of a town.
                if (made.Recent || read && birds?.TakeRoof(own, mesh) != true) mesh.Upload();
                else mesh.UploadAndFree();
            }
            if (OverBudget()) yield return null;
        }
        bucket.ReleaseGeometry(keepLeaves: false);
        chunks[(what, chunk)] = new Chunk(print, bucket);
    }

    /// <summary>
    /// Every part that a bucket fills, with its builder, whether birds or walkers read its mesh, and whether a normal map asks
    /// for tangents. Textures that the bucket no longer has come with an empty builder.
    /// </summary>
    IEnumerable<(MeshRenderer Part, GeoBuilder Builder, bool Read, bool Tangents)> PartsOf(HouseParts p)
    {
        for (var n = 0; n < parts.Length; n++) yield return (parts[n], Fabric.All[n].In(p)!, Fabric.All[n].Read, false);
        foreach (var (key, part) in texFilters)
            if (!p.textured.ContainsKey(key)) yield return (part, new GeoBuilder(), false, false);
        foreach (var (key, b) in p.textured) yield return (TexFilter(key.texture, key.normal), b, false, key.normal is not null);
    }

    /// <summary>The copy of a part for one chunk; none is made for an empty builder.</summary>
    MeshRenderer? ChunkPart(MeshRenderer whole, Built what, int chunk, bool empty)
    {
        if (chunkParts.TryGetValue((whole, what, chunk), out var known) && known.Alive()) return known;
        if (empty) return null;
        var part = Show($"{whole.Object.Name} {what} {chunk}", null, ShadowCasting.Off, reflected: true);
        part.Object.Layer = whole.Object.Layer;
        part.Materials = whole.Materials;
        // Stonework of the ground is dear to draw twice and would only stripe itself
        part.Shadows = what >= Built.Quays && whole.Shadows == ShadowCasting.Near ? ShadowCasting.Off : whole.Shadows;
        part.ReceiveShadows = whole.ReceiveShadows;
        part.Enabled = whole.Enabled;
        return chunkParts[(whole, what, chunk)] = part;
    }

    void ShowFinishedChunks()
    {
        foreach (var made in waiting) Put(made);
        waiting.Clear();
    }

    /// <summary>Ends the build of any world: its chunks appear, and those that stand no more are cleared.</summary>
    void ShowChunks()
    {
        ShowFinishedChunks();
        foreach (var ((_, what, chunk), part) in chunkParts)
            if (part.Mesh is not null && !chunks.ContainsKey((what, chunk))) ClearMesh(part);
    }

    /// <summary>Forgets the chunks of a build that did not get to its end.</summary>
    void DropFinishedChunks()
    {
        foreach (var made in waiting)
        {
            made.Mesh?.Destroy();
            chunks.Remove(made.Chunk);
        }
        waiting.Clear();
    }

    /// <summary>The parts that feet may stand on: paving, quays and broken coasts, but no houses, and of bridges only the paving before them.</summary>
    internal IEnumerable<MeshRenderer> Walked =>
    [
        .. parts.Where(static (_, n) => Fabric.All[n].Read),
        .. chunkParts.Where(static p => p.Key.What is >= Built.Quays and <= Built.Terraces || p.Key is { What: Built.Bridges, Whole.Object.Name: "Paving" }).Select(static p => p.Value),
    ];
}
