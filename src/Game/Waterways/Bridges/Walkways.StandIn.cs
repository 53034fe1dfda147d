namespace Reedhaven;

/// <summary>Laying galleries and lake pavilions: none can be laid yet.</summary>
public static partial class Walkways
{
    public static List<Route> Routes(World w) => [];
    public static List<int>? Anchor(Island island, int cell) => null;
    public static List<int>? GalleryPath(Island island, int start, int end, bool requireEnd) => null;
    public static bool PlaceGallery(Island island, int start, int end) => false;
    public static bool PlaceLake(Island island, int cell) => false;
}
