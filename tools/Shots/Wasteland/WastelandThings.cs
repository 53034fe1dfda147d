namespace Reedhaven.Shots;

/// <summary>All that lies, stands and grows between the ruins, shelf by shelf and as large as a passer-by sees it.</summary>
public sealed class WastelandThings : LineUp
{
    protected override string Ground => "#C9B899";
    protected override float Gap => -0.06f;
    protected override float RowGap => 2.4f;
    protected override float RowWidth => 1.9f;

    public override IReadOnlyList<Look> Looks => RowByRowFrom(24, 0, 10);

    public override void Before(Look look) => RuinSheet.Air(look.Hour);

    protected override void Fill()
    {
        var catalogue = Res.Load<BuildCatalog>("WastelandCatalog")!;
        foreach (var shelf in (ReadOnlySpan<string>)["街具", "杂物", "围挡", "设施", "营地", "植物", "岩石"])
        {
            // Things of one size side by side, the person among the small ones
            var things = catalogue.entries.Where(e => e.group == shelf).OrderBy(static e => MathF.Round(2 * MathF.Log2(MathF.Max(e.size.Y, e.size.X)))).ToArray();
            for (var making = BuildCatalog.Prepare(things); making.MoveNext();) { }
            Piece(shelf, RuinSheet.Person(default));
            foreach (var e in things)
            {
                var thing = e.prefab!.Clone();
                (thing.LocalRotation, thing.LocalScale) = (Rotation.Euler(0, 156 - e.front, 0), new Vector3(e.scale));
                Piece(e.name, thing);
                // The town lifts flat things by itself.
                if (e.size.Y < 0.01f) thing.Position += new Vector3(0, 0.004f, 0);
            }
            Row();
        }
    }
}
