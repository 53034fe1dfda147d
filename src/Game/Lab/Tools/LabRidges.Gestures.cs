/*
 * Turns the pointer in terrain mode into changes of ridges. Press takes a handle, picks up a ridge
 * or begins one, and leaves the outcome in sel, drag and level; Hold then changes that ridge for
 * as long as drag is set, and Release ends it. The panel's rows shape the same ridge. Whatever
 * changes pts, height or width calls Reapply afterwards, since only that brings the ground into
 * line with them.
 */
namespace Reedhaven;

// Drawing a ridge, moving and shaping it
public sealed partial class LabRidges
{
    BuildLab.Drag drag;
    Vector2 grabbed;

    /// <summary>The height at which a gesture goes on. The ground itself rises towards the eye.</summary>
    float level;

    LineRenderer? ridgeLine;

    public override bool Press(in LabPointer at)
    {
        if (Lab.mode != BuildLab.Mode.Terrain) return false;
        if (Lab.hand.Take(at) is { } handle)
        {
            (drag, level) = (handle.kind, Grid.LandH);
            BuildSfx.Play("snap", 0.6f, 0.5f, 0.06f);
            return true;
        }
        if (at.Ground is not { } q) return false;
        level = Lab.GroundAt(q);
        // Measured from the line, not from the foot: a press on the flank, 0.2 or more away,
        // begins a new ridge.
        if (PickRidge(q, 0.2f) is { } old)
        {
            if (at.Shift) RemoveRidge(old);
            else (sel, grabbed, drag) = (old, q, BuildLab.Drag.TerrainMove);
            return true;
        }
        if (ridges.Count >= Most)
        {
            Lab.NoRoom();
            return true;
        }
        // The next one is as high and as wide as the chosen one.
        BuildSfx.Play("earth", 1, 1, 0.06f);
        var r = new BuildLab.LabRidge { height = sel?.height ?? 0.45f, width = sel?.width ?? 0.9f };
        r.pts.Add(q);
        ridges.Add(r);
        (sel, drag) = (r, BuildLab.Drag.TerrainDraw);
        // One point is enough for a round mound, so a mere click leaves a hill.
        Reapply(r);
        return true;
    }

    /// <summary>The point behind the hand at the height at which the gesture began.</summary>
    Vector2? Under(in LabPointer at) => at.Ray.Hit(new Vector3(0, level, 0), Vector3.UnitY) is { } t ? new Vector2(at.Ray.At(t).X, at.Ray.At(t).Z) : null;

    public override void Hold(in LabPointer at)
    {
        if (sel is not { } r || drag == BuildLab.Drag.None || Under(at) is not { } q) return;
        switch (drag)
        {
            // A guard that fails falls through to default, which spares the ground a Reapply.
            case BuildLab.Drag.TerrainDraw when r.pts.Count < MostPoints && Vector2.Distance(q, r.pts[^1]) >= 0.08f:
                r.pts.Add(q);
                break;
            case BuildLab.Drag.TerrainMove when Vector2.DistanceSquared(q, grabbed) >= 1e-6f:
                // Only the way since the last step is added, so grabbed must follow; otherwise
                // each call would add the whole way again.
                for (var n = 0; n < r.pts.Count; n++) r.pts[n] += q - grabbed;
                grabbed = q;
                break;
            // The handle floats 0.05 above the crest, which is taken off again: y at LandH + 0.5
            // gives a height of 0.45.
            case BuildLab.Drag.RidgeHeight when at.HeightAt(new Vector3(Middle(r).X, Grid.LandH, Middle(r).Y)) is { } y && Changes(ref r.height, Math.Clamp(y - Grid.LandH - 0.05f, 0.08f, 1.4f)): break;
            // Reach is at least 1.1 times the height, so at height 1.4 a width below 1.54 no
            // longer steepens the slope.
            case BuildLab.Drag.RidgeSlope when Changes(ref r.width, Math.Clamp(DistanceTo(r, q), 0.3f, 2.6f)): break;
            default: return;
        }
        Reapply(r);
        BuildSfx.Stroke("earth");

        static bool Changes(ref float value, float now)
        {
            var changes = MathF.Abs(value - now) > 0.001f;
            value = now;
            return changes;
        }
    }

    public override void Release()
    {
        var done = drag;
        drag = BuildLab.Drag.None;
        // Only a drawn line is simplified; its points are then others, so the ground is raised
        // anew.
        if (done != BuildLab.Drag.TerrainDraw || sel is not { } r) return;
        r.pts = LabWalls.Simplify(r.pts, 0.03f);
        Reapply(r);
    }

    public override void Delete()
    {
        if (Lab.mode == BuildLab.Mode.Terrain && sel is not null) RemoveRidge(sel);
    }

    /// <summary>The middle of a line, as it is drawn.</summary>
    public static Vector2 Middle(BuildLab.LabRidge r) => (r.pts[(r.pts.Count - 1) / 2] + r.pts[r.pts.Count / 2]) / 2;

    public override void AddHandles(List<BuildLab.Handle> handles)
    {
        if (Lab.mode != BuildLab.Mode.Terrain || sel is not { } r) return;
        var m = Middle(r);
        // A single point has no direction, so X stands in. The slope handle goes a quarter turn
        // from it, at Reach, where Shape falls to zero.
        var d = r.pts.Count > 1 ? Maths.Normalise(r.pts[^1] - r.pts[0]) : Vector2.UnitX;
        var beside = m + new Vector2(-d.Y, d.X) * Reach(r);
        handles.Add(new(BuildLab.Drag.RidgeHeight, 0, new Vector3(m.X, Lab.GroundAt(m) + 0.05f, m.Y), "高度"));
        handles.Add(new(BuildLab.Drag.RidgeSlope, 0, new Vector3(beside.X, Lab.GroundAt(beside) + 0.02f, beside.Y), "坡度"));
    }

    public override void AddRows(LabRows rows)
    {
        if (Lab.mode != BuildLab.Mode.Terrain || sel is not { } r) return;
        var length = 0f;
        for (var n = 1; n < r.pts.Count; n++) length += Vector2.Distance(r.pts[n - 1], r.pts[n]);
        // Three points make a ridge however short, but below 0.2 no length is named; 0.35 reads 35
        // cm.
        rows.Title(r.pts.Count < 3 && length < 0.2f ? "土丘" : "山脊", length < 0.2f ? "" : Loc.F("长 {0:0} cm", length * 100)).Deed("trash", "拆掉", () => RemoveRidge(r));
        rows.Slide("高度", r.height, 0.08f, 1.4f, v => Shape(v, r.width));
        // A wide foot is a gentle slope.
        rows.Slide("坡度", -r.width, -2.6f, -0.3f, v => Shape(r.height, -v));

        void Shape(float height, float width)
        {
            // The slider may outlast the ridge; raising ground for it then would leave a hill that
            // no ridge in the list could take back.
            if (!ridges.Contains(r)) return;
            (r.height, r.width) = (height, width);
            Reapply(r);
        }
    }

    /// <summary>Keeps a line along the top of the chosen ridge.</summary>
    public override void Animate(float now)
    {
        var shown = sel is not null && Lab.Active && Lab.mode == BuildLab.Mode.Terrain && !Lab.Replaying;
        if (ridgeLine is null)
        {
            if (!shown) return;
            ridgeLine = new SceneObject("Ridge Highlight", Lab.Object).Add<LineRenderer>();
            (ridgeLine.Width, ridgeLine.CapVertices, ridgeLine.CornerVertices) = (0.025f, 4, 4);
            if (Res.NewMaterial("WastelandGlow", "Wasteland/Glow") is not { } gold) return;
            gold.Set("_Mode", 6);
            gold.Set("_Color", new Color(0.97f, 0.78f, 0.22f, 0.9f));
            ridgeLine.Material = gold;
        }
        ridgeLine.Object.Active = shown;
        if (!shown) return;
        var (r, points) = (sel!, new List<Vector3>());
        // 25 points, the last upon the first, close a ring of radius 0.12.
        if (r.pts.Count == 1)
            for (var n = 0; n <= 24; n++)
            {
                var (sin, cos) = MathF.SinCos(n * MathF.Tau / 24);
                Add(r.pts[0] + 0.12f * new Vector2(cos, sin));
            }
        // Six steps a stretch let the line follow the ground between points. Each stops at 5/6, as
        // its end begins the next; three points give 13 with the last.
        for (var n = 1; n < r.pts.Count; n++)
            for (var k = 0; k < 6; k++) Add(Vector2.Lerp(r.pts[n - 1], r.pts[n], k / 6f));
        if (r.pts.Count > 1) Add(r.pts[^1]);
        ridgeLine.SetPoints([.. points]);

        void Add(Vector2 p) => points.Add(new Vector3(p.X, Lab.GroundAt(p) + 0.05f, p.Y));
    }
}
