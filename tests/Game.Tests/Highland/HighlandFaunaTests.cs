/*
 * Lets the highland's animals live on a newly built snowland island and checks how they answer
 * paint strokes, yard pieces, herders, walkers and taps. The constructor clears the scene, builds
 * the island, lets a second pass and empties the yards. A test then seats its own animals with
 * SyncYard, runs time through Pass and reads the positions of the scene objects. The scene is
 * static, so it is cleared again after each test.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

public class HighlandFaunaTests : IDisposable
{
    static readonly string[] walkers = ["Crane", "Bharal", "Marmot"];

    readonly FrameLoop loop = Wiring.NewLoop();
    readonly Island island;
    readonly HighlandFauna fauna;

    public HighlandFaunaTests()
    {
        Scene.Clear();
        Wiring.RegisterScenes();
        island = IslandScene.Build(WorldTheme.Snowland);
        fauna = island.Object.Get<HighlandFauna>()!;
        Pass(1);
        // Those of the streets' scenes stay out of the way.
        fauna.SyncYard(null, null);
    }

    public void Dispose() => Scene.Clear();

    void Pass(float seconds)
    {
        // Time goes in whole frames of 0.1: Pass(0.2f) runs two of them, and a shorter time than
        // one frame still runs one.
        for (var t = 0f; t < seconds; t += 0.1f) loop.Run(0.1f);
    }

    /// <summary>
    /// Yard animals carry "yard" in their name, so "yard Yak" finds the object "Highland yard Yak".
    /// </summary>
    SceneObject Animal(string name) => island.Object.Find("Highland " + name)!;

    /// <summary>On the open plain south of the lake.</summary>
    Matrix4x4 Plain(float dx = 0, float dz = 0, float yaw = 0)
    {
        // The height is read after the shift, so a seat moved by dx and dz still lies on the
        // ground.
        float x = 14.5f + dx, z = -20.5f + dz;
        return Matrix4x4.TRS(new Vector3(x, island.Terrain.HeightAt(x, z), z), Rotation.Euler(0, yaw, 0), Vector3.One);
    }

    void Paint(Tool tool, Vector3 at, int wide)
    {
        int i = Grid.Cell(at.X), j = Grid.Cell(at.Z);
        // Halving drops the remainder, which centres an odd width on the cell: 3 covers i - 1 to i
        // + 1, and 1 covers just i.
        island.World.Paint(tool, Grid.Rectangle(i - wide / 2, j - wide / 2, wide, wide));
        Pass(2);
    }

    [Fact]
    public void TheCraneOfANewHighlandLivesBetweenItsLakes() =>
        Assert.InRange(Vector3.Distance(new Vector3(-10.5f, 0.35f, 0.5f), Animal("Crane").Position), 0, 2.5f);

    [Fact]
    public void OnlyAnEditWhereAnAnimalLivesMovesIt()
    {
        var before = Array.ConvertAll(walkers, k => Animal(k).Position);
        Paint(Tool.Tree, Plain().Translation, 3);
        // The animals go about their lives during the two seconds of the stroke, so a drift of up
        // to 0.6 does not count as being moved.
        for (var n = 0; n < walkers.Length; n++) Assert.InRange(Vector3.Distance(before[n], Animal(walkers[n]).Position), 0, 0.6f);

        var marmot = Animal("Marmot").Position;
        Paint(Tool.Water, marmot, 9);
        Assert.True(Vector3.Distance(marmot, Animal("Marmot").Position) > 3);
        Assert.All(walkers, k => Assert.True(island.Terrain.HeightAt(Animal(k).Position.X, Animal(k).Position.Z) > 0));
    }

    [Fact]
    public void NobodyWalksTailFirst()
    {
        // Each looks another way than its yard.
        fauna.SyncYard(null, [.. new[] { 1, 4, 5, 6, 7 }.Select((coat, n) => new HerdSeat(coat, Plain(n, 0, 75 * n), Plain(n)))]);
        Pass(0.1f);
        // Those of the village rest while its yards have animals.
        var all = island.Object.Children.Where(o => o.Name.StartsWith("Highland ", StringComparison.Ordinal) && o.Active && o.Get<SkinnedMeshRenderer>() is not null).ToList();
        // The count guards the filter above: an animal that was hidden or had lost its renderer
        // would otherwise slip through unchecked.
        Assert.Equal(9, all.Count);
        var gone = all.ToDictionary(o => o, _ => 0f);
        for (var n = 0; n < 400; n++)
        {
            var before = all.ConvertAll(o => o.Position);
            loop.Run(0.1f);
            for (var i = 0; i < all.Count; i++)
            {
                var step = (all[i].Position - before[i]) with { Y = 0 };
                // A step of almost no length has no useful direction, so a resting animal is not
                // judged in this frame.
                if (step.Length() < 1e-4f) continue;
                gone[all[i]] += step.Length();
                // The dot product is 1 when an animal walks straight ahead and -1 when it walks
                // backwards; 0.9 leaves about 26 degrees for turning.
                Assert.True(Vector3.Dot(Maths.Normalise(step), Maths.Normalise(all[i].Forward with { Y = 0 })) > 0.9f, $"{all[i].Name} at {n}");
            }
        }
        // An animal that stood still for all 40 seconds would have passed the loop without one
        // check, so each must have covered some ground.
        Assert.All(gone, g => Assert.True(g.Value > 0.5f, $"{g.Key.Name} has gone {g.Value}"));
    }

    [Fact]
    public void AYardAnimalGoesWithItsPiece()
    {
        var piece = new SceneObject("Piece") { Position = Plain().Translation };
        fauna.SyncYard(piece, [new HerdSeat(6, Matrix4x4.Translate(new(0.5f, 0, 0)), Matrix4x4.Identity)]);
        var dog = Animal("yard Mastiff");
        Pass(0.2f);
        var offset = dog.Position - piece.Position;
        piece.Position += new Vector3(3, 1, 0);
        // Called by hand instead of through Pass, so that no time goes by in which the dog could
        // walk and change its offset.
        fauna.OnAfterFrame();
        Assert.InRange(Vector3.Distance(offset, dog.Position - piece.Position), 0, 1e-4f);

        // The next build has the same seat, and the dog goes on living.
        fauna.SyncYard(piece, [new HerdSeat(6, Matrix4x4.Translate(new(0.5f, 0, 0)), Matrix4x4.Identity)]);
        Assert.True(dog.Alive());
        // Hiding the piece only hides its animal, while destroying the piece ends the animal too;
        // both show after the next frame.
        piece.Active = false;
        Pass(0.1f);
        Assert.False(dog.Active);
        piece.Destroy();
        Pass(0.1f);
        Assert.False(dog.Alive());
    }

    [Fact]
    public void AYakWalksAwayFromItsHerder()
    {
        fauna.SyncYard(null, [new HerdSeat(0, Plain(), Plain())]);
        var yak = Animal("yard Yak");
        Pass(0.1f);
        var (start, behind) = (yak.Position, yak.Position - Vector3.UnitZ);
        Assert.Equal(0.5f, fauna.HerdBellAt(start + new Vector3(4, 9, 0)), 0.001f);
        // The point behind lies 1 from the yak, so a reach of 0.9 misses it and one of 1.5 finds
        // it.
        Assert.False(fauna.NearbyYak(behind, 0.9f, true, out _));
        Assert.True(fauna.NearbyYak(behind, 1.5f, true, out var point));
        Assert.Equal(start, point);
        Pass(3);
        // The herder is on the -z side, so walking away shows as a gain in z.
        Assert.Equal(0.19f, yak.Position.Z - start.Z, 0.01f);

        var far = start - new Vector3(0, 0, 4);
        Assert.True(fauna.NearbyYak(far, 5, false, out _));
        // The house stands halfway along the 4 between herder and yak. The yak is still within the
        // reach of 5, but is no longer found.
        Paint(Tool.House, start - new Vector3(0, 0, 2), 1);
        Assert.False(fauna.NearbyYak(far, 5, false, out _));
    }

    [Fact]
    public void AWalkerPassesBesideAnAnimal()
    {
        fauna.SyncYard(null, [new HerdSeat(0, Plain(), Plain())]);
        // Start and goal lie 1 to either side of the yak, so the straight way leads right through
        // it.
        Vector3 yak = Animal("yard Yak").Position, at = yak - Vector3.UnitX, goal = yak + Vector3.UnitX;
        var nearest = 1f;
        // 150 steps of 0.02 make 3, against a straight way of 2. That leaves room for the detour
        // and ends the loop if the walker gets stuck.
        for (var n = 0; n < 150 && Vector3.Distance(at, goal) > 0.02f; n++)
        {
            at += Maths.Normalise(goal - at) * 0.02f;
            at += fauna.Aside(at, goal, 0.02f);
            nearest = MathF.Min(nearest, Vector3.Distance(at, yak));
        }
        // The lower bound shows that the walker did not go through the yak, the upper one that it
        // made no wide detour.
        Assert.InRange(nearest, 0.25f, 0.35f);
        Assert.InRange(Vector3.Distance(at, goal), 0, 0.02f);
        // A walker whose goal is the animal itself is not pushed aside, as it could not get there
        // otherwise.
        Assert.Equal(default, fauna.Aside(at, yak, 0.02f));
    }

    [Fact]
    public void ATapReachesTheAnimalThatCanBeSeen()
    {
        fauna.SyncYard(null, [new HerdSeat(4, Plain(), Plain())]);
        Pass(0.2f);
        var sheep = Animal("yard Sheep").Get<SkinnedMeshRenderer>()!;
        Assert.True(Tap(new Vector3(0.5f, 0.7f, 0)));
        Pass(0.5f);
        float[] leap = [.. Enumerable.Range(0, 4).Select(sheep.Shape)];
        Assert.Contains(leap, static w => w > 50);
        // Another tap from its other side does not turn the leap round.
        Assert.True(Tap(new Vector3(-0.5f, 0.7f, 0)));
        // No frame runs between reading the weights and the second tap, so they must be exactly
        // equal.
        Assert.Equal(leap, Enumerable.Range(0, 4).Select(sheep.Shape));
        Pass(1.5f);
        Assert.All(Enumerable.Range(0, 4), i => Assert.Equal(0, sheep.Shape(i)));

        Assert.False(Tap(new Vector3(0.5f, 0.7f, 0), beside: new Vector3(2, 0, 0)));
        // A box 1 wide, centred 1.5 along x, hides the sheep from a camera 3 away on that side and
        // leaves the other side open.
        island.Placed.Add(new() { frame = Plain(1.5f), size = new(1, 1, 1) });
        Assert.False(Tap(new Vector3(3, 0.7f, 0)));
        Assert.True(Tap(new Vector3(-3, 0.7f, 0)));

        bool Tap(Vector3 from, Vector3 beside = default)
        {
            var camera = Scene.MainCamera!;
            // The camera looks straight back at this point, so a tap in the middle of the screen
            // lands on it, or next to the sheep when beside is given.
            var at = sheep.Object.Position + new Vector3(0, 0.1f, 0) + beside;
            camera.Object.Position = at + from;
            camera.Object.Rotation = Rotation.Look(-from, Vector3.UnitZ);
            return fauna.Respond(Scene.First<Brush>(), camera, new Vector2(App.ScreenWidth, App.ScreenHeight) / 2);
        }
    }

    [Fact]
    public void EveryKindHasAVoice()
    {
        // Indexed by the value of the kind, so a new kind needs its length at the same place here.
        int[] lengths = [24696, 15215, 19845, 11466, 19845, 19845, 16097];
        foreach (var kind in Enum.GetValues<HighlandSpecies>())
        {
            var clip = HighlandWildCalls.Get(kind);
            var samples = clip.Samples().Left.AsSpan(0, clip.Frames);
            Assert.Equal(lengths[(int)kind], samples.Length);
            float loudest = 0;
            foreach (var s in samples) loudest = MathF.Max(loudest, MathF.Abs(s));
            // The lower bound rules out a silent voice, and the upper one keeps the peaks below
            // full scale.
            Assert.InRange(loudest, 0.2f, 0.94f);
        }
    }
}
