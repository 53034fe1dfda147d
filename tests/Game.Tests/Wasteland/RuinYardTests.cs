using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What lies between the ruins: it stands on its ground, stays where it is, and burns only in a few places.</summary>
public sealed class RuinYardTests : IDisposable
{
    readonly Island island = IslandScene.Build(WorldTheme.Wasteland);

    public void Dispose() => Scene.Clear();

    void Paint(Tool tool, int i, int j, int width, int depth)
    {
        island.World.BeginStroke();
        island.World.Apply(tool, Grid.Rectangle(i, j, width, depth), StreetDensity.Original, CellBiome.Default);
        island.World.EndStroke();
    }

    [Fact]
    public void NothingHangsInTheAirAndNothingFarAwayMoves()
    {
        Paint(Tool.Path, 24, 40, 44, 2);
        Paint(Tool.Path, 45, 24, 1, 40);
        Paint(Tool.House, 24, 42, 21, 14);
        Paint(Tool.House, 46, 42, 21, 14);
        Paint(Tool.House, 24, 30, 21, 10);
        island.Rebuild();
        Assert.True(WastelandTown.Lots.Count >= 100, $"only {WastelandTown.Lots.Count} lots");
        var before = WastelandTown.Pieces.ToList();
        foreach (var piece in before)
        {
            var above = piece.at.Y - WastelandDressing.GroundY(island.Terrain, piece.at.X, piece.at.Z);
            // On a roof or on a wall something may be higher.
            var holds = WastelandTown.Lots.Exists(l => MathF.Abs(l.at.X - piece.at.X) < l.size.X / 2 + 0.15f && MathF.Abs(l.at.Z - piece.at.Z) < l.size.Z / 2 + 0.15f);
            Assert.True(above < 0.07f || holds, $"{piece.id} hangs {above:0.00} above the ground at {piece.at}");
            Assert.True(above > -0.35f, $"{piece.id} lies {-above:0.00} below the ground at {piece.at}");
        }

        Paint(Tool.Tree, 70, 70, 3, 3);
        Paint(Tool.House, 74, 20, 2, 2);
        island.Rebuild();
        var after = WastelandTown.Pieces.Select(static p => (p.key, p.id, p.at, p.yaw)).ToHashSet();
        Assert.DoesNotContain(before, p => !after.Contains((p.key, p.id, p.at, p.yaw)));
    }

    [Fact]
    public void TheGroundMapOfTheLastStrokeWins()
    {
        island.Rebuild();
        foreach (var i in (int[])[30, 40, 50])
        {
            Paint(Tool.House, i, 45, 4, 4);
            WastelandGroundMap.Build(island.World, island.Terrain);
        }
        var wanted = WastelandGroundMap.Compute(new WastelandGroundMap.Snapshot(island.World, island.Terrain));
        Assert.True(SpinWait.SpinUntil(() =>
        {
            WastelandGroundMap.Poll();
            return ShaderGlobals.Texture("_WlGroundMap") is Texture map && map.Pixels<WastelandGroundMap.Share>().SequenceEqual(wanted);
        }, TimeSpan.FromSeconds(30)));
        // Rubble lies at the walls, and none in the open.
        Assert.True(wanted[At(52, 47)].Rubble > 60);
        Assert.Equal(0, wanted[At(60, 60)].Rubble);

        static int At(int i, int j) => 4 * i + 1 + 4 * Grid.N * (4 * j + 1);
    }

    [Fact]
    public void OnlyTheFirstFourBurn()
    {
        island.Rebuild();
        var wrecks = Enumerable.Range(0, 24).Select(n => new WastelandDressing.Thing("apoc.sedan", new Vector3(3 * (n % 6) - 8, 0.35f, 3 * (n / 6) - 6), 20 * n, 0.25f, 0.7f, true)).ToList();
        var alone = wrecks.Where(w => Burning([w]).Count == 1).ToList();
        Assert.True(alone.Count > 4);
        Assert.Equal(alone.Take(4), Burning(wrecks));

        List<WastelandDressing.Thing> Burning(List<WastelandDressing.Thing> things)
        {
            WastelandDressing.Build(island.World, island.Terrain, island.Object, things);
            return things.FindAll(static t => WastelandDressing.Fires.Exists(f => Vector3.Distance(f, t.at) < 1));
        }
    }
}
