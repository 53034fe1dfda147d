/*
 * Checks how houses are divided into rooms, on a small street drawn as text. Street lays out the
 * town and yields each house with its rooms planned; a test that needs walls or furniture then
 * calls Shell and Furnish itself. One test compares the plans as text written by Describe, one
 * reads the faults that Check reports, and one sends rays from the middle of each room, with
 * Directions and Hits, to find holes in the walls.
 */
namespace Reedhaven.Game.Tests;

public class RoomPlanTests
{
    /// <summary>Where the player's furniture stands depends on every room, its doors and its stair: these houses keep theirs.</summary>
    [Fact]
    public void APaintedStreetKeepsItsRooms()
    {
        // The keys only filter. The lines come in the order of Street and of each house's rooms,
        // so a changed order fails like a changed size.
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
        // Street has already called Plan, on which both the walls and the furniture rest.
        foreach (var house in Street())
        {
            house.Shell();
            house.Furnish();
            // Which rooms lack a piece is the business of the furnishing.
            var faults = house.Check(out _).Split('\n', StringSplitOptions.RemoveEmptyEntries).Where(line => !line.StartsWith("room"));
            Assert.True(!faults.Any(), $"{house.house.key} {house.house.Recipe}: {string.Join('\n', faults)}");
        }
    }

    /// <summary>The back of a surface is not drawn: one turned the wrong way would be a hole into the sky.</summary>
    [Fact]
    public void OneSeesTheStreetThroughOpenFrontsAndNowhereElse()
    {
        // Counts the open fronts looked through, as the second check would pass unnoticed on a
        // street that had none.
        var seen = 0;
        foreach (var house in Street())
        {
            house.Shell();
            // The inner face of the front wall, the plane in which rays are compared with the
            // openings.
            var front = house.blocks[0].z1 - Interiors.Wall;
            foreach (var r in house.rooms)
            {
                var name = $"{house.house.key} {house.house.Recipe} {r.level}{r.kind}";
                // The eye is in the middle of the room, 0.2 above its floor.
                var eye = r.Mid with { Y = r.lo.Y + 0.2f };
                // A ray must meet a surface or cross the front plane within an open front. That
                // front may belong to another room of the house, since one also looks through
                // doorways.
                foreach (var way in Directions(80))
                    Assert.True(Hits(house.joiner.g, eye, way) || house.rooms.Exists(o => o.openings.Exists(o => Open(o) && Near(o, eye + way * ((front - eye.Z) / way.Z)))), $"{name} is open towards {way}");
                foreach (var o in r.openings.Where(Open))
                {
                    // Aims at the middle of the opening, 0.1 below its top. Hits has no limit of
                    // distance, so nothing may stand in the line beyond the front either.
                    Assert.False(Hits(house.joiner.g, eye, new Vector3(o.Mid, o.y1 - 0.1f, front) - eye), $"{name}: something closes the {o.kind}");
                    seen++;
                }
            }
        }
        Assert.True(seen > 5);

        // Only wall 0, the front, can be open to the street; windows, lattices and doors count as
        // closed.
        static bool Open(Interiors.Opening o) => o.wall == 0 && o.kind is Interiors.OK.Open or Interiors.OK.Arch or Interiors.OK.Counter;
        // The margin of 0.02 lets through rays that graze the edge of an opening.
        static bool Near(Interiors.Opening o, Vector3 p) => p.X > o.a0 - 0.02f && p.X < o.a1 + 0.02f && p.Y > o.y0 - 0.02f && p.Y < o.y1 + 0.02f;
    }

    /// <summary>
    /// Spreads n unit vectors evenly over the sphere, the same ones at each call, so a failure can
    /// be repeated.
    /// </summary>
    static IEnumerable<Vector3> Directions(int n)
    {
        for (var i = 0; i < n; i++)
        {
            // Equal steps of height cut a sphere into bands of equal area. The half step keeps
            // clear of the poles: for n = 80, y runs from 0.9875 to -0.9875.
            var y = 1 - 2 * (i + 0.5f) / n;
            // The golden angle, about 137.5 degrees in radians, keeps successive points from
            // lining up.
            var (sin, cos) = MathF.SinCos(2.3999632f * i);
            yield return new Vector3(cos, 0, sin) * MathF.Sqrt(1 - y * y) + new Vector3(0, y, 0);
        }
    }

    /// <summary>
    /// Tells whether the ray from eye along way meets a triangle, by the Möller–Trumbore method.
    /// Only signs and ratios are used, so way need not have unit length.
    /// </summary>
    static bool Hits(GeoBuilder g, Vector3 eye, Vector3 way)
    {
        for (var i = 0; i < g.idx.Count; i += 3)
        {
            Vector3 a = g.pos[g.idx[i]], ab = g.pos[g.idx[i + 1]] - a, ac = g.pos[g.idx[i + 2]] - a;
            var across = Vector3.Cross(way, ac);
            // Positive when the triangle turns its front to the eye, negative for its back, and
            // near zero when it is seen edge on, where the divisions below would fail.
            var facing = Vector3.Dot(ab, across);
            // The pictures and the paper of a window are seen from both sides.
            if (facing < 1e-9f && (g.aux[g.idx[i]].X != (int)Interiors.Kind.Paper || facing > -1e-9f)) continue;
            var from = eye - a;
            var u = Vector3.Dot(from, across) / facing;
            var cross = Vector3.Cross(from, ab);
            var v = Vector3.Dot(way, cross) / facing;
            // u and v place the point within the triangle, and the last term is the distance along
            // the ray: a surface behind the eye does not count.
            if (u >= 0 && v >= 0 && u + v <= 1 && Vector3.Dot(ac, cross) / facing > 0) return true;
        }
        return false;
    }

    /// <summary>
    /// Houses are made one by one as the caller asks for them, with a new Interiors for each, so a
    /// test can furnish one without touching the rooms of another.
    /// </summary>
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
        // The invariant culture keeps the decimal point whatever the machine's language, or the
        // comparison with the written lines would fail. The last three numbers are only counts, so
        // a free place that moves does not show here.
        return FormattableString.Invariant($"{r.block}.{r.level} {r.kind} {r.W:0.00}x{r.Dp:0.00} {doors}{stair}{well} free {r.clear.Count}/{r.posts.Count}/{r.lowClear.Count}");
    }
}
