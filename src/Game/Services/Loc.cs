namespace Reedhaven;

/// <summary>Every text that the player sees passes through here.</summary>
public static partial class Loc
{
    public static string T(string s) => s;

    /// <summary>Fills the numbered places of a text.</summary>
    public static string F(string format, params object[] values) => string.Format(format, values);
}
