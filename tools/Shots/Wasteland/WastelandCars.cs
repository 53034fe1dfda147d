namespace Reedhaven.Shots;

/// <summary>All vehicles of the ruined world: from the side, from the front, and both from above, where one tells them by their outlines.</summary>
public sealed class WastelandCars : LineUp
{
    protected override string Ground => "#C9B899";
    protected override float Gap => 0.25f;
    protected override float RowGap => 2.4f;
    protected override float RowWidth => 7;

    public override IReadOnlyList<Look> Looks => [.. RowByRowFrom(22, 0, 15), .. RowByRowFrom(85, 0, 16)];

    public override void Before(Look look) => RuinSheet.Air(look.Hour);

    protected override void Fill()
    {
        var cars = Res.Load<BuildCatalog>("WastelandCatalog")!.entries.Where(static e => e.group == "车辆").OrderByDescending(static e => e.size.Z).ToArray();
        for (var making = BuildCatalog.Prepare(cars); making.MoveNext();) { }
        foreach (var yaw in (ReadOnlySpan<float>)[90, -24])
        {
            foreach (var e in cars)
            {
                var car = e.prefab!.Clone();
                (car.LocalRotation, car.LocalScale) = (Rotation.Euler(0, yaw, 0), new Vector3(e.scale));
                Piece(e.name, car);
            }
            Row();
        }
    }
}
