/*
 * Runs a snowland island on a frame loop without the interface and tests festival pieces, prayer
 * drums and sill lamps against edits, undo, saving and a change of world. The constructor builds
 * the scene and finds the festival and motion objects. Tests then aim the camera, act, let time
 * pass and read counts or shader globals. Scene and shader globals are static, so Dispose clears
 * the scene after each test.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

public sealed class FestivalTests : IDisposable
{
    readonly FrameLoop loop = Wiring.NewLoop();
    readonly Island island;
    readonly HighlandFestivals feast;
    readonly SnowlandMotion motion;
    readonly Camera camera;

    public FestivalTests()
    {
        Scene.Clear();
        Wiring.RegisterScenes();
        island = IslandScene.Build(WorldTheme.Snowland);
        Scene.First<IslandCamera>()!.Enabled = false;
        (feast, motion, camera) = (HighlandFestivals.Of(island)!, island.Object.Get<SnowlandMotion>()!, Scene.MainCamera!);
        Pass(1);
    }

    public void Dispose() => Scene.Clear();

    /// <summary>
    /// Steps by a tenth of a second. The slack of 0.01 keeps rounding in the sum from adding a
    /// step: Pass(1) runs ten.
    /// </summary>
    void Pass(float seconds)
    {
        for (var t = 0f; t < seconds - 0.01f; t += 0.1f) loop.Run(0.1f);
    }

    /// <summary>
    /// Lets time pass before it asks, so half a second runs even if the island still counts as up
    /// to date. It has no limit and ends only when the rebuild does.
    /// </summary>
    void Settle()
    {
        do Pass(0.5f); while (!island.UpToDate);
    }

    void Paint(Tool tool, Vector3 at) => island.World.Paint(tool, Grid.Rectangle(Grid.Cell(at.X), Grid.Cell(at.Z), 1, 1));

    Vector3 On(float x, float z) => new(x, island.Terrain.HeightAt(x, z), z);

    /// <summary>Looks at a point from some way off; it is then in the middle of the picture.</summary>
    Vector2 LookAt(Vector3 p, Vector3 from)
    {
        camera.Object.Position = p + from;
        camera.Object.Rotation = Rotation.Look(-from);
        return new Vector2(camera.PixelWidth, camera.PixelHeight) / 2;
    }

    /// <summary>
    /// The first entry of the push array holds the place of the drum in X, Y and Z and its angle in
    /// W.
    /// </summary>
    static float Angle => ShaderGlobals.Array("_SnowDrumPush")[0].W;
    static float Pushed => ShaderGlobals.Float("_SnowDrumCount");

    [Fact]
    public void ADrumTappedTwiceGoesOnFromWhereItIs()
    {
        var at = On(14.5f, -20.5f);
        var row = new HouseParts();
        // The first axle lies on the axis the piece is turned about, so the turn of 30 degrees
        // leaves that drum straight above the piece's position.
        for (var n = 0; n < 7; n++) row.drums.Add(new PrayerDrum { axle = new Vector3(0.3f * n, 0.1f, 0), low = 0, high = 0.2f, radius = 0.05f });
        var piece = new SceneObject("Piece") { Position = at, Rotation = Rotation.Euler(0, 30, 0) };
        motion.AddDrums(piece, row);
        var brush = Scene.First<Brush>();

        var tap = LookAt(at + new Vector3(0, 0.1f, 0), new Vector3(0, 0.3f, -2));
        Assert.True(motion.TapDrum(brush, camera, tap));
        Pass(0.3f);
        var before = Angle;
        // Well between rest and two full turns, so the drum is caught while it moves.
        Assert.InRange(before, 1, 2 * MathF.Tau - 1);
        Assert.True(motion.TapDrum(brush, camera, tap));
        // The new push starts at the angle reached, less whole turns: 8 would go on from about
        // 1.717. The drum does not jump, and its entry is used again instead of a second one.
        Assert.Equal(before % MathF.Tau, Angle, 0.001f);
        Assert.Equal(1, Pushed);
        Assert.Equal(new Vector4(at + new Vector3(0, 0.1f, 0), 0), ShaderGlobals.Array("_SnowDrumPush")[0] with { W = 0 });
        Pass(2.4f);
        Assert.Equal(0, Pushed);

        // Whatever stands before it takes the tap.
        island.Placed.Add(new() { frame = Matrix4x4.Translate(at - new Vector3(0, 0, 1)), size = Vector3.One });
        Assert.False(motion.TapDrum(brush, camera, tap));
        // No drum is turning here, so the row of seven is pushed from rest: six are accepted and
        // the seventh is refused.
        Assert.Equal([true, true, true, true, true, true, false], Enumerable.Range(motion.DrumCount - 7, 7).Select(motion.PushDrum));
    }

    [Fact]
    public void DrumsOutlastAnEditOfTheTown()
    {
        var (drums, burners) = (motion.DrumCount, motion.SourceCount);
        Assert.True(drums > 6 && burners > 1);
        // Two edits, each followed by a rebuild, show drums or burners that are lost or registered
        // twice.
        for (var n = 0; n < 2; n++)
        {
            Paint(Tool.Tree, On(14.5f + 2 * n, -20.5f));
            Settle();
        }
        Assert.Equal((drums, burners), (motion.DrumCount, motion.SourceCount));
    }

    [Fact]
    public void LampsBelongToTheirHouse()
    {
        // Cutting the key at its last dot groups houses of one row: a.1 and a.2 both give a. Two
        // neighbours are needed, to show that a lamp stays with its own house.
        var row = island.Placed.OfType<HighlandLot>().Where(static l => l.sill is not null).GroupBy(static l => l.key[..l.key.LastIndexOf('.')]).First(static g => g.Count() > 1).Take(2).ToArray();
        Assert.Equal("窗台的酥油灯亮了", Tap(row[0]));
        Assert.Equal("窗台的酥油灯亮了", Tap(row[1]));
        Assert.Equal(2, feast.LampCount);
        // Lighting a lamp is a step in the world's history, so one undo takes back the second lamp
        // and leaves the first.
        island.World.Undo();
        Settle();
        Assert.Equal(1, feast.LampCount);

        // Another house in its place has a sill of its own.
        island.World.EditHouse(row[0].key, static s => s.reroll++);
        Pass(0.1f);
        Assert.Equal(1, feast.LampCount);
        Settle();
        Assert.Equal(1, feast.LampCount);

        var stored = island.World.ToJson();
        // The house was rebuilt, so it is looked up by its anchor cell; the lot in row is the old
        // one. Tapping a burning lamp puts it away.
        Assert.Equal("收起酥油灯", Tap(island.Placed.OfType<HighlandLot>().First(l => l.anchorCell == row[0].anchorCell)));
        Assert.Equal(0, feast.LampCount);
        Assert.True(island.World.FromJson(stored));
        Settle();
        Assert.Equal(1, feast.LampCount);

        string Tap(HighlandLot lot)
        {
            // Views the sill from outside, in the house's own directions, and passes on just the
            // message.
            feast.TapLamp(camera, LookAt(lot.sill!.Value, lot.frame.Vector(new Vector3(0, 0.1f, 0.5f))), out var message);
            return message;
        }
    }

    [Fact]
    public void APieceGoesWithItsGround()
    {
        Vector3 slope = On(18.5f, 3), plain = On(14.5f, -20.5f);
        LookAt(slope, new Vector3(-1, 2, -8));
        // Kind 1 is the thangka, which is refused on the plain; kind 2 is the chema table, which
        // is accepted there.
        Assert.False(feast.Celebrate(1, plain, camera, out var message));
        Assert.Equal("请在没有房树遮挡的山坡展佛", message);
        Assert.True(feast.Celebrate(1, slope, camera, out _));
        Assert.True(feast.Celebrate(2, plain, camera, out _));
        Pass(0.1f);
        Paint(Tool.House, plain);
        Pass(0.1f);
        // A house on the table's ground removes the table and leaves the thangka on the slope.
        Assert.Equal((true, false), (feast.ShowingThangka, feast.ShowingChema));
        Paint(Tool.Tree, island.Object.Find("Shoton timber rack")!.Position);
        Pass(0.1f);
        Assert.False(feast.ShowingThangka);
    }

    /// <summary>It goes beside the house, before it, or stays where it is wanted when the house hides everything around.</summary>
    [Theory]
    [InlineData(1, 1, -1.2f, 0)]
    [InlineData(20, 1, 0, -1.8f)]
    [InlineData(20, 8, 0, 0)]
    public void ATableIsSetWhereNoHouseHidesIt(float width, float depth, float x, float z)
    {
        var plain = On(14.5f, -20.5f);
        LookAt(plain, new Vector3(0, 2, -6));
        // The camera looks along positive z, so this box stands between it and the wanted place.
        // The three sizes leave room beside it, in front of it, or nowhere near.
        island.Placed.Add(new() { frame = Matrix4x4.Translate(plain - Vector3.UnitZ), size = new Vector3(width, 1, depth) });
        Assert.True(feast.Celebrate(2, plain, camera, out _));
        var off = island.Object.Find("Losar chema offering")!.Position - plain;
        Assert.Equal((x, z), (MathF.Round(off.X, 3), MathF.Round(off.Z, 3)));
    }

    [Fact]
    public void PapersFlyWhileAStreetIsBeingBuilt()
    {
        // A static switch that would outlive the test, hence the finally block.
        Island.SliceAlways = true;
        try
        {
            for (var n = 0; n < 12; n++) Paint(Tool.House, On(14.5f + n, -20.5f));
            for (var n = 0; n < 10; n++) loop.Run(1 / 60f);
            LookAt(On(14.5f, -24.5f), new Vector3(-1, 2, -4));
            Assert.True(feast.Celebrate(0, On(14.5f, -24.5f), camera, out _));
            var papers = island.Object.Find("Highland wind offerings")!.Get<MeshRenderer>()!.Mesh!;
            var first = papers.Version;
            loop.Run(1 / 60f);
            // Shows that the street is still unfinished in this frame; otherwise the rise in the
            // version would prove nothing about building and flying at once.
            Assert.False(island.UpToDate);
            Assert.True(papers.Version > first);
        }
        finally { Island.SliceAlways = false; }
    }

    [Fact]
    public void NothingOfAFestivalFollowsIntoAnotherWorld()
    {
        var slope = On(18.5f, 3);
        LookAt(slope, new Vector3(-1, 2, -8));
        Assert.True(feast.Celebrate(1, slope, camera, out _));
        Assert.True(motion.PushDrum(0));
        Pass(0.2f);
        // The globals and the light must first be in use, or finding them at zero later would mean
        // nothing.
        Assert.True(Pushed > 0 && ShaderGlobals.Float("_SnowCraftSeconds") > 0);
        Assert.True(Light(slope) > 0);

        Scene.Clear();
        Assert.Equal((0, 0), (Pushed, ShaderGlobals.Float("_SnowCraftSeconds")));
        IslandScene.Build();
        Pass(1);
        Assert.Equal(0, Light(slope));
        Assert.Null(HighlandFestivals.Of(Scene.First<Island>()));

        static float Light(Vector3 p)
        {
            var map = (Texture)ShaderGlobals.Texture("_LampLight")!;
            // Maps world coordinates from -48 to 48 onto the texture. On a map 192 wide and high,
            // (18.5, 3) falls on texel (133, 102). The factor 4 steps over the channels, and the
            // first is read.
            var (x, z) = ((int)((p.X + 48) / 96 * map.Width), (int)((p.Z + 48) / 96 * map.Height));
            return (float)map.Pixels<Half>()[4 * (x + map.Width * z)];
        }
    }
}
