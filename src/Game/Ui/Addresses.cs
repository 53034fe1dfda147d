namespace Reedhaven;

/// <summary>Where the game finds its makers. What has no address is not offered.</summary>
public static class Addresses
{
    /// <summary>Answers with the newest version, what is new in it, and where to get it.</summary>
    public static string Versions => "";
    public static string Download => "";

    /// <summary>Takes reports and answers with a number for each.</summary>
    public static string Reports => "";
    public static string Privacy => "";
}
