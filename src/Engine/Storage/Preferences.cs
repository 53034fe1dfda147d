using System.Globalization;

namespace Reedhaven.Engine;

/// <summary>Small settings by key, kept in memory and written when saved, at pause and at quit.</summary>
public static class Preferences
{
    /// <summary>What became of a damaged store.</summary>
    public enum News { None, Restored, Lost }

    sealed class Store { public List<Entry>? preferences; }
    sealed class Entry { public string key = ""; public string value = ""; }

    static SortedDictionary<string, string>? loaded;
    static bool changed;

    /// <summary>The store exists, but something has kept it from being read so far. It must not be written over.</summary>
    static bool unread;

    static KeptFile store = new(StorePath);
    static News news;

    static SortedDictionary<string, string> Values => loaded ??= Load();
    static string StorePath => Path.Combine(Files.DataFolder, "preferences.json");

    public static int Int(string key, int fallback = 0) =>
        Values.TryGetValue(key, out var v) && int.TryParse(v, CultureInfo.InvariantCulture, out var n) ? n : fallback;

    public static float Float(string key, float fallback = 0) =>
        Values.TryGetValue(key, out var v) && float.TryParse(v, CultureInfo.InvariantCulture, out var n) ? n : fallback;

    public static string String(string key, string fallback = "") => Values.GetValueOrDefault(key, fallback);

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, string value)
    {
        if (Values.TryGetValue(key, out var old) && old == value) return;
        Values[key] = value;
        changed = true;
    }

    public static bool Has(string key) => Values.ContainsKey(key);
    public static void Delete(string key) => changed |= Values.Remove(key);
    public static void DeleteAll()
    {
        changed |= Values.Count > 0;
        Values.Clear();
    }

    /// <summary>Writes everything to the store; false when it is nowhere safe.</summary>
    public static bool Save()
    {
        if (!changed) return true;
        if (unread && !ReadLate()) return false;
        var entries = Values.Select(static v => new Entry { key = v.Key, value = v.Value }).ToList();
        var safe = store.Write(Json.Write(new Store { preferences = entries }));
        changed = !safe || store.Waits;
        return safe;
    }

    /// <summary>What the player has to be told, once.</summary>
    public static News TakeNews()
    {
        _ = Values;
        var told = news;
        news = News.None;
        return told;
    }

    /// <summary>Forgets what is in memory and reads the store again, as the next start of the program will.</summary>
    public static void Reload()
    {
        loaded = null;
        changed = unread = false;
    }

    static SortedDictionary<string, string> Load()
    {
        var values = new SortedDictionary<string, string>(StringComparer.Ordinal);
        store = new KeptFile(StorePath);
        unread = false;
        try
        {
            var found = store.Read(text =>
            {
                var entries = Json.Read<Store>(text).preferences ?? throw new FormatException("It holds no preferences");
                values.Clear();
                foreach (var e in entries)
                    if (e is not null) values[e.key] = e.value;
            }, insists: true);
            changed |= found is KeptFile.State.Waited or KeptFile.State.Restored;
            if (found == KeptFile.State.Restored) news = News.Restored;
            if (found == KeptFile.State.Lost) news = News.Lost;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            unread = true;
            Log.Once($"[Preferences] {StorePath} cannot be read just now and stays as it is: {e.Message}");
        }
        return values;
    }

    /// <summary>Tries once more to read the store; what was set meanwhile holds.</summary>
    static bool ReadLate()
    {
        var since = Values;
        var stored = Load();
        if (unread) return false;
        foreach (var (key, value) in since) stored[key] = value;
        loaded = stored;
        return true;
    }
}
