/*
 * Checks that a world with a long history and a fresh one loaded from the same JSON get equal
 * detail plans and meshes. Town does the whole work for either: yards first, then the ground, then
 * the details.
 */
namespace Reedhaven.Game.Tests;

public class TownDetailsTests
{
    /// <summary>Friends who open the same world see the same yards, stalls and lamps, whatever was painted and undone on the way to it.</summary>
    [Theory]
    [InlineData(3, false)]
    [InlineData(11, false)]
    [InlineData(5, true)]
    public void DetailsFollowFromThePaintingAlone(int seed, bool highland)
    {
        var w = new World { snowland = highland };
        w.Activate();
        DemoLayout.Apply(w, pavilions: true);
        var terrain = new IslandTerrain();
        for (var round = 0; round < 4; round++)
        {
            new Painter(w, seed + round).Strokes(12);
            // The stored form rounds heights
            var stored = w.ToJson();
            // The painted world reads its own JSON too, so both start from the same rounded
            // heights.
            Assert.True(w.FromJson(stored));
            var (plan, built) = Town(w);

            var other = new World { snowland = highland };
            Assert.True(other.FromJson(stored));
            other.Activate();
            var (same, again) = Town(other);
            for (var c = 0; c < RowGate.Count; c++) Assert.Equal(plan[c], same[c]);
            Assert.Equal(built, again);
            // The other world was activated last, so this one must be active again before the next
            // strokes.
            w.Activate();
        }

        (DetailPlan, string) Town(World world)
        {
            Houses.FindYards(world);
            terrain.Rebuild(world, world.Embanked(null));
            var P = Sketch.FurnishedBucket();
            Houses.BuildTownDetails(world, terrain, P);
            return (Houses.PlanDetails(world, terrain, P), string.Join('\n', P.Builders.Select(g => $"{g.Count} {g.ContentHash():x}")));
        }
    }
}
