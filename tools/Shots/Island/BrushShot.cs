namespace Reedhaven.Shots;

/// <summary>What the player sees under the pointer before a stroke.</summary>
public abstract class BrushShot(Tool tool, Vector3 at, float distance) : IslandShot
{
    public override void Build()
    {
        base.Build();
        var brush = Scene.First<Brush>()!;
        brush.SetTool(tool);
        brush.radius = 2.4f;
        var look = Looks[0];
        Input.Mouse = new Mouse { Position = new Vector2(look.Width, look.Height) / 2 };
    }

    public override IReadOnlyList<Look> Looks => [From(at, distance)];
}

/// <summary>The cells that the tree tool takes.</summary>
public sealed class BrushCells() : BrushShot(Tool.Tree, new Vector3(-6, 0.35f, 5), 16);

/// <summary>The reach of the terrain brush across a canal.</summary>
public sealed class BrushRing() : BrushShot(Tool.Land, new Vector3(4, 0, 0), 18);

/// <summary>The reach of the terrain brush over a mountain.</summary>
public sealed class BrushRock() : BrushShot(Tool.Land, new Vector3(4, 1, 0), 18)
{
    protected override void Paint(World w)
    {
        w.BeginStroke();
        for (var n = 0; n < 12; n++) w.Sculpt(new Vector2(4, 0), new Vector2(5, 0), 4, SculptMode.Mountain, 0.3f);
        w.EndStroke();
    }
}
