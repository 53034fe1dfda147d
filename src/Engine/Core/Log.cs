namespace Reedhaven.Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>The console log. Listeners hear each line with its stack on the main thread.</summary>
public static class Log
{
    public static event Action<string, string, LogKind>? Written;

    public static void Info(string text) => Write(text, "", LogKind.Info);
    public static void Warning(string text) => Write(text, "", LogKind.Warning);
    public static void Error(string text) => Write(text, "", LogKind.Error);
    public static void Exception(Exception e) => Write($"{e.GetType().Name}: {e.Message}", e.StackTrace ?? "", LogKind.Exception);

    /// <summary>Warns about the same thing only once in a run.</summary>
    public static void Once(string text)
    {
        lock (said) if (!said.Add(text)) return;
        Warning(text);
    }

    static void Write(string text, string stack, LogKind kind)
    {
        var to = kind == LogKind.Info ? Console.Out : Console.Error;
        to.WriteLine(stack.Length == 0 ? text : text + "\n" + stack);
        if (speaking) return;
        speaking = true;
        try { Written?.Invoke(text, stack, kind); }
        finally { speaking = false; }
    }

    [ThreadStatic] static bool speaking;
    static readonly HashSet<string> said = [];
}
