using System.Text;
using System.Text.RegularExpressions;

namespace Reedhaven;

/// <summary>
/// The log that explains afterwards what went wrong on a player's machine, and the panel of figures over the picture.
/// </summary>
public sealed partial class Diagnostics : Component
{
    const int LogLimit = 65_536, MessageLength = 1600;

    public static string OutputRoot => Files.DataFolder;
    public static string LogPath => Path.Combine(OutputRoot, "diag.log");

    /// <summary>Where the log goes when it is full.</summary>
    public static string Previous(string path) => Path.ChangeExtension(path, "prev.log");

    /// <summary>Stages on their way into the log. Another core writes them, for a town that grows does not wait for the disk.</summary>
    static Task stages = Task.CompletedTask;

    /// <summary>Adds a line to the log; a log that cannot be written disturbs nobody.</summary>
    public static void Record(string message)
    {
        Flush();
        Write(LogPath, message);
    }

    /// <summary>Waits until all is in the file.</summary>
    public static void Flush() => stages.Wait();

    static void Write(string path, string message)
    {
        try { Append(path, message); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }

    public static void Append(string path, string message)
    {
        var line = $"{Clock.Calendar.GetUtcNow().UtcDateTime:O} {Start(WithoutPerson(message), MessageLength)}\n";
        var file = new FileInfo(path);
        if (!file.Exists) Directory.CreateDirectory(file.DirectoryName!);
        else if (file.Length + Encoding.UTF8.GetByteCount(line) > LogLimit) File.Move(path, Previous(path), overwrite: true);
        Files.Append(path, line);
    }

    /// <summary>Notes how far a long task has come, and the memory it took.</summary>
    public static void Stage(string name)
    {
        if (!App.IsPlaying) return;
        var path = LogPath;
        stages = stages.ContinueWith(_ => Write(path, $"{name} memoryMiB={Environment.WorkingSet >> 20}"), TaskScheduler.Default);
    }

    public static void CaptureError(string message, string stack, LogKind kind)
    {
        if (kind is LogKind.Error or LogKind.Exception) Record($"{kind}: {Start(OneLine(message), 400)} @ {Start(OneLine(stack), 900)}");
    }

    public static string OneLine(string? s) =>
        string.IsNullOrEmpty(s) ? "" : s.Replace("\r\n", " | ").Replace('\n', '|').Replace('\r', ' ').Trim();

    /// <summary>The beginning of a text, without half a character at the cut.</summary>
    static string Start(string s, int length)
    {
        if (s.Length <= length) return s;
        return s[..(char.IsHighSurrogate(s[length - 1]) ? length - 1 : length)];
    }

    static readonly Regex person = new(string.Join('|', PersonalPaths().DefaultIfEmpty("(?!)")), RegexOptions.CultureInvariant);

    static IEnumerable<string> PersonalPaths()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        if (home.Length > 1) yield return $@"(?<!\w){Regex.Escape(home)}(?!\w)";
        if (Environment.UserName.Length > 0) yield return $@"(?<=[\\/]){Regex.Escape(Environment.UserName)}(?!\w)";
    }

    /// <summary>Players send this log to others, so paths in it must not tell who they are.</summary>
    static string WithoutPerson(string s) => person.Replace(s, "~");
}
