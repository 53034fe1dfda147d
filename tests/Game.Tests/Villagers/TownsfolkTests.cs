/*
 * Checks how villagers live and walk over hours: sleep and lit windows, lasting identity, ways
 * over arches and bridges, and room under a shared roof. Each test paints a sketch into a Village
 * and turns its clock with Live, whose watch callback looks after every tenth of a second. A
 * change to the world counts only once StructureVersion is raised and a step has run.
 */
namespace Reedhaven.Game.Tests;

public class TownsfolkTests
{
    static readonly string[] streets =
    [
        "##########",
        "==========",
        "#### #####",
        "#### #####",
        "==========",
        "##########",
    ];

    [Fact]
    public void PeopleSleepAtNightAndTheirWindowsShowIt()
    {
        using var v = new Village(17, streets);
        // The watchman is left out, so the zero expected at midnight says nothing about him.
        int Outside() => v.People.Count(o => Village.IsSeen(o) && o.Name != "Person Watchman");
        var all = Outside();

        var lit = new HashSet<int>();
        // 350 seconds at 0.02 hours each lead from 17 o'clock to midnight. Lit homes are gathered
        // on the way, because none is lit at the end.
        v.Live(350, rate: 0.02f, watch: () => lit.UnionWith(Townsfolk.LitHomes));
        Assert.NotEmpty(Townsfolk.Residents);
        Assert.All(Townsfolk.Residents, c => Assert.Equal((byte)Feature.House, v.Island.World.feature[c]));
        // The first argument is the larger set: every home with residents must have been lit at
        // some time.
        Assert.Subset(lit, Townsfolk.Residents);

        // Midnight
        Assert.Empty(Townsfolk.LitHomes);
        Assert.Equal(0, Outside());

        // Nine more hours lead to nine in the morning, when about as many are out as at the start.
        v.Live(90, rate: 0.1f);
        Assert.InRange(Outside(), all - 3, all + 3);
    }

    [Fact]
    public void PeopleStayWhoTheyAreUntilTheirWaysChange()
    {
        using var v = new Village(13, streets);
        var before = v.People;
        Set('t', 2, 12);
        // A change below the streets leaves the very same objects in the same order; a street cut
        // through the houses replaces all of them.
        Assert.Equal(before, v.People);
        Set('=', 6, 3);
        Assert.DoesNotContain(v.People, before.Contains);

        v.Town.Enabled = false;
        Assert.Empty(v.People);
        Assert.Empty(Townsfolk.Residents);
        v.Town.Enabled = true;
        v.Live(0.1f);
        Assert.NotEmpty(v.People);

        void Set(char letter, int x, int z)
        {
            Sketch.Set(v.Island.World, Sketch.I + x, Sketch.J + z, letter);
            v.Island.World.StructureVersion++;
            v.Live(0.1f);
        }
    }

    [Fact]
    public void NobodyCutsACornerAndPortersStayOffStairs()
    {
        // An arch joins the banks; the yard on the right touches the street only at a corner.
        using var v = new Village(9,
            "#########  ",
            "=========  ",
            "#### #### =",
            "    b    ##",
            "    b      ",
            "#### ####  ",
            "=========  ",
            "#########  ");
        foreach (var (x, z) in ((int, int)[])[(4, 2), (4, 5)]) Sketch.Set(v.Island.World, Sketch.I + x, Sketch.J + z, '=');
        // This cell meets the end of the street at (8, 1) only diagonally, so it is no way onto
        // it.
        Sketch.Set(v.Island.World, Sketch.I + 9, Sketch.J + 2, '=');
        v.Island.World.StructureVersion++;
        Townsfolk.SetLiveliness(2);
        var onArch = new HashSet<string>();
        // Eight hours pass, from 9 to 17. The name without its first seven characters, "Person ",
        // is the role, so the set holds roles and not people.
        v.Live(200, rate: 0.04f, watch: () =>
        {
            foreach (var o in v.People)
                if (Village.IsSeen(o) && Village.CellOf(o) == Sketch.I + 4 + Grid.N * (Sketch.J + 3)) onArch.Add(o.Name[7..]);
        });
        Townsfolk.SetLiveliness(1);
        // More than three roles must have crossed, or the missing porter would prove nothing.
        Assert.True(onArch.Count > 3, string.Join(' ', onArch));
        Assert.DoesNotContain("Porter", onArch);
    }

    [Theory]
    [InlineData(WorldTheme.WaterTown)]
    [InlineData(WorldTheme.Snowland)]
    public void AWideBridgeIsCrossedOnItsDeck(WorldTheme theme)
    {
        using var v = new Village(theme, 9,
            "#############",
            "=============",
            "   bb        ",
            "   bb        ",
            "   bb        ",
            "=============",
            "#############",
            "=============",
            "      bb     ",
            "      bb     ",
            "      bb     ",
            "      bb     ",
            "      bb     ",
            "      bb     ",
            "=============",
            "#############");
        var plans = Bridges.PlanAll(v.Island.World);
        var crossed = new HashSet<Bridges.Plan>();
        v.Live(200, watch: () =>
        {
            foreach (var o in v.People)
                foreach (var plan in plans)
                {
                    // In the bridge's own space X runs along it from 0 to S and Z across it from
                    // the middle. The last 0.1 at both ends is not judged.
                    var at = plan.inv.Point(o.Position);
                    if (!Village.IsSeen(o) || at.X < 0.1f || at.X > plan.S - 0.1f || MathF.Abs(at.Z) > plan.rows / 2f) continue;
                    Assert.True(MathF.Abs(at.Z) < plan.Deck, $"{o.Name} at {at} beside {plan.Deck}");
                    crossed.Add(plan);
                }
        });
        // Every bridge must have been walked on, so the check above cannot pass for want of
        // people.
        Assert.Equal(plans.Count, crossed.Count);
    }

    [Fact]
    public void UnderOneRoofPeopleStandSideBySide()
    {
        using var v = new Village(11, streets);
        var before = new Dictionary<SceneObject, Vector3>();
        var closest = 1f;
        v.Live(40, watch: Look);
        v.Sky.Set(Weather.Kind.Storm);
        v.Live(60, watch: Look);
        // The lower bound keeps people from standing inside each other. The upper one demands that
        // some pair did stand close; with nobody near, the starting value 1 fails it.
        Assert.InRange(closest, 0.07f, 0.2f);

        // Only people who have not moved since the last step are measured, since walkers may pass
        // closer. Each pair is taken once.
        void Look()
        {
            var standing = v.People.Where(o => Village.IsSeen(o) && before.GetValueOrDefault(o) == o.Position).ToList();
            for (var n = 0; n < standing.Count; n++)
                for (var m = 0; m < n; m++) closest = MathF.Min(closest, Vector3.Distance(standing[n].Position, standing[m].Position));
            before = v.People.ToDictionary(o => o, o => o.Position);
        }
    }
}
