namespace Reedhaven;

/// <summary>The sounds of the place: silent yet.</summary>
public class AmbientAudio : Component
{
    /// <param name="power">0 to 1.</param>
    /// <param name="delay">Seconds from the flash.</param>
    public static void Thunder(float power, float delay) { }
}
