/*
 * Models street furniture, from hydrants to bus stops, by issuing shapes to a Sculpture. A caller
 * picks a delegate from the table by its id and passes the Sculpture in. Builders work through two
 * pieces of state on it: Skin, which holds until it is set again, and the frame opened by At or
 * Turned, which lasts until its using ends. Fronts look towards negative z. Where a part is to be
 * dented, the vertex count is noted before it is built, so that Dent spares what came earlier.
 */
namespace Reedhaven.Workshop;

/// <summary>What a town put on its pavements.</summary>
static class Pavements
{
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("apoc.fire-hydrant",       Hydrant),
        ("city.hydrant",            SlimHydrant),
        ("apoc.mailbox",            PillarBox),
        ("city.mailbox",            ArchedBox),
        ("apoc.parking-meter",      Meter),
        ("city.parking-meter",      TwinMeter),
        ("apoc.phone-booth",        PhoneBooth),
        ("city.park-bench",         Bench),
        ("city.advertising-column", Column),
        ("city.traffic-cone",       Cone),
        ("apoc.manhole-open",       Manhole),
        ("city.storm-drain-grate",  Grate),
        ("apoc.bus-shelter",        BusShelter),
        ("td.TD_Bus_Stop",          ConcreteStop),
        ("td.TD_Security_Booth",    Booth),
    ];

    static void Hydrant(Sculpture s)
    {
        s.Skin = Ruined.Painted("#a3443a");
        // Pairs are radius and height, spun about the upright axis. The closing radius of 0.001
        // draws the top in to almost a point.
        s.Turn(12, (0.19f, 0), (0.19f, 0.04f), (0.12f, 0.05f), (0.12f, 0.52f), (0.17f, 0.54f), (0.17f, 0.59f), (0.14f, 0.61f), (0.13f, 0.7f), (0.08f, 0.77f), (0.001f, 0.79f));
        s.Turn(5, (0.04f, 0.77f), (0.035f, 0.85f), (0.001f, 0.85f));
        s.Skin = Ruined.Iron();
        // Six bolt heads, 60 degrees apart. The radius 0.155 is midway between the barrel at 0.12
        // and the edge of the flange at 0.19.
        for (var i = 0; i < 6; i++) { var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6); s.Block(0.155f * sin, 0.04f, 0.155f * cos, 0.035f, 0.025f, 0.035f); }
        // The inner frame tips the upright axis forwards to negative z, and the outer one then
        // swings it to a side. Merging the two into one set of angles would depend on the order in
        // which they are applied.
        foreach (var turn in (ReadOnlySpan<float>)[-90, 0, 90])
            using (s.At(0, 0.42f, 0, new(0, turn, 0)))
            using (s.At(0, 0, 0, new(-90, 0, 0)))
            {
                s.Skin = Ruined.Painted("#a3443a");
                // The middle outlet is the large one. Its collar flares to 1.2 times r, so 0.085
                // becomes 0.102.
                var r = turn == 0 ? 0.085f : 0.065f;
                s.Turn(9, (r, 0.08f), (r, 0.15f), (r * 1.2f, 0.155f), (r * 1.2f, 0.185f));
                // The left cap has gone: a black hole.
                s.Skin = turn < 0 ? Ruined.Dark : Ruined.Painted("#b8705f");
                // The disc lies 0.002 below the rim at 0.185 and is slightly narrower than it, so
                // the collar still shows as an edge around the cap or hole.
                s.Disc(r * 1.15f, 0.183f, 9);
            }
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Tube([new(-0.13f, 0.5f, -0.06f), new(-0.2f, 0.3f, -0.1f), new(-0.19f, 0.12f, -0.12f)], 0.014f, 4);
    }

    static void SlimHydrant(Sculpture s)
    {
        // This frame lasts to the end of the method, so barrel, outlet, wheel and stain lean as
        // one. The foot starts at -0.01 because the lean lifts one side of it.
        using var _ = s.At(0, 0, 0, new(3, 0, 6));
        s.Skin = Ruined.Painted("#bf963f");
        s.Turn(10, (0.15f, -0.01f), (0.15f, 0.04f), (0.07f, 0.06f), (0.07f, 0.55f), (0.1f, 0.57f), (0.09f, 0.64f), (0.001f, 0.66f));
        using (s.At(0, 0.45f, -0.06f, new(-90, 0, 0))) { s.Turn(9, (0.05f, 0), (0.05f, 0.08f), (0.07f, 0.09f), (0.07f, 0.12f)); s.Skin = Ruined.Dark; s.Disc(0.065f, 0.115f, 9); }
        s.Skin = Ruined.Iron("#8e4a3c");
        s.Rod(new(0, 0.64f, 0), new(0, 0.76f, 0), 0.02f, 5);
        s.Hoop(0.13f, 0.76f, 0.018f, 10, 4);
        // Five spokes, 72 degrees apart, run from the hub to the hoop. They share its radius of
        // 0.13 and height of 0.76, so change these together.
        for (var i = 0; i < 5; i++) { var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5); s.Rod(new(0, 0.76f, 0), new(0.13f * sin, 0.76f, 0.13f * cos), 0.012f, 3); }
        // Lime below the outlet
        s.Skin = Ruined.Painted("#d3cdbb");
        // The stain is a flat patch 0.002 in front of the barrel, whose radius is 0.07. At the
        // same depth the two would fight for the same pixels.
        s.Panel(new(-0.02f, 0.08f, -0.072f), new(0.03f, 0.08f, -0.072f), new(0.02f, 0.4f, -0.071f), new(-0.015f, 0.4f, -0.071f), -Vector3.UnitZ);
    }

    static void PillarBox(Sculpture s)
    {
        s.Skin = Ruined.Painted("#4d6650");
        s.Turn(14, (0.27f, 0), (0.27f, 0.1f), (0.23f, 0.13f), (0.23f, 0.98f), (0.27f, 1.0f), (0.27f, 1.06f), (0.2f, 1.14f), (0.001f, 1.2f));
        s.Skin = Ruined.Dark;
        // The slot is a dark strip bent round the front, not a cut. u gives angles from -0.55 to
        // 0.55 radians, and the radius 0.234 clears the barrel by 0.004.
        s.Surface(4, 1, static (u, v) => { var a = (u - 0.5f) * 1.1f; return new(0.234f * MathF.Sin(a), 0.86f + 0.05f * v, -0.234f * MathF.Cos(a)); }, true);
        // The doorway is a dark patch too, from height 0.2 to 0.55. Its half angle of 0.6 puts its
        // edges at x = 0.13 either way, which is where the door hinges.
        s.Surface(4, 1, static (u, v) => { var a = (u - 0.5f) * 1.2f; return new(0.232f * MathF.Sin(a), 0.2f + 0.35f * v, -0.232f * MathF.Cos(a)); }, true);
        // Door open, letters grown to a grey lump inside
        s.Skin = Ruined.Soft("#b3a98f");
        // With no real hole behind the patch, the lump has to poke out through the barrel: it
        // reaches z = -0.25, while the barrel ends at -0.23.
        s.Box(-0.02f, 0.29f, -0.2f, 0.2f, 0.16f, 0.1f, Faces.None, 0.03f);
        s.Skin = Ruined.Painted("#4d6650");
        // The frame sits on the hinge, and the box is shifted by half its width of 0.26, so the
        // angle swings the door about its edge and not its middle.
        using (s.At(0.13f, 0.375f, -0.2f, new(0, -60, 0))) s.Box(0.13f, 0, 0, 0.26f, 0.36f, 0.015f, Faces.None, 0.005f);
        Letters.Write(s, "邮", 0, 0.7f, -0.238f, 0.2f, "#cbbf9f");
    }

    static void ArchedBox(Sculpture s)
    {
        // Two of its legs have given way: it bows forwards.
        using var _ = s.At(0, 0.02f, 0.02f, new(-7, 0, 2));
        s.Skin = Ruined.Painted("#5f7f94");
        s.Block(0, 0.26f, 0, 0.46f, 0.56f, 0.42f, Faces.None, 0.015f);
        // u runs from the front edge over the top to the back: z goes from -0.21 to 0.21, and the
        // height from 0.81 up to 1.11 and down again. It starts 0.01 inside the body, which hides
        // the joint.
        s.Surface(8, 1, static (u, v) => { var a = MathF.PI * u; return new(0.23f * (2 * v - 1), 0.81f + 0.3f * MathF.Sin(a), -0.21f * MathF.Cos(a)); });
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
            s.Surface(8, 1, (u, v) => { var a = MathF.PI * u; return new(x * 0.23f, 0.81f + 0.3f * v * MathF.Sin(a), -x * 0.21f * v * MathF.Cos(a) * -1); }, true);
        foreach (var (x, z) in ((float, float)[])[(-0.19f, -0.17f), (0.19f, -0.17f), (-0.19f, 0.17f), (0.19f, 0.17f)])
            s.Beam(new(x * 1.05f, z < 0 ? 0.04f : 0, z * (z < 0 ? 1.4f : 1)), new(x, 0.27f, z), 0.04f, 0.04f);
        s.Skin = Ruined.Dark;
        s.Box(0, 0.87f, -0.205f, 0.34f, 0.1f, 0.03f, Faces.Front, 0);
        s.Skin = Ruined.Painted("#4d6a7c");
        // The flap hangs from its frame's origin, being shifted down by half its height, so the 28
        // degrees turn it about its top edge.
        using (s.At(0, 0.82f, -0.23f, new(28, 0, -5))) s.Box(0, -0.07f, 0, 0.36f, 0.14f, 0.015f, Faces.None, 0.004f);
        s.Skin = Ruined.Painted("#d3cdbb");
        s.Box(0, 0.55f, -0.213f, 0.2f, 0.15f, 0.008f, Faces.Front, 0);
    }

    /// <summary>
    /// Draws a meter's head in whatever frame the caller has open, with its foot near the origin
    /// and its face towards negative z. It leaves Skin on iron, so a caller must set Skin again
    /// before drawing more.
    /// </summary>
    static void MeterHead(Sculpture s, string paint)
    {
        s.Skin = Ruined.Painted(paint);
        s.Surface(10, 1, static (u, v) => Round(u, v * 2 - 1));
        // The outline is shrunk towards the point (0, 0.12) as v falls to zero, which fills the
        // face. The added height keeps that centre inside the outline; scaling alone would draw it
        // down to the origin. The next surface does the same at the back.
        s.Surface(10, 1, static (u, v) => Round(u, 1) with { Z = -0.07f } * new Vector3(v, v, 1) + new Vector3(0, 0.12f * (1 - v), 0), true);
        s.Surface(10, 1, static (u, v) => Round(u, 1) with { Z = 0.07f } * new Vector3(v, v, 1) + new Vector3(0, 0.12f * (1 - v), 0), true);
        s.Skin = Ruined.Glass;
        using (s.At(0, 0.2f, -0.072f, new(-90, 0, 0))) s.Disc(0.06f, 0.004f, 9);
        s.Skin = Ruined.Iron("#8f8d86");
        s.Box(0.03f, 0.07f, -0.078f, 0.05f, 0.05f, 0.02f, Faces.Front, 0.004f);

        static Vector3 Round(float u, float z)
        {
            var a = MathF.Tau * u;
            // The lower half is flattened and the upper stretched, so heights run from 0.028 at u
            // = 0 to 0.294 at u = 0.5. The factor changes where the cosine is zero, at height
            // 0.14, so the outline has no step.
            return new(0.105f * MathF.Sin(a), 0.14f - 0.14f * MathF.Cos(a) * (MathF.Cos(a) > 0 ? 0.8f : 1.1f), 0.07f * z);
        }
    }

    static void Meter(Sculpture s)
    {
        s.Skin = Ruined.Iron("#7f7d76");
        s.Turn(8, (0.11f, 0), (0.1f, 0.03f), (0.035f, 0.05f), (0.03f, 1.05f));
        using (s.At(0, 1.03f, 0, new(0, 38, 5), 1.05f)) MeterHead(s, "#7c8476");
    }

    static void TwinMeter(Sculpture s)
    {
        s.Skin = Ruined.Iron("#7f7d76");
        s.Turn(8, (0.1f, 0), (0.09f, 0.03f), (0.03f, 0.05f), (0.028f, 1.02f));
        // The yoke dips to meet the post's top at 1.02. Its left arm ends bare at 1.2, and the
        // right one carries the head.
        s.Tube([new(-0.1f, 1.2f, 0), new(-0.09f, 1.04f, 0), new(0.09f, 1.02f, 0), new(0.1f, 1.1f, 0)], 0.025f, 5);
        // One head has gone; a sack hangs over the other.
        using (s.At(0.06f, 1.1f, 0, new(0, 0, -4), 0.95f)) MeterHead(s, "#8e7a4a");
        s.Skin = Ruined.Soft("#a08c66");
        // The sack spans 1.2 to 1.41, over a head that ends below 1.4, and its radius of 0.14
        // clears the head's half width of 0.105.
        using (s.At(0.06f, 1.2f, 0)) s.Turn(8, (0.14f, 0), (0.13f, 0.1f), (0.09f, 0.19f), (0.001f, 0.21f));
    }

    static void PhoneBooth(Sculpture s)
    {
        // Distance from the middle to the posts and walls. The walls are built at -half and turned
        // into place.
        const float half = 0.43f;
        s.Skin = Ruined.Painted("#9a4236");
        foreach (var x in (ReadOnlySpan<float>)[-half, half]) foreach (var z in (ReadOnlySpan<float>)[-half, half]) s.Block(x, 0, z, 0.08f, 2.12f, 0.08f);
        s.Block(0, 0, 0, 0.92f, 0.09f, 0.92f);
        s.Block(0, 2.1f, 0, 0.95f, 0.08f, 0.95f, Faces.None, 0.02f);
        s.Block(0, 2.28f, 0, 0.95f, 0.07f, 0.95f, Faces.None, 0.03f);
        s.Skin = Ruined.Painted("#d3cdbb");
        // The sign fills the gap between the roof slabs, 2.18 to 2.28, and runs about 0.015 into
        // both so that no light shows through.
        s.Box(0, 2.23f, 0, 0.9f, 0.13f, 0.9f, Faces.Top | Faces.Bottom, 0.01f);
        Letters.Write(s, "电话", 0, 2.23f, -0.455f, 0.13f, "#9a4236");
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
            {
                // Side 0 is the doorway and stays empty. Leaving by continue still ends the using,
                // so the turn is undone before the next side.
                if (k == 0) continue;
                s.Skin = Ruined.Painted("#9a4236");
                foreach (var y in (ReadOnlySpan<float>)[0.62f, 1.12f, 1.62f]) s.Box(0, y, -half, 0.8f, 0.045f, 0.04f, Faces.Ends, 0.006f);
                s.Box(0, 0.22f, -half, 0.8f, 0.3f, 0.03f, Faces.Ends, 0.006f);
                s.Skin = Ruined.Glass;
                // Only the opening between the rails at 1.12 and 1.62 is glazed, and only on the
                // two flanks: the back, k = 2, where the telephone hangs, has lost its pane.
                if (k != 2) s.Panel(new(-0.39f, 1.14f, -half), new(0.39f, 1.14f, -half), new(0.39f, 1.6f, -half), new(-0.39f, 1.6f, -half), -Vector3.UnitZ);
            }
        // The door leans inside.
        s.Skin = Ruined.Painted("#8a3a30");
        // The frame's origin is the middle of the door's foot, just above the floor slab, so the
        // door leans from where it stands.
        using (s.At(0.12f, 0.1f, -0.1f, new(13, 18, 4)))
        {
            foreach (var x in (ReadOnlySpan<float>)[-0.33f, 0.33f]) s.Block(x, 0, 0, 0.06f, 1.85f, 0.035f);
            foreach (var y in (ReadOnlySpan<float>)[0.04f, 0.65f, 1.25f, 1.82f]) s.Box(0, y, 0, 0.66f, 0.06f, 0.035f);
        }
        s.Skin = Ruined.Plastic("#3d3b37");
        s.Box(0, 1.35f, 0.36f, 0.32f, 0.44f, 0.12f, Faces.Front, 0.03f);
        s.Box(0, 0.98f, 0.3f, 0.6f, 0.03f, 0.22f, Faces.Front, 0.006f);
        s.Tube([new(-0.12f, 1.2f, 0.3f), new(-0.2f, 0.8f, 0.22f), new(-0.16f, 0.6f, 0.2f)], 0.014f, 4);
        // The handset is placed where the cord ends, near (-0.16, 0.6, 0.2). Move both together.
        using (s.At(-0.16f, 0.55f, 0.2f, new(0, 0, 12))) s.Tube([new(0.04f, 0.1f, 0), new(0, 0.08f, 0), new(0, -0.08f, 0), new(0.04f, -0.1f, 0)], 0.026f, 5);
        s.Skin = Ruined.Felt("#8a7448");
        // Litter drifts up to about 0.1 against the back, as v squared. Near the front the sine
        // dips below zero, where the floor at 0.09 hides it, and this makes the front edge ragged.
        using (s.At(0, 0.09f, 0)) s.Surface(4, 4, static (u, v) => new(0.78f * (0.5f - u), 0.1f * MathF.Pow(v, 2) + 0.02f * MathF.Sin(u * 9), 0.76f * (v - 0.5f)));
    }

    static void Bench(Sculpture s)
    {
        s.Skin = Ruined.Iron("#4f4943");
        foreach (var x in (ReadOnlySpan<float>)[-0.76f, 0.76f])
        {
            s.Tube([new(x, 0, -0.22f), new(x, 0.2f, -0.26f), new(x, 0.42f, -0.25f), new(x, 0.44f, 0.1f), new(x, 0.82f, 0.24f)], 0.025f, 5);
            s.Tube([new(x, 0.4f, 0.12f), new(x, 0.2f, 0.2f), new(x, 0, 0.28f)], 0.025f, 5);
            s.Tube([new(x, 0.6f, 0.17f), new(x, 0.64f, -0.18f), new(x, 0.57f, -0.25f), new(x, 0.44f, -0.22f)], 0.02f, 5);
        }
        for (var i = 0; i < 5; i++)
        {
            // Seat slats 1 and 3 are missing. The hanging beam further down starts close to where
            // slat 1 would lie, at z = -0.135.
            if (i is 1 or 3) continue;
            s.Skin = i == 4 ? Ruined.Painted("#6f8a68") : Ruined.Wood();
            s.Box(0, 0.465f, -0.22f + 0.085f * i, 1.62f, 0.03f, 0.07f, Faces.None, 0.008f);
        }
        // One slat hangs to the ground.
        s.Skin = Ruined.Wood();
        s.Beam(new(-0.76f, 0.46f, -0.12f), new(0.62f, 0.03f, -0.2f), 0.07f, 0.03f);
        for (var i = 0; i < 3; i++)
        {
            s.Skin = i == 0 ? Ruined.Painted("#6f8a68") : Ruined.Wood("#9a8a70");
            // Each board goes back 0.036 for every 0.1 it rises, the slope of the iron uprights,
            // and the 20 degrees lay it flat against them. The top board is also slightly askew.
            using (s.At(0, 0.58f + 0.1f * i, 0.13f + 0.036f * i, new(20, 0, i == 2 ? 1.5f : 0)))
                s.Box(0, 0, 0, 1.64f, 0.075f, 0.025f, Faces.None, 0.008f);
        }
    }

    static void Column(Sculpture s)
    {
        s.Skin = Ruined.Concrete();
        s.Turn(18, (0.56f, 0), (0.56f, 0.22f), (0.5f, 0.25f), (0.5f, 2.5f), (0.55f, 2.52f));
        var since = s.VertexCount;
        s.Skin = Ruined.Painted("#55695a");
        s.Turn(18, (0.6f, 2.5f), (0.6f, 2.58f), (0.46f, 2.72f), (0.2f, 2.84f), (0.05f, 2.88f), (0.06f, 2.95f), (0.001f, 3.0f));
        // Only vertices from since onwards are pushed, so the cap sags and the shaft stays round.
        // The posters come later and keep their shape.
        s.Dent(since, new(0.45f, 2.6f, -0.3f), 0.45f, new(-0.05f, -0.14f, 0.03f));
        // Posters over posters; one hangs off in a long tongue.
        foreach (var (at, wide, foot, high, colour) in ((float, float, float, float, string)[])
            [(0, 50, 1.2f, 1.15f, "#d9cfae"), (55, 46, 0.9f, 0.9f, "#a3594a"), (-52, 44, 1.35f, 0.95f, "#6f8894"), (16, 38, 0.55f, 0.72f, "#c9a659"),
                (-28, 40, 0.45f, 0.8f, "#cfc6ae"), (80, 30, 1.85f, 0.55f, "#cbbf9f"), (130, 48, 0.8f, 1.2f, "#8a9a84"), (190, 40, 1.3f, 0.8f, "#c0a58a")])
        {
            s.Skin = Ruined.Soft(colour);
            // Each poster draws its own radius, 0.505 to 0.515, so that overlapping ones seldom
            // share a surface. The draw, not the order in the list, decides which lies on top.
            var out_ = 0.503f + s.Chance(0.002f, 0.012f);
            s.Surface(5, 1, (u, v) => { var a = (at + wide * (u - 0.5f)) * Maths.Radians; return new(out_ * MathF.Sin(a), foot + high * v, -out_ * MathF.Cos(a)); }, true);
        }
        s.Skin = Ruined.Soft("#d9cfae");
        // v runs downwards from 1.25 to 0.63. The radius swells from 0.52 to 0.72 at about v = 0.6
        // and falls back to 0.62, so the paper bellies out and curls in again.
        s.Surface(3, 5, static (u, v) => { var a = (-0.15f + 0.35f * u); var r = 0.52f + 0.2f * MathF.Sin(v * 2.6f); return new(r * MathF.Sin(a), 1.25f - 0.62f * v, -r * MathF.Cos(a)); }, true);
        Letters.Write(s, "影", 0.02f, 2.02f, -0.53f, 0.34f, "#8e3a2c");
    }

    static void Cone(Sculpture s)
    {
        s.Skin = Ruined.Plastic("#3d3b37");
        using (s.At(0, 0.015f, 0, new(0, 8, 1))) s.Box(0, 0.01f, 0, 0.38f, 0.04f, 0.38f, Faces.Bottom, 0.015f);
        // Taken after the foot, so that the dent crumples the cone and leaves the foot flat.
        var since = s.VertexCount;
        using (s.At(0, 0.04f, 0, new(5, 0, -7)))
        {
            s.Skin = Ruined.Plastic("#b5683c");
            s.Turn(12, (0.15f, 0), (0.112f, 0.24f));
            // The last point goes back down inside the rim, from 0.64 to 0.55, which gives the tip
            // a hollow mouth.
            s.Turn(12, (0.085f, 0.41f), (0.045f, 0.62f), (0.03f, 0.64f), (0.025f, 0.55f));
            s.Skin = Ruined.Plastic("#d3cdbb");
            // The band fills the gap left between the two orange parts and is 0.001 wider at both
            // joints, so it covers their edges.
            s.Turn(12, (0.113f, 0.24f), (0.086f, 0.41f));
        }
        s.Dent(since, new(0.02f, 0.6f, -0.05f), 0.24f, new(0.05f, -0.03f, 0.05f));
    }

    static void Manhole(Sculpture s)
    {
        s.Skin = Ruined.Dark;
        // The shaft has no depth: a black disc stands for it, and the ring's inner wall drops from
        // 0.03 to meet it at 0.012.
        using (s.At(-0.24f, 0.012f, 0)) s.Disc(0.3f, 0, 16);
        s.Skin = Ruined.Iron("#6d6259");
        using (s.At(-0.24f, 0, 0)) s.Turn(16, (0.37f, 0), (0.36f, 0.03f), (0.3f, 0.03f), (0.3f, 0.012f));
        foreach (var z in (ReadOnlySpan<float>)[-0.09f, 0.05f]) s.Box(-0.3f, 0.016f, z, 0.2f, 0.006f, 0.03f, Faces.Bottom, 0);
        // The tilt lifts the lid's left side, which overlaps the ring, while its right side comes
        // down to the ground.
        using (s.At(0.27f, 0.045f, 0.07f, new(0, 20, -5)))
        {
            s.Turn(16, (0.32f, -0.02f), (0.32f, 0.025f), (0.001f, 0.026f));
            s.Skin = Ruined.Iron("#8a7f72");
            for (var i = 0; i < 3; i++)
            {
                // Outer ribs are shorter to stay on the round lid. At 0.56 long their corners
                // would reach 0.322 from the middle, past the radius of 0.32.
                var w = i == 1 ? 0.56f : 0.42f;
                s.Box(0, 0.03f, -0.14f + 0.14f * i, w, 0.01f, 0.04f, Faces.Bottom, 0);
                // The cross ribs lie 0.001 higher, so the tops do not coincide where they cross.
                s.Box(-0.14f + 0.14f * i, 0.031f, 0, 0.04f, 0.01f, w, Faces.Bottom, 0);
            }
        }
        s.Skin = Ruined.Wood("#a08c6c");
        using (s.At(-0.33f, 0.045f, -0.05f, new(0, 72, 0))) s.Box(0, 0, 0, 0.98f, 0.025f, 0.08f);
    }

    static void Grate(Sculpture s)
    {
        s.Skin = Ruined.Dark;
        s.Box(0, 0.006f, 0, 0.76f, 0.01f, 0.36f, Faces.Bottom, 0);
        s.Skin = Ruined.Iron("#7a7067");
        foreach (var z in (ReadOnlySpan<float>)[-0.18f, 0.18f]) s.Box(0, 0.014f, z, 0.8f, 0.028f, 0.04f, Faces.Bottom, 0.006f);
        // Bars of 0.04 every 0.095 leave gaps of 0.055. Their tops at 0.026 stay just under the
        // frame's 0.028.
        for (var i = 0; i < 9; i++) s.Box(-0.38f + 0.095f * i, 0.013f, 0, 0.04f, 0.026f, 0.34f, Faces.Bottom, 0.005f);
        s.Skin = Ruined.Felt("#8a7448");
        // Both strips are centred on gaps between bars and, at 0.06, are a little wider than them,
        // so their sides tuck under the iron.
        foreach (var x in (ReadOnlySpan<float>)[-0.24f, 0.14f]) s.Box(x, 0.014f, 0.02f, 0.06f, 0.01f, 0.26f, Faces.Bottom, 0);
    }

    static void BusShelter(Sculpture s)
    {
        s.Skin = Ruined.Painted("#5f7668");
        foreach (var x in (ReadOnlySpan<float>)[-1.45f, 0, 1.45f]) s.Block(x, 0, 0.48f, 0.08f, 2.3f, 0.08f);
        using (s.At(0, 2.36f, 0.02f, new(4, 0, -1.5f))) s.Box(0, 0, 0, 3.15f, 0.1f, 1.22f, Faces.None, 0.03f);
        // The edge of the roof hangs.
        using (s.At(-0.5f, 2.28f, -0.6f, new(0, 0, -7))) s.Box(0, 0, 0, 1.9f, 0.14f, 0.025f);
        foreach (var y in (ReadOnlySpan<float>)[0.35f, 2.05f]) s.Box(0, y, 0.48f, 2.9f, 0.06f, 0.05f);
        s.Skin = Ruined.Glass;
        s.Panel(new(0.05f, 0.38f, 0.48f), new(1.4f, 0.38f, 0.48f), new(1.4f, 2.02f, 0.48f), new(0.05f, 2.02f, 0.48f), -Vector3.UnitZ);
        // The same pane again with its normal reversed, so that the glass is drawn from behind as
        // well.
        s.Panel(new(0.05f, 0.38f, 0.48f), new(1.4f, 0.38f, 0.48f), new(1.4f, 2.02f, 0.48f), new(0.05f, 2.02f, 0.48f), Vector3.UnitZ);
        foreach (var (a, b, h) in ((float, float, float)[])[(-1.4f, -1.1f, 0.5f), (-0.9f, -0.6f, 0.28f), (-0.45f, -0.05f, 0.62f)])
            Hull.Flat(s, new(a, 0.38f, 0.48f), new(b, 0.38f, 0.48f), new(b - 0.12f, 0.38f + h, 0.48f), new(b - 0.12f, 0.38f + h, 0.48f), -Vector3.UnitZ, true);
        // Three seats of slats, a suitcase left below them
        s.Skin = Ruined.Iron();
        s.Box(-0.1f, 0.42f, 0.25f, 2.4f, 0.05f, 0.05f);
        foreach (var x in (ReadOnlySpan<float>)[-0.9f, 0.8f]) s.Block(x, 0, 0.25f, 0.05f, 0.42f, 0.05f);
        s.Skin = Ruined.Wood("#93825f");
        // Seats are 0.85 apart with four slats each, but the middle one keeps only its front two.
        for (var i = 0; i < 3; i++) for (var k = 0; k < 4; k++) if (i != 1 || k < 2) s.Box(-0.95f + 0.85f * i, 0.465f, 0.1f + 0.1f * k, 0.62f, 0.03f, 0.08f, Faces.None, 0.006f);
        s.Skin = Ruined.Soft("#7a5844");
        using (s.At(0.85f, 0, 0.2f, new(0, 15, 0))) s.Block(0, 0, 0, 0.55f, 0.36f, 0.18f, Faces.Bottom, 0.04f);
        s.Skin = Ruined.Iron("#8a8880");
        s.Rod(new(1.5f, 0, -0.45f), new(1.5f, 2.45f, -0.45f), 0.025f, 6);
        s.Skin = Ruined.Painted("#d3cdbb");
        // The sign has a disc for each side, 0.02 apart. The number sits at z = -0.495, just in
        // front of the nearer one at -0.49.
        using (s.At(1.42f, 2.2f, -0.48f, new(-90, 0, 0))) { s.Disc(0.2f, 0.01f, 12); s.Disc(0.2f, -0.01f, 12, false); }
        Letters.Write(s, "14", 1.42f, 2.2f, -0.495f, 0.2f, "#3f6284");
    }

    static void ConcreteStop(Sculpture s)
    {
        // A shell that rises from its back and curls over the bench
        s.Skin = Ruined.Concrete("#b5ad9b");
        var since = s.VertexCount;
        // The inner skin runs through u backwards and the outer one forwards, so they face
        // opposite ways. The strips after them close the sides and the front lip across the
        // thickness; the foot stays open on the ground.
        s.Surface(8, 10, static (u, v) => Shell(1 - u, v, 0));
        s.Surface(8, 10, static (u, v) => Shell(u, v, 0.13f));
        foreach (var u in (ReadOnlySpan<float>)[0, 1]) s.Surface(1, 10, (w, v) => Shell(u, v, 0.13f * w), true);
        s.Surface(8, 1, static (u, w) => Shell(u, 1, 0.13f * w), true);
        // The dent waits until all the shell's surfaces exist, so that edges they share move
        // together and no seam opens.
        s.Dent(since, new(-1.6f, 2.35f, -0.6f), 0.6f, new(0.16f, 0.05f, 0.22f));
        s.Skin = Ruined.Concrete("#a39a88");
        s.Block(0, 0, 0.12f, 2.6f, 0.44f, 0.42f, Faces.Bottom, 0.03f);
        // What is left of a sun in tiles
        using (s.At(0.1f, 1.3f, 0.36f))
            for (var i = 0; i < 16; i++)
            {
                if (i is 3 or 4 or 9 or 12 or 13) continue;
                s.Skin = Ruined.Painted(i % 2 == 0 ? "#b5683c" : "#c9a659");
                // Sixteen rays of 22.5 degrees make the full circle. Even ones have three tiles
                // and odd ones two, the first centred 0.22 out, which leaves room for the disc of
                // 0.15.
                using (s.At(0, 0, 0, new(0, 0, i * 22.5f))) for (var k = 0; k < (i % 2 == 0 ? 3 : 2); k++) s.Box(0, 0.22f + 0.13f * k, 0, 0.09f, 0.11f, 0.02f, Faces.Front, 0.004f);
            }
        s.Skin = Ruined.Painted("#a3594a");
        using (s.At(0.1f, 1.3f, 0.355f, new(-90, 0, 0))) s.Disc(0.15f, 0, 10);
        s.Skin = Ruined.Iron("#6a4a3a");
        s.Tube([new(-1.3f, 2.45f, -0.5f), new(-1.45f, 2.4f, -0.62f), new(-1.6f, 2.25f, -0.64f)], 0.014f, 4);
        using (s.At(0.5f, 0.43f, 0.1f)) Heaps.Mound(s, 0.55f, 0.18f, 0.07f, "#a98f66");

        static Vector3 Shell(float u, float v, float thick)
        {
            // Up the back, then forwards overhead
            var a = Math.Clamp((v - 0.45f) / 0.4f, 0, 1) * 1.5f;
            // Thickness is added to both the start and the radius of the bend, so the two skins
            // curve about one centre, z = -0.15 and height 1.935. With thick 0, the lip ends near
            // z = -0.56, height 2.49.
            float z = 0.4f + thick - (0.55f + thick) * (1 - MathF.Cos(a)) - MathF.Max(0, v - 0.85f) * 3,
                y = MathF.Min(v, 0.45f) * 4.3f + (0.5f + thick) * MathF.Sin(a) + MathF.Max(0, v - 0.85f) * 0.4f;
            return new(1.65f * (2 * u - 1), y, z);
        }
    }

    static void Booth(Sculpture s)
    {
        s.Skin = Ruined.Painted("#93a58c");
        foreach (var x in (ReadOnlySpan<float>)[-0.72f, 0.72f]) foreach (var z in (ReadOnlySpan<float>)[-0.72f, 0.72f]) s.Block(x, 0.08f, z, 0.09f, 2.32f, 0.09f);
        s.Skin = Ruined.Wood("#8a7458");
        s.Block(0, 0, 0, 1.56f, 0.1f, 1.56f);
        for (var k = 0; k < 4; k++)
            using (s.Turned(90 * k))
            {
                // Door to the right, windows on three sides, boards behind
                if (k == 3) continue;
                s.Skin = Ruined.Painted(k == 2 ? "#8a9a84" : "#93a58c");
                // The back is boarded to its full height. The front and the left side stop at
                // about 1.05 to leave room for sill, glass and lintel.
                s.Block(0, 0.1f, -0.72f, 1.36f, k == 2 ? 2.25f : 0.95f, 0.05f, Faces.Ends, 0.006f);
                if (k == 2) continue;
                s.Box(0, 2.2f, -0.72f, 1.36f, 0.22f, 0.05f, Faces.Ends, 0.006f);
                s.Box(0, 1.07f, -0.75f, 1.44f, 0.05f, 0.14f, Faces.None, 0.008f);
                s.Box(0, 1.6f, -0.72f, 0.05f, 1.05f, 0.05f, Faces.Top | Faces.Bottom, 0.004f);
                s.Skin = Ruined.Glass;
                // The front keeps only its right pane, and the other windowed side has both. Panes
                // start 0.02 from the middle, inside the edge of the central bar.
                if (k == 0) s.Panel(new(0.02f, 1.1f, -0.72f), new(0.67f, 1.1f, -0.72f), new(0.67f, 2.1f, -0.72f), new(0.02f, 2.1f, -0.72f), -Vector3.UnitZ);
                else foreach (var x in (ReadOnlySpan<float>)[-0.67f, 0.02f]) s.Panel(new(x, 1.1f, -0.72f), new(x + 0.65f, 1.1f, -0.72f), new(x + 0.65f, 2.1f, -0.72f), new(x, 2.1f, -0.72f), -Vector3.UnitZ);
            }
        s.Skin = Ruined.Soft("#cfc6ae");
        // Two crossed strips are centred on the front's remaining pane, 0.008 before the glass so
        // that they stay visible.
        foreach (var turn in (ReadOnlySpan<float>)[40, -40]) using (s.At(0.35f, 1.6f, -0.728f, new(0, 0, turn))) s.Box(0, 0, 0, 0.05f, 1.1f, 0.004f, Faces.Front, 0);
        s.Skin = Ruined.Felt();
        s.Block(0, 2.4f, 0, 1.82f, 0.1f, 1.82f, Faces.None, 0.02f);
        // The roll's radius of 0.07 at height 2.56 sinks it 0.01 into the roof, whose top is at
        // 2.5, so it does not hover.
        s.Rod(new(-0.85f, 2.56f, 0.6f), new(0.8f, 2.56f, 0.72f), 0.07f, 8, true);
        s.Skin = Ruined.Painted("#8e4a3c");
        using (s.At(0.15f, 0.1f, 0.1f))
        {
            s.Turn(9, (0.16f, 0.42f), (0.16f, 0.46f), (0.001f, 0.47f));
            // Angles are in radians, about a third of a turn apart. The legs lean inwards and end
            // at 0.43, inside the seat.
            foreach (var a in (ReadOnlySpan<float>)[0, 2.1f, 4.2f])
                s.Rod(new(0.18f * MathF.Sin(a), 0, 0.18f * MathF.Cos(a)), new(0.08f * MathF.Sin(a), 0.43f, 0.08f * MathF.Cos(a)), 0.016f, 4);
        }
    }
}
