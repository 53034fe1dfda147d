namespace Reedhaven.Shots;

/// <summary>What the town has to say and to play with, in all kinds of windows.</summary>
public sealed class TownLife : Sheets
{
    protected override (Action<Toolbar>? Open, bool AtEnd, float? Veil)[] Pages { get; } =
    [
        (static t => Play(t, "play-interact"),                          false, 1),
        (static t => Play(t, "play-interact", "play-skip-stone"),       false, 1),
        (static t => Play(t, "play-interact", "river-lantern"),         false, 1),
    ];

    static void Play(Toolbar bar, params string[] presses)
    {
        bar.brush!.SetTool(Tool.Tree);
        bar.brush.SetTool(Tool.Look);
        foreach (var name in presses) PressIfThere(name);
    }
}
