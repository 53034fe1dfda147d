using System.Globalization;

namespace Reedhaven;

/// <summary>
/// What the player has reached in the town, kept beside the saves. It is written at once, for the town is safe even when the
/// program is killed. Runs that save nothing keep it in memory.
/// </summary>
static class Achieved
{
    public static string Read(string key) => App.IsBatch ? "" : Preferences.String(key);

    /// <summary>A stored number; 0 where there is none.</summary>
    public static int ReadInt(string key) => App.IsBatch ? 0 : Preferences.Int(key);

    public static void Write(string key, int number) => Write(key, number.ToString(CultureInfo.InvariantCulture));

    public static void Write(string key, string text)
    {
        if (App.IsBatch || Saves.ReadOnly) return;
        Preferences.Set(key, text);
        Preferences.Save();
    }

    /// <summary>A stored record; a new one where there is none or it cannot be read.</summary>
    public static T Read<T>(string key) where T : new()
    {
        var text = Read(key);
        if (text.Length == 0) return new T();
        try { return Json.Read<T>(text); }
        catch (FormatException e)
        {
            Log.Warning($"[{key}] begins anew: {e.Message}");
            return new T();
        }
    }
}
