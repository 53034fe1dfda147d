using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>How closely new houses stand.</summary>
public sealed class DensityBar : HudPanel
{
    Element bar = null!;
    readonly List<(Element Chip, Label Label)> chips = [];

    public override void Build()
    {
        bar = Hud.BottomRight.Add(Capsule());
        bar.MarginBottom = 6;
        Pad(bar.Add(Text("疏密", FontS, InkSoft)), 0, 8);
        foreach (var (label, density) in ((string, StreetDensity)[])[("紧凑", StreetDensity.Compact), ("适中", StreetDensity.Balanced), ("疏朗", StreetDensity.Spacious)])
            chips.Add(Chip(bar, label, CapH - 4, CapH / 2, 10, () =>
            {
                Brush!.SetDensity(density);
                Hud.Refresh();
            }));
    }

    public override void Refresh(Brush b)
    {
        bar.Displayed = b.tool == Tool.House && !Island.Desert;
        for (var i = 0; i < chips.Count; i++) MarkChip(chips[i].Chip, chips[i].Label, (int)b.Density == i);
    }
}
