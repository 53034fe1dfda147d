namespace Reedhaven.Shots;

/// <summary>A canal with its quay, streets and roofs, and all that lives there: from afar and near by, at noon and on a summer night.</summary>
public sealed class Wildlife : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Water);
        Fill(w, Tool.Land, 30, 34, 38, 30);
        // Two canals and a pond
        Fill(w, Tool.Water, 28, 47, 42, 3);
        Fill(w, Tool.Water, 44, 34, 2, 30);
        Fill(w, Tool.Water, 54, 40, 6, 5);
        foreach (var j in (ReadOnlySpan<int>)[44, 51])
        {
            Fill(w, Tool.House, 32, j, 11, 2);
            Fill(w, Tool.House, 47, j, j == 44 ? 6 : 18, 2);
        }
        Fill(w, Tool.Path, 31, 46, 13, 1);
        Fill(w, Tool.Path, 46, 46, 20, 1);
        Fill(w, Tool.Path, 31, 50, 13, 1);
        Fill(w, Tool.Path, 46, 50, 20, 1);
        Fill(w, Tool.Tree, 48, 57, 8, 3);
        w.BakeHeights();
    }

    float hour = 13;

    public override void Build()
    {
        base.Build();
        MoveIn(hour);
    }

    /// <summary>Only a new hour takes its time, so that everybody is still where the look was aimed.</summary>
    public override void Before(Look look)
    {
        if (look.Hour != hour) MoveIn(hour = look.Hour);
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var canal = new Vector3(-8, 0.1f, 0.5f);
            Vector3 ducks = Near("Duckling", new(-2, 0, -6)), hens = Near("Hen", new(-5, 0, 6)), roof = Near("Sparrow", new(2, 0, -2)), koi = Near("Koi", new(0, 0, 1)), goose = Near("White goose", new(-18, 0, -4));
            return
            [
                From(canal, 34), From(canal, 14, azimuth: 0.2f), From(new(-3, 0, 0), 6, 0.7f, 0.1f),
                From(ducks, 2, 0.8f, 1.2f), From(koi, 2, 0.35f, 0.1f), From(hens, 2, 1.1f, 0.2f), From(roof, 2, 0.9f, 0.4f), From(goose, 2, 1.2f, -1.2f),
                From(canal, 14, azimuth: 0.2f, hour: 21), From(new(-3, 0, 0), 6, 0.7f, 0.1f, hour: 21),
            ];
        }
    }

    /// <summary>Where the animal of a kind is that is nearest to a point.</summary>
    Vector3 Near(string kind, Vector3 point) => Island.Object.Children.Concat(Scene.Find("Animals")!.Children)
        .Where(o => o.Name == kind).Select(o => o.Position).DefaultIfEmpty(point).MinBy(p => Vector3.Distance(p, point));
}
