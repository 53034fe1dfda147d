namespace Reedhaven;

// The handles of a piece that stands freely, and the camera that comes close to it
public sealed partial class LabPieces
{
    /// <summary>Degrees for each pixel of a window 900 units high.</summary>
    const float TurnByPixel = 0.75f, TiltByPixel = 0.56f;

    BuildLab.Drag grip;
    Vector2? gripFrom;
    (float Y, float Yaw, float Pitch, float Roll) gripped;

    Camera? lens;
    float nearBefore, nearNow;

    /// <summary>The camera may come right up to what is placed.</summary>
    public bool CloseUp => Lab.Active && Lab.mode == BuildLab.Mode.Place && FreeOn;

    public override void AddHandles(List<BuildLab.Handle> handles)
    {
        if (!CloseUp || sel is not { Alive: true, free: true } p || OneOfSeveral(p) || Scene.MainCamera?.Object is not { } eye) return;
        var (half, turn) = (FreeSize(p) / 2, PropTurn(p));
        var middle = PropFoot(p) + Vector3.Transform(new Vector3(0, half.Y, 0), turn);
        handles.Add(new(BuildLab.Drag.Height, 0, middle + Beyond(eye.Up), "高低"));
        handles.Add(new(BuildLab.Drag.Turn, 0, middle + Beyond(eye.Right), "转"));
        handles.Add(new(BuildLab.Drag.Tilt, 0, middle - Beyond(eye.Right), "倾斜"));

        // Just outside of what is seen of the piece
        Vector3 Beyond(Vector3 way) => way * (Vector3.Dot(half, Vector3.Abs(Vector3.Transform(way, Quaternion.Conjugate(turn)))) + 0.03f * Vector3.Distance(eye.Position, middle));
    }

    bool GripPress(in LabPointer at)
    {
        if (sel is not { Alive: true, free: true } p || Lab.hand.Take(at) is not { } handle) return false;
        (grip, gripFrom, gripped) = (handle.kind, null, (p.y, p.yaw, p.pitch, p.roll));
        BuildSfx.Play("snap", 0.6f, 0.5f, 0.06f);
        return true;
    }

    void GripHold(BuildLab.LabProp p, in LabPointer at)
    {
        var from = gripFrom ??= at.Screen;
        var pulled = (at.Screen - from) / MathF.Max(1, App.ScreenHeight / 900f);
        switch (grip)
        {
            case BuildLab.Drag.Turn:
                Reshape(p, Stepped(gripped.Yaw + pulled.X * TurnByPixel, 15), p.scale);
                break;
            case BuildLab.Drag.Tilt:
                p.pitch = Stepped(Math.Clamp(gripped.Pitch - pulled.Y * TiltByPixel, -90, 90), 5);
                p.roll = Stepped(Math.Clamp(gripped.Roll + pulled.X * TiltByPixel, -90, 90), 5);
                break;
            case BuildLab.Drag.Height when at.HeightAt(PropFoot(p)) is { } now && (at with { Screen = from }).HeightAt(PropFoot(p)) is { } before:
                p.y = Math.Clamp(gripped.Y + now - before, 0, 8);
                if (Lab.SnapNow) LevelWithOthers(p);
                break;
        }

        float Stepped(float v, float step) => Lab.SnapNow ? step * Maths.Round(v / step) : v;
    }

    /// <summary>Its foot catches at those of its neighbours and at their tops.</summary>
    void LevelWithOthers(BuildLab.LabProp p)
    {
        var ground = FreeBase(p);
        foreach (var q in built)
        {
            if (q == p || !q.Alive || Vector2.Distance(q.c, p.c) >= 1) continue;
            var level = PropFoot(q).Y - ground;
            if (MathF.Abs(level - p.y) < 0.012f) p.y = MathF.Max(level, 0);
            else if (MathF.Abs(level + FreeSize(q).Y - p.y) < 0.012f) p.y = level + FreeSize(q).Y;
        }
    }

    /// <summary>Lets the camera see what is right before it, for as long as it may come so close.</summary>
    void FreeLens()
    {
        var close = CloseUp;
        if (lens is not null && (!close || lens != Scene.MainCamera)) ReleaseFreeLens();
        if (!close || lens is not null || Scene.MainCamera is not { } camera) return;
        (lens, nearBefore, nearNow) = (camera, camera.Near, MathF.Min(camera.Near, 0.03f));
        camera.Near = nearNow;
    }

    /// <summary>Somebody else may have changed the camera since.</summary>
    public void ReleaseFreeLens()
    {
        if (lens is { } camera && camera.Near == nearNow) camera.Near = nearBefore;
        lens = null;
    }
}
