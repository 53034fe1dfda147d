using System.Globalization;

namespace Reedhaven;

/// <summary>Choices for a kind of building that the edit sheet shows together, and a word about them.</summary>
public sealed record EditTab(string Name, EditRow[] Rows, string Note = "");

/// <summary>One thing about a building that can be another way. What is chosen goes into all slots of its sheet, which follow the building's own slot.</summary>
/// <param name="Place">Where several rows share one number: what one step of this row is worth in it.</param>
public sealed record EditRow(string Name, string[] Slots, (string Label, string Value)[] Choices, int Place = 0)
{
    /// <summary>What is chosen now, null where the building decides.</summary>
    public string? Chosen(HouseSpec sheet, string of)
    {
        var slot = of + Slots[0];
        if (Place == 0) return sheet.Get(slot);
        return sheet.Pick(slot, -1) is >= 0 and var number ? Digit(number).ToString(CultureInfo.InvariantCulture) : null;
    }

    public void Choose(HouseSpec sheet, string of, string value)
    {
        foreach (var name in Slots)
        {
            var number = Math.Max(0, sheet.Pick(of + name, 0));
            sheet.Set(of + name, Place == 0 ? value : (number + Place * (int.Parse(value, CultureInfo.InvariantCulture) - Digit(number))).ToString(CultureInfo.InvariantCulture));
        }
    }

    public void Clear(HouseSpec sheet, string of)
    {
        foreach (var name in Slots) sheet.Clear(of + name);
    }

    int Digit(int number) => number / Place % Choices.Length;
}
