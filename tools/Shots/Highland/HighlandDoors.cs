namespace Reedhaven.Shots;

/// <summary>A highland street as somebody sees it who walks along it, by day and in the evening.</summary>
public sealed class HighlandDoors : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    public override IReadOnlyList<Look> Looks =>
        [.. Island.Placed.Where(static p => p is HighlandLot).Take(14).SelectMany(static p => new[] { 10f, 19f }.Select(hour => Front(p, hour)))];

    static Look Front(Reedhaven.Houses.Placed p, float hour) =>
        new(p.frame.Point(new Vector3(0.6f, 0.42f, p.size.Z / 2 + 1.1f)), p.frame.Point(new Vector3(0, 0.36f, 0))) { Hour = hour, FieldOfView = 55 };

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        Fill(w, Tool.House, 40, 46, 16, 2);
        Fill(w, Tool.Path, 39, 48, 18, 1);
    }
}
