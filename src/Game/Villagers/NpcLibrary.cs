using System.Collections.Concurrent;
using System.Text.Json;

namespace Reedhaven;

/// <summary>
/// People without bones: each is a short film of whole meshes. A catalogue names them all; the meshes of one are made when
/// somebody first needs that body, and then all who have it share them.
/// </summary>
public sealed partial class NpcLibrary
{
    /// <summary>One body of the catalogue.</summary>
    public sealed class Entry
    {
        public string key = "", name = "";

        /// <summary>"walk" for those that go about; all others stand.</summary>
        public string kind = "";
        public int frames, tris;

        /// <summary>Frames a second of who stands; units a second of who walks, and how far one round of the frames goes.</summary>
        public float fps, speed, stride;
        public float height;

        /// <summary>Costs much to draw.</summary>
        public bool heavy;

        /// <summary>For each part of the mesh its picture, and what it is.</summary>
        public string[] materials = [], matnames = [];
    }

    /// <summary>A body that is ready to be shown.</summary>
    public sealed class Type
    {
        public required Entry e;
        public required Mesh[] frames;
        public required Material[] materials;

        /// <summary>The frame in which the feet are closest together.</summary>
        public int standFrame;

        /// <summary>The height of the soles in the first frame.</summary>
        public float footY;

        /// <summary>The top of the head in each frame.</summary>
        public required Vector3[] head;

        /// <summary>For those that were made looking aside.</summary>
        public Quaternion turn = Quaternion.Identity;

        public bool Walk => e.kind == "walk";

        /// <summary>The mesh of a frame. Each goes to the graphics device when it is first shown, so that no moment has to take them all.</summary>
        public Mesh Frame(int f)
        {
            frames[f].UploadAndFree();
            return frames[f];
        }

        /// <summary>The top of the head as seen from between the feet.</summary>
        public Vector3 Crown(int f) => Vector3.Transform(head[f], turn) - new Vector3(0, footY, 0);
    }

    static NpcLibrary? instance;

    public readonly List<Entry> walkers = [], actors = [];
    readonly Dictionary<string, Type> types = [];
    readonly Dictionary<string, Material> mats = [];
    readonly Shader shader;

    public static NpcLibrary Get(Shader shader) => instance ??= new NpcLibrary(shader);

    public static void Reset() => instance = null;

    NpcLibrary(Shader shader)
    {
        this.shader = shader;
        if (Resources.Load<string>("NPC/npc") is not { } text) return;
        foreach (var e in Catalogue(text)) (e.kind == "walk" ? walkers : actors).Add(e);
    }

    /// <summary>The bodies of a catalogue in its order; none when it is damaged.</summary>
    public static List<Entry> Catalogue(string text)
    {
        var items = new List<Entry>();
        try
        {
            using var all = JsonDocument.Parse(text);
            foreach (var member in all.RootElement.EnumerateObject())
            {
                var e = Json.Read<Entry>(member.Value.GetRawText());
                e.key = member.Name;
                items.Add(e);
            }
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException)
        {
            Log.Warning($"[NpcLibrary] the catalogue is damaged: {e.Message}");
            items.Clear();
        }
        return items;
    }

    /// <summary>Films that were read ahead of their first use.</summary>
    static readonly ConcurrentDictionary<string, Film> ahead = new();

    /// <summary>Reads all who only stand about, for a game that must not wait for them later. Any thread may do it.</summary>
    public static void ReadAhead()
    {
        if (Resources.Load<string>("NPC/npc") is not { } text) return;
        Parallel.ForEach(Catalogue(text).Where(static e => e.kind != "walk"), static e =>
        {
            if (FilmOf(e) is { } film) ahead[e.key] = film;
        });
    }

    static Film? FilmOf(Entry e)
    {
        var path = "NPC/" + e.key;
        if (Resources.Load<byte[]>(path) is not { } file) return null;
        try { return Read(file, e.key); }
        catch (FormatException damage)
        {
            Log.Once($"[NpcLibrary] \"{e.key}\" is damaged: {damage.Message}");
            return null;
        }
        finally { Resources.Release<byte[]>(path); }
    }

    /// <summary>The body of an entry, or null when its frames are missing or damaged.</summary>
    public Type? Load(Entry e)
    {
        if (types.TryGetValue(e.key, out var known)) return known;
        if (!ahead.TryRemove(e.key, out var film)) film = FilmOf(e);
        if (film is null) return null;
        var materials = new Material[film.Parts];
        for (var s = 0; s < materials.Length; s++) materials[s] = MaterialFor(s < e.materials.Length ? e.materials[s] : "");
        return types[e.key] = new Type { e = e, frames = film.Frames, materials = materials, head = film.Heads, footY = film.FootY, standFrame = film.StandFrame };
    }

    /// <summary>The one material of a picture; without a name it has none.</summary>
    public Material MaterialFor(string? tex)
    {
        tex ??= "";
        if (mats.TryGetValue(tex, out var known)) return known;
        var m = new Material(shader, "NPC " + tex);
        if (tex.Length > 0 && Resources.Load<Texture>("NPC/tex/" + Path.GetFileNameWithoutExtension(tex)) is { } picture) m.MainTexture = picture;
        return mats[tex] = m;
    }
}
