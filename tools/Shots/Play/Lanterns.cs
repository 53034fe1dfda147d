/*
 * Paints a canal with a path across it, lays the finds out on the street beside it, and plays the
 * lantern game afresh for each look. Before ends the last game, starts two runs through Start and
 * lets time pass, so each picture shows lanterns under way.
 */
namespace Reedhaven.Shots;

/// <summary>Lotus lanterns on a canal, three in a race and one near the bridge, at dusk and at night; and on the street beside it all that can get lost.</summary>
public sealed class Lanterns : IslandShot
{
    readonly LanternGame game = new();

    static readonly Vector3 canal = new(7, 0, 14), street = new(2.5f, Grid.LandH, 9.5f);

    public override IReadOnlyList<Look> Looks { get; } =
    [
        From(canal, 4, 1, 0.4f, 18.8f),
        From(canal, 4, 1, 0.4f, 21),
        From(canal, 14, 1, 0.4f, 21),
        From(new Vector3(4, 0, 8), 34, hour: 21),
        From(street, 5, azimuth: 0),
        From(street, 2.2f, azimuth: 0),
    ];

    protected override void Paint(World w)
    {
        // Order matters: the land laid over this water leaves a canal only in rows 60 to 63, where
        // the lanterns start.
        Fill(w, Tool.Water, 44, 56, 22, 14);
        Fill(w, Tool.Land, 44, 55, 22, 5);
        Fill(w, Tool.Land, 44, 64, 22, 5);
        Fill(w, Tool.Erase, 44, 55, 22, 15);
        Fill(w, Tool.Path, 56, 58, 1, 8);
        Fill(w, Tool.Path, 46, 56, 10, 3);
        w.BakeHeights();
    }

    public override void Build()
    {
        base.Build();
        for (var kind = 0; kind < Finds.Things.Length; kind++)
        {
            // Half a unit apart; six things would reach from -1.25 to 1.25.
            var at = street + new Vector3(0.5f * kind - 1.25f, 0, 0);
            at.Y = Island.Terrain.HeightAt(at.X, at.Z) + 0.012f;
            var thing = Show("Find", Finds.Build(kind), Island.woodMaterial!).Object;
            (thing.Position, thing.Rotation, thing.LocalScale) = (at, Rotation.Euler(0, 40 * kind, 0), new Vector3(Finds.Large));
        }
    }

    public override void Before(Look look)
    {
        base.Before(look);
        game.End();
        Chance.Dice = new Random(2);
        game.Island = Island;
        Start(52, 62, 60);
        // On for the second start alone, and off again before the frames run.
        game.Race = true;
        Start(53, 61, 60);
        game.Race = false;
        var loop = new FrameLoop();
        // 90 frames make 1.5 seconds, with the game ticked after each.
        for (var n = 0; n < 90; n++)
        {
            loop.Run(1 / 60f);
            game.Tick();
        }
    }

    void Start(int from, int row, int to)
    {
        // A cell's number is its column plus Grid.N for each row. The first choice is the start,
        // the second the goal.
        game.Choose(from + Grid.N * row);
        game.Choose(to + Grid.N * row);
    }
}
