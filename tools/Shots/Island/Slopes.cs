namespace Reedhaven.Shots;

/// <summary>Terraced fields on a long slope, a stream from its summit to the sea, and a coast where rocks fall into the water.</summary>
public class Slopes : IslandShot
{
    public override int Frames => 60;

    protected static readonly Look[] day =
    [
        From(new Vector3(4, 0.8f, 4), 14, 1.0f, 0.5f),
        From(new Vector3(4, 0.9f, 6), 5, 1.15f, 0.3f),
        From(new Vector3(3.2f, 0.9f, 7.5f), 2, 1.42f, 0.9f),
        From(new Vector3(-11, 1.6f, -4), 5, 1.15f, -0.9f),
        From(new Vector3(-12.8f, 0.3f, -3), 2.5f, 1.25f, -1.1f),
        From(new Vector3(-11, 0.3f, -9), 6, 1.0f, -2.2f),
        From(new Vector3(-11, 0.3f, -10), 3, 1.3f, 3.3f),
        From(new Vector3(-10.6f, 1.9f, -4.2f), 2.5f, 1.2f, -0.6f),
    ];

    public override IReadOnlyList<Look> Looks => [.. day, .. day.Select(look => look with { Hour = 18.5f })];

    /// <summary>Nobody lives here.</summary>
    public override void Before(Look look) { }

    protected override void Paint(World w)
    {
        Clear(w, Tool.Water);
        Fill(w, Tool.Land, 36, 38, 26, 20);
        w.BakeHeights();
        Shape(w, SculptMode.Mountain, 4.5f, 0.35f, 60, new Vector2(-9, -6));
        Shape(w, SculptMode.Steps, 5.5f, 0.5f, 24, new Vector2(2, 3), new Vector2(8, 4));
    }
}

/// <summary>The same in the highland, where barley grew on the terraces, and a hot spring that stays free of ice.</summary>
public sealed class SlopesHighland : Slopes
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    static readonly Look spring = From(new Vector3(6, 0.3f, -6), 5, 1.0f, 0.5f);

    public override IReadOnlyList<Look> Looks => [day[0], day[1], day[4], day[0] with { Hour = 18.5f }, day[5], day[6], spring, spring with { Hour = 21 }];

    protected override void Paint(World w)
    {
        base.Paint(w);
        Shape(w, SculptMode.Spring, 2, 0.4f, 12, new Vector2(6, -6));
    }
}
