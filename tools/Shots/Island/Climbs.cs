namespace Reedhaven.Shots;

/// <summary>Lanes that climb a hill, a cliff, a mountain and terraced fields.</summary>
public sealed class Climbs : IslandShot
{
    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        w.BakeHeights();
        Shape(SculptMode.Hill, new Vector2(0, 0), 6, 0.06f, 20);
        Shape(SculptMode.Cliff, new Vector2(-14, 0), 4, 0.6f, 6);
        Shape(SculptMode.Mountain, new Vector2(14, 0), 6, 0.1f, 30);
        Shape(SculptMode.Hill, new Vector2(1, -14), 6, 0.06f, 14);
        Shape(SculptMode.Steps, new Vector2(1, -14), 6, 0.6f, 6);

        Fill(w, Tool.Path, 48, 26, 1, 34);
        Fill(w, Tool.Path, 20, 47, 56, 1);
        Fill(w, Tool.Path, 34, 40, 1, 14);
        Fill(w, Tool.Path, 62, 40, 1, 14);
        Fill(w, Tool.Path, 44, 40, 1, 8);

        void Shape(SculptMode mode, Vector2 at, float radius, float amount, int times)
        {
            w.BeginStroke();
            for (var n = 0; n < times; n++) w.Sculpt(at, at, radius, mode, amount);
            w.EndStroke();
        }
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
