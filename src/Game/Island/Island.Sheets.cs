namespace Reedhaven;

// A stroke may cut a row into other houses than before, each with a sheet of its own. What the player has chosen for a house then
// goes over to the one that stands in its place.
public sealed partial class Island
{
    /// <summary>The houses before the next stroke, by the keys of their sheets. An undo may give them earlier keys again, so those stay, too.</summary>
    readonly Dictionary<string, Houses.Placed> stood = [];

    /// <summary>The world's history when a stroke was made after which no sheet was handed over yet.</summary>
    int? strokeMade;

    /// <summary>While a stroke is open, those stay that stood before it.</summary>
    void RememberHouses()
    {
        if (World.Stroking) return;
        stood.Clear();
        foreach (var h in Placed)
            if (h.type == Houses.PlacedType.House) stood.TryAdd(h.key, h);
    }

    /// <summary>The open stroke takes a house away, and what was chosen for it with it.</summary>
    public void Forget(Houses.Placed h) => stood.Remove(h.key);

    /// <summary>Waits for the end of the frame: what is built with a stroke gets its own sheet after it, and that may move its neighbours.</summary>
    void HandSheetsOver()
    {
        var now = strokeMade == World.HistoryRevision;
        strokeMade = null;
        if (!now || World.NewestStep is not { } step) return;
        var chosen = stood.Where(house => World.houses.GetValueOrDefault(house.Key) is { Edited: true }).ToDictionary();
        if (chosen.Count == 0) return;
        Houses.FindYards(World);
        var standing = HeldOn(chosen.SelectMany(static house => house.Value.cells));
        foreach (var (key, h) in chosen)
        {
            if (standing.ContainsKey(key)) continue;
            // Of the houses that share its middle, the one that has most of its place
            var middle = HeldOn([Grid.Cell(h.frame.Translation.X) + Grid.N * Grid.Cell(h.frame.Translation.Z)]);
            var held = HeldOn(h.cells);
            if (middle.Keys.Where(k => !chosen.ContainsKey(k) && !step.sheetKeys.Contains(k)).MaxBy(k => held.GetValueOrDefault(k)) is not { } heir) continue;
            var sheet = Houses.SheetFor(h, World.House(key));
            World.EditHouses([key, heir], s => (s.slots, s.values, s.reroll) = s.key == heir ? (sheet.slots, sheet.values, sheet.reroll) : ([], [], 0), joinLast: true);
            stood[heir] = h;
        }
    }

    /// <summary>The sheets of the houses that now come to stand on some cells, and how many of these each of them holds.</summary>
    Dictionary<string, int> HeldOn(IEnumerable<int> cells)
    {
        var held = new Dictionary<string, int>();
        Houses.Terraces(World, null, null, [.. cells], (key, count) => held[key] = count, null);
        return held;
    }
}
