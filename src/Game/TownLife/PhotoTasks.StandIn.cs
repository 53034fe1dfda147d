namespace Reedhaven;

/// <summary>What villagers ask to be photographed: nothing yet.</summary>
public static class PhotoTasks
{
    /// <summary>What a photo shows.</summary>
    public sealed class Frame;
}
