/*
 * Builds the stone boat from coloured shapes added to the part lists in P, placed through the
 * matrix T. ExtraBoatPavilion lays hull and floor first, sets the open bow on them, then shifts
 * the frame to the stern for BoatCabin. One varied roof colour is handed on, so the bow roof and
 * both cabin roofs match. StoneHull fills the shared scratch list and has to pass it to P.stone
 * before other code clears that list.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A boat of stone that never leaves the bank: an open pavilion at the bow, which points to +z, a cabin of two storeys at the stern.</summary>
    public static void ExtraBoatPavilion(HouseParts P, Matrix4x4 T, Rand r)
    {
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        StoneHull(P, T, Geo.Vary(Stone, r.N(), 0.04f));
        // The boards are 0.03 thick about 0.31, so their top lies at 0.325, where the posts and
        // the cabin walls start. Change these heights together.
        BoardFloor(P, T, 0, 0.31f, -0.05f, 1.06f, 0.03f, 2.08f, Geo.Vary(Plank, r.N(), 0.05f));

        // Bow
        const float half = 0.4488f, back = 0.1016f, front = 0.8584f;
        Posts(P, T, [-half, half], [back, front], 0.325f, 0.68f, 0.026f, ExtraLacquer, true, r);
        Rail(P, T, -half, half, 0.335f, front, 0, 0.11f);
        // After the quarter turn x runs against z, hence the swapped and negated range: -0.8584 to
        // -0.1016 becomes z 0.1016 to 0.8584. The back gets no rail, which keeps the way to the
        // cabin open.
        var across = T * Geo.Frame(0, 0, 0, MathF.PI / 2);
        for (var side = -1; side <= 1; side += 2) Rail(P, across, -front, -back, 0.335f, half * side, 0, 0.11f);
        HipRoof(P, T * Geo.Frame(0, 0, 0.48f, 0), 0.9384f, 0.8256f, 0.985f, 0.42f, 0.22f, 0.06f, 0.16f, 1, roof, OpenRoof);
        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(half * side, 0.965f, front), 0.055f);

        BoatCabin(P, T * Geo.Frame(0, 0, -0.56f, 0), roof, r);
    }

    static void BoatCabin(HouseParts P, in Matrix4x4 C, Color roof, Rand r)
    {
        P.plaster.Box(C, 0, 0.655f, 0, 0.936f, 0.66f, 0.954f, Geo.Vary(Wall, r.N(), 0.03f));
        Posts(P, C, [-0.4784f, 0.4784f], [-0.4876f, 0.4876f], 0.325f, 1.16f, 0.026f, Lintel, false, r);
        // Starts at 1 because turn 0 is the side facing the bow, which gets no window on this
        // storey; the upper one has them on all four sides.
        for (var turn = 1; turn < 4; turn++) PutWindow(P, C * Geo.Frame(0, 0, 0, turn * MathF.PI / 2), "w12", 0, 0.465f, 0.4784f, 0.58f, 0.4f, true);
        HipRoof(P, C, 0.9568f, 0.9752f, 0.965f, 0.34f, 0.2f, 0, 0.12f, 0.42f, roof, DefaultStyle);
        P.timber.Box(C, 0, 1.345f, 0, 0.832f, 0.5f, 0.848f, Geo.Vary(Timber, r.N(), 0.05f));
        for (var turn = 0; turn < 4; turn++) PutWindow(P, C * Geo.Frame(0, 0, 0, turn * MathF.PI / 2), "w14", 0, 1.175f, 0.4264f, 0.44f, 0.34f, true);
        HipRoof(P, C, 0.8528f, 0.8692f, 1.575f, 0.46f, 0.24f, 0.14f, 0.18f, 1, roof, DefaultStyle);
        Lantern(P, C, new Vector3(0, 1.555f, 0.4664f), 0.055f);
    }

    /// <summary>A hull of masonry, closed on top and open below.</summary>
    static void StoneHull(HouseParts P, in Matrix4x4 T, Color stone)
    {
        // From the stern to the bow: place, half the width at the keel and at the gunwale, and how high that lies
        ReadOnlySpan<(float z, float keel, float wide, float high)> ribs =
            [(-1.36f, 0.32f, 0.42f, 0.34f), (-1.05f, 0.5f, 0.6f, 0.3f), (0.72f, 0.52f, 0.62f, 0.3f), (1.24f, 0.3f, 0.42f, 0.34f), (1.48f, 0.06f, 0.12f, 0.4f)];
        var hull = scratch.Clear();
        for (var i = 0; i + 1 < ribs.Length; i++)
        {
            var (a, b) = (ribs[i], ribs[i + 1]);
            // Port and starboard use the same order of corners, so the last vector has to say
            // which way the face looks.
            for (var side = -1; side <= 1; side += 2) hull.Quad(Keel(a, side), Keel(b, side), Gunwale(b, side), Gunwale(a, side), new Vector3(side, 0, 0));
            hull.Quad(Gunwale(a, -1), Gunwale(b, -1), Gunwale(b, 1), Gunwale(a, 1), Vector3.UnitY);
        }
        hull.Quad(Keel(ribs[0], -1), Gunwale(ribs[0], -1), Gunwale(ribs[0], 1), Keel(ribs[0], 1), -Vector3.UnitZ);
        hull.Quad(Keel(ribs[^1], 1), Gunwale(ribs[^1], 1), Gunwale(ribs[^1], -1), Keel(ribs[^1], -1), Vector3.UnitZ);
        P.stone.AddTris(hull, T, stone);

        // A wale along each side, and the joints of the stones below it
        for (var i = 0; i + 1 < ribs.Length; i++)
            for (var side = -1; side <= 1; side += 2)
            {
                P.stone.Beam(T, Gunwale(ribs[i], side), Gunwale(ribs[i + 1], side), 0.05f, 0.05f, stone * 0.92f);
                // The joint runs 45 percent up the sloping side: at the stern 0.32 + 0.45 * 0.1 =
                // 0.365 out and 0.45 * 0.34 = 0.153 high.
                P.stone.Beam(T, Vector3.Lerp(Keel(ribs[i], side), Gunwale(ribs[i], side), 0.45f), Vector3.Lerp(Keel(ribs[i + 1], side), Gunwale(ribs[i + 1], side), 0.45f), 0.016f, 0.024f, stone * 0.7f);
            }

        static Vector3 Keel((float z, float keel, float wide, float high) rib, int side) => new(side * rib.keel, 0, rib.z);
        static Vector3 Gunwale((float z, float keel, float wide, float high) rib, int side) => new(side * rib.wide, rib.high, rib.z);
    }
}
