/*
 * Rates how well a type of building suits each place in a block, and names the types a town should
 * hold only once. Kinds asks Fit for all five places and keeps the answers in Kind.fits; Best
 * later adds 1.6 times the one for the place at hand, so a 5 is worth 8 points there. Fit knows
 * single types by name and leaves the rest to FitOfFamily, which goes by the start of the name.
 * Landmark costs a type 12 points once the town has it, which makes a second one unlikely but not
 * impossible.
 */
namespace Reedhaven;

// Which sort of building belongs where
public static partial class WastelandTown
{
    /// <summary>How well a sort of building fits a place, 0 to 7.</summary>
    public static float Fit(string type, Place p) => type switch
    {
        // Corner, main road, side street, yard, edge of the town
        "bar" or "grocery" or "pharmacy"                         => Of(p, 6, 2, 2, 0, 0),
        "diner" or "auto-repair" or "gas-station"                => Of(p, 6, 0, 0, 0, 3),
        "motel" or "church"                                      => Of(p, 0, 5, 4, 0, 0),
        "shack"                                                  => Of(p, 0, 0, 2.5f, 6, 6),
        "garage"                                                 => Of(p, 0, 0, 4, 5, 0),
        "brick-house"                                            => Of(p, 0, 5, 4, 5, 0),
        "farmhouse" or "garage-workshop"                         => Of(p, 0, 0, 0, 5, 6),
        "watchtower"                                             => Of(p, 0, 0, 0, 1, 6),
        "city-offices" or "fire-station" or "police-station"     => Of(p, 2.5f, 5, 0, 0, 0),
        _ => FitOfFamily(type, p),
    };

    static float Of(Place p, float corner, float main, float side, float back, float edge) =>
        p switch { Place.Corner => corner, Place.Main => main, Place.Side => side, Place.Back => back, _ => edge };

    static float FitOfFamily(string type, Place p)
    {
        // TypeOf has already cut off everything up to the first dot, so the names begin with "TD_"
        // here and not with "td.".
        bool industrial = Begins("industrial-"), suburban = Begins("suburban-"), block = Begins("TD_Building_");
        var cottage = type is "TD_Mini_Building" or "TD_Barn";
        switch (p)
        {
            case Place.Main:
                return block || Begins("TD_Main_Building") || type is "TD_Cultural_Center" or "TD_Sports_Complex" ? 5 : 0;
            case Place.Side:
                return industrial ? 1 : suburban || block ? 4 : cottage ? 4.5f : 0;
            case Place.Back:
                if (industrial) return 3.5f;
                if (suburban)
                    return type.Contains("garage") || type.Contains("shed") || type.Contains("carport") || type.Contains("porch") && !type.Contains("house") ? 2.5f : 5;
                return block ? 4 : cottage ? 4.5f : Begins("TD_Hangar") || type == "TD_Kotelinia" ? 3 : 0;
            case Place.Edge:
                if (industrial) return 6.5f;
                if (suburban) return 3;
                // Barns match by prefix here but by the whole name in cottage, so a longer name
                // such as "TD_Barn_02" would get 7 at the edge and 0 in a yard.
                return Begins("TD_Bunke") || Begins("TD_Hangar") || Begins("TD_Barn") || type is "TD_Zavod" or "TD_Kotelinia" ? 7 : 0;
            default:
                // Corners end up here, so they favour only types that Fit lists by name.
                return 0;
        }

        bool Begins(string with) => type.StartsWith(with, StringComparison.Ordinal);
    }

    /// <summary>A town has one of these and no more, if it can be helped.</summary>
    public static bool Landmark(string type) => type is
        "motel" or "church" or "watchtower" or "gas-station" or "fire-station" or "police-station" or
        "TD_Zavod" or "TD_Hangar" or "TD_Kotelinia" or "TD_Sports_Complex" or "TD_Cultural_Center" or "TD_Main_Building_01" or "TD_Main_Building_01_02" or
        "industrial-substation" or "industrial-water-tower" or "industrial-boiler-house" or "industrial-control-tower" or "industrial-cooling-tower" or
        "industrial-power-station" or "industrial-spherical-storage-tank" or "industrial-water-treatment-building";
}
