/*
 * Plans and furnishes the insides of highland houses and compares them with the buildings they
 * belong to. Lots paints a row of plots, gives its houses one likeness after another, builds them
 * and yields the lots as they are asked for. One test takes the first lot that suits it, the other
 * goes through all that can be opened. Both depend on the static Island.Kind, which the
 * constructor sets and Dispose sets back around each test.
 */
namespace Reedhaven.Game.Tests;

public sealed class HighlandRoomsTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case and disposes it afterwards. The kind is
    /// static, so without Dispose it would stay Highland for tests that run later. Lots is lazy and
    /// therefore also runs while this kind is set.
    /// </summary>
    public HighlandRoomsTests() => Island.Kind = WorldKind.Highland;
    public void Dispose() => Island.Kind = WorldKind.WaterTown;

    /// <summary>Houses of all kinds and variants, on a narrow and on a wide plot of a deep row and of a shallow one.</summary>
    static IEnumerable<HighlandLot> Lots()
    {
        foreach (var rows in new[] { 1, 2 })
        {
            var w = new World { snowland = true };
            Sketch.Paint(w, ["============", .. Enumerable.Repeat("############", rows), "============"]);
            w.Activate();
            var (cells, front, hasBack) = Sketch.Rows(w)[0];

            List<string> keys = [];
            // Keys are gathered in a walk of their own, because a likeness can only be written to
            // a house whose key is known. The street is walked again after the edits to build the
            // houses with them.
            for (var street = new TibetanHouses.Street(w, cells, front, hasBack); street.Next() is { } house;) keys.Add(house.key);
            for (var slot = 0; slot < 21; slot++)
                for (var variant = 0; variant < 3; variant++)
                {
                    // All houses of the street get the same slot and variant. Over 21 slots, 3
                    // variants and 2 depths this makes 126 streets.
                    foreach (var key in keys) w.EditHouse(key, s => s.Set(Likeness.Key, new Likeness(slot, variant, 7919u * (uint)slot).ToString()));
                    var P = Sketch.Bucket();
                    for (var street = new TibetanHouses.Street(w, cells, front, hasBack); street.Next() is { } house;) house.Build(P);
                    foreach (var lot in P.placed.OfType<HighlandLot>()) yield return lot;
                }
        }
    }

    /// <summary>A narrow storey is one room, unless it was furnished when it still had several.</summary>
    [Theory]
    [InlineData("in:floor/0.1.1", "x")]
    [InlineData("in:p/4", "sn_lamp 0.1.1 0.1 0.1 0")]
    public void AFurnishedStoreyKeepsItsRooms(string slot, string value)
    {
        // Looks for a house whose upper storey is a single bedroom reaching beyond bay 0 when
        // nothing has been saved for it. First throws if there is none, so the test cannot pass
        // without a case.
        var lot = Lots().First(static lot => Interiors.CanOpen(lot) && Upstairs(lot, new HouseSpec()) is [{ kind: Interiors.RK.Bedroom, bay1: > 0 }]);
        var sheet = new HouseSpec();
        sheet.Set(slot, value);
        // Bays count from 0, so a room that ends at bay 2 has to become three rooms once the sheet
        // holds an entry for the inside.
        Assert.Equal(Upstairs(lot, new HouseSpec())[0].bay1 + 1, Upstairs(lot, sheet).Count);

        static List<Interiors.Room> Upstairs(HighlandLot lot, HouseSpec sheet)
        {
            // Each count plans from a new Interiors, so the empty sheet and the furnished one
            // cannot influence each other.
            var rooms = new Interiors { house = lot, spec = sheet };
            rooms.Plan();
            return rooms.rooms.FindAll(static r => r is { block: 0, level: 1 });
        }
    }

    [Fact]
    public void RoomsHaveTheDoorsOfTheirFrontsAndStayWithinTheHouse()
    {
        // Faults are gathered instead of asserted one by one, so a single run shows how widespread
        // a problem is.
        var (opened, beds, bedrooms, faults) = (0, 0, 0, new List<string>());
        foreach (var lot in Lots().Where(Interiors.CanOpen))
        {
            opened++;
            var rooms = new Interiors { house = lot };
            // Rooms have to be planned before they can be furnished; the beds counted below are
            // found through the ids of these rooms.
            rooms.Plan();
            rooms.Furnish();
            var name = $"{lot.likeness.Slot}/{lot.likeness.Variant} {lot.key}";

            var toSleep = rooms.rooms.FindAll(static r => r.kind is Interiors.RK.Bedroom or Interiors.RK.Guest);
            bedrooms += toSleep.Count;
            beds += toSleep.Count(r => rooms.items.Exists(i => i.id == "sn_bed" && i.room == r.id));

            var doors = lot.body!.storeys[0].holes.FindAll(static h => h.wall == 0 && h.Door);
            if (doors.Count == 0) faults.Add($"{name}: no door in front");
            foreach (var door in doors)
            {
                // The walls of a narrow house may cover a jamb
                var jamb = 0.3f * (door.to - door.from);
                // A room's opening may fall short of the door by less than 30 % of its width on
                // either side. For a door from 0.5 to 1.0 it must begin before 0.65 and end after
                // 0.85.
                if (!rooms.rooms.Exists(r => r.level == 0 && r.openings.Exists(o => o.wall == 0 && o.a0 < door.from + jamb && o.a1 > door.to - jamb)))
                    faults.Add($"{name}: the door at {door.from:0.00} does not lead into a room");
            }

            // The wing is block 1 of the plan. A house without wing storeys skips this loop.
            for (var storey = 0; storey < lot.body.wing.Count; storey++)
                if (!rooms.rooms.Exists(r => r.block == 1 && r.level == storey && r.openings.Exists(static o => o.wall > 1 && o.kind == Interiors.OK.Open)))
                    faults.Add($"{name}: no way from the court into the wing's storey {storey}");

            // From the body's place to that of the plot
            var into = lot.frame.Inverse() * lot.body.frame;
            foreach (var r in rooms.rooms)
                foreach (var corner in (ReadOnlySpan<Vector3>)[into.Point(r.lo), into.Point(r.hi)])
                    if (MathF.Abs(corner.X) > lot.size.X / 2 || MathF.Abs(corner.Z) > lot.size.Z / 2) faults.Add($"{name}: a room leaves the plot at {corner}");
            // Check answers in text, and only these three phrases count as faults here. Rewording
            // them there would silence this test.
            foreach (var line in rooms.Check(out _).Split('\n'))
                if (line.Contains("out of") || line.Contains("overlap") || line.Contains("in a doorway")) faults.Add($"{name}: {line}");
        }
        // Keeps the test from passing on a handful of houses if CanOpen became stricter. The share
        // of beds below is strict as well: of 100 bedrooms at least 86 need one.
        Assert.True(opened > 200, $"only {opened} houses could be opened");
        // Some are hardly wider than the stair that leads up into them.
        Assert.True(beds > 0.85f * bedrooms, $"{bedrooms - beds} of {bedrooms} bedrooms have no bed");
        Assert.True(faults.Count == 0, $"{faults.Count} faults\n" + string.Join('\n', faults.Take(30)));
    }
}
