/*
 * Offers three densities while the house tool is in hand, except on desert islands; a press writes
 * to the brush and refreshes the HUD through CompactTools.Chosen, and Refresh marks the chip from
 * the brush.
 */
using static Reedhaven.Theme;
using static Reedhaven.Widgets;

namespace Reedhaven;

/// <summary>How closely new houses stand.</summary>
public sealed class DensityBar : HudPanel
{
    public Element Bar { get; private set; } = null!;
    readonly List<(Element Chip, Label Label)> chips = [];

    public override void Build()
    {
        Bar = Hud.BottomRight.Add(Capsule());
        Bar.MarginBottom = 6;
        Pad(Bar.Add(Text("疏密", FontS, InkSoft)), 0, 8);
        foreach (var (label, density) in ((string, StreetDensity)[])[("紧凑", StreetDensity.Compact), ("适中", StreetDensity.Balanced), ("疏朗", StreetDensity.Spacious)])
            chips.Add(Chip(Bar, label, CapH - 4, CapH / 2, 10, () =>
            {
                Brush!.SetDensity(density);
                Hud.Panel<CompactTools>().Chosen();
            }));
    }

    public override void Refresh(Brush b)
    {
        Bar.Displayed = b.tool == Tool.House && !Island.Desert;
        // The chip's place is compared with the enum's number, so the chips must stand in the
        // order of the StreetDensity values.
        for (var i = 0; i < chips.Count; i++) MarkChip(chips[i].Chip, chips[i].Label, (int)b.Density == i);
    }
}
