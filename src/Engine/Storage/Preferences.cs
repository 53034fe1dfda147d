using System.Globalization;

namespace Reedhaven.Engine;

/// <summary>Small settings by key, kept in memory and written when saved, at pause and at quit.</summary>
public static class Preferences
{
    sealed class Store { public List<Entry> preferences = []; }
    sealed class Entry { public string key = ""; public string value = ""; }

    static SortedDictionary<string, string>? loaded;
    static bool changed;

    /// <summary>The store exists, but something has kept it from being read so far. It must not be written over.</summary>
    static bool unread;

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

    /// <summary>Writes everything to the store.</summary>
    public static void Save()
    {
        if (!changed || unread && !ReadLate()) return;
        var store = new Store();
        foreach (var (key, value) in Values) store.preferences.Add(new Entry { key = key, value = value });
        try
        {
            Files.Replace(StorePath, Json.Write(store));
            changed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Preferences] not written: {e.Message}");
        }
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
        var path = StorePath;
        unread = false;
        if (!File.Exists(path)) return values;
        try
        {
            foreach (var e in Json.Read<Store>(Files.ReadText(path)).preferences)
                if (e is not null) values[e.key] = e.value;
        }
        catch (Exception e) when (e is FormatException or OversizedFileException) { SetAside(path, e.Message); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            unread = true;
            Log.Once($"[Preferences] {path} cannot be read just now and stays as it is: {e.Message}");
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

    static void SetAside(string path, string problem)
    {
        var aside = path + ".damaged";
        try
        {
            File.Move(path, aside, overwrite: true);
            Log.Warning($"[Preferences] {path} is damaged and now lies at {aside}; all settings start anew. {problem}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Preferences] {path} cannot be read; all settings start anew. {problem}");
        }
    }
}
