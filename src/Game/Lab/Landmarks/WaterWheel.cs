/*
 * Assembles a water wheel from boxes and cylinders added to the batches of a HouseParts.
 * ExtraWaterwheel sets the stone base, the trestles and the roofed flume in the frame T, and hands
 * Wheel a frame moved up to the axle. Wheel then places its parts by angle and radius about that
 * origin, so the axle's height is given only by the caller.
 */
namespace Reedhaven;

public static partial class Houses
{
    /// <summary>A wheel that lifts water into a roofed flume. Its axle lies along x.</summary>
    public static void ExtraWaterwheel(HouseParts P, Matrix4x4 T, Rand r)
    {
        // Each r.N() takes the next number, so an added or moved draw changes the colours that
        // follow.
        var roof = Geo.Vary(RoofTile, r.N(), 0.04f);
        StoneBlock(P, T, 0, 0.16f, 0, 0.72f, 0.32f, 1.06f, Geo.Vary(Stone, r.N(), 0.05f));
        P.stone.Box(T, 0, 0.34f, 0, 0.78f, 0.05f, 1.12f, Geo.Vary(Stone * 0.9f, r.N(), 0.04f));
        // The water reaches z 0.545, just proud of the base's face at 0.53, and the stones around
        // it cover its edges.
        P.paint.Box(T, 0, 0.14f, 0.52f, 0.34f, 0.24f, 0.05f, ExtraWater);
        for (var side = -1; side <= 1; side += 2) P.stone.Box(T, 0.19f * side, 0.13f, 0.54f, 0.05f, 0.26f, 0.06f, Stone * 0.9f);
        P.stone.Box(T, 0, 0.275f, 0.54f, 0.46f, 0.045f, 0.08f, Stone * 0.95f);

        for (var side = -1; side <= 1; side += 2)
        {
            var x = 0.24f * side;
            // The legs lean 14 degrees towards each other: centred at z 0.18, one runs from about
            // 0.27 at the foot to 0.09 beside the axle.
            for (var leg = -1; leg <= 1; leg += 2) P.timber.Box(T * Geo.Mat(x, 0.66f, 0.18f * leg, 0.065f, 0.72f, 0.065f, 0, -0.244346f * leg), Lintel);
            P.timber.Box(T, x, 0.62f, 0, 0.055f, 0.055f, 0.44f, Lintel);
            P.timber.Box(T, x, 0.96f, 0, 0.085f, 0.08f, 0.22f, Timber);
        }
        // The same 0.96 as the bearers above; change them together, or the axle leaves its
        // supports.
        Wheel(P, T * Geo.Frame(0, 0.96f, 0, 0));

        // Flume on four posts
        const float flume = 0.42f;
        P.timber.Box(T, flume, 1.04f, 0.24f, 0.22f, 0.028f, 1.18f, Plank);
        for (var side = -1; side <= 1; side += 2) P.timber.Box(T, flume + 0.1f * side, 1.095f, 0.24f, 0.024f, 0.095f, 1.18f, Lintel);
        P.paint.Box(T, flume, 1.075f, 0.24f, 0.16f, 0.016f, 1.14f, ExtraWater);
        // Both lie 0.42 from the flume's middle at z 0.24.
        foreach (var z in (ReadOnlySpan<float>)[-0.18f, 0.66f])
        {
            Posts(P, T, [0.3f, 0.54f], [z], 0, 1.46f, 0.024f, Lintel, true, r);
            P.timber.Box(T, flume, 1, z, 0.3f, 0.045f, 0.045f, Lintel);
        }
        // The quarter turn brings the roof's long side, 0.96, along the flume, which runs in z.
        HipRoof(P, T * Geo.Frame(flume, 0, 0.24f, MathF.PI / 2), 0.96f, 0.38f, 1.44f, 0.26f, 0.16f, 0.28f, 0.1f, 1, roof, OpenRoof);
    }

    /// <summary>The wheel about its hub: two rims with double spokes, paddles, and tubes of bamboo that scoop.</summary>
    static void Wheel(HouseParts P, Matrix4x4 H)
    {
        const float outer = 0.66f, inner = 0.44f;
        const int segments = 24;
        P.timber.Add(WheelHub, H * Geo.Mat(0, 0, 0, 1, 1, 1, 0, 0, MathF.PI / 2), Lintel);
        P.timber.Add(Geo.Cyl16Closed, H * Geo.Mat(0, 0, 0, 0.055f, 0.64f, 0.055f, 0, 0, MathF.PI / 2), Timber);
        for (var k = 0; k < segments; k++)
            for (var side = -1; side <= 1; side += 2)
            {
                // The half step puts the joints of the rim at whole multiples of 15 degrees, where
                // the spokes arrive. Each piece is as long as its arc plus a little, 0.173 + 0.015
                // on the outer rim, so that no gaps open.
                var a = (k + 0.5f) * MathF.Tau / segments;
                P.timber.Box(On(a, outer, 0.11f * side, -a, 0.032f, outer * MathF.Tau / segments + 0.015f, 0.048f), Plank);
                P.timber.Box(On(a, inner, 0.11f * side, -a, 0.026f, inner * MathF.Tau / segments + 0.012f, 0.036f), Lintel);
            }
        for (var k = 0; k < 12; k++)
            for (var side = -1; side <= 1; side += 2)
            {
                var a = k * MathF.PI / 6;
                // Centred at 0.343 and 0.634 long, a spoke runs from 0.026, inside the hub, to the
                // outer rim at 0.66.
                P.timber.Box(On(a, 0.52f * outer, 0.06f * side, -a, 0.026f, 0.036f, 0.96f * outer), PlankLight);
            }
        for (var k = 0; k < 16; k++)
        {
            var a = k * MathF.PI / 8;
            // Paddles are tilted 18 degrees from the radius.
            P.timber.Box(On(a, 0.69f, 0, MathF.PI / 10 - a, 0.24f, 0.022f, 0.11f), Plank);
            var (sin, cos) = MathF.SinCos(a);
            P.paint.Add(Geo.Cyl16Closed, H * Geo.Mat(0.09f, 0.63f * sin, 0.63f * cos, 0.034f, 0.13f, 0.034f, 0, 0.558505f - a, MathF.PI / 2), ExtraBamboo);
        }

        // Angle 0 points along z and a quarter turn points up. With a turn of -a, the depth d lies
        // along the radius and h along the rim.
        Matrix4x4 On(float a, float radius, float x, float turn, float w, float h, float d)
        {
            var (sin, cos) = MathF.SinCos(a);
            return H * Geo.Mat(x, radius * sin, radius * cos, w, h, d, 0, turn);
        }
    }
}
