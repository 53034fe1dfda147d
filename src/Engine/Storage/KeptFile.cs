namespace Reedhaven.Engine;

/// <summary>
/// A record that must not be lost: it carries a sum, a copy lies beside it, and on a full disk it waits in
/// the <see cref="Refuge"/>.
/// </summary>
public sealed class KeptFile(string path)
{
    /// <summary>What the file holds as far as anybody knows; null while there is none.</summary>
    string? known;

    /// <summary>The file is there and of no use. It is kept beside the next one.</summary>
    bool damaged;

    /// <summary>The newest version lies in the refuge.</summary>
    public bool Waits { get; private set; }

    public enum State { Missing, Whole, Waited, Restored, Lost }

    /// <summary>The files from which a path can be read, best first.</summary>
    public static IEnumerable<string> Copies(string path)
    {
        yield return path;
        yield return path + ".bak";
        yield return path + ".tmp";
    }

    /// <summary>Reads the best version there is.</summary>
    /// <param name="take">Takes a text over, or refuses it with a <see cref="FormatException"/>.</param>
    /// <param name="insists">Throws when another program keeps the file from being read, rather than make do with a copy.</param>
    public State Read(Action<string> take, bool insists)
    {
        known = Content(path, insists);
        (damaged, Waits) = (known is null && File.Exists(path), false);
        var waiting = Refuge.Find(path, known, out var isNext);
        if (isNext && Takes(waiting)) return State.Waited;
        if (Takes(known)) return State.Whole;
        damaged |= known is not null;
        if (Takes(waiting)) return State.Waited;
        foreach (var copy in Copies(path).Skip(1))
            if (Takes(Content(copy, false))) return State.Restored;
        return damaged ? State.Lost : State.Missing;

        bool Takes(string? text)
        {
            if (text is null) return false;
            try
            {
                if (TextSum.IsBroken(text)) throw new FormatException("It has changed since it was written");
                take(text);
                return true;
            }
            catch (FormatException e)
            {
                Log.Warning($"[Files] {path} or a copy of it is damaged: {e.Message}");
                return false;
            }
        }
    }

    static string? Content(string path, bool insists)
    {
        try
        {
            return File.Exists(path) ? Files.ReadText(path) : null;
        }
        catch (Exception e) when (e is OversizedFileException || !insists && e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"[Files] {path} not read: {e.Message}");
            return null;
        }
    }

    /// <summary>Writes a new version; false when it is nowhere safe.</summary>
    /// <param name="mayWait">The refuge is good enough.</param>
    public bool Write(string json, bool mayWait = true)
    {
        var text = TextSum.Add(json);
        try
        {
            Files.Replace(path, text, damaged ? path + ".damaged" : null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Once($"[Files] {path} not written: {e.Message}");
            return Waits = mayWait && Refuge.Take(path, text, known);
        }
        (known, damaged, Waits) = (text, false, false);
        Refuge.Clear(path);
        try
        {
            Files.Replace(path + ".bak", text, lasts: false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Once($"[Files] {path} has no new copy: {e.Message}"); }
        return true;
    }
}
