namespace Reedhaven;

/// <summary>Herds and wild animals of the highland: none yet.</summary>
public class HighlandFauna : Component
{
    public void SyncYard(object? owner, List<HerdSeat>? seats) { }
}
