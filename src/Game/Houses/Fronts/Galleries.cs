/*
 * Builds two things that stand before a row of houses: the covered walk along neighbouring units,
 * and the formal entrance of a hall. Units with a gallery are first gathered into unbroken runs,
 * and each run gets one roof, divided into bays with supports, benches and lanterns. Whether a row
 * may have such a walk is decided apart from the drawing, by a hash of its line and direction. The
 * hall entrance stands alone and is placed in the frame of its own unit.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>The covered walk before all runs of units that have a gallery. S is the row's frame at height 0.</summary>
    public static void Gallery(HouseParts P, Matrix4x4 S, float baseY, List<Unit> units, Rand r, in RoofStyle style)
    {
        // Units must be listed in their order along the row, because a run reaches from the start
        // of its first unit to the end of its last.
        for (var first = 0; first < units.Count; first++)
        {
            if (!units[first].gallery) continue;
            var last = first;
            while (last + 1 < units.Count && units[last + 1].gallery) last++;
            CoveredWalk(P, S, baseY, units[first].s0 + units[first].streetOffset, units[last].s1 + units[last].streetOffset, r, style);
            // The loop's own step then goes on to the unit after the run, so no unit is roofed
            // twice.
            first = last;
        }
    }

    static int LineSeed(int line, int front) => line + front * 131;

    /// <summary>
    /// Taken from a hash and not from a Rand, so the same row gets the same answer however often it
    /// is asked.
    /// </summary>
    static bool GalleryLine(int seed) => Noise.Hash(seed, 0, 146) < 0.75f;

    /// <summary>Whether a row through the cell that looks this way may have a covered walk before it.</summary>
    public static bool GalleryLine(int i, int j, int dx, int dz) =>
        GalleryLine(LineSeed(Grid.Seed(dx != 0 ? i : j), Array.IndexOf(Dirs, (dx, dz))));

    static void CoveredWalk(HouseParts P, in Matrix4x4 S, float baseY, float x0, float x1, Rand r, in RoofStyle style)
    {
        const float reach = 1.005f, posts = 0.94f;
        // The roof falls only 0.0078 over its reach of 1.005, so it is nearly flat.
        float length = x1 - x0, eave = baseY + 0.08f + 0.42f, wall = baseY + 0.08f + 0.4278f, fall = wall - eave;
        var slab = Geo.Vary(Roof, r.N(), 0.04f);
        var middle = new Vector3((x0 + x1) / 2, (wall + eave) / 2 + 0.02f, 0.4875f);
        Slope(P, S, middle, MathF.Atan2(fall, reach), length + 0.04f, MathF.Sqrt(fall * fall + reach * reach) + 0.12f, 0.03f, slab, r, style);

        // At least one bay, so a very short run does not divide by zero below.
        var bays = Math.Max(1, Maths.Round(length / Bay));
        var w = length / bays;
        if (!HasV3) P.timber.Box(S * Geo.Mat((x0 + x1) / 2, eave - 0.02f, posts, length, 0.035f, 0.035f), Lintel);
        // Runs once more than there are bays, because the last post closes the row. The break then
        // skips what belongs to a bay.
        for (var i = 0; i <= bays; i++)
        {
            var x = x0 + w * i;
            if (!HasV3) Post(P, S, new Vector3(x, baseY, posts), eave - baseY - 0.01f, 0.018f, Lintel, true, r);
            if (i == bays) break;
            x += w / 2;
            if (HasV3) BraceBay(P, S, x, w + 0.004f, baseY, posts, eave - baseY + 0.01f);
            // The bench mesh is stretched to the bay's width less 0.05, whatever its own size.
            if (P.kit[KitPart.Meirenkao] is { } bench)
                P.kit.Put(KitPart.Meirenkao, S, new Vector3(x, baseY + 0.03f, 0.91f), 180, new Vector3((w - 0.05f) / bench.Bounds.Size.X, 0.12f, 0.12f));
            // Every second bay from the first has a lantern: five bays get three.
            if (i % 2 == 0) Lantern(P, S, new Vector3(x, eave - 0.03f, 0.89f), 0.06f);
        }
    }

    /// <summary>The formal entrance of a hall: platform, drum stones, name board, lanterns.</summary>
    public static void HallFront(HouseParts P, Matrix4x4 T, float Lf, float fz, float H, Rand r)
    {
        // Platform, steps, and a drum stone on each side of the door
        var stone = Geo.Vary(Stone, r.N(), 0.06f);
        P.stone.Box(T * Geo.Mat(0, 0.04f, fz + 0.13f, Lf - 0.02f, 0.08f, 0.26f), stone);
        for (var i = 1; i <= 2; i++)
        {
            // The steps rise to two thirds and one third of the platform's height of 0.08, about
            // 0.053 and 0.027, the higher one next to it.
            var h = i == 1 ? 0.16f : 0.08f;
            P.stone.Box(T * Geo.Mat(0, h / 6, fz + 0.24f + 0.045f * i, 0.4f, h / 3, 0.05f), stone);
        }
        for (var side = -1; side <= 1; side += 2)
        {
            var x = 0.2f * side;
            P.stone.Box(T * Geo.Mat(x, 0.11f, fz + 0.06f, 0.035f, 0.06f, 0.09f), stone);
            P.stone.Add(Disc, T * Geo.Mat(x + 0.015f, 0.18f, fz + 0.06f, 0.05f, 0.03f, 0.05f, 0, 0, MathF.PI / 2), stone);
        }

        // Name board with four gilded characters
        float width = MathF.Min(0.45f * Lf, 0.42f), y = H - 0.12f, z = fz + 0.03f;
        P.paint.Box(T * Geo.Mat(0, y, z, width, 0.12f, 0.014f), RoofDark);
        for (var side = -1; side <= 1; side += 2)
        {
            P.paint.Box(T * Geo.Mat(0, y + side * 0.06f, z + 0.004f, width + 0.012f, 0.012f, 0.018f), Gold);
            P.paint.Box(T * Geo.Mat(side * width / 2, y, z + 0.004f, 0.012f, 0.12f, 0.018f), Gold);
        }
        // The board's face is at z + 0.007, so the lettering lies just before it and is not hidden
        // in the wood.
        P.decals.Quad(DecalSet.Sign, T, new Vector3(0, y, z + 0.0075f), width, 0.12f, Decals.HallBoard, Colours.White);

        for (var side = -1; side <= 1; side += 2) Lantern(P, T, new Vector3(side * MathF.Min(0.36f * Lf, 0.34f), H - 0.05f, fz + 0.12f), 0.09f);
    }
}
