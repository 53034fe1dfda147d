using System.IO.Hashing;
using System.Text;

namespace Reedhaven.Engine;

/// <summary>
/// Where a text goes whose own file cannot be written, most often because the disk is full: the system's temporary
/// folder, in which the next start looks.
/// </summary>
public static class Refuge
{
    static string PathFor(string file) =>
        Path.Combine(Path.GetTempPath(), $"reedhaven-{XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(Path.GetFullPath(file))):x16}.json");

    /// <param name="known">What the file holds, which the text follows; null while there is no file.</param>
    public static bool Take(string file, string text, string? known)
    {
        var path = PathFor(file);
        var draft = path + Files.Unfinished;
        try
        {
            File.Delete(draft);
            // The folder belongs to everybody: the file is new, no link of somebody else, and nobody else reads it.
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, Share = FileShare.None };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = OwnersOnly;
            using (var stream = new FileStream(draft, options))
            {
                stream.Write(Encoding.UTF8.GetBytes(TextSum.Of(known) + "\n" + text));
                stream.Flush(flushToDisk: true);
            }
            File.Move(draft, path, overwrite: true);
            Log.Once($"[Files] {file} could not be written; what belongs there waits in {path}");
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Once($"[Files] {file} could not be kept in {path} either: {e.Message}");
            Delete(draft);
            return false;
        }
    }

    public static bool Holds(string file) => File.Exists(PathFor(file));

    /// <summary>The text that waits for a file, if any.</summary>
    /// <param name="content">What the file holds now.</param>
    /// <param name="isNext">The text was written after that content. Clocks may be wrong, so the times of the files say nothing.</param>
    public static string? Find(string file, string? content, out bool isNext)
    {
        isNext = false;
        var path = PathFor(file);
        try
        {
            // What others put there they cannot keep to their owner and let us read at the same time.
            if (!Holds(file) || !OperatingSystem.IsWindows() && File.GetUnixFileMode(path) != OwnersOnly) return null;
            var text = Files.ReadText(path);
            var line = text.IndexOf('\n');
            isNext = text.AsSpan(0, Math.Max(line, 0)).SequenceEqual(TextSum.Of(content));
            return text[(line + 1)..];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Files] {path} could not be read: {e.Message}");
            return null;
        }
    }

    public static void Clear(string file) => Delete(PathFor(file));

    static void Delete(string path)
    {
        try { File.Delete(path); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"[Files] {path} could not be deleted: {e.Message}"); }
    }

    const UnixFileMode OwnersOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;
}
