/*
 * Logs a census of memory about 7 and 255 real seconds after its start, when one of the switches
 * in Boot asks for it. Schedule calls Write, which pulls the lines from Report one at a time, so
 * each part is measured just before it is logged. Report walks the live engine objects and the
 * scene, adds sizes to one Tally per sort and prints totals with the largest names. The GPU sum at
 * the end needs the tallies filled further up, so it has to stay last.
 */
using System.Globalization;

namespace Reedhaven;

/// <summary>Writes down what takes up memory, once early and once after a long while.</summary>
public sealed class MemoryCensus : Component
{
    /// <summary>Bytes by name, in the order in which the names came up.</summary>
    sealed class Tally
    {
        readonly Dictionary<string, long> bytes = [];
        /// <summary>
        /// Holds each key of bytes once, in order of arrival. OrderByDescending is stable, so names
        /// of equal size keep that order in Top.
        /// </summary>
        readonly List<string> names = [];

        public long Total { get; private set; }
        public int Count { get; private set; }

        public void Add(string name, long size)
        {
            // TryAdd fails on a known name, whose size then grows. Adding "Tree" with 3 and again
            // with 5 gives one name with 8, while Count becomes 2, since it counts calls and not
            // names.
            if (!bytes.TryAdd(name, size)) bytes[name] += size;
            else names.Add(name);
            Total += size;
            Count++;
        }

        public string Top(int n) => string.Join(" | ", names.OrderByDescending(name => bytes[name]).Take(n).Select(name => $"{name} {Mb(bytes[name]):0.0}"));
    }

    public static void Boot()
    {
        if (GpuBench.Wanted || Environment.GetEnvironmentVariable("RH_MEM_CENSUS") == "1" || App.HasArgument("-memCensus"))
            new SceneObject("MemoryCensus") { Kept = true }.Add<MemoryCensus>();
    }

    public override void OnStart() => Run(Schedule());

    static IEnumerator<Wait?> Schedule()
    {
        yield return Wait.RealSeconds(7);
        Write("7 s");
        // This wait begins after the first report, so 7 + 248 gives the 255.
        yield return Wait.RealSeconds(248);
        Write("255 s");
    }

    static double Mb(long bytes) => bytes / (double)(1 << 20);

    /// <summary>What objects of the same make have in common in their names: no number at the end.</summary>
    public static string Group(string? name)
    {
        if (string.IsNullOrEmpty(name)) return "(unnamed)";
        var dot = name.LastIndexOf('.');
        // Only a whole number after the last dot is cut: "Chunk.12" becomes "Chunk" and "Rock.1.2"
        // becomes "Rock.1", while "Mesh.v2" and ".5" stay as they are.
        return dot > 0 && int.TryParse(name.AsSpan(dot + 1), CultureInfo.InvariantCulture, out _) ? name[..dot] : name;
    }

    public static void Write(string when)
    {
        foreach (var line in Report(when)) Log.Info("[Mem] " + line);
    }

    static IEnumerable<string> Report(string when)
    {
        yield return "census at " + when;
        // GetTotalMemory(false) does not wait for a collection, so garbage not yet swept counts as
        // managed memory.
        yield return $"process {Mb(Environment.WorkingSet):0.0}  managed {Mb(GC.GetTotalMemory(false)):0.0}/{Mb(Diagnostics.ManagedHeap):0.0}  "
            + $"fragmented {Mb(GC.GetGCMemoryInfo().FragmentedBytes):0.0}  gfxObjects {Mb(LiveObjects.TotalBytes):0.0}";

        Tally meshes = new(), readable = new(), textures = new(), targets = new(), buffers = new(), sounds = new();
        foreach (var m in All<Mesh>())
        {
            var bytes = LiveObjects.BytesOf(m);
            meshes.Add(Group(m.Name) + (m.Readable ? " (+CPU)" : ""), bytes);
            // A readable mesh enters both tallies with the same bytes, once for the GPU and once
            // for its copy in main memory.
            if (m.Readable) readable.Add(Group(m.Name), bytes);
        }
        yield return $"meshes {meshes.Count}: GPU {Mb(meshes.Total):0.0}  CPU copies {Mb(readable.Total):0.0}";
        yield return "  meshes by name " + meshes.Top(16);
        yield return "  CPU copies by name " + readable.Top(30);

        // Textures always keep their pixels in main memory.
        foreach (var t in All<Texture>()) textures.Add($"{(t.Name.Length > 0 ? t.Name : t.Kind)} {t.Width}x{t.Height} {t.Format}", LiveObjects.BytesOf(t));
        yield return $"textures {textures.Count}: GPU {Mb(textures.Total):0.0}  CPU copies {Mb(textures.Total):0.0}";
        yield return "  textures by name " + textures.Top(16);

        foreach (var t in All<RenderTexture>()) targets.Add($"{t.Name} {t.Width}x{t.Height} {t.Format}{(t.Depth ? "+depth" : "")}", LiveObjects.BytesOf(t));
        var clips = All<Clip>();
        foreach (var c in clips.Where(static c => c.Bytes > 0)) sounds.Add(c.Name, c.Bytes);
        yield return $"sounds {clips.Count}, {sounds.Count} of them held: {Mb(sounds.Total):0.0}";
        yield return "  sounds by name " + sounds.Top(16);

        yield return $"render targets {targets.Count}: {Mb(targets.Total):0.0}";
        yield return "  targets " + targets.Top(24);

        var skinned = InScene<SkinnedMeshRenderer>();
        // Inactive renderers count here too, and one without a mesh adds 0. For 100,000 vertices,
        // 40 bytes each make 4,000,000 bytes, printed as 3.8.
        var vertices = skinned.Sum(static s => (long)(s.Mesh?.VertexCount ?? 0));
        yield return $"skinned renderers {skinned.Count} ({skinned.Count(static s => s.Mesh.Alive() && s.Object.ActiveWithParents)} active), "
            + $"{vertices / 1000}k vertices; at 40 bytes {Mb(vertices * 40):0.0}";

        yield return $"objects: game objects {Scene.Roots.Sum(Count)}, components {InScene<Component>().Count}, "
            + $"materials {All<Material>().Count}, shaders {All<Shader>().Count}, compute {All<ComputeShader>().Count}";

        // These buffers are not listed by name and only enter the sum below. The meadow's figure
        // is printed by itself and is not added to that sum.
        foreach (var b in All<GraphicsBuffer>()) buffers.Add(Group(b.Name), b.Bytes);
        var meadow = InScene<GrassField>().Sum(static g => g.BufferBytes) + InScene<FlowerField>().Sum(static f => f.BufferBytes);
        yield return $"meadow buffers {Mb(meadow):0.0}";
        yield return $"counted GPU {Mb(meshes.Total + textures.Total + targets.Total + buffers.Total):0.0} (meshes {Mb(meshes.Total):0.0}, "
            + $"textures {Mb(textures.Total):0.0}, targets {Mb(targets.Total):0.0}, buffers {Mb(buffers.Total):0.0})";
    }

    /// <summary>
    /// Counts the object and its whole subtree: a root with two childless children gives 3.
    /// </summary>
    static int Count(SceneObject o) => 1 + o.Children.Sum(Count);

    static List<T> All<T>() where T : EngineObject
    {
        var found = new List<T>();
        LiveObjects.List(found);
        return found;
    }

    static List<T> InScene<T>() where T : Component
    {
        var found = new List<T>();
        Scene.All(found, inactive: true);
        return found;
    }
}
