/*
 * Paints a small town with a lake and a wood and looks at them from above and from the ground.
 * Paint fixes where things lie and the looks repeat those places as plain numbers, so moving one
 * means changing the other.
 */
namespace Reedhaven.Shots;

/// <summary>The land around the ruined town: a painted wood, a lake with its oasis, and the horizon all around.</summary>
public sealed class WastelandDesert : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Wasteland;

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0.5f, 0), 34, 0.95f, 0.7f, 10), From(new Vector3(0, 0.5f, 0), 34, 1.35f, 3.6f, 16),
        From(new Vector3(0, 0.5f, 0), 34, 0.95f, 0.7f, 10) with { Weather = Weather.Kind.Sandstorm },
        From(new Vector3(9, 0.5f, 8), 9, 1.05f, 0.6f, 10), From(new Vector3(-11, 0.5f, 9), 8, 1.1f, 0.2f, 16),
        From(new Vector3(-11, 0.5f, 9), 5, 0.92f, 0.7f, 18.5f),
        new(new Vector3(-14, 0.66f, 14), new Vector3(-8, 0.7f, 4)) { Hour = 17, FieldOfView = 55 },
        new(new Vector3(5, 0.66f, 12), new Vector3(12, 0.5f, 7)) { Hour = 10, FieldOfView = 55 },
    ];

    protected override void Paint(World w)
    {
        for (var n = 0; n < 12; n++) w.Sculpt(new(8, 8), new(12, 6), 2.6f, SculptMode.Water, 0.5f);
        w.BeginStroke();
        Fill(w, Tool.Path, 34, 43, 26, 2);
        // These houses fill rows 38 to 42 and the next ones start at row 45, which leaves the
        // road's rows 43 and 44 free.
        Fill(w, Tool.House, 36, 38, 20, 5);
        Fill(w, Tool.House, 38, 45, 10, 4);
        Fill(w, Tool.Tree, 31, 51, 12, 10);
        w.EndStroke();
    }
}
