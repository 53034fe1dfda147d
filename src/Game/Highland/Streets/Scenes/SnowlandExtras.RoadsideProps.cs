/*
 * Builds roadside props from boxes, rods and cylinders: a barley rack, a frame with prayer wheels,
 * a cairn and a well. The methods append to the builders in HouseParts, and the caller's matrix
 * sets the place. BarleyRack only turns a position and a yaw into such a matrix for BarleyHorse,
 * which has HangingEar finish its stalks. Barley and cairn draw their details from the passed
 * stream, so the order of the draws decides their look; the wheels and the well take no stream.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// Larger things at the roadside
public static partial class SnowlandExtras
{
    /// <summary>A trestle over which sheaves of barley hang.</summary>
    /// <param name="yaw">In degrees.</param>
    public static void BarleyRack(HouseParts P, Matrix4x4 F, Vector3 p, float yaw, Noise.Rng r) => BarleyHorse(P, F * Geo.Frame(p.X, p.Y, p.Z, yaw * Maths.Radians), r);

    /// <summary>The same, with its pole along x.</summary>
    public static void BarleyHorse(HouseParts p, Matrix4x4 t, Noise.Rng r)
    {
        // The legs of a pair start 0.095 to either side and end 0.008 past the middle, so they
        // cross at a height of about 0.32 and form a fork under the pole.
        foreach (var i in BothSides)
            foreach (var k in BothSides)
                Straight(p.timber, t, new(0.169f * i, 0, 0.095f * k), new(0.152f * i, 0.35f, -0.008f * k), 0.015f, 0.02f, TimberCedar);
        Straight(p.timber, t, new(-0.195f, 0.34f, 0), new(0.195f, 0.34f, 0), 0.016f, 0.02f, TimberWarm);

        for (var a = 0; a < 5; a++)
            foreach (var d in BothSides)
            {
                var x = 0.06f * (a - 2);
                var drop = 0.03f * r.Next() + 0.145f;
                for (var i = -1; i <= 1; i++)
                {
                    // In x the stalks stand 0.008 apart at the pole, 0.005 at the tie and 0.012 at
                    // the end, which gives the sheaf its waist; the outer ones end 0.012 higher
                    // than the middle one.
                    Vector3 tie = new(x + 0.005f * i, 0.269f, 0.028f * d), end = new(x + 0.012f * i, drop + 0.012f * Math.Abs(i), (0.044f + 0.004f * i) * d);
                    Straight(p.paint, t, new(x + 0.008f * i, 0.35f, 0), tie, 0.0062f, 0.0046f, Straw);
                    Straight(p.paint, t, tie, end, 0.0051f, 0.0044f, Straw);
                    HangingEar(p.paint, t, end, d, i);
                }
                p.timber.Box(t, x, 0.269f, 0.028f * d, 0.03f, 0.007f, 0.012f, Hemp);
            }
    }

    /// <summary>Three husks at the end of a stalk that hangs down, seen from both sides.</summary>
    static void HangingEar(GeoBuilder g, in Matrix4x4 t, Vector3 end, int towards, int stalk)
    {
        var outwards = towards * t.Vector(Vector3.UnitZ);
        for (var k = 0; k < 3; k++)
        {
            var side = k % 2 == 0 ? 1 : -1;
            var root = end - new Vector3(0, 0.0065f * k, 0);
            Vector3 top = t.Point(root + new Vector3(0, 0.004f, 0)), left = t.Point(root + new Vector3(-0.002f * side, -0.007f, 0)),
                right = t.Point(root + new Vector3(0.006f * side, -0.004f, 0.0025f * towards)), bottom = t.Point(root + new Vector3(0.007f * side, -0.02f, 0.004f * towards));
            // For stalk -1 the remainder can be -1, so the test is against 0: its husks come out
            // SplitEnd, Straw, SplitEnd, and those of stalk 0 the other way round.
            var husk = (stalk + k) % 2 == 0 ? Straw : SplitEnd;
            g.Face(top, right, bottom, left, outwards, husk);
            g.Face(top, right, bottom, left, -outwards, husk);
        }
    }

    /// <summary>Two small prayer wheels in a frame.</summary>
    public static void RoadsideRollers(HouseParts p, Matrix4x4 f)
    {
        f *= Matrix4x4.Translate(new(-0.045f, 0, -0.025f));
        p.stone.Box(f, 0, 0.018f, 0, 0.381f, 0.036f, 0.145f, StoneWarm);
        foreach (var k in BothSides) p.timber.Box(f, 0.173f * k, 0.184f, -0.01f, 0.024f, 0.3f, 0.035f, TimberRed);
        foreach (var y in (ReadOnlySpan<float>)[0.057f, 0.306f]) p.timber.Box(f, 0, y, 0, 0.37f, 0.024f, 0.062f, TimberDark);
        for (var k = 0; k < 2; k++)
        {
            var x = 0.155f * (k - 0.5f);
            p.roof.Add(Geo.Cyl10, f * Geo.Mat(x, 0.181f, 0, 0.009f, 0.252f, 0.009f), Iron);
            MiniWheel(p, f * Matrix4x4.Translate(new(x, 0.082f, 0)), 0.049f, 0.189f, k);
        }
    }

    /// <summary>Six flat stones on each other, with pennants on a pole.</summary>
    public static void Cairn(HouseParts P, Matrix4x4 F, Vector3 p, Noise.Rng r)
    {
        for (var i = 0; i < 6; i++)
        {
            // Each stone takes four draws, in the order x, z, yaw, colour; a draw added or moved
            // changes the stones after it.
            var x = 0.02f * (r.Next() - 0.5f);
            var z = 0.02f * (r.Next() - 0.5f);
            var yaw = MathF.PI / 2 * r.Next();
            var wide = 0.2f - 0.025f * i;
            P.stone.Add(Shale(), F * Geo.Mat(p.X + x, p.Y + 0.034f * i + 0.02f, p.Z + z, wide, 0.036f, 0.8f * wide, yaw), Geo.Mix(StoneLight, StoneWarm, r.Next()));
        }
        P.timber.Add(Geo.Cyl10Closed, F * Geo.Mat(p.X, p.Y + 0.3f, p.Z, 0.01f, 0.28f, 0.01f), TimberDark);
        for (var i = 0; i < 5; i++) SnowCraftVertices.Pennant(P.paint, F, p + new Vector3(0, 0.413f - 0.034f * i, 0), 0.048f, 0.026f, FlagCols[i]);
    }

    static readonly Color wellWater = Geo.Hex("#425c61");

    /// <summary>A well with a drum that winds up its pail.</summary>
    public static void Windlass(HouseParts p, Matrix4x4 f)
    {
        var t = f * Matrix4x4.Translate(new(0, 0, -0.03f));

        // Three courses of stones around the water
        for (var i = 0; i < 3; i++)
            for (var j = 0; j < 10; j++)
            {
                // The middle course is turned by half a stone, 18 degrees, so that its joints do
                // not line up with those above and below; 0.009 radians stay open between
                // neighbours.
                var from = (j + (i == 1 ? 0.5f : 0)) * MathF.Tau / 10;
                var (foot, top) = i == 2 ? (0.163f, 0.16f) : (0.157f, 0.157f);
                CourseSector(p.stone, t, from, from + MathF.Tau / 10 - 0.009f, 0.045f * i, 0.045f * (i + 1), foot, top, 0.11f, 0.11f, Geo.Mix(StoneWarm, StoneLight, (i + 7 * j) % 5 * 0.14f + 0.24f));
            }
        p.paint.Add(Geo.Cyl16Closed, t * Geo.Mat(0, 0.01f, 0, 0.107f, 0.004f, 0.107f), wellWater);

        foreach (var k in BothSides)
        {
            var x = 0.19f * k;
            p.stone.Box(t, x, 0.023f, 0, 0.068f, 0.046f, 0.077f, StoneDark);
            p.timber.Box(t, x, 0.218f, 0, 0.029f, 0.35f, 0.045f, TimberCedar);
            p.roof.Box(t, x, 0.349f, 0, 0.039f, 0.04f, 0.055f, Iron);
        }

        // Drum with its rope, from which the pail hangs
        const float Axis = 0.347f, RopeEnd = 0.029f, RopeOut = 0.0356f;
        Axle(p.roof, 0, Axis, 0.46f, 0.012f, Iron);
        Axle(p.timber, 0, Axis, 0.282f, 0.033f, TimberWarm);
        // Eight steps make a turn, so 50 steps wind 6.25 times while x goes from -0.046 to 0.029.
        // The last point therefore has x = RopeEnd, y = Axis and z = RopeOut, just where the
        // straight rope begins; another count or pitch would tear the two apart.
        for (var j = 0; j < 50; j++) p.timber.Rod(t, Helix(j), Helix(j + 1), 0.0021f, Hemp, Geo.Cyl);
        Straight(p.timber, t, new(RopeEnd, Axis, RopeOut), new(RopeEnd, 0.267f, RopeOut), 0.0045f, 0.0045f, Hemp);
        StavedPail(p, t * Matrix4x4.Translate(new(RopeEnd, 0.095f, RopeOut)), wet: false);

        // Crank
        p.roof.Box(t, 0.231f, 0.31f, 0, 0.014f, 0.086f, 0.018f, Iron);
        Axle(p.timber, 0.261f, 0.271f, 0.067f, 0.011f, TimberWarm);

        // The cylinder's length runs along y, so the quarter turn lays it along x, with the given
        // point as its middle.
        void Axle(GeoBuilder g, float x, float y, float length, float radius, Color c) =>
            g.Add(Geo.Cyl10Closed, t * Geo.Mat(x, y, 0, radius, length, radius, 0, 0, MathF.PI / 2), c);

        static Vector3 Helix(int j)
        {
            var (sin, cos) = MathF.SinCos(j * MathF.PI / 4);
            return new Vector3(0.0015f * j - 0.046f, Axis + RopeOut * cos, RopeOut * sin);
        }
    }
}
