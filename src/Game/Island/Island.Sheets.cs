namespace Reedhaven;

// Painting may cut a row into other houses than before, each with a sheet of its own. What the player has chosen for a house then
// goes over to the one that stands in its place, as a part of the same step.
public sealed partial class Island
{
    /// <summary>The houses of the painting when it was last looked at.</summary>
    List<Houses.StreetHouse> stood = [];
    (int Structure, int Rooms, int History) lookedAt;

    void KeepChoices()
    {
        var now = (World.StructureVersion, World.InteriorVersion, World.HistoryRevision);
        if (World.Stroking || wasteland || now == lookedAt) return;
        // What was taken back or opened has its sheets as they were.
        var chosen = World.HistoryRevision == lookedAt.History && World.CanUndo ? stood.FindAll(h => World.House(h.Key).Edited) : [];
        HashSet<int> plots = [.. chosen.Select(static h => CellUnder(h.Plot.Center))];
        var cottages = new List<string>();
        Houses.FindYards(World, plots, cottages);
        var standing = Houses.StreetHouses(World);
        if (chosen.Count > 0) HandOver(chosen, standing, cottages);
        stood = standing;
        lookedAt = (World.StructureVersion, World.InteriorVersion, World.HistoryRevision);
    }

    void HandOver(List<Houses.StreetHouse> chosen, List<Houses.StreetHouse> standing, List<string> cottages)
    {
        // Each goes to the house that has most of its place, and stays where it can.
        var heirs = new Dictionary<string, string>();
        var taken = new HashSet<string>();
        foreach (var (house, heir, _) in (
            from house in chosen
            where World.feature[CellUnder(house.Plot.Center)] == (byte)Feature.House || standing.Exists(h => h.Key == house.Key)
            from heir in standing
            let share = Shared(house.Plot, heir.Plot) + (house.Key == heir.Key ? 0.3f : 0)
            where Shared(house.Plot, heir.Plot) > 0.1f
            orderby share descending
            select (house, heir, share)))
            if (!heirs.ContainsKey(house.Key) && taken.Add(heir.Key)) heirs[house.Key] = heir.Key;

        var sheets = new Dictionary<string, HouseSpec>();
        foreach (var house in chosen)
            if (heirs.TryGetValue(house.Key, out var heir) && heir != house.Key) sheets[heir] = house.Carried();
        // Nothing stays with a house that stands in another one's place.
        foreach (var house in standing)
            if (!taken.Contains(house.Key) && World.House(house.Key).Edited && !World.NewestStep!.sheetKeys.Contains(house.Key)
                && stood.Exists(h => h.Key == house.Key || Shared(h.Plot, house.Plot) > 0.5f)) sheets[house.Key] = new HouseSpec();
        foreach (var (key, heir) in heirs)
            if (key != heir) sheets.TryAdd(key, new HouseSpec());
        if (sheets.Count == 0 && cottages.Count == 0) return;

        World.EditHouses(["cottages", .. sheets.Keys], s =>
        {
            if (sheets.TryGetValue(s.key, out var sheet)) (s.slots, s.values, s.reroll) = (sheet.slots, sheet.values, sheet.reroll);
            else foreach (var slot in cottages) s.Set(slot, "False");
        }, joinLast: true);
    }

    static int CellUnder(Vector2 p) => Grid.CellOnMap(p.X) + Grid.N * Grid.CellOnMap(p.Y);

    static float Shared(Rect a, Rect b) =>
        MathF.Max(0, MathF.Min(a.Right, b.Right) - MathF.Max(a.X, b.X)) * MathF.Max(0, MathF.Min(a.Bottom, b.Bottom) - MathF.Max(a.Y, b.Y));
}
