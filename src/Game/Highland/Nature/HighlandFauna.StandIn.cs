namespace Reedhaven;

/// <summary>Herds and wild animals of the highland: none yet.</summary>
public class HighlandFauna : Component
{
    public void SyncYard(object? owner, List<HerdSeat>? seats) { }

    /// <summary>Where the nearest yak stands that hears a caller. With urge it is driven on.</summary>
    public bool NearbyYak(Vector3 caller, float radius, bool urge, out Vector3 point)
    {
        point = default;
        return false;
    }

    /// <summary>How loud the bells of walking yaks are at a place, from 0 to 1.</summary>
    public float HerdBellAt(Vector3 focus) => 0;
}
