using System.Numerics;

namespace Reedhaven;

// One piece becomes geometry, in its room, from its own stream and with its own turn.
public sealed partial class Interiors
{
    const string Unnamed = "摆设";

    /// <summary>A point just before a wall, the way into the room, and the way to the right along the wall.</summary>
    public static (Vector3 p, Vector3 n, Vector3 right) WallPoint(Room r, int wall, float t, float yc)
    {
        const float off = 0.0015f;
        var y = r.lo.Y + yc;
        return wall switch
        {
            0 => (new Vector3(t, y, r.hi.Z - off), -Forward, Right),
            1 => (new Vector3(t, y, r.lo.Z + off), Forward, -Right),
            2 => (new Vector3(r.lo.X + off, y, t), Right, Forward),
            _ => (new Vector3(r.hi.X - off, y, t), -Right, -Forward),
        };
    }

    public void BuildItem(Item it)
    {
        var (m, lamps) = (joiner.Now, joiner.lamps);
        joiner.softBoxes = true;
        try
        {
            Make(it);
            if (!it.hung) TurnMade(it, m);
            if (lamps.Count > m.Lamps) CountLamp(it);
            for (var i = m.Lamps; i < lamps.Count; i++) lamps[i] = lamps[i] with { room = it.room };
            rooms[it.room].main |= joiner.main;
        }
        catch (Exception e)
        {
            // One piece less is better than half a house.
            Log.Warning($"[Interior] building {it.name}: {e.Message}");
            joiner.TakeBack(m);
        }
        joiner.softBoxes = false;
        GiveName(it);

        (it.v0, it.v1, it.i0, it.i1, it.b0, it.b1) = (m.Vertices, joiner.g.Count, m.Indices, joiner.g.idx.Count, m.Boxes, joiner.boxC.Count);
        KeepInRoom(it);
        if (it.colour >= 0) Tint(it);
    }

    /// <summary>Leaves and ashes lie against a wall where they would reach through it. Finds the bounds of the piece, too.</summary>
    void KeepInRoom(Item it)
    {
        if (it.v1 == it.v0) return;
        var r = rooms[it.room];
        Vector3 least = r.lo with { Y = float.MinValue }, most = r.hi with { Y = float.MaxValue };
        (it.lo, it.hi) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (ref var p in joiner.g.pos.From(it.v0))
        {
            p = Vector3.Clamp(p, least, most);
            (it.lo, it.hi) = (Vector3.Min(it.lo, p), Vector3.Max(it.hi, p));
        }
    }

    /// <summary>What a piece in the box is called can only be learnt by building it; nothing of it stays.</summary>
    void NameOnly(Item it)
    {
        if (it.label != "") return;
        var m = joiner.Now;
        try { Make(it); }
        catch (Exception e) { Log.Warning($"[Interior] naming {it.name}: {e.Message}"); }
        GiveName(it);
        if (joiner.lamps.Count > m.Lamps) CountLamp(it);
        joiner.TakeBack(m);
    }

    void Make(Item it)
    {
        var r = rooms[it.room];
        joiner.Begin(r, spec.Slot("in/item/" + it.name));
        if (it.hung)
        {
            var (p, n, right) = WallPoint(r, it.wall, it.t, it.yc);
            it.draw?.Invoke(joiner, p, n, right);
        }
        else it.build?.Invoke(joiner, it.c);
    }

    /// <summary>Pieces are made facing the front; their lamps and the soot above the stove turn with them.</summary>
    void TurnMade(Item it, in Joiner.Mark m)
    {
        joiner.Turn(m.Vertices, m.Boxes, it.c, it.q);
        var lamps = joiner.lamps;
        for (var i = m.Lamps; i < lamps.Count; i++) lamps[i] = lamps[i] with { at = it.c + Quarter(lamps[i].at - it.c, it.q) };

        // Only a stove that always stood there has blackened the wall.
        ref var soot = ref joiner.soot;
        if (it.placed || it.room != it.home || Vector3.DistanceSquared(it.c, it.c0) > 1e-8f || it.q != it.q0) soot = m.Soot;
        else if (Vector4.DistanceSquared(soot, m.Soot) >= 1e-10f) soot = new Vector4(it.c + Quarter(soot.AsVector3() - it.c, it.q), soot.W);
    }

    void CountLamp(Item it)
    {
        if (it.placed) return;
        lampPieces++;
        lampRooms.Add(it.home);
    }

    void GiveName(Item it)
    {
        if (it.label == "") it.label = joiner.curLabel ?? Unnamed;
        if (it.id == "") it.id = CatByLabel(it.label)?.id ?? "";
    }

    /// <summary>Gives the wood of a piece its finish and keeps what is lighter and darker in it.</summary>
    void Tint(Item it)
    {
        float sum = 0;
        var count = 0;
        for (var i = it.v0; i < it.v1; i++)
            if (Wooden(i))
            {
                sum += Geo.Lum(joiner.g.col[i]);
                count++;
            }
        if (count == 0) return;

        var mean = MathF.Max(sum / count, 0.0001f);
        var finish = Finishes[it.colour];
        for (var i = it.v0; i < it.v1; i++)
            if (Wooden(i))
            {
                ref var c = ref joiner.g.col[i];
                c = (finish * Maths.Clamp(Geo.Lum(c) / mean, 0.6f, 1.6f)) with { W = c.W };
            }

        bool Wooden(int i) => (Kind)Maths.Round(joiner.g.aux[i].X) is Kind.WoodX or Kind.WoodY or Kind.WoodZ;
    }
}
