namespace Reedhaven;

// Several free pieces that are moved, turned, copied and taken down as one
public sealed partial class LabPieces
{
    readonly HashSet<BuildLab.LabProp> group = [];

    /// <summary>Presses add pieces to the group and take them out again.</summary>
    bool grouping;

    public IEnumerable<BuildLab.LabProp> Group => group.Where(static p => p.Alive);

    bool InGroup(BuildLab.LabProp p) => group.Contains(p);

    /// <summary>A piece is one of several that are chosen, or are being chosen. Then nothing is offered for it alone.</summary>
    bool OneOfSeveral(BuildLab.LabProp p) => CloseUp && p.free && (grouping || InGroup(p) && Group.Skip(1).Any());

    void GroupTap(BuildLab.LabProp p)
    {
        if (group.Remove(p)) sel = Group.FirstOrDefault();
        else group.Add(sel = p);
        Lab.Touch();
    }

    /// <summary>Gathers everything that touches a piece, directly or through others.</summary>
    void GroupConnected(BuildLab.LabProp from)
    {
        group.Clear();
        group.Add(from);
        var queue = new Queue<BuildLab.LabProp>([from]);
        while (queue.TryDequeue(out var a))
        {
            var (sizeA, footA) = (FreeSize(a), PropFoot(a));
            foreach (var b in built)
            {
                if (b is not { free: true, Alive: true } || group.Contains(b)) continue;
                var (sizeB, footB) = (FreeSize(b), PropFoot(b));
                var reach = MathF.Max(sizeA.X, sizeA.Z) / 2 + 0.02f + MathF.Max(sizeB.X, sizeB.Z) / 2;
                if (MathF.Abs(footA.X - footB.X) > reach || MathF.Abs(footA.Z - footB.Z) > reach) continue;
                if (footB.Y > footA.Y + sizeA.Y + 0.03f || footA.Y > footB.Y + sizeB.Y + 0.03f) continue;
                group.Add(b);
                queue.Enqueue(b);
            }
        }
    }

    Vector2 GroupMiddle()
    {
        var (sum, count) = (Vector2.Zero, 0);
        foreach (var p in Group) (sum, count) = (sum + p.c, count + 1);
        return sum / Math.Max(count, 1);
    }

    /// <summary>Moves all but one, which has moved already.</summary>
    void GroupShift(BuildLab.LabProp except, Vector2 by, float up)
    {
        foreach (var p in Group)
            if (p != except) Carry(p, p.c + by, up);
    }

    void GroupTurn(float by)
    {
        var middle = GroupMiddle();
        foreach (var p in Group)
        {
            Reshape(p, p.yaw + by, p.scale);
            Carry(p, middle + LabHouses.Turned(p.c - middle, by));
        }
        Lab.history.Changed();
    }

    /// <summary>Puts the same beside it, which is then the chosen group.</summary>
    void GroupCopy()
    {
        List<BuildLab.LabProp> members = [.. Group];
        if (members.Count == 0 || FreeCount + members.Count > MostFree)
        {
            Lab.NoRoom();
            return;
        }
        var middle = GroupMiddle();
        var wide = members.Max(p => MathF.Abs(p.c.X - middle.X) + FreeSize(p).X);
        group.Clear();
        foreach (var p in members) group.Add(Copy(p, p.c + new Vector2(2 * wide, 0)));
        sel = group.First();
        Lab.history.Changed();
    }

    void GroupDemolish()
    {
        foreach (var member in Group.ToArray()) Demolish(member);
        group.Clear();
    }

    /// <summary>The same piece in another place, at once as large as the first.</summary>
    BuildLab.LabProp Copy(BuildLab.LabProp p, Vector2 c)
    {
        var copy = AddProp(p.id, p.c, p.yaw);
        (copy.free, copy.y, copy.pitch, copy.roll, copy.scale, copy.lit, copy.wood, copy.look, copy.paint) = (true, p.y, p.pitch, p.roll, p.scale, p.lit, p.wood, [.. p.look], p.paint);
        copy.born -= 5;
        Carry(copy, c);
        return copy;
    }

    /// <summary>Golden dots on all members.</summary>
    public override void AddMarks(List<Vector3> marks)
    {
        if (!CloseUp) return;
        foreach (var p in Group) marks.Add(PropFoot(p) + new Vector3(0, FreeSize(p).Y / 2, 0));
    }

    void AddGroupRows(LabRows rows)
    {
        var row = rows.Add("多选").Chip("点选多件", grouping, () =>
        {
            grouping = !grouping;
            if (!grouping && !Group.Any()) sel = null;
        }, icon: "build.lasso");
        if (sel is { Alive: true, free: true } p) row.Chip("选整栋", false, () => GroupConnected(p));
        var count = Group.Count();
        if (count == 0) return;
        rows.Add().Chip(Loc.F("已选 {0} 件", count), true, static () => { }, enabled: false)
            .Chip("整组转90°", false, () => GroupTurn(90))
            .Chip("整组复制", false, GroupCopy)
            .Chip("整组拆掉", false, GroupDemolish)
            .Chip("取消", false, group.Clear);
    }
}
