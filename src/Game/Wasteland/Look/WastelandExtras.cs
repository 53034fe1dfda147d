namespace Reedhaven;

/// <summary>
/// Pieces that the player can place by hand, each a model of the town under an id of its own, by which lures, lamps, walls
/// and turrets are told from what only lies about.
/// </summary>
public static class WastelandExtras
{
    /// <summary>How the ids of all these begin.</summary>
    public const string Prefix = "wl.extra.";

    /// <summary>Adds what the catalogue lacks.</summary>
    public static void Register(BuildCatalog? catalog)
    {
        // Id, label, shelf and source; then the model, size and middle for a catalogue without the source
        CloneKit(catalog, "apoc.gas-station@fortified",   "wl.extra.gasstation",  "末日加油站雨棚", "建筑", "apoc_gas-station-fortified",   new(21.23f, 8.54f, 15.06f), new(-4.01f, -0.31f, -2.72f));
        CloneKit(catalog, "td.Turret_Bastion_Lv.5",       "wl.extra.autoturret",  "自动机枪哨塔",   "设施", "td_Turret_Bastion_Lv_5",       new(4.53f, 4.64f, 4.27f),   new(-0.035f, -0.008f, -0.209f));
        CloneKit(catalog, "apoc.auto-repair@default",     "wl.extra.garage",      "废土修车厂",     "建筑", "apoc_auto-repair-default",     new(15.91f, 6.94f, 12.29f), new(-0.161f, -0.281f, -0.444f));
        CloneKit(catalog, "ind.industrial-control-tower", "wl.extra.radiotower",  "信号发射塔",     "设施", "ind_industrial-control-tower", new(11.2f, 11.54f, 11.2f),  new(0, 0, -0.8f));
        CloneKit(catalog, "apoc.radio-post",              "wl.extra.siren",       "广播诱饵塔",     "设施", "apoc_radio-post",              new(3.26f, 2.01f, 1.6f),    default);
        CloneKit(catalog, "apoc.barrel-red",              "wl.extra.brazier",     "废土篝火盆",     "设施", "apoc_barrel-red",              new(0.58f, 0.88f, 0.58f),   default);
        CloneKit(catalog, "apoc.barbed-wire-barrier",     "wl.extra.spikestrip",  "铁丝网拒马",     "围挡", "apoc_barbed-wire-barrier",     new(3.2f, 1.11f, 1.07f),    default);
        CloneKit(catalog, "apoc.roadblock@sandbag-nest",  "wl.extra.sandbagwall", "沙袋掩体",       "围挡", "apoc_roadblock-sandbag-nest",  new(6.37f, 1.26f, 2.25f),   new(0.016f, -0.093f, -0.129f));
        CloneKit(catalog, "apoc.watchtower@checkpoint",   "wl.extra.watchtower",  "木质瞭望塔",     "建筑", "apoc_watchtower-checkpoint",   new(15.91f, 12.75f, 11.53f), new(1.611f, -0.324f, -0.932f));
        CloneKit(catalog, "apoc.flood-light-tower",       "wl.extra.searchlight", "探照灯哨塔",     "设施", "apoc_flood-light-tower",       new(2.4f, 6.2f, 2.4f),      default);
        CloneKit(catalog, "apoc.police-car",              "wl.extra.policecar",   "废弃警车路障",   "围挡", "apoc_police-car",              new(3.43f, 1.72f, 6.03f),   new(0.105f, -0.04f, -0.048f));
    }

    static void CloneKit(BuildCatalog? catalog, string source, string id, string name, string group, string path, Vector3 size, Vector3 centre)
    {
        if (catalog is null || catalog.Find(id) is not null) return;
        var from = catalog.Find(source);
        catalog.entries.Add(new BuildCatalog.Entry
        {
            id = id,
            name = name,
            group = group,
            prefabPath = from is { prefabPath.Length: > 0 } ? from.prefabPath : path,
            size = from?.size ?? size,
            centre = from?.centre ?? centre,
            scale = from?.scale ?? WastelandBatch.Metre,
            axis = from?.axis ?? 0,
            front = from?.front ?? 0,
        });
    }
}
