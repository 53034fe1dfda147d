namespace Reedhaven;

/// <summary>Herds and wild animals of the highland: none yet.</summary>
public class HighlandFauna : Component
{
    /// <summary>Keeps one living animal for each seat of an owner; the island itself has none.</summary>
    public void SyncYard(SceneObject? owner, List<HerdSeat>? seats) { }

    /// <summary>The nearest yak that can hear a caller; an urging call drives it away from them.</summary>
    public bool NearbyYak(Vector3 caller, float radius, bool urge, out Vector3 point)
    {
        point = default;
        return false;
    }

    /// <summary>How loud yak bells are at a point, 0 to 1.</summary>
    public float HerdBellAt(Vector3 focus) => 0;
}
