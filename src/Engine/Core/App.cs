namespace Reedhaven.Engine;

/// <summary>Facts about the running program that components ask for, and its life.</summary>
public static class App
{
    /// <summary>True in play and in headless runs; tests may set it to false to author without life.</summary>
    public static bool IsPlaying { get; set; } = true;

    /// <summary>No window, no graphics, no sound device.</summary>
    public static bool IsBatch { get; set; } = true;

    public static string Version { get; set; } = "1.0";
    public static string[] Arguments { get; set; } = [];

    public static bool HasArgument(string name) => Array.IndexOf(Arguments, name) >= 0;

    /// <summary>Size of the window in pixels; settable in headless runs.</summary>
    public static int ScreenWidth { get; set; } = 1280;
    public static int ScreenHeight { get; set; } = 720;

    /// <summary>Pixels per unit of the display's own scale.</summary>
    public static float DisplayScale { get; set; } = 1;

    /// <summary>Pictures that the display shows in a second; 0 when unknown.</summary>
    public static float RefreshRate { get; set; }

    /// <summary>Each new picture waits for the display. Measurements switch it off.</summary>
    public static bool VerticalSync { get; set { field = value; VerticalSyncChanged?.Invoke(value); } } = true;
    internal static Action<bool>? VerticalSyncChanged { get; set; }

    /// <summary>The window is minimised or hidden. Components hear of a change at the start of the next frame.</summary>
    public static bool Paused { get; set; }

    /// <summary>The player has turned to another program, which may well be the last we hear of them.</summary>
    public static event Action? FocusLost;
    internal static void LoseFocus() => FocusLost?.Invoke();

    /// <summary>The system asks for memory back. No desktop system does so today.</summary>
    public static event Action? LowMemory;
    internal static void RunLowOnMemory() => LowMemory?.Invoke();

    /// <summary>Asks the main loop to end after this frame.</summary>
    public static void Quit() => QuitRequested = true;
    public static bool QuitRequested { get; set; }

    /// <summary>Whoever has something to lose answers false, and the game goes on until the player asks again.</summary>
    public static event Func<bool>? Quitting;

    public static bool MayQuit()
    {
        foreach (var agrees in Delegate.EnumerateInvocationList(Quitting))
            if (!agrees()) return false;
        return true;
    }
}
