namespace Reedhaven.Shots;

/// <summary>
/// Pieces of the highland's catalogue with their names, each row beside a person: from the front, from behind and from the height of an eye, by day
/// and in the evening. A sheet names the pieces of each row by the ends of their ids.
/// </summary>
public abstract class HighlandPieces(params string[] rows) : KitSheet
{
    protected override float Gap => 0.3f;
    protected override float RowGap => 24;
    protected override float RowWidth => 40;

    public override IReadOnlyList<Look> Looks =>
        [.. new[] { RowByRowFrom(18, 0, 11, 19.5f), RowByRowFrom(18, 180, 11), RowByRowFrom(3, 0, 11) }.SelectMany(static l => l).Select(static l => l with { Width = 1920, Height = 800, FieldOfView = 21 })];

    public override int Frames => 20;

    protected override void Fill()
    {
        var town = new SceneObject("Town").Add<Townsfolk>(t => t.material = Of("Creature"));
        foreach (var row in rows)
        {
            var people = town.Lineup(default, 1, highland: true).Children;
            foreach (var other in people.Skip(1)) other.Active = false;
            Piece("", people[0]);
            foreach (var name in row.Split(' '))
            {
                var piece = Array.Find(SnowlandExtras.Pieces, piece => piece.Id.EndsWith("." + name, StringComparison.Ordinal))!;
                if (piece.Build is null) continue;
                var caption = $"{piece.Name} {name}";
                var stood = Make(caption, (P, F) =>
                {
                    F *= Matrix4x4.Scale(new Vector3(piece.Scale));
                    SnowlandExtras.Build(P, F, piece.Id);
                    if (piece.Ends is { } ends) SnowlandExtras.Landings(P, F, ends, Vector2.Zero);
                    Console.WriteLine($"{name}: {P.Vertices} vertices");
                    foreach (var g in P.Builders) RaiseFooting(g);
                });
                Piece(caption, stood);
                // Its footing lies in the ground.
                stood.Position = stood.Position with { Y = 0 };
            }
            Row();
        }
    }

    /// <summary>Lays faces that nobody sees just below the ground, so that the picture is as high as the piece.</summary>
    static void RaiseFooting(GeoBuilder g)
    {
        var seen = new bool[g.Count];
        for (var t = 0; t + 2 < g.idx.Count; t += 3)
        {
            int i = g.idx[t], j = g.idx[t + 1], k = g.idx[t + 2];
            if (MathF.Max(g.pos[i].Y, MathF.Max(g.pos[j].Y, g.pos[k].Y)) > 0) seen[i] = seen[j] = seen[k] = true;
        }
        for (var v = 0; v < seen.Length; v++)
            if (!seen[v]) g.pos.Span[v].Y = MathF.Max(g.pos[v].Y, -0.02f);
    }
}

/// <summary>The small pieces and the two workshops.</summary>
public sealed class VillageItems() : HighlandPieces(
    "mani-pocket mani-shelf mani-high wind-array",
    "wheel-bay stupa-one stupa-three sang-pot hair-tent",
    "fold fodder barley-dryer mill",
    "timber-walk slab-walk spring-bath",
    "tether relay tea-stall wool-stall barley-stall",
    "butter-door thangka-stage water-yoke blocks boatyard");
