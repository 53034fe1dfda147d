/*
 * Sculpts a strip of moraine and a fan next to it into an otherwise unpainted world. The first
 * four looks go to these two strips, from far to very near, and the last two to the plain far west
 * of them, which Paint leaves alone.
 */
namespace Reedhaven.Shots;

/// <summary>Moraine below a mountain, a fan beside it, and boulders on the open plain, near and far.</summary>
public sealed class HighlandStones : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(15, 0.5f, -1), 14, 1.1f, 3.5f),
        From(new Vector3(14.5f, 0.6f, -2), 3.5f, 1.2f, 3.5f),
        From(new Vector3(18, 0.5f, -5), 3.5f, 1.2f, 3.5f),
        From(new Vector3(15, 0.5f, -3.4f), 1.2f, 1.35f, 3.5f),
        From(new Vector3(-23.5f, 0.5f, 6), 8, 1.15f, 3.9f),
        From(new Vector3(-23.5f, 0.5f, 1.5f), 2.5f, 1.35f, 3.9f),
    ];

    protected override void Paint(World w)
    {
        w.BeginStroke();
        // Repeats the same two lines twelve times so that the effect builds up, all within one
        // stroke.
        for (var n = 0; n < 12; n++)
        {
            w.Sculpt(new(13, 3), new(15, -2), 3.2f, SculptMode.Moraine, 0.3f);
            w.Sculpt(new(18, -3), new(20, -7), 3.2f, SculptMode.Fan, 0.3f);
        }
        w.EndStroke();
    }
}
