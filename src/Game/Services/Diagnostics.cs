namespace Reedhaven;

/// <summary>The log that explains afterwards what went wrong on a player's machine.</summary>
public partial class Diagnostics : Component
{
    public static void Record(string message) { }
    public static void Stage(string name) { }
}
