namespace Reedhaven.Shots;

/// <summary>What the program itself has to say over the town: a message after a crash, and the panel of figures.</summary>
public sealed class Messages : IslandShot
{
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(1, 0, 0), 25),
        From(new Vector3(1, 0, 0), 25) with { Width = 1920, Height = 1080 },
    ];

    protected override bool ShowsInterface => true;
    public override int Frames => 3;

    public override void Build()
    {
        base.Build();
        new SceneObject("Diagnostics").Add<Diagnostics>();
        Input.Keyboard = new Keyboard();
    }

    public override void Before(Look look)
    {
        if (look == Looks[0])
        {
            Input.Feed(new InputEvent(InputEventKind.KeyDown) { Key = Key.F3, Place = Key.F3 });
            new FrameLoop().Run(0.6f);
            Input.NextFrame();
        }
        Toolbar.RecoveryNotice("上次打开时出了问题，已为你新开一片海。\n原来的岛还在存档里。");
    }
}
