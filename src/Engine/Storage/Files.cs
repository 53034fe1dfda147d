using System.Text;

namespace Reedhaven.Engine;

/// <summary>The player's own folder and safe ways to write into it.</summary>
public static class Files
{
    static readonly UTF8Encoding text = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Where saves, settings and logs live. Tests set a place of their own.</summary>
    public static string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Reedhaven");

    /// <summary>
    /// Puts new content in place of the old in one step: whenever the program dies, the file is whole. The old
    /// content goes to the backup path, or away without one.
    /// </summary>
    public static void Replace(string path, string content, string? backup = null) => Replace(path, text.GetBytes(content), backup);

    public static void Replace(string path, ReadOnlySpan<byte> content, string? backup = null)
    {
        if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        var writing = path + ".writing";
        using (var file = Retry(() => new FileStream(writing, FileMode.Create, FileAccess.Write, FileShare.None, 1)))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        Retry(() =>
        {
            if (File.Exists(path)) File.Replace(writing, path, backup);
            else File.Move(writing, path);
            return true;
        });
    }

    public static string ReadText(string path) => Retry(() => File.ReadAllText(path, text));

    /// <summary>Adds to the end of a file that others may be reading.</summary>
    public static void Append(string path, string content)
    {
        using var file = Retry(() => new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.Read | FileShare.Delete));
        file.Write(text.GetBytes(content));
    }

    /// <summary>Time of the last write in ticks of 100 ns, UTC; 0 when there is no such file.</summary>
    public static long WrittenAt(string path) => File.Exists(path) ? File.GetLastWriteTimeUtc(path).Ticks : 0;

    /// <summary>Virus scanners and indexers may hold a file for a moment.</summary>
    static T Retry<T>(Func<T> action)
    {
        for (var tries = 0; ; tries++)
        {
            try { return action(); }
            catch (IOException e) when (tries < 5 && (e.HResult & 0xffff) is 32 or 33) { Thread.Sleep(20 << tries); }
        }
    }
}
