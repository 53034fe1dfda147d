/*
 * Holds the colours shared by the methods that build boats, their fittings and their crew. Single
 * colours are used as they are or passed through Geo.Vary and Geo.Shade for differences between
 * pieces. Sails and Robes are chosen from with a random draw, so adding, removing or moving an
 * entry there can change the colours of existing boats.
 */
namespace Reedhaven;

public sealed partial class Boats
{
    // Hulls
    static readonly Color Black = Geo.Hex("#24211e"), BlackBand = Geo.Hex("#3a332c"), Inside = Geo.Hex("#5c4430");
    static readonly Color Floor = Geo.Hex("#8a6a48"), Deck = Geo.Hex("#9a7a52"), Post = Geo.Hex("#3e2a1e");
    static readonly Color Mat = Geo.Hex("#2b2722"), MatRim = Geo.Hex("#171513"), Rope = Geo.Hex("#6a5a44");
    static readonly Color BambooPole = Geo.Hex("#b4a058"), BambooTie = Geo.Hex("#5a4a30"), Basket = Geo.Hex("#a9874f");

    // Cabins and ornaments
    static readonly Color Lacquer = Geo.Hex("#8a3326"), LacquerDark = Geo.Hex("#5a2219"), Gilt = Geo.Hex("#c9a04e");
    /// <summary>
    /// Lantern also colours the junk's pennant, so a change shows in both places.
    /// </summary>
    static readonly Color Paper = Geo.Hex("#e9e0c8"), Tile = Geo.Hex("#45484b"), TileDark = Geo.Hex("#2c2e30"), Lantern = Geo.Hex("#c8402e");

    // Crew
    static readonly Color Jacket = Geo.Hex("#3b5274"), Trousers = Geo.Hex("#2b2d33"), Skin = Geo.Hex("#c99a76");
    static readonly Color Straw = Geo.Hex("#c8a462"), Hair = Geo.Hex("#1e1a18");

    static readonly Color[] Produce = Geo.Hexes("#5f9a3f", "#7db04a", "#e08a2c", "#d84a3a", "#f0d050", "#e78fb0", "#f4f0e0");
    static readonly Color[] Silk = Geo.Hexes("#e8b8b0", "#a8c0cc", "#e6d7a8", "#b8c8a4");
    /// <summary>
    /// Boatman darkens the chosen robe for the legs.
    /// </summary>
    static readonly Color[] Robes = Geo.Hexes("#6a7f9a", "#9a5a4a", "#d8cdb4", "#5a7a64");

    /// <summary>
    /// Cloth and batten are picked together as one pair, which both masts of a junk then share.
    /// </summary>
    static readonly (Color Cloth, Color Batten)[] Sails =
    [
        (Geo.Hex("#a5452e"), Geo.Hex("#4a2a1e")),
        (Geo.Hex("#b8823a"), Geo.Hex("#5a3e22")),
        (Geo.Hex("#d8cfb8"), Geo.Hex("#5e5040")),
    ];

    // Newly oiled, long oiled, weathered, and painted with ochre.
    static readonly (string Name, Color Light, Color Dark)[] Finishes =
    [
        ("新桐油", Geo.Hex("#9a6a40"), Geo.Hex("#5e3e26")),
        ("老桐油", Geo.Hex("#6a4630"), Geo.Hex("#3e2a1e")),
        ("风化",   Geo.Hex("#7a7468"), Geo.Hex("#4e4a42")),
        ("赭漆",   Geo.Hex("#8a4a32"), Geo.Hex("#4e2a20")),
    ];
}
