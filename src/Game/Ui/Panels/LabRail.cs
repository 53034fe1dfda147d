/*
 * Shows a row of coins for the lab's tools, with one in front that leads back to painting. Build
 * makes the coins once, and Refresh shows the row while Hud.Building is true and marks the tool in
 * use. Update compares the lab with what was last seen, kept in shown, told and refusals, and asks
 * for a refresh or a line in HintBox when something differs.
 */
namespace Reedhaven;

/// <summary>The tools of the building lab. They take the place of those that paint while somebody builds.</summary>
public sealed class LabRail : CoinRow
{
    readonly List<(BuildLab.ToolInfo Tool, ToolCoin Coin)> coins = [];
    bool shown;
    BuildLab.Mode? told;
    int refusals;

    public override void Build()
    {
        // Begins at the present count, so that a panel made anew does not report old refusals.
        refusals = Lab?.Refusals ?? 0;
        BuildRow(BuildLab.ToolsNow.Length + 1);
        AddCoin("lab-back", "build.back", "回去画", Hud.Panel<SideButtons>().TakeLastBrush).Cell.Tooltip = Loc.T("回去画");
        AddLine();
        foreach (var tool in BuildLab.ToolsNow) coins.Add((tool, AddCoin("lab-" + tool.Mode, tool.Icon, tool.Label, () => Take(tool.Mode))));
    }

    void Take(BuildLab.Mode tool)
    {
        if (Lab is not { } lab) return;
        if (!lab.Active) Brush!.SetTool(Tool.Custom);
        lab.SetTool(tool);
        lab.Unpick();
        // Only the Place tool opens the shelves. LabCard shares this object, so it is set before
        // the lab is touched.
        var opened = Kept<LabCard.Opened>();
        (opened.Shelves, opened.Filter) = (tool == BuildLab.Mode.Place, "");
        lab.Touch();
        Hud.Refresh();
    }

    /// <summary>Whoever comes back later begins with nothing chosen.</summary>
    public override void ToolChanged(Tool tool)
    {
        if (tool is not (Tool.Custom or Tool.Look)) Lab?.Unpick();
    }

    public override void Update()
    {
        if (shown != Hud.Building) Hud.Refresh();
        if (Lab is not { Active: true, Tool: var tool } lab) return;
        // Another tool was taken, here or by a button elsewhere.
        var (refused, taken) = (lab.Refusals > refusals, tool != told);
        if (!refused && !taken) return;
        // A refusal goes before a change of tool. After a build told is null, so the first tool
        // found is noted without a hint.
        if (refused) Hud.Panel<HintBox>().Hold("这里放不下，换一块空地试试", 2.4f);
        else if (told is not null) Hud.Panel<HintBox>().Hold(lab.ShortHint, 4, help: true);
        (refusals, told) = (lab.Refusals, tool);
        Hud.Refresh();
    }

    public override void Refresh(Brush b)
    {
        Row.Displayed = shown = Hud.Building;
        if (!shown) return;
        foreach (var (tool, coin) in coins)
        {
            // While the lab is not active, no coin is marked.
            Mark(coin, Lab is { Active: true } lab && lab.Tool == tool.Mode);
            coin.Cell.Tooltip = $"{Loc.T(tool.Label)}：{Loc.T(tool.Help)}";
        }
    }
}
