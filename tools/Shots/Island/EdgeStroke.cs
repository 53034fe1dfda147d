namespace Reedhaven.Shots;

/// <summary>Land drawn over the edge of the map, with the button still held and when the town has followed.</summary>
public class EdgeStroke : IslandShot
{
    public override IReadOnlyList<Look> Looks { get; } =
    [
        From(new Vector3(32, 0.3f, 3), 24, 0.9f, 0.5f) with { Width = 960, Height = 540 },
        From(new Vector3(32, 0.3f, 3), 24, 0.9f, 0.5f, hour: 13.01f) with { Width = 960, Height = 540 },
    ];

    protected virtual SculptMode Mode => SculptMode.Land;

    public override void Before(Look look)
    {
        var w = Island.World;
        if (look == Looks[0])
        {
            w.BeginStroke();
            var from = new Vector2(w.area.XMax - 62, 0);
            for (var n = 0; n < 34; n++)
            {
                var to = from + new Vector2(0.5f, 0.1f);
                w.GrowAround(from, to, 3, Mode);
                w.Sculpt(from, to, 3, Mode, 0.3f);
                from = to;
                Island.OnAfterFrame();
            }
            return;
        }
        w.EndStroke();
        Island.Rebuild();
    }
}

/// <summary>A mountain range over the edge of the highland.</summary>
public sealed class EdgeStrokeHighland : EdgeStroke
{
    protected override SculptMode Mode => SculptMode.Mountain;
    protected override WorldTheme Theme => WorldTheme.Snowland;
}
