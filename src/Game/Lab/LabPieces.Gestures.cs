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
        if (PickProp(at) is { } p)
        {
            (sel, dragging, pressedAt) = (p, true, Clock.UnscaledTime);
            Remember(p);
            grabOffset = at.Ground is { } grabbed ? p.c - grabbed : Vector2.Zero;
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
            if (!p.Alive) continue;
            var (size, box) = (PropSize(p), Box(p));
            var inverse = Matrix4x4.TRS(PropFoot(p), Rotation.Euler(p.pitch, p.yaw, p.roll), Vector3.One).Inverse();
            var from = inverse.Point(at.Ray.Origin);
            var half = new Vector3(size.X, MathF.Max(box.Height, 0.05f), size.Y) / 2;
            if (new Bounds(new Vector3(0, half.Y, 0), half).Hit(new Ray(from, inverse.Point(at.Ray.At(1)) - from)) is not { } t || t >= least) continue;
            (found, least) = (p, t);
        }
        return found;
    }

    public override void Hold(in LabPointer at)
    {
        if (!dragging || sel is not { Alive: true } p || at.Ground is not { } q) return;
        if (Lab.SnapNow) SnapProp(p, q + grabOffset);
        else p.c = q + grabOffset;
    }

    public override void Release()
    {
        var done = dragging;
        dragging = false;
        if (!done || sel is not { Alive: true } p) return;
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
        if (Lab.mode == BuildLab.Mode.Place && sel is not null) Demolish(sel);
    }
}
