using System.Collections;

namespace Reedhaven;

/// <summary>Birds on roofs and in the air: none yet.</summary>
public class Birds : Component
{
    public static void Startle(Vector3 at, float radius) { }
    public void TakeIslandRoofs() { }
    public IEnumerator TakeIslandRoofsSteps(Func<bool> over) { yield break; }
}
