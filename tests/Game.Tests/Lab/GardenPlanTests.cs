/*
 * Lays path cells into a GardenSite by hand and checks which beds, rails and plants the planning
 * makes of the grass between them. Enclose fills site.path, Plan makes one GardenPlan of each
 * stretch of ground the site reports, and the tests compare beds and items. No scene runs, since
 * the site is filled directly.
 */
namespace Reedhaven.Game.Tests;

/// <summary>What grows on a piece of ground, from plain lines.</summary>
public sealed class GardenPlanTests
{
    static readonly LabGarden.BedLook look = new(LabGarden.Fence.Stone, Colours.White, 0);

    /// <summary>Paves a ring around a rectangle of grass.</summary>
    static void Enclose(GardenSite site, float x, float z, float wide, float deep, bool open = false)
    {
        // Starts three cells before the rectangle and ends about 0.2 beyond it, so the ring closes
        // on the far sides too.
        for (var j = -3; j * PathGrid.Cell < deep + 0.2f; j++)
            for (var i = -3; i * PathGrid.Cell < wide + 0.2f; i++)
            {
                // The 0.01 keeps a cell that begins right at the far edge from counting as grass
                // through rounding.
                var inside = i >= 0 && i * PathGrid.Cell < wide - 0.01f && j >= 0 && j * PathGrid.Cell < deep - 0.01f;
                // An open ring loses the whole strip before z, corners included.
                if (!inside && !(open && j < 0)) site.path.Add((PathGrid.At(x) + i, PathGrid.At(z) + j));
            }
    }

    static List<GardenPlan> Plan(GardenSite site) => site.Stretches().ConvertAll(ground => new GardenPlan(site, ground));

    [Theory]
    [InlineData(1, 1, false, 1)]
    [InlineData(0.37f, 0.37f, false, 0)]  // a crumb of grass
    [InlineData(3, 3, false, 0)]        // a meadow
    [InlineData(1, 1, true, 0)]         // nothing closes it
    public void GrassThatIsClosedInBecomesABed(float wide, float deep, bool open, int beds)
    {
        var site = new GardenSite { look = static _ => look };
        Enclose(site, 0, 0, wide, deep, open);
        var plan = Assert.Single(Plan(site));
        Assert.Equal(beds, plan.beds.Count);
        // Four rails go round a bed, so ground without a bed must have none either.
        Assert.Equal(beds * 4, plan.items.Values.Count(static i => i.kind == LabGarden.Kind.Rail));
        Assert.All(plan.items.Values, i => Assert.DoesNotContain((PathGrid.At(i.p.X), PathGrid.At(i.p.Z)), site.path));
    }

    /// <summary>Gardens far apart are planned apart, and each is what it would be alone.</summary>
    [Fact]
    public void TheSameGroundAlwaysGetsTheSameGarden()
    {
        var (here, there, both) = (new GardenSite { look = static _ => look }, new GardenSite { look = static _ => look }, new GardenSite { look = static _ => look });
        foreach (var site in (GardenSite[])[here, both])
        {
            Enclose(site, -30, 4, 1.4f, 1);
            site.houses.Add(new(new Vector2(-28, 5), 30, 1.9f, 0.9f, [new(-28.5f, 4.6f)]));
        }
        foreach (var site in (GardenSite[])[there, both]) Enclose(site, 30, -20, 1, 2);
        // Sorted by key, so only keys and items count and not the order in which the stretches
        // were planned.
        var apart = Plan(here).Concat(Plan(there)).SelectMany(static p => p.items).OrderBy(static i => i.Key);
        var together = Plan(both);
        Assert.Equal(2, together.Count);
        Assert.Equal(apart, together.SelectMany(static p => p.items).OrderBy(static i => i.Key));
    }
}
