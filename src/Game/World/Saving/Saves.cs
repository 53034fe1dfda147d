using System.Globalization;

namespace Reedhaven;

/// <summary>
/// The save slots of a world: an index, one file and one picture for each slot. Every write replaces its file in one
/// step and keeps the version before.
/// </summary>
public static partial class Saves
{
    /// <summary>How a slot without data begins.</summary>
    public enum Start { Sample, Sea }

    /// <summary>One slot as the index stores it; times are Unix seconds.</summary>
    public sealed class Entry
    {
        public string id = "";
        public string name = "";
        public string start = "";
        public long created;
        public long updated;
    }

    public sealed class Index
    {
        public List<Entry?> saves = [];
    }

    /// <summary>Slots of one world.</summary>
    public const int Max = 12;

    /// <summary>Letters as a reader counts them, each of which may be made of many characters.</summary>
    public const int NameLength = 16;
    const int NameChars = 12 * NameLength;

    static Index? cache;
    static (WorldTheme Theme, string Root) cachedFor;
    static KeptFile indexFile = new(IndexPath);

    /// <summary>The slot opened in a run that must not write; the stored choice stays.</summary>
    static (string Key, string Id) openedUnwritten;

    /// <summary>Slot "1" stands for the single file of earlier versions, which is read but never written.</summary>
    static bool legacyOnly;

    /// <summary>Slots are read, but nothing is written or deleted.</summary>
    public static bool ReadOnly => App.HasArgument("-noSave");
    public static string Root => Files.DataFolder;
    static WorldTheme Theme => Island.Theme;

    public static string Dir => Path.Combine(Root, Island.Kind.SaveFolder);
    public static string Legacy => Path.Combine(Root, Island.Kind.LegacySave);
    public static string ActiveKey => "rh.save." + Island.Kind.SaveKey;
    public static string StartKey => "rh.save.start." + Island.Kind.SaveKey;
    public static string IndexPath => Path.Combine(Dir, "index.json");
    public static string PathOf(string id) => Path.Combine(Dir, id + ".json");
    public static string PicturePath(string id) => Path.Combine(Dir, id + ".jpg");

    public static long Now => Clock.Calendar.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>The files from which a path can be read, best first.</summary>
    public static IEnumerable<string> SaveCopies(string path) => KeptFile.Copies(path);

    public static bool HasData(string path) => SaveCopies(path).Any(File.Exists);
    public static bool IsLegacyPath(string path) => path == Legacy;

    /// <summary>Replaces a file in one step. The content before becomes the backup.</summary>
    public static void WriteAtomic(string path, string json) => Files.Replace(path, json, path + ".bak");

    /// <summary>Slot ids are positive numbers written without any ornament.</summary>
    public static bool SlotNumber(string? id, out int n) =>
        int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out n) && n > 0 && n.ToString(CultureInfo.InvariantCulture) == id;

    public static Index Load()
    {
        if (cache is not null && cachedFor == (Theme, Root)) return cache;
        legacyOnly = false;
        var index = ReadIndex(out var changed);
        try
        {
            if (!ReadOnly) Files.Tidy(Dir);
            changed |= AddUnlisted(index);
            if (index.saves.Count == 0)
            {
                if (!ReadOnly && File.Exists(Legacy) && !HasData(PathOf("1")))
                {
                    Directory.CreateDirectory(Dir);
                    WriteAtomic(PathOf("1"), Files.ReadText(Legacy));
                }
                index.saves.Add(NewEntry("1"));
                legacyOnly = ReadOnly;
                changed = true;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Saves directory not recovered: " + e.Message);
            if (index.saves.Count == 0)
            {
                legacyOnly = ReadOnly || File.Exists(Legacy);
                index.saves.Add(NewEntry("1"));
                changed = true;
            }
        }
        cache = index;
        cachedFor = (Theme, Root);
        changed |= ListSetAside();
        if (changed) Write();
        return index;
    }

    /// <summary>Forgets the index in memory, as the next start of the program will.</summary>
    public static void Reload() => cache = null;

    static Index ReadIndex(out bool changed)
    {
        var index = new Index();
        indexFile = new KeptFile(IndexPath);
        var found = indexFile.Read(text =>
        {
            var read = Json.Read<Index>(text);
            var seen = new HashSet<string>();
            read.saves.RemoveAll(e => e is null || !SlotNumber(e.id, out _) || !seen.Add(e.id));
            index = read.saves.Count > 0 ? read : throw new FormatException("It lists no save");
        }, insists: false);
        if (found == KeptFile.State.Restored) Toolbar.Tell(Loc.T("存档的目录坏了，已从备份恢复。"));
        if (found == KeptFile.State.Lost) Toolbar.Tell(Loc.T("存档的目录坏了，已按文件重新列出，名字要重新起。"));
        changed = found != KeptFile.State.Whole;
        return index;
    }

    /// <summary>Lists slot files that the index lacks.</summary>
    static bool AddUnlisted(Index index)
    {
        if (!Directory.Exists(Dir)) return false;
        var found = new SortedSet<int>();
        foreach (var file in Directory.EnumerateFiles(Dir, "*.json*"))
            if (SlotNumber(Path.GetFileName(file).Split('.')[0], out var n) && HasData(PathOf(Name(n)))) found.Add(n);
        var before = index.saves.Count;
        foreach (var n in found)
            if (!index.saves.Exists(e => e!.id == Name(n))) index.saves.Add(NewEntry(Name(n)));
        return index.saves.Count != before;
    }

    static string Name(int n) => n.ToString(CultureInfo.InvariantCulture);
    static Entry NewEntry(string id) => new() { id = id, created = Now, updated = Now };

    /// <summary>Writes the index; false when that failed.</summary>
    /// <param name="mayWait">The refuge is good enough.</param>
    public static bool Write(bool mayWait = true)
    {
        if (ReadOnly) return true;
        // An index without data behind it would hide the earlier save from the next start, which may succeed.
        return !legacyOnly && indexFile.Write(Json.Write(cache!), mayWait);
    }

    public static IReadOnlyList<Entry> All => Load().saves!;
    public static Entry? Find(string? id) => Load().saves.Find(e => e!.id == id);
    public static string ActiveId => Find(ReadOnly && openedUnwritten.Key == ActiveKey ? openedUnwritten.Id : Preferences.String(ActiveKey))?.id ?? All[0].id;
    public static Entry? Active => Find(ActiveId);
    public static string ActivePath => legacyOnly && ActiveId == "1" ? Legacy : PathOf(ActiveId);
    public static bool Full => All.Count >= Max;

    public static string NameOf(Entry? entry)
    {
        if (entry is null) return "";
        if (!string.IsNullOrWhiteSpace(entry.name)) return entry.name;
        return Loc.F("存档 {0}", Load().saves.IndexOf(entry) + 1);
    }

    /// <summary>Notes that a slot was written just now.</summary>
    public static void Touched(string id, string path)
    {
        if (path != PathOf(id) || Find(id) is not { } entry) return;
        entry.updated = Now;
        Write();
    }

    /// <summary>A new slot, empty or as a copy of another; null when there is no room or the files refuse.</summary>
    public static string? Create(Start start, string? from, string? fromPath)
    {
        Load();
        if (Full) return null;
        var entry = NewEntry(FreeId());
        entry.start = start.ToString();
        if (from is not null && !ReadOnly)
        {
            try
            {
                var source = fromPath ?? PathOf(from);
                if (File.Exists(source)) WriteAtomic(PathOf(entry.id), Files.ReadText(source));
                if (File.Exists(PicturePath(from))) Files.Replace(PicturePath(entry.id), File.ReadAllBytes(PicturePath(from)));
                entry.name = CopyName(from);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning("Save not copied: " + e.Message);
                DeleteFiles(entry.id);
                return null;
            }
        }
        return Append(entry);
    }

    /// <summary>Copies of a slot without a name have none either.</summary>
    static string CopyName(string of) => Find(of)?.name is { } name && !string.IsNullOrWhiteSpace(name) ? Loc.F("{0} 副本", name) : "";

    /// <summary>A new slot holding a world that came from elsewhere.</summary>
    public static string? CreateFromJson(string? worldJson, string? name)
    {
        if (string.IsNullOrEmpty(worldJson)) return null;
        Load();
        if (Full) return null;
        var entry = NewEntry(FreeId());
        entry.start = nameof(Start.Sample);
        entry.name = Shorten(name);
        if (!ReadOnly)
        {
            try
            {
                Directory.CreateDirectory(Dir);
                WriteAtomic(PathOf(entry.id), worldJson);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning("Shared save not written: " + e.Message);
                return null;
            }
        }
        return Append(entry);
    }

    static string? Append(Entry entry)
    {
        cache!.saves.Add(entry);
        if (Write(mayWait: false)) return entry.id;
        cache.saves.Remove(entry);
        DeleteFiles(entry.id);
        return null;
    }

    /// <summary>Deletes all that belongs to a slot; false when something could not be deleted.</summary>
    static bool DeleteFiles(string id)
    {
        try
        {
            foreach (var copy in SaveCopies(PathOf(id))) File.Delete(copy);
            File.Delete(DamagedPath(PathOf(id)));
            File.Delete(PicturePath(id));
            Refuge.Clear(PathOf(id));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Save not deleted: " + e.Message);
            return false;
        }
    }

    /// <summary>The smallest id that neither the index nor a forgotten file uses.</summary>
    static string FreeId()
    {
        for (var n = 1; ; n++)
            if (Find(Name(n)) is null && !HasData(PathOf(Name(n)))) return Name(n);
    }

    /// <summary>Makes a slot the one that opens next; the caller loads the scene anew.</summary>
    public static void Open(string id)
    {
        if (Find(id) is null) return;
        if (ReadOnly)
        {
            openedUnwritten = (ActiveKey, id);
            return;
        }
        Preferences.Set(ActiveKey, id);
        Preferences.Save();
    }

    public static void Rename(string id, string? name)
    {
        if (Find(id) is not { } entry) return;
        entry.name = Shorten(name);
        Write();
    }

    /// <summary>As many whole letters as a name may have.</summary>
    public static string Shorten(string? name)
    {
        var text = (name ?? "").Trim();
        var length = 0;
        for (var letters = 0; letters < NameLength && length < text.Length; letters++)
        {
            var next = StringInfo.GetNextTextElementLength(text, length);
            if (length + next > NameChars) break;
            length += next;
        }
        return text[..length];
    }

    public static bool Delete(string id)
    {
        Load();
        if (ReadOnly || id == ActiveId || All.Count < 2 || Find(id) is not { } entry || !DeleteFiles(id)) return false;
        cache!.saves.Remove(entry);
        if (Theme != WorldTheme.Wasteland) Wishes.ForgetIsland(id);
        Write();
        return true;
    }

    /// <summary>Whether a slot without data begins as open sea.</summary>
    public static bool StartFor(string id)
    {
        var start = Find(id)?.start is { Length: > 0 } own ? own : Preferences.String(StartKey);
        if (!ReadOnly) Preferences.Delete(StartKey);
        return start == nameof(Start.Sea);
    }
}
