/*
 * Lets the hand draw a house, pull at the selected one, or take one down. Press chooses the house
 * and the kind of drag, Hold changes the spec directly while the hand moves, and Release turns the
 * result into a change for the history. These steps share sel and drag, and LabHand calls them in
 * that order. Moves that alter the ground plan or the elevation end in Settle, which either
 * assigns cells or goes back to what Remember noted, so Remember must run before the first change.
 */
namespace Reedhaven;

// Drawing a house, and pulling at one
public sealed partial class LabHouses
{
    /// <summary>
    /// What Hold changes; None between gestures, which makes Hold and Release do nothing.
    /// </summary>
    BuildLab.Drag drag;

    /// <summary>The corner that stays: where a new house began, or the one across from the grabbed one.</summary>
    Vector2 dragA;

    /// <summary>From the grabbed point to the centre of the house, and where that point is on the screen until the hand moves.</summary>
    Vector2 grabOffset;
    Vector2? still;

    /// <summary>The place and size that a refused move returns to.</summary>
    (Vector2 c, float yaw, float Lf, float Wf, float elev) kept;

    /// <summary>
    /// True makes this topic the holder in LabHand, so Hold and Release come here; false offers the
    /// press to the next topic. Demolishing and toggling a window return true with no drag set,
    /// which uses up the press.
    /// </summary>
    public override bool Press(in LabPointer at)
    {
        switch (Lab.mode)
        {
            case BuildLab.Mode.House:
                return PressHouse(at);
            case BuildLab.Mode.Erase when At(at.Ray) is { } old:
                Demolish(old);
                return true;
            case BuildLab.Mode.Window when Lab.walls.ToggleWindow(at):
                return true;
            case BuildLab.Mode.Window or BuildLab.Mode.Ivy or BuildLab.Mode.Decor:
                return PressWall(at);
            default:
                return false;
        }
    }

    bool PressHouse(in LabPointer at)
    {
        // Handles go first, or one lying over a house would move that house instead. Without a
        // selection Take is not called, since it also shifts the pointer for the rest of the
        // gesture.
        if (sel is not null && Lab.hand.Take(at) is { } handle)
        {
            Grab(sel, handle.kind);
            // Mirrors the corner signs of Grip: corner 0 lies at -x, +z, so the one that stays is
            // +x, -z. Other handles arrive with corner 0 too, but their drags do not read dragA.
            dragA = Corner(sel, handle.corner is 1 or 2 ? -1 : 1, handle.corner < 2 ? -1 : 1);
            return true;
        }
        if (At(at.Ray) is { } h)
        {
            if (!h.spec.roof) SetRoof(h, true);
            // Keeps the grabbed point under the hand; with no offset the centre would jump to the
            // pointer.
            grabOffset = at.Ground is { } grabbed ? h.c - grabbed : Vector2.Zero;
            Grab(h, BuildLab.Drag.Move);
            still = at.Screen;
            return true;
        }
        if (at.Ground is not { } q)
        {
            sel = null;
            return false;
        }
        // A new house starts at the smallest size, by which Release recognises a mere tap. It
        // skips Remember, as it has no earlier place to return to.
        sel = AddHouse(q, at.Facing(q));
        (sel.spec.Lf, sel.spec.Wf) = (0.5f, 0.45f);
        (drag, dragA) = (BuildLab.Drag.NewHouse, q);
        return true;
    }

    void Grab(BuildLab.LabHouse h, BuildLab.Drag what)
    {
        (sel, drag) = (h, what);
        Remember(h);
        BuildSfx.Play("snap", 0.6f, 0.5f, 0.06f);
    }

    /// <summary>Notes where a house stands before it is changed.</summary>
    public void Remember(BuildLab.LabHouse h) => kept = (h.c, h.yaw, h.spec.Lf, h.spec.Wf, h.spec.elev);

    /// <summary>Puts a roof on, tile by tile, or takes it off.</summary>
    public void SetRoof(BuildLab.LabHouse h, bool on)
    {
        (h.spec.roof, h.roofBorn) = (on, (float)Clock.SceneTime);
        Lab.history.Changed();
    }

    /// <summary>
    /// A case applies only if the pointer hits its plane or the ground; otherwise the house keeps
    /// its last shape. The history hears nothing until Release.
    /// </summary>
    public override void Hold(in LabPointer at)
    {
        if (sel is not { } h) return;
        var (s, ground) = (h.spec, HouseY(h));
        switch (drag)
        {
            case BuildLab.Drag.NewHouse or BuildLab.Drag.Corner when at.Ground is { } q:
                Span(h, q);
                break;
            // Less than 4 pixels of movement is a tap and leaves the house in place. Once that is
            // passed, still is null and even a return to the start counts as movement.
            case BuildLab.Drag.Move when at.Ground is { } q && !(still is { } from && Vector2.Distance(at.Screen, from) < LabHand.Tremor):
                still = null;
                h.c = q + grabOffset;
                if (OnGrid(h)) h.c = SnapCentre(h.c, h.yaw, s.Lf, s.Wf);
                break;
            case BuildLab.Drag.Turn when at.Ground is { } q:
                // The front turns towards the hand. At 47 degrees it goes to 90 with snapping and
                // to 45 without.
                var step = Lab.SnapNow ? 90 : 5;
                h.yaw = step * Maths.Round(MathF.Atan2(q.X - h.c.X, q.Y - h.c.Y) * Maths.Degrees / step);
                // A quarter turn swaps length and depth, so a house of 2 by 1 cells needs a new
                // centre to cover whole cells.
                if (Lab.SnapNow) h.c = SnapCentre(h.c, h.yaw, s.Lf, s.Wf);
                break;
            case BuildLab.Drag.Height when at.HeightAt(Grip(h, drag)) is { } y:
                s.H = Math.Clamp(y - ground - s.elev, 0.448f, 1.12f);
                break;
            case BuildLab.Drag.Rise when at.HeightAt(Grip(h, drag)) is { } y:
                // Takes off the 0.06 that Grip adds above the ridge; the two must agree, or the
                // roof jumps when its handle is grabbed.
                s.rise = MathF.Min(MathF.Max(y - 0.06f - ground - s.elev - s.H, 0.1f), s.Wf * 0.85f);
                break;
            case BuildLab.Drag.Ridge when at.Ray.Hit(Grip(h, drag), Vector3.UnitY) is { } t:
                // Distance from the middle as a share of half the length, equal on both sides.
                // Near the ends it locks: 0.95 becomes 1, 0.05 becomes 0, and 0.5 stays.
                var part = MathF.Abs(Frame(h).Inverse().Point(at.Ray.At(t)).X) / (s.Lf / 2);
                s.ridge = part > 0.92f ? 1 : part < 0.06f ? 0 : part;
                break;
            case BuildLab.Drag.Elev when at.HeightAt(Grip(h, drag)) is { } y:
                s.elev = y - ground < 0.04f ? 0 : MathF.Min(y - ground, 1.4f);
                break;
        }
    }

    /// <summary>Stretches a house from the corner that stays to the hand: over whole cells on the grid, freely otherwise.</summary>
    void Span(BuildLab.LabHouse h, Vector2 q)
    {
        var s = h.spec;
        var grid = OnGrid(h);
        var from = grid ? Rounded(dragA) : dragA;
        // The way from the fixed corner to the hand, turned into the house's own axes so that X is
        // length and Y is depth.
        var way = Turned((grid ? Rounded(q) : q) - from, -h.yaw);
        Vector2 size;
        if (grid)
        {
            // With yaw 0, a corner at (3.2, 5.1) and the hand at (5.7, 6.4) round to (3, 5) and
            // (6, 6): 3 by 1 cells, Lf 2.94, Wf 0.9, centre (4.5, 5.5).
            size = new Vector2(Math.Clamp(Maths.Round(MathF.Abs(way.X)), 1, 4), Math.Clamp(Maths.Round(MathF.Abs(way.Y)), 1, 2));
            if (s.Polygon) size = new Vector2(MathF.Max(size.X, size.Y));
            s.Lf = size.X - 0.06f;
            s.Wf = s.Polygon ? s.Lf : size.Y - 0.1f;
        }
        else
        {
            size = Vector2.Clamp(Vector2.Abs(way), new Vector2(0.5f, 0.45f), new Vector2(3.2f, 1.5f));
            if (s.Polygon) size = new Vector2(Math.Clamp(MathF.Max(MathF.Abs(way.X), MathF.Abs(way.Y)), 0.6f, 2.4f));
            (s.Lf, s.Wf) = (size.X, size.Y);
        }
        // Uses the limited size, not the way itself, so the fixed corner stays put when the hand
        // goes beyond the largest size.
        h.c = from + Turned(new Vector2(way.X < 0 ? -size.X : size.X, way.Y < 0 ? -size.Y : size.Y) / 2, h.yaw);
        // A house made shallower must lower its roof to the limit that the Rise drag keeps: at Wf
        // 0.45 that is 0.3825.
        s.rise = MathF.Min(s.rise, s.Wf * 0.85f);

        static Vector2 Rounded(Vector2 v) => new(Maths.Round(v.X), Maths.Round(v.Y));
    }

    /// <summary>
    /// Whole cells fit only within half a degree of a quarter turn: 90.3 counts, 45 does not.
    /// </summary>
    bool OnGrid(BuildLab.LabHouse h) => Lab.SnapNow && MathF.Abs(Maths.DeltaAngle(90 * Maths.Round(h.yaw / 90), h.yaw)) < 0.5f;

    /// <summary>Lays whole cells under a house.</summary>
    public static Vector2 SnapCentre(Vector2 c, float yaw, float Lf, float Wf)
    {
        // Adds back the gaps that Span leaves, so 1.94 by 0.9 counts as 2 by 1 cells.
        int x = Math.Max(1, Maths.Round(Lf + 0.06f)), z = Math.Max(1, Maths.Round(Wf + 0.1f));
        if (MathF.Abs(MathF.Sin(yaw * Maths.Radians)) > 0.7072f) (x, z) = (z, x);
        return new Vector2(Snap(c.X, x), Snap(c.Y, z));

        // An odd count centres on the middle of a cell, an even one on a line: 3.3 becomes 3.5 for
        // one cell and 3 for two.
        static float Snap(float v, int count) => count % 2 == 1 ? MathF.Floor(v) + 0.5f : Maths.Round(v);
    }

    public override void Release()
    {
        var done = drag;
        // Cleared before anything else, so a second Release finds nothing to finish.
        drag = BuildLab.Drag.None;
        if (done == BuildLab.Drag.None || sel is not { Alive: true } h) return;
        var s = h.spec;
        if (done == BuildLab.Drag.NewHouse)
        {
            if (s is { Lf: <= 0.5f, Wf: <= 0.45f })
            {
                // Nothing was drawn but a point.
                (s.Lf, s.Wf) = Lab.SnapNow ? (1.94f, 0.9f) : (1.3f, 0.85f);
                if (Lab.SnapNow) h.c = SnapCentre(h.c, h.yaw, s.Lf, s.Wf);
            }
            s.DefaultWindows();
        }
        // These three leave the ground plan alone, so no cells need checking.
        if (done is BuildLab.Drag.Height or BuildLab.Drag.Rise or BuildLab.Drag.Ridge) Lab.history.Changed();
        else Settle(h, done == BuildLab.Drag.NewHouse);
    }

    /// <summary>Gives a house the cells on which it was left, or refuses the place.</summary>
    public void Settle(BuildLab.LabHouse h, bool isNew)
    {
        var w = Lab.island.World;
        var cells = Footprint(w, h.c, h.yaw, h.spec.Lf, h.spec.Wf);
        // Outside Main a house claims no cells and no place is refused.
        if (!Lab.Main) h.cells = [];
        else if (CanStand(w, h, cells)) h.cells = cells;
        else
        {
            Lab.NoRoom();
            if (isNew)
            {
                // There is nothing to go back to: kept may still describe another house.
                Refuse(h);
                return;
            }
            (h.c, h.yaw, h.spec.Lf, h.spec.Wf, h.spec.elev) = kept;
        }
        // Also reached after a refused move; h.cells was not touched then and still fits the
        // restored place.
        Lab.history.Changed();
    }

    public override void Delete()
    {
        if (Lab.mode == BuildLab.Mode.House && sel is not null) Demolish(sel);
    }

    /// <summary>The nearest house on a ray.</summary>
    public BuildLab.LabHouse? At(Ray ray)
    {
        BuildLab.LabHouse? found = null;
        var least = float.PositiveInfinity;
        foreach (var h in built)
        {
            if (!h.Alive || Distance(h, ray) is not { } t || t >= least) continue;
            (found, least) = (h, t);
        }
        return found;
    }

    /// <summary>
    /// The margin is halved with the size, so the box reaches 0.05 beyond each side.
    /// </summary>
    public override float? Distance(BuildLab.LabHouse h, in Ray ray) => Hit(h, ray, 0.1f, h.spec.H + (h.spec.roof ? h.spec.rise + 0.05f : 0))?.T;

    /// <summary>Where a ray enters the box around a house, in the house's own frame, and how far along.</summary>
    (float T, Vector3 At)? Hit(BuildLab.LabHouse h, Ray ray, float margin, float height)
    {
        var local = ray.Seen(Frame(h).Inverse());
        var half = new Vector3(h.spec.Lf + margin, height, (h.spec.Polygon ? h.spec.Lf : h.spec.Wf) + margin) / 2;
        return new Bounds(new Vector3(0, half.Y, 0), half).Hit(local) is { } t ? (t, local.At(t)) : null;
    }

    public override void AddHandles(List<BuildLab.Handle> handles)
    {
        if (Lab.mode != BuildLab.Mode.House || sel is not { Alive: true } h || drag == BuildLab.Drag.NewHouse) return;
        if (!LabHand.HasRoom(Foot(h), new Vector2(h.spec.Lf, h.spec.Wf).Length() / 2)) return;
        // Corners come first because LabHand pushes later handles away from earlier ones.
        for (var corner = 0; corner < 4; corner++) handles.Add(new(BuildLab.Drag.Corner, corner, Grip(h, BuildLab.Drag.Corner, corner), ""));
        Add(BuildLab.Drag.Turn, "转");
        Add(BuildLab.Drag.Height, "墙高");
        Add(BuildLab.Drag.Elev, "抬高");
        if (!h.spec.roof) return;
        Add(BuildLab.Drag.Rise, "屋顶");
        if (!h.spec.Polygon) Add(BuildLab.Drag.Ridge, "屋脊");

        void Add(BuildLab.Drag kind, string label) => handles.Add(new(kind, 0, Grip(h, kind), label));
    }

    /// <summary>The point of a house that a handle stands for.</summary>
    Vector3 Grip(BuildLab.LabHouse h, BuildLab.Drag kind, int corner = 0)
    {
        var s = h.spec;
        // Height and Rise sit a quarter of the length off the middle, clear of the Ridge handle
        // when the ridge is short. A polygon has no Ridge handle, so they stay central.
        var (x, z, side) = (s.Lf / 2, (s.Polygon ? s.Lf : s.Wf) / 2, s.Polygon ? 0 : -s.Lf / 4);
        return Frame(h).Point(kind switch
        {
            BuildLab.Drag.Corner => new(corner is 1 or 2 ? x : -x, 0.01f, corner < 2 ? z : -z),
            BuildLab.Drag.Turn   => new(0, 0.01f, z + 0.32f),
            BuildLab.Drag.Height => new(side, s.H, s.HalfDepth(0)),
            BuildLab.Drag.Elev   => new(-0.14f - x, 0, z),
            BuildLab.Drag.Rise   => new(side, s.H + s.rise + 0.06f, 0),
            _                    => new(x * MathF.Max(s.ridge, 0.04f), s.H + s.rise + 0.06f, 0),
        });
    }
}
