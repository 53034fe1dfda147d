namespace Reedhaven.Shots;

/// <summary>The highland's ground in its own colours, with a range of mountains, a glacier, and the clouds below.</summary>
public sealed class Highland : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    public override IReadOnlyList<Look> Looks => [From(new Vector3(0, 0.5f, 2), 30, 0.8f), From(new Vector3(-4, 1, -4), 16, 1.15f), From(new Vector3(0, 2, 0), 62, 1.25f, 2.4f)];

    protected override void Paint(World w)
    {
        w.BeginStroke();
        for (var n = 0; n < 60; n++)
        {
            w.Sculpt(new(-8, -6), new(2, -9), 6, SculptMode.Summit, 0.3f);
            if (n % 3 == 0) w.Sculpt(new(6, 4), new(12, 2), 3, SculptMode.Water, 0.5f);
        }
        for (var n = 0; n < 10; n++) w.Sculpt(new(-3, -6), new(3, 0), 2.5f, SculptMode.Glacier, 0.4f);
        w.EndStroke();
    }
}
