using System.Collections;

namespace Reedhaven;

/// <summary>What feet stand on: only the ground yet.</summary>
public static class WalkSurface
{
    public static float At(Island island, float x, float z, float ground) => ground;
    public static void Refresh(Island island) { }
    public static IEnumerator RefreshSteps(Island island, Func<bool> over) { yield break; }
}
