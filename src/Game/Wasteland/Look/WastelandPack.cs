using System.Collections;

namespace Reedhaven;

/// <summary>The gate before the wasteland's art. All of it ships with the game, so it stands open.</summary>
public static class WastelandPack
{
    public static bool Ready => true;

    /// <summary>How far the opening has come, 0 to 1, and why it failed.</summary>
    public static float Progress { get; set; }
    public static string? Error { get; set; }

    public static IEnumerator Open()
    {
        (Progress, Error) = (0, null);
        yield break;
    }
}
