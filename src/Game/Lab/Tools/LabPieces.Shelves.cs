/*
 * Offers the pieces to place, sorted on shelves, and sets placeId when one is pressed. AddShelves
 * has two sets to draw from: while placing freely it shows the part shelves, and an open one ends
 * the method there; otherwise it goes on to the catalogue's groups, led by the featured and the
 * recent ones. Empty shelves are left out, and partShelf and Shelf are corrected on each call when
 * the open shelf is not among the filled ones.
 */
namespace Reedhaven;

// The shelves from which pieces are taken
public sealed partial class LabPieces
{
    /// <summary>
    /// These serve both as labels and as keys: On matches the first two, and catalogue groups whose
    /// names begin with the third are gathered behind one chip.
    /// </summary>
    const string Featured = "精选", Recent = "最近", Yards = "院落";
    const int MostRecent = 10;

    /// <summary>
    /// Shown in this order; Named drops ids that the catalogue does not know.
    /// </summary>
    public static readonly string[] FeaturedWaterIds =
    [
        "extra.dyeyard", "extra.temple", "extra.belltower", "extra.zigzagpavilion", "extra.pier", "extra.academy", "extra.rockery", "extra.corridor",
        "extra.moongatewall", "extra.pagoda3", "extra.doublepavilion", "extra.stage", "extra.boatpavilion", "extra.teahouse", "extra.wellpavilion",
        "extra.archway", "extra.screenwall", "extra.stoneplank", "extra.waterwheel", "extra.stonetable", "extra.pergola", "arbor", "Pagoda",
        "HexPavilion", "Paifang", "bridge", "Well", "Taihu",
    ];

    public static readonly string[] FeaturedSnowIds =
    [
        "snow.extra.potala", "snow.extra.jokhang", "snow.extra.kumbum", "snow.extra.cliffmonastery", "snow.extra.danbatower",
        "snow.extra.khammanor", "snow.extra.citygate", "snow.extra.giantwheel", "snow.extra.belltower", "snow.extra.sangaltar",
        "snow.extra.stupagrove", "snow.extra.paifang", "snow.extra.dukezonghouse", "snow.extra.nyingchicabin", "snow.extra.teahouse",
        "snow.extra.thangkashop", "snow.extra.yellowlabrang", "snow.extra.tibetantent", "snow.extra.suspensionbridge",
        "snow.extra.logbridge", "snow.extra.stonebridge", "snow.extra.waterpavilion", "snow.extra.prayercorridor",
        "snow.extra.maniwall", "snow.extra.screenwall", "snow.extra.coraclepier",
    ];

    public static readonly string[] FeaturedWasteIds =
    [
        "wl.extra.gasstation", "wl.extra.autoturret", "wl.extra.garage", "wl.extra.radiotower", "wl.extra.siren", "wl.extra.brazier", "wl.extra.spikestrip",
        "wl.extra.sandbagwall", "wl.extra.watchtower", "wl.extra.policecar", "apoc.radio-post", "apoc.police-car", "apoc.barbed-wire-barrier", "apoc.roadblock@sandbag-nest",
    ];

    /// <summary>
    /// Worlds other than the two named here get the water list.
    /// </summary>
    static string[] FeaturedNow => Island.Theme switch
    {
        WorldTheme.Snowland => FeaturedSnowIds,
        WorldTheme.Wasteland => FeaturedWasteIds,
        _ => FeaturedWaterIds,
    };

    /// <summary>What was chosen last in each world, the newest first. It lasts until the game ends.</summary>
    static readonly Dictionary<WorldTheme, List<string>> recent = [];
    /// <summary>
    /// The first request in a world stores its empty list, so that callers can change the returned
    /// list in place.
    /// </summary>
    public static List<string> RecentNow => recent.TryGetValue(Island.Theme, out var ids) ? ids : recent[Island.Theme] = [];

    /// <summary>In the wasteland the first shelf holds what the lost answer to.</summary>
    static string NameOf(string shelf) => shelf == Featured && Island.Desert ? "丧尸互动" : shelf;

    /// <summary>The open shelf.</summary>
    public string Shelf { get; private set; } = Featured;

    /// <summary>
    /// AddPieces calls this when a chip is pressed, before anything stands. Choosing B from A, B, C
    /// gives B, A, C.
    /// </summary>
    public static void RememberPlaced(string id)
    {
        var ids = RecentNow;
        ids.Remove(id);
        ids.Insert(0, id);
        // One call adds at most one id, so the list can only be one too long and dropping index 10
        // is enough.
        if (ids.Count > MostRecent) ids.RemoveAt(MostRecent);
    }

    List<BuildCatalog.Entry> On(string shelf) => shelf switch
    {
        Featured => Named(FeaturedNow),
        Recent => Named(RecentNow),
        _ => Catalogue!.entries.FindAll(e => e.group == shelf),
    };

    /// <summary>
    /// Keeps the order of the ids. The catalogue must be loaded; AddShelves checks that before it
    /// asks for a shelf.
    /// </summary>
    List<BuildCatalog.Entry> Named(IEnumerable<string> ids) => [.. ids.Select(id => Catalogue!.Find(id)).OfType<BuildCatalog.Entry>()];

    /// <summary>The open shelf of parts; −1 for all others.</summary>
    int partShelf = 1;

    void AddPieces(LabRows rows, string head, List<BuildCatalog.Entry> entries)
    {
        var row = rows.Add(new BuildLab.PanelRow { pieces = true, head = head });
        foreach (var e in entries)
            row.Chip(e.name, e.id == placeId, () =>
            {
                // Only the choice changes here; the next press on the ground reads placeId.
                placeId = e.id;
                RememberPlaced(e.id);
                Lab.moulds.Prepare(e);
            });
    }

    void AddShelves(LabRows rows)
    {
        if (FreeOn && Catalogue is not null)
        {
            // The highland offers whole things and no parts.
            int[] filled = [.. Enumerable.Range(0, Island.Theme == WorldTheme.Snowland ? 1 : partShelves.Length).Where(k => Parts(k).Count > 0)];
            // In the highland only shelf 0 can be filled, so the initial 1 becomes −1 and the
            // catalogue's groups appear instead. It stays −1 until a part shelf is pressed.
            if (!filled.Contains(partShelf)) partShelf = -1;
            if (filled.Length > 0)
            {
                var parts = rows.Add(new BuildLab.PanelRow { shelves = true });
                foreach (var k in filled) parts.Chip(partShelves[k].Name, k == partShelf, () => partShelf = k);
                parts.Chip("全部", partShelf < 0, () => partShelf = -1);
            }
            // The return keeps the catalogue's groups from being listed below the parts.
            if (partShelf >= 0)
            {
                AddPieces(rows, partShelves[partShelf].Name, Parts(partShelf));
                return;
            }
        }
        var full = Catalogue is null ? [] : Array.FindAll([Featured, Recent, .. Catalogue.GroupNames], shelf => On(shelf).Count > 0);
        if (full.Length == 0) return;
        // The shelf opened earlier may be empty now, for instance in another world; the first
        // filled one takes over.
        if (!full.Contains(Shelf)) Shelf = full[0];

        // The many shelves for courtyards stand behind one.
        var yards = Array.FindAll(full, IsYard);
        var row = rows.Add(new BuildLab.PanelRow { shelves = true });
        // All courtyard shelves share one chip, which stands where the first of them would.
        // Pressing it while one is open keeps that one, and otherwise opens the first.
        foreach (var shelf in full)
            if (!IsYard(shelf)) row.Chip(NameOf(shelf), shelf == Shelf, () => Shelf = shelf);
            else if (shelf == yards[0]) row.Chip(Yards, IsYard(Shelf), () => Shelf = IsYard(Shelf) ? Shelf : shelf);
        if (IsYard(Shelf))
        {
            row = rows.Add(new BuildLab.PanelRow { shelves = true });
            // The common beginning is cut from the label: 院落 followed by 门 would read 门. A group
            // named just 院落 would leave nothing, so it gets a label of its own.
            foreach (var shelf in yards) row.Chip(shelf == Yards ? "整栋" : shelf[Yards.Length..], shelf == Shelf, () => Shelf = shelf);
        }

        AddPieces(rows, IsYard(Shelf) ? Yards : NameOf(Shelf), On(Shelf));

        static bool IsYard(string shelf) => shelf.StartsWith(Yards, StringComparison.Ordinal);
    }
}
