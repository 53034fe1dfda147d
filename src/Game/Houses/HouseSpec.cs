using System.Globalization;

namespace Reedhaven;

/// <summary>
/// The edit sheet of one house or of a family of features: what the player chose, and the seeds of everything left to chance.
/// The fields and their order are the stored form.
/// </summary>
public sealed class HouseSpec
{
    /// <summary>Where every hash of a text begins.</summary>
    public const uint Basis = 2166136261;

    const uint Golden = 2654435761;

    public string key = "";
    public int reroll;
    public List<string> slots = [];
    public List<string> values = [];

    /// <summary>Only edited sheets are saved; the others draw the same numbers when they are made anew.</summary>
    public bool Edited => reroll != 0 || slots.Count > 0;

    /// <summary>The slot in which a house that was carried elsewhere names the sheet whose draws it repeats.</summary>
    public const string As = "as";

    string Origin => slots.Count == 0 ? key : Get(As) ?? key;

    public int Seed => (int)(Hash(Origin, Basis) ^ (uint)reroll * Golden);

    public bool Has(string slot) => slots.Contains(slot);

    public string? Get(string slot)
    {
        var i = slots.IndexOf(slot);
        return i < 0 ? null : values[i];
    }

    public void Set(string slot, string value)
    {
        var i = slots.IndexOf(slot);
        if (i >= 0)
        {
            values[i] = value;
            return;
        }
        slots.Add(slot);
        values.Add(value);
    }

    public void Clear(string slot)
    {
        var i = slots.IndexOf(slot);
        if (i < 0) return;
        slots.RemoveAt(i);
        values.RemoveAt(i);
    }

    /// <summary>The player's choice where there is one that can be read, else what was generated.</summary>
    public int Pick(string slot, int generated) =>
        int.TryParse(Get(slot), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : generated;

    public bool Pick(string slot, bool generated) => bool.TryParse(Get(slot), out var value) ? value : generated;

    public T Pick<T>(string slot, T generated) where T : struct, Enum
    {
        var text = Get(slot);
        return Enum.TryParse<T>(text, out var value) && Enum.GetName(value) == text ? value : generated;
    }

    /// <summary>A fresh random stream for one part of the thing; the same part always repeats the same numbers.</summary>
    public Houses.Rand Slot(string part) => new(SlotSeed(part));

    /// <summary>The seed of that stream, for what is built later.</summary>
    public float SlotSeed(string part)
    {
        var basis = Hash(Origin, Basis) ^ Salt(part) ^ (uint)reroll * Golden;
        return Frac(Hash(part, basis));
    }

    /// <summary>What drawing a part again adds to its seed. All roofs of a sheet share one salt, and so do all walls.</summary>
    public uint Salt(string part)
    {
        if (slots.Count == 0) return 0;
        var name = part.EndsWith("roof", StringComparison.Ordinal) ? "roof"
            : part.EndsWith("walls", StringComparison.Ordinal) ? "walls"
            : part;
        return (uint)Pick("salt/" + name, 0) * Golden;
    }

    public static uint Hash(string s, uint basis)
    {
        var h = basis;
        foreach (var c in s) h = (h ^ c) * 16777619;
        h ^= h >> 15;
        h *= 739982445;
        return h ^ h >> 12;
    }

    /// <summary>Tells any change of the sheet.</summary>
    public uint ContentHash()
    {
        var h = (uint)Seed;
        for (var i = 0; i < slots.Count; i++) h = Hash(values[i], Hash(slots[i], h));
        return h;
    }

    /// <summary>A hash as a seed between 0 and 1, neither included.</summary>
    public static float Frac(uint h) => (h % 16777213 + 1) * (1f / 16777216f);
}
