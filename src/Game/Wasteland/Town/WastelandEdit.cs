namespace Reedhaven;

/// <summary>Hands a building of the ruined town over to the building lab, where the player changes it by hand.</summary>
public static class WastelandEdit
{
    /// <summary>The lot is erased as one step, and the same model stands in its place as a piece that is chosen.</summary>
    public static void Adopt(Brush? brush, WastelandTown.Lot l)
    {
        if (brush is null || Scene.First<BuildLab>() is not { } lab) return;
        brush.SetTool(Tool.Custom);
        var w = lab.island.World;
        w.Paint(Tool.Erase, l.cells);
        lab.Adopt(l.id, new Vector2(l.at.X, l.at.Z), l.yaw, l.scale, l.look);
        lab.history.KeepWithLast();
    }
}
