/*
 * Sums up what a camera sees of an island in a Frame, against which the photo tasks are tested.
 * Look walks the placed buildings, hands the visible ones to Count, and asks townsfolk and boats
 * for their own numbers. Ridge and peak light are filled in only in the highland, so elsewhere
 * GoldenPeak stays false.
 */
namespace Reedhaven;

public static partial class PhotoTasks
{
    /// <summary>From this height on a ridge of the highland is a peak.</summary>
    const float Peak = 3;

    /// <summary>What a photo shows.</summary>
    public sealed class Frame
    {
        public int houses, bridges, pavilions, people, boats;

        /// <summary>Only in the highland.</summary>
        public int stupas, wheels, teaHouses;
        public bool highRidge;

        public float hour, rain, snow, peakLight;

        public bool GoldenPeak => highRidge && peakLight >= 0.65f;
    }

    /// <summary>Counts what a camera sees of an island now.</summary>
    public static Frame Look(Camera? camera, Island? island, float hour)
    {
        var f = new Frame { hour = hour, rain = Weather.Rain, snow = Weather.Snowfall };
        if (camera is null || island is not { World: { } world }) return f;

        // The same kind, key and slot may be listed more than once; only the first entry is tested
        // and counted.
        var met = new HashSet<(string, string, string)>();
        var homes = new HashSet<string>();
        foreach (var p in island.Placed)
            if (met.Add((p.kind, p.key, p.slot)) && Shows(camera, p.frame.Point(new Vector3(0, p.size.Y / 2, 0)))) Count(f, p, homes);
        f.people = island.Object.Get<Townsfolk>()?.CountInView(camera) ?? 0;
        f.boats = island.Object.Get<BoatTraffic>()?.CountInView(camera) ?? 0;
        if (!Island.Snowland) return f;
        f.peakLight = ShaderGlobals.Float("_Alpenglow");
        f.highRidge = ShowsPeak(camera, world);
        return f;
    }

    /// <summary>
    /// Z above 0 keeps out points behind the camera, and a margin of 3% at each edge does not
    /// count.
    /// </summary>
    static bool Shows(Camera camera, Vector3 point) => camera.ToPart(point) is { Z: > 0, X: > 0.03f and < 0.97f, Y: > 0.03f and < 0.97f };

    /// <summary>
    /// Visible house parts that share a key are one home: three parts with one key add 1 to houses.
    /// </summary>
    static void Count(Frame f, Houses.Placed p, HashSet<string> homes)
    {
        if (Island.Snowland)
        {
            if (p.kind == Called.WhiteStupa) f.stupas++;
            if (p.kind == Called.PrayerWheels) f.wheels++;
            if (Wishes.NameOf(p) == Called.SweetTeaHouse) f.teaHouses++;
        }
        if (p.type is Houses.PlacedType.CoveredBridge or Houses.PlacedType.ArchBridge) f.bridges++;
        else if (p.type == Houses.PlacedType.Pavilion) f.pavilions++;
        else if (p.type == Houses.PlacedType.House && homes.Add(p.key)) f.houses++;
    }

    /// <summary>
    /// Stops at the first visible cell of height 3 or more; XMax and YMax are exclusive.
    /// </summary>
    static bool ShowsPeak(Camera camera, World world)
    {
        var a = world.area;
        for (var j = a.YMin; j < a.YMax; j++)
            for (var i = a.XMin; i < a.XMax; i++)
                if (world.CentreHeight(i, j) is >= Peak and var height && Shows(camera, new Vector3(Grid.CellX(i), height, Grid.CellZ(j)))) return true;
        return false;
    }
}
