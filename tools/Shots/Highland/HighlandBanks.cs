namespace Reedhaven.Shots;

/// <summary>
/// Crossings of the highland's catalogue over real water, between a low and a high bank, as the building lab places them: from the side
/// and from a bank. Each stream is as wide as its crossing needs.
/// </summary>
public sealed class HighlandBanks : IslandShot
{
    const int Apart = 8;

    // Ends of the ids, and how many cells of water they lead over
    static readonly (string Id, int Water)[] crossings =
        [("timber-walk", 1), ("slab-walk", 1), ("suspensionbridge", 3), ("logbridge", 3), ("stonebridge", 3), ("waterpavilion", 4), ("coraclepier", 4)];

    static int Left(int n) => 48 + (n - crossings.Length / 2) * Apart;

    protected override WorldTheme Theme => WorldTheme.Snowland;

    protected override void Paint(World w)
    {
        Clear(w, Tool.Land);
        for (var n = 0; n < crossings.Length; n++) Fill(w, Tool.Water, Left(n) - 2, 48, Apart, crossings[n].Water);
        // The far bank is higher.
        w.BakeHeights();
        for (var n = 0; n < crossings.Length; n++)
            for (var i = -2; i < Apart - 2; i += 2) Shape(w, SculptMode.Hill, 3, Piece(n).Ends!.Both ? 0.1f : 0.04f, 2, new Vector2(Left(n) - 48 + i, crossings[n].Water + 2.5f));
    }

    public override void Build()
    {
        base.Build();
        Live();
        var lab = Scene.First<BuildLab>()!;
        for (var n = 0; n < crossings.Length; n++)
        {
            lab.pieces.PlaceJoined(Piece(n).Id, Middle(n), 0);
            Console.WriteLine($"{crossings[n].Id}: {lab.pieces.built[^1].banks?.ToString() ?? "refused"}");
        }
    }

    static HighlandPiece Piece(int n) => Array.Find(SnowlandExtras.Pieces, piece => piece.Id.EndsWith(crossings[n].Id, StringComparison.Ordinal))!;

    /// <summary>Over the stream, or in the water before its far bank.</summary>
    static Vector2 Middle(int n) => new(Left(n) - 48 + 0.5f, Piece(n).Ends!.Both ? crossings[n].Water / 2f : crossings[n].Water - 1);

    public override int Frames => 40;

    public override IReadOnlyList<Look> Looks =>
    [
        .. Enumerable.Range(0, crossings.Length).SelectMany(static n => new[]
        {
            From(new Vector3(Middle(n).X, 0.35f, Middle(n).Y), 3 + 1.5f * crossings[n].Water, 1.4f, MathF.PI / 2, 11),
            From(new Vector3(Middle(n).X, 0.4f, Middle(n).Y), 3 + 1.5f * crossings[n].Water, 1.05f, 0.6f, 11),
        }),
    ];
}
