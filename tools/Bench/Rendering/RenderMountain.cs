namespace Reedhaven.Bench;

/// <summary>The same with a mountain of 20 × 20 units behind the town.</summary>
public sealed class RenderMountain : RenderPicture
{
    protected override void Paint(World w)
    {
        w.BeginStroke();
        for (var n = 0; n < 40; n++) w.Sculpt(new Vector2(-12, -8), new Vector2(-8, -12), 10, SculptMode.Mountain, 0.3f);
        w.EndStroke();
    }
}
