using System.Globalization;

namespace Reedhaven;

/// <summary>
/// What makes a highland house the one that it is: the slot of its kind, its variant, and where its stream of chance begins. Its place gives
/// these; a house that is moved or copied takes them along in its sheet.
/// </summary>
/// <param name="Width">In hundredths of a cell, as wide as its new plot allows; 0 where the plot decides.</param>
/// <param name="Monastic">It belongs to a monastery.</param>
public readonly record struct Likeness(int Slot, int Variant, uint Seed, int Width = 0, bool Monastic = false)
{
    public const string Key = "like";

    /// <summary>Another house, for each time that it is drawn again.</summary>
    public Likeness Again(int times) => new((Slot + 5 * (times % 21)) % 21, (Variant + times % 3) % 3, new Noise.Rng(Noise.Hash((int)Seed, times, 701) + 0.0001f).s);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Slot}.{Variant}.{Seed}.{Width}{(Monastic ? ".1" : "")}");

    /// <summary>The sheet of such a house for another place. Its old place and its rerolls have made it what it is, so both are told there.</summary>
    public HouseSpec SheetToCarry(HouseSpec sheet)
    {
        var carried = Houses.SheetToCarry(sheet, null);
        carried.Set(Key, ToString());
        carried.reroll = 0;
        return carried;
    }

    /// <summary>What a sheet brings along; null where there is nothing, or nothing that can be read.</summary>
    public static Likeness? Of(HouseSpec sheet) =>
        sheet.Get(Key)?.Split('.') is [var slot, var variant, var seed, .. var rest]
        && int.TryParse(slot, NumberStyles.None, CultureInfo.InvariantCulture, out var s) && int.TryParse(variant, NumberStyles.None, CultureInfo.InvariantCulture, out var v)
        && uint.TryParse(seed, NumberStyles.None, CultureInfo.InvariantCulture, out var n) && s < 1000 && v < 1000 && n > 0
            ? new Likeness(s % 21, v % 3, n, rest is [var width, ..] && int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out var wide) ? wide : 0, rest is [_, "1"]) : null;
}
