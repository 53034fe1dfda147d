namespace Reedhaven.Shots.Town;

/// <summary>One house of each use, household, roof and end wall, with its name, each alone before a piece of street.</summary>
public sealed class Houses : IslandShot
{
    const int Left = 36, Back = 58, Across = 3, Deep = 4;

    readonly List<(Vector3 At, string Text)> captions = [];

    public override IEnumerable<(Vector3 At, string Text)> Captions => captions;

    protected override void Paint(World w)
    {
        Fill(w, Tool.Erase, 18, 18, 60, 60);
        Fill(w, Tool.Land, 18, 18, 60, 60);

        var place = 0;
        foreach (var use in Enum.GetValues<Reedhaven.Houses.Recipe>())
            Stand(Reedhaven.Houses.RecipeName(use), 1, ("recipe", use.ToString()));
        Row();
        for (var n = 0; n < Reedhaven.Houses.Characters.Length; n++)
            Stand(Reedhaven.Houses.Characters[n].name, 1, ("recipe", "Home"), ("character", n.ToString()), ("floors", "2"));
        Row();
        string[] forms = ["顺脊", "山面朝街", "庑殿", "单坡"];
        for (var n = 0; n < forms.Length; n++)
            Stand(forms[n], n == 3 ? 2 : 1, ("recipe", "Home"), ("roof/form", n.ToString()), ("floors", n == 3 ? "1" : "2"), ("roof/rolled", "False"));
        foreach (var (end, name) in new[] { ("Gable", "悬山"), ("Mahou", "马头墙"), ("Guanyin", "观音兜") })
            Stand(name, 1, ("recipe", "Home"), ("roof/form", "0"), ("end/left", end), ("end/right", end));
        w.BakeHeights();

        void Row() => place = (place + 6) / 7 * 7;

        void Stand(string name, int depth, params (string slot, string value)[] choices)
        {
            var (i, j) = (Left + place % 7 * Across, Back - place / 7 * Deep);
            place++;
            Fill(w, Tool.House, i, j, 1, depth);
            Fill(w, Tool.Path, i, j - 1, 1, 1);
            var hasBack = new bool[Grid.N * Grid.N];
            hasBack[i + Grid.N * j] = depth == 2;
            foreach (var house in new Reedhaven.Houses.StreetRow(w, [(i, j)], 1, hasBack).units)
                foreach (var (slot, value) in choices) house.spec.Set(slot, value);
            captions.Add((new Vector3(Grid.CellX(i), Grid.LandH, Grid.CellZ(j) - 1.1f), name));
        }
    }

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(-2.5f, 0.5f, 4), 23, 0.95f, MathF.PI),
        From(new Vector3(-6, 0.5f, 9), 8, 1.15f, MathF.PI + 0.2f),
        From(new Vector3(1.5f, 0.5f, 9), 8, 1.15f, MathF.PI - 0.2f),
        From(new Vector3(-6, 0.5f, 5), 8, 1.15f, MathF.PI + 0.2f, 19),
        From(new Vector3(-2.5f, 0.5f, -2), 10, 1.05f, MathF.PI + 0.3f),
    ];
}
