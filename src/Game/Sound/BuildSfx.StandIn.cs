namespace Reedhaven;

/// <summary>The sounds of building: silent yet.</summary>
public static class BuildSfx
{
    public static void Stroke(string name) { }
    public static void Play(string name, float size, float volume, float gap) { }
}
