/*
 * Builds a hide boat tilted on its side, with a paddle leaning on it and a rope running to a coil.
 * The shape comes from HullPlan, an outline of 28 stations. HullSkin and HullRim turn it into
 * points of the skin and of the timbers inside. HideBoatRepair first finds how far to lift the
 * tilted hull, then draws it side by side and rib by rib in the tilted frame H. Paddle and rope
 * stand on the ground, so they are drawn in the upright frame f.
 */
using static Reedhaven.TibetanHouses;

namespace Reedhaven;

// A boat of yak hide, set on its edge for repair
public static partial class SnowlandExtras
{
    const int HullStations = 28;

    static readonly Color hide = Geo.Hex("#634c40"), rawhide = Geo.Hex("#aa8762");

    /// <summary>How far a station of the hull lies out along x and z: an oval with square shoulders. Stations wrap around.</summary>
    static Vector2 HullPlan(int station)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * station / HullStations);
        // Powers below 1 push the oval out towards its corners: at station 4 the cosine 0.62
        // becomes 0.77 and the sine 0.78 becomes 0.87.
        return new Vector2(Bulge(cos, 0.56f), Bulge(sin, 0.58f));

        // A fractional power of a negative number is not a number, so the power is taken of the
        // size and the sign put back afterwards.
        static float Bulge(float v, float power) => MathF.CopySign(MathF.Pow(MathF.Abs(v), power), v);
    }

    static Vector3 HullRim(int station, float length, float low, float rise, float width)
    {
        var plan = HullPlan(station);
        return new Vector3(length * plan.X, low + rise * MathF.Abs(plan.X), width * plan.Y);
    }

    /// <summary>A point of the skin, from the bottom (0) to the gunwale (1).</summary>
    static Vector3 HullSkin(int station, float t)
    {
        var plan = HullPlan(station);
        // Calls to HullRim repeat this formula with numbers worked out beforehand, so a change
        // here must be carried into them. The stringer, for example, is t = 0.52 drawn in by
        // 0.019: 0.77 + 0.24 · 0.52 − 0.019 = 0.8758.
        return new Vector3(plan.X * (0.77f + 0.24f * t), 0.45f * t + 0.042f + 0.02f * t * MathF.Abs(plan.X), plan.Y * (0.212f * t + 0.48f));
    }

    static void HideBoatRepair(HouseParts p, Matrix4x4 f)
    {
        // It stands on its lowest point
        var tilt = Geo.Mat(0, 0, 0, 1, 1, 1, 0, 53 * Maths.Radians);
        var lowest = float.PositiveInfinity;
        for (var i = 0; i < HullStations; i++)
            foreach (var t in (ReadOnlySpan<float>)[0, 0.5f, 1]) lowest = MathF.Min(lowest, tilt.Point(HullSkin(i, t)).Y);
        // The lowest point is on the bottom edge of the lower side, at 0.042 · cos 53° − 0.48 ·
        // sin 53° = −0.358. The lift is therefore about 0.37, which leaves the skin 0.012 above
        // the ground.
        var lift = new Vector3(0, 0.012f - lowest, 0);
        var H = f * Matrix4x4.Translate(lift) * tilt;

        for (var i = 0; i < HullStations; i++) HullSide(p, H, i);
        // Six ribs, each joining a station to its mirror image. Stations 0 and 14, the two ends,
        // get stems in HullSide instead.
        for (var side = 2; side <= 12; side += 2) HullFrame(p, H, side);

        // Floor battens
        foreach (var s in BothSides)
        {
            var z = 0.215f * s;
            p.timber.Beam(H, new(-0.71f, 0.079f, z), new(0.71f, 0.079f, z), 0.026f, 0.032f, TimberCedar);
            foreach (var end in BothSides) p.timber.Beam(H, new(0.71f * end, 0.079f, z), new(0.947f * end, 0.397f, z), 0.029f, 0.033f, TimberCedar);
        }

        // Thwarts
        foreach (var x in (ReadOnlySpan<float>)[-0.43f, 0.34f])
        {
            foreach (var s in BothSides)
            {
                p.timber.Beam(H, new(x, 0.116f, 0.88f * 0.558f * s), new(x, 0.345f, 0.558f * s), 0.046f, 0.058f, TimberWarm);
                p.timber.Box(H, x, 0.341f, 0.558f * s, 0.168f, 0.043f, 0.125f, TimberCedar);
                for (var k = -1; k <= 1; k++) p.paint.Box(H, x + 0.032f * k, 0.394f, 0.542f * s, 0.009f, 0.008f, 0.115f, Hemp);
            }
            p.timber.Box(H, x, 0.374f, 0, 0.167f, 0.033f, 1.195f, TimberCedar);
        }

        // The point on the hull is tilted and lifted by hand, just as H would do it, because the
        // foot of the paddle is given in f. The rope below does the same.
        LeaningPaddle(p, f, new(1.16f, 0.033f, 0.39f), tilt.Point(new(0.92893535f, 0.4967995f, -0.411357f)) + lift);

        // Rope from the gunwale to its coil
        CoiledLead(p, f, new(0.78f, 0.017f, 0.69f), 0.132f, 0.091f, 2.72f, 0.014f, Hemp);
        var tied = tilt.Point(new(0.86497813f, 0.49540228f, 0.51370806f)) + lift;
        // About halfway to the coil the rope is already near the ground, so it drops steeply first
        // and then runs almost level.
        var middle = new Vector3(Maths.Lerp(tied.X, 0.78f, 0.48f), 0.026f, Maths.Lerp(tied.Z, 0.69f, 0.48f));
        p.paint.Beam(f, tied, middle, 0.015f, 0.015f, Hemp);
        p.paint.Beam(f, middle, new(0.9f, 0.017f, 0.69f), 0.015f, 0.015f, Hemp);
    }

    /// <summary>The hull between two stations: patched hide, gunwale and stringer, and what they are sewn with.</summary>
    static void HullSide(HouseParts p, in Matrix4x4 H, int i)
    {
        var next = i + 1;
        var plan = HullPlan(i);
        // A level direction away from the middle of the boat. It tells the faces which way is out
        // and moves lashings and stitches off the skin.
        var outward = Maths.Normalise(new Vector3(0.77f * plan.X, 0, 0.48f * plan.Y));

        // Skin, seen from both sides
        for (var k = 0; k < 3; k++)
        {
            float low = k / 3f, high = (k + 1) / 3f;
            // Whole-number division makes patches five stations long, and the top band is one tone
            // further on. At station 12 the lower bands get 0.24 and the top one wraps round to 0.
            var dye = Geo.Mix(hide, Leather, (i / 5 + k / 2) % 3 * 0.12f);
            foreach (var side in BothSides)
                p.paint.Face(H.Point(HullSkin(i, low)), H.Point(HullSkin(next, low)), H.Point(HullSkin(next, high)), H.Point(HullSkin(i, high)), H.Vector(side * outward), dye);
        }
        // One triangle for each station, meeting in the middle, closes the bottom.
        foreach (var side in BothSides)
            p.paint.Face(H.Point(new(0, 0.042f, 0)), H.Point(HullSkin(i, 0)), H.Point(HullSkin(next, 0)), H.Vector(new Vector3(0, side, 0)), hide);

        p.timber.Beam(H, HullRim(i, 0.994f, 0.492f, 0.02f, 0.676f), HullRim(next, 0.994f, 0.492f, 0.02f, 0.676f), 0.03f, 0.036f, TimberCedar);
        p.timber.Beam(H, HullRim(i, 0.8758f, 0.276f, 0.0104f, 0.57124f), HullRim(next, 0.8758f, 0.276f, 0.0104f, 0.57124f), 0.018f, 0.021f, TimberWarm);

        // Stems, and lashings over the gunwale
        if (i % 14 == 0) Straight(p.timber, H, HullRim(i, 0.757f, 0.0645f, 0.001f, 0.4656f), HullRim(i, 0.988f, 0.492f, 0.02f, 0.67f), 0.027f, 0.029f, rawhide, round: true);
        var rim = HullSkin(i, 1);
        if (i % 2 == 0) p.paint.Beam(H, rim - 0.032f * outward + new Vector3(0, 0.014f, 0), rim + 0.008f * outward - new Vector3(0, 0.043f, 0), 0.009f, 0.01f, Hemp);

        // Ties
        if (i % 4 == 0)
        {
            // The run of the gunwale at this station, taken from both neighbours. Station −1 is
            // fine here, since sine and cosine wrap round.
            var along = Maths.Normalise(HullSkin(next, 1) - HullSkin(i - 1, 1));
            var inner = HullRim(i, 0.9502f, 0.438f, 0.0176f, 0.63556f);
            foreach (var s in (ReadOnlySpan<float>)[-0.011f, 0.01f])
            {
                var over = HullRim(i, 0.991f, 0.492f, 0.02f, 0.673f) + s * along;
                var top = over + new Vector3(0, 0.023f, 0);
                p.paint.Beam(H, over + 0.019f * outward, top, 0.009f, 0.009f, Hemp);
                p.paint.Beam(H, top, inner + (s + 0.018f) * along - 0.012f * outward, 0.009f, 0.009f, Hemp);
            }
        }

        // Stitches of a seam
        if (i % 7 != 2) return;
        // Only stations 2, 9, 16 and 23 get this far. Anything meant for every station has to be
        // added before the return above.
        var across = 0.015f * Vector3.Cross(Vector3.UnitY, outward);
        for (var k = 0; k < 5; k++)
        {
            var at = HullSkin(i, 0.12f + 0.15f * k) + 0.003f * outward;
            p.paint.Beam(H, at - across, at + across + new Vector3(0, 0.014f, 0), 0.005f, 0.005f, Hemp);
        }
    }

    /// <summary>A bent rib from one gunwale across the floor to the other.</summary>
    static void HullFrame(HouseParts p, in Matrix4x4 H, int side)
    {
        // Station 28 − side has the same x and the opposite z, so the rib crosses the boat
        // squarely. Both halves meet at z = 0, which is why that point is listed once.
        var other = HullStations - side;
        ReadOnlySpan<Vector3> path =
        [
            HullRim(side, 0.983f, 0.492f, 0.02f, 0.665f), HullRim(side, 0.9148f, 0.366f, 0.0144f, 0.60464f),
            HullRim(side, 0.8498f, 0.2535f, 0.0094f, 0.54664f), HullRim(side, 0.7764f, 0.114f, 0.0032f, 0.48192f),
            Bilge(side, 0.96f), Bilge(side, 0.78f), Bilge(side, 0.43f), Bilge(side, 0), Bilge(other, 0.43f), Bilge(other, 0.78f), Bilge(other, 0.96f),
            HullRim(other, 0.7764f, 0.114f, 0.0032f, 0.48192f), HullRim(other, 0.8498f, 0.2535f, 0.0094f, 0.54664f),
            HullRim(other, 0.9148f, 0.366f, 0.0144f, 0.60464f), HullRim(other, 0.983f, 0.492f, 0.02f, 0.665f),
        ];
        Tube(p.timber, H, path, new Vector2(0.021f, 0.015f), 6, Geo.Mix(rawhide, TimberWarm, side % 3 * 0.12f), taper: 0.25f, across: Vector3.UnitX);

        static Vector3 Bilge(int station, float toward)
        {
            var plan = HullPlan(station);
            // The rib is level across the floor and rises only in the outer quarter, to 0.073 at
            // 0.96, where it starts to turn up the side.
            return new Vector3(0.749f * 0.986f * plan.X, 0.064f + 0.045f * MathF.Max(toward - 0.75f, 0), 0.459f * toward * plan.Y);
        }
    }

    static void LeaningPaddle(HouseParts p, in Matrix4x4 f, Vector3 foot, Vector3 top)
    {
        p.timber.Beam(f, foot, top, 0.036f, 0.043f, TimberWarm);
        var blade = 0.3f * (top - foot);
        // Sideways from the shaft and level. A paddle standing straight up would make this cross
        // product zero and leave the blade without a direction.
        var half = 0.074f * Maths.Normalise(Vector3.Cross(Maths.Normalise(top - foot), Vector3.UnitY));
        var face = Maths.Normalise(Vector3.Cross(half, blade));
        Vector3 end = foot + blade, middle = foot + 0.48f * blade;
        var faces = new TriList();
        foreach (var side in BothSides)
        {
            // Each face of the blade is a shallow pyramid: four triangles from the outline up to a
            // point 0.014 off its plane.
            var ridge = middle + 0.014f * side * face;
            faces.Tri(foot, middle - half, ridge, side * face);
            faces.Tri(middle - half, end, ridge, side * face);
            faces.Tri(end, middle + half, ridge, side * face);
            faces.Tri(middle + half, foot, ridge, side * face);
        }
        p.timber.AddTris(faces, f, TimberCedar);
    }
}
