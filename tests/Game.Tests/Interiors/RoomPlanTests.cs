namespace Reedhaven.Game.Tests;

public class RoomPlanTests
{
    /// <summary>Where the player's furniture stands depends on every room, its doors and its stair: these houses keep theirs.</summary>
    [Fact]
    public void APaintedStreetKeepsItsRooms()
    {
        string[] keys = ["row1.26.32", "row1.26.33", "row0.28.25", "row0.28.26", "row1.30.38"];
        Assert.Equal(
        [
            "row1.26.32 0.0 Shop 1.04x0.40 0Planks@-0.36 0Counter@0.00 0Planks@0.36 1Doorway@0.00 free 4/0/0",
            "row1.26.32 0.0 Kitchen 1.04x0.36 0Doorway~@0.00 up@0.41 free 4/2/0",
            "row1.26.32 0.1 Bedroom 0.33x0.78 0Window@-0.37 3Doorway~@0.03 free 1/0/1",
            "row1.26.32 0.1 Sitting 0.35x0.78 0Window@0.00 2Doorway@0.03 3Doorway@0.03 free 2/0/1",
            "row1.26.32 0.1 Store 0.33x0.78 0Window@0.37 2Doorway@0.03 well@0.41 free 2/0/1",
            "row1.26.33 0.0 Living 0.47x0.78 0Arch@0.00 up@0.12 free 2/0/0",
            "row1.26.33 0.1 Bedroom 0.47x0.78 0Small@0.00 well@0.12 free 1/0/1",
            "row0.28.25 0.0 Dining 0.81x0.32 0Lattice@-0.63 0Lattice@-0.21 3Doorway@0.76 free 3/0/0",
            "row0.28.25 0.0 Lobby 0.41x0.32 0Door@0.21 2Doorway@0.76 3Doorway@0.76 1Doorway@0.21 free 4/0/0",
            "row0.28.25 0.0 Store 0.39x0.32 0Lattice@0.63 2Doorway@0.76 free 2/0/0",
            "row0.28.25 0.0 Kitchen 1.64x0.36 1Door@0.21 0Doorway~@0.21 up@-0.82 free 6/3/0",
            "row0.28.25 0.1 Store 0.39x0.70 0Window@-0.64 3Doorway~@0.61 well@-0.82 free 2/0/1",
            "row0.28.25 0.1 Guest 0.41x0.70 0LatticeDoor@-0.21 2Doorway@0.61 3Doorway~@0.61 free 3/0/0",
            "row0.28.25 0.1 Guest 0.41x0.70 0Window@0.21 2Doorway@0.61 3Doorway~@0.61 free 2/0/1",
            "row0.28.25 0.1 Guest 0.39x0.70 0LatticeDoor@0.63 2Doorway@0.61 free 2/0/0",
            "row0.28.25 1.0 Study 0.39x0.74 0Lattice@-0.63 3Doorway@-0.29 up@-0.82 free 3/0/0",
            "row0.28.25 1.0 BackHall 0.84x0.74 0Lattice@-0.21 0Lattice@0.21 2Doorway@-0.29 3Doorway~@-0.29 free 6/2/0",
            "row0.28.25 1.0 Bedroom 0.39x0.74 0Lattice@0.63 2Doorway@-0.29 free 2/0/0",
            "row0.28.25 1.1 Store 0.39x0.74 0Window@-0.57 3Doorway~@-0.47 well@-0.82 free 2/0/1",
            "row0.28.25 1.1 Sitting 0.41x0.74 0Window@-0.05 2Doorway@-0.47 3Doorway@-0.47 free 2/0/1",
            "row0.28.25 1.1 Sitting 0.41x0.74 2Doorway@-0.47 3Doorway~@-0.47 free 2/0/0",
            "row0.28.25 1.1 Bedroom 0.39x0.74 0Window@0.57 2Doorway@-0.47 free 1/0/1",
            "row0.28.26 0.0 TeaRoom 1.37x0.48 0Open@-0.47 0Lattice@0.00 0Lattice@0.47 up@0.57 free 6/2/0",
            "row0.28.26 0.1 TeaRoom 1.37x0.48 0LatticeDoor@-0.47 0LatticeDoor@0.00 0LatticeDoor@0.47 well@0.57 free 8/4/0",
            "row1.30.38 0.0 Kitchen 0.38x0.78 0Window@-0.42 3Doorway~@0.26 up@-0.59 free 2/0/1",
            "row1.30.38 0.0 Hall 0.40x0.78 0Arch@0.00 2Doorway@0.26 3Doorway~@0.26 free 3/0/0",
            "row1.30.38 0.0 Bedroom 0.38x0.78 0Small@0.42 2Doorway@0.26 free 1/0/1",
            "row1.30.38 0.1 Bedroom 0.38x0.78 0Small@-0.42 3Doorway~@0.03 well@-0.59 free 2/0/1",
            "row1.30.38 0.1 Sitting 0.40x0.78 0Window@0.00 2Doorway@0.03 3Doorway@0.03 free 2/0/1",
            "row1.30.38 0.1 Study 0.38x0.78 0Window@0.42 2Doorway@0.03 free 1/0/1",
        ],
        Street().Where(p => keys.Contains(p.house.key)).SelectMany(p => p.rooms.Select(r => $"{p.house.key} {Describe(r)}")));
    }

    [Fact]
    public void NothingStandsInTheWay()
    {
        foreach (var house in Street())
        {
            house.Shell();
            house.Furnish();
            // Which rooms lack a piece is the business of the furnishing.
            var faults = house.Check(out _).Split('\n', StringSplitOptions.RemoveEmptyEntries).Where(line => !line.StartsWith("room"));
            Assert.True(!faults.Any(), $"{house.house.key} {house.house.Recipe}: {string.Join('\n', faults)}");
        }
    }

    /// <summary>Through an open front one sees the room, and from the room the street.</summary>
    [Fact]
    public void NoWallStandsInAnOpening()
    {
        var seen = 0;
        foreach (var house in Street())
        {
            house.Shell();
            foreach (var r in house.rooms)
                foreach (var o in r.openings.Where(o => o.wall < 2 && o.kind != Interiors.OK.Doorway))
                {
                    var b = house.blocks[r.block];
                    var inner = o.wall == 0 ? b.z1 - Interiors.Wall : b.z0 + Interiors.Wall;
                    Assert.False(PlasterAt(house.g, new Vector3(o.Mid, (o.y0 + o.y1) / 2, inner)), $"{house.house.key}: {o.kind} at {o.Mid}");
                    Assert.True(PlasterAt(house.g, new Vector3(o.Mid, o.y1 + 0.01f, inner)), $"{house.house.key}: no wall above {o.kind} at {o.Mid}");
                    seen++;
                }
        }
        Assert.True(seen > 50);
    }

    internal static IEnumerable<Interiors> Street()
    {
        var w = Sketch.Of("", "=====", "#####", "#####", "#####", "==  b", "## ##");
        foreach (var p in Sketch.Town(w).placed)
        {
            var house = new Interiors { house = p, spec = w.House(p.key) };
            house.Plan();
            yield return house;
        }
    }

    /// <summary>Level and kind; width and depth; openings by their wall; where a flight leaves and where one arrives.</summary>
    static string Describe(Interiors.Room r)
    {
        var doors = string.Join(' ', r.openings.Select(o => FormattableString.Invariant($"{o.wall}{o.kind}{(o.curtain ? "~" : "")}@{o.Mid:0.00}")));
        var stair = r.hasStair ? FormattableString.Invariant($" up@{r.stair.X:0.00}") : "";
        var well = r.hasWell ? FormattableString.Invariant($" well@{r.well.X:0.00}") : "";
        return FormattableString.Invariant($"{r.block}.{r.level} {r.kind} {r.W:0.00}x{r.Dp:0.00} {doors}{stair}{well} free {r.clear.Count}/{r.posts.Count}/{r.lowClear.Count}");
    }

    static bool PlasterAt(GeoBuilder g, Vector3 p)
    {
        for (var i = 0; i < g.idx.Count; i += 3)
        {
            if ((int)g.aux[g.idx[i]].X != (int)Interiors.Kind.Plaster) continue;
            Vector3 a = g.pos[g.idx[i]], b = g.pos[g.idx[i + 1]], c = g.pos[g.idx[i + 2]];
            if (MathF.Abs(a.Z - p.Z) > 1e-4f || MathF.Abs(b.Z - p.Z) > 1e-4f || MathF.Abs(c.Z - p.Z) > 1e-4f) continue;
            var (s, t, u) = (Side(a, b), Side(b, c), Side(c, a));
            if (s >= 0 && t >= 0 && u >= 0 || s <= 0 && t <= 0 && u <= 0) return true;
        }
        return false;

        float Side(Vector3 a, Vector3 b) => (b.X - a.X) * (p.Y - a.Y) - (b.Y - a.Y) * (p.X - a.X);
    }
}
