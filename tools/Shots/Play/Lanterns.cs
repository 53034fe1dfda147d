namespace Reedhaven.Shots;

/// <summary>Lotus lanterns on a canal: three in a race, one near the bridge, at dusk and at night.</summary>
public sealed class Lanterns : IslandShot
{
    readonly LanternGame game = new();

    static readonly Vector3 canal = new(7, 0, 14);

    public override IReadOnlyList<Look> Looks { get; } =
    [
        From(canal, 4, 1, 0.4f, 18.8f),
        From(canal, 4, 1, 0.4f, 21),
        From(canal, 14, 1, 0.4f, 21),
    ];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Water, 44, 56, 22, 14);
        Fill(w, Tool.Land, 44, 55, 22, 5);
        Fill(w, Tool.Land, 44, 64, 22, 5);
        Fill(w, Tool.Erase, 44, 55, 22, 15);
        Fill(w, Tool.Path, 56, 58, 1, 8);
        w.BakeHeights();
    }

    public override void Before(Look look)
    {
        base.Before(look);
        game.End();
        Chance.Dice = new Random(2);
        game.Island = Island;
        Start(52, 62, 60);
        game.Race = true;
        Start(53, 61, 60);
        game.Race = false;
        var loop = new FrameLoop();
        for (var n = 0; n < 90; n++)
        {
            loop.Run(1 / 60f);
            game.Tick();
        }
    }

    void Start(int from, int row, int to)
    {
        game.Choose(from + Grid.N * row);
        game.Choose(to + Grid.N * row);
    }
}
