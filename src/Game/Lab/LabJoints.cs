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
            if (Near(p, q, wanted) && q.Fits(p)) Meet(p, q, wanted, others, ref best, ref place);
        if (best < reach) return place;

        // There is no joint near by, so it lies down on what is there.
        foreach (var q in others)
            if (Near(p, q, wanted)) Rest(p, q, wanted, ref best, ref place);
        return place;
    }

    static bool Near(in Beam p, in Beam q, Vector2 wanted) => Vector2.Distance(q.Centre, wanted) <= p.HalfLength + q.HalfLength + 0.36f;

    /// <summary>Another part of the same make lies there already; the next one belongs on top.</summary>
    static bool Taken(in Beam p, Vector2 centre, float y, IReadOnlyList<Beam> others)
    {
        foreach (var o in others)
            if (Vector2.Distance(o.Centre, centre) < p.HalfLength / 2 && MathF.Abs(o.Bottom - y) < 0.1f && o.Fits(p)) return true;
        return false;
    }

    static void Meet(in Beam p, in Beam q, Vector2 wanted, IReadOnlyList<Beam> others, ref float best, ref Place place)
    {
        var angle = Maths.DeltaAngle(q.Yaw + q.Offset, p.Yaw + p.Offset);
        var wide = MathF.Abs(angle);
        var along = q.Yaw + q.Offset - p.Offset;
        for (var end = -1; end <= 1; end += 2)
        {
            var outwards = end * q.Axis;
            if (wide is < 20 or > 160) Try(p, q.Centre + (p.HalfLength + q.HalfLength) * outwards, along + (wide > 90 ? 180 : 0), ref best, ref place, q.Bottom);

            if (MathF.Abs(wide - 45) < 15 || MathF.Abs(wide - 135) < 15)
            {
                var turn = (wide <= 90 ? 45 : 135) * (angle <= 0 ? -1 : 1);
                var way = Beam.Along(q.Yaw + q.Offset + turn);
                if (Vector2.Dot(outwards, way) < 0) way = -way;
                var joint = q.Centre + q.HalfLength * outwards;
                if (Try(p, joint + p.HalfLength * way, along + turn, ref best, ref place, q.Bottom) && p.Height > 4 * p.HalfWidth)
                {
                    var at = LabHouses.Turned(joint - place.Centre, -place.Yaw);
                    place = place with { Pier = new Vector3(at.X, 2.4f * MathF.Max(p.HalfWidth, q.HalfWidth), at.Y), PierHeight = MathF.Min(p.Height, q.Height) };
                }
            }

            if (MathF.Abs(wide - 90) >= 20) continue;
            var across = new Vector2(-q.Axis.Y, q.Axis.X);
            for (var side = -1; side <= 1; side += 2)
                Try(p, q.Centre + (q.HalfLength - p.HalfWidth) * outwards + (p.HalfLength + q.HalfWidth) * side * across, along + (angle > 0 ? 90 : -90), ref best, ref place, q.Bottom);
        }

        bool Try(in Beam p, Vector2 centre, float yaw, ref float best, ref Place place, float y)
        {
            if (Vector2.Distance(centre, wanted) is var far && far >= best || Taken(p, centre, y, others)) return false;
            (best, place) = (far, new Place(centre, yaw, y, default, 0));
            return true;
        }
    }

    static void Rest(in Beam p, in Beam q, Vector2 wanted, ref float best, ref Place place)
    {
        var (away, axis) = (wanted - q.Centre, q.Axis);
        var across = new Vector2(-axis.Y, axis.X);
        var (t, s) = (Vector2.Dot(away, axis), Vector2.Dot(away, across));
        if (MathF.Abs(t) >= q.HalfLength + 0.02f || MathF.Abs(s) >= MathF.Max(q.HalfWidth, 0.06f)) return;
        // A floor carries walls at its edges and in both directions; on a beam they lie along its middle.
        var floor = q.HalfWidth > 0.1f;
        var turn = Maths.DeltaAngle(q.Yaw + q.Offset, p.Yaw + p.Offset);
        turn = floor ? 90 * Maths.Round(turn / 90) : MathF.Abs(turn) > 90 ? 180 : 0;
        var (length, width) = MathF.Abs(turn) == 90 ? (p.HalfWidth, p.HalfLength) : (p.HalfLength, p.HalfWidth);
        var on = new Vector2(Flush(t, q.HalfLength - length), floor ? Flush(s, q.HalfWidth - width) : 0);
        var score = MathF.Abs(s - on.Y) / 4;
        if (score >= best - 0.005f && !(score < best + 0.02f && q.Top > place.Y)) return;
        (best, place) = (score, new Place(q.Centre + on.X * axis + on.Y * across, q.Yaw + q.Offset - p.Offset + turn, q.Top, default, 0));

        // Near an end or the middle of what carries it, it lies flush with that.
        static float Flush(float at, float free) => MathF.Abs(at) < 0.1f ? 0 : MathF.Abs(MathF.Abs(at) - free) < 0.1f ? MathF.CopySign(free, at) : at;
    }
}
