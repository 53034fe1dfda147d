/*
 * Turns a scene number into geometry. StreetScene looks the number up in Scenes and goes one of
 * two ways: scenes that vary are built anew from the caller's stream, while those marked alike are
 * built once around the origin, kept in casts, and from then on copied and moved to their frame.
 * The private builders put a scene together from several props, placed by Spot or by a position.
 * They pass one stream from prop to prop, so the order of these calls is part of the result.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// The street scenes. Each stands on its frame and looks along +z.
public static partial class SnowlandExtras
{
    /// <summary>All scenes by their numbers, which villagers know too, with the size at which they are built and whether all of a kind look alike.</summary>
    public static readonly (string name, float scale, bool alike, Action<HouseParts, Matrix4x4, Noise.Rng> build)[] Scenes =
    [
        ("yak at its trough",    1,     false, YakAtTrough),
        ("barley to dry",        1,     false, BarleyToDry),
        ("dung cakes",           1,     false, DryingDung),
        ("roadside rollers",     1,     false, RollersAndCairn),
        ("well",                 1,     true,  static (P, F, _) => Windlass(P, F)),
        ("shelf of flowers",     1,     false, ShelfOfFlowers),
        ("guard dog",            1,     false, GuardDog),
        ("sheep",                1,     false, SheepAtTrough),
        ("pack saddle",          0.78f, false, PackSaddle),
        ("tea at the corner",    0.78f, true,  static (P, F, _) => TeaTrestle(P, F)),
        ("butter tea churn",     0.54f, true,  static (P, F, _) => ButterDoor(P, Spot(F, 0.025f, -0.004f, 0.67f))),
        ("spinning wheel",       0.63f, true,  static (P, F, _) => SpinningWheel(P, F)),
        ("loom",                 0.63f, true,  static (P, F, _) => Loom(P, F)),
        ("jars and sacks",       0.78f, false, JarsAndSacks),
        ("water carrier's rest", 0.54f, true,  static (P, F, _) => WaterYoke(P, Spot(F, 0, -0.03f, 0.68f))),
        ("washing tub",          0.63f, true,  static (P, F, _) => WashingTub(P, F)),
        ("hide boat",            0.63f, true,  static (P, F, _) => BeachedBoat(P, F)),
        ("hitching post",        0.63f, true,  static (P, F, _) => HitchingPost(P, F)),
        ("juniper bundles",      0.78f, true,  static (P, F, _) => JuniperBundles(P, F)),
        ("chopping block",       0.78f, false, ChoppingBlock),
        ("butter lamps",         0.78f, false, static (P, F, _) => ButterLamps(P, F)),
        ("water offerings",      0.78f, true,  static (P, F, _) => WaterOfferings(P, F)),
        ("mani carver",          1,     false, ManiCarver),
        ("prostration board",    1,     true,  static (P, F, _) => ProstrationBoard(P, F)),
    ];

    /// <summary>
    /// Indexed like Scenes; an entry stays null until its scene is first asked for. Static fields
    /// are set in the order of their text within a file, so this has to stand after Scenes, whose
    /// length it reads.
    /// </summary>
    static readonly HouseParts?[] casts = new HouseParts?[Scenes.Length];

    /// <summary>
    /// A number outside the table adds nothing. The position in the table is the number, and the
    /// code that picks scenes compares against fixed ones, such as 16 for the hide boat, so new
    /// scenes belong at the end.
    /// </summary>
    public static void StreetScene(HouseParts P, Matrix4x4 F, int kind, Noise.Rng r)
    {
        if (kind < 0 || kind >= Scenes.Length) return;
        var (_, scale, alike, build) = Scenes[kind];
        if (!alike)
        {
            build(P, F * Matrix4x4.Scale(new Vector3(scale)), r);
            return;
        }
        // Built once, and copied from then on
        if (casts[kind] is not { } cast) build(casts[kind] = cast = new HouseParts { stone = new(), leaves = new() }, Matrix4x4.Scale(new Vector3(scale)), r);
        // Only these five builders are copied, so a scene marked alike has to put what it shows
        // into them.
        foreach (var (from, to) in (ReadOnlySpan<(GeoBuilder, GeoBuilder)>)[(cast.stone, P.stone), (cast.plaster, P.plaster), (cast.timber, P.timber), (cast.roof, P.roof), (cast.paint, P.paint)])
        {
            // The count is taken before the copy: with 500 entries already there, only those from
            // 500 on are moved by F. The cast already holds the scale, so F alone is enough.
            var first = to.Count;
            to.Add(from);
            to.MoveFrom(first, F);
        }
    }

    /// <summary>A place on the ground of a scene, smaller or larger than the scene.</summary>
    static Matrix4x4 Spot(in Matrix4x4 f, float x, float z, float scale) => f * Geo.Mat(x, 0, z, scale, scale, scale);

    static void YakAtTrough(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        // One draw mirrors the scene: for side = -1 yak and haystack change sides, and the yak's
        // yaw goes from -90 to 90.
        var side = r.Next() < 0.5f ? -1 : 1;
        Yak(P, F, new(0.02f * side, 0, 0.03f), -90 * side, 0.72f, r);
        TimberTrough(P, F, -0.153f, stone: false);
        Haystack(P, F, new(0.255f * side, 0, -0.131f), 0.4f);
    }

    static void BarleyToDry(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        BarleyRack(P, F, new(-0.064f, 0, -0.056f), 0, r);
        SackPile(P, Spot(F, 0, 0, 0.61f), new(0.395f, 0, -0.139f), r);
        ClayJar(P, F, new(0.205f, 0, 0.068f), r, 0.79f);
    }

    static void DryingDung(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        DungWall(P, F, new(-0.069f, 0, -0.141f), 0, r, 7, 5);
        FirewoodStack(P, F, new(0.197f, 0, -0.022f), 0, r, 0.18f);
    }

    static void RollersAndCairn(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        RoadsideRollers(P, F);
        Cairn(P, Spot(F, 0.237f, -0.058f, 0.64f), default, r);
    }

    static void ShelfOfFlowers(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        P.stone.Box(F, 0, 0.05f, -0.12f, 0.58f, 0.1f, 0.14f, StoneLight);
        P.stone.Box(F, 0, 0.102f, -0.12f, 0.5f, 0.006f, 0.1f, soil);
        for (var i = 0; i < 4; i++)
        {
            PottedFlowers(P, F, new(0.14f * i - 0.21f, 0.105f, -0.12f), r, 0.9f);
            // The value is dropped, but the stream moves on by a step, so without this line the
            // pots after the first would start from other draws.
            r.Next();
        }
    }

    static readonly Color soil = Geo.Hex("#4a3a2c");

    static void GuardDog(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        GuardDen(P, F);
        var yaw = r.Next() < 0.5f ? 26 : -26;
        var lying = r.Next() < 0.7f;
        Mastiff(P, F, new(-0.127f, 0, -0.037f), yaw, 1.02f, lying);
        P.stone.Add(DrinkingBowl, F * Geo.Mat(0.008f, 0, 0.066f, 0.031f, 0.03f, 0.031f), TibetanHouses.PlinthStone);
    }

    static void SheepAtTrough(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        TimberTrough(P, F, -0.154f, stone: true);
        // The second sheep's yaw follows from this one, 86 or 114 degrees, so the pair keeps its
        // angle of 64 whichever way the draw falls.
        var yaw = r.Next() < 0.5f ? 150 : 178;
        Sheep(P, F, new(-0.15f, 0, 0.026f), yaw, 1, r);
        Sheep(P, F, new(0.15f, 0, 0.01f), yaw - 64, 0.9f, r);
    }

    static void PackSaddle(HouseParts P, Matrix4x4 f, Noise.Rng r)
    {
        // Spot's scale multiplies with the one in the table: 1.1 here and 0.78 there give 0.858.
        FoldedSaddle(P, Spot(f, -0.07f, -0.04f, 1.1f));
        SackPile(P, Spot(f, 0.17f, -0.04f, 0.67f), default, r);
    }

    static void JarsAndSacks(HouseParts P, Matrix4x4 f, Noise.Rng r)
    {
        ClayJar(P, Spot(f, -0.12f, -0.03f, 0.84f), default, r, 1);
        StavedPail(P, Spot(f, 0.09f, -0.05f, 1.18f), wet: false);
        SackPile(P, Spot(f, 0.18f, 0.015f, 0.57f), default, r);
    }
}
