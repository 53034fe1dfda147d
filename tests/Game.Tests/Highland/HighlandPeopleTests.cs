/*
 * Brings small highland villages to life and checks what their people do, say and hold, then rakes
 * a tray of grain on its own. The village tests share one painted map and the seed-like numbers
 * passed beside it. A test makes a Village, lets time pass with Live, and reads the people through
 * the village or its Town. The village is disposed at the end of the test, while the grain test
 * puts its objects straight into the scene and clears that last.
 */
namespace Reedhaven.Game.Tests;

public class HighlandPeopleTests
{
    /// <summary>
    /// The rows have 18 characters each, and the '=' cells at columns 6 and 12 join the two long
    /// '=' rows. The tests that make a village share this map, so a change here shifts which people
    /// and tasks they meet.
    /// </summary>
    static readonly string[] shore =
    [
        "..................",
        ".####.#####.#####.",
        "==================",
        "..####=.####=.###.",
        "......=.....=.....",
        "==================",
        "                  ",
        "                  ",
    ];

    /// <summary>
    /// The caller owns the village and has to dispose it. Models are taken before the town is
    /// switched off and on, so that the bodies made on enabling come after them.
    /// </summary>
    static Village Open()
    {
        var v = new Village(WorldTheme.Snowland, 9, shore);
        v.Town.TakeModels();
        // Everybody gets a body anew.
        v.Town.Enabled = false;
        v.Town.Enabled = true;
        v.Live(0.1f);
        return v;
    }

    [Fact]
    public void TheSamePaintingHasTheSamePeople()
    {
        Assert.Equal(People(), People());

        // Builds a whole village on each call, so the two texts agree only if the same map and
        // number lead to the same people after the same 20 of time. The check for emptiness keeps
        // two empty villages from passing as equal.
        static string People()
        {
            using var v = new Village(WorldTheme.Snowland, 9, shore);
            v.Live(20);
            Assert.NotEmpty(v.People);
            return v.Describe();
        }
    }

    [Fact]
    public void PeopleWorkWhereThereIsRoomAndWaterAndPutEverythingDownAgain()
    {
        using var v = Open();
        var w = v.Island.World;
        Dictionary<string, int> seen = [];
        v.Live(150, watch: () =>
        {
            foreach (var person in v.People)
            {
                // People without a villager body, or whose hands are not enabled at this moment,
                // have no task to judge and are passed over.
                if (person.Find("Villager")?.Get<VillagerIK>() is not { Enabled: true } hands) continue;
                var task = hands.task;
                var things = person.Children.Count(static o => o.Name is "Hand implement" or "Work station" && o.Active);
                if (task == Townsfolk.HighlandTask.None) Assert.Equal(0, things);
                // Who works with all their weight keeps both feet where they are, and nobody else.
                var planted = task is Townsfolk.HighlandTask.Dry or Townsfolk.HighlandTask.Herd or Townsfolk.HighlandTask.Churn;
                if (hands.Object.Get<MotionPlayer>() is { } body) Assert.Equal(planted ? 1 : 0, body.Goal(Limb.LeftFoot).PositionWeight);

                if (task == Townsfolk.HighlandTask.None) continue;

                var name = task.ToString();
                var at = person.Position;
                // The cell to be judged is not always the one a person stands in: for a
                // prostration it lies 0.27 ahead. A carrier with four things out and a pot below
                // 0.01 is judged at the pot and counted as "Fill" instead of "Carry".
                if (task == Townsfolk.HighlandTask.Prostrate) at += 0.27f * person.Forward;
                // The rope between the hands is only there while the pot is let down.
                else if (task == Townsfolk.HighlandTask.Carry && things == 4 && person.Find("Work station")!.Position is { Y: < 0.01f } pot) (name, at) = ("Fill", pot);
                seen[name] = seen.GetValueOrDefault(name) + 1;
                // "Fill" is the one name that must lie over water; the others need land. Both
                // checks turn the same point into a cell, so a place just over a cell's edge is
                // judged by the neighbour.
                Assert.Equal(name == "Fill" ? Ground.Water : Ground.Land, w.G(Grid.Cell(at.X), Grid.Cell(at.Z)));
                Assert.True(w.F(Grid.Cell(at.X), Grid.Cell(at.Z)) != Feature.House, $"{name} from {person.Position} at {at}");
            }
        });
        // Guards against a run in which nobody worked and the checks above had nothing to test.
        // Herd is missing from the list, so it may go unseen without failing.
        Assert.Empty(((string[])["Carry", "Fill", "Turn", "Dry", "Churn", "Prostrate"]).Except(seen.Keys));
    }

    [Fact]
    public void EverybodyHasANameAndWordsOfTheHighland()
    {
        using var v = new Village(WorldTheme.Snowland, 12, shore);
        HashSet<string> titles = [], lines = [];
        foreach (var role in Enum.GetNames<Townsfolk.Role>())
        {
            // A village this small need not have somebody of each role; the range of titles below
            // sets how many may be missing.
            if (v.Town.SomeoneOfRole(role) is not { } who) continue;
            Assert.True(v.Town.Describe(who, out var name, out var title, out var doing, out _) && name != "" && doing != "");
            titles.Add(title);
            // Repeated lines fall together in the set, so asking eight times per person still
            // counts distinct wordings only.
            for (var turn = 0; turn < 4; turn++) lines.UnionWith([v.Town.Says(who, turn), v.Town.BubbleLine(who, turn)]);
        }
        Assert.Empty(titles.Except(["牧民", "转经老人", "背水姑娘", "喇嘛", "集市商贩", "牧村孩子", "马帮脚夫"]));
        Assert.InRange(titles.Count, 5, 7);
        // With 5 titles this allows 10 to 13 different lines: about two for each title, and a few
        // to spare.
        Assert.InRange(lines.Count, 2 * titles.Count, 2 * titles.Count + 3);
    }

    [Fact]
    public void GrainsNeverLieInEachOtherNorLeaveTheTray()
    {
        var grain = new SceneObject("Tray").Add<HighlandDryingGrain>();
        grain.Fill(new Material(Shader.Find("Reedhaven/Creature")!));
        var mesh = grain.Object.Get<MeshRenderer>()!.Mesh!;
        var laid = mesh.Get<Vector3>(VertexAttribute.Position);
        var rake = new SceneObject("Rake");
        // The stroke repeats after about 57 steps and the sideways drift after about 170, so 600
        // steps make some ten strokes over three and a half drifts. The rake stays within 0.25 of
        // the middle in x and between -0.45 and -0.19 in z.
        for (var n = 0; n < 600; n++)
        {
            var (sin, cos) = MathF.SinCos(n * 0.11f);
            rake.LocalPosition = new Vector3(0.25f * MathF.Sin(n * 0.037f), 0.65f, -0.32f + 0.13f * sin);
            rake.LocalRotation = Rotation.Euler(0, 12 * cos, 0);
            grain.Sweep(rake);
        }
        var raked = mesh.Get<Vector3>(VertexAttribute.Position);
        Assert.NotEqual(laid, raked);
        Assert.All(raked, static p => Assert.True(MathF.Abs(p.X) < 0.33f && MathF.Abs(p.Z) < 0.18f, p.ToString()));

        // Vertices lie grain after grain with the same number each, so grain a owns the slice that
        // begins at a * size. This number must match what Fill lays, or the slices would cut
        // across grains.
        const int Grains = 84;
        var size = raked.Length / Grains;
        for (var a = 0; a < Grains; a++)
            for (var b = 0; b < a; b++) Assert.True(Apart(raked.AsSpan(a * size, size), raked.AsSpan(b * size, size)), $"{a} and {b}");

        // Filling again must undo the raking exactly, in the same mesh, without leaving a trace of
        // where the grains had been pushed.
        grain.Fill(grain.Object.Get<MeshRenderer>()!.Material!);
        Assert.Equal(laid, mesh.Get<Vector3>(VertexAttribute.Position));
        Scene.Clear();

        // Seen from above there is a line between them.
        static bool Apart(ReadOnlySpan<Vector3> a, ReadOnlySpan<Vector3> b)
        {
            // Tries 60 directions, 3 degrees apart; half a turn is enough because the opposite
            // direction gives the same answer. Grains that only touch count as apart, and a pair
            // that could be parted only between two steps counts as overlapping.
            for (var turn = 0; turn < 180; turn += 3)
            {
                var (sin, cos) = MathF.SinCos(turn * Maths.Radians);
                var (fromA, toA) = Extent(a, new Vector3(cos, 0, sin));
                var (fromB, toB) = Extent(b, new Vector3(cos, 0, sin));
                if (toA <= fromB || toB <= fromA) return true;
            }
            return false;
        }

        static (float, float) Extent(ReadOnlySpan<Vector3> all, Vector3 along)
        {
            // The range starts inside out so that the first point sets both ends.
            var (from, to) = (float.MaxValue, float.MinValue);
            foreach (var p in all) (from, to) = (MathF.Min(from, Vector3.Dot(p, along)), MathF.Max(to, Vector3.Dot(p, along)));
            return (from, to);
        }
    }
}
