namespace Reedhaven;

/// <summary>The clock by which flags fly and prayer drums turn. Nobody can push a drum yet, bells and steaming vents are silent.</summary>
public class SnowlandMotion : Component
{
    /// <summary>All that moves by the clock is back where it was after so many seconds.</summary>
    const double ClockPeriod = 256;

    /// <summary>What shaders know as the time: small, so that motion stays smooth however long the game runs.</summary>
    public static float ClockAt(double seconds) => (float)(seconds % ClockPeriod);

    public override void OnFrame() => ShaderGlobals.Set("_SnowCraftSeconds", ClockAt(Clock.Time));
    public override void OnDisable() => ShaderGlobals.Set("_SnowCraftSeconds", 0);

    public float YakNear(Vector3 focus) => 0;
    public void ReplaceVents(object? owner, List<Vector3> locations) { }
    public void ReplaceBells(object? owner, List<Vector3> locations) { }
    public void ForgetDrums(object? owner) { }
    public void AddDrums(object? owner, HouseParts? parts) { }
}
