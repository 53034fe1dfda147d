/*
 * Moves a hearth in a house of a snowland island, then undoes it, checking that the same piece
 * shifts and that the sheet gains its kit mark and loses it again. Frames run after each change,
 * before the rooms are read.
 */
using Reedhaven.Desktop;

namespace Reedhaven.Game.Tests;

public sealed class HighlandDecoratingTests : PlayedInterface
{
    public override void Dispose()
    {
        base.Dispose();
        // The kind is static, so it has to be put back for the tests that follow.
        Island.Kind = WorldKind.WaterTown;
    }

    [Fact]
    public void AMovedHearthStaysAHearthAndCanBeTakenBack()
    {
        var island = IslandScene.Build(WorldTheme.Snowland);
        Frames(3);
        var rooms = island.Placed.Select(p => Interiors.Open(island, p, Interiors.View.Open)).First(static it => it?.items.Exists(static i => i.id == "sn_hearth") == true)!;
        var name = Hearth().name;
        var before = Hearth().c;

        rooms.Move(Hearth(), Hearth().room, before + new Vector3(0.03f, 0, 0), 0);
        Frames(1);
        // From now on the sheet knows whose pieces its changes are about
        Assert.True(rooms.HighlandKit);
        Assert.Equal("highland.1", rooms.spec.Get("in:kit"));
        Assert.Equal((name, before.X + 0.03f), (Hearth().name, Hearth().c.X), (a, b) => a.Item1 == b.Item1 && MathF.Abs(a.Item2 - b.Item2) < 0.011f);

        island.World.Undo();
        Frames(1);
        Assert.Equal(before, Hearth().c);
        Assert.False(rooms.spec.Has("in:kit"));

        // Looked up afresh at each call, so it reads the list as the move or the undo has left it.
        Interiors.Item Hearth() => rooms.items.Find(static i => i.id == "sn_hearth")!;
    }
}
