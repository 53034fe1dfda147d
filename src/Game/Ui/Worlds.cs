namespace Reedhaven;

/// <summary>The worlds that the player can go to: the scene of each, its name, and the picture on its card.</summary>
public static class Worlds
{
    public static readonly (string Scene, string Name, string Picture)[] Places =
    [
        ("Island",    "泽国", "UI/world-island"),
        ("Wasteland", "废土", "UI/world-wasteland"),
        ("Snowland",  "雪域", "UI/world-snowland"),
    ];

    /// <summary>The open one; the table has them in the order of <see cref="WorldTheme"/>.</summary>
    public static (string Scene, string Name, string Picture) Here => Places[(int)Island.Theme];
}
