namespace Reedhaven;

// What can be set for the next path
public sealed partial class LabPaths
{
    public override void AddRows(LabRows rows)
    {
        if (Lab.mode == BuildLab.Mode.Path) rows.Choose("铺法", PathStyles, pathBrush, k => pathBrush = k);
        if (Lab.mode is BuildLab.Mode.Path or BuildLab.Mode.Erase) rows.Slide("路宽", pathWidth, 0.12f, 0.7f, v => pathWidth = v);
    }
}
