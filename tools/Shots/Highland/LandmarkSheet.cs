namespace Reedhaven.Shots;

/// <summary>Large pieces of the highland's catalogue: each row from the front, by day and in the evening, from behind, and aslant from the height of an eye.</summary>
public abstract class LandmarkSheet(params string[] rows) : HighlandPieces(rows)
{
    protected override float Gap => 0.8f;

    public override IReadOnlyList<Look> Looks =>
        [.. new[] { RowByRowFrom(14, 0, 11, 19.5f), RowByRowFrom(14, 180, 11), RowByRowFrom(3, 40, 11) }.SelectMany(static l => l).Select(static l => l with { Width = 1920, Height = 1080 })];
}
