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
public sealed class BrushCells() : BrushShot(Tool.Tree, new Vector3(5.5f, 0.35f, 3.5f), 14);

/// <summary>The reach of the terrain brush across a canal.</summary>
public sealed class BrushRing() : BrushShot(Tool.Land, new Vector3(4, 0, 0), 18);
