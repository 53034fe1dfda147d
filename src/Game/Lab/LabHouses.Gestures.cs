namespace Reedhaven;

// Drawing a house, and pulling at one
public sealed partial class LabHouses
{
    BuildLab.Drag drag;

    /// <summary>Where a new house began, and how far from its centre one was grabbed.</summary>
    Vector2 dragA, grabOffset;

    /// <summary>The place that a refused move returns to.</summary>
    (Vector2 c, float yaw) kept;

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode != BuildLab.Mode.House) return false;
        if (sel is not null && Lab.hand.HandleAt(at) is { } handle)
        {
            Grab(sel, handle.kind);
            return true;
        }
        if (At(at.Ray) is { } h)
        {
            if (!h.spec.roof)
            {
                (h.spec.roof, h.roofBorn) = (true, (float)Clock.SceneTime);
                Lab.history.Changed();
            }
            if (at.Ground is { } grabbed) grabOffset = h.c - grabbed;
            Grab(h, BuildLab.Drag.Move);
            return true;
        }
        if (at.Ground is not { } q)
        {
            sel = null;
            return false;
        }
        // The front looks at whoever draws it.
        var eye = at.Camera.Object.Position;
        sel = AddHouse(q, 90 * Maths.Round(MathF.Atan2(eye.X - q.X, eye.Z - q.Y) / Maths.Radians / 90));
        (sel.spec.Lf, sel.spec.Wf) = (0.5f, 0.45f);
        (drag, dragA) = (BuildLab.Drag.NewHouse, q);
        return true;
    }

    void Grab(BuildLab.LabHouse h, BuildLab.Drag what)
    {
        (sel, drag, kept) = (h, what, (h.c, h.yaw));
        BuildSfx.Play("snap", 0.6f, 0.5f, 0.06f);
    }

    public override void Hold(in LabPointer at)
    {
        if (sel is not { } h) return;
        var s = h.spec;
        if (drag == BuildLab.Drag.Height)
        {
            if (at.HeightAt(Frame(h).Point(new Vector3(0, s.H, s.Wf / 2))) is { } y) s.H = Math.Clamp(y - Foot(h).Y, 0.448f, 1.12f);
            return;
        }
        if (at.Ground is not { } q) return;
        switch (drag)
        {
            case BuildLab.Drag.NewHouse:
                Span(h, Rounded(dragA), Rounded(q));
                break;
            case BuildLab.Drag.Move:
                h.c = SnapCentre(q + grabOffset, h.yaw, s.Lf, s.Wf);
                break;
            case BuildLab.Drag.Turn:
                h.yaw = 90 * Maths.Round(MathF.Atan2(q.X - h.c.X, q.Y - h.c.Y) / Maths.Radians / 90);
                h.c = SnapCentre(h.c, h.yaw, s.Lf, s.Wf);
                break;
        }
    }

    static Vector2 Rounded(Vector2 v) => new(Maths.Round(v.X), Maths.Round(v.Y));

    /// <summary>Whole cells from one corner towards another, four by two at most.</summary>
    static void Span(BuildLab.LabHouse h, Vector2 from, Vector2 to)
    {
        var across = MathF.Abs(MathF.Sin(h.yaw * Maths.Radians)) > 0.5f;
        var way = to - from;
        int x = Math.Clamp(Maths.Round(MathF.Abs(way.X)), 1, across ? 2 : 4), z = Math.Clamp(Maths.Round(MathF.Abs(way.Y)), 1, across ? 4 : 2);
        (h.spec.Lf, h.spec.Wf) = across ? (z - 0.06f, x - 0.1f) : (x - 0.06f, z - 0.1f);
        h.spec.rise = MathF.Min(h.spec.rise, h.spec.Wf * 0.85f);
        h.c = from + new Vector2(way.X < 0 ? -x : x, way.Y < 0 ? -z : z) / 2;
    }

    /// <summary>Lays whole cells under a house.</summary>
    public static Vector2 SnapCentre(Vector2 c, float yaw, float Lf, float Wf)
    {
        int x = Math.Max(1, Maths.Round(Lf + 0.06f)), z = Math.Max(1, Maths.Round(Wf + 0.1f));
        if (MathF.Abs(MathF.Sin(yaw * Maths.Radians)) > 0.7072f) (x, z) = (z, x);
        return new Vector2(Snap(c.X, x), Snap(c.Y, z));

        static float Snap(float v, int count) => count % 2 == 1 ? MathF.Floor(v) + 0.5f : Maths.Round(v);
    }

    public override void Release()
    {
        var done = drag;
        drag = BuildLab.Drag.None;
        if (sel is not { Alive: true } h) return;
        var isNew = done == BuildLab.Drag.NewHouse;
        if (isNew) h.spec.DefaultWindows();
        Settle(h, isNew);
    }

    /// <summary>Gives a house the cells on which it was left, or refuses the place.</summary>
    public void Settle(BuildLab.LabHouse h, bool isNew)
    {
        var w = Lab.island.World;
        var cells = Footprint(w, h.c, h.yaw, h.spec.Lf, h.spec.Wf);
        if (!Lab.Main || CanStand(w, h, cells)) h.cells = cells;
        else if (isNew) Demolish(h);
        else (h.c, h.yaw) = kept;
        Lab.history.Changed();
    }

    public override void Unpick() => sel = null;

    public override void Delete()
    {
        if (Lab.mode == BuildLab.Mode.House && sel is not null) Demolish(sel);
    }

    /// <summary>The nearest house on a ray.</summary>
    BuildLab.LabHouse? At(Ray ray)
    {
        BuildLab.LabHouse? found = null;
        var least = float.PositiveInfinity;
        foreach (var h in built)
        {
            if (!h.Alive) continue;
            var (s, inverse) = (h.spec, Frame(h).Inverse());
            var half = new Vector3(s.Lf + 0.1f, s.H + (s.roof ? s.rise + 0.05f : 0), s.Wf + 0.1f) / 2;
            var from = inverse.Point(ray.Origin);
            if (new Bounds(new Vector3(0, half.Y, 0), half).Hit(new Ray(from, inverse.Point(ray.At(1)) - from)) is not { } t || t >= least) continue;
            (found, least) = (h, t);
        }
        return found;
    }

    public override void AddHandles(List<BuildLab.Handle> handles)
    {
        if (Lab.mode != BuildLab.Mode.House || sel is not { } h) return;
        var (s, frame) = (h.spec, Frame(h));
        if (!LabHand.HasRoom(Foot(h), new Vector2(s.Lf, s.Wf).Length() / 2)) return;
        handles.Add(new(BuildLab.Drag.Turn, 0, frame.Point(new Vector3(0, 0.01f, s.Wf / 2 + 0.32f)), "转"));
        handles.Add(new(BuildLab.Drag.Height, 0, frame.Point(new Vector3(-s.Lf / 4, s.H, s.Wf / 2)), "墙高"));
    }
}
