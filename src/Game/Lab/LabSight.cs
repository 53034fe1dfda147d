namespace Reedhaven;

/// <summary>While one builds, the view is close, the grass lies low, and trees before the work let the eye through.</summary>
public sealed class LabSight(BuildLab lab)
{
    /// <summary>How far away the eye is at most when building begins, and how wide the view through the leaves is.</summary>
    const float Distance = 14, Opening = 2.4f;

    bool on, open;

    /// <summary>Whoever takes the hand only to look around is still building.</summary>
    public bool Building => lab.Active || on && lab.Brush is { tool: Tool.Look };

    public void Update()
    {
        var building = Building;
        if (building != on)
        {
            on = GrassField.Low = building;
            if (on) Scene.First<IslandCamera>()?.ZoomTo(Distance);
        }
        if (lab.Active && Scene.First<IslandCamera>() is { } view)
        {
            var at = lab.FocusXZ ?? new Vector2(view.target.X, view.target.Z);
            ShaderGlobals.Set("_SeeFocus", new Vector4(at.X, lab.GroundAt(at), at.Y, Opening));
            open = true;
        }
        else if (open) Close();
    }

    void Close()
    {
        ShaderGlobals.Set("_SeeFocus", Vector4.Zero);
        open = false;
    }

    /// <summary>The next world begins as if nobody had built.</summary>
    public void Leave()
    {
        if (on) GrassField.Low = false;
        if (open) Close();
        on = false;
    }
}
