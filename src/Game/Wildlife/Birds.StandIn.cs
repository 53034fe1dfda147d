using System.Collections;

namespace Reedhaven;

/// <summary>Birds on roofs and in the air: none yet.</summary>
public class Birds : Component
{
    public void TakeIslandRoofs() { }
    public IEnumerator TakeIslandRoofsSteps(Func<bool> over) { yield break; }
}
