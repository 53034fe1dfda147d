/*
 * Checks what the player learns by tapping villagers: who is hit, what they are called and what
 * they say. One village at 11 o'clock is made for each test and disposed after it, and the tests
 * go through the people who are seen in it.
 */
namespace Reedhaven.Game.Tests;

public sealed class TalkTests : IDisposable
{
    readonly Village v = new(11, "##########", "==========", "##########");

    public void Dispose() => v.Dispose();

    /// <summary>
    /// Evaluated anew at each use: every visible model is turned into its person by asking who is
    /// nearest to its place.
    /// </summary>
    IEnumerable<Townsfolk.Person> Everybody => v.People.Where(Village.IsSeen).Select(o => v.Town.NearestTo(o.Position)!);

    [Fact]
    public void ATapOnTheFaceFindsThePersonAndTheirNameStandsAboveIt()
    {
        var eye = new SceneObject("Camera").Add<Camera>();
        var tapped = 0;
        foreach (var who in Everybody)
        {
            Assert.True(v.Town.Describe(who, out var name, out var title, out var doing, out var head));
            Assert.All(new[] { name, title, doing }, Assert.NotEmpty);
            var face = v.People.Single(o => o == v.Town.WalkModel(who)).Find("Head")!.Position;
            Assert.InRange(head.Y - face.Y, 0.02f, 0.08f);

            // Others stand before some
            if (v.People.Count(o => Vector3.Distance(o.Position, Townsfolk.PersonPos(who)) < 0.7f) > 1) continue;
            // The eye stands half a unit before the face, and the tap goes exactly where the face
            // appears on its screen.
            eye.Object.Position = face + new Vector3(0, 0.1f, 0.5f);
            eye.Object.Rotation = Rotation.Look(face - eye.Object.Position);
            var tap = eye.ToScreen(face);
            Assert.Equal(who, v.Town.PersonAt(new Vector2(tap.X, tap.Y), eye, 10));
            tapped++;
        }
        // People in a crowd are skipped above, so at least one must really have been tapped.
        Assert.True(tapped > 0);
        Assert.Null(v.Town.PersonAt(new Vector2(-2000, 0), eye, 10));
    }

    [Fact]
    public void NobodySaysTheSameTwiceRunning()
    {
        var said = "";
        // The old line is passed before the new one is assigned, so neighbours in the sequence are
        // compared, also from one person to the next. The first must not be empty.
        foreach (var who in Everybody)
            for (var turn = 0; turn < 6; turn++) Assert.NotEqual(said, said = v.Town.BubbleLine(who, turn));
    }

    [Fact]
    public void AStrangerGetsEmptyAnswers()
    {
        var stranger = new Townsfolk.Person();
        Assert.False(v.Town.Describe(stranger, out _, out _, out _, out _));
        Assert.Equal("", v.Town.Says(null, 0));
        Assert.Equal(default, Townsfolk.PersonPos(null));
        Assert.Null(v.Town.WalkModel(stranger));
        Assert.Null(v.Town.SomeoneOfRole("King"));
    }
}
