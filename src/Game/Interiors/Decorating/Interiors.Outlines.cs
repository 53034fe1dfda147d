namespace Reedhaven;

// The thin frame around the chosen piece, and the ghost of a dragged one with the frame of where it would go.
public sealed partial class Interiors
{
    SceneObject? picked, ghost, outline;

    /// <summary>Draws lines as thin boxes in the interior's own material.</summary>
    static Mesh Lines(string name, ReadOnlySpan<(Vector3 a, Vector3 b)> segments, Color colour, float width)
    {
        var lines = new GeoBuilder();
        colour = Colours.ToLinear(colour);
        foreach (var (a, b) in segments)
        {
            var way = b - a;
            var length = way.Length();
            if (length < 1e-5f) continue;
            var turn = Rotation.Look(way, MathF.Abs(way.Y) > 0.9f * length ? Forward : Up);
            lines.Box(Matrix4x4.TRS((a + b) / 2, turn, new Vector3(width, width, length + width)), colour, (int)Kind.Void);
        }
        return lines.ToMesh(name);
    }

    static (Vector3, Vector3)[] Ring(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => [(a, b), (b, c), (c, d), (d, a)];

    static (Vector3, Vector3)[] FloorRing(in Rect r, float y) =>
        Ring(new Vector3(r.X, y, r.Y), new Vector3(r.Right, y, r.Y), new Vector3(r.Right, y, r.Bottom), new Vector3(r.X, y, r.Bottom));

    static (Vector3, Vector3)[] WallBand(Room room, int wall, float t, float yc, Item it)
    {
        var (p, n, right) = WallPoint(room, wall, t, yc);
        Vector3 centre = p + 0.002f * n, x = right * it.w / 2, y = Up * it.band / 2;
        return Ring(centre - x - y, centre + x - y, centre + x + y, centre - x + y);
    }

    void DrawSelection()
    {
        if (!root.Alive()) return;
        if (selected is not { Gone: false } it || dragItem is not null)
        {
            Drop(ref picked);
            return;
        }
        var r = rooms[it.room];
        var (ring, width) = it.small ? (FloorRing(Grow(it.Foot, 0.003f), it.c.Y + 0.0015f), 0.0025f)
            : it.hung ? (WallBand(r, it.wall, it.t, it.yc, it), 0.004f)
            : (FloorRing(Grow(it.Foot, 0.006f), r.lo.Y + 0.002f), 0.004f);
        Show(ref picked, "Picked piece", Lines("Picked piece", ring, PickTint, width));
    }

    ((Vector3, Vector3)[] Ring, bool Ok) outlined = ([], false);

    /// <summary>Asked for in every frame of a drag, while the place changes by steps.</summary>
    void DrawOutline((Vector3, Vector3)[] ring, bool ok)
    {
        if (outline.Alive() && ok == outlined.Ok && ring.AsSpan().SequenceEqual(outlined.Ring)) return;
        outlined = (ring, ok);
        Show(ref outline, "Where it goes", Lines("Where it goes", ring, ok ? GoodTint : BadTint, 0.007f));
    }

    /// <summary>Takes a piece out of the interior and makes a copy that can be moved about.</summary>
    void MakeGhost(Item it)
    {
        DrawSelection();
        var anchor = Anchor(it);
        var copy = new GeoBuilder();
        copy.pos.AddRange(geo!.pos.Span[it.v0..it.v1]);
        copy.nor.AddRange(geo.nor.Span[it.v0..it.v1]);
        copy.col.AddRange(geo.col.Span[it.v0..it.v1]);
        copy.uv.AddRange(geo.uv.Span[it.v0..it.v1]);
        copy.aux.AddRange(geo.aux.Span[it.v0..it.v1]);
        copy.bb.AddRange(geo.bb.Span[it.v0..it.v1]);
        copy.idx.AddRange(geo.idx.Span[it.i0..it.i1]);
        foreach (ref var p in copy.pos.Span) p -= anchor;
        foreach (ref var i in copy.idx.Span) i -= it.v0;
        Show(ref ghost, "Dragged piece", copy.ToMesh("Dragged " + it.name));
        PlaceGhost(anchor, Quaternion.Identity);

        // The interior is large, so its mesh stays and only this piece's triangles shrink to nothing.
        foreach (ref var v in Vertices(it)) v.p = anchor;
        mesh!.Touch(it.v0, it.v1 - it.v0);
    }

    Span<GeoBuilder.PosNor> Vertices(Item it) => mesh!.Stream<GeoBuilder.PosNor>(0)[it.v0..it.v1];

    void PlaceGhost(Vector3 at, Quaternion turn)
    {
        if (ghost is not null) (ghost.LocalPosition, ghost.LocalRotation) = (at, turn);
    }

    void RemoveGhost(Item it)
    {
        Drop(ref ghost);
        Drop(ref outline);
        if (geo is null || !mesh.Alive()) return;
        var v = Vertices(it);
        for (var i = 0; i < v.Length; i++) v[i].p = geo.pos[it.v0 + i];
        mesh.Touch(it.v0, v.Length);
    }

    /// <summary>Gives one of the drawings a new mesh in place of its old one.</summary>
    void Show(ref SceneObject? drawing, string name, Mesh shape)
    {
        if (!drawing.Alive())
        {
            drawing = new SceneObject(name, root);
            drawing.Add<MeshRenderer>(r => (r.Material, r.Shadows, r.ReceiveShadows) = (material, ShadowCasting.Off, false));
        }
        var shown = drawing.Get<MeshRenderer>()!;
        shown.Mesh?.Destroy();
        shown.Mesh = shape;
    }

    static void Drop(ref SceneObject? drawing)
    {
        if (drawing.Alive())
        {
            drawing.Get<MeshRenderer>()!.Mesh?.Destroy();
            drawing.Destroy();
        }
        drawing = null;
    }
}
