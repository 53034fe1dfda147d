namespace Reedhaven.Shots;

/// <summary>Land painted to the edge of the map, where the drawn ground ends and only the sea goes on.</summary>
public sealed class Rim : IslandShot
{
    public override IReadOnlyList<Look> Looks =>
    [
        From(new Vector3(0, 0, 32), 3, 1.2f, 0.4f),
        From(new Vector3(31.5f, 0.2f, 31.5f), 9, 1, 0.8f),
    ];

    protected override void Paint(World w)
    {
        var a = w.area;
        w.BeginStroke();
        Fill(w, Tool.Land, a.XMin, a.YMin, a.Width, a.Height);
        Fill(w, Tool.Erase, a.XMin, a.YMin, a.Width, a.Height);
        w.EndStroke();
        w.BakeHeights();
    }
}
