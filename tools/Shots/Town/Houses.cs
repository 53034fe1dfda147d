namespace Reedhaven.Shots.Town;

/// <summary>One house of each use, household, roof and end wall, with its name, each alone before a piece of street.</summary>
public sealed class Houses : IslandShot
{
    const int Left = 36, Back = 62, Across = 3, Deep = 4;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);

        var place = 0;
        foreach (var use in Enum.GetValues<Reedhaven.Houses.Recipe>())
            Stand(Reedhaven.Houses.RecipeName(use), ("recipe", use.ToString()));
        Row();
        for (var n = 0; n < Reedhaven.Houses.Characters.Length; n++)
            Stand(Reedhaven.Houses.Characters[n].name, ("recipe", "Home"), ("character", n.ToString()), ("floors", "2"));
        Row();
        string[] forms = ["顺脊", "山面朝街", "庑殿"];
        for (var n = 0; n < forms.Length; n++)
            Stand(forms[n], ("recipe", "Home"), ("roof/form", n.ToString()), ("floors", "2"), ("roof/rolled", "False"));
        foreach (var (end, name) in new[] { ("Gable", "悬山"), ("Mahou", "马头墙"), ("Guanyin", "观音兜") })
            Stand(name, ("recipe", "Home"), ("roof/form", "0"), ("end/left", end), ("end/right", end));

        // Only before houses that are closed in on three sides is there room for a second court, and for a lean-to
        Fill(w, Tool.House, Left + 6, Back - 19, 5, 3);
        Fill(w, Tool.Path, Left + 6, Back - 16, 5, 1);
        foreach (var house in HousesOn(w, Left + 6, Back - 17, 5, 0))
            Choose(house, ("recipe", "Home"), ("roof/form", "3"), ("floors", "1"), ("landmark", "False"));
        captions.Add((new Vector3(Grid.CellX(Left + 8), Grid.LandH, Grid.CellZ(Back - 17) + 1.1f), "单坡、两进"));
        w.BakeHeights();

        void Row() => place = (place + 6) / 7 * 7;

        void Stand(string name, params (string slot, string value)[] choices)
        {
            var (i, j) = (Left + place % 7 * Across, Back - place / 7 * Deep);
            place++;

            // Where the cuts of the street make two houses of one cell, the next cell is tried
            while (HousesOn(w, i, j, 1, 1).Count > 1) i++;
            Fill(w, Tool.House, i, j, 1, 1);
            Fill(w, Tool.Path, i, j - 1, 1, 1);
            Choose(HousesOn(w, i, j, 1, 1)[0], choices);
            captions.Add((new Vector3(Grid.CellX(i), Grid.LandH, Grid.CellZ(j) - 1.1f), name));
        }
    }

    static void Choose(Reedhaven.Houses.Unit house, params (string slot, string value)[] choices)
    {
        foreach (var (slot, value) in choices) house.spec.Set(slot, value);
    }

    static List<Reedhaven.Houses.Unit> HousesOn(World w, int i, int j, int width, int front) =>
        new Reedhaven.Houses.StreetRow(w, [.. Enumerable.Range(i, width).Select(n => (n, j))], front, new bool[Grid.N * Grid.N]).units;

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(-2.5f, 0.5f, 5.5f), 25, 0.95f, MathF.PI),
        From(new Vector3(-6, 0.5f, 13), 8, 1.15f, MathF.PI + 0.2f),
        From(new Vector3(1.5f, 0.5f, 13), 8, 1.15f, MathF.PI - 0.2f),
        From(new Vector3(-6, 0.5f, 9), 8, 1.15f, MathF.PI + 0.2f, 19),
        From(new Vector3(-3.5f, 0.5f, -2), 6, 0.85f, 0.4f),
    ];
}
