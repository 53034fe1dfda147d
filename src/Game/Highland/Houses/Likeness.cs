using System.Globalization;

namespace Reedhaven;

/// <summary>
/// What makes a highland house the one that it is: the slot of its kind, its variant, and where its stream of chance begins. Its place gives
/// these; a house that is moved or copied takes them along in its sheet.
/// </summary>
/// <param name="Width">In hundredths of a cell, as wide as its new plot allows; 0 where the plot decides.</param>
/// <param name="Monastic">It belongs to a monastery.</param>
/// <param name="Plain">It never carries the gilded roof of its row.</param>
public readonly record struct Likeness(int Slot, int Variant, uint Seed, int Width = 0, bool Monastic = false, bool Plain = false)
{
    public const string Key = "like";

    /// <summary>Another house, for each time that it is drawn again.</summary>
    public Likeness Again(int times) => new((Slot + 5 * (times % 21)) % 21, (Variant + times % 3) % 3, new Noise.Rng(Noise.Hash((int)Seed, times, 701) + 0.0001f).s);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Slot}.{Variant}.{Seed}.{Width}.{(Monastic ? 1 : 0) + (Plain ? 2 : 0)}");

    /// <summary>The sheet of such a house for another place. Its old place and its rerolls have made it what it is, so both are told there.</summary>
    public HouseSpec SheetToCarry(HouseSpec sheet)
    {
        var carried = Houses.SheetToCarry(sheet, null);
        carried.Set(Key, ToString());
        carried.reroll = 0;
        return carried;
    }

    /// <summary>What a sheet brings along; null where there is nothing, or nothing that can be read.</summary>
    public static Likeness? Of(HouseSpec sheet)
    {
        if (sheet.Get(Key)?.Split('.') is not { Length: >= 3 } parts) return null;
        if (Part(0) is not { } slot || Part(1) is not { } variant || Part(2) is not { } seed || slot >= 1000 || variant >= 1000 || seed == 0) return null;
        var marks = Part(4) ?? 0;
        return new Likeness((int)slot % 21, (int)variant % 3, seed, (int)Math.Min(Part(3) ?? 0, 1000), (marks & 1) != 0, (marks & 2) != 0);

        uint? Part(int n) => n < parts.Length && uint.TryParse(parts[n], NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
    }
}
