namespace Reedhaven;

// Files that had to give way to a backup
public static partial class Saves
{
    /// <summary>Puts a good copy in place of a file that could not be read, which is kept beside it.</summary>
    public static void Restore(string path, string json) => Files.Replace(path, json, DamagedPath(path));
    static string DamagedPath(string path) => Path.ChangeExtension(path, "damaged");

    /// <summary>
    /// Another program may only have held the file, and then it is whole and newer than the backup that took its place.
    /// Such a world gets a slot.
    /// </summary>
    static bool ListSetAside()
    {
        var listed = false;
        if (ReadOnly || !Directory.Exists(Dir)) return listed;
        foreach (var file in Directory.GetFiles(Dir, "*.damaged"))
        {
            var id = Path.GetFileNameWithoutExtension(file);
            if (!SlotNumber(id, out _) || !HoldsWorld(file)) continue;
            try
            {
                var entry = NewEntry(FreeId());
                entry.updated = new DateTimeOffset(File.GetLastWriteTimeUtc(file)).ToUnixTimeSeconds();
                entry.name = CopyName(id);
                File.Move(file, PathOf(entry.id));
                cache!.saves.Add(entry);
                listed = true;
                Log.Info($"[Saves] what was set aside from save {id} is whole and now lies in save {entry.id}");
                Toolbar.Tell(Loc.F("上次没能打开的那份存档完好，已另存为「{0}」。", NameOf(entry)));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"[Saves] {file} stays where it is: {e.Message}");
            }
        }
        return listed;
    }

    static bool HoldsWorld(string file)
    {
        try
        {
            return IsWorld(Files.ReadText(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }
    }

    static bool IsWorld(string json) => new World { desert = Theme == WorldTheme.Wasteland, snowland = Theme == WorldTheme.Snowland }.FromJson(json);

    /// <summary>
    /// A world has waited in the refuge while its slot went on without it. Both are somebody's work, so it gets a slot; false
    /// when the slot holds no world.
    /// </summary>
    public static bool KeepApart(string id, string? content, string waiting)
    {
        if (content is null || !IsWorld(content)) return false;
        if (ReadOnly) return true;
        // The game may die between writing the slot and clearing the refuge.
        if (waiting == content) Refuge.Clear(PathOf(id));
        else if (IsWorld(waiting) && CreateFromJson(waiting, CopyName(id)) is { } copy)
        {
            Refuge.Clear(PathOf(id));
            Toolbar.Tell(Loc.F("上次没能写进存档的改动，已另存为「{0}」。", NameOf(Find(copy))));
        }
        return true;
    }
}
