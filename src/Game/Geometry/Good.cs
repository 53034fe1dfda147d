/*
 * Numbers the goods as indices into the mesh arrays of Goods and GoodsLean: reordering values
 * changes which mesh each gets, and Count, kept last, equals their number.
 */
namespace Reedhaven;

/// <summary>The props that shops, stalls and yards are dressed with.</summary>
public enum Good
{
    JarWine1, JarWine2, JarWine3, ClayJar, JarTall, Urn, Vase,
    SackFat, SackTall, SackFlat, SackFlat2, BasketA, BasketB, BasketC, TrayBasket,
    PotPlant, PotPlant2, Stool, StoolLow, TableLong, Bowls, Teapot, Pot, Wok,
    FishTray, HangFish, GoodsCase, Stove, Logs, Rope, Oar, Barrel, Bucket, BucketLow, Crate, CrateBig,
    Umbrella, Stall, HandCart, Bench, Table, Awning, Canopy, CaseDried, CaseShell, DriedSquid, Noodles,
    Count,
}
