namespace Reedhaven.Desktop;

/// <summary>The few orders on which parts of the game depend, each in one list.</summary>
public static class Wiring
{
    /// <summary>
    /// Whose per-frame calls come before all others: what owns a press, then what moves the camera, the camera
    /// itself, and the sky from the weather down.
    /// </summary>
    static readonly Type[] firstOnFrame = [];

    /// <summary>Whose after-frame calls come before all others.</summary>
    static readonly Type[] firstAfterFrame = [];

    /// <summary>Run once before the first scene is built.</summary>
    public static readonly Action[] BeforeFirstScene = [];

    /// <summary>Run once when the first scene stands.</summary>
    public static readonly Action[] AfterFirstScene = [];

    public static FrameLoop NewLoop() => new(firstOnFrame, firstAfterFrame);

    public static void RegisterScenes()
    {
        Scene.Register("Island", static () => new SceneObject("Camera").Add<Camera>());
    }
}
