using System.Globalization;

namespace Reedhaven;

// Edit sheets of houses, features and rooms
public sealed partial class World
{
    const string CellSheet = "cells";

    /// <summary>More than any map can hold: a house on each cell in each of four directions, and a room sheet for each of them.</summary>
    public const int MostSheets = 8 * Cells;

    public readonly Dictionary<string, HouseSpec> houses = [];

    /// <summary>The walkway sheet before its first edit in the open stroke.</summary>
    string? walkwayBefore;

    /// <summary>The sheet of a key; an empty one comes to be where there is none.</summary>
    public HouseSpec House(string key)
    {
        if (houses.TryGetValue(key, out var sheet)) return sheet;
        return houses[key] = new HouseSpec { key = key };
    }

    public void EditHouse(string key, Action<HouseSpec> change) => EditHouses([key], change, false);

    /// <summary>Edits sheets as one undo step, or as a part of the newest one.</summary>
    public void EditHouses(IEnumerable<string> keys, Action<HouseSpec> change, bool joinLast)
    {
        if (!joinLast) StepEnds?.Invoke();
        var joins = joinLast && undoStack.Count > 0;
        var step = joins ? undoStack[^1] : new Stroke();
        var changed = false;
        foreach (var key in keys) changed |= Edit(step, key, change);
        if (!changed) return;
        if (!joins) Push(step);
        redoStack.Clear();
        Changed();
    }

    /// <summary>Takes houses away as one step, and what was chosen for them. False when nothing was there.</summary>
    public bool RemoveHouses(List<int> cells, IEnumerable<string> keys)
    {
        BeginStroke();
        Apply(Tool.Erase, cells, StreetDensity.Original, CellBiome.Default);
        if (!EndStroke()) return false;
        ForgetHouses(cells, keys);
        return true;
    }

    /// <summary>What was chosen for houses, and the plots to which they were carried, go with the step that has taken them away, or neighbours would get them.</summary>
    public void ForgetHouses(List<int> cells, IEnumerable<string> keys) => EditHouses([Houses.Lot.Sheet, .. keys], s =>
    {
        if (s.key == Houses.Lot.Sheet) Houses.Lot.Clear(s, cells);
        else (s.slots, s.values, s.reroll) = ([], [], 0);
    }, joinLast: true);

    /// <summary>Edits the sheet of a room, after which nothing outside is built again.</summary>
    public void EditInterior(string key, Action<HouseSpec> change)
    {
        StepEnds?.Invoke();
        var step = new Stroke { interior = true };
        if (!Edit(step, key, change)) return;
        Push(step);
        redoStack.Clear();
        InteriorVersion++;
    }

    /// <summary>Edits the walkways; within a stroke the edit belongs to it.</summary>
    public void EditWalkways(Action<HouseSpec> change)
    {
        if (!Stroking)
        {
            EditHouse(Walkways.Key, change);
            return;
        }
        var sheet = House(Walkways.Key);
        walkwayBefore ??= Json.Write(sheet);
        change(sheet);
        Changed();
    }

    /// <summary>Sheets were changed without an undo step.</summary>
    public void HousesChanged() => Changed();

    /// <summary>Puts the sheets of an undo step back to how they were before or after it.</summary>
    public void RestoreSheets(Stroke step, bool before)
    {
        var count = step.sheetKeys.Count;
        if (count == 0) return;
        for (var n = 0; n < count; n++)
        {
            // A sheet may have changed twice, so the way back runs backwards
            var at = before ? count - 1 - n : n;
            Overwrite(House(step.sheetKeys[at]), (before ? step.sheetBefore : step.sheetAfter)[at]);
        }
        if (step.interior && step.before.Count == 0) InteriorVersion++;
        else Changed();
    }

    /// <summary>The seeds that repainting gave to single cells: t for trees, p for paths.</summary>
    public Dictionary<int, int> CellSeeds(char kind)
    {
        var seeds = new Dictionary<int, int>();
        if (!houses.TryGetValue(CellSheet, out var sheet)) return seeds;
        for (var n = 0; n < sheet.slots.Count; n++)
        {
            var slot = sheet.slots[n].AsSpan();
            if (slot.Length <= 6 || slot[0] != kind || !slot.EndsWith("/seed", StringComparison.Ordinal)) continue;
            if (Grid.CellFromSlot(slot[1..^5], out var k) &&
                int.TryParse(sheet.values[n], NumberStyles.Integer, CultureInfo.InvariantCulture, out var seed))
                seeds[k] = seed;
        }
        return seeds;
    }

    /// <summary>Draws things again: sheet keys with the slots to advance, null for the whole sheet.</summary>
    public void Reseed(Dictionary<string, List<string?>> items, bool joinLast)
    {
        if (items.Count == 0) return;
        EditHouses(items.Keys, sheet =>
        {
            foreach (var slot in items[sheet.key])
                if (slot == null) sheet.reroll++;
                else sheet.Set(slot + "/seed", (sheet.Pick(slot + "/seed", 0) + 1).ToString(CultureInfo.InvariantCulture));
        }, joinLast);
    }

    bool Edit(Stroke step, string key, Action<HouseSpec> change)
    {
        var sheet = House(key);
        var before = Json.Write(sheet);
        change(sheet);
        return AddSheet(step, key, before, Json.Write(sheet));
    }

    static bool AddSheet(Stroke step, string key, string before, string after)
    {
        if (after == before) return false;
        step.sheetKeys.Add(key);
        step.sheetBefore.Add(before);
        step.sheetAfter.Add(after);
        return true;
    }

    static void Overwrite(HouseSpec sheet, string snapshot)
    {
        var stored = Json.Read<HouseSpec>(snapshot);
        sheet.reroll = stored.reroll;
        sheet.slots = stored.slots;
        sheet.values = stored.values;
    }
}
