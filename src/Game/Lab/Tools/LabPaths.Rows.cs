/*
 * Offers the paving style while paths are laid, and the width both then and while erasing, kept
 * between Narrowest and Broadest.
 */
namespace Reedhaven;

// What can be chosen for the next path
public sealed partial class LabPaths
{
    const float Narrowest = 0.12f, Broadest = 0.7f;

    public override void AddRows(LabRows rows)
    {
        if (Lab.mode == BuildLab.Mode.Path) rows.Choose("铺法", PathStyles, pathBrush, k => pathBrush = k);
        if (Lab.mode is BuildLab.Mode.Path or BuildLab.Mode.Erase) rows.Slide("路宽", pathWidth, Narrowest, Broadest, v => pathWidth = v);
    }
}
