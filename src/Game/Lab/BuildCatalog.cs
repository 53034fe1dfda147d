using System.Collections;

namespace Reedhaven;

/// <summary>The list of all pieces that the building lab can place.</summary>
public sealed partial class BuildCatalog
{
    static readonly string[] usual = ["房屋", "亭塔", "门墙", "桥", "构件", "地面", "小品", "院落", "院落构件", "院落外景", "院落室内", "花木"];

    public List<Entry> entries = [];

    /// <summary>Names of the shelves, where they are not the usual ones.</summary>
    public string[] groups = [];

    /// <summary>Pictures of the ground that paths can be laid with.</summary>
    public Texture[] ground = [];

    public string[] GroupNames => groups.Length > 0 ? groups : usual;

    readonly Dictionary<string, Entry> byId = [];
    int indexed;

    /// <summary>The first piece of that name, or none.</summary>
    public Entry? Find(string id)
    {
        if (indexed > entries.Count)
        {
            byId.Clear();
            indexed = 0;
        }
        for (; indexed < entries.Count; indexed++) byId.TryAdd(entries[indexed].id, entries[indexed]);
        return byId.GetValueOrDefault(id);
    }

    /// <summary>The piece that a list asks for; the log names each that is missing once.</summary>
    public Entry? Need(string id)
    {
        var found = Find(id);
        if (found is null) Log.Once($"[Catalogue] there is no piece \"{id}\"");
        return found;
    }

    /// <summary>Makes the objects of these pieces on all cores, before one after the other is cloned. Who looks on sees frames meanwhile.</summary>
    public static IEnumerator Prepare(IEnumerable<Entry> pieces)
    {
        var missing = pieces.Where(static e => !e.IsMade).Distinct().ToArray();
        if (missing.Length == 0) yield break;
        var making = Task.Run(() => Parallel.ForEach(missing, static e => _ = e.prefab));
        while (Island.Slices && !Island.Veiled && !making.IsCompleted) yield return null;
        making.GetAwaiter().GetResult();
    }

    /// <summary>All pieces that can take the place of this one, itself included.</summary>
    public List<Entry> Family(Entry e) => e.family is { Length: > 0 } family ? entries.FindAll(other => other.family == family) : [e];

    /// <summary>The piece is a lamp.</summary>
    public static bool Glows(Entry? e) =>
        e is not null && (e.id.Contains("Lantern") || e.id.Contains("Lamp") || e.name.Contains('灯'));
}
