namespace Reedhaven;

/// <summary>How parts of walls, roofs and railings find each other: end to end, at corners, slanting, and one on top of the other.</summary>
public static class LabJoints
{
    /// <summary>A part seen as a box. It runs along its axis, which is turned by some degrees from the part's front.</summary>
    public readonly record struct Beam(string Id, Vector2 Centre, float Yaw, float Offset, float HalfLength, float HalfWidth, float Bottom, float Top)
    {
        public float Height => Top - Bottom;
        public Vector2 Axis => Along(Yaw + Offset);
        public static Vector2 Along(float degrees) => new(MathF.Cos(degrees * Maths.Radians), -MathF.Sin(degrees * Maths.Radians));

        /// <summary>Parts of one make, which meet end to end.</summary>
        public bool Fits(in Beam o) => Id == o.Id ||
            MathF.Abs(Height - o.Height) < 0.25f * MathF.Max(Height, o.Height) &&
            MathF.Abs(HalfWidth - o.HalfWidth) < 0.5f * MathF.Max(HalfWidth, o.HalfWidth);
    }

    /// <summary>Where a part comes to lie. A post closes a slanting joint: its place in x and z as the part sees it, its width in y.</summary>
    public readonly record struct Place(Vector2 Centre, float Yaw, float Y, Vector3 Pier, float PierHeight);

    /// <summary>Lays a part at the nearest joint, or leaves it where it is wanted.</summary>
    public static Place Join(in Beam p, Vector2 wanted, IReadOnlyList<Beam> others)
    {
        const float reach = 0.18f;
        var best = reach;
        var place = new Place(wanted, p.Yaw, 0, default, 0);
        foreach (var q in others)
            if (Near(p, q, wanted) && q.Fits(p)) Meet(p, q, wanted, ref best, ref place);
        if (best < reach) return place;

        // Nothing of its own kind is near, so it lies down on something else.
        foreach (var q in others)
            if (Near(p, q, wanted) && !q.Fits(p)) Rest(p, q, wanted, ref best, ref place);
        return place;
    }

    static bool Near(in Beam p, in Beam q, Vector2 wanted) => Vector2.Distance(q.Centre, wanted) <= p.HalfLength + q.HalfLength + 0.36f;

    static void Meet(in Beam p, in Beam q, Vector2 wanted, ref float best, ref Place place)
    {
        var angle = Maths.DeltaAngle(q.Yaw + q.Offset, p.Yaw + p.Offset);
        var wide = MathF.Abs(angle);
        var along = q.Yaw + q.Offset - p.Offset;
        for (var end = -1; end <= 1; end += 2)
        {
            var outwards = end * q.Axis;
            if (wide is < 20 or > 160) Try(q.Centre + (p.HalfLength + q.HalfLength) * outwards, along + (wide > 90 ? 180 : 0), ref best, ref place, q.Bottom);

            if (MathF.Abs(wide - 45) < 15 || MathF.Abs(wide - 135) < 15)
            {
                var turn = (wide <= 90 ? 45 : 135) * (angle <= 0 ? -1 : 1);
                var way = Beam.Along(q.Yaw + q.Offset + turn);
                if (Vector2.Dot(outwards, way) < 0) way = -way;
                var joint = q.Centre + q.HalfLength * outwards;
                if (Try(joint + p.HalfLength * way, along + turn, ref best, ref place, q.Bottom) && p.Height > 4 * p.HalfWidth)
                {
                    var at = LabHouses.Turned(joint - place.Centre, -place.Yaw);
                    place = place with { Pier = new Vector3(at.X, 2.4f * MathF.Max(p.HalfWidth, q.HalfWidth), at.Y), PierHeight = MathF.Min(p.Height, q.Height) };
                }
            }

            if (MathF.Abs(wide - 90) >= 20) continue;
            var across = new Vector2(-q.Axis.Y, q.Axis.X);
            for (var side = -1; side <= 1; side += 2)
                Try(q.Centre + (q.HalfLength - p.HalfWidth) * outwards + (p.HalfLength + q.HalfWidth) * side * across, along + (angle > 0 ? 90 : -90), ref best, ref place, q.Bottom);
        }

        bool Try(Vector2 centre, float yaw, ref float best, ref Place place, float y)
        {
            if (Vector2.Distance(centre, wanted) is var far && far >= best) return false;
            (best, place) = (far, new Place(centre, yaw, y, default, 0));
            return true;
        }
    }

    static void Rest(in Beam p, in Beam q, Vector2 wanted, ref float best, ref Place place)
    {
        var (away, axis) = (wanted - q.Centre, q.Axis);
        var (t, beside) = (Vector2.Dot(away, axis), MathF.Abs(axis.X * away.Y - axis.Y * away.X));
        if (MathF.Abs(t) >= q.HalfLength + 0.02f || beside >= MathF.Max(q.HalfWidth, 0.06f)) return;
        // Near an end or the middle of what carries it, it lies flush with that.
        var free = q.HalfLength - p.HalfLength;
        foreach (var flush in (ReadOnlySpan<float>)[0, free, -free])
            if (MathF.Abs(t - flush) < 0.1f)
            {
                t = flush;
                break;
            }
        var score = beside / 4;
        if (score >= best - 0.005f && !(score < best + 0.02f && q.Top > place.Y)) return;
        var wide = MathF.Abs(Maths.DeltaAngle(q.Yaw + q.Offset, p.Yaw + p.Offset));
        (best, place) = (score, new Place(q.Centre + t * axis, q.Yaw + q.Offset - p.Offset + (wide > 90 ? 180 : 0), q.Top, default, 0));
    }
}
