namespace Reedhaven;

// Drawing a wall, and pulling at one
public sealed partial class LabWalls
{
    /// <summary>Height of the walls of a house that grew on a closed line.</summary>
    const float HouseHeight = 0.57f;

    /// <summary>So far a path may reach into a ring that becomes a house.</summary>
    const float Doorstep = 0.35f;

    BuildLab.Drag drag;

    /// <summary>Where a wall was pressed, and the ground seen there; a stroke from there begins another one, along the first or away from it.</summary>
    (Vector2 Place, Vector2 Ground)? branch;

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode == BuildLab.Mode.Erase)
        {
            if (At(at, 0.1f) is not var (old, _)) return false;
            Demolish(old);
            return true;
        }
        if (Lab.mode != BuildLab.Mode.Wall) return false;
        if (Lab.hand.Take(at) is { } handle)
        {
            drag = handle.kind;
            BuildSfx.Play("snap", 0.6f, 0.5f, 0.06f);
            return true;
        }
        if (At(at, 0.08f) is var (w, place))
        {
            // In the middle of a house there is no wall from which another could begin.
            (sel, branch) = (w, w.spec.DistanceTo(place) < 0.1f && at.Ground is { } behind ? (place, behind) : null);
            return true;
        }
        if (at.Ground is not { } q)
        {
            sel = null;
            return false;
        }
        Begin(q);
        return true;
    }

    void Begin(Vector2 q)
    {
        sel = AddWall();
        sel.spec.pts.AddRange([q, q]);
        (drag, branch) = (BuildLab.Drag.Wall, null);
    }

    /// <summary>The wall that is seen at a point, or one whose foot is closer than the reach, and where it was met.</summary>
    (BuildLab.LabWall Wall, Vector2 Place)? At(in LabPointer at, float reach)
    {
        BuildLab.LabWall? found = null;
        var least = float.PositiveInfinity;
        foreach (var w in built)
        {
            if (!w.Alive || Distance(w, at.Ray) is not { } t || t >= least) continue;
            (found, least) = (w, t);
        }
        if (found is not null) return (found, new Vector2(at.Ray.At(least).X, at.Ray.At(least).Z));
        return at.Ground is { } q && PickWall(q, reach) is { } near ? (near, q) : null;
    }

    /// <summary>How far along a ray a wall or the top of a house is met.</summary>
    public override float? Distance(BuildLab.LabWall w, in Ray ray)
    {
        var (s, nearest) = (w.spec, (float?)null);
        for (var i = 1; i < s.pts.Count; i++)
        {
            var (a, b) = (s.pts[i - 1], s.pts[i]);
            var middle = (a + b) / 2;
            var local = ray.Seen(Matrix4x4.TRS(new Vector3(middle.X, w.foot, middle.Y), Rotation.Euler(0, Heading(b - a), 0), Vector3.One).Inverse());
            var half = new Vector3(Vector2.Distance(a, b), s.height, 0.08f) / 2;
            if (new Bounds(new Vector3(0, half.Y, 0), half).Hit(local) is { } t && !(t >= nearest)) nearest = t;
        }
        if (s.closed && ray.Hit(new Vector3(0, w.foot + s.height, 0), Vector3.UnitY) is { } top && !(top >= nearest) &&
            Houses.Inside(Houses.Outline(s), new Vector2(ray.At(top).X, ray.At(top).Z))) nearest = top;
        return nearest;
    }

    public override void Hold(in LabPointer at)
    {
        if (branch is var (from, ground) && at.Ground is { } away && Vector2.Distance(ground, away) > 0.15f) Begin(from);
        if (sel is not { Alive: true } w) return;
        switch (drag)
        {
            case BuildLab.Drag.Wall when at.Ground is { } q:
                Draw(w.spec.pts, q, at.Shift);
                break;
            case BuildLab.Drag.WallTop when at.HeightAt(Handle(w, at.Camera) with { Y = w.foot }) is { } y:
                w.spec.height = w.spec.closed ? Math.Clamp(y - w.foot, 0.36f, 1) : Math.Clamp(y - w.foot, 0.08f, 0.8f);
                BuildSfx.Stroke(w.spec.Fence ? "fence" : "wall");
                break;
            case BuildLab.Drag.FreePitch when at.HeightAt(Eaves(w)) is { } y:
                var unit = Houses.FreeRise(w.spec) / MathF.Max(w.spec.pitch, 0.01f);
                w.spec.pitch = Math.Clamp((y - 0.05f - Eaves(w).Y) / MathF.Max(unit, 0.02f), 0.35f, 2.2f);
                BuildSfx.Stroke("tiles");
                break;
        }
    }

    /// <summary>The last point follows the hand and leaves others behind it; a straight wall has but two.</summary>
    static void Draw(List<Vector2> pts, Vector2 q, bool straight)
    {
        if (straight)
        {
            pts.RemoveRange(1, pts.Count - 1);
            pts.Add(q);
            return;
        }
        pts[^1] = q;
        if (Vector2.Distance(q, pts[^2]) > 0.15f && pts.Count < MostPoints) pts.Add(q);
    }

    public override void Release()
    {
        var done = drag;
        (drag, branch) = (BuildLab.Drag.None, null);
        if (sel is not { Alive: true } w || done == BuildLab.Drag.None) return;
        if (done == BuildLab.Drag.Wall && !Finish(w)) return;
        Lab.history.Changed();
    }

    /// <summary>Turns a stroke into a wall, or into a house where it closes around open ground; false when nothing has come of it.</summary>
    public bool Finish(BuildLab.LabWall w)
    {
        var s = w.spec;
        s.pts = Simplify(s.pts, 0.035f);
        var blocked = Blocked(s);
        if (s.Length < 0.25f || blocked)
        {
            if (blocked) Lab.NoRoom();
            Refuse(w);
            return false;
        }
        if (Traced(w) is { } old)
        {
            // The same wall drawn again takes another look.
            old.spec.seed = w.spec.seed;
            Refuse(w, keepSeed: true);
            return true;
        }
        // It has grown under the hand.
        w.born = w.heard = (float)Clock.SceneTime - Running;
        if (s.pts.Count <= 3 || Vector2.Distance(s.pts[0], s.pts[^1]) >= 0.2f || s.Length <= 1) return true;
        s.pts[^1] = s.pts[0];
        var ring = Houses.Outline(s);
        if (Area(ring) > 0.12f && IsFree(s, ring)) Close(w, ring);
        return true;
    }

    void Close(BuildLab.LabWall w, List<Vector2> ring)
    {
        (w.spec.closed, w.spec.roof, w.spec.height, w.roofBorn) = (true, true, HouseHeight, (float)Clock.SceneTime);
        if (Lab.Main) w.cells = CellsUnder(Lab.island.World, ring);
    }

    /// <summary>Nothing stands within a ring yet. Around what is there it stays a wall, and that becomes its courtyard.</summary>
    bool IsFree(LabWallSpec s, List<Vector2> ring)
    {
        var w = Lab.island.World;
        if (Lab.Main && CellsUnder(w, ring).Exists(k => (Feature)w.feature[k] is not (Feature.None or Feature.Tree or Feature.Field))) return false;
        var (low, high) = Loops.Box(ring);
        for (var z = low.Y; z <= high.Y; z += BuildLab.PathCell)
            for (var x = low.X; x <= high.X; x += BuildLab.PathCell)
                // A path that ends at the line leads to the door.
                if (Lab.paths.Paved(new Vector2(x, z)) && s.DistanceTo(new Vector2(x, z)) > Doorstep && Houses.Inside(ring, new Vector2(x, z))) return false;
        return !Lab.houses.Standing.Any(h => Houses.Inside(ring, h.c)) && !Lab.pieces.Standing.Any(p => Houses.Inside(ring, p.c));
    }

    /// <summary>Opens or shuts the window of a bay in a house that grew on a closed line.</summary>
    public bool ToggleWindow(in LabPointer at)
    {
        (BuildLab.LabWall Wall, int Bay)? found = null;
        var least = 0.07f;
        foreach (var w in built)
        {
            if (!w.Alive || !w.spec.closed || at.Ray.Hit(new Vector3(0, w.foot + 0.55f * w.spec.height, 0), Vector3.UnitY) is not { } t) continue;
            var (stretch, bay, far) = Houses.BayAt(w.spec, new Vector2(at.Ray.At(t).X, at.Ray.At(t).Z));
            if (stretch < 0 || far >= least) continue;
            (found, least) = ((w, LabWallSpec.Bay(stretch, bay)), far);
        }
        if (found is not var (wall, key)) return false;
        if (!wall.spec.noWindow.Remove(key)) wall.spec.noWindow.Add(key);
        BuildSfx.Play("shutter", 1, 1, 0.06f);
        Lab.history.Changed();
        return true;
    }

    /// <summary>Puts the roof of a closed house on, or takes it off.</summary>
    public void SetRoof(BuildLab.LabWall w, bool on)
    {
        (w.spec.roof, w.roofBorn) = (on, (float)Clock.SceneTime);
        Lab.history.Changed();
    }

    public override void Delete()
    {
        if (Lab.mode == BuildLab.Mode.Wall && sel is not null) Demolish(sel);
    }

    // Handles

    /// <summary>Where the height is pulled: half-way along an open wall, at the corner of a house that is nearest to the eye.</summary>
    static Vector3 Handle(BuildLab.LabWall w, Camera camera)
    {
        var at = w.spec.At(w.spec.Length / 2).at;
        if (w.spec.closed)
        {
            var eye = new Vector2(camera.Object.Position.X, camera.Object.Position.Z);
            at = Houses.Outline(w.spec).MinBy(p => Vector2.DistanceSquared(p, eye));
        }
        return new Vector3(at.X, w.foot + w.spec.height, at.Y);
    }

    /// <summary>The middle of a house, at the height of its eaves.</summary>
    static Vector3 Eaves(BuildLab.LabWall w)
    {
        var middle = Mean(Houses.Outline(w.spec));
        return new Vector3(middle.X, w.foot + w.spec.height, middle.Y);
    }

    public override void AddHandles(List<BuildLab.Handle> handles)
    {
        if (Lab.mode != BuildLab.Mode.Wall || sel is not { Alive: true, spec.pts.Count: > 1 } w || drag == BuildLab.Drag.Wall || Scene.MainCamera is not { } camera) return;
        handles.Add(new(BuildLab.Drag.WallTop, 0, Handle(w, camera), "墙高"));
        if (w.spec is { closed: true, roof: true }) handles.Add(new(BuildLab.Drag.FreePitch, 0, Eaves(w) + new Vector3(0, Houses.FreeRise(w.spec) + 0.05f, 0), "屋顶"));
    }
}
