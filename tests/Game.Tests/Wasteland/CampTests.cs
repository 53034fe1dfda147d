/*
 * Checks what placed pieces do in the living wasteland: walls break, drums draw survivors, lights
 * and turrets reach the lost. The constructor builds a world with one street and a block of
 * houses, and the tests place pieces through the BuildLab with Put and let time pass with Live.
 * They then read the static counts and lists of WastelandLife, WastelandOutpost and
 * WastelandZombies, or the models under "Outposts". As that state is static, Dispose restores
 * Quiet and clears the scene.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

/// <summary>What the player places in the wasteland: walls that fall, drums that burn, survivors, lights and turrets.</summary>
public sealed class CampTests : IDisposable
{
    readonly FrameLoop loop = new();
    readonly Island island;
    readonly DayNight clock;
    readonly BuildLab lab;

    /// <summary>
    /// The order matters: the land is erased before street and houses are painted on it, the
    /// terrain is rebuilt from the result, and Quiet is set before the first step runs.
    /// </summary>
    public CampTests()
    {
        Scene.Clear();
        island = IslandScene.Build(WorldTheme.Wasteland);
        Fill(Tool.Erase, 18, 18, 60, 60);
        Fill(Tool.Path, 26, 46, 40, 1);
        Fill(Tool.House, 28, 40, 14, 5);
        island.Rebuild();
        WastelandLife.Quiet = true;
        clock = Scene.First<DayNight>()!;
        lab = Scene.First<BuildLab>()!;
        Live(0.3f);
    }

    public void Dispose()
    {
        WastelandLife.Quiet = false;
        Scene.Clear();
    }

    void Fill(Tool tool, int i, int j, int width, int depth) => island.World.Paint(tool, Grid.Rectangle(i, j, width, depth));

    /// <summary>
    /// The hour is set back to noon before every step, so however long a test waits, it stays day.
    /// </summary>
    void Live(float seconds)
    {
        for (var n = 0; n < seconds * 10; n++)
        {
            clock.hour = 12;
            loop.Run(0.1f);
        }
    }

    /// <summary>
    /// Adopt leaves the new piece selected, which is how it is found here. Its flags are set before
    /// time passes, so the world first meets the piece as free or lit. The returned piece is live:
    /// tests move, light or scale it later.
    /// </summary>
    BuildLab.LabProp Put(string id, int i, int j, bool free = false, bool lit = false)
    {
        lab.Adopt(id, new Vector2(Grid.CellX(i), Grid.CellZ(j)), 0, 1, null);
        var p = lab.pieces.sel!;
        (p.free, p.lit) = (free, lit);
        Live(0.8f);
        return p;
    }

    /// <summary>
    /// Delete works on the selection, so the piece is selected first; the wait lets the world
    /// notice that it is gone.
    /// </summary>
    void Remove(BuildLab.LabProp p)
    {
        lab.pieces.sel = p;
        lab.pieces.Delete();
        Live(0.8f);
    }

    /// <summary>
    /// Looked up at each use, because a test may clear the scene and build another.
    /// </summary>
    SceneObject Outposts => Scene.First<WastelandOutpost>()!.Object.Find("Outposts")!;

    /// <summary>
    /// The bodies under "Outposts" are the survivors; the list is a snapshot of where they are now.
    /// </summary>
    List<Vector3> People()
    {
        var bodies = new List<Humanoid>();
        Outposts.GetAll(bodies);
        return bodies.ConvertAll(static b => b.Object.Position);
    }

    [Fact]
    public void NineBlowsFellAWallAndOpenItsCells()
    {
        var fence = Put("td.TD_Fence_A_4m_01", 50, 56, free: true);
        Put("wl.extra.spikestrip", 50, 60, free: true);
        lab.Unpick();
        Live(1.2f);
        // The spike strip counts as a wall as well, so there are two, and one must remain when the
        // fence falls.
        Assert.Equal((2, 2), (WastelandLife.HandCounts().Walls, lab.pieces.Joined));
        var at = new Vector3(fence.c.X, 0, fence.c.Y);
        // Counting from 1 leaves the wall one blow short of falling. These land 0.9 to the side
        // and count; the five from 1.1 away do not, or the wall would already be down below.
        for (var n = 1; n < WastelandLife.Holds; n++) WastelandLife.Struck(at + new Vector3(0.9f, 0, 0));
        // Too far away to hit it
        for (var n = 0; n < 5; n++) WastelandLife.Struck(at - new Vector3(1.1f, 0, 0));
        Live(0.8f);
        Assert.Equal(2, WastelandLife.HandCounts().Walls);

        WastelandLife.Struck(at);
        Live(0.8f);
        Assert.Equal((1, 1), (WastelandLife.HandCounts().Walls, lab.pieces.Joined));
        var fallen = WastelandLife.FindLive("Fallenwall")!;
        var parts = new List<MeshRenderer>();
        fallen.GetAll(parts);
        // Its up axis is nearly level, so the wall is tipped by more than 84 degrees.
        Assert.True(fallen.Up.Y < 0.1f);
        Assert.All(parts, static part => Assert.False(part.ForcedOff));
        // It lies on the ground that is raised under it.
        island.World.Sculpt(fence.c, fence.c, 8, SculptMode.Hill, 1);
        island.Rebuild();
        Live(0.8f);
        // First the ground must really have risen, then the fallen wall must lie within 0.1 of the
        // piece's new height.
        Assert.True(fence.go!.Position.Y > 0.6f);
        Assert.InRange(fallen.Position.Y - fence.go.Position.Y, 0, 0.1f);
        // The fallen model belongs to the placed piece and goes with it.
        Remove(fence);
        Assert.Null(WastelandLife.FindLive("Fallenwall"));
    }

    /// <summary>The ring is narrower than two cells, and no wall fills one.</summary>
    [Fact]
    public void ANarrowRingHoldsTheLostUpUntilAWallFalls()
    {
        var middle = new Vector3(Grid.CellX(50), 0, Grid.CellZ(52));
        // Four walls stand 0.8 from the middle, two along each direction, and close a square
        // around it.
        foreach (var (x, z, yaw) in ((float, float, float)[])[(0, 0.8f, 0), (0, -0.8f, 0), (0.8f, 0, 90), (-0.8f, 0, 90)])
        {
            lab.Adopt("td.TD_Concrete_Wall_10m", new Vector2(middle.X + x, middle.Z + z), yaw, 1, null);
            lab.pieces.sel!.free = true;
        }
        Live(1);
        Assert.Equal(4, WastelandLife.HandCounts().Walls);
        // Waits at most 400 rounds of a second and stops as soon as a wall is down.
        for (var n = 0; n < 400 && WastelandLife.HandCounts().Walls == 4; n++)
        {
            // The larger of the two axis distances makes this a square of 0.7 around the middle,
            // just inside the walls. It is checked only while all four stand.
            Assert.DoesNotContain(WastelandZombies.Everybody, z => z.Here && MathF.Max(MathF.Abs(z.At.X - middle.X), MathF.Abs(z.At.Z - middle.Z)) < 0.7f);
            // The call is repeated every round so that the lost keep being drawn to the middle and
            // go on at the walls.
            WastelandZombies.Alert(middle, 16, 3);
            Live(1);
        }
        Assert.Equal(3, WastelandLife.HandCounts().Walls);
    }

    [Fact]
    public void ADrumThatIsPutOutLosesFireLightAndSurvivors()
    {
        // The world has lights of its own perhaps, so only the difference from this count is
        // judged.
        var before = Light.All.Count;
        // A free drum burns only when lit: placed unlit it has no fire, no light and no company.
        // Lighting it brings one fire, one light and two survivors.
        var drum = Put("wl.extra.brazier", 50, 56, free: true);
        Assert.Equal((0, 0, before), (WastelandLife.HandCounts().Fires, People().Count, Light.All.Count));
        drum.lit = true;
        Live(0.8f);
        Assert.Equal((1, 2, before + 1), (WastelandLife.HandCounts().Fires, People().Count, Light.All.Count));
        drum.lit = false;
        Live(0.8f);
        Assert.Equal((0, 0, before), (WastelandLife.HandCounts().Fires, People().Count, Light.All.Count));
        Assert.Null(WastelandLife.FindLive("Drumfire"));
    }

    [Fact]
    public void FireAndSurvivorsFollowTheDrumAndTheGround()
    {
        var drum = Put("wl.extra.brazier", 50, 56, free: true, lit: true);
        // The piece is moved directly, without the lab's tools, and its fire and people must come
        // after it.
        drum.c += new Vector2(3, 0);
        Live(1.2f);
        Gathered();
        island.World.BeginStroke();
        for (var n = 0; n < 4; n++) island.World.Sculpt(drum.c, drum.c + Vector2.UnitX, 3, SculptMode.Hill, 0.6f);
        island.World.EndStroke();
        island.Rebuild();
        Live(1.2f);
        // Makes sure that the hill exists; on flat ground the second look would only repeat the
        // first.
        Assert.True(island.Terrain.HeightAt(drum.c.X, drum.c.Y) > 0.6f);
        Gathered();

        // The fire must be exactly where the drum's model is. The two survivors stand on the
        // ground at their own places, not at the drum's height, and within 0.6 of it.
        void Gathered()
        {
            Assert.Equal(drum.go!.Position, WastelandLife.FindLive("Drumfire")!.Position);
            var people = People();
            Assert.Equal(2, people.Count);
            Assert.All(people, p =>
            {
                Assert.Equal(WastelandDressing.GroundY(island.Terrain, p.X, p.Z), p.Y, 0.01f);
                Assert.True(Vector2.Distance(drum.c, new Vector2(p.X, p.Z)) < 0.6f);
            });
        }
    }

    [Fact]
    public void SixSurvivorsAtMostSitOnFreeLand()
    {
        Fill(Tool.Water, 51, 54, 2, 6);
        island.Rebuild();
        // These pieces are not free, and the three drums count as fires without being lit. The
        // first stands right beside the water.
        BuildLab.LabProp[] anchors = [Put("wl.extra.brazier", 50, 56), Put("apoc.barrel-red", 43, 45), Put("td.TD_Tent_01", 56, 62), Put("wl.extra.brazier", 60, 56)];
        Assert.Equal((3, 6), (WastelandLife.HandCounts().Fires, People().Count));
        AllFree();
        Remove(anchors[1]);
        // The three anchors that are left still fill all six places.
        Assert.Equal(6, People().Count);

        // Who would sit in a new pond goes elsewhere.
        Fill(Tool.Water, 49, 55, 1, 3);
        island.Rebuild();
        Live(0.8f);
        AllFree();

        void AllFree() => Assert.All(People(), p => Assert.NotEqual(Ground.Water, island.World.G(Grid.CellOnMap(p.X), Grid.CellOnMap(p.Z))));
    }

    [Fact]
    public void ATurretAndABeamReachTheLost()
    {
        Assert.False(WastelandOutpost.HasSearchlights);
        // Someone on their feet, on land and not yet busy is chosen, so that light and turret are
        // placed in a column where they can reach somebody.
        var first = WastelandZombies.Everybody.First(static z => z is { Stands: true, Afloat: false, act: WastelandZombies.Do.Wander or WastelandZombies.Do.Sway });
        var tower = Put("wl.extra.searchlight", Grid.CellOnMap(first.At.X), 49);
        Assert.True(WastelandOutpost.HasSearchlights);
        WastelandOutpost.AimSearchlights(first.At, 2);
        Live(0.6f);
        Assert.Contains(WastelandZombies.Everybody, static z => z.reel > 0);
        Remove(tower);
        Assert.False(WastelandOutpost.HasSearchlights);

        // Nobody trips before the turret stands, so any trip afterwards comes with it. Put already
        // lets 0.8 seconds pass, which is time enough.
        Assert.DoesNotContain(WastelandZombies.Everybody, static z => z.trip > 0);
        Put("wl.extra.autoturret", Grid.CellOnMap(first.At.X), 52);
        Assert.Contains(WastelandZombies.Everybody, static z => z.trip > 0);
    }

    /// <summary>Pieces grow when they are placed, and the player may make them smaller.</summary>
    [Fact]
    public void ASearchlightShinesFromItsHead()
    {
        lab.Adopt("wl.extra.searchlight", new Vector2(4, 4), 0, 1, null);
        var tower = lab.pieces.sel!;
        // Growth is made to begin now, and after two seconds the head must be at full height.
        tower.born = (float)Clock.SceneTime;
        Live(2);
        // The full height is the catalogue's size times its scale. At half the piece's scale the
        // head must come down to half of that, measured from the tower's own foot.
        var height = lab.catalog!.Find(tower.id) is { } e ? e.size.Y * e.scale : 0;
        Assert.Equal(height, Head(), 0.02f);
        tower.scale = 0.5f;
        Live(2);
        Assert.Equal(height / 2, Head(), 0.02f);

        float Head() => Outposts.Find("Searchlight")!.Find("Head")!.Position.Y - tower.go!.Position.Y;
    }

    [Fact]
    public void SurvivorsSayOneLineAfterTheOther()
    {
        Put("wl.extra.brazier", 50, 56);
        var camera = Scene.MainCamera!;
        var who = People()[0];
        (camera.Object.Position, camera.Object.Rotation) = (who + new Vector3(0, 1, -2), Rotation.Look(new Vector3(0, -1, 2)));
        var at = camera.ToScreen(who + new Vector3(0, 0.15f, 0));
        // Each tap moves the talk on by a line, so the results are stored at once; reading the
        // query again would tap again.
        var lines = Enumerable.Range(0, 7).Select(_ => WastelandOutpost.TapAt(new Vector2(at.X, at.Y), camera)).ToArray();
        // Six different lines, and the seventh tap starts again with the first.
        Assert.Equal((6, lines[0]), (lines.Distinct().Count(), lines[6]));
        Assert.Null(WastelandOutpost.TapAt(new Vector2(at.X, at.Y + 400), camera));
    }

    [Fact]
    public void LeavingTheWorldLeavesNothingBehind()
    {
        // One each of a fire, a beam, a radio mast and a lure, so that every sort has something to
        // clear away.
        foreach (var (id, i) in ((string, int)[])[("wl.extra.brazier", 40), ("wl.extra.searchlight", 45), ("wl.extra.radiotower", 52), ("wl.extra.policecar", 58)]) Put(id, i, 56);
        Scene.Clear();
        // The lights are compared by name, so a failure tells which one was left.
        Assert.Equal(("", (0, 0), false, 0), (string.Join(", ", Light.All.Select(static l => l.Object.Name)), WastelandLife.HandCounts(), WastelandOutpost.HasSearchlights, WastelandOutpost.Night));
        // A blow without a world must pass without an exception.
        WastelandLife.Struck(default);
    }

    [Fact]
    public void SearchlightsForgetTheirAimWithTheWorld()
    {
        // The aim is given far more time than the test takes. If it outlived the scene, the new
        // searchlight would hold still on it instead of turning.
        WastelandOutpost.AimSearchlights(default, 1000);
        Scene.Clear();
        IslandScene.Build(WorldTheme.Wasteland);
        loop.Run(0.1f);
        // The lab from the constructor went with the old scene, so the new one is looked up.
        Scene.First<BuildLab>()!.Adopt("wl.extra.searchlight", new Vector2(4, 4), 0, 1, null);
        Live(1);
        var head = Outposts.Find("Searchlight")!.Find("Head")!;
        var before = head.Rotation;
        Live(1);
        Assert.NotEqual(before, head.Rotation);
    }

    /// <summary>
    /// The level is 0 by day and 1 at night, also after midnight, with a gradual dusk: 18.1 is
    /// about half way.
    /// </summary>
    [Theory]
    [InlineData(12, 0)]
    [InlineData(18.1f, 0.5f)]
    [InlineData(20, 1)]
    [InlineData(3, 1)]
    [InlineData(7, 0)]
    public void FiresAndBeamsFollowTheNight(float hour, float level) => Assert.Equal(level, WastelandOutpost.NightAt(hour), 0.01f);

    /// <summary>Every piece of the catalogue that means something, so that one look shows a wrong one.</summary>
    [Fact]
    public void PiecesCountAsWhatTheyAre()
    {
        // Each piece is asked all seven questions, and those with no answer are dropped. Kinds
        // keep the order of the questions, as in "wall lure", and lines are sorted by character
        // code, so neither catalogue order nor language matters. A new piece with a meaning needs
        // its line at that place in the list.
        var found = lab.catalog!.entries.Select(static e => (e.id, Kinds: string.Join(' ', new (string Name, bool Is)[]
        {
            ("wall", WastelandLife.IsWall(e.id)), ("drum", WastelandLife.IsDrum(e.id)), ("lure", WastelandLife.IsLure(e.id)), ("turret", WastelandOutpost.IsTurret(e.id)),
            ("radio", WastelandOutpost.IsRadioTower(e.id)), ("light", WastelandOutpost.IsTower(e.id)), ("tent", WastelandOutpost.IsTent(e.id)),
        }.Where(static k => k.Is).Select(static k => k.Name)))).Where(static e => e.Kinds != "").Select(static e => $"{e.id}: {e.Kinds}").Order(StringComparer.Ordinal);
        Assert.Equal("""
            apoc.barbed-wire-barrier: wall
            apoc.barrel-red: drum
            apoc.flood-light-tower: light
            apoc.jersey-barrier: wall
            apoc.police-car: wall lure
            apoc.radio-post: lure
            apoc.roadblock@sandbag-nest: wall
            apoc.sandbag-stack: wall
            apoc.toxic-barrel: drum
            apoc.watchtower@checkpoint: light
            city.chain-link-fence: wall
            city.construction-barrier: wall
            city.damaged-chain-link-fence: wall
            city.precast-concrete-fence: wall
            fab.SM_Barrel: drum
            fab.SM_ConcreteBarrier: wall
            ind.industrial-concrete-road-barrier: wall
            ind.industrial-control-tower: radio
            ind.industrial-dirty-barrel: drum
            ind.industrial-striped-barricade: wall
            td.TD_Concrete_Block_01: wall
            td.TD_Concrete_Block_02: wall
            td.TD_Concrete_Block_Lamp: wall
            td.TD_Concrete_Wall_10m: wall
            td.TD_Fence_A_4m_01: wall
            td.TD_Fence_A_4m_02: wall
            td.TD_Fence_A_4m_03: wall
            td.TD_Sandbag_Emplacement: wall
            td.TD_Sandbag_Emplacement_Cube: wall
            td.TD_Tent_01: tent
            td.TD_Tent_Big: tent
            td.TD_Turret_Bastion_Lv.1: turret
            td.TD_Turret_Bastion_Lv.3: turret
            td.Turret_Bastion_Lv.5: turret
            wl.extra.autoturret: turret
            wl.extra.brazier: drum
            wl.extra.policecar: wall lure
            wl.extra.radiotower: radio
            wl.extra.sandbagwall: wall
            wl.extra.searchlight: light
            wl.extra.siren: lure
            wl.extra.spikestrip: wall
            wl.extra.watchtower: light
            """, string.Join('\n', found));
    }
}
