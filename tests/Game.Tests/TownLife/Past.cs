namespace Reedhaven.Game.Tests;

/// <summary>What earlier runs have left of the town's life.</summary>
static class Past
{
    static readonly string[] keys = ["rh.wishes", "rh.events", "rh.choices", "rh.letters", "rh.finds", "rh.photos"];

    /// <summary>Begins with these stored texts and no others.</summary>
    public static void Was(params ReadOnlySpan<(string Key, string Text)> stored)
    {
        foreach (var key in keys) Preferences.Delete(key);
        foreach (var (key, text) in stored) Preferences.Set(key, text);
        Wishes.Reload();
        Events.Reload();
        Letters.Reload();
        PhotoTasks.Reload();
        // Headless runs read nothing.
        Kept(static () => _ = (Wishes.Granted, Events.SeenCount, Events.TownName, Letters.Unread, PhotoTasks.DoneCount));
    }

    /// <summary>Does something as a run that keeps what is reached.</summary>
    public static void Kept(Action act)
    {
        App.IsBatch = false;
        try { act(); }
        finally { App.IsBatch = true; }
    }
}
