namespace Reedhaven.Engine;

// Children in a row or column. "Along" is the direction of the line, "across" the other one.
public partial class Element
{
    /// <summary>Sizes of this element along and across its parent's line while that is being worked out.</summary>
    float baseAlong, along, across;
    bool fixedAlong;

    /// <summary>Lays the children out in the room and gives the extent of all lines.</summary>
    Vector2 Flow(Room width, Room height, bool place)
    {
        var row = direction == Direction.Row;
        var (main, cross) = row ? (width, height) : (height, width);

        foreach (var child in children)
            if (child.Flows) child.FindBase(row, main, cross, Stretches(child));

        float longest = 0, depth = 0;
        for (var start = 0; start < children.Count;)
        {
            var end = FindLine(start, row, main, out var needed);
            var room = main.Take(needed);
            if (main.Fit != Fit.Free) Flex(start, end, row, room);
            var thickness = FindAcross(start, end, row, cross);
            if (!wrapsChildren) thickness = cross.Take(thickness);
            if (place) PlaceLine(start, end, row, room, depth, thickness);
            longest = MathF.Max(longest, room);
            depth += thickness;
            start = end;
        }
        return row ? new Vector2(longest, depth) : new Vector2(depth, longest);
    }

    bool Stretches(Element child) => (child.alignSelf == Align.Auto ? alignItems : child.alignSelf) is Align.Stretch or Align.Auto;

    float MarginAlong(bool row) => row ? margin.Across : margin.Down;
    float MarginAcross(bool row) => row ? margin.Down : margin.Across;
    Length StyleSize(bool horizontal) => horizontal ? width : height;

    /// <summary>Keeps a size within the element's own limits and never below its edges.</summary>
    float Bound(float size, bool horizontal, float whole)
    {
        var (min, max) = horizontal ? (minWidth, maxWidth.Of(whole)) : (minHeight, maxHeight.Of(whole));
        if (!float.IsNaN(max)) size = MathF.Min(size, max);
        return MathF.Max(MathF.Max(size, min), horizontal ? Edges.X : Edges.Y);
    }

    /// <summary>The room across the line: exact when the size is given or the child fills the line.</summary>
    Room RoomAcross(bool row, Room cross, bool stretches)
    {
        var own = StyleSize(!row).Of(cross.Known);
        if (!float.IsNaN(own)) return Room.Exactly(Bound(own, !row, cross.Known));
        var room = cross.Less(MarginAcross(row));
        return room.IsExact && !stretches ? Room.AtMost(room.Size) : room;
    }

    /// <summary>Sets the size along the line before anything grows or shrinks.</summary>
    void FindBase(bool row, Room main, Room cross, bool stretches)
    {
        var size = basis.Of(main.Known);
        if (float.IsNaN(size)) size = StyleSize(row).Of(main.Known);
        if (float.IsNaN(size))
        {
            var room = RoomAcross(row, cross, stretches);
            var asked = row ? Ask(Room.Free, room) : Ask(room, Room.Free);
            size = row ? asked.X : asked.Y;
        }
        baseAlong = MathF.Max(size, row ? Edges.X : Edges.Y);
        along = Bound(baseAlong, row, main.Known);
    }

    /// <summary>Finds the end of the line that begins with a child, and the room it would like.</summary>
    int FindLine(int start, bool row, Room main, out float needed)
    {
        needed = 0;
        var any = false;
        for (var i = start; i < children.Count; i++)
        {
            var child = children[i];
            if (!child.Flows) continue;
            var size = child.along + child.MarginAlong(row);
            if (wrapsChildren && any && main.Fit != Fit.Free && needed + size > main.Size + Tolerance) return i;
            needed += size;
            any = true;
        }
        return children.Count;
    }

    /// <summary>Gives out the free room of a line, or takes what is missing, until no child breaks its limits.</summary>
    void Flex(int start, int end, bool row, float room)
    {
        var free = room;
        for (var i = start; i < end; i++)
            if (children[i].Flows) free -= children[i].along + children[i].MarginAlong(row);
        if (MathF.Abs(free) < Tolerance) return;
        var growing = free > 0;

        for (var i = start; i < end; i++)
        {
            var child = children[i];
            if (!child.Flows) continue;
            var factor = growing ? child.grow : child.shrink;
            child.fixedAlong = factor <= 0 || (growing ? child.baseAlong > child.along : child.baseAlong < child.along);
        }
        while (true)
        {
            float left = room, factors = 0, weights = 0;
            for (var i = start; i < end; i++)
            {
                var child = children[i];
                if (!child.Flows) continue;
                left -= child.MarginAlong(row) + (child.fixedAlong ? child.along : child.baseAlong);
                if (child.fixedAlong) continue;
                factors += growing ? child.grow : child.shrink;
                weights += growing ? child.grow : child.shrink * child.baseAlong;
            }
            if (weights <= 0) return;
            if (factors < 1) left *= factors;

            var broken = 0f;
            for (var i = start; i < end; i++)
            {
                var child = children[i];
                if (!child.Flows || child.fixedAlong) continue;
                var wish = child.baseAlong + left * (growing ? child.grow : child.shrink * child.baseAlong) / weights;
                child.along = child.Bound(wish, row, room);
                broken += child.along - wish;
            }
            if (MathF.Abs(broken) < Tolerance) return;

            // Those at the limit that costs most stay there; the others share again.
            for (var i = start; i < end; i++)
            {
                var child = children[i];
                if (!child.Flows || child.fixedAlong) continue;
                var wish = child.baseAlong + left * (growing ? child.grow : child.shrink * child.baseAlong) / weights;
                if (broken > 0 ? child.along > wish : child.along < wish) child.fixedAlong = true;
            }
        }
    }

    /// <summary>Sets the size across for each child of a line and gives the thickness they need.</summary>
    float FindAcross(int start, int end, bool row, Room cross)
    {
        var thickness = 0f;
        for (var i = start; i < end; i++)
        {
            var child = children[i];
            if (!child.Flows) continue;
            var room = child.RoomAcross(row, cross, !wrapsChildren && Stretches(child));
            if (room.IsExact) child.across = child.Bound(room.Size, !row, cross.Known);
            else
            {
                var asked = row ? child.Ask(Room.Exactly(child.along), room) : child.Ask(room, Room.Exactly(child.along));
                child.across = row ? asked.Y : asked.X;
            }
            thickness = MathF.Max(thickness, child.across + child.MarginAcross(row));
        }
        return thickness;
    }

    void PlaceLine(int start, int end, bool row, float room, float depth, float thickness)
    {
        var free = room;
        var count = 0;
        for (var i = start; i < end; i++)
        {
            if (!children[i].Flows) continue;
            free -= children[i].along + children[i].MarginAlong(row);
            count++;
        }
        var gap = justify == Justify.SpaceBetween && count > 1 ? MathF.Max(0, free) / (count - 1) : 0;
        var at = free * Along(justify);

        for (var i = start; i < end; i++)
        {
            var child = children[i];
            if (!child.Flows) continue;
            var m = child.margin;
            var stretches = Stretches(child) && child.StyleSize(!row).IsAuto;
            if (stretches) child.across = child.Bound(thickness - child.MarginAcross(row), !row, thickness);
            var self = child.alignSelf == Align.Auto ? alignItems : child.alignSelf;
            var beside = depth + (thickness - child.across - child.MarginAcross(row)) * Along(self);

            child.Offset = row ? new Vector2(at + m.Left, beside + m.Top) : new Vector2(beside + m.Left, at + m.Top);
            child.Offset += new Vector2(padding.Left + borderWidth.Left + child.Shift(child.left, child.right, Size.X),
                padding.Top + borderWidth.Top + child.Shift(child.top, child.bottom, Size.Y));
            child.Place(row ? new Vector2(child.along, child.across) : new Vector2(child.across, child.along));
            at += child.along + child.MarginAlong(row) + gap;
        }
    }

    /// <summary>Insets move a child that stays in its line, and nobody else.</summary>
    float Shift(Length from, Length to, float whole) =>
        !from.IsAuto ? from.Of(whole) : !to.IsAuto ? -to.Of(whole) : 0;
}
