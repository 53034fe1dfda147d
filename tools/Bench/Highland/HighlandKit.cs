/*
 * Compares the masonry of a leaning wall with the same number of plain boxes. Prepare must come
 * first, because it builds the walls once and keeps the number of stones that Yardstick then
 * repeats. Run and Yardstick refill the same builders, while Note builds each other piece in parts
 * of its own to count its vertices.
 */
using static Reedhaven.SnowlandExtras;
using static Reedhaven.TibetanHouses;

namespace Reedhaven.Bench.Highland;

/// <summary>Leaning walls of dressed stones, beside as many plain boxes. Notes what the other pieces cost.</summary>
public sealed class HighlandKit : Measurement
{
    const int Walls = 100;

    readonly HouseParts P = new() { stone = new(), leaves = new(), kit = new Kit(null) };
    readonly WallSkin skin = new(Geo.Frame(3, 0, 5, 0.3f), 0, 0, 2, 1.6f, 0, 1, 0.08f);

    int Stones => (P.stone!.Count + P.plaster.Count) / 20;
    /// <summary>
    /// Kept from Prepare, since Stones is worked out from the builders' present contents and would
    /// change while Yardstick fills them.
    /// </summary>
    int stones;

    public override void Prepare()
    {
        Run();
        stones = Stones;
    }

    public override void Run()
    {
        for (var n = 0; n < Walls; n++)
        {
            P.stone!.Clear();
            P.plaster.Clear();
            // A new generator with the same seed for each wall makes all hundred alike, so the
            // count taken from the last one holds for each.
            Masonry(P, skin, StoneWarm, 1, 0.5f, new Noise.Rng(0.3f), 15, 1, false);
        }
    }

    public override void Yardstick()
    {
        for (var n = 0; n < Walls; n++)
        {
            P.stone.Clear();
            for (var i = 0; i < stones; i++) P.stone.Box(Geo.Mat(0.01f * i, 0, 0, 0.1f, 0.05f, 0.02f), StoneWarm);
        }
    }

    public override string Note
    {
        get
        {
            var window = Vertices(static (P, F) => AddTibetanWindow(P, F, default, 0.2f, 0.25f, false, true, true, true, 0.5f, new Noise.Rng(0.3f), 0.06f));
            var door = Vertices(static (P, F) => AddTibetanDoor(P, F, default, 0.185f, 0.295f, false, true, true, 0.5f, new Noise.Rng(0.3f), 0.06f, 0, 0.05f));
            var roof = Vertices(static (P, F) => AddTibetanGildedRoof(P, F, default, 1.2f, 0.9f, 0.3f, false));
            var wheels = Vertices(static (P, F) => AddPrayerWheelRow(P, F, 0, 0, 0, 0.4f));
            var snow = Vertices(static (P, F) => SnowBed(P.plaster, F, default, 1, 0.7f, 0.05f));
            var face = Vertices(static (P, F) => BondedGalleryFace(P, new WallSkin(F, 0, 0, 1, 1, 0, 0.6f, 0.04f), 0, [], StoneWarm, new Noise.Rng(0.3f)));

            P.stone.Clear();
            // Room is made before the counter is read, so that growth of the builder is not
            // charged to the face and the quad.
            P.stone.Reserve(100, 200);
            var before = GC.GetAllocatedBytesForCurrentThread();
            OpeningQuad(P.stone, skin.F, StoneWarm, default, Vector3.UnitX, Vector3.One, Vector3.UnitY, Vector3.UnitZ);
            SnowlandRelief.Face(P.stone, default, Vector3.UnitX, Vector3.One, Vector3.UnitZ, StoneWarm);
            var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
            return $"{stones} stones a wall; vertices: window {window}, door {door}, gilt roof {roof}, five prayer wheels {wheels}, snow on a roof {snow}, dry stone face {face}; a face and a quad allocate {allocated} bytes";
        }
    }

    /// <summary>
    /// Fresh parts for each call keep the vertices of one piece out of the count of the next.
    /// </summary>
    static int Vertices(Action<HouseParts, Matrix4x4> build)
    {
        var P = new HouseParts { stone = new(), leaves = new(), kit = new Kit(null) };
        build(P, Matrix4x4.Identity);
        return P.Vertices;
    }
}
