namespace Reedhaven.Shots;

/// <summary>What the town has to say and to play with, in all kinds of windows.</summary>
public sealed class TownLife : Sheets
{
    protected override (Action<Toolbar>? Open, bool AtEnd, float? Veil)[] Pages { get; } =
    [
        (static t => Play(t, "play-interact"),                          false, 1),
        (static t => Play(t, "play-interact", "river-lantern"),         false, 1),
        (static t => t.Show<WishSheet>(),                               false, 1),
        (static t => t.Show<WishSheet>(),                               true,  1),
    ];

    static void Play(Toolbar bar, params string[] presses)
    {
        bar.brush!.SetTool(Tool.Tree);
        bar.brush.SetTool(Tool.Look);
        foreach (var name in presses) PressIfThere(name);
    }

    public override void Build()
    {
        // A town on its way, and nothing of what somebody has played here.
        Preferences.Set("rh.wishes", """{"started":true,"granted":6,"goals":[0,1,2,3],"wishes":[{"kind":18},{"kind":12,"got":2},{"kind":19}]}""");
        Preferences.Set("rh.almanac.v1", "walk,skylantern");
        Wishes.Reload();
        Almanac.Reload();
        base.Build();
        Scene.First<Island>(inactive: true)!.Rebuild();
    }
}
