/*
 * Boils the log and its predecessor down to a text that fits a message. Lines are first joined
 * into entries, one for each timestamp; then come the present state, the last opening, up to six
 * errors and the newest entries that the remaining budget allows. CopyLog puts the result on the
 * clipboard and returns false when there is no text.
 */
using System.Text;

namespace Reedhaven;

// The short report that a player copies or sends
public sealed partial class Diagnostics
{
    const int CopyLimit = 7000;

    public static bool CopyLog()
    {
        if (ShortText() is not { } report) return false;
        Input.Clipboard = report;
        return true;
    }

    /// <summary>The short report of the whole log; null when there is none or it cannot be read.</summary>
    public static string? ShortText()
    {
        // Stages are written by a background task, so wait for them or the newest would be
        // missing.
        Flush();
        try
        {
            if (!File.Exists(LogPath)) return null;
            // The older file goes first, which keeps the entries in order of time; the searches
            // for the last opening and last errors rely on that.
            var before = Previous(LogPath);
            return Short((File.Exists(before) ? Files.ReadText(before) : "") + Files.ReadText(LogPath));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>
    /// The length is tested first, which keeps the three indexes in range.
    /// </summary>
    public static bool StartsTimestamp(string line) => line.Length > 19 && line[4] == '-' && line[7] == '-' && line[10] == 'T';

    /// <summary>The last opening, the last errors, and as many recent lines as fit.</summary>
    public static string Short(string all)
    {
        var entries = new List<string>();
        foreach (var piece in all.Split('\n'))
        {
            var line = piece.TrimEnd('\r');
            if (line.Length == 0) continue;
            // A line without a timestamp belongs to the entry above, so a stack trace is counted
            // and cut as one; the very first line starts an entry regardless.
            if (entries.Count == 0 || StartsTimestamp(line)) entries.Add(line);
            else entries[^1] += " | " + line.Trim();
        }

        var report = new StringBuilder(Now());
        if (entries.FindLast(static e => e.Contains(" open app=")) is { } opening) report.Append(opening).Append('\n');
        foreach (var error in entries.Where(static e => e.Contains("Exception") || e.Contains("Error") || e.Contains("attempt=")).TakeLast(6))
            report.Append(Start(error, 900)).Append('\n');

        var budget = CopyLimit - report.Length;
        var recent = new List<string>();
        for (var i = entries.Count - 1; i >= 0 && budget > 0; i--)
        {
            var entry = Start(entries[i], 300);
            // The extra one is the line break. With 500 left, an entry of 300 leaves 199; another
            // 300 makes it -102, so that entry is dropped and the loop ends.
            budget -= entry.Length + 1;
            if (budget >= 0) recent.Add(entry);
        }
        report.Append("-- recent --\n");
        // Gathered from newest to oldest, so walk backwards to print in order of time.
        for (var i = recent.Count - 1; i >= 0; i--) report.Append(recent[i]).Append('\n');
        return report.ToString();
    }

    public static string Now() =>
        $"{Clock.Calendar.GetUtcNow().UtcDateTime:O} now gpu={Device.GraphicsName} api={Device.GraphicsApi} "
        + $"screen={App.ScreenWidth}x{App.ScreenHeight} step={FramePacer.Step} windowMs={FramePacer.WindowMs:0.0} {lastLine}{Environment.NewLine}";
}
