/*
 * Dresses the houses of four streets so that their fronts run through the kinds of ground bay,
 * upper bay and band. NamedHouses paints the streets and calls Dress once per house, with a number
 * that runs on from street to street.
 */
namespace Reedhaven.Shots.Town;

using Front = Reedhaven.Houses;

/// <summary>Every bay, upper floor and band of a house front.</summary>
public sealed class Fronts() : NamedHouses(14)
{
    static readonly Front.GBay[] doors = Enum.GetValues<Front.GBay>();
    static readonly Front.UBay[] windows = Enum.GetValues<Front.UBay>();

    public override IReadOnlyList<Look> Looks => [.. Halves(0.85f, new Vector3(0.8f, 0.1f, -5.4f), (_, half) => half == 0 ? 13 : 19)];

    protected override string Dress(HouseSpec spec, int street, int number)
    {
        var (ground, upper, band) = (doors[number % doors.Length], windows[number % windows.Length], (Front.Band)(number % 5));
        // Even streets use -1 and let the label name the upper bay; odd streets use 0 to 4. As
        // band has the same remainder, number 16 on an odd street gets band 1 and whole 1.
        var whole = street % 2 == 0 ? -1 : number % 5;
        spec.Set("recipe", number % 3 == 0 ? "Home" : number % 3 == 1 ? "Shop" : "TeaHouse");
        spec.Set("floors", "2");
        spec.Set("front/band", band.ToString());
        spec.Set("front/upperWhole", whole.ToString());
        spec.Set("front/timberGround", street > 1 ? "True" : "False");
        spec.Set("front/timberUpper", street > 1 ? "True" : "False");
        for (var bay = 0; bay < 6; bay++)
        {
            spec.Set($"front/bay{bay}/ground", ground.ToString());
            spec.Set($"front/bay{bay}/upper", upper.ToString());
        }
        return $"{ground} {band} {(whole < 0 ? upper : whole)}";
    }
}
