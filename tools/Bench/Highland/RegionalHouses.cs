/*
 * Times thirty builds of one ridge home against thirty copies of the same home as a ready mesh.
 * Prepare builds it once and merges its builders into that mesh; Run builds it again and again in
 * the shared parts, while the yardstick adds the mesh to an emptied builder. The note builds
 * houses in parts of their own, so it leaves the timed ones alone.
 */
namespace Reedhaven.Bench.Highland;

/// <summary>Thirty stone towers in which people live; the yardstick copies as many that are ready. Notes how large the houses of the regions are.</summary>
public sealed class RegionalHouses : Measurement
{
    const int Towers = 30;

    static readonly Matrix4x4 plot = Geo.Mat(3, 0.4f, 5, 0.58f, 0.54f, 0.73f);

    readonly HouseParts P = Parts();
    readonly GeoBuilder copies = new();
    Mesh ready = null!;

    static HouseParts Parts() => new() { stone = new(), leaves = new(), kit = new Kit(null) };

    public override void Prepare()
    {
        Tower();
        var all = new GeoBuilder();
        foreach (var g in P.Builders) all.Add(g.ToMesh("part"), Matrix4x4.Identity, Colours.White);
        ready = all.ToMesh("tower");
    }

    public override void Run()
    {
        for (var n = 0; n < Towers; n++) Tower();
    }

    void Tower()
    {
        // The builders are used again for each home; uncleared, they would grow with each pass.
        foreach (var g in P.Builders) g.Clear();
        SnowlandExtras.RidgeHome(P, plot, 1, 0.5f, out _, out _, out _);
    }

    public override void Yardstick()
    {
        for (var n = 0; n < Towers; n++)
        {
            copies.Clear();
            copies.Add(ready, plot, Colours.White);
        }
    }

    public override string Note => string.Join(", ", Enum.GetValues<RegionalHome>().Select(static kind => $"{kind} {Enumerable.Range(0, 3).Max(v => Vertices(kind, v))}")) + " vertices at most";

    static int Vertices(RegionalHome kind, int variant)
    {
        var P = Parts();
        SnowlandExtras.RegionalHouse(P, plot, kind, variant, true, true, 1, 0.5f, new Noise.Rng(0.3f), out _, out _, out _, out _);
        return P.Vertices;
    }
}
