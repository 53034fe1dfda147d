using System.IO.Hashing;
using System.Text;

namespace Reedhaven;

/// <summary>
/// Where a world goes when the game ends and its slot cannot be written, most often because the disk is full: the
/// system's temporary folder, in which the next start looks.
/// </summary>
public static class Refuge
{
    static string PathFor(string saveFile) =>
        Path.Combine(Path.GetTempPath(), $"reedhaven-{XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(Path.GetFullPath(saveFile))):x16}.json");

    public static bool Take(string saveFile, string json)
    {
        var path = PathFor(saveFile);
        var draft = path + Files.Unfinished;
        try
        {
            File.Delete(draft);
            // The folder belongs to everybody: the file is new, no link of somebody else, and nobody else reads it.
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, Share = FileShare.None };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnersOnly;
            using (var file = new FileStream(draft, options))
            {
                file.Write(Encoding.UTF8.GetBytes(json));
                file.Flush(flushToDisk: true);
            }
            File.Move(draft, path, overwrite: true);
            Log.Warning($"[Saves] {saveFile} could not be written; the world waits in {path}");
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Saves] the world could not be kept in {path} either: {e.Message}");
            Delete(draft);
            return false;
        }
    }

    /// <summary>The world that waits there for a slot; null without one that is newer than the slot's own file.</summary>
    public static string? Find(string saveFile)
    {
        var path = PathFor(saveFile);
        try
        {
            if (Files.WrittenAt(path) <= Files.WrittenAt(saveFile)) return null;
            // What others put there they cannot keep to their owner and let us read at the same time.
            if (!OperatingSystem.IsWindows() && File.GetUnixFileMode(path) != OwnersOnly) return null;
            return Files.ReadText(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Saves] {path} could not be read: {e.Message}");
            return null;
        }
    }

    public static void Clear(string saveFile) => Delete(PathFor(saveFile));

    static void Delete(string path)
    {
        try { File.Delete(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"[Saves] {path} could not be deleted: {e.Message}"); }
    }

    const UnixFileMode OwnersOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
}
