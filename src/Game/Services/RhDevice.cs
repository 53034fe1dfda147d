namespace Reedhaven;

/// <summary>What the device itself can do for the game, beyond window, sound and input.</summary>
public static class RhDevice
{
    /// <summary>Desktop computers cannot pulse.</summary>
    public static void Haptic(int kind) { }

    /// <summary>A short message from outside the interface, such as the album's answer.</summary>
    public static void Toast(string text) => Toolbar.Notice(text);
}
