using System.Text;

namespace Reedhaven.Engine;

/// <summary>The player's own folder and safe ways to write into it.</summary>
public static class Files
{
    /// <summary>A scanner or a cloud folder may hold a file for a moment.</summary>
    const int Tries = 5;

    static readonly UTF8Encoding utf8 = new(encoderShouldEmitUTF8Identifier: false);

    /// <summary>Where saves, settings and logs live. Tests and the command line may set another place.</summary>
    public static string DataFolder { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Reedhaven");

    public static string ReadText(string path) => Patiently(() => File.ReadAllText(path, utf8));

    /// <summary>
    /// Writes a file beside the old one, makes sure that it has reached the disk, and puts it in place in one step.
    /// The old content moves to <paramref name="backup"/>, or is gone when that is null.
    /// </summary>
    public static void Replace(string path, string text, string? backup)
    {
        var writing = path + ".writing";
        using (var file = new FileStream(writing, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            using (var writer = new StreamWriter(file, utf8, leaveOpen: true)) writer.Write(text);
            file.Flush(flushToDisk: true);
        }
        Patiently(() =>
        {
            if (!File.Exists(path)) File.Move(writing, path);
            else if (backup is null) File.Move(writing, path, overwrite: true);
            else File.Replace(writing, path, backup, ignoreMetadataErrors: true);
            return true;
        });
    }

    static T Patiently<T>(Func<T> work)
    {
        for (var attempt = 1; ; attempt++)
        {
            try { return work(); }
            catch (IOException e) when (attempt < Tries && e is not (FileNotFoundException or DirectoryNotFoundException))
            {
                Thread.Sleep(20 * attempt);
            }
        }
    }
}
