namespace Reedhaven.Shots;

/// <summary>The highland's free animals where they have settled, near by and from afar, by day and at dusk.</summary>
public sealed class HighlandLife : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    /// <summary>They stay where the looks were aimed.</summary>
    public override void Before(Look look) { }

    public override void Build()
    {
        base.Build();
        Live();
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            Vector3 crane = At("Crane"), bharal = At("Bharal"), marmot = At("Marmot"), eagle = At("Eagle");
            return
            [
                From(crane, 1.5f, 1.25f, 0.6f), From(bharal, 1.5f, 1.2f, 3.4f), From(marmot, 1.2f, 1.2f, 3.4f), From(eagle, 3, 1.2f, 3.4f),
                From(crane, 8, 1.15f, 0.6f), From(bharal, 8, 1.2f, 3.4f),
                From(crane, 1.5f, 1.25f, 0.6f, 18.5f), From(bharal, 1.5f, 1.2f, 3.4f, 18.5f),
            ];
        }
    }

    Vector3 At(string kind) => Island.Object.Find("Highland " + kind)?.Position ?? default;
}
