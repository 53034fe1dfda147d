/*
 * Models whole road vehicles in a Sculpture from the measures in a Car. Reading All wraps the
 * makers listed in ahead in a half turn, so they themselves work with the front at +z and the left
 * at -x. Make is the common path: it finds how far the wheels let the body sink, builds body,
 * interior, cabin, doors and ends in that tilted frame, then sets the wheels outside it. The
 * special makers here call Make and add or dent in the car's own coordinates. Skin holds for the
 * shapes drawn after it, so it is set before each group.
 */
namespace Reedhaven.Workshop;

/// <summary>Cars, vans, buses and lorries: a skin over ribs, a tub with seats inside it, a cabin on top and wheels below.</summary>
static class Cars
{
    // The makers below look ahead, all others to −z.
    public static IEnumerable<(string Id, Action<Sculpture> Make)> All => ahead.Select(car => (car.Id, (Action<Sculpture>)(s => { using (s.Turned(180)) car.Make(s); })));

    /// <summary>
    /// Makers in this table put the front of the car at +z and leave the half turn to All. That
    /// goes for the lists spread in at the end as well, which get the same turn; a maker that
    /// turned itself would come out backwards.
    /// </summary>
    static readonly (string Id, Action<Sculpture> Make)[] ahead =
    [
        ("apoc.sedan",                       s => Make(s, new(4.6f, 1.85f, 1.42f, "#7d9299") { Wheels = "ffoo", Panes = ".##x#x", Bonnet = 14, LeftDoor = 11, Wing = "#8e4a3c" })),
        ("td.TD_Sedan_01",                   s => Make(s, new(4, 1.6f, 1.43f, "#93a58c") { Cabin = new(0.72f, 0.35f, -0.98f, -1.3f), Axles = new(1.22f, -1.2f), Nose = 0.86f, Tail = 0.88f, Narrow = 0.84f, Wheels = "obob", Panes = "#x.###" })),
        ("td.TD_Sedan_02",                   SquashedSaloon),
        ("td.TD_Compact",                    s => Make(s, new(3.8f, 1.66f, 1.5f, "#9a5040") { Cabin = new(0.8f, 0.32f, -1.35f, -1.75f), Axles = new(1.2f, -1.2f), Tail = 0.92f, Panes = "#.####" })),
        ("sub.suburban-classic-car",         s => Make(s, new(5.1f, 1.92f, 1.4f, "#7fa39c") { Cabin = new(0.7f, 0.2f, -0.95f, -1.45f), Axles = new(1.6f, -1.5f), Wheel = 0.35f, Tail = 0.93f, Bonnet = float.NaN, Roof = "#cbbf9f", Wheels = "frbb", Panes = "x###.#" })),
        ("apoc.police-car",                  Patrol),
        ("td.TD_Suv",                        s => Make(s, new(4.7f, 1.95f, 1.82f, "#66705a") { Sill = 0.42f, Belt = 1.12f, Nose = 1, Tail = 1.08f, Cabin = new(0.95f, 0.5f, -2.0f, -2.25f), Wheel = 0.4f, Windows = 3, Narrow = 0.84f, Wheels = ".o.o", LeftDoor = float.NaN, Panes = "#x..####" })),
        ("sub.suburban-blue-suv",            LadenEstate),
        ("apoc.overturned-suv",              Overturned),
        ("apoc.pickup-truck",                Pickup),
        ("sub.suburban-pickup-truck",        BoardedPickup),
        ("apoc.cargo-van",                   s => Vans.Closed(s, "#cbbf9f")),
        ("ind.industrial-van",               Vans.Works),
        ("sci.sci-fi-vehicles-cargo-van",    Vans.Caged),
        ("td.TD_Medical_Machine_Broken",     Vans.Ambulance),
        ("sci.sci-fi-vehicles-siege-sedan",  Siege),
        ("td.TD_Trolleybus",                 Buses.Trolleybus),
        ("apoc.school-bus",                  Buses.School),
        ("td.TD_Tram",                       Buses.Tram),
        .. Lorries.All,
        .. Scrappers.All,
        .. Tracked.All,
    ];

    /// <summary>
    /// The wheels come after the tilted frame has been closed, so a flat tyre lowers the body while
    /// the wheels keep to the ground. A corner on bricks sinks by nothing.
    /// </summary>
    public static void Make(Sculpture s, Car c)
    {
        // A flat or missing tyre lets its corner down.
        float left = c.Sinks(0) + c.Sinks(2), right = c.Sinks(1) + c.Sinks(3), front = c.Sinks(0) + c.Sinks(1), rear = c.Sinks(2) + c.Sinks(3);
        // Half the difference of two sums is the mean drop from one side to the other; divided by
        // the distance between the wheels it is a slope, small enough to pass for an angle, and is
        // then turned into degrees. With "ffoo" and wheels of 0.32 each front corner sinks 0.0704,
        // so the pitch is 0.0704 / 2.77, about 1.5 degrees nose down, and the frame drops by the
        // mean of the four corners, 0.035.
        float roll = (left - right) / 2 / (0.85f * c.Width) / Maths.Radians, pitch = (front - rear) / 2 / (c.Axles.X - c.Axles.Y) / Maths.Radians;
        using (s.At(0, -(left + right) / 4, 0, new(pitch, 0, roll)))
        {
            Body(s, c);
            Inside(s, c);
            Cabin(s, c);
            Doors(s, c);
            Ends(s, c);
        }
        for (var i = 0; i < 4; i++) Wheel(s, c, i);
    }

    /// <summary>
    /// Sides, ends and lips leave the top open; the lids and the cabin cover it. Outlines are taken
    /// from Car.Skin, so a change of shape belongs there, and the pieces here follow it.
    /// </summary>
    static void Body(Sculpture s, Car c)
    {
        // Ribs stand close where the wheels cut into the skin.
        List<float> ribs = [-c.Half, -c.Half + 0.08f, -c.Half + 0.32f, c.Cabin.W, c.Cabin.X, 0, c.Half - 0.34f, c.Half - 0.08f, c.Half];
        // Car.Skin cuts the arch at 1.24 wheel radii from the axle. The pairs at 1.23 and 1.245
        // stand just inside and outside that, so the edge comes out nearly upright: with a wheel
        // of 0.32 and a sill of 0.27 the lower edge jumps to 0.37 within 5 mm. Without them the
        // cut would slope away to the next rib.
        foreach (var axle in (ReadOnlySpan<float>)[c.Axles.X, c.Axles.Y])
            foreach (var a in (ReadOnlySpan<float>)[-1.245f, -1.23f, -0.95f, -0.5f, 0, 0.5f, 0.95f, 1.23f, 1.245f]) ribs.Add(axle + a * c.Wheel);
        // An axle close to an end would otherwise put ribs beyond the car and lengthen its skin.
        ribs.RemoveAll(z => MathF.Abs(z) > c.Half);
        ribs.Sort();
        // Ribs that nearly coincide would give slivers. The walk goes backwards so that a removal
        // does not shift ribs still to be compared, and the limit of 0.002 has to stay below the
        // gap of the arch pairs, 0.0048 at a wheel of 0.32.
        for (var i = ribs.Count - 1; i > 0; i--) if (ribs[i] - ribs[i - 1] < 0.002f) ribs.RemoveAt(i);
        float Rib(float v)
        {
            // Equal steps of v land on the ribs one after another, however unevenly these are
            // spaced. At v = 1 the index would be the last rib, which has no successor; the clamp
            // takes the one before it, and the fraction of 1 still gives the last.
            var i = Math.Clamp((int)(v * (ribs.Count - 1)), 0, ribs.Count - 2);
            return Maths.Lerp(ribs[i], ribs[i + 1], v * (ribs.Count - 1) - i);
        }

        s.Skin = Ruined.Painted(c.Paint);
        s.Surface(4, ribs.Count - 1, (u, v) => c.Skin(1, u, Rib(v)));
        // Mirroring in x turns the surface inside out, and running u the other way turns it back.
        s.Surface(4, ribs.Count - 1, (u, v) => c.Skin(-1, 1 - u, Rib(v)));
        // Each end spans from one side's edge to the other and bulges by 0.05 in the middle. The
        // sine is zero at the corners, so it still meets the sides there.
        foreach (var end in (ReadOnlySpan<float>)[1, -1])
            s.Surface(4, 3, (u, v) => Vector3.Lerp(c.Skin(-end, v, end * c.Half), c.Skin(end, v, end * c.Half), u) + new Vector3(0, 0, end * 0.05f * MathF.Sin(u * MathF.PI)));
        // The lip between bonnet or boot and the face below it
        foreach (var end in (ReadOnlySpan<float>)[1, -1])
            for (var i = 0; i < 4; i++)
            {
                float a = i / 4f, b = a + 0.25f;
                Hull.Flat(s, Lip(a, 0), Lip(b, 0), Lip(b, 1), Lip(a, 1), Vector3.UnitY);

                Vector3 Lip(float u, float out_)
                {
                    // With out_ at 0 the lip lies 0.03 inside the end and has the same crown of
                    // 0.035 as a closed lid; with 1 it reaches 0.052 past the end, just over the
                    // bulge of 0.05. Changing either curve alone opens a slit.
                    var edge = c.Skin(1, 1, end * (c.Half - 0.03f * (1 - out_)));
                    var round = MathF.Sin(u * MathF.PI);
                    return new(edge.X * (1 - 2 * u), edge.Y + 0.035f * round * (1 - out_), edge.Z + end * 0.052f * round * out_);
                }
            }
        if (c.Wing is { } other)
        {
            s.Skin = Ruined.Painted(other);
            float z0 = c.Cabin.X - 0.02f, z1 = c.Half - 0.02f;
            // The strange wing lies 0.006 outside the car's own skin, which is still there beneath
            // it; on the same surface the two paints would flicker through each other.
            s.Surface(3, 12, (u, v) => c.Skin(-1, 1 - u, Maths.Lerp(z0, z1, v)) - new Vector3(0.006f, 0, 0));
        }

        Lid(s, c, c.Cabin.X, c.Half - 0.02f, c.Bonnet);
        // A boot needs more than 0.25 behind the foot of the rear window. The compact, 3.8 long
        // with that foot at -1.75, has only 0.15 and gets none.
        if (!c.Bed && c.Cabin.W > -c.Half + 0.25f) Lid(s, c, c.Cabin.W, -c.Half + 0.02f, c.Boot);
    }

    /// <summary>Bonnet or boot, hinged at the cabin; under an open one lies what it covers.</summary>
    static void Lid(Sculpture s, Car c, float hinge, float end, float open)
    {
        // The sign tells bonnet from boot: +1 runs forward from the hinge, -1 backward. It also
        // turns the angle below, so that a positive opening lifts either lid.
        var (way, length) = (MathF.Sign(end - hinge), MathF.Abs(end - hinge));
        if (!float.IsNaN(open))
        {
            s.Skin = Ruined.Painted(c.Paint);
            using (s.At(0, c.Belt, hinge, new(-way * open, 0, 0)))
                s.Surface(4, 3, (u, v) =>
                {
                    // Points are found on the closed car and then moved by belt and hinge, because
                    // the frame turns about its own origin. Without that shift the lid would swing
                    // round the middle of the car.
                    var z = hinge + way * length * v;
                    var edge = c.Skin(1, 1, z);
                    return new Vector3(way * edge.X * (1 - 2 * u), edge.Y - c.Belt + 0.035f * MathF.Cos((2 * u - 1) * MathF.PI / 2), z - hinge);
                }, open > 0);
        }
        // NaN, a lid taken away, is not equal to 0 and goes on to the hollow like an open one;
        // only a closed lid stops here.
        if (open == 0) return;
        s.Skin = Ruined.Dark;
        // The rim keeps 0.03 below the lower of nose and tail, so the same hollow fits under
        // bonnet and boot without standing out of the body.
        float wide = 0.8f * c.Width, floor = c.Sill + 0.14f, rim = MathF.Min(c.Nose, c.Tail) - 0.03f;
        Tub(s, wide, floor, rim, hinge, end);
        if (way < 0) return;
        // Engine, its filter, and the battery
        s.Skin = Ruined.Iron("#5f5a54");
        // The block ends 0.14 below the rim, where the filter is set. The filter is 0.08 high,
        // which leaves 0.06 to the rim.
        s.Block(0, floor, hinge + length * 0.45f, 0.42f, rim - floor - 0.14f, 0.62f);
        s.Skin = Ruined.Painted("#6b5a3e");
        using (s.At(0.02f, rim - 0.14f, hinge + length * 0.45f)) s.Turn(10, (0.17f, 0), (0.17f, 0.07f), (0.001f, 0.08f));
        s.Skin = Ruined.Plastic("#33312c");
        s.Block(-wide * 0.36f, floor + 0.2f, hinge + length * 0.7f, 0.2f, 0.2f, 0.26f);
    }

    /// <summary>An open box, seen from within.</summary>
    public static void Tub(Sculpture s, float wide, float floor, float rim, float z0, float z1)
    {
        // The last argument of each panel points into the box, for the end walls towards the
        // middle between z0 and z1. The two may therefore come in either order, and callers do
        // pass the front end first.
        var w = wide / 2;
        s.Panel(new(-w, floor, z0), new(w, floor, z0), new(w, floor, z1), new(-w, floor, z1), Vector3.UnitY);
        foreach (var x in (ReadOnlySpan<float>)[-w, w]) s.Panel(new(x, floor, z0), new(x, floor, z1), new(x, rim, z1), new(x, rim, z0), new(-x, 0, 0));
        foreach (var z in (ReadOnlySpan<float>)[z0, z1]) s.Panel(new(-w, floor, z), new(w, floor, z), new(w, rim, z), new(-w, rim, z), new(0, 0, (z0 + z1) / 2 - z));
    }

    static void Inside(Sculpture s, Car c)
    {
        float wide = 0.86f * c.Width, floor = c.Sill + 0.06f;
        s.Skin = Ruined.Dark;
        Tub(s, wide, floor, c.Belt, c.Cabin.X, c.Cabin.W);
        // The top of the doors, between the tub and the skin
        s.Skin = Ruined.Plastic("#4a443a");
        // The tub is narrower than the body, 0.86 of its width, and this strip closes the gap that
        // would show through the side windows.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            s.Panel(new(side * wide / 2, c.Belt, c.Cabin.X), c.Skin(side, 1, c.Cabin.X), c.Skin(side, 1, c.Cabin.W), new(side * wide / 2, c.Belt, c.Cabin.W), Vector3.UnitY);
        s.Box(0, c.Belt - 0.06f, c.Cabin.X - 0.16f, wide, 0.16f, 0.32f, Faces.Bottom | Faces.Ends | Faces.Front);

        // Seats in front, benches behind them
        var rows = Math.Max(1, Math.Min(c.Windows, 3));
        // The first row is placed in any case. A later one is dropped when it falls more than 0.4
        // behind the head of the rear window, and what remains is pulled forward to stay 0.2 ahead
        // of it. With the default cabin the rows come to -0.10 and -1.02, and the second moves to
        // -0.75.
        for (var i = 0; i < rows; i++)
        {
            var z = c.Cabin.X - 0.95f - i * 0.92f;
            if (i > 0 && z < c.Cabin.Z - 0.4f) break;
            z = MathF.Max(z, c.Cabin.Z + 0.2f);
            s.Skin = Ruined.Soft(i == 0 ? "#7a5844" : "#6f5040");
            // Two single seats in the first row, one bench in the middle for the rows behind.
            foreach (var x in i == 0 ? (ReadOnlySpan<float>)[-0.24f, 0.24f] : [0])
            {
                var w = (i == 0 ? 0.29f : 0.78f) * c.Width;
                s.Block(x * c.Width, floor + 0.12f, z, w, 0.18f, 0.5f, Faces.Bottom, 0.05f);
                // A front backrest starts at 0.28 above the floor and is cut so that, upright, it
                // ends at least 0.17 below the car's height; low cars get shorter ones. A bench
                // ends 0.06 above the belt.
                using (s.At(x * c.Width, floor + 0.28f, z - 0.22f, new(-14, 0, s.Chance(-3, 3))))
                    s.Block(0, 0, 0, w * 0.96f, i == 0 ? MathF.Min(0.62f, c.Height - floor - 0.45f) : c.Belt - floor - 0.22f, 0.13f, Faces.Bottom, 0.05f);
            }
        }
        s.Skin = Ruined.Rubber;
        using (s.At(-0.24f * c.Width, c.Belt + 0.02f, c.Cabin.X - 0.42f, new(-62, 0, 0))) s.Hoop(0.18f, 0, 0.016f, 10, 3);
    }

    static void Cabin(Sculpture s, Car c)
    {
        var v = c.Cabin;
        // Here t runs from the windscreen, 0, to the rear window, 1, once along the belt and once
        // along the roof. Post joins the two, so side posts take the slant of the windscreen in
        // front and change gradually to that of the rear window.
        float FootAt(float t) => Maths.Lerp(v.X, v.W, t);
        float HeadAt(float t) => Maths.Lerp(v.Y, v.Z, t);
        Vector3 Post(float side, float t, float up) => c.Window(side, up, Maths.Lerp(FootAt(t), HeadAt(t), up));

        // Panes
        Pane(s, c, c.Panes[0], Post(1, 0, 0), Post(-1, 0, 0), Post(-1, 0, 1), Post(1, 0, 1), new(0, 0.6f, 1));
        Pane(s, c, c.Panes[1], Post(-1, 1, 0), Post(1, 1, 0), Post(1, 1, 1), Post(-1, 1, 1), new(0, 0.6f, -1));
        // The first half of the numbers is the left side, the second the right, each from the
        // front. With two windows, i = 3 is the right rear one: t from 0.5 to 1, and its state is
        // the sixth letter of Panes.
        for (var i = 0; i < 2 * c.Windows; i++)
        {
            var side = i < c.Windows ? -1 : 1;
            float t0 = (float)(i % c.Windows) / c.Windows, t1 = t0 + 1f / c.Windows;
            // Side windows beyond the end of Panes count as whole. The first two letters have no
            // such fallback and must be there.
            Pane(s, c, 2 + i < c.Panes.Length ? c.Panes[2 + i] : '#', Post(side, t0, 0), Post(side, t1, 0), Post(side, t1, 1), Post(side, t0, 1), new(side, 0.25f, 0));
        }

        // Posts carry a thin roof with rolled edges.
        s.Skin = Ruined.Painted(c.Paint);
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            // One post more than there are windows. The last is broad, 0.13, unless the car has
            // five windows or more.
            for (var i = 0; i <= c.Windows; i++)
            {
                var t = (float)i / c.Windows;
                var thick = i == 0 ? 0.055f : i == c.Windows && c.Windows < 5 ? 0.13f : 0.07f;
                s.Beam(Post(side, t, -0.02f), Post(side, t, 1), thick, 0.05f, new(side, 0.2f, 0), Faces.Ends);
            }
            s.Beam(Post(side, 0, 0.99f), Post(side, 1, 0.99f), 0.06f, 0.055f, new(side, 0.4f, 0), Faces.Ends);
        }
        s.Skin = Ruined.Painted(c.Roof ?? c.Paint);
        // Half the width at the window heads and 0.03 more, so that the roof hangs over the posts;
        // it also reaches 0.06 beyond them in front and behind.
        var high = c.Width / 2 * c.Narrow + 0.03f;
        s.Surface(4, 4, (x, z) =>
        {
            // The cube keeps the roof nearly flat across and drops it only close to the sides, the
            // square bends it gently along its length. A corner lies 0.095 below the middle.
            float q = 1 - 2 * x, e = 2 * z - 1;
            return new(q * high, c.Height - 0.05f * MathF.Pow(MathF.Abs(q), 3) - 0.045f * e * e, Maths.Lerp(v.Z - 0.06f, v.Y + 0.06f, z));
        }, true);
    }

    static void Pane(Sculpture s, Car car, char state, Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 facing)
    {
        s.Skin = state switch { '=' => Ruined.Painted(car.Paint), '+' => Ruined.Soft("#a98a5f"), _ => Ruined.Glass };
        // Corners go round the pane: a and b below, c above b, d above a. A pane that is gone,
        // '.', draws nothing here and leaves at the next line.
        if (state is '#' or '=' or '+') s.Panel(a, b, c, d, facing);
        if (state != 'x') return;
        // Teeth that still sit in the rubber
        for (var i = 0; i < 4; i++)
        {
            // Each quarter of the lower edge carries one tooth, whose tip goes between 0.1 and
            // 0.55 of the way up. The last two corners of its panel are the same point, which
            // makes it a triangle.
            float t = i / 4f, high = s.Chance(0.1f, 0.55f);
            Vector3 e = Vector3.Lerp(a, b, t), f = Vector3.Lerp(a, b, t + 0.25f), g = Vector3.Lerp(d, c, t + 0.25f * s.Chance());
            s.Panel(e, f, Vector3.Lerp(Vector3.Lerp(e, f, 0.5f), g, high), Vector3.Lerp(Vector3.Lerp(e, f, 0.5f), g, high), facing);
        }
    }

    static void Doors(Sculpture s, Car c)
    {
        var sides = MathF.Min(c.Windows, 2);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Vector3 Out(float u, float z, float off = 0.006f) => c.Skin(side, u, z) + new Vector3(side * off, 0, 0);
            // Two doors at most share a side, and together they take no more than 2.1, even under
            // a longer cabin. By default they run from 0.79 to -1.31, 1.05 each.
            float ahead = c.Cabin.X - 0.06f, behind = MathF.Max(c.Cabin.W, ahead - 2.1f), each = (ahead - behind) / sides;
            var open = side < 0 ? c.LeftDoor : c.RightDoor;
            for (var i = 0; i <= sides; i++)
            {
                var z = ahead - i * each;
                s.Skin = Ruined.Dark;
                s.Surface(1, 3, (u, v) => Out(0.06f + 0.92f * (side > 0 ? 1 - v : v), z + 0.009f * (2 * u - 1)));
                // There is one seam more than there are doors, so the last gets no handle. Neither
                // does a front door that is open or gone, since its handle would float over the
                // hole; NaN counts as not 0 here.
                if (i == sides || i == 0 && open != 0) continue;
                s.Skin = Ruined.Iron("#8f8d86");
                var grip = Out(0.80f, z - each * 0.82f, 0.012f);
                s.Box(grip.X, grip.Y, grip.Z, 0.025f, 0.03f, 0.15f, Faces.None, 0.008f);
            }
            // A trim line is what one sees of a plain side.
            s.Skin = Ruined.Iron("#9a978e");
            if (open == 0) s.Surface(1, 5, (u, v) => Out(0.60f + 0.045f * (side > 0 ? u : 1 - u), Maths.Lerp(behind, ahead, v), 0.010f));
            s.Skin = Ruined.Dark;
            // A closed door keeps its mirror without a draw; an open or missing one keeps it in
            // half the cases.
            if (open == 0 || s.Chance() < 0.5f) s.Box(side * (c.Width / 2 + 0.05f), c.Belt + 0.07f, c.Cabin.X - 0.2f, 0.13f, 0.1f, 0.05f, Faces.None, 0.02f);
            if (open == 0) continue;

            // The hole, and the door on its hinge
            s.Surface(4, 3, (u, v) => Out(0.05f + 0.93f * (side > 0 ? u : 1 - u), Maths.Lerp(ahead - each, ahead, v), 0.014f));
            // A missing door leaves the dark hole drawn just above, and nothing hangs on it.
            if (float.IsNaN(open)) continue;
            s.Skin = Ruined.Painted(c.Paint);
            // Y is cleared because the axis is upright and the heights from Out must stay as they
            // are. Subtracting the hinge puts its line on the axis, and the sign of side makes
            // both doors swing outwards: at 11 degrees the rear edge of a door 1.05 long stands
            // out by about 0.2.
            var hinge = c.Skin(side, 0.5f, ahead) with { Y = 0 };
            using (s.At(hinge.X, 0, hinge.Z, new(0, side * -open, 0)))
                s.Surface(3, 3, (u, v) => Out(0.04f + 0.94f * (side > 0 ? 1 - u : u), Maths.Lerp(ahead - each, ahead, v)) - hinge, true);
        }
    }

    static void Ends(Sculpture s, Car c)
    {
        // A lorry's cabin gets only its front, as its back belongs to what it carries.
        foreach (var end in c.Cab ? (ReadOnlySpan<float>)[1] : [1, -1])
        {
            var (face, high) = (end * (c.Half + 0.045f), end > 0 ? c.Nose : c.Tail);
            // Bumper, hanging where it has come loose
            s.Skin = Ruined.Iron("#94918a");
            using (s.At(0, c.Sill + 0.16f, face + end * 0.03f, new(0, 0, s.Chance() < 0.4f ? s.Chance(-5, 5) : 0)))
                s.Tube([new(-0.47f * c.Width, 0, -end * 0.22f), new(-0.42f * c.Width, 0, 0), new(0.42f * c.Width, 0, 0), new(0.47f * c.Width, 0, -end * 0.22f)], 0.065f, 5);

            // Lamps, one of them a hole
            var blind = s.Chance() < 0.6f ? MathF.Sign(s.Chance(-1, 1)) : 0;
            // In about four of ten cases blind is 0 and matches neither side, so both lamps stay.
            // Otherwise it is -1 or 1 and darkens that one.
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
            {
                s.Skin = side == blind ? Ruined.Dark : Ruined.Lamp(end > 0 ? "#d8d2bd" : "#8c2b1e");
                using (s.At(side * 0.35f * c.Width, high - 0.19f, face - end * 0.035f, new(end * 90, 0, 0)))
                    if (end > 0) s.Turn(10, (0.105f, 0), (0.085f, 0.035f), (0.001f, 0.045f));
                    else s.Box(0, 0, 0, 0.26f, 0.05f, 0.13f, Faces.Bottom, 0.015f);
            }
            s.Skin = Ruined.Dark;
            s.Box(0, high - 0.19f, face - end * 0.01f, end > 0 ? 0.46f * c.Width : 0.3f, 0.13f, 0.03f, end > 0 ? Faces.Back : Faces.Front, 0.01f);
            // The bars of the grille belong to the front alone.
            if (end < 0) continue;
            s.Skin = Ruined.Iron("#8f8d86");
            for (var i = -1; i <= 1; i++) s.Box(0, high - 0.19f + 0.035f * i, face + 0.008f, 0.45f * c.Width, 0.012f, 0.012f, Faces.Back | Faces.Ends, 0);
        }
    }

    static void Wheel(Sculpture s, Car c, int number)
    {
        // Even numbers are left, the first two in front, the same order as in Car.Wheels and in
        // the sums of Make.
        var (side, axle) = (number % 2 == 0 ? -1 : 1, number < 2 ? c.Axles.X : c.Axles.Y);
        var x = side * (c.Width / 2 - 0.13f);
        switch (c.Wheels[number])
        {
            case 'o': Tyres.Wheel(s, x, axle, c.Wheel); break;
            case 'f': Tyres.Wheel(s, x, axle, c.Wheel, flat: true); break;
            // The centre of a bare rim stands at 0.64 of the wheel's radius, which is the radius
            // less the 0.36 that Car.Sinks takes for 'r'. The two numbers must change together.
            case 'r': using (s.At(x, 0.64f * c.Wheel, axle, new(0, 0, -90 * side))) Tyres.Rim(s, c.Wheel, 0.2f); break;
            // Four layers, 0.085 apart and each shifted a little, make a pile 0.335 high. A sunk
            // wheel, '.', has no case of its own and draws nothing.
            case 'b':
                s.Skin = Ruined.Brick();
                for (var i = 0; i < 4; i++) s.Block(x * 0.8f + s.Chance(-0.02f, 0.02f), 0.085f * i, axle + s.Chance(-0.02f, 0.02f), 0.25f, 0.08f, 0.24f, Faces.None, 0.008f);
                break;
        }
    }

    static void Pickup(Sculpture s)
    {
        var c = new Car(5.35f, 2, 1.82f, "#a8897c")
        {
            Sill = 0.42f, Belt = 1.1f, Nose = 1, Tail = 1.1f, Cabin = new(1.0f, 0.55f, -0.35f, -0.5f), Wheel = 0.4f, Windows = 1,
            Axles = new(1.65f, -1.6f), Narrow = 0.84f, Panes = "####", Bed = true
        };
        Make(s, c);
        s.Skin = Ruined.Iron("#77706a");
        // Bed keeps Body from laying a boot lid over this place. The tub begins just behind the
        // cabin's foot at -0.5 and its rim is the car's belt, 1.1; the rails that follow cover its
        // upper edge.
        Tub(s, 1.68f, 0.72f, 1.1f, -0.56f, -2.6f);
        s.Skin = Ruined.Painted(c.Paint);
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) s.Box(side * 0.885f, 1.1f, -1.58f, 0.1f, 0.05f, 2.06f, Faces.Bottom, 0.015f);
        foreach (var z in (ReadOnlySpan<float>)[-0.55f, -2.6f]) s.Box(0, 1.1f, z, 1.8f, 0.05f, 0.08f, Faces.Bottom, 0.015f);
        // What the last owner took along
        s.Skin = Ruined.Wood();
        using (s.At(0.45f, 0.74f, -1.6f, new(6, 4, 0))) foreach (var x in (ReadOnlySpan<float>)[0, 0.22f]) s.Block(x, 0, 0, 0.19f, 0.05f, 1.9f);
        s.Skin = Ruined.Painted("#8e4a3c");
        s.Block(-0.45f, 0.72f, -0.9f, 0.7f, 0.3f, 0.36f, Faces.Bottom, 0.02f);
    }

    static void Siege(Sculpture s)
    {
        var c = new Car(5, 2.0f, 1.6f, "#3f4d5c") { Wheel = 0.4f, Sill = 0.4f, Belt = 1.05f, Nose = 0.94f, Tail = 0.98f, Panes = "####.#" };
        Make(s, c);
        // Plates with slits; the right rear one has fallen off.
        foreach (var (side, front) in ((int, float)[])[(-1, 0.45f), (-1, -0.55f), (1, 0.45f)])
        {
            s.Skin = Ruined.Sheet("#7b7a74");
            // The plates are 0.2 tall and 0.3 apart, which leaves a slit of 0.1 between them.
            foreach (var (y, tall) in ((float, float)[])[(1.14f, 0.2f), (1.44f, 0.2f)])
                using (s.At(side * 0.93f, y, front - 0.1f, new(0, 0, side * 9))) s.Box(0, 0, 0, 0.03f, tall, 0.95f);
            s.Skin = Ruined.Iron();
            foreach (var z in (ReadOnlySpan<float>)[-0.5f, 0.3f]) s.Box(side * 0.955f, 1.1f, front + z, 0.04f, 0.06f, 0.06f);
        }
        s.Skin = Ruined.Iron("#6a5a4d");
        foreach (var x in (ReadOnlySpan<float>)[-0.6f, 0, 0.6f]) s.Beam(new(x, 0.45f, 2.62f), new(x, 1.0f, 2.5f), 0.08f, 0.08f);
        s.Beam(new(-0.95f, 0.72f, 2.58f), new(0.95f, 0.72f, 2.58f), 0.1f, 0.1f);
    }

    /// <summary>A cream saloon on whose roof somebody has stood, its boot open.</summary>
    static void SquashedSaloon(Sculpture s)
    {
        // The count is taken before the car is built, so the dent reaches its vertices and spares
        // whatever the sculpture held before. It must stay ahead of Make.
        var since = s.VertexCount;
        Make(s, new(4, 1.58f, 1.45f, "#cbbf9f")
        {
            Cabin = new(0.78f, 0.36f, -0.9f, -1.25f), Axles = new(1.22f, -1.22f), Nose = 0.84f, Tail = 0.9f, Narrow = 0.82f, LeftDoor = float.NaN,
            Boot = 62, Panes = "x.#.#.", Wheels = "ofoo"
        });
        s.Dent(since, new(0.15f, 1.45f, -0.2f), 0.7f, new(0, -0.17f, 0));
    }

    /// <summary>The patrol's saloon behind a blade of road plates.</summary>
    static void Patrol(Sculpture s)
    {
        // The blade reaches about 3.15 forward, the tail only 2.5 back; the shift brings the whole
        // nearer to the middle. It holds to the end of the method, so numbers below are still the
        // car's own.
        using var back = s.At(0, 0, -0.45f);
        Make(s, new(5, 1.96f, 1.5f, "#3c4a5e") { Cabin = new(0.85f, 0.3f, -1, -1.55f), Axles = new(1.5f, -1.45f), Wheel = 0.35f, Tail = 0.9f, Roof = "#d3cdbb", Panes = "#.####" });
        s.Skin = Ruined.Painted("#d3cdbb");
        // The door panels stand at 0.99, a hair outside the half width of 0.98. The letters are
        // centred on them: 0.63 and 0.27 are the middles of their height and length.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            s.Panel(new(side * 0.99f, 0.42f, 0.74f), new(side * 0.99f, 0.42f, -0.2f), new(side * 0.99f, 0.84f, -0.2f), new(side * 0.99f, 0.84f, 0.74f), new(side, 0, 0));
        Letters.Write(s, "巡逻", -1.0f, 0.63f, 0.27f, 0.3f, "#3c4a5e", 90);
        Letters.Write(s, "巡逻", 1.0f, 0.63f, 0.27f, 0.3f, "#3c4a5e", -90);

        // Bar with its two domes
        s.Skin = Ruined.Iron();
        s.Box(0, 1.53f, -0.3f, 1.1f, 0.05f, 0.2f);
        foreach (var (x, colour) in ((float, string)[])[(-0.36f, "#a33a2c"), (0.36f, "#3c5c8c")])
        {
            s.Skin = Ruined.Lamp(colour);
            using (s.At(x, 1.55f, -0.3f)) s.Turn(10, (0.12f, 0), (0.11f, 0.1f), (0.06f, 0.15f), (0.001f, 0.16f));
        }

        // Blade: three plates on angle iron
        s.Skin = Ruined.Iron("#6a5a4d");
        foreach (var x in (ReadOnlySpan<float>)[-0.6f, 0.6f]) s.Beam(new(x, 0.5f, 2.3f), new(x, 0.5f, 3.1f), 0.1f, 0.1f);
        foreach (var (x, turn, skin) in ((float, float, Skin)[])[(-1.1f, -16, Ruined.Sheet("#7b7a74")), (0, 0, Ruined.Painted("#a88a3c")), (1.1f, 16, Ruined.Sheet("#6d6a60"))])
        {
            s.Skin = skin;
            // Outer plates sit 0.165 further back and turn away by 16 degrees, which gives the
            // blade its bow. At 1.16 wide and 1.1 apart, neighbours still overlap a little.
            using (s.At(x, 0.5f, 3.15f - 0.15f * MathF.Abs(x), new(-12, turn, s.Chance(-2, 2)))) s.Box(0, 0, 0, 1.16f, 0.72f, 0.05f, Faces.None, 0.015f);
        }
    }

    /// <summary>A long estate with a burst suitcase on its rack.</summary>
    static void LadenEstate(Sculpture s)
    {
        Make(s, new(5, 2, 1.68f, "#6f8894")
        {
            Sill = 0.4f, Belt = 1.06f, Nose = 0.98f, Tail = 1.04f, Cabin = new(0.85f, 0.4f, -2.1f, -2.4f), Axles = new(1.6f, -1.5f), Wheel = 0.39f,
            Windows = 3, Narrow = 0.84f, Roof = "#cbbf9f", Panes = ".##x###x", Wheels = "oorf", Bonnet = 6
        });
        s.Skin = Ruined.Iron("#97948b");
        foreach (var x in (ReadOnlySpan<float>)[-0.7f, 0.7f]) s.Rod(new(x, 1.73f, 0.2f), new(x, 1.73f, -2), 0.022f, 5);
        // Bars at 0.1, -0.55, -1.2 and -1.85 stay within the rails, which run from 0.2 to -2.
        for (var i = 0; i < 4; i++) s.Rod(new(-0.72f, 1.71f, 0.1f - 0.65f * i), new(0.72f, 1.71f, 0.1f - 0.65f * i), 0.018f, 4);
        s.Skin = Ruined.Soft("#8a5f42");
        using (s.At(0.15f, 1.74f, -0.9f, new(0, 17, 0)))
        {
            s.Block(0, 0, 0, 0.78f, 0.12f, 0.5f, Faces.None, 0.03f);
            using (s.At(0, 0.12f, 0.25f, new(-38, 0, 0))) s.Block(0, 0, -0.25f, 0.78f, 0.06f, 0.5f, Faces.None, 0.02f);
            s.Skin = Ruined.Soft("#c9beab");
            s.Block(0.05f, 0.09f, -0.08f, 0.55f, 0.07f, 0.34f, Faces.None, 0.03f);
        }
    }

    /// <summary>Its belly is the good side.</summary>
    static void Overturned(Sculpture s)
    {
        // The turn holds for the whole method, so heights below are those of a car on its wheels,
        // and faces meant to be seen point down, to -Y. Three degrees short of a half turn leave
        // it leaning.
        using var over = s.At(0, 1.77f, 0, new(0, 0, 177));
        var c = new Car(4.7f, 1.95f, 1.8f, "#6b6f52")
        {
            Sill = 0.44f, Belt = 1.12f, Nose = 1, Tail = 1.08f, Cabin = new(0.95f, 0.5f, -2.0f, -2.25f), Wheel = 0.4f, Windows = 3, Narrow = 0.84f,
            Panes = ".x.x.x..", Wheels = "ooro"
        };
        Make(s, c);
        s.Skin = Ruined.Iron("#5e5148");
        // Each plate begins where the last one ended. Those around the axles at 1.42 and -1.35 are
        // only 1.2 wide, to leave room for the wheels; the dark panels further in close these
        // openings.
        foreach (var (from, to, wide) in ((float, float, float)[])[(2.3f, 1.9f, 1.7f), (1.9f, 0.94f, 1.2f), (0.94f, -0.87f, 1.8f), (-0.87f, -1.83f, 1.2f), (-1.83f, -2.3f, 1.7f)])
            s.Panel(new(-wide / 2, 0.5f, from), new(wide / 2, 0.5f, from), new(wide / 2, 0.5f, to), new(-wide / 2, 0.5f, to), -Vector3.UnitY);
        s.Skin = Ruined.Dark;
        foreach (var axle in (ReadOnlySpan<float>)[c.Axles.X, c.Axles.Y])
            foreach (var side in (ReadOnlySpan<float>)[1, -1])
                s.Panel(new(side * 0.58f, 0.85f, axle - 0.5f), new(side * 0.95f, 0.85f, axle - 0.5f), new(side * 0.95f, 0.85f, axle + 0.5f),
                    new(side * 0.58f, 0.85f, axle + 0.5f), -Vector3.UnitY);

        // Axles, shaft, exhaust and tank
        s.Skin = Ruined.Iron("#4b443d");
        foreach (var axle in (ReadOnlySpan<float>)[c.Axles.X, c.Axles.Y])
        {
            // The axles lie at 0.4, the car's wheel radius, and have to move with it.
            s.Rod(new(-0.8f, 0.4f, axle), new(0.8f, 0.4f, axle), 0.055f, 6);
            using (s.At(0.1f, 0.4f, axle, new(90, 0, 0))) s.Turn(8, (0.001f, -0.15f), (0.13f, -0.08f), (0.15f, 0.05f), (0.001f, 0.14f));
        }
        s.Rod(new(0.1f, 0.42f, c.Axles.X), new(0.1f, 0.42f, c.Axles.Y), 0.035f, 6);
        s.Skin = Ruined.Iron("#a2968a");
        s.Tube([new(-0.35f, 0.45f, 1), new(-0.42f, 0.43f, -0.8f), new(-0.5f, 0.36f, -1.4f), new(-0.55f, 0.42f, -2.4f)], 0.035f, 6);
        s.Rod(new(-0.36f, 0.43f, 0.5f), new(-0.4f, 0.43f, -0.2f), 0.1f, 8, true);
        s.Skin = Ruined.Painted("#4d4a42");
        s.Box(0.3f, 0.42f, -2, 0.9f, 0.2f, 0.5f, Faces.Top, 0.05f);
    }

    /// <summary>A pickup whose sides are boards, its bed full of sand and grass.</summary>
    static void BoardedPickup(Sculpture s)
    {
        Make(s, new(5.1f, 1.9f, 1.75f, "#cbbf9f")
        {
            Sill = 0.4f, Belt = 1.06f, Nose = 0.95f, Tail = 0.98f, Cabin = new(0.9f, 0.5f, -0.35f, -0.45f), Wheel = 0.37f, Windows = 1,
            Axles = new(1.55f, -1.55f), Narrow = 0.83f, Panes = "x##.", Bed = true, Wheels = ".ooo"
        });
        s.Skin = Ruined.Felt("#a98f66");
        // The sand serves as the floor of the bed. Its waves run between 0.85 and 1.03 and so stay
        // below the belt at 1.06.
        s.Surface(4, 5, (u, v) => new(0.84f * (1 - 2 * u), 0.94f + 0.09f * MathF.Sin(u * 5 + v * 4), Maths.Lerp(-2.45f, -0.55f, v)));
        s.Skin = Ruined.Wood("#8f7a5c");
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            // Boards 0.15 tall at steps of 0.19 leave gaps of 0.04, behind which the posts stand a
            // little further in.
            for (var i = 0; i < 2; i++) s.Box(side * 0.93f, 1.12f + 0.19f * i, -1.5f, 0.04f, 0.15f, 2, Faces.None, 0.01f);
            foreach (var z in (ReadOnlySpan<float>)[-0.6f, -1.5f, -2.4f]) s.Block(side * 0.9f, 0.9f, z, 0.06f, 0.52f, 0.07f);
        }
        using (s.At(0.2f, 0.98f, -1.6f)) Scrub.Tuft(s, 12, 0.45f, 0.8f, "#b8a26a");
    }
}
