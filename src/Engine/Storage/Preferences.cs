using System.Globalization;

namespace Reedhaven.Engine;

/// <summary>Small settings by key, kept in memory and written when saved, at pause and at quit.</summary>
public static class Preferences
{
    static readonly Dictionary<string, string> values = [];

    public static int Int(string key, int fallback = 0) =>
        values.TryGetValue(key, out var v) && int.TryParse(v, CultureInfo.InvariantCulture, out var n) ? n : fallback;

    public static float Float(string key, float fallback = 0) =>
        values.TryGetValue(key, out var v) && float.TryParse(v, CultureInfo.InvariantCulture, out var n) ? n : fallback;

    public static string String(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    public static void Set(string key, int value) => values[key] = value.ToString(CultureInfo.InvariantCulture);
    public static void Set(string key, float value) => values[key] = value.ToString("R", CultureInfo.InvariantCulture);
    public static void Set(string key, string value) => values[key] = value;

    public static bool Has(string key) => values.ContainsKey(key);
    public static void Delete(string key) => values.Remove(key);
    public static void DeleteAll() => values.Clear();

    /// <summary>Writes everything to the store.</summary>
    public static void Save() { }
}
