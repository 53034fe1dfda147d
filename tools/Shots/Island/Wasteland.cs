/*
 * Wears a watercourse into the ground with twelve passes of the Water brush along one line, then
 * lays a path on row 50 from column 24 to 71, all within a single stroke.
 */
namespace Reedhaven.Shots;

/// <summary>The wasteland's bare ground and brown water.</summary>
public sealed class Wasteland : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Wasteland;

    public override IReadOnlyList<Look> Looks => [From(new Vector3(0, 0.5f, 2), 30, 0.8f), From(new Vector3(2, 0.5f, 2), 12, 1.05f)];

    protected override void Paint(World w)
    {
        w.BeginStroke();
        for (var n = 0; n < 12; n++) w.Sculpt(new(4, 6), new(10, 3), 3, SculptMode.Water, 0.5f);
        w.Apply(Tool.Path, Enumerable.Range(24, 48).Select(i => i + Grid.N * 50).ToArray(), StreetDensity.Balanced, CellBiome.Default);
        w.EndStroke();
    }
}
