namespace Reedhaven;

/// <summary>Smoke over chimneys and stalls: none rises yet.</summary>
public class KitchenSmoke : Component
{
    public void Set(List<Vector3> tops) { }
    public void SetStalls(List<Vector3> spots) { }
    public void SetSprings(World w) { }
}
