/*
 * Raises five landforms on cleared ground and lays paths over them, one cell wide, to show how
 * lanes climb. The shapes come before the paths, and the looks go to the places where the two
 * meet.
 */
namespace Reedhaven.Shots;

/// <summary>Lanes that climb a hill, a cliff, a mountain and terraced fields.</summary>
public sealed class Climbs : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        w.BakeHeights();
        Shape(w, SculptMode.Hill, 6, 0.06f, 20, new Vector2(0, 0));
        Shape(w, SculptMode.Cliff, 4, 0.6f, 6, new Vector2(-14, 0));
        Shape(w, SculptMode.Mountain, 6, 0.1f, 30, new Vector2(14, 0));
        // The hill is raised first, and Steps then works on the same spot, (1, -14).
        Shape(w, SculptMode.Hill, 6, 0.06f, 14, new Vector2(1, -14));
        Shape(w, SculptMode.Steps, 6, 0.6f, 6, new Vector2(1, -14));

        Fill(w, Tool.Path, 48, 26, 1, 34);
        Fill(w, Tool.Path, 20, 47, 56, 1);
        // Column 34 lies at x = 34 - 48 = -14, through the middle of the cliff; column 62 does the
        // same for the mountain at 14.
        Fill(w, Tool.Path, 34, 40, 1, 14);
        Fill(w, Tool.Path, 62, 40, 1, 14);
        Fill(w, Tool.Path, 44, 40, 1, 8);
    }

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0.5f, 1, 3), 6, 1, 0.7f),
        From(new Vector3(-9.5f, 0.8f, -0.5f), 3.5f, 1, 0.9f),
        From(new Vector3(10, 1.2f, -0.5f), 6, 1, -0.9f),
        From(new Vector3(0.5f, 0.8f, -11), 5, 1, 0.3f),
        From(new Vector3(-3, 0.9f, -4), 3, 1.1f, 1.1f, 19),
    ];
}
