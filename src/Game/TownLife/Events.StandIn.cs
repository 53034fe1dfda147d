namespace Reedhaven;

/// <summary>What happens in the town: nothing yet.</summary>
public static class Events
{
    public static IReadOnlyList<string> Gossip() => [];
}
