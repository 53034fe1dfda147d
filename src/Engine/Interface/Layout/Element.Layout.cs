namespace Reedhaven.Engine;

// Layout of one element: first asked for its size, perhaps several times, then placed with the size it finally gets.
public partial class Element
{
    const float Tolerance = 0.001f;

    Answers answers;
    Vector2 placedSize = new(-1);

    /// <summary>Top left corner inside the parent, and size; all before transforms.</summary>
    internal Vector2 Offset;
    internal Vector2 Size { get; private set; }
    internal bool IsPlaced => placedSize.X >= 0;

    /// <summary>The element has a size of its own, as texts have, and does not ask its children.</summary>
    protected virtual bool HasContent => false;

    /// <summary>Size of that content; a room is what lies between the paddings.</summary>
    private protected virtual Vector2 MeasureContent(Room width, Room height) => default;

    /// <summary>Called when size and children have their places.</summary>
    protected virtual void OnPlaced() { }

    bool Flows => displayed && !absolute;
    Vector2 Edges => new(padding.Across + borderWidth.Across, padding.Down + borderWidth.Down);

    /// <summary>Lays out what has changed in a tree that fills the given size.</summary>
    internal void LayOut(Vector2 size)
    {
        Place(size);
        PlaceStale();
    }

    /// <summary>Lays out an element that hangs in no parent, as large as its content.</summary>
    internal void LayOutFreely()
    {
        if (!displayed) return;
        Place(Ask(Room.Free, Room.Free));
        PlaceStale();
    }

    /// <summary>Follows the marks down to absolute elements that changed inside parents that did not.</summary>
    void PlaceStale()
    {
        if (!pathDirty) return;
        pathDirty = false;
        if (placesDirty) PlaceAbsolutes();
        foreach (var child in children)
            if (child.displayed) child.PlaceStale();
    }

    /// <summary>The size the element takes in the room, its own limits included.</summary>
    Vector2 Ask(Room width, Room height)
    {
        width = Limit(width, minWidth, maxWidth);
        height = Limit(height, minHeight, maxHeight);
        var size = Fill(width, height);
        if (size.X < minWidth) size = Fill(width = Room.Exactly(minWidth), height);
        if (size.Y < minHeight) size = Fill(width, Room.Exactly(minHeight));
        return size;

        static Room Limit(Room room, float min, Length max)
        {
            var limit = max.IsPercent ? max.Of(room.Size) : max.Value;
            if (!float.IsFinite(limit)) limit = float.PositiveInfinity;
            return room.IsExact
                ? Room.Exactly(Maths.Clamp(room.Size, min, limit))
                : Room.AtMost(MathF.Max(min, MathF.Min(room.Size, limit)));
        }
    }

    Vector2 Fill(Room width, Room height)
    {
        if (layoutDirty) ForgetSizes();
        if (width.IsExact && height.IsExact) return new Vector2(width.Size, height.Size);
        if (answers.Find(width, height, out var size)) return size;

        var edges = Edges;
        Room innerWidth = width.Less(edges.X), innerHeight = height.Less(edges.Y);
        var content = HasContent ? MeasureContent(innerWidth, innerHeight) : Flow(innerWidth, innerHeight, place: false);
        size = Vector2.Max(edges, new Vector2(width.Take(content.X + edges.X), height.Take(content.Y + edges.Y)));
        answers.Keep(width, height, size);
        return size;
    }

    void ForgetSizes()
    {
        layoutDirty = false;
        answers.Forget();
        placedSize = new Vector2(-1);
    }

    void Place(Vector2 size)
    {
        if (layoutDirty) ForgetSizes();
        if (placedSize == size) return;
        placedSize = Size = size;
        var edges = Edges;
        if (!HasContent) Flow(Room.Exactly(size.X - edges.X), Room.Exactly(size.Y - edges.Y), place: true);
        PlaceAbsolutes();
    }

    void PlaceAbsolutes()
    {
        placesDirty = false;
        float boxWidth = Size.X - borderWidth.Across, boxHeight = Size.Y - borderWidth.Down;
        foreach (var child in children)
        {
            if (!child.absolute || !child.displayed) continue;
            var m = child.margin;
            float l = child.left.Of(boxWidth), r = child.right.Of(boxWidth), t = child.top.Of(boxHeight), b = child.bottom.Of(boxHeight);
            var w = Span(child.width.Of(boxWidth), boxWidth, l, r, m.Across);
            var h = Span(child.height.Of(boxHeight), boxHeight, t, b, m.Down);
            // Texts in a free-standing box wrap at the latest where the parent ends.
            var wide = !float.IsNaN(w) ? Room.Exactly(w) : direction == Direction.Column ? Room.AtMost(boxWidth - m.Across) : Room.Free;
            var high = !float.IsNaN(h) ? Room.Exactly(h) : Room.Free;
            var size = child.Ask(wide, high);

            var self = child.alignSelf == Align.Auto ? alignItems : child.alignSelf;
            var (across, down) = direction == Direction.Row ? (Along(justify), Along(self)) : (Along(self), Along(justify));
            child.Offset = new Vector2(
                borderWidth.Left + Inset(l, r, across, boxWidth - size.X, m.Left, m.Right),
                borderWidth.Top + Inset(t, b, down, boxHeight - size.Y, m.Top, m.Bottom));
            child.Place(size);
        }
        OnPlaced();

        static float Span(float own, float box, float from, float to, float margins) =>
            !float.IsNaN(own) ? own : box - from - to - margins;

        static float Inset(float from, float to, float share, float free, float before, float after) =>
            !float.IsNaN(from) ? from + before
            : !float.IsNaN(to) ? free - to - after
            : before + (free - before - after) * share;
    }

    static float Along(Align align) => align switch { Align.Center => 0.5f, Align.End => 1, _ => 0 };
    static float Along(Justify justify) => justify switch { Justify.Center => 0.5f, Justify.End => 1, _ => 0 };
}
