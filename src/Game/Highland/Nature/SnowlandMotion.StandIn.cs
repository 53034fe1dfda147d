namespace Reedhaven;

/// <summary>Prayer drums, bells and steaming vents: nothing moves yet.</summary>
public class SnowlandMotion : Component
{
    public float YakNear(Vector3 focus) => 0;
    public void ReplaceVents(object? owner, List<Vector3> locations) { }
    public void ReplaceBells(object? owner, List<Vector3> locations) { }
    public void ForgetDrums(object? owner) { }
    public void AddDrums(object? owner, HouseParts? parts) { }
}
