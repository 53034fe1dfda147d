/*
 * Models a beached hide boat, a rail with a saddle beside a trough, juniper bundles on a trestle,
 * and a chopping block. Each scene works in its frame f, derives further frames from it for parts
 * that share a tilt or a scale, and appends to the builders of HouseParts. The hull mesh is kept
 * between calls, made on first use and again when it is no longer alive. Only the chopping block
 * takes a random stream, which it hands on to its billets.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Work at the shore and on the way into the mountains
public static partial class SnowlandExtras
{
    static readonly Color boatHide = Geo.Hex("#684e41");

    /// <summary>The hull of a round boat of hide, open above, in its true size.</summary>
    internal static Mesh BankedHide => field.Alive() ? field : field = Houses.Lathe("Landed hide hull",
    [
        new(0, 0), new(0.083f, 0), new(0.112f, 0.016f), new(0.148f, 0.047f), new(0.181f, 0.096f), new(0.198f, 0.149f),
        new(0.184f, 0.149f), new(0.169f, 0.1f), new(0.136f, 0.054f), new(0.102f, 0.025f), new(0.081f, 0.016f), new(0, 0.016f),
    ], 16);

    /// <summary>
    /// H stretches the round hull to 1.28 by 0.75 and turns it, so rim, ribs and seat are given in
    /// the round hull's measures and become oval with it. The paddle hangs on f instead and keeps
    /// its shape.
    /// </summary>
    static void BeachedBoat(HouseParts p, Matrix4x4 f)
    {
        // Hull with its gunwale, ribs, keel and seat
        var H = f * Geo.Mat(-0.052f, 0, -0.04f, 1.28f, 1, 0.75f, -17 * Maths.Radians);
        p.timber.Add(BankedHide, H, boatHide);
        // Sixteen steps of an eighth of pi close the ring, and its radius of 0.198 is that of the
        // hull's upper edge, so a change to the hull's outline has to be made here too.
        for (var j = 0; j < 16; j++) Straight(p.timber, H, Rim(j), Rim(j + 1), 0.016f, 0.018f, Hemp);
        ReadOnlySpan<Vector2> rib = [new(-0.184f, 0.15f), new(-0.165f, 0.099f), new(-0.099f, 0.03f), new(-0.076f, 0.021f), new(0.076f, 0.021f), new(0.099f, 0.03f), new(0.165f, 0.099f), new(0.184f, 0.15f)];
        // A rib lies in a plane of constant x, so x may not exceed the smallest radius in the
        // list, or the root in Inside has no real value. For x = 0.062 and a radius of 0.076, z is
        // about 0.044.
        foreach (var x in (ReadOnlySpan<float>)[-0.062f, 0, 0.062f])
            for (var i = 1; i < rib.Length; i++) Straight(p.timber, H, Inside(x, rib[i - 1]), Inside(x, rib[i]), 0.008f, 0.007f, TimberWarm);
        p.timber.Box(H, 0, 0.028f, 0, 0.165f, 0.008f, 0.013f, TimberCedar);
        p.timber.Box(H, 0, 0.117f, -0.033f, 0.326f, 0.024f, 0.054f, TimberCedar);

        // Paddle across it
        var Q = f * Matrix4x4.TRS(new(-0.002f, 0.162f, -0.02f), Rotation.Euler(0, -13, 2), Vector3.One);
        Straight(p.timber, Q, new(-0.236f, 0, 0), new(0.138f, 0, 0), 0.016f, 0.017f, EndGrain);
        Vector3 neck = new(0.1f, 0, 0), left = new(0.201f, 0.006f, -0.043f), right = new(0.201f, 0.006f, 0.043f), tip = new(0.264f, -0.012f, 0), ridge = new(0.186f, 0.017f, 0);
        var blade = new TriList();
        blade.Quad(neck, left, tip, right, -Vector3.UnitY);
        blade.Tri(neck, right, ridge, Vector3.UnitY);
        blade.Tri(ridge, right, tip, Vector3.UnitY);
        blade.Tri(ridge, tip, left, Vector3.UnitY);
        blade.Tri(neck, ridge, left, Vector3.UnitY);
        p.timber.AddTris(blade, Q, EndGrain);

        static Vector3 Rim(int j)
        {
            var (sin, cos) = MathF.SinCos(j * MathF.PI / 8);
            return new Vector3(0.198f * cos, 0.148f, 0.198f * sin);
        }

        // A point of a rib: as far from the hull's middle as given, to one side or the other
        static Vector3 Inside(float x, Vector2 at) => new(x, at.Y, MathF.CopySign(MathF.Sqrt(at.X * at.X - x * x), at.X));
    }

    static void HitchingPost(HouseParts p, Matrix4x4 f)
    {
        SaddledRail(p, Spot(f, -0.08f, -0.04f, 0.78f));
        TimberTrough(p, Spot(f, 0.24f, 0.04f, 0.66f), -0.03f, stone: false);
    }

    /// <summary>A rail to tie horses to, with a saddle on it.</summary>
    internal static void SaddledRail(HouseParts p, Matrix4x4 f)
    {
        HitchingRail(p, f);
        WovenRunner(p, f, 0, 0.449f, -0.065f, 0.22f, 0.193f, 0.154f, Bianma, laidFlat: false);
        p.timber.Add(ManiCobbleMesh, f * Geo.Mat(0, 0.448f, 0, 0.085f, 0.038f, 0.066f), Leather);
        foreach (var s in BothSides) p.timber.Add(ManiCobbleMesh, f * Geo.Mat(0.072f * s, 0.452f, 0, 0.024f, 0.075f, 0.071f), Leather);
        foreach (var s in BothSides)
        {
            Straight(p.timber, f, new(-0.03f, 0.478f, 0.006f * s), new(-0.045f, 0.315f, 0.104f * s), 0.014f, 0.014f, Leather);
            // The stirrup takes x and z from the strap's lower end and lies 0.041 beneath it, so
            // both have to move together.
            var stirrup = f * Matrix4x4.Translate(new(-0.045f, 0.274f, 0.104f * s));
            Bail(p.roof, stirrup, default, 0.035f, 0.043f, Brass, 0.008f, 8);
            p.roof.Box(stirrup, 0, 0.002f, 0, 0.077f, 0.012f, 0.021f, BronzeDark);
        }
    }

    static void JuniperBundles(HouseParts p, Matrix4x4 f)
    {
        const float Top = 0.12f;
        Trestle(p, f, new(0, 0, -0.035f), 0.48f, 0.18f, Top);
        WovenRunner(p, f, 0, Top + 0.002f, -0.117f, 0.425f, 0.166f, 0, EarthOchre, laidFlat: true);
        for (var a = 0; a < 4; a++)
        {
            // The offsets -1.5 to 1.5 set the bundles evenly about the middle and fan them out:
            // the outer ones at 0.14 and 12 degrees, the inner ones at 0.047 and 4 degrees.
            var J = f * Geo.Frame(0.093f * (a - 1.5f), Top + 0.004f, -0.063f, 8 * (a - 1.5f) * Maths.Radians);
            for (var s = -1; s <= 1; s++) JuniperTwig(p.paint, J, s, a);
            p.timber.Box(J, 0, 0.01f, -0.027f, 0.025f, 0.015f, 0.011f, Bianma);
        }
    }

    /// <summary>One of three twigs of a bundle, with three pairs of sprigs.</summary>
    static void JuniperTwig(GeoBuilder g, in Matrix4x4 J, int side, int tone)
    {
        Vector3 root = new(0.004f * side, 0.002f, -0.05f), end = new(0.024f * side, 0.011f + 0.0019f * side, 0.091f);
        Straight(g, J, root, end, 0.006f, 0.005f, Hemp);
        var sprig = new TriList();
        for (var j = 1; j <= 3; j++)
        {
            // AddTris takes one colour for the whole list, and each pair of sprigs has its own;
            // without clearing, earlier pairs would be added again in later colours.
            sprig.Clear();
            foreach (var e in BothSides)
            {
                var foot = Vector3.Lerp(root, end, 0.22f * j);
                var tip = new Vector3(foot.X + 0.034f * e, 0.005f, foot.Z + 0.024f);
                var middle = (foot + tip) / 2;
                Vector3 ridge = middle + new Vector3(0, 0.009f, 0), left = middle + new Vector3(0, 0.005f, 0.014f), right = middle - new Vector3(0, 0, 0.014f);
                sprig.Tri(foot, left, ridge, Vector3.UnitY);
                sprig.Tri(ridge, left, tip, Vector3.UnitY);
                sprig.Tri(foot, ridge, right, Vector3.UnitY);
                sprig.Tri(ridge, tip, right, Vector3.UnitY);
                sprig.Quad(foot, left, tip, right, -Vector3.UnitY);
            }
            // The bundle's number shifts the colours: bundle 0 uses entries 1, 2, 3 and bundle 3
            // uses 0, 1, 2. The list needs at least four.
            g.AddTris(sprig, J, CypressLeaves[(j + tone) % 4]);
        }
    }

    static void ChoppingBlock(HouseParts p, Matrix4x4 f, Noise.Rng r)
    {
        // Billets between two stakes
        SplitBillets(p, f * Geo.Mat(-0.115f, 0.017f, -0.042f, 0.83f, 0.83f, 0.83f), r, 0.34f);
        foreach (var z in (ReadOnlySpan<float>)[-0.137f, 0.052f]) p.timber.Box(f, -0.115f, 0.009f, z, 0.261f, 0.018f, 0.026f, TimberDark);
        foreach (var x in (ReadOnlySpan<float>)[-0.222f, -0.012f]) p.timber.Box(f, x, 0.057f, -0.122f, 0.021f, 0.112f, 0.023f, TimberCedar);

        // Block with an axe in it, and chips
        var K = Spot(f, 0.139f, -0.014f, 1);
        p.timber.Add(Geo.Cyl10Closed, K * Geo.Mat(0, 0.044f, 0, 0.079f, 0.086f, 0.067f), TimberDark);
        // The pale disc is 0.006 narrower than the block and reaches just above it, so a dark rim
        // stays visible around the cut.
        p.timber.Add(Geo.Cyl10Closed, K * Geo.Mat(0, 0.089f, 0, 0.073f, 0.008f, 0.061f), TimberWarm);
        // Handle and head share this tilted frame, which turns about the block's foot, so the axe
        // leans as one piece.
        var A = K * Matrix4x4.Rotate(Rotation.Euler(0, -16, -16));
        Straight(p.timber, A, new(0.008f, 0.101f, 0), new(0.027f, 0.242f, -0.01f), 0.015f, 0.019f, TimberCedar);
        p.roof.Add(ManiCobbleMesh, A * Geo.Mat(-0.004f, 0.108f, 0, 0.049f, 0.03f, 0.014f), BronzeDark);
        Straight(p.timber, K, new(0.023f, 0.093f, -0.047f), new(0.009f, 0.093f, -0.004f), 0.003f, 0.003f, TimberDark);
        for (var j = 0; j < 5; j++) p.timber.Add(ManiCobbleMesh, K * Geo.Mat(0.029f * j - 0.082f, 0, 0.075f + 0.012f * (j % 2), 0.019f, 0.008f, 0.008f), TimberWarm);
    }
}
