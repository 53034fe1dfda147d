/*
 * Builds the camp props of the wasteland as meshes: tents, containers, garages, guard posts, masts
 * and flags. The table pairs an id with a builder, which draws into the Sculpture it is given and
 * returns nothing. Order matters inside a builder: Skin covers the shapes added after it until it
 * is set again, and a using on At places whatever is added within its scope. Container and Flag
 * take arguments and serve several ids, and Dwelling, OpenContainer and Stacked begin from
 * Container. Lengths are in metres, y is up, the ground lies at y = 0 and the fronts look towards
 * −z.
 */
namespace Reedhaven.Workshop;

/// <summary>Where people held out for a while: boxes to live in, tents, masts and towers.</summary>
static class Camps
{
    /// <summary>
    /// Container and Flag stand in lambdas because their further parameters, optional ones
    /// included, keep them from converting to an Action on a Sculpture. Another variant of either
    /// needs just another row here.
    /// </summary>
    public static readonly (string Id, Action<Sculpture> Make)[] All =
    [
        ("td.TD_Tent_01",            Tent),
        ("td.TD_Tent_Big",           LongTent),
        ("td.TD_Container_01",       s => Container(s, "#8a4b35", dented: true)),
        ("td.TD_Container_02",       Dwelling),
        ("td.TD_Container_03",       OpenContainer),
        ("td.TD_Container_Group_01", Stacked),
        ("td.TD_Garages_02",         Garages),
        ("td.TD_Block_Post_01",      Hut),
        ("td.TD_Block_Post_02",      Checkpoint),
        ("apoc.radio-post",          RadioPost),
        ("td.TD_Flag_01",            s => Flag(s, 4.95f, "#a3443a", null, 1.3f, 0)),
        ("td.TD_Flag_02",            s => Flag(s, 5.95f, "#cfc6ae", "#5f7f94", 1.5f, 2.4f)),
        ("td.TD_Flag_03",            Rag),
        ("td.TD_Antenna_01",         Antenna),
        ("apoc.flood-light-tower",   FloodLight),
    ];

    /// <summary>
    /// Ridge gives the height of the ridge from front (0) to rear (1). It stays near 1.82 over the
    /// front 45 %, then falls to about 1.02, with a sag of 0.14 in the middle. Both roof sides and
    /// the rear triangle are built to these heights, so a change to them has to be carried over to
    /// the other walls.
    /// </summary>
    static void Tent(Sculpture s)
    {
        // Its rear pole has broken, that end lies low.
        static float Ridge(float v) => Maths.Lerp(1.02f, 1.82f, Maths.SmoothStep(0, 0.55f, 1 - v)) - 0.14f * MathF.Sin(v * 3.1f);
        s.Skin = Ruined.Soft("#78795a");
        // v climbs from the ground, 1.36 out, to the ridge at x = 0. The sag terms use sin(v *
        // 3.1), which is almost zero at both ends, so the two halves still meet along the ridge
        // and the hem stays on the ground.
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
            s.Surface(6, 5, (u, v) => new(side * (1.36f * (1 - v) + 0.06f * MathF.Sin(u * 3.1f) * MathF.Sin(v * 3.1f)), Ridge(u) * v - 0.13f * MathF.Sin(v * 3.1f) * (0.4f + MathF.Sin(u * 3.1f)), 3.2f * u - 1.6f), true);
        // The rear wall is a triangle: its width shrinks with 1 − v to a point at 1.02, the low
        // end of Ridge.
        s.Surface(3, 3, static (u, v) => new(2.6f * (u - 0.5f) * (1 - v), 1.02f * v, 1.6f), true);
        // One flap tied back, one hanging
        s.Skin = Ruined.Soft("#696a4e");
        // The hanging flap. At the ground it runs from x = −1.34 to −1.34 * 0.15 = −0.20.
        s.Surface(3, 4, static (u, v) => new(-1.34f * (1 - v) * (1 - 0.85f * u), 1.8f * v, -1.6f - 0.05f * MathF.Sin(u * 9)), true);
        // The tied flap keeps 28 % of its half, from x = 1.34 to 0.96 at the ground, which leaves
        // the entrance open between −0.20 and 0.96. Both flaps narrow with 1 − v and so close at
        // the top, at 1.8.
        s.Surface(2, 4, static (u, v) => new(1.34f * (1 - v) * (1 - 0.28f * u), 1.8f * v, -1.6f - 0.16f * u * (1 - v)), true);
        s.Skin = Ruined.Soft("#a08a5f");
        using (s.At(0.7f, 0.95f, -0.4f, new(0, 0, 52))) s.Box(0, 0.02f, 0, 0.5f, 0.012f, 0.6f, Faces.Bottom, 0);
        s.Skin = Ruined.Wood();
        s.Rod(new(0, 0, -1.62f), new(0, 1.9f, -1.62f), 0.032f, 6, true);
        s.Skin = Ruined.Soft("#b8a26a");
        // Here x and z are where the peg stands. The rope starts from the roof at 0.45 of that x,
        // and the peg begins 2 cm below ground so that no gap shows under it.
        foreach (var (x, z) in ((float, float)[])[(-1.45f, -1.3f), (1.45f, -1.2f), (-1.45f, 0.4f), (1.45f, 0.5f)])
        {
            s.Rod(new(x * 0.45f, 1.05f, z * 0.9f), new(x, 0.03f, z), 0.011f, 3);
            s.Rod(new(x, -0.02f, z), new(x * 1.02f, 0.14f, z), 0.018f, 4);
        }
        s.Skin = Ruined.Soft("#6f8894");
        // Turn spins a profile of (radius, height) about the y axis, so the roll is made upright
        // and laid down by the 90° turn. With its centre at 0.09 and a radius of 0.12 it sinks 3
        // cm into the ground.
        using (s.At(0.35f, 0.09f, -0.9f, new(0, 0, 90))) s.Turn(9, (0.001f, -0.32f), (0.12f, -0.3f), (0.12f, 0.3f), (0.001f, 0.32f));
    }

    static void LongTent(Sculpture s)
    {
        s.Skin = Ruined.Soft("#80815f");
        // The sine is zero at 0, 0.5 and 1, just where the three poles stand, so the ridge is 2.9
        // there and hangs down to 2.68 halfway between them.
        static float Ridge(float v) => 2.9f - 0.22f * MathF.Abs(MathF.Sin(v * MathF.PI * 2));
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            // v runs from the eave, 2.42 out and 1.72 high, up to the ridge. The walls, the gables
            // and the ropes start from the same two eave numbers, so they have to change together.
            s.Surface(12, 3, (u, v) => new(side * 2.42f * (1 - v), Maths.Lerp(1.72f, Ridge(u), v) - 0.1f * MathF.Sin(v * 3.1f), 6.9f * (u - 0.5f)), true);
            // The right wall is rolled up, cots to be seen.
            if (side < 0) s.Surface(12, 3, (u, v) => new(side * (2.42f + 0.04f * MathF.Sin(u * 40) * (1 - v)), 1.72f * v, 6.9f * (u - 0.5f)), true);
            else s.Tube([new(2.42f, 1.62f, -3.4f), new(2.45f, 1.56f, 0), new(2.42f, 1.62f, 3.4f)], 0.1f, 7);
        }
        foreach (var z in (ReadOnlySpan<float>)[-3.45f, 3.45f])
        {
            s.Surface(4, 3, (u, v) => new(2.42f * (2 * u - 1), 1.72f * v, z), true);
            // The triangle above the eaves: 1 − |2u − 1| is 0 at the corners and 1 in the middle.
            // Four columns put one at u = 0.5; with an odd number the peak would be cut off.
            s.Surface(4, 2, (u, v) => new(2.42f * (2 * u - 1), 1.72f + (Ridge(0) - 1.72f) * v * (1 - MathF.Abs(2 * u - 1)), z), true);
        }
        s.Skin = Ruined.Dark;
        // The doorway is a dark sheet 2 cm in front of the gable, not a hole in it. It narrows
        // from 1.1 wide at the foot to 0.77 at the top.
        s.Surface(1, 1, static (u, v) => new(0.55f * (1 - 2 * u) * (1 - 0.3f * v), 1.9f * v, -3.47f));
        // Dark windows laid on the left wall, at z = −2, 0 and 2. The wall ripples out to −2.46 at
        // most, so at −2.47 they stay clear of the cloth.
        for (var i = 0; i < 3; i++) s.Box(-2.47f, 1.1f, -2 + 2 * i, 0.01f, 0.5f, 0.8f, Faces.Right, 0);
        s.Skin = Ruined.Soft("#6c6d50");
        for (var i = 0; i < 3; i++) s.Rod(new(-2.5f, 1.4f, -2.45f + 2 * i), new(-2.5f, 1.42f, -1.55f + 2 * i), 0.05f, 6, true);
        // Stove pipe through a plate of tin
        s.Skin = Ruined.Sheet("#8a7f72");
        // At z = 1.6 the ridge has sagged to about 2.68, so the cloth climbs 0.96 over 2.42, some
        // 22°. The plate's 24° roughly follows that slope.
        using (s.At(-1.1f, 2.32f, 1.6f, new(0, 0, 24))) s.Box(0, 0, 0, 0.5f, 0.02f, 0.5f, Faces.None, 0);
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Rod(new(-1.1f, 1.9f, 1.6f), new(-1.05f, 2.95f, 1.6f), 0.07f, 8, true);
        s.Skin = Ruined.Wood();
        foreach (var z in (ReadOnlySpan<float>)[-3.45f, 0, 3.45f]) s.Rod(new(0, 0, z), new(0, 2.95f, z), 0.04f, 6, true);
        // Four cots at a spacing of 1.7 and 1.5 long, which leaves 0.2 between them. The board's
        // top and the mattress's underside both lie at 0.42.
        for (var i = 0; i < 4; i++)
        {
            s.Skin = Ruined.Wood("#75634b");
            s.Box(1.7f, 0.4f, -2.5f + 1.7f * i, 0.8f, 0.04f, 1.5f);
            foreach (var x in (ReadOnlySpan<float>)[1.35f, 2.05f]) s.Box(x, 0.2f, -2.5f + 1.7f * i, 0.05f, 0.4f, 0.05f, Faces.Top | Faces.Bottom, 0);
            s.Skin = Ruined.Soft(i % 2 == 0 ? "#6f8894" : "#a08a5f");
            s.Box(1.7f, 0.46f, -2.5f + 1.7f * i, 0.78f, 0.08f, 1.3f, Faces.Bottom, 0.03f);
        }
        s.Skin = Ruined.Soft("#b8a26a");
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            foreach (var z in (ReadOnlySpan<float>)[-3.2f, -1, 1.2f, 3.2f]) s.Rod(new(side * 2.42f, 1.7f, z), new(side * 2.52f, 0.02f, z), 0.013f, 3);
        using (s.At(-2.3f, 0, 0.6f)) Heaps.Mound(s, 0.2f, 1.8f, 0.3f, "#a98f66");
    }

    /// <summary>A ribbed box of steel, 6 m long in z, its doors at −z.</summary>
    static void Container(Sculpture s, string paint, bool dented = false, bool open = false, int ribs = 17, bool plain = false)
    {
        s.Skin = Ruined.Painted(paint);
        // Taken before the walls are made, since the dent is to move the vertices added from here
        // on. Roof, back and corner posts come after the dent and therefore stay straight.
        var since = s.VertexCount;
        // Waves of the sides and of the roof
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
            s.Surface(4 * ribs, 2, (u, v) => new(x * (1.15f + (((int)MathF.Round(u * 4 * ribs) & 3) < 2 ? 0.035f : 0)), 0.1f + 2.4f * v, (x > 0 ? 1 - 2 * u : 2 * u - 1) * 2.92f));
        // Pushes the +x wall in by up to 0.16. The reach of 0.95 is too short to touch the
        // opposite wall, 2.35 away.
        if (dented) s.Dent(since, new(1.2f, 1.1f, 0.8f), 0.95f, new(-0.16f, 0, 0));
        s.Box(0, 2.53f, 0, 2.36f, 0.05f, 5.96f, Faces.Bottom, 0.01f);
        s.Panel(new(-1.15f, 0.1f, 2.94f), new(1.15f, 0.1f, 2.94f), new(1.15f, 2.5f, 2.94f), new(-1.15f, 2.5f, 2.94f), Vector3.UnitZ);
        // The corner posts run from 0.01 to 2.59. Stacked relies on this height for its upper row.
        foreach (var x in (ReadOnlySpan<float>)[1, -1]) foreach (var z in (ReadOnlySpan<float>)[1, -1]) s.Box(x * 1.14f, 1.3f, z * 2.94f, 0.14f, 2.58f, 0.14f, Faces.None, 0.015f);
        foreach (var x in (ReadOnlySpan<float>)[1, -1])
            foreach (var y in (ReadOnlySpan<float>)[0.08f, 2.5f]) s.Box(x * 1.16f, y, 0, 0.1f, 0.13f, 5.9f, Faces.Front | Faces.Back, 0.01f);
        // An open container ends here, without leaves, bars or number, and the caller has to
        // furnish the front. This comes before the test of plain, which then has no effect.
        if (open) return;
        // The Faces argument lists the sides to leave out. Front is the side towards +z, here the
        // hidden inner side of the leaves, although the doors themselves look towards −z.
        foreach (var x in (ReadOnlySpan<float>)[-0.56f, 0.56f]) s.Box(x, 1.28f, -2.95f, 1.1f, 2.35f, 0.05f, Faces.Front, 0.012f);
        if (plain) return;
        s.Skin = Ruined.Iron();
        foreach (var x in (ReadOnlySpan<float>)[-0.85f, -0.25f, 0.25f, 0.85f])
        {
            s.Rod(new(x, 0.12f, -3.0f), new(x, 2.48f, -3.0f), 0.026f, 5);
            s.Box(x + 0.09f, 1.15f, -3.01f, 0.22f, 0.035f, 0.025f, Faces.Front, 0.006f);
        }
        // The leaves end at z = −2.975, so the number sits 8 mm before them and does not sink into
        // the paint.
        Letters.Write(s, "417", 0.56f, 2.08f, -2.983f, 0.26f, "#d3cdbb");
    }

    static void Dwelling(Sculpture s)
    {
        Container(s, "#5f7f94");
        // A window with its flap on a stick, a step of bricks, a shirt on the wire
        s.Skin = Ruined.Glass;
        // The ribs reach out to 1.185. The pane ends at 1.225 and its frame at 1.24, so both show
        // in front of the wall without a hole being cut into it.
        s.Box(1.2f, 1.55f, 0.6f, 0.05f, 0.75f, 1.1f, Faces.Left, 0);
        s.Skin = Ruined.Wood("#a08c6c");
        foreach (var (y, z, h, d) in ((float, float, float, float)[])[(1.15f, 0.6f, 0.07f, 1.25f), (1.95f, 0.6f, 0.07f, 1.25f), (1.55f, 0, 0.85f, 0.07f), (1.55f, 1.2f, 0.85f, 0.07f)])
            s.Box(1.2f, y, z, 0.08f, h, d, Faces.Left, 0.01f);
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Tube([new(0.6f, 2.5f, 1.9f), new(0.6f, 2.72f, 1.9f), new(0.62f, 2.86f, 1.9f)], 0.07f, 7);
        s.Skin = Ruined.Brick();
        // i % 4 is the place in the row and i / 4 the layer. Brick 5 is thus the second of the
        // upper layer, at x = −0.49, 0.07 up and set back 0.06 towards the door.
        for (var i = 0; i < 8; i++) s.Block(-0.75f + 0.26f * (i % 4), 0.07f * (i / 4), -3.12f + 0.06f * (i / 4), 0.24f, 0.065f, 0.2f, Faces.Bottom, 0.006f);
        s.Skin = Ruined.Soft("#b8a26a");
        s.Tube([new(-1.22f, 2.2f, -2.4f), new(-1.24f, 2.1f, 0), new(-1.22f, 2.2f, 2.2f)], 0.011f, 3);
        s.Skin = Ruined.Soft("#d9d2bd");
        s.Surface(4, 3, static (u, v) => new(-1.24f - 0.03f * MathF.Sin(u * 7 + v * 3), 2.12f - 0.6f * v, -0.5f + 0.55f * u), true);
    }

    static void OpenContainer(Sculpture s)
    {
        // Holds to the end of the method and so moves the container and its contents together. The
        // open leaves reach to about z = −4.07 but the rear posts only to 3.01; the shift brings
        // the whole nearer to the middle.
        using var _ = s.At(0, 0, 0.4f);
        Container(s, "#b08a4a", open: true);
        s.Skin = Ruined.Dark;
        // Only the front two metres have an inside. This dark wall closes it at z = −0.9, and the
        // side and ceiling panels that follow are given normals pointing inwards; nothing placed
        // behind it would be seen.
        s.Panel(new(-1.1f, 0.16f, -0.9f), new(1.1f, 0.16f, -0.9f), new(1.1f, 2.44f, -0.9f), new(-1.1f, 2.44f, -0.9f), -Vector3.UnitZ);
        foreach (var x in (ReadOnlySpan<float>)[-1.1f, 1.1f]) s.Panel(new(x, 0.16f, -2.95f), new(x, 0.16f, -0.9f), new(x, 2.44f, -0.9f), new(x, 2.44f, -2.95f), new(-x, 0, 0));
        s.Panel(new(-1.1f, 2.44f, -2.95f), new(1.1f, 2.44f, -2.95f), new(1.1f, 2.44f, -0.9f), new(-1.1f, 2.44f, -0.9f), -Vector3.UnitY);
        s.Skin = Ruined.Wood("#75634b");
        s.Box(0, 0.12f, -1.9f, 2.2f, 0.08f, 2.1f);
        // The origin of the scope is the hinge and the leaf extends from there to −z, so the
        // angles turn it about its hinge. The left leaf hangs 0.1 lower and 3° askew.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(side * 1.12f, side < 0 ? 0.02f : 0.12f, -2.98f, new(0, side * 5, side < 0 ? 3 : 0)))
            {
                s.Skin = Ruined.Painted("#b08a4a");
                s.Box(0, 1.17f, -0.55f, 0.05f, 2.3f, 1.08f, Faces.None, 0.012f);
                s.Skin = Ruined.Iron();
                foreach (var z in (ReadOnlySpan<float>)[-0.3f, -0.8f]) s.Rod(new(side * 0.05f, 0.05f, z), new(side * 0.05f, 2.3f, z), 0.026f, 5);
            }
        // Sand and cartons in the first metre, a ramp of planks
        using (s.At(0.2f, 0.14f, -2.4f)) Heaps.Mound(s, 0.85f, 0.5f, 0.2f, "#a98f66");
        using (s.At(-0.6f, 0.16f, -2.2f, new(0, 20, 0))) Cartons.Open(s, 0.5f, 0.4f, 0.45f, new(-20, -50, -60, 0));
        using (s.At(0.65f, 0.16f, -1.6f, new(0, -15, 0))) Cartons.Open(s, 0.55f, 0.5f, 0.5f, new(0, -70, -40, 0));
        s.Skin = Ruined.Wood("#a59577");
        // The planks start at 0.16, the top of the floor boards, and end close to the ground.
        foreach (var x in (ReadOnlySpan<float>)[-0.28f, 0, 0.28f]) s.Beam(new(x, 0.16f, -2.9f), new(x + 0.03f, 0.02f, -3.75f), 0.24f, 0.045f);
    }

    static void Stacked(Sculpture s)
    {
        // The upper row stands at 2.58: its posts begin at 0.01, so they meet the lower ones
        // exactly at 2.59. Boxes up to 2.42 wide at a spacing of 2.5 leave a narrow gap. Six ribs
        // give 24 columns a wall where the default gives 68, which keeps five containers light.
        foreach (var (x, y, z, colour) in ((float, float, float, string)[])[(-2.5f, 0, 0, "#8a4b35"), (0, 0, 0.1f, "#5f7f94"), (2.5f, 0, -0.1f, "#6f7a60"), (-1.3f, 2.58f, -0.2f, "#b08a4a"), (1.35f, 2.58f, 0.15f, "#8a5a45")])
            using (s.At(x, y, z)) Container(s, colour, ribs: 6, plain: true);
        s.Skin = Ruined.Wood("#75634b");
        s.Rod(new(-2.2f, 0, -3.12f), new(-2.2f, 2.6f, -3.12f), 0.07f, 7);
        foreach (var x in (ReadOnlySpan<float>)[1.05f, 1.45f]) s.Beam(new(x, 0, -3.2f), new(x, 2.75f, -3.05f), 0.06f, 0.06f);
        // The rails lean 0.15 in z over a height of 2.75, about 0.016 for a rise of 0.3. The rungs
        // move by that much per step and so stay on the rails.
        for (var i = 0; i < 8; i++) s.Box(1.25f, 0.3f + 0.3f * i, -3.19f + 0.016f * i, 0.42f, 0.045f, 0.045f);
        // A cloth roof from box to box, torn in a strip
        s.Skin = Ruined.Soft("#8a8a68");
        s.Surface(6, 6, static (u, v) => new(-0.1f + 0.3f * (u - 0.5f), 5.12f - 0.25f * MathF.Sin(u * 3.1f), -2.6f + 4 * v), true);
        foreach (var (x, z) in ((float, float)[])[(-1.5f, -1.2f), (1.6f, 1.0f)]) using (s.At(x, 5.2f, z)) Tyres.Tyre(s, 0.42f, 0.2f, false);
    }

    static void Garages(Sculpture s)
    {
        foreach (var (i, wall, door) in ((int, string, string)[])[(0, "#8b8f8c", "#93a58c"), (1, "#8a7f72", "#6f8894"), (2, "#8a6a55", "#8e4a3c")])
        {
            var x = -2.95f + 2.95f * i;
            s.Skin = Ruined.Sheet(wall);
            s.Box(x, 1.1f, 2.85f, 2.9f, 2.2f, 0.05f, Faces.Bottom, 0);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            {
                s.Box(x + side * 1.42f, 1.1f, 0, 0.05f, 2.2f, 5.7f, Faces.Bottom, 0);
                // The two roof sheets fall 15° to either side. Being 1.58 wide around ±0.72, they
                // cross slightly at the ridge and stand out about 4 cm past the walls.
                using (s.At(x + side * 0.72f, 2.4f, 0, new(0, 0, -side * 15))) s.Box(0, 0, 0, 1.58f, 0.04f, 5.95f, Faces.None, 0);
            }
            // The gable is a triangle, so the third and fourth corners of the flat piece are the
            // same point.
            Hull.Flat(s, new(x - 1.42f, 2.18f, -2.84f), new(x + 1.42f, 2.18f, -2.84f), new(x, 2.58f, -2.84f), new(x, 2.58f, -2.84f), -Vector3.UnitZ, true);
            s.Skin = Ruined.Dark;
            s.Panel(new(x - 1.38f, 0, -1.6f), new(x + 1.38f, 0, -1.6f), new(x + 1.38f, 2.18f, -1.6f), new(x - 1.38f, 2.18f, -1.6f), -Vector3.UnitZ);
            s.Skin = Ruined.Iron("#5e5148");
            foreach (var side in (ReadOnlySpan<float>)[-1, 1]) s.Block(x + side * 1.4f, 0, -2.85f, 0.09f, 2.2f, 0.09f);
            s.Skin = Ruined.Painted(door);
            if (i == 1)
            {
                // Up and askew, a car cover behind
                using (s.At(x, 2.05f, -2.75f, new(-62, 0, 4))) s.Box(0, -0.95f, 0, 2.6f, 1.9f, 0.05f, Faces.None, 0.01f);
                s.Skin = Ruined.Soft("#a8a290");
                // The power of 0.35 makes steep flanks and a flat top: a tenth of the way across,
                // the cloth has already 66 % of its height. Max keeps the base from going below
                // zero, for which Pow with a fraction would return NaN.
                s.Surface(8, 8, (u, v) => new(x + 1.7f * (0.5f - u), 0.05f + 1.25f * MathF.Pow(MathF.Max(0, MathF.Sin(u * 3.14f)), 0.35f) * (0.55f + 0.45f * MathF.Sin(v * 3.14f)), -2.2f + 0.9f * v), true);
            }
            else
                foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                {
                    // Set again for each leaf, because in the third garage the rusty teeth of the
                    // first leaf have changed the skin.
                    s.Skin = Ruined.Painted(door);
                    // The height at which the leaf begins. Centre and height are both worked out
                    // from it so that the top stays at 2.12: with 0.35 the centre is 1.235 and the
                    // height 1.77.
                    var eaten = i == 2 ? 0.35f : 0.04f;
                    s.Box(x + side * 0.67f, (eaten + 2.12f) / 2, -2.83f, 1.3f, 2.12f - eaten, 0.04f, Faces.None, 0.01f);
                    foreach (var turn in (ReadOnlySpan<float>)[-1, 1])
                        s.Beam(new(x + side * 0.67f - turn * 0.55f, eaten + 0.15f, -2.86f), new(x + side * 0.67f + turn * 0.55f, 1.95f, -2.86f),
                            0.02f, 0.05f, new(0, 0, -1));
                    if (i == 2)
                    {
                        s.Skin = Ruined.Sheet("#7a4a38");
                        for (var k = 0; k < 4; k++)
                        {
                            // Four ragged teeth a leaf, 0.26 wide at steps of 0.3. They hang from
                            // the eaten edge, and a random tip between 0 and 0.2 makes them
                            // uneven.
                            var a = x + side * 0.67f - 0.6f + 0.3f * k;
                            Hull.Flat(s, new(a, eaten, -2.83f), new(a + 0.26f, eaten, -2.83f), new(a + 0.15f, s.Chance(0, 0.2f), -2.83f),
                                new(a + 0.05f, 0.22f, -2.83f), -Vector3.UnitZ, true);
                        }
                    }
                }
            Letters.Write(s, (21 + i).ToString(), x, 2.3f, -2.87f, 0.26f, "#d3cdbb");
        }
        s.Skin = Ruined.Iron("#6a5a4d");
        using (s.At(-2.95f, 1.1f, -2.9f)) { s.Box(0, 0, 0, 0.2f, 0.14f, 0.08f, Faces.Front, 0.02f); }
    }

    static void Hut(Sculpture s)
    {
        // The function turns the place along the wall, 0 to 1, into a number of rows. From 0.35 to
        // 0.7, or x = −0.53 to 0.70, there are five instead of seven, which leaves room for the
        // look-out slot.
        using (s.At(-1.75f, 0, -1.05f)) Sandbags.Wall(s, 3.5f, static t => t is > 0.35f and < 0.7f ? 5 : 7);
        using (s.At(-1.7f, 0, 1.1f, new(0, 90, 0))) Sandbags.Wall(s, 2.1f, static _ => 4);
        s.Skin = Ruined.Wood("#7d6a50");
        // The fifth post is the door jamb: the rear boards stop at x = 0.3, and from this post to
        // the corner at 1.6 the way in stays open.
        foreach (var (x, z) in ((float, float)[])[(-1.6f, -0.85f), (1.6f, -0.85f), (-1.6f, 1.1f), (1.6f, 1.1f), (0.35f, 1.1f)])
            s.Rod(new(x, 0, z), new(x, z < 0 ? 2.35f : 2.0f, z), 0.07f, 7);
        // Boards are stacked from foot upwards every 0.3 and are 0.28 high, leaving cracks of 2
        // cm. high limits where a board may begin, not where it ends: over the slot, 1.72 and 2.02
        // are below 2.14, so there are two boards and the upper one reaches 2.30.
        foreach (var (x, wide, z, turn, foot, high) in ((float, float, float, float, float, float)[])[(-0.95f, 1.3f, -0.88f, 0, 1.25f, 0.9f), (1.2f, 0.9f, -0.88f, 0, 1.25f, 0.9f), (0.25f, 1.1f, -0.88f, 0, 1.72f, 0.42f), (-1.6f, 1.9f, 0.1f, 90, 0.95f, 1.0f), (1.6f, 1.9f, 0.1f, 90, 0, 2.0f), (-0.65f, 1.9f, 1.12f, 0, 0, 1.9f)])
            using (s.At(x, 0, z, new(0, turn, 0)))
                for (var y = foot; y < foot + high; y += 0.3f)
                {
                    s.Skin = Ruined.Wood(s.Chance() < 0.5f ? "#8a7458" : "#9a8a70");
                    using (s.At(0, y + 0.14f, 0, new(0, 0, s.Chance(-1.5f, 1.5f)))) s.Box(0, 0, 0, wide, 0.28f, 0.035f, Faces.None, 0.006f);
                }
        // The flap of the look-out slot, the roof slid forwards
        s.Skin = Ruined.Wood("#a59577");
        // The box hangs below the origin by half its height, which puts the hinge at its upper
        // edge, at 1.72.
        using (s.At(0.25f, 1.72f, -0.92f, new(52, 0, 0))) s.Box(0, -0.2f, 0, 1.05f, 0.4f, 0.03f);
        for (var i = 0; i < 4; i++)
        {
            s.Skin = Ruined.Sheet(i switch { 0 => "#8a6a55", 1 => "#8b8f8c", 2 => "#7f97a3", _ => "#8a5a45" });
            // Sheets 1.0 wide at steps of 0.93 overlap by 7 cm. Every second one lies 1.5 cm
            // higher, so that overlapping sheets don't share a plane.
            using (s.At(-1.4f + 0.93f * i, 2.32f + 0.015f * (i & 1), i == 2 ? -0.28f : 0.02f, new(-9, i == 2 ? 4 : 0, 0))) s.Box(0, 0, 0, 1.0f, 0.03f, 2.75f, Faces.None, 0);
        }
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Rod(new(-1.1f, 2.0f, 0.6f), new(-1.3f, 2.78f, 0.65f), 0.07f, 8, true);
        Supplies.Lantern(s, new(1.35f, 1.55f, -0.98f));
        s.Skin = Ruined.Wood("#6d5b45");
        using (s.At(1.0f, 0, 1.3f, new(0, 160, 0)))
        {
            s.Box(0, 0.44f, 0, 0.42f, 0.035f, 0.4f);
            s.Box(0, 0.75f, 0.2f, 0.42f, 0.2f, 0.03f);
            // Block is placed by its foot and Box by its centre, hence the 0 here and the 0.44 for
            // the seat. The rear legs run on to 0.88 to carry the backrest.
            foreach (var x in (ReadOnlySpan<float>)[-0.18f, 0.18f]) { s.Block(x, 0, -0.17f, 0.04f, 0.44f, 0.04f); s.Block(x, 0, 0.18f, 0.04f, 0.88f, 0.04f); }
        }
    }

    static void Checkpoint(Sculpture s)
    {
        s.Skin = Ruined.Wood("#75634b");
        foreach (var x in (ReadOnlySpan<float>)[-2.3f, 0]) foreach (var z in (ReadOnlySpan<float>)[-0.9f, 1.5f]) s.Rod(new(x, 0, z), new(x, z < 0 ? 2.6f : 2.3f, z), 0.065f, 7);
        for (var i = 0; i < 3; i++)
        {
            s.Skin = Ruined.Sheet(i == 1 ? "#8b8f8c" : "#8a6a55");
            using (s.At(-2 + 0.87f * i, 2.52f + 0.02f * (i & 1), 0.3f, new(-7, 0, 0))) s.Box(0, 0, 0, 0.95f, 0.03f, 2.95f, Faces.None, 0);
        }
        using (s.At(-2.35f, 0, 1.55f)) Sandbags.Wall(s, 2.4f, static _ => 7);
        // Tarpaulin on the windy side, torn
        s.Skin = Ruined.Soft("#7c8468");
        // The cloth hangs 1.9 down from 2.4, less up to 0.9 where the sine is positive. At the
        // column u = 0.2 the hem is at about 1.23, at u = 0.4 it is down at 0.5; the few columns
        // make the tears jagged.
        s.Surface(5, 5, static (u, v) => new(-2.33f - 0.08f * MathF.Sin(u * 3 + v * 2), 2.4f - (1.9f - 0.9f * MathF.Max(0, MathF.Sin(u * 11))) * v, -0.85f + 2.3f * u), true);
        s.Skin = Ruined.Wood("#8a7458");
        s.Box(-1.2f, 0.78f, -0.55f, 1.3f, 0.05f, 0.6f);
        foreach (var x in (ReadOnlySpan<float>)[-1.75f, -0.65f]) foreach (var z in (ReadOnlySpan<float>)[-0.78f, -0.32f]) s.Block(x, 0, z, 0.06f, 0.76f, 0.06f);
        s.Skin = Ruined.Soft("#d9d2bd");
        using (s.At(-1.2f, 0.82f, -0.6f, new(0, 12, 0))) foreach (var x in (ReadOnlySpan<float>)[-0.11f, 0.11f]) s.Box(x, 0, 0, 0.21f, 0.025f, 0.3f, Faces.Bottom, 0.006f);
        using (s.At(-0.35f, 0, 0.9f)) Drums.Drum(s, "#6a5a4d", open: true);
        s.Skin = Ruined.Iron("#6a5a4d");
        s.Tube([new(-0.35f, 0.85f, 0.9f), new(-0.35f, 1.7f, 0.9f), new(-0.3f, 2.35f, 1.1f)], 0.06f, 7);
        // The striped pole has snapped and hangs by a splinter.
        s.Skin = Ruined.Painted("#cfc6ae");
        s.Block(0.55f, 0, -1.1f, 0.22f, 1.05f, 0.22f);
        s.Skin = Ruined.Concrete();
        s.Box(0.05f, 0.95f, -1.1f, 0.3f, 0.34f, 0.3f, Faces.None, 0.03f);
        // From the weight over the pivot on the post to the break, a short splinter, and the tip
        // near the ground.
        Vector3[] line = [new(0.1f, 0.98f, -1.1f), new(0.55f, 1.05f, -1.1f), new(1.5f, 1.25f, -1.1f), new(1.62f, 1.2f, -1.12f), new(2.45f, 0.12f, -1.25f)];
        for (var i = 1; i < line.Length; i++)
            for (var k = 0; k < 3; k++)
            {
                s.Skin = Ruined.Painted((i * 3 + k) % 2 == 0 ? "#d3cdbb" : "#a8483a");
                // A stretch is cut into three pieces, and i * 3 + k counts them on so that the
                // colours keep alternating across the bends. The splinter, 0.13 long, is below 0.2
                // and gets just its first piece.
                if (Vector3.Distance(line[i - 1], line[i]) > 0.2f || k == 0)
                    s.Rod(Vector3.Lerp(line[i - 1], line[i], k / 3f), Vector3.Lerp(line[i - 1], line[i], (k + 1) / 3f), 0.05f, 7);
            }
    }

    static void RadioPost(Sculpture s)
    {
        s.Skin = Ruined.Wood("#7a6a50");
        s.Box(-0.35f, 0.76f, 0, 1.7f, 0.05f, 0.75f);
        foreach (var x in (ReadOnlySpan<float>)[-1.1f, 0.4f])
        {
            s.Beam(new(x, 0, -0.3f), new(x, 0.75f, 0.25f), 0.06f, 0.05f);
            s.Beam(new(x, 0, 0.3f), new(x, 0.75f, -0.25f), 0.06f, 0.05f);
        }
        // A lean-to on one whole post and a plank
        foreach (var (a, b) in ((Vector3, Vector3)[])[(new(-1.35f, 0, 0.6f), new(-1.35f, 1.95f, 0.6f)), (new(0.7f, 0, 0.6f), new(0.7f, 1.95f, 0.6f)), (new(-1.4f, 0, -0.75f), new(-1.3f, 1.6f, -0.6f)), (new(0.6f, 0, -0.7f), new(0.72f, 1.6f, -0.6f))])
            s.Beam(a, b, 0.07f, 0.07f, Vector3.UnitZ);
        for (var i = 0; i < 3; i++)
        {
            s.Skin = Ruined.Sheet(i == 1 ? "#7f97a3" : "#8a6a55");
            using (s.At(-1.05f + 0.73f * i, 1.78f + 0.015f * (i & 1), 0, new(-14, 0, 0))) s.Box(0, 0, 0, 0.8f, 0.025f, 1.55f, Faces.None, 0);
        }
        s.Skin = Ruined.Painted("#66705a");
        // The set stands on the table top and its front is at z = −0.10. The dial and the knobs
        // are placed a few millimetres before that, the knobs turned by −90° so that their axis
        // points to −z.
        s.Block(-0.5f, 0.79f, 0.08f, 0.7f, 0.36f, 0.36f, Faces.Bottom, 0.025f);
        s.Skin = Ruined.Lamp("#d8c08a");
        s.Box(-0.62f, 1.02f, -0.105f, 0.3f, 0.12f, 0.01f, Faces.Front, 0);
        s.Skin = Ruined.Plastic("#2f2b24");
        for (var i = 0; i < 3; i++) using (s.At(-0.35f + 0.12f * i, 0.9f, -0.105f, new(-90, 0, 0))) s.Turn(8, (0.04f, 0), (0.035f, 0.035f), (0.001f, 0.036f));
        s.Skin = Ruined.Plastic("#3d3b37");
        s.Block(0.15f, 0.79f, 0.05f, 0.3f, 0.2f, 0.2f, Faces.Bottom, 0.015f);
        foreach (var (x, c) in ((float, string)[])[(0.08f, "#8e3a2c"), (0.22f, "#2f2b24")])
        {
            s.Skin = Ruined.Plastic(c);
            // Both leads start on top of the battery, at 0.99, and end at one point on the side of
            // the set.
            s.Tube([new(x, 0.99f, 0.05f), new(x - 0.05f, 1.1f, -0.05f), new(-0.15f, 0.9f, 0)], 0.013f, 4);
        }
        // Two horns on a mast, clean: still in use
        s.Skin = Ruined.Iron("#8a8880");
        s.Rod(new(1.15f, 0, 0.1f), new(1.15f, 1.98f, 0.1f), 0.035f, 7, true);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            using (s.At(1.15f, 1.7f, 0.1f, new(0, 0, -side * 84)))
            {
                s.Skin = Ruined.Painted("#a5a89f");
                // The profile goes out to the rim at 0.21 and then back down inside, which gives
                // the horn an inner wall. The dark disc closes the throat just where that wall
                // narrows to 0.1.
                s.Turn(12, (0.04f, 0.04f), (0.05f, 0.2f), (0.1f, 0.34f), (0.2f, 0.44f), (0.21f, 0.45f), (0.1f, 0.34f), (0.03f, 0.2f));
                s.Skin = Ruined.Dark;
                s.Disc(0.09f, 0.33f, 10);
            }
        s.Skin = Ruined.Wood("#6d5b45");
        s.Box(-0.5f, 0.42f, -0.62f, 0.36f, 0.04f, 0.3f);
        foreach (var x in (ReadOnlySpan<float>)[-0.65f, -0.35f]) s.Block(x, 0, -0.62f, 0.04f, 0.42f, 0.26f);
    }

    /// <summary>
    /// stripe decides more than a colour: with null the pole is straight, of wood and held by two
    /// braces; otherwise it is bent iron in a concrete foot, and the middle strip gets the second
    /// colour. down lowers the cloth on the pole: 5.95 with 2.4 puts its upper edge at 3.35.
    /// </summary>
    static void Flag(Sculpture s, float high, string colour, string? stripe, float wide, float down)
    {
        s.Skin = stripe is null ? Ruined.Wood("#8f7a5c") : Ruined.Iron("#a5a29a");
        s.Tube([new(0, 0, 0), new(stripe is null ? 0 : 0.06f, high * 0.55f, 0), new(0, high - 0.08f, 0)], 0.04f, 7, static t => 1 - 0.3f * t);
        using (s.At(0, high - 0.1f, 0)) s.Turn(8, (0.001f, 0), (0.055f, 0.05f), (0.001f, 0.1f));
        s.Skin = stripe is null ? Ruined.Wood("#6d5b45") : Ruined.Concrete();
        if (stripe is null) foreach (var x in (ReadOnlySpan<float>)[-0.08f, 0.08f]) s.Beam(new(x * 2.2f, 0, 0), new(x * 0.6f, 0.45f, 0), 0.07f, 0.05f, Vector3.UnitZ);
        else s.Block(0, 0, 0, 0.3f, 0.16f, 0.28f, Faces.Bottom, 0.03f);
        s.Skin = Ruined.Soft("#b8a26a");
        s.Tube([new(0.05f, high - 0.15f, -0.04f), new(0.09f, high * 0.5f, -0.06f), new(0.05f, 0.9f, -0.05f)], 0.01f, 3);
        var top = high - 0.2f - down;
        for (var strip = 0; strip < 3; strip++)
        {
            s.Skin = Ruined.Soft(strip == 1 && stripe is not null ? stripe : colour);
            float a = strip / 3f, b = (strip + 1) / 3f;
            // Three folds; the outer third hangs in ribbons.
            s.Surface(9, 2, (u, v) =>
            {
                // The three strips divide a height of 0.92, and a strip's lower edge is the next
                // one's upper edge. Up to u = 0.7 they therefore join without a seam.
                var y = Maths.Lerp(a, b, v) * 0.92f;
                // Grows from 0 at u = 0.7 to its full value at the free end, and differs by strip:
                // about 0.13, 0.01 and 0.14. The outer strips end shorter and droop, while the
                // middle one stays nearly whole.
                var torn = u > 0.7f ? 0.16f * MathF.Abs(MathF.Sin(strip * 2.1f + 1)) * (u - 0.7f) / 0.3f : 0;
                return new(wide * (u * (1 - torn)), top - y - 0.42f * u * u - torn * 0.6f * v, 0.1f * MathF.Sin(u * 8) * (0.3f + u));
            }, true);
        }
    }

    static void Rag(Sculpture s)
    {
        s.Skin = Ruined.Wood("#7d6a50");
        s.Tube([new(0, 0, 0), new(0.08f, 1.2f, 0.03f), new(-0.05f, 2.6f, -0.02f), new(0.04f, 4.15f, 0)], 0.05f, 6, static t => 1 - 0.5f * t);
        s.Rod(new(0, 2.1f, 0), new(-0.22f, 2.45f, 0.06f), 0.02f, 4, false, 0.5f);
        s.Skin = Ruined.Soft("#d6cbb2");
        // Four ribbons, from 0.95 down to 0.56 long. At the pole they are 0.17 high at steps of
        // 0.16 and so just overlap; outwards they narrow and fan apart. The lambda reads i, which
        // a for loop shares between its turns, so Surface has to have called it before the loop
        // goes on.
        for (var i = 0; i < 4; i++)
            s.Surface(6, 1, (u, v) => new(0.03f + (0.95f - 0.13f * i) * u, 4.0f - 0.16f * i - 0.17f * v * (1 - 0.7f * u) - 0.5f * u * u - 0.1f * i * u, 0.08f * MathF.Sin(u * 7 + i)), true);
        s.Skin = Ruined.Soft("#b8a26a");
        s.Rod(new(-0.03f, 2.75f, -0.06f), new(-0.12f, 2.5f, -0.09f), 0.01f, 3);
        using (s.At(-0.12f, 2.36f, -0.09f, new(0, 0, 12))) Supplies.Tin(s, "#8e4a3c");
        s.Skin = Ruined.Brick();
        // The angle comes from x, so the bricks lean by about 7° in opposite directions, both
        // towards the pole.
        foreach (var (x, turn) in ((float, float)[])[(-0.13f, 30), (0.12f, -20)]) using (s.At(x, 0, 0, new(0, turn, x * 60))) s.Block(0, 0, 0, 0.12f, 0.1f, 0.22f);
    }

    static void Antenna(Sculpture s)
    {
        const float half = 0.16f;
        s.Skin = Ruined.Iron("#97948b");
        // Three corners at 0.16 from the middle, 0.87 and 0.5 being the sine and half of an
        // even-sided triangle.
        ReadOnlySpan<Vector2> foot = [new(0, -half), new(half * 0.87f, half * 0.5f), new(-half * 0.87f, half * 0.5f)];
        for (var i = 0; i < 3; i++)
        {
            // The remainder joins the last corner to the first, which closes the third side of the
            // mast.
            var (a, b) = (foot[i], foot[(i + 1) % 3]);
            s.Rod(new(a.X, 0, a.Y), new(a.X, 4.7f, a.Y), 0.02f, 4);
            // Eight braces a side, each rising 0.55. The last starts at 4.09 and ends at 4.64,
            // just under the end of the straight legs at 4.7.
            for (var k = 0; k < 8; k++) { var y = 0.1f + 0.57f * k; s.Rod(new(a.X, y, a.Y), new(b.X, y + 0.55f, b.Y), 0.013f, 3); }
            // The top section is bent over.
            s.Tube([new(a.X, 4.7f, a.Y), new(a.X + 0.12f, 5.2f, a.Y), new(a.X * 0.4f + 0.5f, 5.55f, a.Y * 0.4f)], 0.018f, 4);
        }
        for (var i = 0; i < 4; i++) s.Rod(new(0.05f, 4.15f + 0.16f * i, -0.4f), new(-0.05f, 4.15f + 0.16f * i, 0.42f), 0.014f, 4);
        s.Skin = Ruined.Painted("#8f9a94");
        s.Block(0.1f, 0, -0.34f, 0.34f, 0.42f, 0.24f, Faces.Bottom, 0.02f);
        s.Skin = Ruined.Soft("#4a4640");
        s.Tube([new(0.1f, 0.4f, -0.3f), new(0.14f, 0.9f, -0.17f), new(0.13f, 4.1f, -0.13f)], 0.016f, 4);
        s.Skin = Ruined.Iron("#8a8880");
        s.Rod(new(0, 4.5f, 0), new(0.78f, 0, 0.6f), 0.011f, 3);
        s.Rod(new(0, 4.5f, 0), new(-0.78f, 0, 0.55f), 0.011f, 3);
        // The third stay is slack: it drops from the same height as the two taut ones and ends in
        // a loop on the ground.
        s.Tube([new(0, 4.5f, -0.1f), new(-0.1f, 2.4f, -0.35f), new(-0.25f, 0.05f, -0.5f), new(-0.5f, 0.02f, -0.75f), new(-0.15f, 0.02f, -0.8f)], 0.011f, 3);
        s.Rod(new(0, 5.5f, 0), new(0.62f, 5.98f, 0), 0.012f, 4);
    }

    static void FloodLight(Sculpture s)
    {
        s.Skin = Ruined.Painted("#b08a4a");
        s.Block(0, 0.42f, 0, 1.1f, 0.55f, 1.35f, Faces.None, 0.03f);
        s.Skin = Ruined.Dark;
        for (var i = 0; i < 5; i++) s.Box(0, 0.55f + 0.07f * i, -0.68f, 0.8f, 0.03f, 0.01f, Faces.Front, 0);
        foreach (var x in (ReadOnlySpan<float>)[-0.66f, 0.66f]) Tyres.Wheel(s, x, 0.1f, 0.3f, x < 0, 0.18f);
        s.Skin = Ruined.Iron("#5e5148");
        s.Beam(new(0, 0.45f, -0.65f), new(0, 0.3f, -1.18f), 0.08f, 0.08f);
        // The pairs are signs, which mirror one support into the four corners. Its arm, leg and
        // plate share 1.12 and 1.05, so the leg stands on the plate.
        foreach (var (x, z) in ((float, float)[])[(-1, -1), (1, -1), (-1, 1), (1, 1)])
        {
            s.Beam(new(x * 0.5f, 0.5f, z * 0.6f), new(x * 1.12f, 0.4f, z * 1.05f), 0.06f, 0.06f);
            s.Rod(new(x * 1.12f, 0, z * 1.05f), new(x * 1.12f, 0.5f, z * 1.05f), 0.03f, 5);
            s.Box(x * 1.12f, 0.015f, z * 1.05f, 0.16f, 0.03f, 0.16f);
        }
        s.Skin = Ruined.Painted("#a8a89c");
        // A mast of three sections: the radius steps in within 2 cm at 2.6 and again at 4.2. It
        // begins at 0.9, inside the body, so no gap shows at the foot.
        s.Turn(8, (0.09f, 0.9f), (0.085f, 2.6f), (0.07f, 2.62f), (0.065f, 4.2f), (0.05f, 4.22f), (0.045f, 5.9f));
        s.Box(0, 5.72f, 0, 1.9f, 0.07f, 0.07f);
        for (var i = 0; i < 4; i++)
            // One is turned to the sky, one has lost its glass.
            using (s.At(-0.72f + 0.48f * i, 5.95f, 0, new(i == 1 ? 48 : -14, i == 3 ? 20 : 0, 0)))
            {
                s.Skin = Ruined.Painted("#4f4d45");
                s.Box(0, 0, 0.03f, 0.42f, 0.34f, 0.2f, Faces.Back, 0.03f);
                foreach (var x in (ReadOnlySpan<float>)[-0.2f, 0.2f]) s.Box(x, 0, -0.09f, 0.02f, 0.34f, 0.08f, Faces.None, 0);
                // The third lamp gets the dark skin in place of the shining one. The pane sits
                // between the two cheeks, in the side of the housing that was left out.
                s.Skin = i == 2 ? Ruined.Dark : Ruined.Lamp("#efe6c8");
                s.Box(0, 0, -0.065f, 0.37f, 0.29f, 0.01f, Faces.Front, 0);
            }
        s.Skin = Ruined.Iron();
        s.Tube([new(0.1f, 1.3f, -0.05f), new(0.22f, 1.3f, -0.1f), new(0.22f, 1.12f, -0.1f), new(0.32f, 1.12f, -0.1f)], 0.016f, 4);
    }
}
