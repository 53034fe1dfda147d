/*
 * Fills the batches of HouseParts with a stone quay, a jetty on piles, round boats and gear for
 * drying and mooring, all placed in the frame F. BuildCoraclePier works from the footing up and
 * hands the jetty, the boats and the net to Jetty, Coracle and DryingNet. Block returns the wall
 * surface that Masonry then dresses, so a block has to come before its stonework. Coracle draws
 * one shared mesh at different sizes and lays lashings and ribs over it, which ties its numbers to
 * the profile in CoracleMesh.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A quay with a jetty over the water at −z, where round boats of hide land and dry
public static partial class SnowlandExtras
{
    /// <summary>
    /// Height at which things stand on quay and jetty. The paving tops out at 0.26 + 0.045 / 2 =
    /// 0.2825, so feet sink in by a hair instead of floating. Some heights are typed out from 0.28
    /// and don't follow this constant, such as the rail posts, centred at 0.508 = 0.28 + 0.456 / 2.
    /// </summary>
    const float PierDeck = 0.28f;

    /// <summary>
    /// Two tints serve more than their names say: hullRim also colours the coiled lead on the quay,
    /// and ropeGrey both the jetty's ropes and the strands of the net.
    /// </summary>
    static readonly Color hullHide = Geo.Hex("#6a4a33"), hullRim = Geo.Hex("#a07a4c"), hullRibs = Geo.Hex("#3f2c1f"), ropeGrey = Geo.Hex("#8c8f8a"), quayWash = Geo.Hex("#cfc9bd");

    /// <summary>A bowl of radius 1 on its keel, with its rim at 0.62.</summary>
    public static Mesh CoracleMesh => field.Alive() ? field : field = Houses.Lathe("SnowCoracle20",
    [
        new(0, 0), new(0.4f, 0.012f), new(0.72f, 0.1f), new(0.92f, 0.28f), new(1, 0.52f), new(1, 0.62f), new(0.94f, 0.62f), new(0.88f, 0.46f),
        new(0.7f, 0.2f), new(0.36f, 0.08f), new(0, 0.06f),
    ], 20, round: true);

    static void BuildCoraclePier(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        const float Age = 0.55f;

        // Quay, on a footing that lies on the bed
        P.stone.Box(F, 0, (PierFoot - 0.76f) / 2, 0.24f, 2.84f, -0.76f - PierFoot, 1.66f, StoneDark);
        // The block runs from -0.8 to 0.26, so it reaches 0.04 down into the footing, whose top is
        // at -0.76, and leaves no seam between them.
        var quay = Block(P, F, 0, 0.24f, 2.74f, 1.56f, -0.8f, 1.06f, 0.07f, quayWash, Age, true);
        Masonry(P, quay, quayWash, 1, Age, r, 15, 0.85f, true);
        AddCornerQuoins(P.stone, F, 0, 0.24f, -0.36f, 0.62f, 2.74f, 1.56f, 0.07f);
        P.stone.Box(F, 0, 0.26f, 0.24f, 2.66f, 0.045f, 1.48f, StoneLight);
        // Joints in the paving, drawn as strips 0.004 high whose tops lie at 0.284, just above the
        // slab at 0.2825. Any lower and the slab would swallow them.
        for (var i = 0; i < 7; i++) P.stone.Box(F, 0.38f * i - 1.14f, 0.282f, 0.24f, 0.012f, 0.004f, 1.44f, TibetanHouses.PlinthStone);

        Jetty(P, F, r);
        Coracle(P, F, new(0.05f, PierDeck, -0.98f), 20, 0, 1, false);
        // A paddle laid across the boat. The shaft stands along y before it turns, so -81 degrees
        // leaves it 9 degrees above level towards +x; the blade is long in x already and turns by
        // those 9 degrees alone. Its middle lies on the shaft's line: 0.365 further along and
        // 0.058 higher, and 0.058 / 0.365 is the tangent of 9 degrees.
        P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(0.12f, 0.506f, -0.92f, 0.012f, 0.7f, 0.012f, 0, 2 * Maths.Radians, -81 * Maths.Radians), TimberWarm);
        P.timber.Box(F * Geo.Mat(0.485f, 0.564f, -0.92f, 0.18f, 0.016f, 0.077f, 0, 0, 9 * Maths.Radians), TimberWarm);
        CoiledLead(P, F, new(-0.4f, 0.29f, -0.58f), 0.13f, 0.12f, 3.2f, 0.018f, hullRim);

        // Boats dry against a rail, and one on the quay
        foreach (var z in (ReadOnlySpan<float>)[-0.404f, 0.818f]) P.timber.Add(Geo.CylClosed, F * Geo.Mat(-0.961f, 0.508f, z, 0.028f, 0.456f, 0.028f), TimberDark);
        P.timber.Rod(F, new(-0.961f, 0.744f, -0.446f), new(-0.961f, 0.744f, 0.86f), 0.023f, TimberWarm, Geo.CylClosed);
        // At size 0.54 a rim is 0.432 across, and the boats stand 0.472 apart, which leaves 0.04
        // between neighbours. A tilt of 78 degrees leans them on the rail.
        for (var i = 0; i < 3; i++) Coracle(P, F, new(-0.947f, 0.523f, 0.472f * i - 0.248f), 90, 78, 0.54f, true);
        Coracle(P, F, new(0.836f, PierDeck, 0.299f), 32, 0, 0.73f, true);

        DryingNet(P, F);

        // Bundles, and a barrel with copper hoops
        for (var i = 0; i < 3; i++)
            P.plaster.Add(ManiCobbleMesh, F * Geo.Mat(0.205f * (i % 2) - 0.63f, PierDeck + 0.125f * (i / 2), 0.846f, 0.14f, 0.15f, 0.14f, 40 * i * Maths.Radians), CreamWall);
        P.timber.Add(Geo.Cyl16Closed, F * Geo.Mat(1.18f, 0.4f, 0.8f, 0.12f, 0.24f, 0.12f), TimberWarm);
        foreach (var y in (ReadOnlySpan<float>)[0.35f, 0.46f]) P.roof.Add(Geo.Cyl16Closed, F * Geo.Mat(1.18f, y, 0.8f, 0.125f, 0.02f, 0.125f), CopperWarm);

        AddBrocadeBannerMast(P, F, new(-1.2f, PierDeck, 0.84f), 2.18f);

        // Lamp
        var pillar = Block(P, F, 1.06f, -0.22f, 0.3f, 0.3f, PierDeck, 0.66f, 0.1f, WhiteWall, Age, true);
        Masonry(P, pillar, WhiteWall, 0.5f, Age, r, 15, 0.3f, true);
        // Only the glowing pane needs a kit; without one it is left out, while the call to Glow
        // below still runs. The pane fills 0.94 to 1.12, from the top of the pillar to the foot of
        // the roof.
        P.kit?.glow.Box(F, 1.06f, 1.03f, -0.22f, 0.14f, 0.18f, 0.14f, GlowWarm, 0.3f);
        TibetanHouses.Glow(P, F, new(1.06f, 1.03f, -0.22f), 1.4f);
        foreach (var x in BothSides)
            foreach (var z in BothSides) P.timber.Box(F, 1.06f + 0.07f * x, 1.03f, 0.07f * z - 0.22f, 0.02f, 0.2f, 0.02f, TimberDark);
        AddTibetanGildedRoof(P, F, new(1.06f, 1.12f, -0.22f), 0.42f, 0.42f, 0.14f, true);

        WaterBucket(P, F, new(-0.65f, PierDeck, -0.35f));
    }

    /// <summary>Planks on piles that stand on the bed, between rails of rope.</summary>
    static void Jetty(HouseParts P, Matrix4x4 F, Noise.Rng r)
    {
        // Top of the piles. They are centred halfway between PierFoot and here, so they still meet
        // the bed if PierFoot changes. The ropes hang at 0.56, just below it.
        const float Top = 0.588f;
        AddPlankDeck(P, F, 0, PierDeck, -0.84f, 1.24f, 1.18f, 9, r, true);
        for (var i = 0; i < 3; i++)
        {
            var z = -0.4f - 0.44f * i;
            foreach (var s in BothSides)
            {
                P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(0.6f * s, (PierFoot + Top) / 2, z, 0.049f, Top - PierFoot, 0.049f), TimberDark);
                P.timber.Box(F, 0.6f * s, 0.22f, z, 0.15f, 0.03f, 0.15f, TimberWarm);
            }
            P.timber.Box(F, 0, 0.22f, z, 1.28f, 0.05f, 0.06f, TimberDark);
        }
        foreach (var s in BothSides)
        {
            P.timber.Rod(F, new(0.6f * s, 0.56f, -0.4f), new(0.6f * s, 0.56f, -1.28f), 0.012f, ropeGrey);
            // A mooring post beyond the last pile. It stands on the planks, from 0.28 to 0.8, and
            // not on the bed.
            P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(0.6f * s, 0.54f, -1.38f, 0.048f, 0.52f, 0.048f), TimberDark);
        }
    }

    /// <summary>A round boat of hide over ribs, laced along its rim.</summary>
    /// <param name="at">What it rests on: the middle of its keel, or of its rim where it lies upside down.</param>
    /// <param name="yaw">In degrees, as its tilt.</param>
    static void Coracle(HouseParts P, Matrix4x4 F, Vector3 at, float yaw, float tilt, float size, bool upsideDown)
    {
        // High is the rim's height in the mesh, 0.62, times the 0.34 by which the hull is scaled
        // upright. The flip below relies on it, so it must change along with either.
        const float Radius = 0.4f, High = 0.34f * 0.62f;
        var B = F * Geo.Mat(at.X, at.Y, at.Z, size, size, size, yaw * Maths.Radians, tilt * Maths.Radians);
        // From here on its keel is below its rim.
        if (upsideDown) B *= Geo.Mat(0, High, 0, 1, 1, 1, 0, MathF.PI);
        P.timber.Add(CoracleMesh, B * Geo.Mat(0, 0, 0, Radius, 0.34f, Radius), hullHide);
        for (var i = 0; i < 20; i++)
        {
            // Twenty chords of 18 degrees close the ring, as Skin(20) is a full turn and falls on
            // Skin(0).
            Lash(Skin(i, 0.397f, 0.203f), Skin(i + 1, 0.397f, 0.203f), 0.014f, hullRim);
            if (i % 2 != 0) continue;
            // Ribs on the even steps, ten in all, bent once to follow the outside of the hull. The
            // profile point (0.72, 0.1) scales to (0.288, 0.034) and the rib starts at (0.29,
            // 0.034), just clear of the hide. A new profile needs new rib points.
            Lash(Skin(i, 0.29f, 0.034f), Skin(i, 0.374f, 0.097f), 0.007f, hullRibs);
            Lash(Skin(i, 0.374f, 0.097f), Skin(i, 0.401f, 0.198f), 0.007f, hullRibs);
        }
        if (upsideDown) return;
        // Crossed thwarts, only in a boat that stands upright. They reach 0.37 from the middle,
        // where the hull at this height is about 0.32 wide inside and 0.38 outside, so the ends
        // sit within the hide and don't poke through.
        P.timber.Box(B, 0, 0.12f, 0, 0.74f, 0.014f, 0.034f, TimberWarm);
        P.timber.Box(B, 0, 0.12f, 0, 0.034f, 0.014f, 0.74f, TimberWarm);

        void Lash(Vector3 a, Vector3 b, float radius, Color c) => P.timber.Rod(B, a, b, radius, c, Geo.Cyl);

        static Vector3 Skin(int i, float radius, float y) => Geo.Around(i * MathF.PI / 10) * radius + new Vector3(0, y, 0);
    }

    /// <summary>A net on its frame: strands that run down to both sides.</summary>
    static void DryingNet(HouseParts P, Matrix4x4 F)
    {
        const float Wide = 0.45f, High = 0.39f;
        foreach (var x in (ReadOnlySpan<float>)[0.523f, 1.025f]) P.timber.Box(F, x, 0.58f, 0.785f, 0.03f, 0.6f, 0.03f, TimberDark);
        P.timber.Box(F, 0.774f, 0.88f, 0.785f, 0.55f, 0.026f, 0.026f, TimberWarm);

        // Origin at the net's upper left corner: x runs to Wide and y down to -High.
        var N = F * Matrix4x4.Translate(new Vector3(0.547f, 0.864f, 0.785f));
        foreach (var side in BothSides)
            for (var k = -5; k <= 8; k++)
            {
                var x = 0.068f * k;
                // A strand starts on the top edge at x and moves sideways as far as it drops, so
                // from and to clip it to the net. With side = 1 and k = -5, x is -0.34: it enters
                // at a drop of 0.34 and ends at High = 0.39.
                var from = side > 0 ? MathF.Max(0, -x) : MathF.Max(0, x - Wide);
                var to = MathF.Min(side > 0 ? Wide - x : x, High);
                // Drops strands that only nick a corner, and those that miss the net, where to is
                // less than from. Side = 1 and k = 8 gives to = 0.45 - 0.544, below zero.
                if (to - from < 0.012f) continue;
                // Two beams for a strand, because Knot bulges by a sine that is zero at the top
                // and at High. One beam from top to bottom would lie flat.
                Vector3 a = Knot(from), middle = Knot((from + to) / 2), b = Knot(to);
                P.paint.Beam(N, a, middle, 0.006f, 0.006f, ropeGrey);
                P.paint.Beam(N, middle, b, 0.006f, 0.006f, ropeGrey);

                Vector3 Knot(float down) => new(x + side * down, -down, 0.021f * MathF.Sin(MathF.PI * down / High));
            }
    }
}
