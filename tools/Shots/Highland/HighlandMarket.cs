/*
 * Pictures the market of a highland town from afar, from close by and from within the street, at
 * several hours. Build finds the market's place and keeps it, and nearly all looks are set
 * relative to it, so Build must run before Looks is read.
 */
namespace Reedhaven.Shots;

/// <summary>The town of the highland's first map, from the view with which it opens down to a doorstep, by day and at night.</summary>
public sealed class HighlandMarket : IslandShot
{
    protected override WorldTheme Theme => WorldTheme.Snowland;

    /// <summary>
    /// Stays at the origin until Build sets it.
    /// </summary>
    Vector3 market;

    public override void Build()
    {
        base.Build();
        var (x, z) = new SnowlandSeedQuarter(Island.World).Market;
        // Half a unit is added both ways to the place found, and the height is that of the land.
        market = new Vector3(x + 0.5f, Grid.LandH, z + 0.5f);
    }

    public override IReadOnlyList<Look> Looks
    {
        get
        {
            var opening = From(market + new Vector3(1.1f, 0.25f, 5.4f), 27.8f, 1.1f, 3.48f, 10);
            var near = From(market + new Vector3(0, 0.4f, 0), 9, 1.05f, 3.6f, 10);
            return
            [
                opening, opening with { Hour = 18.5f }, opening with { Hour = 20 },
                near, near with { Hour = 20 },
                From(market + new Vector3(0, 0.4f, 0), 9, 1.05f, 0.4f, 10),
                From(new Vector3(0, 1.8f, 6), 8, 1.2f, 3.4f, 10),
                new Look(market + new Vector3(-5.5f, 0.32f, 0.1f), market + new Vector3(4, 0.55f, 0)) { FieldOfView = 58, Hour = 10 },
                new Look(market + new Vector3(5.5f, 0.32f, 0.1f), market + new Vector3(-4, 0.55f, 0)) { FieldOfView = 58, Hour = 20 },
            ];
        }
    }
}
