/*
 * Sets living highland animals beside still figures made by the same code. Build opens the world,
 * then Herd fills two HouseParts alike: the herd collected by the first goes to HighlandFauna, the
 * paint of the second becomes a mesh. Live then runs 150 steps of 0.1 s, and Looks aims at
 * wherever the animals are after that, so it has to be read after Build.
 */
namespace Reedhaven.Shots;

/// <summary>The highland's free animals where they have settled, a yard with living ones, and figures of the same that stand still.</summary>
public sealed class HighlandLife : IslandShot
{
    static readonly Vector2 yard = new(8, -11.5f);

    protected override WorldTheme Theme => WorldTheme.Snowland;

    /// <summary>They stay where the looks were aimed.</summary>
    public override void Before(Look look) { }

    public override void Build()
    {
        base.Build();
        var (living, still) = (new HouseParts { collectHerd = true }, new HouseParts());
        Herd(living, 0);
        Herd(still, 1.6f);
        Island.Object.Get<HighlandFauna>()!.SyncYard(null, living.herd);
        Show("Figures", still.paint.ToMesh("Figures"), Island.woodMaterial!);
        Live();
    }

    void Herd(HouseParts parts, float behind)
    {
        // Seeded anew in each call, so that the living row and the figures start from the same
        // random series.
        var r = new Noise.Rng(0.4f);
        for (var n = 0; n < 8; n++)
        {
            // Odd animals stand 0.2 further along z. For n = 5 the living sheep is at (10.75,
            // -11.3) and its figure at (10.75, -9.7).
            var (x, z) = (yard.X + 0.55f * n, yard.Y + behind + 0.2f * (n % 2));
            var place = Matrix4x4.Translate(new Vector3(x, Island.Terrain.HeightAt(x, z), z));
            if (n < 4) SnowlandExtras.Yak(parts, place, default, 150 + 40 * n, 0.72f, r, n);
            else if (n < 6) SnowlandExtras.Sheep(parts, place, default, 200, 1, new Noise.Rng(n == 4 ? 0.2f : 0.7f));
            else SnowlandExtras.Mastiff(parts, place, default, 160, 1, lying: n == 7);
        }
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            Vector3 crane = At("Crane"), bharal = At("Bharal"), marmot = At("Marmot"), eagle = At("Eagle"), herd = new(yard.X + 1.8f, 0.45f, yard.Y + 0.5f);
            return
            [
                From(crane, 1.5f, 1.25f, 0.6f), From(bharal, 1.5f, 1.2f, 3.4f), From(marmot, 1.2f, 1.2f, 3.4f), From(eagle, 3, 1.2f, 3.4f),
                From(herd, 3.6f, 1.15f, 0), From(herd + new Vector3(1.4f, 0, 0), 1.7f, 1.25f, 0.3f), From(herd, 3.6f, 1.15f, 0, 18.5f), From(herd, 3.6f, 1.15f, 0, 21),
                From(crane, 14, 1.1f, 3.4f), From(bharal, 14, 1.15f, 3.4f), From(eagle, 14, 1.3f, 3.4f), From(herd, 14, 1.1f, 0.4f),
            ];
        }
    }

    /// <summary>
    /// An animal that is not found gives the origin, so its look then shows the middle of the map
    /// instead of failing.
    /// </summary>
    Vector3 At(string kind) => Island.Object.Find("Highland " + kind)?.Position ?? default;
}
