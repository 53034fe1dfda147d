namespace Reedhaven;

// Moving from place to place, alone or beside somebody, and finding room there.
public sealed partial class Townsfolk
{
    /// <summary>Closer than this, two people stand in each other.</summary>
    const float Room = 0.09f;

    /// <summary>Moves on along the path. True at its end.</summary>
    bool Walk(Person p, float dt)
    {
        if (p.path.Count < 2) return true;
        var last = p.path.Count - 1;
        MakeRoom(p);
        var step = p.speed * p.hurry * dt;
        while (step > 0 && p.seg < last)
        {
            var q = p.path[p.seg + 1];
            float dx = q.X - p.pos.X, dz = q.Z - p.pos.Z, d = MathF.Sqrt(dx * dx + dz * dz);
            if (d <= step)
            {
                p.pos = new Vector3(q.X, 0, q.Z);
                p.seg++;
                step -= d;
                continue;
            }
            p.pos += new Vector3(dx, 0, dz) * (step / d);
            if (Herds is { } herds) p.pos += herds.Aside(p.pos, q, step);
            p.targetYaw = YawOf(dx, dz);
            break;
        }
        return p.seg == last;
    }

    /// <summary>The highland's animals, which stand in its streets.</summary>
    HighlandFauna? Herds => !Island.Snowland ? null : field.Alive() ? field : field = island?.Object.Get<HighlandFauna>();

    /// <summary>Who comes near the goal sees whether somebody stands there, and ends the walk beside them.</summary>
    void MakeRoom(Person p)
    {
        if (p.seg == p.path.Count - 2 && IsPoi(p.goal)) p.path[^1] = StandAt(p, pois[p.goal]);
    }

    Vector3 StandAt(Person p, Poi g) => p.snowFolk && p.role == Role.WaterCarrier && g.kind == PoiKind.Water ? AtBrink(PlaceAt(p, g), g) : PlaceAt(p, g);

    /// <summary>The place itself, or the next free one along the edge that it faces; a crowd under a roof stands in rows.</summary>
    Vector3 PlaceAt(Person p, Poi g)
    {
        if (IsFree(p, g.stand)) return g.stand;
        Vector3 front = Facing(g.yaw), edge = new(front.Z, 0, -front.X);
        var middle = Vector3.Dot(g.stand - Centre(g.cell), edge);
        for (var row = 0; row < 3; row++)
            for (var n = row == 0 ? 1 : 0; n <= 8; n++)
                for (var side = -1; side <= 1; side += 2)
                {
                    var off = 0.1f * n * side;
                    var at = g.stand + off * edge - 0.1f * row * front;
                    if (MathF.Abs(middle + off) < 0.45f && IsFree(p, at)) return at;
                }
        return g.stand;
    }

    bool IsFree(Person p, Vector3 at)
    {
        foreach (var post in island!.LampPosts)
            if (Vector2.DistanceSquared(new(post.X, post.Z), new(at.X, at.Z)) < Room * Room) return false;
        foreach (var q in people)
        {
            var stands = q.state == State.Idle || q.state == State.Shelter && q.path.Count == 0;
            if (stands && q != p && q.leader != p && Vector3.DistanceSquared(q.pos, at) < Room * Room) return false;
        }
        return true;
    }

    /// <summary>One frame of somebody who walks beside another.</summary>
    void Follow(Person p, Person l, float dt)
    {
        p.state = l.state switch
        {
            State.Walk or State.Home => State.Walk,
            State.Shelter when l.path.Count > 0 => State.Walk,
            _ => State.Idle,
        };
        p.fadeTarget = l.fadeTarget;
        p.hurry = l.hurry;

        var walks = p.state == State.Walk;
        var target = Beside(l, p.side);
        // Where others stand already there is room on the other side, or behind.
        if (!walks && !IsFree(p, target)) target = IsFree(p, Beside(l, -p.side)) ? Beside(l, -p.side) : Beside(l, 0);
        var way = target - p.pos;
        way.Y = 0;
        var d = way.Length();
        if (d > 1.5f) p.pos = target;
        else if (d > 0.005f) p.pos += way * (MathF.Min(d, l.speed * l.hurry * 1.6f * dt) / d);

        p.targetYaw = walks ? l.yaw : l.targetYaw;
        if (d > (walks ? 0.003f : 0.03f)) p.targetYaw = YawOf(way.X, way.Z);
        else if (!walks && p.role == Role.Child && d < 0.02f) p.targetYaw = l.yaw + p.side * 50;
    }

    Vector3 Beside(Person l, float side)
    {
        var ahead = Facing(l.yaw);
        if (side == 0) return l.pos - 0.2f * ahead;
        return l.pos + new Vector3(ahead.Z, 0, -ahead.X) * (side * (OnBridge(l.pos) ? 0.09f : 0.13f)) - 0.02f * ahead;
    }

    static int HomeCell(Poi door) => CellOf(door.stand + 0.5f * Facing(door.yaw));

    /// <summary>A home has light from shortly before its people get up until they sleep, whenever one of them is in or expected.</summary>
    void UpdateHomes(float hour)
    {
        Residents.Clear();
        LitHomes.Clear();
        foreach (var p in people)
        {
            // Who walks beside somebody goes in with them, wherever that is.
            if (p.actor || p.leader is not null || !IsPoi(p.home)) continue;
            var c = HomeCell(pois[p.home]);
            Residents.Add(c);
            if (p.state is not (State.Indoors or State.Home)) continue;
            var atNight = p.wake > p.bed;
            var up = hour >= p.wake - 0.7f;
            if (hour < p.sleep ? atNight || up : atNight && up) LitHomes.Add(c);
        }
    }
}
