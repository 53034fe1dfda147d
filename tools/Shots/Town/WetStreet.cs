namespace Reedhaven.Shots;

/// <summary>A street with houses on either side and a canal behind them, wet and snowed in, by day and in the evening.</summary>
public class WetStreet : IslandShot
{
    static readonly Look street = new(new Vector3(6, 0.68f, -3.1f), new Vector3(0, 0.62f, -2.8f)) { Width = 960, Height = 540 };
    static readonly Look canal = new(new Vector3(7.5f, 0.55f, 1.3f), new Vector3(0, 0.65f, 0.1f)) { Width = 960, Height = 540 };
    static readonly Look above = From(new Vector3(1, 0.4f, -2.6f), 5, 1.05f, 1.9f) with { Width = 960, Height = 540 };

    public override IReadOnlyList<Look> Looks { get; } =
    [
        street with { Hour = 19.8f, Weather = Weather.Kind.Rain },
        canal with { Hour = 19.8f, Weather = Weather.Kind.Rain },
        above with { Hour = 19.8f, Weather = Weather.Kind.Rain },
        street with { Hour = 14, Weather = Weather.Kind.Rain },
        street with { Hour = 10, Weather = Weather.Kind.Snow, Season = Weather.Season.Winter },
        above with { Hour = 10, Weather = Weather.Kind.Snow, Season = Weather.Season.Winter },
        street with { Hour = 19.8f, Weather = Weather.Kind.Snow, Season = Weather.Season.Winter },
    ];

    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Water, 18, 18, 60, 60);
        Fill(w, Tool.Land, 32, 37, 32, 22);
        Fill(w, Tool.Water, 30, 48, 36, 2);

        // Houses back to back between the street and the canal, a quay on the other side
        Fill(w, Tool.House, 34, 43, 28, 1);
        Fill(w, Tool.Path, 33, 44, 30, 2);
        Fill(w, Tool.House, 34, 46, 28, 2);
        Fill(w, Tool.Path, 33, 50, 30, 1);
        Fill(w, Tool.House, 34, 51, 28, 3);

        // A lane down to the canal, and a gap for trees
        Fill(w, Tool.Path, 47, 46, 1, 8);
        Fill(w, Tool.Tree, 57, 51, 1, 3);
        w.BakeHeights();
    }
}
