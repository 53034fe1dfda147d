using System.Text;

namespace Reedhaven.Engine;

/// <summary>The player's own folder and safe ways to write into it.</summary>
public static class Files
{
    static readonly UTF8Encoding text = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Where saves, settings and logs live. Tests set a place of their own.</summary>
    public static string DataFolder { get; set; } = Path.Combine(Place(Environment.SpecialFolder.LocalApplicationData), "Reedhaven");

    /// <summary>For what can be made anew; the player may empty it at any time.</summary>
    public static string CacheFolder { get; set; } =
        OperatingSystem.IsWindows() ? Path.Combine(Place(Environment.SpecialFolder.LocalApplicationData), "Reedhaven", "Cache")
        : Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { } caches && Path.IsPathRooted(caches) ? Path.Combine(caches, "Reedhaven")
        : Path.Combine(Place(Environment.SpecialFolder.UserProfile), ".cache", "Reedhaven");

    /// <summary>Unverified: the name of a folder that is not there yet would come out empty, and files would land wherever the program was started.</summary>
    static string Place(Environment.SpecialFolder which) => Environment.GetFolderPath(which, Environment.SpecialFolderOption.DoNotVerify);

    /// <summary>
    /// Puts new content in place of the old in one step: whenever the program dies, the file is whole. The old
    /// content goes to the backup path, or away without one.
    /// </summary>
    public static void Replace(string path, string content, string? backup = null, bool lasts = true) => Replace(path, text.GetBytes(content), backup, lasts);

    /// <param name="lasts">The new content is on the disk itself before the old one goes, in case the power fails.</param>
    public static void Replace(string path, ReadOnlySpan<byte> content, string? backup = null, bool lasts = true)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        var writing = path + Unfinished;
        try
        {
            using (var file = Retry(() => new FileStream(writing, FileMode.Create, FileAccess.Write, FileShare.None, 1)))
            {
                file.Write(content);
                file.Flush(lasts);
            }
            Retry(() =>
            {
                if (File.Exists(path)) File.Replace(writing, path, backup);
                else File.Move(writing, path);
                return true;
            });
        }
        catch
        {
            // On a full disk half a file would take the room that the next try needs.
            DeleteUnfinished(writing);
            throw;
        }
    }

    /// <summary>Ends the names of files that are being written. One that lies there at program start is the rest of a crash.</summary>
    public const string Unfinished = ".writing";

    /// <summary>Takes away what crashes left behind in a folder.</summary>
    public static void Tidy(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*" + Unfinished)) DeleteUnfinished(file);
    }

    static void DeleteUnfinished(string file)
    {
        try { File.Delete(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"[Files] {file} could not be deleted: {e.Message}"); }
    }

    /// <summary>No text of the game comes near this size; whatever is larger is not worth the memory.</summary>
    const long LargestText = 64 << 20;

    /// <summary>Whatever keeps a file from being read may pass: a scanner, a backup, a folder that is being synchronised.</summary>
    public static string ReadText(string path)
    {
        if (new FileInfo(path) is { Exists: true, Length: > LargestText and var length }) throw new OversizedFileException(path, length);
        return Retry(() => File.ReadAllText(path, text), static e => e is not (FileNotFoundException or DirectoryNotFoundException));
    }

    /// <summary>Adds to the end of a file that others may be reading.</summary>
    public static void Append(string path, string content)
    {
        using var file = Retry(() => new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.Read | FileShare.Delete));
        file.Write(text.GetBytes(content));
    }

    /// <summary>Virus scanners and indexers may hold a file for a moment.</summary>
    static T Retry<T>(Func<T> action, Func<IOException, bool>? mayPass = null)
    {
        mayPass ??= IsMomentary;
        for (var tries = 0; ; tries++)
        {
            try { return action(); }
            catch (IOException e) when (tries < 5 && mayPass(e)) { Thread.Sleep(10 << tries); }
        }
    }

    // Windows: shared, locked, not replaceable just now. Linux and macOS: would block.
    internal static bool IsMomentary(IOException e) => (e.HResult & 0xffff) is 32 or 33 or 1175 or 11 or 35;
}
