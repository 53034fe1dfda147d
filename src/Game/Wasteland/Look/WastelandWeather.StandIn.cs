namespace Reedhaven;

/// <summary>Dust and ash in the air: none yet.</summary>
public static class WastelandWeather
{
    public static void Ensure(SceneObject host) { }
}
