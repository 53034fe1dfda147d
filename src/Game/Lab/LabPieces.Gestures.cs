namespace Reedhaven;

// Placing a piece, and moving one
public sealed partial class LabPieces
{
    /// <summary>A shorter press on a piece of the chosen kind gives it another look.</summary>
    const float TapTime = 0.35f;

    bool dragging;
    Vector2 grabOffset;
    double pressedAt;

    /// <summary>The place that a refused move returns to.</summary>
    (Vector2 c, float yaw, float scale, float y, Vector3 pier, float pierH) kept;

    /// <summary>Notes where a piece stands before it is changed.</summary>
    public void Remember(BuildLab.LabProp p) => kept = (p.c, p.yaw, p.scale, p.y, p.pier, p.pierH);

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode == BuildLab.Mode.Erase)
        {
            if (PickProp(at) is not { } old) return false;
            Demolish(old);
            return true;
        }
        if (Lab.mode != BuildLab.Mode.Place) return false;
        if (FreeOn) return GripPress(at) || FreePress(at);
        if (PickProp(at) is { } p)
        {
            Drag(p, at);
            return true;
        }
        if (at.Ground is not { } q) return false;
        sel = null;
        if (Catalogue?.Find(placeId) is not { } e) return true;
        sel = AddProp(placeId, q, at.Facing(q) - e.front);
        LabDoors.FacePath(Lab, sel);
        if (Lab.SnapNow) SnapProp(sel, q);
        FitBanks(sel, mayTurn: true);
        SettleProp(sel, isNew: true);
        return true;
    }

    /// <summary>The nearest piece that is seen at a point.</summary>
    BuildLab.LabProp? PickProp(in LabPointer at)
    {
        BuildLab.LabProp? found = null;
        var least = float.PositiveInfinity;
        foreach (var p in built)
        {
            if (!p.Alive || Distance(p, at.Ray) is not { } t || t >= least) continue;
            (found, least) = (p, t);
        }
        return found;
    }

    public override float? Distance(BuildLab.LabProp p, in Ray ray) => HitBox(p, ray, 0) is { } box ? HitModel(p, ray, box) : null;

    /// <summary>How far along a ray the box around a piece begins.</summary>
    float? HitBox(BuildLab.LabProp p, in Ray ray, float margin)
    {
        var size = PropSize(p);
        // A wall that the lost have felled is where it lies.
        var (foot, turn) = WastelandLife.FallenOf(p.go) is { } fallen ? (fallen.Position, fallen.Rotation) : (PropFoot(p), PropTurn(p));
        var local = ray.Seen(Matrix4x4.TRS(foot, turn, Vector3.One).Inverse());
        var half = new Vector3(size.X, MathF.Max(Box(p).Height, 0.05f), size.Y) / 2 + new Vector3(margin);
        return new Bounds(new Vector3(0, half.Y - margin, 0), half).Hit(local);
    }

    public override void Hold(in LabPointer at)
    {
        if (sel is not { Alive: true } p) return;
        if (grip != BuildLab.Drag.None) GripHold(p, at);
        if (!dragging || pressedOn is { } from && Vector2.Distance(at.Screen, from) < LabHand.Tremor) return;
        pressedOn = null;
        if (p.free) FreeDrag(p, at);
        else if (at.Ground is { } q)
        {
            if (Lab.SnapNow) SnapProp(p, q + grabOffset);
            else p.c = q + grabOffset;
        }
    }

    public override void Release()
    {
        var (done, gripped) = (dragging, grip != BuildLab.Drag.None);
        (dragging, grip) = (false, BuildLab.Drag.None);
        if (!done && !gripped || sel is not { Alive: true } p) return;
        if (p.free)
        {
            var tapped = done && pressedOn is not null;
            if (tapped && grouping) GroupTap(p);
            else if (tapped && mayAdd)
            {
                FreeAdd(lastPick);
                dragging = false;
            }
            mayAdd = false;
            Lab.history.Changed();
            return;
        }
        var still = Vector2.Distance(p.c, kept.c) < 0.01f;
        if (still && Clock.UnscaledTime - pressedAt < TapTime)
        {
            // It has not been moved, only chosen.
            (p.c, p.yaw, p.scale, p.y, p.pier, p.pierH) = kept;
            if (Catalogue?.Find(p.id)?.family is { Length: > 0 } family && Catalogue.Find(placeId)?.family == family) Repaint(p);
            return;
        }
        SettleProp(p, isNew: false);
    }

    /// <summary>Turns a piece by a step, to the left or to the right.</summary>
    public void Turn(BuildLab.LabProp p, int side)
    {
        Remember(p);
        p.yaw += side * (Lab.SnapNow ? 90 : 15);
        Settle(p);
    }

    /// <summary>Finds the cells of a piece that takes up other room now, or gives it back its old.</summary>
    void Settle(BuildLab.LabProp p)
    {
        if (Lab.SnapNow) SnapProp(p, p.c);
        SettleProp(p, isNew: false);
    }

    public override void Delete()
    {
        if (Lab.mode != BuildLab.Mode.Place || sel is null) return;
        if (OneOfSeveral(sel)) GroupDemolish();
        else Demolish(sel);
    }
}
