namespace Reedhaven;

/// <summary>What the villagers wish for: nothing yet.</summary>
public static class Wishes
{
    public static void ForgetIsland(string id) { }
}
