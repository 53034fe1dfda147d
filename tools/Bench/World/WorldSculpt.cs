namespace Reedhaven.Bench;

/// <summary>One frame of the largest mountain brush.</summary>
public sealed class WorldSculpt : WorldMeasurement
{
    public override void Prepare()
    {
        base.Prepare();
        world.BeginStroke();
    }

    public override void Run() => world.Sculpt(default, new Vector2(0.5f, 0), 10, SculptMode.Mountain, 0.02f);
}
