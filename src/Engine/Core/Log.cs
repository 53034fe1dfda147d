namespace Reedhaven.Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>The console log. Listeners hear each line with its stack on the main thread.</summary>
public static class Log
{
    static readonly HashSet<string> said = [];
    [ThreadStatic] static bool speaking;

    /// <summary>Text, stack and kind. What a listener itself logs goes to the console only.</summary>
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string text) => Write(text, "", LogKind.Info);
    public static void Warning(string text) => Write(text, "", LogKind.Warning);
    public static void Error(string text) => Write(text, Environment.StackTrace, LogKind.Error);
    public static void Exception(Exception e) => Write($"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "", LogKind.Exception);

    /// <summary>Warns about the same thing only once in a run.</summary>
    public static void Once(string text)
    {
        lock (said) if (!said.Add(text)) return;
        Warning(text);
    }

    static void Write(string text, string stack, LogKind kind)
    {
        try
        {
            if (kind == LogKind.Info) Console.Out.WriteLine(text);
            else if (kind == LogKind.Warning) Console.Error.WriteLine($"Warning: {text}");
            else Console.Error.WriteLine($"Error: {text}\n{stack}");
        }
        catch (IOException)
        {
            // The console may be a file on a full disk, where the game must live on.
        }

        if (MainThread.IsCurrent) Tell(text, stack, kind);
        else MainThread.Post(() => Tell(text, stack, kind));
    }

    static void Tell(string text, string stack, LogKind kind)
    {
        if (speaking) return;
        speaking = true;
        try { Written?.Invoke(text, stack, kind); }
        catch (Exception e) { Write(e.ToString(), "", LogKind.Error); }
        finally { speaking = false; }
    }
}
