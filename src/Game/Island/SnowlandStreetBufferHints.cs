/*
 * Sizes the geometry lists of a street pass ahead of time from how much the last pass added to
 * them. Begin notes each list's length and may reserve room, and End stores the growth since then
 * for the next Begin. Call them in pairs on the same HouseParts, as End subtracts the counts Begin
 * took.
 */
namespace Reedhaven;

/// <summary>Reserves room for the highland's street geometry from what the last pass needed.</summary>
public sealed class SnowlandStreetBufferHints
{
    const int Channels = 7;
    const long ByteBudget = 24 << 20;
    const int MostItems = 6 << 20;

    readonly int[] lastV = new int[Channels], lastI = new int[Channels];
    readonly int[] startV = new int[Channels], startI = new int[Channels];
    World? previous;
    int previousLoad, currentLoad;

    static GeoBuilder? Channel(HouseParts p, int i) => i switch
    {
        0 => p.timber,
        1 => p.paint,
        2 => p.roof,
        3 => p.roofField,
        4 => p.stone,
        5 => p.plaster,
        _ => p.kit?.glow,
    };

    public void Begin(HouseParts p, World w)
    {
        currentLoad = StreetLoad(w);
        // Past growth is used only for the same world with at least three quarters of its former
        // load: after 400 cells, 300 still reserve, 299 do not.
        var reserve = w == previous && currentLoad > 0 && currentLoad * 4 >= previousLoad * 3;
        var budget = ByteBudget;
        for (var i = 0; i < Channels; i++)
        {
            var g = Channel(p, i);
            startV[i] = g?.pos.Count ?? 0;
            startI[i] = g?.idx.Count ?? 0;
            if (!reserve || g is null || lastV[i] <= 95) continue;
            // With 100 items present and 1000 added last time, Target rounds 1100 up to 2048.
            int v = Target(startV[i], lastV[i]), n = Target(startI[i], lastI[i]);
            var bytes = g.ReservationBytes(v, n);
            // A channel that does not fit uses no budget, so smaller ones after it may still get
            // room.
            if (bytes > budget) continue;
            g.Reserve(v, n);
            budget -= bytes;
        }
    }

    public void End(HouseParts p, World w)
    {
        for (var i = 0; i < Channels; i++)
        {
            var g = Channel(p, i);
            lastV[i] = (g?.pos.Count ?? 0) - startV[i];
            lastI[i] = (g?.idx.Count ?? 0) - startI[i];
        }
        (previous, previousLoad) = (w, currentLoad);
    }

    /// <summary>The room to ask for; beyond any budget when the list would grow too large.</summary>
    public static int Target(int prefix, int delta) =>
        (long)prefix + delta > MostItems ? int.MaxValue : (int)System.Numerics.BitOperations.RoundUpToPowerOf2((uint)(prefix + delta));

    /// <summary>
    /// Counts cells with the area's upper edges left out; a result of zero keeps Begin from
    /// reserving.
    /// </summary>
    static int StreetLoad(World w)
    {
        var load = 0;
        for (var j = w.area.YMin; j < w.area.YMax; j++)
            for (var i = w.area.XMin; i < w.area.XMax; i++)
                if (w.F(i, j) is Feature.House or Feature.Path or Feature.Pavilion) load++;
        return load;
    }
}
