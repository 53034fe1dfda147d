/*
 * Builds two scenes in one world: a yard strewn with random things around the origin, and a grid
 * of families 40 away from it. Build filters the catalogue for Yard, which scatters the things
 * without crowding, then places each family four times with different surface values. Both place
 * their pieces through Put, and Looks views the yard three times and the grid twice.
 */
namespace Reedhaven.Shots;

/// <summary>
/// Thirty things drawn at random in a yard, from a little above and from a walker's height; then one of each family as it was
/// new, old, burnt and painted over, by day and at night.
/// </summary>
public sealed class WastelandYard : Shot
{
    static readonly string[] families =
    [
        "td.TD_Compact", "apoc.barrel-red", "apoc.wooden-crate", "city.worn-cardboard-box", "apoc.fridge-tall", "apoc.armchair", "apoc.tyre-stack", "fab.SM_MetalPlate_01",
        "city.precast-concrete-fence", "apoc.jersey-barrier", "apoc.sandbag-stack", "apoc.phone-booth", "city.park-bench", "apoc.stop-sign", "td.TD_Tent_01",
    ];

    /// <summary>
    /// The origin of the grid, far enough from the yard to keep the two apart.
    /// </summary>
    static readonly Vector3 row = new(0, 0, 40);

    public override IReadOnlyList<Look> Looks =>
    [
        new(new Vector3(0.4f, 1.5f, -2.6f), Vector3.Zero) { Hour = 10, FieldOfView = 40, Width = 1920, Height = 1080 },
        new(new Vector3(-1.5f, 0.25f, -1.2f), new Vector3(0, 0.08f, 0)) { Hour = 16, FieldOfView = 55, Width = 1920, Height = 1080 },
        new(new Vector3(0.2f, 0.24f, -1.9f), new Vector3(0.1f, 0.1f, 0)) { Hour = 10, FieldOfView = 50, Width = 1920, Height = 1080 },
        .. ((ReadOnlySpan<float>)[10, 21]).ToArray().Select(static hour => new Look(row + new Vector3(0, 3.2f, -4.6f), row + new Vector3(0, 0, 0.72f)) { Hour = hour, FieldOfView = 40, Width = 1920, Height = 1080 }),
    ];

    public override void Before(Look look) => RuinSheet.Air(look.Hour);

    public override void Build()
    {
        Floor("#C9B899");
        var catalogue = Res.Load<BuildCatalog>("WastelandCatalog")!;
        // The pattern binds tighter than the conditions after it, so the size limits hold for all
        // five groups. Sizes are compared before scaling.
        Yard([.. catalogue.entries.Where(static e => e.group is "杂物" or "街具" or "设施" or "植物" or "围挡" && e.size.X < 2.7f && e.size.Z < 2.7f && e.size.Y is > 0.15f and < 2.5f)]);
        RuinSheet.Person(new Vector3(0.9f, 0, -0.35f));

        var own = new PropertyBlock();
        // Fifteen families, centred on index 7, run from -3.5 to 3.5 in x; look is the row, from
        // new at 0 to painted at 3.
        for (var i = 0; i < families.Length; i++)
            for (var look = 0; look < 4; look++)
            {
                var e = catalogue.Find(families[i])!;
                var piece = Put(e, row + new Vector3((i - 7) * 0.5f, 0, look * 0.75f), 155 - e.front);
                // One block serves all pieces, so without clearing, the burn of one row would
                // carry over into the painted one.
                own.Clear();
                if (look == 1) own.Set("_Age", 0.8f);
                if (look == 2) own.Set("_Burn", 0.6f);
                if (look == 3) own.Set("_Paint", Colours.Parse("#6f8894"));
                if (look == 3) own.Set("_Paint2", Colours.Parse("#6f8894") * 0.82f);
                piece.Get<MeshRenderer>()!.Override(own);
            }
        RuinSheet.Person(row + new Vector3(-2.9f, 0, -0.35f));
    }

    /// <summary>Where there is room, largest first.</summary>
    static void Yard(BuildCatalog.Entry[] things)
    {
        // A fixed start makes the same catalogue give the same yard on each run.
        var r = new Noise.Rng { s = 20261 };
        // The person whom Build places at this very spot is entered first, so nothing is put on
        // top of them; the two positions must agree.
        List<(Vector3 At, float Radius)> taken = [(new Vector3(0.9f, 0, -0.35f), 0.1f)];
        var chosen = new BuildCatalog.Entry[30];
        // Drawn with repetition, so one thing may come up several times.
        for (var i = 0; i < chosen.Length; i++) chosen[i] = things[(int)(r.Next() * things.Length)];
        foreach (var e in chosen.OrderByDescending(static e => e.size.X * e.size.Z))
        {
            // A little less than half the diagonal, so corners may come close: 1 by 1 at scale 1
            // gives 0.59 instead of 0.71.
            var radius = 0.42f * e.scale * new Vector2(e.size.X, e.size.Z).Length();
            // After 200 failed attempts a thing is left out without notice, so fewer than thirty
            // may stand. Large ones go first, while there is still room.
            for (var attempt = 0; attempt < 200; attempt++)
            {
                // Draws from 0 to 1 give x from -1.5 to 1.5 and z from -0.9 to 1.3.
                var at = new Vector3(3 * r.Next() - 1.5f, 0, 2.2f * r.Next() - 0.9f);
                if (taken.Exists(t => Vector3.Distance(t.At, at) < t.Radius + radius)) continue;
                taken.Add((at, radius));
                // The yaw is drawn only once a place is found; an extra draw anywhere would shift
                // all later places.
                Put(e, at, 360 * r.Next());
                break;
            }
        }
    }

    /// <summary>
    /// Returns the clone so that Build can override the values of its renderer.
    /// </summary>
    static SceneObject Put(BuildCatalog.Entry e, Vector3 at, float yaw)
    {
        var piece = e.prefab!.Clone();
        (piece.LocalPosition, piece.LocalRotation, piece.LocalScale) = (at, Rotation.Euler(0, yaw, 0), new Vector3(e.scale));
        return piece;
    }
}
