namespace Reedhaven.Shots;

/// <summary>A canal with its quay, streets and roofs, and all that lives there: from afar and near by, at noon and on a summer night.</summary>
public sealed class Wildlife : IslandShot
{
    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Water, 18, 18, 60, 60);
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

    public override void Build()
    {
        base.Build();
        MoveIn(13);
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var canal = new Vector3(-8, 0.1f, 0.5f);
            Vector3 ducks = Near("Duckling"), lane = Near("Hen"), roof = Near("Sparrow");
            return
            [
                From(canal, 34), From(canal, 14, azimuth: 0.2f), From(ducks, 6, 0.8f, 0.1f), From(ducks, 2, 1), From(lane, 5, 0.8f, 0.3f), From(lane, 2, 1, 0.3f), From(roof, 2, 1.2f),
                From(canal, 14, azimuth: 0.2f, hour: 21), From(ducks, 6, 0.8f, 0.1f, hour: 21),
            ];
        }
    }

    /// <summary>Where the first animal of a name is.</summary>
    static Vector3 Near(string animal) => Scene.Find(animal)?.Position ?? default;
}
