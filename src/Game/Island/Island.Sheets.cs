namespace Reedhaven;

// Painting may cut a row into other houses than before, each with a sheet of its own. What the player has chosen for a house then
// goes over to the one that stands in its place, as a part of the same step.
public sealed partial class Island
{
    /// <summary>The houses of the painting when it was last looked at.</summary>
    List<Houses.StreetHouse> stood = [];
    (int Structure, int Interior, int History) lookedAt;

    /// <summary>The version of the painting whose yards are known. What else stands between the houses is then found only once.</summary>
    int yardsOf = -1;

    /// <summary>Every step ends here, at the latest with its frame.</summary>
    void KeepChoices()
    {
        if (World.Stroking || wasteland || lookedAt == (World.StructureVersion, World.InteriorVersion, World.HistoryRevision)) return;
        // What was taken back or opened brings its own sheets along.
        var chosen = World.CanUndo && World.HistoryRevision == lookedAt.History ? stood.FindAll(h => h.Carried is not null && World.House(h.Key).Edited) : [];
        var cottages = new List<string>();
        if (yardsOf != World.Version) Houses.FindYards(World, [.. chosen.Select(static h => CellUnder(h))], cottages);
        var standing = Houses.StreetHouses(World);
        // With other sheets they are other houses.
        if (chosen.Count > 0 && HandOver(chosen, standing, cottages)) standing = Houses.StreetHouses(World);
        stood = standing;
        lookedAt = (World.StructureVersion, World.InteriorVersion, World.HistoryRevision);
        yardsOf = World.Version;
        NameHouses();
    }

    /// <param name="cottages">Those that would be built where a chosen house stands.</param>
    bool HandOver(List<Houses.StreetHouse> chosen, List<Houses.StreetHouse> standing, List<string> cottages)
    {
        // What was chosen just now stays where it is, and so does that of every house that stands as before.
        var places = standing.Select(static h => (h.Key, h.Plot, h.Walls)).ToHashSet();
        HashSet<string> taken =
        [
            .. World.NewestStep!.sheetKeys.Where(k => World.House(k).Edited),
            .. chosen.Where(h => places.Contains((h.Key, h.Plot, h.Walls))).Select(static h => h.Key),
        ];

        // The others go to the house that has most of their place and is nearest, or stay if they can.
        var heirs = new Dictionary<string, string>();
        foreach (var (house, heir) in
            from house in chosen
            where !taken.Contains(house.Key) && (Stands(house) || standing.Exists(h => h.Key == house.Key))
            from heir in standing
            let shared = house.Walls.SharedArea(heir.Plot)
            where shared > 0.1f
            orderby shared - Vector2.Distance(house.Walls.Center, heir.Plot.Center) / 2 + (house.Key == heir.Key ? 0.3f : 0) descending
            select (house, heir))
            if (!heirs.ContainsKey(house.Key) && taken.Add(heir.Key)) heirs[house.Key] = heir.Key;

        var sheets = new Dictionary<string, HouseSpec>();
        foreach (var house in chosen)
            if (heirs.TryGetValue(house.Key, out var heir)) sheets[heir] = house.Carried!();
        foreach (var key in heirs.Keys) sheets.TryAdd(key, new HouseSpec());
        // A house for which nothing was chosen may come to a key that had belonged to another one.
        var keys = standing.Select(static h => h.Key).ToHashSet();
        foreach (var h in standing)
            if (World.House(h.Key).Edited && !taken.Contains(h.Key)
                && stood.Exists(old => old.Key == h.Key || old.Plot.SharedArea(h.Plot) > 0.3f && !keys.Contains(old.Key))) sheets.TryAdd(h.Key, new HouseSpec());
        if (sheets.Count == 0 && cottages.Count == 0) return false;

        World.EditHouses(["cottages", .. sheets.Keys], s =>
        {
            if (sheets.TryGetValue(s.key, out var sheet)) (s.slots, s.values, s.reroll) = (sheet.slots, sheet.values, sheet.reroll);
            else foreach (var slot in cottages) s.Set(slot, "False");
        }, joinLast: true);
        return true;
    }

    /// <summary>The town is built later, but what stands already answers to its new sheet.</summary>
    void NameHouses()
    {
        var named = new Dictionary<string, Rect>(stood.Count);
        foreach (var there in stood) named[there.Key] = there.Plot;
        foreach (var h in Placed)
        {
            if (h.type != Houses.PlacedType.House) continue;
            var middle = new Vector2(h.frame.Translation.X, h.frame.Translation.Z);
            if (named.TryGetValue(h.key, out var plot) && plot.Contains(middle)) continue;
            if (stood.Find(there => there.Plot.Contains(middle)) is { } now) h.key = now.Key;
        }
    }

    static int CellUnder(Houses.StreetHouse h) => Grid.CellOnMap(h.Walls.Center.X) + Grid.N * Grid.CellOnMap(h.Walls.Center.Y);

    /// <summary>Whether about half of its ground is still painted.</summary>
    bool Stands(Houses.StreetHouse h) =>
        Houses.PartsOf(h.Walls).Sum(p => World.F(p.Cell % Grid.N, p.Cell / Grid.N) == Feature.House ? p.Part : 0) > 0.45f * h.Walls.Width * h.Walls.Height;
}
