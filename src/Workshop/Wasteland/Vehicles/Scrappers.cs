/*
 * Builds cars pieced together from scrap, again as a table of ids and builders that fill a
 * Sculpture. Roadster hangs its parts on a frame of tubes, Racer and Wedge on plates from Hull,
 * and Raider on a body from Cars with a ladder of beams below. Engine, Seat and Frame are shared
 * helpers; Engine builds about its own origin, so the caller places it with At. Skin stays as the
 * last step left it, which is why loops set it again after a wheel.
 */
namespace Reedhaven.Workshop;

/// <summary>Cars that somebody built from what was left of others. All look ahead, to +z.</summary>
static class Scrappers
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("sci.sci-fi-vehicles-wedge-offroader",   Wedge),
        ("sci.sci-fi-vehicles-dune-roadster",     Roadster),
        ("sci.sci-fi-vehicles-rust-engine-racer", Racer),
        ("sci.sci-fi-vehicles-scrap-raider",      Raider),
    ];

    /// <summary>Cylinders in two rows, and their pipes.</summary>
    static void Engine(Sculpture s, int pipes, float flare)
    {
        s.Skin = Ruined.Iron("#6f675e");
        s.Block(0, 0, 0, 0.42f, 0.36f, 0.75f, Faces.None, 0.03f);
        // The two banks lean out by 28 degrees from the top of the block and form a V.
        foreach (var side in (ReadOnlySpan<float>)[1, -1]) using (s.At(side * 0.16f, 0.34f, 0, new(0, 0, side * -28))) s.Block(0, 0, 0, 0.2f, 0.17f, 0.72f, Faces.None, 0.02f);
        s.Skin = Ruined.Painted("#8e4a3c");
        using (s.At(0, 0.42f, 0.05f)) s.Turn(10, (0.17f, 0), (0.17f, 0.1f), (0.001f, 0.12f));
        s.Skin = Ruined.Iron("#a5764f");
        for (var i = 0; i < pipes; i++)
        {
            // Even pipes go right, odd ones left, and i / 2 gives a pair the same z. Eight pipes
            // end at 0.28 - 0.57 = -0.29, still on the block, which reaches to -0.375; a fifth
            // pair at -0.48 would hang in the air.
            var (side, z) = (i % 2 == 0 ? 1 : -1, 0.28f - 0.19f * (i / 2));
            s.Tube([new(side * 0.22f, 0.42f, z), new(side * (0.3f + flare), 0.46f, z), new(side * (0.4f + flare), 0.66f, z - 0.12f)], 0.035f, 5);
        }
    }

    static void Seat(Sculpture s, float x, float y, float z, bool torn)
    {
        s.Skin = Ruined.Soft(torn ? "#b59a62" : "#5c4a3c");
        s.Block(x, y, z, 0.46f, 0.13f, 0.46f, Faces.None, 0.04f);
        // The back turns about its foot at the rear of the cushion, and -18 degrees leans it
        // backwards.
        using (s.At(x, y + 0.1f, z - 0.22f, new(-18, 0, 0))) s.Block(0, 0, 0, 0.44f, 0.58f, 0.1f, Faces.None, 0.04f);
    }

    static void Frame(Sculpture s, string paint, float radius, params ReadOnlySpan<Vector3[]> tubes)
    {
        s.Skin = Ruined.Painted(paint);
        foreach (var tube in tubes)
        {
            s.Tube(tube, radius, 5);
            // Callers describe one side, and the other is a mirrored copy in a new array. A tube
            // that keeps within 0.05 of the middle is built once, since its mirror image would lie
            // on top of it; Wedge uses this for the bar along its nose.
            if (Array.Exists(tube, static p => MathF.Abs(p.X) > 0.05f)) s.Tube([.. tube.Select(static p => p with { X = -p.X })], radius, 5);
        }
    }

    static void Roadster(Sculpture s)
    {
        Frame(s, "#b08a4a", 0.035f,
            [new(0.5f, 0.45f, 2.2f), new(0.62f, 0.5f, 0.5f), new(0.62f, 0.5f, -1.0f), new(0.45f, 0.7f, -2)],
            [new(0.4f, 0.62f, 2.2f), new(0.6f, 0.95f, 0.55f), new(0.5f, 1.36f, -0.25f), new(0.55f, 1.3f, -0.8f), new(0.45f, 0.72f, -2)],
            [new(0.62f, 0.5f, -0.85f), new(0.54f, 1.32f, -0.75f)], [new(0.62f, 0.5f, 0.5f), new(0.6f, 0.95f, 0.55f)], [new(0.6f, 0.95f, 0.55f), new(0.62f, 0.9f, -0.8f)]);
        // Cross bars join the two sides at points of the tubes above, written as y, z, x: the
        // first belongs to (0.5, 1.36, -0.25). If a tube's point moves, its bar has to move too.
        foreach (var (y, z, x) in ((float, float, float)[])[(1.36f, -0.25f, 0.5f), (1.3f, -0.8f, 0.55f), (0.95f, 0.55f, 0.6f), (0.62f, 2.2f, 0.4f), (0.45f, 2.2f, 0.5f), (0.72f, -2, 0.45f)])
            s.Rod(new(-x, y, z), new(x, y, z), 0.033f, 5);
        s.Skin = Ruined.Sheet("#7a756a");
        s.Box(0, 0.44f, 0, 1.2f, 0.03f, 3.2f, Faces.None, 0);
        s.Skin = Ruined.Painted("#b08a4a");
        // Both sides are built because the open frame lets one see the plate from below.
        Hull.Flat(s, new(-0.42f, 0.66f, 2.2f), new(0.42f, 0.66f, 2.2f), new(0.56f, 0.96f, 0.7f), new(-0.56f, 0.96f, 0.7f), Vector3.UnitY, true);
        Seat(s, -0.28f, 0.5f, -0.15f, true);
        Seat(s, 0.28f, 0.5f, -0.15f, false);
        using (s.At(0, 0.55f, -1.35f)) Engine(s, 4, 0.05f);
        using (s.At(0.2f, 0.55f, -0.72f)) Supplies.Can(s, "#8e4a3c");
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
        {
            Tyres.Wheel(s, x * 0.94f, -1.45f, 0.46f, wide: 0.38f);
            s.Skin = Ruined.Iron();
            s.Rod(new(0, 0.46f, -1.45f), new(x * 0.8f, 0.46f, -1.45f), 0.05f, 6);
            s.Rod(new(x * 0.4f, 0.5f, 1.7f), new(x * 0.88f, 0.33f, 1.75f), 0.035f, 5);
            s.Skin = Ruined.Lamp("#d8d2bd");
            using (s.At(x * 0.3f, 0.8f, 2.15f, new(90, 0, 0))) s.Turn(9, (0.1f, -0.1f), (0.12f, 0.03f), (0.001f, 0.05f));
        }
        // Front wheels, one of them turned out and half buried
        using (s.At(0.95f, 0, 1.75f, new(0, 28, 0))) Tyres.Wheel(s, 0.001f, 0, 0.36f);
        // At places the wheel, so its own x is next to zero; it is -0.001 and not 0 to keep the
        // sign of the left side. Lowering it by 0.13 sinks it into the ground.
        using (s.At(-0.95f, -0.13f, 1.75f, new(0, 34, 6))) Tyres.Wheel(s, -0.001f, 0, 0.36f);
    }

    static void Racer(Sculpture s)
    {
        s.Skin = Ruined.Painted("#cbbf9f");
        // The body comes in two runs because Plate would lay a deck across the space between z =
        // -0.35 and 0.45, where the driver sits. Plate also closes both ends of a run, which gives
        // the cockpit its front and rear walls.
        Hull.Plate(s, new(-2.3f, 0.5f, 0.2f, 0.75f, 0.28f, 0.9f, 0.14f), new(-1.5f, 0.32f, 0.45f, 0.7f, 0.52f, 0.98f, 0.36f), new(-0.35f, 0.3f, 0.48f, 0.7f, 0.54f, 0.92f, 0.42f));
        Hull.Plate(s, new(0.45f, 0.3f, 0.46f, 0.62f, 0.5f, 0.88f, 0.4f), new(0.72f, 0.3f, 0.46f, 0.62f, 0.48f, 0.84f, 0.38f));
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
        {
            s.Skin = Ruined.Painted("#cbbf9f");
            // The cockpit's side starts at the feet of the ribs before and behind it, and needs an
            // inner face as it is seen from the seat.
            Hull.Flat(s, new(x * 0.48f, 0.3f, -0.35f), new(x * 0.46f, 0.3f, 0.45f), new(x * 0.5f, 0.72f, 0.45f), new(x * 0.54f, 0.78f, -0.35f), new(x, 0, 0), true);
            s.Skin = Ruined.Iron("#5e5148");
            s.Beam(new(x * 0.32f, 0.42f, 0.5f), new(x * 0.3f, 0.42f, 2.25f), 0.08f, 0.12f);
            s.Rod(new(0, 0.38f, 1.95f), new(x * 0.85f, 0.37f, 1.95f), 0.04f, 6);
            s.Rod(new(0, 0.42f, -1.45f), new(x * 0.82f, 0.42f, -1.45f), 0.05f, 6);
            Tyres.Wheel(s, x * 0.92f, 1.95f, 0.37f, wide: 0.18f);
        }
        Tyres.Wheel(s, 0.86f, -1.45f, 0.45f, wide: 0.34f);
        // The left one leans on the body.
        using (s.At(-0.8f, 0.42f, -0.95f, new(0, 8, 66))) Tyres.Tyre(s, 0.45f, 0.34f);
        s.Skin = Ruined.Dark;
        s.Box(0, 0.34f, 0.05f, 0.9f, 0.03f, 0.9f, Faces.Bottom, 0);
        Seat(s, 0, 0.36f, -0.05f, false);
        // The last argument enlarges the engine by a quarter, pipes included; its foot stays at y
        // = 0.46.
        using (s.At(0, 0.46f, 1.3f, default, 1.25f)) Engine(s, 8, 0.06f);
        s.Skin = Ruined.Iron("#8f8d86");
        using (s.At(0, 0.72f, 2.2f, new(4, 0, 0))) s.Block(0, -0.25f, 0, 0.6f, 0.52f, 0.1f, Faces.None, 0.03f);
        s.Skin = Ruined.Glass;
        Hull.Flat(s, new(-0.4f, 0.88f, 0.6f), new(0.4f, 0.88f, 0.6f), new(0.3f, 1.12f, 0.42f), new(-0.3f, 1.12f, 0.42f), new(0, 1, 1), true);
        s.Skin = Ruined.Iron("#8f8d86");
        s.Tube([new(-0.36f, 0.9f, -0.45f), new(-0.3f, 1.26f, -0.5f), new(0.3f, 1.26f, -0.5f), new(0.36f, 0.9f, -0.45f)], 0.03f, 5);
        Letters.Write(s, "7", -0.47f, 0.7f, -1.0f, 0.4f, "#8e3a2c", 90);
        Letters.Write(s, "7", 0.54f, 0.7f, -0.9f, 0.4f, "#8e3a2c", -90);
    }

    static void Raider(Sculpture s)
    {
        // Noted before the body is built, so that Dent gets the body's vertices; beams, sheets and
        // wheels come after it and stay straight.
        var since = s.VertexCount;
        using (s.At(0, 0.22f, 0.75f))
            Cars.Make(s, new(3.3f, 1.7f, 1.45f, "#6f5b4a")
            {
                Cabin = new(0.15f, -0.25f, -1.2f, -1.5f), Axles = new(1.0f, -9), Belt = 0.95f, Nose = 0.84f, Tail = 0.95f, Wheels = "    ",
                Windows = 1, LeftDoor = 7, Wing = "#8f9a8c", Panes = "x.#.", Cab = true, Bonnet = 11, Roof = "#8e4a3c"
            });
        s.Dent(since, new(0.8f, 0.9f, 2.4f), 0.7f, new(-0.12f, 0, -0.16f));
        s.Skin = Ruined.Iron("#5e5148");
        foreach (var x in (ReadOnlySpan<float>)[0.42f, -0.42f]) s.Beam(new(x, 0.52f, -2.45f), new(x, 0.52f, 2), 0.1f, 0.16f);
        foreach (var z in (ReadOnlySpan<float>)[-2.4f, -1.2f]) s.Beam(new(-0.6f, 0.55f, z), new(0.6f, 0.55f, z), 0.1f, 0.12f);
        // Sheets dropped off the frame and lie on it.
        foreach (var (x, z, turn, colour) in ((float, float, float, string)[])[(-0.1f, -1.5f, 14, "#8a6a55"), (0.25f, -1.9f, -22, "#6f8894")])
        {
            s.Skin = Ruined.Sheet(colour);
            // The term with x sets the sheets at 0.655 and 0.6725, so that they do not share one
            // plane where they overlap.
            using (s.At(x, 0.66f + 0.05f * x, z, new(-4, turn, 7))) s.Box(0, 0, 0, 1.25f, 0.03f, 0.95f, Faces.None, 0);
        }
        // The car's own Wheels are blank, and these four replace them. The left rear one has a
        // radius of 0.36 instead of 0.46; its axle is set at height r and so sits lower as well.
        foreach (var (x, z, r) in ((float, float, float)[])[(1.02f, 1.75f, 0.46f), (-1.02f, 1.75f, 0.46f), (1.0f, -1.65f, 0.46f), (-1.0f, -1.65f, 0.36f)])
        {
            Tyres.Wheel(s, x, z, r, wide: 0.28f);
            s.Skin = Ruined.Iron("#5e5148");
            s.Rod(new(0, r, z), new(x * 0.85f, r, z), 0.05f, 6);
        }
        using (s.At(0.1f, 1.76f, 0.05f, new(3, 0, 4))) Tyres.Tyre(s, 0.32f, 0.2f, false);
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Tube([new(-0.8f, 0.6f, 2.4f), new(-0.75f, 0.95f, 2.52f), new(0.75f, 0.95f, 2.52f), new(0.8f, 0.6f, 2.4f)], 0.045f, 6);
        foreach (var x in (ReadOnlySpan<float>)[-0.35f, 0.05f, 0.45f]) s.Rod(new(x, 0.5f, 2.45f), new(x, 0.97f, 2.54f), 0.03f, 5);
    }

    static void Wedge(Sculpture s)
    {
        s.Skin = Ruined.Painted("#b08a4a");
        // The body ends at z = 0.45, and the nose is laid by hand from there. Its corners repeat
        // the last rib: foot 0.85 at 0.6, waist 1.0 at 1.0, deck 0.84 at 1.32. A change to that
        // rib opens a seam unless they follow.
        Hull.Plate(s, new(-2.25f, 0.75f, 0.8f, 1.05f, 0.98f, 1.62f, 0.75f), new(-0.6f, 0.6f, 0.85f, 1.05f, 1.0f, 1.76f, 0.78f), new(0.45f, 0.6f, 0.85f, 1.0f, 1.0f, 1.32f, 0.84f));
        // The nose; its left half lacks a panel and shows pipes and engine.
        Hull.Flat(s, new(0.85f, 0.6f, 0.45f), new(0.7f, 0.62f, 2.3f), new(0.72f, 0.72f, 2.3f), new(1.0f, 1.0f, 0.45f), new(1, 0, 0));
        // The top plate spans x from 0 to 0.84, so the left half stays open above the engine. That
        // is why the left side plate below is built with an inner face too.
        Hull.Flat(s, new(0, 1.32f, 0.45f), new(0.84f, 1.32f, 0.45f), new(0.68f, 0.78f, 2.3f), new(0, 0.78f, 2.3f), Vector3.UnitY);
        Hull.Flat(s, new(1, 1, 0.45f), new(0.84f, 1.32f, 0.45f), new(0.68f, 0.78f, 2.3f), new(0.72f, 0.72f, 2.3f), new(1, 1, 0));
        Hull.Flat(s, new(-0.85f, 0.6f, 0.45f), new(-0.7f, 0.62f, 2.3f), new(-0.72f, 0.72f, 2.3f), new(-1.0f, 1.0f, 0.45f), new(-1, 0, 0), true);
        s.Box(0, 0.7f, 2.3f, 1.45f, 0.18f, 0.06f);
        Frame(s, "#7a6a4a", 0.03f, [new(0.84f, 1.32f, 0.45f), new(0.68f, 0.78f, 2.3f)], [new(0, 1.32f, 0.45f), new(0, 0.78f, 2.3f)]);
        s.Skin = Ruined.Dark;
        s.Box(-0.4f, 0.6f, 1.35f, 0.8f, 0.03f, 1.8f, Faces.Bottom, 0);
        using (s.At(-0.36f, 0.6f, 1.0f)) Engine(s, 2, 0);
        s.Skin = Ruined.Glass;
        // Plate has already closed the sloping deck here, so the glass lies about 0.02 above it:
        // 1.4 against 1.38 at its lower edge. Level with the deck, the two would flicker.
        Hull.Flat(s, new(-0.74f, 1.4f, 0.31f), new(0.74f, 1.4f, 0.31f), new(0.7f, 1.74f, -0.5f), new(-0.7f, 1.74f, -0.5f), new(0, 1, 1));
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            Hull.Flat(s, new(side * 0.975f, 1.14f, 0.1f), new(side * 0.975f, 1.14f, -1.2f), new(side * 0.83f, 1.62f, -1.2f),
                new(side * 0.83f, 1.6f, -0.5f), new(side, 0.3f, 0));
        // Rivets and the board for a rear window
        s.Skin = Ruined.Wood();
        using (s.At(0, 1.35f, -2.28f, new(0, 0, 4))) s.Box(0, 0, 0, 1.1f, 0.36f, 0.05f);
        s.Skin = Ruined.Iron("#8f8d86");
        // The sign puts the first five rivets on the left and the other five on the right; i % 5
        // runs each row from z = 0.3 back to -1.9.
        for (var i = 0; i < 10; i++) s.Box(MathF.Sign(i - 4.5f) * 1.0f, 0.98f, 0.3f - 0.55f * (i % 5), 0.04f, 0.05f, 0.05f, Faces.None, 0);
        s.Skin = Ruined.Rubber;
        s.Tube([new(0.95f, 1.0f, 0.5f), new(0.95f, 1.7f, 0.2f), new(0.95f, 1.78f, 0.32f)], 0.05f, 6);
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
            foreach (var z in (ReadOnlySpan<float>)[1.55f, -1.55f])
            {
                // Of the four wheels, the left rear one is flat.
                Tyres.Wheel(s, x * 0.98f, z, 0.48f, z < 0 && x < 0, 0.32f);
                s.Skin = Ruined.Iron();
                s.Rod(new(0, 0.48f, z), new(x * 0.85f, 0.48f, z), 0.05f, 6);
            }
    }
}
