namespace Reedhaven;

// The paints of the highland
public static partial class TibetanHouses
{
    public static readonly Color WhiteWall = Geo.Hex("#e6dcc9"), StoneLight = Geo.Hex("#aba294"), StoneDark = Geo.Hex("#524d47");
    public static readonly Color Bianma = Geo.Hex("#4a211f"), TrimBlack = Geo.Hex("#242122");
    public static readonly Color TimberDark = Geo.Hex("#3f2a1d"), TimberRed = Geo.Hex("#85382c");
    public static readonly Color Gold = Geo.Hex("#b27734"), GoldBright = Geo.Hex("#c98f42"), Brass = Geo.Hex("#7d5628"), BronzeDark = Geo.Hex("#3b2c23");
    public static readonly Color SnowCap = Geo.Hex("#e4e9f0"), GlowWarm = Geo.Hex("#f5be64");

    /// <summary>Sky, cloud, fire, water and earth, in the order in which prayer flags hang.</summary>
    public static readonly Color[] FlagCols = Geo.Hexes("#48688c", "#eae2d4", "#9e4438", "#486c5a", "#c49444");
}
